import {buffers} from 'redux-saga'
import {actionChannel, call, delay, flush, fork, put, select} from 'typed-redux-saga'
import {isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {compareLastMessage} from '#/core/config/conversation'
import {type MessageDetail, MessageParams, type MessagesThread} from '#/core/model/conversation'
import {outbox} from '#/core/realtime/outbox'
import {shownMessage} from '#/core/realtime/unsent'
import {
  getGifsById,
  type getMessageDetail,
  getMessageDetailAttempt,
  getMessageDetailAttemptSuccess,
  getMessageDetailError,
  getMessageDetailFromStore,
  getMessageDetailSuccess,
  MessageActionsTypes,
  syncMessageDetailIntoStore,
} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {sameId, unionBy} from '#/core/store/collections'
import {detailOf} from '#/core/store/reducers/messageCache'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {passGifDataToMessage} from './gifs'
import type {ActionOf} from './watching'

type Asked = ReturnType<typeof getMessageDetail>

const {SEND_MESSAGE_SUCCESS, SEND_MESSAGE_XMPP_SUCCESS} = MessageActionsTypes
type Passing = ActionOf<typeof SEND_MESSAGE_SUCCESS | typeof SEND_MESSAGE_XMPP_SUCCESS>

const {size: PAGE_SIZE} = new MessageParams()

/** In milliseconds. Screens wait for a page to begin loading before it can end. */
const CACHE_DELAY = 10

/** The page as it is held on the device, if nothing has changed in the conversation since. */
function* heldPage({uuid, start = 0, fromApp}: Asked) {
  const {cache, messages} = yield* select((state: RootState) => state)
  const held = cache.precacheMessageDetail[String(uuid)]
  if (!held || fromApp || start >= held.messages.length - held.numberOfNewMessage) return undefined
  if (!compareLastMessage(messages.data, held.messages[0], Number(uuid))) return undefined
  const {id, me, you, numberOfNewMessage} = held
  const end = start + PAGE_SIZE + numberOfNewMessage
  return {id, me, you, messages: held.messages.slice(start, end)} satisfies MessagesThread
}

/** The message that passes through the store, if it belongs to that conversation. */
function messageIn(action: Passing, partner: unknown) {
  if (action.type === SEND_MESSAGE_SUCCESS) {
    const {data} = action
    return typeof data === 'object' && sameId(data.to, partner) ? data : undefined
  }
  const {from, callState} = action.data
  return typeof from === 'object' && !callState && sameId(from.uuid, partner) ? detailOf(action.data, from) : undefined
}

/**
 * The service repeats a message that was sent again because nobody knew whether it had arrived, and it doesn't know yet
 * what is on its way to it. `newer` are such messages, oldest first.
 */
function complete(page: MessagesThread, newer: MessageDetail[]): MessagesThread {
  const known = new Set(page.messages.map(({options}) => options?.uuid))
  const missing = newer.filter(({options}) => !options?.feeling && !known.has(options?.uuid))
  const messages = unionBy(({id, options}) => options?.uuid || id, [...missing].reverse(), page.messages)
  return {...page, messages}
}

/**
 * An older page, counted from the messages that are shown. The service counts the repeated ones too, so that a page may
 * have nothing new: then the next one has its turn.
 */
function* olderPage({threadId, uuid, start = 0}: Asked) {
  const client = VelunoraClient.getInstance()
  const {cache} = yield* select((state: RootState) => state)
  const held = cache.precacheMessageDetail[String(uuid)]?.messages ?? []
  const known = new Set(held.map(({options}) => options?.uuid))
  const isNew = ({options}: MessageDetail) => !options?.uuid || !known.has(options.uuid)
  for (let from = start; ; from += PAGE_SIZE) {
    const params = Object.assign(new MessageParams(), {start: from})
    const page = yield* call([client, 'getMessageDetail'], threadId, uuid, params)
    if (isFailure(page)) return page
    if (page.messages.length < PAGE_SIZE || page.messages.some(isNew)) return complete(page, [])
  }
}

/** The newest page, with what the member has written and received while it was on its way. */
function* newestPage({threadId, uuid}: Asked) {
  const own = Number(yield* stored('uuid'))
  const waiting = yield* call([outbox(), 'waitingFor'], own, Number(uuid))
  const passing = yield* actionChannel<Passing>([SEND_MESSAGE_SUCCESS, SEND_MESSAGE_XMPP_SUCCESS], buffers.expanding())
  try {
    const client = VelunoraClient.getInstance()
    const page = yield* call([client, 'getMessageDetail'], threadId, uuid, new MessageParams())
    if (isFailure(page)) return page
    const passed = (yield* flush(passing)).flatMap(action => messageIn(action, uuid) ?? [])
    return complete(page, [...waiting.map(shownMessage), ...passed])
  } finally {
    passing.close()
  }
}

/** Shows the page, unless it has GIFs: then it is shown with their pictures, or once it is certain that there are none. */
function* showPage(partner: number, page: MessagesThread, isNewest: boolean) {
  const gifs = page.messages.flatMap(({options, parentMessage}) => [options?.giphy, parentMessage?.giphy])
  const ids = new Set(gifs.flatMap(id => id || []))
  if (!ids.size) {
    yield* put(getMessageDetailSuccess(page))
    if (page.messages.length) yield* put(syncMessageDetailIntoStore(partner, page, isNewest))
    return
  }
  yield* put(getMessageDetailAttemptSuccess(page))
  const known = yield* select(({gifsById}: RootState) => gifsById.data)
  const missing = [...ids].filter(id => !known.some(gif => gif.id === id))
  if (missing.length) yield* put(getGifsById(missing))
  else yield* fork(passGifDataToMessage, known)
}

export function* loadConversation(asked: Asked) {
  yield* put(getMessageDetailAttempt(true))
  try {
    const held = yield* heldPage(asked)
    if (held) {
      yield* put(getMessageDetailFromStore())
      yield* delay(CACHE_DELAY)
    }
    const page = held ?? (yield* asked.start ? olderPage(asked) : newestPage(asked))
    if (isFailure(page)) {
      yield* put(getMessageDetailError(messageOf(page)))
      yield* put(displayError(messageOf(page)))
    } else yield* showPage(Number(asked.uuid), page, !asked.start)
  } catch (failure) {
    yield* put(getMessageDetailError(messageOf(failure)))
  }
}
