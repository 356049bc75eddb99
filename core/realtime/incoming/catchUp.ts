import type {Action} from 'redux'
import {buffers, type Task} from 'redux-saga'
import {actionChannel, call, cancel, flush, fork, put, select, take} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {refreshConversation} from '#/core/effects/conversation'
import {MessageActionsTypes, resetMessageDetailCache, syncMessagesIntoStore} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {appState} from '#/platform/appState'
import {nextActive} from '#/platform/nextActive'
import {awaitBacklog, isKnown} from '../line/backlog'
import {onePerFacade} from '../line/onePerFacade'
import {persist} from '../line/persist'
import {localId} from '../outgoing/localId'
import {outbox} from '../outgoing/outbox'
import {activeChat} from './activeChat'
import {inbox} from './inbox'
import {listEnds, settledExclusions, settledThreads, threadChanges} from './partners'
import {together} from './together'

const {SEND_MESSAGE_XMPP_SUCCESS, UPDATE_UNSENT_MESSAGES} = MessageActionsTypes
const messageChanges = [SEND_MESSAGE_XMPP_SUCCESS, UPDATE_UNSENT_MESSAGES]

/** While messages keep coming, no list is ever up to date. */
const MOST_REQUESTS = 3

/**
 * Resolves when the server knows that this device is online, so that everything later reaches it. Throws if it doesn't
 * answer.
 */
function* lineIsRead() {
  const line = VelunoraClient.getInstance().getXmppClient()
  if (!line || !(yield* call(awaitBacklog, line))) throw new Error('The line is down.')
}

/**
 * Loads a list of the conversations. `isCertain` is false if one of the changes came meanwhile, or the member's own
 * messages are still on their way: the list may or may not include them.
 */
function* watchThreads<List>(changes: string[], getList: () => Generator<unknown, List>) {
  const passing = yield* actionChannel<Action>([...messageChanges, ...changes], buffers.sliding(1))
  try {
    const list = yield* getList()
    yield* lineIsRead()
    // The service has counted the messages that are held back here. They would be counted again on top of the list.
    yield* call([inbox(), 'caughtUp'])
    return {list, isCertain: !outbox().messages.length && !(yield* flush(passing)).length}
  } finally {
    passing.close()
  }
}

/** Loads the conversations as the service has them now. */
export function* reloadThreads() {
  const {sharedInfo} = yield* select((state: RootState) => state)
  // A list that is still loading is older, and would overwrite this one.
  yield* settledThreads()
  const client = VelunoraClient.getInstance()
  const getList = () => call(() => together('conversations', () => client.getMessages({start: 0})))
  for (let request = 1; ; request += 1) {
    const {list, isCertain} = yield* watchThreads(threadChanges, getList)
    if (!isCertain && request < MOST_REQUESTS) continue
    yield* put(syncMessagesIntoStore(list.messages, sharedInfo.premium))
    return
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
  try {
    const {isCertain} = yield* watchThreads([], () => take(listEnds))
    if (isCertain) return
  } catch {
    // The connection broke: the list may already include messages that the next one delivers.
  }
  yield* persistInSession(reloadThreads)
}

/**
 * Reloads the conversation on screen, unless the member has done so since. No other conversation, since loading one
 * marks it as read.
 */
function* refreshActiveChat(since: number) {
  const partner = activeChat.get()
  const {messages, messageDetail} = yield* select((state: RootState) => state)
  if (!partner || inbox().hasPageSince(partner, since)) return
  const {data} = messageDetail
  const thread = sameId(data?.you?.uuid, partner) ? data : messages.data.find(({user}) => sameId(user.uuid, partner))
  if (thread?.id) yield* refreshConversation(thread.id, partner)
  // The conversation is being opened for the first time. The service may have sent its page before this connection was
  // open.
  else if (messageDetail.isFetching) throw new Error('The conversation is not here yet.')
}

/** Retries until the session is closed. The next session starts over. */
function* persistInSession(load: () => Generator) {
  const client = VelunoraClient.getInstance()
  yield* persist(load, () => !client.getXmppClient())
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
    if (data.length || isFetching) yield* fork(persistInSession, reloadThreads)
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
