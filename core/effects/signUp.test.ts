/*
 * Checks how the e-mail, place, position and name steps of the sign-up end, by comparing the put
 * actions with the expected ones. Faults are scripted for an endpoint before the action is
 * dispatched. The position involves no scripted reply; its test reads the device's storage and the
 * state instead.
 */
import {catchError, displayError} from '#/core/store/actions/notices'
import {
  checkEmail,
  checkEmailAttempt,
  checkEmailError,
  checkEmailSuccess,
  checkLocationSignUp,
  checkLocationSignUpAttempt,
  checkLocationSignUpError,
  checkUsername,
  checkUsernameAttempt,
  checkUsernameError,
  setGeolocation,
} from '#/core/store/actions/signUp'
import {aPhone, signedIn} from '#/core/testing/phone'

test('an address is checked by the service, and a reply without a verdict is an error', async () => {
  const phone = await aPhone()
  const data = {email: 'lina@example.org', valid: true}
  expect(await phone.answersTo(checkEmail(data.email))).toEqual([checkEmailAttempt(), checkEmailSuccess(data)])
  // The reply reports success but has no `data`, so it isn't accepted and ends as an error.
  phone.service.failNext('GET /api/v3/email-validator', {body: {success: true}})
  expect((await phone.answersTo(checkEmail(data.email))).at(-1)).toEqual(
    checkEmailError('Has error while check email!'),
  )
})

test('a refused place is reported without a toast', async () => {
  const phone = await aPhone()
  phone.service.failNext('POST /api/v4/atlas/check-localization', {error: 'invalid_place'})
  expect(await phone.answersTo(checkLocationSignUp(3055))).toEqual([
    checkLocationSignUpAttempt(true),
    checkLocationSignUpError('invalid_place'),
  ])
})

test('the phone’s position is stored without rounding', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(setGeolocation({coords: {latitude: 48.856_614, longitude: 2.35}}))
  // The device stores texts, so 48.856614 has to come back with all six decimals, while the state
  // keeps numbers.
  expect(await phone.storage.multiGet(['latitude', 'longitude'])).toEqual(['48.856614', '2.35'])
  expect(phone.state.geolocation.geolocation).toEqual({latitude: 48.856614, longitude: 2.35})
})

/**
 * A reply without a verdict and a page instead of a reply lead to the same two actions. The page
 * adds `catchError()`, since it counts as an exception.
 */
const unclear = [checkUsernameError('Error in loading check username...!!!'), displayError('error_try_again')]

test.each([
  [
    'refuses it',
    {error: 'error_pseudo_alphanumeric'},
    [checkUsernameError('error_pseudo_alphanumeric'), displayError('error_pseudo_alphanumeric')],
  ],
  ['says nothing of it', {body: {errors: []}}, unclear],
  ['answers with a page', {page: '<h1>Oh</h1>', status: 200}, [...unclear, catchError()]],
] as const)('a name is not free when the service %s', async (_what, fault, outcome) => {
  const phone = await aPhone()
  phone.service.failNext('POST /api/v4/verify/username', fault)
  expect(await phone.answersTo(checkUsername('Lina'))).toEqual([checkUsernameAttempt(true), ...outcome])
})
