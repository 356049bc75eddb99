/*
 * Checks what is kept of a sign-in, in which store, and what the form gets back from it.
 */
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {secretStore} from '#/platform/storage/secretStore'
import {keepSignIn, readLastSignIn, renewNumber, valuesFrom} from './lastSignIn'

const phone_number = {countryCode: 'BE', areaCode: '+32', valueInput: '0470 12 34 56'}

test('only the identifier of the last sign-in is filled in again, with its password', async () => {
  keepSignIn('EMAIL', {username: 'amina@velunora.test', password: 'first'})
  // Replaces the first sign-in. The user name passed along must be ignored, so it later reads as
  // '' and the e-mail form gets {}.
  keepSignIn('PHONE_NUMBER', {username: 'somebody else', phone_number, password: 'second'})
  const last = await readLastSignIn()
  expect(valuesFrom(last, 'PHONE_NUMBER')).toEqual({username: '', phone_number, password: 'second'})
  expect(valuesFrom(last, 'EMAIL')).toEqual({})

  const changed = {...phone_number, valueInput: '0470 65 43 21'}
  await renewNumber(changed)
  expect(await readLastSignIn()).toMatchObject({phone_number: changed})
})

test('the password is kept in the secret store, and nothing is filled in without it', async () => {
  keepSignIn('EMAIL', {username: 'amina@velunora.test', password: 'secret'})
  const texts = await keyValueStore.multiGet(await keyValueStore.getAllKeys())
  expect(texts.join()).not.toContain('secret')
  // The address is still stored, but without a password it isn't offered.
  await secretStore.remove('last_password')
  expect(await readLastSignIn()).toBeUndefined()
})

test('a stored number that cannot be read counts as none', async () => {
  keepSignIn('PHONE_NUMBER', {phone_number, password: 'secret'})
  // Cut off in the middle, so `JSON.parse` throws. The number then counts as missing, and no
  // address is stored to take its place.
  await keyValueStore.setItem('last_login_phone', '{"valueInput')
  expect(await readLastSignIn()).toBeUndefined()
})
