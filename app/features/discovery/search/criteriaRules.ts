import {DISTANCE_KM_MIN} from '#/app/config/appConstants'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {DiscoveryCriteria, type SearchForm} from '#/core/model/discovery'

export const SEARCH_FORM = 'SearchFilterForm'

export type Criterion = keyof SearchForm

/** 0 counts as a value, because it is the id of an answer. */
export const hasValue = (value: unknown) => Boolean(value) || value === 0

const isEmptyList = (value: unknown) => Array.isArray(value) && !value.length

/** A distance is [d] in a form, d or "d" in a saved search, and [0, d] in a query. */
const radiusOf = ({distance}: SearchForm) => Number([distance].flat().at(-1)) || undefined

/** Converts a saved search to the values of the form. */
export function formOf(criterias: SearchForm): SearchForm {
  const radius = radiusOf(criterias)
  return radius ? {...criterias, distance: [radius]} : {...criterias}
}

/** Converts the values of the form to a saved search. */
export function savedOf(values: SearchForm): SearchForm {
  const entries = Object.entries({...values, distance: radiusOf(values)})
  return Object.fromEntries(entries.filter(([, value]) => value !== null && value !== undefined && !isEmptyList(value)))
}

/** The request for the first page of a search, from the values of a form or a saved search. */
export function queryOf(values: SearchForm, {latitude, longitude}: Pick<SearchForm, 'latitude' | 'longitude'>) {
  const radius = radiusOf(values)
  const search = {...values, latitude, longitude, unit: 'DEG', distance: radius ? [DISTANCE_KM_MIN, radius] : null}
  return new DiscoveryCriteria({order: radius ? 'AROUNDME' : 'DEFAULT', search})
}

/** The form values that remove a criterion. */
export function removalOf(name: Criterion): SearchForm {
  if (name === 'age') return {age: [MIN_AGE, MAX_AGE]}
  return name === 'country' ? {region: null, country: null} : {[name]: null}
}

/**
 * Makes values comparable: an id alone equals a list with only that id, and a number equals its text. Longer lists are
 * compared by reference, so an edited list always counts as changed.
 */
function essenceOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.length > 1 ? value : essenceOf(value[0])
  return hasValue(value) ? String(value) : undefined
}

/** Whether the criteria in the editor's form differ from those of the saved search. */
export function differs(values: SearchForm, saved: SearchForm) {
  const names = Object.keys({...saved, ...values}) as Criterion[]
  return names.some(name => essenceOf(values[name]) !== essenceOf(saved[name]))
}
