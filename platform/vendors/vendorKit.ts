import Constants from 'expo-constants'
import {noteUnavailable, unavailable} from './unavailable'

type Vendor = 'Firebase' | 'Batch' | 'Adjust' | 'Google Sign-In' | 'Facebook Login' | 'Stripe'

/** `plugins/vendors.js` decides this, together with the linking. */
const isBuiltIn = (vendor: Vendor): boolean => Constants.expoConfig?.extra?.vendors?.includes(vendor) ?? false

/** A vendor's package on a phone. It is loaded at its first use: without its native part it throws while it loads. */
export function vendorKit<Kit>(vendor: Vendor, load: () => Kit) {
  /** For what the app can do without. */
  function find() {
    if (isBuiltIn(vendor)) return load()
    noteUnavailable(vendor)
    return undefined
  }

  return {
    find,
    /** For what a member has asked for. */
    need() {
      if (!isBuiltIn(vendor)) throw unavailable(vendor)
      return load()
    },
    /** For what must never get in the member's way. */
    async attempt<Result>(use: (kit: Kit) => Result | Promise<Result>) {
      try {
        const kit = find()
        return kit && (await use(kit))
      } catch (error) {
        console.warn(`${vendor}: ${error instanceof Error ? error.message : 'no answer'}`)
        return undefined
      }
    },
  }
}
