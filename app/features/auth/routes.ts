import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'

export const authRoutes = {
  Home: route('AuthStack', () => require('./welcome/HomeScreen').HomeScreen),
  Login: route('AuthStack', () => require('./login/LoginScreen').LoginScreen),
  ForgotPassword: route<Unsettled>('AuthStack', placeholder),
  CheckSmsCodeForgotPassword: route<Unsettled>('AuthStack', placeholder),
  ChangeNewPassword: route<Unsettled>('AuthStack', placeholder),
  ChangeNewPasswordSuccess: route<Unsettled>('AuthStack', placeholder),
}
