/*
 * Draws one selectable pack as a radio button with its name, price, optional unit price and a tag
 * for the best offer. The row holds no selection itself: it reports its `productId` through
 * `onPress`, and the parent answers with a new `isSelected`. `Price` sets the decimals smaller
 * than the rest when `splitPrice` can read the text.
 */
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDictionary, useIsShort} from '#/app/hooks/appHooks'
import {BodyText, CaptionText, HeadingText, Row, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {splitPrice} from './packRules'

interface PackRowProps {
  productId: string
  name: string
  localizedPrice: string
  /**
   * Undefined or empty text leaves out the whole bracket after the price.
   */
  unitPrice?: string
  isSelected: boolean
  showTag: boolean
  onPress: (productId: string) => void
}

/**
 * "9,99 €" becomes "9" in size 22, ",99" in size 13 and " €" in size 22. A text without a readable
 * price, such as "Gratuit", is printed whole.
 */
function Price({text}: {text: string}) {
  const parts = splitPrice(text)
  if (!parts) return <HeadingText>{text}</HeadingText>
  return (
    <Row alignItems="flex-start">
      <HeadingText size={22}>{`${parts.before}${parts.integer}`}</HeadingText>
      <HeadingText size={13} lineHeight={18}>
        {parts.decimals}
      </HeadingText>
      <HeadingText size={22}>{parts.after}</HeadingText>
    </Row>
  )
}

/**
 * `memo` helps because `BuyProductModal` passes its state setter, which stays the same function
 * between renders. A new choice then redraws just the rows whose `isSelected` changes. An inline
 * arrow for `onPress` would undo this.
 */
export const PackRow = memo(function PackRow(props: PackRowProps) {
  const {productId, name, localizedPrice, unitPrice, isSelected, showTag, onPress} = props
  const {getDico} = useDictionary()
  const isShort = useIsShort()
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      onPress={() => onPress(productId)}
      style={[styles.card, isShort && styles.low, isSelected && styles.selected]}
    >
      <BodyText fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.name}>
        {name}
      </BodyText>
      <View style={styles.prices}>
        <Price text={localizedPrice} />
        {unitPrice ? <CaptionText>{` (${getDico('price_each_pack', {price: unitPrice})})`}</CaptionText> : null}
      </View>
      {showTag && (
        <View style={styles.tag}>
          <CaptionText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB}>
            {`${getDico('best_offer')}🔥`}
          </CaptionText>
        </View>
      )}
    </Touchable>
  )
})

/**
 * The border has the same width in both states, so selecting a row changes colours without moving
 * anything. The tag is absolute and sits over the top edge, taking no room from the name.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_16,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: STYLES.YELLOW_10,
  },
  low: {minHeight: 52, paddingVertical: SPACING.SPACE_4},
  selected: {borderColor: STYLES.YELLOW_3, backgroundColor: STYLES.YELLOW_2},
  name: {flex: 1},
  prices: {alignItems: 'flex-end'},
  tag: {
    position: 'absolute',
    top: -11,
    left: SPACING.SPACE_12,
    paddingVertical: 2,
    paddingHorizontal: SPACING.SPACE_8,
    borderRadius: 10,
    backgroundColor: STYLES.YELLOW_1,
  },
})
