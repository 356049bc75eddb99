/*
 * Turns the criteria form into request parameters, in one shape for the discovery list and another
 * for a saved search. Each shape is a table whose rows name a form field, its parameter, a test
 * and a conversion; `convert` walks the table and writes the rows that pass into a given object. A
 * new criterion therefore needs a row in each table that should send it, and no other code.
 */
import {MAX_AGE, MAX_TALL, MIN_AGE, MIN_TALL} from '#/core/config/constants'
import {ENDPOINTS} from '#/core/config/endpoints'
import {isHasValue} from '#/core/config/validators'
import {recordOf} from './record'

type Ids = number | number[] | null

/** The values of the criteria form: switches, answer ids and [lowest, highest] ranges. */
export interface SearchForm {
  online?: boolean | null
  pictures?: boolean | null
  recentProfil?: boolean | null
  sameBirthday?: boolean | null
  /** In kilometres; if it is a list, the last one is the radius. */
  distance?: number | number[] | string | null
  /** The device's position, with the unit "DEG". */
  latitude?: number | null
  longitude?: number | null
  unit?: string | null
  age?: number[] | null
  height?: number[] | null
  origin?: Ids
  country?: string | null
  region?: number | string | (number | string)[] | null
  marital?: Ids
  hasChild?: Ids
  acceptMyChildren?: number | null
  degree?: Ids
  religious_commitment?: Ids
  veil?: Ids
  smoke?: Ids
  alcohol?: number | null
  eatHalal?: number | null
  /** The name of the member to search for. */
  login?: string | null
  feel_partner_has_children?: Ids
  body?: Ids
  hairiness?: Ids
  practiceSalat?: number | null
  weddingProject?: number | null
  readyMarry?: number | null
  convertReligion?: number | null
}

interface Query {
  order: 'DEFAULT' | 'AROUNDME'
  start: number
  size: number
  search?: SearchForm
}

/** Selects a page, and the members that it can contain. */
export class DiscoveryCriteria extends recordOf<Query>() {
  constructor(query?: Partial<Query>) {
    // The given query is spread last, so it overrides the defaults, even with a key that is
    // explicitly undefined.
    super({order: 'DEFAULT', start: 0, size: ENDPOINTS.DISCOVERY.LIST_V4.size, ...query})
  }
}

/**
 * Gets the whole form besides the value, because whether a field is sent can depend on another
 * one.
 */
type Test = (value: unknown, form: SearchForm) => boolean

/** A field of the form, its parameter in the request, whether it is sent, and how its value is converted. */
type Conversion = readonly [keyof SearchForm, string, Test, (value: unknown) => unknown]

/**
 * Drops 0 as well as null, false and an empty text, so it doesn't suit answers in which 0 means
 * something. An empty list passes.
 */
const isSet: Test = Boolean
const isAnswered: Test = isHasValue
const isSetOrZero: Test = value => Boolean(value) || value === 0
/**
 * Ignores the field's own value: the position goes out only along with a distance, and a distance
 * of 0 counts as none.
 */
const isNearby: Test = (_, form) => Boolean(form.distance)

const same = (value: unknown) => value
const one = () => 1
/**
 * `Number(null)` is 0, which would read as an answer, so the row's test has to drop null before
 * this runs.
 */
const listOrNumber = (value: unknown) => (Array.isArray(value) ? value : Number(value))
/** Saved searches contain a list as a text such as "[3,12]". */
const bracketed = (value: unknown) => (Array.isArray(value) ? `[${value.join(',')}]` : value)
/**
 * Expects a list and throws on null, so its rows rely on `isSet` to stop an empty range first.
 */
const lowest = (range: unknown) => (range as number[])[0]
const highest = (range: unknown) => (range as number[])[1]
const today = () => new Date().getDate()
/**
 * `getMonth` counts from 0, so March gives 2 + 1 = 3.
 */
const thisMonth = () => new Date().getMonth() + 1

/**
 * A field can fill several parameters: an age of [25, 40] passes through two rows and becomes
 * `minAge` 25 and `maxAge` 40. The order of the rows is the order in which new parameters appear
 * in the request.
 */
