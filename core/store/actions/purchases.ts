import type {Offer} from '#/core/model/offer'
import type {StorePurchase} from '#/platform/payments/storeBilling'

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
  deviceOS?: string
  variant?: string
  experiment_id?: string
}

/** A row of the plan comparison. A value is a number, or a mark for yes or no. */
export interface OfferBenefit {
  key: string
  title?: string
  subtitle?: string
  /** Men's plans. */
  plus?: boolean | number | string
  ridez?: boolean | number | string
  plus_week?: boolean | number | string
  ridez_week?: boolean | number | string
  /** Women's plans. */
  basic?: boolean | number | string
  premium?: boolean | number | string
}

export interface OffersReply {
  offers: Offer[]
  /** Of the elite plan; empty where there is none. */
  ridezOffers: Offer[]
  benefits: OfferBenefit[]
  canCreditCard?: boolean
  supportAlternativeBilling: boolean
}

export const getOffers = (params?: OffersQuery) => ({type: GetOffersActionsTypes.GET_OFFERS, params}) as const
export const getOffersAttempt = (isFetching: boolean) =>
  ({type: GetOffersActionsTypes.GET_OFFERS_ATTEMPT, isFetching}) as const
export const getOffersSuccess = (data: OffersReply) => ({type: GetOffersActionsTypes.GET_OFFERS_SUCCESS, data}) as const
export const getOffersError = (error: string) => ({type: GetOffersActionsTypes.GET_OFFERS_FAIL, error}) as const
/** A man looks at the elite plan, or at the other one. */
export const updateStateRidezPlanForMan = (isRidezForMan: boolean) =>
  ({type: GetOffersActionsTypes.UPDATE_STATE_RIDEZ_PLAN_FOR_MAN, isRidezForMan}) as const

export const getPromo = ({code, variant, experiment_id}: {code: string; variant?: string; experiment_id?: string}) =>
  ({type: GetOffersActionsTypes.GET_PROMO, code, variant, experiment_id}) as const
export const getPromoAttempt = () => ({type: GetOffersActionsTypes.GET_PROMO_ATTEMPT}) as const
export const getPromoSuccess = (offer: Offer, canCreditCard?: boolean) =>
  ({type: GetOffersActionsTypes.GET_PROMO_SUCCESS, offer, canCreditCard}) as const
export const getPromoError = (error: string) => ({type: GetOffersActionsTypes.GET_PROMO_FAIL, error}) as const
export const resetPromo = () => ({type: GetOffersActionsTypes.RESET_PROMO}) as const

export const getPromoProduction = (product_id: string) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION, product_id}) as const
export const getPromoProductionAttempt = (isFetching: boolean) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION_ATTEMPT, isFetching}) as const
export const getPromoProductionSuccess = (product: unknown, canCreditCard?: boolean) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION_SUCCESS, product, canCreditCard}) as const
export const getPromoProductionError = (error: string) =>
  ({type: GetOffersActionsTypes.GET_PROMO_PRODUCTION_FAIL, error}) as const
export const resetPromoProduction = () => ({type: GetOffersActionsTypes.RESET_PROMO_PRODUCTION}) as const

export const GetCanExpressPayActionsTypes = {
  GET_CAN_EXPRESS_PAY: 'GET_CAN_EXPRESS_PAY',
  GET_CAN_EXPRESS_PAY_ATTEMPT: 'GET_CAN_EXPRESS_PAY_ATTEMPT',
  GET_CAN_EXPRESS_PAY_SUCCESS: 'GET_CAN_EXPRESS_PAY_SUCCESS',
  GET_CAN_EXPRESS_PAY_FAIL: 'GET_CAN_EXPRESS_PAY_FAIL',
} as const

/** Whether, and how, the member may pay outside the app store. */
export interface CanPayInfo {
  is_firsttime_payment?: boolean
  experiment_id?: string
  /** The member's rights have changed: the session must be renewed first. */
  force_reset_token?: boolean
}

export const getCanExpressPay = (os?: string) => ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY, os}) as const
export const getCanExpressPayAttempt = (isFetching: boolean) =>
  ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_ATTEMPT, isFetching}) as const
