/*
 * Draws 48 small pieces that fall, swing and spin, driven by one shared value that runs from 0 to
 * 1. Their looks, places and timings are computed once when the module loads, so a new render
 * doesn't reshuffle them. Each piece derives its position from the shared value in an animated
 * style, without a React render per frame.
 */
import {useEffect} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {moveTo, STYLES, steady} from '#/app/ui/kit/uiKit'

const FALL_MS = 5300
const COLOURS = [
  STYLES.PASTEL_GREEN_1,
  STYLES.ORANGE_COLOR_6,
  STYLES.PINK_COLOR_1,
  STYLES.PASTEL_GREEN_14,
  STYLES.YELLOW_5,
]

/** Between 0 and 1. Increasing multiples of an irrational number spread evenly without a visible pattern. */
const scattered = (place: number, step: number) => (place * place * step) % 1

/**
 * `start` stays below 0.45 and a fall takes 0.55, so the last piece is down by the time the value
 * reaches 1. Raising one number means lowering the other. Piece 1 has `across` 0.41 and `start`
 * 0.06, and is down at about 0.61.
 */
const PIECES = Array.from({length: 48}, (_, place) => ({
  place,
  across: scattered(place, Math.SQRT2),
  start: scattered(place, Math.PI) * 0.45,
  turns: 1 + scattered(place, Math.E) * 3,
  look: {backgroundColor: COLOURS[place % COLOURS.length], ...(place % 4 === 0 && {height: 9, borderRadius: 5})},
}))

/** The fraction of the whole animation in which one piece falls. */
const FALL = 0.55

function Piece({across, start, turns, look, progress}: (typeof PIECES)[number] & {progress: SharedValue<number>}) {
  const {width, height} = useWindowDimensions()
  const falling = useAnimatedStyle(() => {
    // The clamp holds a piece 30 above the top edge before its start and 30 below the bottom edge
    // after its fall, out of sight both times.
    const way = Math.min(1, Math.max(0, (progress.get() - start) / FALL))
    const angle = way * turns * 2 * Math.PI
    return {
      transform: [
        {translateX: across * width + Math.sin(angle) * 18},
        {translateY: way * (height + 60) - 30},
        {rotate: `${angle}rad`},
        {scaleX: Math.cos(angle * 1.5)},
      ],
    }
  })
  return <Animated.View style={[styles.piece, look, falling]} />
}

/** Confetti that falls once over the whole screen. It starts by itself, or follows `progress` from 0 to 1. */
export function Confetti({progress}: {progress?: SharedValue<number>}) {
  const own = useSharedValue(0)
  useEffect(() => {
    // With a `progress` from outside, `own` stays at 0 and the caller decides when the pieces
    // fall.
    if (!progress) moveTo(own, 1, {duration: FALL_MS, easing: steady})
  }, [own, progress])
  return (
    <View aria-hidden style={styles.sky}>
      {PIECES.map(piece => (
        <Piece key={piece.place} {...piece} progress={progress ?? own} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  sky: {...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none'},
  piece: {position: 'absolute', width: 9, height: 15, borderRadius: 2},
})
