/*
 * Runs payment actions through the whole root reducer and checks the slices that result. The cases
 * cover what must not leak from one payment into the next: an intent of the other kind, an earlier
 * success, an old error, or the packs of an earlier purchase.
 */
import {
  confirmPaymentError,
  confirmPaymentSuccess,
  createPaymentIntentAttempt,
  createPaymentIntentProductionSuccess,
  createPaymentIntentSuccess,
  resetConfirmPayment,
  resetExternalTransactionToken,
  resetPaymentIntent,
  submitCreditCardPaymentError,
  submitCreditCardPaymentSuccess,
  updateExternalTransactionToken,
  updatePaymentIntentSuccess,
} from '#/core/store/actions/cardPayments'
import {initialRequestApiState} from '#/core/store/requestSlice'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

/**
 * The intents differ only in pass_id, so the number alone shows which one ended up in a slice.
 */
const intentFor = (pass_id: number) => ({paymentIntent: {id: 'pi_1', client_secret: 'secret', pass_id}})

test('the intents for a plan and for a pack are kept apart', () => {
  const created = [
    createPaymentIntentAttempt(true),
    createPaymentIntentSuccess(intentFor(12)),
    createPaymentIntentProductionSuccess(intentFor(5)),
  ]
  // The update moves the plan's intent from 12 to 13; the pack's intent 5 must not follow.
  const moved = stateAfter(...created, updatePaymentIntentSuccess(intentFor(13)))
  expect(moved.stripePayment).toMatchObject({isFetching: false, data: intentFor(13)})
  expect(moved.stripePaymentProduction.data).toEqual(intentFor(5))
  const closed = stateAfter(...created, resetPaymentIntent())
  // toBe, not toEqual: the reset gives back the shared initial object itself.
  expect(closed.stripePayment).toBe(initialRequestApiState)
  expect(closed.stripePaymentProduction.data).toEqual(intentFor(5))
})

test('a failed confirmation of a payment removes the earlier one', () => {
  const nothing = {isFetching: false, data: null, error: ''}
  // The success comes first, so that there is a result for the failure to remove.
  const failed = [confirmPaymentSuccess({success: true}), confirmPaymentError('refused')]
  expect(stateAfter(...failed).confirmPaymentStripe).toEqual({...nothing, error: 'refused'})
  expect(stateAfter(...failed, resetConfirmPayment()).confirmPaymentStripe).toEqual(nothing)
})

test('a card payment after a refused one clears the error', () => {
  // Before any payment the result is an empty string here, not null.
  expect(initialState.creditCardPayment).toEqual({isFetching: false, data: '', error: ''})
  const paid = {CONTENT: {success: 'Thank you'}}
  const {creditCardPayment} = stateAfter(submitCreditCardPaymentError('105'), submitCreditCardPaymentSuccess(paid))
  expect(creditCardPayment).toEqual({isFetching: false, data: paid, error: ''})
})

test('the permission of the Android store lists only the packs of this purchase', () => {
  // The first purchase names a pack and the second names none, so boost_5 would show up again if
  // the new state were merged into the old.
  const forPack = updateExternalTransactionToken('token 1', [{id: 'boost_5'}])
  const {stripePaymentAlternativeBilling} = stateAfter(forPack, updateExternalTransactionToken('token 2'))
  expect(stripePaymentAlternativeBilling).toEqual({externalTransactionToken: 'token 2', products: undefined})
  expect(stateAfter(forPack, resetExternalTransactionToken()).stripePaymentAlternativeBilling).toEqual({
    externalTransactionToken: '',
  })
})
