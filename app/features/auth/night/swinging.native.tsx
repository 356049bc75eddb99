import {type ReactNode, useEffect, useRef} from 'react'
import {Animated, Easing, StyleSheet} from 'react-native'
import {isMotionReduced} from '#/app/ui/kit/primitives/reducedMotion'
import type {Swing} from './swinging'

function Swinging({children, ...swing}: Swing & {children: ReactNode}) {
  const {x = [0, 0], y = [0, 0], opacity = [1, 1], duration} = swing
  const way = useRef(new Animated.Value(0)).current

  useEffect(() => {
    if (isMotionReduced()) return
    const to = (toValue: number) =>
      Animated.timing(way, {toValue, duration, easing: Easing.inOut(Easing.quad), useNativeDriver: true})
    const movement = Animated.loop(Animated.sequence([to(1), to(0)]))
    movement.start()
    return () => movement.stop()
  }, [way, duration])

  const between = (ends: readonly [number, number]) => way.interpolate({inputRange: [0, 1], outputRange: [...ends]})
  const place = {opacity: between(opacity), transform: [{translateX: between(x)}, {translateY: between(y)}]}
  return (
    <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, place]}>
      {children}
    </Animated.View>
  )
}

/** Makes a box that goes slowly to and fro. */
export const swinging =
  (swing: Swing) =>
  ({children}: {children: ReactNode}) => <Swinging {...swing}>{children}</Swinging>
