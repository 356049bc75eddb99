/*
 * Runs membership actions through the store and checks what outlives a request: offers, promo
 * codes, a won offer, a cancellation and the pass. The request fields don't share one policy on
 * old errors and old data, so several tests play a success and a failure one after the other and
 * look at what is left. Others follow the popups from opening to closing. The e-mail confirmation
 * is checked here as well, as a contrast to the confirmed cancellation.
 */
import {
  cancelUnsubscribeAttempt,
  confirmUnsubscribeError,
  confirmUnsubscribeSuccess,
  getMySubscriptionSuccess,
  getOffersAttempt,
  getOffersError,
  getOffersSuccess,
  getPromoAttempt,
  getPromoError,
  getPromoSuccess,
  hideAllPurchaseModals,
  hideBuyBackModal,
  hideSubscriptionComparison,
  hideSubscriptionModal,
  postApplyWinnerOfferError,
  postApplyWinnerOfferSuccess,
  showBuyBackModal,
  showBuyBoostModal,
  showBuyIncognitoModeModal,
  showBuySuperInvitationModal,
  showSubscriptionComparison,
  showSubscriptionModal,
  showSubscriptionModalSuccess,
  updateStateRidezPlanForMan,
} from '#/core/store/actions/membership'
import {updateEmailConfirmAttempt, updateEmailConfirmSuccess} from '#/core/store/actions/verification'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

// Both orders are played because they end differently: refused and then won leaves the data and
// 'refused' side by side, won and then refused leaves no data.
test('a won offer keeps the error of the previous attempt, a failure removes the offer', () => {
  const won = postApplyWinnerOfferSuccess({success: {message: 'Enjoy'}})
  const failed = postApplyWinnerOfferError('refused')
  expect(stateAfter(failed, won).applyWinnerOffer).toMatchObject({
    data: {success: {message: 'Enjoy'}},
    error: 'refused',
  })
  expect(stateAfter(won, failed).applyWinnerOffer).toMatchObject({data: null, error: 'refused'})
})

const reply = {
  offers: [{id: 12, title: '1 month'}],
  ridezOffers: [{id: 32, title: '3 months'}],
  benefits: [{key: 'incognito', plus: false, ridez: true}],
  supportAlternativeBilling: true,
}

test('the offers are always lists, and are kept after a failure', () => {
  // No reply has come yet, so these are the initial lists: a screen can map over them while it
  // loads.
  expect(stateAfter(getOffersAttempt(true)).offers).toMatchObject({isFetching: true, offers: [], ridezOffers: []})
  // The plan flag is set before the reply and isn't among its keys. It must still be true once the
  // reply is merged into the state.
  const loaded = [updateStateRidezPlanForMan(true), getOffersSuccess(reply)]
  expect(stateAfter(...loaded).offers).toMatchObject({...reply, isFetching: false, isRidezForMan: true})
  expect(stateAfter(...loaded, getOffersError('no answer')).offers).toMatchObject({...reply, error: 'no answer'})
})

test('a card that the service no longer accepts is no longer offered', () => {
  // `reply` has no `canCreditCard` at all. Were the second reply merely merged, the `true` of the
  // first would stay.
  const {offers} = stateAfter(getOffersSuccess({...reply, canCreditCard: true}), getOffersSuccess(reply))
  expect(offers.canCreditCard).toBe(false)
})

test('neither the offer nor the refusal of one promo code is kept for the next', () => {
  const accepted = getPromoSuccess({id: 332, freeTrial: '3D'}, true)
  expect(stateAfter(getPromoAttempt(), accepted).promotion).toMatchObject({isFetching: false, data: {id: 332}})
  // A refusal takes away offer 332; the line below checks the other way round, that a new attempt
  // drops 'unknown' before its own answer is there.
  expect(stateAfter(accepted, getPromoError('unknown')).promotion).toMatchObject({data: null, error: 'unknown'})
  expect(stateAfter(getPromoError('unknown'), getPromoAttempt()).promotion).toMatchObject({isFetching: true, error: ''})
})

test('a request for the offers does not open them yet', () => {
  const params = {deviceOS: 'ios', dataPayload: {limitType: 'invitation'}}
  const asked = stateAfter(showSubscriptionModal(params)).subscriptionModal
  expect(asked).toEqual({open: false, dataPayload: params.dataPayload})
  // Without params the payload becomes undefined, not the null of the initial state, so a reader
  // has to expect both.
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
  // Starts with five popups open, plays the given actions and returns the `open` flags in a fixed
  // order: buy back, super invitation, incognito, boost, comparison. The expected arrays below are
  // read by that position.
  const openAfter = (...actions: Parameters<typeof stateAfter>) => {
    const state = stateAfter(...opened, ...actions)
    const {buyBackModal, buySuperInvitationModal, buyIncognitoModeModal, buyBoostModal} = state
    const popups = [buyBackModal, buySuperInvitationModal, buyIncognitoModeModal, buyBoostModal]
    return [...popups, state.subscriptionComparisonModal].map(({open}) => open)
  }
  expect(openAfter()).toEqual([true, true, true, true, true])
  expect(openAfter(hideBuyBackModal())).toEqual([false, true, true, true, true])
  // The comparison isn't among the popups that this action closes, hence the last `true`.
  expect(openAfter(hideAllPurchaseModals())).toEqual([false, false, false, false, true])
  expect(openAfter(hideSubscriptionComparison())).toEqual([true, true, true, true, false])
})

test('a confirmed e-mail stores no reply; a confirmed cancellation stores it, and keeps an earlier error', () => {
  const confirmed = stateAfter(updateEmailConfirmAttempt(true), updateEmailConfirmSuccess({any: 'reply'}))
  // Being equal to the initial state means that the loading flag is down again and that the reply
  // is nowhere in this field.
  expect(confirmed.updatedEmailConfirm).toEqual(initialState.updatedEmailConfirm)
  const cancelled = stateAfter(
    confirmUnsubscribeError('expired'),
    confirmUnsubscribeSuccess('reply'),
  ).confirmUnsubscribe
  expect(cancelled).toMatchObject({data: 'reply', success: true, error: 'expired'})
})

test('the pass has its own field, and withdrawing a cancellation is an ordinary request', () => {
  const subscription = {name: 'Plus', kind: 'google'}
  // The outer `subscription` is the store field, the inner one the key that holds the pass in it.
  expect(stateAfter(getMySubscriptionSuccess(subscription)).subscription.subscription).toBe(subscription)
  // `cancelledUnsub` is about the withdrawn cancellation, not the cancellation itself.
  expect(stateAfter(cancelUnsubscribeAttempt()).cancelledUnsub.isFetching).toBe(true)
})
