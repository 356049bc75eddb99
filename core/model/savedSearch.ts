import {isExistZeroFirstArrayString, isHasValue} from '#/core/config/validators'
import {Degree, FeelPartnerHasChildren, Hairiness, Marital, Smoke, Veil} from './answers'
import {buildParamsToSaveSearch, type SearchForm} from './discovery'
import {isSet, type Wire} from './record'

/** Search criteria that the member has saved under a title. */
export interface SavedSearch {
  title: string
  /** The service identifies the search by this value. */
  time: number | string
  criterias: SearchForm
  /** The new title, if the search is renamed. */
  newTitle?: string
  /**
   * The parameters that the form doesn't have. They are sent back with a change, since that replaces all parameters.
   */
  unread?: Wire
}

/** Parses a saved list such as "[3,12]". Ids with letters or a leading 0 are not valid JSON, and stay texts. */
function listOf(text: string) {
  const {value} = isExistZeroFirstArrayString(text)
  return Array.isArray(value) ? value : [value]
}

const isList = (value: unknown): value is string => typeof value === 'string' && value.includes('[')

const KNOWN_ANSWERS: Record<string, (entity: unknown) => readonly {id: number}[]> = {
  marital: Marital.getAllByGenderForMyProfil,
  smoke: Smoke.getAllForSearch,
  feel_partner_has_children: entity => FeelPartnerHasChildren.getAllByGender(entity),
  veil: () => Veil.getAll(),
  degree: Degree.getAllForMyProfil,
  hairiness: () => Hairiness.getAll(),
}

const orNothing = (ids: unknown[]) => (ids.length ? ids : null)

/** The ids of a saved criterion; null if the answer no longer exists. */
function checkDataSaveSearch(entity: unknown, key: string, value: unknown) {
  const known = (isAsked: (id: number) => boolean) =>
    orNothing((KNOWN_ANSWERS[key]?.(entity) ?? []).map(({id}) => id).filter(isAsked))
  if (Array.isArray(value)) return key === 'smoke' ? known(id => value.includes(id)) : value
  if (typeof value !== 'string' || !value) return null
  if (isList(value)) return listOf(value)
  if (key === 'origin') return orNothing(listOf(value).filter(id => id !== 0))
  return known(id => id === Number(value))
}

const same = (value: unknown) => value
const sameOrList = (value: unknown) => (isList(value) ? listOf(value) : value)

function asList(value: unknown) {
  if (Array.isArray(value)) return value
  return isList(value) ? listOf(value) : [value]
}

/** Both ends of a range, or nothing if one is missing. */
const rangeOf = (lowest: unknown, highest: unknown) => lowest && highest && [Number(lowest), Number(highest)]

/** Converts a saved search from the service. `entity` is the signed-in member's. */
export function buildFormValueFromJson({time, title, parameters, search}: Wire, entity: unknown): SavedSearch {
  const saved: Wire = {...(parameters as Wire)}
  const habits: Wire = {...saved, ...(search as Wire)}
  const criterias: Record<string, unknown> = {}
  const read = (field: keyof SearchForm, value: unknown, toValue: (value: unknown) => unknown) => {
    if (value) criterias[field] = toValue(value)
  }
  const ids = (key: string) => (value: unknown) => checkDataSaveSearch(entity, key, value)

  read('online', isSet(saved.online), same)
  read('pictures', isSet(saved.picture), same)
  read('distance', saved.distance, same)
  read('recentProfil', isSet(saved.recentProfil), same)
  read('sameBirthday', isSet(saved.birthDay), same)
  read('origin', saved.origin, ids('origin'))
  read('marital', saved.status, ids('marital'))
  read('feel_partner_has_children', saved.feel_partner_has_children, ids('feel_partner_has_children'))
  read('religious_commitment', saved.religious_commitment, same)
  read('region', saved.region, asList)
  read('smoke', saved.smoke, ids('smoke'))
  read('degree', saved.graduate, ids('degree'))
  read('country', saved.country, same)
  read('eatHalal', habits.eatHalal, Number)
  read('alcohol', habits.alcohol, Number)
  read('veil', habits.veil, ids('veil'))
  read('login', saved.nickname, same)
  read('height', rangeOf(saved.minHeight, saved.maxHeight), same)
  read('age', rangeOf(saved.minAge, saved.maxAge), same)
  read('hairiness', saved.hairiness, ids('hairiness'))
  if (isHasValue(saved.accept_my_children)) criterias.acceptMyChildren = saved.accept_my_children
  if (isHasValue(saved.children)) criterias.hasChild = sameOrList(saved.children)

  const {search: understood} = buildParamsToSaveSearch({search: criterias})
  const unread = Object.entries(saved).filter(([name, value]) => isHasValue(value) && !(name in understood))
  return {criterias, time, title, ...(unread.length > 0 && {unread: Object.fromEntries(unread)})} as SavedSearch
}
