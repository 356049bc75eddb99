import {StackActions} from '@react-navigation/native'
import {useState} from 'react'
import {hasEnded, useAppSelector, useDispatch, useSliceChange} from '#/app/config/appHooks'
import type {Navigation} from '#/app/navigation/appNavigation'
import {displayError, displayTryAgain} from '#/core/store/actions/notices'
import {clearCheckGoogleApple, getDeeplinkAuthGoogleApple} from '#/core/store/actions/session'
import {isSuspected} from '../social/isSuspected'
import type {Provider} from '../social/SocialButton'

/** The look of a button while another provider's sign-in runs. */
const WAITING = {opacity: 0.5}

/** Leads from the button of a provider to a sign-in. `isSigningIn`: the last step is running. */
export function useSocialSignIn(navigation: Navigation, isSigningIn: boolean) {
  const dispatch = useDispatch()
  const isIdentifying = useAppSelector(state => state.checkGoogleApple.isFetching)
  /** Whose button was pressed. */
  const [provider, setProvider] = useState<Provider | ''>('')
  const [network, setNetwork] = useState<'unknown' | 'in question' | 'fine'>('unknown')
  const isBusy = isSigningIn || isIdentifying || network === 'in question'

  const end = () => setProvider('')

  async function press(pressed: Provider) {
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
      dispatch(clearCheckGoogleApple())
      // A closed account is brought back, and signed in to, without the screen.
      if (data?.reactivate_user) return
      if (data?.user && data.authid) {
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
