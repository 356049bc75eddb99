/*
 * Pins the edges of the validators, where the type of the input often decides: the text "0" is
 * numeric but the number 0 is not, and 503 counts as a number or inside a text.
 */
import {checkMaintenance, isEmail, isExistZeroFirstArrayString, isNumeric} from './validators'

test.each([
  ['a.b-c_1@mail.example.org', true],
  ['write to amina@example.org please', true],
  ['amina@example', false],
  ['aminé@example.org', false],
  ['', false],
  [7, false],
  [undefined, false],
])('an e-mail address in %j: %j', (value, expected) => {
  expect(isEmail(value)).toBe(expected)
})

test.each([
  ['0', true],
  [' 12 ', true],
  ['1.5e3', true],
  [0, false],
  ['', false],
  ['12a', false],
  [null, false],
])('a number in %j: %j', (value, expected) => {
  expect(isNumeric(value)).toBe(expected)
})

test.each([
  [503, 503],
  ['Request failed with status code 503', 503],
  [500, 0],
  ['500', 0],
  [{status: 503}, 0],
])('the maintenance code for %j is %i', (value, code) => {
  expect(checkMaintenance(value)).toBe(code)
})

// A leading zero, as in 01 or 05, makes `JSON.parse` fail, so the entries stay texts and keep
// their zeros. [1,2] parses and gives numbers, and then `isExist` is false without a search for a
// 0.
test.each([
  ['[1,2]', false, [1, 2]],
  ['[01]', true, ['01']],
  ['[10,05]', true, ['10', '05']],
  ['[ENG]', false, ['ENG']],
  ['ENG', false, 'ENG'],
])('the saved region %s', (text, isExist, value) => {
  expect(isExistZeroFirstArrayString(text)).toEqual({isExist, value})
})
