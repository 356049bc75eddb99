import {convertTimeLocale} from '#/core/config/formatting'
import {ContactRequest} from './member'
import {buildProfilFromJson} from './profile'
import {copyFields, copyTexts, isOne, readEach, type Wire} from './record'
import type {ReferenceLists} from './reference'

export function buildContactRequestFromJson(invitation: Wire, lists?: ReferenceLists): ContactRequest {
  const request = new ContactRequest({
    from: buildProfilFromJson({data: {CONTENT: {USER: invitation.USER}}}, lists),
    dateCreated: convertTimeLocale(invitation.dateCreated as string),
    dateUpdated: convertTimeLocale(invitation.dateUpdated as string),
    threadIsRead: isOne(invitation.threadIsRead),
    threadIsReadByRecipient: isOne(invitation.threadIsReadByRecipient),
  })
  copyTexts(request, invitation, {message: 'message'})
  return copyFields(request, invitation, {
    id: 'id',
    status: 'status',
    threadId: 'thread_id',
    initBy: 'initBy',
    isSuper: 'isSuper',
    isNotReply: 'isNotReply',
  })
}

/** Leaves out invitations from members whose account was deleted. */
export const buildContactRequestsFromJson = (invitations: unknown, lists?: ReferenceLists) =>
  readEach(invitations, wire => (wire.USER ? buildContactRequestFromJson(wire, lists) : undefined))
