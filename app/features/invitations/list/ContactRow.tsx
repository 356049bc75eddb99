/*
 * Renders one invitation as a card whose look and buttons depend on who is reading. A woman gets
 * the answer buttons of `RowAnswers` at the side; a man gets a button to write, and a tag where
 * `initBy` is set. The card is memoized and reaches its handlers through a ref, so new handlers in
 * the parent don't render the rows again. The message part decides between plain, shortened and
 * covered text.
 */
import {memo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {clockTime, cutTo, formatDate} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  Avatar,
  BtnText,
  BtnTextWhite,
  CaptionText,
  Glyph,
  HighlightTouchable,
  Icon,
  Name,
  Row,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {CoveredMessage} from '../CoveredMessage'
import {thumbnailOf} from '../members'
import {RowAnswers} from './RowAnswers'

/**
 * Each handler gets the whole invitation, so one set of actions serves all rows.
 */
export interface RowActions {
  onViewProfile: (invitation: ContactRequest) => void
  onAccept: (invitation: ContactRequest) => void
  onRefuse?: (invitation: ContactRequest) => void
  /**
   * Called only from the button that men see. Without it, that button does nothing.
   */
  onDiscuss?: (invitation: ContactRequest) => void
  onBlock: (invitation: ContactRequest) => void
  onReport: (invitation: ContactRequest) => void
  /**
   * Whether the invitation's answer is on its way. A function, called at the press, so that the rows don't render again
   * when this changes.
   */
  isAnswered: (invitation: ContactRequest) => boolean
}

interface ContactRowProps {
  item: ContactRequest
  /** The entity of the signed-in member. */
  entity: number
  /**
   * Whether the reader may see messages. Without it the text is covered and can't be expanded.
   */
  premium: boolean
  /**
   * Set for refused invitations: it removes the super look and the possibility to refuse again.
   */
  isRefused?: boolean
  /**
   * A ref, to be read at the press and not during rendering. Passing the handlers themselves would
   * defeat `memo` whenever the parent creates new ones.
   */
  actions: {readonly current: RowActions}
}

const PICTURE = 64
const LONGEST_MESSAGE = 100

/** One invitation: the sender, the time, the message and the possible actions. */
export const ContactRow = memo(function ContactRow({item, entity, premium, isRefused, actions}: ContactRowProps) {
  const {getDico} = useDictionary()
  const {from, message} = item
  // 2 stands for a woman here. The avatar gets the opposite number, because the sender is of the
  // other sex.
  const isWoman = entity === 2
  // For a man, a super invitation stands out only if `initBy` is set. With `isSuper` true and
  // `initBy` empty, a woman sees the yellow card and a man the white one.
  const isSuper = Boolean(!isRefused && item.isSuper && (isWoman || item.initBy))
  const [ground, pressedGround] = isSuper
    ? [STYLES.YELLOW_2, STYLES.ORANGE_COLOR_3]
    : [STYLES.WHITE, STYLES.GRAY_COLOR_1]
  // Stays empty without a sender or an age. Empty parts are filtered out before joining, so a
  // missing city gives "31 years, France" without a stray comma.
  const age = from?.age && `${from.age} ${getDico('years_old')}`

  // The content lies over the pressable background and must let touches through: the sender's row
  // takes none, and the containers around the buttons are "box-none". A plain `View` here would
  // block opening the profile.
  return (
    <View testID="invitation" style={[styles.card, isSuper && styles.superCard]}>
      {/* Below the content instead of around it, because a button can't contain other buttons. */}
      <HighlightTouchable
        accessibilityLabel={from?.name}
        onPress={() => actions.current.onViewProfile(item)}
        underlayColor={pressedGround}
        style={[StyleSheet.absoluteFill, {backgroundColor: ground}]}
      />
      <View pointerEvents="box-none" style={styles.main}>
        <Row pointerEvents="none" style={styles.sender}>
          <Avatar
            thumbnail={thumbnailOf(from, PICTURE)}
            size={PICTURE}
            borderRadius={8}
            entity={isWoman ? 1 : 2}
            isHijab={from?.isHijab}
          />
          <View style={styles.lines}>
            <Row style={styles.line}>
              <Name numberOfLines={1} style={styles.name}>
                {from?.name}
              </Name>
              {!isWoman && item.initBy ? <Tag isAccepted={Number(item.initBy) === 1} /> : null}
              {isSuper && <Icon name="IconStarSuperInvitation" width={18} height={18} color={STYLES.YELLOW_7} />}
            </Row>
            <SmallText numberOfLines={1}>{[age, from?.city, from?.country].filter(Boolean).join(', ')}</SmallText>
            <Row style={styles.line}>
              <Glyph name="clock" size={12} color={STYLES.GRAY_COLOR_10} />
              <CaptionText color={STYLES.GRAY_COLOR_10}>
                {item.dateCreated && `${formatDate(item.dateCreated, 'DD MMM')}, ${clockTime(item.dateCreated)}`}
              </CaptionText>
            </Row>
          </View>
        </Row>
        <Row pointerEvents="box-none" style={[styles.below, (message || !isWoman) && styles.apart]}>
          {message ? <Message message={message} premium={premium} /> : null}
          {!isWoman && (
            <Touchable
              hitSlop={{top: 2, bottom: 2}}
              onPress={() => actions.current.onDiscuss?.(item)}
              style={[styles.discuss, isSuper && styles.superDiscuss]}
            >
              <Icon name="IconHeart" width={16} height={16} color={STYLES.WHITE} />
              <BtnTextWhite>{getDico('write_message')}</BtnTextWhite>
            </Touchable>
          )}
        </Row>
      </View>
      {isWoman && <RowAnswers item={item} canRefuse={!isRefused} actions={actions} />}
    </View>
  )
})

/**
 * Shown to men only. The caller converts `initBy` with `Number`, so 1 and "1" both give the
 * accepted tag, and another non-empty value gives the received one.
 */
function Tag({isAccepted}: {isAccepted: boolean}) {
  const {getDico} = useDictionary()
  return (
    <CaptionText style={[styles.tag, isAccepted ? styles.accepted : styles.received]}>
      {getDico(isAccepted ? 'accepted' : 'received')}
    </CaptionText>
  )
}

/**
 * Touches on the text fall through to the card and open the profile; only the button for more
 * takes its own.
 */
function Message({message, premium}: {message: string; premium: boolean}) {
  const {getDico} = useDictionary()
  // Goes one way: once expanded, the message stays so until the row is unmounted.
  const [showMore, setShowMore] = useState(false)
  const shown = showMore ? message : cutTo(message, LONGEST_MESSAGE)
  // Compares the texts instead of their lengths. A message that `cutTo` returns unchanged gets no
  // button, and after expanding both are equal, so the button disappears.
  const isCut = premium && shown !== message
  return (
    <View pointerEvents="box-none" style={styles.message}>
      <View pointerEvents="none">
        {premium ? <SmallText>{shown}</SmallText> : <CoveredMessage message={message} />}
      </View>
      {isCut && (
        <Touchable hitSlop={14} onPress={() => setShowMore(true)} style={styles.more}>
          <BtnText>{getDico('read_more_summary')}</BtnText>
        </Touchable>
      )}
    </View>
  )
}

/**
 * `overflow` clips the absolutely filled background to the rounded corners. `name` may shrink, so
 * a long name is cut off before it pushes the tag or the star out of the line. `apart` is applied
 * only if the lower row has content, which spares a woman's card without a message an empty
 * margin.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: SPACING.SPACE_12,
    marginHorizontal: SPACING.SPACE_16,
    marginBottom: SPACING.SPACE_8,
    padding: SPACING.SPACE_12,
    overflow: 'hidden',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_1,
  },
  superCard: {borderColor: STYLES.YELLOW_8},
  main: {flex: 1},
  sender: {gap: SPACING.SPACE_12},
  lines: {flex: 1, gap: 2},
  line: {gap: 6},
  name: {flexShrink: 1},
  tag: {
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 10,
    overflow: 'hidden',
    fontFamily: STYLES.FONT_WORKSANS_M,
  },
  accepted: {color: STYLES.RED_COLOR_6, backgroundColor: STYLES.PINK_COLOR_5},
  received: {color: STYLES.ORANGE_COLOR_12, backgroundColor: STYLES.ORANGE_COLOR_16},
  below: {alignItems: 'flex-end', justifyContent: 'flex-end', gap: SPACING.SPACE_12},
  apart: {marginTop: SPACING.SPACE_8},
  message: {flex: 1, alignSelf: 'center'},
  more: {alignSelf: 'flex-start', marginTop: SPACING.SPACE_4},
  discuss: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 40,
    paddingHorizontal: SPACING.SPACE_16,
    borderRadius: 20,
    backgroundColor: STYLES.PINK_COLOR_1,
  },
  superDiscuss: {backgroundColor: STYLES.YELLOW_3},
})
