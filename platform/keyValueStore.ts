import {device} from './device'
import {encryptedDatabase} from './encryptedDatabase'
import {memoryShelf, orderedStore, type Shelf} from './orderedStore'
import {deviceState, simulate} from './simulation'

/**
 * Texts that stay on the device: the session, preferences, one-time flags. Private to the app and encrypted at rest.
 * Operations take effect in the order in which they were issued. Any of them may reject.
 */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>
  setItem(key: string, text: string): Promise<void>
  removeItem(key: string): Promise<void>
  multiGet(keys: string[]): Promise<(string | null)[]>
  multiRemove(keys: string[]): Promise<void>
  getAllKeys(): Promise<string[]>
}

const failing = deviceState('keyValueStore.failing', false)
let shelf: Promise<Shelf> | undefined

async function open() {
  if (failing.get()) throw new Error('The device store fails')
  // Private windows of some browsers have no database. The app works there too, until the window is closed.
  shelf ??= encryptedDatabase(`${device.bundleId()}.${device.os}`, () => {
    shelf = undefined
  }).catch(memoryShelf)
  return shelf
}

export const keyValueStore: KeyValueStore = orderedStore(open)

export const controls = simulate('keyValueStore', {...keyValueStore, fails: failing.set})
