import {LinearGradient} from 'expo-linear-gradient'
import {createContext, type ReactNode, type RefObject, useContext, useMemo, useRef} from 'react'
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {getDico} from '#/app/i18n/getDico'
import {useLoop} from '../primitives/motion'

export const SKELETON_GRAY = '#eeeeee'

const BAND_WIDTH = 120
const BAND_COLOURS = [SKELETON_GRAY, '#dedede', SKELETON_GRAY] as const

interface GradientProps {
  colors?: readonly [string, string, ...string[]]
  width?: number
}

/** The band that sweeps over the blocks. */
export const Gradient = ({colors = BAND_COLOURS, width = BAND_WIDTH}: GradientProps) => (
  <LinearGradient colors={colors} start={{x: 1, y: 0}} end={{x: 0, y: 0}} style={{flex: 1, width}} />
)

interface Sweep extends GradientProps {
  /** Runs from 0 to 1 while the band crosses the window. */
  time: SharedValue<number>
  container: RefObject<View | null>
}

const SweepContext = createContext<Sweep | null>(null)

interface ShimmerProps {
  /** The duration of one sweep, in milliseconds. */
  duration?: number
  /** For blocks of another colour, or a wider band. */
  band?: GradientProps
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Holds the blocks of a skeleton, and lets one band of light sweep over all of them. */
export function Shimmer({duration = 1500, band, style, children}: ShimmerProps) {
  const time = useLoop({duration})
  const container = useRef<View>(null)
  const sweep = useMemo(() => ({...band, time, container}), [band, time])
  return (
    <View ref={container} accessible role="progressbar" aria-label={getDico('loading')} aria-busy style={style}>
      <SweepContext value={sweep}>{children}</SweepContext>
    </View>
  )
}

/** A block of any shape. Outside a `Shimmer` it isn't animated. */
export function Placeholder({style}: {style?: StyleProp<ViewStyle>}) {
  const sweep = useContext(SweepContext)
  return sweep ? <SweptBlock {...sweep} style={style} /> : <View style={[styles.block, style]} />
}

function SweptBlock({time, container, colors, width = BAND_WIDTH, style}: Sweep & {style?: StyleProp<ViewStyle>}) {
  const block = useRef<View>(null)
  const left = useSharedValue(0)
  const way = useWindowDimensions().width + width
  // Each block draws its part of the band, so that all blocks together show one band.
  const sweeping = useAnimatedStyle(() => ({transform: [{translateX: time.get() * way - width - left.get()}]}))
  const findPlace = () => container.current && block.current?.measureLayout(container.current, x => left.set(x))
  return (
    <View ref={block} onLayout={findPlace} style={[styles.block, style]}>
      <Animated.View style={[styles.band, sweeping]}>
        <Gradient colors={colors} width={width} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {overflow: 'hidden', backgroundColor: SKELETON_GRAY},
  band: {position: 'absolute', top: 0, bottom: 0, left: 0},
})
