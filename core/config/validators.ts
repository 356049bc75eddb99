export const isHasValue = <T>(value: T | null | undefined): value is T => value !== null && value !== undefined

/** True for a text that contains an e-mail address. */
export const isEmail = (value: unknown) => typeof value === 'string' && /[a-z0-9_.-]+@[a-z0-9_.-]+\.[a-z]+/i.test(value)

/** True for "0", but not for the number 0. */
export const isNumeric = (value: unknown) => Boolean(value) && !Number.isNaN(Number(value))

/** 503 if a status or the text of a failure means that the service is closed for maintenance, otherwise 0. */
export function checkMaintenance(value: unknown): 503 | 0 {
  return value === 503 || (typeof value === 'string' && value.includes('503')) ? 503 : 0
}

/**
 * Saved searches contain region lists such as [01] or [ENG], which are not valid JSON. `isExist` is true if such a list
 * contains a 0; `value` is the parsed list in any case.
 */
export function isExistZeroFirstArrayString(text: string): {isExist: boolean; value: unknown} {
  try {
    return {isExist: false, value: JSON.parse(text)}
  } catch {
    const entries = text.replace(/^\s*\[|\]\s*$/g, '').split(',')
    const value = text.includes('[') ? entries.map(entry => entry.trim()) : text
    return {isExist: text.includes('0'), value}
  }
}
