/*
 * Checks that a failed Luhn sum gives no brand, nor do spaces, which pass the sum but match no
 * pattern.
 */
import {getCardType} from './cardType'

test.each([
  ['4242424242424242', 'VISA'],
  ['5555555555554444', 'MASTERCARD'],
  ['378282246310005', 'AMEX'],
  ['6759649826438453', 'MAESTRO'],
  ['6521500000000006', 'RUPAY'],
  ['4242424242424241', ''],
  ['4242 4242 4242 4242', ''],
  ['3530111333300000', ''],
  ['card', ''],
])('the brand of card number %s is "%s"', (number, brand) => {
  expect(getCardType(number)).toBe(brand)
})
