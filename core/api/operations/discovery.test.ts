/*
 * Checks how lists of members are loaded: page by page, filtered and sorted by a search, and built
 * from replies with unusual or missing parts. The first two tests use the members that the test
 * service holds. The others set the next reply of a route with `failNext`, which gives them
 * control over each field. All of them sign in as the same member first.
 */
import {isFailure} from '#/core/api/outcome'
import {successOf} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'
import {DiscoveryCriteria} from '#/core/model/discovery'
import type {Utilisateur} from '#/core/model/member'

const given = testService()

const fromLyon = {latitude: 45.75, longitude: 4.85, unit: 'DEG' as const}

test('a member loads a list page by page until its end', async () => {
  await given.signIn('amina')
  const pages: (Utilisateur | null)[][] = []
  // `start` counts members, not pages, so the third request starts at 20. A page with fewer than
  // 10 entries is the last one; if the total is a multiple of 10, that page is empty.
  do {
    const {data} = await successOf(given.client.getRecentRegisteredUsers({start: pages.length * 10, size: 10}))
    pages.push(data)
  } while (pages.at(-1)?.length === 10)
  const uuids = pages.flat().map(member => member?.uuid)
  expect(pages.length).toBeGreaterThan(2)
  // A member who was listed on two pages would make the set smaller than the list.
  expect(new Set(uuids).size).toBe(uuids.length)
  expect(pages[0]?.[0]).toMatchObject({
    id: uuids[0],
    username: expect.any(String),
    matchPercentage: expect.any(Number),
    primaryPhoto: {url: expect.stringContaining('/photos/')},
  })
})

test('a search finds matching members, the nearest first', async () => {
  await given.signIn('amina')
  const criteria = new DiscoveryCriteria({search: {distance: 400, ...fromLyon, age: [28, 40], origin: [1, 2, 3, 4]}})
  const {profils, noBoostProfile} = await successOf(given.client.getDiscoveryProfils(criteria))
  const distances = profils.map(({distance}) => distance)
  expect(profils.length).toBeGreaterThan(1)
  // Sorts a copy, because `sort` changes its array in place and the list would then be compared
  // with itself.
  expect(distances).toEqual([...distances].sort((a = 0, b = 0) => a - b))
  // Both limits are included, so 28 and 40 are allowed. A profile without an age counts as 0 and
  // would be reported here.
  expect(profils.filter(({age = 0, entity}) => age < 28 || age > 40 || entity !== 1)).toEqual([])
  expect(noBoostProfile).toBe(true)
})

describe('the entries of a list', () => {
  const pool = 'GET /api/v4/users/poolnolimit'
  const recommended = 'GET /api/v4/users/recommend'
  const page = {start: 0, size: 10}
  beforeEach(() => given.signIn('amina'))

  test('get the names of their origins from the stored list, and are kept if it lacks one', async () => {
    // The second origin has an empty name, so its code "TN" is expected instead.
    const origins = [
      {id: 7, code: 'MA', default_name: 'Maroc', flag_url: 'ma.png'},
      {id: 3, code: 'TN', default_name: ''},
    ]
    await given.storage.setItem('origins', JSON.stringify(origins))
    const user = {entity: 1, is_hijab: 1, boost: '1'}
    // Users 0 to 3 each get another form of origin: a list, an id as text, an unknown id and null.
    // From [3, 7, 99] the unknown 99 is dropped, and 7 comes before 3 as in the stored list.
    const USERS = [[3, 7, 99], '7', 99, null].map((origin, uuid) => ({...user, uuid, origin}))
    given.service.failNext(recommended, {body: {CONTENT: {USERS}}})
    const {data} = await successOf(given.client.getRecommendUsers(page))
    const morocco = {id: 7, name: 'Maroc', flag: 'ma.png', gender: expect.objectContaining({id: 1})}
    expect(data.map(member => member?.origin)).toEqual([
      [expect.objectContaining(morocco), expect.objectContaining({id: 3, name: 'TN'})],
      expect.objectContaining(morocco),
      undefined,
      undefined,
    ])
    expect(data[2]).toMatchObject({uuid: 2, isHijab: false, boost: 1})
  })

  test('may be empty, or missing', async () => {
    const {client, service} = given
    // The same entries serve both routes: a search drops the null, while the recommended list
    // keeps it in its place.
    const some = {body: {CONTENT: {USERS: [null, {uuid: 1}]}}}
    service.failNext(pool, some)
    expect(await client.getDiscoveryProfils(new DiscoveryCriteria())).toMatchObject({
      profils: [{uuid: 1}],
      noBoostProfile: false,
    })
    service.failNext(recommended, some)
    expect(await client.getRecommendUsers(page)).toMatchObject({data: [null, {uuid: 1}]})

    // Without `USERS` a search is a failure, but the recommended list is just empty.
    const none = {body: {CONTENT: {}}}
    service.failNext(pool, none)
    expect(isFailure(await client.getDiscoveryProfils(new DiscoveryCriteria()))).toBe(true)
    service.failNext(recommended, none)
    expect(await client.getRecommendUsers(page)).toEqual({data: []})
  })

  // The second fault has status 200, so the status alone can't decide whether a list has arrived.
  test.each([{status: 503}, {page: '<html>Welcome</html>', status: 200}])('are a failure after %j', async fault => {
    given.service.failNext(recommended, fault)
    expect(isFailure(await given.client.getRecommendUsers(page))).toBe(true)
  })
})
