import {useEffect, useEffectEvent, useState} from 'react'
import {getItemStorage, removeItemStorage} from '#/app/config/helpers/phone/storage'
import {useAppSelector, useAppStore} from '#/app/config/hooks/store'
import {useSliceChange} from '#/app/config/hooks/useSliceChange'
import {promptsAreMuted} from '#/app/config/promptsAreMuted'
import type {ScreenProps} from '#/app/navigation/routes'
import {isMan} from '#/core/model/member'
import {addModalQueue, type MainModal} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {isEvolveDue} from './evolve'
import {claimFreeInvitationGreeting, noteRegistration} from './freeInvitation'

const isAllKnown = ({monprofil, statistic, highlightedInvitations}: RootState) =>
  Boolean(monprofil.monprofil.uuid) &&
  !(monprofil.isFetching || monprofil.isFetchingMedias || statistic.isFetching || highlightedInvitations.isFetching)

/** Whether highlighted invitations were waiting when the member came. Those that arrive later have their banner. */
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

/** Queues the prompts that are due, whenever all that decides on them is known. */
export function useDuePrompts({navigation, route}: ScreenProps<'Main'>, isFocused: boolean, isOnMyAccount: boolean) {
  const store = useAppStore()
  const isReady = useAppSelector(isAllKnown) && isFocused
  const statistic = useAppSelector(state => state.statistic.statistic)
  const areInvitationsWaiting = useWaitingInvitations()
  const {comebackFrom, fromRegister} = route.params ?? {}

  // A restart at the end of the sign-up has lost the route's parameters.
  const resumeSignUp = useEffectEvent(async () => {
    if (!fromRegister && (await getItemStorage('welcomeIsDue'))) navigation.setParams({fromRegister: true})
  })
  useEffect(() => void resumeSignUp(), [])

  const check = useEffectEvent(() => {
    const {monprofil, highlightInvitationModal} = store.getState()
    const member = monprofil.monprofil
    const queueIf = (kind: MainModal) => (isDue: unknown) => {
      // The member may have left while the device was being asked.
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
    // A device that can't tell what was shown before shows nothing.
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
