import {listeners, type Unsubscribe} from './listeners'
import {simulate} from './simulation'

/** "inactive" is iOS on its way between the other two. */
export type AppStateName = 'active' | 'inactive' | 'background'

export interface AppState {
  current(): AppStateName
  onChange(hear: (state: AppStateName) => void): Unsubscribe
}

const changes = listeners<[AppStateName]>()
let posed: AppStateName | undefined

const current = () => posed ?? (globalThis.document?.visibilityState === 'hidden' ? 'background' : 'active')
let told: AppStateName = current()

function look() {
  if (current() === told) return
  told = current()
  changes.tell(told)
}

// A page that is being closed is hidden first. That is the last moment for a request, and it must be sent with
// `keepalive` to outlive the page.
globalThis.document?.addEventListener('visibilitychange', look)

export const appState: AppState = {current, onChange: changes.add}

export const controls = simulate('appState', {
  /** Without a state, the page's real visibility decides again. */
  becomes(state?: AppStateName) {
    posed = state
    look()
  },
})
