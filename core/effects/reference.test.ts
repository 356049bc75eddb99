/*
 * Checks the reference data sagas against a simulated phone and service. Each test dispatches a
 * request action through the phone, then looks at the state, the device storage or the list of
 * actions that were put in answer. That list doesn't contain the asked action itself, so an
 * expectation begins with the attempt action where there is one. Faults are set on the service
 * before the request is made, and a held request lets a test act while the answer is on its way.
 */
import {catchError, displayError} from '#/core/store/actions/notices'
import {
  getCities,
  getCitiesError,
  getCitiesForGeoLocation,
  getCitiesForRegion,
  getCitiesForZipcode,
  getCitiesSuccess,
  getCountries,
  getCountriesError,
  getCountryCode,
  getCountryCodeAttempt,
  getCountryCodeError,
  getInsultWords,
  getInsultWordsError,
  getLanguagesList,
  getLanguagesListAttempt,
  getLanguagesListFail,
  getMeasurementSystem,
  getMeasurementSystemAttempt,
  getMeasurementSystemFail,
  getOriginsList,
  getOriginsListAttempt,
  getOriginsListFail,
  getRegions,
  getRegionsError,
} from '#/core/store/actions/reference'
import {logoutSuccess} from '#/core/store/actions/session'
import {aPhone, signedIn} from '#/core/testing/phone'

const ORIGINS = 'GET /api/v4/geonames/origins'

const BY_POSTCODE = 'GET /api/v4/atlas/{{country}}/{{zipcode}}/zipcode/cities'

test('a visitor gets the places and texts that a form needs', async () => {
  const phone = await aPhone()
  // Asked one after another, so that each answer is in the state before the next request and
  // before the checks below.
  for (const asked of [getCountries(), getRegions('FR'), getCountryCode(), getMeasurementSystem(), getInsultWords()]) {
    await phone.answersTo(asked)
  }
  const {countries, regions, countryCodeFromIP, measurementSystem, insultWords} = phone.state
  expect(countries.data[0]).toMatchObject({id: 'FR'})
  expect(countryCodeFromIP.data).toEqual({ip: '127.0.0.1', countryCode: 'FR'})
  expect(measurementSystem.data).toMatchObject({imperial: ['US']})
  expect(Object.keys(insultWords.data?.oneWordObject ?? {})).not.toEqual([])

  // The region comes from the answer above, so the request for its cities uses an id that the
  // service knows.
  const [region] = regions.data
  await phone.answersTo(getCitiesForRegion({country: 'FR', region: String(region?.id)}))
  expect(phone.state.cities.data).not.toEqual([])
  await phone.answersTo(getCitiesForGeoLocation({latitude: '48.86', longitude: '2.35'}))
  expect(phone.state.cities.data[0]).toMatchObject({name: 'Paris'})
  await phone.answersTo(getCitiesForZipcode({country: 'FR', zipcode: '69001'}))
  // Matching against an array also compares the length: exactly one city must be found for this
  // postal code.
  expect(phone.state.cities.data).toMatchObject([{name: 'Lyon'}])
})

// Each row names the state key, which is also the storage key, and the code of the extra answer
// that must come last in the list.
test.each([
  [getOriginsList(), 'origins', 'no_matter'],
  [getLanguagesList(), 'languages', 'keep_it_for_myself'],
] as const)('%j: the list is stored for the profiles, with its extra answers', async (asked, key, last) => {
  const phone = await aPhone()
  await phone.answersTo(asked)
  const list = phone.state[key].data
  expect(list.at(-1)).toMatchObject({code: last})
  // The stored copy must equal the list in the state, with the extra answer included, not the bare
  // reply.
  expect(JSON.parse((await phone.storage.getItem(key)) ?? '')).toEqual(list)
})

