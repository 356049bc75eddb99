import {createContext, type ReactNode, useContext} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {device} from '#/platform/device'
import {useMovingValue} from '../primitives/motion'
import {useKeyboardHeight} from './useKeyboardHeight'

interface KeyboardRoomProps {
  /** False: the keyboard covers the content. */
  isOn?: boolean
  /** For a layer over the whole window, which also covers the space that the page below has freed. */
  isLayer?: boolean
  /** Extra space above the keyboard. Negative values leave less. */
  offset?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const IsRoomMade = createContext(false)

/** Fills its parent and ends where the keyboard begins. Inside another `KeyboardRoom` it is a plain view. */
export function KeyboardRoom({isOn = true, isLayer, offset = 0, style, children}: KeyboardRoomProps) {
  const isMadeOutside = useContext(IsRoomMade) && !isLayer
  const covered = useKeyboardHeight()
  const room = useMovingValue(isOn && !isMadeOutside && covered ? Math.max(0, covered + offset) : 0)
  const aboveKeyboard = useAnimatedStyle(() => ({paddingBottom: room.get()}))
  return (
    <IsRoomMade value={isOn || isMadeOutside}>
      <Animated.View pointerEvents="box-none" style={[{flex: 1}, aboveKeyboard, style]}>
        {children}
      </Animated.View>
    </IsRoomMade>
  )
}

/** A `KeyboardRoom` that works on iOS only. */
export const KeyboardAvoidingCoverInput = (props: {customHeight?: number; children?: () => ReactNode}) => (
  <KeyboardRoom isOn={device.os === 'ios'} offset={props.customHeight}>
    {props.children?.()}
  </KeyboardRoom>
)

/** A `KeyboardRoom` that works on Android only. */
export const KeyboardAvoidingFullScreen = ({children}: {children?: () => ReactNode}) => (
  <KeyboardRoom isOn={device.os === 'android'}>{children?.()}</KeyboardRoom>
)
