/*
 * Shows the entry for the code sent to the phone number, with the reason why the last one was
 * refused. Typed codes, a wish to change the number and a resend go up through the callbacks, and
 * the parent hands back a new error or step.
 */
import {formatDisplaySmsCode} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {Icon} from '#/app/ui/kit/uiKit'
import {CodeEntry} from '../codes/CodeEntry'
import {dataStorageCheckEditPhone} from '../codes/codeRequests'
import {ShowErrorVerify} from '../codes/pieces'
import {Headline} from './VerificationPage'

/**
 * Shared by the Form wrapper and CodeEntry; with two different names the entry would work on
 * another form than the wrapped one.
 */
const FORM = 'editPhoneCodeVerification'

interface PhoneCodeStepProps {
  /**
   * Comes unformatted, as in +33612345678, and is shown as (+33) 6 12 34 56 78.
   */
  phone: string
  /** Why the last code was not accepted. */
  error?: string
  onCode: (code: string) => void
  onModify: () => void
  onPressResend: () => void
}

function CodeStep({phone, error, onCode, onModify, onPressResend}: PhoneCodeStepProps & FormInputs) {
  const {getDico} = useDictionary()
  const isChecking = useAppSelector(state => state.checkSmsCodeVerify.isFetching)
  return (
    <>
      <Headline picture={<Icon name="IconPhone" />} title={getDico('my_code')} />
      <CodeEntry
        form={FORM}
        limits={dataStorageCheckEditPhone}
        lead={getDico('sms_to_your_phone_number')}
        target={formatDisplaySmsCode(phone)}
        isChecking={isChecking}
        error={<ShowErrorVerify error={error} />}
        onCode={onCode}
        onModify={onModify}
        onPressResend={onPressResend}
      />
    </>
  )
}

export const PhoneCodeStep = Form({form: FORM})(CodeStep)
