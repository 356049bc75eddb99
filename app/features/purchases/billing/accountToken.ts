import {device} from '#/platform/device'

const ENVIRONMENTS = ['local', 'dev', 'stage', 'preprod', 'prod']
const AS_UUID = /^00000000-0000-4000-8\d00-(\d{12})$/

/**
 * The `StoreAccountToken`: tells the store, and through it the service, for whom something is bought. The App Store
 * takes nothing but a UUID, so there the environment and the member's number are written into one.
 */
export function storeAccountToken(member: number | string, environment: string) {
  if (device.os !== 'ios') return JSON.stringify({uuid: String(member), environment})
  const place = Math.max(0, ENVIRONMENTS.indexOf(environment))
  return `00000000-0000-4000-8${place}00-${String(member).padStart(12, '0')}`
}

/** The member whom a purchase's token names. Nobody for a purchase that was made outside the app. */
export function buyerOf(accountToken = '') {
  const [, member] = accountToken.match(AS_UUID) ?? accountToken.match(/"uuid":"(\d+)"/) ?? []
  return member ? Number(member) : undefined
}
