import {
  ContactRequest,
  ContactRequestStatus,
  type MessageButton,
  MessageButtonAction,
  Utilisateur,
} from '#/core/model/member'

export function contactStateOf(profile?: Utilisateur | null) {
  if (!profile) return undefined
  if (profile.tempdata || !profile.uuid) return MessageButtonAction.unknown
  return profile.myMessageButton?.action ?? undefined
}

export const isAccepted = (profile?: Utilisateur | null) =>
  contactStateOf(profile) === MessageButtonAction.canWrite &&
  profile?.contactRequest?.status === ContactRequestStatus.accepted

export type ContactEntry = 'refuse' | 'invitation_sent' | 'invitation' | 'super_invitation' | 'love' | 'discuss'

export interface Standing {
  contactState?: number
  isWoman: boolean
  isBlocked: boolean
  isAccepted: boolean
  hasSuperInvitation: boolean
  hideSkip?: boolean
}

/** Whether the viewer is a woman with an unanswered invitation from this member. */
export const isInvited = ({contactState, isWoman, isBlocked}: Standing) =>
  isWoman && !isBlocked && contactState === MessageButtonAction.canAnswer

/** Undefined means no bar at all, not even the skip button. */
function offeredTo({contactState, isWoman, isBlocked, isAccepted}: Standing): ContactEntry[] | undefined {
  switch (contactState) {
    case undefined:
    case MessageButtonAction.unknown:
      return []
    case MessageButtonAction.invited:
      return isWoman ? undefined : ['invitation_sent']
    case MessageButtonAction.canInvite:
      return isWoman ? undefined : ['super_invitation', 'invitation']
    case MessageButtonAction.canAnswer:
      // Otherwise the prompt for her answer replaces the bar.
      return isWoman && isBlocked ? [] : undefined
    case MessageButtonAction.canWrite:
      return isWoman && !isAccepted ? ['super_invitation', 'love'] : ['discuss']
    default:
      return undefined
  }
}

/** The buttons of the action bar, from left to right. */
export function contactEntries(standing: Standing): ContactEntry[] {
  const offered = offeredTo(standing)
  if (!offered) return []
  const open = standing.isBlocked
    ? []
    : offered.filter(entry => entry !== 'super_invitation' || standing.hasSuperInvitation)
  return standing.hideSkip ? open : ['refuse', ...open]
}

/** The profile as the service would return it after the acceptance, without another request. */
export function withAcceptedContact(profile: Utilisateur, threadId: number) {
  const button: MessageButton = {
    action: MessageButtonAction.canWrite,
    type: 'message',
    thread_id: threadId,
    text: 'write_message',
  }
  return new Utilisateur({
    ...profile,
    myMessageButton: {...profile.myMessageButton, ...button},
    contactRequest: new ContactRequest({...profile.contactRequest, status: ContactRequestStatus.accepted, threadId}),
  })
}
