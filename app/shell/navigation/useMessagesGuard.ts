import {useRef} from 'react'
import {useAppStore} from '#/app/config/hooks/store'
import {hasEnded, useSliceChange} from '#/app/config/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openPlans} from '#/app/navigation/openPlans'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {RootState} from '#/core/store/rootReducer'

/** Conversations are for members who pay, or who already have one. */
function verdictOf({monprofil, messages, offers}: RootState) {
  if (monprofil.isFetching) return 'wait'
  if (!monprofil.monprofil.uuid) return 'unknown'
  if (monprofil.monprofil.premium || messages.data.length || messages.serviceMessages.length) return 'open'
  return messages.isFetching || offers.isFetching ? 'wait' : 'plans'
}

/**
 * Says whether a press on the tab of the messages may open it. One that comes before that is known, as right after the
 * start, is followed as soon as it is, unless the member has turned to something else.
 */
export function useMessagesGuard() {
  const store = useAppStore()
  const pressedOn = useRef<string>(undefined)

  function followPress() {
    const verdict = verdictOf(store.getState())
    if (verdict === 'wait') return
    const isAwaited = pressedOn.current === NavigationService.getCurrentScreen() && !NavigationService.getHasModal()
    pressedOn.current = undefined
    if (isAwaited && verdict === 'open') NavigationService.navigate('Messages')
    if (isAwaited && verdict === 'plans') openPlans(store.getState())
  }
  useSliceChange('monprofil', followPress, hasEnded)
  useSliceChange('messages', followPress, hasEnded)
  useSliceChange('offers', followPress, hasEnded)

  return () => {
    const state = store.getState()
    const verdict = verdictOf(state)
    if (verdict === 'open') return true
    if (verdict === 'plans') openPlans(state)
    else pressedOn.current = NavigationService.getCurrentScreen()
    // The profile could not be loaded, and nothing else would ask for it again.
    if (verdict === 'unknown' && state.sharedInfo.uuid) store.dispatch(getMyProfile(state.sharedInfo.uuid))
    return false
  }
}
