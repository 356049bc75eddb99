import {stateAfter} from '#/core/testing/stateAfter'
import {
  clearApiError,
  displayError,
  displaySuccess,
  hideMessage,
  hideNonPremiumRestrict,
  showNonPremiumRestrict,
  updateApiError,
} from '../actions/notices'

test('the service says how it refused, and that all is well again', () => {
  expect(stateAfter(updateApiError({error: 401, message: 'reconnect'})).apiError).toEqual({
    error: 401,
    message: 'reconnect',
  })
  expect(stateAfter(updateApiError({error: 503})).apiError).toEqual({error: 503, message: 0})
  expect(stateAfter(updateApiError({error: 401, message: 'reconnect'}), clearApiError()).apiError).toEqual({
    error: 0,
    message: 0,
  })
})

test('a newer toast replaces the one that waits', () => {
  const state = stateAfter(displaySuccess('saved'), displayError('zipcode_not_exist'))
  expect(state.showMessage).toMatchObject({message: 'zipcode_not_exist', type: 'error'})
  expect(stateAfter(displayError('zipcode_not_exist'), hideMessage()).showMessage.message).toBe('')
})

test('a member without premium is told at what they were stopped', () => {
  expect(stateAfter(showNonPremiumRestrict('photo')).showMessage).toMatchObject({
    nonPremiumRestrict: true,
    type: 'photo',
  })
  expect(stateAfter(showNonPremiumRestrict('photo'), hideNonPremiumRestrict()).showMessage).toMatchObject({
    nonPremiumRestrict: false,
    type: '',
  })
})
