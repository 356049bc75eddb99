import {call, delay, fork, race, select, take} from 'typed-redux-saga'
import {RequestFailure} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {hostOf} from '#/core/config/hostOf'
import type {Utilisateur} from '#/core/model/member'
import {getMessages, MessageActionsTypes} from '#/core/store/actions/messages'
import {knownFields, sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {onePerFacade} from '../line/onePerFacade'
import {askSeldom} from './askSeldom'
import type {ServiceEvent} from './event'
import type {ReceivedChat, Who} from './gate'

const {GET_MESSAGES_SUCCESS, GET_MESSAGES_FAIL} = MessageActionsTypes

/** Either way, the list of conversations has loaded. */
export const listEnds = [GET_MESSAGES_SUCCESS, GET_MESSAGES_FAIL]

/** The list of conversations, once it isn't loading any more. */
export function* settledThreads() {
  const {isFetching} = yield* select(({messages}: RootState) => messages)
  if (isFetching) yield* take(listEnds)
  return yield* select(({messages}: RootState) => messages)
}

/** Whether the member has hidden that one. */
export function* isHidden(member: unknown) {
  const {monprofil} = yield* select((state: RootState) => state.monprofil)
  return Boolean(monprofil?.revertProfiles?.some(hidden => sameId(hidden, member)))
}

/** Whether the conversation of that number is with somebody else. Anybody can write any number. */
export function* isAnothers(threadId: number, partner: number) {
  const {messages, cache} = yield* select((state: RootState) => state)
  const opened = Object.entries(cache.precacheMessageDetail)
  const partners = [
    ...messages.data.flatMap(({id, user}) => (sameId(id, threadId) ? user?.uuid : [])),
    ...opened.flatMap(([uuid, {id}]) => (sameId(id, threadId) ? uuid : [])),
  ]
  return partners.length > 0 && !partners.some(uuid => sameId(uuid, partner))
}

/** In milliseconds: a call must ring, and what comes behind it is waiting. */
const QUESTION_LIMIT = 5000
const REMEMBERED_FOR = 60_000

interface Answer {
  at: number
  /** No answer says nothing. */
  isCertain: boolean
  partner?: Utilisateur
  threadId: number
}

const answers = onePerFacade(() => new Map<number, Answer>())

/** Asks the service who that is, and for the conversation with them. */
function* lookUp(member: number) {
  const held = answers().get(member)
  if (held && Date.now() - held.at < REMEMBERED_FOR) return held
  const answer: Answer = {at: Date.now(), isCertain: false, threadId: 0}
  answers().set(member, answer)
  try {
    const {partner} = yield* race({
      partner: call([VelunoraClient.getInstance(), 'getProfil'], {uuid: member, preload: true}),
      late: delay(QUESTION_LIMIT),
    })
    const threadId = Number(partner?.myMessageButton?.thread_id) || 0
    Object.assign(answer, {isCertain: Boolean(partner), partner: partner ?? undefined, threadId})
  } catch (failure) {
    answer.isCertain = failure instanceof RequestFailure && failure.response?.status === 404
  }
  return answer
}

/** A picture from elsewhere would tell its owner who looks at it, and when. */
function* ownPicture(address?: string) {
  const {monprofil, sharedInfo} = yield* select((state: RootState) => state)
  const host = hostOf(monprofil.monprofil?.thumbnail || sharedInfo.thumbnail)
  return host && hostOf(address) === host ? address : undefined
}

const asKnown = ({name, thumbnail, online, isHijab}: Utilisateur): Who => ({name, thumbnail, online, isHijab})

/** What the service has told of a member. */
function* known(member: number) {
  const {messages, cache} = yield* select((state: RootState) => state)
  const listed = messages.data.find(({user}) => sameId(user?.uuid, member))?.user
  const partner = listed ?? cache.precacheMessageDetail[String(member)]?.you
  return partner && asKnown(partner)
}

/**
 * Who has written, as the service has told of them, and in which conversation. Nothing if the two have none, or if
 * somebody calls without one.
 */
export function* introduce(chat: ReceivedChat) {
  const {speaker, partner, threadId, isCopy, said, who} = chat
  if (speaker === 'service' || isCopy) return chat
  const partnerKnown = yield* known(partner)
  const isForged = 'isSuper' in said && (yield* isAnothers(threadId, partner))
  if (isForged) yield* fork(askSeldom, getMessages())
  if (isForged || (said.type === 'call' && said.call)) {
    const answer = yield* lookUp(partner)
    if (answer.partner && answer.threadId) return {...chat, who: asKnown(answer.partner), threadId: answer.threadId}
    return isForged || answer.isCertain || !partnerKnown ? undefined : {...chat, who: partnerKnown}
  }
  const thumbnail = yield* ownPicture(who.thumbnail)
  const revealed = said.type === 'reveal_photo' && thumbnail ? {thumbnail} : {}
  return {...chat, who: {...who, thumbnail, ...knownFields(partnerKnown ?? {}), ...revealed}}
}

/** The same for news that comes from a member's own number. */
export function* introduceEvent({profile_from, ...event}: ServiceEvent, speaker: number) {
  const who = yield* known(speaker)
  const name = who?.name ?? profile_from?.name ?? event.pseudo_from
  const thumbnail = who ? who.thumbnail : yield* ownPicture(profile_from?.thumbnail ?? event.avatar)
  const {header, thumbnail_blur, thumbnail_clean, primary_photo, ...profile} = profile_from ?? {}
  const about = {pseudo_from: name, avatar: thumbnail}
  return {...event, ...about, ...(profile_from && {profile_from: {...profile, name, thumbnail}})}
}
