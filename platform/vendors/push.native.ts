import type * as Firebase from '@react-native-firebase/messaging'
import {dismissAllNotificationsAsync} from 'expo-notifications'
import type {Unsubscribe} from '../listeners'
import {permissions} from '../permissions'
import type {Message, Push} from './push'
import {vendorKit} from './vendorKit'

const firebase = vendorKit('Firebase', (): typeof Firebase => require('@react-native-firebase/messaging'))

/** An iPhone hands on numbers and records as they were sent; the client expects texts, as on Android. */
function messageOf({data = {}}: Firebase.RemoteMessage): Message {
  const textOf = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))
  return {data: Object.fromEntries(Object.entries(data).map(([name, value]) => [name, textOf(value)]))}
}

const opened = new Set<string>()

/** An iPhone reports the push that started the app twice: to `getInitialMessage` and to the listeners. */
function isNew({messageId}: Firebase.RemoteMessage) {
  if (!messageId) return true
  const isFirst = !opened.has(messageId)
  opened.add(messageId)
  return isFirst
}

function listen(start: (kit: typeof Firebase, service: Firebase.Messaging) => Unsubscribe): Unsubscribe {
  const kit = firebase.find()
  return kit ? start(kit, kit.getMessaging()) : () => {}
}

export const push: Push = {
  requestPermission: () => permissions.request('notifications'),
  authorizationStatus: () => permissions.check('notifications'),
  async registerDevice() {
    const kit = firebase.need()
    await kit.registerDeviceForRemoteMessages(kit.getMessaging())
  },
  setAutoInit(on) {
    firebase.attempt(kit => kit.setAutoInitEnabled(kit.getMessaging(), on))
  },
  async getToken() {
    const kit = firebase.need()
    return kit.getToken(kit.getMessaging())
  },
  async deleteToken() {
    const kit = firebase.need()
    await kit.deleteToken(kit.getMessaging())
    // The phone gets its next address only if it is asked for one. It reports that to the listeners too.
    kit.getToken(kit.getMessaging()).catch(() => {})
  },
  dismissAll: dismissAllNotificationsAsync,
  onTokenRefresh: hear => listen((kit, service) => kit.onTokenRefresh(service, hear)),
  onForegroundMessage: hear => listen((kit, service) => kit.onMessage(service, message => hear(messageOf(message)))),
  onOpened: hear =>
    listen((kit, service) =>
      kit.onNotificationOpenedApp(service, message => {
        // An iPhone also keeps this push until it is read. A restarted script would read it and follow it again.
        kit.getInitialNotification(service).catch(() => {})
        if (isNew(message)) hear(messageOf(message))
      }),
    ),
  async getInitialMessage() {
    const message = await firebase.attempt(kit => kit.getInitialNotification(kit.getMessaging()))
    return message && isNew(message) ? messageOf(message) : null
  },
  setBackgroundHandler(handle) {
    firebase.attempt(kit => kit.setBackgroundMessageHandler(kit.getMessaging(), message => handle(messageOf(message))))
  },
}

/** iOS: whether it was a push that started the app, with no screen to show. */
export const isHeadless = async () => (await firebase.attempt(kit => kit.getIsHeadless(kit.getMessaging()))) ?? false
