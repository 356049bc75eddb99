/**
 * All animations run with Reanimated and are started from here. The exception is what the welcome screen draws: in a
 * browser the library would delay the first picture, so it uses CSS animations (see `Spin.tsx`) and must not import
 * this file.
 */
import {useEffect} from 'react'
import {
  cancelAnimation,
  Easing,
  type EasingFunction,
  ReduceMotion,
  type SharedValue,
  useSharedValue,
  withRepeat,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {isMotionReduced} from './reducedMotion'

/** Easings: what enters slows down as it arrives, and what leaves speeds up. */
export const arriving = Easing.out(Easing.poly(4))
export const leaving = Easing.in(Easing.cubic)
export const steady = Easing.linear
const gentle = Easing.inOut(Easing.quad)

export interface Movement {
  /** In milliseconds. */
  duration?: number
  easing?: EasingFunction
  /** Also plays with reduced motion: for fades and progress indicators. Other movements jump to their end. */
  always?: boolean
}

const DURATION = 250
const SPRING = {damping: 22, stiffness: 260, mass: 1}

const reduceMotion = (always?: boolean) => (isMotionReduced() && !always ? ReduceMotion.Always : ReduceMotion.Never)

/** Animations end on the UI thread, but `then` must run on the JavaScript thread. */
const whenFinished = (then?: () => void) => (finished?: boolean) => {
  'worklet'
  if (finished && then) scheduleOnRN(then)
}

/** `then` is called on arrival, unless another movement of the same value interrupted this one. */
export function moveTo(value: SharedValue<number>, to: number, movement: Movement = {}, then?: () => void) {
  const {duration = DURATION, easing = gentle, always} = movement
  value.set(withTiming(to, {duration, easing, reduceMotion: reduceMotion(always)}, whenFinished(then)))
}

/** As `moveTo`, with a slight bounce: for elements that a finger has pushed or released. */
export function springTo(value: SharedValue<number>, to: number, then?: () => void) {
  value.set(withSpring(to, {...SPRING, reduceMotion: reduceMotion()}, whenFinished(then)))
}

/** A value that starts at `target` and moves there whenever it changes. Read it in `useAnimatedStyle`. */
export function useMovingValue(target: number, {duration, easing, always}: Movement = {}) {
  const value = useSharedValue(target)
  useEffect(() => moveTo(value, target, {duration, easing, always}), [value, target, duration, easing, always])
  return value
}

/** A value that runs from 0 to 1 repeatedly, or with `andBack` to 1 and back. With reduced motion it stays at 0. */
export function useLoop({duration = DURATION, easing = steady, always, andBack}: Movement & {andBack?: boolean}) {
  const value = useSharedValue(0)
  useEffect(() => {
    if (isMotionReduced() && !always) return
    const round = withTiming(1, {duration, easing, reduceMotion: ReduceMotion.Never})
    value.set(0)
    value.set(withRepeat(round, -1, andBack, undefined, ReduceMotion.Never))
    return () => cancelAnimation(value)
  }, [value, duration, easing, always, andBack])
  return value
}
