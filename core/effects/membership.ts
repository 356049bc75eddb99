/*
 * Answers the membership actions: it loads offers, promotions and the member's pass, ends or keeps
 * the membership, and reads or changes the payment info. Most watchers hand their action to
 * request(), whose options name the call to the client and the actions to put for each outcome.
 * Offers take a detour, since variant and store country are read from the device's storage before
 * the request is made. The two modal watchers make no request themselves: they read the state and
 * put further actions, among them getOffers, which offersSaga picks up. Both sagas therefore have
 * to be running for the modals to get their offers.
 */
import {call, put, select} from 'typed-redux-saga'
import {NO_OFFER} from '#/core/api/operations/membership'
import {isVerdict} from '#/core/api/outcome'
import {
  ConfirmUnsubscribeActionTypes,
  cancelUnsubscribeAttempt,
  cancelUnsubscribeFail,
  cancelUnsubscribeSuccess,
  confirmUnsubscribeAttempt,
  confirmUnsubscribeError,
  confirmUnsubscribeSuccess,
  GetMySubscriptionActionsTypes,
  GetOffersActionsTypes,
  getMySubscriptionAttempt,
  getMySubscriptionError,
  getMySubscriptionSuccess,
  getOffers,
  getOffersAttempt,
  getOffersError,
  getOffersSuccess,
  getPaymentInfoAttempt,
  getPaymentInfoFail,
  getPaymentInfoSuccess,
  getPromoAttempt,
  getPromoError,
  getPromoProductionAttempt,
  getPromoProductionError,
  getPromoProductionSuccess,
  getPromoSuccess,
  type OffersQuery,
  PaymentInfoActionsTypes,
  postUnsubPromotionAttempt,
  postUnsubPromotionFail,
  postUnsubPromotionSuccess,
  SubscriptionComparisonTypes,
  SubscriptionModalActionsTypes,
  setPaymentInfoAttempt,
  setPaymentInfoFail,
  setPaymentInfoSuccess,
  showSubscriptionComparison,
  showSubscriptionModalSuccess,
  UnsubscribeActionsTypes,
  unsubscribeAttempt,
  unsubscribeError,
  unsubscribeSuccess,
} from '#/core/store/actions/membership'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {errorToast, request, successToast, usualFailure} from './request'
import {type ActionOf, every, latest} from './watching'

/** The screen explains this refusal itself. */
const TOO_LATE = 'no_unsubscription_within_24h'

/**
 * Ends a membership with the user id, secret, subscription id and cs carried by the action, rather
 * than with a password as in membership().
 */
export function* confirmUnsubscribeSaga() {
  yield* latest(
    ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE,
    request({
      attempt: () => confirmUnsubscribeAttempt(true),
      ask: (client, {uuid, secret, abonId, cs}) => client.confirmUnsubscribe(uuid, secret, abonId, cs),
      success: reply => [confirmUnsubscribeSuccess(reply), successToast(reply)],
      // The message goes into the state either way, but TOO_LATE puts undefined in place of the
      // toast. 'error_try_again', for instance, gives both the error and a toast.
      refusal: message => [confirmUnsubscribeError(message), message === TOO_LATE ? undefined : errorToast(message)],
      exception: () => confirmUnsubscribeError('Error in loading unsubscribe...!!!'),
    }),
  )
}

/** The country of the member's account at the Android store; "" if the store doesn't report one. */
const STORE_COUNTRY = 'countryCodeGoogleAccount'

/**
 * Shared by the offer for a code and the promoted pack, so a change of wording affects both.
 */
const PROMO_FAILED = 'Error ocured while fethcing promo information.'

/**
 * Built once outside the watcher, so that loadOffersForPhone can complete the query before calling
 * it.
 */
const loadOffers = request({
  attempt: () => getOffersAttempt(true),
  // store_country is added to the type here because it comes from the storage and not from the
  // action.
  ask: (client, query: OffersQuery & {store_country?: string}) => client.getOffers(query),
  success: reply => getOffersSuccess(reply),
  nothing: () => getOffersError('Has error while get offers!'),
  exception: () => [getOffersError('Error ocured while fethcing Offers information.'), catchError()],
})

