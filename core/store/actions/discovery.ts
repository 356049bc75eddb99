/*
 * Builds the plain action objects that load, extend and clear the search pool and the lists of the
 * discovery tab. A request creator carries the criteria, and the matching attempt, success and
 * fail creators report how that request went. Nothing here fetches or stores anything: the objects
 * only describe what happened, so their effect lies with whoever handles them. The pool's result
 * repeats its criteria, while the results of the lists carry the page alone. `as const` keeps each
 * `type` a literal, so a handler that tests it gets the exact payload of that action.
 */
import type {DiscoveryCriteria} from '#/core/model/discovery'
import type {Utilisateur} from '#/core/model/member'
import type {Id} from '#/core/store/collections'

/** The search pool, and the four lists of the discovery tab. */
export const DiscoveryActionsTypes = {
  GET_DISCOVERY_GET_USERS: 'GET_DISCOVERY_GET_USERS',
  GET_DISCOVERY_GET_USERS_ATTEMPT: 'GET_DISCOVERY_GET_USERS_ATTEMPT',
  GET_DISCOVERY_GET_USERS_SUCCESS: 'GET_DISCOVERY_GET_USERS_SUCCESS',
  GET_DISCOVERY_GET_USERS_FAIL: 'GET_DISCOVERY_GET_USERS_FAIL',
  RESET_DISCOVERY: 'RESET_DISCOVERY',
  GET_RECOMMEND_USERS: 'GET_RECOMMEND_USERS',
  GET_RECOMMEND_USERS_ATTEMPT: 'GET_RECOMMEND_USERS_ATTEMPT',
  GET_RECOMMEND_USERS_SUCCESS: 'GET_RECOMMEND_USERS_SUCCESS',
  GET_RECOMMEND_USERS_FAIL: 'GET_RECOMMEND_USERS_FAIL',
  GET_NEAR_ONLINE_USERS: 'GET_NEAR_ONLINE_USERS',
  GET_NEAR_ONLINE_USERS_ATTEMPT: 'GET_NEAR_ONLINE_USERS_ATTEMPT',
  GET_NEAR_ONLINE_USERS_SUCCESS: 'GET_NEAR_ONLINE_USERS_SUCCESS',
  GET_NEAR_ONLINE_USERS_FAIL: 'GET_NEAR_ONLINE_USERS_FAIL',
  GET_REVERSE_MATCH_USERS: 'GET_REVERSE_MATCH_USERS',
  GET_REVERSE_MATCH_USERS_ATTEMPT: 'GET_REVERSE_MATCH_USERS_ATTEMPT',
  GET_REVERSE_MATCH_USERS_SUCCESS: 'GET_REVERSE_MATCH_USERS_SUCCESS',
  GET_REVERSE_MATCH_USERS_FAIL: 'GET_REVERSE_MATCH_USERS_FAIL',
  SET_REVERSE_MATCH_USERS: 'SET_REVERSE_MATCH_USERS',
  GET_RECENT_REGISTERED_USERS: 'GET_RECENT_REGISTERED_USERS',
  GET_RECENT_REGISTERED_USERS_ATTEMPT: 'GET_RECENT_REGISTERED_USERS_ATTEMPT',
  GET_RECENT_REGISTERED_USERS_SUCCESS: 'GET_RECENT_REGISTERED_USERS_SUCCESS',
  GET_RECENT_REGISTERED_USERS_FAIL: 'GET_RECENT_REGISTERED_USERS_FAIL',
  ADD_VISITED_USER: 'ADD_VISITED_USER',
  RESET_VISITED_USER_LIST: 'RESET_VISITED_USER_LIST',
  REMOVE_USER_FROM_DISCOVERY: 'REMOVE_USER_FROM_DISCOVERY',
} as const

/** The page of a list, and the phone's position if it is known. */
export interface ListCriteria {
  /**
   * Without `initial`, a `start` of 0 doesn't extend the list but refreshes it, so don't use 0 as
   * a filler for an unknown position.
   */
  start: number
  size: number
  /**
   * All or nothing: either the whole object is absent, or both coordinates come with their unit.
   * The literal type leaves 'DEG' as the only unit a caller can pass.
   */
  search?: {latitude: number; longitude: number; unit: 'DEG'}
}

/** A page as the service sends it; entries may be missing. */
export type MemberPage = readonly (Utilisateur | null)[]

/**
 * `initial` replaces the list, here and in the four lists. Otherwise the page is added at the end. If it starts at 0, it
 * refreshes the list instead, which keeps its other members and the criteria of its last page.
 */
export const getDiscoveryGetUsers = (criteria: DiscoveryCriteria, initial?: boolean) =>
  ({type: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS, criteria, initial}) as const
/**
 * Takes a flag, unlike the attempts of the four lists, so the same action can also report that
 * loading has stopped.
 */
export const getDiscoveryGetUsersAttempt = (isFetching: boolean) =>
  ({type: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_ATTEMPT, isFetching}) as const
/**
 * The criteria travel with the page, so a handler can tell which search this page answers and
 * store the two together. The page is in `profils`, not in `data` as for the four lists.
 */
