/*
 * Animates the dots from a single shared time value, from which each dot derives its own opacity
 * and scale in an animated style. The dots therefore cannot drift apart.
 */
import {View, type ViewStyle} from 'react-native'
import Animated, {interpolate, type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {useLoop} from '../primitives/motion'

const ROUND = 900
/**
 * Fractions of a round, not milliseconds.
 */
const DELAYS = [0, 1 / 6, 2 / 6]

function Dot({time, delay, look}: {time: SharedValue<number>; delay: number; look: ViewStyle}) {
  const swelling = useAnimatedStyle(() => {
    // The second dot, with a delay of 1/6, peaks at time 2/6 with opacity 1 and scale 1.2.
    // Clamping holds it at 0.4 and 0.8 outside its turn.
    const swell = interpolate(time.get() - delay, [0, 1 / 6, 2 / 6], [0, 1, 0], 'clamp')
    return {opacity: 0.4 + 0.6 * swell, transform: [{scale: 0.8 + 0.4 * swell}]}
  })
  return <Animated.View style={[look, swelling]} />
}

/** Three dots that grow one after the other. */
export function Dots({size = 8, color = STYLES.WHITE}: {size?: number; color?: string}) {
  const time = useLoop({duration: ROUND, always: true})
  const look = {width: size, height: size, borderRadius: size / 2, backgroundColor: color}
  return (
    <View style={{flexDirection: 'row', gap: size}}>
      {DELAYS.map(delay => (
        <Dot key={delay} time={time} delay={delay} look={look} />
      ))}
    </View>
  )
}
