import {fork, put, select, take} from 'typed-redux-saga'
import {report} from '#/core/effects/guarded'
import {displayXmppNotification} from '#/core/store/actions/notifications'
import {
  connectToRealTime,
  disconnectToRealTime,
  getSigninXmppSuccess,
  onCancelXmpp,
  reconnectToRealTime,
} from '#/core/store/actions/session'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import type {Signal} from '../line/line'
import {outbox} from '../outgoing/outbox'
import {catchUp} from './catchUp'
import {takeWords, uuidsOnPage} from './chatMessages'
import {obey} from './commands'
import type {Heard, ReceivedChat} from './gate'
import {type Item, inbox} from './inbox'
import {askAbout, introduce, isBetweenTwo, isToBeAskedAbout} from './introductions'
import {isHidden, isShutOut} from './partners'
import {renewal, renewSession} from './renewSession'
import {takeEvent} from './serviceEvents'
import {takeSigns} from './signs'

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

function* takeChat(received: Item, told: ReceivedChat) {
  const {said} = told
  const isFromHidden = yield* told.speaker === told.partner ? isShutOut(told.partner) : isHidden(told.partner)
  if (isFromHidden && isBetweenTwo(said)) return
  const introduced = yield* introduce(told)
  if (!introduced) return
  const {who} = introduced
  const news = introduced.news && {...introduced.news, pseudo_from: who.name, avatar: who.thumbnail}
  const chat = {...introduced, news}
  if ('isSuper' in said) {
    if (!chat.threadId) return
    const uuids = yield* uuidsOnPage(chat.partner)
    const isOld = inbox().isHistory(received, uuid => uuids.has(uuid))
    yield* takeWords(said, chat, isOld)
  } else yield* obey(said, chat)
  const isTold = ['message', 'feeling', 'call', 'virtualdate'].includes(said.type)
  if (news && !isFromHidden && !isTold) yield* put(displayXmppNotification(news))
}

function* takeHeard(received: Item, heard: Heard) {
  const {speaker, bounce, event, chat} = heard
  if (bounce) outbox().takeBounce(bounce.partner)
  if (bounce?.isFinal) yield* put(onCancelXmpp())
  if (event) yield* takeEvent(event, heard)
  if (speaker !== 'service' && !(yield* isShutOut(speaker))) yield* takeSigns(heard, speaker)
  if (chat) yield* takeChat(received, chat)
}

function* takeItem(received: Item) {
  const {line, item} = received
  if (typeof item === 'string') yield* takeSignal(item)
  else yield* takeHeard(received, item)

  if (typeof item !== 'string' && item.isPresence && line.status === 'online') yield* put(connectToRealTime())
  if (['connecting', 'opening', 'connect'].includes(line.status)) yield* put(reconnectToRealTime())
  if (line.status === 'online') yield* put(getSigninXmppSuccess())
}

/** Says whether that is done with, or has to wait for the service. */
function* deal(received: Item) {
  const {self, item} = received
  const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  // Left over from the connection of a member who has signed out.
  if (!sameId(self, uuid)) return true
  if (typeof item !== 'string' && item.speaker !== 'service' && (yield* isToBeAskedAbout(item))) {
    yield* fork(askAbout, item.speaker)
    return false
  }
  yield* takeItem(received)
  return true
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
      if (!(yield* deal(next))) continue
    } catch (fault) {
      report('readXmpp', fault)
    }
    received.remove(next)
  }
}
