// biome-ignore lint/style/noRestrictedImports: this is where the store gets the types of its keys
import {type KeyValueStore, keyValueStore} from '#/platform/storage/keyValueStore'
import type {DeviceKey} from './deviceKeyTable'

export type DeviceStorage = KeyValueStore<DeviceKey>

/** The device's storage, which only accepts the keys of the table. */
export const deviceStorage: DeviceStorage = keyValueStore

/** The keys that currently have a value. Needed to find those with a variable part. */
export const keysInUse = (storage: DeviceStorage) => storage.getAllKeys() as Promise<DeviceKey[]>
