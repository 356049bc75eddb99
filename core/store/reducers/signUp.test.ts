/*
 * Checks the sign-up slices after single actions and after pairs of outcomes. A table of
 * registration endings is crossed with itself, to show that nothing one ending stores leaks into
 * the next. The last case looks at the action creators alone, without the store.
 */
import type {Action} from 'redux'
import {Utilisateur} from '#/core/model/member'
import {resetData} from '#/core/store/actions/resetData'
import {
  CheckUsernameActionsTypes,
  checkEmailSuccess,
  checkLocationSignUpAttempt,
  checkUsernameError,
  clearRegistrationState,
  getRegistration,
  getRegistrationAttempt,
  getRegistrationCheckSuccess,
  getRegistrationDuplicateUser,
  getRegistrationError,
  getRegistrationSuccess,
  setGeolocation,
  setGeolocationSuccess,
} from '#/core/store/actions/signUp'
import {checkSmsCodeVerify} from '#/core/store/actions/verification'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

const amina = new Utilisateur({uuid: 1001, entity: 2})

/**
 * Serves both as the checked account and as the known member, so those two endings differ only in
 * the field that holds it.
 */
const account = {id: 1001, puk: 'puk', email: 'amina@example.org'}

/** Every outcome after every other: only the last one may count. */
const pairs = (endings: Record<string, [Action, object]>) =>
  Object.entries(endings).flatMap(([before, [earlier]]) =>
    Object.entries(endings).map(([after, [later, expected]]) => [after, before, earlier, later, expected] as const),
  )

/**
 * Each ending has its action and the state expected after it, apart from isFetching. Four endings
 * give 4 × 4 = 16 cases, including each one after itself.
 */
const registrations: Record<string, [Action, object]> = {
  'a new member': [getRegistrationSuccess(amina), {data: amina, error: '', duplicateUser: null}],
  'good values': [getRegistrationCheckSuccess(account), {data: account, error: '', duplicateUser: null}],
  'a refusal': [getRegistrationError('too young'), {data: null, error: 'too young', duplicateUser: null}],
  'a known member': [getRegistrationDuplicateUser(account), {data: null, error: '', duplicateUser: account}],
}

// The title takes the first two values in order, which is why pairs lists the later ending before
// the earlier one.
test.each(pairs(registrations))('a registration ends with %s after %s', (_after, _before, earlier, later, expected) => {
  const {registration} = stateAfter(earlier, getRegistrationAttempt(true), later)
  expect(registration).toEqual({isFetching: false, ...expected})
  expect(stateAfter(later, clearRegistrationState()).registration).toBe(initialState.registration)
})

test('a checked e-mail counts for the registration as well, whichever action reports it', () => {
  const checked = stateAfter(getRegistrationAttempt(true), checkEmailSuccess(account))
  const registered = stateAfter(getRegistrationAttempt(true), getRegistrationCheckSuccess(account))
  // Compares the whole state and not just the registration: the two actions must have the same
  // effect on every slice.
  expect(checked).toEqual(registered)
  expect(checked.registration.data).toBe(account)
  expect(checked.checkEmail).toEqual({isFetching: false, data: account, error: ''})
})

test('the position is empty while it is being requested', () => {
  const lyon = {coords: {latitude: 45.76, longitude: 4.84, accuracy: 12}}
  const {geolocation} = stateAfter(setGeolocationSuccess(lyon))
  // Only latitude and longitude are stored; accuracy is dropped.
  expect(geolocation).toEqual({isFetching: false, geolocation: {latitude: 45.76, longitude: 4.84}, error: ''})
  // The old position must vanish when a new request starts, even though this action is itself
  // given coordinates.
  expect(stateAfter(setGeolocationSuccess(lyon), setGeolocation(lyon)).geolocation).toEqual({
    isFetching: true,
    geolocation: {},
    error: '',
  })
})

test('a refused name can be cleared without an action of its own', () => {
  // resetData receives the type of the request, and that type selects the slice to reset.
  const cleared = stateAfter(checkUsernameError('taken'), resetData(CheckUsernameActionsTypes.CHECK_USERNAME))
  expect(cleared.checkUsername).toEqual({isFetching: false, data: null, error: ''})
})

test('a place can be checked without being marked as loading', () => {
  // The argument of the attempt decides isFetching, so an attempt needn't switch it on.
  expect(stateAfter(checkLocationSignUpAttempt(false)).checkLocationSignup.isFetching).toBe(false)
})

test('the default parameters of the requests', () => {
  expect(getRegistration('ios', '').language).toBe('en')
  expect(getRegistration('ios', 'nl').language).toBe('nl')
  expect(checkSmsCodeVerify('1234', 'abc', '+33600000000', false)).toMatchObject({showError: false, isUpdate: false})
})
