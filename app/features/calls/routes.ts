import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const callRoutes = {
  Call: route<Unsettled>('Main', placeholder, {animation: 'slide_from_bottom', animationDuration: 500}),
  CallFeedback: route<Unsettled>('Main', placeholder),
}
