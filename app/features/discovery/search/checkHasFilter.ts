/*
 * Decides whether a search has any criteria: an answer with the id 0 counts, while the full age
 * range and empty lists don't.
 */
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'

const isAnyAge = (value: unknown) =>
  Array.isArray(value) && value.length === 2 && value[0] === MIN_AGE && value[1] === MAX_AGE

/** Whether a search has any criteria. */
export function checkHasFilter(filters: object) {
  return Object.entries(filters).some(([name, value]) => {
    if (name === 'age' && isAnyAge(value)) return false
    return Array.isArray(value) ? value.length > 0 : !['', undefined, null, false].includes(value)
  })
}
