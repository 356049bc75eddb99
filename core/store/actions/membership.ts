/*
 * Builds the actions around paid membership: comparing and loading offers, promo codes, the
 * purchase dialogs, the current subscription, cancelling it or withdrawing that, and the stored
 * payment data. Requests go out with their input and come back as an attempt, then a success or a
 * failure, while dialogs just have show and hide actions. No price, code or password is checked
 * here; the values are passed on as given. The groups have separate type maps, and their failure
 * types end in _FAIL or _ERROR depending on the group.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {PaymentInfo, Subscription} from '#/core/model/account'
import type {Offer} from '#/core/model/offer'
import type {Id} from '#/core/store/collections'

/**
 * `as const` keeps the values literal. Without it `type` would widen to string, and a handler
 * could no longer narrow an action by testing it.
 */
export const SubscriptionComparisonTypes = {
  SHOW_SUBSCRIPTION_COMPARISON: 'SHOW_SUBSCRIPTION_COMPARISON',
  HIDE_SUBSCRIPTION_COMPARISON: 'HIDE_SUBSCRIPTION_COMPARISON',
} as const

/** `params` are used to load the offers, if that hasn't happened yet. */
export const showSubscriptionComparison = (params: Record<string, unknown> = {deviceOS: 'web'}) =>
  ({type: SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON, params}) as const
/**
 * Carries nothing, so the parameters given on showing aren't repeated on hiding.
 */
export const hideSubscriptionComparison = () =>
  ({type: SubscriptionComparisonTypes.HIDE_SUBSCRIPTION_COMPARISON}) as const

/** The member accepts an offer that they have won. */
export const ApplyWinnerOfferActionsTypes = {
  POST_APPLY_WINNER_OFFER: 'POST_APPLY_WINNER_OFFER',
  POST_APPLY_WINNER_OFFER_ATTEMPT: 'POST_APPLY_WINNER_OFFER_ATTEMPT',
  POST_APPLY_WINNER_OFFER_SUCCESS: 'POST_APPLY_WINNER_OFFER_SUCCESS',
  POST_APPLY_WINNER_OFFER_FAIL: 'POST_APPLY_WINNER_OFFER_FAIL',
} as const

/**
 * Names no offer, so the one that was won has to be known without the action's help.
 */
export const postApplyWinnerOffer = () => ({type: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER}) as const
export const postApplyWinnerOfferAttempt = (isFetching: boolean) =>
  ({type: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_ATTEMPT, isFetching}) as const
/**
 * Both `success` and its `message` can be missing. Read the text with optional chaining and have a
 * fallback.
 */
export const postApplyWinnerOfferSuccess = (data: {success?: {message?: string}}) =>
  ({type: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_SUCCESS, data}) as const
export const postApplyWinnerOfferError = (error: string) =>
  ({type: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_FAIL, error}) as const

/**
 * Holds three separate requests: the offers, a promo by its code, and a promo by its product id.
 * Only the two promo groups have a reset type; the last key just switches the plan shown.
 */
export const GetOffersActionsTypes = {
  GET_OFFERS: 'GET_OFFERS',
  GET_OFFERS_ATTEMPT: 'GET_OFFERS_ATTEMPT',
  GET_OFFERS_SUCCESS: 'GET_OFFERS_SUCCESS',
  GET_OFFERS_FAIL: 'GET_OFFERS_FAIL',
  GET_PROMO: 'GET_PROMO',
  GET_PROMO_ATTEMPT: 'GET_PROMO_ATTEMPT',
  GET_PROMO_SUCCESS: 'GET_PROMO_SUCCESS',
  GET_PROMO_FAIL: 'GET_PROMO_FAIL',
  RESET_PROMO: 'RESET_PROMO',
  GET_PROMO_PRODUCTION: 'GET_PROMO_PRODUCTION',
  GET_PROMO_PRODUCTION_ATTEMPT: 'GET_PROMO_PRODUCTION_ATTEMPT',
  GET_PROMO_PRODUCTION_SUCCESS: 'GET_PROMO_PRODUCTION_SUCCESS',
  GET_PROMO_PRODUCTION_FAIL: 'GET_PROMO_PRODUCTION_FAIL',
  RESET_PROMO_PRODUCTION: 'RESET_PROMO_PRODUCTION',
  UPDATE_STATE_RIDEZ_PLAN_FOR_MAN: 'UPDATE_STATE_RIDEZ_PLAN_FOR_MAN',
} as const

