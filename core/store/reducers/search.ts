/*
 * Builds the state for saved searches and for the age and country filters from tables that tell
 * requestSlice which action types start, complete, fail or clear a request. One action can reach
 * two slices: a failed save or rename is recorded beside the list and also in the slice of the
 * change itself. searchReducers gives each reducer the key under which its state is read.
 */
import {AgeFilter} from '#/core/model/account'
import type {SavedSearch} from '#/core/model/savedSearch'
import {
  AgeFilterActionsTypes,
  CountryFilterActionsTypes,
  FiltersActionsTypes,
  type StoredAgeFilter,
} from '#/core/store/actions/search'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

/** The saved searches. After each change the whole list is reloaded. */
export const FilterReducer = requestSlice({
  initial: {isFetching: false, searchList: [] as SavedSearch[], error: ''},
  attempt: FiltersActionsTypes.GET_FILTERS,
  success: FiltersActionsTypes.GET_FILTERS_SUCCESS,
  failure: [
    FiltersActionsTypes.GET_FILTERS_FAIL,
    FiltersActionsTypes.POST_FILTER_FAIL,
    FiltersActionsTypes.UPDATE_FILTER_FAIL,
    FiltersActionsTypes.DELETE_FILTER_FAIL,
  ],
  resultIn: 'searchList',
})

/** A search that is being saved or renamed. */
export const SavedSearchReducer = requestSlice({
  attempt: [FiltersActionsTypes.POST_FILTER, FiltersActionsTypes.UPDATE_FILTER],
  success: [FiltersActionsTypes.POST_FILTER_SUCCESS, FiltersActionsTypes.UPDATE_FILTER_SUCCESS],
  failure: [FiltersActionsTypes.POST_FILTER_FAIL, FiltersActionsTypes.UPDATE_FILTER_FAIL],
})

/**
 * Starts from a new AgeFilter instead of empty data, so a range can be read before the first
 * reply: not enabled, 18 to 99.
 */
export const GetAgeFilterReducer = requestSlice({
  initial: {isFetching: false, data: new AgeFilter(), error: ''},
  attempt: AgeFilterActionsTypes.GET_AGE_FILTER_ATTEMPT,
  success: AgeFilterActionsTypes.GET_AGE_FILTER_SUCCESS,
  failure: AgeFilterActionsTypes.GET_AGE_FILTER_FAIL,
})

/**
 * Storing a filter fills this slice only. GetAgeFilterReducer doesn't listen to these actions, so
 * ageFilter keeps the value that was last read.
 */
export const PostAgeFilterReducer = requestSlice<RequestState<StoredAgeFilter>>({
  attempt: AgeFilterActionsTypes.POST_AGE_FILTER_ATTEMPT,
  success: AgeFilterActionsTypes.POST_AGE_FILTER_SUCCESS,
  failure: AgeFilterActionsTypes.POST_AGE_FILTER_FAIL,
  clear: AgeFilterActionsTypes.CLEAR_POST_AGE_FILTER,
  resultFrom: 'success',
})

export const PostCountryFilterReducer = requestSlice({
  attempt: CountryFilterActionsTypes.POST_COUNTRY_FILTER_ATTEMPT,
  success: CountryFilterActionsTypes.POST_COUNTRY_FILTER_SUCCESS,
  failure: CountryFilterActionsTypes.POST_COUNTRY_FILTER_FAIL,
})

export const searchReducers = {
  filter: FilterReducer,
  savedSearch: SavedSearchReducer,
  ageFilter: GetAgeFilterReducer,
  postAgeFilter: PostAgeFilterReducer,
  countryFilter: PostCountryFilterReducer,
}
