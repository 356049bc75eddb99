/*
 * Checks the units that follow from a member's country and choice, and that a selector without
 * data keeps returning one and the same list.
 */
import {Utilisateur} from '#/core/model/member'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {getMeasurementSystemFail, getMeasurementSystemSuccess} from '#/core/store/actions/reference'
import {stateAfter} from '#/core/testing/stateAfter'
import {selectDataIncognito, selectDistanceUnit, selectLengthMetricUnit} from './selectors'

/**
 * GB stands in both lists on purpose: for heights `both` goes before `imperial`.
 */
const known = getMeasurementSystemSuccess({both: ['GB', 'CA'], imperial: ['US', 'GB']})

// Only a choice of null leaves distances to the country. 0 and undefined both give kilometres,
// even for US.
test.each([
  ['FR', null, known, 'meter', 'km'],
  ['GB', null, known, 'both', 'mi'],
  ['US', null, known, 'feet', 'mi'],
  ['US', 0, known, 'feet', 'km'],
  ['US', undefined, known, 'feet', 'km'],
  ['FR', 1, known, 'meter', 'mi'],
  ['US', null, getMeasurementSystemFail('no answer'), 'meter', 'km'],
  ['', 1, known, 'meter', 'mi'],
])('a member from "%s" who chose %s', (signupCountry, measurementSystem, lists, length, distance) => {
  const state = stateAfter(lists, getMyProfileSuccess(new Utilisateur({signupCountry, measurementSystem})))
  expect([selectLengthMetricUnit(state), selectDistanceUnit(state)]).toEqual([length, distance])
})

// `toBe` is the point here, as `toEqual` would also accept a new array each time.
test('missing products are the same empty list each time', () => {
  expect(selectDataIncognito(stateAfter())).toEqual([])
  expect(selectDataIncognito(stateAfter())).toBe(selectDataIncognito(stateAfter()))
})
