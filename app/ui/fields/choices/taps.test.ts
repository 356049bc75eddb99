import type {Choice} from './options'
import {afterSelecting, afterTap, type CheckListRules} from './taps'

const several = {multiple: true}

test.each<[string, Choice, number, CheckListRules, Choice]>([
  ['another answer replaces the one', 3, 5, {}, 5],
  ['the one answer stays', '3', 3, {}, '3'],
  ['unless it may be empty', '3', 3, {allowEmpty: true}, null],
  ['the first of several', '', 0, several, [0]],
  ['one of several goes, be it a text', ['3', 5], 3, several, [5]],
  ['the last of several stays', [3], 3, several, [3]],
  ['unless they may be none', [3], 3, {...several, allowEmpty: true}, []],
  ['one too many is ignored', [1, 2], 3, {...several, maxChoice: 2}, [1, 2]],
  ['the lone option clears the others', [3, 7], 999, {...several, maxChoice: 2, forceChangeValue: 999}, [999]],
  ['and any other clears it', ['999'], 5, {...several, forceChangeValue: 999}, [5]],
  ['a single id of old is replaced', 3, 5, several, [5]],
])('a check list: %s', (_, value, id, rules, expected) => {
  expect(afterTap(value, id, rules)).toEqual(expected)
})

const origins = {multiSelect: true, maxChoice: 2, itemSpecial: {fieldName: 'origin', dataSpecial: {id: 999}}}

test.each<[string, Choice, number, string, Choice]>([
  ['the special option stands alone', [1, 2], 999, 'origin', [999]],
  ['and can be taken back', [999], 999, 'origin', []],
  ['another replaces it in its own field', [999], 1, 'origin', [1]],
  ['but not in others', [999], 1, 'language', [999, 1]],
  ['a full list takes no more', [1, 2], 3, 'origin', [1, 2]],
  ['but lets one go', [1, 2], 1, 'origin', [2]],
])('a selectable list: %s', (_, value, id, field, expected) => {
  expect(afterSelecting(value, id, origins, field)).toEqual(expected)
})
