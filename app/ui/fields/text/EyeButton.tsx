/*
 * Draws a round icon button that acts as a switch for showing a password, without keeping that
 * state itself: the parent passes `isOpen` and `icon`, and updates them after `onPress`.
 */
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Icon} from '#/app/ui/icons/Icon'
import type {IconName} from '#/app/ui/icons/iconSet'
import {HighlightTouchable} from '#/app/ui/kit/primitives/Touchable'

interface EyeButtonProps {
  /**
   * Not derived from `isOpen`, so the parent must change the two together.
   */
  icon: IconName
  /** The password is visible. */
  isOpen: boolean
  color?: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** Shows a password, and hides it again. */
export const EyeButton = ({icon, isOpen, color = STYLES.LIGHT_GRAY, onPress, style}: EyeButtonProps) => (
  <HighlightTouchable
    underlayColor="rgba(0,0,0,0.4)"
    role="switch"
    aria-checked={isOpen}
    accessibilityLabel="eye-icon"
    hitSlop={2}
    onPress={onPress}
    style={[styles.button, style]}
  >
    <Icon name={icon} size={24} color={color} />
  </HighlightTouchable>
)

/**
 * The radius is half of the side, which makes the button a circle.
 */
const styles = StyleSheet.create({
  button: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
})
