import {delay, fork, put, select, take} from 'typed-redux-saga'
import {report} from '#/core/effects/guarded'
import {
  connectToRealTime,
  disconnectToRealTime,
  getSigninXmppSuccess,
  onCancelXmpp,
  reconnectToRealTime,
  renewToken,
  renewTokenActionsTypes,
  type renewTokenError,
  type renewTokenSuccess,
} from '#/core/store/actions/session'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import type {Signal} from '../line/line'
import {onePerFacade} from '../line/onePerFacade'
import {memberOf, type Stanza} from '../line/stanzas'
import {pauses} from '../outgoing/lane'
import {outbox} from '../outgoing/outbox'
import {catchUp} from './catchUp'
import {forgetHider, takeMessage, uuidsOnPage} from './chatMessages'
import {takeCommand} from './commands'
import {type Item, inbox} from './inbox'
import {isHidden, isPartner} from './partners'
import type {ReceivedChat} from './received'
import {takeEvent} from './serviceEvents'
import {takeHeadline, takeMarkers, takeTyping} from './signs'

/** A partner may hide themselves from the member, and nobody else. */
function* mayHide({content, sender}: ReceivedChat) {
  return sameId(content?.id_from, sender) || !(yield* isPartner(sender))
}

function* takeChat(chat: ReceivedChat, isOld: boolean) {
  const {stanza, sender, threadId, isCopy, content} = chat
  const isFromHidden = yield* isHidden(sender)
  const isInConversation = Boolean(threadId || isCopy)
  const isRead = isInConversation && !isFromHidden
  if (isRead) yield* takeTyping(stanza, threadId, sender)
  if (!content) return

  if (content.type === 'invisible_profile' && content.id_from) {
    const isMeant = (isRead || !isInConversation) && (yield* mayHide(chat))
    if (isMeant) yield* forgetHider(Number(content.id_from), content.id_thread)
  } else if (isRead) yield* takeMessage(chat, content, isOld)
  yield* takeCommand(content, {sender: memberOf(stanza.attrs.from), isHidden: isFromHidden})
}

const renewal = onePerFacade(() => ({isUnderWay: false, pause: 0}))

/**
 * A renewal whose answer was lost leaves an old session on the device, which the service soon takes no more. It is
 * renewed until somebody answers, or the member would be signed out at the next occasion.
 */
function* renewSession() {
  const state = renewal()
  if (state.isUnderWay) return
  state.isUnderWay = true
  try {
    while (true) {
      yield* delay(state.pause)
      // The pause grows until a connection succeeds: the next password may be refused as well.
      state.pause = Math.min(state.pause * 2 || pauses.retry, pauses.longestRetry)
      yield* put(renewToken())
      const outcome = yield* take<ReturnType<typeof renewTokenSuccess | typeof renewTokenError>>([
        renewTokenActionsTypes.RENEW_TOKEN_SUCCESS,
        renewTokenActionsTypes.RENEW_TOKEN_FAIL,
      ])
      if (!('isTemporary' in outcome && outcome.isTemporary)) return
    }
  } finally {
    state.isUnderWay = false
  }
}

function* takeSignal(signal: Signal) {
  if (signal === 'erefused') yield* fork(renewSession)
  if (signal === 'egreeted') {
    renewal().pause = 0
    yield* fork(catchUp)
  }
  if (signal === 'eclose' || signal === 'eerror') yield* put(disconnectToRealTime())
  if (signal === 'econnecting') yield* put(reconnectToRealTime())
  if (signal === 'ereconnected') yield* put(connectToRealTime())
}

function* takeStanza(stanza: Stanza, chat: ReceivedChat | undefined, isOld: boolean) {
  const [first] = stanza.getChildElements()
  if (stanza.attrs.type === 'error') {
    outbox().takeBounce(memberOf(stanza.attrs.from))
    if (first?.attrs.type === 'cancel') yield* put(onCancelXmpp())
    return
  }
  if (first?.getName() === 'event') yield* takeEvent(stanza)
  yield* takeMarkers(stanza)
  if (stanza.attrs.type === 'headline') yield* takeHeadline(stanza)
  if (chat) yield* takeChat(chat, isOld)
}

function* isOld(received: Item) {
  const uuids = yield* uuidsOnPage(received.chat?.partner ?? 0)
  return inbox().isHistory(received, uuid => uuids.has(uuid))
}

function* takeItem(received: Item) {
  const {client, self, item, chat} = received
  const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  // Left over from the connection of a member who has signed out.
  if (!sameId(memberOf(self), uuid)) return

  if (typeof item === 'string') yield* takeSignal(item)
  else if (item.name === 'message') yield* takeStanza(item, chat, yield* isOld(received))
  else if (item.name === 'presence' && client.status === 'online') yield* put(connectToRealTime())

  if (['connecting', 'opening', 'connect'].includes(client.status)) yield* put(reconnectToRealTime())
  if (client.status === 'online') yield* put(getSigninXmppSuccess())
}

/**
 * Takes whatever comes, one after another. What can't be dealt with is reported, and the next has its turn. What is in
 * hand when the loop ends is taken up by the next one: every sign-in starts it anew.
 */
export function* readXmpp() {
  const received = inbox()
  while (true) {
    const next = received.next()
    if (!next) {
      yield* take(received.bell)
      continue
    }
    try {
      yield* takeItem(next)
    } catch (fault) {
      report('readXmpp', fault)
    }
    received.remove(next)
  }
}
