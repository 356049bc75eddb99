/*
 * Shows the item above the card form in one of several ways, and the order of the checks decides
 * which. Promotion texts win over everything else, and a purchase from a promo code or sale
 * without such texts shows nothing. An item without a period shows its name and price; any other
 * shows its length and price.
 */
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, HeadingText, Icon, Row, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import {percentageIn} from '../prices'
import type {CardPaymentParams} from './cardRules'

/**
 * Benefits that aren't an array are treated as none. Each text serves as its React key, so the
 * texts of one promotion must differ.
 */
function Promotion({title, subtitle, benefits}: NonNullable<CardPaymentParams['promoInfo']>) {
  return (
    <View style={styles.card}>
      <TitleText size={26} lineHeight={32} textAlign="center">
        {title}
      </TitleText>
      <BodyText textAlign="center">{subtitle}</BodyText>
      {(Array.isArray(benefits) ? benefits : []).map(benefit => (
        <Row key={benefit} style={styles.benefit}>
          <Icon name="IconCheckCircle" />
          <BodyText style={styles.fill}>{benefit}</BodyText>
        </Row>
      ))}
    </View>
  )
}

/** What the member is about to pay for. */
export function CardSummary({paymentInfo, promoInfo, isPromoEmptyInfor, offerDiscountPercent}: CardPaymentParams) {
  const {getDico} = useDictionary()
  const {periodNumber, periodicity, localizedPrice: price = ''} = paymentInfo
  if (promoInfo) return <Promotion {...promoInfo} />
  if (isPromoEmptyInfor) return null
  // Catches 0 as well as a missing period, so the calculations below can rely on a real number.
  if (!periodNumber) {
    return (
      <View style={styles.card}>
        {paymentInfo.name ? <HeadingText textAlign="center">{paymentInfo.name}</HeadingText> : null}
        <TitleText size={32} lineHeight={40} textAlign="center">
          {price}
        </TitleText>
      </View>
    )
  }
  const percentage = percentageIn(offerDiscountPercent)
  // A period below 1 is a fraction of a month and is shown in weeks, rounded up: 0.25 becomes 1
  // week.
  const isWeekly = periodNumber < 1 || periodicity === 'week'
  // Years become months, so 1 year reads as 12 months; any other periodicity that gets here is
  // already counted in months.
  const months = periodicity === 'year' ? periodNumber * 12 : periodNumber
  const monthUnit = months > 1 ? 'months_short' : 'month_short'
  // Added only for exactly one month, where the price paid is also the monthly price. The discount
  // text goes without it.
  const perMonth = !isWeekly && months === 1 ? ` ${getDico('per_month')}` : ''
  return (
    <View style={styles.card}>
      <TitleText size={32} lineHeight={40} textAlign="center">
        {isWeekly ? `${Math.ceil(periodNumber)} ${getDico('week')}` : `${months} ${getDico(monthUnit)}`}
      </TitleText>
      <BodyText textAlign="center">
        {percentage
          ? getDico('description_payment_1_screen', {percentage, price})
          : `${getDico('description_payment_3_screen', {price})}${perMonth}`}
      </BodyText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {gap: SPACING.SPACE_8, padding: SPACING.SPACE_24, borderRadius: 16, backgroundColor: STYLES.PASTEL_GREEN_8},
  benefit: {gap: SPACING.SPACE_8},
  fill: {flex: 1},
})
