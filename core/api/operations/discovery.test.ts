import {DiscoveryCriteria} from '#/core/model/discovery'
import type {Utilisateur} from '#/core/model/member'
import {isFailure} from '../outcome'
import {lastRequest, successOf, testOperations} from '../testing/testOperations'
import {testService} from '../testing/testService'

const given = testService()

const fromLyon = {latitude: 45.75, longitude: 4.85, unit: 'DEG' as const}
const search = {title: 'Proches & libres', time: '7', criterias: {online: true, origin: [3, 12], login: 'a&b'}}
const saved = 'search%5Bonline%5D=1&search%5Borigin%5D=%5B3%2C12%5D&search%5Bnickname%5D=a%26b'

/** A search of that number, for the operations that change one. */
const keepSearch = () => given.service.member('amina').searches.push({time: '7', title: search.title, parameters: {}})

testOperations(given, 'amina', [
  [
    'GET /core/users/poolnolimit?appversion=2.1.0&order=DEFAULT&size=10&start=0&timeStamp=NOW json',
    'guarded',
    client => client.getDiscoveryProfils(new DiscoveryCriteria()),
  ],
  [
    'GET /core/users/poolnolimit?appversion=2.1.0&order=AROUNDME&size=10&start=20&timeStamp=NOW&distance[0]=0&distance[1]=50&search[minTall]=140&search[maxTall]=250&search[minAge]=30&search[maxAge]=40&search[distance][0]=0&search[distance][1]=50&search[latitude]=45.75&search[longitude]=4.85&search[unit]=DEG&search[login]=a%26b json',
    'guarded',
    client =>
      client.getDiscoveryProfils(
        new DiscoveryCriteria({start: 20, search: {distance: [0, 50], ...fromLyon, age: [30, 40], login: 'a&b'}}),
      ),
  ],
  [
    'GET /core/users/recommend?appversion=2.1.0&size=10&start=0&timeStamp=NOW json',
    'guarded',
    client => client.getRecommendUsers({start: 0, size: 10}),
  ],
  [
    'GET /core/users/online?appversion=2.1.0&size=10&start=0&timeStamp=NOW&search[latitude]=45.75&search[longitude]=4.85&search[unit]=DEG json',
    'guarded',
    client => client.getNearOnlineUsers({start: 0, size: 10, search: fromLyon}),
  ],
  [
    'GET /core/users/reverse-match?appversion=2.1.0&size=20&start=0&timeStamp=NOW json',
    'guarded',
    client => client.getReverseMatchUsers({start: 0, size: 20}),
  ],
  [
    'GET /core/users/just-registered?appversion=2.1.0&size=10&start=10&timeStamp=NOW json',
    'guarded',
    client => client.getRecentRegisteredUsers({start: 10, size: 10}),
  ],
  [
    'GET /core/filters/amina?appversion=2.1.0&start=0&size=20&timelimit=0&timeStamp=NOW json no-store',
    'rejection',
    client => client.getFilters(),
  ],
  [
    `POST /core/filters/amina?appversion=2.1.0 form no-store ${saved}&title=Proches%20%26%20libres`,
    'data',
    client => client.postFilter(search),
  ],
  [
    `PUT /core/filters/amina/7?appversion=2.1.0 form no-store ${saved}&new_title=Proches&title=Proches%20%26%20libres`,
    'data',
    client => keepSearch() && client.updateFilter({...search, newTitle: 'Proches'}),
  ],
  [
    'DELETE /core/filters/amina/7?appversion=2.1.0&title=Proches%20%26%20libres json no-store',
    'data',
    client => keepSearch() && client.deleteFilter(search),
  ],
  ['GET /extra/ageFilter?appversion=2.1.0&timeStamp=NOW json no-store', 'rejection', client => client.getAgeFilter()],
  [
    'POST /extra/ageFilter?appversion=2.1.0 parts no-store enable=0&ageStart=18&ageEnd=99',
    'data',
    client => client.postAgeFilter(0, 18, 99),
  ],
  ['POST /core/pays-filter?appversion=2.1.0 form enable=0', 'data', client => client.postCountryFilter(0, [])],
  [
    'POST /core/pays-filter?appversion=2.1.0 form enable=1&countries[0]=FR&countries[1]=BE',
    'data',
    client => client.postCountryFilter(1, ['FR', 'BE']),
  ],
  [
    'GET /core/users/bans?appversion=2.1.0&start=40&size=40&timelimit=0&timeStamp=NOW json',
    'rejection',
    client => client.getBlocklist('amina', {start: 40, size: 40}),
  ],
  [
    'DELETE /core/users/bans?appversion=2.1.0&uuids[]=3001 json',
    'errors',
    client => client.removeBlocklist('amina', 3001),
  ],
  ['POST /core/blacklist/ban/3001?appversion=2.1.0 json {}', 'data', client => client.blockPerson(3001)],
])

