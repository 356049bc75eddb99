/*
 * Reduces what a member does about paying to separate store fields: offers, promo codes, payment
 * details, the popups that sell, and cancelling or keeping the pass. Requests are built by
 * `requestSlice` and popups by `popupSlice`; their options decide what is left of an earlier error
 * or result, and these differ from one request to the next. `OffersReducer` and
 * `SubscriptionModalReducer` are written out, the first to merge a reply of many fields, the
 * second to keep a payload before the modal opens. `membershipReducers` names the fields.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {PaymentInfo, Subscription} from '#/core/model/account'
import type {Offer} from '#/core/model/offer'
import {
  ApplyWinnerOfferActionsTypes,
  ConfirmUnsubscribeActionTypes,
  GetMySubscriptionActionsTypes,
  GetOffersActionsTypes,
  type OfferBenefit,
  PaymentInfoActionsTypes,
  PromoCodeActionsTypes,
  PurchaseModalActionsTypes,
  SubscriptionComparisonTypes,
  SubscriptionModalActionsTypes,
  UnsubscribeActionsTypes,
} from '#/core/store/actions/membership'
import type {ActionsOf} from '#/core/store/actionsOf'
import {popupSlice} from '#/core/store/popupSlice'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/membership')>

/**
 * An earlier error stays beside a won offer: 'refused' and then a success leaves both `data` and
 * `error` filled. A filled `error` is therefore no proof that the last try failed; look at `data`,
 * which a failure sets to null.
 */
