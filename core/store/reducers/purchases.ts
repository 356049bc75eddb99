import type {Offer} from '#/core/model/offer'
import {SubscriptionComparisonTypes} from '../actions/modals'
import {
  type CanPayInfo,
  type CurrentPurchase,
  GetCanExpressPayActionsTypes,
  GetOffersActionsTypes,
  type IapProductCatalogue,
  type IapSubscriptionOffer,
  type OfferBenefit,
  type PaidPurchase,
  type ProductValidationResult,
  PromoCodeActionsTypes,
  PurchaseActionsTypes,
  PurchaseModalActionsTypes,
  RestorePaymentActionTypes,
  type ServiceProductList,
  SubscriptionModalActionsTypes,
} from '../actions/purchases'
import type {ActionsOf} from '../actionsOf'
import {popupSlice} from '../popupSlice'
import {initialRequestApiState, type RequestState, requestSlice} from '../requestSlice'

type Action = ActionsOf<typeof import('../actions/purchases')>

const initialOffersState = {
  isFetching: false,
  error: '',
  offers: [] as Offer[],
  ridezOffers: [] as Offer[],
  benefits: [] as OfferBenefit[],
  canCreditCard: false,
  supportAlternativeBilling: false,
  /** Which of the two plans a man looks at. */
  isRidezForMan: false,
}

export function OffersReducer(state = initialOffersState, action: Action) {
  switch (action.type) {
    case GetOffersActionsTypes.GET_OFFERS_ATTEMPT:
      return {...state, isFetching: true}
    case GetOffersActionsTypes.GET_OFFERS_SUCCESS: {
      const {canCreditCard = false} = action.data
      return {...state, ...action.data, canCreditCard, isFetching: false, error: ''}
    }
    case GetOffersActionsTypes.GET_OFFERS_FAIL:
      return {...state, isFetching: false, error: action.error}
    case GetOffersActionsTypes.UPDATE_STATE_RIDEZ_PLAN_FOR_MAN:
      return {...state, isRidezForMan: action.isRidezForMan}
    default:
      return state
  }
}

// Neither the offer nor the refusal of an earlier code may stand for this one.
export const PromoReducer = requestSlice<RequestState<Offer>>({
  attempt: GetOffersActionsTypes.GET_PROMO_ATTEMPT,
  success: GetOffersActionsTypes.GET_PROMO_SUCCESS,
  failure: GetOffersActionsTypes.GET_PROMO_FAIL,
  clear: GetOffersActionsTypes.RESET_PROMO,
  resultFrom: 'offer',
  attemptClearsError: true,
  failureLeaves: null,
})

export const PromoProductionReducer = requestSlice({
  attempt: GetOffersActionsTypes.GET_PROMO_PRODUCTION_ATTEMPT,
  success: GetOffersActionsTypes.GET_PROMO_PRODUCTION_SUCCESS,
  failure: GetOffersActionsTypes.GET_PROMO_PRODUCTION_FAIL,
  clear: GetOffersActionsTypes.RESET_PROMO_PRODUCTION,
  resultFrom: 'product',
  attemptClearsError: true,
  failureLeaves: null,
})

export const CanExpressPayReducer = requestSlice<RequestState<CanPayInfo | false>>({
  attempt: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_ATTEMPT,
  success: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_SUCCESS,
  failure: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_FAIL,
})

interface ValidationState {
  isFetching: boolean
  /** True once the service has found the purchase good. */
  result: unknown
  error: string
  /** The service's text for the member. */
  success: string
  /** The transaction that is being validated. */
  dataFetching?: string
  isRefused?: boolean
}

export const initialValidatePurchaseState: ValidationState = {isFetching: false, result: false, error: '', success: ''}

export function validatePurchaseIOSReducer(state = initialValidatePurchaseState, action: Action): ValidationState {
  switch (action.type) {
    case PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_ATTEMPT:
      return {...state, isFetching: true, dataFetching: action.dataFetching}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_SUCCESS:
      return {isFetching: false, result: action.result, error: '', success: action.success}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_FAIL:
      return {...initialValidatePurchaseState, error: action.error, isRefused: action.isRefused}
    default:
      return state
  }
}

export function validatePurchaseAndroidReducer(state = initialValidatePurchaseState, action: Action): ValidationState {
  switch (action.type) {
    case PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_ATTEMPT:
      return {...state, isFetching: true, dataFetching: action.dataFetching}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_SUCCESS:
      return {isFetching: false, result: true, error: '', success: action.success}
    case PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_FAIL:
      return {...initialValidatePurchaseState, error: action.error, isRefused: action.isRefused}
    default:
      return state
  }
}

