import {isExistZeroFirstArrayString, isHasValue} from '#/core/config/validators'
import {Degree, FeelPartnerHasChildren, Hairiness, Marital, Smoke, Veil} from './answers'
import {buildParamsToSaveSearch, type SearchForm} from './discovery'
import type {Wire} from './record'

/** Search criteria that the member keeps under a title. */
export interface SavedSearch {
  title: string
  /** By which the service knows the search. */
  time: number | string
  criterias: SearchForm
  /** The title to come, when the search is renamed. */
  newTitle?: string
  /** The parameters that gave no criterion here. A change replaces all parameters, so they go back with it. */
  unread?: Wire
}

/** A saved list such as "[3,12]". Ids with letters or a leading 0 are no JSON and are read as texts. */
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

/** The ids of a saved criterion; nothing when we no longer know the answer. */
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
const yes = () => true
const sameOrList = (value: unknown) => (isList(value) ? listOf(value) : value)

function asList(value: unknown) {
  if (Array.isArray(value)) return value
  return isList(value) ? listOf(value) : [value]
}

/** Both ends of a range, or nothing. */
const rangeOf = (lowest: unknown, highest: unknown) => lowest && highest && [Number(lowest), Number(highest)]

/** Reads a search that the service lists. The entity is the member's own. */
export function buildFormValueFromJson({time, title, parameters, search}: Wire, entity: unknown): SavedSearch {
  const saved: Wire = {...(parameters as Wire)}
  const habits: Wire = {...saved, ...(search as Wire)}
  const criterias: Record<string, unknown> = {}
  const read = (field: keyof SearchForm, value: unknown, toValue: (value: unknown) => unknown) => {
    if (value) criterias[field] = toValue(value)
  }
  const ids = (key: string) => (value: unknown) => checkDataSaveSearch(entity, key, value)

  read('online', saved.online, yes)
  read('pictures', saved.picture, yes)
  read('distance', saved.distance, same)
  read('recentProfil', saved.recentProfil, yes)
  read('sameBirthday', saved.birthDay, yes)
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
