/*
 * Tests how the discovery lists are loaded, kept apart from each other and ended on failure.
 * Requests go through a signed-in phone, and the checks look at the store or at the actions that
 * followed. The first action of an answer announces the attempt, which is why several tests cut it
 * off with slice(1).
 */
import {DiscoveryCriteria} from '#/core/model/discovery'
import {Utilisateur} from '#/core/model/member'
import {
  getDiscoveryGetUsers,
  getDiscoveryGetUsersError,
  getNearOnlineUsers,
  getNearOnlineUsersError,
  getRecentRegisteredUsers,
  getRecentRegisteredUsersError,
  getRecommendUsers,
  getRecommendUsersError,
  getRecommendUsersSuccess,
  getReverseMatchUsers,
  getReverseMatchUsersError,
  getReverseMatchUsersSuccess,
  setReverseMatchUsers,
} from '#/core/store/actions/discovery'
import {catchError, updateApiError} from '#/core/store/actions/notices'
import {signedIn} from '#/core/testing/phone'

const page = {start: 0, size: 10}

const members = (...uuids: number[]) => uuids.map(uuid => new Utilisateur({uuid}))

const idsOf = (list: readonly (Utilisateur | null)[]) => list.map(member => member?.uuid)

/**
 * A reply that failNext hands out in place of the service's own, so that the test decides which
 * members arrive.
 */
const found = (...uuids: number[]) => ({body: {CONTENT: {USERS: uuids.map(uuid => ({uuid}))}}})

test.each([
  ['the recommended first', [getRecommendUsers(page, true), getReverseMatchUsers({start: 0, size: 20}, true)]],
  ['the reverse matches first', [getReverseMatchUsers({start: 0, size: 20}, true), getRecommendUsers(page, true)]],
])('no member is in both lists, with %s', async (_, asked) => {
  const phone = await signedIn('amina')
  for (const request of asked) await phone.answersTo(request)
  const [recommended, reverse] = [phone.state.recommendUsers.data, phone.state.reverseMatchUsers.data].map(idsOf)
  // The recommended list keeps its full page in either order; it is the reverse matches that give
  // way.
  expect(recommended).toHaveLength(10)
  // Guards the next check, which an empty list would pass without proving anything.
  expect(reverse!.length).toBeGreaterThan(0)
  expect(reverse!.filter(uuid => recommended!.includes(uuid))).toEqual([])
})

test('only a fresh start of the recommended list clears the other one, before it shows', async () => {
  const phone = await signedIn('amina')
  const reverse = members(6, 8)
  // Filled directly, without a request: 5 is recommended, while 6 and 8 are reverse matches.
  phone.dispatch(getRecommendUsersSuccess(members(5)))
  phone.dispatch(getReverseMatchUsersSuccess(reverse))

  phone.service.failNext('GET /api/v4/users/recommend', found(6))
  const later = await phone.answersTo(getRecommendUsers({start: 10, size: 10}))
  // Exactly two actions may follow. Member 6 now stands in both lists, because a later page leaves
  // the other list alone.
  expect(later).toMatchObject([{}, {data: [{uuid: 6}]}])
  expect(phone.state.reverseMatchUsers.data).toEqual(reverse)

  phone.service.failNext('GET /api/v4/users/recommend', found(7))
  const fresh = await phone.answersTo(getRecommendUsers(page, true))
  // The reply names only 7, yet 6 leaves the reverse matches, since it was already among the
  // recommended. Only 8 stays, and this is settled before the new page is stored.
  expect(fresh.slice(1)).toMatchObject([setReverseMatchUsers([reverse[1]!]), {data: [{uuid: 7}]}])
})

test('the search pool grows page by page, and keeps the criteria of the last page', async () => {
  const phone = await signedIn('karim')
  const criteria = new DiscoveryCriteria()
  await phone.answersTo(getDiscoveryGetUsers(criteria, true))
  await phone.answersTo(getDiscoveryGetUsers({...criteria, start: 10}))
  expect(phone.state.discovery).toMatchObject({criteria: {start: 10}, noBoostProfile: true})
  // A set drops repeats, so 20 means that the second page was added to the first and brought ten
  // other members.
  expect(new Set(idsOf(phone.state.discovery.profils)).size).toBe(20)
})

const poolText = 'Error while fetching User inforamation for Discovery.'

const listText = 'Error while fetching recent registered inforamation for Discovery.'

const lists = [
  ['poolnolimit', getDiscoveryGetUsers(new DiscoveryCriteria()), getDiscoveryGetUsersError, poolText],
  ['recommend', getRecommendUsers(page), getRecommendUsersError, listText],
  ['online', getNearOnlineUsers(page), getNearOnlineUsersError, listText],
  ['reverse-match', getReverseMatchUsers(page), getReverseMatchUsersError, listText],
  ['just-registered', getRecentRegisteredUsers(page), getRecentRegisteredUsersError, listText],
] as const

test.each(lists)('the list %s reports a refused session to the whole app', async (name, asked, failure, text) => {
  const phone = await signedIn('amina')
  phone.service.failNext(`GET /api/v4/users/${name}`, {status: 401, error: 'reconnect'})
  // The order counts: the list's own failure comes first, then the error for the whole app.
  const refused = [failure(text), updateApiError({error: 401, message: 'reconnect'}), catchError()]
  expect((await phone.answersTo(asked)).slice(1)).toEqual(refused)

  phone.service.failNext(`GET /api/v4/users/${name}`, {status: 500, error: 'error_try_again'})
  // Here the service gave its own words, so the list alone reports them and the app-wide actions
  // stay away.
  expect((await phone.answersTo(asked)).slice(1)).toEqual([failure('error_try_again')])
})
