/*
 * Covers what a member can change about the account: suspending and deleting it, the preferences,
 * the language and the e-mail address. Each test sends an action through a test phone and then
 * looks at three places where needed: the actions that followed, the store, and the member as the
 * test service knows it. Many expectations skip the first two answers, which are the attempt and
 * the action that ends the request.
 */
import {LAST_PASSWORD} from '#/core/config/deviceKeyTable'
import * as actions from '#/core/store/actions'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {getAgeFilter} from '#/core/store/actions/search'
import {
  getUnregister,
  getUnregisterAttempt,
  getUnregisterSuccess,
  suspendMyAccount,
  suspendMyAccountAttempt,
  suspendMyAccountError,
  suspendMyAccountSuccess,
} from '#/core/store/actions/settings'
import {aPhone, signedIn} from '#/core/testing/phone'
import {secretStore} from '#/platform/storage/secretStore'
import type {EndpointName, Fault} from '#/service'

test('a member suspends the account, or sees why it isn’t possible', async () => {
  const phone = await signedIn('amina')
  // The fault applies to one request only, so the same action succeeds when it is sent again
  // below.
  phone.service.failNext('POST /api/v4/account/suspend', {error: 'error_try_again'})
  expect(await phone.answersTo(suspendMyAccount())).toEqual([
    suspendMyAccountAttempt(),
    suspendMyAccountError('error_try_again'),
    displayError('error_try_again'),
  ])
  expect((await phone.answersTo(suspendMyAccount())).at(-1)).toEqual(
    suspendMyAccountSuccess({success: {message: 'suspension_success'}}),
  )
  expect(phone.service.member('amina').closed).toBe('suspended')
})

test('a link that closes an account may be followed twice', async () => {
  const phone = await aPhone()
  const amina = phone.service.member('amina')
  const link = getUnregister(amina.id, phone.service.world.offerReset(amina))
  const messages = ['delete_account_success', 'user_already_unsubscribe']
  // The second visit finds the account already closed. The service still answers with a success,
  // only with another message, so both rounds expect the same three actions.
  for (const message of messages) {
    expect(await phone.answersTo(link)).toEqual([
      getUnregisterAttempt(true),
      getUnregisterSuccess(expect.objectContaining({success: {message}})),
      displaySuccess(message),
    ])
  }
})

/** Skips the pause before a toast. */
jest.mock('@redux-saga/delay-p', () => ({__esModule: true, default: async () => true}))

const amina = 2001

const preferences: EndpointName = 'PUT /api/v4/preferences'

const deletion: EndpointName = 'DELETE /api/v4/account/unregister'

describe('preferences', () => {
  test('are loaded with the age filter, and say at once whether messages are announced', async () => {
    const phone = await signedIn('amina')
    // Both come from the attempt, before the service has answered, which is why they are the first
    // two.
    const [attempt, ageFilter] = await phone.answersTo(actions.getMyProfilePreferences())
    expect([attempt, ageFilter]).toEqual([actions.myProfilePreferencesAttempt(true), getAgeFilter()])
    expect(phone.state.sharedInfo.pushOnlineMessage).toBe(true)

    const {data} = phone.state.preference
    const silenced = await phone.answersTo(actions.putMyProfilePreferences({...data, pushOnlineMessage: false}))
    expect(silenced.at(-1)).toEqual(displaySuccess('settings_updated'))
    // This change doesn't mention pushOnlineMessage. The flag in sharedInfo must therefore keep
    // the false from the change before, and the service must keep it as well.
    await phone.answersTo(actions.putMyProfilePreferences({onlyPict: true}))
    expect(phone.state.sharedInfo.pushOnlineMessage).toBe(false)
    expect(phone.member.preferences).toMatchObject({push_online_message: false, only_pict: true})
  })

  // Status 204 means an answer without content, so the new language must also be known when the
  // service doesn't repeat it.
  test.each<Fault>([{}, {status: 204}])(
    'a new language is spoken from the next request on, also if it is confirmed with %j',
    async fault => {
      const phone = await signedIn('amina')
      phone.service.failNext(preferences, fault)
      const answers = await phone.answersTo(actions.updateUserLanguage('de'))
      expect(answers.at(-1)).toEqual(displaySuccess('settings_updated'))
      // Any further request will do: only its language header is of interest.
      await phone.client.getMyProfilePreferecnes()
      expect(phone.service.requests.at(-1)?.headers['x-client-lang']).toBe('de')
    },
  )
})