/** False once a payment with the stored card was refused. */
export const getCanExpressPaySuccess = (data: CanPayInfo | false) =>
  ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_SUCCESS, data}) as const
export const getCanExpressPayError = (error: string) =>
  ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_FAIL, error}) as const

export const SubscriptionModalActionsTypes = {
  SHOW_SUBSCRIPTION_MODAL: 'SHOW_SUBSCRIPTION_MODAL',
  SHOW_SUBSCRIPTION_MODAL_SUCCESS: 'SHOW_SUBSCRIPTION_MODAL_SUCCESS',
  HIDE_SUBSCRIPTION_MODAL: 'HIDE_SUBSCRIPTION_MODAL',
} as const

/** With a `dataPayload` the member sees the offers at once, without the comparison of the plans. */
export interface SubscriptionModalParams extends OffersQuery {
  dataPayload?: unknown
}

export const showSubscriptionModal = (params: SubscriptionModalParams = {deviceOS: 'web'}) =>
  ({type: SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL, params}) as const
export const showSubscriptionModalSuccess = (params: SubscriptionModalParams = {deviceOS: 'web'}) =>
  ({type: SubscriptionModalActionsTypes.SHOW_SUBSCRIPTION_MODAL_SUCCESS, params}) as const
export const hideSubscriptionModal = () => ({type: SubscriptionModalActionsTypes.HIDE_SUBSCRIPTION_MODAL}) as const

/** Purchases in the app store. A "product" is a pack that is used up, a "subscription" a plan. */
export const PurchaseActionsTypes = {
  VALIDATE_PURCHASE_IOS: 'VALIDATE_PURCHASE_IOS',
  VALIDATE_PURCHASE_IOS_ATTEMPT: 'VALIDATE_PURCHASE_IOS_ATTEMPT',
  VALIDATE_PURCHASE_IOS_SUCCESS: 'VALIDATE_PURCHASE_IOS_SUCCESS',
  VALIDATE_PURCHASE_IOS_FAIL: 'VALIDATE_PURCHASE_IOS_FAIL',
  VALIDATE_PURCHASE_ANDROID: 'VALIDATE_PURCHASE_ANDROID',
  VALIDATE_PURCHASE_ANDROID_ATTEMPT: 'VALIDATE_PURCHASE_ANDROID_ATTEMPT',
  VALIDATE_PURCHASE_ANDROID_SUCCESS: 'VALIDATE_PURCHASE_ANDROID_SUCCESS',
  VALIDATE_PURCHASE_ANDROID_FAIL: 'VALIDATE_PURCHASE_ANDROID_FAIL',
  SET_PAID_PURCHASE: 'SET_PAID_PURCHASE',
  SET_CURRENT_IAP_INFO: 'SET_CURRENT_IAP_INFO',
  CLEAR_CURRENT_IAP_INFO: 'CLEAR_CURRENT_IAP_INFO',
  VALIDATE_IAP_PRODUCT: 'VALIDATE_IAP_PRODUCT',
  VALIDATE_IAP_PRODUCT_ATTEMPT: 'VALIDATE_IAP_PRODUCT_ATTEMPT',
  VALIDATE_IAP_PRODUCT_SUCCESS: 'VALIDATE_IAP_PRODUCT_SUCCESS',
  VALIDATE_IAP_PRODUCT_FAIL: 'VALIDATE_IAP_PRODUCT_FAIL',
  GET_ALL_PRODUCTIONS: 'GET_ALL_PRODUCTIONS',
  GET_ALL_PRODUCTIONS_ATTEMPT: 'GET_ALL_PRODUCTIONS_ATTEMPT',
  GET_ALL_PRODUCTIONS_SUCCESS: 'GET_ALL_PRODUCTIONS_SUCCESS',
  GET_ALL_PRODUCTIONS_FAIL: 'GET_ALL_PRODUCTIONS_FAIL',
  GET_IAP_PRODUCT: 'GET_IAP_PRODUCT',
  GET_IAP_PRODUCT_ATTEMPT: 'GET_IAP_PRODUCT_ATTEMPT',
  GET_IAP_PRODUCT_SUCCESS: 'GET_IAP_PRODUCT_SUCCESS',
  GET_IAP_PRODUCT_FAIL: 'GET_IAP_PRODUCT_FAIL',
  GET_IAP_SUBSCRIPTION: 'GET_IAP_SUBSCRIPTION',
  GET_IAP_SUBSCRIPTION_ATTEMPT: 'GET_IAP_SUBSCRIPTION_ATTEMPT',
  GET_IAP_SUBSCRIPTION_SUCCESS: 'GET_IAP_SUBSCRIPTION_SUCCESS',
  GET_IAP_SUBSCRIPTION_FAIL: 'GET_IAP_SUBSCRIPTION_FAIL',
  CLEAR_IAP_SUBSCRIPTION: 'CLEAR_IAP_SUBSCRIPTION',
  GET_PROMOTION_IAP_SUBSCRIPTION_ATTEMPT: 'GET_PROMOTION_IAP_SUBSCRIPTION_ATTEMPT',
  GET_PROMOTION_IAP_SUBSCRIPTION_SUCCESS: 'GET_PROMOTION_IAP_SUBSCRIPTION_SUCCESS',
  GET_PROMOTION_IAP_SUBSCRIPTION_FAIL: 'GET_PROMOTION_IAP_SUBSCRIPTION_FAIL',
  CLEAR_GET_PROMOTION_IAP_SUBSCRIPTION: 'CLEAR_GET_PROMOTION_IAP_SUBSCRIPTION',
  GET_PROMOTION_IAP_PRODUCTION_ATTEMPT: 'GET_PROMOTION_IAP_PRODUCTION_ATTEMPT',
  GET_PROMOTION_IAP_PRODUCTION_SUCCESS: 'GET_PROMOTION_IAP_PRODUCTION_SUCCESS',
  GET_PROMOTION_IAP_PRODUCTION_FAIL: 'GET_PROMOTION_IAP_PRODUCTION_FAIL',
  CLEAR_GET_PROMOTION_IAP_PRODUCTION: 'CLEAR_GET_PROMOTION_IAP_PRODUCTION',
  CLEAR_STORAGE_CAN_PLAN: 'CLEAR_STORAGE_CAN_PLAN',
} as const

