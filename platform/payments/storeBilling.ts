import {device} from '../device'
import {listeners, type Unsubscribe} from '../listeners'
import {randomUuid} from '../randomUuid'
import {deviceState, isDevelopment, simulate} from '../simulation'
import {askInSheet, isTriedByHand, type StoreAnswer} from './storeSheet'
import {currency, isPack, packOnSale, passOnSale, priceTextOf} from './storeShelf'

/** One way to pay for a pass on Android. */
export interface StoreOffer {
  /** The length of the pass: "p3m" is three months. */
  basePlanId: string
  offerToken: string
  pricingPhases: {
    pricingPhaseList: {priceAmountMicros: string; priceCurrencyCode: string; formattedPrice: string}[]
  }
}

/** Something on sale. A "pack" is used up, a "pass" lasts and renews itself. */
export interface StoreProduct {
  productId: string
  price?: number | string
  currency?: string
  /** The price as the member reads it. */
  localizedPrice?: string
  /** Packs on Android. */
  oneTimePurchaseOfferDetails?: {priceAmountMicros?: string}
  /** Passes on Android. */
  subscriptionOfferDetails?: StoreOffer[]
  /** Passes on iPhones that begin with a trial, where it is 0, or with a lower price. `price` is that of each renewal. */
  introductoryPrice?: number
  /** Passes on iPhones. */
  subscriptionPeriod?: {unit: 'DAY' | 'WEEK' | 'MONTH' | 'YEAR'; numberOfUnits: number}
}

export interface StorePurchase {
  productId: string
  /** Missing while the purchase is pending. */
  transactionId?: string
  /** In milliseconds since 1970. */
  transactionDate: number
  /** The proof for the service on iPhones; on Android a JSON text with the `orderId`. */
  transactionReceipt: string
  /** The receipt doesn't contain this purchase yet, so a refusal of it says nothing. iPhones only. */
  isReceiptOld?: boolean
  /** The proof on Android. */
  purchaseToken?: string
  /** The member must still pay, or somebody else must approve. */
  isPending?: boolean
  /** Android only. */
  signature?: string
  /** For whom it was bought, where the store says so: the request's `accountToken`. */
  accountToken?: string
}

export interface PurchaseRequest {
  productId: string
  /** Identifies the buyer to the store, and through the store to the service. */
  accountToken: string
  /** Passes on Android. */
  offerToken?: string
}

/** The store's sheet closed after a purchase, or because the member chose to pay in the app. */
export interface SheetEnd {
  /** The payment is still awaited. */
  isPending?: boolean
}

/** "E_SERVICE_ERROR": the store itself doesn't work on this phone. */
export interface StoreError {
  code: string
  message: string
}

/** The member pays outside the store, which wants to hear of it under this token. Android only. */
export interface UserChoice {
  externalTransactionToken: string
  products: {id: string; type: string}[]
}

/**
 * The phone's app store. It sells, but grants nothing: the service does that. What was paid stays with the store until
 * it is finished there, and comes again with every `connect`; so listen before you connect.
 */
export interface StoreBilling {
  connect(): Promise<void>
  endConnection(): Promise<void>
  /** Removes failed purchases that Android still lists as pending. May reject. */
  clearFailedPending(): Promise<void>
  /** Packs. Ids that the store doesn't know are left out. */
  getProducts(ids: string[]): Promise<StoreProduct[]>
  /** Passes. */
  getSubscriptions(ids: string[]): Promise<StoreProduct[]>
  /** Both resolve when the store's sheet closes, and reject with a `StoreError`. What was bought comes to `onPurchase`. */
  requestPurchase(request: PurchaseRequest): Promise<SheetEnd>
  requestSubscription(request: PurchaseRequest): Promise<SheetEnd>
  onPurchase(hear: (purchase: StorePurchase) => void): Unsubscribe
  onError(hear: (error: StoreError) => void): Unsubscribe
  onUserChoice(hear: (choice: UserChoice) => void): Unsubscribe
  /** A finished pack (`consumable`) can be bought again. */
  finishTransaction(purchase: StorePurchase, consumable: boolean): Promise<void>
  /** Orders that are not finished in the store yet: the same ones that `connect` delivers. */
  getUnfinished(): Promise<StorePurchase[]>
  /** What the member owns now. */
  getAvailablePurchases(): Promise<StorePurchase[]>
  getPurchaseHistory(): Promise<StorePurchase[]>
  /** Of the member's account at the store; Android only. */
  getStoreCountry(): Promise<string | undefined>
}

