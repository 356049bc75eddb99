/*
 * Lays out the plan comparison screen: a header, a notice and the benefits for a man or for anyone
 * else. Both variants lead to the `Subscription` screen, but only the man's passes on the route
 * parameters and adds `showSwitchPlan`, as he has two plans to switch between.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize, inSentence, selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {DefaultHeader, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {ManSubscriptionBenefits} from './ManSubscriptionBenefits'
import {PaidNotice} from './PaidNotice'
import {useLeavePlans} from './useLeavePlans'
import {WomanSubscriptionBenefits} from './WomanSubscriptionBenefits'

/** Compares what the plans include. The next screen sells them. */
export function ChoosePlanSubscription({navigation, route: {params}}: ScreenProps<'ChoosePlanSubscription'>) {
  const {getDico} = useDictionary()
  const isForMan = useAppSelector(selectIsMan)
  // Leaving goes through this handler, which depends on the route parameters, instead of the
  // header's own way back.
  const onBack = useLeavePlans(params)
  // A man sees a general title, since he has yet to choose; others see the one premium plan named.
  const title = isForMan
    ? capitalize(inSentence(getDico('description_29_choose_plan_subcriptions')))
    : `${getDico('i_upgrade_to')} ${getDico('premium')}`
  return (
    <View style={styles.page}>
      <DefaultHeader title={title} right={null} onBackPress={onBack} />
      <PaidNotice style={styles.notice} />
      {isForMan ? (
        <ManSubscriptionBenefits
          onContinue={() => navigation.navigate('Subscription', {...params, showSwitchPlan: true})}
        />
      ) : (
        <WomanSubscriptionBenefits onContinue={() => navigation.navigate('Subscription')} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  notice: {marginTop: SPACING.SPACE_24},
})
