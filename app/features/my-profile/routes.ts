import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const myProfileRoutes = {
  MyAccount: route<Unsettled>('MyAccountTab', placeholder),
  ChangeFirstname: route<Unsettled>('Main', placeholder),
  EditMyProfile: route<Unsettled>('Main', placeholder),
  EditProfile: route<Unsettled>('Main', placeholder),
  EditCriteria: route<Unsettled>('Main', placeholder),
  EditMyDesires: route<Unsettled>('Main', placeholder),
  BlurPhoto: route<Unsettled>('Main', placeholder),
  VerificationLiveness: route<Unsettled>('Main', placeholder),
}
