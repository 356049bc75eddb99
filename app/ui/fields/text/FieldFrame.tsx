/*
 * Draws the box around a field from the state flags it is given; finding out about focus and
 * errors is left to the parent. The focus ring and the disabled background are chosen here, and
 * `style` comes last, so that it can override both.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'

interface FieldFrameProps {
  borderColor: string
  isFocused?: boolean
  /**
   * Only changes the colour of the focus ring. The border needs its own error colour through
   * `borderColor`.
   */
  isFaulty?: boolean
  isDisabled?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The rounded box around a field. It has the same size in all its states. */
export const FieldFrame = ({borderColor, isFocused, isFaulty, isDisabled, style, children}: FieldFrameProps) => (
  <View
    style={[
      styles.frame,
      {borderColor},
      isFocused && (isFaulty ? styles.faultyRing : styles.ring),
      isDisabled && styles.disabled,
      style,
    ]}
  >
    {children}
  </View>
)

/** The style of the text in a framed field. */
export const fieldText = {minHeight: 44, fontFamily: STYLES.FONT_WORKSANS_R, fontSize: 16, color: STYLES.BLACK}

/**
 * A shadow without offset or blur is a solid ring 3 wide outside the box. Unlike a thicker border
 * it takes no room in the layout, so focus doesn't shift the text.
 */
const ring = (color: string) => ({boxShadow: `0 0 0 3px ${hex2rgba(color, 0.35)}`})

const styles = StyleSheet.create({
  frame: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: SPACING.SPACE_16,
    borderWidth: 1,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  ring: ring(STYLES.PASTEL_GREEN_1),
  faultyRing: ring(STYLES.ERROR_COLOR_BORDER),
  disabled: {backgroundColor: STYLES.GRAY_COLOR_1},
})
