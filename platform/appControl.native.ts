import {reloadAppAsync} from 'expo'
import {getBadgeCountAsync, setBadgeCountAsync} from 'expo-notifications'
import * as SplashScreen from 'expo-splash-screen'
import {Vibration} from 'react-native'
import type {AppControl} from './appControl'

// Otherwise the system takes the splash screen away at the first drawing, when the app has nothing to show yet.
SplashScreen.preventAutoHideAsync().catch(() => {})

export const appControl: AppControl = {
  async setBadge(count) {
    await setBadgeCountAsync(count)
  },
  getBadge: getBadgeCountAsync,
  hideSplash: SplashScreen.hide,
  declareLanguage() {},
  restart() {
    reloadAppAsync()
  },
  vibrate: (pattern, repeat) => Vibration.vibrate(pattern, repeat),
  cancelVibration: () => Vibration.cancel(),
}
