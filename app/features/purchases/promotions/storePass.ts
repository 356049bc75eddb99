import {useQuery} from '@tanstack/react-query'
import {useDispatch} from '#/app/hooks/appHooks'
import {displayError} from '#/core/store/actions/notices'
import {type StoreError, type StoreProduct, storeBilling} from '#/platform/payments/storeBilling'
import {openStorePage} from '../billing/storeCatalogue'
import {androidPass, pricePromotedPass} from '../billing/storePrices'
import type {Order} from '../billing/useStorePurchase'

/** A pass as the phone's store sells it; null where it doesn't. */
async function findPass(id: string | number) {
  const products = await storeBilling.getSubscriptions([String(id)])
  return products.find(({productId}) => productId === String(id)) ?? null
}

/** Loads the pass as soon as the screen is shown, so that it is known when the member accepts the offer. */
export function useStorePass(offerId?: string | number | null, whenMissing = 'promo_not_available') {
  const dispatch = useDispatch()
  const {
    data: product,
    error,
    isFetching,
    refetch,
  } = useQuery({
    queryKey: ['promo-code-offer', {offerId: String(offerId)}],
    queryFn: () => (offerId ? findPass(offerId) : null),
    networkMode: 'always',
    retry: false,
  })
  const problemOf = (fault: unknown) => (fault ? 'error_try_again' : whenMissing)

  /**
   * Called when the member accepts the offer. If the pass is missing, asks the store again and shows the member its
   * answer.
   */
  async function need() {
    if (product) return product
    const answer = await refetch()
    if (answer.data) return answer.data
    dispatch(displayError(problemOf(answer.error)))
    if ((answer.error as Partial<StoreError> | null)?.code === 'E_SERVICE_ERROR') openStorePage()
    return undefined
  }

  const isLoading = isFetching && !product
  const priced = product ? pricePromotedPass(product) : undefined
  return {priced, isLoading, problem: product || isLoading ? undefined : problemOf(error), need}
}

/** The order for a pass. It is reported with its initial price, which is 0 for a free trial. */
export function orderOf(product: StoreProduct): Order {
  const {productId} = product
  const {price, currency} = androidPass(product) ?? product
  const offerToken = product.subscriptionOfferDetails?.[0]?.offerToken
  return {productId, offerToken, info: {productId, price, currency}}
}
