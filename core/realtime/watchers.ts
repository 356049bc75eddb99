import {call, fork, takeLatest} from 'typed-redux-saga'
import {stored} from '#/core/effects/device'
import {atEachReturn} from '#/core/effects/phoneReturns'
import {every, latest} from '#/core/effects/watching'
import {DiscoveryActionsTypes} from '#/core/store/actions/discovery'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {renewTokenActionsTypes, SigninActionsTypes} from '#/core/store/actions/session'
import {checkThreads, resumeCatchUp} from './incoming/catchUp'
import {readXmpp} from './incoming/readLoop'
import {pingXmpp, xmppConnect} from './line/connection'
import {outbox} from './outgoing/outbox'
import {
  forgetRefused,
  seenMessage,
  seenPhoto,
  send,
  tellLaterOutcomes,
  tellUnsent,
  typingMessage,
} from './outgoing/sending'

/** After a sleep of the phone, or in another network, the connection may only seem to be open. */
function* keepLineAlive() {
  outbox().wake()
  yield* call(pingXmpp)
}

function* openSession() {
  yield* call(xmppConnect)
  outbox().open(Number(yield* stored('uuid')))
  yield* fork(atEachReturn, keepLineAlive)
  yield* takeLatest(MessageActionsTypes.GET_MESSAGES_ATTEMPT, checkThreads)
  yield* fork(resumeCatchUp)
  yield* fork(tellLaterOutcomes)
  yield* fork(tellUnsent)
  yield* readXmpp()
}

/** Opens the connection again after its old password was refused, and sends the waiting messages. */
function* useRenewedSession() {
  yield* call(xmppConnect)
  outbox().wake()
}

export function* realTimeSaga() {
  yield* latest(SigninActionsTypes.GET_SIGNIN_XMPP, openSession)
  yield* latest(renewTokenActionsTypes.RENEW_TOKEN_SUCCESS, useRenewedSession)
  // All of them are sent, however quickly they follow each other.
  yield* every(MessageActionsTypes.SEND_MESSAGE_XMPP, send)
  yield* every(MessageActionsTypes.SEND_MESSAGE, send)
  yield* every(MessageActionsTypes.SEND_VOICE_MESSAGE, send)
  yield* every(MessageActionsTypes.DISCARD_REFUSED_MESSAGE, forgetRefused)
  yield* latest(MessageActionsTypes.TYPING_MESSAGE_XMPP, typingMessage)
  yield* every(MessageActionsTypes.SEEN_MESSAGE_XMPP, seenMessage)
  yield* every(MessageActionsTypes.SEEN_EPHEMERAL_MESSAGE_XMPP, seenPhoto)
  yield* every(DiscoveryActionsTypes.REMOVE_USER_FROM_DISCOVERY, function* shutOut({uuid}) {
    yield* call([outbox(), 'leaveLine'], Number(uuid))
  })
}