test('a member reads a list page by page, to its end', async () => {
  await given.signIn('amina')
  const pages: (Utilisateur | null)[][] = []
  do {
    const {data} = await successOf(given.client.getRecentRegisteredUsers({start: pages.length * 10, size: 10}))
    pages.push(data)
  } while (pages.at(-1)?.length === 10)
  const uuids = pages.flat().map(member => member?.uuid)
  expect(pages.length).toBeGreaterThan(2)
  expect(new Set(uuids).size).toBe(uuids.length)
  expect(pages[0]?.[0]).toMatchObject({
    id: uuids[0],
    username: expect.any(String),
    matchPercentage: expect.any(Number),
    primaryPhoto: {url: expect.stringContaining('/photos/')},
  })
})

test('a search finds whom it asks for, the nearest first', async () => {
  await given.signIn('amina')
  const criteria = new DiscoveryCriteria({search: {distance: 400, ...fromLyon, age: [28, 40], origin: [1, 2, 3, 4]}})
  const {profils, noBoostProfile} = await successOf(given.client.getDiscoveryProfils(criteria))
  const distances = profils.map(({distance}) => distance)
  expect(profils.length).toBeGreaterThan(1)
  expect(distances).toEqual([...distances].sort((a = 0, b = 0) => a - b))
  expect(profils.filter(({age = 0, entity}) => age < 28 || age > 40 || entity !== 1)).toEqual([])
  expect(noBoostProfile).toBe(true)
})

describe('the entries of a list', () => {
  const pool = 'GET /api/v4/users/poolnolimit'
  const recommended = 'GET /api/v4/users/recommend'
  const page = {start: 0, size: 10}
  beforeEach(() => given.signIn('amina'))

  test('name their origins by the stored list, and stay when it lacks one', async () => {
    const origins = [
      {id: 7, code: 'MA', default_name: 'Maroc', flag_url: 'ma.png'},
      {id: 3, code: 'TN', default_name: ''},
    ]
    await given.storage.setItem('origins', JSON.stringify(origins))
    const user = {entity: 1, is_hijab: 1, boost: '1'}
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

  test('may be empty, or none', async () => {
    const {client, service} = given
    const some = {body: {CONTENT: {USERS: [null, {uuid: 1}]}}}
    service.failNext(pool, some)
    expect(await client.getDiscoveryProfils(new DiscoveryCriteria())).toMatchObject({
      profils: [{uuid: 1}],
      noBoostProfile: false,
    })
    service.failNext(recommended, some)
    expect(await client.getRecommendUsers(page)).toMatchObject({data: [null, {uuid: 1}]})

    const none = {body: {CONTENT: {}}}
    service.failNext(pool, none)
    expect(isFailure(await client.getDiscoveryProfils(new DiscoveryCriteria()))).toBe(true)
    service.failNext(recommended, none)
    expect(await client.getRecommendUsers(page)).toEqual({data: []})
  })

  test.each([{status: 503}, {page: '<html>Welcome</html>', status: 200}])('are unknown after %j', async fault => {
    given.service.failNext(recommended, fault)
    expect(isFailure(await given.client.getRecommendUsers(page))).toBe(true)
  })
})

test('a saved search comes back as it was, also after it was renamed', async () => {
  const {client} = given
  await given.signIn('amina')
  const criterias = {pictures: true, distance: 50, age: [30, 40], marital: [1, 4], region: 'ENG', alcohol: 0}
  await successOf(client.postFilter({title: 'Proches', criterias}))
  const [first] = await client.getFilters()
  await successOf(client.updateFilter({...first!, newTitle: 'Tout près'}))
  const [renamed, ...others] = await client.getFilters()
  expect(renamed).toEqual({...first, title: 'Tout près'})
  expect(renamed?.criterias).toMatchObject({
    pictures: true,
    age: [30, 40],
    marital: [1, 4],
    region: ['ENG'],
    alcohol: 0,
  })

  const {data} = await successOf(client.deleteFilter(renamed!))
  expect(data).toEqual({success: {message: 'settings_updated'}})
  expect([others, await client.getFilters()]).toEqual([[], []])
})

test('a member decides who may come near', async () => {
  const {client} = given
  await given.signIn('amina')
  const stored = {enable: true, age_start: 30, age_end: 45}
  expect(await client.postAgeFilter(1, 30, 45)).toEqual({data: stored, success: {message: 'settings_updated'}})
  expect(await client.getAgeFilter()).toEqual({data: stored})
  expect(await client.postAgeFilter(1, 45, 30)).toMatchObject({errors: [{message: 'the_age_range_added_is_incorrect'}]})

  await client.blockPerson(3001)
  const blocked = {profil: expect.objectContaining({uuid: 3001, name: 'Karim'}), time: expect.any(Date)}
  expect(await client.getBlocklist('amina')).toEqual([blocked])
  expect(await client.getBlocklist('amina', {lockUserId: 3001})).toEqual([blocked])
  expect(await client.getBlocklist('amina', {lockUserId: '3001'})).toEqual({lockUserId: '3001', blocklist: [blocked]})
  expect(lastRequest(given.service)).toContain('&timeStamp=NOW&lockUserId=3001')
  await client.removeBlocklist('amina', 3001)
  expect(await client.getBlocklist('amina')).toEqual([])
})
