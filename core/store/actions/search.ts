/*
 * Builds the actions for saved searches and for the filters by age and by country. A request
 * action carries the wanted change, and handlers elsewhere answer it with a success or a failure;
 * the creators themselves call nothing and keep nothing. The payload of a success isn't always
 * under the same name: some actions use `data`, others `success`, so a reducer has to read the
 * field that belongs to the type.
 */
import type {AgeFilter} from '#/core/model/account'
import type {SavedSearch} from '#/core/model/savedSearch'

/** Saved searches. */
export const FiltersActionsTypes = {
  GET_FILTERS: 'GET_FILTERS',
  GET_FILTERS_ATTEMPT: 'GET_FILTERS_ATTEMPT',
  GET_FILTERS_SUCCESS: 'GET_FILTERS_SUCCESS',
  GET_FILTERS_FAIL: 'GET_FILTERS_FAIL',
  POST_FILTER: 'POST_FILTER',
  POST_FILTER_ATTEMPT: 'POST_FILTER_ATTEMPT',
  POST_FILTER_SUCCESS: 'POST_FILTER_SUCCESS',
  POST_FILTER_FAIL: 'POST_FILTER_FAIL',
  UPDATE_FILTER: 'UPDATE_FILTER',
  UPDATE_FILTER_ATTEMPT: 'UPDATE_FILTER_ATTEMPT',
  UPDATE_FILTER_SUCCESS: 'UPDATE_FILTER_SUCCESS',
  UPDATE_FILTER_FAIL: 'UPDATE_FILTER_FAIL',
  DELETE_FILTER: 'DELETE_FILTER',
  DELETE_FILTER_ATTEMPT: 'DELETE_FILTER_ATTEMPT',
  DELETE_FILTER_SUCCESS: 'DELETE_FILTER_SUCCESS',
  DELETE_FILTER_FAIL: 'DELETE_FILTER_FAIL',
} as const

export const getFilters = () => ({type: FiltersActionsTypes.GET_FILTERS}) as const
/**
 * Carries a whole list, not a single change, so a reducer can replace what it had. An empty array
 * means that there are no saved searches, which is different from not loaded yet.
 */
export const getFiltersSuccess = (data: SavedSearch[]) =>
  ({type: FiltersActionsTypes.GET_FILTERS_SUCCESS, data}) as const
export const getFiltersError = (error: string) => ({type: FiltersActionsTypes.GET_FILTERS_FAIL, error}) as const

/** After each of these three changes the list is loaded again. */
export const postFilter = (filter: Pick<SavedSearch, 'title' | 'criterias'>) =>
  ({type: FiltersActionsTypes.POST_FILTER, filter}) as const
/**
 * The answer is `unknown` and isn't meant as the new entry; the list comes from the reload that
 * follows.
 */
export const postFilterSuccess = (data: unknown) => ({type: FiltersActionsTypes.POST_FILTER_SUCCESS, data}) as const
export const postFilterError = (error: string) => ({type: FiltersActionsTypes.POST_FILTER_FAIL, error}) as const

/**
 * Needs a complete `SavedSearch`, while `postFilter` takes just `title` and `criterias`, as a new
 * search has nothing more to give yet.
 */
export const updateFilter = (filter: SavedSearch) => ({type: FiltersActionsTypes.UPDATE_FILTER, filter}) as const
/**
 * The payload is under `success`, not `data`; reading `action.data` here would give undefined.
 */
export const updateFilterSuccess = (success: unknown) =>
  ({type: FiltersActionsTypes.UPDATE_FILTER_SUCCESS, success}) as const
export const updateFilterError = (error: string) => ({type: FiltersActionsTypes.UPDATE_FILTER_FAIL, error}) as const

export const deleteFilter = (filter: SavedSearch) => ({type: FiltersActionsTypes.DELETE_FILTER, filter}) as const
/**
 * Brings no payload, so it doesn't tell which search was removed. A reducer can't drop the entry
 * from this action alone and depends on the reload.
 */
export const deleteFilterSuccess = () => ({type: FiltersActionsTypes.DELETE_FILTER_SUCCESS}) as const
export const deleteFilterError = (error: string) => ({type: FiltersActionsTypes.DELETE_FILTER_FAIL, error}) as const

/**
 * Reading and storing have separate types, so a failed save needn't disturb the loaded filter. The
 * clearing type concerns the save.
 */
