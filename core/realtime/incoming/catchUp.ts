import type {Action} from 'redux'
import {buffers, type Task} from 'redux-saga'
import {actionChannel, call, cancel, flush, fork, put, select, take} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {refreshConversation} from '#/core/effects/conversation'
import {carryOut} from '#/core/effects/request'
import type {Message} from '#/core/model/conversation'
import {MessageActionsTypes, resetMessageDetailCache, syncMessagesIntoStore} from '#/core/store/actions/messages'
import {profilPhotoChanged} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {newestFirst} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {appState} from '#/platform/appState'
import {nextActive} from '#/platform/nextActive'
import {awaitBacklog, isKnown} from '../line/backlog'
import {onePerFacade} from '../line/onePerFacade'
import {persist} from '../line/persist'
import {localId} from '../outgoing/localId'
import {outbox} from '../outgoing/outbox'
import {partnerOf} from '../outgoing/unsent'
import {activeChat} from './activeChat'
import {inbox} from './inbox'
import {listEnds, settledExclusions, settledThreads, threadWith} from './partners'
import {loadThreads} from './threadPages'
import {together} from './together'

const {SEND_MESSAGE_XMPP_SUCCESS, UPDATE_UNSENT_MESSAGES} = MessageActionsTypes

/** While a partner keeps writing, no list is ever up to date. */
const MOST_REQUESTS = 3

/**
 * Resolves when the server knows that this device is online, so that everything later reaches it. Throws if it doesn't
 * answer.
 */
function* lineIsRead() {
  const line = VelunoraClient.getInstance().getXmppClient()
  if (!line || !(yield* call(awaitBacklog, line))) throw new Error('The line is down.')
}

/** Waits until everything is handled that had reached the server before its answer to `getList`. */
function* withBacklog<List>(getList: () => Generator<unknown, List>) {
  const list = yield* getList()
  yield* lineIsRead()
  // The service has counted the messages that are held back here. They would be counted again on top of the list.
  yield* call([inbox(), 'caughtUp'])
  return list
}

const partnerIn = ({user}: Message) => Number(user.uuid)

/**
 * The partners whose conversations have changed since `before`, or were deleted. What another reload has taken from the
 * same `answer` is no change.
 */
function changedSince(before: Message[], now: Message[], answer: Message[]) {
  const known = new Set([...before, ...answer])
  const ids = new Set(now.map(({id}) => String(id)))
  return [...now.filter(thread => !known.has(thread)), ...before.filter(({id}) => !ids.has(String(id)))].map(partnerIn)
}

/** For the other lists: the notice of a changed photo may have reached only the member's other devices. */
const changedPhotos = (before: Message[], now: Message[]) =>
  now
    .filter(({user}) =>
      before.some(
        ({user: known}) => sameId(known.uuid, user.uuid) && (known.thumbnail ?? '') !== (user.thumbnail ?? ''),
      ),
    )
    .map(({user}) => profilPhotoChanged(Number(user.uuid), user.thumbnail ?? ''))

/**
 * The latest conversations, down to one that the list already shows as it is now, or past all that it shows: after a
 * night in which many partners wrote, they are on several pages. One that was deleted on another device is on none.
 */
const loadNews = (held: Message[]) =>
  loadThreads(page => {
    const {id, update} = page.at(-1)!
    const newer = held.filter(known => known.update >= update)
    return newer.length === held.length || newer.some(known => sameId(known.id, id))
  })

/**
 * Loads the conversations as the service has them now. What changes meanwhile may be missing from the answer, or be
 * in it already. So a conversation that has changed stays as it is, and the list is requested again.
 */
export function* reloadThreads() {
  // A list that is still loading is older, and would overwrite this one.
  yield* settledThreads()
  /** The partners whose conversations are right, and are kept so by what arrives. */
  const right = new Set<number>()
  for (let request = 1; request <= MOST_REQUESTS; request += 1) {
    const unsent = outbox().messages.map(partnerOf)
    const before = yield* select(({messages}: RootState) => messages.data)
    const messages = yield* withBacklog(() => call(() => together('conversations', () => loadNews(before))))
    const {messages: held, sharedInfo} = yield* select((state: RootState) => state)
    const changed = new Set([...unsent, ...changedSince(before, held.data, messages)])
    const isLast = request === MOST_REQUESTS
    const answered = new Set(messages.map(partnerIn))
    // After the last request the service's count is closer than one that lacks a whole night. On screen nothing is
    // unread anyway.
    function isKept(thread: Message) {
      const partner = partnerIn(thread)
      const isRight = right.has(partner) || !answered.has(partner) || activeChat.get() === partner
      return changed.has(partner) && (!isLast || isRight)
    }
    const kept = held.data.filter(isKept)
    const news = messages.filter(thread => !isKept(thread))
    yield* put(syncMessagesIntoStore(kept.length ? [...kept, ...news].sort(newestFirst) : news, sharedInfo.premium))
    for (const partner of news.map(partnerIn)) right.add(partner)
    yield* carryOut(changedPhotos(held.data, news))
    if ([...changed].every(partner => right.has(partner))) return
  }
}

