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
 *
 * A phone that is full or worn out may refuse a change. It holds all the same until the app ends, and is tried again
 * with the next one: members must be able to sign in and out on such a phone.
 */
export function orderedStore(open: () => Promise<Shelf>): KeyValueStore {
  let changes: Promise<unknown> = Promise.resolve()
  let everything = changes
  /** What the shelf hasn't taken yet, by key; null for a removal. */
  const unsaved = new Map<string, string | null>()

  function after<T>(earlier: Promise<unknown>, step: () => Promise<T>) {
    const result = earlier.then(step)
    everything = Promise.allSettled([everything, result]).then(() => {})
    return result
  }

  async function attempt(keys: string[], save: (shelf: Shelf) => Promise<void>) {
    try {
      await save(await open())
      for (const key of keys) unsaved.delete(key)
    } catch {
      // The next change tries again.
    }
  }

  function change(keys: string[], text: string | null) {
    const result = after(everything, async () => {
      for (const key of keys) unsaved.set(key, text)
      const texts = [...unsaved]
      const removed = texts.flatMap(([key, text]) => (text === null ? [key] : []))
      if (removed.length) await attempt(removed, shelf => shelf.remove(removed))
      for (const [key, text] of texts) if (text !== null) await attempt([key], shelf => shelf.write(key, text))
    })
    changes = everything
    return result
  }

  async function read(keys: string[]) {
    const onShelf = keys.filter(key => !unsaved.has(key))
    const texts = onShelf.length ? await (await open()).read(onShelf) : []
    return keys.map(key => unsaved.get(key) ?? texts[onShelf.indexOf(key)] ?? null)
  }

  async function allKeys() {
    const onShelf = (await (await open()).keys()).filter(key => !unsaved.has(key))
    return [...onShelf, ...[...unsaved.keys()].filter(key => unsaved.get(key) !== null)]
  }

  return {
    getItem: async key => (await after(changes, () => read([key])))[0] ?? null,
    setItem: (key, text) => change([key], text),
    removeItem: key => change([key], null),
    multiGet: keys => after(changes, () => read(keys)),
    multiRemove: keys => change(keys, null),
    getAllKeys: () => after(changes, allKeys),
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
