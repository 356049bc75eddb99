/*
 * Checks how the purchase slices go from one outcome to the next: validation on both platforms,
 * restoring, the promoted pack and the current purchase. Most sequences put a second result after
 * a first one, to show that nothing of the first is left over.
 */
import {
  clearPromotionIapProduction,
  getPromotionIapProductionAttempt,
  restorePaymentIosAttempt,
  restorePaymentIosError,
  restorePaymentIosSuccess,
  setCurrentIAPInfo,
  validatePurchaseAndroidError,
  validatePurchaseAndroidSuccess,
  validatePurchaseIOSAttempt,
  validatePurchaseIOSError,
  validatePurchaseIOSSuccess,
} from '#/core/store/actions/purchases'
import {initialRequestApiState} from '#/core/store/requestSlice'
import {stateAfter} from '#/core/testing/stateAfter'

test('a purchase counts only while the service confirms it', () => {
  const good = [validatePurchaseIOSAttempt(true), validatePurchaseIOSSuccess('Thank you', true)]
  expect(stateAfter(...good).validatePurchaseIOS).toEqual({
    isFetching: false,
    result: true,
    error: '',
    success: 'Thank you',
  })
  // The refusal follows a confirmed purchase, so `result` and `success` must both fall back.
  // `toEqual` ignores keys that are undefined, such as an `isRefused` that wasn't passed.
  expect(stateAfter(...good, validatePurchaseIOSError('refused')).validatePurchaseIOS).toEqual({
    isFetching: false,
    result: false,
    error: 'refused',
    success: '',
  })
  // No attempt lies between the two, so the success itself has to remove the error.
  const retried = stateAfter(validatePurchaseAndroidError('refused'), validatePurchaseAndroidSuccess('Thank you'))
  expect(retried.validatePurchaseAndroid).toMatchObject({result: true, error: '', success: 'Thank you'})
})

test('a failed restore removes the text of an earlier one', () => {
  const {restorePaymentIos} = stateAfter(restorePaymentIosSuccess('Restored'), restorePaymentIosError('refused'))
  expect(restorePaymentIos).toMatchObject({data: null, error: 'refused'})
  // The attempt carries the flag, and false must arrive in the state as false.
  expect(stateAfter(restorePaymentIosAttempt(false)).restorePaymentIos.isFetching).toBe(false)
})

test('the promoted pack is stored until it is cleared', () => {
  const asked = getPromotionIapProductionAttempt('boost_5')
  expect(stateAfter(asked).iapPromotionProduction).toMatchObject({isFetching: true, dataFetching: 'boost_5'})
  // A clear must return the shared initial object itself, not an equal copy.
  expect(stateAfter(asked, clearPromotionIapProduction()).iapPromotionProduction).toBe(initialRequestApiState)
})

test('the next purchase keeps no data of the last one', () => {
  // The second info has no `id`. If the reducer merged the two, 'boost_5' would stay beside the
  // price of 9.99.
  const {currentIAPInfo} = stateAfter(
    setCurrentIAPInfo({id: 'boost_5', price: 4.99, currency: 'EUR'}),
    setCurrentIAPInfo({price: 9.99, currency: 'EUR'}),
  )
  expect(currentIAPInfo).toEqual({price: 9.99, currency: 'EUR'})
})
