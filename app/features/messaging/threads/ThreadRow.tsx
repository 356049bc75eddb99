/*
 * Draws one conversation as a row that slides aside to uncover a delete button. The screen passes
 * in what the viewer may see, and the row derives from it how much of the name, picture and
 * message to show. A pager with two positions, closed and open, drives the row and the button
 * through one animated style, so they move together. Presses go to the handlers in `actions`, read
 * at the time of the press.
 */
import {memo, type RefObject} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {CoveredMessage} from '#/app/features/invitations/CoveredMessage'
import {cutTo} from '#/app/helpers/appUtils'
import {useDictionary, useIsNarrow} from '#/app/hooks/appHooks'
import {
  Avatar,
  CaptionText,
  Glyph,
  Icon,
  Name,
  Row,
  STYLES,
  SwipeArea,
  Touchable,
  usePager,
  usePresence,
} from '#/app/ui/kit/uiKit'
import {addQuery} from '#/core/config/address'
import type {Message} from '#/core/model/conversation'
import {PICTURE, rowStyles, UnreadCounter} from './listPieces'
import {Pill, Preview} from './Preview'
import {callPermissionOf, isEmptyThread, isUnansweredSuper, shortTime, unreadCountOf} from './threadRules'

/**
 * Handlers owned by the screen and handed over in a ref. They receive the whole thread, because
 * they need its partner and read state as well as its id.
 */
export interface ThreadActions {
  onPress: (thread: Message) => void
  onDelete: (thread: Message) => void
}

interface ThreadRowProps {
  item: Message
  premium: boolean
  linkable: boolean
  /** The entity of the signed-in member. */
  entity: number
  /**
   * Concerns the picture only. Whether the message is covered depends on `premium` and `linkable`
   * together.
   */
  isBlur: boolean
  actions: RefObject<ThreadActions>
}

/**
 * Serves as the page size of the swipe, the distance of the slide and the width of the button. The
 * three must agree, or the open row would leave a gap or hide part of the button.
 */
const DELETE_WIDTH = 80
const BLUR_RADIUS = 11
const HIDDEN_NAME_LENGTH = 5
/**
 * Keyed by the number from `usePresence`. A number without an entry gives undefined, and the row
 * then has no dot.
 */
const PRESENCES: Record<number, {label: string; backgroundColor: string}> = {
  1: {label: 'online-online', backgroundColor: STYLES.PASTEL_GREEN_1},
  2: {label: 'online-away', backgroundColor: STYLES.ORANGE_COLOR_1},
}

/**
 * An unanswered super invitation stays yellow even when it is read. Otherwise a thread needs more
 * than `isRead: false` to stand out: with no unread count and no call state it remains white.
 */
function backgroundOf(thread: Message) {
  if (isUnansweredSuper(thread)) return STYLES.YELLOW_2
  return !thread.isRead && (thread.unreadMessage || thread.callState) ? STYLES.PASTEL_GREEN_8 : STYLES.WHITE
}

