import {type KeptValue, keptValue} from './pageStorage'

/**
 * What a browser lacks (pushes, stores, sign-in sheets) is simulated there by the rules of the real thing. Journeys and
 * a developer's console drive it through `globalThis.device`, which exists in development builds only:
 *
 *     device.push.arrives({data: {tag: 'message'}})
 *     device.permissions.willAnswer('location', 'blocked')
 *
 * A service joins with one line here and `export const controls = simulate('itsName', {…})` in its own file.
 */
export interface DeviceConsole {
  analytics: typeof import('./analytics').controls
  appControl: typeof import('./appControl').controls
  appleSignIn: typeof import('./appleSignIn').controls
  appState: typeof import('./appState').controls
  attribution: typeof import('./attribution').controls
  backButton: typeof import('./backButton').controls
  callMedia: typeof import('./callMedia').controls
  cardPayment: typeof import('./cardPayment').controls
  crashReporter: typeof import('./crashReporter').controls
  dynamicLinks: typeof import('./dynamicLinks').controls
  facebookLogin: typeof import('./facebookLogin').controls
  faceCamera: typeof import('./FaceCamera').controls
  foregroundService: typeof import('./foregroundService').controls
  googleSignIn: typeof import('./googleSignIn').controls
  inAppBrowser: typeof import('./inAppBrowser').controls
  inCallAudio: typeof import('./inCallAudio').controls
  inAppMessages: typeof import('./inAppMessages').controls
  installReferrer: typeof import('./installReferrer').controls
  keyboard: typeof import('./keyboard').controls
  keyValueStore: typeof import('./keyValueStore').controls
  links: typeof import('./links').controls
  location: typeof import('./location').controls
  /** The app's own: opens a screen by the name of its route, and tells which is open. */
  navigation: {open(route: string, params?: object): void; current(): {name: string; params?: object} | undefined}
  network: typeof import('./network').controls
  permissions: typeof import('./permissions').controls
  phone: typeof import('./device').controls
  push: typeof import('./push').controls
  recorder: typeof import('./recorder').controls
  remoteConfig: typeof import('./remoteConfig').controls
  screenCapture: typeof import('./screenCapture').controls
  smsCode: typeof import('./smsCode').controls
  storeBilling: typeof import('./storeBilling').controls
  tracking: typeof import('./tracking').controls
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
