/*
 * Takes a member from the press of a provider's button to the dispatch of the sign-in. The press
 * starts a network check, its result reaches the button through `buttonOf`, and the outcome of the
 * `checkGoogleApple` slice then supplies the ids for the sign-in. `provider` ties the steps
 * together: outcomes are handled only while it is set, so each path that stops early, and the
 * caller at the end, must call `end`.
 */
import {StackActions} from '@react-navigation/native'
import {useState} from 'react'
import {hasEnded, useAppSelector, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import type {Navigation} from '#/app/navigation/appNavigation'
import {displayError, displayTryAgain} from '#/core/store/actions/notices'
import {clearCheckGoogleApple, getDeeplinkAuthGoogleApple} from '#/core/store/actions/session'
import {isSuspected} from '../social/isSuspected'
import type {Provider} from '../social/SocialButton'

/** The style of a button while the sign-in of another provider runs. */
const WAITING = {opacity: 0.5}

/** The steps from the button of a provider to a sign-in. `isSigningIn`: the last step is running. */
export function useSocialSignIn(navigation: Navigation, isSigningIn: boolean) {
  const dispatch = useDispatch()
  const isIdentifying = useAppSelector(state => state.checkGoogleApple.isFetching)
  /** The provider whose button was pressed. */
  const [provider, setProvider] = useState<Provider | ''>('')
  const [network, setNetwork] = useState<'unknown' | 'in question' | 'fine'>('unknown')
  const isBusy = isSigningIn || isIdentifying || network === 'in question'

  const end = () => setProvider('')

  async function press(pressed: Provider) {
    // A second press during a check or request would change `provider`, and the outcome would be
    // credited to the wrong button.
    if (isBusy) return
    setProvider(pressed)
    setNetwork('in question')
    try {
      const isFine = !(await isSuspected())
      setNetwork(isFine ? 'fine' : 'unknown')
      if (!isFine) navigation.dispatch(StackActions.replace('VPN', {referrer: 'signin'}))
    } catch {
      setNetwork('unknown')
      end()
      dispatch(displayError('error_invalid_response_object'))
    }
  }

  useSliceChange(
    'checkGoogleApple',
    ({data, error}) => {
      // The callback already holds `data`, so the slice can be emptied before they are used.
      dispatch(clearCheckGoogleApple())
      // A closed account is reactivated and signed in elsewhere, without this screen.
      if (data?.reactivate_user) return
      if (data?.user && data.authid) {
        // `provider` stays set here, because `isUnderWay` lets the caller accept the outcome of
        // this sign-in.
        dispatch(getDeeplinkAuthGoogleApple(data.user.id, data.user.puk, data.authid))
        return
      }
      end()
      if (data?.new_user) navigation.navigate('EntityForm')
      else if (!error) dispatch(displayTryAgain())
    },
    (now, before) => Boolean(provider) && hasEnded(now, before),
  )

  const buttonOf = (own: Provider) => ({
    loading: provider === own && isBusy,
    onClickButton: (isAsked: boolean) => setProvider(isAsked ? own : ''),
    isCheckedVPN: provider === own && network === 'fine',
    onCheckingVPN: () => press(own),
    customStyle: isBusy && provider !== own && WAITING,
  })
  return {buttonOf, end, isUnderWay: Boolean(provider), isBusy}
}
