import {call, put} from 'typed-redux-saga'
import {clientStorage} from '#/core/config/clientConfiguration'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {Client} from './request'

/** The text that the device keeps under a key. */
export function* stored(key: DeviceKey) {
  return yield* call([clientStorage(), 'getItem'], key)
}

/** Asks for the member's own profile again, after a change on the service's side. */
export function* reloadMyProfile() {
  yield* put(getMyProfile(Number(yield* stored('uuid'))))
}

/** The own profile as the service holds it now. */
export async function readMyProfile(client: Client) {
  const profile = await client.getMyProfile(Number(await clientStorage().getItem('uuid')))
  if (!profile.uuid) throw new Error('The reply holds no member.')
  return profile
}
