import type {ReactNode} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'
import {isMotionReduced} from '#/app/ui/kit/primitives/reducedMotion'

/** The positions at both ends of the movement, in layout points, and the opacity there. */
export interface Swing {
  x?: readonly [number, number]
  y?: readonly [number, number]
  opacity?: readonly [number, number]
  /** The time from one end to the other, in milliseconds. */
  duration: number
}

/** Creates a view that moves slowly back and forth. It is a CSS animation, so it doesn't slow down the app. */
export function swinging({x = [0, 0], y = [0, 0], opacity = [1, 1], duration}: Swing) {
  const at = (end: 0 | 1) => ({transform: `translate(${x[end]}px, ${y[end]}px)`, opacity: opacity[end]})
  const movement = {
    animationKeyframes: {from: at(0), to: at(1)},
    animationDuration: `${duration}ms`,
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  }
  const {moving} = StyleSheet.create({moving: movement as ViewStyle})
  return ({children}: {children: ReactNode}) => (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, !isMotionReduced() && moving]}>
      {children}
    </View>
  )
}
