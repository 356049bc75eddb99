import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {deviceStorage} from '#/core/config/deviceStorage'

/** What the app remembers on the device without relying on it. None of these rejects: a store that fails is an empty one. */
export const getItemStorage = (key: DeviceKey) => deviceStorage.getItem(key).catch(() => null)
export const setItemStorage = (key: DeviceKey, text: string) => deviceStorage.setItem(key, text).catch(() => {})
export const removeItemStorage = (key: DeviceKey) => {
  deviceStorage.removeItem(key).catch(() => {})
}
