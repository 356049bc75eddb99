/*
 * Lays out the actions for a profile in one row, with an optional reminder below. The parent
 * describes the buttons as a list; empty entries are dropped, and the remaining types decide the
 * layout: a star may be lifted, a chat button stretches, and a single button is centred. Each
 * entry is then drawn according to its type, with its own action and disabled flag added to the
 * props of the bar. The height calculation uses the same rule for the star, so that other code can
 * leave enough room.
 */
import type {ComponentProps} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import Animated from 'react-native-reanimated'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, BtnTextWhite, Glyph, Icon, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {LoveBtn, type LoveBtnProps} from './LoveBtn'
import {BUTTON_SIZE, RoundButton} from './RoundButton'
import {GOLD, SuperInvitationButton, type SuperInvitationButtonProps, useStarHint} from './SuperInvitationButton'

/**
 * The purchase buttons differ only in these values. One without a hint takes the hint of the super
 * invitation.
 */
const PURCHASES = {
  buy_boost: {label: 'boost', hint: 'boost', icon: 'IconRocketSkew'},
  buy_incognito: {label: 'incognito', hint: 'title_1_incognito_mode', icon: 'IconIncognitoMode'},
  buy_super_invitation: {label: 'buy-super-invitation', hint: undefined, icon: 'IconStar'},
} as const

/**
 * The type is also the React key, so a type may appear just once in a bar.
 */
export interface ProfileActionButton {
  /** "refuse" skips the member; "none" is an empty space of a button's size. */
  type: 'refuse' | 'invitation_sent' | 'invitation' | 'love' | 'discuss' | 'super_invitation' | 'none' | Purchase
  action?: () => void
  disabled?: boolean
}

type Purchase = keyof typeof PURCHASES
type MovingStyle = ComponentProps<typeof Animated.View>['style']

/**
 * The action and the disabled flag are left out because they belong to the single entries, not to
 * the bar.
 */
interface ProfileActionBarProps
  extends Omit<LoveBtnProps, 'action' | 'disabled'>,
    Omit<SuperInvitationButtonProps, 'action'> {
  /**
   * Null entries are allowed, so a caller can write a condition in place of a button.
   */
  buttons?: readonly (ProfileActionButton | null)[]
  /** The member's first name. */
  name?: string
  /** Shows the reminder below the buttons. */
  showText?: boolean
  containerStyle?: MovingStyle
  textStyle?: StyleProp<TextStyle>
  /** For all buttons except the super invitation, which uses `midBtnStyle`. */
  buttonStyle?: MovingStyle
  midBtnStyle?: MovingStyle
}

export const BLUE = ['#79BFE2', '#1D83B7'] as const
const PINK = [STYLES.PINK_COLOR_1, STYLES.PINK_COLOR_7] as const
const SMALL = 48

/** The star of the super invitation is placed higher than the other buttons, unless there is only one other. */
const hasLiftedStar = (types: readonly ProfileActionButton['type'][]) =>
  types.includes('super_invitation') && types.length !== 2
/**
 * Serves both as the star's margin and as the extra height of the bar, which keeps the two equal.
 */
const LIFT = SPACING.SPACE_32

/**
 * Covers the buttons without the reminder and its margin. Refuse, star and love give BUTTON_SIZE +
 * LIFT; refuse and star give BUTTON_SIZE. The types must be counted without null entries, as the
 * bar does, because the length decides about the lift.
 */
export const barHeight = (types: readonly ProfileActionButton['type'][]) =>
  BUTTON_SIZE + (hasLiftedStar(types) ? LIFT : 0)

/** The row of buttons at the bottom of a profile. Touches between them reach the content behind. */
export function ProfileActionBar(props: ProfileActionBarProps) {
  const {getDico} = useDictionary()
  // Filtering comes first, since the lift and the centring depend on the number of buttons really
  // shown.
  const entries = props.buttons?.filter(entry => entry !== null) ?? []
  const hasDiscuss = entries.some(({type}) => type === 'discuss')

  // The star gets its own animated style, so it can move independently of the others. The chat
  // button's holder takes the free width, as its label contains a name of unknown length.
  function holderOf({type}: ProfileActionButton): MovingStyle {
    if (type === 'super_invitation')
      return [hasLiftedStar(entries.map(({type}) => type)) && styles.lifted, props.midBtnStyle]
    return [type === 'discuss' && styles.stretched, props.buttonStyle]
  }

  // The bar, the row and the holders each let touches through; a single one that did not would
  // block the content behind it. A lone button needs the centring, because space-between would put
  // it at the left edge.
  return (
    <Animated.View pointerEvents="box-none" style={[styles.bar, props.containerStyle]}>
      <View pointerEvents="box-none" style={[styles.row, entries.length === 1 && styles.centred]}>
        {entries.map(entry => (
          <Animated.View key={entry.type} pointerEvents="box-none" style={holderOf(entry)}>
            <Entry {...props} {...entry} isBesideDiscuss={hasDiscuss && Boolean(props.name)} />
          </Animated.View>
        ))}
      </View>
      {(props.showText ?? true) && (
        <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_B} style={[styles.reminder, props.textStyle]}>
          {getDico('respectful_and_kind')}
        </BodyText>
      )}
    </Animated.View>
  )
}

