/*
 * Draws a pressable rocket whose look depends on one shared value, `launch`, between 0 and 1. An
 * effect moves it to 1 when `isBoost` is true and otherwise sets it straight back to 0. Three
 * animated styles read that value, so stars, filled rocket and outline change together without a
 * render for each frame.
 */
import {memo, useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {interpolate, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {SPACING, STYLES} from '#/app/config/theme'
import {Icon} from '#/app/ui/icons/Icon'
import {moveTo} from '../primitives/motion'
import {Touchable} from '../primitives/Touchable'

interface AnimatedRocketProps {
  /** The profile is boosted. */
  isBoost?: boolean
  showBoost?: () => void
  disabled?: boolean
  /** Looks disabled. */
  isDim?: boolean
}

const LAUNCH_DURATION = 2000

/** The boost button. Its rocket takes off when a boost begins, and stays filled while the boost lasts. */
export const AnimatedRocket = memo(function AnimatedRocket(props: AnimatedRocketProps) {
  const {isBoost, showBoost, disabled, isDim} = props
  const launch = useSharedValue(0)
  // Mounting with `isBoost` already true plays the launch too, because `launch` starts at 0.
  useEffect(() => {
    if (isBoost) moveTo(launch, 1, {duration: LAUNCH_DURATION})
    else launch.set(0)
  }, [isBoost, launch])

  // The stars reach full size at 0.8 and are gone at 0.99; at 0.4 their scale is 0.5.
  const stars = useAnimatedStyle(() => ({
    transform: [{scale: interpolate(launch.get(), [0, 0.8, 0.99], [0, 1, 0], 'clamp')}],
  }))
  const filled = useAnimatedStyle(() => ({opacity: interpolate(launch.get(), [0.7, 1], [0, 1], 'clamp')}))
  // The outline lies on top, and its white ground hides the filled rocket until it fades. At 0.85
  // it has an opacity of 0.4 and the filled one 0.5.
  const outline = useAnimatedStyle(() => ({opacity: interpolate(launch.get(), [0.7, 0.95], [1, 0], 'clamp')}))
  return (
    <Touchable
      accessibilityLabel="boost-button"
      disabled={disabled || isBoost}
      onPress={showBoost}
      style={[styles.button, isDim && styles.dim]}
    >
      <View style={styles.rocket}>
        <Animated.View style={[styles.stars, stars]}>
          <Icon name="IconRocketWithStars" />
        </Animated.View>
        <Animated.View style={[StyleSheet.absoluteFill, filled]}>
          <Icon name="IconRocketSkewFill" />
        </Animated.View>
        <Animated.View style={[styles.outline, outline]}>
          <Icon name="IconRocketSkew" />
        </Animated.View>
      </View>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  // The space between the rocket and the bell is divided equally between their touch areas.
  button: {
    margin: -10,
    marginLeft: -12,
    marginRight: SPACING.SPACE_8,
    padding: 10,
    paddingLeft: 12,
    paddingRight: SPACING.SPACE_8,
  },
  dim: {opacity: 0.35},
  rocket: {width: 24, height: 24},
  stars: {position: 'absolute', left: 2, bottom: 0},
  outline: {backgroundColor: STYLES.WHITE},
})
