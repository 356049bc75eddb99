/*
 * Checks the two password slices with a rule of their own: the recovery code, which keeps the time
 * of a failure, and the reset, where two requests share one state.
 */
import {
  checkForgotPasswordError,
  checkForgotPasswordSuccess,
  getResetPasswordSuccess,
  submitResetPasswordAttempt,
  submitResetPasswordError,
} from '#/core/store/actions/passwords'
import {stateAfter} from '#/core/testing/stateAfter'

test('the time of a wrong recovery code is kept until a correct one', () => {
  const wrong = checkForgotPasswordError('wrong', '10:00')
  expect(stateAfter(wrong).checkForgotPasswordPhoneEmail).toMatchObject({error: 'wrong', dateError: '10:00'})
  // Both the error and its time have to be gone once the code is accepted.
  const right = stateAfter(wrong, checkForgotPasswordSuccess({resetToken: 'token'})).checkForgotPasswordPhoneEmail
  expect(right).toMatchObject({data: {resetToken: 'token'}, error: '', dateError: ''})
})

test('the new password uses the same slice as the check of its token', () => {
  // The result of the token check has to outlive the refused password.
  const refused = [getResetPasswordSuccess('good'), submitResetPasswordAttempt(true), submitResetPasswordError('short')]
  expect(stateAfter(...refused).resetPassword).toMatchObject({isFetching: false, data: 'good', error: 'short'})
})
