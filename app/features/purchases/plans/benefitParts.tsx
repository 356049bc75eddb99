/*
 * Building blocks for tables that compare plans: the name at the left of a row, the value in a
 * plan's cell, and the foot beneath the table. The exported table styles hold what such tables
 * share, while each table adds its own column widths and corners. BenefitName takes up the width
 * that the cells leave free.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, Glyph, HeadingText, Icon, Row, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {OfferBenefit} from '#/core/store/actions/membership'

/** The left side of a row in a comparison of plans. */
export function BenefitName({item, onPressInfo}: {item: OfferBenefit; onPressInfo?: () => void}) {
  // A title with spaces can break within its own lines beside the info sign. One without spaces,
  // or a missing title, lets the whole row wrap, so that the sign can move below a long word.
  return (
    <View style={styles.name}>
      <Row alignItems="center" style={[styles.title, !item.title?.includes(' ') && styles.word]}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_M} style={styles.shrink}>
          {item.title}
        </SmallText>
        {onPressInfo && (
          <Touchable hitSlop={14} accessibilityLabel={`info-${item.key}`} onPress={onPressInfo}>
            <Icon name="IconInfo" />
          </Touchable>
        )}
      </Row>
      {item.subtitle ? <CaptionText color={STYLES.GRAY_COLOR_2}>{item.subtitle}</CaptionText> : null}
    </View>
  )
}

/** A check mark, a cross, or the amount that a plan includes. */
export function BenefitValue({value}: {value: OfferBenefit['plus']}) {
  // Has to stay above the early returns, since hooks must run in the same order on every render.
  const {getDico} = useDictionary()
  // Only undefined leaves the cell empty. The number 0 would be passed on as an amount.
  if (value === undefined) return null
  if (typeof value !== 'boolean') {
    return (
      <HeadingText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_M} color={STYLES.PASTEL_GREEN_9}>
        {value}
      </HeadingText>
    )
  }
  // The signs contain no text, so the wrapper gives screen readers a translated yes or no.
  return (
    <View accessible role="img" accessibilityLabel={getDico(value ? 'yes' : 'no')}>
      {value ? (
        <Icon name="IconCheckMyProfile" width={22} height={22} color={STYLES.PASTEL_GREEN_9} />
      ) : (
        <Glyph name="close" color={STYLES.PASTEL_GREEN_9} />
      )}
    </View>
  )
}

/** Stays at the foot of the screen while the table scrolls. */
export function BenefitsFoot({children}: {children: ReactNode}) {
  // The device's inset replaces the usual padding and isn't added to it: an inset of 34 gives 34,
  // an inset of 0 gives SPACE_16.
  const {bottom} = useSafeAreaInsets()
  return <View style={[styles.foot, {paddingBottom: bottom || SPACING.SPACE_16}]}>{children}</View>
}

/**
 * The cells have no width here. A table must give its heading and its rows the same one, or the
 * columns won't line up.
 */
export const table = StyleSheet.create({
  row: {minHeight: 60, flexDirection: 'row'},
  parted: {borderBottomWidth: 1, borderBottomColor: STYLES.BORDER_COLOR_1},
  cell: {alignItems: 'center', justifyContent: 'center'},
  plain: {backgroundColor: STYLES.GRAY_COLOR_13},
  accent: {backgroundColor: STYLES.PASTEL_GREEN_1},
})

const styles = StyleSheet.create({
  name: {flex: 1, justifyContent: 'center', paddingVertical: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_12},
  title: {gap: 6},
  // A single long word can't be broken to leave room for the sign beside it.
  word: {flexWrap: 'wrap'},
  shrink: {flexShrink: 1},
  foot: {gap: SPACING.SPACE_8, padding: SPACING.SPACE_16},
})
