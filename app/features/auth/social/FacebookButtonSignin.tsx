/*
 * Signs in with Facebook and gives SocialButton either the access token or a text that explains
 * why there is none.
 */
import {useEffect} from 'react'
import {getAppname} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {ESocialType} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {Cancelled} from '#/platform/signIn/cancelled'
import {facebookLogin} from '#/platform/signIn/facebookLogin'
import {SocialButton, type SocialButtonProps} from './SocialButton'

const value = 'Facebook'
const isIos = device.os === 'ios'

export function FacebookButtonSignin(props: SocialButtonProps) {
  const {getDico} = useDictionary()

  // Ends a session left from earlier before the button is used.
  useEffect(() => facebookLogin.logOut(), [])

  async function ask() {
    try {
      const {isCancelled} = await facebookLogin.logIn(['public_profile', 'email'], props.register)
      // SocialButton shows no message for Cancelled, unlike for the error below.
      if (isCancelled) throw new Cancelled()
      const access = await facebookLogin.currentToken()
      if (!access) throw new Error('Facebook gave no token')
      // The e-mail permission is requested too, but the sign-in goes on without it.
      if (!access.permissions.includes('public_profile')) {
        // A returned text is shown to the member as it is.
        return getDico('you_must_give_permission_to_access_data', {app_name: getAppname(), value})
      }
      const {facebook: type} = ESocialType
      return {token: access.accessToken, android: !isIos, register: props.register, ios: isIos, type}
    } finally {
      // Runs after success, refusal and errors alike; the token has been read by then.
      facebookLogin.logOut()
    }
  }

  return <SocialButton {...props} provider="facebook" icon="IconFacebookSignup" name={value} isFilled ask={ask} />
}
