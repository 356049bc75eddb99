import {getDico} from '#/app/i18n/getDico'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import {type Choice, idsOf, isList, type OptionId, optionsIn, type PickerOption, sameAsText} from '../choices/options'
import {orToFill, type Whose} from './rowText'

/** The choice pickers differ in how they treat "I keep it to myself", and ids that are no longer offered. */
export type ChoiceKind = 'list' | 'chips' | 'tiles'

export interface ChoiceTexts extends Whose {
  /** Shown in the row while no option matches the answer. */
  placeholder?: string
  /** Shown in the row in place of the options' names. */
  valueText?: string
}

function isKeptPrivate(kind: ChoiceKind, value: Choice) {
  if (!isList(value)) return Number(value) === VALUE_KEEP_ON_MYSELF
  return value.includes(VALUE_KEEP_ON_MYSELF) && (kind !== 'list' || value.length === 1)
}

/** What the row shows of the form's answer. */
export function choiceText(
  kind: ChoiceKind,
  data: readonly PickerOption[],
  value: Choice,
  texts: ChoiceTexts & {textKeepMySelf?: string},
) {
  const match = data.find(({id}) => id !== '' && sameAsText(id, value))
  if (!match && isKeptPrivate(kind, value)) return texts.textKeepMySelf || getDico('keep_it_for_myself')

  const names = isList(value) ? optionsIn(data, value).map(({name}) => getDico(name)) : []
  const text = texts.valueText || names.join(', ') || (match ? getDico(match.name) : texts.placeholder)
  // While the options are loading, an answer has no name. It isn't missing, though.
  return !data.length && idsOf(value).length ? text : orToFill(text, texts)
}

/** The draft that a picker opens with. */
export function firstDraft(kind: ChoiceKind, data: readonly PickerOption[], value: Choice) {
  return kind !== 'tiles' && isList(value) ? value.filter(id => data.some(option => option.id === id)) : value
}

/** Whether the draft may be stored. */
export function isValidChoice(kind: ChoiceKind, data: readonly PickerOption[], draft: Choice, multiple?: boolean) {
  const ids = idsOf(draft)
  const isOffered = optionsIn(data, draft).length > 0
  const isPrivate = ids.includes(VALUE_KEEP_ON_MYSELF)
  if (kind === 'tiles') return isOffered && !isPrivate
  if (isList(draft)) return isOffered && (Boolean(multiple) || !isPrivate)
  return ids.length > 0 && !isPrivate
}

/** What the extra button stores: a list if the draft is one. Undefined if it stores nothing. */
export function bottomAnswer(id: OptionId | null | undefined, draft: Choice): Choice {
  if (id === null) return isList(draft) ? [] : null
  if (!id) return undefined
  return isList(draft) ? [id] : id
}

/** Drops "I keep it to myself" if it was the only answer and another chip is chosen. */
export const withoutLonePrivate = (ids: OptionId[]) =>
  ids.length === 2 && ids[0] === VALUE_KEEP_ON_MYSELF ? ids.slice(1) : ids