function* loadOffersForPhone({params}: ActionOf<typeof GetOffersActionsTypes.GET_OFFERS>) {
  // Both values are read anew for each request, so a variant or country stored in the meantime is
  // used the next time.
  const assigned = yield* stored('experiment_variant')
  const country = yield* stored(STORE_COUNTRY)
  // A variant in the action beats the stored one: '1' passed and '2' stored gives '1'. With || an
  // empty string also falls through to the next choice.
  const variant = params?.variant || assigned || ''
  // An empty or missing country spreads to nothing, so the key is left out rather than sent empty.
  // variant stands last so that the value chosen above replaces the one in params, even if that
  // was undefined.
  yield* loadOffers({...params, ...(country && {store_country: country}), variant})
}

export function* offersSaga() {
  yield* latest(GetOffersActionsTypes.GET_OFFERS, loadOffersForPhone)
  yield* latest(
    GetOffersActionsTypes.GET_PROMO,
    request({
      attempt: () => getPromoAttempt(),
      // A generator, unlike the other ask functions, because it has to read the storage first.
      // Passing [client, 'getPromo'] to call keeps client as this.
      *ask(client, {code, variant, experiment_id}) {
        // Where no country is stored, the client gets an empty string, whereas the list of offers
        // omits the key.
        const store_country = (yield* stored(STORE_COUNTRY)) ?? ''
        return yield* call([client, 'getPromo'], {code, store_country, variant, experiment_id})
      },
      success: ({offer, canCreditCard}) => getPromoSuccess(offer, canCreditCard),
      exception: failure => [
        // Only the service itself can say that the offer is gone: after any other failure the member can try again.
        getPromoError(failure === NO_OFFER || isVerdict(failure) ? PROMO_FAILED : TRY_AGAIN),
        catchError(),
      ],
    }),
  )
  yield* latest(
    GetOffersActionsTypes.GET_PROMO_PRODUCTION,
    request({
      attempt: () => getPromoProductionAttempt(true),
      ask: (client, {product_id}) => client.getPromoProduction(product_id),
      success: ({product, canCreditCard}) => getPromoProductionSuccess(product, canCreditCard),
      nothing: () => getPromoProductionError('Has error while get promo!'),
      exception: () => [getPromoProductionError(PROMO_FAILED), catchError()],
    }),
  )
}

export function* mySubscriptionSaga() {
  yield* latest(
    GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION,
    request({
      attempt: () => getMySubscriptionAttempt(true),
      ask: client => client.getMySubscription(),
      success: subscription => getMySubscriptionSuccess(subscription),
      nothing: () => getMySubscriptionError('Has error while fetching my subscription.'),
      exception: () => [getMySubscriptionError('Error ocured while fetching my subscription.'), catchError()],
    }),
  )
}

/**
 * Judges only by what the state holds at that moment and loads nothing, so a plan counts here once
 * its offers have arrived.
 */
const modals = ({offers, subscriptionModal, subscriptionComparisonModal}: RootState) => ({
  hasOffers: offers.offers.length > 0,
  hasElitePlan: offers.ridezOffers.length > 0,
  isOpen: subscriptionModal.open,
  isComparisonOpen: subscriptionComparisonModal.open,
})

/** If there is an elite plan, the member compares the two first, unless one particular offer was meant. */
function* onSubscriptionModalOpen({params}: ActionOf<typeof SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL>) {
  // Read before any put below: isOpen therefore tells whether the modal was open before this
  // action.
  const {hasOffers, hasElitePlan, isOpen, isComparisonOpen} = yield* select(modals)
  // Once either modal is open the member isn't sent to the comparison again, which lets her go on
  // from there to the offers.
  if (hasElitePlan && !isOpen && !isComparisonOpen && !params.dataPayload) {
    yield* put(showSubscriptionComparison())
    // Leaving here keeps the offers closed. If none are loaded, the watcher of the comparison sees
    // to that.
    return
  }
  yield* put(showSubscriptionModalSuccess(params))
  // On the first opening isOpen is false, so nothing is loaded here. If the member asks again
  // while the modal is open and still has no offers, they are requested with the same params.
  if (!hasOffers && isOpen) yield* put(getOffers(params))
}

