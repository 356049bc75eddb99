/*
 * Parts are compared as numbers, so 10 is above 9 in the first case.
 */
import {versionCompare} from './versionCompare'

test.each([
  ['1.10.0', '1.9.9', 1],
  ['1.0', '1', 0],
  ['1.0.1', '1.0', 1],
  ['2', '2.0.3', -1],
  ['1.beta', '1.7', 0],
  [1, '1', false],
])('%j compared with %j is %j', (a, b, result) => {
  expect(versionCompare(a, b)).toBe(result)
})
