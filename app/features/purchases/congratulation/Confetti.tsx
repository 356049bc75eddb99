import {StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import {STYLES} from '#/app/ui/kit/uiKit'

const COLORS = [
  STYLES.YELLOW_3,
  STYLES.PASTEL_GREEN_1,
  STYLES.PINK_COLOR_1,
  STYLES.PASTEL_GREEN_14,
  STYLES.ORANGE_COLOR_2,
]

/** Between 0 and 1. The multiples of an irrational number spread evenly, and are the same at every render. */
const scatter = (place: number, by: number) => ((place + 1) * Math.sqrt(by)) % 1

/** Distances are shares of the screen, from its middle. */
const PIECES = Array.from({length: 60}, (_, place) => ({
  place,
  aside: (scatter(place, 2) - 0.5) * 1.1,
  up: scatter(place, 3) * 0.62 - 0.05,
  fall: 0.7 + scatter(place, 5) * 0.6,
  turns: (scatter(place, 7) - 0.5) * 8,
  look: {backgroundColor: COLORS[place % COLORS.length], ...(place % 3 === 0 && {height: 8, borderRadius: 4})},
}))

function Piece({aside, up, fall, turns, look, progress}: (typeof PIECES)[number] & {progress: SharedValue<number>}) {
  const {width, height} = useWindowDimensions()
  const flying = useAnimatedStyle(() => {
    const time = progress.get()
    const burst = 1 - Math.exp(-14 * time)
    return {
      opacity: Math.min(1, time * 50, (1 - time) * 5),
      transform: [
        {translateX: aside * width * burst + Math.sin(time * turns * 5) * 12},
        {translateY: (fall * time ** 1.5 - up * burst) * height},
        {rotate: `${time * turns * 360}deg`},
      ],
    }
  })
  return <Animated.View style={[styles.piece, look, flying]} />
}

/** A burst from the middle of the screen that sinks and fades as `progress` runs from 0 to 1. */
export const Confetti = ({progress}: {progress: SharedValue<number>}) => (
  <View pointerEvents="none" style={styles.sky}>
    {PIECES.map(piece => (
      <Piece key={piece.place} {...piece} progress={progress} />
    ))}
  </View>
)

const styles = StyleSheet.create({
  sky: {...StyleSheet.absoluteFill, overflow: 'hidden'},
  piece: {position: 'absolute', top: '45%', left: '50%', width: 8, height: 14, borderRadius: 2},
})
