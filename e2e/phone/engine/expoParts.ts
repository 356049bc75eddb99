import {vendorsOf} from '#/plugins/vendors'
import {AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync} from '../standIns/expo-crypto'
import {ABSENT, everything} from './nativeParts'

/** The vendors' kits in a build for the stores: all of them. */
export const EVERY_KIT = vendorsOf({}).map(({name}) => name)

type Value = string | number | null | Uint8Array

/** A real SQLite, in memory. */
interface Database {
  exec(sql: string): unknown
  prepare(sql: string, values: Value[]): {step(): boolean; get(): Value[]; getColumnNames(): string[]; free(): void}
}

/** What a phone keeps between two starts of the app. */
export interface Disk {
  database: Database
  secrets: Map<string, string>
}

const bytes = (text: string) => new TextEncoder().encode(text)

/** The disk of a phone on which the app has stored this one text. */
export async function diskWith(key: string, text: string): Promise<Disk> {
  const sqlite = await require('sql.js')()
  const database: Database = new sqlite.Database()
  const secret = await AESEncryptionKey.generate()
  // The name of the entry is sealed in as additional data, so the text opens only if the reader
  // gives the same name.
  const sealed = await aesEncryptAsync(bytes(text), secret, {additionalData: bytes(key)})
  database.exec('CREATE TABLE texts (key TEXT PRIMARY KEY, sealed BLOB NOT NULL)')
  // `prepare` only binds the values. The row is written by `step`.
  database.prepare('INSERT INTO texts VALUES (?, ?)', [key, await sealed.combined()]).step()
  // The app must ask the secure store for exactly this name to get the key that opens the text.
  return {database, secrets: new Map([['keyValueStore', await secret.encoded('base64')]])}
}

/**
 * Accepts listeners but never calls them. `addListener` still returns an object with `remove`,
 * since callers unsubscribe through it.
 */
class EventEmitter {
  addListener() {
    return {remove() {}}
  }
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  listenerCount() {
    return 0
  }
}

class SharedObject extends EventEmitter {
  release() {}
}

function sqliteOn({database}: Disk) {
  class NativeStatement {
    sql = ''
    private names: string[] = []
    private rows: Value[][] = []

    async runAsync(_: unknown, plain: Record<string, Value>, blobs: Record<string, Value>) {
      // Values arrive in two objects keyed by position, with the blobs apart. `{0: 'a', 2: 5}` and
      // `{1: bytes}` become 'a', bytes, 5. The keys are compared as numbers, because as text '10'
      // would come before '2'.
      const values = Object.entries({...plain, ...blobs}).sort(([a], [b]) => Number(a) - Number(b))
      const statement = database.prepare(
        this.sql,
        values.map(([, value]) => value),
      )
      this.rows = []
      // Reads all rows at once, so that the statement can be freed here. The column names must be
      // fetched before that.
      while (statement.step()) this.rows.push(statement.get())
      this.names = statement.getColumnNames()
      statement.free()
      // The first row travels with the result and leaves `rows`. Of three rows, `getAllAsync` then
      // returns the other two. The row id and the number of changes are 0 whatever the statement
      // did.
      return {lastInsertRowId: 0, changes: 0, firstRowValues: this.rows.shift() ?? []}
    }
    /**
     * Hands over the remaining rows and empties the list, so a second call gives an empty array.
     */
    getAllAsync = async () => this.rows.splice(0)
    stepAsync = async () => this.rows.shift()
    getColumnNamesAsync = async () => this.names
    async finalizeAsync() {}
    async resetAsync() {}
  }

  class NativeDatabase extends EventEmitter {
    async initAsync() {}
    execAsync = async (sql: string) => void database.exec(sql)
    /**
     * Only keeps the text. SQLite sees it in `runAsync`, so a mistake in the SQL appears there.
     */
    async prepareAsync(statement: NativeStatement, sql: string) {
      statement.sql = sql
    }
  }

  return {
    ...{NativeStatement, NativeDatabase, NativeSession: class {}, bundledExtensions: {}},
    defaultDatabaseDirectory: '/data',
    async ensureDatabasePathExistsAsync() {},
  }
}