/** The experiment decides which variant of the offers the member sees. */
export interface OffersQuery {
  /**
   * Left out, this field is absent from the query: 'web' is a default of the creators that show
   * the comparison or the dialog, not of this type.
   */
  deviceOS?: string
  variant?: string
  experiment_id?: string
}

/** A row of the plan comparison. A value is a number, or a mark for yes or no. */
export interface OfferBenefit {
  /**
   * The only required field of a row. Title and subtitle can be missing, so the display needs a
   * case for a row without text.
   */
  key: string
  title?: string
  subtitle?: string
  /** Men's plans. */
  plus?: boolean | number | string
  /**
   * Check the kind of value before showing it: true, 3 and a text each need their own display.
   * Men's and women's plans share this type, so a field can also be undefined, which isn't the
   * same as false.
   */
  ridez?: boolean | number | string
  plus_week?: boolean | number | string
  ridez_week?: boolean | number | string
  /** Women's plans. */
  basic?: boolean | number | string
  /**
   * As with the men's plans, undefined means that the row has no value for this plan.
   */
  premium?: boolean | number | string
}

export interface OffersReply {
  offers: Offer[]
  /** The offers of the elite plan; empty if there is none. */
  ridezOffers: Offer[]
  /**
   * The rows come in the same reply as the offers, so the comparison needs no request of its own.
   */
  benefits: OfferBenefit[]
  canCreditCard?: boolean
  /**
   * Always present in the type, whereas `canCreditCard` can be missing. Only the latter needs a
   * case for "not stated".
   */
  supportAlternativeBilling: boolean
}

/**
 * Without an argument, `params` is undefined; no device is filled in, unlike in
 * `showSubscriptionModal`.
 */
export const getOffers = (params?: OffersQuery) => ({type: GetOffersActionsTypes.GET_OFFERS, params}) as const
export const getOffersAttempt = (isFetching: boolean) =>
  ({type: GetOffersActionsTypes.GET_OFFERS_ATTEMPT, isFetching}) as const
/**
 * Keeps the reply whole under `data`, so the two lists of offers, the rows and the payment flags
 * arrive together and can't get out of step.
 */
export const getOffersSuccess = (data: OffersReply) => ({type: GetOffersActionsTypes.GET_OFFERS_SUCCESS, data}) as const
export const getOffersError = (error: string) => ({type: GetOffersActionsTypes.GET_OFFERS_FAIL, error}) as const
/** Whether a man is looking at the elite plan or at the other one. */
export const updateStateRidezPlanForMan = (isRidezForMan: boolean) =>
  ({type: GetOffersActionsTypes.UPDATE_STATE_RIDEZ_PLAN_FOR_MAN, isRidezForMan}) as const

/**
 * Only `code` is required. The fields are placed directly on the action and not under `params`, as
 * they are for `getOffers`.
 */
export const getPromo = ({code, variant, experiment_id}: {code: string; variant?: string; experiment_id?: string}) =>
  ({type: GetOffersActionsTypes.GET_PROMO, code, variant, experiment_id}) as const
export const getPromoAttempt = () => ({type: GetOffersActionsTypes.GET_PROMO_ATTEMPT}) as const
/**
 * Yields a single offer, not a list. `canCreditCard` stands beside it and stays undefined if it
 * isn't passed.
 */
