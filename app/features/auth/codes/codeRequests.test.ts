/*
 * Checks the limits on requested and tried codes against the real key-value storage module. Time
 * is simulated by overwriting the stored start of a window instead of moving the clock, and the
 * storage is emptied before each test.
 */
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {
  dataStorageCheckForgotPassword,
  judgeTarget,
  dataStorageCheckEditPhone as keys,
  mayTryCode,
  onCheckTimeSendPhone,
  removeCheckPhoneSmsForgotPasswordStorage,
  saveDateAndIdRequest,
  saveTimeRequestCode,
} from './codeRequests'

/**
 * The extra half second puts the time just past the full minute, so rounding down gives exactly
 * the number asked for. A negative number gives a time in the future.
 */
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000 - 500)

beforeEach(async () => {
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
})

test('different numbers are counted, and a repeated number is recognised', async () => {
  const none = {numberRequestDateFromStorage: 1, timeRequest: 0, phoneNumberRequestTimeFromStorage: ''}
  expect(await onCheckTimeSendPhone('+331', keys)).toEqual(none)
  await saveDateAndIdRequest(keys, 'first')
  await keyValueStore.setItem(keys.requestDate, minutesAgo(4).toISOString())
  await saveDateAndIdRequest(keys, 'second')
  // The second answer changes neither the id nor the date, since the first one has started the
  // window.
  expect(await keyValueStore.getItem('request_id_edit_phone')).toBe('first')

  const again = {numberRequestDateFromStorage: 1, timeRequest: 4, phoneNumberRequestTimeFromStorage: '+331'}
  expect(await onCheckTimeSendPhone('+331', keys)).toEqual(again)
  // These bring the count to 2 and 3, so the next number is the fourth.
  for (const number of ['+332', '+333']) await onCheckTimeSendPhone(number, keys)
  expect(await onCheckTimeSendPhone('+334', keys)).toMatchObject({numberRequestDateFromStorage: 4, timeRequest: 4})
})

test('a fourth target is refused for 15 minutes, and then starts a new window', async () => {
  const judge = (target: string) => judgeTarget(target, keys)
  expect(await judge('a')).toBe('allowed')
  await saveDateAndIdRequest(keys, 'first')
  expect(await judge('a')).toBe('recent')
  await keyValueStore.setItem(keys.requestDate, minutesAgo(1).toISOString())
  expect(await judge('a')).toBe('allowed')
  await keyValueStore.setItem(keys.requestDate, minutesAgo(14).toISOString())
  expect([await judge('a'), await judge('b'), await judge('c')]).toEqual(['allowed', 'allowed', 'allowed'])
  // Going back to "a" is refused too: only the last target is remembered, and that is now "d", so
  // "a" counts as the fifth.
  expect([await judge('d'), await judge('a')]).toEqual(['refused', 'refused'])

  await keyValueStore.setItem(keys.requestDate, minutesAgo(15).toISOString())
  expect([await judge('d'), await judge('e')]).toEqual(['allowed', 'allowed'])
  // "d" ended the old window and its count was removed with it, so the 1 stands for "e" alone.
  expect(await keyValueStore.getItem(keys.numberRequest)).toBe('1')
})

test('a window that starts in the future, after a change of the clock, counts as over', async () => {
  await saveDateAndIdRequest(keys, 'first')
  // Three targets use up the limit, so the fourth is allowed only if the window counts as over.
  for (const target of ['a', 'b', 'c']) await judgeTarget(target, keys)
  await keyValueStore.setItem(keys.requestDate, minutesAgo(-600).toISOString())
  expect(await judgeTarget('d', keys)).toBe('allowed')
})

const mayTry = () => mayTryCode(keys)

test('three codes are allowed within 15 minutes of a wrong one, and three in each window after it', async () => {
  const tries = async () => [await mayTry(), await mayTry(), await mayTry(), await mayTry()]
  expect(await mayTry()).toBe(true)
  await saveTimeRequestCode(minutesAgo(14).toString(), keys)
  // One try was counted before the wrong code was stored, so these are the second, third and
  // fourth.
  expect([await mayTry(), await mayTry(), await mayTry()]).toEqual([true, true, false])

  await keyValueStore.setItem(keys.timeRequestSmsCode, minutesAgo(15).toISOString())
  // The first of these is the fifth in storage, but 15 minutes have passed, so it is allowed and
  // the count restarts at 1.
  expect(await tries()).toEqual([true, true, true, false])
  expect(await keyValueStore.getItem(keys.timeRequestSmsCode)).toBeNull()
})

test('the attempts of the other form can be kept', async () => {
  for (const key of Object.values(dataStorageCheckForgotPassword)) await keyValueStore.setItem(key, 'x')
  removeCheckPhoneSmsForgotPasswordStorage(false, true, true)
  const left = await keyValueStore.getAllKeys()
  expect(left).toEqual(expect.arrayContaining(['save_data_email_sms_code', 'save_data_phone_sms_code']))
  // Of the nine keys, the two for tried codes and the one for the current form are removed.
  expect(left).toHaveLength(6)
})
