import {type ComponentType, cloneElement, createElement, type ReactElement, useState} from 'react'
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import Animated, {interpolate, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {SPACING, STYLES} from '#/app/config/theme'

interface ListProps {
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
  onContentSizeChange?: (width: number, height: number) => void
  onLayout?: (event: LayoutChangeEvent) => void
}

interface CustomScrollBarProps<Props extends object> {
  /** The component of the list, with its props. Alternatively the list is passed as the child. */
  target?: ComponentType<Props>
  targetProps?: Props
  children?: ReactElement<ListProps>
  /** The style of the scroll bar. */
  customScrollBar?: StyleProp<ViewStyle>
  displayIndicator?: boolean
  customWrapStyle?: StyleProp<ViewStyle>
  /** Called when a finger or the mouse button goes down and up. The list still handles the touch. */
  onTouch?: (isDown: boolean) => void
}

const SHORTEST = 24

/** A list with a scroll bar of its own, for short lists in which it would not be visible that there is more. */
export function CustomScrollBar<Props extends object>(props: CustomScrollBarProps<Props>) {
  const {target, targetProps, customScrollBar, displayIndicator, customWrapStyle, onTouch} = props
  const list = (target ? createElement(target, targetProps) : props.children) as ReactElement<ListProps>
  const offset = useSharedValue(0)
  const [room, setRoom] = useState(0)
  const [length, setLength] = useState(0)

  const bar = Math.max(SHORTEST, (room * room) / (length || 1))
  const following = useAnimatedStyle(() => {
    const top = interpolate(offset.get(), [0, Math.max(1, length - room)], [0, Math.max(0, room - bar)], 'clamp')
    return {transform: [{translateY: top}]}
  })
  const followed =
    list &&
    cloneElement(list, {
      scrollEventThrottle: 16,
      showsVerticalScrollIndicator: false,
      onScroll: event => {
        offset.set(event.nativeEvent.contentOffset.y)
        list.props.onScroll?.(event)
      },
      onContentSizeChange: (width, height) => {
        setLength(height)
        list.props.onContentSizeChange?.(width, height)
      },
      onLayout: event => {
        setRoom(event.nativeEvent.layout.height)
        list.props.onLayout?.(event)
      },
    } as ListProps)

  return (
    <View
      style={customWrapStyle}
      onStartShouldSetResponderCapture={() => {
        onTouch?.(true)
        return false
      }}
      onTouchEnd={() => onTouch?.(false)}
      onTouchCancel={() => onTouch?.(false)}
      {...{onMouseUp: () => onTouch?.(false)}}
    >
      {followed}
      {displayIndicator && length > room && (
        <Animated.View pointerEvents="none" style={[styles.bar, customScrollBar, {height: bar}, following]} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: -SPACING.SPACE_8,
    width: 4,
    borderRadius: 2,
    opacity: 0.25,
    backgroundColor: STYLES.PASTEL_GREEN_1,
  },
})
