import {type ReactNode, useEffect, useRef} from 'react'
import {Animated, type StyleProp, type ViewStyle} from 'react-native'
import {moveTo} from '../primitives/timing'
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
  const room = useRef(new Animated.Value(0)).current
  const covered = useKeyboardHeight()
  const height = isOn && covered ? Math.max(0, covered + offset) : 0
  useEffect(() => moveTo(room, height, {duration: 250, inScript: true}), [room, height])
  return (
    <Animated.View pointerEvents="box-none" style={[{flex: 1, paddingBottom: room}, style]}>
      {children}
    </Animated.View>
  )
}