export const getPromoSuccess = (offer: Offer, canCreditCard?: boolean) =>
  ({type: GetOffersActionsTypes.GET_PROMO_SUCCESS, offer, canCreditCard}) as const
export const getPromoError = (error: string) => ({type: GetOffersActionsTypes.GET_PROMO_FAIL, error}) as const
/**
 * Separate from `resetPromoProduction`: each promo request has its own reset, and a screen that
 * uses both has to send both.
 */
export const resetPromo = () => ({type: GetOffersActionsTypes.RESET_PROMO}) as const

/**
 * Looks up by product id, where `getPromo` takes a code. The two strings aren't interchangeable,
 * though the compiler would accept either.
 */
export const getPromoProduction = (product_id: string) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION, product_id}) as const
export const getPromoProductionAttempt = (isFetching: boolean) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION_ATTEMPT, isFetching}) as const
/**
 * The product is `unknown`, unlike the typed offer of `getPromoSuccess`, so its shape has to be
 * checked before use.
 */
export const getPromoProductionSuccess = (product: unknown, canCreditCard?: boolean) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION_SUCCESS, product, canCreditCard}) as const
export const getPromoProductionError = (error: string) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION_FAIL, error}) as const
export const resetPromoProduction = () => ({type: GetOffersActionsTypes.RESET_PROMO_PRODUCTION}) as const

/**
 * Showing has two steps, a request and its success, but there is no attempt or failure type.
 * Hiding takes one step.
 */
export const SubscriptionModalActionsTypes = {
  SHOW_SUBSCRIPTION_MODAL: 'SHOW_SUBSCRIPTION_MODAL',
  SHOW_SUBSCRIPTION_MODAL_SUCCESS: 'SHOW_SUBSCRIPTION_MODAL_SUCCESS',
  HIDE_SUBSCRIPTION_MODAL: 'HIDE_SUBSCRIPTION_MODAL',
} as const

/** With a `dataPayload` the member sees the offers at once, without the comparison of the plans. */
export interface SubscriptionModalParams extends OffersQuery {
  /**
   * Its type is `unknown`, so it can hold a value of any shape. The code that reads it has to
   * check it first.
   */
  dataPayload?: unknown
}

/**
 * The default replaces a missing argument as a whole and isn't merged into a given one.
 * `showSubscriptionModal()` has deviceOS 'web', but `showSubscriptionModal({variant: 'b'})` has
 * only the variant. Callers that pass an object must add the device themselves if it matters.
 */
export const showSubscriptionModal = (params: SubscriptionModalParams = {deviceOS: 'web'}) =>
  ({type: SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL, params}) as const
/**
 * Pass on the parameters of the request. Called without them, it falls back to {deviceOS: 'web'},
 * and a `dataPayload` or a variant given to `showSubscriptionModal` would be lost.
 */
export const showSubscriptionModalSuccess = (params: SubscriptionModalParams = {deviceOS: 'web'}) =>
  ({type: SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL_SUCCESS, params}) as const
export const hideSubscriptionModal = () => ({type: SubscriptionModalActionsTypes.HIDE_SUBSCRIPTION_MODAL}) as const

/**
 * Four dialogs with a show and a hide type each, and one type that hides them all. A new dialog
 * needs its pair here, and the handling of HIDE_ALL_PURCHASE_MODALS has to include it.
 */
export const PurchaseModalActionsTypes = {
  SHOW_BUY_BACK_MODAL: 'SHOW_BUY_BACK_MODAL',
  HIDE_BUY_BACK_MODAL: 'HIDE_BUY_BACK_MODAL',
  SHOW_BUY_SUPER_INVITATION_MODAL: 'SHOW_BUY_SUPER_INVITATION_MODAL',
  HIDE_BUY_SUPER_INVITATION_MODAL: 'HIDE_BUY_SUPER_INVITATION_MODAL',
  SHOW_BUY_INCOGNITO_MODE_MODAL: 'SHOW_BUY_INCOGNITO_MODE_MODAL',
  HIDE_BUY_INCOGNITO_MODE_MODAL: 'HIDE_BUY_INCOGNITO_MODE_MODAL',
  SHOW_BUY_BOOST_MODAL: 'SHOW_BUY_BOOST_MODAL',
  HIDE_BUY_BOOST_MODAL: 'HIDE_BUY_BOOST_MODAL',
  HIDE_ALL_PURCHASE_MODALS: 'HIDE_ALL_PURCHASE_MODALS',
} as const

