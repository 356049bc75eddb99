import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const profileRoutes = {
  Profile: route<Unsettled>('Main', placeholder),
}
