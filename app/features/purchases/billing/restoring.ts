import {isNumeric} from '#/core/config/validators'
import {type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {restartRenewed} from '../restartRenewed'
import {claimTo, keepClaim} from './accountToken'

/** Time to read the service's answer. */
const RESTART_MS = 1000

/**
 * The newest pass of the phone's store account. The member's own come first, and those that other members bought on this
 * phone are left out. Undefined also when the store doesn't answer.
 */
export async function lastPass() {
  const purchases = await storeBilling.getAvailablePurchases().catch(() => [])
  // The id of a pass is a number, that of a pack contains words.
  const passes = purchases.filter(({productId}) => isNumeric(productId)).reverse()
  const claims = await Promise.all(passes.map(claimTo))
  const best = (['own', 'open', 'on request'] as const).find(claim => claims.includes(claim))
  return best && passes[claims.indexOf(best)]
}

/** Call it once the service has restored the pass. The app restarts, even if the screen has closed by then. */
export function restartWith(pass?: StorePurchase) {
  if (pass) {
    keepClaim(pass)
    // Most restored purchases were finished long ago, and the store may reject finishing them again.
    storeBilling.finishTransaction(pass, false).catch(() => {})
  }
  setTimeout(restartRenewed, RESTART_MS)
}
