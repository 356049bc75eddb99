import type {KeyValueStore} from './keyValueStore'

/** Where a key-value store keeps its texts. */
export interface Shelf {
  read(keys: string[]): Promise<(string | null)[]>
  write(key: string, text: string): Promise<void>
  remove(keys: string[]): Promise<void>
  keys(): Promise<string[]>
}

/**
 * A store whose changes take effect one after another. Encrypting takes its time, so without the queue a short text
 * written last could be overtaken by a long one written before it. Reads wait for the changes before them, but not for
 * each other: a start makes dozens.
 */
export function orderedStore(open: () => Promise<Shelf>): KeyValueStore {
  let changes: Promise<unknown> = Promise.resolve()
  let everything = changes
  function after<T>(earlier: Promise<unknown>, use: (shelf: Shelf) => Promise<T>) {
    const result = earlier.then(open).then(use)
    everything = Promise.allSettled([everything, result]).then(() => {})
    return result
  }
  const look = <T>(use: (shelf: Shelf) => Promise<T>) => after(changes, use)
  function change(use: (shelf: Shelf) => Promise<void>) {
    const result = after(everything, use)
    changes = everything
    return result
  }
  return {
    getItem: async key => (await look(shelf => shelf.read([key])))[0] ?? null,
    setItem: (key, text) => change(shelf => shelf.write(key, text)),
    removeItem: key => change(shelf => shelf.remove([key])),
    multiGet: keys => look(shelf => shelf.read(keys)),
    multiRemove: keys => change(shelf => shelf.remove(keys)),
    getAllKeys: () => look(shelf => shelf.keys()),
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
