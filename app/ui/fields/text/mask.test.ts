/*
 * Checks `editFormatted` with a pattern of three pairs of digits. A bar marks the caret in the
 * edited and in the expected text, so each case reads like the field on the screen.
 */
import {digitsOf, editFormatted, fillMask} from './mask'

const format = (text: string) => fillMask('99 99 99', digitsOf(text))

/** "12 3|4": the bar marks the caret. */
const marked = (text: string) => ({text: text.replace('|', ''), caret: text.indexOf('|')})

// In "12|34" only the space is gone, so the 2 before the caret goes too: "1|3 4". In "12 9|34 56"
// a seventh digit doesn't fit, so the old text stays.
test.each([
  ['typing on at the end', '12', '123|', '12 3|'],
  ['a digit in the middle', '12 34', '152| 34', '15 2|3 4'],
  ['a digit at the end of a group', '1 ', '12| ', '12|'],
  ['a letter in the middle', '12 34', '12 x|34', '12 |34'],
  ['one digit too many', '12 34 56', '12 34 569|', '12 34 56|'],
  ['one too many in the middle', '12 34 56', '12 9|34 56', '12 |34 56'],
  ['a deleted digit', '12 34 56', '1| 34 56', '1|3 45 6'],
  ['the delete key behind a separator', '12 34', '12|34', '1|3 4'],
  ['a pasted number with other separators', '', '12.34.56|', '12 34 56|'],
  ['a number that replaces another', '12 34 56', '98765432|', '98 76 54|'],
  ['the same number pasted over itself', '12 34 56', '123456|', '12 34 56|'],
  ['nothing left', '1', '|', '|'],
])('%s: "%s" edited to "%s" is shown as "%s"', (_case, shown, typed, expected) => {
  const {text, caret} = editFormatted(shown, marked(typed), format)
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(expected)
})

// Here the 3 goes, and the caret stays right after the 2, before the separator.
test('the forward delete key removes the digit after a separator', () => {
  const edited = editFormatted('12 34', {...marked('12|34'), isForward: true}, format)
  expect(edited).toEqual({text: '12 4', caret: 2})
})
