import {Animated, Easing} from 'react-native'
import {device} from '#/platform/device'

/** What comes in slows down as it arrives; what leaves speeds up. */
export const arriving = Easing.out(Easing.poly(4))
export const leaving = Easing.in(Easing.cubic)

interface Movement {
  duration: number
  easing?: (time: number) => number
  /** For colours and layout, which the phone's own animations can't change. */
  inScript?: boolean
}

/** One way for everything that moves. `then` runs unless another movement of the same value came between. */
export function moveTo(value: Animated.Value, toValue: number, movement: Movement, then?: () => void) {
  const {duration, easing = Easing.inOut(Easing.quad), inScript} = movement
  const useNativeDriver = device.native && !inScript
  Animated.timing(value, {toValue, duration, easing, useNativeDriver}).start(({finished}) => {
    if (finished) then?.()
  })
}
