/*
 * Runs the sign-in effects against a phone with a scripted service and compares the actions they
 * put, in order, with the expected ones. Each test takes a new phone, starts a sign-in and then
 * looks at the actions, the state or the device's storage. Faults and held replies are set before
 * the sign-in is dispatched, since they have to be in place when the request arrives. `welcomeIn`
 * narrows the list where answers to the follow-up requests would otherwise mix in.
 */
import type {Action} from 'redux'
import {getContactRequests, getHighlightedInvitations} from '#/core/store/actions/invitations'
import {getMessages, resetMessageDetailCache, resetMessages} from '#/core/store/actions/messages'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {catchError, displayError} from '#/core/store/actions/notices'
import {
  getDeeplinkAuthGoogleApple,
  getDeeplinkAuthGoogleAppleError,
  getDeeplinkSignin,
  getDeeplinkSigninError,
  getDeeplinkSigninSuccess,
  getSignin,
  getSigninAttempt,
  getSigninError,
  getSigninSuccess,
  getSigninXmpp,
  saveSharedInfo,
  showRatingApp,
  showUpdateApp,
} from '#/core/store/actions/session'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {aPhone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

const typesOf = (actions: Action[]) => actions.map(({type}) => type)

/** The actions of the welcome itself, without the answers to its requests. */
const welcomeIn = (actions: Action[]) => {
  // The creators are called with dummy arguments because only the `type` of the result is used.
  // Both prompts are in the list, so an unexpected one makes a comparison fail instead of being
  // filtered out.
  const steps = typesOf([
    ...[getSigninSuccess, getDeeplinkSigninSuccess, saveSharedInfo].map(build => build({} as never)),
    ...[getMyProfile(0), getMyPictures(0), getMyProfilePreferences(), getMessages(), getSigninXmpp()],
    ...[getContactRequests(), getHighlightedInvitations(), showUpdateApp(), showRatingApp()],
  ])
  return actions.filter(({type}) => steps.includes(type))
}

/**
 * The texts come back in the order of the keys, with null for a key that isn't stored, so a phone
 * without a session gives three nulls.
 */
const sessionOn = ({storage}: {storage: {multiGet(keys: string[]): Promise<(string | null)[]>}}) =>
  storage.multiGet(['uuid', 'puk', 'token'])

const GATE = 'POST /api/gate/{{login}}.json'

test('a member signs in: the session is stored, the summary is filled, and their data is requested', async () => {
  const phone = await aPhone()
  const {id, email, password, login, puk} = phone.service.member('karim')
  const put = await phone.answersTo(getSignin({username: email, password}))

  expect(put[0]).toEqual(getSigninAttempt(true))
  expect(welcomeIn(put)).toEqual([
    getSigninSuccess(expect.objectContaining({uuid: id})),
    saveSharedInfo({
      uuid: id,
      entity: 1,
      name: login,
      email,
      phoneNumber: phone.service.member('karim').phone,
      premium: expect.anything(),
      emailOk: null,
      pushOnlineMessage: null,
      thumbnail: '',
    }),
    getMyProfile(id),
    getMyPictures(id),
    getMyProfilePreferences(),
    getMessages(),
    getSigninXmpp(),
    getContactRequests(0, 1, ''),
    getHighlightedInvitations(1),
  ])
  expect(await sessionOn(phone)).toEqual([String(id), puk, expect.any(String)])
})

test('a wrong password is reported in the form: no toast, nothing stored, nothing requested', async () => {
  const phone = await aPhone()
  const put = await phone.answersTo(getSignin({username: 'amina@velunora.test', password: 'wrong'}))

  // Equality with the whole unfiltered list proves that no step of the welcome ran and no toast
  // was put.
  expect(put).toEqual([getSigninAttempt(true), getSigninError('access_denied')])
  expect(phone.state.signin).toMatchObject({isFetching: false, signin: null, error: 'access_denied'})
  expect(await phone.storage.getAllKeys()).toEqual([])
})

// Each row gives a fault and the actions that follow the attempt. Only the error page takes the
// path of an exception, which adds `catchError()`; a cut line arrives as a refusal with its own
// message.
test.each([
  ['a flagged account', {body: {CONTENT: {fraud: true}}}, [getSigninError('', true)]],
  ['a suspect network', {page: 'Access denied', status: 403}, [getSigninError('', true)]],
  ['an error page', {page: '<h1>Oh</h1>'}, [getSigninError('Username or Password incorrect!'), catchError()]],
  ['a cut line', {drop: 'request'}, [getSigninError('error_invalid_response_object')]],
] as const)('a sign-in that ends in %s', async (_what, fault, outcome) => {
  const phone = await aPhone()
  const {email: username, password} = phone.service.member('amina')
  phone.service.failNext(GATE, fault)
  expect(await phone.answersTo(getSignin({username, password}))).toEqual([getSigninAttempt(true), ...outcome])
})

test('the app asks for an update and a rating when the service wants it', async () => {
  const phone = await aPhone()
  const {id: uuid, puk, login, email} = phone.service.member('amina')
  const {token} = phone.service.world.signIn(phone.service.member('amina'))
  const USER = {uuid, login, email, entity: 2, roles: []}
  // `failNext` sets the next reply whatever it holds, so here it scripts a successful one that
  // carries both wishes.
  phone.service.failNext(GATE, {body: {CONTENT: {USER, I18N: {}, puk, token, showUpdateApp: true, showRating: true}}})
  const put = await phone.answersTo(getSignin({username: email, password: 'any'}))
  expect(welcomeIn(put).slice(-2)).toEqual([showUpdateApp(), showRatingApp()])
})

test('a link signs another member in, and nothing of the previous one is left', async () => {
  const phone = await signedIn('amina')
  // A key outside the session shows that the reset goes beyond the uuid, puk and token.
  await phone.storage.setItem('lastFetchLocation', '1700000000')
  const {id: uuid, puk: secret} = phone.service.member('karim')
  const put = await phone.answersTo(getDeeplinkSignin({uuid, secret}))

  // The resets come directly after the attempt, so the previous member's messages are gone before
  // the new one is welcomed.
  expect(put.slice(0, 3)).toEqual([getSigninAttempt(true), resetMessages(), resetMessageDetailCache()])
  expect(welcomeIn(put).slice(0, 2)).toMatchObject([getDeeplinkSigninSuccess(expect.anything()), {data: {uuid}}])
  expect(phone.state.sharedInfo.uuid).toBe(uuid)
  expect(await phone.storage.getItem('lastFetchLocation')).toBeNull()
})

test.each([
  ['a link', getDeeplinkSignin({uuid: 2001, secret: 'old'}), getDeeplinkSigninError],
  ['a social account', getDeeplinkAuthGoogleApple(2001, 'old', 'x'), getDeeplinkAuthGoogleAppleError],
])('%s that is no longer valid is reported as such, and ends the previous session', async (_what, link, failed) => {
  const phone = await signedIn('karim')
  const put = await phone.answersTo(link)
  expect(put.slice(-2)).toEqual([failed('invalid_token'), displayError('invalid_token')])
  // The session is gone although the link failed, because it is ended in the attempt, before the
  // service has judged the link.
  expect(await sessionOn(phone)).toEqual([null, null, null])
  phone.service.complaints.length = 0
})

test('the later of two sign-ins counts, even if the service answers the earlier one last', async () => {
  const phone = await aPhone()
  const [amina, karim] = [phone.service.member('amina'), phone.service.member('karim')]
  const slow = phone.service.hold(GATE)
  phone.dispatch(getSignin({username: amina.email, password: amina.password}))
  // The second sign-in may start only once the first request has reached the service. Otherwise
  // the two might not overlap, and the test would prove nothing.
  await slow.arrived
  phone.dispatch(getDeeplinkSignin({uuid: karim.id, secret: karim.puk}))
  await until(() => phone.state.sharedInfo.uuid === karim.id)
  slow.release()
  await phone.atRest()
  // Real time is given to the late reply, so that a wrong effect of it would show up in the checks
  // below.
  await new Promise(resolve => setTimeout(resolve, 50))

  expect(phone.state.signin).toMatchObject({error: '', signin: {uuid: karim.id}})
  expect(await phone.storage.multiGet(['uuid', 'puk'])).toEqual([String(karim.id), karim.puk])
})
