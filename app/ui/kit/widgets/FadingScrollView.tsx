import {LinearGradient} from 'expo-linear-gradient'
import {useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {STYLES} from '#/app/config/theme'
import {ScrollView, type ScrollViewProps} from './ScrollView'

export interface FadingScrollViewProps extends ScrollViewProps {
  /** The colour behind the content, as #RRGGBB. White by default. */
  ground?: string
  /** False where buttons scroll with the content: under a fade they would look disabled. */
  isFading?: boolean
}

/** In points. Higher than the space between two rows, so that it always covers something. */
const FADE = 72
/** The fade is complete once this much is hidden. */
const COMPLETE_AT = 32

/**
 * A `ScrollView` whose lower edge fades while there is more below. Without that, a page that happens to end between two
 * rows looks complete.
 */
export function FadingScrollView({ground = STYLES.WHITE, isFading = true, style, ...scroll}: FadingScrollViewProps) {
  const known = useRef({content: 0, shown: Infinity, scrolled: 0})
  const below = useSharedValue(0)
  const fading = useAnimatedStyle(() => ({opacity: Math.min(1, below.get() / COMPLETE_AT)}))

  function learn(news: Partial<typeof known.current>) {
    const {content, shown, scrolled} = Object.assign(known.current, news)
    below.set(Math.max(0, content - shown - scrolled))
  }

  return (
    <View style={[styles.frame, style]}>
      <ScrollView
        scrollEventThrottle={16}
        {...scroll}
        onLayout={event => {
          learn({shown: event.nativeEvent.layout.height})
          scroll.onLayout?.(event)
        }}
        onContentSizeChange={(width, height) => {
          learn({content: height})
          scroll.onContentSizeChange?.(width, height)
        }}
        onScroll={event => {
          learn({scrolled: event.nativeEvent.contentOffset.y})
          scroll.onScroll?.(event)
        }}
      />
      {isFading && (
        <Animated.View testID="fade" style={[styles.fade, fading]}>
          <LinearGradient colors={[`${ground}00`, ground]} style={StyleSheet.absoluteFill} />
        </Animated.View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {flexGrow: 1, flexShrink: 1, overflow: 'hidden'},
  fade: {position: 'absolute', bottom: 0, left: 0, right: 0, height: FADE, pointerEvents: 'none'},
})