/**
 * The show actions of these dialogs carry no data, so what is for sale and its price have to come
 * from elsewhere.
 */
export const showBuyBackModal = () => ({type: PurchaseModalActionsTypes.SHOW_BUY_BACK_MODAL}) as const
export const hideBuyBackModal = () => ({type: PurchaseModalActionsTypes.HIDE_BUY_BACK_MODAL}) as const
export const showBuySuperInvitationModal = () =>
  ({type: PurchaseModalActionsTypes.SHOW_BUY_SUPER_INVITATION_MODAL}) as const
export const hideBuySuperInvitationModal = () =>
  ({type: PurchaseModalActionsTypes.HIDE_BUY_SUPER_INVITATION_MODAL}) as const
export const showBuyIncognitoModeModal = () =>
  ({type: PurchaseModalActionsTypes.SHOW_BUY_INCOGNITO_MODE_MODAL}) as const
export const hideBuyIncognitoModeModal = () =>
  ({type: PurchaseModalActionsTypes.HIDE_BUY_INCOGNITO_MODE_MODAL}) as const
export const showBuyBoostModal = () => ({type: PurchaseModalActionsTypes.SHOW_BUY_BOOST_MODAL}) as const
export const hideBuyBoostModal = () => ({type: PurchaseModalActionsTypes.HIDE_BUY_BOOST_MODAL}) as const
/**
 * Use this when it isn't known which dialog is open; otherwise the hide action of that dialog is
 * enough.
 */
export const hideAllPurchaseModals = () => ({type: PurchaseModalActionsTypes.HIDE_ALL_PURCHASE_MODALS}) as const

export const PromoCodeActionsTypes = {
  SET_APPLIED_PROMO_CODE: 'SET_APPLIED_PROMO_CODE',
} as const

/**
 * Stores the text as given, without trimming it or changing its case. It is not a request and
 * doesn't check the code; `getPromo` is the action that looks one up.
 */
export const setAppliedPromoCode = (code: string) =>
  ({type: PromoCodeActionsTypes.SET_APPLIED_PROMO_CODE, code}) as const

export const ConfirmUnsubscribeActionTypes = {
  CONFIRM_UNSUBSCRIBE: 'CONFIRM_UNSUBSCRIBE',
  CONFIRM_UNSUBSCRIBE_ATTEMPT: 'CONFIRM_UNSUBSCRIBE_ATTEMPT',
  CONFIRM_UNSUBSCRIBE_SUCCESS: 'CONFIRM_UNSUBSCRIBE_SUCCESS',
  CONFIRM_UNSUBSCRIBE_FAIL: 'CONFIRM_UNSUBSCRIBE_FAIL',
} as const

/** All four come from the link in the e-mail: the member, the link's secret, the subscription and its checksum. */
export const confirmUnsubscribe = (uuid: number | string, secret: string, abonId: number | string, cs: string) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE, uuid, secret, abonId, cs}) as const
/**
 * Carries only the flag. The link's values aren't repeated in any of the follow-up actions.
 */
export const confirmUnsubscribeAttempt = (isFetching: boolean) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_ATTEMPT, isFetching}) as const
export const confirmUnsubscribeSuccess = (data: unknown) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_SUCCESS, data}) as const
export const confirmUnsubscribeError = (error: string) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_FAIL, error}) as const

/**
 * The keys and their strings share the spelling SUBSCIPTION, and the failure ends in _ERROR.
 * Import the key rather than typing the string, since a corrected spelling would match nothing.
 */