/** What the client alone needs to know of a validation. */
interface Errand {
  /** Of several purchases at once, the one that is being validated. */
  transactionId?: string
  /** The member has heard already that this purchase has to wait, and didn't ask again. */
  isQuiet?: boolean
}

export const validatePurchaseIOS = (receipt: string, params: {promoCode: string} & Errand) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS, receipt, params}) as const
/** `dataFetching` is the transaction that the store knows the purchase by. */
export const validatePurchaseIOSAttempt = (isFetching: boolean, dataFetching?: string) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_ATTEMPT, isFetching, dataFetching}) as const
/** `success` is the service's text for the member, `result` its word that the receipt is good. */
export const validatePurchaseIOSSuccess = (success: string, result: unknown) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_SUCCESS, success, result}) as const
/** `isRefused`: the service has looked at the purchase, and gave a reason why it isn't this member's. */
export const validatePurchaseIOSError = (error: string, isRefused?: boolean) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_FAIL, error, isRefused}) as const

export interface AndroidPurchase extends Errand {
  packageName: string
  subscriptionID: string
  purchaseToken: string
  promoCode?: string
  /** The member has bought it before, on this phone or another. */
  restore?: boolean
}

export const validatePurchaseAndroid = (params?: AndroidPurchase) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID, params}) as const
export const validatePurchaseAndroidAttempt = (isFetching: boolean, dataFetching?: string) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_ATTEMPT, isFetching, dataFetching}) as const
export const validatePurchaseAndroidSuccess = (success: string) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_SUCCESS, success}) as const
export const validatePurchaseAndroidError = (error: string, isRefused?: boolean) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_FAIL, error, isRefused}) as const

