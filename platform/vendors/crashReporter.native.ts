import type * as Firebase from '@react-native-firebase/crashlytics'
import type {CrashReporter} from './crashReporter'
import {vendorKit} from './vendorKit'

const firebase = vendorKit('Firebase', (): typeof Firebase => require('@react-native-firebase/crashlytics'))

function send(use: (kit: typeof Firebase, service: Firebase.Crashlytics) => unknown) {
  firebase.attempt(kit => use(kit, kit.getCrashlytics()))
}

export const crashReporter: CrashReporter = {
  setKey: (key, text) => send((kit, service) => kit.setAttribute(service, key, text)),
  // Reports are grouped by their first line; without the name all would seem to come from here.
  record: name => send((kit, service) => kit.recordError(service, new Error(name), name)),
  log: text => send((kit, service) => kit.log(service, text)),
  setUserId: id => send((kit, service) => kit.setUserId(service, id)),
  crash: () => send((kit, service) => kit.crash(service)),
}
