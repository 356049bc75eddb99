import {type DeviceKey, fixedMemberKeys, isAccountKey, isMemberKey, isUnsent} from '#/core/config/deviceKeyTable'
import {type DeviceStorage, keysInUse} from '#/core/config/deviceStorage'
import type {ReferenceLists} from '#/core/model/reference'

/** Values by key, stored as texts. Null removes a key, undefined leaves it unchanged. */
export type KeyValues = {[Key in DeviceKey]?: string | number | boolean | null}

/** Starts all writes at once, so that the keys of two replies that arrive together aren't mixed. */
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

/**
 * The number of sign-outs so far. If it changes during a task, that task was started for another member and must stop.
 */
export const countDepartures = () => departures

let departuresUnderWay = 0

/** Whether a member is signing out: the screens are still theirs, though the session may be gone already. */
export const isDeparting = () => departuresUnderWay > 0

/**
 * From now on no pending reply is stored for the member, and no pending session renewal continues. Returns the function
 * to call when the store has forgotten the member.
 */
export function beginDeparture() {
  departures++
  departuresUnderWay++
  return () => {
    departuresUnderWay--
  }
}

/** Deletes the member's keys from the device, but for the unsent messages if they are kept. */
export async function wipeSession(storage: DeviceStorage, keepsMessages = false) {
  departures++
  // The session is deleted first: no request may use it while the other keys are being listed.
  await storage.multiRemove(fixedMemberKeys)
  const isKept = (key: DeviceKey) => keepsMessages && isUnsent(key)
  const others = (await keysInUse(storage)).filter(key => isMemberKey(key) && !isKept(key))
  if (others.length) await storage.multiRemove(others)
}

/** Deletes the keys that are kept at a sign-out for the member's return. Called when the account is closed. */
export async function wipeAccount(storage: DeviceStorage) {
  const keys = (await keysInUse(storage)).filter(isAccountKey)
  if (keys.length) await storage.multiRemove(keys)
}

/**
 * Remembers which member is signed in before a request, and returns the function that stores the values of its reply.
 * That function stores nothing once the member has signed out: a late reply must not sign anybody in again.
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

/** The stored lists with the names of origins and languages; null for a list that was never loaded. */
export async function readReferenceLists(storage: DeviceStorage): Promise<ReferenceLists> {
  const [origins, languages] = (await storage.multiGet(['origins', 'languages'])).map(text => text && JSON.parse(text))
  return {origins, languages}
}
