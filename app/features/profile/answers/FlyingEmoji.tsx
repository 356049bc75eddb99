/*
 * Moves one emoji along its vertical path after its own delay, and reports its id when the flight
 * has ended.
 */
import {useEffect, useEffectEvent} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {cancelAnimation, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {Icon, leaving, moveTo} from '#/app/ui/kit/uiKit'
import {EMOJI, type FlyingEmojiItem} from './useBursts'

const FLIGHT_MS = 1500

/** One emoji of a burst, flying up through the card. */
export function FlyingEmoji(props: FlyingEmojiItem & {onExit: (id: number) => void}) {
  const {id, type, delay, from, to, left, size, rotateZ} = props
  const offset = useSharedValue(from)
  // The effect does not depend on the callback, so a new onExit from the parent cannot restart a
  // flight.
  const exit = useEffectEvent(() => props.onExit(id))

  // Leaving early stops both stages: the timer if the emoji is still waiting, the animation if it
  // is already moving.
  useEffect(() => {
    const start = setTimeout(() => moveTo(offset, to, {duration: FLIGHT_MS, easing: leaving}, () => exit()), delay)
    return () => {
      clearTimeout(start)
      cancelAnimation(offset)
    }
  }, [offset, to, delay])

  // The move comes before the rotation, so a tilted emoji still flies straight up.
  const flying = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}, {rotateZ: `${rotateZ}deg`}]}))
  return (
    <Animated.View testID="flying-emoji" style={[styles.emoji, {left}, flying]}>
      <Icon name={EMOJI[type]} width={size} height={size} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({emoji: {position: 'absolute', top: 0}})
