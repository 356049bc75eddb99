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

test('a list stays in sight while it is asked for again, and is never missing', () => {
  expect(stateAfter(getOriginsListSuccess(origins), getOriginsListAttempt()).origins).toEqual({
    isFetching: true,
    data: origins,
    error: '',
  })
  expect(stateAfter(getOriginsListSuccess(origins), getOriginsListFail('no answer')).origins).toEqual({
    isFetching: false,
    data: [],
    error: 'no answer',
  })
})

test('the cities of another place do not stand in for those that did not come', () => {
  const {cities} = stateAfter(getCitiesSuccess(lyon), getCities(), getCitiesError('no answer'))
  expect(cities).toEqual({isFetching: false, data: [], error: 'no answer'})
})

test('without a measurement system everybody measures in metres', () => {
  const known = getMeasurementSystemSuccess({both: ['GB'], imperial: ['US']})
  expect(stateAfter(known, getMeasurementSystemFail('no answer')).measurementSystem.data).toBeNull()
})
