import {AppState as System} from 'react-native'
import type {AppState, AppStateName} from './appState'

// The system has further names for moments in which no screen is shown yet.
const nameOf = (state: string): AppStateName => (state === 'active' || state === 'inactive' ? state : 'background')

export const appState: AppState = {
  current: () => nameOf(System.currentState),
  onChange(hear) {
    const subscription = System.addEventListener('change', state => hear(nameOf(state)))
    return () => subscription.remove()
  },
}
