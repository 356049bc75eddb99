/*
 * Describes the phone with the help of Expo's modules and React Native. The plain fields are read
 * once, while the module loads; the functions ask again at each call. Where Expo may answer null,
 * a fallback takes its place, so callers get the types that Device promises.
 */
import * as Application from 'expo-application'
import Constants from 'expo-constants'
import * as Phone from 'expo-device'
import {getCalendars, getLocales} from 'expo-localization'
import {Dimensions, Platform} from 'react-native'
import type {Device} from './device'

// No taller than this on a phone without a notch, in points.
const PLAIN_STATUS_BAR = 24

const ios = Platform.OS === 'ios'

export const device: Device = {
  os: ios ? 'ios' : 'android',
  native: true,
  brand: Phone.brand ?? '',
  model: Phone.modelId ?? Phone.modelName ?? '',
  systemName: Phone.osName ?? '',
  systemVersion: Phone.osVersion ?? '',
  apiLevel: Phone.platformApiLevel ?? undefined,
  bundleId: () => Application.applicationId ?? '',
  appName: () => Application.applicationName ?? '',
  appVersion: () => Application.nativeApplicationVersion ?? '',
  // iOS has no vendor identifier between a restart and the first unlock, hence the fallback.
  uniqueId: async () => (ios ? ((await Application.getIosIdForVendorAsync()) ?? '') : Application.getAndroidId()),
  // Every system that the app runs on gives apps a dummy, 02:00:00:00:00:00, or nothing.
  macAddress: async () => '',
  userAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
  firstInstallTime: async () => (await Application.getInstallationTimeAsync()).getTime(),
  locales: () =>
    getLocales().map(({languageCode, languageTag, regionCode}) => ({
      languageCode: languageCode ?? '',
      languageTag,
      countryCode: regionCode ?? '',
    })),
  timeZone: () => getCalendars()[0]?.timeZone ?? 'UTC',
  // The comparison is strict: a bar of 24 points means no notch, one of 47 means a notch.
  hasNotch: () => Constants.statusBarHeight > PLAIN_STATUS_BAR,
  windowHeight: () => Dimensions.get('screen').height,
}
