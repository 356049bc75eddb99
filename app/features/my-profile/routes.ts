/*
 * Maps the names of the member's own profile screens to routes whose modules are required inside a
 * function, so that a screen's code is not loaded before that function is called.
 */
import {route} from '#/app/navigation/routeTypes'

/**
 * Importing the screens at the top instead would load them all together with this table.
 */
export const myProfileRoutes = {
  MyAccount: route<{hash?: string} | undefined>('MyAccountTab', () => require('./account/MyAccount').MyAccount),
  ChangeFirstname: route('Main', () => require('./editor/ChangeFirstname').ChangeFirstname),
  EditMyProfile: route('Main', () => require('./editor/EditMyProfile').EditMyProfile),
  EditProfile: route('Main', () => require('./editor/EditMyProfile').EditProfileAlone),
  EditCriteria: route('Main', () => require('./editor/EditMyProfile').EditCriteriaAlone),
  EditMyDesires: route('Main', () => require('./desires/EditMyDesires').EditMyDesires),
  /** `checkUploadPhoto`: the service requires a photo from a member who has none. */
  BlurPhoto: route<{checkUploadPhoto?: boolean} | undefined>('Main', () => require('./photos/BlurPhoto').BlurPhoto),
  VerificationLiveness: route('Main', () => require('./face/VerificationLiveness').VerificationLiveness),
}
