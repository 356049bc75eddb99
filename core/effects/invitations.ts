/*
 * Connects the invitation and reaction actions to the service. Each effect is described to request
 * by how it announces itself, what it asks the client, and what it puts on success or failure;
 * latest or inOrder decides how actions of the same type follow one another. Loaded lists pass
 * through stillMet before they reach the store. Answering an invitation is the involved case: it
 * can open a conversation, raise the unread count, or end in a refusal that reloads the list.
 */
import {put, select} from 'typed-redux-saga'
import {isFailure} from '#/core/api/outcome'
import {ContactRequest, ContactRequestStatus} from '#/core/model/member'
import {isSet} from '#/core/model/record'
import {
  ContactRequestActionsTypes,
  getContactRequests,
  getContactRequestsAttempt,
  getContactRequestsError,
  getContactRequestsRefusedAttempt,
  getContactRequestsRefusedError,
  getContactRequestsRefusedSuccess,
  getContactRequestsSuccess,
  getHighlightedInvitationsAttempt,
  getHighlightedInvitationsError,
  getHighlightedInvitationsSuccess,
  HighlightedInvitationsActionsTypes,
  sendProfileReactionAttempt,
  sendProfileReactionFail,
  sendProfileReactionSuccess,
  updateContactRequestAttempt,
  updateContactRequestError,
  updateContactRequestSuccess,
  updateReadHighlightedInvitationsAttempt,
  updateReadHighlightedInvitationsError,
} from '#/core/store/actions/invitations'
import {addLaterThreadIntoStore} from '#/core/store/actions/messages'
import {TRY_AGAIN} from '#/core/store/actions/notices'
import {updateStatistic} from '#/core/store/actions/notifications'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {readContact} from './contact'
import {withoutShutOut} from './parting'
import {carryOut, errorToast, listFailure, quietFailure, request, successToast, unsureFailure} from './request'
import {inOrder, latest} from './watching'

/**
 * These types tell a running load that its answer may have aged. After one named in outdatedBy, an
 * older answer must not undo the change. Those in repeats cost no further request, yet their
 * change must still hold once the answer is in.
 */
const {UPDATE_CONTACTREQUEST_SUCCESS, UPDATE_REALTIME_CONTACTREQUEST} = ContactRequestActionsTypes
const {GET_HIGHLIGHTED_INVITATIONS_SUCCESS, UPDATE_REALTIME_HIGHLIGHTED_INVITATION} = HighlightedInvitationsActionsTypes

/**
 * Shared by the loads of all three lists and by the marking as read, so the text doesn't tell
 * which of them failed.
 */
const LIST_FAILED = 'Has error while get contact requests!'

/** An invitation with a message opens a conversation that begins with it, and is still to be read. */
const conversationOf = (invitation: ContactRequest) =>
  new ContactRequest({
    ...invitation,
    dateUpdated: invitation.message ? invitation.dateUpdated : localTime(),
    threadIsRead: !invitation.message,
  })

/**
 * Matches invitations by the uuid of their sender. It gives back something to be run with yield*,
 * which the three success handlers do before they put a list.
 */
const stillMet = (invitations: ContactRequest[]) => withoutShutOut(invitations, ({from}) => from?.uuid)

/**
 * Starts one watcher after another, so each yield* here has to return before the next action type
 * is listened to.
 */