/**
 * The entry's props are spread after those of the bar, so its action and disabled flag are the
 * ones that count.
 */
function Entry(props: ProfileActionBarProps & ProfileActionButton & {isBesideDiscuss: boolean}) {
  const {type, disabled, name = '', isBesideDiscuss} = props
  const {getDico} = useDictionary()
  // Hooks must run in the same order on every render, so the hint is fetched before the switch
  // even if the type does not use it.
  const starHint = useStarHint()
  const press = {disabled, onPress: () => props.action?.()}
  switch (type) {
    // Both types get the same button with the countdown; what is sent depends on the action.
    case 'invitation':
    case 'love':
      return <LoveBtn {...props} />
    case 'super_invitation':
      return <SuperInvitationButton {...props} />
    // Becomes small beside a chat button, but only if a name is given. The cross shrinks along
    // with it, from 36 to 24.
    case 'refuse':
      return (
        <RoundButton
          {...press}
          series="skip"
          accessibilityLabel="skip"
          accessibilityHint={getDico('skip')}
          colors={disabled ? STYLES.BLUE_COLOR_5 : BLUE}
          size={isBesideDiscuss ? SMALL : undefined}
        >
          <Glyph name="close" size={isBesideDiscuss ? 24 : 36} color={STYLES.WHITE} />
        </RoundButton>
      )
    case 'invitation_sent':
      return (
        <RoundButton
          {...press}
          accessibilityLabel="invitation-sent"
          accessibilityHint={getDico('invitation_awaits_answer')}
          colors={disabled ? STYLES.PINK_COLOR_3 : STYLES.PINK_COLOR_1}
        >
          <Icon name="IconHeart" size={24} color={STYLES.WHITE} />
        </RoundButton>
      )
    // Has no separate hint, as its visible label already says whom the chat is with. The label may
    // take two lines and shrinks before it pushes out the icon.
    case 'discuss':
      return (
        <RoundButton
          {...press}
          accessibilityLabel="discuss"
          colors={disabled ? STYLES.PINK_COLOR_3 : PINK}
          size={SMALL}
          style={styles.discuss}
        >
          <Icon name="IconDiscuss" color={STYLES.WHITE} />
          <BtnTextWhite numberOfLines={2} style={styles.label}>
            {getDico('chat_with_name', {name})}
          </BtnTextWhite>
        </RoundButton>
      )
    // As wide as a small button, so space-between keeps the neighbours in place. It takes no
    // touches.
    case 'none':
      return <View pointerEvents="none" style={styles.room} />
    // Only the purchase types are left here, which lets the table be indexed by type. A new type
    // that is not a purchase needs its own case above.
    default: {
      const {label, hint, icon} = PURCHASES[type]
      return (
        <RoundButton
          {...press}
          accessibilityLabel={label}
          accessibilityHint={hint ? getDico(hint) : starHint}
          colors={GOLD}
        >
          <Icon name={icon} size={30} color={STYLES.WHITE} />
        </RoundButton>
      )
    }
  }
}

/**
 * The row aligns its buttons at the bottom, so small and large ones share a lower edge and the
 * margin of the lifted star raises it above them. The side margin is calculated once, when the
 * module loads.
 */
const styles = StyleSheet.create({
  bar: {width: '100%', backgroundColor: STYLES.WHITE},
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: SPACING.SPACE_24,
    marginHorizontal: widthPercentageToDP(12),
  },
  centred: {justifyContent: 'center'},
  lifted: {marginBottom: LIFT},
  stretched: {flex: 1},
  discuss: {gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16},
  label: {flexShrink: 1},
  room: {width: SMALL, height: SMALL},
  reminder: {marginTop: SPACING.SPACE_32, fontStyle: 'italic'},
})