export const PostApplyWinnerOfferReducer = requestSlice<RequestState<{success?: {message?: string}}>>({
  attempt: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_ATTEMPT,
  success: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_SUCCESS,
  failure: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

export const GetPaymentInfoReducer = requestSlice<RequestState<PaymentInfo>>({
  attempt: PaymentInfoActionsTypes.GET_PAYMENT_INFO_ATTEMPT,
  success: PaymentInfoActionsTypes.GET_PAYMENT_INFO_SUCCESS,
  failure: PaymentInfoActionsTypes.GET_PAYMENT_INFO_FAIL,
})

/**
 * Saving has its own field in the store, `paymentInfoUpdated`, so its loading flag and error don't
 * mix with those of `paymentInfo` above.
 */
export const UpdatePaymentInfoReducer = requestSlice<RequestState<PaymentInfo>>({
  attempt: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_ATTEMPT,
  success: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_SUCCESS,
  failure: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_FAIL,
})

/**
 * The type of the state is inferred from this object, so the empty lists need their `as` to get an
 * element type. They are lists from the start, never null, and can be read before the first reply.
 */
const initialOffersState = {
  isFetching: false,
  error: '',
  offers: [] as Offer[],
  ridezOffers: [] as Offer[],
  benefits: [] as OfferBenefit[],
  canCreditCard: false,
  supportAlternativeBilling: false,
  /** Whether a man is looking at the elite plan. */
  isRidezForMan: false,
}

export function OffersReducer(state = initialOffersState, action: Action) {
  switch (action.type) {
    case GetOffersActionsTypes.GET_OFFERS_ATTEMPT:
      // Offers loaded earlier stay during a reload, and an old error stays too until a success
      // clears it.
      return {...state, isFetching: true}
    case GetOffersActionsTypes.GET_OFFERS_SUCCESS: {
      const {canCreditCard = false} = action.data
      // The order counts. The reply goes over the state, and a key it lacks keeps its old value,
      // which is how `isRidezForMan` lives through a reload. `canCreditCard` comes after the reply
      // with its default: true in one reply and missing in the next gives false. `isFetching` and
      // `error` come last, so the reply can't override them.
      return {...state, ...action.data, canCreditCard, isFetching: false, error: ''}
    }
    case GetOffersActionsTypes.GET_OFFERS_FAIL:
      // The lists are left as they were, so a failed reload still has the earlier offers to show
      // beside the error.
      return {...state, isFetching: false, error: action.error}
    case GetOffersActionsTypes.UPDATE_STATE_RIDEZ_PLAN_FOR_MAN:
      return {...state, isRidezForMan: action.isRidezForMan}
    default:
      return state
  }
}

// Neither the offer nor the refusal of an earlier code may be kept for this one.
export const PromoReducer = requestSlice<RequestState<Offer>>({
  attempt: GetOffersActionsTypes.GET_PROMO_ATTEMPT,
  success: GetOffersActionsTypes.GET_PROMO_SUCCESS,
  failure: GetOffersActionsTypes.GET_PROMO_FAIL,
  clear: GetOffersActionsTypes.RESET_PROMO,
  resultFrom: 'offer',
  attemptClearsError: true,
  failureLeaves: null,
})

/**
 * Set up like the promo code above, but the result is taken from the action's `product`.
 */
export const PromoProductionReducer = requestSlice({
  attempt: GetOffersActionsTypes.GET_PROMO_PRODUCTION_ATTEMPT,
  success: GetOffersActionsTypes.GET_PROMO_PRODUCTION_SUCCESS,
  failure: GetOffersActionsTypes.GET_PROMO_PRODUCTION_FAIL,
  clear: GetOffersActionsTypes.RESET_PROMO_PRODUCTION,
  resultFrom: 'product',
  attemptClearsError: true,
  failureLeaves: null,
})

/**
 * Stands apart from the promo request: `RESET_PROMO` leaves this code in place, and just another
 * `SET_APPLIED_PROMO_CODE` changes it.
 */
export const AppliedPromoCodeReducer = (state = {code: ''}, action: Action) =>
  action.type === PromoCodeActionsTypes.SET_APPLIED_PROMO_CODE ? {...state, code: action.code} : state

interface SubscriptionModalState {
  open: boolean
  /**
   * Null before the first request and after closing, undefined when the request brought none.
   */
  dataPayload?: unknown
}

export const initialSubscriptionModalState: SubscriptionModalState = {open: false, dataPayload: null}

/** Requesting the modal doesn't open it: the member may see the comparison of the plans instead. */
export function SubscriptionModalReducer(
  state = initialSubscriptionModalState,
  action: Action,
): SubscriptionModalState {
  switch (action.type) {
    case SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL:
      // `open` is kept as it is: a closed modal stays closed until the success action, and one
      // already open stays open while its payload changes.
      return {...state, dataPayload: action.params.dataPayload}
    case SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL_SUCCESS:
      // The payload is written again from this action, so it must carry it too: one sent without
      // it would replace the payload of the request with undefined.
      return {open: true, dataPayload: action.params.dataPayload}
    case SubscriptionModalActionsTypes.HIDE_SUBSCRIPTION_MODAL:
      return initialSubscriptionModalState
    default:
      return state
  }
}

/**
 * `HIDE_ALL_PURCHASE_MODALS` isn't listed here, unlike in the four popups below: closing those
 * that sell packs leaves the comparison as it was.
 */
export const SubscriptionComparisonModalReducer = popupSlice({
  opens: [SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON],
  closes: [SubscriptionComparisonTypes.HIDE_SUBSCRIPTION_COMPARISON],
})

/**
 * Closes by its own action or by the shared one. A new popup that sells a pack needs the shared
 * type in `closes` as well, or it stays open when the others are closed together.
 */
export const BuyBackModalReducer = popupSlice({
  opens: [PurchaseModalActionsTypes.SHOW_BUY_BACK_MODAL],
  closes: [PurchaseModalActionsTypes.HIDE_BUY_BACK_MODAL, PurchaseModalActionsTypes.HIDE_ALL_PURCHASE_MODALS],
})

export const BuySuperInvitationModalReducer = popupSlice({
  opens: [PurchaseModalActionsTypes.SHOW_BUY_SUPER_INVITATION_MODAL],
  closes: [
    PurchaseModalActionsTypes.HIDE_BUY_SUPER_INVITATION_MODAL,
    PurchaseModalActionsTypes.HIDE_ALL_PURCHASE_MODALS,
  ],
})

export const BuyIncognitoModeModalReducer = popupSlice({
  opens: [PurchaseModalActionsTypes.SHOW_BUY_INCOGNITO_MODE_MODAL],
  closes: [PurchaseModalActionsTypes.HIDE_BUY_INCOGNITO_MODE_MODAL, PurchaseModalActionsTypes.HIDE_ALL_PURCHASE_MODALS],
})

export const BuyBoostModalReducer = popupSlice({
  opens: [PurchaseModalActionsTypes.SHOW_BUY_BOOST_MODAL],
  closes: [PurchaseModalActionsTypes.HIDE_BUY_BOOST_MODAL, PurchaseModalActionsTypes.HIDE_ALL_PURCHASE_MODALS],
})

const unsubscription = requestSlice({
  attempt: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_ATTEMPT,
  success: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_SUCCESS,
  failure: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_FAIL,
  attemptFlagFromAction: true,
  successKeepsError: true,
  failureLeaves: null,
})

/**
 * Adds `success: true` to what the slice made of the success action. Ask this field whether the
 * cancellation went through, not `error`: 'expired' from an earlier try is still there after a
 * success.
 */
export function ConfirmUnsubscribeReducer(state: RequestState | undefined, action: Action): RequestState {
  const next = unsubscription(state, action)
  return action.type === ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_SUCCESS ? {...next, success: true} : next
}

export const UnsubscribeReducer = requestSlice<RequestState<Confirmation>>({
  attempt: UnsubscribeActionsTypes.UNSUBSCRIBE_ATTEMPT,
  success: UnsubscribeActionsTypes.UNSUBSCRIBE_SUCCESS,
  failure: UnsubscribeActionsTypes.UNSUBSCRIBE_ERROR,
  clear: UnsubscribeActionsTypes.CLEAR_UNSUBSCRIBE_DATA,
})

/**
 * Withdrawing a cancellation has its own action types and its own `clear`, so it leaves the state
 * of `UnsubscribeReducer` alone.
 */
export const CancelUnsubscribeReducer = requestSlice<RequestState<Confirmation>>({
  attempt: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_ATTEMPT,
  success: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_SUCCESS,
  failure: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_FAIL,
  clear: UnsubscribeActionsTypes.CLEAR_CANCEL_UNSUBSCRIBE,
})

export const UnsubPromotionReducer = requestSlice<RequestState<Confirmation>>({
  attempt: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_ATTEMPT,
  success: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_SUCCESS,
  failure: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_FAIL,
})

/**
 * `resultFrom` names the field of the action, `resultIn` the field of the state. The pass isn't
 * kept in `data`, so the slice needs an initial state with `subscription` in it, null until a pass
 * is loaded.
 */
export const MySubscriptionReducer = requestSlice({
  initial: {isFetching: false, subscription: null as Subscription | null, error: ''},
  attempt: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ATTEMPT,
  success: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_SUCCESS,
  failure: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ERROR,
  resultFrom: 'subscription',
  resultIn: 'subscription',
})

/**
 * The keys are the field names in the store, and two are easily mixed up: `cancelledSub` belongs
 * to cancelling the pass, `cancelledUnsub` to taking that back. The pass itself is read at
 * `subscription.subscription`.
 */
export const membershipReducers = {
  applyWinnerOffer: PostApplyWinnerOfferReducer,
  paymentInfo: GetPaymentInfoReducer,
  paymentInfoUpdated: UpdatePaymentInfoReducer,
  offers: OffersReducer,
  promotion: PromoReducer,
  promotionProduction: PromoProductionReducer,
  appliedPromoCode: AppliedPromoCodeReducer,
  subscriptionModal: SubscriptionModalReducer,
  subscriptionComparisonModal: SubscriptionComparisonModalReducer,
  buyBackModal: BuyBackModalReducer,
  buySuperInvitationModal: BuySuperInvitationModalReducer,
  buyIncognitoModeModal: BuyIncognitoModeModalReducer,
  buyBoostModal: BuyBoostModalReducer,
  confirmUnsubscribe: ConfirmUnsubscribeReducer,
  cancelledSub: UnsubscribeReducer,
  cancelledUnsub: CancelUnsubscribeReducer,
  unsubPromotion: UnsubPromotionReducer,
  subscription: MySubscriptionReducer,
}
