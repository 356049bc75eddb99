import {useRef} from 'react'
import {useDispatch} from 'react-redux'
import {guarded} from '#/app/boot/guarded'
import {useAfter} from '#/app/config/hooks/useAfter'
import {useSliceChange} from '#/app/config/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {resetNavigation} from '#/app/navigation/resetNavigation'
import {deviceStorage} from '#/core/config/deviceStorage'
import {requestLogout, resetLocalStorage} from '#/core/effects/logout'
import {closeXmpp} from '#/core/realtime/connection'
import {clearApiError} from '#/core/store/actions/notices'
import {clearUserData} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'

const GRACE_MS = 1000

const isSentAway = ({error, message}: RootState['apiError']) => error === 401 && message === 'reconnect'

/** The service can end a session from its side, wherever the member is. */
export function useForcedLogout() {
  const dispatch = useDispatch()
  const after = useAfter()
  const isLeaving = useRef(false)

  async function leave() {
    // Whatever fails, the member ends at the welcome and leaves nothing behind.
    await guarded(requestLogout, undefined)
    await guarded(() => deviceStorage.removeItem('last_statistic'), undefined)
    await guarded(closeXmpp, undefined)
    await guarded(resetLocalStorage, undefined)
    dispatch(clearUserData())
    NavigationService.changePageTracking('Home')
    const navigator = NavigationService.getCurrentNavigator()
    if (navigator) resetNavigation(navigator, 'Home')
    isLeaving.current = false
  }

  useSliceChange(
    'apiError',
    () => {
      dispatch(clearApiError())
      if (isLeaving.current) return
      isLeaving.current = true
      after(GRACE_MS, leave)
    },
    (now, before) => isSentAway(now) && !isSentAway(before),
  )
}
