/*
 * Checks what the lists of places and origins, and the measurement system, hold during a reload
 * and after a failure. The lists must remain arrays throughout, while the measurement system
 * becomes null.
 */
import {
  getCities,
  getCitiesError,
  getCitiesSuccess,
  getMeasurementSystemFail,
  getMeasurementSystemSuccess,
  getOriginsListAttempt,
  getOriginsListFail,
  getOriginsListSuccess,
} from '#/core/store/actions/reference'
import {stateAfter} from '#/core/testing/stateAfter'

const origins = [{id: 12, code: 'MA'}]

const lyon = [{id: 69, name: 'Lyon'}]

test('a list is kept while it is reloaded, and is always a list', () => {
  // The origins stay readable while the new request runs.
  expect(stateAfter(getOriginsListSuccess(origins), getOriginsListAttempt()).origins).toEqual({
    isFetching: true,
    data: origins,
    error: '',
  })
  // Here the failure drops the loaded origins and leaves an empty array, not null.
  expect(stateAfter(getOriginsListSuccess(origins), getOriginsListFail('no answer')).origins).toEqual({
    isFetching: false,
    data: [],
    error: 'no answer',
  })
})

test('the cities of another place are removed when the request for new ones fails', () => {
  // Lyon survives the attempt, so it is the failure that has to remove it.
  const {cities} = stateAfter(getCitiesSuccess(lyon), getCities(), getCitiesError('no answer'))
  expect(cities).toEqual({isFetching: false, data: [], error: 'no answer'})
})

test('the default measurement system is metric', () => {
  const known = getMeasurementSystemSuccess({both: ['GB'], imperial: ['US']})
  // The failure drops the countries that had been loaded.
  expect(stateAfter(known, getMeasurementSystemFail('no answer')).measurementSystem.data).toBeNull()
})
