import {useEffect, useEffectEvent, useState} from 'react'
import {promptsAreMuted} from '#/app/config/promptsAreMuted'
import {getItemStorage, removeItemStorage} from '#/app/helpers/phone/storage'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import type {ScreenProps} from '#/app/navigation/routeTypes'
import {isMan} from '#/core/model/member'
import {addModalQueue, type MainModal} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {isEvolveDue} from './evolve'
import {claimFreeInvitationGreeting, noteRegistration} from './freeInvitation'

const isAllKnown = ({monprofil, statistic, highlightedInvitations}: RootState) =>
  Boolean(monprofil.monprofil.uuid) &&
  !(monprofil.isFetching || monprofil.isFetchingMedias || statistic.isFetching || highlightedInvitations.isFetching)

/**
 * Whether there were highlighted invitations when the member opened the app. Invitations that arrive later have a
 * banner.
 */
function useWaitingInvitations() {
  const store = useAppStore()
  const [areWaiting, setWaiting] = useState(() => Boolean(store.getState().highlightedInvitations.data?.length))
  useSliceChange(
    'highlightedInvitations',
    () => setWaiting(true),
    (now, before) => before.isFetching && !before.data?.length && !now.isFetching && Boolean(now.data?.length),
  )
  return areWaiting
}

/** Adds the prompts that are due to the queue, once the data that decides on them has loaded. */
export function useDuePrompts({navigation, route}: ScreenProps<'Main'>, isFocused: boolean, isOnMyAccount: boolean) {
  const store = useAppStore()
  const isReady = useAppSelector(isAllKnown) && isFocused
  const statistic = useAppSelector(state => state.statistic.statistic)
  const areInvitationsWaiting = useWaitingInvitations()
  const {comebackFrom, fromRegister} = route.params ?? {}

  // A restart at the end of the sign-up loses the route's parameters.
  const resumeSignUp = useEffectEvent(async () => {
    if (!fromRegister && (await getItemStorage('welcomeIsDue'))) navigation.setParams({fromRegister: true})
  })
  useEffect(() => void resumeSignUp(), [])

  const check = useEffectEvent(() => {
    const {monprofil, highlightInvitationModal} = store.getState()
    const member = monprofil.monprofil
    const queueIf = (kind: MainModal) => (isDue: unknown) => {
      // The member may have signed out while the storage was read.
      if (isDue && store.getState().monprofil.monprofil.uuid === member.uuid) store.dispatch(addModalQueue(kind))
    }
    queueIf('comeback')(comebackFrom)
    queueIf('welcome')(fromRegister)
    if (fromRegister) {
      noteRegistration(member)
      removeItemStorage('welcomeIsDue')
      navigation.setParams({fromRegister: false})
    }
    if (promptsAreMuted.get()) return
    queueIf('highlightInvitation')(areInvitationsWaiting && isMan(member) && !highlightInvitationModal.displayed)
    // If the storage can't be read, no prompt is shown: it may have been shown before.
    Promise.allSettled([
      claimFreeInvitationGreeting(statistic).then(queueIf('freeInvitation')),
      isEvolveDue(member, isOnMyAccount).then(queueIf('evolve')),
    ])
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these can make a prompt due.
  useEffect(() => {
    if (isReady) check()
  }, [isReady, isOnMyAccount, statistic, areInvitationsWaiting, comebackFrom, fromRegister])
}
