/*
 * Supplies two centred text blocks for the page of the offers: one names the limit that was
 * reached, the other describes the selected plan. The first looks up a pair of text keys by limit
 * and leaves out its icon on a tiny screen; the second picks one of two texts and takes the fade
 * of usePlanFade.
 */
import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import type {TextKey} from '#/app/helpers/appUtils'
import {useDictionary, useIsTiny} from '#/app/hooks/appHooks'
import {BodyText, Icon, SmallText, SPACING, TitleText} from '#/app/ui/kit/uiKit'
import type {LimitType} from './planRules'
import {usePlanFade} from './usePlanFade'

/**
 * Record makes the compiler demand a pair for a new LimitType. The order inside a pair matters, as
 * the header takes the texts by position.
 */
const LIMITS: Record<LimitType, [title: TextKey, text: TextKey]> = {
  invitation: ['you_have_no_more_invitation', 'unlimit_invitation_subscription_description'],
  visit: ['you_reached_max_free_visit', 'unlimit_visit_subscription_description'],
  acceptInvitation: ['subscription_to_access_invitation', 'unlimit_visit_subscription_description'],
}

/** Shows which limit led the member to the offers. */
export function SubscriptionLimitHeader({limitType}: {limitType: LimitType}) {
  const {getDico} = useDictionary()
  const isTiny = useIsTiny()
  // Native text would show "<br/>" as it is, so it becomes a line break.
  const [title, text] = LIMITS[limitType].map(key => getDico(key).replace('<br/>', '\n'))
  return (
    <View style={[styles.block, isTiny && styles.tight]}>
      <TitleText size={18} lineHeight={24} textAlign="center">
        {title}
      </TitleText>
      {!isTiny && <Icon name="IconSpeechPayment" />}
      <SmallText textAlign="center">{text}</SmallText>
    </View>
  )
}

/** A short description of the plan that a man has selected. */
export function PlanCaption({isRidezPlan}: {isRidezPlan: boolean}) {
  const {getDico} = useDictionary()
  const fading = usePlanFade()
  return (
    <Animated.View style={[styles.block, styles.caption, fading]}>
      <BodyText textAlign="center">
        {getDico(isRidezPlan ? 'description_17_choose_plan_subcriptions' : 'description_payment_2_module')}
      </BodyText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  block: {alignItems: 'center', gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_24},
  tight: {gap: SPACING.SPACE_8},
  // Room for two lines, so that the switch doesn't move when the caption changes.
  caption: {minHeight: 48, justifyContent: 'center'},
})
