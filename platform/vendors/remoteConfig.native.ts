/*
 * Serves remote texts from Firebase, laid over the app's defaults. Reads merge both anew through
 * `texts`, so they reflect the latest activated values without a cache here.
 */
import type * as Firebase from '@react-native-firebase/remote-config'
import type {RemoteConfig} from './remoteConfig'
import {vendorKit} from './vendorKit'

const firebase = vendorKit('Firebase', (): typeof Firebase => require('@react-native-firebase/remote-config'))

/**
 * Held here and not in the kit, so the defaults also work when `find` returns no kit.
 */
let defaults: Record<string, string> = {}

/** The kit keeps what it fetched from one start to the next. */
function texts() {
  const kit = firebase.find()
  const values = Object.entries(kit?.getAll(kit.getRemoteConfig()) ?? {})
  // Fetched values win: defaults `{a: '1', b: '2'}` with a fetched b of '3' give `{a: '1', b:
  // '3'}`.
  return {...defaults, ...Object.fromEntries(values.map(([key, value]) => [key, value.asString()]))}
}

export const remoteConfig: RemoteConfig = {
  async setDefaults(next) {
    defaults = next
  },
  async setMinimumFetchInterval(minimumFetchIntervalMillis) {
    await firebase.attempt(kit => {
      const service = kit.getRemoteConfig()
      // Spreads the current settings first, so that only the interval changes.
      service.settings = {...service.settings, minimumFetchIntervalMillis}
    })
  },
  fetchAndActivate: async () => (await firebase.attempt(kit => kit.fetchAndActivate(kit.getRemoteConfig()))) ?? false,
  getString: key => texts()[key] ?? '',
  getAll: () => Object.entries(texts()),
}