export const getDiscoveryGetUsersSuccess = (
  profils: MemberPage,
  criteria: DiscoveryCriteria,
  noBoostProfile?: boolean,
) => ({type: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_SUCCESS, profils, criteria, noBoostProfile}) as const
/**
 * The creators named "Error" produce the types that end in _FAIL. They take a text, so a caught
 * exception has to be turned into a string first.
 */
export const getDiscoveryGetUsersError = (error: string) =>
  ({type: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_FAIL, error}) as const
/**
 * Has no payload, so it can't be limited to one search or one member.
 */
export const resetDiscovery = () => ({type: DiscoveryActionsTypes.RESET_DISCOVERY}) as const

/**
 * With {start: 0, size: 20} and `initial` true, the page replaces the list. The same criteria
 * without `initial` refresh it, and {start: 20, size: 20} adds to its end.
 */
export const getRecommendUsers = (criteria: ListCriteria, initial?: boolean) =>
  ({type: DiscoveryActionsTypes.GET_RECOMMEND_USERS, criteria, initial}) as const
/**
 * Only marks the start of loading. There is no flag to switch off, so the success or the failure
 * has to end the loading state.
 */
export const getRecommendUsersAttempt = () => ({type: DiscoveryActionsTypes.GET_RECOMMEND_USERS_ATTEMPT}) as const
/**
 * Passes the page on unfiltered: an entry can be null, and a handler must skip it before reading a
 * field. The action doesn't say whether the request was `initial`, so that has to be known from
 * elsewhere.
 */
export const getRecommendUsersSuccess = (data: MemberPage) =>
  ({type: DiscoveryActionsTypes.GET_RECOMMEND_USERS_SUCCESS, data}) as const
export const getRecommendUsersError = (error: string) =>
  ({type: DiscoveryActionsTypes.GET_RECOMMEND_USERS_FAIL, error}) as const

/**
 * If `initial` is left out, the key is still in the action, with the value undefined. Test its
 * value, not its presence.
 */
export const getNearOnlineUsers = (criteria: ListCriteria, initial?: boolean) =>
  ({type: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS, criteria, initial}) as const
export const getNearOnlineUsersAttempt = () => ({type: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS_ATTEMPT}) as const
/**
 * `MemberPage` is read-only, so a handler that wants to sort or trim the page has to copy it
 * first.
 */
export const getNearOnlineUsersSuccess = (data: MemberPage) =>
  ({type: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS_SUCCESS, data}) as const
/**
 * Carries the text alone. The criteria of the failed page aren't repeated, so a retry has to get
 * them from elsewhere.
 */
export const getNearOnlineUsersError = (error: string) =>
  ({type: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS_FAIL, error}) as const

/**
 * This list has one more step than the other three: after the page has arrived,
 * `setReverseMatchUsers` can send the reduced list.
 */
export const getReverseMatchUsers = (criteria: ListCriteria, initial?: boolean) =>
  ({type: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS, criteria, initial}) as const
export const getReverseMatchUsersAttempt = () =>
  ({type: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS_ATTEMPT}) as const
/**
 * The page as received: it can still hold nulls, and members that the recommended list shows too.
 * `setReverseMatchUsers` takes an array without nulls, so they have to be dropped between the two
 * actions.
 */
export const getReverseMatchUsersSuccess = (data: MemberPage) =>
  ({type: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS_SUCCESS, data}) as const
export const getReverseMatchUsersError = (error: string) =>
  ({type: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS_FAIL, error}) as const
/** The list without the members that the recommended list already shows. */
export const setReverseMatchUsers = (data: Utilisateur[]) =>
  ({type: DiscoveryActionsTypes.SET_REVERSE_MATCH_USERS, data}) as const

/**
 * Has the same payload as the requests of the other lists. Only the type says which list is meant,
 * so a copied creator with an unchanged type would load the wrong one.
 */
export const getRecentRegisteredUsers = (criteria: ListCriteria, initial?: boolean) =>
  ({type: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS, criteria, initial}) as const
export const getRecentRegisteredUsersAttempt = () =>
  ({type: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS_ATTEMPT}) as const
/**
 * Nothing in the payload names the list either. A handler shared by several lists has to go by the
 * type.
 */
export const getRecentRegisteredUsersSuccess = (data: MemberPage) =>
  ({type: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS_SUCCESS, data}) as const
export const getRecentRegisteredUsersError = (error: string) =>
  ({type: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS_FAIL, error}) as const

/** Sent when the profile feed shows this member. */
export const addVisitedUser = (uuid: Id) => ({type: DiscoveryActionsTypes.ADD_VISITED_USER, uuid}) as const
/**
 * Takes no id: a single member can be added to the visited ones by `addVisitedUser`, but not taken
 * out with this action.
 */
export const resetVisitedUserList = () => ({type: DiscoveryActionsTypes.RESET_VISITED_USER_LIST}) as const
/**
 * Names the member but no list, so the action itself doesn't limit the removal to one of them.
 */
export const removeUserFromDiscovery = (uuid: Id) =>
  ({type: DiscoveryActionsTypes.REMOVE_USER_FROM_DISCOVERY, uuid}) as const
