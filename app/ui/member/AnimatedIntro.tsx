/*
 * Draws a button that opens a panel of explanation, and slides that panel in and out from the top.
 * A press on either touchable only sets `isOpen`. From it follows a progress value between 0 and
 * 1, which the animated style turns into the panel's position and visibility.
 */
import {type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import Animated, {interpolate, useAnimatedStyle} from 'react-native-reanimated'
import {SPACING, STYLES} from '#/app/config/theme'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {arriving, useMovingValue} from '#/app/ui/kit/primitives/motion'
import {Touchable, type TouchableProps} from '#/app/ui/kit/primitives/Touchable'

interface AnimatedIntroProps {
  buttonContent: ReactNode
  /**
   * Spread last onto the pill, so an `onPress` or `style` given here replaces the pill's own,
   * including the press that opens the panel.
   */
  buttonProps?: TouchableProps
  buttonStyle?: StyleProp<ViewStyle>
  /** The explanation. */
  children?: ReactNode
}

/**
 * How far the panel travels, in layout points. It isn't the panel's height, which follows from its
 * content.
 */
const PANEL = 150

/** A pill in the corner of a photo. A press on it slides an explanation down from the top. */
export function AnimatedIntro({buttonContent, buttonProps, buttonStyle, children}: AnimatedIntroProps) {
  const [isOpen, setOpen] = useState(false)
  const opening = useMovingValue(isOpen ? 1 : 0, {duration: 1000, easing: arriving})
  // Halfway, at 0.5, the panel stands at -75. It leaves the layout only at exactly 0, so it stays
  // visible during the whole way back up and can't be pressed once closed.
  const sliding = useAnimatedStyle(() => ({
    display: opening.get() ? 'flex' : 'none',
    transform: [{translateY: interpolate(opening.get(), [0, 1], [-PANEL, 0], 'clamp')}],
  }))
  return (
    <>
      <Touchable
        activeOpacity={0.9}
        hitSlop={{top: 10, left: 20, right: 20, bottom: 20}}
        aria-expanded={isOpen}
        onPress={() => setOpen(true)}
        style={[styles.pill, buttonStyle]}
        {...buttonProps}
      >
        {buttonContent}
      </Touchable>
      <Animated.View style={[styles.panel, sliding]}>
        {children}
        <Touchable activeOpacity={0.9} hitSlop={12} accessibilityLabel="close" onPress={() => setOpen(false)}>
          <Glyph name="chevron-down" style={styles.up} />
        </Touchable>
      </Animated.View>
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: SPACING.SPACE_48,
    right: SPACING.SPACE_24,
    paddingVertical: 6,
    paddingHorizontal: SPACING.SPACE_12,
    borderRadius: 1000,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 8px rgba(22, 22, 22, 0.15)',
  },
  panel: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    paddingTop: SPACING.SPACE_48,
    paddingBottom: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
    borderBottomLeftRadius: 32,
    borderBottomRightRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  up: {transform: [{rotate: '180deg'}]},
})
