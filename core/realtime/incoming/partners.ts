import {select, take} from 'typed-redux-saga'
import type {Utilisateur} from '#/core/model/member'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {MyProfileActionsTypes} from '#/core/store/actions/myProfile'
import {sameId} from '#/core/store/collections'
import {hasShutOut} from '#/core/store/reducers/blocking'
import type {RootState} from '#/core/store/rootReducer'

const {GET_MESSAGES_SUCCESS, GET_MESSAGES_FAIL} = MessageActionsTypes
const {DELETE_MESSAGES_SUCCESS, UPDATE_REPLY_MESSAGE} = MessageActionsTypes
const {GET_MESSAGE_DETAIL_SUCCESS, GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS} = MessageActionsTypes
const {GET_MYPROFILE_SUCCESS, GET_MYPROFILE_FAIL} = MyProfileActionsTypes

/** After each of these the list of conversations is no longer loading. */
export const listEnds = [GET_MESSAGES_SUCCESS, GET_MESSAGES_FAIL]

/** What changes the list of conversations besides their messages. Loading a conversation marks it as read. */
export const threadChanges = [
  DELETE_MESSAGES_SUCCESS,
  GET_MESSAGE_DETAIL_SUCCESS,
  GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS,
  UPDATE_REPLY_MESSAGE,
]

/** The list of conversations, once it isn't loading any more. */
export function* settledThreads() {
  const {isFetching} = yield* select(({messages}: RootState) => messages)
  if (isFetching) yield* take(listEnds)
  return yield* select(({messages}: RootState) => messages)
}

/** Waits until the lists that say whom the member has hidden or blocked are no longer loading. */
export function* settledExclusions() {
  const {isFetching, monprofil} = yield* select((state: RootState) => state.monprofil)
  if (isFetching && !monprofil.uuid) yield* take([GET_MYPROFILE_SUCCESS, GET_MYPROFILE_FAIL])
  yield* settledThreads()
}

/** The partner's entry in the list of conversations. If there are several, `named` selects one. */
export function* threadWith(member: number, named = 0) {
  const {data} = yield* select(({messages}: RootState) => messages)
  const theirs = data.filter(({user}) => sameId(user?.uuid, member))
  return theirs.find(({id}) => sameId(id, named)) ?? theirs[0]
}

/** The conversation with a partner, according to the service. */
export interface Conversation {
  threadId: number
  partner: Utilisateur
  /** It began with a super invitation that the member hasn't answered yet. */
  isSuper: boolean
}

/**
 * The conversation with that member, if the phone has it. If there are several, the member's stanza selects one by
 * `named`.
 */
export function* heldConversation(member: number, named = 0) {
  const thread = yield* threadWith(member, named)
  if (thread) return {threadId: Number(thread.id), partner: thread.user, isSuper: false} as Conversation
  const opened = yield* select(({cache}: RootState) => cache.precacheMessageDetail[String(member)])
  return opened?.id && opened.you
    ? ({threadId: opened.id, partner: opened.you, isSuper: false} as Conversation)
    : undefined
}

/**
 * That member as the service last described them in a conversation. A member whom the signed-in one has blocked is
 * marked there. The list has only the latest conversations, so an opened one counts too.
 */
function* knownPartner(member: number) {
  const thread = yield* threadWith(member)
  const {cache} = yield* select((state: RootState) => state)
  return thread?.user ?? cache.precacheMessageDetail[String(member)]?.you
}

/** Whether the signed-in member has hidden the given one. */
export function* isHidden(member: unknown) {
  const {monprofil} = yield* select((state: RootState) => state.monprofil)
  return Boolean(monprofil?.revertProfiles?.some(hidden => sameId(hidden, member)))
}

/** Only counts without a conversation: if one has begun since, the refusal no longer holds. */
const isRefused = ({refusedContactRequests}: RootState, member: number) =>
  Boolean(refusedContactRequests.data?.some(({from}) => sameId(from?.uuid, member)))

/** Whether everything from that member is ignored: they are hidden, blocked, reported or refused. */
export function* isShutOut(member: number) {
  const state = yield* select((state: RootState) => state)
  // A member who had closed the account may have opened it again.
  const isSilenced = hasShutOut(state, member) && !state.closedAccounts.includes(member)
  if (isSilenced || (yield* isHidden(member))) return true
  const partner = yield* knownPartner(member)
  return partner ? partner.link === 'IGNORE' : isRefused(state, member)
}

/**
 * Whether that member may get something directly from this phone, past the service, which would refuse it to members
 * who are shut out. Undefined as long as it isn't known whether they are.
 */
export function* mayBeTold(member: number) {
  const state = yield* select((state: RootState) => state)
  const {isFetching, monprofil} = state.monprofil
  const areHiddenKnown = !isFetching || Boolean(monprofil.uuid)
  if (!areHiddenKnown || !(yield* knownPartner(member))) return undefined
  // Nobody reads it at a closed account.
  return !hasShutOut(state, member) && !(yield* isShutOut(member))
}
