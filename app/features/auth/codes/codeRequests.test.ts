import {keyValueStore} from '#/platform/keyValueStore'
import {
  dataStorageCheckForgotPassword,
  dataStorageCheckEditPhone as keys,
  onCheckTimeSendCode,
  onCheckTimeSendPhone,
  removeCheckPhoneSmsForgotPasswordStorage,
  saveDateAndIdRequest,
  saveTimeRequestCode,
} from './codeRequests'

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000 - 500)
/** As the service writes it, in UTC. */
const serviceTime = (time: Date) => time.toISOString().slice(0, 19).replace('T', ' ')

beforeEach(async () => {
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
})

test('different numbers are counted, the same one again is known', async () => {
  const none = {numberRequestDateFromStorage: 1, timeRequest: 0, phoneNumberRequestTimeFromStorage: ''}
  expect(await onCheckTimeSendPhone('+331', keys)).toEqual(none)
  await saveDateAndIdRequest(keys, serviceTime(minutesAgo(4)), 'first')
  await saveDateAndIdRequest(keys, serviceTime(minutesAgo(0)), 'second')
  expect(await keyValueStore.getItem('request_id_edit_phone')).toBe('first')

  const again = {numberRequestDateFromStorage: 1, timeRequest: 4, phoneNumberRequestTimeFromStorage: '+331'}
  expect(await onCheckTimeSendPhone('+331', keys)).toEqual(again)
  for (const number of ['+332', '+333']) await onCheckTimeSendPhone(number, keys)
  expect(await onCheckTimeSendPhone('+334', keys)).toMatchObject({numberRequestDateFromStorage: 4, timeRequest: 4})
})

/** What the screens do: a fourth code within a quarter of an hour is not sent. */
async function mayTry() {
  const {numberRequestDateFromStorage, timeRequest} = await onCheckTimeSendCode(keys)
  return !(numberRequestDateFromStorage > 3 && timeRequest < 15)
}

test('three wrong codes are enough for a quarter of an hour, and for each one after it', async () => {
  const tries = async () => [await mayTry(), await mayTry(), await mayTry(), await mayTry()]
  expect(await mayTry()).toBe(true)
  await saveTimeRequestCode(minutesAgo(14).toString(), keys)
  expect([await mayTry(), await mayTry(), await mayTry()]).toEqual([true, true, false])

  await saveTimeRequestCode(minutesAgo(15).toString(), keys)
  expect(await tries()).toEqual([true, true, true, false])
  expect(await keyValueStore.getItem(keys.timeRequestSmsCode)).toBeNull()
})

test('the codes tried for the other form can be kept', async () => {
  for (const key of Object.values(dataStorageCheckForgotPassword)) await keyValueStore.setItem(key, 'x')
  removeCheckPhoneSmsForgotPasswordStorage(false, true, true)
  const left = await keyValueStore.getAllKeys()
  expect(left).toEqual(expect.arrayContaining(['save_data_email_sms_code', 'save_data_phone_sms_code']))
  expect(left).toHaveLength(6)
})
