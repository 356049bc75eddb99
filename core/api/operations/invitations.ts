/*
 * Fetches the invitations of a member, answers them and marks the new ones as read. Both list
 * methods first read the reference lists from storage, then send a request whose reader builds the
 * invitations with them. Lists and answers aren't stored, and failures come back as data, so
 * callers have to check the result.
 */
import {emptyBody, jsonBody} from '#/core/api/body'
import {readReferenceLists} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  type Confirmation,
  errorAsData,
  guardedErrorAsData,
  model,
  type Reply,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {buildContactRequestsFromJson} from '#/core/model/invitation'
import {ContactRequestStatus} from '#/core/model/member'
import type {ReferenceLists} from '#/core/model/reference'
import type {InvitationAnswer, InvitationFilter} from '#/core/store/actions/invitations'
import type {Id} from '#/core/store/collections'

/** Women and men have separate lists, although both now use the same address. */
const listFor = (entity?: Id) =>
  Number(entity) === 2 ? ENDPOINTS.DESTIN.REQUESTS_WOMAN : ENDPOINTS.DESTIN.REQUESTS_MAN

/**
 * A reply without REQUESTS gives an empty list. One without CONTENT throws here, so it can't pass
 * for an empty list.
 */
const invitationsWith = (lists: ReferenceLists) =>
  model(({CONTENT}: {CONTENT: {REQUESTS?: unknown}}) => buildContactRequestsFromJson(CONTENT.REQUESTS ?? [], lists))

/**
 * The part of the reply that callers get after an answer; threadId names the conversation that an
 * acceptance opened.
 */
interface AnsweredInvitation {
  isSet?: boolean
  threadId?: number
}

export class ContactRequestFactory extends RequestFactory {
  /** `refused` returns the refused invitations instead, always from the first one. */
  async getContactRequests(start = 0, entity?: Id, refused = false, filter: InvitationFilter = '') {
    const {REFUSED_QUERY_SIZE, REFUSED_QUERY_STATUS, REQUESTS_QUERY_SIZE} = ENDPOINTS.DESTIN
    // The lists have to be there before the request goes out, because the reader uses them as soon
    // as the reply arrives.
    const lists = await readReferenceLists(this.storage)
    const timeStamp = Date.now()
    return this.send(listFor(entity), {
      query: refused
        ? {start: 0, size: REFUSED_QUERY_SIZE, status: REFUSED_QUERY_STATUS, timeStamp}
        : {start, size: REQUESTS_QUERY_SIZE, timeStamp, filter},
      signed: true,
      noStore: true,
      success: invitationsWith(lists),
      failure: guardedErrorAsData,
    })
  }

  updateContactRequest(id: Id, status: InvitationAnswer) {
    // The answer travels in the path and the form stays empty: id 7 with status 2 becomes
    // /state/7/2.
    return this.send(ENDPOINTS.CONTACT.ACCEPT_REQUEST, {
      path: {id, status},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      // An acceptance has to name the conversation that it opens.
      success(reply: Reply<{CONTENT?: AnsweredInvitation}>): AnsweredInvitation | undefined {
        const answer = acknowledgement(reply)
        // CONTENT is passed on if there is one. Without it, a confirmed refusal gives {}, which
        // callers can tell from a failure, while an acceptance gives undefined because its
        // conversation is unknown.
        return answer?.CONTENT || (answer && status === ContactRequestStatus.refused ? {} : undefined)
      },
      failure: errorAsData,
    })
  }
}

export class HighlightedInvitationsFactory extends RequestFactory {
  /** The invitations that the member hasn't seen yet. */
  async getHighlightedInvitations(entity?: Id, size = 30) {
    const lists = await readReferenceLists(this.storage)
    // It uses the same address as the full list; unread=true makes the difference. The list starts
    // at 0 and has no paging, so a caller who wants more than 30 has to pass a larger size.
    return this.send(listFor(entity), {
      query: {start: 0, size, timeStamp: Date.now(), unread: true},
      signed: true,
      noStore: true,
      success: invitationsWith(lists),
      failure: guardedErrorAsData,
    })
  }

  updateReadHighlightedInvitations() {
    // It takes no ids and sends an empty record, so a caller can't mark a single invitation.
    return this.send(ENDPOINTS.DESTIN.READ_HIGHLIGHTED_INVITATIONS, {
      signed: true,
      noStore: true,
      body: jsonBody({}),
      success: acknowledgement<Confirmation>,
      failure: guardedErrorAsData,
    })
  }
}

/**
 * Callers reach the methods by these names, so renaming a key changes the client.
 */
export const invitationsOperations = {
  getContactRequests: operation(ContactRequestFactory, 'getContactRequests'),
  updateContactRequest: operation(ContactRequestFactory, 'updateContactRequest'),
  getHighlightedInvitations: operation(HighlightedInvitationsFactory, 'getHighlightedInvitations'),
  updateReadHighlightedInvitations: operation(HighlightedInvitationsFactory, 'updateReadHighlightedInvitations'),
}
