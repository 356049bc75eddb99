import type {KeyValueStore} from './keyValueStore'
import {turns} from './turns'

/** Where a key-value store keeps its texts. */
export interface Shelf {
  read(keys: string[]): Promise<(string | null)[]>
  write(key: string, text: string): Promise<void>
  remove(keys: string[]): Promise<void>
  keys(): Promise<string[]>
}

/**
 * A store that does one thing after another. Encrypting takes its time, so without the queue a short text written last
 * could be overtaken by a long one written before it.
 */
export function orderedStore(open: () => Promise<Shelf>): KeyValueStore {
  const line = turns()
  const inTurn = <T>(use: (shelf: Shelf) => Promise<T>) => line(() => open().then(use))
  return {
    getItem: async key => (await inTurn(shelf => shelf.read([key])))[0] ?? null,
    setItem: (key, text) => inTurn(shelf => shelf.write(key, text)),
    removeItem: key => inTurn(shelf => shelf.remove([key])),
    multiGet: keys => inTurn(shelf => shelf.read(keys)),
    multiRemove: keys => inTurn(shelf => shelf.remove(keys)),
    getAllKeys: () => inTurn(shelf => shelf.keys()),
  }
}

export function memoryShelf(): Shelf {
  const texts = new Map<string, string>()
  return {
    read: async keys => keys.map(key => texts.get(key) ?? null),
    async write(key, text) {
      texts.set(key, text)
    },
    async remove(keys) {
      for (const key of keys) texts.delete(key)
    },
    keys: async () => [...texts.keys()],
  }
}
