import {formatNational, readInternational} from './phoneField'

test.each([
  ['FR', '6', '06'],
  ['FR', '612345678', '06 12 34 56 78'],
  ['FR', '06123456789', '06 12 34 56 78'],
  ['FR', '', ''],
  ['VN', '912345678', '0912 345 678'],
  ['BE', '470123456', '470 12 34 56'],
  // At home this number is dialled with a 0, and many members type it so.
  ['BE', '0470123456', '0470 12 34 56'],
  // In this country the 0 is part of the number.
  ['CI', '0123456789', '01 23 45 6789'],
  ['', '0612345678', '0 61 23 45 67 8'],
])('in a field for the country "%s", "%s" is shown as "%s"', (country, digits, shown) => {
  expect(formatNational(country, digits)).toBe(shown)
})

test('a number with its calling code starts with a plus sign or two zeros; an incomplete one is not recognised', () => {
  const numbers = ['+33 6 12 34 56 78', '0032470123456', '+33 6 12', '06 12 34 56 78'].map(readInternational)
  expect(numbers.map(number => number?.number)).toEqual(['+33612345678', '+32470123456', undefined, undefined])
})
