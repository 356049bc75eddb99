/*
 * Passes analytics calls on to Firebase, all of them through `send`, which supplies the kit and
 * its service.
 */
import type * as Firebase from '@react-native-firebase/analytics'
import type {Analytics} from './analytics'
import {vendorKit} from './vendorKit'

/**
 * The type import vanishes on compiling, so the package is loaded only when this function is
 * called.
 */
const firebase = vendorKit('Firebase', (): typeof Firebase => require('@react-native-firebase/analytics'))

/**
 * Awaits the kit's work but drops its result, so callers get a plain `Promise<void>`.
 */
async function send(use: (kit: typeof Firebase, service: Firebase.Analytics) => unknown) {
  await firebase.attempt(kit => use(kit, kit.getAnalytics()))
}

export const analytics: Analytics = {
  // Spreading makes a copy, and turns missing parameters into an empty object.
  logEvent: (name, parameters) => send((kit, service) => kit.logEvent(service, name, {...parameters})),
  logScreenView: screen => send((kit, service) => kit.logScreenView(service, screen)),
  setUserId: id => send((kit, service) => kit.setUserId(service, id)),
  setUserProperties: properties => send((kit, service) => kit.setUserProperties(service, properties)),
  setConsent: consent => send((kit, service) => kit.setConsent(service, consent)),
  reset: () => send((kit, service) => kit.resetAnalyticsData(service)),
}
