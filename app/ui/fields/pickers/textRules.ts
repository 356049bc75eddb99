import {replaceSpace} from '#/app/helpers/text/texts'
import {getDico} from '#/app/i18n/getDico'

export interface TextLimits {
  allowEmpty?: boolean
  /** Spaces don't count towards `max`, and a text of spaces is empty. */
  removeSpace?: boolean
  max?: number
  /** Counts the spaces inside the text, as `min` does. */
  maxInput?: number
  min?: number
}

/** Why a trimmed text can't be stored in the field `name`, or "". */
export function faultOf(text: string, {allowEmpty, removeSpace, max, maxInput, min = 0}: TextLimits, name?: string) {
  const measured = removeSpace ? replaceSpace(text, '') : text
  if (!measured) {
    return allowEmpty ? '' : getDico(name === 'login' ? 'error_username_can_not_be_empty' : 'error_input_is_empty')
  }
  if (max && measured.length > max) return getDico('pseudo_search_max_length', {max})
  if (maxInput && text.length > maxInput) return getDico('summary_max_length', {max: maxInput})
  return text.length < min ? getDico('summary_min_length', {min}) : ''
}

export const shortened = (text: string, limit?: number) =>
  limit && text.length > limit ? `${text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '')}...` : text
