import type {Offer} from '#/core/model/offer'
import type {StorePurchase} from '#/platform/payments/storeBilling'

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
  SET_AWAITED_PURCHASES: 'SET_AWAITED_PURCHASES',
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
/** `isRefused`: the service has answered, and doesn't grant the purchase. It may only not have heard of the money yet. */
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
   * "asked": the service has yet to answer. "waiting": it couldn't. "refused": it said no. "credited": all is well.
   */
  stage: 'asked' | 'waiting' | 'refused' | 'credited'
  /** The order was made for this very member. */
  isOwn: boolean
  /** False for the renewal of a pass that the member has already; undefined while nothing tells. */
  isNews?: boolean
  /** How often the service was asked in vain. */
  tries: number
  /** How often it has said no, and when it last did. What comes within minutes counts once. */
  refusals: number
  refusedAt: number
}

/** Without `paid` the purchase is forgotten. */
export const setPaidPurchase = (transaction: string, paid?: PaidPurchase) =>
  ({type: PurchaseActionsTypes.SET_PAID_PURCHASE, transaction, paid}) as const

/** What the member has ordered in the store, which still waits for the payment. */
export const setAwaitedPurchases = (purchases: StorePurchase[]) =>
  ({type: PurchaseActionsTypes.SET_AWAITED_PURCHASES, purchases}) as const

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
