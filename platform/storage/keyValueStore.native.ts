import {AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync} from 'expo-crypto'
import * as SecureStore from 'expo-secure-store'
import {openDatabaseAsync} from 'expo-sqlite'
import type {KeyValueStore} from './keyValueStore'
import {orderedStore, type Shelf} from './orderedStore'

/*
 * The phone's own secure storage is made for a few short secrets: it is slow, may refuse more than 2 kB, cannot list
 * its keys and on iOS outlives the app. Cutting long texts into pieces there would mean that a crash between two pieces
 * leaves an incomplete text. So the texts lie in a database, which writes all or nothing. Each is encrypted with a key
 * that lies in the secure storage.
 */

const SECRET = 'keyValueStore'
// A push may wake the app while the phone is locked. A key that never leaves the phone makes a copied backup worthless.
const ACCESS = {keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY}

/** What sealing adds to a text: 12 bytes of nonce and 16 of tag. */
const SEAL_BYTES = 28

let shelf: Promise<Shelf> | undefined

function open() {
  shelf ??= encryptedTable().catch(error => {
    shelf = undefined // Most likely the phone is still locked after its start: the next call tries again.
    throw error
  })
  return shelf
}

async function secretKey() {
  const kept = await SecureStore.getItemAsync(SECRET, ACCESS)
  if (kept) return AESEncryptionKey.import(kept, 'base64')
  const made = await AESEncryptionKey.generate()
  await SecureStore.setItemAsync(SECRET, await made.encoded('base64'), ACCESS)
  return made
}

const bytes = (text: string) => new TextEncoder().encode(text)
const places = (keys: string[]) => keys.map(() => '?').join()

async function encryptedTable(): Promise<Shelf> {
  const secret = await secretKey()
  const database = await openDatabaseAsync('keyValueStore.db')
  await database.execAsync('CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, sealed BLOB NOT NULL)')

  // The encryption covers the name too, so a text that was moved to another name can't be read.
  async function unseal(key: string, sealed?: Uint8Array) {
    if (!sealed) return null
    try {
      const options = {additionalData: bytes(key)}
      const plain = await aesDecryptAsync(AESSealedData.fromCombined(sealed), secret, options)
      // Android 7 to 9 hand back a buffer that is too long, with zeros behind the text.
      return new TextDecoder().decode(plain.subarray(0, sealed.length - SEAL_BYTES))
    } catch {
      return null // Damaged, or from a backup of another phone: treated as absent.
    }
  }

  return {
    async read(keys) {
      const rows = await database.getAllAsync<{key: string; sealed: Uint8Array}>(
        `SELECT key, sealed FROM texts WHERE key IN (${places(keys)})`,
        keys,
      )
      const found = new Map(rows.map(row => [row.key, row.sealed]))
      return Promise.all(keys.map(key => unseal(key, found.get(key))))
    },
    async write(key, text) {
      const sealed = await aesEncryptAsync(bytes(text), secret, {additionalData: bytes(key)})
      await database.runAsync('INSERT OR REPLACE INTO texts VALUES (?, ?)', [key, await sealed.combined()])
    },
    async remove(keys) {
      await database.runAsync(`DELETE FROM texts WHERE key IN (${places(keys)})`, keys)
    },
    async keys() {
      return (await database.getAllAsync<{key: string}>('SELECT key FROM texts')).map(row => row.key)
    },
  }
}

export const keyValueStore: KeyValueStore = orderedStore(open)
