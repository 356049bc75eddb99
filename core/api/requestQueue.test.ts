/*
 * Checks in which order requests reach a local service when automatic ones wait and the member's
 * don't. The tests dispatch actions on a signed-in phone, and those marked with `canWait` or
 * `canWaitLong` go through the queue. Held endpoints keep their requests unanswered, so the places
 * stay taken while a test looks at what has arrived. After that the answers are released and the
 * phone comes to rest, so that the remaining requests can follow.
 */
import type {Action} from 'redux'
import {getServiceMessages} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {
  getCountries,
  getInsultWords,
  getLanguagesList,
  getMeasurementSystem,
  getOriginsList,
} from '#/core/store/actions/reference'
import {clearUserData} from '#/core/store/actions/session'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {EndpointName} from '#/service/index'
import {timeLimits} from './request'
import {canWait, canWaitLong, hurry} from './requestQueue'

const ORIGINS = 'GET /api/v4/geonames/origins'
const LANGUAGES = 'GET /api/v4/geonames/languages'
const COUNTRIES = 'GET /api/v4/atlas/countries'
const MEASURES = 'GET /api/v4/atlas/measurement-systems'
/**
 * The slot stays unfilled, so a request for uuid 2001 is recorded under this same name.
 */
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const TEAM = 'GET /api/v4/service-messages/{{type}}'
const PREFERENCES = 'GET /api/v4/preferences'

/**
 * The order is that in which the service received the requests, not that of the dispatches.
 */
const asked = ({service}: Phone) => service.requests.map(({endpoint}) => endpoint)
const hasAsked = (phone: Phone, endpoint: EndpointName) => until(() => asked(phone).includes(endpoint))

/**
 * A phone that has requested four lists automatically. Two of the requests are sent, and get no answer before `letGo`.
 */
async function busyPhone(...more: Action[]) {
  const phone = await signedIn('amina')
  // The holds come before the dispatches, because a request that is answered early would free its
  // place for the next list.
  const held = [ORIGINS, LANGUAGES].map(endpoint => phone.service.hold(endpoint as EndpointName))
  for (const action of [getOriginsList(), getLanguagesList(), getCountries(), getMeasurementSystem(), ...more]) {
    phone.dispatch(canWait(action))
  }
  // From here on both places are taken, and `getCountries` and `getMeasurementSystem` are waiting,
  // followed by `more`.
  await Promise.all(held.map(({arrived}) => arrived))
  return Object.assign(phone, {letGo: () => held.map(({release}) => release())})
}

test('automatic requests are sent two at a time, the member’s at once, and none is lost', async () => {
  const phone = await busyPhone()
  phone.dispatch(getMyProfile(2001))
  await until(() => phone.state.monprofil.monprofil.uuid)
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, PROFILE])
  phone.letGo()
  await phone.atRest()
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, PROFILE, COUNTRIES, MEASURES])
})

// An ordinary waiting request may use two places, so LANGUAGES runs beside MEASURES. The last line
// moves only when nothing else runs: the held MEASURES keeps COUNTRIES back, and then COUNTRIES
// keeps ORIGINS back.
test('what no screen shows is requested when everything else has its answer, one thing after the other', async () => {
  const phone = await signedIn('amina')
  const measures = phone.service.hold(MEASURES)
  const countries = phone.service.hold(COUNTRIES)
  phone.dispatch(canWait(getMeasurementSystem()))
  for (const action of [getCountries(), getOriginsList()]) phone.dispatch(canWaitLong(action))
  phone.dispatch(canWait(getLanguagesList()))
  await until(() => phone.state.languages.data?.length)
  expect(asked(phone)).toEqual([MEASURES, LANGUAGES])
  measures.release()
  await countries.arrived
  // A complete round trip gives a request that was sent too early the time to show up before the
  // check.
  await phone.client.getProfil({uuid: 2001, preload: true})
  expect(asked(phone)).not.toContain(ORIGINS)
  countries.release()
  await phone.atRest()
  expect(asked(phone).at(-1)).toBe(ORIGINS)
})

