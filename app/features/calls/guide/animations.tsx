/*
 * Draws the moving pictures of the tour. Each combines a timer that changes icons or a state with,
 * in two of them, a looping value that moves a finger. The durations are matched by hand, as the
 * timer and the loop don't know of each other.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {interpolate, useAnimatedStyle} from 'react-native-reanimated'
import {useInterval} from '#/app/hooks/appHooks'
import {Icon, STYLES, useLoop} from '#/app/ui/kit/uiKit'
import {CallsBox} from '../conversation/CallsBox'

/** Shows one picture after the other, in a loop. */
function useCycle<Picture>(pictures: readonly Picture[], milliseconds: number) {
  // Counts up without end; the remainder below turns it into an index.
  const [turn, setTurn] = useState(0)
  // Needs `useInterval` to run the callback of the latest render. One kept from the first render
  // would set 1 again and again.
  useInterval(() => setTurn(turn + 1), milliseconds)
  // With four pictures, turn 5 shows index 1. The list must not be empty: the remainder would be
  // NaN and the result undefined, which the `!` hides from the compiler.
  return pictures[turn % pictures.length]!
}

/**
 * At 3 seconds a picture, one round takes 12 seconds.
 */
const ASKING = [
  {name: 'IconCallGuide', color: STYLES.GRAY_COLOR_16},
  {name: 'IconCallGuide', color: STYLES.PASTEL_GREEN_1},
  {name: 'IconCallPendingGuide', color: STYLES.GRAY_COLOR_16},
  {name: 'IconCallPendingGuide', color: STYLES.PASTEL_GREEN_1},
] as const

/** A finger presses the button that requests a call. */
export function AnimatedFirst() {
  const icon = useCycle(ASKING, 3000)
  const loop = useLoop({duration: 3000})
  const tapping = useAnimatedStyle(() => {
    // Moves 5 up and to the left in the first third, stays there for the second and returns in the
    // last. At 1/6 the offset is -2.5. Starting and ending at 0 avoids a jump when the loop
    // restarts.
    const way = interpolate(loop.get(), [0, 1 / 3, 2 / 3, 1], [0, -5, -5, 0])
    return {transform: [{translateX: way}, {translateY: way}]}
  })
  return (
    <View style={styles.box}>
      <Icon {...icon} />
      <Animated.View style={[styles.finger, tapping]}>
        <Icon name="OneFinger" color={STYLES.PASTEL_GREEN_1} />
      </Animated.View>
    </View>
  )
}

/**
 * The middle picture comes twice, so the sequence swells and fades instead of dropping from the
 * fullest picture to the plain one.
 */
const RINGING = ['IconCallGuide', 'IconRecallOneGuide', 'IconRecallSecondGuide', 'IconRecallOneGuide'] as const

/** A ringing handset. */
export const AnimatedSecond = () => (
  <View style={styles.box}>
    <Icon name={useCycle(RINGING, 1000)} color={STYLES.PASTEL_GREEN_1} />
  </View>
)

/** A finger moves the switch for calls. */
export function AnimatedThird() {
  // `CallsBox` gets neither `position` nor `onMove`, so its switch and text both follow this
  // value.
  const isOn = useCycle([false, true], 2000)
  const loop = useLoop({duration: 2000, andBack: true})
  // Tilts the finger by up to 15 degrees, 7.5 at the middle of the loop; `andBack` lets it return
  // the same way.
  const rocking = useAnimatedStyle(() => ({transform: [{rotate: `${15 * loop.get()}deg`}]}))
  const icon = <Icon name={isOn ? 'IconCallWaiting' : 'IconRecallAudio'} color={STYLES.GRAY_COLOR_12} />
  return (
    <View style={styles.wide}>
      <CallsBox icon={icon} isOn={isOn} />
      <Animated.View style={[styles.onSwitch, rocking]}>
        <Icon name="OneFinger" />
      </Animated.View>
    </View>
  )
}

/**
 * The negative offsets let the finger reach 15 beyond the corner of its box.
 */
const styles = StyleSheet.create({
  box: {
    width: 92,
    height: 92,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: STYLES.PASTEL_GREEN_6,
  },
  finger: {position: 'absolute', right: -15, bottom: -15},
  wide: {alignSelf: 'stretch'},
  onSwitch: {position: 'absolute', right: 8, top: '50%'},
})
