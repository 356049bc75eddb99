/*
 * Runs actions through the root reducer with `stateAfter` and compares the resulting lists by
 * their uuids. Most cases start from `firstPage`, which leaves members 1, 2 and 3 in
 * `recommendUsers`, and then request and deliver another page. The order matters there, because
 * the request stores the criteria by which the following success decides whether to append,
 * replace or refresh. The search list, the removal of a member and the visited users are checked
 * separately.
 */
import {DiscoveryCriteria} from '#/core/model/discovery'
import {Utilisateur} from '#/core/model/member'
import {
  addVisitedUser,
  getDiscoveryGetUsersAttempt,
  getDiscoveryGetUsersSuccess,
  getRecommendUsers,
  getRecommendUsersAttempt,
  getRecommendUsersError,
  getRecommendUsersSuccess,
  getReverseMatchUsersSuccess,
  removeUserFromDiscovery,
  resetDiscovery,
  resetVisitedUserList,
  setReverseMatchUsers,
} from '#/core/store/actions/discovery'
import {initialState, rootReducer} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

const members = (...uuids: number[]) => uuids.map(uuid => new Utilisateur({uuid}))

const uuidsOf = (list: readonly Utilisateur[]) => list.map(({uuid}) => uuid)

const from = (start: number) => ({start, size: 10})

const firstPage = [getRecommendUsers(from(0), true), getRecommendUsersSuccess(members(1, 2, 3))]

describe('a list of the discovery tab', () => {
  test.each([
    ['a next page goes behind', false, members(4, 5), [1, 2, 3, 4, 5], [4, 5]],
    ['nobody stands in it twice', false, members(3, 4), [1, 2, 3, 4], [4]],
    ['a page without anybody new is its end', false, members(2, 3), [1, 2, 3], []],
    ['an entry without a member is left out', false, [null, ...members(4)], [1, 2, 3, 4], [4]],
    ['the first page replaces it', true, members(3, 4), [3, 4], [3, 4]],
  ])('%s', (_, initial, page, data, lastFetch) => {
    // A next page has to start at 10 here. With start 0 and no `initial`, the reducer would take
    // it for a refresh and put the page in front of the list.
    const request = getRecommendUsers(from(initial ? 0 : 10), initial)
    const {recommendUsers} = stateAfter(
      ...firstPage,
      request,
      getRecommendUsersAttempt(),
      getRecommendUsersSuccess(page),
    )
    // `lastFetch` holds only the members that the page added: page [3, 4] behind [1, 2, 3] gives
    // [4].
    expect([uuidsOf(recommendUsers.data), uuidsOf(recommendUsers.lastFetch)]).toEqual([data, lastFetch])
  })

  test('the next page is counted from the last one that arrived', () => {
    const asked = [...firstPage, getRecommendUsers(from(10)), getRecommendUsersAttempt()]
    // The requested start of 10 waits in `asked`, so the criteria still say 0 while the page is
    // loading and after a failure. An empty page counts as arrived and moves them to 10.
    expect(stateAfter(...asked).recommendUsers.criteria.start).toBe(0)
    expect(stateAfter(...asked, getRecommendUsersError('no answer')).recommendUsers.criteria.start).toBe(0)
    expect(stateAfter(...asked, getRecommendUsersSuccess([])).recommendUsers.criteria.start).toBe(10)
  })

  test('a refresh puts missing members in their place, and keeps the others', () => {
    const pages = [...firstPage, getRecommendUsers(from(10)), getRecommendUsersSuccess(members(4, 5))]
    const before = stateAfter(...pages).recommendUsers
    // Start 0 without `initial` is a refresh: the page [1, 9, 2, 3] comes first, and 4 and 5
    // follow because the page lacks them.
    const refresh = [getRecommendUsers({start: 0, size: 20}), getRecommendUsersSuccess(members(1, 9, 2, 3))]
    const {data, ...after} = stateAfter(...pages, ...refresh).recommendUsers
    expect(uuidsOf(data)).toEqual([1, 9, 2, 3, 4, 5])
    // The criteria still start at 10 after the refresh, so the feed goes on behind the pages it
    // already has.
    expect(after).toMatchObject({criteria: before.criteria, lastFetch: before.lastFetch})
  })
})

/**
 * Each call creates new criteria, so the reducer never sees the same object twice, and `start`
 * alone decides between replacing and appending.
 */
const page = (start: number, ...uuids: number[]) =>
  getDiscoveryGetUsersSuccess(members(...uuids), new DiscoveryCriteria({start}), true)

test('a new search replaces the list, and its next pages are added at the end', () => {
  const searched = [getDiscoveryGetUsersAttempt(true), page(0, 1, 2), page(10, 2, 3)]
  const {discovery} = stateAfter(...searched)
  expect(uuidsOf(discovery.profils)).toEqual([1, 2, 3])
  // Unlike `lastFetch` of the other lists, this is the whole page, including member 2, who was
  // already in the list.
  expect(uuidsOf(discovery.lastFetchedProfils)).toEqual([2, 3])
  expect(discovery).toMatchObject({isFetching: false, criteria: {start: 10}, noBoostProfile: true})
  expect(uuidsOf(stateAfter(...searched, page(0, 7)).discovery.profils)).toEqual([7])
  expect(stateAfter(...searched, resetDiscovery()).discovery).toBe(initialState.discovery)
})

test('a hidden member is removed from all lists', () => {
  const state = stateAfter(
    page(0, 1, 2),
    getRecommendUsersSuccess(members(1, 3)),
    getReverseMatchUsersSuccess(members(1, 4, 5)),
    setReverseMatchUsers(members(1, 4)),
    removeUserFromDiscovery('1'),
  )
  const {discovery, recommendUsers, reverseMatchUsers} = state
  // The id is passed as the text '1' but matches the number 1. The reverse matches were [1, 4] by
  // then, since the set action had replaced [1, 4, 5].
  expect([discovery.profils, recommendUsers.data, reverseMatchUsers.data].map(uuidsOf)).toEqual([[2], [3], [4]])
  // Removing somebody who is in no list returns the same state object, so nothing counts as
  // changed.
  expect(rootReducer(state, removeUserFromDiscovery(1))).toBe(state)
})

test('a profile that is shown twice counts as one visit', () => {
  const visits = [addVisitedUser(1), addVisitedUser(2), addVisitedUser('1')]
  expect(stateAfter(...visits).visitedUserList).toEqual([1, 2])
  expect(stateAfter(...visits, resetVisitedUserList()).visitedUserList).toEqual([])
})
