import {type ReactNode, useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {device} from '#/platform/device'
import {keyboard} from '#/platform/keyboard'
import {moveTo} from '../primitives/motion'
import {measureFocusedField} from './focusedField'

interface Props {
  /** Stands among its neighbours instead of filling its parent. */
  activeRelativeStyle?: boolean
  children?: (state: {activeRelativeStyle?: boolean; isKeyboardShow: boolean; shift: SharedValue<number>}) => ReactNode
}

const DURATION = 200
/** The part of the keyboard's height that brings the field of a full screen into sight. */
const SHARE = 1 / 2.85

/** On Android, lifts its content while the keyboard is up. */
export function KeyboardAvoidingFullScreen({activeRelativeStyle, children}: Props) {
  const shift = useSharedValue(0)
  const lifted = useAnimatedStyle(() => ({transform: [{translateY: shift.get()}]}))
  const [isKeyboardShow, setKeyboardShow] = useState(false)

  useEffect(() => {
    if (device.os !== 'android') return
    const stopShow = keyboard.onShow(({end}) =>
      measureFocusedField(() => {
        setKeyboardShow(true)
        moveTo(shift, -end.height * SHARE, {duration: DURATION})
      }),
    )
    const stopHide = keyboard.onHide(() => {
      setKeyboardShow(false)
      moveTo(shift, 0, {duration: DURATION})
    })
    return () => {
      stopShow()
      stopHide()
    }
  }, [shift])

  return (
    <Animated.View style={[!activeRelativeStyle && StyleSheet.absoluteFill, lifted]}>
      {children?.({activeRelativeStyle, isKeyboardShow, shift})}
    </Animated.View>
  )
}
