/*
 * Describes actions on a member's account, searches and settings for `testLostAnswers`, each with
 * the endpoint that makes the change and the one where its outcome is looked up. `held` reads the
 * service's world and `shown` the phone's store, while `once` gives the values expected of them
 * when the action was carried out one time. The tests after the table cover what doesn't fit it:
 * cancelling a pass, telling a suspension from a deletion, and a fault reported after the work was
 * done.
 */
import {cancelUnsubscribe, getMySubscription, unsubscribe} from '#/core/store/actions/membership'
import {deleteServiceMessage, getServiceMessages} from '#/core/store/actions/messages'
import {submitChangePassword, submitResetPassword} from '#/core/store/actions/passwords'
import {
  deleteFilter,
  getAgeFilter,
  getFilters,
  postAgeFilter,
  postCountryFilter,
  postFilter,
} from '#/core/store/actions/search'
import {
  deleteMyAccount,
  getMyProfilePreferences,
  putMyProfilePreferences,
  suspendMyAccount,
  updateProfileAsPerField,
} from '#/core/store/actions/settings'
import {checkSmsCodeVerify} from '#/core/store/actions/verification'
import {
  loadsProfile,
  OWN_PROFILE,
  ownProfile,
  pressInVain,
  tellsFailure,
  testLostAnswers,
} from '#/core/testing/lostAnswers'
import {signedIn} from '#/core/testing/phone'
import type {Fault} from '#/service/http/faults'
import type {Subscription} from '#/service/world/state'

const SEARCHES = 'GET /api/v4/filters/{{pseudo}}'
const ANDROID = 2
/**
 * Both password cases are looked up at the gate, with a login, and not in the profile like the new
 * number and the new address.
 */
const GATE = 'POST /api/gate/{{login}}.json'
const NUMBER = '+33612345678'
const ADDRESS = 'jasmin@velunora.test'
const PASSWORD = 'jasmin12'

const search = {title: 'Lyon', criterias: {age: [30, 40] as [number, number]}}

const DAY = 86_400_000
/**
 * A function, so that the dates are counted from the moment of the call: the pass began a day ago
 * and renews in a day, and is running whenever the test is. `more` is spread last and can replace
 * any field.
 */
const aPass = (more?: Partial<Subscription>): Subscription => ({
  plan: 213,
  kind: 'stripe',
  started: Date.now() - DAY,
  renews: Date.now() + DAY,
  ...more,
})

