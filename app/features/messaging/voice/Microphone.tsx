import {useLayoutEffect, useRef} from 'react'
import {type GestureResponderEvent, StyleSheet, View, type ViewStyle} from 'react-native'
import {useDictionary, useSyncedRef, useTimer} from '#/app/hooks/appHooks'
import {setHint} from '#/app/ui/kit/primitives/screenReader'
import {Glyph, Icon, ifMeant, STYLES} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {circle} from '../list/bubbleStyles'
import type {Recording} from './useRecording'

interface MicrophoneProps {
  recording: Recording
  looksDisabled: boolean
  disabled: boolean
  onTap: () => void
}

/** In milliseconds. */
const HOLD = 500
/** Sliding this far to the left cancels the recording, upwards it locks it. */
const SLIDE = 50

/** Keeps a browser from scrolling the page or selecting text under the finger. */
const KEEPS_FINGER = device.native
  ? undefined
  : ({touchAction: 'none', userSelect: 'none', cursor: 'pointer'} as ViewStyle)

/** Records while it is held, and sends on release. */
export function Microphone({recording, looksDisabled, disabled, onTap}: MicrophoneProps) {
  const {getDico} = useDictionary()
  const view = useRef<View>(null)
  const hint = getDico('voice_message')
  useLayoutEffect(() => setHint(view.current, hint), [hint])
  const latest = useSyncedRef(recording)
  const finger = useRef({x: 0, y: 0, isHolding: false}).current
  const hold = useTimer()

  function press({nativeEvent: {pageX, pageY}}: GestureResponderEvent) {
    Object.assign(finger, {x: pageX, y: pageY, isHolding: false})
    hold.start(HOLD, () => {
      finger.isHolding = true
      latest.current.begin('held')
    })
  }

  function move({nativeEvent: {pageX, pageY}}: GestureResponderEvent) {
    if (pageX - finger.x < -SLIDE) recording.letGo(false)
    else if (pageY - finger.y < -SLIDE) recording.lock()
  }

  function lift(event?: GestureResponderEvent) {
    hold.stop()
    if (finger.isHolding) recording.letGo(Boolean(event))
    // It may be the second tap on the send button, whose place the microphone takes.
    else if (event) ifMeant(onTap)(event)
  }

  // For members who can't hold and slide, such as with a keyboard or screen reader: the recording is locked from the
  // start.
  const beginLocked = () => recording.begin('locked')
  const keys = {tabIndex: 0, onKeyUp: ({key}: KeyboardEvent) => (key === 'Enter' || key === ' ') && beginLocked()}
  const {isRecordingVoice} = recording

  return (
    <View
      ref={view}
      accessible
      role="button"
      accessibilityLabel="icon-mic"
      accessibilityHint={hint}
      accessibilityActions={[{name: 'activate'}]}
      onAccessibilityAction={beginLocked}
      {...(!device.native && (keys as object))}
      // A browser passes no presses to a disabled button, but this one must show the reason when pressed.
      aria-disabled={device.native && looksDisabled}
      hitSlop={10}
      onStartShouldSetResponder={() => !disabled}
      onResponderTerminationRequest={() => false}
      onResponderGrant={press}
      onResponderMove={move}
      onResponderRelease={lift}
      onResponderTerminate={() => lift()}
      style={[styles.place, KEEPS_FINGER]}
    >
      <View
        pointerEvents="none"
        style={[styles.button, looksDisabled && styles.disabled, isRecordingVoice && styles.pill]}
      >
        {isRecordingVoice && <Glyph name="lock" size={18} color={STYLES.WHITE} />}
        {isRecordingVoice && <Glyph name="chevron-up" size={18} color={STYLES.WHITE} />}
        <Icon name="IconMic" color={STYLES.WHITE} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: circle(48),
  button: {...circle(48), position: 'absolute', bottom: 0, backgroundColor: STYLES.PASTEL_GREEN_1},
  disabled: {backgroundColor: STYLES.GRAY_COLOR_8},
  pill: {height: 124, justifyContent: 'space-between', paddingVertical: 13},
})
