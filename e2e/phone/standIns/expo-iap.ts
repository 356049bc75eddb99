/*
 * Simulates a store account in memory, so that buying, finishing and restoring can be tested on
 * both systems. Orders add purchases to one shared list, the set of finished ids marks which of
 * them the app has completed, and the queries read both. A test steers it through phoneStore: it
 * picks how the next orders end, cuts the connection or puts sales in directly. On Android
 * initConnection must come first, because orders and questions about purchases fail without it.
 */
import type * as Package from 'expo-iap'
import {Platform} from 'react-native'
import {listeners} from '#/platform/listeners'

/* The phone's store behind the billing package, with the faults of the package's native part. */

type Answer = 'closes' | 'sells' | 'sells, but never answers' | 'leaves it to the app'

const ios = Platform.OS === 'ios'

/** What the member's account at the store holds. */
let account: Package.Purchase[] = []
const finished = new Set<string>()
let answer: Answer = 'closes'
let isConnected = false
/** Ends the order that isn't answered yet. Until then Google Play accepts no other. */
let drop: ((failure: Error) => void) | undefined

/**
 * The code doubles as the message, and callers can read it from the error's code property.
 */
const failure = (code: `${Package.ErrorCode}`) => Object.assign(new Error(code), {code})

/**
 * Turns a set of listeners into the package's subscribe function: what add returns serves as the
 * subscription's remove.
 */
const listen = <Event>({add}: ReturnType<typeof listeners<[Event]>>) =>
  jest.fn((hear: (event: Event) => void) => ({remove: add(hear)}))

const sales = listeners<[Package.Purchase]>()
const choices = listeners<[Package.UserChoiceBillingDetails]>()
export const purchaseUpdatedListener = listen(sales)
export const userChoiceBillingListenerAndroid = listen(choices)

/** Whatever the reason, the package reports a failed question to Google Play as "service-error". */
const answered = <T>(look: () => T) =>
  jest.fn(async () => {
    if (!ios && !isConnected) throw failure('service-error')
    return look()
  })

export const initConnection = jest.fn(async () => (isConnected = true))
export const endConnection = jest.fn(async () => {
  isConnected = false
  // An order that is still open is rejected here, since nothing else would settle it, and clearing
  // drop lets the next order through.
  drop?.(failure('service-disconnected'))
  drop = undefined
  return true
})

/**
 * The first sale gets the id "901". The count is never reset, so a new sale can't match an id that
 * is already in the finished set.
 */
let count = 900

function bought(productId: string, accountToken?: string): Package.Purchase {
  const id = String(++count)
  const common = {id, productId, transactionId: id, transactionDate: Date.now(), quantity: 1, isAutoRenewing: true}
  // On iOS the account token comes back in upper case, so a comparison with the one that was sent
  // must ignore case.
  if (ios) return {...common, store: 'apple', purchaseState: 'purchased', appAccountToken: accountToken?.toUpperCase()}
  const proof = {purchaseToken: `token ${id}`, dataAndroid: JSON.stringify({orderId: id})}
  return {...common, ...proof, store: 'google', purchaseState: 'purchased', obfuscatedAccountIdAndroid: accountToken}
}

export const requestPurchase = jest.fn(async ({request}: Package.MutationRequestPurchaseArgs) => {
  const {apple, google} = request as Package.RequestPurchasePropsByPlatforms
  const sku = ios ? apple!.sku : google!.skus[0]!
  if (!ios && !isConnected) throw failure('service-disconnected')
  if (drop) throw failure('purchase-error')
  const old = account.find(({productId}) => productId === sku)
  // A product that is already in the account is returned as it is, with no event and no new sale,
  // whichever answer is set.
  if (old) return [old]
  if (answer === 'closes') throw failure('user-cancelled')
  return new Promise<Package.Purchase[]>((resolve, reject) => {
    // Set before any event is told, so the order counts as open while the listeners run. With
    // 'sells' it is cleared just before the promise resolves. With the other two answers that get
    // here the promise stays pending, and further orders fail with "purchase-error" until
    // endConnection.
    drop = reject
    if (answer === 'leaves it to the app') {
      choices.tell({externalTransactionToken: 'choice', products: [sku]})
      return
    }
    const sold = phoneStore.hasSold(sku, (ios ? apple!.appAccountToken : google!.obfuscatedAccountId) ?? undefined)
    sales.tell(sold)
    if (answer === 'sells, but never answers') return
    drop = undefined
    resolve([sold])
  })
})

