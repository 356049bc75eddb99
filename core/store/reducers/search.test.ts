/*
 * Runs search actions through the store with stateAfter and compares the slices they leave behind.
 * It covers the saved searches and the age filter, including its value before the first reply.
 */
import {
  clearPostAgeFilter,
  deleteFilterError,
  getFilters,
  getFiltersSuccess,
  postAgeFilterSuccess,
} from '#/core/store/actions/search'
import {initialRequestApiState} from '#/core/store/requestSlice'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

test('the saved searches are kept when one of them could not be deleted', () => {
  const searches = [{title: 'Lyon', time: 1700000000, criterias: {country: 'FR'}}]
  expect(stateAfter(getFilters()).filter).toEqual({isFetching: true, searchList: [], error: ''})
  // The failed deletion writes its text into the slice that holds the list, so the list has to
  // survive it.
  const {filter} = stateAfter(getFilters(), getFiltersSuccess(searches), deleteFilterError('no answer'))
  expect(filter).toEqual({isFetching: false, searchList: searches, error: 'no answer'})
})

test('members of every age may write until a filter is known', () => {
  expect(initialState.ageFilter.data).toEqual({enable: false, ageStart: 18, ageEnd: 99})
  expect(stateAfter(postAgeFilterSuccess({enable: 1})).postAgeFilter.data).toEqual({enable: 1})
  // toBe asks for the shared initial object itself, not an equal copy.
  expect(stateAfter(postAgeFilterSuccess({enable: 1}), clearPostAgeFilter()).postAgeFilter).toBe(initialRequestApiState)
})
