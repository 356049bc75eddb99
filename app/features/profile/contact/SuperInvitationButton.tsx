/*
 * Draws the round gold star button and the tooltip that explains it. The button keeps no state:
 * whether the tooltip shows, what a press does and how the tooltip closes come from the props.
 * While the tooltip is open, a larger star takes the button's place, and a touch on it closes the
 * tooltip instead of running `action`. The texts depend on the sex of the viewer in the store.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet, View} from 'react-native'
import {selectIsMan, selectIsWoman, splitTitleBold} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {Icon, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import {BUTTON_SIZE, RoundButton} from './RoundButton'
import {Tooltip} from './Tooltip'

export interface SuperInvitationButtonProps {
  action?: () => void
  isSuperInvitationTooltipShow?: boolean
  hideSuperInvitationTooltip?: () => void
}

/**
 * `as const` keeps this a pair, as `RoundButton` accepts exactly two colours and not a list of any
 * length.
 */
export const GOLD = ['#FFE3AA', '#E3AF47'] as const
const LARGE_STAR = 160

const WhiteStar = ({size}: {size: number}) => (
  <Icon name="IconStarSuperInvitation" width={size} height={size} color={STYLES.WHITE} secondaryColor={STYLES.WHITE} />
)

/** The screen reader's text for the star. For a woman it is a Super Like. */
export function useStarHint() {
  const {getDico} = useDictionary()
  return getDico(useAppSelector(selectIsMan) ? 'send_a_super_invitation' : 'title_4_super_invitation')
}

export function SuperInvitationButton(props: SuperInvitationButtonProps) {
  const hint = useStarHint()
  // Positioned absolutely, so it can be larger than the button-sized box in which `Tooltip` puts
  // it without changing that box.
  const star = (
    <View style={styles.largeStar}>
      <Icon name="IconStarSuper" />
    </View>
  )
  return (
    <Tooltip
      visible={props.isSuperInvitationTooltipShow}
      onClose={props.hideSuperInvitationTooltip}
      content={<TooltipSuperInvitation />}
      highlight={star}
      overhang={BUTTON_SIZE / 2}
    >
      <RoundButton
        colors={GOLD}
        accessibilityLabel="super-invitation"
        accessibilityHint={hint}
        onPress={() => props.action?.()}
      >
        <WhiteStar size={38} />
      </RoundButton>
    </Tooltip>
  )
}

export function TooltipSuperInvitation() {
  const {getDico} = useDictionary()
  const isWoman = useAppSelector(selectIsWoman)
  // Only the second part is bold. All further parts go into `after`, so no text is lost if the
  // split yields more than three.
  const [before, bold, ...after] = splitTitleBold(
    getDico(isWoman ? 'super_invitation_guide_for_women' : 'super_invitation_guide'),
  )
  return (
    <>
      <LinearGradient colors={[STYLES.YELLOW_5, STYLES.YELLOW_7]} style={styles.badge}>
        <View>
          <WhiteStar size={10} />
        </View>
      </LinearGradient>
      <SmallText lineHeight={18} style={styles.text}>
        {before}
        <SmallText lineHeight={18} fontFamily={STYLES.FONT_WORKSANS_SB}>
          {bold}
        </SmallText>
        {after}
      </SmallText>
    </>
  )
}

/**
 * `left` is (64 - 160) / 2 = -48, so a star 160 wide extends 48 beyond the button on both sides
 * and stays centred.
 */
const styles = StyleSheet.create({
  largeStar: {position: 'absolute', left: (BUTTON_SIZE - LARGE_STAR) / 2, bottom: -45},
  badge: {width: 20, height: 20, alignItems: 'center', justifyContent: 'center', borderRadius: 10},
  text: {flex: 1},
})
