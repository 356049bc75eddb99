/*
 * Compares the requests of searches, saved searches, contact filters and blocking with their
 * expected text, then follows one saved search through its whole life. The table covers how
 * criteria are written into queries and forms, which is where small changes do harm unnoticed. The
 * last test saves, reads, renames, reads again and deletes, to show that criteria survive the trip
 * through the service.
 */
import {successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'
import {DiscoveryCriteria} from '#/core/model/discovery'

const given = testService()

/**
 * Shared by two rows, to show that the position is written the same way for a discovery search and
 * for members online nearby.
 */
const fromLyon = {latitude: 45.75, longitude: 4.85, unit: 'DEG' as const}

/**
 * The ampersands in the title and login are there on purpose: unescaped, they would split the form
 * into wrong fields.
 */
const search = {title: 'Proches & libres', time: '7', criterias: {online: true, origin: [3, 12], login: 'a&b'}}

/**
 * The form in which the criteria above are saved: true becomes 1, the origins become the single
 * text [3,12], and login is sent as nickname.
 */
const saved = 'search%5Bonline%5D=1&search%5Borigin%5D=%5B3%2C12%5D&search%5Bnickname%5D=a%26b'

/** Stores a search at the service, for the operations that change one. */
const keepSearch = () => given.service.member('amina').searches.push({time: '7', title: search.title, parameters: {}})

// NOW stands for the time stamp. In the second row an age of 30 to 40 becomes minAge and maxAge,
// the distance appears both alone and inside search, and the height limits 140 and 250 are sent
// though the criteria don't give them. Rows that change a search call keepSearch first; push
// returns the new length, at least 1, so the call after && runs.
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

test('a saved search is returned unchanged, also after it was renamed', async () => {
  const {client} = given
  await given.signIn('amina')
  // Values that are easily lost: alcohol is 0, which a truthiness test would drop, and region is a
  // single text that comes back as a list.
  const criterias = {pictures: true, distance: 50, age: [30, 40], marital: [1, 4], region: 'ENG', alcohol: 0}
  await successOf(client.postFilter({title: 'Proches', criterias}))
  const [first] = await client.getFilters()
  // The whole search that was read is sent back, with its time and its old title, since the time
  // in the path says which search to change.
  await successOf(client.updateFilter({...first!, newTitle: 'Tout près'}))
  const [renamed, ...others] = await client.getFilters()
  // Only the title may differ; a criterion lost in the update would show up here.
  expect(renamed).toEqual({...first, title: 'Tout près'})
  expect(renamed?.criterias).toMatchObject({
    pictures: true,
    age: [30, 40],
    marital: [1, 4],
    region: ['ENG'],
    alcohol: 0,
  })

  expect(await successOf(client.deleteFilter(renamed!))).toEqual({success: {message: 'settings_updated'}})
  // Both lists must be empty: the rename must not have left a second search behind, and the
  // deletion must have removed the only one.
  expect([others, await client.getFilters()]).toEqual([[], []])
})
