/*
 * Checks the slices of the phone verification by running actions in the order given and reading
 * the state they leave. The outcomes of a code check are tried in every pair, which shows that
 * nothing of the earlier one remains except the time of a failure. A second test checks what a
 * clear and a logout remove.
 */
import type {Action} from 'redux'
import {getCountryCodeSuccess} from '#/core/store/actions/reference'
import {logoutSuccess} from '#/core/store/actions/session'
import {
  checkPhoneNumberSuccess,
  checkSmsCodeInUse,
  checkSmsCodeVerifyAttempt,
  checkSmsCodeVerifyError,
  checkSmsCodeVerifySuccess,
  clearDataCheckPhoneNumber,
  clearDataCheckSms,
  setDuplicateUser,
  setReactivateUser,
} from '#/core/store/actions/verification'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

const account = {id: 1001, puk: 'puk', email: 'amina@example.org'}

/** Every outcome after every other: only the last one may count. */
const pairs = (endings: Record<string, [Action, object]>) =>
  Object.entries(endings).flatMap(([before, [earlier]]) =>
    Object.entries(endings).map(([after, [later, expected]]) => [after, before, earlier, later, expected] as const),
  )

const nobody = {reactivateUser: null, phoneExist: null, duplicateUser: null}

/**
 * Finding an owner must put `data` back to this record, even when `success: true` came before.
 */
const noSuccess = {data: {success: false, request_id: ''}, error: '', ...nobody}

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

// Five outcomes give 25 cases, each outcome after itself included. The title takes the first two
// values of a case, the later outcome first.
test.each(pairs(verifications))('a code check ends with %s after %s', (_after, _before, earlier, later, expected) => {
  const before = stateAfter(earlier, checkSmsCodeVerifyAttempt(true)).checkSmsCodeVerify
  // A wrong code at '10:00' and then a number in use must end with an empty error but still
  // `dateError: '10:00'`. A later wrong code brings its own time, because `expected` is spread
  // last.
  const {checkSmsCodeVerify: now} = stateAfter(earlier, checkSmsCodeVerifyAttempt(true), later)
  expect(before.isFetching).toBe(true)
  // The time of the first failure is kept: only another failure or a clear changes it.
  expect(now).toEqual({isFetching: false, dateError: before.dateError, ...expected})
  // `toBe` asks for the initial record itself, not for an equal copy.
  expect(stateAfter(later, clearDataCheckSms()).checkSmsCodeVerify).toBe(initialState.checkSmsCodeVerify)
})

test('a code request is removed with its number and at a logout, but the phone’s country is kept', () => {
  const sent = checkPhoneNumberSuccess({success: true, request_id: 'abc'})
  expect(stateAfter(sent, clearDataCheckPhoneNumber()).checkPhoneNumberVerify.data).toBeNull()
  // The country comes in before the logout, so finding it afterwards proves that the logout spares
  // it.
  const left = stateAfter(sent, setReactivateUser(account), getCountryCodeSuccess({countryCode: 'BE'}), logoutSuccess())
  expect(left.checkPhoneNumberVerify.data).toBeNull()
  expect(left.checkSmsCodeVerify.reactivateUser).toBeNull()
  expect(left.countryCodeFromIP.data?.countryCode).toBe('BE')
})
