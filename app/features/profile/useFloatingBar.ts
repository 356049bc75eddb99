import {useEffect} from 'react'
import type {NativeScrollEvent} from 'react-native'
import {
  Easing,
  interpolate,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import {device} from '#/platform/device'

/** This close to the end, the fixed bar at the end of the profile is visible. */
const END_ZONE = 180
const SHOWING = {duration: 350, easing: Easing.ease}
const HIDING = {duration: 100}
const IS_BROWSER = !device.native

function isInEndZone({layoutMeasurement, contentOffset, contentSize}: NativeScrollEvent) {
  'worklet'
  return layoutMeasurement.height + contentOffset.y >= contentSize.height - END_ZONE
}

/** Hides moved buttons from the keyboard in browsers, where they could still be focused. */
function reachable(shown: number) {
  'worklet'
  return IS_BROWSER ? {visibility: shown ? 'visible' : 'hidden'} : {}
}

/**
 * The action bar that floats over a profile. At first only the super invitation is shown; the other buttons appear once
 * the member has scrolled to the end. All are hidden during scrolling. `lift` is the bar's distance from the bottom
 * edge while the profile is at its top, `lowLift` the distance further down, where the bar has a background.
 */
export function useFloatingBar({
  uuid,
  isPaused,
  lift,
  lowLift,
}: {
  uuid: number
  isPaused: boolean
  lift: number
  lowLift: number
}) {
  const isShown = useSharedValue(true)
  const isEndReached = useSharedValue(false)
  const isScrolled = useSharedValue(false)
  const follow = (shows: boolean) => {
    'worklet'
    return withTiming(shows ? 1 : 0, shows ? SHOWING : HIDING)
  }
  const isMidBtnFloating = useDerivedValue(() => follow(isShown.get()))
  const isFloating = useDerivedValue(() => follow(isShown.get() && isEndReached.get()))

  useEffect(() => {
    if (!uuid) return
    isEndReached.set(false)
    isShown.set(true)
  }, [uuid, isEndReached, isShown])

  const giveWay = ({contentOffset}: NativeScrollEvent) => {
    'worklet'
    if (contentOffset.y >= 0) isShown.set(false)
  }
  const comeBack = (event: NativeScrollEvent) => {
    'worklet'
    if (event.contentOffset.y <= 0 || (isEndReached.get() && !isInEndZone(event))) isShown.set(true)
  }
  const onScroll = useAnimatedScrollHandler({
    onScroll(event) {
      isScrolled.set(event.contentOffset.y > 0)
      if (isPaused) return
      if (event.contentOffset.y <= 0) isShown.set(true)
      else if (isInEndZone(event)) {
        isShown.set(false)
        isEndReached.set(true)
      }
    },
    onBeginDrag: giveWay,
    onMomentumBegin: giveWay,
    onEndDrag: comeBack,
    onMomentumEnd: comeBack,
  })

  const containerStyle = useAnimatedStyle(() => ({
    transform: [
      {translateY: interpolate(isMidBtnFloating.get(), [0, 1], [200, isScrolled.get() ? -lowLift : -lift], 'clamp')},
    ],
  }))
  const buttonStyle = useAnimatedStyle(() => ({
    ...reachable(isFloating.get()),
    opacity: isFloating.get(),
    transform: [{translateY: interpolate(isFloating.get(), [0, 1], [300, 0], 'clamp')}],
  }))
  const midBtnStyle = useAnimatedStyle(() => ({
    ...reachable(isMidBtnFloating.get()),
    opacity: isMidBtnFloating.get(),
    transform: [{scale: isMidBtnFloating.get()}],
  }))

  const groundStyle = useAnimatedStyle(() => {
    const shown = isScrolled.get() ? isFloating.get() : 0
    return {
      ...reachable(shown),
      opacity: shown,
      transform: [{translateY: interpolate(shown, [0, 1], [300, 0], 'clamp')}],
    }
  })

  return {onScroll, containerStyle, groundStyle, buttonStyle, midBtnStyle}
}
