import {useEffect} from 'react'
import {
  ANALYTIC_EVENTS,
  CLIENT_ID_GOOGLE_SIGN_IN_QUORISANT,
  CLIENT_ID_GOOGLE_SIGN_IN_VELUNORA,
  checkAppQuorisant,
} from '#/app/helpers/appUtils'
import {device} from '#/platform/device'
import {googleSignIn} from '#/platform/signIn/googleSignIn'
import {SocialButton, type SocialButtonProps} from './SocialButton'

const isIos = device.os === 'ios'
const webClientId = checkAppQuorisant() ? CLIENT_ID_GOOGLE_SIGN_IN_QUORISANT : CLIENT_ID_GOOGLE_SIGN_IN_VELUNORA

/** Signs out of Google, so that the next press lets the member choose an account again. */
async function forgetAccount() {
  try {
    if (await googleSignIn.isSignedIn()) await googleSignIn.signOut()
  } catch {
    // If this fails, Google uses the same account again without asking.
  }
}

export function GoogleButtonSignin(props: SocialButtonProps) {
  useEffect(() => {
    forgetAccount()
    googleSignIn.configure({webClientId})
  }, [])

  async function ask() {
    try {
      await googleSignIn.hasPlayServices()
      const {idToken} = await googleSignIn.signIn(props.register)
      return {token: idToken, android: !isIos, register: props.register, isIos}
    } finally {
      forgetAccount()
    }
  }

  return (
    <SocialButton
      {...props}
      provider="gmail"
      icon="IconGmail"
      name="Google"
      accessibilityLabel="login-google"
      event={ANALYTIC_EVENTS.CLICK_GMAIL_SIGNUP}
      ask={ask}
    />
  )
}
