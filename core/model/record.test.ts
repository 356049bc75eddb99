/*
 * Checks how values from the service are read: single texts, lists with gaps, fields copied by
 * kind, and lists whose entries may fail. The crash reporter's list of reports is shared by the
 * tests, so it is emptied before each test that reads a list.
 */
import {controls as crashReporter} from '#/platform/vendors/crashReporter'
import {copyFields, readEach, text, withoutGaps} from './record'

test.each([
  ['Amina', 'Amina'],
  [12, '12'],
  [false, undefined],
  [null, undefined],
  [{odd: 1}, undefined],
])('%j is read as the text %j', (value, expected) => {
  expect(text(value)).toBe(expected)
})

test.each([
  [{0: 'a', 3: 'b'}, ['a', 'b']],
  [['a'], ['a']],
  [{actual: 168}, {actual: 168}],
  [5, 5],
])('the list %j without gaps is %j', (value, expected) => {
  expect(withoutGaps(value)).toEqual(expected)
})

interface Sample {
  name?: string
  isBlocked?: boolean
  distance?: number
  members?: number[]
}

test.each([
  ['texts', {name: 0, isBlocked: '0', distance: '0', members: ['7', 8]}, {name: '0', isBlocked: false, distance: 0}],
  ['numbers', {name: '0', isBlocked: 0, distance: 2.5, members: [7, 8]}, {name: '0', isBlocked: false, distance: 2.5}],
  ['words', {name: 'false', isBlocked: 'false', members: [7, 8]}, {name: 'false', isBlocked: false}],
  ['yes', {isBlocked: '1', distance: '2.5', members: {0: '7', 2: '8'}}, {isBlocked: true, distance: 2.5}],
  ['nothing', {isBlocked: null, distance: null, members: ['7', '8']}, {isBlocked: null, distance: null}],
  ['nonsense', {name: [], distance: 'far', members: ['7', '8']}, {name: undefined, distance: undefined}],
])('each field has its own kind, also if the service sends %s', (_, wire, expected) => {
  const sample = copyFields<Sample>({}, wire, {
    texts: {name: 'name'},
    flags: {isBlocked: 'isBlocked'},
    numbers: {distance: 'distance'},
    numberLists: {members: 'members'},
  })
  // The strict comparison tells an absent key from one that holds undefined: `distance` is absent
  // in the row "words" but undefined in "nonsense".
  expect(sample).toStrictEqual({...expected, members: [7, 8]})
})

describe('a list', () => {
  // Throws for a name that is a number, which makes an entry unreadable.
  const nameOf = ({name}: {name?: unknown}) => (name as string).toUpperCase()
  beforeEach(() => {
    crashReporter.reports.length = 0
  })

  test('is read without the entries that can’t be, which are reported', () => {
    // Entries 2 and 3 both fail, yet there is one report, since `readEach` records only the last
    // fault.
    expect(readEach({0: {name: 'amina'}, 2: {name: 5}, 3: 'karim'}, nameOf)).toEqual(['AMINA'])
    expect(crashReporter.reports).toHaveLength(1)
  })

  // The first two are lists without a readable entry, the others no lists at all. Undefined
  // belongs here, while null would count as empty.
  test.each([[[{name: 5}, null]], [['amina']], [{nonsense: true}], ['<html>Welcome</html>'], [undefined]])(
    'can’t be read: %j',
    value => {
      expect(() => readEach(value, nameOf)).toThrow()
    },
  )

  test('may be empty', () => expect(readEach([], nameOf)).toEqual([]))
})
