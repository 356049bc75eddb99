import * as Notifications from 'expo-notifications'
import {defineTask} from 'expo-task-manager'
import {AppState, Platform} from 'react-native'
import {permissions} from './permissions'
import type {Message, Push} from './push'
import {unavailable} from './unavailable'

const BACKGROUND_TASK = 'push'

const ios = Platform.OS === 'ios'

const textsOf = (data: object): Record<string, string> =>
  Object.fromEntries(Object.entries(data).map(([name, value]) => [name, String(value)]))

const messageOf = ({request}: Notifications.Notification): Message => ({data: textsOf(request.content.data ?? {})})

function on<Event>(add: (hear: (event: Event) => void) => {remove(): void}, hear: (event: Event) => void) {
  const subscription = add(hear)
  return () => subscription.remove()
}

export const push: Push = {
  requestPermission: () => permissions.request('notifications'),
  authorizationStatus: () => permissions.check('notifications'),
  async registerDevice() {
    await Notifications.getDevicePushTokenAsync()
  },
  // The phone's module takes a token whenever it is asked for one.
  setAutoInit() {},
  async getToken() {
    // The service knows devices by Firebase's token. On iOS only Firebase's own library can turn Apple's into one.
    if (ios) throw unavailable('Firebase Cloud Messaging for iOS')
    return (await Notifications.getDevicePushTokenAsync()).data
  },
  onTokenRefresh: hear => (ios ? () => {} : on(Notifications.addPushTokenListener, token => hear(token.data))),
  onForegroundMessage: hear =>
    on(Notifications.addNotificationReceivedListener, notification => hear(messageOf(notification))),
  onOpened: hear =>
    on(Notifications.addNotificationResponseReceivedListener, response => hear(messageOf(response.notification))),
  async getInitialMessage() {
    const response = Notifications.getLastNotificationResponse()
    Notifications.clearLastNotificationResponse()
    return response && messageOf(response.notification)
  },
  setBackgroundHandler(handle) {
    defineTask<Notifications.NotificationTaskPayload>(BACKGROUND_TASK, async ({data: payload}) => {
      // Also called for a push that is being opened, and for one that the running app hears of by itself.
      if ('actionIdentifier' in payload || AppState.currentState === 'active') return
      const {dataString, ...data} = payload.data
      await handle({data: textsOf(dataString ? JSON.parse(dataString) : data)})
    })
    // Where the system allows no such task, the app hears of a push when the member opens it.
    Notifications.registerTaskAsync(BACKGROUND_TASK).catch(() => {})
  },
}
