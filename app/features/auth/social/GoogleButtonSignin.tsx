import {useEffect} from 'react'
import {useDispatch} from '#/app/config/appHooks'
import {
  ANALYTIC_EVENTS,
  CLIENT_ID_GOOGLE_SIGN_IN_QUORISANT,
  CLIENT_ID_GOOGLE_SIGN_IN_VELUNORA,
  checkAppQuorisant,
} from '#/app/config/appUtils'
import {displayError} from '#/core/store/actions/notices'
import {checkGoogleApple} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {googleSignIn} from '#/platform/signIn/googleSignIn'
import {Unavailable} from '#/platform/vendors/unavailable'
import {SocialButton, type SocialButtonProps} from './SocialButton'

const isIos = device.os === 'ios'
const webClientId = checkAppQuorisant() ? CLIENT_ID_GOOGLE_SIGN_IN_QUORISANT : CLIENT_ID_GOOGLE_SIGN_IN_VELUNORA

/** So that the next press lets the member choose an account again. */
async function forgetAccount() {
  try {
    if (await googleSignIn.isSignedIn()) await googleSignIn.signOut()
  } catch {
    // Then Google offers the same account at once.
  }
}

export function GoogleButtonSignin(props: SocialButtonProps) {
  const {register, isVerify = false, onClickButton} = props
  const dispatch = useDispatch()

  useEffect(() => {
    forgetAccount()
    googleSignIn.configure({webClientId})
  }, [])

  async function ask() {
    onClickButton?.(true, 'gmail')
    try {
      await googleSignIn.hasPlayServices()
      const {idToken} = await googleSignIn.signIn()
      dispatch(checkGoogleApple({token: idToken || '', android: !isIos, register, isIos}, isVerify))
    } catch (error) {
      onClickButton?.(false, '')
      if (error instanceof Unavailable) dispatch(displayError(error.message))
    }
    forgetAccount()
  }

  return (
    <SocialButton
      {...props}
      icon="IconGmail"
      name="Google"
      accessibilityLabel="login-google"
      event={ANALYTIC_EVENTS.CLICK_GMAIL_SIGNUP}
      ask={ask}
    />
  )
}
