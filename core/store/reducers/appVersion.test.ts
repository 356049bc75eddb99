/*
 * Checks the version slice in the root reducer, before any request and after a failed one.
 */
import {getAppVersionAttempt, getAppVersionError} from '#/core/store/actions/appVersion'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

test('the version is the app’s own until the service gives one, and can be requested again after a failure', () => {
  expect(initialState.appVersion.data.version).toBe('2.0.32')
  expect(stateAfter(getAppVersionAttempt(true)).appVersion.hasCallInASession).toBe(true)
  // The failure must undo the flag that the attempt had set, or the version would count as
  // requested.
  const failed = stateAfter(getAppVersionAttempt(true), getAppVersionError('no answer')).appVersion
  expect(failed).toMatchObject({isFetching: false, hasCallInASession: false, error: 'no answer'})
})
