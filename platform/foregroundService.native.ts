import {AppState, Platform} from 'react-native'
import type {ForegroundService} from './foregroundService'
import {noteUnavailable} from './unavailable'

const android = Platform.OS === 'android'
let onError = () => {}

export const foregroundService: ForegroundService = {
  register(options) {
    onError = options.onError
  },
  async start() {
    if (!android) return
    noteUnavailable('The foreground service of Android')
    onError()
  },
  async stopAll() {},
  onPauseApp(hear) {
    if (!android) return () => {}
    // Android reports the background at the very moment in which it pauses the app.
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'background') hear()
    })
    return () => subscription.remove()
  },
  // The scripts end together with the app.
  onDestroyApp: () => () => {},
}
