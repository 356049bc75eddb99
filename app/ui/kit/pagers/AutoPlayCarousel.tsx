/*
 * Shows slides of one size in a row or a column, with optional dots. `usePager` is given the
 * number of slides and the autoplay settings, and its one `pager` goes to both `Slides` and
 * `PageDots`, which keeps the dots in step with the slides.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {PageDots} from './PageDots'
import {Slides} from './Slides'
import {usePager} from './usePager'

interface AutoPlayCarouselProps<Item> {
  data: readonly Item[]
  renderItem: (slide: {item: Item; index: number}) => ReactNode
  width: number
  /** By default half the width. */
  height?: number
  vertical?: boolean
  loop?: boolean
  autoPlay?: boolean
  autoPlayInterval?: number
  /** "parallax": slides shrink and fade as they leave, as `modeConfig` says. */
  mode?: 'parallax'
  /**
   * Has no effect without `mode`.
   */
  modeConfig?: {scale?: number; opacity?: number}
  dot?: boolean
  dotStyle?: StyleProp<ViewStyle>
  activeDotStyle?: StyleProp<ViewStyle>
  dotContainerStyle?: StyleProp<ViewStyle>
}

/**
 * Passed only as part of the autoplay settings, so it plays no part when `autoPlay` is off.
 */
const TURN_DURATION = 1000

/** Slides of one size, which can turn by themselves. */
export function AutoPlayCarousel<Item>(props: AutoPlayCarouselProps<Item>) {
  // A `width` of 300 alone gives a height of 150. The pager's slide size is then 300, or 150 if
  // `vertical`.
  const {data, renderItem, width, height = width / 2, vertical, loop, autoPlayInterval = 2000} = props
  const autoplay = props.autoPlay ? {interval: autoPlayInterval, duration: TURN_DURATION} : undefined
  const pager = usePager({count: data.length, loop, autoplay})
  // `modeConfig` overrides the default scale: `{opacity: 0.5}` gives a scale of 0.8 and an opacity
  // of 0.5. Without `mode`, both reach `Slides` as undefined.
  const inactive = props.mode && {scale: 0.8, ...props.modeConfig}
  return (
    <View style={{width}}>
      <Slides
        pager={pager}
        size={vertical ? height : width}
        vertical={vertical}
        inactiveScale={inactive?.scale}
        inactiveOpacity={inactive?.opacity}
        style={{height}}
      >
        {data.map((item, index) => renderItem({item, index}))}
      </Slides>
      {props.dot && (
        <PageDots
          pager={pager}
          style={props.dotContainerStyle}
          roomStyle={styles.room}
          inactiveStyle={[styles.dot, props.dotStyle]}
          activeStyle={[styles.dot, props.dotStyle, styles.active, props.activeDotStyle]}
        />
      )}
    </View>
  )
}

/**
 * `active` comes after the caller's `dotStyle`, so a size set there holds for both kinds of dot,
 * but a background colour only for the inactive ones. The active colour is changed through
 * `activeDotStyle`.
 */
const styles = StyleSheet.create({
  room: {paddingHorizontal: 2.5},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: STYLES.PASTEL_GREEN_4},
  active: {backgroundColor: STYLES.PASTEL_GREEN_1},
})
