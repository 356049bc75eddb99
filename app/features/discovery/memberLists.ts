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

/** The lists of the discovery tab, in the order in which the feed searches them for its first member. */
export const DISCOVERY_LISTS = {
  RECOMMEND: {key: 'recommendUsers', request: getRecommendUsers, size: 10},
  ONLINE: {key: 'nearOnlineUsers', request: getNearOnlineUsers, size: 10},
  // The store removes members from this list who are also recommended.
  REVERSE_MATCH: {key: 'reverseMatchUsers', request: getReverseMatchUsers, size: 20},
  JUST_REGISTER: {key: 'recentRegisteredUsers', request: getRecentRegisteredUsers, size: 10},
} as const

export type DiscoveryList = keyof typeof DISCOVERY_LISTS

export const discoveryLists = Object.keys(DISCOVERY_LISTS) as DiscoveryList[]

export interface Place {
  latitude: number
  longitude: number
}

/** The request that reloads a list from its first page. */
export function firstPage(list: DiscoveryList, place?: Place) {
  const {request, size} = DISCOVERY_LISTS[list]
  const search = place && ({latitude: place.latitude, longitude: place.longitude, unit: 'DEG'} as const)
  return request({start: 0, size, ...(search && {search})}, true)
}

/** Any list, including the results of a search, in the same form. `criteria` are those of the last loaded page. */
export function listIn(state: RootState, list: ListUser) {
  if (list === 'SEARCH') {
    const {profils: entries, lastFetchedProfils, criteria, isFetching, error} = state.discovery
    const pageAt = (start: number) =>
      getDiscoveryGetUsers(new DiscoveryCriteria({...criteria, start, size: PAGE_STEP}), start === 0)
    return {entries, hasMore: lastFetchedProfils.length > 0, criteria, isFetching, error, pageAt}
  }
  const {key, request} = DISCOVERY_LISTS[list]
  const {data: entries, lastFetch, criteria, isFetching, error} = state[key]
  const pageAt = (start: number) => request({...criteria, start}, start === 0)
  // An empty page isn't the end if it may have contained only members who are also recommended.
  const mayBeFull =
    list === 'REVERSE_MATCH' && criteria.start + criteria.size <= entries.length + state.recommendUsers.data.length
  return {entries, hasMore: lastFetch.length > 0 || mayBeFull, criteria, isFetching, error, pageAt}
}

export const selectListsAreLoading = (state: RootState) => discoveryLists.some(list => listIn(state, list).isFetching)

/** The list that provides the feed's first member: the first one that is still loading or isn't empty. */
export const selectListInTurn = (state: RootState) =>
  discoveryLists.find(list => listIn(state, list).isFetching || listIn(state, list).entries.length)

/** The first list that isn't empty. */
export const selectFilledList = (state: RootState) => discoveryLists.find(list => listIn(state, list).entries.length)

/** Whether there are no members to show and a request has failed. */
export const selectListsHaveFailed = (state: RootState) =>
  !selectFilledList(state) && discoveryLists.some(list => listIn(state, list).error)

/** Whether a list has members, but its last request has failed. */
export const selectListIsStale = (state: RootState) =>
  discoveryLists.map(list => listIn(state, list)).some(({entries, error}) => entries.length > 0 && error)
