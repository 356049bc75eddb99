import {call, put} from 'typed-redux-saga'
import {clientStorage} from '#/core/config/clientConfiguration'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {Client} from './request'

/** The text that the device stores under a key. */
export function* stored(key: DeviceKey) {
  return yield* call([clientStorage(), 'getItem'], key)
}

/** Reloads the member's own profile after the service has changed it. */
export function* reloadMyProfile() {
  yield* put(getMyProfile(Number(yield* stored('uuid'))))
}

/** The member's own profile, as the service has it now. */
export async function readMyProfile(client: Client) {
  const profile = await client.getMyProfile(Number(await clientStorage().getItem('uuid')))
  if (!profile.uuid) throw new Error('The reply holds no member.')
  return profile
}
