import {stateAfter} from '#/core/testing/stateAfter'
import {hideSubscriptionComparison, showSubscriptionComparison} from '../actions/modals'
import {
  clearPromotionIapProduction,
  getOffersAttempt,
  getOffersError,
  getOffersSuccess,
  getPromoAttempt,
  getPromoError,
  getPromoSuccess,
  getPromotionIapProductionAttempt,
  hideAllPurchaseModals,
  hideBuyBackModal,
  hideSubscriptionModal,
  restorePaymentIosAttempt,
  restorePaymentIosError,
  restorePaymentIosSuccess,
  setCurrentIAPInfo,
  showBuyBackModal,
  showBuyBoostModal,
  showBuyIncognitoModeModal,
  showBuySuperInvitationModal,
  showSubscriptionModal,
  showSubscriptionModalSuccess,
  updateStateRidezPlanForMan,
  validatePurchaseAndroidError,
  validatePurchaseAndroidSuccess,
  validatePurchaseIOSAttempt,
  validatePurchaseIOSError,
  validatePurchaseIOSSuccess,
} from '../actions/purchases'
import {initialRequestApiState} from '../requestSlice'

const reply = {
  offers: [{id: 12, title: '1 month'}],
  ridezOffers: [{id: 32, title: '3 months'}],
  benefits: [{key: 'incognito', plus: false, ridez: true}],
  supportAlternativeBilling: true,
}

test('the offers are lists at all times, and outlive a failure', () => {
  expect(stateAfter(getOffersAttempt(true)).offers).toMatchObject({isFetching: true, offers: [], ridezOffers: []})
  const loaded = [updateStateRidezPlanForMan(true), getOffersSuccess(reply)]
  expect(stateAfter(...loaded).offers).toMatchObject({...reply, isFetching: false, isRidezForMan: true})
  expect(stateAfter(...loaded, getOffersError('no answer')).offers).toMatchObject({...reply, error: 'no answer'})
})

test('a card that the service takes no more is not offered on', () => {
  const {offers} = stateAfter(getOffersSuccess({...reply, canCreditCard: true}), getOffersSuccess(reply))
  expect(offers.canCreditCard).toBe(false)
})

test('neither the offer nor the refusal of one promo code stands for the next', () => {
  const accepted = getPromoSuccess({id: 332, freeTrial: '3D'}, true)
  expect(stateAfter(getPromoAttempt(), accepted).promotion).toMatchObject({isFetching: false, data: {id: 332}})
  expect(stateAfter(accepted, getPromoError('unknown')).promotion).toMatchObject({data: null, error: 'unknown'})
  expect(stateAfter(getPromoError('unknown'), getPromoAttempt()).promotion).toMatchObject({isFetching: true, error: ''})
})

test('a purchase counts only while the service says that it is good', () => {
  const good = [validatePurchaseIOSAttempt(true), validatePurchaseIOSSuccess('Thank you', true)]
  expect(stateAfter(...good).validatePurchaseIOS).toEqual({
    isFetching: false,
    result: true,
    error: '',
    success: 'Thank you',
  })
  expect(stateAfter(...good, validatePurchaseIOSError('refused')).validatePurchaseIOS).toEqual({
    isFetching: false,
    result: false,
    error: 'refused',
    success: '',
  })
  const retried = stateAfter(validatePurchaseAndroidError('refused'), validatePurchaseAndroidSuccess('Thank you'))
  expect(retried.validatePurchaseAndroid).toMatchObject({result: true, error: '', success: 'Thank you'})
})

test('a purchase that could not be restored leaves no word of an earlier one', () => {
  const {restorePaymentIos} = stateAfter(restorePaymentIosSuccess('Restored'), restorePaymentIosError('refused'))
  expect(restorePaymentIos).toMatchObject({data: null, error: 'refused'})
  expect(stateAfter(restorePaymentIosAttempt(false)).restorePaymentIos.isFetching).toBe(false)
})

test('the promoted pack is named until it is cleared', () => {
  const asked = getPromotionIapProductionAttempt('boost_5')
  expect(stateAfter(asked).iapPromotionProduction).toMatchObject({isFetching: true, dataFetching: 'boost_5'})
  expect(stateAfter(asked, clearPromotionIapProduction()).iapPromotionProduction).toBe(initialRequestApiState)
})

test('nothing of the last purchase mixes into the next', () => {
  const {currentIAPInfo} = stateAfter(
    setCurrentIAPInfo({id: 'boost_5', price: 4.99, currency: 'EUR'}),
    setCurrentIAPInfo({price: 9.99, currency: 'EUR'}),
  )
  expect(currentIAPInfo).toEqual({price: 9.99, currency: 'EUR'})
})

test('asking for the offers does not open them yet', () => {
  const params = {deviceOS: 'ios', dataPayload: {limitType: 'invitation'}}
  const asked = stateAfter(showSubscriptionModal(params)).subscriptionModal
  expect(asked).toEqual({open: false, dataPayload: params.dataPayload})
  expect(stateAfter(showSubscriptionModal()).subscriptionModal.dataPayload).toBeUndefined()
  const opened = [showSubscriptionModal(params), showSubscriptionModalSuccess(params)]
  expect(stateAfter(...opened).subscriptionModal).toEqual({open: true, dataPayload: params.dataPayload})
  expect(stateAfter(...opened, hideSubscriptionModal()).subscriptionModal).toEqual({open: false, dataPayload: null})
})

test('the popups close one by one, or all that sell packs at once', () => {
  const opened = [
    showBuyBackModal(),
    showBuySuperInvitationModal(),
    showBuyIncognitoModeModal(),
    showBuyBoostModal(),
    showSubscriptionComparison(),
  ]
  const openAfter = (...actions: Parameters<typeof stateAfter>) => {
    const state = stateAfter(...opened, ...actions)
    const {buyBackModal, buySuperInvitationModal, buyIncognitoModeModal, buyBoostModal} = state
    const popups = [buyBackModal, buySuperInvitationModal, buyIncognitoModeModal, buyBoostModal]
    return [...popups, state.subscriptionComparisonModal].map(({open}) => open)
  }
  expect(openAfter()).toEqual([true, true, true, true, true])
  expect(openAfter(hideBuyBackModal())).toEqual([false, true, true, true, true])
  expect(openAfter(hideAllPurchaseModals())).toEqual([false, false, false, false, true])
  expect(openAfter(hideSubscriptionComparison())).toEqual([true, true, true, true, false])
})
