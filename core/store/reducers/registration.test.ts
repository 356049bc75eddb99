/*
 * Plays the actions of signing up, checking codes, recovering a password and closing an account
 * through `stateAfter`, and checks the slices they leave. For registration and code checks the
 * tests combine every outcome with every earlier one, so that a leftover of the first shows up.
 * The rest covers slices with rules of their own, such as times that stay, errors that are kept,
 * and what a logout removes.
 */
import type {Action} from 'redux'
import {Utilisateur} from '#/core/model/member'
import {stateAfter} from '#/core/testing/stateAfter'
import {
  CheckUsernameActionsTypes,
  checkEmailSuccess,
  checkForgotPasswordError,
  checkForgotPasswordSuccess,
  checkLocationSignUpAttempt,
  checkPhoneNumberSuccess,
  checkSmsCodeInUse,
  checkSmsCodeVerify,
  checkSmsCodeVerifyAttempt,
  checkSmsCodeVerifyError,
  checkSmsCodeVerifySuccess,
  checkUsernameError,
  clearDataCheckPhoneNumber,
  clearDataCheckSms,
  clearRegistrationState,
  getCountryCodeSuccess,
  getRegistration,
  getRegistrationAttempt,
  getRegistrationCheckSuccess,
  getRegistrationDuplicateUser,
  getRegistrationError,
  getRegistrationSuccess,
  getResetPasswordSuccess,
  getUnregisterError,
  getUnregisterSuccess,
  setDuplicateUser,
  setGeolocation,
  setGeolocationSuccess,
  setReactivateUser,
  submitResetPasswordAttempt,
  submitResetPasswordError,
  suspendMyAccountAttempt,
  suspendMyAccountSuccess,
} from '../actions/registration'
import {resetData} from '../actions/resetData'
import {logoutSuccess} from '../actions/session'
import {initialState} from '../rootReducer'

const amina = new Utilisateur({uuid: 1001, entity: 2})
const account = {id: 1001, puk: 'puk', email: 'amina@example.org'}

/** Every ending before every ending: whatever the last one said, only the new one counts. */
const pairs = (endings: Record<string, [Action, object]>) =>
  Object.entries(endings).flatMap(([before, [earlier]]) =>
    Object.entries(endings).map(([after, [later, expected]]) => [after, before, earlier, later, expected] as const),
  )

/**
 * Maps the name of each outcome to its action and the fields it must leave. Four outcomes give
 * sixteen runs, including each outcome after itself. A new one added here is combined with all the
 * others without further code.
 */
const registrations: Record<string, [Action, object]> = {
  'a new member': [getRegistrationSuccess(amina), {data: amina, error: '', duplicateUser: null}],
  'good values': [getRegistrationCheckSuccess(account), {data: account, error: '', duplicateUser: null}],
  'a refusal': [getRegistrationError('too young'), {data: null, error: 'too young', duplicateUser: null}],
  'a known member': [getRegistrationDuplicateUser(account), {data: null, error: '', duplicateUser: account}],
}

// The title takes the first two values of each row, which is why `pairs` puts the later name
// before the earlier one.
test.each(pairs(registrations))('a registration ends with %s after %s', (_after, _before, earlier, later, expected) => {
  const {registration} = stateAfter(earlier, getRegistrationAttempt(true), later)
  // `toEqual` covers the whole slice, so a field left over from the earlier outcome fails the
  // test.
  expect(registration).toEqual({isFetching: false, ...expected})
  expect(stateAfter(later, clearRegistrationState()).registration).toBe(initialState.registration)
})

/**
 * Spread first in the expectations, so that an outcome has to name just the owner it sets.
 */
const nobody = {reactivateUser: null, phoneExist: null, duplicateUser: null}
/**
 * What is expected when the code was right but the number has an owner: not null, as after a wrong
 * code, but an object that denies success.
 */
const noSuccess = {data: {success: false, request_id: ''}, error: '', ...nobody}
/**
 * Five outcomes, so twenty-five runs. `dateError` is named for the wrong code alone, because no
 * other outcome sets it.
 */
const verifications: Record<string, [Action, object]> = {
  'the number verified': [checkSmsCodeVerifySuccess({success: true}), {data: {success: true}, error: '', ...nobody}],
  'a wrong code': [
    checkSmsCodeVerifyError('wrong', '10:00'),
    {data: null, error: 'wrong', dateError: '10:00', ...nobody},
  ],
  'an account open again': [setReactivateUser(account), {...noSuccess, reactivateUser: account}],
  'a number in use': [checkSmsCodeInUse(account), {...noSuccess, phoneExist: account}],
  'a known member': [setDuplicateUser(account), {...noSuccess, duplicateUser: account}],
}

test.each(pairs(verifications))('a code check ends with %s after %s', (_after, _before, earlier, later, expected) => {
  // This state is kept because the time of an earlier failure has to be compared. When 'a wrong
  // code' comes first and 'the number verified' second, `dateError` must still be '10:00'. When
  // the wrong code comes second, its own expectation overrides the earlier time.
  const before = stateAfter(earlier, checkSmsCodeVerifyAttempt(true)).checkSmsCodeVerify
  const {checkSmsCodeVerify: now} = stateAfter(earlier, checkSmsCodeVerifyAttempt(true), later)
  expect(before.isFetching).toBe(true)
  // The first failure starts the wait: only the next one or a clear moves its time.
  expect(now).toEqual({isFetching: false, dateError: before.dateError, ...expected})
  expect(stateAfter(later, clearDataCheckSms()).checkSmsCodeVerify).toBe(initialState.checkSmsCodeVerify)
})

