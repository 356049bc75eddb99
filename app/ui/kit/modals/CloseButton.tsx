/*
 * Wraps a glyph in a touch target that reaches 20 beyond each edge, so an unpadded glyph of size
 * 24 responds across 64.
 */
import type {StyleProp, ViewStyle} from 'react-native'
import {Glyph, type GlyphName} from '../primitives/Glyph'
import {Touchable} from '../primitives/Touchable'

interface CloseButtonProps {
  onPress?: () => void
  name?: GlyphName
  size: number
  color: string
  style?: StyleProp<ViewStyle>
}

export const CloseButton = ({onPress, name = 'close', size, color, style}: CloseButtonProps) => (
  <Touchable onPress={onPress} hitSlop={20} accessibilityLabel="close" style={style}>
    <Glyph name={name} size={size} color={color} />
  </Touchable>
)
