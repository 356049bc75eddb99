/*
 * Takes what the inbox holds, one item at a time, and turns it into store actions and messages in
 * the conversation. An item is a signal of the connection, something from a member or something
 * from the service, and each goes its own way. Chats from either side meet in `show`, which
 * compares them with the page already loaded. The inbox is the shared state: an item stays in it
 * until it has been handled, and one that needs an answer from the service first is left there
 * while others pass.
 */
import {fork, put, select, take} from 'typed-redux-saga'
import {guarded, report} from '#/core/effects/guarded'
import type {MemberFields} from '#/core/model/member'
import {displayXmppNotification} from '#/core/store/actions/notifications'
import {
  connectToRealTime,
  disconnectToRealTime,
  getSigninXmppSuccess,
  onCancelXmpp,
  reconnectToRealTime,
} from '#/core/store/actions/session'
import {knownFields, sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import type {Signal} from '../line/line'
import {outbox} from '../outgoing/outbox'
import {activeChat} from './activeChat'
import {askAboutCall, begins, mayRing} from './callers'
import {catchUp} from './catchUp'
import {manners, type Words} from './chatContent'
import {takeWords, uuidsOnPage} from './chatMessages'
import {obey} from './commands'
import type {Heard, ReceivedChat, Who} from './gate'
import {completeWords} from './heldMessages'
import {ask} from './hints'
import {type Item, inbox} from './inbox'
import {type Conversation, isShutOut, threadWith} from './partners'
import {renewal, renewSession} from './renewSession'
import {takeEvent} from './serviceEvents'
import {conversationOf, lookUp} from './strangers'
import {takeTypingAndRead} from './typingAndRead'

/**
 * Renewing and catching up are forked, so that the loop goes on reading while they run.
 */
function* takeSignal(signal: Signal) {
  if (signal === 'erefused') yield* fork(renewSession)
  if (signal === 'egreeted') {
    // `renewSession` lengthens this pause each time it runs. After a greeting, the next refusal is
    // answered without delay again.
    renewal().pause = 0
    yield* fork(catchUp)
  }
  if (signal === 'eclose' || signal === 'eerror') yield* put(disconnectToRealTime())
  if (signal === 'econnecting') yield* put(reconnectToRealTime())
  if (signal === 'ereconnected') yield* put(connectToRealTime())
}

function* show(received: Item, words: Words, chat: ReceivedChat) {
  if (!chat.threadId) return
  const uuids = yield* uuidsOnPage(chat.partner)
  yield* takeWords(
    words,
    chat,
    inbox().isHistory(received, uuid => uuids.has(uuid)),
  )
}

/**
 * Only `Words` has this key, and `in` asks whether it is there, not whether it is true. Another
 * kind that got an `isSuper` would be shown as a message instead of obeyed.
 */
const isWords = (said: ReceivedChat['said']): said is Words => 'isSuper' in said

const nameAndPhotoOf = ({name, thumbnail, online, isHijab}: MemberFields = {}): Who => ({
  name,
  thumbnail,
  online,
  isHijab,
})

function* takeServiceChat(received: Item, told: ReceivedChat) {
  const {said, partner} = told
  const thread = yield* threadWith(partner)
  const held = nameAndPhotoOf(thread?.user)
  // The photo that the phone has may be the one that the partner has just hidden.
  if (said.type === 'reveal_photo') held.thumbnail = undefined
  // What the service tells now goes over what the list of conversations holds, which fills the
  // gaps.
  const who = {...knownFields(held), ...knownFields(told.who)}
  const {isOfTwo, hasBanner} = manners[said.type]
  const isFromShutOut = partner > 0 && (yield* isShutOut(partner))
  // From somebody who is shut out, the kinds between two end here. The others still take effect,
  // but without the banner below.
  if (isFromShutOut && isOfTwo) return
  const news = told.news && {...told.news, pseudo_from: who.name, avatar: who.thumbnail}
  const chat = {...told, who, news}
  if (isWords(said)) yield* show(received, said, chat)
  else yield* obey(said, chat)
  if (news && !isFromShutOut && !hasBanner) yield* put(displayXmppNotification(news))
}

/**
 * Shows a member's message. Only its content is from the member: the conversation, name and photo are those that the
 * service gave.
 */
function* takeMembersChat(received: Item, chat: ReceivedChat, {threadId, partner, isSuper}: Conversation) {
  const words = yield* completeWords(chat.said as Words, chat)
  if (!words) return
  // `isSuper` comes last, so that the conversation decides it and not the sender's own claim.
  const said = {...words, isSuper}
  const {type, options, body} = words
  const who = nameAndPhotoOf(partner)
  // A message without text gets its type as the body: '' becomes 'message'.
  const news = {type, options, body: body || type, id_from: chat.partner, id_thread: threadId}
  yield* show(received, said, {
    ...chat,
    said,
    threadId,
    who,
    news: {...news, pseudo_from: who.name, avatar: who.thumbnail},
  })
  // The message answers an older one that the phone hasn't loaded.
  const lacksQuote = type === 'message' && options?.parent_uuid && !said.parentMessage
  if (lacksQuote && activeChat.get() === chat.partner) yield* fork(ask, 'conversation' as const, chat.partner)
}

/** Returns false if the item has to wait for an answer from the service. */
function* takeMember(received: Item, heard: Heard, member: number) {
  // Counts as handled, so that the loop removes it and doesn't come back to it.
  if (yield* isShutOut(member)) return true
  const {chat, question} = heard
  if (chat) {
    const {place, self} = received
    // Undefined means that it isn't known yet, and the item waits for `lookUp`. Any other empty
    // answer means that there is none: the message isn't shown, but the item counts as handled.
    const conversation = yield* conversationOf(self, member, {threadId: heard.threadId, place})
    if (conversation === undefined) {
      yield* fork(guarded, lookUp, self, member)
      return false
    }
    if (conversation && begins(chat.said) && mayRing(received) === undefined) {
      yield* fork(guarded, askAboutCall, received, member)
      return false
    }
    // A call that begins is shown only if `mayRing` says true. Later steps and other messages
    // don't need its leave.
    const isHeard = !begins(chat.said) || mayRing(received)
    if (conversation && isHeard) yield* takeMembersChat(received, chat, conversation)
  }
  yield* takeTypingAndRead(heard, member)
  if (question) yield* fork(ask, question, member)
  return true
}

function* takeService(received: Item, heard: Heard) {
  const {bounce, event, chat} = heard
  if (bounce) outbox().takeBounce(bounce.partner)
  if (bounce?.isFinal) yield* put(onCancelXmpp())
  if (event) yield* takeEvent(event, heard)
  if (chat) yield* takeServiceChat(received, chat)
  return true
}

/**
 * Returns false if the item must stay in the inbox. The line's status is then not acted on either,
 * until the item is taken up again.
 */
function* takeItem(received: Item) {
  const {line, item} = received
  if (typeof item === 'string') yield* takeSignal(item)
  else if (!(yield* item.member ? takeMember(received, item, item.member) : takeService(received, item))) return false

  if (typeof item !== 'string' && item.isPresence && line.status === 'online') yield* put(connectToRealTime())
  if (['connecting', 'opening', 'connect'].includes(line.status)) yield* put(reconnectToRealTime())
  if (line.status === 'online') yield* put(getSigninXmppSuccess())
  return true
}

/**
 * Handles everything that arrives, one item after another. An item that fails is reported and skipped. Every sign-in
 * starts this loop anew: the item that was being handled is then handled again.
 */
export function* readXmpp() {
  const received = inbox()
  while (true) {
    const next = received.next()
    if (!next) {
      yield* take(received.bell)
      continue
    }
    // A false answer leads back to `next` at once, without a pause. The member must have been set
    // aside by then, or the same item would come up again and again.
    try {
      const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
      // Any other item is left over from the connection of a member who has signed out.
      if (sameId(next.self, uuid) && !(yield* takeItem(next))) continue
    } catch (fault) {
      report('readXmpp', fault)
    }
    // Reached after success, after a fault and for another member's leftovers, but not when the
    // loop is cancelled midway. In a `finally` it would run then too, and the item would be lost.
    received.remove(next)
  }
}
