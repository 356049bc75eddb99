import type {PaidPurchase} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'
import {packKindOf} from './storePrices'

/**
 * After this many refusals of the member's own purchase, support has to help. One refusal isn't enough: the first may
 * concern the promo code, which is used up with it, and the store may not have reported the payment to the service yet.
 */
const LAST_REFUSAL = 4

/** A refused purchase doesn't keep the member from buying, once the service has refused it again at the press. */
export const isRefused = ({isOwn, refusals}: PaidPurchase) => refusals >= (isOwn ? LAST_REFUSAL : 1)

export const isUnderWay = (paid: PaidPurchase) => paid.stage !== 'credited' && !isRefused(paid)

/** For `isOwed`, when any pass counts. */
export const ANY_PASS = ''

/** Any two passes serve the same need. Packs do so only if they are the same. */
export const isSameNeed = (one: string, other: string) => one === other || !(packKindOf(one) || packKindOf(other))

const paidPasses = ({paidPurchases}: RootState) =>
  Object.values(paidPurchases).filter(({purchase}) => !packKindOf(purchase.productId))

/** Whether the member has paid for a pass that the service hasn't credited after at least one request. */
export const selectPassWaits = (state: RootState) => paidPasses(state).some(paid => isUnderWay(paid) && paid.tries > 0)

/** Whether the member has ordered a pass whose payment is still awaited. */
export const selectPassIsAwaited = ({awaitedPurchases}: RootState) =>
  awaitedPurchases.some(({productId}) => !packKindOf(productId))

/** Whether the member has ordered a pass in the store that the service hasn't credited, for whatever reason. */
export const selectPassIsOrdered = (state: RootState) =>
  selectPassIsAwaited(state) || paidPasses(state).some(({stage}) => stage !== 'credited')

/** Whether the member has paid for a pass that the service won't grant. */
export const selectPassIsRefused = (state: RootState) =>
  paidPasses(state).some(paid => paid.isOwn && paid.stage !== 'credited' && isRefused(paid))
