import {useRef} from 'react'
import type {GestureResponderEvent} from 'react-native'
import {TouchableOpacity} from 'react-native-gesture-handler'
import {ifMeant} from './doubleTap'
import {spokenWords} from './spokenWords'
import type {TouchableProps} from './Touchable'

type Props = Pick<TouchableProps, 'onPress' | 'hitSlop' | 'accessibilityLabel' | 'style' | 'children'>

/** On iOS, plain touchables receive no presses inside views that handle gestures. */
export function GestureTouchable({hitSlop, onPress, style, ...props}: Props) {
  // The gesture system reports a press without its place and time, which React Native told when the finger came.
  const touch = useRef<GestureResponderEvent>(undefined)
  const button = {
    exclusive: true,
    onTouchStart(event: GestureResponderEvent) {
      // A copy, because React Native empties the event afterwards.
      touch.current = {...event}
    },
  }

  function press() {
    const event = touch.current as GestureResponderEvent
    touch.current = undefined
    if (onPress) ifMeant(onPress)(event)
  }

  return (
    <TouchableOpacity
      {...props}
      accessibilityRole="button"
      accessibilityHint={spokenWords(props, props.children)}
      activeOpacity={0.6}
      hitSlop={hitSlop ?? undefined}
      onPress={press}
      extraButtonProps={button}
      containerStyle={style}
    />
  )
}
