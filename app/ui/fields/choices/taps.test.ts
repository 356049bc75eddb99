/*
 * Tables of cases for the two functions that turn a tap into the next value of a list. Each row
 * gives the value before the tap, the tapped id and the value after it. The first table varies the
 * rules from row to row, while the second keeps them fixed and varies the field.
 */
import type {Choice} from './options'
import {afterSelecting, afterTap, type CheckListRules} from './taps'

const several = {multiple: true}

// Ids of both types are mixed here because `afterTap` compares them as text. The special option is
// handled before the maximum: [3, 7] is full at 2, yet a tap on 999 gives [999].
test.each<[string, Choice, number, CheckListRules, Choice]>([
  ['another answer replaces the only one', 3, 5, {}, 5],
  ['the only answer cannot be removed', '3', 3, {}, '3'],
  ['the only answer can be removed with allowEmpty', '3', 3, {allowEmpty: true}, null],
  ['the first of several answers makes a list', '', 0, several, [0]],
  ['one of several can be removed, also if its id is a string', ['3', 5], 3, several, [5]],
  ['the last of several cannot be removed', [3], 3, several, [3]],
  ['the last of several can be removed with allowEmpty', [3], 3, {...several, allowEmpty: true}, []],
  ['an answer beyond the maximum is ignored', [1, 2], 3, {...several, maxChoice: 2}, [1, 2]],
  ['the special option removes the others', [3, 7], 999, {...several, maxChoice: 2, forceChangeValue: 999}, [999]],
  ['any other option removes the special one', ['999'], 5, {...several, forceChangeValue: 999}, [5]],
  ['a single id is replaced by a list', 3, 5, several, [5]],
])('a check list: %s', (_, value, id, rules, expected) => {
  expect(afterTap(value, id, rules)).toEqual(expected)
})

const origins = {multiSelect: true, maxChoice: 2, itemSpecial: {fieldName: 'origin', dataSpecial: {id: 999}}}

// With [999], a tap on 1 first gives [999, 1]; 999 is then dropped only if the field is "origin".
// The maximum stops additions alone, so a tap on 1 in the full [1, 2] still leaves [2].
test.each<[string, Choice, number, string, Choice]>([
  ['the special option stands alone', [1, 2], 999, 'origin', [999]],
  ['the special option can be removed', [999], 999, 'origin', []],
  ['another option replaces the special one in its own field', [999], 1, 'origin', [1]],
  ['another option keeps the special one in other fields', [999], 1, 'language', [999, 1]],
  ['a full list accepts no more options', [1, 2], 3, 'origin', [1, 2]],
  ['an option can be removed from a full list', [1, 2], 1, 'origin', [2]],
])('a selectable list: %s', (_, value, id, field, expected) => {
  expect(afterSelecting(value, id, origins, field)).toEqual(expected)
})
