import type {Product, ProductSubscription, Purchase, PurchaseAndroid, PurchaseIOS, SubscriptionOffer} from 'expo-iap'
import type {StoreError, StoreOffer, StoreProduct, StorePurchase} from './storeBilling'

/* Translates the records of the phones' billing package into the client's own. */

const UNITS = {day: 'DAY', week: 'WEEK', month: 'MONTH', year: 'YEAR', empty: undefined} as const

/**
 * Any other code only changes its spelling: "user-cancelled" becomes "E_USER_CANCELLED". A late answer or a lost
 * connection doesn't mean that the store is broken, so neither becomes "E_SERVICE_ERROR".
 */
const CODES: Record<string, string> = {
  'billing-unavailable': 'E_SERVICE_ERROR',
  'iap-not-available': 'E_SERVICE_ERROR',
  'init-connection': 'E_SERVICE_ERROR',
  'not-prepared': 'E_NOT_CONNECTED',
  'sku-not-found': 'E_ITEM_UNAVAILABLE',
}

export function errorOf(failure: unknown): Error & StoreError {
  const {code, message} = Object(failure)
  const name = String(code ?? 'unknown')
  return Object.assign(new Error(message ?? 'The store does not answer'), {
    code: CODES[name] ?? `E_${name.replaceAll('-', '_').toUpperCase()}`,
  })
}

const offerOf = (offer: SubscriptionOffer): StoreOffer => ({
  basePlanId: offer.basePlanIdAndroid ?? '',
  offerToken: offer.offerTokenAndroid ?? '',
  pricingPhases: {pricingPhaseList: offer.pricingPhasesAndroid?.pricingPhaseList ?? []},
})

export function productOf(product: Product | ProductSubscription): StoreProduct {
  const {id: productId, currency, displayPrice: localizedPrice} = product
  const price = product.price ?? undefined
  const common = {productId, price, currency, localizedPrice}
  if (product.platform === 'android') {
    if (product.type === 'subs') return {...common, subscriptionOfferDetails: product.subscriptionOffers.map(offerOf)}
    const priceAmountMicros = price === undefined ? undefined : String(Math.round(price * 1_000_000))
    return {...common, oneTimePurchaseOfferDetails: {priceAmountMicros}}
  }
  if (product.type !== 'subs') return common
  const unit = UNITS[product.subscriptionPeriodUnitIOS ?? 'empty']
  const numberOfUnits = Number(product.subscriptionPeriodNumberIOS)
  const {introductoryPriceAsAmountIOS: introductory} = product
  return {
    ...common,
    ...(introductory && {introductoryPrice: Number(introductory)}),
    ...(unit && {subscriptionPeriod: {unit, numberOfUnits}}),
  }
}

/** On iPhones the proof is the app's one `receipt`, which lists all that was bought. */
export function purchaseOf(purchase: Purchase, receipt: string): StorePurchase {
  const {productId, transactionDate} = purchase
  if (purchase.store === 'apple') {
    const {transactionId, appAccountToken} = purchase as PurchaseIOS
    // Apple gives the token back in capitals.
    const accountToken = appAccountToken?.toLowerCase()
    return {productId, transactionId, transactionDate, transactionReceipt: receipt, accountToken}
  }
  const android = purchase as PurchaseAndroid
  const isPending = android.purchaseState !== 'purchased'
  return {
    productId,
    transactionId: (!isPending && android.transactionId) || undefined,
    transactionDate,
    transactionReceipt: android.dataAndroid ?? '{}',
    purchaseToken: android.purchaseToken ?? undefined,
    isPending,
    signature: android.signatureAndroid ?? undefined,
    accountToken: android.obfuscatedAccountIdAndroid ?? undefined,
  }
}
