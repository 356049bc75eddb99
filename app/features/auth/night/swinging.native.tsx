/*
 * Moves its children between the two ends of a `Swing` with Reanimated. A single looping value
 * drives the opacity and both shifts, so they reach their ends together.
 */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {Easing, interpolate, useAnimatedStyle} from 'react-native-reanimated'
import {useLoop} from '#/app/ui/kit/primitives/motion'
import type {Swing} from './swinging'

const easing = Easing.inOut(Easing.quad)

function Swinging({x = [0, 0], y = [0, 0], opacity = [1, 1], duration, children}: Swing & {children: ReactNode}) {
  const way = useLoop({duration, easing, andBack: true})
  // Halfway, at 0.5, an `x` of [-5, 9] gives a shift of 2. An omitted property has two equal ends
  // and stays still.
  const place = useAnimatedStyle(() => ({
    opacity: interpolate(way.get(), [0, 1], opacity),
    transform: [{translateX: interpolate(way.get(), [0, 1], x)}, {translateY: interpolate(way.get(), [0, 1], y)}],
  }))
  return (
    <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, place]}>
      {children}
    </Animated.View>
  )
}

/** Creates a view that moves slowly back and forth. */
export const swinging =
  (swing: Swing) =>
  ({children}: {children: ReactNode}) => <Swinging {...swing}>{children}</Swinging>
