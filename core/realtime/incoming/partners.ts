import {select, take} from 'typed-redux-saga'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'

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

/**
 * Whether the member has a conversation with that one. What has waited at the server is here before the list is, and
 * without a list nobody can tell.
 */
export function* isPartner(member: number) {
  if (!member) return false
  const {data, error} = yield* settledThreads()
  return Boolean(error) || data.some(({user}) => sameId(user?.uuid, member))
}
