import {route} from '#/app/navigation/routes'
import type {Guest} from '#/app/ui/member/guest'

/** Without a member and without a promotion the feed chooses its first member itself. */
export interface SearchRouteParams {
  /** Links have it as a text. */
  uuid?: number | string
  /** From `guestOf`. */
  guest?: Guest
  /** The header offers the way back to the member before. */
  canBack?: boolean
  /** The member is shown again, for a credit. */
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
