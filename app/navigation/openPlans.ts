import {selectIsMan} from '#/app/config/selectors'
import {useAppStore} from '#/app/hooks/store'
import {hasEnded, useSliceChange} from '#/app/hooks/useSliceChange'
import type {RootState} from '#/core/store/rootReducer'
import {NavigationService} from './NavigationService'
import type {RouteParams} from './routeTypes'

type Params = RouteParams['Subscription']

/** A press that came before the plans were known. */
let awaited: {screen: string; params?: Params} | undefined

/**
 * Offers a membership to a member who reached a limit. Which screen shows the plans depends on the offers. These are
 * requested only after the ways to pay are known, so the press may have to wait.
 */
export function openPlans({canExpressPay, offers}: RootState, params?: Params) {
  const isLoading = canExpressPay.isFetching || offers.isFetching
  awaited = isLoading ? {screen: NavigationService.getCurrentScreen(), params} : undefined
  if (!isLoading)
    NavigationService.navigate(offers.ridezOffers.length ? 'ChoosePlanSubscription' : 'Subscription', params)
}

/**
 * The same for a button that offers the membership itself. A woman first sees its benefits. For a man the screen
 * depends on the offers.
 */
export function offerMembership(state: RootState) {
  if (selectIsMan(state)) openPlans(state)
  else NavigationService.navigate('ChoosePlanSubscription')
}

/** Handles a waiting press as soon as the plans are known, unless the member has moved on to something else. */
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
