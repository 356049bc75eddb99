import {type ReactNode, useEffect, useRef, useState} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {device} from '#/platform/device'
import {keyboard} from '#/platform/keyboard'
import {moveTo} from '../primitives/timing'
import {measureFocusedField} from './focusedField'

interface Props {
  /** Stands among its neighbours instead of filling its parent. */
  activeRelativeStyle?: boolean
  children?: (state: {activeRelativeStyle?: boolean; isKeyboardShow: boolean; shift: Animated.Value}) => ReactNode
}

const DURATION = 200
/** The part of the keyboard's height that brings the field of a full screen into sight. */
const SHARE = 1 / 2.85

/** On Android, lifts its content while the keyboard is up. */
export function KeyboardAvoidingFullScreen({activeRelativeStyle, children}: Props) {
  const shift = useRef(new Animated.Value(0)).current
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
    <Animated.View style={[!activeRelativeStyle && StyleSheet.absoluteFill, {transform: [{translateY: shift}]}]}>
      {children?.({activeRelativeStyle, isKeyboardShow, shift})}
    </Animated.View>
  )
}
