/*
 * Floats two pills of equal width, refuse on the left and accept on the right, over the parent's
 * content. The bar only reports presses. Whoever shows it sends the answer and sets `disabled`,
 * for example while an answer is running.
 */
import {StyleSheet, View} from 'react-native'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BtnTextWhite, Glyph, type GlyphName, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface InvitationAnswerBarProps {
  onAccept: () => void
  onRefuse: () => void
  /**
   * Blocks both buttons together and gives them their other colors, so one can't be pressed while
   * the other is blocked.
   */
  disabled?: boolean
  /** The distance from the bottom edge of the parent. */
  bottom: number
}

/** The buttons that refuse or accept, shown over the profile of the man who sent the invitation. */
export function InvitationAnswerBar({onAccept, onRefuse, disabled, bottom}: InvitationAnswerBarProps) {
  // With "box-none" the bar itself takes no touches, so the profile can still be scrolled or
  // pressed between and beside the pills.
  return (
    <View pointerEvents="box-none" style={[styles.bar, {bottom}]}>
      <Answer
        text="refuse"
        glyph="close"
        color={disabled ? STYLES.BLUE_COLOR_3 : STYLES.BLUE_COLOR_4}
        disabled={disabled}
        onPress={onRefuse}
      />
      <Answer
        text="accept"
        glyph="check"
        color={disabled ? STYLES.PINK_COLOR_3 : STYLES.PINK_COLOR_1}
        disabled={disabled}
        onPress={onAccept}
      />
    </View>
  )
}

interface AnswerProps {
  /**
   * Also the dictionary key of the label, so a new value needs a translation.
   */
  text: 'accept' | 'refuse'
  glyph: GlyphName
  color: string
  disabled?: boolean
  onPress: () => void
}

/**
 * `press` collects what is left, `disabled` and `onPress`, and hands both to the touchable.
 */
function Answer({text, glyph, color, ...press}: AnswerProps) {
  const {getDico} = useDictionary()
  return (
    <Touchable {...press} activeOpacity={0.85} style={[styles.pill, {backgroundColor: color}]}>
      <Glyph name={glyph} size={20} color={STYLES.WHITE} />
      <BtnTextWhite lineHeight={24}>{getDico(text)}</BtnTextWhite>
    </Touchable>
  )
}

/**
 * `minHeight` instead of a fixed height lets a pill grow when its label needs more room.
 */
const styles = StyleSheet.create({
  bar: {position: 'absolute', left: 20, right: 26, flexDirection: 'row', justifyContent: 'center', gap: 20},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    width: widthPercentageToDP(41),
    minHeight: 48,
    paddingVertical: SPACING.SPACE_12,
    borderRadius: 1000,
  },
})
