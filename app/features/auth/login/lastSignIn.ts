import {getItemStorage, type PhoneInputValue, removeItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {LAST_PASSWORD} from '#/core/config/deviceKeyTable'
import {secretStore} from '#/platform/storage/secretStore'
import type {LoginType, LoginValues} from './loginRules'

/** The values of the last sign-in by password. They are kept after a sign-out, to fill in the form the next time. */
export interface LastSignIn {
  username: string
  phone_number?: PhoneInputValue
  password: string
}

const LOGIN = 'last_login'
const PHONE = 'last_login_phone'

function readPhone(text: string | null): PhoneInputValue | undefined {
  try {
    const phone: unknown = text && JSON.parse(text)
    return phone && typeof phone === 'object' ? phone : undefined
  } catch {
    return undefined
  }
}

export async function readLastSignIn(): Promise<LastSignIn | undefined> {
  const [login, phone, password] = await Promise.all([
    getItemStorage(LOGIN),
    getItemStorage(PHONE),
    secretStore.get(LAST_PASSWORD).catch(() => null),
  ])
  const phone_number = readPhone(phone)
  return password && (login || phone_number) ? {username: login ?? '', phone_number, password} : undefined
}

/** Keeps only the identifier that was used, because the password may not belong to the other one. */
export function keepSignIn(type: LoginType, {username = '', phone_number, password = ''}: LoginValues) {
  secretStore.set(LAST_PASSWORD, password).catch(() => {})
  if (type === 'EMAIL') {
    setItemStorage(LOGIN, username)
    removeItemStorage(PHONE)
  } else {
    setItemStorage(PHONE, JSON.stringify(phone_number))
    removeItemStorage(LOGIN)
  }
}

/** Call it when the account's number has changed. Does nothing if the last sign-in was by e-mail address. */
export async function renewNumber(phone_number: PhoneInputValue) {
  if (await getItemStorage(PHONE)) setItemStorage(PHONE, JSON.stringify(phone_number))
}

/** The initial values of the form. */
export function valuesFrom(last: LastSignIn | undefined, type: LoginType): LoginValues {
  const {username, phone_number, password} = last ?? {}
  const isKnown = type === 'EMAIL' ? username : phone_number?.valueInput
  return isKnown ? {username, phone_number, password} : {}
}
