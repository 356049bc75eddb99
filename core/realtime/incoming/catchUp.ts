import type {Action} from 'redux'
import {buffers, type Task} from 'redux-saga'
import {actionChannel, call, cancel, flush, fork, put, select, take} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {refreshConversation} from '#/core/effects/conversation'
import {MessageActionsTypes, resetMessageDetailCache, syncMessagesIntoStore} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {awaitBacklog, isKnown} from '../line/backlog'
import {onePerFacade} from '../line/onePerFacade'
import {persist} from '../line/persist'
import {localId} from '../outgoing/localId'
import {activeChat} from './activeChat'
import {inbox} from './inbox'
import {listEnds, settledExclusions, settledThreads} from './partners'

/** While messages pour in, the list is never up to date. */
const MOST_REQUESTS = 3

/** The server knows by then that this device is there, and gives it whatever comes after. */
function* lineIsRead() {
  const line = VelunoraClient.getInstance().getXmppClient()
  if (!line || !(yield* call(awaitBacklog, line))) throw new Error('The line is down.')
}

/**
 * Gets a list of the conversations, and says whether messages came while it was on its way: nobody knows then whether it
 * has counted them.
 */
function* watchArrivals<List>(getList: () => Generator<unknown, List>) {
  const passing = yield* actionChannel<Action>(MessageActionsTypes.SEND_MESSAGE_XMPP_SUCCESS, buffers.sliding(1))
  try {
    const list = yield* getList()
    yield* lineIsRead()
    return {list, isCertain: !(yield* flush(passing)).length && !inbox().hasMessages}
  } finally {
    passing.close()
  }
}

/** The conversations as the service has them now. */
export function* reloadThreads() {
  const {sharedInfo} = yield* select((state: RootState) => state)
  // A list that is loading is older, and would take the place of this one.
  yield* settledThreads()
  const client = VelunoraClient.getInstance()
  for (let request = 1; ; request += 1) {
    const {list, isCertain} = yield* watchArrivals(() => call([client, 'getMessages'], {start: 0}))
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

/** What has come while the member's list was loading may be missing on it, or be counted twice. */
function* compareThreads() {
  const line = VelunoraClient.getInstance().getXmppClient()
  // The next connection reloads everything anyway.
  if (!line || !isKnown(line)) return
  try {
    const {isCertain} = yield* watchArrivals(() => take(listEnds))
    if (isCertain) return
  } catch {
    // The line has broken: what the next one brings may be on the list.
  }
  yield* persistInSession(reloadThreads)
}

/** The conversation on screen, unless the member has loaded it since. Whatever is loaded counts as read: no other is. */
function* refreshActiveChat(since: number) {
  const partner = activeChat.get()
  const {messages, messageDetail} = yield* select((state: RootState) => state)
  if (!partner || inbox().hasPageSince(partner, since)) return
  const {data} = messageDetail
  const thread = sameId(data?.you?.uuid, partner) ? data : messages.data.find(({user}) => sameId(user.uuid, partner))
  if (thread?.id) yield* refreshConversation(thread.id, partner)
  // It is being opened for the first time, and its page may have left the service before this line was up.
  else if (messageDetail.isFetching) throw new Error('The conversation is not here yet.')
}

/** Until the session is closed; the next one starts over. */
function* persistInSession(load: () => Generator) {
  const client = VelunoraClient.getInstance()
  yield* persist(load, () => !client.getXmppClient())
}

/** While this device was away, messages went to the member's others alone, and will never come over the line. */
function* loadAnew() {
  const round = {}
  // What comes now would stand behind a gap in the conversation on screen until that is filled up.
  inbox().hold(round)
  try {
    // What is held of the conversations has gaps now, of which nobody will ever know. Only that on screen is filled up.
    yield* put(resetMessageDetailCache(activeChat.get()))
    yield* persistInSession(lineIsRead)
    const since = localId()
    const {data, isFetching} = yield* select(({messages}: RootState) => messages)
    if (data.length || isFetching) yield* fork(persistInSession, reloadThreads)
    yield* persistInSession(() => refreshActiveChat(since))
    // Nobody must be heard whom the member has hidden or blocked.
    yield* settledExclusions()
  } finally {
    inbox().release(round)
  }
}

export const checkThreads = () => seeThrough(compareThreads)

const rounds = onePerFacade(() => ({last: undefined as Task | undefined}))

/** Each new line begins a round, and ends the one before: that would go on trying beside it. */
export function* catchUp() {
  const round = rounds()
  if (round.last) yield* cancel(round.last)
  round.last = yield* fork(seeThrough, loadAnew)
}

/** A sign-in over an open line ends whatever is under way. */
export function* resumeCatchUp() {
  if (unfinished().size) yield* catchUp()
}
