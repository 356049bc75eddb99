/*
 * Renders two strips for the message composer: the quoted message while a reply is being written,
 * and a floating warning. Neither keeps state. The reply strip draws the message it is given and
 * passes the press on its close button to the caller, which owns the choice of message.
 */
import dayjs from 'dayjs'
import {StyleSheet, View} from 'react-native'
import {clockTime} from '#/app/helpers/appUtils'
import {CaptionText, CloseButton, Glyph, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {clockAndDateOf, shortened} from '../list/rowRules'

/**
 * The order decides when several options are set: a GIF wins over a photo, and a photo over a
 * voice message. Without any of them the body is used.
 */
function summaryOf({body, options}: MessageDetail) {
  if (options?.giphy) return '[GIF]'
  if (options?.ephemeral) return '[PHOTO]'
  return options?.voice_uuid ? 'Message vocal' : shortened(body)
}

/** Shows the message that the member is replying to. */
export function ReplyPreview({
  message,
  onClearReplyMessage,
}: {
  message: MessageDetail
  onClearReplyMessage: () => void
}) {
  // The comparison is by calendar day in local time, so a message of 23:59 already gets the longer
  // caption two minutes later.
  const {datetime} = message
  return (
    <View style={styles.reply}>
      <View style={styles.bar} />
      <View style={styles.words}>
        <SmallText numberOfLines={2}>{summaryOf(message)}</SmallText>
        <CaptionText fontFamily={STYLES.FONT_WORKSANS_I} color={STYLES.GRAY_COLOR_2}>
          {dayjs().isSame(datetime, 'day') ? clockTime(datetime) : clockAndDateOf(datetime)}
        </CaptionText>
      </View>
      <CloseButton size={18} color={STYLES.GRAY_COLOR_6} onPress={onClearReplyMessage} />
    </View>
  )
}

/** Floats above the composer, so that the messages don't move. */
export const WarningLine = ({text}: {text: string}) => (
  <View pointerEvents="none" style={styles.warning}>
    <Glyph name="circle-alert" size={18} color={STYLES.WHITE} />
    <SmallText role="alert" color={STYLES.WHITE} style={styles.words}>
      {text}
    </SmallText>
  </View>
)

/**
 * In `warning`, `bottom: '100%'` puts the lower edge at the top of the parent, and `marginBottom`
 * adds a gap of 8.
 */
const styles = StyleSheet.create({
  reply: {flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: 28, marginTop: 4, marginBottom: 10},
  bar: {width: 4, alignSelf: 'stretch', borderRadius: 2, backgroundColor: STYLES.PASTEL_GREEN_1},
  words: {flex: 1},
  warning: {
    position: 'absolute',
    bottom: '100%',
    left: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginBottom: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_2,
  },
})
