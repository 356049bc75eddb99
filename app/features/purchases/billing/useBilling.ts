import {useCallback, useEffect, useRef, useState} from 'react'
import {getItemStorage} from '#/app/helpers/appUtils'
import {hasEnded, hasStarted, hasSucceeded, useAppStore, useNetworkReturn, useSliceChange} from '#/app/hooks/appHooks'
import type {Offer} from '#/core/model/offer'
import {appState} from '#/platform/appState'
import {device} from '#/platform/device'
import type {Unsubscribe} from '#/platform/listeners'
import {storeBilling} from '#/platform/payments/storeBilling'
import {openPayments} from '../card/openPayments'
import {offersOfPlan, storeCatalogue} from './storeCatalogue'
import {storePurchases} from './storePurchases'
import {userChoice} from './userChoice'

/**
 * Connects the app to the phone's app store: receives purchases, has the service credit them, and loads the prices.
 * Returns the function that connects to the store for a signed-in member.
 */
export function useBilling() {
  const store = useAppStore()
  const [purchases] = useState(() => storePurchases(store))
  const [catalogue] = useState(() => storeCatalogue(store))
  const [followUpCards] = useState(() => openPayments(store))
  usePurchaseOutcomes(purchases)
  useCatalogueLoading(catalogue)
  // The card form has closed.
  useSliceChange('stripePaymentAlternativeBilling', followUpCards, now => !now.externalTransactionToken)

  const stops = useRef<Unsubscribe[]>([])
  const stopListening = useCallback(() => {
    for (const stop of stops.current.splice(0)) stop()
  }, [])

  const open = useCallback(async () => {
    if (!(await getItemStorage('token'))) return false
    stopListening()
    stops.current = [
      storeBilling.onPurchase(purchases.deliver),
      storeBilling.onError(purchases.fail),
      storeBilling.onUserChoice(userChoice(store, catalogue)),
    ]
    try {
      await storeBilling.connect()
      if (device.os === 'android') await storeBilling.clearFailedPending()
    } catch {
      // On a phone without a store nothing can be bought, but everything else works.
    }
    catalogue.loadPacks()
    catalogue.followStoreCountry()
    followUpCards()
    return true
  }, [store, purchases, catalogue, followUpCards, stopListening])

  // Retries the validations and prices that failed without a network.
  useNetworkReturn(async () => {
    if (await open()) catalogue.askHowToPay()
  })

  useEffect(() => {
    const stopAppState = appState.onChange(state => {
      if (state !== 'active') return
      catalogue.followStoreCountry()
      followUpCards()
      // On connecting, the store delivers unfinished purchases again.
      if (stops.current.length)
        storeBilling
          .connect()
          .then(purchases.lookIntoStore)
          .catch(() => {})
    })
    return () => {
      stopAppState()
      stopListening()
      purchases.rest()
      storeBilling.endConnection().catch(() => {})
    }
  }, [purchases, catalogue, followUpCards, stopListening])

  return open
}

/** Passes each answer of the service to the purchase that it belongs to. */
function usePurchaseOutcomes({settle}: ReturnType<typeof storePurchases>) {
  useSliceChange(
    'validatePurchaseIOS',
    (now, {dataFetching}) => settle(dataFetching, Boolean(now.result), now.isRefused),
    hasEnded,
  )
  useSliceChange(
    'validatePurchaseAndroid',
    (now, {dataFetching}) => settle(dataFetching, Boolean(now.result), now.isRefused),
    hasEnded,
  )
  // A sign-out also ends the request, with neither an error nor a result.
  useSliceChange(
    'iapProductVerification',
    (now, {dataFetching, data}) =>
      settle(dataFetching, !now.error && Boolean(now.data) && now.data !== data, now.isRefused),
    hasEnded,
  )
}

/** Loads the service's lists, then their prices. Each step starts when the previous one has ended. */
function useCatalogueLoading(catalogue: ReturnType<typeof storeCatalogue>) {
  const store = useAppStore()

  useSliceChange('allProductions', ({data}) => data && catalogue.pricePacks(data), hasSucceeded)
  useSliceChange(
    'iapPromotionProduction',
    ({data, dataFetching}) => !data && dataFetching && catalogue.pricePromotedPack(String(dataFetching)),
    hasStarted,
  )
  useSliceChange(
    'monprofil',
    ({monprofil}) => {
      const {data, isFetching} = store.getState().iapSubscription
      if (monprofil.uuid && !data?.length && !isFetching) catalogue.askHowToPay()
    },
    hasSucceeded,
  )
  useSliceChange('canExpressPay', ({data}) => data && catalogue.loadOffers(data.experiment_id), hasEnded)
  useSliceChange(
    'offers',
    () => catalogue.pricePasses(offersOfPlan(store.getState())),
    // An empty list is priced too: the plan screen waits for the prices.
    (now, before) =>
      now.offers.length
        ? hasEnded(now, before) || now.isRidezForMan !== before.isRidezForMan
        : hasSucceeded(now, before) && Boolean(store.getState().sharedInfo.uuid),
  )
  useSliceChange('promotion', ({data}) => data && catalogue.pricePromotion([data].flat() as Offer[]), hasEnded)
}
