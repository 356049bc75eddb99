/*
 * Listens to the keyboard and shifts its content upwards by an animated value. A keyboard that
 * opens for a focused field is handled by measuring that field, while resizes and other movements
 * are followed by the keyboard's own coordinates; hiding it puts everything back to rest. The same
 * state is kept in a ref for the event handlers and in React state for the padding and the
 * children.
 */
import {type ReactNode, useEffect, useRef, useState} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useSyncedRef} from '#/app/config/hooks/useSyncedRef'
import {device} from '#/platform/device'
import {display} from '#/platform/display'
import {type KeyboardMove, keyboard} from '#/platform/keyboard'
import {moveTo} from '../primitives/motion'
import {isFieldFocused, measureFocusedField} from './focusedField'

interface Avoidance {
  isKeyboardShow: boolean
  /** How far the keyboard reaches over the field; negative. */
  gap: number
  /**
   * Where the field stood when it was measured; it is kept while the keyboard changes size and
   * returns to 0 at rest.
   */
  lastFieldTop: number
}

interface Props {
  customHeight?: number
  children?: (state: Avoidance & {customHeight: number; shift: SharedValue<number>}) => ReactNode
}

const REST: Avoidance = {isKeyboardShow: false, gap: 0, lastFieldTop: 0}
const DURATION = 200
/** Between the field and the keyboard. */
const ROOM = 8

/** On iOS, lifts its content until the field that is being typed in stands above the keyboard. */
export function KeyboardAvoidingCoverInput({customHeight = 0, children}: Props) {
  const shift = useSharedValue(0)
  const lifted = useAnimatedStyle(() => ({transform: [{translateY: shift.get()}]}))
  const [state, setState] = useState(REST)
  // Handlers and measuring callbacks read this ref, since the rendered `state` may lag behind an
  // event.
  const now = useRef(REST)

  // `to` is separate from `next.gap` because the shift and the reported gap can differ, by `ROOM`
  // or by `customHeight`.
  function change(next: Partial<Avoidance>, to: number) {
    now.current = {...now.current, ...next}
    setState(now.current)
    moveTo(shift, to, {duration: DURATION})
  }

  function avoidField({end}: KeyboardMove) {
    if (now.current.isKeyboardShow) return
    measureFocusedField(({top, height}) => {
      // With a window of 800, a keyboard of 300 and a field of height 40 at 480, the gap is 800 -
      // 300 - 520 = -20, and the content moves to -28. The state is tested again below, because
      // `follow` may have lifted the content before the measurement arrived.
      const gap = display.window().height - end.height - (top + height)
      if (gap < 0 && !now.current.isKeyboardShow) change({isKeyboardShow: true, gap, lastFieldTop: top}, gap - ROOM)
    })
  }

  function follow({start, end}: KeyboardMove) {
    const {isKeyboardShow} = now.current
    const isResized = start.height !== end.height
    // A keyboard that opens for a focused field is handled by `avoidField`.
    if (!isResized && (isKeyboardShow || isFieldFocused())) return
    // Once lifted, the content follows the keyboard's full new height: 300 growing to 340 gives
    // -340. Otherwise the distance travelled counts, and a keyboard moving down or staying level
    // is ignored.
    const gap = isKeyboardShow ? -end.height : end.top - start.top
    if (gap >= 0) return
    // Changes only the reported gap: a rise of 300 with a `customHeight` of 60 reports -240 but
    // still shifts by -300.
    const extra = isResized && !isKeyboardShow ? customHeight : 0
    change({isKeyboardShow: true, gap: gap + extra}, gap)
  }

  // The subscriptions below go through this ref, so they need not be renewed when a render creates
  // new handlers.
  const latest = useSyncedRef({avoidField, follow, rest: () => change(REST, 0)})
  useEffect(() => {
    if (device.os !== 'ios') return
    const stops = [
      keyboard.onShow(move => latest.current.avoidField(move)),
      keyboard.onMove(move => latest.current.follow(move)),
      keyboard.onHide(() => latest.current.rest()),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [latest])

  // For a measured field the padding equals the lift: a gap of -20 gives 28 for a shift of -28.
  const paddingTop = state.isKeyboardShow ? Math.abs(state.gap - ROOM) : 0
  return (
    <Animated.View style={[StyleSheet.absoluteFill, {paddingTop}, lifted]}>
      {children?.({...state, customHeight, shift})}
    </Animated.View>
  )
}
