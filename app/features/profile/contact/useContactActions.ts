/*
 * Supplies what happens on a press of each contact button. An action first checks the viewer, then
 * whatever allowance applies, and ends in the chat, the send sheet, the composer of super
 * invitations or an offer to buy. The hook also reloads the profile when the viewer comes back
 * from a conversation that had no id.
 */
import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useRef} from 'react'
import {invitationsLeft} from '#/app/features/invitations/sending/sendingRules'
import {useSuperInvitation} from '#/app/features/invitations/sending/useSuperInvitation'
import {useViewer} from '#/app/features/invitations/viewer'
import {useAppStore, useSyncedRef, useThrottledCallback} from '#/app/hooks/appHooks'
import {NavigationService, openPlans} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import {showBuySuperInvitationModal} from '#/core/store/actions/membership'
import type {ProfileDetailProps} from '../profileDetailProps'
import {useViewerChecks} from '../useViewerChecks'
import type {ContactEntry} from './contactRules'

const BETWEEN_SKIPS_MS = 500

/**
 * The actions of the buttons in the action bar, including their checks. `plainSkip` is for a profile that hasn't loaded
 * yet.
 */
export function useContactActions(props: ProfileDetailProps, openSendSheet: () => void) {
  const {profile, guest, onSkip} = props
  const store = useAppStore()
  const passes = useViewerChecks()
  const compose = useSuperInvitation({onNext: onSkip, sendSource: props.sendSource})
  // A function, so that each press reads the store as it is then and not as it was at the last
  // render.
  const viewer = () => store.getState().monprofil.monprofil
  const {isWoman, premium} = useViewer()

  // A new conversation has no id yet. The profile is reloaded for it when the viewer returns.
  const awaitsThread = useRef(false)
  // Keeps the focus callback the same between renders. If it depended on the props, it would run
  // again while the screen is still focused and clear the flag too early.
  const latest = useSyncedRef(props)
  useFocusEffect(
    useCallback(() => {
      if (awaitsThread.current) latest.current.refetchProfile?.()
      awaitsThread.current = false
    }, [latest]),
  )

  function discuss() {
    if (!passes('photo') || !profile?.uuid) return
    // A woman's conversations are free.
    if (!(isWoman || premium)) return openPlans(store.getState())
    // A missing id becomes NaN and then 0, which marks a new conversation.
    const threadId = Number(profile.myMessageButton?.thread_id) || 0
    awaitsThread.current = !threadId
    NavigationService.navigate('Chat', {threadId, uuid: profile.uuid, guest: guestOf(profile)})
  }

  function invitation() {
    if (!passes('viewer', 'photo', 'face')) return
    // Only a count below 0 stops the viewer: 0 and a missing count both pass.
    const isOutOfVisits = props.fromScreen === 'search' && (props.visitProfileRemain ?? 0) < 0
    // While the count is unknown, the service decides.
    const isStopped = !viewer().premium && (isOutOfVisits || invitationsLeft(store.getState()) === 0)
    if (isStopped) openPlans(store.getState(), {fromTabSearch: true, limitType: 'invitation'})
    else if (passes('validation')) openSendSheet()
  }

  function superInvitation() {
    if (!passes('viewer', 'photo', 'face') || !profile?.uuid) return
    // Written as "not above 0" so that a missing count, which becomes NaN, also leads to the
    // purchase. `<= 0` would let it through.
    if (!(Number(viewer().superInvitationRemain) > 0)) store.dispatch(showBuySuperInvitationModal())
    else if (passes('validation')) compose({...profile, thumbnail: guest?.thumbnail || profile.thumbnail})
  }

  // `satisfies` demands a key for each `ContactEntry`, so a new button can't be added without
  // deciding on its action here.
  return {
    plainSkip: () => passes('photo') && onSkip?.(),
    refuse: useThrottledCallback(() => passes('photo') && onSkip?.(true), BETWEEN_SKIPS_MS),
    invitation_sent: undefined,
    invitation,
    super_invitation: superInvitation,
    // Needs only the id from the props, so it doesn't wait for the profile.
    love: () => props.uuid && passes('viewer', 'photo', 'face', 'validation') && openSendSheet(),
    discuss,
  } satisfies Record<ContactEntry | 'plainSkip', (() => void) | undefined>
}
