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

/** So near the end, the bar that stands there is in sight. */
const END_ZONE = 180
const SHOWING = {duration: 350, easing: Easing.ease}
const HIDING = {duration: 100}
const IS_BROWSER = !device.native

function isInEndZone({layoutMeasurement, contentOffset, contentSize}: NativeScrollEvent) {
  'worklet'
  return layoutMeasurement.height + contentOffset.y >= contentSize.height - END_ZONE
}

/** A browser's keyboard would still reach a button that has only been moved away. */
function reachable(shown: number) {
  'worklet'
  return IS_BROWSER ? {visibility: shown ? 'visible' : 'hidden'} : {}
}

/**
 * The action bar that floats over a profile. On arrival only the super invitation floats; the other buttons come once
 * the profile was read to its end. All give way while it scrolls. `lift` is the bar's distance from the bottom edge at
 * the top, where the profile has room for it. Further down it stands lower, on a ground behind which the words end.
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
