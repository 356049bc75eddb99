/*
 * Checks what happens after a Google account is presented: a known member is signed in, the
 * sign-up form goes along with the request, and unusable answers end in an error. The tests look
 * at the dispatched actions and also at the requests that reached the service.
 */
import {fillForm} from '#/core/store/actions/forms'
import {catchError, displayError} from '#/core/store/actions/notices'
import {
  checkGoogleApple,
  checkGoogleAppleAttempt,
  checkGoogleAppleError,
  checkGoogleAppleSuccess,
  getDeeplinkSignin,
} from '#/core/store/actions/session'
import {aPhone, signedIn} from '#/core/testing/phone'

const SOCIAL = 'POST /api/v4/authentication/{{type}}'

const google = (token: string) => checkGoogleApple({token, type: 'google', register: true, android: true})

test('a social account that already belongs to a member signs that member in', async () => {
  const phone = await aPhone()
  const {id, puk, email} = phone.service.member('amina')
  // The test service finds the member by the token, so an e-mail address is passed as one.
  const put = await phone.answersTo(google(email))
  expect(put.slice(0, 3)).toEqual([
    checkGoogleAppleAttempt(true),
    checkGoogleAppleSuccess({reactivate_user: {id, puk, reason: 'existed'}}),
    getDeeplinkSignin({uuid: id, secret: puk}, true),
  ])
  expect(phone.state.sharedInfo.uuid).toBe(id)
})

test('the service gets the data of the sign-up form, and the member’s session only to verify the account', async () => {
  const phone = await signedIn('amina')
  // Amina is signed in while the form is filled in. The sign-up request must still go out without
  // her token, and only the call with isVerify true may carry it.
  phone.dispatch(fillForm('signup', {signUpLogin: 'Lina', entity: '2', geoname_id: 3055}))
  await phone.answersTo(google('lina@example.org'))
  await phone.answersTo(checkGoogleApple({token: phone.member.email}, true))
  const [signUp, verification] = phone.service.requestsTo(SOCIAL)
  expect(signUp?.headers['x-kelvar-token']).toBe('')
  expect(decodeURIComponent(String(signUp?.body))).toContain('Lina')
  expect(verification?.headers['x-kelvar-token']).toBe(await phone.storage.getItem('token'))
})

// The last row matters because the text '0' is truthy in JavaScript: a plain truth check would
// take it for a success.
test.each([
  ['refuses it', {error: 'invalid_token'}, [displayError('invalid_token')]],
  ['says nothing', {page: '<h1>Oh</h1>', status: 200}, [displayError('error_try_again'), catchError()]],
  ['says only “no”', {body: {success: '0'}}, [displayError('error_try_again'), catchError()]],
] as const)('a social account fails when the service %s', async (_what, fault, then) => {
  const phone = await aPhone()
  phone.service.failNext(SOCIAL, fault)
  const failure = checkGoogleAppleError('Check error google apple')
  expect(await phone.answersTo(google('x'))).toEqual([checkGoogleAppleAttempt(true), failure, ...then])
})
