/*
 * Picks the component that fills a bubble from a `kind` that the caller has already worked out.
 * Values shared by the conversation come through `setting`, those of the one message through
 * `message`. Of the two handlers, `onToggleShowMsgTime` goes to the photo and `onUnfold` to the
 * text. When the bubble also holds a quote, GIFs, photos and voice messages get a white inset, and
 * a text gets other padding. Long texts keep their own state in `Words`, which reports each change
 * of its height after the first layout.
 */
import {useRef, useState} from 'react'
import {type LayoutChangeEvent, type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {AudioCallItem} from '#/app/features/calls/conversation/AudioCallItem'
import {beginningOf, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, BtnText, Glyph, Image, STYLES, Touchable} from '#/app/ui/kit/uiKit'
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
  /**
   * Receives the change in height in layout units, not the new height.
   */
  onUnfold: (growth: number) => void
}

/** The content of a bubble, by the kind of its message. */
export function RowContent({message, kind, isMe, isRecall, hasParent, setting, ...handlers}: RowContentProps) {
  // The default keeps the reads of `options` below from throwing on a message without any.
  const {options = {}} = message
  const {onToggleShowMsgTime, onUnfold} = handlers
  // False without a quote, which React Native skips in a style.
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
    // Takes the kind 'system' as well as 'text'. The reply style comes after the usual one in the
    // array, so its paddings win.
    default:
      return <Words text={message.body ?? ''} style={hasParent && styles.reply} onUnfold={onUnfold} />
  }
}

/** In letters: about a screen. */
const FOLDED_LENGTH = 800

interface WordsProps {
  text: string
  style: StyleProp<TextStyle>
  onUnfold: (growth: number) => void
}

/** A very long text would freeze the screen and hide the other messages, so each press unfolds as much again. */
function Words({text, style, onUnfold}: WordsProps) {
  const {getDico} = useDictionary()
  const [length, setLength] = useState(FOLDED_LENGTH)
  // A ref, because storing a measured height must not cause another render. Zero means not
  // measured yet.
  const height = useRef(0)
  const shown = beginningOf(text, length)
  const isWhole = shown === text
  // Leaves early just for texts that were never folded. A text of 2,000 letters is cut at about
  // 800, then 1,600, and is whole at 3,200; it stays in the measured branch below, so that its
  // last growth is reported too.
  if (isWhole && length === FOLDED_LENGTH) return <BodyText style={[styles.text, style]}>{text}</BodyText>

  function onLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
    // The first layout is recorded without a report, since nothing has grown yet. If the height
    // then goes from 400 to 780, the handler gets 380; a shrinking text would give a negative
    // number.
    if (height.current) onUnfold(layout.height - height.current)
    height.current = layout.height
  }
  return (
    <View onLayout={onLayout}>
      <BodyText style={[styles.text, style]}>{isWhole ? text : `${shown.trimEnd()}…`}</BodyText>
      {!isWhole && (
        <Touchable hitSlop={10} onPress={() => setLength(2 * length)} style={styles.more}>
          <BtnText>{getDico('read_more_summary')}</BtnText>
        </Touchable>
      )}
    </View>
  )
}

/**
 * Replaces a width or height that is missing, zero or not a number, each side by itself:
 * `Number(undefined)` is NaN, and NaN || 200 gives 200.
 */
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
  more: {alignSelf: 'flex-start', marginHorizontal: 14, marginBottom: 10},
  inset: {marginHorizontal: 8, marginTop: 8, marginBottom: 4, borderRadius: 12, backgroundColor: STYLES.WHITE},
  pill: {borderRadius: 28},
  player: {width: widthPercentageToDP(67)},
  gif: {borderRadius: 17, overflow: 'hidden'},
  picture: {backgroundColor: STYLES.GRAY_COLOR_13},
  caption: {flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12, paddingVertical: 6},
})
