/*
 * Sends the new password with the reset token from the route, and finishes the reset when the
 * service accepts it. The form wrapper hands the values to `submit`, and `send` leads to
 * `onSuccess`. There the sign-in is kept, the three forms of the reset are destroyed and the
 * success screen opens.
 */
import {CommonActions} from '@react-navigation/native'
import {ANALYTIC_EVENTS, LogService} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {clearSubmitResetPassword, submitResetPassword} from '#/core/store/actions/passwords'
import {keepSignIn} from '../login/lastSignIn'
import {
  CODE_FORM,
  PASSWORD_FORM,
  type PasswordValues,
  REQUEST_FORM,
  type RequestValues,
  validateChangePass,
} from './resetRules'
import {TemplateChangePassWord} from './TemplateChangePassWord'

/**
 * These must equal the route names, or a finished step would stay in the history.
 */
const STEPS = ['ForgotPassword', 'CheckSmsCodeForgotPassword', 'ChangeNewPassword']

function PasswordScreen({navigation, route, handleSubmit, destroy}: ScreenProps<'ChangeNewPassword'> & FormInputs) {
  const {resetToken, phone} = route.params
  const store = useAppStore()
  const dispatch = useDispatch()
  const isLoading = useAppSelector(state => state.resetPassword.isFetching)

  const send = useRequestOutcome('resetPassword', {
    onSuccess() {
      LogService.sendLogAnalyticEvent(
        phone ? ANALYTIC_EVENTS.RESET_PASSWORD_PHONE_SUCCESS : ANALYTIC_EVENTS.RESET_PASSWORD_EMAIL_SUCCESS,
      )
      // Read from the store at the moment of success, and before `destroy` removes the forms. A
      // missing form gives undefined values instead of an exception.
      const {email, phoneNumber}: RequestValues = store.getState().form[REQUEST_FORM]?.values ?? {}
      const {password}: PasswordValues = store.getState().form[PASSWORD_FORM]?.values ?? {}
      keepSignIn(phone ? 'PHONE_NUMBER' : 'EMAIL', {username: email, phone_number: phoneNumber, password})
      dispatch(clearSubmitResetPassword())
      destroy(REQUEST_FORM, CODE_FORM, PASSWORD_FORM)
      navigation.navigate('ChangeNewPasswordSuccess')
      // The code and the token can't be used again, so their screens are removed from the history.
      navigation.dispatch(state => {
        // The success screen was opened just before, so it is the last route and stays. Login, the
        // three steps and the success screen become Login and the success screen, with index 1.
        const routes = state.routes.filter(({name}) => !STEPS.includes(name))
        return CommonActions.reset({...state, index: routes.length - 1, routes})
      })
    },
  })

  // A field that was never filled has no value and is sent as an empty string. A phone number
  // takes precedence over an email address.
  const submit = ({password = '', confirmPassword = ''}: PasswordValues) =>
    send(submitResetPassword(resetToken, password, confirmPassword, phone || route.params.email))

  return (
    <TemplateChangePassWord
      isLoading={isLoading}
      onSubmit={handleSubmit(submit)}
      onPressEye={() => LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_RESET_PASSWORD_EYE)}
      goBack={navigation.goBack}
    />
  )
}

/**
 * `onSuccess` reads the password under this form name, so both must use the same constant.
 */
export const ChangeNewPassword = Form({form: PASSWORD_FORM, validate: validateChangePass})(PasswordScreen)
