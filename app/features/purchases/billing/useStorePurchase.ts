import {useCallback, useState} from 'react'
import {environmentInForce} from '#/app/config/environment'
import {useAppSelector, useAppStore} from '#/app/hooks/appHooks'
import {displayError, displayTryAgain, PAID_NOT_CREDITED} from '#/core/store/actions/notices'
import {type CurrentPurchase, setCurrentIAPInfo} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {type StoreError, type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {mayBePaidByCard} from '../card/openPayments'
import {claimTo, newAccountToken} from './accountToken'
import {objectionTo} from './objectionTo'
import {askAboutOrder, type OrderDialogName} from './orderDialogs'
import {isSameNeed} from './orderStates'
import {lastPass} from './restoring'
import {openStorePage} from './storeCatalogue'
import {packKindOf} from './storePrices'
import type {AppStore} from './storePurchases'

export interface Order {
  /** A pass or a pack. */
  productId: string | number
  /** Only for passes on Android. */
  offerToken?: string
  /** Stored as `currentIAPInfo`, from which the sale is reported. */
  info?: CurrentPurchase
}

/**
 * How the store's sheet closed. "ordered" doesn't mean paid: the payment may be pending, or the member has chosen to
 * pay by card. "dropped": the purchase was not allowed, and nothing was started.
 */
export type OrderOutcome = {status: 'ordered' | 'dropped'} | {status: 'failed'; error: StoreError}

let isSheetOpen = false

/**
 * Whether an order is being validated by the service, or its card form is open or due. A repeated validation may last
 * long, and blocks only passes while it is for a pass.
 */
function selectIsSettling(state: RootState, isForPack: boolean) {
  const {iapProductVerification, validatePurchaseIOS, validatePurchaseAndroid, paidPurchases} = state
  function isBlocking(transaction: unknown) {
    const paid = paidPurchases[String(transaction)]
    return !paid?.tries || !(isForPack || packKindOf(paid.purchase.productId))
  }
  return (
    [iapProductVerification, validatePurchaseIOS, validatePurchaseAndroid].some(
      ({isFetching, dataFetching}) => isFetching && isBlocking(dataFetching),
    ) || Boolean(state.stripePaymentAlternativeBilling.externalTransactionToken)
  )
}

/** Whether the store account has another pass that runs, from an account that the member may have deleted. */
async function hasEarlierPass(productId: string) {
  const pass = packKindOf(productId) ? undefined : await lastPass()
  return pass && pass.productId !== productId && (await claimTo(pass)) === 'on request'
}

/**
 * If a payment for the same need is still awaited, or another pass runs, asks the member whether to buy both. They may be
 * from an account that they have deleted.
 */
async function wantsAnother(productId: string) {
  const unfinished = await storeBilling.getUnfinished().catch(() => [])
  const pending = unfinished.filter(purchase => purchase.isPending && isSameNeed(purchase.productId, productId))
  const claims = await Promise.all(pending.map(claimTo))
  const awaited = pending.filter((_, place) => claims[place] !== 'none')
  if (!awaited.length) return !(await hasEarlierPass(productId)) || askAboutOrder('own pass too')
  // Google Play refuses to sell the same item twice.
  if (device.os === 'ios' || awaited.every(purchase => purchase.productId !== productId)) {
    return askAboutOrder('pending too')
  }
  askAboutOrder('pending')
  return false
}

/**
 * The dialog for an item that the store account already has. It depends on which member bought it, and how far the
 * purchase has come.
 */
async function ownedAs(productId: string): Promise<OrderDialogName> {
  const itemIn = async (purchases: Promise<StorePurchase[]>) =>
    (await purchases.catch(() => [])).filter(purchase => purchase.productId === productId)
  const unfinished = await itemIn(storeBilling.getUnfinished())
  const owned = [...unfinished, ...(await itemIn(storeBilling.getAvailablePurchases()))]
  const claims = await Promise.all(owned.map(claimTo))
  const isPack = Boolean(packKindOf(productId))
  if (owned.length && claims.every(claim => claim === 'none')) return isPack ? 'pack of another' : 'pass of another'
  if (unfinished.some(({isPending}) => isPending)) return 'pending'
  return isPack || unfinished.length ? 'refused' : 'own pass'
}

/**
 * Opens the store's sheet for one purchase at a time, unless the member who pressed has signed out meanwhile.
 * `useBilling` handles what is bought there. Never rejects.
 */
export async function buyInStore(store: AppStore, {info, offerToken, ...order}: Order): Promise<OrderOutcome> {
  const {dispatch, getState} = store
  const productId = String(order.productId)
  const isPack = Boolean(packKindOf(productId))
  const buyer = getState().sharedInfo.uuid
  const hasLeft = () => getState().sharedInfo.uuid !== buyer
  if (!buyer || isSheetOpen || selectIsSettling(getState(), isPack)) return {status: 'dropped'}
  isSheetOpen = true
  try {
    if (await mayBePaidByCard(store, {item: productId, isPack})) return {status: 'dropped'}
    const objection = await objectionTo(store, productId)
    if (hasLeft()) return {status: 'dropped'}
    if (objection) {
      if (objection !== PAID_NOT_CREDITED) dispatch(displayError(objection))
      return {status: 'dropped'}
    }
    if (!(await wantsAnother(productId))) return {status: 'dropped'}
    const {mode} = await environmentInForce()
    if (hasLeft()) return {status: 'dropped'}
    if (info) dispatch(setCurrentIAPInfo(info))
    const accountToken = await newAccountToken(buyer, mode, isPack)
    if (hasLeft()) return {status: 'dropped'}
    const request = {productId, accountToken}
    const {isPending} = await (isPack
      ? storeBilling.requestPurchase(request)
      : storeBilling.requestSubscription({...request, offerToken}))
    if (isPending) askAboutOrder('pending')
    return {status: 'ordered'}
  } catch (fault) {
    const error = fault as StoreError
    if (error.code === 'E_ALREADY_OWNED') askAboutOrder(await ownedAs(productId))
    else if (error.code === 'E_SERVICE_ERROR') openStorePage()
    else if (error.code !== 'E_USER_CANCELLED') dispatch(displayTryAgain())
    return {status: 'failed', error}
  } finally {
    isSheetOpen = false
  }
}

/**
 * The one way to start a purchase in the store. `isBuying` holds while the store's sheet is open, while the service
 * validates and while the card form is due, and ends however these end.
 *
 *     const {buy, isBuying} = useStorePurchase()
 *     onPressCheckPayFunction(offer.id, () => buy({productId: offer.id, offerToken: offer.offerToken, info: offer}))
 */
export function useStorePurchase({isForPacks = false} = {}) {
  const store = useAppStore()
  const [sheets, setSheets] = useState(0)
  const isSettling = useAppSelector(state => selectIsSettling(state, isForPacks))
  const buy = useCallback(
    async (order: Order) => {
      setSheets(count => count + 1)
      const outcome = await buyInStore(store, order)
      setSheets(count => count - 1)
      return outcome
    },
    [store],
  )
  return {buy, isBuying: sheets > 0 || isSettling}
}