/** A purchase that is paid in the phone's store, and how far it is on its way to the member who is signed in. */
export interface PaidPurchase {
  purchase: StorePurchase
  /**
   * "asked": the service has yet to answer. "waiting": it hasn't granted the purchase so far. "credited": all is well.
   */
  stage: 'asked' | 'waiting' | 'credited'
  /** The order was made for this very member. */
  isOwn: boolean
  /** False for the renewal of a pass that the member has already; undefined while nothing tells. */
  isNews?: boolean
  /** How often the service was asked in vain. */
  tries: number
  /** How often it has given a reason why the member doesn't get it. */
  refusals: number
}

/** Without `paid` the purchase is forgotten. */
export const setPaidPurchase = (transaction: string, paid?: PaidPurchase) =>
  ({type: PurchaseActionsTypes.SET_PAID_PURCHASE, transaction, paid}) as const

/** What the member is about to buy, as the store or our own list describes it. */
export interface CurrentPurchase {
  id?: string
  productId?: string
  price?: number | string
  currency?: string
}

export const setCurrentIAPInfo = (info: CurrentPurchase) =>
  ({type: PurchaseActionsTypes.SET_CURRENT_IAP_INFO, info}) as const
export const clearCurrentIAPInfo = () => ({type: PurchaseActionsTypes.CLEAR_CURRENT_IAP_INFO}) as const

export type PackKind = 'boost' | 'back' | 'superInvitation' | 'incognito'

/** The store's proof of a bought pack. */
export interface IapProductValidation extends Errand {
  packageName: string
  /** The purchase token on Android, the receipt on iOS. */
  token: string
  productId: string
  /** Android only. */
  orderId?: string
  productAmount: number
  productCurrency: string
  /** Comes back with the outcome; the service doesn't need it. */
  productType: PackKind
}

export interface ProductValidationResult {
  success?: {message?: string}
  productType: PackKind
}

export const validateIapProduct = (deviceOS: string, data: IapProductValidation) =>
  ({type: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT, deviceOS, data}) as const
export const validateIapProductAttempt = (dataFetching?: string) =>
  ({type: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_ATTEMPT, dataFetching}) as const
export const validateIapProductSuccess = (data: ProductValidationResult) =>
  ({type: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_SUCCESS, data}) as const
export const validateIapProductError = (error: string, isRefused?: boolean) =>
  ({type: PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_FAIL, error, isRefused}) as const

/** A pack that the service lets the store sell, with the number of units in it. */
export interface ProductListEntry {
  id: string
  name: string
  number: number
}

export interface ServiceProductList {
  back_profile?: ProductListEntry[]
  boost_profile?: ProductListEntry[]
  incognito?: ProductListEntry[]
  super_invitation?: ProductListEntry[]
}

/** `params` name the experiment that chooses the list, if one runs. */
export const getAllProductions = (params?: {config_id: string; variant: string}) =>
  ({type: PurchaseActionsTypes.GET_ALL_PRODUCTIONS, params}) as const
export const getAllProductionsAttempt = () => ({type: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_ATTEMPT}) as const
export const getAllProductionsSuccess = (data: ServiceProductList) =>
  ({type: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_SUCCESS, data}) as const
export const getAllProductionsFail = (error: string) =>
  ({type: PurchaseActionsTypes.GET_ALL_PRODUCTIONS_FAIL, error}) as const

/** A pack with its price in the member's store. */
export interface IapProductItem {
  id: string
  name: string
  price: number | string
  currency: string
  localizedPrice: string
  unitPrice: number
  localizedUnitPrice: string
  count: number
}

export interface IapProductCatalogue {
  back_profile: IapProductItem[]
  boost_profile: IapProductItem[]
  incognito: IapProductItem[]
  super_invitation: IapProductItem[]
  other?: IapProductItem[]
}

export const getIapProductAttempt = () => ({type: PurchaseActionsTypes.GET_IAP_PRODUCT_ATTEMPT}) as const
export const getIapProductSuccess = (data: IapProductCatalogue) =>
  ({type: PurchaseActionsTypes.GET_IAP_PRODUCT_SUCCESS, data}) as const
