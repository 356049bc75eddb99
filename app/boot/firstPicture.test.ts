/*
 * Tests that slow or locked storage doesn't make a signed-in member look like a visitor. Importing
 * firstPicture already starts the reading, so each test prepares the storage and the app state
 * before its import.
 */
import {keyValueStore} from '#/platform/storage/keyValueStore'

// Only bundlers can read font files.
jest.mock('#/app/config/fonts/fonts', () => ({loadFirstFonts: async () => {}, loadOtherFonts: async () => {}}))
// The rest of the app would go on loading after the test.
jest.mock('#/app/shell/Shell', () => ({Shell: () => null}))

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
  // The read takes 20 seconds, far beyond the 3 seconds that guarded steps get, so a time limit on
  // it would give null here.
  await jest.advanceTimersByTimeAsync(30_000)
  expect(await firstPicture).toBe(2001)
})

test('a member is recognised though a push has started the app on an iPhone that was not unlocked yet', async () => {
  jest.useRealTimers()
  jest.resetModules()
  const phone = await import('#/platform/storage/keyValueStore')
  const {controls: appState} = await import('#/platform/appState')
  await phone.keyValueStore.setItem('token', 'a token')
  await phone.keyValueStore.setItem('uuid', '2001')
  phone.controls.fails(true)
  appState.becomes('background')
  const {firstPicture} = await import('./firstPicture')
  await new Promise(resolve => setTimeout(resolve))
  // The storage must work before the app becomes active: a read that fails in front isn't repeated
  // and gives null.
  phone.controls.fails(false)
  appState.becomes('active')
  expect(await firstPicture).toBe(2001)
})