const packValidation = requestSlice<RequestState<ProductValidationResult>>({
  attempt: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_ATTEMPT,
  success: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_SUCCESS,
  failure: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_FAIL,
})

type PackValidationState = RequestState<ProductValidationResult> & {isRefused?: boolean}

/** The attempt names the transaction: the store may have delivered several. */
export function IapProductVerificationReducer(
  state: PackValidationState = initialRequestApiState,
  action: Action,
): PackValidationState {
  const next = packValidation(state, action)
  switch (action.type) {
    case PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_ATTEMPT:
      return {...next, dataFetching: action.dataFetching}
    case PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_FAIL:
      return {...next, isRefused: action.isRefused}
    default:
      return next
  }
}

/** By transaction: the one record of what is paid in the store and not yet the member's. */
export function PaidPurchasesReducer(state: Readonly<Record<string, PaidPurchase>> = {}, action: Action) {
  if (action.type !== PurchaseActionsTypes.SET_PAID_PURCHASE) return state
  const {[action.transaction]: _before, ...others} = state
  return action.paid ? {...others, [action.transaction]: action.paid} : others
}

export const AllProductionsReducer = requestSlice<RequestState<ServiceProductList>>({
  attempt: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_ATTEMPT,
  success: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_SUCCESS,
  failure: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_FAIL,
})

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

export const IapPromotionSubscriptionReducer = requestSlice<RequestState<IapSubscriptionOffer[]>>({
  attempt: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_ATTEMPT,
  success: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_SUCCESS,
  failure: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_FAIL,
  clear: PurchaseActionsTypes.CLEAR_GET_PROMOTION_IAP_SUBSCRIPTION,
})

const initialPromotedPack: RequestState<IapProductCatalogue> = initialRequestApiState

const promotedPackRequest = requestSlice({
  initial: initialPromotedPack,
  attempt: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_ATTEMPT,
  success: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_SUCCESS,
  failure: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_FAIL,
  clear: PurchaseActionsTypes.CLEAR_GET_PROMOTION_IAP_PRODUCTION,
})

/** The attempt names the pack, and the start screen asks the store for it. */
export const IapPromotionProductionReducer = (state = initialPromotedPack, action: Action) =>
  action.type === PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_ATTEMPT
    ? {...state, isFetching: true, dataFetching: action.dataFetching}
    : promotedPackRequest(state, action)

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
      return action.info
    case PurchaseActionsTypes.CLEAR_CURRENT_IAP_INFO:
      return initialCurrentIAPInfoState
    default:
      return state
  }
}

export const AppliedPromoCodeReducer = (state = {code: ''}, action: Action) =>
  action.type === PromoCodeActionsTypes.SET_APPLIED_PROMO_CODE ? {...state, code: action.code} : state

interface SubscriptionModalState {
  open: boolean
  dataPayload?: unknown
}

export const initialSubscriptionModalState: SubscriptionModalState = {open: false, dataPayload: null}

/** Asking for the modal doesn't open it: the member may get the comparison of the plans instead. */
export function SubscriptionModalReducer(
  state = initialSubscriptionModalState,
  action: Action,
): SubscriptionModalState {
  switch (action.type) {
    case SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL:
      return {...state, dataPayload: action.params.dataPayload}
    case SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL_SUCCESS:
      return {open: true, dataPayload: action.params.dataPayload}
    case SubscriptionModalActionsTypes.HIDE_SUBSCRIPTION_MODAL:
      return initialSubscriptionModalState
    default:
      return state
  }
}

export const SubscriptionComparisonModalReducer = popupSlice({
  opens: [SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON],
  closes: [SubscriptionComparisonTypes.HIDE_SUBSCRIPTION_COMPARISON],
})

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

export const purchaseReducers = {
  offers: OffersReducer,
  promotion: PromoReducer,
  promotionProduction: PromoProductionReducer,
  canExpressPay: CanExpressPayReducer,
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
  currentIAPInfo: CurrentIAPInfoReducer,
  appliedPromoCode: AppliedPromoCodeReducer,
  subscriptionModal: SubscriptionModalReducer,
  subscriptionComparisonModal: SubscriptionComparisonModalReducer,
  buyBackModal: BuyBackModalReducer,
  buySuperInvitationModal: BuySuperInvitationModalReducer,
  buyIncognitoModeModal: BuyIncognitoModeModalReducer,
  buyBoostModal: BuyBoostModalReducer,
}
