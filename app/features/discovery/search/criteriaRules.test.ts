/*
 * Checks how criteria are converted between form, saved search and query, and when the editor sees
 * a change.
 */
import type {SearchForm} from '#/core/model/discovery'
import {differs, formOf, queryOf, savedOf} from './criteriaRules'

test.each([[[50]], [50], ['50'], [[0, 50]]])('the distance %j in a form, a saved search and a query', distance => {
  expect(formOf({distance})).toEqual({distance: [50]})
  expect(savedOf({distance})).toEqual({distance: 50})
  expect(queryOf({distance}, {latitude: 48, longitude: 2})).toMatchObject({
    order: 'AROUNDME',
    search: {distance: [0, 50], latitude: 48, longitude: 2, unit: 'DEG'},
  })
})

test('criteria without a value are not saved', () => {
  // The strict comparison also fails for keys left behind with the value undefined, such as
  // `distance`.
  expect(savedOf({distance: null, origin: [], online: false, alcohol: 0})).toStrictEqual({online: false, alcohol: 0})
})

/**
 * Shared, because longer lists are compared by reference: `formOf` passes on this same array, so
 * `{}` is no change, whereas the copy `[...origin]` is one.
 */
const origin = [3, 12]
const saved: SearchForm = {online: true, distance: '50', marital: [3], alcohol: 0, origin}

test.each<[SearchForm, boolean]>([
  [{}, false],
  [{marital: 3}, false],
  [{pictures: false, country: null}, false],
  [{online: false}, true],
  [{alcohol: null}, true],
  [{distance: [80]}, true],
  [{origin: [...origin]}, true],
  [{country: 'BE'}, true],
])('after the change %j, the editor’s form differs from the saved search: %s', (change, isChanged) => {
  expect(differs({...formOf(saved), ...change}, saved)).toBe(isChanged)
})
