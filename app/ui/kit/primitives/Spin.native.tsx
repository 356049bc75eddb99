import {type ReactNode, useEffect, useRef} from 'react'
import {Animated, Easing} from 'react-native'

/** Turns its children for as long as it is shown. */
export function Spin({children}: {children: ReactNode}) {
  const turn = useRef(new Animated.Value(0)).current
  useEffect(() => {
    const round = Animated.timing(turn, {toValue: 1, duration: 900, easing: Easing.linear, useNativeDriver: true})
    const rounds = Animated.loop(round)
    rounds.start()
    return () => rounds.stop()
  }, [turn])
  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']})
  return <Animated.View style={{transform: [{rotate}]}}>{children}</Animated.View>
}
