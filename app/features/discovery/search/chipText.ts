/*
 * Turns one criterion of a search into the text of its chip. `chipText` first handles the criteria
 * with a wording of their own, such as switches, ages and heights. The rest are looked up in
 * `ANSWERS`, which pairs a label with the reference list in which the chosen ids are found.
 */
import {getDico, sentence, type TextKey} from '#/app/helpers/appUtils'
import {LengthUnit, MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {cmToFeet, cmToMeter} from '#/core/config/formatting'
import {type Criterion, hasValue} from './criteriaRules'
import {type CriteriaReferenceLists, chosenIn} from './useCriteriaLists'

/**
 * The name doubles as the dictionary key, and the value isn't shown: the chip for a distance of 50
 * doesn't mention the 50.
 */
const SWITCHES: Criterion[] = ['online', 'recentProfil', 'distance', 'sameBirthday', 'pictures']

const ANSWERS: Partial<Record<Criterion, [label: TextKey, list: keyof CriteriaReferenceLists]>> = {
  origin: ['origin', 'origin'],
  country: ['country', 'countryData'],
  region: ['region', 'regions'],
  marital: ['marital', 'marital'],
  feel_partner_has_children: ['children', 'feelPartnerHasChildren'],
  religious_commitment: ['description_edit_20_my_profile', 'religiousCommitment'],
  acceptMyChildren: ['im_looking_for_someone_who', 'acceptingMyChildren'],
  hasChild: ['children', 'children'],
  alcohol: ['description_edit_53_my_profile', 'alcohol'],
  eatHalal: ['description_edit_54_my_profile', 'eatHalal'],
  smoke: ['smoke', 'smoke'],
  degree: ['degree', 'knownDegrees'],
  veil: ['title_veil', 'veil'],
}

export function getHeight(range: number[], unit: LengthUnit) {
  if (unit === LengthUnit.Feet) return range.map(cmToFeet).join(' ')
  return range.map(end => cmToMeter(end) + (unit === LengthUnit.Both ? ` (${cmToFeet(end)})` : '')).join(' - ')
}

/**
 * The full range restricts nothing and gives no text, while [25, 35] gives "25 ans - 35 ans".
 */
function agesText(range: number[]) {
  const isAnyAge = range[0] === MIN_AGE && range[1] === MAX_AGE
  return isAnyAge ? '' : range.map(age => `${age} ${getDico('years_old')}`).join(' - ')
}

/** The text of a criterion's chip; '' for a criterion without a value or with an unknown one. */
export function chipText(name: Criterion, value: unknown, lists: CriteriaReferenceLists, unit: LengthUnit) {
  // 0 passes as the id of an answer. An empty list needs its own check, because it is truthy.
  if (!hasValue(value) || (Array.isArray(value) && !value.length)) return ''
  if (SWITCHES.includes(name)) return getDico(name as string)
  if (name === 'age') return Array.isArray(value) ? agesText(value) : ''
  if (name === 'height') return Array.isArray(value) ? getHeight(value, unit) : ''
  if (name === 'login') return `${sentence(getDico('pseudo'), ':')} ${value}`

  const [label, list] = ANSWERS[name] ?? []
  // A criterion missing from `ANSWERS` has no list, so it ends with no names and an empty text,
  // like an id that isn't found.
  const names = list ? chosenIn(lists[list], value).map(option => getDico(option.name)) : []
  return names.length ? `${sentence(getDico(label), ':')} ${names.join(', ')}` : ''
}
