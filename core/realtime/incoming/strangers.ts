import {call, delay, race, take} from 'typed-redux-saga'
import {isGone, refuserOf} from '#/core/api/outcome'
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
import {loadThreads} from './threadPages'
import {together} from './together'

/** The service's answer about a member who isn't in the list of conversations. */
interface Answer {
  /** When it was given, by `localId`. */
  place: number
  /** Null if the two have none. */
  conversation: Conversation | null
}

/** Keyed by the signed-in member and the other one. */
const answers = onePerFacade(() => new Map<string, Answer>())
const keyOf = (self: number, member: number) => `${self} ${member}`

/** In milliseconds. */
const REMEMBERED_FOR = 60_000

/**
 * The conversation for a stanza that arrived at `place`. Null if the two have none, undefined if the service has to be
 * asked.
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
    if (isGone(failure)) return null
    throw failure
  }
  throw new Error('The reply holds no profile.')
}

/**
 * The latest conversations, up to those of the given members, who have just written. After a night in which many wrote,
 * they are on several pages. The first one may have none of them, since the phone knows it already.
 */
const loadThreadsWith = (members: Set<number>) =>
  loadThreads((page, all) => {
    const found = page.filter(({user}) => members.delete(Number(user.uuid)))
    return !members.size || (all.length > page.length && !found.length)
  })

/** The members to find in the next list. */
const wanted = onePerFacade(() => ({members: new Set<number>()}))

function latestThreads(member: number) {
  const next = wanted()
  next.members.add(member)
  return together('conversations with others', () => {
    const {members} = next
    next.members = new Set()
    return loadThreadsWith(members)
  })
}

async function inList(member: number): Promise<Conversation | null> {
  const thread = (await latestThreads(member)).find(({user}) => sameId(user.uuid, member))
  if (!thread || thread.user.link === 'IGNORE') return null
  return {threadId: thread.id, partner: thread.user, isSuper: thread.isSuper && thread.isNotInteract}
}

async function onProfile(member: number): Promise<Conversation | null> {
  const partner = await profileOf(member).catch(failure => {
    // A refusal is an answer too: no retry is needed.
    if (refuserOf(failure)) return null
    throw failure
  })
  const threadId = Number(partner?.myMessageButton?.thread_id) || 0
  return partner && threadId && !partner.isBlocked ? {threadId, partner, isSuper: false} : null
}

const {GET_MESSAGES_SUCCESS, SYNC_MESSAGES_INTO_STORE, ADD_LATER_THREAD_INTO_STORE} = MessageActionsTypes
const listChanges = [GET_MESSAGES_SUCCESS, SYNC_MESSAGES_INTO_STORE, ADD_LATER_THREAD_INTO_STORE]

/** Asks several times: the message may have arrived before the service's list includes its conversation. */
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

/** Asks the service whether the two have a conversation. Only the messages of that member wait for the answer. */
export function* lookUp(self: number, member: number) {
  const box = inbox()
  box.setAside(member)
  try {
    // A first message is never dropped, since it may be the only one.
    yield* askSeldom('conversation with', member, () => persist(() => search(self, member)))
  } finally {
    box.bringBack(member)
  }
}
