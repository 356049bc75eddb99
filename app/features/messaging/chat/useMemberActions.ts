/*
 * Gathers what the member can do to the partner or to the thread, and watches whether the
 * conversation still exists. Two store listeners set one local flag, and that flag sends the
 * screen back to the list. The returned functions have the partner and the thread bound in, so a
 * view passes neither. Opening the profile also looks at the navigation history to keep the stack
 * short.
 */
import {useState} from 'react'
import {hasNewData, useAppSelector, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {guestOf, useLeaving} from '#/app/ui/kit/uiKit'
import {Utilisateur} from '#/core/model/member'
import {blockPerson, removeBlocklist, revertProfile} from '#/core/store/actions/blocking'
import {reportMessage} from '#/core/store/actions/messages'
import {limitVisitProfile} from '#/core/store/actions/notices'
import type {AbuseReport} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {keyboard} from '#/platform/keyboard'
import type {Conversation} from './useConversation'
import type {Overlays} from './useOverlays'

export type MemberActions = ReturnType<typeof useMemberActions>

/** The actions that concern the conversation as a whole. */
export function useMemberActions(
  {partner, threadId, you, canSend}: Conversation,
  overlays: Overlays,
  {navigation, route}: ScreenProps<'Chat'>,
) {
  const dispatch = useDispatch()
  const [isDeleted, setDeleted] = useState(false)
  // Read from the loaded conversations, so a partner who has no entry there counts as not blocked.
  const isBlocked = useAppSelector(({messages}) =>
    messages.data.some(({user}) => sameId(user.uuid, partner) && user.link === 'IGNORE'),
  )
  useSliceChange('profileRevert', ({data}) => sameId(data?.uuid, partner) && setDeleted(true), hasNewData)
  useSliceChange(
    'deleteMessages',
    () => setDeleted(true),
    ({deletedThreadIds}, before) =>
      deletedThreadIds !== before.deletedThreadIds && deletedThreadIds.some(({uuid}) => sameId(uuid, partner)),
  )

  const isReportingMessage = overlays.shown?.name === 'reportMessage'
  // An open report dialog holds the departure back. Once another overlay or none is shown, the
  // condition turns true and the screen leaves.
  useLeaving(isDeleted && !isReportingMessage, () => NavigationService.navigate('Messages'))

  function showProfile() {
    keyboard.dismiss()
    // With Profile, Chat, Profile, Chat the last but one is a Profile and there are two, so it
    // goes back. With Messages, Profile, Chat there is only one, so it navigates.
    const names = navigation.getState().routes.map(({name}) => name)
    // Profile and conversation open each other, so the screens would pile up.
    const isBeneath = names.at(-2) === 'Profile' && names.filter(name => name === 'Profile').length > 1
    if (isBeneath) navigation.goBack()
    else
      navigation.navigate('Profile', {
        uuid: partner,
        guest: guestOf(you),
        isBlocked: !canSend.can,
        navigateFrom: 'Chat',
      })
  }

  return {
    onPressBackInvitation() {
      if (route.params?.hasNewContactRequestAccept)
        NavigationService.navigate('Messages', {hasNewContactRequestAccept: true})
      else navigation.goBack()
    },
    onViewProfile: () => dispatch(limitVisitProfile(showProfile)),
    isBlocked,
    addToBlacklist: () => dispatch(blockPerson(partner)),
    unblock: () => dispatch(removeBlocklist({profil: new Utilisateur({...you, uuid: partner}), time: new Date()})),
    deleteConnection: () => dispatch(revertProfile(partner, threadId)),
    // The fixed keys follow the spread, so they win over the form's values: a type of '3' becomes
    // 3, and a ticked blacklist becomes 1. Nothing is dispatched here; the caller gets the result
    // of `reportMessage`.
    reportRequest: (values: Omit<AbuseReport, 'to'>) =>
      reportMessage(threadId, {
        ...values,
        type: Number(values.type),
        to: partner,
        blacklist: values.blacklist ? 1 : 0,
      }),
  }
}
