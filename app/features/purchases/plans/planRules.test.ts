/*
 * Checks the pure rules behind the plan screen: prices per period, the period for comparison, the
 * default offer, the split discount and the lowest price. The price cases also set the app's
 * language and the phone's locale, which are shared state, so each case sets both before it asks
 * for a price.
 */
import {translator} from '#/app/helpers/appUtils'
import {poseAs} from '#/platform/device'
import {commonPeriod, defaultOffer, lowestMonthlyPrice, periodPrice, splitDiscount} from './planRules'

// Keeps the language of one case from leaking into the next test.
afterEach(() => translator.begin('fr'))

// The app's language, not the phone's, shapes the text: English on a French phone gives €10.00. A
// month counts as four weeks, so 19.99 / 4 = 4.9975 is shown as 5,00 €.
test.each([
  ['fr', 'fr-FR', 'EUR', 9.99, 'month', '9,99 €'],
  ['fr', 'fr-FR', 'EUR', 9.99833, 'month', '10,00 €'],
  ['fr', 'en-GB', 'EUR', 19.99, 'week', '5,00 €'],
  ['en', 'fr-FR', 'EUR', 10, 'month', '€10.00'],
  ['en', 'en-US', 'USD', 109.99, 'year', '$1,319.88'],
  ['de', 'de-DE', 'EUR', 109.99, 'year', '1.319,88 €'],
  ['fr', 'fr-SN', 'XOF', 6500, 'month', '6 500 F CFA'],
])('in %s, on a phone set to %s, %s %d a month is, per %s, "%s"', (language, tag, currency, price, period, text) => {
  poseAs({brand: 'quorisant', languages: [tag]})
  translator.begin(language)
  // Formatted prices may contain no-break spaces, which look the same in a failure but don't equal
  // a typed space.
  expect(periodPrice({pricePerPeriod: price, currency, periodicity: 'month'}, period)?.replace(/\s/g, ' ')).toBe(text)
})

test('if one offer is weekly, all prices are compared by the week', () => {
  expect(commonPeriod([{periodicity: 'month'}, {periodicity: 'week'}, {}])).toBe('week')
  expect(commonPeriod([{periodicity: 'decade'}])).toBe('year')
})

// In order: popular beats six months, six months beats the rest, then the largest month wins. The
// last offer has no month, so nothing is selected.
test.each([
  [
    [
      {id: 6, periodNumber: 6},
      {id: 3, popular: true},
    ],
    3,
  ],
  [
    [
      {id: 1, periodNumber: 1},
      {id: 6, periodNumber: 6},
    ],
    6,
  ],
  [
    [
      {id: 1, month: 0.25, periodNumber: 1},
      {id: 3, month: 3, periodNumber: 3},
    ],
    3,
  ],
  [[{id: 1, periodNumber: 1}], undefined],
])('of %j, %s is selected by default', (offers, id) => {
  expect(defaultOffer(offers)?.id).toBe(id)
})

test('a discount needs words before its percentage', () => {
  expect(splitDiscount('You save 30% now')).toEqual({lead: 'You save', percentage: '30%'})
  expect(splitDiscount('30% off')).toBeUndefined()
})

// The six-month offer without a price gives undefined; the shorter offer's price isn't used in its
// place.
test('the lowest price is that of the longest offer, or none', () => {
  const month = {month: 1, localizedPricePerPeriod: '£16.99'}
  expect(lowestMonthlyPrice([month, {month: 6, localizedPricePerPeriod: '£8.49'}, {}])).toBe('£8.49')
  expect(lowestMonthlyPrice([month, {month: 6}])).toBeUndefined()
})
