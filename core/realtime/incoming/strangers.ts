import {call, delay, race, take} from 'typed-redux-saga'
import {type Failure, RequestFailure} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {pauses} from '#/core/config/pauses'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import {onePerFacade} from '../line/onePerFacade'
import {persist} from '../line/persist'
import {localId} from '../outgoing/localId'
import {askSeldom} from './askSeldom'
import {inbox} from './inbox'
import {type Conversation, heldConversation, settledThreads} from './partners'

/** What the service has said of somebody who isn't in the member's list. */
interface Answer {
  /** By `localId`. */
  place: number
  /** Null: the two have none. */
  conversation: Conversation | null
}

/** By the signed-in member and the other one. */
const answers = onePerFacade(() => new Map<string, Answer>())
const keyOf = (self: number, member: number) => `${self} ${member}`

/** In milliseconds. */
const REMEMBERED_FOR = 60_000

/**
 * The conversation to which something belongs that came at `place`. Null if the two have none, nothing if the service has to
 * be asked.
 */
export function* conversationOf(self: number, member: number, {threadId = 0, place = 0}) {
  const held = yield* heldConversation(member, threadId)
  if (held) return held
  const answer = answers().get(keyOf(self, member))
  if (!answer) return undefined
  const isRecent = answer.conversation ? Date.now() - answer.place < REMEMBERED_FOR : answer.place > place
  return isRecent ? answer.conversation : undefined
}

const client = () => VelunoraClient.getInstance()

/** The member's profile; null if the service has none for this member. */
export async function profileOf(uuid: number) {
  try {
    const profile = await client().getProfil({uuid, preload: true})
    if (profile) return profile
  } catch (failure) {
    if (failure instanceof RequestFailure && failure.response?.status === 404) return null
    throw failure
  }
  throw new Error('The reply holds no profile.')
}

/** Whoever has just written is on the first page. */
async function inList(member: number): Promise<Conversation | null> {
  const {messages} = await client().getMessages({start: 0})
  const thread = messages.find(({user}) => sameId(user.uuid, member))
  if (!thread || thread.user.link === 'IGNORE') return null
  return {threadId: thread.id, partner: thread.user, isSuper: thread.isSuper && thread.isNotInteract}
}

async function onProfile(member: number): Promise<Conversation | null> {
  const partner = await profileOf(member).catch((failure: Failure) => {
    // That is an answer too: nobody waits for another.
    if (failure.response) return null
    throw failure
  })
  const threadId = Number(partner?.myMessageButton?.thread_id) || 0
  return partner && threadId && !partner.isBlocked ? {threadId, partner, isSuper: false} : null
}

const {GET_MESSAGES_SUCCESS, SYNC_MESSAGES_INTO_STORE, ADD_LATER_THREAD_INTO_STORE} = MessageActionsTypes
const listChanges = [GET_MESSAGES_SUCCESS, SYNC_MESSAGES_INTO_STORE, ADD_LATER_THREAD_INTO_STORE]

/** The message may have overtaken the service's own record of it: a first "no" isn't the last word. */
function* search(self: number, member: number) {
  for (const ask of [inList, onProfile, inList]) {
    yield* settledThreads()
    if (yield* heldConversation(member)) return
    const conversation = yield* call(ask, member)
    answers().set(keyOf(self, member), {place: localId(), conversation})
    if (conversation) return
    yield* race({pause: delay(pauses.retry), change: take(listChanges)})
  }
}

/** Asks the service whether the two have a conversation. What that member says waits for it, and nobody else does. */
export function* lookUp(self: number, member: number) {
  const box = inbox()
  box.setAside(member)
  try {
    // First words are never given up: who has written them may have nothing else to say.
    yield* askSeldom('conversation with', member, () => persist(() => search(self, member)))
  } finally {
    box.bringBack(member)
  }
}
