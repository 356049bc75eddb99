/*
 * Renders a call message as a plain line for an ended or missed call, or, for the newest missed
 * call, as a block that offers to call back. In that block the member who placed the call first
 * sees a countdown, and the button replaces it when the wait is over. The other member isn't made
 * to wait.
 */
import {StyleSheet, View} from 'react-native'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {BtnRed, BtnTextWhite, CaptionText, Icon, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {type Callee, placeCall, withMicrophone} from '../placeCall'
import {RECALL_DELAY, useSecondsToWait, waitText} from './recall'

interface AudioCallItemProps {
  data: MessageDetail
  /** The member placed the call. */
  isMe: boolean
  /**
   * Needed only to call back. Without it the newest missed call shows nothing, while older calls
   * still get their line.
   */
  guest?: Callee
  /** It is the newest message, the call was not answered, and the two members may call each other. */
  isLastItem: boolean
}

/** The message about a call in the conversation. */
export function AudioCallItem({data, isMe, guest, isLastItem}: AudioCallItemProps) {
  const {getDico} = useDictionary()
  // A message without options has no status, so it renders nothing, like any status other than
  // 'missed' and 'ended'.
  const {call_status, call_time, call_end_at} = data.options ?? {}
  const isMissed = call_status === 'missed'
  if (!isMissed && call_status !== 'ended') return null
  if (isMissed && isLastItem) return guest ? <MissedCall isMe={isMe} guest={guest} endedAt={call_end_at} /> : null
  return (
    <View style={styles.line}>
      <View style={[styles.badge, isMissed && !isMe && styles.missed]}>
        <Icon name="IconEndCall" received={!isMe} endCall={isMissed} />
      </View>
      <View style={styles.words}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>
          {getDico(isMissed ? 'missed_voice_call' : 'voice_call')}
        </SmallText>
        {!isMissed && Boolean(call_time) && <CaptionText color={STYLES.GRAY_COLOR_2}>{call_time}</CaptionText>}
      </View>
    </View>
  )
}

function MissedCall({isMe, guest, endedAt}: {isMe: boolean; guest: Callee; endedAt?: number}) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  // Only the caller passes an end time, so the member who missed the call can call back at once.
  const seconds = useSecondsToWait(isMe ? endedAt : undefined)
  const name = guest.name ?? ''
  const isWaiting = seconds > 0
  // Both texts are for the caller, during and after the wait. The member who was called gets a
  // third one.
  const ownText = isWaiting ? 'description_miss_1_call' : 'description_miss_3_call'
  // `RECALL_DELAY` is in seconds and the text needs minutes: 300 would be shown as 5.
  return (
    <View style={styles.block}>
      <CaptionText textAlign="center" color={STYLES.GRAY_COLOR_12}>
        {getDico(isMe ? ownText : 'description_miss_4_call', {name, time: RECALL_DELAY / 60})}
      </CaptionText>
      {isWaiting ? (
        <CountDownAudioCall seconds={seconds} />
      ) : (
        <BtnRed onPress={() => withMicrophone(() => placeCall(store, guest))} style={styles.callBack}>
          <Icon name="IconRecallAudio" size={18} />
          <BtnTextWhite>{getDico('description_miss_2_call', {name})}</BtnTextWhite>
        </BtnRed>
      )}
    </View>
  )
}

function CountDownAudioCall({seconds}: {seconds: number}) {
  const {getDico} = useDictionary()
  return (
    <View role="timer" style={styles.countdown}>
      <SmallText fontFamily={STYLES.FONT_WORKSANS_M} color={STYLES.WHITE} style={styles.digits}>
        {waitText(seconds)} {getDico('minute_short')}
      </SmallText>
    </View>
  )
}

/**
 * The countdown's digits share one width, so that the text doesn't shift with every second.
 */
const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10, paddingRight: 16},
  badge: {padding: 8, borderRadius: 16, backgroundColor: STYLES.WHITE},
  missed: {backgroundColor: STYLES.ERROR_COLOR_1},
  words: {flexShrink: 1},
  block: {alignItems: 'center', gap: 8, marginTop: 40, paddingHorizontal: 40},
  callBack: {height: 40, gap: 8, borderColor: STYLES.PINK_COLOR_9, backgroundColor: STYLES.PINK_COLOR_9},
  countdown: {paddingVertical: 10, paddingHorizontal: 24, borderRadius: 20, backgroundColor: STYLES.PASTEL_GREEN_3},
  digits: {fontVariant: ['tabular-nums']},
})
