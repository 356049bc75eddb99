/*
 * Keeps the attempts of the e-mail form and the phone form apart although both use the same
 * storage keys. The form in use works on those keys; on a switch they are packed into one JSON
 * record under the old form's own key, and the new form's record is unpacked.
 */
import {getItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {
  dataStorageCheckForgotPassword as keys,
  removeCheckPhoneSmsForgotPasswordStorage,
  saveTimeRequestCode,
} from '../codes/codeRequests'
import type {LoginType} from '../login/loginRules'

const PARKED = {EMAIL: keys.saveDataEmailCheckSmsCode, PHONE_NUMBER: keys.saveDataPhoneCheckSmsCode} as const

interface ParkedTries {
  typeSave: string
  timeRequest: string
  numberRequestDateFromStorage: number
}

export async function noteWrongCode(kind: LoginType, time: string) {
  // The kind is stored along with the time, because park and restore rely on it.
  await saveTimeRequestCode(time, keys)
  await setItemStorage(keys.typeSave, kind)
}

async function park(kind: LoginType) {
  const typeSave = await getItemStorage(keys.typeSave)
  // Without a noted kind there is nothing to park, and a record parked earlier stays as it is.
  if (!typeSave) return
  // Read before the removal below. A count that was never stored becomes 0, as Number(null) is 0.
  const tries: ParkedTries = {
    typeSave,
    timeRequest: (await getItemStorage(keys.timeRequestSmsCode)) ?? '',
    numberRequestDateFromStorage: Number(await getItemStorage(keys.numberRequestSmsCode)),
  }
  removeCheckPhoneSmsForgotPasswordStorage(false, true, true)
  await setItemStorage(PARKED[kind], JSON.stringify(tries))
}

async function restore(kind: LoginType) {
  // The fallback 'null' parses to null, so a form without a record ends at the next line.
  const tries: ParkedTries | null = JSON.parse((await getItemStorage(PARKED[kind])) ?? 'null')
  // A record noted for 'EMAIL' is not restored for 'PHONE_NUMBER'.
  if (tries?.typeSave !== kind) return
  await setItemStorage(keys.numberRequestSmsCode, String(tries.numberRequestDateFromStorage))
  await noteWrongCode(kind, tries.timeRequest)
}

/**
 * Stores the attempts of one form and restores those of the other. Each has its own three attempts, and switching back
 * and forth gives no new ones.
 */
export async function switchTries(from: LoginType, to: LoginType) {
  await park(from)
  await restore(to)
}
