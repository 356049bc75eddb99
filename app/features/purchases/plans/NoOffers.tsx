import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {EmptyState, FailedState, LoadingMaterialIndicator, STYLES} from '#/app/ui/kit/uiKit'
import {getCanExpressPay} from '#/core/store/actions/cardPayments'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {hasBestPass} from '../billing/storeCatalogue'

export const selectIsLoadingOffers = ({offers, iapSubscription}: RootState) =>
  offers.isFetching || iapSubscription.isFetching

/**
 * Whether loading the offers has ended, with success or not: from the request for the payment methods to the store's
 * prices.
 */
const selectHasEnded = (state: RootState) =>
  !selectIsLoadingOffers(state) &&
  !state.canExpressPay.isFetching &&
  Boolean(
    state.canExpressPay.error ||
      state.offers.error ||
      state.iapSubscription.error ||
      state.iapSubscription.data ||
      state.offers.benefits.length,
  )

export const OffersSpinner = ({size = 48}: {size?: number}) => (
  <View style={styles.waiting}>
    <LoadingMaterialIndicator size={size} color={STYLES.PASTEL_GREEN_1} />
  </View>
)

/** Shown in place of the offers while they load, when they failed to load, or when the member needs none. */
export function NoOffers({spinnerSize}: {spinnerSize?: number}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const needsNone = useAppSelector(hasBestPass)
  const hasEnded = useAppSelector(selectHasEnded)
  if (needsNone) return <EmptyState text={getDico('your_subscription_always_active')} />
  if (!hasEnded) return <OffersSpinner size={spinnerSize} />
  return <FailedState onRetry={() => dispatch(getCanExpressPay(device.os))} />
}

const styles = StyleSheet.create({
  waiting: {flexGrow: 1, minHeight: 228, alignItems: 'center', justifyContent: 'center'},
})