interface Sale extends StorePurchase {
  isFinished?: boolean
  isUsedUp?: boolean
}

const sales = deviceState<Sale[]>('storeBilling.sales', [])
const outcome = deviceState<StoreAnswer | 'asks'>('storeBilling.outcome', isTriedByHand() ? 'asks' : 'sells')
const country = deviceState<string | undefined>('storeBilling.country', 'FR')
// This store is simulated and takes no money, so in release builds it always fails.
const failing = deviceState('storeBilling.failing', !isDevelopment)

const purchases = listeners<[StorePurchase]>()
const errors = listeners<[StoreError]>()
const choices = listeners<[UserChoice]>()
let isConnected = false

const failure = (code: string, message: string) => Object.assign(new Error(message), {code})

function checkLine() {
  if (failing.get()) throw failure('E_SERVICE_ERROR', 'The store does not answer')
  if (!isConnected) throw failure('E_NOT_CONNECTED', 'The app has not connected to the store')
}

/** An Android purchase has its token from the start, but gets an order number only once it is paid. */
const isSame = (one: StorePurchase) => (other: StorePurchase) =>
  one.purchaseToken ? one.purchaseToken === other.purchaseToken : one.transactionId === other.transactionId

function iosPurchase(productId: string): Sale {
  const transactionId = randomUuid()
  const transactionReceipt = btoa(JSON.stringify({productId, transactionId}))
  return {productId, transactionId, transactionDate: Date.now(), transactionReceipt}
}

function androidPurchase(productId: string, purchaseToken = randomUuid()): Sale {
  const orderId = `GPA.${randomUuid()}`
  return {
    productId,
    transactionId: orderId,
    transactionDate: Date.now(),
    transactionReceipt: JSON.stringify({orderId, productId, purchaseToken}),
    purchaseToken,
    signature: `signature-${purchaseToken}`,
  }
}

const paid = (productId: string, purchaseToken?: string) =>
  device.os === 'ios' ? iosPurchase(productId) : androidPurchase(productId, purchaseToken)

function pending(productId: string): Sale {
  const {transactionId, ...purchase} = paid(productId)
  return {...purchase, transactionReceipt: '{}', isPending: true}
}

const isOpen = (sale: Sale) => !sale.isFinished

function deliver(sale: Sale) {
  sales.set([...sales.get(), sale])
  if (isConnected) purchases.tell(sale)
  return sale
}

/** The store reports a failed purchase to every listener, and to the caller as well. */
function refuse(code: string, message: string) {
  const error = failure(code, message)
  errors.tell(error)
  return error
}

/** Without an offer it sells the first one. */
const isSoldAt = ({subscriptionOfferDetails: offers = []}: StoreProduct, token?: string) =>
  !token || offers.some(({offerToken}) => offerToken === token)

