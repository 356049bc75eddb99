// biome-ignore lint/style/noRestrictedImports: this is where the store gets the types of its keys
import {type KeyValueStore, keyValueStore} from '#/platform/storage/keyValueStore'
import type {DeviceKey} from './deviceKeyTable'

export type DeviceStorage = KeyValueStore<DeviceKey>

/** The device's store, which takes no key but those of the table. */
export const deviceStorage: DeviceStorage = keyValueStore

/** The keys that hold a text now: the way to those with a part that varies. */
export const keysInUse = (storage: DeviceStorage) => storage.getAllKeys() as Promise<DeviceKey[]>
