/*
 * Assigns a component to each route that a signed-out person can reach, and hands the whole table
 * to `AppStack`. Several routes share `PlaceholderScreen`. `Secret` is the one screen with an
 * option of its own: it can't be left with a swipe.
 */
import {AppStack, type ScreenComponent} from './AppStack'
import * as appScreens from './appScreens'
import {PlaceholderScreen} from './PlaceholderScreen'
import type {SignedOutScreen} from './routes'

/**
 * The `Record` type keeps the table complete: a name added to `SignedOutScreen` doesn't compile
 * until it has a component here.
 */
const SCREENS: Record<SignedOutScreen, ScreenComponent> = {
  Home: appScreens.Home,
  Login: appScreens.Login,
  Secret: appScreens.Secret,
  ForgotPassword: appScreens.ForgotPassword,
  CGU: appScreens.CGU,
  Privacy: appScreens.Privacy,
  LegalNotice: appScreens.LegalNotice,
  BirthdayForm: PlaceholderScreen,
  CityForm: PlaceholderScreen,
  CountryForm: PlaceholderScreen,
  EntityForm: PlaceholderScreen,
  FromForm: PlaceholderScreen,
  OriginForm: PlaceholderScreen,
  RegionForm: PlaceholderScreen,
  ZipcodeForm: PlaceholderScreen,
  VPN: appScreens.VPN,
  CheckSmsCodeForgotPassword: appScreens.CheckSmsCodeForgotPasswordPage,
  ChangeNewPassword: appScreens.ChangeNewPassword,
  ChangeNewPasswordSuccess: appScreens.ChangeNewPasswordSuccess,
  GoogleApplePage: PlaceholderScreen,
  AddFirstnameSpecial: PlaceholderScreen,
}

/** Welcome, sign-in and the first steps of a sign-up. */
export const AuthStack = () => <AppStack screens={SCREENS} options={{Secret: {gestureEnabled: false}}} />
