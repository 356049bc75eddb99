/*
 * Checks the slices for closing, suspending and setting up an account. The cases look mainly at
 * what a later action keeps or clears of an earlier one: an error, the other preferences or the
 * success flag.
 */
import {
  deleteMyAccountAttempt,
  deleteMyAccountError,
  deleteMyAccountSuccess,
  getUnregisterError,
  getUnregisterSuccess,
  myProfilePreferencesSuccess,
  putMyProfilePreferencesSuccess,
  suspendMyAccountAttempt,
  suspendMyAccountSuccess,
} from '#/core/store/actions/settings'
import {stateAfter} from '#/core/testing/stateAfter'

test('an earlier error is kept when the account is deleted', () => {
  const {unregistered} = stateAfter(getUnregisterError('expired'), getUnregisterSuccess('removed'))
  expect(unregistered).toMatchObject({data: 'removed', error: 'expired'})
})

test('a suspended account is reported as a success', () => {
  const {suspendAccount} = stateAfter(suspendMyAccountAttempt(), suspendMyAccountSuccess('reply'))
  expect(suspendAccount).toMatchObject({isFetching: false, success: true, error: ''})
})

test('preferences that the member switches off change at once, and the others stay', () => {
  const read = myProfilePreferencesSuccess({pushOnlineVisit: true, pushOnlineMessage: true})
  // The reply holds just the changed preference, so pushOnlineMessage has to survive from the
  // earlier read.
  const stored = putMyProfilePreferencesSuccess({CONTENT: {params: {pushOnlineVisit: false}}})
  expect(stateAfter(read, stored).preference.data).toEqual({pushOnlineVisit: false, pushOnlineMessage: true})
  // A reply without CONTENT changes nothing, and the value that was read stays true.
  expect(stateAfter(read, putMyProfilePreferencesSuccess({})).preference.data).toMatchObject({pushOnlineVisit: true})
})

test('an account is deleted only if the last request succeeded', () => {
  const deleted = [deleteMyAccountAttempt(true), deleteMyAccountSuccess({META: {params: {security: 'abc'}}})]
  expect(stateAfter(...deleted).deletedAccount).toMatchObject({isFetching: false, success: true, error: ''})
  // The refusal follows a success on purpose: the flag must describe the last request, not the
  // earlier one.
  const {deletedAccount} = stateAfter(...deleted, deleteMyAccountAttempt(true), deleteMyAccountError('refused'))
  expect(deletedAccount).toMatchObject({success: false, error: 'refused'})
})
