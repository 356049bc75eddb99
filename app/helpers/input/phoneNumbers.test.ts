/*
 * Checks how phone numbers are converted for the service and displayed to the member, and how
 * e-mail addresses are masked.
 */
import {hideEmail} from '#/app/helpers/text/hideEmail'
import {formatDisplaySmsCode, formatInputPhone, formatPhoneNumber} from './phoneNumbers'

test('a typed number is converted to the service’s form, with or without its leading 0', () => {
  const typed = (areaCode: string, valueInput: string) => formatPhoneNumber({areaCode, valueInput})
  expect([typed('+33', '0612345678'), typed('+33', '612345678'), typed('+84', '0912345678')]).toEqual([
    '+33612345678',
    '+33612345678',
    '+84912345678',
  ])
  // An empty number or calling code gives '' before any parsing. Without a value the second
  // argument is parsed instead, and text that is no number gives '' too.
  expect([typed('+33', ''), typed('', '0612345678'), formatPhoneNumber(null, 'x'), formatPhoneNumber(null)]).toEqual([
    '',
    '',
    '',
    '',
  ])
  expect(formatPhoneNumber(null, '+33 6 12 34 56 78')).toBe('+33612345678')
})

test('a field shows an example number of its country', () => {
  expect(formatInputPhone('FR')).toEqual({placeHolder: '6-12-34-56-78', formatPhone: '9 99 99 99 99'})
  // An unknown or empty country has no example number, so the field falls back to a general
  // pattern with room for more digits.
  const general = {placeHolder: '1-23-45-67-89', formatPhone: '9 99 99 99 99 99 99'}
  expect([formatInputPhone('XX'), formatInputPhone('')]).toEqual([general, general])
})

test('a number is shown with its calling code in brackets', () => {
  expect(['+33612345678', 'no number'].map(formatDisplaySmsCode)).toEqual(['(+33) 6 12 34 56 78', 'no number'])
})

test('an e-mail address is masked up to its @', () => {
  // The first three characters stay readable, so "ali" has nothing left to mask, and a text
  // without @ is unchanged. The arrow function keeps the index of map from being passed on as a
  // second argument.
  expect(['amina9@b.org', 'ali@b.org', 'amina', '', null].map(address => hideEmail(address))).toEqual([
    'ami***@b.org',
    'ali@b.org',
    'amina',
    '',
    '',
  ])
})
