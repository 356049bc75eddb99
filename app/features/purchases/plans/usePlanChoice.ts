import {useCallback, useEffect, useEffectEvent, useMemo, useState} from 'react'
import {useAppSelector, useAppStore} from '#/app/config/appHooks'
import {ANALYTIC_EVENTS, LogService, removeItemStorage, setItemStorage} from '#/app/config/appUtils'
import {useAppServices} from '#/app/navigation/appNavigation'
import {splitStringPrice} from '#/core/config/formatting'
import {displayError, displayTryAgain} from '#/core/store/actions/notices'
import {getCanExpressPay, type IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import {hasBestPass, offersOfPlan} from '../billing/storeCatalogue'
import {isUnexplained, useStorePurchase} from '../billing/useStorePurchase'
import {selectIsLoadingOffers} from './NoOffers'
import {defaultOffer} from './planRules'

/** By an offer's length in months. */
const CLICK_EVENTS: Record<number, string | undefined> = {
  0.25: ANALYTIC_EVENTS.CLICK_1_WEEK,
  1: ANALYTIC_EVENTS.CLICK_1_MONTH,
  3: ANALYTIC_EVENTS.CLICK_3_MONTH,
  6: ANALYTIC_EVENTS.CLICK_6_MONTH,
}

const TILES_WITH_SWITCH = 3

function reportChoice({total, month = 0}: IapSubscriptionOffer) {
  const amount = splitStringPrice(total)
  if (amount) setItemStorage('paymentAmount', String(amount))
  else removeItemStorage('paymentAmount')
  const event = CLICK_EVENTS[month]
  if (event) LogService.sendLogAnalyticEvent(event)
}

/** The offers that get a tile. Where there are none, the service is asked once more. */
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
    // When the store fails after a change of plan, the other plan's offers are still there, and must not be sold.
    const isWanted = (offer: IapSubscriptionOffer) => wanted.some(({id}) => String(id) === String(offer.id))
    const offers = (data ?? []).filter(offer => !error || isFetching || isWanted(offer))
    return showSwitchPlan ? offers.slice(0, TILES_WITH_SWITCH) : offers
  }, [data, error, isFetching, wanted, showSwitchPlan])
}

/** The offers of the plan screen, the one that is chosen, and its purchase. */
export function usePlanChoice(showSwitchPlan?: boolean) {
  const store = useAppStore()
  const {onPressCheckPayFunction} = useAppServices()
  const {buy, isBuying} = useStorePurchase()
  const offers = useShownOffers(showSwitchPlan)
  const [selectedId, setSelectedId] = useState<string>()

  const onSelectOffer = useCallback((offer?: IapSubscriptionOffer) => {
    setSelectedId(offer && String(offer.id))
    if (offer) reportChoice(offer)
  }, [])

  // The same offers, loaded again, leave the member's choice alone.
  const content = JSON.stringify(offers)
  const selectDefaultOffer = useEffectEvent((_content: string) => onSelectOffer(defaultOffer(offers)))
  useEffect(() => selectDefaultOffer(content), [content])

  async function purchase() {
    const isIos = device.os === 'ios'
    if (!isIos) LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_PAYMENT_GOOGLE_PLAY)
    // The list may have changed while the store's notice was shown.
    const offer = store.getState().iapSubscription.data?.find(({id}) => String(id) === selectedId)
    if (!selectedId || !offer?.currency) {
      store.dispatch(displayError(`No matching subscription on ${isIos ? 'appstore' : 'google play'} found`))
      return
    }
    const outcome = await buy({productId: selectedId, offerToken: offer.offerToken, info: {...offer, id: selectedId}})
    if (isUnexplained(outcome)) store.dispatch(displayTryAgain())
  }

  const onPurchase = () => (device.os === 'android' ? onPressCheckPayFunction(selectedId, purchase) : purchase())
  return {offers, selectedId, onSelectOffer, onPurchase, isBuying}
}