export const getIapProductFail = (error: string) => ({type: PurchaseActionsTypes.GET_IAP_PRODUCT_FAIL, error}) as const

/** A plan with its price in the member's store; without one when the store doesn't know it. */
export interface IapSubscriptionOffer extends Omit<Offer, 'id'> {
  id?: string | number
  localizedPrice?: string
  price?: number | string
  currency?: string
  /** Android only. */
  offerToken?: string
  periodNumber?: number
  pricePerPeriod?: number
  localizedPricePerPeriod?: string
}

export const getIapSubscriptionAttempt = () => ({type: PurchaseActionsTypes.GET_IAP_SUBSCRIPTION_ATTEMPT}) as const
export const getIapSubscriptionSuccess = (data: IapSubscriptionOffer[]) =>
  ({type: PurchaseActionsTypes.GET_IAP_SUBSCRIPTION_SUCCESS, data}) as const
export const getIapSubscriptionFail = (error: string) =>
  ({type: PurchaseActionsTypes.GET_IAP_SUBSCRIPTION_FAIL, error}) as const
export const clearIapSubscription = () => ({type: PurchaseActionsTypes.CLEAR_IAP_SUBSCRIPTION}) as const

export const getPromotionIapSubscriptionAttempt = () =>
  ({type: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_ATTEMPT}) as const
export const getPromotionIapSubscriptionSuccess = (data: IapSubscriptionOffer[]) =>
  ({type: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_SUCCESS, data}) as const
export const getPromotionIapSubscriptionFail = (error: string) =>
  ({type: PurchaseActionsTypes.GET_PROMOTION_IAP_SUBSCRIPTION_FAIL, error}) as const
export const clearPromotionIapSubscription = () =>
  ({type: PurchaseActionsTypes.CLEAR_GET_PROMOTION_IAP_SUBSCRIPTION}) as const

/** `dataFetching` is the store's id of the promoted pack. */
export const getPromotionIapProductionAttempt = (dataFetching: string) =>
  ({type: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_ATTEMPT, dataFetching}) as const
export const getPromotionIapProductionSuccess = (data: IapProductCatalogue) =>
  ({type: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_SUCCESS, data}) as const
export const getPromotionIapProductionFail = (error: string) =>
  ({type: PurchaseActionsTypes.GET_PROMOTION_IAP_PRODUCTION_FAIL, error}) as const
export const clearPromotionIapProduction = () =>
  ({type: PurchaseActionsTypes.CLEAR_GET_PROMOTION_IAP_PRODUCTION}) as const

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
export const hideAllPurchaseModals = () => ({type: PurchaseModalActionsTypes.HIDE_ALL_PURCHASE_MODALS}) as const

export const PromoCodeActionsTypes = {
  SET_APPLIED_PROMO_CODE: 'SET_APPLIED_PROMO_CODE',
} as const

export const setAppliedPromoCode = (code: string) =>
  ({type: PromoCodeActionsTypes.SET_APPLIED_PROMO_CODE, code}) as const

export const RestorePaymentActionTypes = {
  RESTORE_PAYMENT_IOS: 'RESTORE_PAYMENT_IOS',
  RESTORE_PAYMENT_IOS_ATTEMPT: 'RESTORE_PAYMENT_IOS_ATTEMPT',
  RESTORE_PAYMENT_IOS_SUCCESS: 'RESTORE_PAYMENT_IOS_SUCCESS',
  RESTORE_PAYMENT_IOS_FAIL: 'RESTORE_PAYMENT_IOS_FAIL',
} as const

export const restorePaymentIos = (receipt: string) =>
  ({type: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS, receipt}) as const
export const restorePaymentIosAttempt = (isFetching: boolean) =>
  ({type: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS_ATTEMPT, isFetching}) as const
/** With the service's text for the member. */
export const restorePaymentIosSuccess = (data: string) =>
  ({type: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS_SUCCESS, data}) as const
export const restorePaymentIosError = (error: string) =>
  ({type: RestorePaymentActionTypes.RESTORE_PAYMENT_IOS_FAIL, error}) as const
