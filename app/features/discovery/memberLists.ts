import type {ListUser} from '#/app/config/ListUserService'
import {DiscoveryCriteria} from '#/core/model/discovery'
import {
  getDiscoveryGetUsers,
  getNearOnlineUsers,
  getRecentRegisteredUsers,
  getRecommendUsers,
  getReverseMatchUsers,
} from '#/core/store/actions/discovery'
import type {RootState} from '#/core/store/rootReducer'

export const PAGE_STEP = 10

/** The lists of the discovery tab, in the order in which the feed looks for a first member. */
export const DISCOVERY_LISTS = {
  RECOMMEND: {key: 'recommendUsers', request: getRecommendUsers, size: 10},
  ONLINE: {key: 'nearOnlineUsers', request: getNearOnlineUsers, size: 10},
  // Those who are recommended as well are taken out of this one.
  REVERSE_MATCH: {key: 'reverseMatchUsers', request: getReverseMatchUsers, size: 20},
  JUST_REGISTER: {key: 'recentRegisteredUsers', request: getRecentRegisteredUsers, size: 10},
} as const

export type DiscoveryList = keyof typeof DISCOVERY_LISTS

export const discoveryLists = Object.keys(DISCOVERY_LISTS) as DiscoveryList[]

export interface Place {
  latitude: number
  longitude: number
}

/** The request that starts a list afresh. */
export function firstPage(list: DiscoveryList, place?: Place) {
  const {request, size} = DISCOVERY_LISTS[list]
  const search = place && ({latitude: place.latitude, longitude: place.longitude, unit: 'DEG'} as const)
  return request({start: 0, size, ...(search && {search})}, true)
}

/** Any list, the result of a search too, in one shape. `start` is that of the last page that came. */
export function listIn(state: RootState, list: ListUser) {
  if (list === 'SEARCH') {
    const {profils: entries, lastFetchedProfils, criteria, isFetching, error} = state.discovery
    const pageAt = (start: number) =>
      getDiscoveryGetUsers(new DiscoveryCriteria({...criteria, start, size: PAGE_STEP}), start === 0)
    return {entries, hasMore: lastFetchedProfils.length > 0, start: criteria.start, isFetching, error, pageAt}
  }
  const {key, request} = DISCOVERY_LISTS[list]
  const {data: entries, lastFetch, criteria, isFetching, error} = state[key]
  const pageAt = (start: number) => request({...criteria, start}, start === 0)
  // A page that brought nobody is not the end while it may have been full of those who are recommended as well.
  const mayBeFull =
    list === 'REVERSE_MATCH' && criteria.start + criteria.size <= entries.length + state.recommendUsers.data.length
  return {entries, hasMore: lastFetch.length > 0 || mayBeFull, start: criteria.start, isFetching, error, pageAt}
}

export const selectListsAreLoading = (state: RootState) => discoveryLists.some(list => listIn(state, list).isFetching)

/** The list whose turn it is to give the feed its first member: those before it have ended, and nobody was on them. */
export const selectListInTurn = (state: RootState) =>
  discoveryLists.find(list => listIn(state, list).isFetching || listIn(state, list).entries.length)

/** The first list that has somebody in it. */
export const selectFilledList = (state: RootState) => discoveryLists.find(list => listIn(state, list).entries.length)

/** There is nobody to show, because a request has failed. */
export const selectListsHaveFailed = (state: RootState) =>
  !selectFilledList(state) && discoveryLists.some(list => listIn(state, list).error)

/** A list holds members, but its last request has failed. */
export const selectListIsStale = (state: RootState) =>
  discoveryLists.map(list => listIn(state, list)).some(({entries, error}) => entries.length > 0 && error)
