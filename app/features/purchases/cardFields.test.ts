/*
 * Checks brands for partial and whole numbers: "51000000" is too short for the 16-digit Mastercard
 * entry and falls through to the lower-case one.
 */
import {GetCardType} from './cardFields'

test.each([
  ['4', 'Visa'],
  ['5100000000000000', 'Mastercard'],
  ['51000000', 'mastercard'],
  ['2720990000000000', 'Mastercard'],
  ['2721000000000000', ''],
  ['37', 'AMEX'],
  ['622126', 'Discover'],
  ['62', ''],
  ['36', 'Diners'],
  ['305', 'Diners - Carte Blanche'],
  ['3589', 'JCB'],
  ['', ''],
])('a card number that begins with "%s" has the brand "%s"', (number, brand) => {
  expect(GetCardType(number)).toBe(brand)
})
