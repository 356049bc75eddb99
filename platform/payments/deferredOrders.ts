import {keyValueStore} from '../storage/keyValueStore'
import {turns} from '../turns'
import type {PurchaseRequest, StorePurchase} from './storeBilling'

/* The App Store doesn't list orders that somebody else, such as a parent, must still approve. So they are kept here. */

const KEY = 'deferredOrders'

/** Apple drops the request after a day. It reports neither that nor a refusal. */
const LIFETIME_MS = 24 * 3_600_000

export async function deferredOrders(): Promise<StorePurchase[]> {
  const orders: StorePurchase[] = JSON.parse((await keyValueStore.getItem(KEY).catch(() => null)) ?? '[]')
  return orders.filter(({transactionDate}) => Date.now() - transactionDate < LIFETIME_MS)
}

async function replaceNow(productId: string, by: StorePurchase[]) {
  const orders = await deferredOrders()
  const others = orders.filter(order => order.productId !== productId)
  if (by.length || others.length < orders.length) await keyValueStore.setItem(KEY, JSON.stringify([...others, ...by]))
}

/** One change at a time: the store may report two orders at once. */
const inTurn = turns()
const replace = (productId: string, ...by: StorePurchase[]) => inTurn(() => replaceNow(productId, by))

export async function noteDeferred({productId, accountToken}: PurchaseRequest) {
  const order = {productId, accountToken, transactionDate: Date.now(), transactionReceipt: '', isPending: true}
  await replace(productId, order)
  return order
}

/** To be called once the item has been paid. */
export const forgetDeferred = (productId: string) => replace(productId)
