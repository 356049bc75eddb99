import {reloadAppAsync} from 'expo'
import {getBadgeCountAsync, setBadgeCountAsync} from 'expo-notifications'
import * as SplashScreen from 'expo-splash-screen'
import {Vibration} from 'react-native'
import type {AppControl} from './appControl'
import {ownRestart} from './ownRestart'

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
    ownRestart.note().then(appControl.startAnew)
  },
  startAnew() {
    reloadAppAsync()
  },
  vibrate: (pattern, repeat) => Vibration.vibrate(pattern, repeat),
  cancelVibration: () => Vibration.cancel(),
}
