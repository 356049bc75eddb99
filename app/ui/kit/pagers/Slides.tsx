import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {distanceTo} from './paging'
import {SwipeArea} from './SwipeArea'
import type {Pager} from './usePager'

interface SlidesProps {
  pager: Pager
  /** The size of a slide in the direction in which the carousel moves. */
  size: number
  /** Space before the current slide. */
  inset?: number
  vertical?: boolean
  inactiveScale?: number
  inactiveOpacity?: number
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  slideStyle?: StyleProp<ViewStyle>
  /** One child for each page. */
  children: ReactNode[]
}

/** The base of carousels and swiped tabs. Without a height of its own it is as high as its highest slide. */
export function Slides(props: SlidesProps) {
  const {pager, size, vertical, children} = props
  return (
    <SwipeArea pager={pager} pageSize={size} vertical={vertical} style={[styles.window, props.style]}>
      <View style={[styles.slides, !vertical && styles.row, props.contentStyle]}>
        {children.map((slide, page) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a slide is a place in the row, whatever it shows.
          <Slide key={page} {...props} page={page}>
            {slide}
          </Slide>
        ))}
      </View>
    </SwipeArea>
  )
}

function Slide(props: Omit<SlidesProps, 'children'> & {page: number; children: ReactNode}) {
  const {page, size, vertical, inset = 0, inactiveScale = 1, inactiveOpacity = 1} = props
  const {position, pages, index} = props.pager
  const stand = useAnimatedStyle(() => {
    const distance = distanceTo(page, position.get(), pages)
    const away = Math.min(1, Math.abs(distance))
    const shift = inset + distance * size
    return {
      opacity: 1 - away * (1 - inactiveOpacity),
      transform: [vertical ? {translateY: shift} : {translateX: shift}, {scale: 1 - away * (1 - inactiveScale)}],
    }
  })
  // The negative margin stacks all slides at one position. Each is then moved to its place.
  const room = vertical ? {height: size, marginBottom: -size} : {width: size, marginRight: -size}
  const isAside = page !== index
  return (
    <Animated.View style={[room, stand]}>
      <View aria-hidden={isAside} {...{inert: isAside}} style={[styles.slide, props.slideStyle]}>
        {props.children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  window: {overflow: 'hidden'},
  slides: {flexGrow: 1, flexShrink: 1},
  row: {flexDirection: 'row'},
  slide: {flexGrow: 1, flexShrink: 1},
})