testLostAnswers([
  {
    name: 'a saved search',
    as: 'amina',
    loads: () => [getFilters()],
    press: () => postFilter(search),
    endpoint: 'POST /api/v4/filters/{{pseudo}}',
    lookedUpAt: SEARCHES,
    // Lists every title instead of looking for one, so a search that was saved twice would read
    // ['Lyon', 'Lyon'] and fail.
    held: ({member}) => member.searches.map(({title}) => title),
    shown: ({state}) => state.filter.searchList.map(({title}) => title),
    once: {held: ['Lyon'], shown: ['Lyon']},
  },
  {
    name: 'the deletion of a search',
    as: 'amina',
    // Replaces all her searches by one, so that an empty list proves the deletion. Its time is the
    // text '1' here and the number 1 in the action; both mean the same search.
    prepare: ({member}) => Object.assign(member, {searches: [{time: '1', title: 'Lyon', parameters: {online: '1'}}]}),
    loads: () => [getFilters()],
    press: () => deleteFilter({...search, time: 1}),
    endpoint: 'DELETE /api/v4/filters/{{pseudo}}/{{time}}',
    lookedUpAt: SEARCHES,
    held: ({member}) => member.searches,
    shown: ({state}) => state.filter.searchList,
    once: {held: [], shown: []},
  },
  {
    name: 'the deletion of a message of the team',
    as: 'amina',
    // Removes all messages but the first, in place. Once that one is deleted too, the list must be
    // empty.
    prepare: ({service, member}) => service.world.notices.teamMessages(member).splice(1),
    loads: () => [getServiceMessages(ANDROID)],
    press: ({service, member}) => {
      const [message] = service.world.notices.teamMessages(member)
      return deleteServiceMessage(message?.id ?? 0, ANDROID)
    },
    endpoint: 'DELETE /api/v4/service-messages/{{type}}/{{id}}',
    lookedUpAt: 'GET /api/v4/service-messages/{{type}}',
    held: ({service, member}) => service.world.notices.teamMessages(member),
    shown: ({state}) => state.messages.serviceMessages,
    once: {held: [], shown: []},
  },
  {
    name: 'a new number',
    as: 'amina',
    press: ({service}) => {
      // The code must be sent before `codeFor` can read it, and the check needs the request that
      // belongs to this sending.
      const request = service.world.sendCode(NUMBER)
      return checkSmsCodeVerify(service.codeFor(NUMBER)!, request, NUMBER, true, true)
    },
    endpoint: 'POST /api/v4/verify/check',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.phone,
    shown: ({state}) => state.monprofil.monprofil.phoneNumber,
    loads: loadsProfile,
    once: {held: NUMBER, shown: NUMBER},
  },
  {
    name: 'a new address',
    isRepeatable: true,
    as: 'amina',
    press: () => updateProfileAsPerField({email: ADDRESS, password: 'velunora'}),
    endpoint: 'POST /api/v4/account/email',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.email,
    shown: ({state}) => state.monprofil.monprofil.email,
    loads: loadsProfile,
    once: {held: ADDRESS, shown: ADDRESS},
  },
  {
    name: 'a new password',
    as: 'amina',
    press: () => submitChangePassword({passwd: 'velunora', new_data: PASSWORD}),
    endpoint: 'POST /api/v4/account/password',
    lookedUpAt: GATE,
    held: ({member}) => member.password,
    // There is no new value in the store to compare, so the case reads the error of the sign-in
    // state instead.
    shown: ({state}) => state.signin.error,
    loads: () => [],
    once: {held: PASSWORD, shown: ''},
  },
  {
    name: 'a password that replaces a forgotten one',
    as: 'amina',
    press: ({service}) => {
      // Amina is signed in, but the forgotten password is Karim's. `held` must therefore ask the
      // service for Karim and can't use `member`.
      const karim = service.member('karim')
      return submitResetPassword(service.world.offerReset(karim), PASSWORD, PASSWORD, karim.email)
    },
    endpoint: 'POST /api/v4/reset-password',
    lookedUpAt: GATE,
    held: ({service}) => service.member('karim').password,
    shown: ({state}) => state.signin.error,
    loads: () => [],
    once: {held: PASSWORD, shown: ''},
  },
  {
    name: 'a suspension',
    isRepeatable: true,
    as: 'amina',
    press: () => suspendMyAccount(),
    endpoint: 'POST /api/v4/account/suspend',
    lookedUpAt: OWN_PROFILE,
    // Suspension and deletion write the same field, so its value has to be compared: that the
    // account is closed says too little.
    held: ({member}) => member.closed,
    shown: ({state}) => state.suspendAccount.error,
    loads: () => [],
    once: {held: 'suspended', shown: ''},
  },
  {
    name: 'the end of an account',
    isRepeatable: true,
    as: 'amina',
    press: () => deleteMyAccount(),
    endpoint: 'DELETE /api/v4/account/unregister',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.closed,
    shown: ({state}) => state.deletedAccount.error,
    loads: () => [],
    once: {held: 'deleted', shown: ''},
  },
  {
    name: 'the ages of those who may write',
    isRepeatable: true,
    as: 'amina',
    loads: () => [getAgeFilter()],
    // The 1 switches the filter on and is held as `enable: true`. The limits 30 and 40 are `from`
    // and `to` in the service, but `ageStart` and `ageEnd` in the store.
    press: () => postAgeFilter(1, 30, 40),
    endpoint: 'POST /api/v3/ageFilter',
    lookedUpAt: 'GET /api/v3/ageFilter',
    held: ({member}) => member.ageFilter,
    shown: ({state}) => state.ageFilter.data,
    once: {held: {enable: true, from: 30, to: 40}, shown: {enable: true, ageStart: 30, ageEnd: 40}},
  },
  {
    name: 'the countries of those who may write',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    press: () => postCountryFilter(1, ['MA', 'FR']),
    endpoint: 'POST /api/v4/pays-filter',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.countryFilter,
    shown: phone => ownProfile(phone).countryFilter,
    once: {held: {enable: true, countries: ['MA', 'FR']}, shown: {enable: 1, pays: ['MA', 'FR']}},
  },
  {
    name: 'the choice of notices',
    isRepeatable: true,
    as: 'amina',
    loads: () => [getMyProfilePreferences()],
    // Sends all preferences with one of them changed, so they must have been loaded before the
    // press.
    press: ({state}) => putMyProfilePreferences({...state.preference.data, emailVisit: false}),
    endpoint: 'PUT /api/v4/preferences',
    lookedUpAt: 'GET /api/v4/preferences',
    held: ({member}) => member.preferences.email_visit,
    shown: ({state}) => Boolean(state.preference.data?.emailVisit),
    once: {held: false, shown: false},
  },
  {
    name: 'a pass that she keeps after all',
    isRepeatable: true,
    as: 'karim',
    // The pass is already being cancelled, which `leaving` records. Success removes that entry,
    // hence the undefined in `once`.
    prepare: ({member}) => Object.assign(member, {subscription: aPass({leaving: {code: 'c', asked: Date.now()}})}),
    loads: () => [getMySubscription()],
    press: () => cancelUnsubscribe(''),
    endpoint: 'POST /api/v4/account/cancel-unsub',
    lookedUpAt: 'GET /api/v4/account/all',
    held: ({member}) => member.subscription?.leaving,
    shown: ({state}) => state.cancelledUnsub.error,
    once: {held: undefined, shown: ''},
  },
])

