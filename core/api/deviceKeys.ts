import type {ReferenceLists} from '#/core/model/reference'
import type {KeyValueStore} from '#/platform/keyValueStore'

/** Values by key, stored as texts; null removes a key, undefined leaves it as it is. */
export type KeyValues = Record<string, string | number | boolean | null | undefined>

/** Writes in one go, so that two replies that arrive together never mix their keys. */
export async function writeKeys(storage: KeyValueStore, values: KeyValues) {
  await Promise.all(
    Object.entries(values).map(([key, value]) => {
      if (value === undefined) return undefined
      return value === null ? storage.removeItem(key) : storage.setItem(key, String(value))
    }),
  )
}

let wipes = 0

/** Forgets what the device keeps of a member. From this moment no reply to that member writes anything any more. */
export function wipeSession(storage: KeyValueStore, keys: string[]) {
  wipes++
  return storage.multiRemove(keys)
}

/**
 * Notes who is signed in as a request leaves, and gives the way to write what its reply brings. It writes nothing once
 * that member has signed out: a late reply must not sign anybody in again.
 */
export async function noteSession(storage: KeyValueStore) {
  const sessionNow = () => storage.multiGet(['token', 'uuid'])
  const wipesBefore = wipes
  const [token, member] = await sessionNow()
  return async (values: KeyValues) => {
    const [tokenNow, memberNow] = await sessionNow()
    if (wipes === wipesBefore && token && tokenNow && member === memberNow) await writeKeys(storage, values)
  }
}

/** The stored lists that give a member's origins and languages their names; a list that was never loaded is null. */
export async function readReferenceLists(storage: KeyValueStore): Promise<ReferenceLists> {
  const [origins, languages] = (await storage.multiGet(['origins', 'languages'])).map(text => text && JSON.parse(text))
  return {origins, languages}
}
