import {StyleSheet, View} from 'react-native'
import {AudioCallItem} from '#/app/features/calls/conversation/AudioCallItem'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {BodyText, Glyph, Image, STYLES} from '#/app/ui/kit/uiKit'
import type {GifImages, MessageDetail} from '#/core/model/conversation'
import {EphemeralPlaceholder} from '../photos/EphemeralPlaceholder'
import {AudioMessage} from '../voice/AudioMessage'
import {VirtualdateRow} from './notices'
import type {ChatMessageKind, RowSetting} from './rowRules'

interface RowContentProps {
  message: MessageDetail
  kind: ChatMessageKind
  isMe: boolean
  /** The newest message is an unanswered call, and the two members may call each other. */
  isRecall: boolean
  hasParent: boolean
  setting: RowSetting
  onToggleShowMsgTime: () => void
}

/** The content of a bubble, by the kind of its message. */
export function RowContent({message, kind, isMe, isRecall, hasParent, setting, onToggleShowMsgTime}: RowContentProps) {
  const {options = {}} = message
  const inset = hasParent && styles.inset
  switch (kind) {
    case 'virtualDate':
      return <VirtualdateRow options={options} partner={setting.partner} name={setting.partnerName} />
    case 'call':
      return <AudioCallItem data={message} isMe={isMe} guest={setting.guest} isLastItem={isRecall} />
    case 'gif':
      return (
        <View style={inset}>
          <GifBlock picture={options.giphyImages?.fixed_width} />
        </View>
      )
    case 'photo':
      return (
        <View style={inset}>
          <EphemeralPlaceholder {...{message, isMe, onToggleShowMsgTime}} threadId={setting.threadId} />
        </View>
      )
    case 'voice':
      return (
        <View style={hasParent ? [styles.inset, styles.pill] : styles.player}>
          <AudioMessage
            threadId={setting.threadId}
            voiceUuid={options.voice_uuid ?? ''}
            voiceLength={String(options.voice_length ?? '')}
            isVoiceSending={options.sending}
          />
        </View>
      )
    default:
      return <BodyText style={[styles.text, hasParent && styles.reply]}>{message.body}</BodyText>
  }
}

const USUAL_SIDE = 200

/** Has its final size before the picture is loaded, so that nothing moves. */
const GifBlock = ({picture}: {picture: GifImages['fixed_width']}) => (
  <View style={styles.gif}>
    <Image
      source={picture?.url}
      accessibilityLabel="GIF"
      style={[
        styles.picture,
        {width: Number(picture?.width) || USUAL_SIDE, height: Number(picture?.height) || USUAL_SIDE},
      ]}
    />
    <View style={styles.caption}>
      <Glyph name="file" size={16} color={STYLES.PRIMARY_COLOR} />
      <BodyText fontFamily={STYLES.FONT_WORKSANS_B} color={STYLES.PRIMARY_COLOR}>
        GIPHY
      </BodyText>
    </View>
  </View>
)

const styles = StyleSheet.create({
  text: {paddingHorizontal: 14, paddingVertical: 10, lineHeight: 22},
  reply: {paddingTop: 8, paddingBottom: 0},
  inset: {marginHorizontal: 8, marginTop: 8, marginBottom: 4, borderRadius: 12, backgroundColor: STYLES.WHITE},
  pill: {borderRadius: 28},
  player: {width: widthPercentageToDP(67)},
  gif: {borderRadius: 17, overflow: 'hidden'},
  picture: {backgroundColor: STYLES.GRAY_COLOR_13},
  caption: {flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12, paddingVertical: 6},
})
