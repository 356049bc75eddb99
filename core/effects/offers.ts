/*
 * Loads offers, promo codes, promoted packs and the member's own subscription, and decides which
 * subscription modal opens. The loads share one pattern: an attempt is announced, the client is
 * asked, and the reply or failure becomes an action for the store. The modal handlers don't call
 * the client themselves but dispatch `getOffers`, so they need `offersSaga` to be running. They
 * choose by what the store holds at that moment: the loaded offers and the modals already open.
 */
import {call, put, select} from 'typed-redux-saga'
import {NO_OFFER} from '#/core/api/operations/payments'
import {isExplained} from '#/core/api/outcome'
import {SubscriptionComparisonTypes, showSubscriptionComparison} from '#/core/store/actions/modals'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import {
  GetOffersActionsTypes,
  getOffers,
  getOffersAttempt,
  getOffersError,
  getOffersSuccess,
  getPromoAttempt,
  getPromoError,
  getPromoProductionAttempt,
  getPromoProductionError,
  getPromoProductionSuccess,
  getPromoSuccess,
  type OffersQuery,
  SubscriptionModalActionsTypes,
  showSubscriptionModalSuccess,
} from '#/core/store/actions/purchases'
import {
  GetMySubscriptionActionsTypes,
  getMySubscriptionAttempt,
  getMySubscriptionError,
  getMySubscriptionSuccess,
} from '#/core/store/actions/settings'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {request} from './request'
import {type ActionOf, every, latest} from './watching'

/** Of the member's account at the Android store; "" where it tells none. */
const STORE_COUNTRY = 'countryCodeGoogleAccount'

const PROMO_FAILED = 'Error ocured while fethcing promo information.'

const loadOffers = request({
  attempt: () => getOffersAttempt(true),
  ask: (client, query: OffersQuery & {store_country?: string}) => client.getOffers(query),
  success: reply => getOffersSuccess(reply),
  nothing: () => getOffersError('Has error while get offers!'),
  exception: () => [getOffersError('Error ocured while fethcing Offers information.'), catchError()],
})

/**
 * Both values are read from the storage for each load, so a change there counts from the next
 * request on.
 */
function* loadOffersForPhone({params}: ActionOf<typeof GetOffersActionsTypes.GET_OFFERS>) {
  const assigned = yield* stored('experiment_variant')
  const country = yield* stored(STORE_COUNTRY)
  // `||` also passes over an empty string: with "2" stored, a variant of "1" gives "1", while ""
  // or none gives "2".
  const variant = params?.variant || assigned || ''
  // Spreading an empty or missing country adds no key. The variant comes last, so that it replaces
  // the one in `params`.
  yield* loadOffers({...params, ...(country && {store_country: country}), variant})
}

export function* offersSaga() {
  yield* latest(GetOffersActionsTypes.GET_OFFERS, loadOffersForPhone)
  yield* latest(
    GetOffersActionsTypes.GET_PROMO,
    request({
      attempt: () => getPromoAttempt(),
      // A generator, unlike the other `ask` functions here, because the country has to be read
      // from the storage before the client is called.
      *ask(client, {code, variant, experiment_id}) {
        // Here a missing country is passed on as "", whereas `loadOffers` leaves the key out.
        const store_country = (yield* stored(STORE_COUNTRY)) ?? ''
        // The pair of object and method name keeps `this` bound to the client.
        return yield* call([client, 'getPromo'], {code, store_country, variant, experiment_id})
      },
      success: ({offer, canCreditCard}) => getPromoSuccess(offer, canCreditCard),
      exception: failure => [
        // Only the service's own word says that the offer is gone: anything else is worth another try.
        getPromoError(failure === NO_OFFER || isExplained(failure) ? PROMO_FAILED : TRY_AGAIN),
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
      // A reply without a product has its own text, and no `catchError` follows it.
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
 * Both offer flags are false while the lists are empty, so the comparison can't come first until
 * an elite plan has been loaded.
 */
const modals = ({offers, subscriptionModal, subscriptionComparisonModal}: RootState) => ({
  hasOffers: offers.offers.length > 0,
  hasElitePlan: offers.ridezOffers.length > 0,
  isOpen: subscriptionModal.open,
  isComparisonOpen: subscriptionComparisonModal.open,
})

/** Where there is an elite plan, the member compares the two first, unless a certain offer is meant. */
function* onSubscriptionModalOpen({params}: ActionOf<typeof SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL>) {
  // Read before anything is dispatched: `isOpen` has to tell whether the modal was open before
  // this request.
  const {hasOffers, hasElitePlan, isOpen, isComparisonOpen} = yield* select(modals)
  // The check of the open modals lets the member go on from the comparison to the offers; without
  // it, the request would lead back to the comparison.
  if (hasElitePlan && !isOpen && !isComparisonOpen && !params.dataPayload) {
    yield* put(showSubscriptionComparison())
    return
  }
  yield* put(showSubscriptionModalSuccess(params))
  // Loads only on a repeated request: the first finds the modal closed and just opens it, the
  // second finds it open and still without offers. Reading `isOpen` after the line above would
  // make the first one load too.
  if (!hasOffers && isOpen) yield* put(getOffers(params))
}

function* onSubscriptionComparisonModalOpen({
  params,
}: ActionOf<typeof SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON>) {
  const {hasOffers} = yield* select(modals)
  // Unlike the other modal, the comparison loads missing offers on its first opening.
  if (!hasOffers) yield* put(getOffers(params))
}

export function* subscriptionModalSaga() {
  // When this handler chooses the comparison, the action it dispatches is picked up by the watcher
  // below.
  yield* every(SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL, onSubscriptionModalOpen)
  yield* every(SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON, onSubscriptionComparisonModalOpen)
}
