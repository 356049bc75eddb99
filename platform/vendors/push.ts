import {appState} from '../appState'
import {device} from '../device'
import {listeners, type Unsubscribe} from '../listeners'
import {openingOf} from '../openingOf'
import {type Grant, permissions} from '../permissions'
import {randomUuid} from '../randomUuid'
import {deviceState, simulate} from '../simulation'

export interface Message {
  data?: Record<string, string>
}

export interface Push {
  requestPermission(): Promise<Grant>
  authorizationStatus(): Promise<Grant>
  /** iOS: must come before `getToken`. */
  registerDevice(): Promise<void>
  setAutoInit(on: boolean): void
  /** The address under which the service reaches this device. May reject. */
  getToken(): Promise<string>
  /**
   * Nothing reaches the device under its address any more. Its next one is reported to the listeners. Rejects without an
   * answer.
   */
  deleteToken(): Promise<void>
  onTokenRefresh(hear: (token: string) => void): Unsubscribe
  /** Removes all pushes that the phone shows outside the app. */
  dismissAll(): Promise<void>
  onForegroundMessage(hear: (message: Message) => void): Unsubscribe
  /** The member opened a push while the app ran in the background. */
  onOpened(hear: (message: Message) => void): Unsubscribe
  /** The push that started the app. */
  getInitialMessage(): Promise<Message | null>
  /** For pushes that arrive while no screen is shown. */
  setBackgroundHandler(handle: (message: Message) => Promise<void>): void
}

const arrivals = listeners<[Message]>()
const openings = listeners<[Message]>()
const newTokens = listeners<[string]>()
const token = deviceState('push.token', '')
const failing = deviceState('push.failing', false)
const opening = openingOf<Message>('push')
/** What the phone shows outside the app. */
const shown: Message[] = []
let handleInBackground: (message: Message) => Promise<void> = async () => {}

const currentToken = async () => token.get() || `push-${await device.uniqueId()}`

function giveToken(next: string) {
  token.set(next)
  newTokens.tell(next)
}

export const push: Push = {
  requestPermission: () => permissions.request('notifications'),
  authorizationStatus: () => permissions.check('notifications'),
  async registerDevice() {},
  setAutoInit() {},
  async getToken() {
    if (failing.get()) throw new Error('The push service does not answer')
    return currentToken()
  },
  async deleteToken() {
    if (failing.get()) throw new Error('The push service does not answer')
    giveToken(`push-${randomUuid()}`)
  },
  onTokenRefresh: newTokens.add,
  async dismissAll() {
    shown.length = 0
  },
  onForegroundMessage: arrivals.add,
  onOpened: openings.add,
  getInitialMessage: opening.get,
  setBackgroundHandler(handle) {
    handleInBackground = handle
  },
}

export const controls = simulate('push', {
  shown,
  /** Returns whether the push has arrived. None does if it was sent to an address that the phone has given up. */
  async arrives(message: Message, address?: string) {
    if (address && address !== (await currentToken())) return false
    if (appState.current() === 'active') arrivals.tell(message)
    else {
      shown.push(message)
      await handleInBackground(message)
    }
    return true
  },
  isOpened: openings.tell,
  startsApp: opening.startsApp,
  givesToken: giveToken,
  /** When the push service answers again, the phone gets its address without being asked. */
  fails(isFailing: boolean) {
    const wasFailing = failing.get()
    failing.set(isFailing)
    if (wasFailing && !isFailing) currentToken().then(newTokens.tell)
  },
})