export const GetMySubscriptionActionsTypes = {
  GET_MY_SUBSCIPTION: 'GET_MY_SUBSCIPTION',
  GET_MY_SUBSCIPTION_ATTEMPT: 'GET_MY_SUBSCIPTION_ATTEMPT',
  GET_MY_SUBSCIPTION_SUCCESS: 'GET_MY_SUBSCIPTION_SUCCESS',
  GET_MY_SUBSCIPTION_ERROR: 'GET_MY_SUBSCIPTION_ERROR',
} as const

export const getMySubscription = () => ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION}) as const
export const getMySubscriptionAttempt = (isFetching: boolean) =>
  ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ATTEMPT, isFetching}) as const
/**
 * The result is in `subscription`, not in `data` as for most requests of this group of screens.
 */
export const getMySubscriptionSuccess = (subscription: Subscription) =>
  ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_SUCCESS, subscription}) as const
export const getMySubscriptionError = (error: string) =>
  ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ERROR, error}) as const

/**
 * Covers three requests: ending the pass, withdrawing that, and accepting the lower price. The
 * first one's failure ends in _ERROR, the other two in _FAIL.
 */
export const UnsubscribeActionsTypes = {
  UNSUBSCRIBE: 'UNSUBSCRIBE',
  UNSUBSCRIBE_ATTEMPT: 'UNSUBSCRIBE_ATTEMPT',
  UNSUBSCRIBE_SUCCESS: 'UNSUBSCRIBE_SUCCESS',
  UNSUBSCRIBE_ERROR: 'UNSUBSCRIBE_ERROR',
  CLEAR_UNSUBSCRIBE_DATA: 'CLEAR_UNSUBSCRIBE_DATA',
  CANCEL_UNSUBSCRIBE: 'CANCEL_UNSUBSCRIBE',
  CANCEL_UNSUBSCRIBE_ATTEMPT: 'CANCEL_UNSUBSCRIBE_ATTEMPT',
  CANCEL_UNSUBSCRIBE_SUCCESS: 'CANCEL_UNSUBSCRIBE_SUCCESS',
  CANCEL_UNSUBSCRIBE_FAIL: 'CANCEL_UNSUBSCRIBE_FAIL',
  CLEAR_CANCEL_UNSUBSCRIBE: 'CLEAR_CANCEL_UNSUBSCRIBE',
  POST_UNSUB_PROMOTION: 'POST_UNSUB_PROMOTION',
  POST_UNSUB_PROMOTION_ATTEMPT: 'POST_UNSUB_PROMOTION_ATTEMPT',
  POST_UNSUB_PROMOTION_SUCCESS: 'POST_UNSUB_PROMOTION_SUCCESS',
  POST_UNSUB_PROMOTION_FAIL: 'POST_UNSUB_PROMOTION_FAIL',
} as const

/** Ends the paid pass. The password is "" if the member confirms by typing a word instead. */
export const unsubscribe = (passwd: string, feedbackId?: Id) =>
  ({type: UnsubscribeActionsTypes.UNSUBSCRIBE, passwd, feedbackId}) as const
/**
 * Takes a flag, while the attempts of withdrawing and of accepting the lower price only mark a
 * start.
 */
export const unsubscribeAttempt = (isFetching: boolean) =>
  ({type: UnsubscribeActionsTypes.UNSUBSCRIBE_ATTEMPT, isFetching}) as const
/**
 * All three requests of this group succeed with the same type, `Confirmation`, so one display can
 * serve them. Only the action type says what was confirmed.
 */
export const unsubscribeSuccess = (data: Confirmation) =>
  ({type: UnsubscribeActionsTypes.UNSUBSCRIBE_SUCCESS, data}) as const
export const unsubscribeError = (error: string) => ({type: UnsubscribeActionsTypes.UNSUBSCRIBE_ERROR, error}) as const
/**
 * Clears the outcome kept on this side. It doesn't withdraw a cancellation: that is what
 * `cancelUnsubscribe` asks for.
 */
