/*
 * Leads through three steps held in local state: the reasons, the provider buttons and the success
 * text. The buttons leave their result in the checkGoogleApple slice, so the move to success hangs
 * on watching that slice. On success the profile is fetched again, which brings the store up to
 * date with the verification.
 */
import {useEffect, useState} from 'react'
import {ANALYTIC_EVENTS, capitalize, LogService} from '#/app/helpers/appUtils'
import {hasEnded, useAppSelector, useDictionary, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {closeOAuthVerificationPopup, getMyProfile} from '#/core/store/actions/myProfile'
import {clearCheckGoogleApple} from '#/core/store/actions/session'
import {MainButton} from '../codes/pieces'
import type {Provider} from '../social/SocialButton'
import {IconSecureAccount} from './IconSecureAccount'
import {ProviderButtons} from './ProviderButtons'
import {Headline, VerificationPage} from './VerificationPage'
import {WhyVerify} from './WhyVerify'

/** The member verifies the account by signing in once with Google, Apple or Facebook. */
export function AccountPopup() {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const isOpen = useAppSelector(state => state.oAuthVerificationPopup.open)
  const uuid = useAppSelector(state => state.sharedInfo.uuid)
  const [step, setStep] = useState<'ask' | 'providers' | 'success'>('ask')
  // Selects the button that shows a spinner and later names the provider in the success text,
  // where 'gmail' becomes 'Gmail'.
  const [provider, setProvider] = useState<Provider | ''>('')

  useEffect(() => {
    if (isOpen) LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ACCOUNT_VERIFICATION_EM)
  }, [isOpen])

  // Sign-in buttons outside the popup fill the same slice, hence the isOpen condition at the end;
  // without it a plain sign-in would count as a verification.
  useSliceChange(
    'checkGoogleApple',
    ({error, data}) => {
      // A refused try leaves the step on the buttons, so the member can press again.
      if (error || !(data?.user || data?.success)) return
      setStep('success')
      dispatch(clearCheckGoogleApple())
      dispatch(getMyProfile(uuid || 0))
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ACCOUNT_VERIFIED_EM)
    },
    (now, before) => isOpen && hasEnded(now, before),
  )

  function close() {
    // The state outlives the closing, so without this the popup would reopen on the step where it
    // was left.
    setStep('ask')
    dispatch(closeOAuthVerificationPopup())
  }

  const picture = <IconSecureAccount />
  return (
    <VerificationPage visible={isOpen} onClose={close} hasArrow={step !== 'success'}>
      {step === 'ask' && <WhyVerify picture={picture} onAccept={() => setStep('providers')} />}
      {step === 'providers' && (
        <>
          <Headline
            picture={picture}
            title={getDico('verify_your_account')}
            text={getDico('des_verify_your_account')}
          />
          <ProviderButtons pressed={provider} onPress={setProvider} />
        </>
      )}
      {step === 'success' && (
        <>
          <Headline
            picture={picture}
            title={getDico('account_verified_success')}
            text={getDico('now_can_login', {name: capitalize(provider)})}
          />
          <MainButton text={getDico('continue')} onPress={close} />
        </>
      )}
    </VerificationPage>
  )
}
