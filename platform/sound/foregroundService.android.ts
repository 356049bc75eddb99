import {AppState, DeviceEventEmitter} from 'react-native'
import notifications, {AndroidForegroundServiceType, AndroidImportance} from 'react-native-notify-kit'
import {turns} from '../turns'
import type {ForegroundService, ServiceNotice} from './foregroundService'

const IMPORTANCE = {high: AndroidImportance.HIGH, default: AndroidImportance.DEFAULT, low: AndroidImportance.LOW}
const TYPES = {microphone: AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_MICROPHONE}

const inTurn = turns()
let onError = () => {}
let endTask = () => {}
/** Unknown at first: a service outlives a restart of the script. */
let isRunning: boolean | undefined

async function hasNotice() {
  const shown = await notifications.getDisplayedNotifications()
  return shown.some(({notification}) => notification.android?.asForegroundService)
}

async function show({id, title, message, importance, serviceType}: ServiceNotice) {
  const channel = {id: serviceType, name: message, importance: IMPORTANCE[importance], vibration: false}
  const channelId = await notifications.createChannel(channel)
  // A service that begins behind another app is refused the microphone, which crashes this one.
  if (AppState.currentState !== 'active') return false
  await notifications.displayNotification({
    id: String(id),
    title,
    body: message,
    android: {
      channelId,
      asForegroundService: true,
      foregroundServiceTypes: [TYPES[serviceType]],
      ongoing: true,
      // The name that the build gives to the brand's picture. A large one would take time to load before the start.
      smallIcon: 'notification_icon',
      pressAction: {id: 'default'},
    },
  })
  return true
}

export const foregroundService: ForegroundService = {
  register(options) {
    onError = options.onError
    // The service has no work of its own. Until this ends, the app's timers also run in the background.
    notifications.registerForegroundService(
      () =>
        new Promise(resolve => {
          endTask = resolve
        }),
    )
    // A press on the notice opens the app by itself, but the package requires a handler.
    notifications.onBackgroundEvent(async () => {})
  },
  start: notice =>
    inTurn(async () => {
      if (isRunning) return
      try {
        isRunning = await show(notice)
      } catch {
        onError()
      }
    }),
  stopAll: () =>
    inTurn(async () => {
      isRunning ??= await hasNotice()
      // Otherwise the package would start a service only to stop it.
      if (!isRunning) return
      await notifications.stopForegroundService()
      isRunning = false
      endTask()
    }),
  onDestroyApp(hear) {
    // Sent by the lines that plugins/withMainActivity.js adds.
    const subscription = DeviceEventEmitter.addListener('onDestroyApp', () => hear())
    return () => subscription.remove()
  },
}
