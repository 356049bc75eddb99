import * as Store from 'expo-iap'
import {Platform} from 'react-native'
import {listeners, type Unsubscribe} from '../listeners'
import {deferredOrders, forgetDeferred, noteDeferred} from './deferredOrders'
import type {PurchaseRequest, SheetEnd, StoreBilling, StoreError, StorePurchase, UserChoice} from './storeBilling'
import {ask, closeConnection, isLost, openConnection, renewConnection} from './storeConnection'
import {errorOf, productOf, purchaseOf} from './storeRecords'

type Kind = 'in-app' | 'subs'

/** The system writes a new purchase into the receipt by itself, but often only after delivering it. */
const RECEIPT_MS = 2000

/** The time between the delivery of a purchase and the answer to its order. */
const ANSWER_MS = 1000

const ios = Platform.OS === 'ios'

const purchases = listeners<[StorePurchase]>()
const errors = listeners<[StoreError]>()
const choices = listeners<[UserChoice]>()
/** The store's own records of purchases. It needs them back to finish a purchase. */
const records = new Map<string | undefined, Store.Purchase>()
let subscriptions: {remove(): void}[] | undefined
let lastKind: Kind = 'subs'
const renewedFor = new Set<string>()
let renewal = Promise.resolve()

const keyOf = ({purchaseToken, transactionId}: StorePurchase) => purchaseToken ?? transactionId

/** Somebody else, such as a parent, must still approve the purchase. It is delivered once they have. */
const isPutOff = ({code}: StoreError) => code === 'E_DEFERRED_PAYMENT' || code === 'E_PENDING'

const keptReceipt = async () => (await Store.getReceiptDataIOS().catch(() => null)) ?? ''

/**
 * The id that a receipt must contain. The service finds the renewals of a pass by its first purchase, which a new iPhone's
 * receipt may lack.
 */
function provenBy(purchase: Store.Purchase) {
  const isRenewal = 'transactionReasonIOS' in purchase && purchase.transactionReasonIOS?.toUpperCase() === 'RENEWAL'
  return isRenewal ? (purchase.originalTransactionIdentifierIOS ?? '') : purchase.id
}

/** A receipt that is decoded from Base64 contains the ids of its transactions as plain text. */
function provenIn(receipt: string) {
  const ids = receipt && atob(receipt)
  return (purchase: Store.Purchase) => Boolean(ids) && ids.includes(provenBy(purchase))
}

async function renewReceipt(purchases: Store.Purchase[]) {
  await new Promise(resolve => setTimeout(resolve, RECEIPT_MS))
  const isProven = provenIn(await keptReceipt())
  if (!purchases.every(isProven)) await Store.requestReceiptRefreshIOS().catch(() => '')
}

/**
 * An iPhone's receipt may be missing, or older than a purchase, also after a restart: the service would find nothing in
 * it. A new one costs the member Apple's password question, which is asked once for each purchase and start.
 */
async function receiptFor(all: Store.Purchase[]) {
  const isProven = provenIn(await keptReceipt())
  const lacking = all.filter(purchase => !isProven(purchase) && !renewedFor.has(purchase.id))
  for (const {id} of lacking) renewedFor.add(id)
  if (lacking.length) renewal = renewal.then(() => renewReceipt(lacking))
  // Apple's question sends the app to the background. When it returns, the same purchase is delivered again.
  await renewal
  return keptReceipt()
}

async function translated(all: Store.Purchase[], receiptOf: typeof receiptFor = receiptFor) {
  const receipt = ios && all.length ? await receiptOf(all) : ''
  const isProven = provenIn(receipt)
  return all.map(record => {
    const purchase = {...purchaseOf(record, receipt), ...(ios && !isProven(record) && {isReceiptOld: true})}
    records.set(keyOf(purchase), record)
    return purchase
  })
}

async function deliver(all: Store.Purchase[]) {
  for (const purchase of await translated(all)) {
    if (ios) await forgetDeferred(purchase.productId)
    purchases.tell(purchase)
  }
}

/** The store leaves the order unanswered, so the connection is renewed before anything else is asked. */
function tellChoice({externalTransactionToken, products, productDetailsAndroid}: Store.UserChoiceBillingDetails) {
  renewConnection()
  const chosen = productDetailsAndroid ?? products.map(id => ({id, type: lastKind}))
  choices.tell({externalTransactionToken, products: chosen.map(({id, type}) => ({id, type: type.replace('-', '')}))})
}

const listen = () => [
  Store.purchaseUpdatedListener(purchase => deliver([purchase])),
  ...(ios ? [] : [Store.userChoiceBillingListenerAndroid(tellChoice)]),
]

/** The product id of a pass is a number, that of a pack a word. */
const isPack = ({productId}: Store.Purchase) => Number.isNaN(Number(productId))

