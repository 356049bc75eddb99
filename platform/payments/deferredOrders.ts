import {keyValueStore} from '../storage/keyValueStore'
import type {PurchaseRequest, StorePurchase} from './storeBilling'

/* The App Store tells nothing of an order that somebody else, such as a parent, has still to agree to. */

const KEY = 'deferredOrders'

/** After a day Apple drops the request. Of this, and of a refusal, it doesn't tell either. */
const LIFETIME_MS = 24 * 3_600_000

export async function deferredOrders(): Promise<StorePurchase[]> {
  const orders: StorePurchase[] = JSON.parse((await keyValueStore.getItem(KEY).catch(() => null)) ?? '[]')
  return orders.filter(({transactionDate}) => Date.now() - transactionDate < LIFETIME_MS)
}

async function replace(productId: string, ...by: StorePurchase[]) {
  const orders = await deferredOrders()
  const others = orders.filter(order => order.productId !== productId)
  if (by.length || others.length < orders.length) await keyValueStore.setItem(KEY, JSON.stringify([...others, ...by]))
}

export async function noteDeferred({productId, accountToken}: PurchaseRequest) {
  const order = {productId, accountToken, transactionDate: Date.now(), transactionReceipt: '', isPending: true}
  await replace(productId, order)
  return order
}

/** The item has been paid. */
export const forgetDeferred = (productId: string) => replace(productId)
