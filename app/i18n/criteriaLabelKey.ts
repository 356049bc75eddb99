import {isMan} from '#/core/model/member'
import type {TextKey} from './translations'
import {translator} from './translator'

/** English says "his" or "her" where French and Dutch have the same word for both. */
const ENGLISH_LABELS = {
  age: 'description_edit_35_my_profile',
  origin: 'description_edit_36_my_profile',
  range: 'description_edit_37_my_profile',
  character_traits: 'description_edit_41_my_profile',
  interests: 'description_edit_42_my_profile',
  smoke: 'its_relationship_with_tobacco',
  labelGroup2: 'description_edit_33_my_profile',
  marital: 'description_edit_28_my_profile',
  tall: 'description_edit_height_my_profile',
  degree: 'level_of_education',
  labelGroup3: 'spiritual_life',
  sect: 'title_2_muslim_religious_movement',
  religious_commitment: 'description_edit_24_my_profile',
  religious_practice: 'description_edit_25_my_profile',
  practiceSalat: 'description_edit_26_my_profile',
} as const

/**
 * The label of a field in the form that describes the partner. `entity` is the member's own sex, so a man (1) reads
 * "her". It follows the language on the screen, which may differ from the one that the service knows.
 */
export function criteriaLabelKey(field: string, defaultKey: TextKey, entity?: number | string): TextKey {
  if (translator.locale !== 'en' || !Object.hasOwn(ENGLISH_LABELS, field)) return defaultKey
  const label = ENGLISH_LABELS[field as keyof typeof ENGLISH_LABELS]
  return isMan({entity}) ? `${label}_en_for_the_man` : `${label}_en_for_the_women`
}
