/*
 * Draws a label and content at the left and a switch at the right, with an optional line and an
 * optional distance above or below. The row keeps no state: `value` goes into the switch and
 * `onChange` gets the new one, so the switch stays in step only if the caller stores what it
 * receives and passes it back.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {SwitchComponent} from '../../kit/primitives/SwitchComponent'
import {PrimaryText} from '../../kit/primitives/textStyles'

interface SwitcherProps {
  label?: string
  /** Shown below the label. */
  content?: ReactNode
  /**
   * A missing value counts as off.
   */
  value?: boolean
  onChange?: (value: boolean) => void
  /** The side on which the row has a line. `margin` is the side on which it keeps a distance. */
  border?: 'top' | 'bottom'
  margin?: 'top' | 'bottom'
  /**
   * Applied last, so it can override the row's own padding, line and margin.
   */
  containerStyle?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
  /**
   * Has an effect only when `content` is a string.
   */
  contentStyle?: StyleProp<TextStyle>
}

const OFF_TRACK = 'rgba(0, 0, 0, 0.3)'

/** A row with a switch. It belongs to no form: the caller holds its value. */
export function Switcher({label, content, value, onChange, border, margin, ...looks}: SwitcherProps) {
  // A string needs a text component around it, while any other node is placed as it is. The switch
  // is named after the label, or after the content if that is text: no label and the content
  // 'News' give `switch-News`.
  const isText = typeof content === 'string'
  return (
    <View style={[styles.row, border && BORDERS[border], margin && MARGINS[margin], looks.containerStyle]}>
      <View style={styles.texts}>
        {Boolean(label) && (
          <PrimaryText fontFamily={STYLES.FONT_WORKSANS_SB} size={14} lineHeight={20} style={looks.labelStyle}>
            {label}
          </PrimaryText>
        )}
        {isText ? (
          <PrimaryText size={14} lineHeight={20} color={STYLES.GRAY_COLOR_2} style={looks.contentStyle}>
            {content}
          </PrimaryText>
        ) : (
          content
        )}
      </View>
      <SwitchComponent
        accessibilityLabel={`switch-${label ?? (isText ? content : '')}`}
        value={Boolean(value)}
        onValueChange={onChange}
        renderActiveText={false}
        renderInActiveText={false}
        circleSize={24}
        barHeight={28}
        switchWidthMultiplier={2}
        circleBorderWidth={0}
        backgroundActive={STYLES.PASTEL_GREEN_7}
        backgroundInactive={OFF_TRACK}
        circleActiveColor={STYLES.PASTEL_GREEN_1}
        circleInActiveColor={STYLES.WHITE}
      />
    </View>
  )
}

/**
 * The keys are the values of `border` and `margin`, so each prop picks its style directly. The
 * line's colour comes from `styles.row`.
 */
const BORDERS = StyleSheet.create({top: {borderTopWidth: 1}, bottom: {borderBottomWidth: 1}})
const MARGINS = StyleSheet.create({top: {marginTop: SPACING.SPACE_8}, bottom: {marginBottom: SPACING.SPACE_8}})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_16,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_12,
    borderColor: STYLES.PASTEL_GREEN_5,
  },
  texts: {flex: 1, gap: 2},
})
