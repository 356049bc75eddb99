/*
 * Clears the store of what a hiding member has left there. The generator starts one profile
 * request beside its work and then dispatches the removals one after another.
 */
import {fork, put, select} from 'typed-redux-saga'
import {addReceivedRevert, removeBlockByUuid} from '#/core/store/actions/blocking'
import {removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
} from '#/core/store/actions/invitations'
import {deleteMessagesSuccess} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'
import type {RootState} from '#/core/store/rootReducer'
import {askSeldom} from './askSeldom'

/** The member hears no more of someone who has hidden them. */
export function* forgetHider(hider: number, threadId?: number) {
  const {sharedInfo} = yield* select((state: RootState) => state)
  // Forked, so the removals below don't wait for the service's answer.
  yield* fork(askSeldom, getMyProfile(Number(sharedInfo.uuid)))
  yield* put(addReceivedRevert([hider]))
  yield* put(removeNotificationByUuid(hider))
  yield* put(removeContactRequest(hider))
  yield* put(removeRefusedContactRequest(hider))
  yield* put(removeBlockByUuid(hider))
  yield* put(removeUserFromDiscovery(hider))
  yield* put(removeHighlightedInvitation(hider))
  // Without a conversation number, or with 0, no conversation is deleted. Both numbers go in as
  // texts, unlike the plain number that the other removals take.
  if (threadId) yield* put(deleteMessagesSuccess([{uuid: String(hider), id: String(threadId)}], {success: true}))
}
