import {device} from '../device'
import {deviceState, simulate} from '../simulation'
import {encryptedDatabase} from './encryptedDatabase'
import {memoryShelf, orderedStore, type Shelf} from './orderedStore'
import {isStoreInUse, STORE_IN_USE} from './pageStorage'

/**
 * Texts that stay on the device: the session, preferences, one-time flags. Private to the app and encrypted at rest.
 * Operations take effect in the order in which they were issued. What is read may reject; a change that the phone
 * refuses holds until the app ends.
 */
export interface KeyValueStore<Key extends string = string> {
  getItem(key: Key): Promise<string | null>
  setItem(key: Key, text: string): Promise<void>
  removeItem(key: Key): Promise<void>
  multiGet(keys: Key[]): Promise<(string | null)[]>
  multiRemove(keys: Key[]): Promise<void>
  getAllKeys(): Promise<string[]>
}

const failing = deviceState('keyValueStore.failing', false)
let shelf: Promise<Shelf> | undefined

/** Creating a database takes a large part of the start. Before the first text is written there is nothing to read. */
const untouched: Shelf = {
  read: async keys => keys.map(() => null),
  async write(key, text) {
    localStorage.setItem(STORE_IN_USE, 'in use')
    const used = await open()
    await used.write(key, text)
  },
  remove: async () => {},
  keys: async () => [],
}

async function open(): Promise<Shelf> {
  if (failing.get()) throw new Error('The device store fails')
  if (isStoreInUse() === false) return untouched
  // Private windows of some browsers have no database. The app works there too, until the window is closed.
  shelf ??= encryptedDatabase(`${device.bundleId()}.${device.os}`, () => {
    shelf = undefined
  }).catch(memoryShelf)
  return shelf
}

export const keyValueStore: KeyValueStore = orderedStore(open)

export const controls = simulate('keyValueStore', {...keyValueStore, fails: failing.set})
