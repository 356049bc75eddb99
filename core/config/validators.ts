export const isHasValue = <T>(value: T | null | undefined): value is T => value !== null && value !== undefined

/** True for a text that holds an address anywhere. */
export const isEmail = (value: unknown) => typeof value === 'string' && /[a-z0-9_.-]+@[a-z0-9_.-]+\.[a-z]+/i.test(value)

/** True for "0", but not for the number 0. */
export const isNumeric = (value: unknown) => Boolean(value) && !Number.isNaN(Number(value))

/** 503 when the service said that it is closed for maintenance, told by a status or by a failure's text. */
export function checkMaintenance(value: unknown): 503 | 0 {
  return value === 503 || (typeof value === 'string' && value.includes('503')) ? 503 : 0
}

/**
 * Saved searches hold region lists such as [01] or [ENG], which are not JSON.
 * `isExist` tells that such a list has a 0 in it; `value` is what the text means either way.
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
