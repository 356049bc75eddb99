type Method = (...values: never[]) => unknown
export type Methods = Record<string, Method>

const screen = {width: 1170, height: 2532, scale: 3, fontScale: 1, densityDpi: 480}

const CONSTANTS: Record<string, object> = {
  PlatformConstants: {
    ...{Version: 34, Release: '14', Model: 'Pixel', Brand: 'google', Manufacturer: 'Google', uiMode: 'normal'},
    osVersion: '18.0',
    systemName: 'iOS',
    interfaceIdiom: 'phone',
    forceTouchAvailable: false,
    reactNativeVersion: {major: 0, minor: 86, patch: 3, prerelease: null},
  },
  DeviceInfo: {
    Dimensions: {window: screen, screen, windowPhysicalPixels: screen, screenPhysicalPixels: screen},
  },
  SourceCode: {scriptURL: 'assets://index.bundle'},
  I18nManager: {isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'fr_FR'},
  AppState: {initialAppState: 'active'},
  StatusBarManager: {HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0},
  BlobModule: {BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blob'},
}

/** A production build, or this app, has none of these. Expo looks for its modules among React Native's too. */
export const ABSENT = [
  ...['DevLoadingView', 'DevMenu', 'DevMenuModule', 'DevSettings', 'EXDevLauncher', 'ExpoDomWebViewModule', 'ExpoGo'],
  ...['ExpoModulesCore', 'ExpoObserve', 'ExpoUpdates', 'FrameRateLogger', 'HeadlessJsTaskSupport', 'JSDevSupport'],
  ...['LogBox', 'NativeIntersectionObserverCxx', 'NativeMutationObserverCxx', 'NativePerformanceCxx'],
  ...['NativeUnimoduleProxy', 'NativeViewTransitionCxx', 'RedBox'],
]

const isName = (key: string | symbol): key is string =>
  typeof key === 'string' && !['then', 'toJSON', '$$typeof', '__esModule'].includes(key)

/** An object that has every property. `make` creates each value at its first use. */
export const everything = (make: (name: string) => unknown, known: Record<string, unknown> = {}) =>
  new Proxy(known, {
    get: (kept, name) => {
      if (name in kept || !isName(name)) return kept[name as string]
      kept[name] = make(name)
      return kept[name]
    },
  })

/** React Native's native modules. Modules without a stand-in accept every call and do nothing. */
export const nativeModules = (standIns: Record<string, Methods>) =>
  everything(name => {
    if (ABSENT.includes(name)) return null
    return everything(() => () => undefined, {getConstants: () => CONSTANTS[name] ?? {}, ...standIns[name]})
  })
