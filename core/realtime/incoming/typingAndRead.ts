/*
 * Turns a partner's signs into store updates: typing, having read, having opened a photo. The
 * conversation is looked up first, and without one every sign is dropped. One stanza may carry
 * several signs, which are handled independently.
 */
import {put, select} from 'typed-redux-saga'
import {
  seenEphemeralMessageXmppSuccess,
  seenMessageXmppSuccess,
  typingMessageXmppSuccess,
  updateMessageDetailOptionsCache,
} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import type {Heard} from './gate'
import {messagesWith} from './heldMessages'
import {heldConversation} from './partners'

/** The partner is typing, has read the conversation, or has opened one of the member's photos. */
export function* takeTypingAndRead({threadId: named, typing, readAt, seenPhoto}: Heard, partner: number) {
  if (!(typing || readAt || seenPhoto)) return
  const conversation = yield* heldConversation(partner, named)
  if (!conversation) return
  const {threadId} = conversation
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  // Only members with a membership see that the partner is typing.
  if (typing && premium) yield* put(typingMessageXmppSuccess({threadId, uuid_from: partner, ...typing}))
  if (readAt) yield* put(seenMessageXmppSuccess(threadId, partner, readAt))
  const messages = (seenPhoto && (yield* messagesWith(partner))) || []
  // The photo has to be among the held messages and must not come from the partner, so partners
  // can't mark their own photos as opened.
  const photo = messages.find(({options, from}) => options?.ephemeral === seenPhoto && !sameId(from, partner))
  if (!photo || !seenPhoto) return
  yield* put(seenEphemeralMessageXmppSuccess(threadId, partner, seenPhoto))
  // `Date.now()` counts milliseconds, while `read_at` takes whole seconds: 5999 becomes 5.
  const seen = {ephemeral: seenPhoto, read: true, read_at: Math.floor(Date.now() / 1000)}
  yield* put(updateMessageDetailOptionsCache(partner, seen))
}
