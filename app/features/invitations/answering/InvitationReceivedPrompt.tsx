/*
 * Draws a panel along the bottom edge that names the sender and offers two ways on: skip to the
 * next profile, or view the invitation. Its height depends on the text and on the space kept free
 * below, so it is measured after layout and reported to the parent. The panel keeps no state of
 * its own.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet, View} from 'react-native'
import {BAR, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BtnTextWhite, Glyph, Icon, Row, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface InvitationReceivedPromptProps {
  name?: string
  onSkip: () => void
  onView: () => void
  /**
   * The space to keep free below the buttons. At 60 the padding is 60 plus `SPACE_24`; at 0
   * `BAR.corner` takes the place of the 60.
   */
  bottomInfoHeight: number
  /** Called with the height of the panel, so that the profile can leave space for it. */
  setHeight: (height: number) => void
}

/** The panel about an invitation in the feed, shown over the profile of the man who sent it. */
export function InvitationReceivedPrompt(props: InvitationReceivedPromptProps) {
  // The empty default keeps the word "undefined" out of the sentence when the sender has no name.
  const {name = '', bottomInfoHeight} = props
  const {getDico} = useDictionary()
  // A layout with height 0 is not reported, so the parent keeps the last real height. A change in
  // the text or the padding that alters the height leads to a new report.
  return (
    <View
      onLayout={({nativeEvent: {layout}}) => layout.height && props.setHeight(layout.height)}
      style={[styles.panel, {paddingBottom: (bottomInfoHeight || BAR.corner) + SPACING.SPACE_24}]}
    >
      <BtnTextWhite lineHeight={20} style={styles.text}>
        {getDico('x_sent_you_invitation', {name})}
      </BtnTextWhite>
      <Row style={styles.buttons}>
        <Touchable accessibilityLabel="skip" accessibilityHint={getDico('view_next_profile')} onPress={props.onSkip}>
          <LinearGradient colors={['#79BFE2', '#1D83B7']} style={[styles.button, styles.skip]}>
            <Glyph name="close" size={24} color={STYLES.WHITE} />
          </LinearGradient>
        </Touchable>
        <Touchable onPress={props.onView} style={styles.wide}>
          <LinearGradient colors={[STYLES.PINK_COLOR_1, '#E4739F']} style={[styles.button, styles.view]}>
            <Icon name="IconHeart" width={24} height={24} color={STYLES.WHITE} />
            <BtnTextWhite numberOfLines={2} style={styles.label}>
              {getDico('see_invite')}
            </BtnTextWhite>
          </LinearGradient>
        </Touchable>
      </Row>
    </View>
  )
}

/**
 * The round skip button has a fixed width of 48 and `wide` takes the rest of the row. `label` may
 * shrink, so a long translation wraps to its two lines instead of running out of the button.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: SPACING.SPACE_24,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: 'rgb(42, 75, 85)',
  },
  text: {marginHorizontal: SPACING.SPACE_24, marginBottom: SPACING.SPACE_24},
  buttons: {gap: SPACING.SPACE_24, marginHorizontal: widthPercentageToDP(13)},
  button: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 48, borderRadius: 24},
  skip: {width: 48},
  wide: {flex: 1},
  view: {gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16},
  label: {flexShrink: 1},
})
