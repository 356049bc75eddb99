/*
 * Loads the five member lists of the discovery screens, each through its own watcher. A request
 * announces the attempt, asks the client for a page, drops the members that withoutShutOut rejects
 * and puts the rest into the store. A change of the profile photo repeats it. The recommended list
 * and the reverse matches depend on each other: whichever arrives, the reverse matches lose the
 * members already recommended, except when a later recommended page comes in.
 */
import type {Action} from 'redux'
import {put, select} from 'typed-redux-saga'
import type {Utilisateur} from '#/core/model/member'
import {
  DiscoveryActionsTypes,
  getDiscoveryGetUsersAttempt,
  getDiscoveryGetUsersError,
  getDiscoveryGetUsersSuccess,
  getNearOnlineUsersAttempt,
  getNearOnlineUsersError,
  getNearOnlineUsersSuccess,
  getRecentRegisteredUsersAttempt,
  getRecentRegisteredUsersError,
  getRecentRegisteredUsersSuccess,
  getRecommendUsersAttempt,
  getRecommendUsersError,
  getRecommendUsersSuccess,
  getReverseMatchUsersAttempt,
  getReverseMatchUsersError,
  getReverseMatchUsersSuccess,
  type MemberPage,
  setReverseMatchUsers,
} from '#/core/store/actions/discovery'
import {catchError} from '#/core/store/actions/notices'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {isRefresh} from '#/core/store/reducers/discovery'
import type {RootState} from '#/core/store/rootReducer'
import {withoutShutOut} from './parting'
import {apiError, request} from './request'
import {latest} from './watching'

const POOL_FAILED = 'Error while fetching User inforamation for Discovery.'
const LIST_FAILED = 'Error while fetching recent registered inforamation for Discovery.'

/**
 * Supplies both endings of a failed request. A refusal passes on the service's message in one
 * action; an exception uses the fixed text and also tells the whole app, in this order.
 */
const failures = (failed: (error: string) => Action, text = LIST_FAILED) => ({
  refusal: (message: string) => failed(message),
  exception: (failure: unknown) => [failed(text), apiError(failure), catchError()],
})

const recommended = ({recommendUsers}: RootState) => recommendUsers.data
const reverseMatches = ({reverseMatchUsers}: RootState) => reverseMatchUsers.data

/** The discovery tab shows both lists, and no member twice. */
function without<Member extends Utilisateur | null>(shown: MemberPage, members: readonly Member[]) {
  // Number makes '5' and 5 the same member. An empty place becomes NaN, which a Set does find
  // again, so null entries are filtered out only if the shown list has one too.
  const uuids = new Set(shown.map(member => Number(member?.uuid)))
  return members.filter(member => !uuids.has(Number(member?.uuid)))
}

/**
 * Returns a generator, so callers need yield* to get the filtered page.
 */
const stillMet = (page: MemberPage) => withoutShutOut(page, member => member?.uuid)

export function* discoverySaga() {
  yield* latest(
    DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS,
    request({
      attempt: () => getDiscoveryGetUsersAttempt(true),
      ask: (client, {criteria}) => client.getDiscoveryProfils(criteria),
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      *success({profils, noBoostProfile}, action) {
        // A refresh brings no criteria of its own to store, so those already in the store are
        // kept.
        const {criteria} = isRefresh(action) ? yield* select(({discovery}: RootState) => discovery) : action
        yield* put(getDiscoveryGetUsersSuccess(yield* stillMet(profils), criteria, noBoostProfile))
      },
      ...failures(getDiscoveryGetUsersError, POOL_FAILED),
    }),
  )

  yield* latest(
    DiscoveryActionsTypes.GET_RECOMMEND_USERS,
    request({
      attempt: () => getRecommendUsersAttempt(),
      ask: (client, {criteria}) => client.getRecommendUsers(criteria),
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      *success(reply, {criteria}) {
        const data = yield* stillMet(reply.data)
        // Only the first page clears the other list; a page with start 10 leaves it as it is.
        if (criteria.start === 0) {
          // The new page is not in the store yet, so it is added by hand. With 5 and 6 stored, 7
          // arriving and 6 and 8 as reverse matches, only 8 remains.
          const shown = [...(yield* select(recommended)), ...data]
          yield* put(setReverseMatchUsers(without(shown, yield* select(reverseMatches))))
        }
        // Comes after the other list was cleared, so that no member of this first page shows in
        // both for a moment.
        yield* put(getRecommendUsersSuccess(data))
      },
      ...failures(getRecommendUsersError),
    }),
  )

  yield* latest(
    DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS,
    request({
      attempt: () => getReverseMatchUsersAttempt(),
      ask: (client, {criteria}) => client.getReverseMatchUsers(criteria),
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      *success({data}) {
        // The same rule from the other side: the arriving page gives way and the recommended list
        // stays untouched.
        yield* put(getReverseMatchUsersSuccess(without(yield* select(recommended), yield* stillMet(data))))
      },
      ...failures(getReverseMatchUsersError),
    }),
  )

  yield* latest(
    DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS,
    request({
      attempt: () => getNearOnlineUsersAttempt(),
      ask: (client, {criteria}) => client.getNearOnlineUsers(criteria),
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      *success({data}) {
        // No comparison with the other lists here, so a member may appear in this one and
        // elsewhere.
        yield* put(getNearOnlineUsersSuccess(yield* stillMet(data)))
      },
      ...failures(getNearOnlineUsersError),
    }),
  )

  yield* latest(
    DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS,
    request({
      attempt: () => getRecentRegisteredUsersAttempt(),
      ask: (client, {criteria}) => client.getRecentRegisteredUsers(criteria),
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      *success({data}) {
        yield* put(getRecentRegisteredUsersSuccess(yield* stillMet(data)))
      },
      ...failures(getRecentRegisteredUsersError),
    }),
  )
}
