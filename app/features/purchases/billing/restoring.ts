import {isNumeric} from '#/core/config/validators'
import {type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {restartRenewed} from '../restartRenewed'
import {inherit, isForMember} from './accountToken'

/** Time to read the service's answer. */
const RESTART_MS = 1000

/**
 * The newest pass of the phone's store account, without those that other members bought on this phone. Undefined also
 * when the store doesn't answer.
 */
export async function lastPass() {
  const purchases = await storeBilling.getAvailablePurchases().catch(() => [])
  // The id of a pass is a number, that of a pack contains words.
  for (const purchase of purchases.filter(({productId}) => isNumeric(productId)).reverse()) {
    if (await isForMember(purchase)) return purchase
  }
  return undefined
}

/** Call it once the service has restored the pass. The app restarts, even if the screen has closed by then. */
export function restartWith(pass?: StorePurchase) {
  if (pass) {
    inherit(pass)
    // Most restored purchases were finished long ago, and the store may reject finishing them again.
    storeBilling.finishTransaction(pass, false).catch(() => {})
  }
  setTimeout(restartRenewed, RESTART_MS)
}
