import type {Animated} from 'react-native'
import {display} from '#/platform/display'
import {isMotionReduced} from '../primitives/reducedMotion'

interface Away {
  /** In windows: 1 is just outside, below or to the right. */
  x?: number
  y?: number
  scale?: number
  fades?: boolean
}

/** Where the content of a layer comes from or goes to. */
const AWAY = {
  slideInUp: {y: 1},
  slideOutDown: {y: 1},
  slideInDown: {y: -1},
  slideOutUp: {y: -1},
  slideInLeft: {x: -1},
  slideOutLeft: {x: -1},
  slideInRight: {x: 1},
  slideOutRight: {x: 1},
  fadeIn: {fades: true},
  fadeOut: {fades: true},
  fadeInUp: {y: 0.1, fades: true},
  fadeOutDown: {y: 0.1, fades: true},
  fadeInDown: {y: -0.1, fades: true},
  fadeOutUp: {y: -0.1, fades: true},
  zoomIn: {scale: 0.9, fades: true},
  zoomOut: {scale: 0.9, fades: true},
  bounceIn: {scale: 0.7, fades: true},
  bounceOut: {scale: 0.7, fades: true},
} satisfies Record<string, Away>

export type LayerAnimation = keyof typeof AWAY

/** How the content stands while `progress` runs from 0, away, to 1, in its place. */
export function standOf(animation: LayerAnimation, progress: Animated.Value) {
  const away: Away = isMotionReduced() ? {fades: true} : AWAY[animation]
  const {width, height} = display.window()
  const from = (start: number, end = 0) => progress.interpolate({inputRange: [0, 1], outputRange: [start, end]})
  return {
    opacity: away.fades ? from(0, 1) : 1,
    transform: [
      {translateX: from((away.x ?? 0) * width)},
      {translateY: from((away.y ?? 0) * height)},
      {scale: from(away.scale ?? 1, 1)},
    ],
  }
}
