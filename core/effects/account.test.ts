/*
 * Runs the account effects on a test phone against a simulated service and compares the actions
 * that follow a dispatched one. `failNext` prepares a fault for the next request to an endpoint,
 * so a later request on the same phone can succeed. Where the actions alone don't prove the
 * effect, the tests also look at the state, the storage, the requests or the service's own record
 * of the member.
 */
import {fillForm} from '#/core/store/actions/forms'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {
  checkEmail,
  checkEmailAttempt,
  checkEmailError,
  checkEmailSuccess,
  checkLocationSignUp,
  checkLocationSignUpAttempt,
  checkLocationSignUpError,
  getUnregister,
  getUnregisterAttempt,
  getUnregisterSuccess,
  setGeolocation,
  suspendMyAccount,
  suspendMyAccountAttempt,
  suspendMyAccountError,
  suspendMyAccountSuccess,
} from '#/core/store/actions/registration'
import {
  checkGoogleApple,
  checkGoogleAppleAttempt,
  checkGoogleAppleError,
  checkGoogleAppleSuccess,
  confirmUnsubscribe,
  confirmUnsubscribeAttempt,
  confirmUnsubscribeError,
  getDeeplinkSignin,
} from '#/core/store/actions/session'
import {aPhone, signedIn} from '#/core/testing/phone'

const SOCIAL = 'POST /api/v4/authentication/{{type}}'
const google = (token: string) => checkGoogleApple({token, type: 'google', register: true, android: true})

test('a social account that had a member before brings that member back in', async () => {
  const phone = await aPhone()
  const {id, puk, email} = phone.service.member('amina')
  const put = await phone.answersTo(google(email))
  // Only the first three actions are compared, because the sign-in that the third one starts may
  // add its own. That it succeeds shows in the `uuid` of the state below.
  expect(put.slice(0, 3)).toEqual([
    checkGoogleAppleAttempt(true),
    checkGoogleAppleSuccess({reactivate_user: {id, puk, reason: 'existed'}}),
    getDeeplinkSignin({uuid: id, secret: puk}, true),
  ])
  expect(phone.state.sharedInfo.uuid).toBe(id)
})

test('the service learns what the sign-up form knows, and who is signed in only when the account is to be verified', async () => {
  const phone = await signedIn('amina')
  phone.dispatch(fillForm('signup', {signUpLogin: 'Lina', entity: '2', geoname_id: 3055}))
  await phone.answersTo(google('lina@example.org'))
  await phone.answersTo(checkGoogleApple({token: phone.member.email}, true))
  const [signUp, verification] = phone.service.requestsTo(SOCIAL)
  // Although a member is signed in on this phone, the sign-up request carries an empty token, so
  // the service doesn't tie the new account to that member. Only the second call, with `true` for
  // the verification, sends the stored token.
  expect(signUp?.headers['x-kelvar-token']).toBe('')
  expect(decodeURIComponent(String(signUp?.body))).toContain('Lina')
  expect(verification?.headers['x-kelvar-token']).toBe(await phone.storage.getItem('token'))
})

// The two rows take different paths. An error code from the service is shown as it is, while a
// page that is no usable reply leads to the general text and also to `catchError`. The error for
// the sign-up screen is the same in both.
test.each([
  ['refuses it', {error: 'invalid_token'}, [displayError('invalid_token')]],
  ['says nothing', {page: '<h1>Oh</h1>', status: 200}, [displayError('error_try_again'), catchError()]],
] as const)('a social account fails when the service %s', async (_what, fault, then) => {
  const phone = await aPhone()
  phone.service.failNext(SOCIAL, fault)
  const failure = checkGoogleAppleError('Check error google apple')
  expect(await phone.answersTo(google('x'))).toEqual([checkGoogleAppleAttempt(true), failure, ...then])
})

test('a member suspends the account, or hears why not', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext('POST /api/v4/account/suspend', {error: 'error_try_again'})
  expect(await phone.answersTo(suspendMyAccount())).toEqual([
    suspendMyAccountAttempt(),
    suspendMyAccountError('error_try_again'),
    displayError('error_try_again'),
  ])
  // The prepared fault was used up by the first attempt, so this one reaches the service. The
  // success is the last action, which means that no toast follows it.
  expect((await phone.answersTo(suspendMyAccount())).at(-1)).toEqual(
    suspendMyAccountSuccess({success: {message: 'suspension_success'}}),
  )
  expect(phone.service.member('amina').closed).toBe('suspended')
})

test('a link that closes an account may be followed twice', async () => {
  const phone = await aPhone()
  const amina = phone.service.member('amina')
  // The link is made once and followed twice, so the second round meets an account that is already
  // closed. The service answers that with a different message, which still has to arrive as a
  // success and not as an error.
  const link = getUnregister(amina.id, phone.service.world.offerReset(amina))
  const messages = ['delete_account_success', 'user_already_unsubscribe']
  for (const message of messages) {
    expect(await phone.answersTo(link)).toEqual([
      getUnregisterAttempt(true),
      getUnregisterSuccess(expect.objectContaining({success: {message}})),
      displaySuccess(message),
    ])
  }
})

// Both refusals reach the state through `confirmUnsubscribeError`, but the first gives no toast,
// as the screen has its own explanation for it.
test.each([
  ['no_unsubscription_within_24h', []],
  ['error_try_again', [displayError('error_try_again')]],
])('a subscription that cannot be ended: %s', async (error, toasts) => {
  const phone = await signedIn('amina')
  phone.service.failNext('GET /api/email/unsubscribe/{{userid}}/{{puk}}/{{aboid}}/{{cs}}', {error})
  expect(await phone.answersTo(confirmUnsubscribe(2001, 'secret', 1, 'cs'))).toEqual([
    confirmUnsubscribeAttempt(true),
    confirmUnsubscribeError(error),
    ...toasts,
  ])
})

test('an address is looked through by the service, and without an answer it passes for nothing', async () => {
  const phone = await aPhone()
  const data = {email: 'lina@example.org', valid: true}
  expect(await phone.answersTo(checkEmail(data.email))).toEqual([checkEmailAttempt(), checkEmailSuccess(data)])
  // A reply can report success and still lack `data`. It must then end as an error, since there is
  // no verdict on the address to pass on.
  phone.service.failNext('GET /api/v3/email-validator', {body: {success: true}})
  expect((await phone.answersTo(checkEmail(data.email))).at(-1)).toEqual(
    checkEmailError('Has error while check email!'),
  )
})

// The refusal has to be the last action: a `displayError` after it would make this comparison
// fail.
test('the place of a sign-up that the service refuses is told without a toast', async () => {
  const phone = await aPhone()
  phone.service.failNext('POST /api/v4/atlas/check-localization', {error: 'invalid_place'})
  expect(await phone.answersTo(checkLocationSignUp(3055))).toEqual([
    checkLocationSignUpAttempt(true),
    checkLocationSignUpError('invalid_place'),
  ])
})

test('the position of the phone is kept as exactly as it came', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(setGeolocation({coords: {latitude: 48.856_614, longitude: 2.35}}))
  // The storage holds texts and the state holds numbers, so both are checked for lost digits.
  expect(await phone.storage.multiGet(['latitude', 'longitude'])).toEqual(['48.856614', '2.35'])
  expect(phone.state.geolocation.geolocation).toEqual({latitude: 48.856614, longitude: 2.35})
})
