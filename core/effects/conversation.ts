import {buffers} from 'redux-saga'
import {actionChannel, call, delay, flush, put, race, retry, select, take} from 'typed-redux-saga'
import {isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {MessageDetail, type MessageOptions, MessageParams, type MessagesThread} from '#/core/model/conversation'
import {inbox} from '#/core/realtime/incoming/inbox'
import {awaitBacklog} from '#/core/realtime/line/backlog'
import {localId} from '#/core/realtime/outgoing/localId'
import {outbox} from '#/core/realtime/outgoing/outbox'
import {shownMessage} from '#/core/realtime/outgoing/unsent'
import {getGifsById} from '#/core/store/actions/gifs'
import {
  getMessageDetail,
  getMessageDetailAttempt,
  getMessageDetailAttemptSuccess,
  getMessageDetailError,
  getMessageDetailSuccess,
  MessageActionsTypes,
  type refreshMessageDetail,
  syncMessageDetailIntoStore,
} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {type Id, sameId, unionBy} from '#/core/store/collections'
import {detailOf, isCounted, isSameMessage, servedOf, withReaction} from '#/core/store/reducers/messageCache'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {GIFS_LIMIT, passGifDataToMessage} from './gifs'
import type {ActionOf} from './watching'

type Asked = ReturnType<typeof getMessageDetail>

const {
  SEND_MESSAGE_SUCCESS,
  SEND_MESSAGE_XMPP_SUCCESS,
  SHOW_REFUSED_MESSAGE,
  GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS,
  GET_MESSAGE_DETAIL_SUCCESS,
  SYNC_MESSAGE_DETAIL_INTO_STORE,
} = MessageActionsTypes
type Passing = ActionOf<typeof SEND_MESSAGE_SUCCESS | typeof SEND_MESSAGE_XMPP_SUCCESS | typeof SHOW_REFUSED_MESSAGE>

const {size: PAGE_SIZE} = new MessageParams()
/** For a conversation with many new messages since it was loaded. */
const LARGE_PAGE_SIZE = 100
/** Two neighbouring pages have one message in common. */
const STEP = PAGE_SIZE - 1

/**
 * The message in the action, if it belongs to that conversation. Reactions are left out: they only change another
 * message.
 */
function messageIn({type, data}: Passing, partner: unknown): MessageDetail | [] {
  if (type === SHOW_REFUSED_MESSAGE || typeof data !== 'object' || data.options?.feeling) return []
  if (data instanceof MessageDetail) return sameId(data.to, partner) ? data : []
  const {from, callState} = data
  return typeof from === 'object' && !callState && sameId(from.uuid, partner) ? detailOf(data, from) : []
}

/**
 * Adds what the service may not have yet: `recent`, whose ids this device has given in the order of writing, and the
 * member's reactions. Removes duplicates, since the service may repeat a message that was sent twice: the older one is
 * kept.
 */
function complete(page: MessagesThread, recent: MessageDetail[], reactions: MessageOptions[]): MessagesThread {
  const inOrder = recent.sort((one, other) => one.id! - other.id!)
  const isKnown = (message: MessageDetail) => page.messages.some(isSameMessage(message))
  // If the page has a sender's later message, the service has the earlier ones too, even if they aren't on this page.
  const newer = inOrder.filter(
    ({from}, place) => !inOrder.slice(place).some(later => later.from === from && isKnown(later)),
  )
  const oldestFirst = [...page.messages].reverse().concat(newer)
  const messages = unionBy(({id, options}) => options?.uuid || id, oldestFirst).reverse()
  return reactions.reduce(withReaction, {...page, messages})
}

/**
 * What may not have reached the service. The screen shows the messages, but the service doesn't count them. Reactions
 * only change another message.
 */
function* unsentTo(partner: unknown) {
  const own = Number(yield* stored('uuid'))
  const unsent = (yield* call([outbox(), 'waitingFor'], own, Number(partner))).map(shownMessage)
  return {
    written: unsent.filter(({options}) => !options?.feeling),
    reactions: unsent.flatMap(({options}) => (options?.feeling ? [options] : [])),
  }
}

/**
 * The page before the `start` messages that are shown. The service counts differently from the screen: it has messages
 * that haven't arrived here yet, and doesn't have some notices. So the page must overlap with the messages shown.
 */
function* olderPage({threadId, uuid, start}: Asked) {
  const client = VelunoraClient.getInstance()
  const {written, reactions} = yield* unsentTo(uuid)
  const {cache} = yield* select((state: RootState) => state)
  const shown = (cache.precacheMessageDetail[String(uuid)]?.messages ?? []).slice(0, start)
  const isShown = (message: MessageDetail) => shown.some(isSameMessage(message))
  // A screen may show more messages than the store holds: then only their number gives the position.
  const last = shown.length === start ? shown.at(-1) : undefined
  let from = Math.max(0, start - written.length - 1)
  let older: MessageDetail[] = []
  while (true) {
    const params = Object.assign(new MessageParams(), {start: from})
    const page = yield* call([client, 'getMessageDetail'], threadId, uuid, params)
    if (isFailure(page)) return page
    const messages = [...page.messages, ...older]
    const [newest] = page.messages
    const isApart = last && newest && !page.messages.some(isShown)
    const hasNews = !messages.every(isShown)
    if (isApart && from > 0 && newest.datetime < last.datetime) {
      older = messages
      from = Math.max(0, from - STEP)
    } else if (page.messages.length === PAGE_SIZE && !older.length && (isApart || !hasNews)) {
      // So many new messages have arrived that this page holds nothing older: ask further back.
      from += STEP
    } else return complete({...page, messages}, [], reactions)
  }
}

/**
 * The newest messages: one page, or a large one if the store holds the conversation and one page doesn't reach back to
 * its messages. A gap between the two would make a member who reads older messages lose their place.
 */
function* newestMessages({threadId, uuid}: Asked) {
  const client = VelunoraClient.getInstance()
  const page = yield* call([client, 'getMessageDetail'], threadId, uuid, new MessageParams())
  if (isFailure(page) || page.messages.length < PAGE_SIZE) return page
  const {cache} = yield* select((state: RootState) => state)
  const held = cache.precacheMessageDetail[String(uuid)]
  if (!held?.messages.length || servedOf(held).some(message => page.messages.some(isSameMessage(message)))) return page
  const params = Object.assign(new MessageParams(), {size: LARGE_PAGE_SIZE})
  const large = yield* call([client, 'getMessageDetail'], threadId, uuid, params)
  return isFailure(large) ? page : large
}

/**
 * The newest page, with the messages that were written while it loaded. `place` is the local id at the time of the
 * request.
 */
function* newestPage(asked: Asked) {
  const partner = Number(asked.uuid)
  const passing = yield* actionChannel<Passing>(
    [SEND_MESSAGE_SUCCESS, SEND_MESSAGE_XMPP_SUCCESS, SHOW_REFUSED_MESSAGE],
    buffers.expanding(),
  )
  try {
    const {written, reactions} = yield* unsentTo(partner)
    const place = localId()
    const page = yield* newestMessages(asked)
    if (isFailure(page)) return {place, page}
    const passed = yield* flush(passing)
    const refused = passed.flatMap(action => (action.type === SHOW_REFUSED_MESSAGE ? action.data : []))
    const recent = [...written, ...passed.flatMap(action => messageIn(action, partner))]
    const whole = complete(
      page,
      recent.filter(message => !refused.some(isSameMessage(message))),
      reactions,
    )
    const isNew = (message: MessageDetail) => isCounted(message) && !page.messages.some(isSameMessage(message))
    return {place, page: {...whole, numberOfNewMessage: whole.messages.filter(isNew).length}}
  } finally {
    passing.close()
  }
}

/**
 * Shows the page. If it has GIFs, it is shown only once they are known or have failed to load. Returns whether it is
 * shown.
 */
function* showPage(partner: number, page: MessagesThread) {
  const gifs = page.messages.flatMap(({options, parentMessage}) => [options?.giphy, parentMessage?.giphy])
  const ids = new Set(gifs.flatMap(id => id || []))
  if (!ids.size) {
    yield* put(getMessageDetailSuccess(page))
    const isNewest = page.numberOfNewMessage !== undefined
    if (page.messages.length || isNewest) yield* put(syncMessageDetailIntoStore(partner, page))
    return true
  }
  yield* put(getMessageDetailAttemptSuccess(page))
  const known = yield* select(({gifsById}: RootState) => gifsById.data)
  const missing = [...ids].filter(id => !known.some(gif => gif.id === id))
  if (missing.length) yield* put(getGifsById(missing))
  else yield* call(passGifDataToMessage, known)
  return !missing.length
}

type Reply = Awaited<ReturnType<ReturnType<typeof VelunoraClient.getInstance>['getMessageDetail']>>

function* show({uuid}: Asked, page: Reply) {
  if (!isFailure(page)) return yield* showPage(Number(uuid), page)
  yield* put(getMessageDetailError(messageOf(page)))
  yield* put(displayError(messageOf(page)))
  return true
}

/** Throws if another page has come in the meantime: that page gets the GIFs, and this one is never shown. */
function* awaitGifs() {
  const {news} = yield* race({
    news: take([SYNC_MESSAGE_DETAIL_INTO_STORE, GET_MESSAGE_DETAIL_SUCCESS, GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS]),
    // A member may leave the conversation before its GIFs arrive. Without a limit, the partner's new messages would be
    // held back.
    isLeft: delay(2 * GIFS_LIMIT),
  })
  if (news && news.type !== SYNC_MESSAGE_DETAIL_INTO_STORE) throw new Error('Another page was faster.')
}

/** Messages that arrive while the page loads are held back, and added once it is shown. */
function* loadNewest(asked: Asked, show: (asked: Asked, page: Reply) => Generator<unknown, boolean>) {
  const client = VelunoraClient.getInstance()
  const received = inbox()
  received.hold(asked)
  try {
    const {place, page} = yield* newestPage(asked)
    const isThere = yield* call(show, asked, page)
    if (!isThere) yield* awaitGifs()
    if (!isFailure(page)) received.notePage(Number(asked.uuid), place)
  } finally {
    const line = client.getXmppClient()
    // Messages on this page, and others behind them, may still arrive over the connection.
    if (line) awaitBacklog(line)
    received.release(asked)
  }
}

export function* loadConversation(asked: Asked) {
  yield* put(getMessageDetailAttempt(true))
  try {
    if (asked.start) yield* show(asked, yield* olderPage(asked))
    else yield* loadNewest(asked, show)
  } catch (failure) {
    yield* put(getMessageDetailError(messageOf(failure)))
  }
}

/**
 * For a page that the member didn't ask for: a failure throws and isn't shown. Throws too while a page that they did
 * ask for is loading, since the two would be confused.
 */
function* showUnasked({uuid}: Asked, page: Reply) {
  const {isFetching} = yield* select(({messageDetail}: RootState) => messageDetail)
  if (isFailure(page) || isFetching) throw new Error('Not now.')
  yield* put(getMessageDetailAttempt(true))
  return yield* showPage(Number(uuid), page)
}

/** Loads the newest messages of a conversation into the store. Throws if it should be tried again. */
export const refreshConversation = (threadId: Id, uuid: Id) => loadNewest(getMessageDetail(threadId, uuid), showUnasked)

/** In milliseconds. */
const REFRESH_PAUSE = 1000
const REFRESH_TRIES = 3

/** Loads messages that are missing here, for example those sent from another device of the member. Shows no error. */
export function* refreshQuietly({threadId, uuid}: ReturnType<typeof refreshMessageDetail>) {
  try {
    yield* retry(REFRESH_TRIES, REFRESH_PAUSE, refreshConversation, threadId, uuid)
  } catch {
    // The next opening of the conversation, or the next connection, tries again.
  }
}
