/*
 * Checks the action type tables that the index exports. A table is recognised by a name ending in
 * "Types", so new ones are covered without a change here.
 */
import * as actions from '.'

type Table = Record<string, string>

const tables = Object.entries(actions as Record<string, unknown>).filter(
  (entry): entry is [string, Table] => typeof entry[1] === 'object' && entry[0].endsWith('Types'),
)

test('the value of an action type is its name', () => {
  const types = tables.flatMap(([, table]) => Object.entries(table))
  expect(types.filter(([name, type]) => name !== type)).toEqual([])
})

test('each action type is in one table only, except the checked e-mail, which a registration reports too', () => {
  const types = tables.flatMap(([, table]) => Object.values(table))
  // In ['A', 'B', 'A'] the last entry is repeated: its place is 2, its first place 0.
  const repeated = types.filter((type, place) => types.indexOf(type) !== place)
  expect(repeated.filter(type => type !== 'CHECK_EMAIL_SUCCESS')).toEqual([])
})
