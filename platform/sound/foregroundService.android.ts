import {AppState, DeviceEventEmitter} from 'react-native'
import notifications, {AndroidForegroundServiceType, AndroidImportance} from 'react-native-notify-kit'
import {turns} from '../turns'
import type {ForegroundService, ServiceNotice} from './foregroundService'

const IMPORTANCE = {high: AndroidImportance.HIGH, default: AndroidImportance.DEFAULT, low: AndroidImportance.LOW}
const TYPES = {microphone: AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_MICROPHONE}

const inTurn = turns()
let onError = () => {}
let isRunning = false

async function show({id, title, message, importance, serviceType}: ServiceNotice) {
  const channel = {id: serviceType, name: message, importance: IMPORTANCE[importance], vibration: false}
  await notifications.displayNotification({
    id: String(id),
    title,
    body: message,
    android: {
      channelId: await notifications.createChannel(channel),
      asForegroundService: true,
      foregroundServiceTypes: [TYPES[serviceType]],
      ongoing: true,
      // The names that the build gives to the brand's pictures.
      smallIcon: 'notification_icon',
      largeIcon: 'ic_launcher',
      pressAction: {id: 'default'},
    },
  })
}

export const foregroundService: ForegroundService = {
  register(options) {
    onError = options.onError
    // The service has no work of its own, and lives until it is stopped.
    notifications.registerForegroundService(() => new Promise(() => {}))
    // A press on the notice opens the app by itself, but the package wants somebody to listen.
    notifications.onBackgroundEvent(async () => {})
  },
  start: notice =>
    inTurn(async () => {
      if (isRunning) return
      try {
        await show(notice)
        isRunning = true
      } catch {
        onError()
      }
    }),
  stopAll: () =>
    inTurn(async () => {
      isRunning = false
      await notifications.stopForegroundService()
    }),
  onPauseApp(hear) {
    // Android reports the background at the very moment in which it pauses the app.
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'background') hear()
    })
    return () => subscription.remove()
  },
  onDestroyApp(hear) {
    // Sent by the lines that plugins/withMainActivity.js adds.
    const subscription = DeviceEventEmitter.addListener('onDestroyApp', () => hear())
    return () => subscription.remove()
  },
}