const TO_DISCOVERY: Conversion[] = [
  ['online', 'online', isSet, one],
  ['distance', 'distance', isSet, same],
  ['latitude', 'latitude', isNearby, same],
  ['longitude', 'longitude', isNearby, same],
  ['unit', 'unit', isNearby, same],
  ['pictures', 'pictures', isSet, one],
  ['recentProfil', 'recentProfil', isSet, one],
  ['origin', 'origin', isAnswered, listOrNumber],
  ['marital', 'status', isAnswered, listOrNumber],
  ['feel_partner_has_children', 'feel_partner_has_children', isAnswered, listOrNumber],
  ['religious_commitment', 'religious_commitment', isAnswered, listOrNumber],
  ['body', 'body', isAnswered, listOrNumber],
  ['degree', 'degree', isAnswered, listOrNumber],
  ['smoke', 'smoke', isAnswered, listOrNumber],
  ['veil', 'veil', isAnswered, listOrNumber],
  ['alcohol', 'alcohol', isAnswered, Number],
  ['hairiness', 'hairiness', isAnswered, listOrNumber],
  ['eatHalal', 'eatHalal', isAnswered, Number],
  ['practiceSalat', 'practiceSalat', isAnswered, Number],
  ['weddingProject', 'weddingProject', isAnswered, Number],
  ['readyMarry', 'readyMarry', isAnswered, Number],
  ['convertReligion', 'convertReligion', isAnswered, Number],
  ['login', 'login', isSet, same],
  ['country', 'country', isSet, same],
  ['region', 'region', isSet, same],
  ['sameBirthday', 'birthDay', isSet, today],
  ['sameBirthday', 'birthMonth', isSet, thisMonth],
  ['height', 'minTall', isSet, lowest],
  ['height', 'maxTall', isSet, highest],
  ['age', 'minAge', isSet, lowest],
  ['age', 'maxAge', isSet, highest],
  ['acceptMyChildren', 'acceptMyChildren', isAnswered, same],
  ['hasChild', 'hasChild', isAnswered, listOrNumber],
]

/**
 * Saved searches use names of their own, such as `graduate` for `degree`, and these must match
 * what the parser of saved searches reads. There is no row for the position. `sameBirthday` is
 * stored as the day and month of saving.
 */
const TO_SAVED_SEARCH: Conversion[] = [
  ['online', 'online', isSet, one],
  ['distance', 'distance', isSet, same],
  ['pictures', 'picture', isSet, one],
  ['recentProfil', 'recentProfil', isSet, one],
  ['origin', 'origin', isAnswered, bracketed],
  ['marital', 'status', isAnswered, bracketed],
  ['feel_partner_has_children', 'feel_partner_has_children', isAnswered, bracketed],
  ['religious_commitment', 'religious_commitment', isAnswered, Number],
  ['degree', 'graduate', isAnswered, bracketed],
  ['smoke', 'smoke', isAnswered, bracketed],
  ['login', 'nickname', isSet, same],
  ['country', 'country', isSet, same],
  ['region', 'region', isSet, bracketed],
  ['eatHalal', 'eatHalal', isSetOrZero, Number],
  ['sameBirthday', 'birthDay', isSet, today],
  ['sameBirthday', 'birthMonth', isSet, thisMonth],
  ['height', 'minHeight', isSet, lowest],
  ['height', 'maxHeight', isSet, highest],
  ['age', 'minAge', isSet, lowest],
  ['age', 'maxAge', isSet, highest],
  ['alcohol', 'alcohol', isSetOrZero, same],
  ['hairiness', 'hairiness', isSetOrZero, bracketed],
  ['veil', 'veil', isSetOrZero, bracketed],
  ['acceptMyChildren', 'accept_my_children', isAnswered, same],
  ['hasChild', 'children', isAnswered, bracketed],
]

/**
 * Writes into `parameters` and returns that same object, so each call needs a fresh one. Whatever
 * it already holds stays unless a row that passes overwrites it.
 */
function convert<Parameters extends object>(form: SearchForm, table: Conversion[], parameters: Parameters) {
  for (const [field, parameter, isSent, toValue] of table) {
    const value = form[field]
    // The test sees the raw value and runs before the conversion, which may fail or mislead on an
    // empty one.
    if (isSent(value, form)) Object.assign(parameters, {[parameter]: toValue(value)})
  }
  return parameters
}

/** Ages and heights are always sent, the other parameters only if they are set. */
export class DiscoverySearchParams {
  /**
   * These defaults are in place before `convert` runs: a height of [160, 180] overwrites both
   * bounds, and without one they stay.
   */
  minTall: number = MIN_TALL
  maxTall: number = MAX_TALL
  minAge: number = MIN_AGE
  maxAge: number = MAX_AGE
}

/**
 * Only `search` is replaced; the page and the order pass through unchanged, and the caller's form
 * isn't modified.
 */
export const buildParamsToGetDiscovery = <Criteria extends {search: SearchForm}>(criteria: Criteria) => ({
  ...criteria,
  search: convert(criteria.search, TO_DISCOVERY, new DiscoverySearchParams()),
})

/**
 * Starts from an empty object, so unlike in the discovery query, a range that wasn't chosen is
 * left out instead of being saved with its default bounds.
 */
export const buildParamsToSaveSearch = <Search extends {search: SearchForm}>(search: Search) => ({
  ...search,
  search: convert(search.search, TO_SAVED_SEARCH, {} as Record<string, unknown>),
})