function* onSubscriptionComparisonModalOpen({
  params,
}: ActionOf<typeof SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON>) {
  const {hasOffers} = yield* select(modals)
  // Offers already in the state are reused, so reopening the comparison makes no request.
  if (!hasOffers) yield* put(getOffers(params))
}

export function* subscriptionModalSaga() {
  yield* every(SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL, onSubscriptionModalOpen)
  yield* every(SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON, onSubscriptionComparisonModalOpen)
}

/** The paid pass, and the card that pays for it. */
export function* membership() {
  // Serves both failures without a reason from the service, unexplained and exception; a refusal
  // passes on its own message.
  const notLeft = 'error_service_unavailable'
  const notKept = 'Error occured while cancel unsubscribe my account'

  yield* latest(
    UnsubscribeActionsTypes.UNSUBSCRIBE,
    request({
      attempt: () => unsubscribeAttempt(true),
      ask: (client, {passwd, feedbackId}) => client.unsubscribe(passwd, feedbackId),
      // Finds out from the subscription whether the request took effect. No date gives false; the
      // date already held in before stems from an earlier request and gives false too; a new date
      // gives {}. If before had no subscription, any date counts as new.
      async confirm(client, _asked, {before}) {
        const {unsubscribeDateAsk: asked} = await client.getMySubscription()
        return Boolean(asked) && asked !== before.subscription.subscription?.unsubscribeDateAsk && {}
      },
      success: reply => unsubscribeSuccess(reply),
      refusal: message => unsubscribeError(message),
      unexplained: () => unsubscribeError(notLeft),
      exception: () => [unsubscribeError(notLeft), catchError()],
    }),
  )

  yield* latest(
    UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE,
    request({
      attempt: () => cancelUnsubscribeAttempt(),
      ask: (client, {passwd}) => client.cancelUnsubscribe(passwd),
      // Needs no comparison with the earlier state, since a membership that isn't ending is the
      // result asked for. Only an explicit false counts: a missing stateDesabo confirms nothing.
      confirm: async client => (await client.getMySubscription()).stateDesabo === false && {},
      success: reply => [cancelUnsubscribeSuccess(reply), successToast(reply, 'cancel_unsubscript_successful')],
      ...usualFailure(cancelUnsubscribeFail, notKept),
    }),
  )

  yield* latest(
    UnsubscribeActionsTypes.POST_UNSUB_PROMOTION,
    request({
      attempt: () => postUnsubPromotionAttempt(),
      ask: client => client.postUnsubPromotion(),
      success: reply => [postUnsubPromotionSuccess(reply), successToast(reply)],
      ...usualFailure(postUnsubPromotionFail, notKept),
    }),
  )

  yield* latest(
    PaymentInfoActionsTypes.GET_PAYMENT_INFO,
    request({
      attempt: () => getPaymentInfoAttempt(),
      ask: client => client.getPaymentInfo(),
      success: info => getPaymentInfoSuccess(info),
      ...usualFailure(getPaymentInfoFail, 'Error occured while fetching payment info data'),
    }),
  )

  yield* latest(
    PaymentInfoActionsTypes.PUT_PAYMENT_INFO,
    request({
      attempt: () => setPaymentInfoAttempt(),
      ask: (client, {value}) => client.setPaymentInfo(value),
      // Keeps just the data of the reply, which has the same shape as the info that
      // GET_PAYMENT_INFO stores whole.
      success: ({data}) => setPaymentInfoSuccess(data),
      ...usualFailure(setPaymentInfoFail, 'Error occured while update payment info'),
    }),
  )
}