describe('an account', () => {
  // The last login may be an address or a username. An address has to follow the change, or the
  // next sign-in would use the old one; a username stays as it is.
  test.each([
    ['amina@velunora.test', 'amina@new.test'],
    ['amina', 'amina'],
  ])('has its new address in the profile, and a sign-in as %s becomes one as %s', async (login, next) => {
    const phone = await signedIn('amina')
    const email = 'amina@new.test'
    await phone.storage.setItem('last_login', login)
    await secretStore.set(LAST_PASSWORD, phone.member.password)
    const change = actions.updateProfileAsPerField({email, password: phone.member.password})
    const answers = await phone.answersTo(change)
    expect(answers.slice(2, 4)).toEqual([displaySuccess('your_address_mail_has_been_modified'), getMyProfile(amina)])
    expect(phone.state.monprofil.monprofil.email).toBe(email)
    expect(await phone.storage.getItem('last_login')).toBe(next)
  })

  test('keeps its address when the new one belongs to another member, and reports this', async () => {
    const phone = await signedIn('amina')
    const {password, email} = phone.member
    // The service answers this with a success and the reason 'existed'. After the first two
    // actions only the error may follow: no success toast and no reload of the profile.
    const answers = await phone.answersTo(
      actions.updateProfileAsPerField({email: phone.service.member('karim').email, password}),
    )
    expect(answers.slice(2)).toEqual([displayError('this_email_is_already_in_use_by_another_account')])
    expect(phone.member.email).toBe(email)
  })

  // Puts the given params where the answer to a deletion has them. In spite of its name it also
  // builds answers that confirm the deletion.
  const declined = (params: object) => ({body: {META: {params}}})
  const unsaid = 'error_invalid_response_object'
  // The last column is the error expected in the store; a row without one expects the account to
  // be gone. The result decides if there is one: true as a text, 1 as a number or digit and a
  // record all mean gone, while '0' outweighs a success beside it. A success counts on its own
  // only if no result is given.
  test.each<[string, Fault, string]>([
    ['is gone', {}, ''],
    ['is gone, said as a text', declined({result: 'true'}), ''],
    ['is gone, said as a number', declined({result: 1}), ''],
    ['is gone, said as a digit', declined({result: '1'}), ''],
    ['is gone, said with a record', declined({result: {removed: 1}}), ''],
    ['is gone, said by a success alone', {body: {success: {message: 'account_deleted'}}}, ''],
    ['stays, beside a success', {body: {success: true, META: {params: {result: '0'}}}}, unsaid],
    ['stays for a reason', declined({result: false, error: 'error_pass_is_running'}), 'error_pass_is_running'],
    ['stays for a listed reason', declined({result: false, errors: [{message: 'not_yet'}]}), 'not_yet'],
    ['stays without a reason', declined({result: false}), unsaid],
    ['stays when nothing is said of it', declined({}), unsaid],
    ['stays for a reason that comes as a refusal', {status: 403, body: {error: 'not_yet'}}, 'not_yet'],
  ])('that is to be deleted %s', async (_, fault, reason) => {
    const phone = await signedIn('amina')
    phone.service.failNext(deletion, fault)
    const answers = await phone.answersTo(actions.deleteMyAccount('android'))
    expect(phone.state.deletedAccount).toMatchObject({isFetching: false, success: !reason, error: reason})
    // A deletion shows no toast, only a failure does.
    expect(answers.slice(2)).toEqual(reason ? [displayError(reason)] : [])
  })
})
