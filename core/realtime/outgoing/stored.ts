import {type DeviceKey, UNSENT_MESSAGE} from '#/core/config/deviceKeyTable'
import {type DeviceStorage, keysInUse} from '#/core/config/deviceStorage'
import {pictures} from '#/platform/photos/pictures'
import {fileOf, type Unsent} from './unsent'

type Stored = [key: DeviceKey, message: Unsent | null]

/** The messages that the device still has, no matter who wrote them. */
export async function storedMessages(storage: DeviceStorage): Promise<Stored[]> {
  const keys = (await keysInUse(storage)).filter(key => key.startsWith(UNSENT_MESSAGE))
  const texts = await storage.multiGet(keys)
  return keys.map((key, index) => [key, JSON.parse(texts[index] ?? 'null')])
}

/** The addresses of the photos and recordings that belong to these messages. */
export const filesOf = (messages: Stored[]) =>
  messages.flatMap(([, message]) => (message && fileOf(message)?.uri) || [])

export async function deleteMessages(storage: DeviceStorage, messages: Stored[]) {
  // The files go first: once the messages are gone, nothing names them.
  await Promise.allSettled(filesOf(messages).map(pictures.deleteFile))
  if (messages.length) await storage.multiRemove(messages.map(([key]) => key))
}
