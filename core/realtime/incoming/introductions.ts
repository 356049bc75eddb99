import {call, delay, fork, race, select} from 'typed-redux-saga'
import {RequestFailure} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {hostOf} from '#/core/config/hostOf'
import type {Utilisateur} from '#/core/model/member'
import {getMessages} from '#/core/store/actions/messages'
import {knownFields} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {onePerFacade} from '../line/onePerFacade'
import {askSeldom} from './askSeldom'
import type {ServiceEvent} from './event'
import type {Heard, ReceivedChat, Who} from './gate'
import {inbox} from './inbox'
import {isAnothers, isShutOut, listedPartner} from './partners'
import {isCallStep, type Said} from './said'

/** In milliseconds: a call must ring, and what else that member says is waiting. */
const QUESTION_LIMIT = 5000
const REMEMBERED_FOR = 60_000

/** What the service has said of somebody who speaks. */
interface Answer {
  asker: number
  at: number
  /** They stood in its list before. */
  wasNamed: boolean
  /** Null if there is no such member, nothing as long as it hasn't answered. */
  profile?: Utilisateur | null
}

const answers = onePerFacade(() => new Map<number, Answer>())

function* answerAbout(member: number) {
  const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const answer = answers().get(member)
  return answer?.asker === Number(uuid) ? answer : undefined
}

const isRecent = (answer?: Answer) => Boolean(answer && Date.now() - answer.at < REMEMBERED_FOR)

const threadWith = (answer?: Answer) => Number(answer?.profile?.myMessageButton?.thread_id) || 0

/** What the service has told of a member. Whoever spoke while it was silent stands in the list as they call themselves. */
function* named(member: number) {
  const answer = yield* answerAbout(member)
  const isOwnWord = answer && !answer.wasNamed && !answer.profile
  if (isOwnWord) return undefined
  return (yield* listedPartner(member)) ?? ((isRecent(answer) && answer?.profile) || undefined)
}

/** What one member says to the other. The rest is for the service, or for it to confirm. */
const betweenTwo = ['message', 'feeling', 'reveal_photo', 'call', 'virtualdate', 'ephemeral_capture']
export const isBetweenTwo = ({type}: Said) => betweenTwo.includes(type)

/** The later steps don't wait for the service once more: a call that is over has to end. */
const begins = (said: Said) => said.type === 'call' && said.call?.action === 'new'

/** The conversation that is meant. A virtual date names it too. */
const threadOf = ({said, threadId}: ReceivedChat) => (said.type === 'virtualdate' ? said.date.thread : threadId)

/**
 * Whether the service has to say first who that is: somebody it hasn't named yet, somebody who calls, or who names the
 * conversation with another.
 */
export function* isToBeAskedAbout({speaker, chat, event}: Heard) {
  const words = chat && isBetweenTwo(chat.said) ? chat : undefined
  if (speaker === 'service' || !(event || words)) return false
  if (isRecent(yield* answerAbout(speaker)) || (yield* isShutOut(speaker))) return false
  if (!(yield* named(speaker)) || (words && begins(words.said))) return true
  return words ? yield* isAnothers(threadOf(words), speaker) : false
}

async function profileOf(uuid: number) {
  try {
    return (await VelunoraClient.getInstance().getProfil({uuid, preload: true})) ?? undefined
  } catch (failure) {
    return failure instanceof RequestFailure && failure.response?.status === 404 ? null : undefined
  }
}

/** Asks the service about a member. What they say waits for the answer, and nobody else does. */
export function* askAbout(member: number) {
  const box = inbox()
  box.setAside(member)
  try {
    const {uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
    const before = yield* answerAbout(member)
    const wasNamed = Boolean(yield* named(member))
    const {profile} = yield* race({profile: call(profileOf, member), late: delay(QUESTION_LIMIT)})
    const known = profile === undefined ? before?.profile : profile
    answers().set(member, {asker: Number(uuid), at: Date.now(), wasNamed, profile: known})
  } finally {
    box.bringBack(member)
  }
}

/** Whether the service doesn't know them, or knows that the member has blocked them. Of those in its list that tells. */
function* isTurnedAway(member: number) {
  const answer = yield* answerAbout(member)
  if (!isRecent(answer) || answer?.wasNamed) return false
  return answer?.profile === null || Boolean(answer?.profile?.isBlocked)
}

/** A picture from elsewhere would tell its owner who looks at it, and when. */
function* ownPicture(address?: string) {
  const {monprofil, sharedInfo} = yield* select((state: RootState) => state)
  const host = hostOf(monprofil.monprofil?.thumbnail || sharedInfo.thumbnail)
  return host && hostOf(address) === host ? address : undefined
}

const asKnown = ({name, thumbnail, online, isHijab}: Utilisateur): Who => ({name, thumbnail, online, isHijab})

/** Where it belongs; 0 if the two have no conversation for it. */
function* placeOf(chat: ReceivedChat) {
  const {partner, said} = chat
  const isForged = yield* isAnothers(threadOf(chat), partner)
  if (isForged) yield* fork(askSeldom, getMessages())
  if (!isForged && !isCallStep(said)) return threadOf(chat)
  const answer = yield* answerAbout(partner)
  const isListed = !answer || (answer.wasNamed && answer.profile === undefined)
  return threadWith(answer) || (isListed && !isForged ? threadOf(chat) : 0)
}

/**
 * Who has written, as the service has told of them, and in which conversation. Nothing if they name that of another, or
 * call, and the two have none.
 */
export function* introduce(chat: ReceivedChat) {
  const {speaker, partner, isCopy, said, who} = chat
  if (speaker === 'service' || isCopy || !isBetweenTwo(said)) return chat
  if (yield* isTurnedAway(partner)) return undefined
  const threadId = yield* placeOf(chat)
  if (!threadId && (isCallStep(said) || threadOf(chat))) return undefined
  const profile = yield* named(partner)
  const thumbnail = yield* ownPicture(who.thumbnail)
  const revealed = said.type === 'reveal_photo' && thumbnail ? {thumbnail} : {}
  const news = chat.news && {...chat.news, id_thread: threadId || undefined}
  return {
    ...chat,
    threadId,
    news,
    who: {...who, thumbnail, ...knownFields(profile ? asKnown(profile) : {}), ...revealed},
  }
}

/** The same for news that comes from a member's own number. */
export function* introduceEvent({profile_from, id_thread, thread_id, ...event}: ServiceEvent, speaker: number) {
  if (yield* isTurnedAway(speaker)) return undefined
  const known = yield* named(speaker)
  const name = known?.name ?? profile_from?.name ?? event.pseudo_from
  const thumbnail = known ? known.thumbnail : yield* ownPicture(profile_from?.thumbnail ?? event.avatar)
  const {header, thumbnail_blur, thumbnail_clean, primary_photo, ...profile} = profile_from ?? {}
  const thread = id_thread ?? thread_id
  const isTheirs = thread && !(yield* isAnothers(thread, speaker))
  return {
    ...event,
    ...(isTheirs && {id_thread: thread, thread_id: thread}),
    ...{pseudo_from: name, avatar: thumbnail},
    ...(profile_from && {profile_from: {...profile, name, thumbnail}}),
  }
}
