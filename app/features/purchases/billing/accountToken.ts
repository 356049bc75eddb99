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
 * Each pass from the App Store is bought with a new UUID, which is announced to the service first. The phone stores
 * which member it belongs to.
 */
export async function announcedAppleToken(member: number | string) {
  const token = randomUuid().toLowerCase()
  await setItemStorage(`purchaseBuyer.${token}`, String(member))
  await VelunoraClient.getInstance().sendAppleUuid(token)
  return token
}

/** The member whom a purchase's token names; 0 for a purchase that was made outside the app. */
async function payerOf(accountToken = '') {
  const [, named] = accountToken.match(AS_UUID) ?? accountToken.match(/"uuid":"(\d+)"/) ?? []
  return Number(named ?? (await getItemStorage(`purchaseBuyer.${accountToken}`)))
}

/**
 * The member whom a purchase belongs to; undefined for a purchase that was made outside the app or is left behind. The
 * service decides who gets these.
 */
export async function buyerOf(accountToken?: string) {
  const payer = await payerOf(accountToken)
  const heir = await getItemStorage(`closedAccount.${payer}`)
  if (!heir) return payer || undefined
  return heir === 'true' || (await getItemStorage(`closedAccount.${heir}`)) ? undefined : Number(heir)
}

/** Whether the buyer has deleted their account on this phone, and nobody has received their purchases since. */
export const isLeftBehind = async ({accountToken}: StorePurchase) =>
  Boolean(await payerOf(accountToken)) && !(await buyerOf(accountToken))

/**
 * Call it once the service has given the purchase to the signed-in member. If it was left behind, this is the buyer's new
 * account: it gets the renewals too, and no other member of this phone can claim them.
 */
export async function inherit(purchase: StorePurchase) {
  const member = await getItemStorage('uuid')
  if (!member || !(await isLeftBehind(purchase))) return
  await setItemStorage(`closedAccount.${await payerOf(purchase.accountToken)}`, member)
}

/** False for a purchase that another member made on this phone: it waits until that member signs in. */
export async function isForMember({accountToken}: StorePurchase) {
  const [buyer, member] = await Promise.all([buyerOf(accountToken), getItemStorage('uuid')])
  return !buyer || buyer === Number(member)
}
