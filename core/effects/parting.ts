import {put} from 'typed-redux-saga'
import {removeBlockByUuid} from '#/core/store/actions/blocking'
import {removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
} from '#/core/store/actions/invitations'
import {deleteMessagesSuccess, getCanSendMessage, updateReplyMessage} from '#/core/store/actions/messages'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'

function* leaveLists(uuid: number) {
  yield* put(removeContactRequest(uuid))
  yield* put(removeRefusedContactRequest(uuid))
  yield* put(removeHighlightedInvitation(uuid))
  yield* put(removeUserFromDiscovery(uuid))
}

/** The member has blocked somebody, or reported them: their conversation stays, and nothing more is heard of them. */
export function* shutOut(uuid: number) {
  yield* put(getCanSendMessage(uuid))
  yield* leaveLists(uuid)
  yield* put(updateReplyMessage(0, uuid, false))
}

/** One of the two has deleted their connection, or closed the account: nothing is left of the other one. */
export function* forgetPartner(uuid: number, threadId?: number) {
  yield* put(removeNotificationByUuid(uuid))
  yield* leaveLists(uuid)
  yield* put(removeBlockByUuid(uuid))
  if (threadId) yield* put(deleteMessagesSuccess([{uuid: String(uuid), id: String(threadId)}], {success: true}))
}
