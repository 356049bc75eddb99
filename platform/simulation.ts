import {type KeptValue, keptValue} from './storage/pageStorage'

/**
 * What a browser lacks (pushes, stores, sign-in sheets) is simulated there by the rules of the real thing. Journeys and
 * a developer's console drive it through `globalThis.device`, which exists in development builds only:
 *
 *     device.push.arrives({data: {tag: 'message'}})
 *     device.permissions.willAnswer('location', 'blocked')
 *
 * A service joins with one line here, one in `console.ts`, and `export const controls = simulate('itsName', {…})` in its
 * own file.
 */
export interface DeviceConsole {
  analytics: typeof import('./vendors/analytics').controls
  appControl: typeof import('./appControl').controls
  appleSignIn: typeof import('./signIn/appleSignIn').controls
  appState: typeof import('./appState').controls
  attribution: typeof import('./vendors/attribution').controls
  backButton: typeof import('./backButton').controls
  callMedia: typeof import('./sound/callMedia').controls
  cardPayment: typeof import('./payments/cardPayment').controls
  crashReporter: typeof import('./vendors/crashReporter').controls
  dynamicLinks: typeof import('./vendors/dynamicLinks').controls
  facebookLogin: typeof import('./signIn/facebookLogin').controls
  faceCamera: typeof import('./photos/FaceCamera').controls
  foregroundService: typeof import('./sound/foregroundService').controls
  googleSignIn: typeof import('./signIn/googleSignIn').controls
  inAppBrowser: typeof import('./web/inAppBrowser').controls
  inCallAudio: typeof import('./sound/inCallAudio').controls
  inAppMessages: typeof import('./vendors/inAppMessages').controls
  installReferrer: typeof import('./vendors/installReferrer').controls
  keyboard: typeof import('./keyboard').controls
  keyValueStore: typeof import('./storage/keyValueStore').controls
  links: typeof import('./web/links').controls
  location: typeof import('./location').controls
  /** The app's own: opens a screen by the name of its route, and returns the open one. */
  navigation: {open(route: string, params?: object): void; current(): {name: string; params?: object} | undefined}
  network: typeof import('./network').controls
  permissions: typeof import('./permissions').controls
  phone: typeof import('./device').controls
  pictures: typeof import('./photos/pictures').controls
  push: typeof import('./vendors/push').controls
  recorder: typeof import('./sound/recorder').controls
  remoteConfig: typeof import('./vendors/remoteConfig').controls
  screenCapture: typeof import('./photos/screenCapture').controls
  smsCode: typeof import('./signIn/smsCode').controls
  storeBilling: typeof import('./payments/storeBilling').controls
  tracking: typeof import('./vendors/tracking').controls
}

declare global {
  var device: DeviceConsole
}

/** Plain Node, where nothing says which build this is, runs tests and tools. */
export const isDevelopment = typeof __DEV__ === 'undefined' || __DEV__

export function simulate<Controls extends object>(name: keyof DeviceConsole, controls: Controls): Controls {
  if (isDevelopment) globalThis.device = {...globalThis.device, [name]: controls}
  return controls
}

/**
 * A state of the simulated device. It stays for the tab, through reloads and restarts of the app. A journey can set it
 * before the first start too: `sessionStorage['device.NAME']`, as JSON.
 */
export function deviceState<T>(name: string, first: T): KeptValue<T> {
  return isDevelopment ? keptValue('sessionStorage', `device.${name}`, first) : {get: () => first, set() {}}
}

/** Notes what the app handed to an outside service, for journeys and tests to read. */
export function note<T>(list: T[], entry: T) {
  if (isDevelopment) list.push(entry)
}