/** One conversation. Swiping it to the left shows the button that deletes it. */
export const ThreadRow = memo(function ThreadRow({item, premium, linkable, entity, isBlur, actions}: ThreadRowProps) {
  const {getDico} = useDictionary()
  const pager = usePager({count: 2})
  const {position} = pager
  // The position is held between 0 and 1 so that the row can't be dragged beyond the button or to
  // the right: 0.5 moves it by -40, 1.4 by -80, and -0.3 leaves it in place.
  const sliding = useAnimatedStyle(() => ({
    transform: [{translateX: -DELETE_WIDTH * Math.max(0, Math.min(position.get(), 1))}],
  }))
  const {user} = item
  // Shortened only if the viewer is neither `premium` nor `linkable` and the name contains '...'.
  // Other names are shown as they are.
  const name = premium || linkable || !user.name?.includes('...') ? user.name : cutTo(user.name, HIDDEN_NAME_LENGTH)
  const presence = PRESENCES[usePresence(user)]
  // Leaves out the pill for a premium member's empty thread, where the preview has its own pill
  // for starting the conversation.
  const isMyTurn = item.isNotReply && user.link !== 'IGNORE' && !(premium && isEmptyThread(item))
  const turn = isMyTurn && <Pill text={getDico('your_turn')} />
  const isNarrow = useIsNarrow()
  // Both are required. With just one of them the message is covered, although the name is shown in
  // full.
  const isReadable = premium && linkable
  const close = () => pager.settleAt(0)

  // Closes the row before asking for the deletion, so it isn't left open if the photo gate stops
  // the handler.
  function remove() {
    close()
    actions.current.onDelete(item)
  }

  // The button lies just past the right edge, at `left: '100%'`, and the frame hides it until both
  // parts slide by the same amount. It is disabled while the row is closed. The thumbnail is
  // requested at twice the drawn size, `width=96` for 48, and the avatar gets the entity opposite
  // to the viewer's: 2 for 1, otherwise 1.
  return (
    <SwipeArea pager={pager} pageSize={DELETE_WIDTH} style={styles.frame}>
      <Animated.View style={sliding}>
        <Touchable
          testID="thread"
          accessibilityLabel={`thread-${name ?? ''}`}
          onPress={() => actions.current.onPress(item)}
          style={[rowStyles.row, {backgroundColor: backgroundOf(item)}]}
        >
          <Avatar
            size={PICTURE}
            borderRadius={8}
            thumbnail={user.thumbnail && addQuery(user.thumbnail, `width=${2 * PICTURE}`)}
            entity={entity === 1 ? 2 : 1}
            isHijab={user.isHijab}
            blurRadius={isBlur ? BLUR_RADIUS : undefined}
            cachedImage={!isBlur}
          />
          <View style={rowStyles.fill}>
            <Row style={rowStyles.line}>
              <Name accessibilityLabel="name" numberOfLines={1} style={rowStyles.shrinking}>
                {name}
              </Name>
              {presence && (
                <View
                  accessibilityLabel={presence.label}
                  style={[styles.dot, {backgroundColor: presence.backgroundColor}]}
                />
              )}
              {item.isSuper && <Icon name="IconSmallStar" />}
              {!isNarrow && turn}
              <CaptionText accessibilityLabel="message-time" style={rowStyles.time}>
                {shortTime(item.update)}
              </CaptionText>
            </Row>
            <Row style={rowStyles.line}>
              <Row accessibilityLabel="last-message" style={[rowStyles.fill, rowStyles.line]}>
                {isReadable ? (
                  <Preview thread={item} />
                ) : (
                  <CoveredMessage message={getDico('notifications_send_message')} style={styles.cover} />
                )}
              </Row>
              {isNarrow && isReadable && turn}
              <UnreadCounter count={unreadCountOf(item, premium)} />
              <CallSign thread={item} />
            </Row>
            {/* What covers a message needs the whole line. */}
            {isNarrow && !isReadable && <Row>{turn}</Row>}
          </View>
        </Touchable>
        {/* A button of its own, so that a double tap doesn't bring the row back and open the conversation. */}
        {pager.index > 0 && <Touchable accessible={false} onPress={close} style={StyleSheet.absoluteFill} />}
      </Animated.View>
      <Animated.View style={[styles.beside, sliding]}>
        <Touchable accessibilityLabel="delete" disabled={!pager.index} onPress={remove} style={styles.delete}>
          <Glyph name="delete-forever" color={STYLES.WHITE} />
        </Touchable>
      </Animated.View>
    </SwipeArea>
  )
})

/**
 * A call permission goes before the outcome of a call, the same order as in the preview, so that
 * sign and text agree when a thread has both. With neither, nothing is drawn.
 */
function CallSign({thread}: {thread: Message}) {
  const permission = callPermissionOf(thread)
  if (permission) return <Icon name={permission === 'pending' ? 'IconCallWaiting' : 'IconAcceptedCall'} size={18} />
  const outcome = thread.options?.call_status
  return outcome ? <Icon name={outcome === 'missed' ? 'IconMissedCall' : 'IconEndedCall'} /> : null
}

const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  beside: {position: 'absolute', top: 0, bottom: 0, left: '100%', width: DELETE_WIDTH},
  delete: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: STYLES.RED_COLOR_2},
  dot: {width: 8, height: 8, borderRadius: 4},
  cover: {flex: 1, minHeight: 0, height: 24, overflow: 'hidden', justifyContent: 'flex-start'},
})
