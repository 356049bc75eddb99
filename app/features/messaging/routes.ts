import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const messagingRoutes = {
  Messages: route<Unsettled>('MessageTab', placeholder),
  Chat: route<Unsettled>('Main', placeholder),
  ServiceMessage: route<Unsettled>('Main', placeholder),
}