export const clearUnsubscribeData = () => ({type: UnsubscribeActionsTypes.CLEAR_UNSUBSCRIBE_DATA}) as const
/** Dispatches nothing: the reason is sent with `unsubscribe` itself. */
export const sendUnsubscribeFeedback = (..._reason: unknown[]) => undefined

/** Withdraws the cancellation. */
export const cancelUnsubscribe = (passwd: string) =>
  ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE, passwd}) as const
export const cancelUnsubscribeAttempt = () => ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_ATTEMPT}) as const
/**
 * Reports that the withdrawal has been accepted. It carries no subscription, so fresh subscription
 * data needs `getMySubscription`.
 */
export const cancelUnsubscribeSuccess = (data: Confirmation) =>
  ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_SUCCESS, data}) as const
export const cancelUnsubscribeFail = (error: string) =>
  ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_FAIL, error}) as const
/**
 * A separate type from `clearUnsubscribeData`, so the outcome of the cancellation and that of its
 * withdrawal can be cleared independently.
 */
export const clearCancelUnsubscribe = () => ({type: UnsubscribeActionsTypes.CLEAR_CANCEL_UNSUBSCRIBE}) as const

/** Accepts the lower price that a member is offered when they cancel. */
export const postUnsubPromotion = () => ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION}) as const
export const postUnsubPromotionAttempt = () => ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_ATTEMPT}) as const
/**
 * Carries a confirmation only, not the new price or the changed subscription.
 */
export const postUnsubPromotionSuccess = (data: Confirmation) =>
  ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_SUCCESS, data}) as const
export const postUnsubPromotionFail = (error: string) =>
  ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_FAIL, error}) as const

/**
 * The writing types begin with PUT, but their creators are named `setPaymentInfo…`. Search for
 * both when tracing a change of the payment data.
 */
export const PaymentInfoActionsTypes = {
  GET_PAYMENT_INFO: 'GET_PAYMENT_INFO',
  GET_PAYMENT_INFO_ATTEMPT: 'GET_PAYMENT_INFO_ATTEMPT',
  GET_PAYMENT_INFO_SUCCESS: 'GET_PAYMENT_INFO_SUCCESS',
  GET_PAYMENT_INFO_FAIL: 'GET_PAYMENT_INFO_FAIL',
  PUT_PAYMENT_INFO: 'PUT_PAYMENT_INFO',
  PUT_PAYMENT_INFO_ATTEMPT: 'PUT_PAYMENT_INFO_ATTEMPT',
  PUT_PAYMENT_INFO_SUCCESS: 'PUT_PAYMENT_INFO_SUCCESS',
  PUT_PAYMENT_INFO_FAIL: 'PUT_PAYMENT_INFO_FAIL',
} as const

export const getPaymentInfo = () => ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO}) as const
export const getPaymentInfoAttempt = () => ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO_ATTEMPT}) as const
/**
 * Has the same data type as `setPaymentInfoSuccess`, so the reply to a change can take the place
 * of what was loaded before.
 */
export const getPaymentInfoSuccess = (data: PaymentInfo) =>
  ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO_SUCCESS, data}) as const
export const getPaymentInfoFail = (error: string) =>
  ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO_FAIL, error}) as const

/** 1 stores the card for the next payment. */
export const setPaymentInfo = (value: 0 | 1) => ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO, value}) as const
/**
 * Doesn't repeat the chosen 0 or 1. A switch that moves at once has to remember its former value
 * in case the request fails.
 */
export const setPaymentInfoAttempt = () => ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_ATTEMPT}) as const
export const setPaymentInfoSuccess = (data: PaymentInfo) =>
  ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_SUCCESS, data}) as const
/**
 * Has its own type, so a failed change can be told from a failed load and needn't discard data
 * that was already loaded.
 */
export const setPaymentInfoFail = (error: string) =>
  ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_FAIL, error}) as const
