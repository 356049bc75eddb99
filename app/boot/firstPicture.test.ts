import {keyValueStore} from '#/platform/storage/keyValueStore'

// Only bundlers can read font files.
jest.mock('#/app/config/fonts/fonts', () => ({loadFirstFonts: async () => {}, loadOtherFonts: async () => {}}))

test('a member is recognised at the start even if the phone is slow to read its storage', async () => {
  await keyValueStore.setItem('token', 'a token')
  await keyValueStore.setItem('uuid', '2001')
  jest.useFakeTimers()
  const readNow = keyValueStore.multiGet
  jest.spyOn(keyValueStore, 'multiGet').mockImplementation(async keys => {
    await new Promise(resolve => setTimeout(resolve, 20_000))
    return readNow(keys)
  })
  const {firstPicture} = await import('./firstPicture')
  await jest.advanceTimersByTimeAsync(30_000)
  expect(await firstPicture).toBe(2001)
})
