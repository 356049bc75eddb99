/*
 * Watches the store for a 401 with the message 'reconnect' and signs the member out a second
 * later, once for all refusals in that time.
 */
import {useRef} from 'react'
import {useDispatch} from 'react-redux'
import {useAfter} from '#/app/hooks/useAfter'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {signOutWithNotice} from '#/app/navigation/signOut'
import {clearApiError} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'

const GRACE_MS = 1000

const isSentAway = ({error, message}: RootState['apiError']) => error === 401 && message === 'reconnect'

/** Signs the member out when the service ends the session, whatever screen is open. */
export function useForcedLogout() {
  const dispatch = useDispatch()
  const after = useAfter()
  const isLeaving = useRef(false)

  async function leave() {
    await signOutWithNotice(dispatch)
    isLeaving.current = false
  }

  useSliceChange(
    'apiError',
    () => {
      // Cleared at once, so that the next refusal counts as a change again. Those that come before
      // `leave` has finished are cleared too, but start no second sign-out.
      dispatch(clearApiError())
      if (isLeaving.current) return
      isLeaving.current = true
      after(GRACE_MS, leave)
    },
    (now, before) => isSentAway(now) && !isSentAway(before),
  )
}
