/**
 * Everything that moves does so with Reanimated, started from here. What the welcome draws must not import this file
 * in a browser, where the library would delay the first picture: it uses CSS animations (see `Spin.tsx`).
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

/** What comes in slows down as it arrives; what leaves speeds up. */
export const arriving = Easing.out(Easing.poly(4))
export const leaving = Easing.in(Easing.cubic)
export const steady = Easing.linear
const gentle = Easing.inOut(Easing.quad)

export interface Movement {
  /** In milliseconds. */
  duration?: number
  easing?: EasingFunction
  /** Also plays for a member who asked for less motion: for fades and signs of progress. Other movements jump. */
  always?: boolean
}

const DURATION = 250
const SPRING = {damping: 22, stiffness: 260, mass: 1}

const reduceMotion = (always?: boolean) => (isMotionReduced() && !always ? ReduceMotion.Always : ReduceMotion.Never)

/** Animations end on the phone's drawing thread; `then` belongs to the app's. */
const whenFinished = (then?: () => void) => (finished?: boolean) => {
  'worklet'
  if (finished && then) scheduleOnRN(then)
}

/** `then` runs on arrival, unless another movement of the same value interrupted this one. */
export function moveTo(value: SharedValue<number>, to: number, movement: Movement = {}, then?: () => void) {
  const {duration = DURATION, easing = gentle, always} = movement
  value.set(withTiming(to, {duration, easing, reduceMotion: reduceMotion(always)}, whenFinished(then)))
}

/** As `moveTo`, with a slight bounce: for what a finger has pushed or let go of. */
export function springTo(value: SharedValue<number>, to: number, then?: () => void) {
  value.set(withSpring(to, {...SPRING, reduceMotion: reduceMotion()}, whenFinished(then)))
}

/** A value that starts at `target` and moves there whenever it changes. Read it in `useAnimatedStyle`. */
export function useMovingValue(target: number, {duration, easing, always}: Movement = {}) {
  const value = useSharedValue(target)
  useEffect(() => moveTo(value, target, {duration, easing, always}), [value, target, duration, easing, always])
  return value
}

/** A value that runs from 0 to 1 again and again, or there and back. With less motion it rests at 0. */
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
