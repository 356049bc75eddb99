import {buffers} from 'redux-saga'
import {actionChannel, call, delay, flush, put, race, retry, select, take} from 'typed-redux-saga'
import {isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {MessageDetail, MessageParams, type MessagesThread} from '#/core/model/conversation'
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
import {detailOf, isCounted, isSameMessage, servedOf} from '#/core/store/reducers/messageCache'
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
/** For a conversation in which much was said since it was loaded. */
const LARGE_PAGE_SIZE = 100
/** From page to page, so that two of them have a message in common. */
const STEP = PAGE_SIZE - 1

/** The message that passes through the store, if it is one of that conversation. A reaction only changes another. */
function messageIn({type, data}: Passing, partner: unknown): MessageDetail | [] {
  if (type === SHOW_REFUSED_MESSAGE || typeof data !== 'object' || data.options?.feeling) return []
  if (data instanceof MessageDetail) return sameId(data.to, partner) ? data : []
  const {from, callState} = data
  return typeof from === 'object' && !callState && sameId(from.uuid, partner) ? detailOf(data, from) : []
}

/**
 * The service may repeat a message that was sent twice: its older place is the right one. And it may not know yet what
 * is on its way to it: `recent` are such messages, by the ids that this device has given them in order.
 */
function complete(page: MessagesThread, recent: MessageDetail[]): MessagesThread {
  const inOrder = recent.sort((one, other) => one.id! - other.id!)
  const isKnown = (message: MessageDetail) => page.messages.some(isSameMessage(message))
  // If the page has a sender's later message, the service has the earlier ones too, even if not on this page.
  const newer = inOrder.filter(
    ({from}, place) => !inOrder.slice(place).some(later => later.from === from && isKnown(later)),
  )
  const oldestFirst = [...page.messages].reverse().concat(newer)
  return {...page, messages: unionBy(({id, options}) => options?.uuid || id, oldestFirst).reverse()}
}

/** Those that the service may not know yet: they are shown, but it doesn't count them. */
function* unsentTo(partner: unknown) {
  const own = Number(yield* stored('uuid'))
  return yield* call([outbox(), 'waitingFor'], own, Number(partner))
}

/**
 * The page that follows the messages shown, `start` in number. The service counts otherwise than a screen does: it has
 * messages that are still on their way here, and knows nothing of some notices. So the page must overlap with those shown.
 */
function* olderPage({threadId, uuid, start}: Asked) {
  const client = VelunoraClient.getInstance()
  const unsent = yield* unsentTo(uuid)
  const {cache} = yield* select((state: RootState) => state)
  const shown = (cache.precacheMessageDetail[String(uuid)]?.messages ?? []).slice(0, start)
  const isShown = (message: MessageDetail) => shown.some(isSameMessage(message))
  // A screen may show more messages than the store holds: then only their number tells where to go on.
  const last = shown.length === start ? shown.at(-1) : undefined
  let from = Math.max(0, start - unsent.length - 1)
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
      // So many new messages have come that this page holds nothing older: ask further back.
      from += STEP
    } else return complete({...page, messages}, [])
  }
}

/**
 * The newest messages: a page of them, or a large one if the conversation is held and that page doesn't reach back to what
 * the service has given of it before. With a gap between the two, those who read further up would lose their place.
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

/** The newest page, with what the member has written while it was on its way, and the moment when it was asked for. */
function* newestPage(asked: Asked) {
  const partner = Number(asked.uuid)
  const passing = yield* actionChannel<Passing>(
    [SEND_MESSAGE_SUCCESS, SEND_MESSAGE_XMPP_SUCCESS, SHOW_REFUSED_MESSAGE],
    buffers.expanding(),
  )
  try {
    const written = (yield* unsentTo(partner)).map(shownMessage)
    const place = localId()
    const page = yield* newestMessages(asked)
    if (isFailure(page)) return {place, page}
    const passed = yield* flush(passing)
    const refused = passed.flatMap(action => (action.type === SHOW_REFUSED_MESSAGE ? action.data : []))
    const recent = [...written, ...passed.flatMap(action => messageIn(action, partner))]
    const whole = complete(
      page,
      recent.filter(message => !refused.some(isSameMessage(message))),
    )
    const isNew = (message: MessageDetail) => isCounted(message) && !page.messages.some(isSameMessage(message))
    return {place, page: {...whole, numberOfNewMessage: whole.messages.filter(isNew).length}}
  } finally {
    passing.close()
  }
}

/**
 * Shows the page, unless it has GIFs: then it is shown with their pictures, or once it is certain that there are none. Says
 * whether it is there.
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

/** Throws if another page has come meanwhile: that one gets the GIFs then, and this one is never shown. */
function* awaitGifs() {
  const {news} = yield* race({
    news: take([SYNC_MESSAGE_DETAIL_INTO_STORE, GET_MESSAGE_DETAIL_SUCCESS, GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS]),
    // Without a limit, who leaves the conversation before its GIFs are there would hear no more of the partner.
    isLeft: delay(2 * GIFS_LIMIT),
  })
  if (news && news.type !== SYNC_MESSAGE_DETAIL_INTO_STORE) throw new Error('Another page was faster.')
}

/** Messages that come meanwhile find their place when the page is there. */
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
    // The page may have overtaken messages that are on it, and others behind them.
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

/** The member hasn't asked for it, and hears nothing of a failure. A page that they wait for must not be taken for this one. */
function* showUnasked({uuid}: Asked, page: Reply) {
  const {isFetching} = yield* select(({messageDetail}: RootState) => messageDetail)
  if (isFailure(page) || isFetching) throw new Error('Not now.')
  yield* put(getMessageDetailAttempt(true))
  return yield* showPage(Number(uuid), page)
}

/** Loads the newest messages of a conversation into the store. Throws where it is worth another try. */
export const refreshConversation = (threadId: Id, uuid: Id) => loadNewest(getMessageDetail(threadId, uuid), showUnasked)

/** In milliseconds. */
const REFRESH_PAUSE = 1000
const REFRESH_TRIES = 3

/** What is missing here, as what another device of the member has sent, comes without a word. */
export function* refreshQuietly({threadId, uuid}: ReturnType<typeof refreshMessageDetail>) {
  try {
    yield* retry(REFRESH_TRIES, REFRESH_PAUSE, refreshConversation, threadId, uuid)
  } catch {
    // The next opening, or the next line, asks again.
  }
}
