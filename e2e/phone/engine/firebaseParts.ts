import firebase from '#/firebase.json'
import type {Methods} from './nativeParts'

const nothing = () => {}
const done = async () => null

const app = {
  appConfig: {name: '[DEFAULT]', automaticDataCollectionEnabled: true},
  options: {apiKey: 'key', appId: '1:42:android:1', messagingSenderId: '42', projectId: 'velunora'},
}

/**
 * Both methods of the config module return this one object, so a change here reaches either way of
 * reading the values.
 */
const fetched = {lastFetchTime: 0, lastFetchStatus: 'success', values: {test_ab_1: {value: '1', source: 'remote'}}}

/** Firebase's native modules in an app that has its keys. The package finds only methods that are listed here. */
export const firebaseParts: Record<string, Methods> = {
  NativeRNFBTurboApp: {
    // The settings cross over as JSON text, while the list of apps stays an object.
    getConstants: () => ({NATIVE_FIREBASE_APPS: [app], FIREBASE_RAW_JSON: JSON.stringify(firebase['react-native'])}),
    eventsNotifyReady: nothing,
    eventsAddListener: nothing,
    eventsRemoveListener: nothing,
  },
  NativeRNFBTurboAnalytics: {
    logEvent: done,
    setUserId: done,
    setUserProperties: done,
    setConsent: done,
    resetAnalyticsData: done,
  },
  NativeRNFBTurboConfig: {
    setConfigSettings: async () => ({constants: fetched}),
    fetchAndActivate: async () => ({result: true, constants: fetched}),
  },
  NativeRNFBTurboCrashlytics: {
    // Errors are passed on to React Native, as on a phone.
    getConstants: () => ({
      isCrashlyticsCollectionEnabled: true,
      isCrashlyticsJavascriptExceptionHandlerChainingEnabled: true,
    }),
    log: nothing,
    setAttribute: done,
    setUserId: done,
    recordErrorPromise: done,
  },
  NativeRNFBTurboMessaging: {
    setAutoInitEnabled: done,
    registerForRemoteNotifications: done,
    signalBackgroundMessageHandlerSet: nothing,
    getToken: async () => 'push-token',
    deleteToken: done,
    getInitialNotification: done,
    getIsHeadless: async () => false,
  },
}
