/*
 * Renders a closable card that explains the limit and sends the member to their own profile. All
 * texts come from the dictionary, and the main sentence is cut into pieces so that two of them can
 * be emphasised. The component keeps no state: the caller decides on visibility and reacts to the
 * two callbacks.
 */
import {StyleSheet, View} from 'react-native'
import {splitTitleBold} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  Back,
  BodyText,
  BtnGreen,
  BtnTextWhite,
  HeadingText,
  Icon,
  IconInBox,
  NewDesignModal,
  SmallText,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import {LOWEST_SCORE} from '#/core/config/constants'

interface LimitVisitProfileModalProps {
  visible: boolean
  /**
   * Given both to the modal itself and to the cross drawn inside the card.
   */
  onDismiss: () => void
  /** Called when the member wants to complete their own profile. */
  onAccept: () => void
}

/** Tells a member with a mostly empty profile that the day's limit of visits is reached. */
export function LimitVisitProfileModal({visible, onDismiss, onAccept}: LimitVisitProfileModalProps) {
  const {getDico} = useDictionary()
  // The position of a piece decides its style: the second and fourth are bold, and the fourth is
  // also green. Whatever follows the fourth lands in `rest`, so a longer translation loses no
  // text. With fewer pieces the missing ones are undefined, which React renders as nothing.
  const [opening, requirement, between, percentage, ...rest] = splitTitleBold(
    getDico('you_must_complete_more_than_percent_for_web', {percentage: LOWEST_SCORE}),
  )
  // Repeats the line height of 22 of the surrounding text, so that the bold pieces sit on the same
  // lines.
  const strong = {lineHeight: 22, fontFamily: STYLES.FONT_WORKSANS_SB}
  return (
    <NewDesignModal visible={visible} onDismiss={onDismiss} hideCloseBtn innerStyle={styles.card}>
      <Back iconName="close" size={20} onPress={onDismiss} style={styles.close} />
      <View style={styles.content}>
        <IconInBox style={styles.icon}>
          <Icon name="IconUser" size={28} color={STYLES.ORANGE_COLOR_4} />
        </IconInBox>
        <HeadingText role="heading" textAlign="center">
          {getDico('complete_your_profile')}
        </HeadingText>
        <SmallText textAlign="center">{getDico('you_reach_limit_visit_profile_today')}</SmallText>
        <BodyText lineHeight={22} textAlign="center">
          {opening}
          <BodyText {...strong}>{requirement}</BodyText>
          {between}
          <BodyText {...strong} color={STYLES.PASTEL_GREEN_23}>
            {percentage}
          </BodyText>
          {rest}
        </BodyText>
        <SmallText textAlign="center">{getDico('it_not_spend_more_2_min')}</SmallText>
        <BtnGreen onPress={onAccept}>
          <BtnTextWhite size={16} fontFamily={STYLES.FONT_WORKSANS_B}>
            {getDico('go_to_my_profile')}
          </BtnTextWhite>
        </BtnGreen>
      </View>
    </NewDesignModal>
  )
}

const styles = StyleSheet.create({
  card: {borderRadius: 32},
  close: {alignSelf: 'flex-end', marginTop: SPACING.SPACE_24, marginRight: SPACING.SPACE_24},
  content: {gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_24, paddingBottom: SPACING.SPACE_32},
  icon: {alignSelf: 'center'},
})
