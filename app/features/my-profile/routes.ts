import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const myProfileRoutes = {
  MyAccount: route<{hash?: string} | undefined>('MyAccountTab', () => require('./account/MyAccount').MyAccount),
  ChangeFirstname: route<Unsettled>('Main', placeholder),
  EditMyProfile: route<Unsettled>('Main', placeholder),
  EditProfile: route<Unsettled>('Main', placeholder),
  EditCriteria: route<Unsettled>('Main', placeholder),
  EditMyDesires: route<Unsettled>('Main', placeholder),
  /** `checkUploadPhoto`: the service wants a photo of a member who has none. */
  BlurPhoto: route<{checkUploadPhoto?: boolean} | undefined>('Main', () => require('./photos/BlurPhoto').BlurPhoto),
  VerificationLiveness: route('Main', () => require('./face/VerificationLiveness').VerificationLiveness),
}
