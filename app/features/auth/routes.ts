import {route} from '#/app/navigation/routeTypes'
import type {Country} from '#/core/model/reference'
import type {LoginType} from './login/loginRules'
import {NIGHT} from './night/colours'

/** The form that is shown first, and the country of the phone number. */
interface ForgotPasswordRouteParams {
  loginType?: LoginType
  selectedCountryPhone?: Country
}

/** Where the code was sent. One of the two is ''. */
interface SentTo {
  email: string
  phone: string
}

export const authRoutes = {
  Home: route('AuthStack', () => require('./welcome/HomeScreen').HomeScreen),
  // A dark background, so that no white flashes up after the welcome screen.
  Login: route('AuthStack', () => require('./login/LoginScreen').LoginScreen, {contentStyle: {backgroundColor: NIGHT}}),
  ForgotPassword: route<ForgotPasswordRouteParams | undefined>(
    'AuthStack',
    () => require('./reset/ForgotPassword').ForgotPassword,
  ),
  CheckSmsCodeForgotPassword: route<{data: SentTo & {request_id: string}}>(
    'AuthStack',
    () => require('./reset/CheckSmsCodeForgotPasswordPage').CheckSmsCodeForgotPasswordPage,
  ),
  ChangeNewPassword: route<SentTo & {resetToken: string}>(
    'AuthStack',
    () => require('./reset/ChangeNewPassword').ChangeNewPassword,
  ),
  ChangeNewPasswordSuccess: route(
    'AuthStack',
    () => require('./reset/ChangeNewPasswordSuccess').ChangeNewPasswordSuccess,
  ),
}