export function* contactRequestSaga() {
  yield* latest(
    ContactRequestActionsTypes.GET_CONTACTREQUESTS,
    request({
      attempt: ({start}) => getContactRequestsAttempt(true, start),
      ask: (client, {start, entity, filter}) => client.getContactRequests(start, entity, false, filter),
      outdatedBy: UPDATE_CONTACTREQUEST_SUCCESS,
      repeats: [UPDATE_REALTIME_CONTACTREQUEST, ProfilActionsTypes.PROFIL_PHOTO_CHANGED],
      // The filter goes into the store with the list, since the reload after a refused answer
      // reads it from there to ask for the same selection.
      *success(invitations, {filter}) {
        yield* put(getContactRequestsSuccess(yield* stillMet(invitations), filter))
      },
      ...listFailure(getContactRequestsError, LIST_FAILED),
    }),
  )

  yield* latest(
    ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED,
    request({
      attempt: () => getContactRequestsRefusedAttempt(true),
      // The same client call as above; the last argument selects the refused ones. The entity is
      // fixed at 2 here, whatever the action carries.
      ask: (client, {start}) => client.getContactRequests(start, 2, true),
      outdatedBy: UPDATE_CONTACTREQUEST_SUCCESS,
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      *success(refused) {
        yield* put(getContactRequestsRefusedSuccess(yield* stillMet(refused)))
      },
      ...quietFailure(getContactRequestsRefusedError, LIST_FAILED),
    }),
  )

  // Answers are sent one after another: an acceptance that the next answer cancelled would open no conversation.
  yield* inOrder(
    ContactRequestActionsTypes.UPDATE_CONTACTREQUEST,
    request({
      attempt: () => updateContactRequestAttempt(true),
      ask: (client, {item, status}) => client.updateContactRequest(item.id!, status),
      // Accepting twice would add his message to the conversation again.
      async confirm(client, {item, status}, {before}) {
        // Looks up whether the answer has been recorded, instead of sending it again. A refusal
        // counts when its id is among the refused ones; the empty object is then enough, because
        // success needs no more than the item and status for it.
        if (status === ContactRequestStatus.refused) {
          const refused = await client.getContactRequests(0, Number(before.sharedInfo.entity), true)
          // A failed lookup is handed on as a failure, so that it isn't taken for an answer that
          // was not recorded.
          return isFailure(refused) ? refused : refused.some(({id}) => sameId(id, item.id)) && {}
        }
        // An acceptance shows in the contact with the sender. The result has the same form as a
        // reply to the update, so success can open the conversation from either.
        const {isAccepted, threadId} = await readContact(client, Number(item.from?.uuid))
        return isAccepted && {isSet: true, threadId}
      },
      subject: ({item, status}) => (status === ContactRequestStatus.refused ? undefined : item.id),
      success: ({isSet: isRecorded, threadId}, {item, status}) => {
        // Refusals and unrecorded acceptances end here. With {isSet: '0', threadId: 77} and status
        // 1, just the success is put and thread 77 is not opened.
        if (!isSet(isRecorded) || status === ContactRequestStatus.refused)
          return updateContactRequestSuccess(item, status)
        // A copy carries the thread id, and the item of the action stays unchanged. Without a
        // thread id there is no conversation to open, so the item itself is used.
        const accepted = threadId ? new ContactRequest({...item, threadId}) : item
        // Undefined entries put nothing. A message and thread 77 give the count, the success and
        // the conversation; no message gives the last two; a message without a thread id gives the
        // first two.
        return [
          // Without words there is nothing to read.
          item.message ? updateStatistic('message', true, threadId) : undefined,
          updateContactRequestSuccess(accepted, status),
          threadId ? addLaterThreadIntoStore(conversationOf(accepted)) : undefined,
        ]
      },
      *refusal(message) {
        // The error and toast come before the reload, so the member is told why at once and the
        // list changes afterwards.
        yield* carryOut([updateContactRequestError('Has error while update contact request!'), errorToast(message)])
        // Its sender may have closed the account or withdrawn the invitation.
        const {contactRequests, sharedInfo} = yield* select((state: RootState) => state)
        // A list that was never loaded has no data and isn't requested here. Otherwise it starts
        // again at position 0 with its current filter, handled by the first watcher above.
        if (contactRequests.data) yield* put(getContactRequests(0, Number(sharedInfo.entity), contactRequests.filter))
      },
      exception: () => [updateContactRequestError('Has error while update contact requests!'), errorToast(TRY_AGAIN)],
    }),
  )
}

export function* highlightedInvitationsSaga() {
  yield* latest(
    HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS,
    request({
      attempt: () => getHighlightedInvitationsAttempt(true),
      ask: (client, {entity, size}) => client.getHighlightedInvitations(entity, size),
      // The success of another request: new ones have arrived, or all are read.
      outdatedBy: GET_HIGHLIGHTED_INVITATIONS_SUCCESS,
      repeats: [UPDATE_REALTIME_HIGHLIGHTED_INVITATION, ProfilActionsTypes.PROFIL_PHOTO_CHANGED],
      *success(invitations) {
        yield* put(getHighlightedInvitationsSuccess(yield* stillMet(invitations)))
      },
      ...listFailure(getHighlightedInvitationsError, LIST_FAILED),
    }),
  )

  yield* latest(
    HighlightedInvitationsActionsTypes.UPDATE_READ_HIGHLIGHTED_INVITATIONS,
    request({
      attempt: () => updateReadHighlightedInvitationsAttempt(true),
      ask: client => client.updateReadHighlightedInvitations(),
      // Puts the same success type as a load, with an empty list. A load still on its way is
      // thereby outdated and can't bring the read invitations back.
      success: () => getHighlightedInvitationsSuccess([], false, true),
      ...listFailure(updateReadHighlightedInvitationsError, LIST_FAILED),
    }),
  )
}

export function* reactions() {
  yield* latest(
    ProfilActionsTypes.SEND_PROFILE_REACTION,
    request({
      attempt: () => sendProfileReactionAttempt(),
      ask: (client, {params}) => client.sendProfileReaction(params),
      // One reply serves twice: it is stored as the result and also shown to the member as a
      // toast.
      success: reply => [sendProfileReactionSuccess(reply), successToast(reply)],
      ...unsureFailure(sendProfileReactionFail, 'Error occured while sending profile reaction'),
    }),
  )
}