interface SealOptions {
  additionalData: string
}

/** The package's JavaScript sends `additionalData` as Base64. */
const native = ({additionalData}: SealOptions) => ({additionalData: Buffer.from(additionalData, 'base64')})

const modulesOn = (disk: Disk): Record<string, Record<string, unknown>> => ({
  ExponentConstants: {
    manifest: JSON.stringify({name: 'Velunora', slug: 'velunora', extra: {vendors: EVERY_KIT, linkHosts: []}}),
    statusBarHeight: 24,
    executionEnvironment: 'bare',
  },
  ExpoLocalization: {
    getLocales: () => [{languageCode: 'fr', languageTag: 'fr-FR', regionCode: 'FR', textDirection: 'ltr'}],
    getCalendars: () => [{timeZone: 'Europe/Paris', calendar: 'gregory'}],
  },
  ExpoSecureStore: {
    // A missing key must give null, whereas `Map.get` gives `undefined`.
    getValueWithKeyAsync: async (key: string) => disk.secrets.get(key) ?? null,
    // The text comes before the key here, the reverse of `Map.set`.
    setValueWithKeyAsync: async (text: string, key: string) => void disk.secrets.set(key, text),
    deleteValueWithKeyAsync: async (key: string) => void disk.secrets.delete(key),
  },
  ExpoCryptoAES: {
    EncryptionKey: Object.assign(class {}, AESEncryptionKey),
    SealedData: Object.assign(class {}, AESSealedData),
    encryptAsync: (plain: Uint8Array, key: object, options: SealOptions) =>
      aesEncryptAsync(plain, key, native(options)),
    decryptAsync: (sealed: object, key: object, options: SealOptions) => aesDecryptAsync(sealed, key, native(options)),
  },
  ExpoSQLite: sqliteOn(disk),
  ExpoFontLoader: {getLoadedFonts: () => [], loadAsync: async () => {}},
  ExpoAsset: {downloadAsync: async (address: string) => address},
  ExpoApplication: {
    applicationId: 'com.harnwick.velunora',
    applicationName: 'Velunora',
    nativeApplicationVersion: '1.0.0',
    getAndroidId: () => 'dd96dec43fb81c97',
    getInstallationTimeAsync: async () => Date.now(),
    getInstallReferrerAsync: async () => '',
  },
  ExpoDevice: {brand: 'google', modelName: 'Pixel 8', osName: 'Android', osVersion: '15'},
  ExpoNetwork: {getNetworkStateAsync: async () => ({isConnected: true, isInternetReachable: true})},
})

/** The members of modules without a stand-in: empty classes, and functions that do nothing. */
function defaultOf(name: string) {
  // The name alone decides: a capital first letter gives a class that can be extended, an ending
  // in `Async` a promise of null, and anything else a function that returns `undefined`.
  if (/^[A-Z]/.test(name)) return class extends SharedObject {}
  return name.endsWith('Async') ? async () => null : () => undefined
}

/** The global `expo`. */
export function expoOn(disk: Disk) {
  const standIns = modulesOn(disk)
  const moduleOf = (name: string) =>
    ABSENT.includes(name) ? undefined : everything(defaultOf, Object.assign(new EventEmitter(), standIns[name]))
  return {
    ...{EventEmitter, SharedObject, SharedRef: SharedObject, NativeModule: EventEmitter},
    modules: everything(moduleOf),
    // Uses Node's `crypto`, as this function runs outside the engine's context.
    uuidv4: () => crypto.randomUUID(),
    getViewConfig: () => ({validAttributes: {}, directEventTypes: {}}),
    async reloadAppAsync() {},
  }
}
