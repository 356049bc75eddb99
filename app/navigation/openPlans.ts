import type {RootState} from '#/core/store/rootReducer'
import {NavigationService} from './NavigationService'
import type {RouteParams} from './routes'

/** Offers a membership to whoever has met its limit. While the offers load, nobody knows yet which screen has them. */
export function openPlans({offers}: RootState, params?: RouteParams['Subscription']) {
  if (offers.isFetching) return
  NavigationService.navigate(offers.ridezOffers.length ? 'ChoosePlanSubscription' : 'Subscription', params)
}
