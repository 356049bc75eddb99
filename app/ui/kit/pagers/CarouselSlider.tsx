import isEqual from 'fast-deep-equal/react'
import {type ReactNode, useEffect, useEffectEvent, useRef, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {display} from '#/platform/display'
import {Touchable} from '../primitives/Touchable'
import {PageDots} from './PageDots'
import {Slides} from './Slides'
import {type Thumbnail, Thumbnails} from './Thumbnails'
import {type Pager, usePager} from './usePager'

interface ControlsProps {
  renderPrev?: (enabled: boolean) => ReactNode
  renderNext?: (enabled: boolean) => ReactNode
  /** "Next" is disabled on this many slides at the end. */
  disableNextThreshold?: number
  navContainerStyle?: StyleProp<ViewStyle>
}

interface CarouselSliderProps<Item> extends ControlsProps {
  data: readonly Item[]
  renderItem: (slide: {item: Item; index: number}) => ReactNode
  /** The slide shown first. */
  index?: number
  /** The width of a slide. By default that of the visible area. */
  itemWidth?: number
  itemHeight?: number
  /**
   * The width of the visible area. A horizontal carousel is as high as its slides or its container, up to
   * `sliderHeight`.
   */
  sliderWidth?: number
  sliderHeight?: number
  vertical?: boolean
  activeSlideAlignment?: 'start' | 'center'
  inactiveSlideScale?: number
  inactiveSlideOpacity?: number
  autoplay?: boolean
  autoplayDelay?: number
  autoplayInterval?: number
  /** When `data` changes, the carousel returns to its first slide, unless it has an `index`. */
  isChangedDataWhenRunSlide?: boolean
  dot?: boolean
  /** Shows the buttons "previous" and "next", over the slides or, with `bottomNav`, below them. */
  nav?: boolean
  bottomNav?: boolean
  /** The buttons over the slides are hidden once the carousel turns to one of these slides. */
  hideNavIndex?: readonly (number | undefined)[]
  /** Shows a strip of thumbnails, from the items' `id`, `url` and `state`. */
  asyncNav?: boolean
  /** Marks refused photos in the strip. */
  isMyProfil?: boolean
  containerStyle?: StyleProp<ViewStyle>
  containerCustomStyle?: StyleProp<ViewStyle>
  contentContainerCustomStyle?: StyleProp<ViewStyle>
  slideStyle?: StyleProp<ViewStyle>
  asyncnavStyle?: StyleProp<ViewStyle>
  dotContainerStyle?: StyleProp<ViewStyle>
  customDotContainerStyle?: StyleProp<ViewStyle>
  dotStyle?: StyleProp<ViewStyle>
  inactiveDotStyle?: StyleProp<ViewStyle>
}

/** A carousel that can show parts of the neighbouring slides, with arrows, dots and thumbnails. */
export function CarouselSlider<Item>(props: CarouselSliderProps<Item>) {
  const {data, renderItem, vertical, sliderWidth = display.window().width, sliderHeight, itemHeight} = props
  const {autoplayDelay = 1000, autoplayInterval = 3000, inactiveSlideScale = 0.9, inactiveSlideOpacity = 0.7} = props
  const [isNavHidden, setNavHidden] = useState(false)
  const pager = usePager({
    count: data.length,
    first: props.index,
    autoplay: props.autoplay ? {delay: autoplayDelay, interval: autoplayInterval} : undefined,
    onTurn: page => setNavHidden(Boolean(props.hideNavIndex?.includes(page))),
  })

  const shown = useRef(data)
  const take = useEffectEvent((next: readonly Item[]) => {
    if (props.isChangedDataWhenRunSlide && !props.index && !isEqual(shown.current, next)) pager.goTo(0)
    shown.current = next
  })
  useEffect(() => take(data), [data])

  const room = vertical ? (sliderHeight ?? itemHeight ?? sliderWidth) : sliderWidth
  const size = (vertical ? itemHeight : props.itemWidth) ?? room
  const area = vertical ? {height: room} : {...styles.flexible, height: itemHeight, maxHeight: sliderHeight}
  const controls = props.nav && data.length > 1 && <Controls {...props} pager={pager} />
  return (
    <View style={props.containerStyle}>
      {!props.bottomNav && !isNavHidden && controls}
      <Slides
        pager={pager}
        size={size}
        inset={props.activeSlideAlignment === 'center' ? (room - size) / 2 : 0}
        vertical={vertical}
        inactiveScale={Math.min(1, inactiveSlideScale)}
        inactiveOpacity={inactiveSlideOpacity}
        style={[{width: sliderWidth}, area, props.containerCustomStyle]}
        contentStyle={props.contentContainerCustomStyle}
        slideStyle={props.slideStyle}
      >
        {data.map((item, index) => renderItem({item, index}))}
      </Slides>
      {props.dot && (
        <PageDots
          pager={pager}
          style={props.dotContainerStyle}
          roomStyle={[styles.dotRoom, props.customDotContainerStyle]}
          activeStyle={[styles.dot, styles.activeDot, props.dotStyle]}
          inactiveStyle={[styles.dot, props.inactiveDotStyle]}
        />
      )}
      {props.asyncNav && (
        <Thumbnails
          pager={pager}
          photos={data as readonly Thumbnail[]}
          marksRefused={props.isMyProfil}
          style={props.asyncnavStyle}
        />
      )}
      {props.bottomNav && controls}
    </View>
  )
}

function Controls({pager, disableNextThreshold = 1, ...props}: ControlsProps & {pager: Pager}) {
  const hasPrevious = pager.index > 0
  const hasNext = pager.index < pager.pages.count - disableNextThreshold
  return (
    <View pointerEvents="box-none" style={[styles.controls, props.navContainerStyle]}>
      <Touchable
        accessibilityLabel="previous-slide"
        hitSlop={12}
        disabled={!hasPrevious}
        onPress={() => pager.step(-1)}
      >
        {props.renderPrev?.(hasPrevious)}
      </Touchable>
      <Touchable accessibilityLabel="next-slide" hitSlop={12} disabled={!hasNext} onPress={() => pager.step(1)}>
        {props.renderNext?.(hasNext)}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  flexible: {flexGrow: 1, flexShrink: 1},
  controls: {zIndex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  dotRoom: {paddingHorizontal: 5},
  dot: {width: 4, height: 4, borderRadius: 2, backgroundColor: '#D6D6D6'},
  activeDot: {width: 15, backgroundColor: STYLES.GREEN},
})
