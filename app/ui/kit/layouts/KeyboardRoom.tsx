import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {useMovingValue} from '../primitives/motion'
import {useKeyboardHeight} from './useKeyboardHeight'

interface KeyboardRoomProps {
  /** Off: the keyboard lies over the content. */
  isOn?: boolean
  /** Leaves more room above the keyboard, or less. */
  offset?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Fills its parent and ends where the keyboard begins. */
export function KeyboardRoom({isOn = true, offset = 0, style, children}: KeyboardRoomProps) {
  const covered = useKeyboardHeight()
  const room = useMovingValue(isOn && covered ? Math.max(0, covered + offset) : 0)
  const aboveKeyboard = useAnimatedStyle(() => ({paddingBottom: room.get()}))
  return (
    <Animated.View pointerEvents="box-none" style={[{flex: 1}, aboveKeyboard, style]}>
      {children}
    </Animated.View>
  )
}
