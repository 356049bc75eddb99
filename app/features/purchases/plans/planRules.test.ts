import {device} from '#/platform/device'
import {amountAndSign, commonPeriod, defaultOffer, lowestMonthlyPrice, periodPrice, splitDiscount} from './planRules'

afterEach(() => jest.restoreAllMocks())

test.each([
  ['fr-FR', 'EUR', 9.99, 'month', '9,99 €'],
  ['fr-FR', 'EUR', 9.99833, 'month', '10.00 €'],
  ['fr-FR', 'EUR', 19.99, 'week', '5.00 €'],
  ['en-GB', 'GBP', 8.49, 'month', '8.49 £'],
  ['en-US', 'USD', 109.99, 'year', '1,319.88 $'],
])('%s, %s: %d a month is by the %s "%s"', (languageTag, currency, pricePerPeriod, period, text) => {
  jest.spyOn(device, 'locales').mockReturnValue([{languageTag, languageCode: '', countryCode: ''}])
  const price = periodPrice({pricePerPeriod, currency, periodicity: 'month'}, period)
  expect(`${price?.amount} ${price?.sign}`).toBe(text)
})

test("a total keeps the store's decimals, and one that can't be read stays whole", () => {
  expect(amountAndSign('$60.00')).toEqual({amount: '60.00', sign: '$'})
  expect(amountAndSign('٥٩ د.م.')).toEqual({amount: '٥٩ د.م.', sign: ''})
})

test('one offer by the week makes the week the period of all', () => {
  expect(commonPeriod([{periodicity: 'month'}, {periodicity: 'week'}, {}])).toBe('week')
  expect(commonPeriod([{periodicity: 'decade'}])).toBe('year')
})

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
  [[{id: 1, periodNumber: 1}], undefined],
])('of %j, %s is chosen at first', (offers, id) => {
  expect(defaultOffer(offers)?.id).toBe(id)
})

test('a discount needs words before its percentage', () => {
  expect(splitDiscount('You save 30% now')).toEqual({lead: 'You save', percentage: '30%'})
  expect(splitDiscount('30% off')).toBeUndefined()
})

test('the lowest price is that of the longest offer, or none', () => {
  const month = {month: 1, localizedPricePerPeriod: '£16.99'}
  expect(lowestMonthlyPrice([month, {month: 6, localizedPricePerPeriod: '£8.49'}, {}])).toBe('8.49 £')
  expect(lowestMonthlyPrice([month, {month: 6}])).toBeUndefined()
})
