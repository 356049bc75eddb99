import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {deviceStorage} from '#/core/config/deviceStorage'

/** For values that the app can do without. These functions never reject: if the storage fails, it counts as empty. */
export const getItemStorage = (key: DeviceKey) => deviceStorage.getItem(key).catch(() => null)
export const setItemStorage = (key: DeviceKey, text: string) => deviceStorage.setItem(key, text).catch(() => {})
export const removeItemStorage = (key: DeviceKey) => {
  deviceStorage.removeItem(key).catch(() => {})
}
