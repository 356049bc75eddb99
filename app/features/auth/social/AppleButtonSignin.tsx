/*
 * Offers the sign-in with Apple, natively on iOS and through a web page elsewhere. Both ways end
 * in an answer with a token and the provider's type, which SocialButton passes on to the service.
 */
import {ANALYTIC_EVENTS, CONSTANTS, checkAppQuorisant} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {ESocialType} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {appleSignIn} from '#/platform/signIn/appleSignIn'
import {SocialButton, type SocialButtonProps} from './SocialButton'

/**
 * Renamed to type so that both answers can use it as a shorthand property.
 */
const {apple: type} = ESocialType

/** The app's registration for Apple's sign-in page. */
const webClient = checkAppQuorisant()
  ? {
      clientId: CONSTANTS.QUORISANT_IDENTIFIER_SERVICE_ID_SIGN_IN_APPLE,
      redirectUri: CONSTANTS.QUORISANT_REDIRECT_SIGN_IN_APPLE_FOR_ANDROID,
    }
  : {
      clientId: CONSTANTS.VELUNORA_IDENTIFIER_SERVICE_ID_SIGN_IN_APPLE,
      redirectUri: CONSTANTS.VELUNORA_REDIRECT_SIGN_IN_APPLE_FOR_ANDROID,
    }

export function AppleButtonSignin(props: SocialButtonProps) {
  const {getDico} = useDictionary()

  async function signInOnWeb() {
    // The web sign-in needs the client's registration, so this precedes the request.
    appleSignIn.configureWeb(webClient)
    const {id_token} = await appleSignIn.signInWeb(props.register)
    return {token: id_token, type}
  }

  // The native answer names its token identityToken, the web one id_token; both become token.
  async function signInOnPhone() {
    const {identityToken} = await appleSignIn.request(props.register)
    return {token: identityToken, android: false, register: props.register, ios: true, type}
  }

  // Stands after the hook, so that the order of hooks does not depend on support for the sign-in.
  if (!appleSignIn.isSupported()) return null
  return (
    <SocialButton
      {...props}
      provider="apple"
      icon="IconAppleSignup"
      name={getDico('apple')}
      accessibilityLabel="login-apple"
      event={ANALYTIC_EVENTS.CLICK_APPLE_SIGNUP}
      ask={device.os === 'ios' ? signInOnPhone : signInOnWeb}
    />
  )
}
