import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/config/appUtils'
import type {DeviceKey} from '#/core/config/deviceKeyTable'

dayjs.extend(utc)

/**
 * The service sends codes by text message and e-mail, and has limits of its own. These keep a member from switching
 * numbers or guessing codes without a pause: the screens refuse a fourth one within a quarter of an hour.
 */
const WINDOW_MINUTES = 15

const keysFor = <Purpose extends string>(purpose: Purpose) =>
  ({
    /** The first request of the window, and when the service took it. */
    requestId: `request_id_${purpose}`,
    requestDate: `request_date_${purpose}`,
    /** How many numbers or addresses were asked for, and the last of them. */
    numberRequest: `number_request_date_${purpose}`,
    phoneNumberRequest: `phone_number_request_time_${purpose}`,
    /** The first wrong code, and how many codes were tried. */
    timeRequestSmsCode: `time_request_sms_code_${purpose}`,
    numberRequestSmsCode: `number_request_sms_code_${purpose}`,
  }) as const

type StorageKeys = Record<keyof ReturnType<typeof keysFor>, DeviceKey>

export const dataStorageCheckPhoneSmsSignUp = keysFor('signup')
export const dataStorageCheckEditPhone = keysFor('edit_phone')
export const dataStorageCheckForgotPassword = {
  ...keysFor('forgot_password'),
  /** Which of the two forms, e-mail or phone, the tried codes belong to; what each form had when the other was opened. */
  typeSave: 'type_save_forgot_password',
  saveDataEmailCheckSmsCode: 'save_data_email_sms_code',
  saveDataPhoneCheckSmsCode: 'save_data_phone_sms_code',
} as const

/** The service's times are in UTC; those noted here say their own zone. */
const minutesSince = (time: string | null) => (time ? dayjs().diff(dayjs.utc(time), 'minute') : 0)

async function keepFirst(key: DeviceKey, value?: string | number | null) {
  if (value && !(await getItemStorage(key))) await setItemStorage(key, String(value))
}

export async function saveDateAndIdRequest(keys: StorageKeys, date?: string | null, id?: string | number | null) {
  await keepFirst(keys.requestDate, date)
  await keepFirst(keys.requestId, id)
}

/** Notes when a wrong code was entered, by the clock of the device. */
export async function saveTimeRequestCode(time: string | null | undefined, keys: StorageKeys) {
  if (time) await setItemStorage(keys.timeRequestSmsCode, dayjs(time).format())
}

/** Counts the numbers and addresses that codes are sent to. The same one again doesn't count. */
export async function onCheckTimeSendPhone(target: string | null | undefined, keys: StorageKeys) {
  const count = Number(await getItemStorage(keys.numberRequest))
  const since = await getItemStorage(keys.requestDate)
  const isSame = target === (await getItemStorage(keys.phoneNumberRequest))
  const isNew = Boolean(target) && !isSame
  if (isNew) {
    await setItemStorage(keys.phoneNumberRequest, target!)
    await setItemStorage(keys.numberRequest, String(count + 1))
  }
  return {
    numberRequestDateFromStorage: isNew ? count + 1 : count,
    timeRequest: minutesSince(since),
    phoneNumberRequestTimeFromStorage: (since && isSame && target) || '',
  }
}

/** Counts the codes that a member tries. The first one after the window begins a new window. */
export async function onCheckTimeSendCode(keys: StorageKeys) {
  const count = Number(await getItemStorage(keys.numberRequestSmsCode)) + 1
  const timeRequest = minutesSince(await getItemStorage(keys.timeRequestSmsCode))
  const isOver = timeRequest >= WINDOW_MINUTES
  if (isOver) removeItemStorage(keys.timeRequestSmsCode)
  await setItemStorage(keys.numberRequestSmsCode, String(isOver ? 1 : count))
  return {numberRequestDateFromStorage: count, timeRequest}
}

const removeRequests = (keys: StorageKeys) =>
  [keys.numberRequest, keys.requestDate, keys.phoneNumberRequest, keys.requestId].forEach(removeItemStorage)

const removeCodes = (keys: StorageKeys) =>
  [keys.timeRequestSmsCode, keys.numberRequestSmsCode].forEach(removeItemStorage)

const removerOf = (keys: StorageKeys) => (requests?: boolean, codes?: boolean) => {
  if (requests) removeRequests(keys)
  if (codes) removeCodes(keys)
}

export const removeCheckPhoneSmsStorage = removerOf(dataStorageCheckPhoneSmsSignUp)
export const removeCheckEditPhoneSmsStorage = removerOf(dataStorageCheckEditPhone)

export function removeCheckPhoneSmsForgotPasswordStorage(requests?: boolean, codes?: boolean, keepsForms?: boolean) {
  const {typeSave, saveDataEmailCheckSmsCode, saveDataPhoneCheckSmsCode} = dataStorageCheckForgotPassword
  removerOf(dataStorageCheckForgotPassword)(requests, codes)
  if (codes) removeItemStorage(typeSave)
  if (codes && !keepsForms) [saveDataEmailCheckSmsCode, saveDataPhoneCheckSmsCode].forEach(removeItemStorage)
}