async function sell({productId, accountToken, offerToken}: PurchaseRequest, onSale: StoreProduct[]): Promise<SheetEnd> {
  checkLine()
  if (!onSale.length) throw refuse('E_ITEM_UNAVAILABLE', `The store doesn't sell "${productId}"`)
  if (!onSale.some(product => isSoldAt(product, offerToken))) {
    throw refuse('E_SKU_OFFER_MISMATCH', `"${offerToken}" is no offer for "${productId}"`)
  }
  // The App Store accepts a second order while somebody must still approve the first.
  const counts = (sale: Sale) => !sale.isUsedUp && (device.os === 'android' || !sale.isPending)
  const isOwned = sales.get().some(sale => sale.productId === productId && counts(sale))
  if (isOwned) throw refuse('E_ALREADY_OWNED', 'The member has it already')
  const planned = outcome.get()
  const answer = planned === 'asks' ? await askInSheet(productId, priceTextOf(productId)) : planned
  if (answer === 'is cancelled') throw refuse('E_USER_CANCELLED', 'The member closed the sheet')
  if (answer === 'refuses') throw refuse('E_UNKNOWN', 'The payment was refused')
  if (answer === 'leaves it to the app') {
    const products = [{id: productId, type: isPack(productId) ? 'inapp' : 'subs'}]
    choices.tell({externalTransactionToken: randomUuid(), products})
    return {}
  }
  const {isPending} = deliver({...(answer === 'sells' ? paid(productId) : pending(productId)), accountToken})
  return {isPending}
}

export const storeBilling: StoreBilling = {
  async connect() {
    isConnected = true
    checkLine()
    const unfinished = sales.get().filter(isOpen)
    // Like a real store, this one delivers them a moment later.
    setTimeout(() => {
      for (const sale of unfinished) purchases.tell(sale)
    })
  },
  async endConnection() {
    isConnected = false
  },
  clearFailedPending: async () => checkLine(),
  async getProducts(ids) {
    checkLine()
    return ids.flatMap(packOnSale)
  },
  async getSubscriptions(ids) {
    checkLine()
    return ids.flatMap(passOnSale)
  },
  requestPurchase: request => sell(request, packOnSale(request.productId)),
  requestSubscription: request => sell(request, passOnSale(request.productId)),
  onPurchase: purchases.add,
  onError: errors.add,
  onUserChoice: choices.add,
  async finishTransaction(purchase, consumable) {
    checkLine()
    const isMeant = isSame(purchase)
    if (!sales.get().some(sale => isMeant(sale) && !sale.isPending)) {
      throw failure('E_UNKNOWN', 'There is no such purchase to finish')
    }
    const end = {isFinished: true, isUsedUp: consumable && isPack(purchase.productId)}
    sales.set(sales.get().map(sale => (isMeant(sale) ? {...sale, ...end} : sale)))
  },
  async getUnfinished() {
    checkLine()
    return sales.get().filter(isOpen)
  },
  async getAvailablePurchases() {
    checkLine()
    return sales.get().filter(sale => !sale.isPending && !sale.isUsedUp)
  },
  async getPurchaseHistory() {
    checkLine()
    return sales.get().filter(sale => !sale.isPending)
  },
  async getStoreCountry() {
    checkLine()
    return device.os === 'android' ? country.get() : undefined
  },
}

export const controls = simulate('storeBilling', {
  /** How the next purchases end; "asks" shows the store's sheet. */
  willAnswer: outcome.set,
  /** The member has paid, whether or not the app was there to hear of it. */
  hasSold: (productId: string): StorePurchase => deliver(paid(productId)),
  /** Bought and finished on another phone: the store's account owns it, but the app isn't notified. */
  soldEarlier: (productId: string) => sales.set([...sales.get(), {...paid(productId), isFinished: true}]),
  /** All pending purchases are paid now. */
  pendingIsPaid() {
    const waiting = sales.get().filter(sale => sale.isPending)
    sales.set(sales.get().filter(sale => !sale.isPending))
    for (const {productId, purchaseToken, accountToken} of waiting) {
      deliver({...paid(productId, purchaseToken), accountToken})
    }
  },
  /** All pending purchases have failed. The store doesn't report that. */
  pendingIsDropped: () => sales.set(sales.get().filter(sale => !sale.isPending)),
  /** Paid, but not finished by the app. */
  unfinished: (): StorePurchase[] => sales.get().filter(sale => !sale.isPending && !sale.isFinished),
  /** The member chooses to pay in the app instead. */
  leavesPaymentToApp: choices.tell,
  movesTo: country.set,
  sellsIn: currency.set,
  /** Another account at the store, which has bought nothing yet. */
  forgets() {
    sales.set([])
    outcome.set('sells')
  },
  fails: failing.set,
})
