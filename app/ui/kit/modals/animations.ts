import {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import {display} from '#/platform/display'
import {isMotionReduced} from '../primitives/reducedMotion'

interface Away {
  /** In window sizes: 1 is just outside the window, at the bottom or the right. */
  x?: number
  y?: number
  scale?: number
  fades?: boolean
}

/** Where the content of a layer enters from, and where it leaves to. */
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

/** The style of the content while `progress` runs from 0, hidden, to 1, in place. With reduced motion it only fades. */
export function useLayerAnimation(animation: LayerAnimation, progress: SharedValue<number>) {
  const {x = 0, y = 0, scale = 1, fades}: Away = isMotionReduced() ? {fades: true} : AWAY[animation]
  const {width, height} = display.window()
  return useAnimatedStyle(() => {
    const away = 1 - progress.get()
    return {
      opacity: fades ? progress.get() : 1,
      transform: [{translateX: away * x * width}, {translateY: away * y * height}, {scale: 1 - away * (1 - scale)}],
    }
  })
}
