/*
 * Draws three rings from one shared loop, each a third of a cycle apart, so that a new ring starts
 * while the others are still spreading.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import {useLoop} from '#/app/ui/kit/uiKit'

interface WavesProps {
  size: number
  color: string
}

const PHASES = [0, 1 / 3, 2 / 3]

/** Rings that spread from the centre of the parent. */
export function Waves(props: WavesProps) {
  const loop = useLoop({duration: 2400})
  return (
    <View pointerEvents="none" testID="waves" style={[StyleSheet.absoluteFill, styles.middle]}>
      {PHASES.map(phase => (
        <Wave key={phase} {...props} {...{loop, phase}} />
      ))}
    </View>
  )
}

function Wave({size, color, loop, phase}: WavesProps & {loop: SharedValue<number>; phase: number}) {
  const spreading = useAnimatedStyle(() => {
    // With a loop value of 0.8 and a phase of 1/3, `way` is about 0.13: opacity 0.43, scale 0.57.
    // At the end the ring is transparent, which hides its jump back to half size.
    const way = (loop.get() + phase) % 1
    return {opacity: 0.5 * (1 - way), transform: [{scale: 0.5 + way / 2}]}
  })
  const disc = {width: size, height: size, borderRadius: size / 2, backgroundColor: color}
  return <Animated.View style={[styles.wave, disc, spreading]} />
}

const styles = StyleSheet.create({
  middle: {alignItems: 'center', justifyContent: 'center'},
  wave: {position: 'absolute'},
})
