import type {StyleProp, ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Icon} from '#/app/ui/icons/Icon'
import {GestureTouchable} from './GestureTouchable'
import {Glyph, type GlyphName} from './Glyph'

interface BackProps {
  onPress?: () => void
  /** "transparent" hides the icon but keeps the button's space. */
  color?: string
  /** By default the back arrow, in its own size. */
  iconName?: GlyphName
  size?: number
  style?: StyleProp<ViewStyle>
}

/** The back or close button of headers and dialogs. */
export function Back({onPress, color = STYLES.PASTEL_GREEN_2, iconName, size = 28, style}: BackProps) {
  return (
    <GestureTouchable onPress={onPress} hitSlop={20} accessibilityLabel="icon-back" style={style}>
      {iconName ? (
        <Glyph name={iconName} size={size} color={color || STYLES.WHITE} />
      ) : (
        <Icon name="IconBackMyAccount" color={color} />
      )}
    </GestureTouchable>
  )
}