test('a pass counts as cancelled if the answer is lost, and she is told to look into her e-mails', async () => {
  const phone = await signedIn('karim')
  phone.member.subscription = aPass()
  phone.service.failNext('POST /api/v4/account/unsub', {drop: 'answer'})
  await phone.answersTo(unsubscribe(''))
  // No error although the answer was lost, and the single request below shows that it wasn't sent
  // again.
  expect(phone.state.cancelledSub.error).toBe('')
  expect(phone.service.requestsTo('POST /api/v4/account/unsub')).toHaveLength(1)
})

test.each([
  ['a suspended account isn’t taken for a deleted one', 'suspended', 'deleted'],
  ['a deleted account isn’t taken for a suspended one', 'deleted', 'suspended'],
] as const)('%s', async (_, first, second) => {
  const phone = await signedIn('amina')
  const ways = {
    suspended: {asked: suspendMyAccount(), endpoint: 'POST /api/v4/account/suspend'},
    deleted: {asked: deleteMyAccount(), endpoint: 'DELETE /api/v4/account/unregister'},
  } as const
  await pressInVain(phone, ways[first].asked, ways[first].endpoint, OWN_PROFILE)
  // The account is closed the first way by now, and this request never arrives. The look-up finds
  // a closed account, but closed the wrong way, so the press must fail. The next press gets
  // through, and `closed` changes to the second value.
  phone.service.failNext(ways[second].endpoint, {drop: 'request'})
  expect((await phone.answersTo(ways[second].asked)).some(tellsFailure)).toBe(true)
  expect((await phone.answersTo(ways[second].asked)).some(tellsFailure)).toBe(false)
  expect(phone.member.closed).toBe(second)
})

test('an account counts as deleted if the service did so, and then reported a fault of its own', async () => {
  const phone = await signedIn('amina')
  // The deletion is carried out before the answer with status 500 replaces the real one. That
  // status doesn't say what happened, so the look-up has to settle it.
  const fault: Fault = {drop: 'answer', status: 500, error: 'error_from_server'}
  phone.service.failNext('DELETE /api/v4/account/unregister', fault)
  expect((await phone.answersTo(deleteMyAccount())).some(tellsFailure)).toBe(false)
})
