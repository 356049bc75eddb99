/*
 * Checks the conversion of hexadecimal colours to rgba and the steps of a gradient.
 */
import {hex2rgba, splitGradient} from './colours'

test.each([
  ['#FFFFFF', 0.54, 'rgba(255,255,255, 0.54)'],
  ['#0a0', undefined, 'rgba(0,170,0, 1)'],
  ['red', 0.5, 'red'],
  ['#12345', 0.5, '#12345'],
])('%s with the opacity %s is %s', (colour, alpha, expected) => {
  expect(hex2rgba(colour, alpha)).toBe(expected)
})

test('a gradient goes from the first colour to the last in even steps', () => {
  // The middle channel is 127.5, rounded to 128, which is 80 in hexadecimal. The "#" is optional
  // here, but three-digit colours give an empty list.
  expect(splitGradient('#000000', 'ffffff', 3)).toEqual(['#000000', '#808080', '#ffffff'])
  expect(splitGradient('#000', '#ffffff', 3)).toEqual([])
})
