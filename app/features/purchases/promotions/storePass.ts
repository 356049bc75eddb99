import {useQuery} from '@tanstack/react-query'
import {type StoreProduct, storeBilling} from '#/platform/storeBilling'
import {androidPass} from '../billing/storePrices'
import type {Order} from '../billing/useStorePurchase'

/** A pass as the phone's store sells it; null where it doesn't. */
export async function findPass(id: string | number) {
  const products = await storeBilling.getSubscriptions([String(id)])
  return products.find(({productId}) => productId === String(id)) ?? null
}

/** Looks the pass up as soon as the screen shows, so that it is known when the member takes the offer. */
export function useStorePass(offerId?: string | number) {
  const {data} = useQuery({
    queryKey: ['promo-code-offer', {offerId: String(offerId)}],
    queryFn: () => findPass(offerId!),
    enabled: Boolean(offerId),
  })
  return data
}

/** The order for a pass. It is reported at the price that it begins with, which is 0 for a free trial. */
export function orderOf(product: StoreProduct): Order {
  const {productId} = product
  const {price, currency} = androidPass(product) ?? product
  const offerToken = product.subscriptionOfferDetails?.[0]?.offerToken
  return {productId, offerToken, info: {productId, price, currency}}
}
