/*
 * Checks the operations that load reference lists, in two ways. A table first compares the exact
 * request that each call makes and the way it fails. The tests after it look at the results: some
 * use the lists of the test service, others put a chosen reply in place of the next one to reach
 * cases such as duplicates, an empty reply or a web page.
 */
import {testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

// A row holds the expected request, the kind of failure and the call. The request text gives the
// method, path, query, body format and, where noStore is set, no-store. A change to a path, a
// parameter or that flag in an operation must be repeated here.
testOperations(given, 'amina', [
  ['GET /core/atlas/countries?appversion=2.1.0 json no-store', 'rejection', client => client.getCountries()],
  ['GET /core/atlas/FR/regions?appversion=2.1.0 json no-store', 'rejection', client => client.getRegions('FR')],
  [
    'GET /core/atlas/FR/84/cities?appversion=2.1.0 json no-store',
    'rejection',
    client => client.getCitiesForRegion('FR', 84),
  ],
  [
    'GET /core/atlas/FR/69002/zipcode/cities?appversion=2.1.0&country=FR&zipcode=69002 json no-store',
    'rejection',
    client => client.getCitiesForZipcode('FR', '69002'),
  ],
  [
    'GET /core/atlas/location?appversion=2.1.0&latitude=45.75&longitude=4.85&unit=DEG json no-store',
    'rejection',
    client => client.getCitiesForGeoLocation(45.75, 4.85),
  ],
  ['GET /core/geonames/origins?appversion=2.1.0 json', 'rejection', client => client.getOriginsList()],
  ['GET /core/geonames/languages?appversion=2.1.0 json', 'rejection', client => client.getLanguagesList()],
  ['GET /core/atlas/measurement-systems?appversion=2.1.0 json', 'rejection', client => client.getMeasurementSystem()],
  ['GET /core/insult-words?appversion=2.1.0 json', 'rejection', client => client.getInsultWords()],
  ['GET /core/check-maintenance?appversion=2.1.0 json no-store', 'rejection', client => client.checkMaintenance()],
])

/**
 * This record and the next differ in id and name, so they stay apart whether cities are compared
 * by id or by all fields.
 */
const lyon = {id: '5', name: 'Lyon'}

const nice = {id: '3', name: 'Nice'}

const names = (records: {name: string}[]) => records.map(({name}) => name)

// There is no sign-in here, since these requests don't set the signed flag.
test('a member finds their town by country and region, by postcode or by position', async () => {
  const {client} = given
  expect(names(await client.getCountries())).toContain('France')
  // The region's id is taken from the service's own list, as a member's choice would be, and is
  // then used to ask for its cities.
  const region = (await client.getRegions('FR')).find(({name}) => name === 'Auvergne-Rhône-Alpes')
  expect(names(await client.getCitiesForRegion('FR', region!.id))).toContain('Lyon')
  expect(names(await client.getCitiesForZipcode('FR', '69002'))).toContain('Lyon')
  expect(names(await client.getCitiesForGeoLocation(45.75, 4.85))).toContain('Lyon')
})

// In the first row the groups join to Lyon, Nice, Lyon, and the second Lyon is dropped. In the
// second row BIGGEST is missing, so the order of ALL remains.
test.each([
  ['the biggest first', {BIGGEST: {cities: [lyon]}, ALL: {cities: [nice, lyon]}}, ['Lyon', 'Nice']],
  ['as sent when none is named big', {ALL: {cities: [nice, lyon]}}, ['Nice', 'Lyon']],
])('cities of a region are listed once each, %s', async (_, CONTENT, expected) => {
  given.service.failNext('GET /api/v4/atlas/{{country}}/{{region}}/cities', {body: {CONTENT}})
  expect(names(await given.client.getCitiesForRegion('FR', 84))).toEqual(expected)
})

test('cities of a postcode are different if any field is', async () => {
  // All three records have the id 5. Compared by id only one would be left; compared by all fields
  // the exact copy goes and Lyon 2e stays.
  const cities = [lyon, lyon, {...lyon, name: 'Lyon 2e'}]
  given.service.failNext('GET /api/v4/atlas/{{country}}/{{zipcode}}/zipcode/cities', {body: {CONTENT: {cities}}})
  expect(names(await given.client.getCitiesForZipcode('FR', '69002'))).toEqual(['Lyon', 'Lyon 2e'])
})

test('the lists of origins and languages end with the additional answers', async () => {
  const {client} = given
  // The order matters: 999 comes before 888, and both follow the entries of the service. Languages
  // get 999 alone.
  expect((await client.getOriginsList()).slice(-3)).toMatchObject([{code: /^[A-Z]/}, {id: 999}, {id: 888}])
  expect((await client.getLanguagesList()).slice(-2)).toMatchObject([{code: /./}, {id: 999}])
})

test('a web page, such as that of a hotel’s network, is not accepted as a list', async () => {
  // The status is 200, so only a look at the body can tell this page from a list.
  given.service.failNext('GET /api/v4/geonames/origins', {page: '<html>Welcome</html>', status: 200})
  await expect(given.client.getOriginsList()).rejects.toThrow('a text')
})

test('the list of forbidden words is loaded', async () => {
  await given.signIn('amina')
  expect((await given.client.getInsultWords()).oneWordObject).toHaveProperty('idiot')
  // A reply without a body must still give both containers, empty, so that code which searches
  // them needs no special case.
  given.service.failNext('GET /api/v4/insult-words', {status: 204})
  expect(await given.client.getInsultWords()).toEqual({oneWordObject: {}, phraseWordArray: []})
})