export const AgeFilterActionsTypes = {
  GET_AGE_FILTER: 'GET_AGE_FILTER',
  GET_AGE_FILTER_ATTEMPT: 'GET_AGE_FILTER_ATTEMPT',
  GET_AGE_FILTER_SUCCESS: 'GET_AGE_FILTER_SUCCESS',
  GET_AGE_FILTER_FAIL: 'GET_AGE_FILTER_FAIL',
  POST_AGE_FILTER: 'POST_AGE_FILTER',
  POST_AGE_FILTER_ATTEMPT: 'POST_AGE_FILTER_ATTEMPT',
  POST_AGE_FILTER_SUCCESS: 'POST_AGE_FILTER_SUCCESS',
  POST_AGE_FILTER_FAIL: 'POST_AGE_FILTER_FAIL',
  CLEAR_POST_AGE_FILTER: 'CLEAR_POST_AGE_FILTER',
} as const

export const getAgeFilter = () => ({type: AgeFilterActionsTypes.GET_AGE_FILTER}) as const
export const getAgeFilterAttempt = (isFetching: boolean) =>
  ({type: AgeFilterActionsTypes.GET_AGE_FILTER_ATTEMPT, isFetching}) as const
export const getAgeFilterSuccess = (data: AgeFilter) =>
  ({type: AgeFilterActionsTypes.GET_AGE_FILTER_SUCCESS, data}) as const
export const getAgeFilterError = (error: string) => ({type: AgeFilterActionsTypes.GET_AGE_FILTER_FAIL, error}) as const

/** The filter as the service has stored it. */
export interface StoredAgeFilter {
  /**
   * May come back as a boolean or a number, although `postAgeFilter` sends 0 or 1. Test it for
   * truthiness: `1 === true` is false.
   */
  enable?: boolean | number
}

/**
 * Nothing here checks the order or range of the ages: `postAgeFilter(1, 40, 25)` is passed on as
 * it is, so the caller must keep start and end in order.
 */
export const postAgeFilter = (enable: 0 | 1, ageStart: number, ageEnd: number) =>
  ({type: AgeFilterActionsTypes.POST_AGE_FILTER, enable, ageStart, ageEnd}) as const
export const postAgeFilterAttempt = (isFetching: boolean) =>
  ({type: AgeFilterActionsTypes.POST_AGE_FILTER_ATTEMPT, isFetching}) as const
/**
 * The stored filter is under `success`, and it carries `enable` but no ages, so those have to come
 * from the request or from a new load.
 */
export const postAgeFilterSuccess = (success: StoredAgeFilter) =>
  ({type: AgeFilterActionsTypes.POST_AGE_FILTER_SUCCESS, success}) as const
export const postAgeFilterError = (error: string) =>
  ({type: AgeFilterActionsTypes.POST_AGE_FILTER_FAIL, error}) as const
export const clearPostAgeFilter = () => ({type: AgeFilterActionsTypes.CLEAR_POST_AGE_FILTER}) as const

export const CountryFilterActionsTypes = {
  POST_COUNTRY_FILTER: 'POST_COUNTRY_FILTER',
  POST_COUNTRY_FILTER_ATTEMPT: 'POST_COUNTRY_FILTER_ATTEMPT',
  POST_COUNTRY_FILTER_SUCCESS: 'POST_COUNTRY_FILTER_SUCCESS',
  POST_COUNTRY_FILTER_FAIL: 'POST_COUNTRY_FILTER_FAIL',
} as const

/**
 * The whole list is sent with the switch, so a caller that adds one country has to include the
 * earlier ones. An empty array is accepted, even with `enable` 1.
 */
export const postCountryFilter = (enable: 0 | 1, countries: string[]) =>
  ({type: CountryFilterActionsTypes.POST_COUNTRY_FILTER, enable, countries}) as const
export const postCountryFilterAttempt = (isFetching: boolean) =>
  ({type: CountryFilterActionsTypes.POST_COUNTRY_FILTER_ATTEMPT, isFetching}) as const
/**
 * This group has no clearing type; `resetData('POST_COUNTRY_FILTER')` yields this same type with
 * `data: null`.
 */
export const postCountryFilterSuccess = (data: unknown) =>
  ({type: CountryFilterActionsTypes.POST_COUNTRY_FILTER_SUCCESS, data}) as const
export const postCountryFilterError = (error: string) =>
  ({type: CountryFilterActionsTypes.POST_COUNTRY_FILTER_FAIL, error}) as const
