/*
 * Holds the state of everything that is bought: validation of store purchases by the service,
 * product and subscription lists, promotions, restoring, and purchases that are paid or awaited.
 * The plain request cycles come from `requestSlice`. Where an attempt or a failure carries
 * something extra, such as the transaction or `isRefused`, a reducer wraps the slice or is written
 * by hand. Paid and awaited purchases are no request at all: each is set by a single action.
 * `purchasesReducers` gives them their keys in the state.
 */
import {
  type CurrentPurchase,
  type IapProductCatalogue,
  type IapSubscriptionOffer,
  type PaidPurchase,
  type ProductValidationResult,
  PurchaseActionsTypes,
  RestorePaymentActionTypes,
  type ServiceProductList,
} from '#/core/store/actions/purchases'
import type {ActionsOf} from '#/core/store/actionsOf'
import {initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'
import type {StorePurchase} from '#/platform/payments/storeBilling'

type Action = ActionsOf<typeof import('#/core/store/actions/purchases')>

/**
 * Shared by the reducers for iOS and Android, which keep separate states of this shape.
 */
interface ValidationState {
  isFetching: boolean
  /** True once the service has confirmed the purchase. */
  result: unknown
  error: string
  /** The service's text for the member. */
  success: string
  /** The transaction that is being validated. */
  dataFetching?: string
  /**
   * Set by a failure. A success builds its state without this field.
   */
  isRefused?: boolean
}

/**
 * Besides being the start, this is the base of every failure below, so `result` has to be false
 * and `success` empty here.
 */
export const initialValidatePurchaseState: ValidationState = {isFetching: false, result: false, error: '', success: ''}

export function validatePurchaseIOSReducer(state = initialValidatePurchaseState, action: Action): ValidationState {
  switch (action.type) {
    case PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_ATTEMPT:
      // The earlier `result`, `error` and `success` stay until the answer arrives, so `isFetching`
      // has to be read along with them.
      return {...state, isFetching: true, dataFetching: action.dataFetching}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_SUCCESS:
      // The old state isn't spread here, so `dataFetching` and an earlier `isRefused` disappear
      // with the end of the validation.
      return {isFetching: false, result: action.result, error: '', success: action.success}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_FAIL:
      // Starting from the initial state withdraws an earlier confirmation. After 'Thank you' with
      // `result` true, a failure 'refused' leaves `result` false, no text, and the error.
      return {...initialValidatePurchaseState, error: action.error, isRefused: action.isRefused}
    default:
      return state
  }
}

/**
 * Runs the same cycle as the iOS reducer, on a state of its own.
 */
export function validatePurchaseAndroidReducer(state = initialValidatePurchaseState, action: Action): ValidationState {
  switch (action.type) {
    case PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_ATTEMPT:
      return {...state, isFetching: true, dataFetching: action.dataFetching}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_SUCCESS:
      // The success action counts as the confirmation here: `result` is set to true instead of
      // being read from the action, as it is for iOS.
      return {isFetching: false, result: true, error: '', success: action.success}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_FAIL:
      return {...initialValidatePurchaseState, error: action.error, isRefused: action.isRefused}
    default:
      return state
  }
}

/**
 * Covers the plain part of the cycle. The reducer below adds the fields this slice isn't told
 * about.
 */
const packValidation = requestSlice<RequestState<ProductValidationResult>>({
  attempt: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_ATTEMPT,
  success: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_SUCCESS,
  failure: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_FAIL,
})

/**
 * `isRefused` is optional because it exists only once a failure has written it.
 */
type PackValidationState = RequestState<ProductValidationResult> & {isRefused?: boolean}

/** The attempt contains the transaction, since the store may have delivered several. */
export function IapProductVerificationReducer(
  state: PackValidationState = initialRequestApiState,
  action: Action,
): PackValidationState {
  // The slice runs first for every action, and the cases then add to its result. Spreading `state`
  // instead of `next` would undo what the slice did.
  const next = packValidation(state, action)
  switch (action.type) {
    case PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_ATTEMPT:
      return {...next, dataFetching: action.dataFetching}
    case PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_FAIL:
      // The slice has stored the failure by now. This adds whether it was a refusal, as the action
      // tells it.
      return {...next, isRefused: action.isRefused}
    default:
      return next
  }
}

/**
 * The purchases that are paid in the store but not credited to the member yet, by transaction. No other code keeps
 * this.
 */
export function PaidPurchasesReducer(state: Readonly<Record<string, PaidPurchase>> = {}, action: Action) {
  if (action.type !== PurchaseActionsTypes.SET_PAID_PURCHASE) return state
  // Takes the old entry of this transaction out into `_before` and copies the rest, so the
  // previous state isn't changed.
  const {[action.transaction]: _before, ...others} = state
  // A transaction has one entry at most. With {a: x, b: y}, setting a to z gives {b: y, a: z}, and
  // setting a to nothing gives {b: y}. Removing a transaction that isn't there leaves the same
  // entries.
  return action.paid ? {...others, [action.transaction]: action.paid} : others
}

/**
 * The action replaces the whole list. Whoever adds or removes one purchase must send the others
 * along.
 */
export const AwaitedPurchasesReducer = (state: readonly StorePurchase[] = [], action: Action) =>
  action.type === PurchaseActionsTypes.SET_AWAITED_PURCHASES ? action.purchases : state

export const AllProductionsReducer = requestSlice<RequestState<ServiceProductList>>({
  attempt: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_ATTEMPT,
  success: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_SUCCESS,
  failure: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_FAIL,
})

/**
 * There is no clear action here, unlike for the subscriptions below.
 */
export const IapProductReducer = requestSlice<RequestState<IapProductCatalogue>>({
  attempt: PurchaseActionsTypes.GET_IAP_PRODUCT_ATTEMPT,
  success: PurchaseActionsTypes.GET_IAP_PRODUCT_SUCCESS,
  failure: PurchaseActionsTypes.GET_IAP_PRODUCT_FAIL,
})

export const IapSubscriptionReducer = requestSlice<RequestState<IapSubscriptionOffer[]>>({
  attempt: PurchaseActionsTypes.GET_IAP_SUBSCRIPTION_ATTEMPT,
  success: PurchaseActionsTypes.GET_IAP_SUBSCRIPTION_SUCCESS,
  failure: PurchaseActionsTypes.GET_IAP_SUBSCRIPTION_FAIL,
  clear: PurchaseActionsTypes.CLEAR_IAP_SUBSCRIPTION,
})

/**
 * Has the same data as `IapSubscriptionReducer` but a slice of its own, so loading a promotion
 * doesn't overwrite the regular offers.
 */
export const IapPromotionSubscriptionReducer = requestSlice<RequestState<IapSubscriptionOffer[]>>({
  attempt: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_ATTEMPT,
  success: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_SUCCESS,
  failure: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_FAIL,
  clear: PurchaseActionsTypes.CLEAR_GET_PROMOTION_IAP_SUBSCRIPTION,
})

/**
 * Gives the shared initial object the type of a catalogue, for both the slice and the reducer
 * around it. As it is the same object, a cleared promotion can be compared with
 * `initialRequestApiState` by identity.
 */
const initialPromotedPack: RequestState<IapProductCatalogue> = initialRequestApiState

/**
 * Success, failure and clear arrive here from the reducer below. It answers the attempt itself,
 * because `dataFetching` has to be stored.
 */
const promotedPackRequest = requestSlice({
  initial: initialPromotedPack,
  attempt: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_ATTEMPT,
  success: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_SUCCESS,
  failure: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_FAIL,
  clear: PurchaseActionsTypes.CLEAR_GET_PROMOTION_IAP_PRODUCTION,
})

/** The attempt contains the pack, which the start screen then requests from the store. */
export const IapPromotionProductionReducer = (state = initialPromotedPack, action: Action) =>
  action.type === PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_ATTEMPT
    ? {...state, isFetching: true, dataFetching: action.dataFetching}
    : promotedPackRequest(state, action)

/**
 * The attempt says itself whether `isFetching` is raised, so a restore can run without a sign of
 * it. A failure puts null in `data`; otherwise the text of an earlier restore would stand beside
 * the new error.
 */
export const RestorePaymentIosReducer = requestSlice<RequestState<string>>({
  attempt: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS_ATTEMPT,
  success: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS_SUCCESS,
  failure: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS_FAIL,
  attemptFlagFromAction: true,
  failureLeaves: null,
})

export const initialCurrentIAPInfoState: CurrentPurchase = {}

export function CurrentIAPInfoReducer(state = initialCurrentIAPInfoState, action: Action): CurrentPurchase {
  switch (action.type) {
    case PurchaseActionsTypes.SET_CURRENT_IAP_INFO:
      // The info replaces the last one and isn't merged with it. After {id: 'boost_5', price:
      // 4.99}, an info with a price alone must not inherit that `id`.
      return action.info
    case PurchaseActionsTypes.CLEAR_CURRENT_IAP_INFO:
      return initialCurrentIAPInfoState
    default:
      return state
  }
}

/**
 * These keys are the names under which the slices are read from the state. Each validation has its
 * own, so a result for iOS doesn't touch the one for Android.
 */
export const purchasesReducers = {
  validatePurchaseIOS: validatePurchaseIOSReducer,
  validatePurchaseAndroid: validatePurchaseAndroidReducer,
  iapProductVerification: IapProductVerificationReducer,
  allProductions: AllProductionsReducer,
  iapProduct: IapProductReducer,
  iapSubscription: IapSubscriptionReducer,
  iapPromotionSubscription: IapPromotionSubscriptionReducer,
  iapPromotionProduction: IapPromotionProductionReducer,
  restorePaymentIos: RestorePaymentIosReducer,
  paidPurchases: PaidPurchasesReducer,
  awaitedPurchases: AwaitedPurchasesReducer,
  currentIAPInfo: CurrentIAPInfoReducer,
}
