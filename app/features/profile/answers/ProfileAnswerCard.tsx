/*
 * Shows an answer as a quotation with a menu for reporting it and, if allowed, a pill for reacting
 * to it. A chosen reaction goes two ways: it starts a burst of emoji in this card and is
 * dispatched to the store. The card's measured size tells the burst where to start and how wide to
 * spread, and each emoji hands its id back when it has landed so that it can be removed.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {ListUserService} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {Glyph, Icon, SPACING, STYLES, TopRoundBottomOptionsModal, Touchable} from '#/app/ui/kit/uiKit'
import {sendProfileReaction} from '#/core/store/actions/invitations'
import {reportProfileContent} from '#/core/store/actions/profiles'
import {QUOTATION_CARD, Quotation} from '../sections/Quotation'
import {FlyingEmoji} from './FlyingEmoji'
import {PILL_WIDTH, ReactionPill} from './ReactionPill'
import {type ReactionType, useBursts} from './useBursts'

interface ProfileAnswerCardProps {
  /** The member who answered. */
  uuid: number
  answerId: number
  /** The question. */
  sentence: string
  content: string
  /**
   * Has no effect together with viewOnly, which hides the pill as well as the menu.
   */
  canReaction?: boolean
  /** Shows no buttons. */
  viewOnly?: boolean
  /** Sends the list in which the member was found along with a reaction. */
  sendSource?: boolean
}

/** A member's answer to a question. The viewer may react to it, or report it. */
export function ProfileAnswerCard(props: ProfileAnswerCardProps) {
  const {uuid, answerId, viewOnly} = props
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const [hasOptions, setOptions] = useState(false)
  // The hook needs onLayout on the outer view. Without it the card's size stays 0, and the emoji
  // would start at the top edge.
  const {flying, burst, onLayout, onExit} = useBursts()

  // The burst does not wait for the service to answer. The source key is left out altogether when
  // no source was asked for or there is no current list.
  function react(reactionType: ReactionType) {
    const source = props.sendSource && ListUserService.getCurrentList()
    burst(reactionType)
    dispatch(sendProfileReaction({uuid, reactionType, answerId, ...(source && {source})}))
  }

  // Closes the options first, so the sheet does not stay open while the report is being sent.
  function report() {
    setOptions(false)
    dispatch(reportProfileContent(uuid, answerId))
  }

  const flag = <Icon name="IconMapFlag" iconOutline width={20} height={20} />
  // The emoji layer covers the whole card and lies above the menu and the pill. It takes no
  // touches, so both can still be pressed during a burst.
  return (
    <View
      testID="answer-card"
      onLayout={onLayout}
      style={[styles.card, props.canReaction && !viewOnly && styles.withPill]}
    >
      <Quotation title={props.sentence} icon="IconFlyStar" text={props.content} />
      {!viewOnly && (
        <>
          <Touchable
            accessibilityLabel="answer-menu"
            accessibilityHint={getDico('more_options')}
            hitSlop={20}
            onPress={() => setOptions(true)}
            style={styles.menu}
          >
            <Glyph name="dots-horizontal" size={18} />
          </Touchable>
          {props.canReaction && <ReactionPill onReact={react} />}
          <View pointerEvents="none" style={styles.sky}>
            {flying.map(emoji => (
              <FlyingEmoji key={emoji.id} {...emoji} onExit={onExit} />
            ))}
          </View>
          <TopRoundBottomOptionsModal
            visible={hasOptions}
            onDismiss={() => setOptions(false)}
            options={[{label: getDico('report_this_content'), iconComponent: flag, onAction: report}]}
            isFlexStartItemHasIcon
            btnCancelTextStyle={styles.cancel}
          />
        </>
      )}
    </View>
  )
}

/**
 * The padding keeps the text clear of the pill: its width of 48, the gap to the card's edge, and
 * an equal gap on the text's side. The sky clips with the card's own radius, which hides emoji
 * waiting below the lower edge and those that have left at the top.
 */
const styles = StyleSheet.create({
  card: QUOTATION_CARD,
  withPill: {paddingRight: PILL_WIDTH + 2 * SPACING.SPACE_12},
  menu: {position: 'absolute', top: 18, right: 27},
  sky: {...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: QUOTATION_CARD.borderRadius},
  cancel: {color: STYLES.PASTEL_GREEN_23},
})
