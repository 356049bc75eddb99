import {type Choice, holdsAsText, idsOf, isFull, isList, type OptionId, sameAsText, withoutAsText} from './options'

export interface CheckListRules {
  multiple?: boolean
  /** The last chosen option may be removed. */
  allowEmpty?: boolean
  maxChoice?: number
  /** An option that can't be combined with others, such as "no matter". */
  forceChangeValue?: OptionId
}

/** The value of a `CheckList` after a tap on a row. It is the same object if the tap is ignored. */
export function afterTap(value: Choice, id: OptionId, rules: CheckListRules): Choice {
  const {multiple, allowEmpty, maxChoice, forceChangeValue} = rules
  const isChosen = holdsAsText(value, id)
  if (!multiple) {
    if (isChosen && allowEmpty) return null
    return sameAsText(value, id) ? value : id
  }
  if (isChosen) return idsOf(value).length === 1 && !allowEmpty ? value : withoutAsText(value, id)
  if (forceChangeValue !== undefined && sameAsText(id, forceChangeValue)) return [forceChangeValue]
  if (isFull(value, maxChoice)) return value
  return isList(value) ? [...withoutAsText(value, forceChangeValue), id] : [id]
}

export interface SelectionRules {
  multiSelect?: boolean
  maxChoice?: number
  /**
   * An option that removes all others when it is chosen. In the field of that name, choosing another one removes it.
   */
  itemSpecial?: {fieldName: string; dataSpecial: {id: OptionId}}
}

/** The same for the rows of a `ListItemSelectCustom`, for which 3 and "3" differ. */
export function afterSelecting(value: Choice, id: OptionId, rules: SelectionRules, fieldName?: string): Choice {
  const {multiSelect, maxChoice, itemSpecial} = rules
  const ids = idsOf(value)
  const isChosen = ids.includes(id)
  if (id === '') return value
  if (!multiSelect) return isChosen ? value : id

  const special = itemSpecial?.dataSpecial.id
  if (id === special) return isChosen ? [] : [id]
  if (!isChosen && isFull(ids, maxChoice)) return value
  const next = isChosen ? ids.filter(held => held !== id) : [...ids, id]
  return itemSpecial?.fieldName === fieldName ? next.filter(held => held !== special) : next
}
