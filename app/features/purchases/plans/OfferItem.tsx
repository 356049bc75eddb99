/*
 * Renders one offer as a tile that behaves as a radio button. The parent owns the choice: the tile
 * receives it as `isSelected` and hands the whole offer back on a press. Duration, price per
 * period and discount are worked out by the helpers of planRules, while the total is the offer's
 * `localizedPrice` as it stands. Two animations run apart from each other: a spacer at the top
 * grows with the choice, and both price lines share the fade of usePlanFade.
 */
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {inSentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, HeadingText, SmallText, SPACING, STYLES, Touchable, useMovingValue} from '#/app/ui/kit/uiKit'
import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {default6Month, durationOf, periodPrice, splitDiscount} from './planRules'
import {usePlanFade} from './usePlanFade'

interface OfferItemProps {
  item: IapSubscriptionOffer
  isSelected: boolean
  /**
   * Without it the tile is for display: a press has no effect, and an opacity of 1 keeps it from
   * dimming.
   */
  handleSelectOffer?: (offer: IapSubscriptionOffer) => void
  /** The period that the price is shown for. By default the offer's own. */
  displayPeriodicity?: string
  /** For a row of more than three tiles. */
  isNarrow?: boolean
}

/** How much taller the chosen tile is. */
const RISE = 16

/** One offer: its duration, its price per period and in total, and the discount. */
export const OfferItem = memo(function OfferItem(props: OfferItemProps) {
  const {item, isSelected, handleSelectOffer, isNarrow} = props
  const {getDico} = useDictionary()
  const fading = usePlanFade()
  // Moves to 1 when the tile is chosen and to 0 when it isn't, over 200 ms. The spacer's height is
  // this value times RISE, so 8 at a value of 0.5 and 16 at the end.
  const chosen = useMovingValue(Number(isSelected), {duration: 200})
  const rising = useAnimatedStyle(() => ({height: chosen.get() * RISE}))

  const {count, unit} = durationOf(item)
  // With `||` an empty string counts as missing too and falls back to the offer's own period. The
  // result also forms the dictionary key of the unit after the price, with "_short" appended.
  const period = props.displayPeriodicity || item.periodicity || ''
  const perPeriod = periodPrice(item, period)
  // A text such as "Sie sparen 50%" is shown as a small lead and a large percentage. Without a
  // discount nothing is drawn, but its box keeps a height of 36.
  const discount = splitDiscount(item.discountPercent)

  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      activeOpacity={handleSelectOffer ? 0.8 : 1}
      onPress={() => handleSelectOffer?.(item)}
      style={[styles.tile, isSelected && styles.selected]}
    >
      <Animated.View style={rising} />
      <HeadingText size={36} lineHeight={42} color={isSelected ? STYLES.YELLOW_1 : undefined}>
        {count}
      </HeadingText>
      <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>{inSentence(getDico(unit))}</SmallText>
      <Animated.View style={[styles.perPeriod, fading]}>
        {perPeriod && (
          <CaptionText size={isNarrow ? 10 : 12} textAlign="center">
            {`${perPeriod}/${inSentence(getDico(`${period}_short`))}`}
          </CaptionText>
        )}
      </Animated.View>
      <View style={styles.discount}>
        {discount && (
          <>
            <CaptionText color={STYLES.ORANGE_COLOR_12}>{discount.lead}</CaptionText>
            <HeadingText size={16} lineHeight={20} color={STYLES.ORANGE_COLOR_12}>
              {discount.percentage}
            </HeadingText>
          </>
        )}
      </View>
      <View style={styles.bar} />
      <Animated.View style={[styles.total, fading]}>
        {item.localizedPrice ? (
          <HeadingText size={isNarrow ? 15 : 18} textAlign="center">
            {item.localizedPrice}
          </HeadingText>
        ) : null}
      </Animated.View>
      {item.periodNumber === default6Month && (
        <View style={styles.badgeRoom}>
          <CaptionText
            size={10}
            style={styles.badge}
            lineHeight={13}
            textAlign="center"
            color={STYLES.WHITE}
            fontFamily={STYLES.FONT_WORKSANS_SB}
          >
            {`${getDico('best_offer')} 🔥`}
          </CaptionText>
        </View>
      )}
    </Touchable>
  )
})

/**
 * The border is 2 wide in both states, so a choice changes the colours without shifting the
 * contents. The boxes of the prices and the discount keep their height when empty, which leaves
 * the bars of neighbouring tiles level.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: SPACING.SPACE_16,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: STYLES.BORDER_COLOR_1,
    backgroundColor: STYLES.WHITE,
  },
  selected: {borderColor: STYLES.ORANGE_COLOR_11, backgroundColor: STYLES.ORANGE_COLOR_14},
  perPeriod: {minHeight: 16, marginTop: SPACING.SPACE_8},
  discount: {height: 36, alignItems: 'center', marginTop: SPACING.SPACE_8},
  bar: {width: 24, height: 2, borderRadius: 1, marginVertical: SPACING.SPACE_8, backgroundColor: STYLES.ORANGE_COLOR_2},
  total: {minHeight: 24},
  // Wider than the tile, so that the badge keeps to one line on a small phone.
  badgeRoom: {position: 'absolute', top: -12, left: -14, right: -14, alignItems: 'center'},
  badge: {
    overflow: 'hidden',
    paddingVertical: SPACING.SPACE_4,
    paddingHorizontal: 6,
    borderRadius: 11,
    backgroundColor: STYLES.YELLOW_1,
  },
})
