import {useEffect} from 'react'
import {useDictionary, useDispatch} from '#/app/config/appHooks'
import {getAppname} from '#/app/config/appUtils'
import {displayError} from '#/core/store/actions/notices'
import {checkGoogleApple, ESocialType} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {facebookLogin} from '#/platform/signIn/facebookLogin'
import {Unavailable} from '#/platform/vendors/unavailable'
import {SocialButton, type SocialButtonProps} from './SocialButton'

const value = 'Facebook'
const isIos = device.os === 'ios'

export function FacebookButtonSignin(props: SocialButtonProps) {
  const {register, isVerify = false, onClickButton} = props
  const dispatch = useDispatch()
  const {getDico} = useDictionary()

  useEffect(() => facebookLogin.logOut(), [])

  function refuse(reason?: string) {
    onClickButton?.(false, '')
    if (reason) dispatch(displayError(reason))
  }

  async function ask() {
    onClickButton?.(true, 'facebook')
    try {
      const {isCancelled} = await facebookLogin.logIn(['public_profile', 'email'])
      if (isCancelled) return refuse()
      const access = await facebookLogin.currentToken()
      if (!access) refuse(getDico('an_error_occurred_while_logging_in_please_try_again', {value}))
      else if (!access.permissions.includes('public_profile')) {
        refuse(getDico('you_must_give_permission_to_access_data', {app_name: getAppname(), value}))
      } else {
        const payload = {token: access.accessToken, android: !isIos, register, ios: isIos, type: ESocialType.facebook}
        dispatch(checkGoogleApple(payload, isVerify))
      }
      facebookLogin.logOut()
    } catch (error) {
      if (error instanceof Unavailable) return refuse(error.message)
      refuse(getDico('an_error_occurred_while_logging_in_please_try_again', {value}))
    }
  }

  return <SocialButton {...props} icon="IconFacebookSignup" name={value} isFilled ask={ask} />
}
