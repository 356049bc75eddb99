/*
 * Lays out a floating row of round-ended buttons: one pill with the reactions, then reply and
 * report if the caller allows them. It keeps no state; a press is handed to the matching callback.
 * The row is absolutely positioned and hangs below its container, and `box-none` lets presses in
 * its gaps reach what lies behind while the buttons still work.
 */
import {StyleSheet, View} from 'react-native'
import {responsiveFontWidth, widthPercentageToDP} from '#/app/helpers/appUtils'
import {BaseText, FeelingIcons, Glyph, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {centred, circle, lifted} from './bubbleStyles'

interface RowOptionsProps {
  canReply: boolean
  canReport: boolean
  /**
   * Hangs the row 20 below the container's bottom edge instead of 50.
   */
  isLast: boolean
  /** The current reaction to the message. */
  feeling?: string
  /**
   * Also called when the current reaction is pressed again, so the caller decides what that means.
   */
  onFeeling: (name: string) => void
  onReply: () => void
  onReport: () => void
}

/**
 * Serves as height and as least width, and half of it as corner radius, so a pill with a single
 * sign is a circle.
 */
const HEIGHT = widthPercentageToDP(12)
const SIGN = responsiveFontWidth(5)

/** The options below a message of the partner: the reactions, reply and report. */
export const RowOptions = (props: RowOptionsProps) => (
  <View pointerEvents="box-none" style={[styles.menu, {bottom: props.isLast ? -20 : -50}]}>
    <View style={[styles.pill, styles.feelings]}>
      {FeelingIcons.map(({name, emoji}) => (
        <Touchable
          key={name}
          accessibilityLabel={name}
          onPress={() => props.onFeeling(name)}
          style={[styles.feeling, name === props.feeling && styles.chosen]}
        >
          <BaseText style={{fontSize: SIGN}}>{emoji}</BaseText>
        </Touchable>
      ))}
    </View>
    {props.canReply && (
      <Touchable accessibilityLabel="reply-message" onPress={props.onReply} style={styles.pill}>
        <Glyph name="reply" size={SIGN} color={STYLES.GRAY_TEXT} />
      </Touchable>
    )}
    {props.canReport && (
      <Touchable accessibilityLabel="report-message" onPress={props.onReport} style={styles.pill}>
        <Glyph name="flag" size={SIGN} color={STYLES.GRAY_TEXT} />
      </Touchable>
    )}
  </View>
)

const styles = StyleSheet.create({
  menu: {position: 'absolute', left: 26, right: 0, flexDirection: 'row', flexWrap: 'wrap', gap: 4},
  pill: {
    ...lifted,
    ...centred,
    height: HEIGHT,
    minWidth: HEIGHT,
    borderRadius: HEIGHT / 2,
    boxShadow: '0 4px 16px rgba(59, 105, 119, 0.24)',
  },
  feelings: {flexDirection: 'row', paddingHorizontal: 6},
  feeling: circle(widthPercentageToDP(8.4)),
  chosen: {backgroundColor: STYLES.PASTEL_GREEN_5},
})
