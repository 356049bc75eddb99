import {getItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {device} from '#/platform/device'
import type {StorePurchase} from '#/platform/payments/storeBilling'
import {randomUuid} from '#/platform/randomUuid'

const ENVIRONMENTS = ['local', 'dev', 'stage', 'preprod', 'prod']
const AS_UUID = /^00000000-0000-4000-8\d00-(\d{12})$/

/**
 * The `StoreAccountToken`: tells the store, and through it the service, for whom something is bought. The App Store
 * accepts only a UUID, so the environment and the member's number are encoded in one.
 */
export function storeAccountToken(member: number | string, environment: string) {
  if (device.os !== 'ios') return JSON.stringify({uuid: String(member), environment})
  const place = Math.max(0, ENVIRONMENTS.indexOf(environment))
  return `00000000-0000-4000-8${place}00-${String(member).padStart(12, '0')}`
}

/**
 * The token for a new order. The phone notes whom it is for. A pass from the App Store is bought with a new UUID, which
 * is announced to the service first.
 */
export async function newAccountToken(member: number | string, environment: string, isPack: boolean) {
  const isAnnounced = device.os === 'ios' && !isPack
  const token = isAnnounced ? randomUuid().toLowerCase() : storeAccountToken(member, environment)
  await setItemStorage(`purchaseBuyer.${token}`, String(member))
  if (isAnnounced) await VelunoraClient.getInstance().sendAppleUuid(token)
  return token
}

/**
 * Whether the signed-in member gets a purchase from the phone's store.
 *
 * - "own": the member has bought it, or has received it from the service before.
 * - "open": nothing says whom it is for. It may have been made outside the app. The service decides.
 * - "on request": its buyer has deleted their account, or the phone doesn't know them. They may be back with a new
 *   account, so the service decides, but only once the member asks for it.
 * - "none": it waits until its buyer signs in.
 */
export type Claim = 'own' | 'open' | 'on request' | 'none'

export async function claimTo({accountToken = ''}: Pick<StorePurchase, 'accountToken'>): Promise<Claim> {
  const [, named] = accountToken.match(AS_UUID) ?? accountToken.match(/"uuid":"(\d+)"/) ?? []
  const [noted, uuid] = await Promise.all([getItemStorage(`purchaseBuyer.${accountToken}`), getItemStorage('uuid')])
  const member = Number(uuid)
  const buyer = Number(noted ?? named)
  if (!buyer) return 'open'
  if (buyer === member || Number(named) === member) return 'own'
  return noted && !(await getItemStorage(`closedAccount.${buyer}`)) ? 'none' : 'on request'
}

/** Call it once the service has given the purchase to the signed-in member: no other member of this phone can claim it. */
export async function keepClaim({accountToken}: StorePurchase) {
  const member = await getItemStorage('uuid')
  if (member && accountToken) await setItemStorage(`purchaseBuyer.${accountToken}`, member)
}
