/*
 * Tests the browser's store against an in-memory IndexedDB. Loading the module again plays a
 * reload or a second tab: each copy has its own queue and shelf, while the database is shared
 * through the global. The tests also open that database directly, to see what is really saved or
 * to spoil it. Except where a test puts a localStorage in place, the store goes straight to the
 * database.
 */
import 'fake-indexeddb/auto'
import {IDBFactory} from 'fake-indexeddb'

/**
 * Has to equal the name that the store builds from bundle id and system. Under another name
 * rawTexts would open a new database that has no "texts", and its transaction would throw.
 */
const DATABASE = 'com.harnwick.velunora.android'

/** The store as a freshly loaded page has it. */
function loadStore() {
  let loaded: typeof import('./keyValueStore') | undefined
  jest.isolateModules(() => {
    loaded = require('./keyValueStore')
  })
  return loaded!.keyValueStore
}

/** What anyone who opens the browser's database finds there. */
async function rawTexts(change?: (texts: IDBObjectStore) => void) {
  const database = await new Promise<IDBDatabase>(resolve => {
    const opening = indexedDB.open(DATABASE)
    opening.onsuccess = () => resolve(opening.result)
  })
  const texts = database.transaction('texts', 'readwrite').objectStore('texts')
  change?.(texts)
  const all = texts.getAll()
  // Once the transaction is complete, the change is saved and the result of getAll is filled in.
  await new Promise(resolve => {
    texts.transaction.oncomplete = resolve
  })
  database.close()
  return all.result as {iv: Uint8Array; data: ArrayBuffer}[]
}

beforeEach(() => {
  // A new factory starts with no databases, so no test finds the texts or the key of the one
  // before.
  globalThis.indexedDB = new IDBFactory()
})

test('a stored text is there after a reload, and is encrypted in the database', async () => {
  await loadStore().setItem('token', 'a very secret token')

  expect(await loadStore().getItem('token')).toBe('a very secret token')
  const [sealed] = await rawTexts()
  // Without this check, empty data would also pass the next one.
  expect(Buffer.from(sealed!.data).byteLength).toBeGreaterThan(0)
  expect(Buffer.from(sealed!.data).toString('latin1')).not.toContain('secret')
})

test('operations take effect in the order in which they were issued', async () => {
  const store = loadStore()
  // Encrypting this takes far longer than encrypting "short", so without the queue the long text
  // could be saved last and win.
  const long = 'x'.repeat(2_000_000)
  store.setItem('name', long)
  store.setItem('name', 'short')
  // Issued before the removal, which has to wait for this read as well as for the earlier changes.
  const between = store.getItem('name')
  store.removeItem('name')
  store.setItem('name', 'last')

  expect(await between).toBe('short')
  expect(await store.getItem('name')).toBe('last')
})

test('several keys are read and removed together', async () => {
  const store = loadStore()
  await Promise.all(['a', 'b', 'c'].map(key => store.setItem(key, `text ${key}`)))
  await store.multiRemove(['a', 'c', 'never there'])

  expect(await store.multiGet(['c', 'b', 'a'])).toEqual([null, 'text b', null])
  expect(await store.getAllKeys()).toEqual(['b'])
})

test('two tabs that start together read each other', async () => {
  // Both may find no key and make one. The second must take over the key that was saved first, or
  // neither could decipher the other's text.
  const [one, other] = [loadStore(), loadStore()]
  await Promise.all([one.setItem('from one', '1'), other.setItem('from the other', '2')])

  expect(await one.getItem('from the other')).toBe('2')
  expect(await other.getItem('from one')).toBe('1')
})

test('a first visit waits for no database, and sees at once what another tab writes', async () => {
  const page = new Map<string, string>()
  const localStorage = {getItem: (key: string) => page.get(key) ?? null, setItem: page.set.bind(page)}
  Object.assign(globalThis, {localStorage})
  const [one, other] = [loadStore(), loadStore()]
  expect(await one.multiGet(['token', 'uuid'])).toEqual([null, null])
  expect(await indexedDB.databases()).toEqual([])

  // The first write sets the mark in localStorage before it opens the database. The other copy
  // looks for the mark at every read, so it leaves its empty shelf without a reload.
  await other.setItem('token', 'mine')
  expect(await one.getItem('token')).toBe('mine')
  Reflect.deleteProperty(globalThis, 'localStorage')
})

test('a damaged, foreign or displaced entry is absent, and can be written again', async () => {
  const store = loadStore()
  await store.setItem('token', 'mine')
  const [sealed] = await rawTexts()
  // Three ways to be unreadable: sealed under the name "token" but stored under another, a bare
  // string without iv or data, and data that lacks its first byte. Deciphering fails for each, and
  // the store turns that into null.
  await rawTexts(texts => {
    texts.put(sealed, 'displaced')
    texts.put('plain text', 'foreign')
    texts.put({...sealed, data: sealed!.data.slice(1)}, 'token')
  })

  expect(await store.multiGet(['token', 'foreign', 'displaced'])).toEqual([null, null, null])
  await store.setItem('token', 'mine again')
  expect(await store.getItem('token')).toBe('mine again')
})

test('a browser without a database keeps texts until the page is closed', async () => {
  globalThis.indexedDB = {
    open: () => {
      throw new Error('forbidden')
    },
  } as unknown as IDBFactory
  const store = loadStore()
  await store.setItem('token', 'mine')

  expect(await store.getItem('token')).toBe('mine')
  // The fallback shelf lives in the loaded module, so a reload starts with an empty one.
  expect(await loadStore().getItem('token')).toBeNull()
})

test('a store that was told to fail rejects, and works again afterwards', async () => {
  const store = loadStore()
  await store.setItem('token', 'mine')
  // The store now throws before it reaches its shelf. The open database is kept, so the text is
  // there again afterwards.
  device.keyValueStore.fails(true)
  await expect(store.getItem('token')).rejects.toThrow()
  device.keyValueStore.fails(false)

  expect(await store.getItem('token')).toBe('mine')
})
