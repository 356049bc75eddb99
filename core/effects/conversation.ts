import {buffers} from 'redux-saga'
import {actionChannel, call, delay, flush, fork, put, select} from 'typed-redux-saga'
import {isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {compareLastMessage} from '#/core/config/conversation'
import {MessageDetail, MessageParams, type MessagesThread} from '#/core/model/conversation'
import {inbox, waitingFrom} from '#/core/realtime/inbox'
import {localId} from '#/core/realtime/localId'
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
import {detailOf, isSameMessage} from '#/core/store/reducers/messageCache'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {passGifDataToMessage} from './gifs'
import type {ActionOf} from './watching'

type Asked = ReturnType<typeof getMessageDetail>

const {SEND_MESSAGE_SUCCESS, SEND_MESSAGE_XMPP_SUCCESS} = MessageActionsTypes
type Passing = ActionOf<typeof SEND_MESSAGE_SUCCESS | typeof SEND_MESSAGE_XMPP_SUCCESS>

const {size: PAGE_SIZE} = new MessageParams()

/** While messages pour in, the newest page is never complete. */
const MOST_REQUESTS = 5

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

/** The message that passes through the store, if it is one of that conversation. A reaction only changes another. */
function messageIn(action: Passing, partner: unknown): MessageDetail | [] {
  const {data} = action
  if (typeof data !== 'object' || data.options?.feeling) return []
  if (data instanceof MessageDetail) return sameId(data.to, partner) ? data : []
  const {from, callState} = data
  return typeof from === 'object' && !callState && sameId(from.uuid, partner) ? detailOf(data, from) : []
}

/**
 * The service may repeat a message that was sent twice: its older place is the right one. And it doesn't know yet what
 * is on its way to it: `newer` are such messages, by the ids that this device has given them in order.
 */
function complete(page: MessagesThread, newer: MessageDetail[]): MessagesThread {
  const oldestFirst = [...page.messages].reverse().concat(newer.sort((one, other) => one.id! - other.id!))
  return {...page, messages: unionBy(({id, options}) => options?.uuid || id, oldestFirst).reverse()}
}

/** Those that the service may not know yet: they are shown, but it doesn't count them. */
function* unsentTo(partner: unknown) {
  const own = Number(yield* stored('uuid'))
  return yield* call([outbox(), 'waitingFor'], own, Number(partner))
}

/**
 * The page that follows the last message shown. The service counts otherwise than a screen does: it has messages that
 * are still on their way here, and may repeat some. So the page is known by that last message.
 */
function* olderPage({threadId, uuid, start = 0}: Asked) {
  const client = VelunoraClient.getInstance()
  const unsent = yield* unsentTo(uuid)
  const {cache} = yield* select((state: RootState) => state)
  const shown = cache.precacheMessageDetail[String(uuid)]?.messages ?? []
  const isShown = (message: MessageDetail) => shown.some(isSameMessage(message))
  const last = shown.at(-1)
  let isMet = !last
  for (let from = Math.max(0, start - unsent.length - 1); ; from += PAGE_SIZE) {
    const params = Object.assign(new MessageParams(), {start: from})
    const page = yield* call([client, 'getMessageDetail'], threadId, uuid, params)
    if (isFailure(page)) return page
    isMet ||= page.messages.some(isSameMessage(last!))
    const hasNews = isMet && !page.messages.every(isShown)
    if (hasNews || page.messages.length < PAGE_SIZE) return complete(page, [])
  }
}

/**
 * The newest page, with what the member has written and received while it was on its way. A message that came meanwhile
 * and isn't on it may be newer or much older: a page that is asked for after it tells, for that has all newer ones.
 */
function* newestPage({threadId, uuid}: Asked) {
  const client = VelunoraClient.getInstance()
  const partner = Number(uuid)
  const written = (yield* unsentTo(partner)).map(shownMessage)
  const passing = yield* actionChannel<Passing>([SEND_MESSAGE_SUCCESS, SEND_MESSAGE_XMPP_SUCCESS], buffers.expanding())
  try {
    for (let request = 1; ; request += 1) {
      const asked = localId()
      const page = yield* call([client, 'getMessageDetail'], threadId, uuid, new MessageParams())
      if (isFailure(page)) return page
      // What the line has brought before the page is seen first.
      yield* delay(0)
      const passed = (yield* flush(passing)).flatMap(action => messageIn(action, partner))
      const received = passed.filter(({from}) => from === partner)
      written.push(...passed.filter(({from}) => from !== partner))
      const uuids = [...received.map(({options}) => options?.uuid), ...waitingFrom(partner)]
      const hasAll = uuids.every(known => page.messages.some(({options}) => options?.uuid === known))
      if (!hasAll && request < MOST_REQUESTS) continue
      inbox().pages.set(partner, asked)
      return complete(page, [...written, ...received])
    }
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
