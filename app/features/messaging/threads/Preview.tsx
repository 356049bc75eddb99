/*
 * Reduces a conversation to the one line shown in its row. The cases are tried in a fixed order
 * and the first that fits wins: an empty thread, a call permission, a GIF, a photo, a voice
 * message, a finished call, typing, and last the text itself. Moving a case changes what a row
 * shows when several apply.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, Dots, Icon, Row, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import type {Message} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'
import {useTyping} from '../useTyping'
import {rowStyles} from './listPieces'
import {callPermissionOf, isEmptyThread, lastOption, previewText} from './threadRules'

export const Pill = ({text, icon}: {text: string; icon?: ReactNode}) => (
  <Row style={styles.pill}>
    {icon}
    <CaptionText numberOfLines={1} style={rowStyles.unread}>
      {text}
    </CaptionText>
  </Row>
)

/**
 * Elements without state, created once and shared by all rows. The microphone serves both voice
 * messages and the recording of one.
 */
const microphone = <Icon name="IconMic" width={12} height={14} viewBox="0 0 16 20" />
const photo = <Icon name="IconPickPhoto" width={15} height={12} viewBox="0 0 20 16" />

/** The latest message or event of a conversation, in one line. */
export function Preview({thread}: {thread: Message}) {
  const {getDico} = useDictionary()
  const typing = useTyping(thread.id)
  const {options} = thread
  const permission = callPermissionOf(thread)
  const voiceLength = lastOption(options, 'voice_length')
  const callOutcome = lastOption(options, 'call_status')

  // Shared by the cases that show plain text. The text is heavier while the thread isn't read, and
  // an icon gets a dashed frame in front of it.
  const line = (text: string, icon?: ReactNode) => (
    <>
      {icon && <View style={styles.frame}>{icon}</View>}
      <SmallText numberOfLines={1} style={[rowStyles.shrinking, !thread.isRead && rowStyles.unread]}>
        {text}
      </SmallText>
    </>
  )

  // With the link 'IGNORE' an empty thread shows nothing, since the member isn't invited to start
  // a conversation there.
  if (isEmptyThread(thread)) return thread.user.link === 'IGNORE' ? null : <Pill text={getDico('start_conversation')} />
  if (permission) return line(getDico(permission === 'pending' ? 'call_request' : 'accepted_request'))
  if (lastOption(options, 'giphy')) return line(getDico('message_gif'), <Icon name="IconGif" />)
  if (lastOption(options, 'ephemeral')) return line(getDico('message_image'), photo)
  if (voiceLength) return <Pill icon={microphone} text={String(voiceLength)} />
  // Any outcome other than 'missed' reads as an ended call.
  if (callOutcome) return line(getDico(callOutcome === 'missed' ? 'call_missed' : 'call_ended'))
  // Typing counts only if it comes from the partner of this thread. Being tested this late, it
  // doesn't replace a GIF, a photo, a voice message or a call.
  if (!typing || !sameId(typing.uuid_from, thread.user.uuid)) return line(previewText(thread, getDico))
  return (
    <>
      {typing.isVoice && microphone}
      {line(typing.isVoice ? getDico('recording_a_voice_message') : capitalize(getDico('message_is_typing')))}
      <Dots size={4} color={STYLES.PASTEL_GREEN_2} />
    </>
  )
}

const styles = StyleSheet.create({
  pill: {gap: 4, paddingVertical: 2, paddingHorizontal: 8, borderRadius: 10, backgroundColor: STYLES.PASTEL_GREEN_5},
  frame: {
    width: 26,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 6,
    borderStyle: 'dashed',
    borderColor: STYLES.PASTEL_GREEN_2,
  },
})
