import {keyValueStore} from '#/platform/keyValueStore'

/** What the app remembers on the device without relying on it. None of these rejects: a store that fails is an empty one. */
export const getItemStorage = (key: string) => keyValueStore.getItem(key).catch(() => null)
export const setItemStorage = (key: string, text: string) => keyValueStore.setItem(key, text).catch(() => {})
export const removeItemStorage = (key: string) => {
  keyValueStore.removeItem(key).catch(() => {})
}
