import type {Offer} from '#/core/model/offer'
import type {StorePurchase} from '#/platform/payments/storeBilling'

/** Purchases in the app store. A "product" is a pack that gets used up, a "subscription" is a plan. */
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

/** The fields of a validation that aren't sent to the service. */
interface Errand {
  /** Identifies the purchase that is being validated, if there are several. */
  transactionId?: string
  /** Shows no toast: the member already knows that this purchase is waiting, and didn't ask again. */
  isQuiet?: boolean
  /** The member has read why the service refuses it, but not what becomes of the payment. */
  wasRefused?: boolean
}

export const validatePurchaseIOS = (receipt: string, params: {promoCode: string} & Errand) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS, receipt, params}) as const
/** `dataFetching` is the store's transaction id of the purchase. */
export const validatePurchaseIOSAttempt = (isFetching: boolean, dataFetching?: string) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_ATTEMPT, isFetching, dataFetching}) as const
/** `success` is the service's text for the member, `result` says whether the receipt is valid. */
export const validatePurchaseIOSSuccess = (success: string, result: unknown) =>
  ({type: PurchaseActionsTypes.VALIDATE_PURCHASE_IOS_SUCCESS, success, result}) as const
/**
 * `isRefused`: the service has answered, and doesn't credit the purchase. It may not have been notified of the payment
 * yet.
 */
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

/** A purchase that is paid in the phone's store, and the progress of crediting it to the signed-in member. */
export interface PaidPurchase {
  purchase: StorePurchase
  /**
   * "asked": the service hasn't answered yet. "waiting": it couldn't answer. "refused": it refused. "credited": done.
   */
  stage: 'asked' | 'waiting' | 'refused' | 'credited'
  /** The order was placed by this member. */
  isOwn: boolean
  /** False for the renewal of a pass that the member already has; undefined while that is unknown. */
  isNews?: boolean
  /** How many requests got no answer. */
  tries: number
  /** How often the service refused, and when it last did. Refusals within a few minutes count as one. */
  refusals: number
  refusedAt: number
}

/** Without `paid`, the purchase is removed. */
export const setPaidPurchase = (transaction: string, paid?: PaidPurchase) =>
  ({type: PurchaseActionsTypes.SET_PAID_PURCHASE, transaction, paid}) as const

/** The member's orders in the store that are not paid yet. */
export const setAwaitedPurchases = (purchases: StorePurchase[]) =>
  ({type: PurchaseActionsTypes.SET_AWAITED_PURCHASES, purchases}) as const

/** The plan or pack that the member is about to buy, as described by the store or our own list. */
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

/** The store's proof that a pack was bought. */
export interface IapProductValidation extends Errand {
  packageName: string
  /** The purchase token on Android, the receipt on iOS. */
  token: string
  productId: string
  /** Android only. */
  orderId?: string
  productAmount: number
  productCurrency: string
  /** Returned with the outcome; the service doesn't need it. */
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

/** A pack that can be sold in the store, with its number of units. */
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

/** `params` identify the experiment that chooses the list, if there is one. */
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

/** A plan with its price in the member's store; without a price if the store doesn't have the plan. */
export interface IapSubscriptionOffer extends Omit<Offer, 'id'> {
  id?: string | number
  localizedPrice?: string
  /** The price from the first renewal on, for a pass that begins with a trial or a lower price. */
  renewalPrice?: string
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
