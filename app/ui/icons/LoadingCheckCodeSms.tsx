import {StyleSheet} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {Line} from 'react-native-svg'
import {useLoop} from '../kit/primitives/motion'
import {drawing, type IconProps} from './drawing'

const TURN = 3000
const DARK = '#536A76'
const SHADES = [DARK, '#7C8F99', ...Array(3).fill('#A3B1B8'), ...Array(3).fill('#C3CDD2'), ...Array(3).fill('#DEE4E7')]

/** Eleven spokes, the darkest at one o'clock and each further one paler. Two o'clock is left out. */
const Ring = drawing({
  width: 24,
  height: 24,
  unscaled: true,
  art: SHADES.map((shade, place) => (
    <Line
      // biome-ignore lint/suspicious/noArrayIndexKey: the spokes never change places
      key={place}
      x1={12}
      y1={0.75}
      x2={12}
      y2={4.35}
      stroke={shade}
      strokeWidth={1.45}
      strokeLinecap="round"
      transform={`rotate(${30 - place * 30} 12 12)`}
    />
  )),
})

/** Spins while a code is being checked. One turn takes `duration` milliseconds. */
export function LoadingCheckCodeSms({duration, style, ...props}: IconProps) {
  const turn = useLoop({duration: duration || TURN, always: true})
  const turning = useAnimatedStyle(() => ({transform: [{rotate: `${360 * turn.get()}deg`}]}))
  return (
    <Animated.View style={[styles.ring, style ?? turning]}>
      <Ring {...props} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ring: {alignSelf: 'center'}})
