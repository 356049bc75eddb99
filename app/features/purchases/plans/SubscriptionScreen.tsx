/*
 * Shows the store's subscription offers as tiles and lets the member buy the selected one.
 * usePlanChoice supplies the offers, the selection and the purchase, and the layout around the
 * tiles gets the pass that matches the selection. The route's params decide what stands above the
 * tiles: the plan switch, the header for a reached limit, or the introduction if there is neither.
 * They also decide where closing leads.
 */
import {StyleSheet} from 'react-native'
import {selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {IntroSubscription} from './IntroSubscription'
import {NoOffers, selectIsLoadingOffers} from './NoOffers'
import {OfferList} from './OfferList'
import {planNameKey} from './planRules'
import {PlanCaption, SubscriptionLimitHeader} from './SubscriptionLimitHeader'
import {SubscriptionPaymentLayout} from './SubscriptionPaymentLayout'
import {SwitchPlanSubscription} from './SwitchPlanSubscription'
import {useLeavePlans} from './useLeavePlans'
import {usePlanChoice} from './usePlanChoice'

/** The member chooses the duration of a subscription, and buys it in the phone's store. */
export function SubscriptionScreen({route: {params = {}}}: ScreenProps<'Subscription'>) {
  const {limitType, showSwitchPlan} = params
  const {getDico} = useDictionary()
  const {offers, selectedId, onSelectOffer, onPurchase, isBuying, isPaid} = usePlanChoice(showSwitchPlan)
  const isLoading = useAppSelector(selectIsLoadingOffers)
  const isRidez = useAppSelector(state => state.offers.isRidezForMan)
  const namesPlan = useAppSelector(state => Boolean(showSwitchPlan) && selectIsMan(state))
  // Coming from the comparison of plans, the params are withheld, so closing just goes back one
  // screen, even if a tab flag is set.
  const onBack = useLeavePlans(showSwitchPlan ? undefined : params)
  useDisableHardwareBackPress(onBack)

  const title = getDico('description_15_choose_plan_subcriptions')
  // With the switch, tiles stay visible during a reload, so a change of plan doesn't make them
  // flash away. Without it, NoOffers takes their place until loading ends.
  const hasTiles = offers.length > 0 && (showSwitchPlan || !isLoading)
  // Purchase stays disabled while offers load, even when old tiles are still shown. Offer ids are
  // compared as strings, because selectedId is kept as one.
  return (
    <SubscriptionPaymentLayout
      title={namesPlan ? `${title} ${getDico(planNameKey(isRidez))}` : title}
      onBack={onBack}
      onPurchase={onPurchase}
      pass={offers.find(({id}) => String(id) === selectedId)}
      isPaid={isPaid}
      processing={isBuying}
      disabled={isLoading}
    >
      {namesPlan && <PlanCaption isRidezPlan={isRidez} />}
      {!namesPlan && limitType && <SubscriptionLimitHeader limitType={limitType} />}
      {showSwitchPlan && (
        <SwitchPlanSubscription typeBackground="green" disabled={isBuying} customWrapStyle={styles.switch} />
      )}
      {!showSwitchPlan && !limitType && <IntroSubscription />}
      {hasTiles ? (
        <OfferList offers={offers} offerSelected={selectedId} handleSelectOffer={onSelectOffer} />
      ) : (
        <NoOffers spinnerSize={24} />
      )}
    </SubscriptionPaymentLayout>
  )
}

const styles = StyleSheet.create({switch: {alignSelf: 'center', width: 220}})