/** The loads that were started and have not finished. */
const unfinished = onePerFacade(() => new Set<() => Generator>())

function* seeThrough(load: () => Generator) {
  unfinished().add(load)
  yield* call(load)
  unfinished().delete(load)
}

/** Messages that came while the member's list was loading may be missing from it, or be counted twice. */
function* compareThreads() {
  const line = VelunoraClient.getInstance().getXmppClient()
  // The next connection reloads everything anyway.
  if (!line || !isKnown(line)) return
  const passing = yield* actionChannel<Action>([SEND_MESSAGE_XMPP_SUCCESS, UPDATE_UNSENT_MESSAGES], buffers.sliding(1))
  try {
    yield* withBacklog(() => take(listEnds))
    if (!outbox().messages.length && !(yield* flush(passing)).length) return
  } catch {
    // The connection broke: the list may already include messages that the next one delivers.
  } finally {
    passing.close()
  }
  yield* persistInSession(reloadThreads)
}

/**
 * Reloads the conversation on screen, unless the member has done so since. No other conversation, since loading one
 * marks it as read.
 */
function* refreshActiveChat(since: number) {
  const partner = activeChat.get()
  const {cache, messageDetail} = yield* select((state: RootState) => state)
  if (!partner || inbox().hasPageSince(partner, since)) return
  const opened = cache.precacheMessageDetail[String(partner)]
  // If nobody had written when it was opened, it has no id yet. The service then finds it by the partner.
  const thread = opened?.id ? opened : ((yield* threadWith(partner)) ?? opened)
  if (thread) yield* refreshConversation(thread.id, partner)
  // The conversation is being opened for the first time. The service may have sent its page before this connection was
  // open.
  else if (messageDetail.isFetching) throw new Error('The conversation is not here yet.')
}

/** Retries until the session is closed. The next session starts over. */
function* persistInSession(load: () => Generator) {
  const client = VelunoraClient.getInstance()
  yield* persist(load, () => !client.getXmppClient())
}

/** In milliseconds. The rest of a long list takes many requests, and a phone may lose its connection every minute. */
const PHOTOS_STAY_CHECKED = 15 * 60_000

const photoCheck = onePerFacade(() => ({last: 0}))

/**
 * Reloads the list as far as there is news, and beyond that now and then the partners' photos: whoever hides a photo from
 * everybody changes no conversation by it.
 */
function* refreshThreads() {
  const heldThreads = () => select(({messages}: RootState) => messages.data)
  const before = yield* heldThreads()
  yield* persistInSession(reloadThreads)
  const reloaded = yield* heldThreads()
  const reached = reloaded.filter(thread => !before.includes(thread))
  const older = reloaded.filter(({update}) => update < (reached.at(-1)?.update ?? ''))
  const end = older.at(-1)?.update
  if (!end || Date.now() - photoCheck().last < PHOTOS_STAY_CHECKED) return
  yield* persistInSession(function* () {
    const answer = yield* call(() => loadThreads(page => page.at(-1)!.update <= end, reached.length))
    // A photo that has changed since is newer than the answer.
    const unchanged = (yield* heldThreads()).filter(thread => older.includes(thread))
    yield* carryOut(changedPhotos(unchanged, answer))
    photoCheck().last = Date.now()
  })
}

/** Loading a conversation marks it as read, so that waits until the app is in front. Nothing else waits for it then. */
function* refreshWhenSeen(since: number) {
  const refresh = () => persistInSession(() => refreshActiveChat(since))
  if (appState.current() === 'active') return yield* refresh()
  yield* fork(function* () {
    yield* call(nextActive)
    yield* refresh()
  })
}

/**
 * Messages sent while this device was away may have reached only the member's other devices. They never arrive here, so
 * the lists are reloaded.
 */
function* loadAnew() {
  const round = {}
  // New messages wait until the gap in the conversation on screen is filled. Otherwise they would appear right after
  // it.
  inbox().hold(round)
  try {
    // The cached conversations may lack messages now. Only the one on screen is reloaded, the others are dropped.
    yield* put(resetMessageDetailCache(activeChat.get()))
    yield* persistInSession(lineIsRead)
    const since = localId()
    const {data, isFetching} = yield* select(({messages}: RootState) => messages)
    if (data.length || isFetching) yield* fork(refreshThreads)
    yield* refreshWhenSeen(since)
    // First it must be known which members are hidden or blocked, so that nothing from them is shown.
    yield* settledExclusions()
  } finally {
    inbox().release(round)
  }
}

export const checkThreads = () => seeThrough(compareThreads)

const rounds = onePerFacade(() => ({last: undefined as Task | undefined}))

/** Each new connection starts a round and cancels the previous one, which would otherwise keep retrying beside it. */
export function* catchUp() {
  const round = rounds()
  if (round.last) yield* cancel(round.last)
  round.last = yield* fork(seeThrough, loadAnew)
}

/** A sign-in over an open connection cancels the loads that are running, so they are started again. */
export function* resumeCatchUp() {
  if (unfinished().size) yield* catchUp()
}
