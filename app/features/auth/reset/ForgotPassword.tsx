/*
 * Asks for a reset code by e-mail or by phone and then opens the code screen. A valid submit hands
 * the target to useCodeRequest, whose callback clears the request's result and navigates with the
 * request_id. The state kind decides which of the two forms TemplateCheckPhone shows. Switching
 * forms first swaps the stored attempts, so that those in use belong to the visible form.
 */
import {useEffect, useRef, useState} from 'react'
import {ANALYTIC_EVENTS, formatPhoneNumber, LogService} from '#/app/helpers/appUtils'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {clearRequestForgotPassword, requestForgotPasswordPhoneEmail} from '#/core/store/actions/passwords'
import {dataStorageCheckForgotPassword, removeCheckPhoneSmsForgotPasswordStorage} from '../codes/codeRequests'
import {useCodeRequest} from '../codes/useCodeRequest'
import {switchTries} from './parkedTries'
import {REQUEST_FORM, type RequestValues, validatePhone} from './resetRules'
import {TemplateCheckPhone} from './TemplateCheckPhone'

/** Requests a code for the e-mail address or the phone number of the account. */
function RequestScreen({navigation, route, handleSubmit}: ScreenProps<'ForgotPassword'> & FormInputs) {
  const dispatch = useDispatch()
  const isLoading = useAppSelector(state => state.requestForgotPasswordPhoneEmail.isFetching)
  const [kind, setKind] = useState(route.params?.loginType ?? 'EMAIL')
  // A ref and not a state, because a second tap can come before the next render and must already
  // see the change.
  const isSwitching = useRef(false)
  const isEmail = kind === 'EMAIL'

  // Runs when the screen mounts, not when the member comes back from the code screen, so attempts
  // still count after a return.
  useEffect(() => removeCheckPhoneSmsForgotPasswordStorage(true, true), [])

  const {ask} = useCodeRequest('requestForgotPasswordPhoneEmail', dataStorageCheckForgotPassword, sent => {
    // Uses the target that was sent, not the current form: the member may have edited the field or
    // switched forms while the request was running.
    const {target, request_id} = sent
    // The @ tells the two apart: a target with one becomes [target, ''], a number such as +336…
    // becomes ['', target].
    const [email, phone] = target.includes('@') ? [target, ''] : ['', target]
    dispatch(clearRequestForgotPassword())
    navigation.navigate('CheckSmsCodeForgotPassword', {data: {email, phone, request_id}})
  })

  function submit({email = '', phoneNumber}: RequestValues) {
    const target = isEmail ? email : formatPhoneNumber(phoneNumber)
    ask(target, requestForgotPasswordPhoneEmail(isEmail, target))
  }

  async function switchForm() {
    if (isSwitching.current) return
    isSwitching.current = true
    const next = isEmail ? 'PHONE_NUMBER' : 'EMAIL'
    // The form changes only after the attempts have been swapped; otherwise the new form could be
    // submitted against the attempts of the old one.
    await switchTries(kind, next)
    isSwitching.current = false
    setKind(next)
    // Here isEmail still has the value of the render in which the link was pressed, so the event
    // names the form that was left.
    LogService.sendLogAnalyticEvent(
      isEmail
        ? ANALYTIC_EVENTS.CLICK_CHANGE_FORM_FROM_EMAIL_SCREEN
        : ANALYTIC_EVENTS.CLICK_CHANGE_FORM_FROM_PHONE_SCREEN,
    )
  }

  return (
    <TemplateCheckPhone
      isEmail={isEmail}
      firstCountry={route.params?.selectedCountryPhone}
      isLoading={isLoading}
      onSubmit={handleSubmit(submit)}
      onSwitch={switchForm}
      goBack={navigation.goBack}
    />
  )
}

export const ForgotPassword = Form({form: REQUEST_FORM, validate: validatePhone, destroyOnUnmount: false})(
  RequestScreen,
)
