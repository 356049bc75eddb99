import {put, select} from 'typed-redux-saga'
import {
  seenEphemeralMessageXmppSuccess,
  seenMessageXmppSuccess,
  typingMessageXmppSuccess,
  updateMessageDetailOptionsCache,
} from '#/core/store/actions/messages'
import type {RootState} from '#/core/store/rootReducer'
import type {Heard} from './gate'
import {isAnothers} from './partners'

/** The partner is typing, has read the conversation, or has opened a photo. */
export function* takeSigns({threadId, typing, readAt, seenPhoto}: Heard, speaker: number) {
  if (!threadId || !(typing || readAt || seenPhoto)) return
  if (yield* isAnothers(threadId, speaker)) return
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  // Only paying members see that the partner is typing.
  if (typing && premium) yield* put(typingMessageXmppSuccess({threadId, uuid_from: speaker, ...typing}))
  if (readAt) yield* put(seenMessageXmppSuccess(threadId, speaker, readAt))
  if (!seenPhoto) return
  yield* put(seenEphemeralMessageXmppSuccess(threadId, speaker, seenPhoto))
  const seen = {ephemeral: seenPhoto, read: true, read_at: Math.floor(Date.now() / 1000)}
  yield* put(updateMessageDetailOptionsCache(speaker, seen))
}
