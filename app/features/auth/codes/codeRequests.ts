import dayjs from 'dayjs'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {elapsed} from '#/core/config/elapsed'

/**
 * Limits for the codes that the service sends by text message and e-mail, in addition to the service's own. They keep a
 * member from trying many numbers or guessing codes: the screens refuse a fourth one within 15 minutes.
 */
const WINDOW_MINUTES = 15
const MOST_IN_WINDOW = 3

const keysFor = <Purpose extends string>(purpose: Purpose) =>
  ({
    /** The id of the first request of the window, and the time of its answer. */
    requestId: `request_id_${purpose}`,
    requestDate: `request_date_${purpose}`,
    /** How many different numbers or addresses were requested, and the last one. */
    numberRequest: `number_request_date_${purpose}`,
    phoneNumberRequest: `phone_number_request_time_${purpose}`,
    /** The time of the first wrong code, and the number of codes tried. */
    timeRequestSmsCode: `time_request_sms_code_${purpose}`,
    numberRequestSmsCode: `number_request_sms_code_${purpose}`,
  }) as const

export type StorageKeys = Record<keyof ReturnType<typeof keysFor>, DeviceKey>

export const dataStorageCheckEditPhone = keysFor('edit_phone')
export const dataStorageCheckForgotPassword = {
  ...keysFor('forgot_password'),
  /**
   * The form to which the counted attempts belong (e-mail or phone), and the attempts that each form had when the other
   * one was opened.
   */
  typeSave: 'type_save_forgot_password',
  saveDataEmailCheckSmsCode: 'save_data_email_sms_code',
  saveDataPhoneCheckSmsCode: 'save_data_phone_sms_code',
} as const

const minutesSince = (time: string | null) => (time ? Math.floor(elapsed(dayjs(time).valueOf()) / 60_000) : 0)

async function keepFirst(key: DeviceKey, text: string) {
  if (!(await getItemStorage(key))) await setItemStorage(key, text)
}

/**
 * The first answer starts the window. Its time is taken from the device, because the service's clock may differ by
 * hours.
 */
export async function saveDateAndIdRequest(keys: StorageKeys, id: string) {
  await keepFirst(keys.requestDate, dayjs().format())
  await keepFirst(keys.requestId, id)
}

/** Stores when the first wrong code was entered, by the clock of the device. */
export async function saveTimeRequestCode(time: string, keys: StorageKeys) {
  if (time) await keepFirst(keys.timeRequestSmsCode, dayjs(time).format())
}

/** Uncounts an attempt that the service neither accepted nor refused. */
export async function forgetTry(keys: StorageKeys) {
  const count = Number(await getItemStorage(keys.numberRequestSmsCode))
  if (count) await setItemStorage(keys.numberRequestSmsCode, String(count - 1))
}

/** Counts the numbers and addresses to which codes are sent. Repeating the last one doesn't count. */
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

/** Counts the codes that a member tries. The first one after the window has ended starts a new window. */
async function onCheckTimeSendCode(keys: StorageKeys) {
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

/**
 * Counts the target, and returns whether a code may be sent there. `recent`: one was requested less than a minute ago.
 */
export async function judgeTarget(target: string, keys: StorageKeys) {
  const counted = await onCheckTimeSendPhone(target, keys)
  if (counted.numberRequestDateFromStorage > MOST_IN_WINDOW) {
    if (counted.timeRequest < WINDOW_MINUTES) return 'refused'
    removeRequests(keys)
  }
  return counted.timeRequest < 1 && counted.phoneNumberRequestTimeFromStorage === target ? 'recent' : 'allowed'
}

/** Counts the attempt, and returns whether the code may be sent to the service. */
export async function mayTryCode(keys: StorageKeys) {
  const {numberRequestDateFromStorage, timeRequest} = await onCheckTimeSendCode(keys)
  return numberRequestDateFromStorage <= MOST_IN_WINDOW || timeRequest >= WINDOW_MINUTES
}

const removerOf = (keys: StorageKeys) => (requests?: boolean, codes?: boolean) => {
  if (requests) removeRequests(keys)
  if (codes) removeCodes(keys)
}

export const removeCheckEditPhoneSmsStorage = removerOf(dataStorageCheckEditPhone)

export function removeCheckPhoneSmsForgotPasswordStorage(requests?: boolean, codes?: boolean, keepsForms?: boolean) {
  const {typeSave, saveDataEmailCheckSmsCode, saveDataPhoneCheckSmsCode} = dataStorageCheckForgotPassword
  removerOf(dataStorageCheckForgotPassword)(requests, codes)
  if (codes) removeItemStorage(typeSave)
  if (codes && !keepsForms) [saveDataEmailCheckSmsCode, saveDataPhoneCheckSmsCode].forEach(removeItemStorage)
}