test('a checked e-mail counts for the registration as well, whoever reports it', () => {
  // The two results are compared as whole states, so both actions must have the same effect on
  // every slice, not just on `registration`.
  const checked = stateAfter(getRegistrationAttempt(true), checkEmailSuccess(account))
  const registered = stateAfter(getRegistrationAttempt(true), getRegistrationCheckSuccess(account))
  expect(checked).toEqual(registered)
  // `toBe` asks for the very account from the action, not a copy.
  expect(checked.registration.data).toBe(account)
  expect(checked.checkEmail).toEqual({isFetching: false, data: account, error: ''})
})

test('there is no position between the question and the answer', () => {
  // `accuracy` is there to show that it isn't stored: the slice keeps the two coordinates.
  const lyon = {coords: {latitude: 45.76, longitude: 4.84, accuracy: 12}}
  const {geolocation} = stateAfter(setGeolocationSuccess(lyon))
  expect(geolocation).toEqual({isFetching: false, geolocation: {latitude: 45.76, longitude: 4.84}, error: ''})
  // Asking again must drop the known position at once, before any answer.
  expect(stateAfter(setGeolocationSuccess(lyon), setGeolocation(lyon)).geolocation).toEqual({
    isFetching: true,
    geolocation: {},
    error: '',
  })
})

test('a name that was refused can be cleared without an action of its own', () => {
  // `resetData` is given the action type of the slice. It leaves null in `data`, which differs
  // from the initial {success: false}.
  const cleared = stateAfter(checkUsernameError('taken'), resetData(CheckUsernameActionsTypes.CHECK_USERNAME))
  expect(cleared.checkUsername).toEqual({isFetching: false, data: null, error: ''})
})

test('the time of a wrong recovery code stays until a right one', () => {
  const wrong = checkForgotPasswordError('wrong', '10:00')
  expect(stateAfter(wrong).checkForgotPasswordPhoneEmail).toMatchObject({error: 'wrong', dateError: '10:00'})
  // The right code empties `dateError`. In the check of an SMS code above, a success leaves the
  // time in place.
  const right = stateAfter(wrong, checkForgotPasswordSuccess({resetToken: 'token'})).checkForgotPasswordPhoneEmail
  expect(right).toMatchObject({data: {resetToken: 'token'}, error: '', dateError: ''})
})

test('the new password has the slice of its token', () => {
  // The check of the token and the new password run through one slice. The refusal 'short' must
  // not remove 'good', the answer to the token.
  const refused = [getResetPasswordSuccess('good'), submitResetPasswordAttempt(true), submitResetPasswordError('short')]
  expect(stateAfter(...refused).resetPassword).toMatchObject({isFetching: false, data: 'good', error: 'short'})
})

test('an earlier refusal stays beside a removed account', () => {
  // No attempt is sent in between, so the error is still the one from the first request.
  const {unregistered} = stateAfter(getUnregisterError('expired'), getUnregisterSuccess('removed'))
  expect(unregistered).toMatchObject({data: 'removed', error: 'expired'})
})

test('a suspended account says so', () => {
  // `success` is a field of the slice itself, beside the reply in `data`.
  const {suspendAccount} = stateAfter(suspendMyAccountAttempt(), suspendMyAccountSuccess('reply'))
  expect(suspendAccount).toMatchObject({isFetching: false, success: true, error: ''})
})

test('a place can be checked without a sign of it', () => {
  // False in the attempt means that `isFetching` isn't raised.
  expect(stateAfter(checkLocationSignUpAttempt(false)).checkLocationSignup.isFetching).toBe(false)
})

test('no code request outlives its number or its member, but the country of the phone stays', () => {
  const sent = checkPhoneNumberSuccess({success: true, request_id: 'abc'})
  expect(stateAfter(sent, clearDataCheckPhoneNumber()).checkPhoneNumberVerify.data).toBeNull()
  // The logout comes last, after three slices have been filled, so one state shows which of them
  // it empties and which it keeps.
  const left = stateAfter(sent, setReactivateUser(account), getCountryCodeSuccess({countryCode: 'BE'}), logoutSuccess())
  expect(left.checkPhoneNumberVerify.data).toBeNull()
  expect(left.checkSmsCodeVerify.reactivateUser).toBeNull()
  // The country was found for the phone and not for the member, so it must survive.
  expect(left.countryCodeFromIP.data?.countryCode).toBe('BE')
})

test('what a request says when it is not told', () => {
  // An empty language falls back to 'en', while a given one is passed on.
  expect(getRegistration('ios', '').language).toBe('en')
  expect(getRegistration('ios', 'nl').language).toBe('nl')
  // The call passes one boolean and two flags are expected to be false, so a flag that is left out
  // must become false and not undefined.
  expect(checkSmsCodeVerify('1234', 'abc', '+33600000000', false)).toMatchObject({showError: false, isUpdate: false})
})
