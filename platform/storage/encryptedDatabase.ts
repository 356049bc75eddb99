import type {Shelf} from './orderedStore'

interface Sealed {
  iv: Uint8Array<ArrayBuffer>
  data: ArrayBuffer
}

const bytes = (text: string) => new TextEncoder().encode(text)

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

/** A text is saved only once its transaction has completed. */
const endOf = (transaction: IDBTransaction) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(transaction.error)
  })

async function openDatabase(name: string) {
  const opening = indexedDB.open(name, 1)
  opening.onupgradeneeded = () => {
    opening.result.createObjectStore('key')
    opening.result.createObjectStore('texts')
  }
  return resultOf(opening)
}

/** Another tab may have made a key a moment ago. All tabs use the first one. */
async function makeKey(database: IDBDatabase): Promise<CryptoKey> {
  const made = await crypto.subtle.generateKey({name: 'AES-GCM', length: 256}, false, ['encrypt', 'decrypt'])
  const transaction = database.transaction('key', 'readwrite')
  const keys = transaction.objectStore('key')
  const kept = await resultOf(keys.get('key'))
  if (!kept) keys.put(made, 'key')
  await endOf(transaction)
  return kept ?? made
}

/**
 * Texts in the browser's database, each sealed with a key that the browser uses but never shows to a script.
 * Rejects where there is no database or no cryptography. Calls `onLost` when the browser takes the database away,
 * as it does when the member clears the site's data.
 */
export async function encryptedDatabase(name: string, onLost: () => void): Promise<Shelf> {
  const database = await openDatabase(name)
  database.onclose = onLost
  database.onversionchange = () => {
    database.close()
    onLost()
  }
  const secret: CryptoKey =
    (await resultOf(database.transaction('key').objectStore('key').get('key'))) ?? (await makeKey(database))
  const texts = (mode: IDBTransactionMode) => database.transaction('texts', mode).objectStore('texts')

  // The encryption covers the name too, so a text that was moved to another name can't be read.
  const algorithm = (key: string, iv: Sealed['iv']) => ({name: 'AES-GCM', iv, additionalData: bytes(key)})

  async function seal(key: string, text: string): Promise<Sealed> {
    const iv = crypto.getRandomValues(new Uint8Array(12))
    return {iv, data: await crypto.subtle.encrypt(algorithm(key, iv), secret, bytes(text))}
  }

  async function unseal(key: string, sealed?: Sealed) {
    if (!sealed) return null
    try {
      return new TextDecoder().decode(await crypto.subtle.decrypt(algorithm(key, sealed.iv), secret, sealed.data))
    } catch {
      return null // Damaged, or not written by this store: treated as absent.
    }
  }

  return {
    async read(keys) {
      const store = texts('readonly')
      const sealed = await Promise.all(keys.map(key => resultOf<Sealed | undefined>(store.get(key))))
      return Promise.all(keys.map((key, index) => unseal(key, sealed[index])))
    },
    async write(key, text) {
      const sealed = await seal(key, text)
      const store = texts('readwrite')
      store.put(sealed, key)
      await endOf(store.transaction)
    },
    async remove(keys) {
      const store = texts('readwrite')
      for (const key of keys) store.delete(key)
      await endOf(store.transaction)
    },
    keys: async () => (await resultOf(texts('readonly').getAllKeys())).map(String),
  }
}
