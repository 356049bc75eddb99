import {useEffect, useRef, useState} from 'react'
import {myLocation} from '#/app/helpers/appUtils'
import {hasEnded, useAppSelector, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {type Navigation, NavigationService, resetNavigation} from '#/app/navigation/appNavigation'
import type {Country} from '#/core/model/reference'
import {getSignin} from '#/core/store/actions/session'
import {setGeolocation} from '#/core/store/actions/signUp'
import {welcomeMember} from './arrival'
import {keepSignIn} from './lastSignIn'
import {credentialsOf, type LoginType, type LoginValues} from './loginRules'
import {useSocialSignIn} from './useSocialSignIn'

/** The error of a sign-in without an answer from the service. It isn't shown, because it blames the member. */
const NO_ANSWER = 'Username or Password incorrect!'

interface LoginHost {
  navigation: Navigation
  /** Closes anything over the current screen, and then calls `open`. */
  leave: (open: () => void) => void
  /** Shows the error, which is a dictionary key or a text of the service. */
  showError: (error: string) => void
}

/** Signs a member in, by password or by a Google, Apple or Facebook account, and opens the next screen. */
export function useLogin({navigation, leave, showError}: LoginHost) {
  const dispatch = useDispatch()
  const isSigningIn = useAppSelector(state => state.signin.isFetching)
  const social = useSocialSignIn(navigation, isSigningIn)
  const sent = useRef<{type: LoginType; values: LoginValues}>(undefined)
  const [isSignedIn, setSignedIn] = useState(false)

  useEffect(() => {
    myLocation().then(position => position && dispatch(setGeolocation(position)))
  }, [dispatch])

  function signIn(type: LoginType, values: LoginValues, country?: Country) {
    social.end()
    sent.current = {type, values}
    dispatch(getSignin(credentialsOf(type, values, country)))
  }

  useSliceChange(
    'signin',
    ({signin, error, fraud}) => {
      const login = sent.current
      sent.current = undefined
      social.end()
      if (fraud) {
        NavigationService.init()
        leave(() => navigation.navigate('VPN', {referrer: 'signin'}))
      } else if (signin?.uuid) {
        if (login) keepSignIn(login.type, login.values)
        const comebackFrom = signin.authInformation?.comeback_from || signin.comeback_from || ''
        welcomeMember(dispatch, {type: login?.type, comebackFrom})
        setSignedIn(true)
        leave(() => resetNavigation(navigation, 'Main', {comebackFrom}))
      } else {
        showError(error && error !== NO_ANSWER ? error : 'error_invalid_response_object')
      }
    },
    (now, before) => Boolean(sent.current || social.isUnderWay) && hasEnded(now, before),
  )

  return {signIn, isSigningIn, isSignedIn, isBusy: social.isBusy || isSignedIn, buttonOf: social.buttonOf}
}
