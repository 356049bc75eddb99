import {useCallback, useState} from 'react'
import type {Store} from 'redux'
import {useAppSelector, useAppStore} from '#/app/config/appHooks'
import {environmentInForce} from '#/app/config/environment'
import {displayTryAgain} from '#/core/store/actions/notices'
import {type CurrentPurchase, setCurrentIAPInfo} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {listeners} from '#/platform/listeners'
import {type StoreError, storeBilling} from '#/platform/payments/storeBilling'
import {mayBePaidByCard} from '../card/openPayments'
import {announcedAppleToken, storeAccountToken} from './accountToken'
import {openStorePage} from './storeCatalogue'
import {packKindOf} from './storePrices'
import {storePurchases} from './storePurchases'

export interface Order {
  /** A pass or a pack. */
  productId: string | number
  /** Passes on Android. */
  offerToken?: string
  /** Goes into `currentIAPInfo`, from which the sale is reported. */
  info?: CurrentPurchase
}

/**
 * How the store's sheet closed. "ordered" is no payment yet: the money may be pending, or the member has chosen the card.
 * "dropped": another purchase was under way, or this one is paid already, and nothing was started.
 */
export type OrderOutcome = {status: 'ordered' | 'dropped'} | {status: 'failed'; error: StoreError}

/** Hears which item the store refused to sell because the phone's store account has it already. */
export const ownedItems = listeners<[productId: string]>()

let isSheetOpen = false

/** What was ordered is with the service, or on its way to the card form. What is only tried again holds up no packs. */
function selectIsSettling(state: RootState, isForPack: boolean) {
  const {iapProductVerification, validatePurchaseIOS, validatePurchaseAndroid, paidPurchases} = state
  return (
    [iapProductVerification, validatePurchaseIOS, validatePurchaseAndroid].some(
      ({isFetching, dataFetching}) => isFetching && !(isForPack && paidPurchases[String(dataFetching)]?.tries),
    ) || Boolean(state.stripePaymentAlternativeBilling.externalTransactionToken)
  )
}

/** Opens the store's sheet, for one purchase at a time. `useBilling` sees through what is bought there. Never rejects. */
export async function buyInStore(
  {dispatch, getState}: Pick<Store<RootState>, 'dispatch' | 'getState'>,
  {info, offerToken, ...order}: Order,
): Promise<OrderOutcome> {
  const productId = String(order.productId)
  const isPack = Boolean(packKindOf(productId))
  if (isSheetOpen || selectIsSettling(getState(), isPack)) return {status: 'dropped'}
  isSheetOpen = true
  try {
    const store = {dispatch, getState}
    const isPaid =
      (await storePurchases(store).isOwed(productId)) || (await mayBePaidByCard(store, {item: productId, isPack}))
    if (isPaid) return {status: 'dropped'}
    if (info) dispatch(setCurrentIAPInfo(info))
    const {mode} = await environmentInForce()
    const member = getState().sharedInfo.uuid ?? ''
    const accountToken =
      device.os === 'ios' && !isPack ? await announcedAppleToken(member) : storeAccountToken(member, mode)
    const request = {productId, accountToken}
    if (isPack) await storeBilling.requestPurchase(request)
    else await storeBilling.requestSubscription({...request, offerToken})
    return {status: 'ordered'}
  } catch (fault) {
    const error = fault as StoreError
    if (error.code === 'E_ALREADY_OWNED') ownedItems.tell(productId)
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
