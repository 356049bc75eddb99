import {controls as crashReporter} from '#/platform/vendors/crashReporter'
import {readEach, text, withoutGaps} from './record'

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

describe('a list', () => {
  const nameOf = ({name}: {name?: unknown}) => (name as string).toUpperCase()
  beforeEach(() => {
    crashReporter.reports.length = 0
  })

  test('is read without the entries that can’t be, which are reported', () => {
    expect(readEach({0: {name: 'amina'}, 2: {name: 5}, 3: 'karim'}, nameOf)).toEqual(['AMINA'])
    expect(crashReporter.reports).toHaveLength(1)
  })

  test.each([[[{name: 5}, null]], [['amina']], [{nonsense: true}], ['<html>Welcome</html>'], [undefined]])(
    'can’t be read: %j',
    value => {
      expect(() => readEach(value, nameOf)).toThrow()
    },
  )

  test('may be empty', () => expect(readEach([], nameOf)).toEqual([]))
})