/** A pack is unfinished until the app has consumed it, even if the service has already acknowledged it. */
async function unfinished() {
  if (ios) return Store.getPendingTransactionsIOS()
  const owned: Store.PurchaseAndroid[] = await Store.getAvailablePurchases()
  return owned.filter(purchase => isPack(purchase) || !purchase.isAcknowledgedAndroid)
}

async function onSale(skus: string[], type: Kind) {
  if (!skus.length) return []
  const products = (await ask(() => Store.fetchProducts({skus, type}))) ?? []
  // Android also lists products that are not on sale. They have no price.
  return products.filter(product => product.displayPrice).map(productOf)
}

/**
 * Google Play answers no order whose member chooses to pay in the app, nor one on a phone whose clock is fast. It accepts
 * no other order until the connection is renewed. `over` resolves with what was sold.
 */
function unanswered(sku: string) {
  const stops: Unsubscribe[] = []
  let timer: ReturnType<typeof setTimeout> | undefined
  const over = new Promise<StorePurchase[]>(resolve => {
    function endLater(sold: StorePurchase) {
      if (ios || sold.productId !== sku) return
      timer ??= setTimeout(() => {
        renewConnection()
        resolve([sold])
      }, ANSWER_MS)
    }
    stops.push(
      choices.add(() => resolve([])),
      purchases.add(endLater),
    )
  })
  function stop() {
    clearTimeout(timer)
    for (const end of stops) end()
  }
  return {over, stop}
}

async function sell({productId: sku, accountToken, offerToken}: PurchaseRequest, type: Kind) {
  const request = {
    apple: {sku, appAccountToken: accountToken},
    google: {
      skus: [sku],
      obfuscatedAccountId: accountToken,
      obfuscatedProfileId: accountToken,
      ...(offerToken && {subscriptionOffers: [{sku, offerToken}]}),
    },
  }
  const sold = await Store.requestPurchase({request, type})
  return [sold ?? []].flat().map(purchase => purchaseOf(purchase, ''))
}

/** If the store's account has the item already, the store answers the order with the earlier purchase. */
async function earlierPurchases({accountToken}: PurchaseRequest) {
  const owned: Store.Purchase[] = await ask(Store.getAvailablePurchases).catch(() => [])
  const keys = owned.map(purchase => keyOf(purchaseOf(purchase, '')))
  // The list may lack what was bought on another phone.
  return (sold: StorePurchase) =>
    keys.includes(keyOf(sold)) || Boolean(sold.accountToken && sold.accountToken !== accountToken)
}

async function buy(order: PurchaseRequest, type: Kind): Promise<SheetEnd> {
  lastKind = type
  const isEarlier = await earlierPurchases(order)
  const {over, stop} = unanswered(order.productId)
  try {
    const sold = await ask(() => Promise.race([sell(order, type), over]), isLost)
    if (sold.some(isEarlier)) throw errorOf({code: 'already-owned'})
    return {isPending: sold.some(({isPending}) => isPending)}
  } catch (failure) {
    const error = failure as StoreError
    if (!isPutOff(error)) {
      errors.tell(error)
      throw error
    }
    if (ios) purchases.tell(await noteDeferred(order))
    return {isPending: true}
  } finally {
    stop()
  }
}

export const storeBilling: StoreBilling = {
  async connect() {
    subscriptions ??= listen()
    await openConnection()
    await deliver(await ask(unfinished))
    for (const order of await deferredOrders()) purchases.tell(order)
  },
  async endConnection() {
    for (const subscription of subscriptions ?? []) subscription.remove()
    subscriptions = undefined
    await closeConnection()
  },
  // Current versions of Google Play drop such purchases by themselves.
  async clearFailedPending() {},
  getProducts: ids => onSale(ids, 'in-app'),
  getSubscriptions: ids => onSale(ids, 'subs'),
  requestPurchase: request => buy(request, 'in-app'),
  requestSubscription: request => buy(request, 'subs'),
  onPurchase: purchases.add,
  onError: errors.add,
  onUserChoice: choices.add,
  async finishTransaction(finished, isConsumable) {
    const purchase = records.get(keyOf(finished))
    if (!purchase) throw errorOf({message: 'There is no such purchase to finish'})
    await ask(() => Store.finishTransaction({purchase, isConsumable}))
  },
  getUnfinished: async () => [...(await translated(await ask(unfinished))), ...(await deferredOrders())],
  // Google Play also lists purchases that are not paid yet.
  getAvailablePurchases: async () =>
    (await translated(await ask(Store.getAvailablePurchases))).filter(({isPending}) => !isPending),
  // Google Play no longer lists expired purchases.
  getPurchaseHistory: async () =>
    translated(await ask(ios ? Store.getAllTransactionsIOS : Store.getAvailablePurchases), keptReceipt),
  getStoreCountry: async () => (ios ? undefined : (await ask(Store.getStorefront)) || undefined),
}
