import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const legalRoutes = {
  CGU: route<Unsettled>(['Main', 'AuthStack', 'RegisterInfo'], placeholder),
  Privacy: route<Unsettled>(['Main', 'AuthStack', 'RegisterInfo'], placeholder),
  LegalNotice: route<Unsettled>(['Main', 'AuthStack'], placeholder),
  DataPrivacy: route<Unsettled>('Main', placeholder),
}
