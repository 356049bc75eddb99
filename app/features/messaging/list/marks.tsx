/*
 * Shows how far a message has come. `useIsSending` works out from the message and the store's
 * `unsentMessages` whether it is still under way, and `TimeLine` takes such an answer as a prop
 * and turns it into a mark beside the time. `RefusedLine` covers rejection: resending is left to
 * the caller, while deleting is dispatched to the store from here.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {capitalize, clockTime} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {CaptionText, Glyph, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {discardRefusedMessage} from '#/core/store/actions/messages'

/**
 * `words` holds dictionary keys, not texts. They are translated for the accessibility label, since
 * the glyph alone says nothing to a screen reader.
 */
const MARKS = {
  sending: {glyph: 'clock', colour: STYLES.GRAY_COLOR_6, words: 'message_status_sending'},
  sent: {glyph: 'check', colour: STYLES.GRAY_COLOR_6, words: 'message_status_sent'},
  read: {glyph: 'check-check', colour: STYLES.PASTEL_GREEN_23, words: 'message_status_read'},
} as const

/** Whether the message may not have reached the service yet. A message that the partner has read has arrived. */
export const useIsSending = ({isRead, options}: MessageDetail) =>
  useAppSelector(({unsentMessages}) =>
    Boolean(options?.sending || (!isRead && unsentMessages.includes(options?.uuid ?? ''))),
  )

interface TimeLineProps {
  message: MessageDetail
  /**
   * Without it just the time is shown, whatever the state of sending.
   */
  isMe: boolean
  isSending: boolean
  style: StyleProp<ViewStyle>
}

/** The time of a message, and for the member's own messages also whether it is sent or read. */
export function TimeLine({message, isMe, isSending, style}: TimeLineProps) {
  const {getDico} = useDictionary()
  // Sending is tested first, so it wins over read if both are true. With neither, the message
  // counts as sent.
  const mark = MARKS[isSending ? 'sending' : message.isRead ? 'read' : 'sent']
  return (
    <View style={[styles.line, style]}>
      <CaptionText color={STYLES.GRAY_COLOR_2}>{clockTime(message.datetime)}</CaptionText>
      {isMe && (
        <View accessible role="img" accessibilityLabel={getDico(mark.words)}>
          <Glyph name={mark.glyph} size={14} color={mark.colour} />
        </View>
      )}
    </View>
  )
}

/** Shown below a message that the service rejected. */
export function RefusedLine({message, onResend}: {message: MessageDetail; onResend: () => void}) {
  // The label of the delete button is capitalised here, while the other texts are shown as the
  // dictionary gives them.
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  return (
    <View style={styles.line}>
      <Glyph name="circle-alert" size={14} color={STYLES.RED_COLOR_1} />
      <CaptionText role="alert" color={STYLES.RED_COLOR_1}>
        {getDico('message_status_not_sent')}
      </CaptionText>
      <Touchable onPress={onResend} style={styles.action}>
        <CaptionText fontFamily={STYLES.FONT_WORKSANS_SB}>{getDico('resend')}</CaptionText>
      </Touchable>
      <Touchable onPress={() => dispatch(discardRefusedMessage(message))} style={styles.action}>
        <CaptionText fontFamily={STYLES.FONT_WORKSANS_SB}>{capitalize(getDico('delete'))}</CaptionText>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  action: {paddingHorizontal: 6, paddingVertical: 10},
})
