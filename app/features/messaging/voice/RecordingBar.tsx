/*
 * Shows that a recording runs: a pulsing microphone, the time and a way to cancel. While the
 * finger holds the microphone, that is only a hint to slide left; once the recording is locked, a
 * button that cancels takes its place.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {formatTimeCall} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, BtnText, Glyph, Icon, SmallText, STYLES, Touchable, useLoop} from '#/app/ui/kit/uiKit'
import type {Recording} from './useRecording'

/** Shown instead of the text input during a recording. */
export function RecordingBar({recording}: {recording: Recording}) {
  const {getDico} = useDictionary()
  const beat = useLoop({duration: 700, andBack: true})
  // A beat of 0 leaves the icon opaque, a beat of 1 gives it an opacity of 0.3, so it fades
  // without disappearing.
  const pulsing = useAnimatedStyle(() => ({opacity: 1 - 0.7 * beat.get()}))
  // The time loses one leading zero: 7000 ms, formatted as "00:07", appears as "0:07".
  return (
    <View style={styles.bar}>
      <Animated.View style={pulsing}>
        <Icon name="IconMic" color={STYLES.RED_COLOR_7} />
      </Animated.View>
      <BodyText role="timer" style={styles.time}>
        {formatTimeCall(recording.recordTime).replace(/^0/, '')}
      </BodyText>
      {recording.isLockRecording ? (
        <Touchable onPress={recording.cancelRecordingVoice} hitSlop={12}>
          <BtnText textTransform="uppercase" style={styles.cancel}>
            {getDico('cancel')}
          </BtnText>
        </Touchable>
      ) : (
        <>
          <Glyph name="chevron-left" size={16} color={STYLES.GRAY_COLOR_2} />
          <SmallText fontFamily={STYLES.FONT_WORKSANS_I} color={STYLES.GRAY_COLOR_2}>
            {getDico('cancel_voice_record').trim()}
          </SmallText>
        </>
      )}
    </View>
  )
}

/**
 * Digits of equal width keep the time from shifting as it counts.
 */
const styles = StyleSheet.create({
  bar: {flex: 1, height: 48, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12},
  time: {flex: 1, fontVariant: ['tabular-nums']},
  cancel: {fontSize: 13, color: STYLES.RED_COLOR_1},
})
