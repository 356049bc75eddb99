import {useRef} from 'react'
import {selectIsPremium} from '#/app/config/selectors'
import {useAppStore} from '#/app/hooks/store'
import {hasEnded, hasStarted, useSliceChange} from '#/app/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openPlans} from '#/app/navigation/openPlans'
import {getMessages} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayTryAgain} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'

/** Conversations are for members with a membership, and for those who already have a conversation. */
function verdictOf(state: RootState) {
  const {monprofil, messages, canExpressPay, statistic} = state
  if (monprofil.isFetching) return 'wait'
  if (!monprofil.monprofil.uuid) return 'lacksProfile'
  if (selectIsPremium(state) || messages.data.length || messages.serviceMessages.length) return 'open'
  if (messages.isFetching) return 'wait'
  if (!messages.isLoaded) return 'lacksConversations'
  // The messages of the team are requested together with the counters.
  if (!statistic.statistic && !statistic.error) return 'wait'
  // The plans are requested right after the profile.
  return canExpressPay.isFetching || canExpressPay.data || canExpressPay.error ? 'plans' : 'wait'
}

/**
 * Returns a function that decides whether a press on the messages tab may open it. Right after the start this may not
 * be known yet. The press then takes effect later, unless the member has moved on to something else.
 */
export function useMessagesGuard() {
  const store = useAppStore()
  const press = useRef<{screen: string; asked: Set<string>}>(undefined)

  /** Repeats a request that has failed, once for each press. No other code would repeat it. */
  function askAgain(lack: 'lacksProfile' | 'lacksConversations', asked: Set<string>) {
    const {uuid} = store.getState().sharedInfo
    if (asked.has(lack)) return false
    // Without a member id the session is still being restored, which also requests the profile.
    if (!uuid) return true
    asked.add(lack)
    store.dispatch(lack === 'lacksProfile' ? getMyProfile(uuid) : getMessages())
    return true
  }

  function followPress() {
    const {current} = press
    const verdict = verdictOf(store.getState())
    if (!current || verdict === 'wait') return
    const isLacking = verdict === 'lacksProfile' || verdict === 'lacksConversations'
    if (isLacking && askAgain(verdict, current.asked)) return

    press.current = undefined
    if (current.screen !== NavigationService.getCurrentScreen() || NavigationService.getHasModal()) return
    if (isLacking) store.dispatch(displayTryAgain())
    else if (verdict === 'open') NavigationService.navigate('Messages')
    else openPlans(store.getState())
  }
  useSliceChange('monprofil', followPress, hasEnded)
  useSliceChange('messages', followPress, hasEnded)
  useSliceChange('statistic', followPress, hasEnded)
  useSliceChange('canExpressPay', followPress, hasStarted)

  return () => {
    if (verdictOf(store.getState()) === 'open') return true
    press.current = {screen: NavigationService.getCurrentScreen(), asked: new Set()}
    followPress()
    return false
  }
}
