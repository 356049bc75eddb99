import {type DeviceKey, fixedMemberKeys, isAccountKey, isMemberKey} from '#/core/config/deviceKeyTable'
import {type DeviceStorage, keysInUse} from '#/core/config/deviceStorage'
import type {ReferenceLists} from '#/core/model/reference'

/** Values by key, stored as texts; null removes a key, undefined leaves it as it is. */
export type KeyValues = {[Key in DeviceKey]?: string | number | boolean | null}

/** Writes in one go, so that two replies that arrive together never mix their keys. */
export async function writeKeys(storage: DeviceStorage, values: KeyValues) {
  await Promise.all(
    (Object.keys(values) as DeviceKey[]).map(key => {
      const value = values[key]
      if (value === undefined) return undefined
      return value === null ? storage.removeItem(key) : storage.setItem(key, String(value))
    }),
  )
}

let departures = 0

/** Grows with every member who leaves: what was begun for one must not be gone on with for the next. */
export const countDepartures = () => departures

/** From this moment no reply to the member writes anything any more, and no session is renewed for one. */
export function beginDeparture() {
  departures++
}

/** Forgets what the device keeps of a member. */
export async function wipeSession(storage: DeviceStorage) {
  beginDeparture()
  // The session goes at once: no request may find it while the other keys are being listed.
  await storage.multiRemove(fixedMemberKeys)
  const others = (await keysInUse(storage)).filter(isMemberKey)
  if (others.length) await storage.multiRemove(others)
}

/** Forgets what outlives a sign-out so that the member comes back easily: the account is closed. */
export async function wipeAccount(storage: DeviceStorage) {
  const keys = (await keysInUse(storage)).filter(isAccountKey)
  if (keys.length) await storage.multiRemove(keys)
}

/**
 * Notes who is signed in as a request leaves, and gives the way to write what its reply brings. It writes nothing once
 * that member has signed out: a late reply must not sign anybody in again.
 */
export async function noteSession(storage: DeviceStorage) {
  const sessionNow = () => storage.multiGet(['token', 'uuid'])
  const departuresBefore = departures
  const [token, member] = await sessionNow()
  return async (values: KeyValues) => {
    const [tokenNow, memberNow] = await sessionNow()
    if (departures === departuresBefore && token && tokenNow && member === memberNow) await writeKeys(storage, values)
  }
}

/** The stored lists that give a member's origins and languages their names; a list that was never loaded is null. */
export async function readReferenceLists(storage: DeviceStorage): Promise<ReferenceLists> {
  const [origins, languages] = (await storage.multiGet(['origins', 'languages'])).map(text => text && JSON.parse(text))
  return {origins, languages}
}
