/*
 * Checks the rules behind the pickers as plain functions, without rendering: what a row shows,
 * which drafts may be stored, which fault a text has and how a range is written. Each table row
 * holds the arguments and then the expected result.
 */
import {getDico} from '#/app/i18n/getDico'
import type {Choice} from '../choices/options'
import {numbersOf, rangeText} from '../sliders/ranges'
import {type ChoiceKind, type ChoiceTexts, choiceText, isValidChoice} from './choiceRules'
import {faultOf, type TextLimits} from './textRules'

const data = [
  {id: 0, name: 'Zéro'},
  {id: 5, name: 'Cinq'},
  {id: 88, name: 'no_matter'},
]
const [KEPT, TO_FILL] = [getDico('keep_it_for_myself'), getDico('to_fill')]

// `['5']` equals no id strictly, yet it gets a name because ids are also compared as text. `[5,
// 0]` comes out in the order of the data. The private answer, 99, beats `valueText`. Within a
// longer list it still wins for chips and tiles, while `list` names the other options.
test.each<[ChoiceKind, Choice, ChoiceTexts, string]>([
  ['list', 0, {isMe: true}, 'Zéro'],
  ['tiles', ['5'], {}, 'Cinq'],
  ['chips', [5, 0], {}, 'Zéro, Cinq'],
  ['list', '', {placeholder: 'Tous'}, 'Tous'],
  ['list', 7, {isYou: true}, TO_FILL],
  ['list', 88, {isMe: true}, TO_FILL],
  ['list', 88, {isYou: true}, getDico('no_matter')],
  ['list', 5, {valueText: 'Autre'}, 'Autre'],
  ['list', '99', {isMe: true, valueText: 'Autre'}, KEPT],
  ['list', [99], {}, KEPT],
  ['list', [99, 5], {}, 'Cinq'],
  ['chips', [99, 5], {}, KEPT],
  ['tiles', [99, 5], {}, KEPT],
])('the row of a picker of %s shows the answer %j, with the texts %j, as "%s"', (kind, value, texts, expected) => {
  expect(choiceText(kind, data, value, texts)).toBe(expected)
})

// Storing is stricter than showing: `['5']` matches no id here and is refused. `[5, 99]` passes
// for chips with several answers, but tiles refuse 99 in any case.
test.each<[ChoiceKind, Choice, boolean, boolean]>([
  ['list', 0, false, true],
  ['list', '', false, false],
  ['list', 99, false, false],
  ['list', '99', false, true],
  ['list', ['5'], true, false],
  ['list', [5, 99], false, false],
  ['chips', [5, 99], true, true],
  ['chips', [], true, false],
  ['tiles', 5, false, true],
  ['tiles', '5', false, false],
  ['tiles', [5, 99], true, false],
])('in a picker of %s, the draft %j (several: %s) may be stored: %s', (kind, draft, multiple, expected) => {
  expect(isValidChoice(kind, data, draft, multiple)).toBe(expected)
})

// The checks run in the order empty, `max`, `maxInput`, `min`. Without its spaces "a b c" has 3
// characters and meets `max: 3`, while all 5 count for `min: 5`.
test.each<[string, TextLimits, string]>([
  ['', {min: 3}, getDico('error_input_is_empty')],
  ['', {min: 3, allowEmpty: true}, ''],
  ['a b c', {max: 3, min: 5, removeSpace: true}, ''],
  ['a b c', {max: 3, maxInput: 4}, getDico('pseudo_search_max_length', {max: 3})],
  ['a b c', {maxInput: 4, removeSpace: true}, getDico('summary_max_length', {max: 4})],
  ['a b', {min: 4}, getDico('summary_min_length', {min: 4})],
])('the text "%s" with the limits %j has the fault "%s"', (text, limits, expected) => {
  expect(faultOf(text, limits)).toBe(expected)
})

// A 0 in the pair or an empty text gives no numbers, so there is nothing to write. 160 cm are
// 62.99 inches, rounded to 63, hence 5'3''.
test.each([
  [[25, 40], false, 'ans', '25 - 40 ans'],
  [['160', '175'], false, 'both', "1m60 (5'3'') - 1m75 (5'9'')"],
  [175, true, 'feet', "5'9''"],
  [[175], true, 'cm', '175 cm'],
  [[0, 40], false, 'ans', undefined],
  ['', true, 'cm', undefined],
])('the range %j (single: %s) in %s is shown as %s', (stored, isSingle, unit, expected) => {
  const numbers = numbersOf(stored, isSingle)
  expect(numbers && rangeText(numbers, unit)).toBe(expected)
})
