import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const registrationRoutes = {
  EntityForm: route<Unsettled>('AuthStack', placeholder),
  AddFirstnameSpecial: route<Unsettled>('AuthStack', placeholder),
  BirthdayForm: route<Unsettled>('AuthStack', placeholder),
  OriginForm: route<Unsettled>('AuthStack', placeholder),
  FromForm: route<Unsettled>('AuthStack', placeholder),
  CountryForm: route<Unsettled>('AuthStack', placeholder),
  RegionForm: route<Unsettled>('AuthStack', placeholder),
  CityForm: route<Unsettled>('AuthStack', placeholder),
  ZipcodeForm: route<Unsettled>('AuthStack', placeholder),
  GoogleApplePage: route<Unsettled>('AuthStack', placeholder),
  Congratulation: route<Unsettled>('RegisterInfo', placeholder, {gestureEnabled: false}),
  UploadPhotos: route<Unsettled>('RegisterInfo', placeholder),
}
