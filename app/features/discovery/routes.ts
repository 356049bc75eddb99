import {route} from '#/app/navigation/routeTypes'
import type {Guest} from '#/app/ui/member/guest'

/** Without a member or a promotion the feed chooses its first member itself. */
export interface SearchRouteParams {
  /** Links pass it as a text. */
  uuid?: number | string
  /** From `guestOf`. */
  guest?: Guest
  /** The header has a button that goes back to the previous member. */
  canBack?: boolean
  /** The member is shown again after a step back, which costs a credit. */
  isBack?: boolean
  gestureDirection?: 'horizontal' | 'horizontal-inverted'
  hideAction?: boolean
  boostPromo?: boolean
  incognitoPromo?: boolean
  superInvitationPromo?: boolean
}

export const discoveryRoutes = {
  Discovery: route('DiscoveryTab', () => require('./lists/DiscoveryScreen').DiscoveryScreen),
  Search: route<SearchRouteParams | undefined>(
    'SearchTab',
    () => require('./feed/FeedScreen').FeedScreen,
    params => ({
      animation: params?.gestureDirection === 'horizontal-inverted' ? 'slide_from_left' : 'slide_from_right',
      animationTypeForReplace: 'push',
    }),
  ),
  SearchFilter: route('Main', () => require('./search/SearchFilterScreen').SearchFilterScreen),
}
