import {put, select} from 'typed-redux-saga'
import {displayXmppNotification} from '#/core/store/actions/conversationExtras'
import {
  getCanSendMessage,
  seenEphemeralMessageXmppSuccess,
  seenMessageXmppSuccess,
  typingMessageXmppSuccess,
  updateMessageDetailOptionsCache,
} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {memberOf, NS, parseRecord, type Stanza} from '../line/stanzas'
import {activeChat} from './activeChat'
import {isHidden} from './partners'
import {threadOf} from './received'
import {eventIn} from './serviceEvents'

/** Only paying members see that the partner is typing. */
export function* takeTyping(stanza: Stanza, threadId: number, sender: number) {
  const composing = stanza.getChild('composing')
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  if (!premium || !threadId || !(composing || stanza.getChild('paused'))) return
  const isVoice = composing?.attrs.isVoice === 'true'
  yield* put(typingMessageXmppSuccess({threadId, state: Boolean(composing), uuid_from: sender, isVoice}))
}

/** The partner has read the conversation, or opened a photo. */
export function* takeMarkers(stanza: Stanza) {
  const sender = memberOf(stanza.attrs.from)
  if (yield* isHidden(sender)) return
  const {id} = stanza.attrs
  const read = stanza.getChild('received', NS.markers)
  if (read && id) yield* put(seenMessageXmppSuccess(id, sender, Number(read.attrs.id)))

  const {ephemeralId} = parseRecord<{ephemeralId?: string}>(stanza.getChild('displayed')?.attrs.id) ?? {}
  if (!ephemeralId || !id || !sender) return
  yield* put(seenEphemeralMessageXmppSuccess(id, sender, ephemeralId))
  const seen = {ephemeral: ephemeralId, read: true, read_at: Math.floor(Date.now() / 1000)}
  yield* put(updateMessageDetailOptionsCache(sender, seen))
}

export function* takeHeadline(stanza: Stanza) {
  const event = eventIn(stanza)
  const sender = memberOf(stanza.attrs.from) || Number(event?.id_from)
  if (yield* isHidden(sender)) return
  if (event?.type !== 'call_request') {
    yield* takeTyping(stanza, threadOf(stanza), sender)
    return
  }
  yield* put(displayXmppNotification(event))
  const {data} = yield* select(({messageDetail}: RootState) => messageDetail)
  // A conversation that was opened from the device has loaded no page.
  const isOpen = [activeChat.get(), data?.you?.uuid].some(partner => sameId(partner, event.id_from))
  if (isOpen) yield* put(getCanSendMessage(Number(event.id_from)))
}
