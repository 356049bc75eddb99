import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

interface FeedParams {
  uuid?: number
  canBack?: boolean
  isBack?: boolean
  gestureDirection?: 'horizontal' | 'horizontal-inverted'
}

export const discoveryRoutes = {
  Discovery: route<Unsettled>('DiscoveryTab', placeholder),
  Search: route<FeedParams | undefined>('SearchTab', placeholder, params => ({
    animation: params?.gestureDirection === 'horizontal-inverted' ? 'slide_from_left' : 'slide_from_right',
  })),
  SearchFilter: route<Unsettled>('Main', placeholder),
}