test('a list that arrives after the member has logged out is there for the next one', async () => {
  const phone = await signedIn('amina')
  const held = phone.service.hold(ORIGINS)
  phone.dispatch(getOriginsList())
  // The logout must fall between the arrival of the request and its answer. Dispatched earlier or
  // later, it would not show that the running request survives it.
  await held.arrived
  phone.dispatch(logoutSuccess())
  held.release()
  await phone.atRest()
  // If the logout stopped the request, the list would stay empty.
  expect(phone.state.origins).toMatchObject({isFetching: false, error: ''})
  expect(phone.state.origins.data).not.toEqual([])
})

test('a postal code without a city is an error; a region without one is not', async () => {
  const phone = await aPhone()
  // The toast comes before the error action, and there is no catchError: the service did answer,
  // it just knows no city.
  expect(await phone.answersTo(getCitiesForZipcode({country: 'FR', zipcode: '00000'}))).toEqual([
    getCities(),
    displayError('zipcode_not_exist'),
    getCitiesError('Has error while get cities!'),
  ])
  expect(await phone.answersTo(getCitiesForRegion({country: 'FR', region: '0'}))).toEqual([
    getCities(),
    getCitiesSuccess([]),
  ])
})

/**
 * Shared by the region and location rows below, and in part by the last test, so the order of the
 * three actions matters.
 */
const noCities = [getCities(), getCitiesError('Has error while get cities!'), catchError()]

// Each row makes one endpoint fail and lists everything that may be put. Countries, regions and
// insult words have no attempt action, so their lists begin with the error. Origins and languages
// pass on the text of the failure, while the others use a fixed text. No row contains
// displayError, which is what makes these failures silent.
test.each([
  {
    asked: getCitiesForRegion({country: 'FR', region: '1'}),
    endpoint: 'GET /api/v4/atlas/{{country}}/{{region}}/cities',
    told: noCities,
  },
  {
    asked: getCitiesForGeoLocation({latitude: '1', longitude: '2'}),
    endpoint: 'GET /api/v4/atlas/location',
    told: noCities,
  },
  {
    asked: getCountries(),
    endpoint: 'GET /api/v4/atlas/countries',
    told: [getCountriesError('Has error while get countries!'), catchError()],
  },
  {
    asked: getRegions('FR'),
    endpoint: 'GET /api/v4/atlas/{{country}}/regions',
    told: [getRegionsError('Has error while get countries!'), catchError()],
  },
  {
    asked: getOriginsList(),
    endpoint: ORIGINS,
    told: [getOriginsListAttempt(), getOriginsListFail('Request failed with status code 500')],
  },
  {
    asked: getLanguagesList(),
    endpoint: 'GET /api/v4/geonames/languages',
    told: [getLanguagesListAttempt(), getLanguagesListFail('Request failed with status code 500')],
  },
  {
    asked: getCountryCode(),
    endpoint: 'GET /api/v4/atlas/countryCodeByIP',
    told: [getCountryCodeAttempt(true), getCountryCodeError('Has error get Country Code')],
  },
  {
    asked: getMeasurementSystem(),
    endpoint: 'GET /api/v4/atlas/measurement-systems',
    told: [
      getMeasurementSystemAttempt(),
      getMeasurementSystemFail('Has error while fetching measument system'),
      catchError(),
    ],
  },
  {
    asked: getInsultWords(),
    endpoint: 'GET /api/v4/insult-words',
    told: [getInsultWordsError('Has error while get insult words!'), catchError()],
  },
] as const)('$asked.type fails without a toast', async ({asked, endpoint, told}) => {
  const phone = await aPhone()
  phone.service.failNext(endpoint, {status: 500})
  expect(await phone.answersTo(asked)).toEqual(told)
})

test('a postal code that cannot be looked up is not reported as unknown', async () => {
  const phone = await aPhone()
  phone.service.failNext(BY_POSTCODE, {status: 500})
  const answers = await phone.answersTo(getCitiesForZipcode({country: 'FR', zipcode: '69001'}))
  // The slice drops the attempt and leaves the error and catchError, since the toast stands
  // between them and the attempt. The text must be the general one: after a status 500 nobody
  // knows whether 69001 exists.
  expect(answers).toEqual([getCities(), displayError('error_try_again'), ...noCities.slice(1)])
})
