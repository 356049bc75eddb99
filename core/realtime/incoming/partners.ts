import {select, take} from 'typed-redux-saga'
import type {Utilisateur} from '#/core/model/member'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {MyProfileActionsTypes} from '#/core/store/actions/myProfile'
import {sameId} from '#/core/store/collections'
import {hasShutOut} from '#/core/store/reducers/blocking'
import type {RootState} from '#/core/store/rootReducer'

const {GET_MESSAGES_SUCCESS, GET_MESSAGES_FAIL} = MessageActionsTypes
const {GET_MYPROFILE_SUCCESS, GET_MYPROFILE_FAIL} = MyProfileActionsTypes

/** Either way, the list of conversations has loaded. */
export const listEnds = [GET_MESSAGES_SUCCESS, GET_MESSAGES_FAIL]

/** The list of conversations, once it isn't loading any more. */
export function* settledThreads() {
  const {isFetching} = yield* select(({messages}: RootState) => messages)
  if (isFetching) yield* take(listEnds)
  return yield* select(({messages}: RootState) => messages)
}

/** Resolves once it is known whom the member has hidden or blocked, as far as that is being loaded. */
export function* settledExclusions() {
  const {isFetching, monprofil} = yield* select((state: RootState) => state.monprofil)
  if (isFetching && !monprofil.uuid) yield* take([GET_MYPROFILE_SUCCESS, GET_MYPROFILE_FAIL])
  yield* settledThreads()
}

/** A partner's line in the list of conversations. Where the two have several, `named` tells which one is meant. */
export function* threadWith(member: number, named = 0) {
  const {data} = yield* select(({messages}: RootState) => messages)
  const theirs = data.filter(({user}) => sameId(user?.uuid, member))
  return theirs.find(({id}) => sameId(id, named)) ?? theirs[0]
}

/** The conversation with a partner, as the service has told of it. */
export interface Conversation {
  threadId: number
  partner: Utilisateur
  /** It began with a super invitation, which the member has yet to answer. */
  isSuper: boolean
}

/** The conversation with that member, if the phone holds it. Theirs to say is only which of several they mean. */
export function* heldConversation(member: number, named = 0) {
  const thread = yield* threadWith(member, named)
  if (thread) return {threadId: Number(thread.id), partner: thread.user, isSuper: false} as Conversation
  const opened = yield* select(({cache}: RootState) => cache.precacheMessageDetail[String(member)])
  return opened?.id && opened.you
    ? ({threadId: opened.id, partner: opened.you, isSuper: false} as Conversation)
    : undefined
}

/** Whether the member has hidden that one. */
export function* isHidden(member: unknown) {
  const {monprofil} = yield* select((state: RootState) => state.monprofil)
  return Boolean(monprofil?.revertProfiles?.some(hidden => sameId(hidden, member)))
}

/** A conversation that has begun all the same counts for more. */
const isRefused = ({refusedContactRequests}: RootState, member: number) =>
  Boolean(refusedContactRequests.data?.some(({from}) => sameId(from?.uuid, member)))

/** Whether the member wants to hear nothing from that one: they are hidden, blocked, reported or refused. */
export function* isShutOut(member: number) {
  const state = yield* select((state: RootState) => state)
  // Who had closed the account may be back.
  const isSilenced = hasShutOut(state, member) && !state.closedAccounts.includes(member)
  if (isSilenced || (yield* isHidden(member))) return true
  const thread = yield* threadWith(member)
  return thread ? thread.user.link === 'IGNORE' : isRefused(state, member)
}
