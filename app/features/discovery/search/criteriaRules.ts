import {DISTANCE_KM_MIN} from '#/app/config/appConstants'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {DiscoveryCriteria, type SearchForm} from '#/core/model/discovery'

export const SEARCH_FORM = 'SearchFilterForm'

export type Criterion = keyof SearchForm

/** 0 is an answer. */
export const hasValue = (value: unknown) => Boolean(value) || value === 0

const isEmptyList = (value: unknown) => Array.isArray(value) && !value.length

/** A distance is [d] in a form, d or "d" in a saved search, and [0, d] in a query. */
const radiusOf = ({distance}: SearchForm) => Number([distance].flat().at(-1)) || undefined

/** A saved search as a form holds it. */
export function formOf(criterias: SearchForm): SearchForm {
  const radius = radiusOf(criterias)
  return radius ? {...criterias, distance: [radius]} : {...criterias}
}

/** A form as it is saved. */
export function savedOf(values: SearchForm): SearchForm {
  const entries = Object.entries({...values, distance: radiusOf(values)})
  return Object.fromEntries(entries.filter(([, value]) => value !== null && value !== undefined && !isEmptyList(value)))
}

/** The first page of a search, by a form or by a saved search. */
export function queryOf(values: SearchForm, {latitude, longitude}: Pick<SearchForm, 'latitude' | 'longitude'>) {
  const radius = radiusOf(values)
  const search = {...values, latitude, longitude, unit: 'DEG', distance: radius ? [DISTANCE_KM_MIN, radius] : null}
  return new DiscoveryCriteria({order: radius ? 'AROUNDME' : 'DEFAULT', search})
}

/** What the cross of a chip writes into the form. */
export function removalOf(name: Criterion): SearchForm {
  if (name === 'age') return {age: [MIN_AGE, MAX_AGE]}
  return name === 'country' ? {region: null, country: null} : {[name]: null}
}

/** One id is the same alone or in a list, as a number or as a text. A longer list is itself only until it is edited. */
function essenceOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.length > 1 ? value : essenceOf(value[0])
  return hasValue(value) ? String(value) : undefined
}

/** Whether the editor's form asks for something else than the saved search. */
export function differs(values: SearchForm, saved: SearchForm) {
  const names = Object.keys({...saved, ...values}) as Criterion[]
  return names.some(name => essenceOf(values[name]) !== essenceOf(saved[name]))
}
