import {isNumeric} from '#/core/config/validators'
import {appControl} from '#/platform/appControl'
import {type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {isForMember} from './accountToken'

/** Time to read the service's answer. */
const RESTART_MS = 1000

/**
 * The newest pass of the phone's store account, but for those that other members bought on this phone. A store that
 * doesn't answer has none.
 */
export async function lastPass() {
  const purchases = await storeBilling.getAvailablePurchases().catch(() => [])
  // A pass is named by a number, a pack by words.
  for (const purchase of purchases.filter(({productId}) => isNumeric(productId)).reverse()) {
    if (await isForMember(purchase)) return purchase
  }
  return undefined
}

/** The service has given the pass back. The app restarts with it, also when the screen has closed by then. */
export function restartWith(pass?: StorePurchase) {
  // Most restored purchases were finished long ago, and the store may say so.
  if (pass) storeBilling.finishTransaction(pass, false).catch(() => {})
  setTimeout(() => appControl.restart(), RESTART_MS)
}
