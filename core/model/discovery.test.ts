/*
 * Checks both directions of the search criteria: the form becomes the query of the discovery list
 * or the parameters of a saved search, and saved parameters become a form again. The first two
 * tests of building share one `form`, and `read` runs a saved search through its parser, so the
 * last test can prove that saving and loading cancel each other out.
 */
import {buildParamsToGetDiscovery, buildParamsToSaveSearch, DiscoveryCriteria, type SearchForm} from './discovery'
import {buildFormValueFromJson} from './savedSearch'

/**
 * Mixes the cases that are easy to confuse: a 0 is an answer and is sent, while a `false` switch
 * and a null answer are left out.
 */
const form: SearchForm = {
  online: false,
  pictures: true,
  distance: [0, 50],
  latitude: 48.8,
  longitude: 2.3,
  unit: 'DEG',
  age: [25, 40],
  height: [160, 180],
  origin: [3, 12],
  marital: 3,
  degree: [4],
  alcohol: 0,
  eatHalal: 0,
  login: 'Karim',
  region: ['ENG'],
  hasChild: 0,
  smoke: null,
}

test('the query of the discovery list', () => {
  const {search, ...page} = buildParamsToGetDiscovery({...new DiscoveryCriteria(), search: form})
  expect(page).toEqual({order: 'DEFAULT', start: 0, size: 10})
  // Compared as texts so that the order of the parameters counts too, which `toEqual` would
  // ignore.
  expect(JSON.stringify(search)).toBe(
    JSON.stringify({
      minTall: 160,
      maxTall: 180,
      minAge: 25,
      maxAge: 40,
      distance: [0, 50],
      latitude: 48.8,
      longitude: 2.3,
      unit: 'DEG',
      pictures: 1,
      origin: [3, 12],
      status: 3,
      degree: [4],
      alcohol: 0,
      eatHalal: 0,
      login: 'Karim',
      region: ['ENG'],
      hasChild: 0,
    }),
  )
  expect({...buildParamsToGetDiscovery({search: {}}).search}).toEqual({
    minTall: 140,
    maxTall: 250,
    minAge: 18,
    maxAge: 99,
  })
})

test('the position is sent only with a distance', () => {
  const {search} = buildParamsToGetDiscovery({search: {latitude: 48.8, longitude: 2.3, unit: 'DEG'}})
  expect(search).not.toHaveProperty('latitude')
})

test('a saved search has its own names and list format', () => {
  const saved = buildParamsToSaveSearch({search: form, title: 'Near me'})
  expect(saved.title).toBe('Near me')
  // The position isn't saved, and the region's brackets hold no quotes, so the text isn't JSON.
  expect(saved.search).toEqual({
    distance: [0, 50],
    picture: 1,
    origin: '[3,12]',
    status: 3,
    graduate: '[4]',
    nickname: 'Karim',
    region: '[ENG]',
    eatHalal: 0,
    minHeight: 160,
    maxHeight: 180,
    minAge: 25,
    maxAge: 40,
    alcohol: 0,
    children: 0,
  })
})

test('a search for birthdays uses today’s date', () => {
  // Month 2 is March, hence the expected 3. At 23:00 local time the UTC date can already be the
  // next day, so this also holds the code to local dates.
  jest.useFakeTimers({now: new Date(2025, 2, 5, 23)})
  const birthday = {birthDay: 5, birthMonth: 3}
  expect(buildParamsToGetDiscovery({search: {sameBirthday: true}}).search).toMatchObject(birthday)
  expect(buildParamsToSaveSearch({search: {sameBirthday: true}}).search).toEqual(birthday)
  jest.useRealTimers()
})

const read = (parameters: object, entity = 1, more = {}) =>
  buildFormValueFromJson({title: 'Near me', time: 1700000000, parameters, ...more}, entity).criterias

// Ids that aren't known answers drop out: [99, 4] leaves [4], and [99] alone leaves null. A range
// needs both ends, so a lone `minHeight` gives no height. The region "01" stays a text, since a
// number would lose its zero.
test.each([
  [{status: '3'}, {marital: [3]}],
  [{status: '2'}, {marital: null}],
  [{status: 3}, {marital: null}],
  [{smoke: '4'}, {smoke: [4]}],
  [{smoke: [99, 4]}, {smoke: [4]}],
  [{smoke: [99]}, {smoke: null}],
  [
    {veil: '0', eatHalal: '0', alcohol: '1'},
    {eatHalal: 0, alcohol: 1, veil: [0]},
  ],
  [{origin: '7'}, {origin: [7]}],
  [{origin: '0'}, {origin: null}],
  [{origin: '[2,5]'}, {origin: [2, 5]}],
  [{graduate: '6'}, {degree: [6]}],
  [{minAge: '25', maxAge: '40', minHeight: '160'}, {age: [25, 40]}],
  [{region: 'ENG'}, {region: ['ENG']}],
  [{region: '[ENG]'}, {region: ['ENG']}],
  [{region: '[01]'}, {region: ['01']}],
  [{region: 11}, {region: [11]}],
  [{graduate: '[a,b'}, {degree: ['a', 'b']}],
  [
    {children: '[0,1]', accept_my_children: '1'},
    {acceptMyChildren: '1', hasChild: [0, 1]},
  ],
  [
    {picture: '1', birthDay: '5', nickname: 'Karim'},
    {pictures: true, sameBirthday: true, login: 'Karim'},
  ],
])('the saved %j is converted back', (parameters, criterias) => {
  expect(read(parameters)).toEqual(criterias)
})

test('without the member’s sex the marital status is unknown; habits can be outside the parameters', () => {
  expect(read({status: '3'}, 0)).toEqual({marital: null})
  // A habit given in `search` wins over the one in the parameters: "0" there beats "1".
  expect(read({eatHalal: '1', alcohol: '1'}, 1, {search: {eatHalal: '0'}})).toEqual({eatHalal: 0, alcohol: 1})
})

test('a search that is saved, loaded and saved again doesn’t change', () => {
  const {search} = buildParamsToSaveSearch({search: {region: ['ENG'], origin: [3, 12], age: [25, 40]}})
  expect(buildParamsToSaveSearch({search: read(search)}).search).toEqual(search)
})
