import {useDispatch} from 'react-redux'
import {hasEnded, useSliceChange} from '#/app/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {signOut, signOutWithNotice} from '#/app/navigation/signOut'

/**
 * Signs out a member whose session the service refuses to renew. A renewal that didn't reach the service is repeated.
 */
export function useRenewalOutcome() {
  const dispatch = useDispatch()
  useSliceChange(
    'renewToken',
    async ({error, isTemporary, data}) => {
      if (error ? isTemporary : !data?.fraud) return
      if (error) return signOutWithNotice(dispatch)
      await signOut(dispatch, true)
      NavigationService.replace('VPN', {referrer: 'signin'})
    },
    hasEnded,
  )
}
