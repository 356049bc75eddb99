import {useCallback, useEffect, useEffectEvent, useMemo, useState} from 'react'
import {ANALYTIC_EVENTS, LogService, removeItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore} from '#/app/hooks/appHooks'
import {useAppServices} from '#/app/navigation/appNavigation'
import {splitStringPrice} from '#/core/config/formatting'
import type {Offer} from '#/core/model/offer'
import {getCanExpressPay} from '#/core/store/actions/cardPayments'
import {displayError} from '#/core/store/actions/notices'
import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import {ANY_PASS, selectPassWaits} from '../billing/orderStates'
import {hasBestPass, offersOfPlan} from '../billing/storeCatalogue'
import {storePurchases} from '../billing/storePurchases'
import {useStorePurchase} from '../billing/useStorePurchase'
import {selectIsLoadingOffers} from './NoOffers'
import {besideSwitch, defaultOffer} from './planRules'

/** By the duration of an offer in months. */
const CLICK_EVENTS: Record<number, string | undefined> = {
  0.25: ANALYTIC_EVENTS.CLICK_1_WEEK,
  1: ANALYTIC_EVENTS.CLICK_1_MONTH,
  3: ANALYTIC_EVENTS.CLICK_3_MONTH,
  6: ANALYTIC_EVENTS.CLICK_6_MONTH,
}

function reportChoice({total, month = 0}: IapSubscriptionOffer) {
  const amount = splitStringPrice(total)
  if (amount) setItemStorage('paymentAmount', String(amount))
  else removeItemStorage('paymentAmount')
  const event = CLICK_EVENTS[month]
  if (event) LogService.sendLogAnalyticEvent(event)
}

const isAmong = (offers: Offer[], wanted?: string | number) => offers.some(({id}) => String(id) === String(wanted))

/** The offers that get a tile. If there are none, they are requested once more. */
function useShownOffers(showSwitchPlan?: boolean) {
  const store = useAppStore()
  const {data, error, isFetching} = useAppSelector(state => state.iapSubscription)
  const wanted = useAppSelector(offersOfPlan)

  useEffect(() => {
    const state = store.getState()
    const isUnderWay = selectIsLoadingOffers(state) || state.canExpressPay.isFetching
    if (state.iapSubscription.data?.length || isUnderWay || hasBestPass(state)) return
    store.dispatch(getCanExpressPay(device.os))
  }, [store])

  return useMemo(() => {
    // After a change of plan the other plan's tiles stay until the prices are here, unless the store has none.
    const offers = (data ?? []).filter(offer => !error || isFetching || isAmong(wanted, offer.id))
    return showSwitchPlan ? besideSwitch(offers) : offers
  }, [data, error, isFetching, wanted, showSwitchPlan])
}

/** The offers of the plan screen, the selected one, and its purchase. */
export function usePlanChoice(showSwitchPlan?: boolean) {
  const store = useAppStore()
  const {onPressCheckPayFunction} = useAppServices()
  const {buy, isBuying} = useStorePurchase()
  const isPaid = useAppSelector(selectPassWaits)
  const offers = useShownOffers(showSwitchPlan)
  const [selectedId, setSelectedId] = useState<string>()

  const onSelectOffer = useCallback((offer?: IapSubscriptionOffer) => {
    setSelectedId(offer && String(offer.id))
    if (offer) reportChoice(offer)
  }, [])

  // Compared by content, so that reloading the same offers keeps the member's choice.
  const content = JSON.stringify(offers)
  const selectDefaultOffer = useEffectEvent((_content: string) => onSelectOffer(defaultOffer(offers)))
  useEffect(() => selectDefaultOffer(content), [content])

  async function purchase() {
    const isIos = device.os === 'ios'
    if (!isIos) LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_PAYMENT_GOOGLE_PLAY)
    // The plan or its list may have changed while the store's notice was shown.
    const state = store.getState()
    const offer = state.iapSubscription.data?.find(({id}) => String(id) === selectedId)
    if (!selectedId || !offer?.currency || !isAmong(offersOfPlan(state), selectedId)) {
      store.dispatch(displayError(`No matching subscription on ${isIos ? 'appstore' : 'google play'} found`))
      return
    }
    await buy({productId: selectedId, offerToken: offer.offerToken, info: {...offer, id: selectedId}})
  }

  function onPurchase() {
    if (isPaid) storePurchases(store).isOwed(ANY_PASS)
    else if (device.os === 'android') onPressCheckPayFunction(selectedId, purchase)
    else purchase()
  }
  return {offers, selectedId, onSelectOffer, onPurchase, isBuying, isPaid}
}
