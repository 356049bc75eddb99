/*
 * Pins down how prices are converted between periods and how price texts are taken apart.
 */
import {extractMoney, getCurrencySymbol, getDailyPrice, getMonthlyPrice, getWeeklyPrice, getYearlyPrice} from './prices'

// Ten a month is 2.5 a week, as a month counts as four weeks. An unknown period leaves the price
// unchanged; NaN and undefined become 0.
test.each([
  [getDailyPrice, 10, 'day', 10],
  [getDailyPrice, 365, 'year', 1],
  [getWeeklyPrice, 10, 'month', 2.5],
  [getWeeklyPrice, 1, 'day', 7],
  [getMonthlyPrice, 29.99, 'year', 29.99 / 12],
  [getMonthlyPrice, 2, 'week', 8],
  [getYearlyPrice, 2.5, 'week', 130],
  [getYearlyPrice, 1, 'month', 12],
  [getMonthlyPrice, 9.99, 'decade', 9.99],
  [getMonthlyPrice, Number.NaN, 'year', 0],
  [getMonthlyPrice, undefined, 'year', 0],
])('%p turns %d per %s into %d', (convert, price, period, expected) => {
  expect(convert(price, period)).toBe(expected)
})

// Only one separator belongs to the amount, so ".56" stays with the currency.
test.each([
  ['9,99 €', {amount: '9,99', currency: ' €'}],
  ['€1,234.56', {amount: '1,234', currency: '€.56'}],
  ['1234', undefined],
  ['free', undefined],
])('"%s" is parsed as %j', (price, money) => {
  expect(extractMoney(price)).toEqual(money)
})

test('the currency sign of a price is the text without its numbers', () => {
  expect(getCurrencySymbol('12,99 €')).toBe('€')
})
