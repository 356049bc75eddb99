/*
 * Turns the wire records of invitations into `ContactRequest` objects. The sender is built by the
 * profile reader, the dates and read flags are converted one by one, and `copyFields` then adds
 * the message and the numbers that `KEYS` lists.
 */
import {convertTimeLocale} from '#/core/config/formatting'
import {ContactRequest} from './member'
import {buildProfilFromJson} from './profile'
import {copyFields, isOne, readEach, type Wire, type WireKeys} from './record'
import type {ReferenceLists} from './reference'

const KEYS: WireKeys<ContactRequest> = {
  texts: {message: 'message'},
  numbers: {
    id: 'id',
    status: 'status',
    threadId: 'thread_id',
    initBy: 'initBy',
    isSuper: 'isSuper',
    isNotReply: 'isNotReply',
  },
}

export function buildContactRequestFromJson(invitation: Wire, lists?: ReferenceLists): ContactRequest {
  // `buildProfilFromJson` takes a whole reply, so the bare USER record is wrapped in the same
  // `data.CONTENT` envelope first.
  const request = new ContactRequest({
    from: buildProfilFromJson({data: {CONTENT: {USER: invitation.USER}}}, lists),
    dateCreated: convertTimeLocale(invitation.dateCreated as string),
    dateUpdated: convertTimeLocale(invitation.dateUpdated as string),
    threadIsRead: isOne(invitation.threadIsRead),
    threadIsReadByRecipient: isOne(invitation.threadIsReadByRecipient),
  })
  return copyFields(request, invitation, KEYS)
}

/** Leaves out invitations from members whose account was deleted. */
export const buildContactRequestsFromJson = (invitations: unknown, lists?: ReferenceLists) =>
  readEach(invitations, wire => (wire.USER ? buildContactRequestFromJson(wire, lists) : undefined))
