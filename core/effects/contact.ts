import dayjs from 'dayjs'
import {refusal} from '#/core/api/outcome'
import {type ContactRequest, ContactRequestStatus, MessageButtonAction} from '#/core/model/member'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {isSince, type Sent} from './lostAnswers'
import type {Client} from './request'

/** How the signed-in member and the given one are in contact, as the service has it now. Doesn't count as a visit. */
export async function readContact(client: Client, uuid: number) {
  const profile = await client.getProfil({uuid, preload: true})
  if (!profile?.uuid) throw new Error('The reply holds no member.')
  const {contactRequest: contact, myMessageButton: button} = profile
  return {
    contact,
    isAccepted: contact?.status === ContactRequestStatus.accepted,
    isInvited: button?.action === MessageButtonAction.invited,
    threadId: Number(button?.thread_id) || 0,
  }
}

/** Inviting a member who has already invited this one accepts that invitation. */
function hadInvited(uuid: number, {contactRequests, highlightedInvitations, profil: {profil}}: RootState) {
  const received = [...(contactRequests.data ?? []), ...(highlightedInvitations.data ?? [])]
  const isWaiting = ({from, status}: ContactRequest) =>
    sameId(from?.uuid, uuid) && status === ContactRequestStatus.pending
  const canAnswer = profil.myMessageButton?.action === MessageButtonAction.canAnswer
  return received.some(isWaiting) || (sameId(profil.uuid, uuid) && canAnswer)
}

interface Invitation {
  uuid: number
  message?: string
}

/**
 * The contact that a lost invitation has created. An older contact, or one with another first message, doesn't count.
 */
export async function contactMade(client: Client, {uuid, message = ''}: Invitation, sent: Sent) {
  const {contact, isAccepted, isInvited, threadId} = await readContact(client, uuid)
  if (!contact || !(isAccepted || isInvited)) return false
  const isNew = isSince(dayjs(contact.dateCreated).valueOf(), sent) && (!message || contact.message === message)
  if (!isNew && !hadInvited(uuid, sent.before)) return false
  return {threadId, message, messageTime: new Date(sent.at).toISOString()}
}

/** Nobody gets a second invitation, so the first one's words can't be replaced. */
export const otherWords = (asked: Invitation, made: Invitation) =>
  (asked.message ?? '') === (made.message ?? '') ? undefined : refusal('wait_for_her_response_your_contact_request')

/** The same, in the form of the service's reply to an invitation. */
export async function invitationMade(...lost: Parameters<typeof contactMade>) {
  const data = await contactMade(...lost)
  return data && {success: {message: '', data}}
}