// While the session is being read, a turn has begun but its request isn't counted as running yet.
// The queue therefore takes the larger of both numbers; the running requests alone would let too
// many through.
test('only two automatic requests run at a time, also while the device is slow to read the session for one', async () => {
  const phone = await signedIn('amina')
  // The original is kept first, since the replacement would otherwise call itself.
  const read = phone.storage.getItem
  jest.spyOn(phone.storage, 'getItem').mockImplementation(async key => {
    await new Promise(resolve => setTimeout(resolve, 5))
    return read(key)
  })
  // ORIGINS isn't held. Its answer frees a place for TEAM, and then LANGUAGES and TEAM fill both,
  // so the last two actions wait.
  const held = [LANGUAGES, TEAM].map(endpoint => phone.service.hold(endpoint as EndpointName))
  const all = [getOriginsList(), getLanguagesList(), getServiceMessages(2), getMeasurementSystem(), getInsultWords()]
  for (const action of all) phone.dispatch(canWait(action))
  await Promise.all(held.map(({arrived}) => arrived))
  await phone.client.getProfil({uuid: 2001, preload: true})
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, TEAM, PROFILE])
  for (const {release} of held) release()
  await phone.atRest()
})

// MEASURES was behind COUNTRIES in the line, yet arrives before it and appears only once.
test('a waiting request is sent at once, and only once, when the member asks for the same thing', async () => {
  const phone = await busyPhone()
  phone.dispatch(getMeasurementSystem())
  await hasAsked(phone, MEASURES)
  phone.letGo()
  await phone.atRest()
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, MEASURES, COUNTRIES])
})

test('while a screen needs a list, no request for it waits, also when the app makes another one', async () => {
  const phone = await busyPhone()
  const needsNoMore = hurry(getMeasurementSystem().type)
  // `hurry` only resolves the promise of the waiting turn, so a hold placed right after it is
  // still in time.
  const first = phone.service.hold(MEASURES)
  await first.arrived
  phone.dispatch(canWait(getMeasurementSystem()))
  // The second request arrives although the first has no answer and both places are taken.
  await until(() => phone.service.requestsTo(MEASURES).length === 2)
  expect(asked(phone)).not.toContain(COUNTRIES)

  // Without the need, the third request joins the line like any other, and the count stays at two.
  needsNoMore()
  phone.dispatch(canWait(getMeasurementSystem()))
  await phone.client.getProfil({uuid: 2001, preload: true})
  expect(phone.service.requestsTo(MEASURES)).toHaveLength(2)
  for (const release of [first.release, phone.letGo]) release()
  await phone.atRest()
})

test('the member’s request stays ahead when the app sends the same one automatically', async () => {
  const phone = await busyPhone()
  const preferences = phone.service.hold(PREFERENCES)
  phone.dispatch(getMyProfilePreferences())
  await preferences.arrived
  phone.dispatch(canWait(getMyProfilePreferences()))
  // The automatic copy doesn't wait behind the two held lists either, while COUNTRIES still does.
  await until(() => phone.service.requestsTo(PREFERENCES).length === 2)
  expect(asked(phone)).not.toContain(COUNTRIES)
  for (const release of [preferences.release, phone.letGo]) release()
  await phone.atRest()
})

test.each([
  ['is refused', {status: 500}],
  ['loses its connection', {drop: 'request'}],
  ['gets no answer at all', undefined],
] as const)('a request that %s makes room for the next', async (_how, fault) => {
  // Without a fault the held requests are never answered in time, so only this limit can end them.
  // It is shortened to keep the test brief.
  if (!fault) jest.replaceProperty(timeLimits, 'request', 200)
  const phone = await signedIn('amina')
  const held = [ORIGINS, LANGUAGES].map(endpoint => phone.service.hold(endpoint as EndpointName, fault))
  for (const action of [getOriginsList(), getLanguagesList(), getCountries()]) phone.dispatch(canWait(action))
  await Promise.all(held.map(({arrived}) => arrived))
  // A fault takes effect on release. In the third case the requests stay held until COUNTRIES has
  // its data, which proves that the time limit freed a place.
  if (fault) for (const {release} of held) release()
  await until(() => phone.state.countries.data?.length)
  for (const {release} of held) release()
  await phone.atRest()
  jest.restoreAllMocks()
})

test('a sign-out cancels the member’s waiting requests', async () => {
  const phone = await busyPhone(getMyProfilePreferences())
  phone.dispatch(clearUserData())
  // The places are freed only after the sign-out has taken effect; otherwise the preferences could
  // still get their turn.
  await until(() => !phone.state.sharedInfo.uuid)
  phone.letGo()
  await phone.atRest()
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, COUNTRIES, MEASURES])
})

test('a waiting request is sent in the end, however much the member does', async () => {
  const phone = await busyPhone()
  // Each press overtakes the line once. After at most 20 of them COUNTRIES is sent although both
  // places are taken, and the remaining presses leave it time to arrive.
  for (let press = 0; press < 25; press += 1) await phone.client.getProfil({uuid: 2001, preload: true})
  expect(asked(phone)).toContain(COUNTRIES)
  phone.letGo()
  await phone.atRest()
})