const unfinished = () => account.filter(({id}) => !finished.has(id))
export const getAvailablePurchases = answered(() =>
  account.map(sold => ({...sold, isAcknowledgedAndroid: finished.has(sold.id)})),
)
export const getPendingTransactionsIOS = answered(unfinished)
export const getAllTransactionsIOS = answered(() => account)
export const getStorefront = answered(() => 'FR')
export const finishTransaction = jest.fn(async ({purchase, isConsumable}: Package.MutationFinishTransactionArgs) => {
  // Called for its connection check: on Android it throws "service-error" while disconnected,
  // before anything is marked as finished. It also counts as a call of the getStorefront mock.
  await getStorefront()
  finished.add(purchase.id)
  // A consumed purchase leaves the account, so the same product can be bought again. Others stay,
  // and are only marked as finished.
  if (isConsumable) account = account.filter(({id}) => id !== purchase.id)
})

/** It lists all that the account has bought. The local service reads the last purchase in it. */
export const getReceiptDataIOS = jest.fn(async () => {
  // For an empty account at(-1) is undefined, so the empty object leaves transactionId undefined
  // and the plain text is encoded instead.
  const {productId, id: transactionId} = account.at(-1) ?? {}
  return btoa(transactionId ? JSON.stringify({productId, transactionId}) : 'receipt of 7')
})
export const requestReceiptRefreshIOS = jest.fn(async () => '')

const price = {price: 19.99, currency: 'EUR', displayPrice: '19,99 €'}

/**
 * Any id asked for is on sale, as a monthly subscription at the same price. The two systems differ
 * only in the shape of the answer.
 */
function onSale(id: string): Package.ProductSubscription {
  const pass = {id, title: id, description: '', type: 'subs', ...price} as const
  if (ios) {
    const period = {subscriptionPeriodUnitIOS: 'month', subscriptionPeriodNumberIOS: '1'} as const
    const names = {displayNameIOS: id, jsonRepresentationIOS: '', isFamilyShareableIOS: false}
    const kind = {typeIOS: 'auto-renewable-subscription', introductoryPricePaymentModeIOS: 'empty'} as const
    return {...pass, ...names, ...period, ...kind, platform: 'ios'}
  }
  // The price in micros is 19.99 × 1,000,000 = 19990000, so it must change together with the price
  // above.
  const phase = {priceAmountMicros: '19990000', priceCurrencyCode: 'EUR', formattedPrice: '19,99 €'}
  const phases = [{...phase, billingCycleCount: 0, billingPeriod: 'P1M', recurrenceMode: 1}]
  const plan = {basePlanIdAndroid: 'p1m', offerTokenAndroid: 'offer'}
  const pricingPhasesAndroid = {pricingPhaseList: phases}
  const offer = {id, type: 'introductory', ...price, ...plan, pricingPhasesAndroid} as const
  return {...pass, platform: 'android', nameAndroid: id, subscriptionOffers: [offer]}
}

/** It sells passes, not packs. */
export const fetchProducts = jest.fn(async ({skus, type}: Package.ProductRequest) =>
  type === 'subs' ? skus.map(onSale) : [],
)

export const phoneStore = {
  /** How the next orders end. */
  willAnswer(next: Answer) {
    answer = next
  },
  /** Google Play has been updated while the app was open. */
  losesConnection() {
    // Only the flag changes: an open order stays open, unlike after endConnection.
    isConnected = false
  },
  /** Paid, but not finished by the app. */
  hasSold(productId: string, accountToken?: string) {
    const sold = bought(productId, accountToken)
    account.push(sold)
    return sold
  },
  /** Bought and finished earlier, maybe on another phone. */
  soldEarlier: (productId: string, accountToken?: string) =>
    finished.add(phoneStore.hasSold(productId, accountToken).id),
  // Empties the account and goes back to the default answer. The connection and the listeners stay
  // as they are.
  forgets() {
    account = []
    answer = 'closes'
  },
}
