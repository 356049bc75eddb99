import type {ReactNode} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'
import {isMotionReduced} from '#/app/ui/kit/primitives/reducedMotion'

/** Where something is at either end of its way, in layout points, and how much of it is seen there. */
export interface Swing {
  x?: readonly [number, number]
  y?: readonly [number, number]
  opacity?: readonly [number, number]
  /** From end to end, in milliseconds. */
  duration: number
}

/** Makes a box that goes slowly to and fro. The browser moves it alone, so the app stays free for the member. */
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
