/*
 * Renders a touchable column with a circle around the caller's icon and an optional caption
 * beneath. Circle and caption sit in the same touchable, so a press on either calls onPress. The
 * column has flex 1, so several of them in one row share its width equally.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {Touchable} from '../primitives/Touchable'
import {PrimaryText} from '../primitives/textStyles'

interface CircleButtonProps {
  onPress?: () => void
  /** The icon. */
  children?: ReactNode
  description?: string
  styleWrap?: StyleProp<ViewStyle>
  /**
   * Overrides the circle's defaults. The radius of 24 is half of the side of 48, so a side of 64
   * needs a radius of 32 to stay round.
   */
  styleWrapChildren?: StyleProp<ViewStyle>
  styleTextDescription?: StyleProp<TextStyle>
}

/** One of a row of round buttons, its caption below it. */
export function CircleButton(props: CircleButtonProps) {
  const {onPress, children, description} = props
  return (
    <Touchable onPress={onPress} style={[styles.column, props.styleWrap]}>
      <View style={[styles.circle, props.styleWrapChildren]}>{children}</View>
      {description && (
        <PrimaryText
          size={12}
          lineHeight={16}
          fontWeight="600"
          fontFamily={STYLES.FONT_MONTSERRAT_SB}
          textAlign="center"
          textTransform="uppercase"
          style={[styles.caption, props.styleTextDescription]}
        >
          {description}
        </PrimaryText>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  column: {flex: 1, alignItems: 'center'},
  circle: {
    width: 48,
    height: 48,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_2,
    backgroundColor: STYLES.WHITE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  caption: {marginTop: SPACING.SPACE_8},
})
