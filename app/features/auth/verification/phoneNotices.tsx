/*
 * Holds the notices around the phone verification: the request to verify, the success, and the
 * number that another account already has. They keep no state and send no request of their own;
 * presses go to the callbacks. Whether the account has a password affects how the success is
 * worded.
 */
import {useEffect} from 'react'
import {ANALYTIC_EVENTS, formatDisplaySmsCode, LogService, sentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, HeadingText, Icon, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import {Card, MainButton, TextLink} from '../codes/pieces'
import {Headline} from './VerificationPage'
import {useHasPassword, WhyVerify} from './WhyVerify'

const redPhone = <Icon name="IconPhone" color={STYLES.ERROR_COLOR_1} bgcolor={STYLES.PINK_COLOR_5} />

/**
 * Logs the event when the step is shown to a member without a number; replacing a number logs
 * nothing here.
 */
export function AskPhoneVerification({hasNumber, onAccept}: {hasNumber: boolean; onAccept: () => void}) {
  useEffect(() => {
    if (!hasNumber) LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ACCOUNT_VERIFICATION)
  }, [hasNumber])
  return <WhyVerify picture={redPhone} onAccept={onAccept} />
}

interface PhoneVerificationSuccessProps {
  phone: string
  isUpdate: boolean
  onContinue: () => void
}

export function PhoneVerificationSuccess({phone, isUpdate, onContinue}: PhoneVerificationSuccessProps) {
  const {getDico} = useDictionary()
  const hasPassword = useHasPassword()
  // The text about signing in by number fits just a first number on an account with a password. A
  // replaced number, or a first one on an account made with Google, is confirmed by showing the
  // number instead.
  const namesNumber = isUpdate || !hasPassword
  return (
    <>
      <Headline
        picture={<Icon name="IconPhone" />}
        title={getDico(isUpdate ? 'your_number_change_successfully' : 'account_verified_success')}
      />
      <Card>
        <BodyText textAlign="center">
          {namesNumber ? sentence(getDico('new_number_is'), ':') : getDico('now_can_login_phone')}
        </BodyText>
        {namesNumber && (
          <HeadingText textAlign="center" color={STYLES.PASTEL_GREEN_1}>
            {phone}
          </HeadingText>
        )}
        <MainButton text={getDico('continue')} onPress={onContinue} />
      </Card>
    </>
  )
}

interface PhoneNumberInUseProps {
  phone: string
  /** The address of the account that has the number. */
  email: string
  onLogout: () => void
  onOtherNumber: () => void
}

/**
 * Both ways out are left to the parent: signing out, or going back to enter another number. The
 * title shows the number formatted, unlike the success notice, which shows it as received.
 */
export function PhoneNumberInUse({phone, email, onLogout, onOtherNumber}: PhoneNumberInUseProps) {
  const {getDico} = useDictionary()
  return (
    <>
      <Headline picture={redPhone} title={`${formatDisplaySmsCode(phone)}\n${getDico('is_in_use')}`} />
      <Card>
        <BodyText textAlign="center">
          {getDico('number_used_by_another_account')}{' '}
          <BodyText color={STYLES.ERROR_COLOR_1} fontFamily={STYLES.FONT_WORKSANS_SB}>
            {email}
          </BodyText>
        </BodyText>
        <SmallText textAlign="center">{getDico('phone_in_used_from_other_email')}</SmallText>
        <SmallText textAlign="center">{getDico('please_use_one_phone_for_one_account')}</SmallText>
        <MainButton text={getDico('logout')} onPress={onLogout} />
        <TextLink text={getDico('continue_with_other_number')} onPress={onOtherNumber} />
      </Card>
    </>
  )
}
