/*
 * Draws one message as a row: a separator, the bubble with an optional quote and reaction, and
 * below it the time or a refusal, and the options. Facts about the message come from `rowRules`,
 * facts about the conversation from `setting`, and the member's choices go back to the list
 * through `actions`. The only state kept here is whether a press has revealed the time; the list
 * decides which row has its options open. The row is memoised, which helps only while `setting`
 * and `actions` keep their identity between renders.
 */
import {memo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BaseText, CaptionText, FeelingIcons, Glyph, Icon, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'
import type {TimeMeta} from '../conversation'
import {circle, lifted} from './bubbleStyles'
import {RefusedLine, TimeLine, useIsSending} from './marks'
import {RevealNotice} from './notices'
import {hasQuote, Quote} from './Quote'
import {RowContent} from './RowContent'
import {RowOptions} from './RowOptions'
import {hasOptions, isBlank, isReportable, isSystem, kindOf, type RowSetting, separatorOf} from './rowRules'

/**
 * The callbacks take the message as an argument, so that one object can serve all rows without a
 * new closure for each.
 */
export interface RowActions {
  /** Opens or closes the options of the message. Without a message, closes any open options. */
  onOpenOptions: (message?: MessageDetail) => void
  onFeeling: (message: MessageDetail, feeling: string) => void
  onReply: (message: MessageDetail) => void
  onReport: (message: MessageDetail) => void
  onResend: (message: MessageDetail) => void
  /** More of a long text is shown, and the row is higher by `growth`. */
  onUnfold: (growth: number) => void
}

interface ChatRowProps {
  message: MessageDetail
  meta: TimeMeta
  /** The newest message. */
  isLast: boolean
  isRefused: boolean
  showsOptions: boolean
  setting: RowSetting
  actions: RowActions
}

/** The bubble of a shorter text has no room for a reaction on its left side. */
const SHORT_TEXT = 5

/** One message of the conversation, with the lines above and below it. */
export const ChatRow = memo(function ChatRow(props: ChatRowProps) {
  const {message, isLast, isRefused, setting, actions} = props
  const {options = {}, body = '', parentMessage} = message
  const {getDico} = useDictionary()
  const [isShowMsgTime, setShowMsgTime] = useState(false)
  const isSending = useIsSending(message)
  // The early returns begin only after the last hook, because a message that changes between
  // renders must not change the number of hooks.
  if (isBlank(message)) return null

  // The sender is compared with the partner, so whatever doesn't come from the partner counts as
  // the member's own.
  const isMe = !sameId(message.from, setting.partner)
  const kind = kindOf(message)
  if (isSystem(message)) return <RevealNotice message={message} name={isMe ? setting.ownName : setting.partnerName} />

  // Holds for the newest message only. As soon as another message arrives, the same missed call is
  // drawn as an ordinary row.
  const isRecall = isLast && options.call_status === 'missed' && setting.statusCall === 'accepted'
  const isQuoting = hasQuote(parentMessage)
  // A virtual date gets no reaction, and a `feeling` that isn't in the list finds nothing, so no
  // badge is drawn.
  const emoji = kind !== 'virtualDate' && FeelingIcons.find(({name}) => name === options.feeling)?.emoji
  const separator = separatorOf(props.meta, message.datetime)
  // Short means at most 4 by `length`: 'Non' (3) puts the badge at `right: 16`, 'Salut' (5) leaves
  // it at `left: 16`. The partner's bubbles and replies keep the left side whatever their length.
  const isShort = isMe && kind === 'text' && !isQuoting && body.length < SHORT_TEXT

  // Without a message, `onOpenOptions` closes the options of whichever row has them open, so a
  // press on one bubble also dismisses those of another.
  function toggleTime() {
    actions.onOpenOptions()
    setShowMsgTime(!isShowMsgTime)
  }

  const content = (
    <RowContent
      {...{message, kind, isMe, isRecall, setting}}
      hasParent={isQuoting}
      onToggleShowMsgTime={toggleTime}
      onUnfold={actions.onUnfold}
    />
  )
  // This row shows the content bare: no bubble, separator, time or options.
  if (isRecall) return <View style={styles.recall}>{content}</View>

  // Later styles win, so the order matters: the tone of the kind covers the side's colour, and
  // `refused` covers both. A reply takes a tone only if it is a call or a virtual date; otherwise
  // it keeps the colour of its side. A refused message shows `RefusedLine` in place of its time,
  // whether or not it is a reply.
  return (
    <View testID={isMe ? 'own-message' : 'partner-message'} style={[styles.row, isMe && styles.ownRow]}>
      {Boolean(separator) && <CaptionText style={styles.separator}>{separator}</CaptionText>}
      <View style={[styles.line, Boolean(emoji) && styles.aboveBadge]}>
        <Touchable
          activeOpacity={1}
          onPress={toggleTime}
          // A screen reader reads the parts of the bubble one by one.
          accessible={false}
          style={[
            styles.bubble,
            isMe ? styles.own : styles.theirs,
            (kind === 'call' || kind === 'virtualDate' || !isQuoting) && TONES[kind],
            isQuoting && (kind === 'voice' || Boolean(parentMessage?.voice)) && styles.wide,
            isRefused && styles.refused,
          ]}
        >
          {isQuoting && (
            <Quote
              message={message}
              author={isMe ? setting.partnerName : setting.ownName}
              threadId={setting.threadId}
            />
          )}
          {content}
          {isQuoting && !isRefused && <TimeLine {...{message, isMe, isSending}} style={styles.innerTime} />}
          {emoji && (
            <View style={[styles.badge, isShort ? {right: 16} : {left: 16}]}>
              <BaseText style={styles.emoji}>{emoji}</BaseText>
            </View>
          )}
        </Touchable>
        {!isMe && hasOptions(message) && (
          <Touchable
            accessibilityLabel="message-menu"
            aria-expanded={props.showsOptions}
            onPress={() => actions.onOpenOptions(message)}
            style={styles.menu}
          >
            <Glyph name="dots-horizontal" size={18} color={STYLES.GRAY_COLOR_9} />
          </Touchable>
        )}
      </View>
      {isRefused ? (
        <RefusedLine message={message} onResend={() => actions.onResend(message)} />
      ) : (
        // A reply shows its time inside the bubble.
        (isLast || isShowMsgTime || isSending) &&
        !isQuoting && <TimeLine {...{message, isMe, isSending}} style={styles.under} />
      )}
      {isMe && kind === 'photo' && Boolean(options.ephemeral_captured) && (
        <View style={[styles.note, styles.under]}>
          <Icon name="IconLightning" size={14} />
          <CaptionText color={STYLES.GRAY_TEXT}>
            {getDico('pseudo_made_screenshot', {pseudo: setting.partnerName})}
          </CaptionText>
        </View>
      )}
      {props.showsOptions && (
        <RowOptions
          isLast={isLast}
          feeling={options.feeling}
          canReply={Boolean(options.uuid) && !setting.isRecoringVoice}
          canReport={setting.canReport && !setting.isRecoringVoice && isReportable(message)}
          onFeeling={name => actions.onFeeling(message, name)}
          onReply={() => actions.onReply(message)}
          onReport={() => actions.onReport(message)}
        />
      )}
    </View>
  )
})

/** The kinds of message whose bubbles look the same on both sides. */
const TONES = StyleSheet.create({
  text: {},
  system: {},
  gif: {backgroundColor: STYLES.WHITE, borderWidth: 1, borderColor: STYLES.GUEST_MSBG},
  photo: lifted,
  voice: {...lifted, borderRadius: 28, borderBottomLeftRadius: 28, borderBottomRightRadius: 28},
  call: {backgroundColor: STYLES.GRAY_COLOR_15, boxShadow: 'none'},
  virtualDate: lifted,
})

/**
 * The badge hangs 12 below the bubble, and `aboveBadge` adds the same 12 under the line, so that
 * the badge doesn't cover what follows.
 */
const styles = StyleSheet.create({
  row: {alignItems: 'flex-start', paddingHorizontal: 16, paddingTop: 6},
  ownRow: {alignItems: 'flex-end'},
  recall: {alignItems: 'center', paddingTop: 6},
  separator: {alignSelf: 'center', marginTop: 18, marginBottom: 8, color: STYLES.GRAY_COLOR_2},
  line: {maxWidth: '90%', flexDirection: 'row', alignItems: 'center'},
  aboveBadge: {marginBottom: 12},
  bubble: {flexShrink: 1, borderRadius: 18, cursor: 'auto'},
  own: {backgroundColor: STYLES.PASTEL_GREEN_5, borderBottomRightRadius: 6},
  theirs: {...lifted, borderBottomLeftRadius: 6},
  wide: {width: widthPercentageToDP(73)},
  refused: {backgroundColor: STYLES.RED_COLOR_3},
  innerTime: {alignSelf: 'flex-end', marginHorizontal: 12, marginBottom: 6},
  badge: {...lifted, ...circle(24), position: 'absolute', bottom: -12},
  emoji: {fontSize: 15, lineHeight: 20},
  menu: {...circle(36), marginLeft: 4},
  under: {marginTop: 4, marginHorizontal: 4},
  note: {flexDirection: 'row', alignItems: 'center', gap: 4},
})
