/*
 * Maps the current step of usePhoneVerification to the screen for it. The hook holds the flow, and
 * its functions are passed down as callbacks, so that presses and entries go back to the hook,
 * which sets the next step. The code, success and in-use steps carry their own data, such as the
 * number the code was sent to.
 */
import {usePhoneCountry} from '#/app/ui/kit/uiKit'
import {PhoneCodeStep} from './PhoneCodeStep'
import {PhoneNumberStep} from './PhoneNumberStep'
import {AskPhoneVerification, PhoneNumberInUse, PhoneVerificationSuccess} from './phoneNotices'
import {usePhoneVerification} from './usePhoneVerification'
import {VerificationPage} from './VerificationPage'

/** The member adds or replaces the phone number of the account, and confirms it with a code. */
export function PhonePopup() {
  const {step, isUpdate, ownNumber, editNumber, ...flow} = usePhoneVerification()
  // Kept here rather than in the number step, which is unmounted while the code is entered and
  // would lose the chosen country.
  const choice = usePhoneCountry()
  return (
    <VerificationPage visible={flow.isOpen} onClose={flow.close} onBack={flow.goBack}>
      {step.name === 'ask' && <AskPhoneVerification hasNumber={Boolean(ownNumber)} onAccept={editNumber} />}
      {step.name === 'number' && (
        <PhoneNumberStep
          initialValues={{phoneNumber: flow.lastNumber}}
          isUpdate={isUpdate}
          ownNumber={ownNumber}
          choice={choice}
          onNumber={flow.sendNumber}
        />
      )}
      {step.name === 'code' && (
        <PhoneCodeStep
          phone={step.sent.target}
          error={step.error}
          onCode={code => flow.sendCode(code, step.sent)}
          onModify={editNumber}
          onPressResend={() => flow.resend(step.sent)}
        />
      )}
      {step.name === 'success' && (
        <PhoneVerificationSuccess phone={step.phone} isUpdate={isUpdate} onContinue={flow.close} />
      )}
      {step.name === 'in use' && (
        <PhoneNumberInUse phone={step.phone} email={step.email} onLogout={flow.logout} onOtherNumber={editNumber} />
      )}
    </VerificationPage>
  )
}
