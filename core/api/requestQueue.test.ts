import type {Action} from 'redux'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {getCountries, getLanguagesList, getMeasurementSystem, getOriginsList} from '#/core/store/actions/reference'
import {clearUserData} from '#/core/store/actions/session'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {EndpointName} from '#/service/index'
import {timeLimits} from './request'
import {canWait, hurry} from './requestQueue'

const ORIGINS = 'GET /api/v4/geonames/origins'
const LANGUAGES = 'GET /api/v4/geonames/languages'
const COUNTRIES = 'GET /api/v4/atlas/countries'
const MEASURES = 'GET /api/v4/atlas/measurement-systems'
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const PREFERENCES = 'GET /api/v4/preferences'

const asked = ({service}: Phone) => service.requests.map(({endpoint}) => endpoint)
const hasAsked = (phone: Phone, endpoint: EndpointName) => until(() => asked(phone).includes(endpoint))

/**
 * A phone that has requested four lists automatically. Two of the requests are sent, and get no answer before `letGo`.
 */
async function busyPhone(...more: Action[]) {
  const phone = await signedIn('amina')
  const held = [ORIGINS, LANGUAGES].map(endpoint => phone.service.hold(endpoint as EndpointName))
  for (const action of [getOriginsList(), getLanguagesList(), getCountries(), getMeasurementSystem(), ...more]) {
    phone.dispatch(canWait(action))
  }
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

test.each([
  ['comes to a screen that shows it', () => hurry(getMeasurementSystem().type)],
  ['asks for it', (phone: Phone) => phone.dispatch(getMeasurementSystem())],
])('a waiting request is sent at once, and only once, when the member %s', async (_how, want) => {
  const phone = await busyPhone()
  want(phone)
  await hasAsked(phone, MEASURES)
  phone.letGo()
  await phone.atRest()
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, MEASURES, COUNTRIES])
})

test('the member’s request stays ahead when the app sends the same one automatically', async () => {
  const phone = await busyPhone()
  const preferences = phone.service.hold(PREFERENCES)
  phone.dispatch(getMyProfilePreferences())
  await preferences.arrived
  phone.dispatch(canWait(getMyProfilePreferences()))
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
  if (!fault) jest.replaceProperty(timeLimits, 'request', 200)
  const phone = await signedIn('amina')
  const held = [ORIGINS, LANGUAGES].map(endpoint => phone.service.hold(endpoint as EndpointName, fault))
  for (const action of [getOriginsList(), getLanguagesList(), getCountries()]) phone.dispatch(canWait(action))
  await Promise.all(held.map(({arrived}) => arrived))
  if (fault) for (const {release} of held) release()
  await until(() => phone.state.countries.data?.length)
  for (const {release} of held) release()
  await phone.atRest()
  jest.restoreAllMocks()
})

test('a sign-out cancels the member’s waiting requests', async () => {
  const phone = await busyPhone(getMyProfilePreferences())
  phone.dispatch(clearUserData())
  await until(() => !phone.state.sharedInfo.uuid)
  phone.letGo()
  await phone.atRest()
  expect(asked(phone)).toEqual([ORIGINS, LANGUAGES, COUNTRIES, MEASURES])
})

test('a waiting request is sent in the end, however much the member does', async () => {
  const phone = await busyPhone()
  for (let press = 0; press < 25; press += 1) await phone.client.getProfil({uuid: 2001, preload: true})
  expect(asked(phone)).toContain(COUNTRIES)
  phone.letGo()
  await phone.atRest()
})
