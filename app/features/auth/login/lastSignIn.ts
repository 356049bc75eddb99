import {getItemStorage, type PhoneInputValue, removeItemStorage, setItemStorage} from '#/app/config/appUtils'
import {LAST_PASSWORD} from '#/core/config/deviceKeyTable'
import {secretStore} from '#/platform/storage/secretStore'
import type {LoginType, LoginValues} from './loginRules'

/** What the last sign-in with a password was made with. It outlives a log-out, to be filled in the next time. */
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

/** Only the identifier that signed in is kept: beside another one its password would be of no use. */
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

/** The number of the account has changed. Those who sign in by their address still do. */
export async function renewNumber(phone_number: PhoneInputValue) {
  if (await getItemStorage(PHONE)) setItemStorage(PHONE, JSON.stringify(phone_number))
}

/** What the form begins with. */
export function valuesFrom(last: LastSignIn | undefined, type: LoginType): LoginValues {
  const {username, phone_number, password} = last ?? {}
  const isKnown = type === 'EMAIL' ? username : phone_number?.valueInput
  return isKnown ? {username, phone_number, password} : {}
}
