import type {ReactNode} from 'react'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {useLoop} from './motion'

/** Spins its children for as long as it is shown. */
export function Spin({children}: {children: ReactNode}) {
  const turn = useLoop({duration: 900, always: true})
  const turning = useAnimatedStyle(() => ({transform: [{rotate: `${360 * turn.get()}deg`}]}))
  return <Animated.View style={turning}>{children}</Animated.View>
}
