import {select, take} from 'typed-redux-saga'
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

/** That member, as the list of conversations has them. */
export function* listedPartner(member: number) {
  const {data} = yield* select(({messages}: RootState) => messages)
  return data.find(({user}) => sameId(user?.uuid, member))?.user
}

/** Whether the member has hidden that one. */
export function* isHidden(member: unknown) {
  const {monprofil} = yield* select((state: RootState) => state.monprofil)
  return Boolean(monprofil?.revertProfiles?.some(hidden => sameId(hidden, member)))
}

/** Whether the member wants to hear nothing from that one: they are hidden, blocked or reported. */
export function* isShutOut(member: number) {
  const state = yield* select((state: RootState) => state)
  return hasShutOut(state, member) || (yield* isHidden(member)) || (yield* listedPartner(member))?.link === 'IGNORE'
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
