/*
 * Runs the phone's store over mocked packages for keys, encryption and SQL. The tests share one
 * loaded store, so their order counts: the first key request fails, and the tests after it use the
 * table that the second attempt opened.
 */
import {keyValueStore} from './keyValueStore.native'

let mockSurplus = 0

jest.mock('expo-secure-store', () => ({
  getItemAsync: jest.fn(async () => 'a key').mockRejectedValueOnce(new Error('The phone is locked')),
}))
jest.mock('expo-crypto', () => ({
  AESEncryptionKey: {import: () => ({})},
  AESSealedData: {fromCombined: (sealed: Uint8Array) => sealed},
  aesEncryptAsync: async (text: Uint8Array) => ({
    // Laid out like real sealed data: 12 bytes before the text and 16 behind, the 28 that the
    // store subtracts. "Aïcha" takes 6 bytes, so 34 are sealed; with a surplus of 16, decryption
    // returns 22 and the store keeps 34 - 28 = 6.
    combined: async () => Buffer.concat([Buffer.alloc(12, 1), text, Buffer.alloc(16, 2)]),
  }),
  aesDecryptAsync: async (sealed: Uint8Array) => Buffer.concat([sealed.subarray(12, -16), Buffer.alloc(mockSurplus)]),
}))
jest.mock('expo-sqlite', () => {
  const rows = new Map<string, object>()
  const database = {
    execAsync: async () => {},
    runAsync: async (_sql: string, [key, sealed]: [string, Uint8Array]) => rows.set(key, {key, sealed}),
    getAllAsync: async () => [...rows.values()],
  }
  return {openDatabaseAsync: async () => database}
})

test('after a failure while the phone is still locked, the next attempt succeeds', async () => {
  await expect(keyValueStore.getItem('name')).rejects.toThrow('locked')
  expect(await keyValueStore.getItem('name')).toBeNull()
})

test.each([
  ['a new phone', 0],
  ['Android 7 to 9, which deciphers into too long a buffer', 16],
])('a text is read as it was written on %s', async (_phone, surplus) => {
  mockSurplus = surplus
  await keyValueStore.setItem('name', 'Aïcha')
  expect(await keyValueStore.getItem('name')).toBe('Aïcha')
})
