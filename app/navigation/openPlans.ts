import {useAppStore} from '#/app/config/hooks/store'
import {hasEnded, useSliceChange} from '#/app/config/hooks/useSliceChange'
import {selectIsMan} from '#/app/config/selectors'
import type {RootState} from '#/core/store/rootReducer'
import {NavigationService} from './NavigationService'
import type {RouteParams} from './routes'

type Params = RouteParams['Subscription']

/** A press that came while nobody knew yet which plans there are. */
let awaited: {screen: string; params?: Params} | undefined

/**
 * Offers a membership to whoever has met its limit. Which screen has the plans depends on the offers, and those are only
 * asked for once it is known how the member may pay: until then the press waits.
 */
export function openPlans({canExpressPay, offers}: RootState, params?: Params) {
  const isLoading = canExpressPay.isFetching || offers.isFetching
  awaited = isLoading ? {screen: NavigationService.getCurrentScreen(), params} : undefined
  if (!isLoading)
    NavigationService.navigate(offers.ridezOffers.length ? 'ChoosePlanSubscription' : 'Subscription', params)
}

/**
 * The same for a button that speaks of membership itself. A woman reads first what hers brings; for a man that depends on
 * the offers.
 */
export function offerMembership(state: RootState) {
  if (selectIsMan(state)) openPlans(state)
  else NavigationService.navigate('ChoosePlanSubscription')
}

/** Follows such a press as soon as that is known, unless the member has turned to something else. */
export function useAwaitedPlans() {
  const store = useAppStore()

  function follow() {
    const press = awaited
    awaited = undefined
    const isWanted = press?.screen === NavigationService.getCurrentScreen() && !NavigationService.getHasModal()
    if (press && isWanted) openPlans(store.getState(), press.params)
  }
  useSliceChange('offers', follow, hasEnded)
  useSliceChange('canExpressPay', follow, (now, before) => hasEnded(now, before) && Boolean(now.error || !now.data))
}
