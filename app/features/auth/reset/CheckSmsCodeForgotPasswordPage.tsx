/*
 * Lets the member enter the code that was sent and trades it for a reset token. The route says
 * where the code went and which request it belongs to; CodeEntry collects the digits and hands
 * them to check, which sends them together with that request_id. Success clears the stored
 * attempts and opens the screen for the new password, while a failure is counted or forgotten
 * depending on the service's answer.
 */
import {formatDisplaySmsCode, sentence} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {
  checkForgotPasswordPhoneEmail,
  clearCheckForgotPassword,
  resendSmsForgotPasswordPhoneEmail,
} from '#/core/store/actions/passwords'
import {CodeEntry} from '../codes/CodeEntry'
import {
  dataStorageCheckForgotPassword,
  forgetTry,
  removeCheckPhoneSmsForgotPasswordStorage,
} from '../codes/codeRequests'
import {noteWrongCode} from './parkedTries'
import {ResetStep} from './ResetStep'
import {CODE_FORM} from './resetRules'

/** Exchanges the code for the token that is needed to set a new password. */
function CodeScreen({navigation, route}: ScreenProps<'CheckSmsCodeForgotPassword'> & FormInputs) {
  const {email, phone, request_id} = route.params.data
  // One of email and phone is '', so a filled phone decides the kind. The same test selects the
  // lead text, the target shown and the flag of the check request.
  const kind = phone ? 'PHONE_NUMBER' : 'EMAIL'
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const isChecking = useAppSelector(state => state.checkForgotPasswordPhoneEmail.isFetching)

  const check = useRequestOutcome('checkForgotPasswordPhoneEmail', {
    onSuccess({data}) {
      // The result and the stored attempts belong to a code that is now used up, so both are
      // cleared before the next screen opens.
      dispatch(clearCheckForgotPassword())
      removeCheckPhoneSmsForgotPasswordStorage(true, true)
      navigation.navigate('ChangeNewPassword', {resetToken: data?.resetToken ?? '', email, phone})
    },
    // An answer with dateError is recorded as a wrong code, under the form it was typed for, so
    // that switching forms can park it. Any other failure goes to forgetTry.
    onFailure: (_, {dateError}) =>
      dateError ? noteWrongCode(kind, dateError) : forgetTry(dataStorageCheckForgotPassword),
  })

  // The placeholder is filled with '' because CodeEntry receives the address or number separately,
  // as target.
  const lead = phone
    ? getDico('send_sms_to_your_phone_number', {phoneNumber: ''})
    : getDico('we_have_sent_an_email_containing_the_verification_code_to', {email: ''})
  return (
    <ResetStep title={getDico('my_code')} goBack={navigation.goBack}>
      <CodeEntry
        form={CODE_FORM}
        limits={dataStorageCheckForgotPassword}
        lead={sentence(lead, ':')}
        target={phone ? formatDisplaySmsCode(phone) : email}
        typeSend={kind}
        isChecking={isChecking}
        onCode={code => check(checkForgotPasswordPhoneEmail(!phone, {code, request_id, email, phone}))}
        onModify={navigation.goBack}
        onPressResend={() => dispatch(resendSmsForgotPasswordPhoneEmail(email, request_id))}
      />
    </ResetStep>
  )
}

export const CheckSmsCodeForgotPasswordPage = Form({form: CODE_FORM})(CodeScreen)
