import {isEmail as holdsAddress} from '#/core/config/validators'

export const required = (value: unknown) => value !== '' && value !== undefined && value !== null && value !== false
export const requireData = required

/** Whether a question is answered. 0 counts as an answer, an empty list doesn't. */
export const isGiven = (value: unknown) => (Array.isArray(value) ? value.length > 0 : required(value))

export const isString = (value: unknown): value is string => typeof value === 'string' && value !== ''

// Counts an emoji as one character, although it takes two places in a string.
const characters = (text?: string | null) => [...(text ?? '')]

export const minLength = (text: string | null | undefined, count: number) => characters(text).length >= count
export const maxLength = (text: string | null | undefined, count: number) => characters(text).length <= count

export const substringNullSafe = (text: unknown, start: number, end: number) =>
  isString(text) ? characters(text).slice(start, end).join('') : ''

/** True for a text that contains an e-mail address and no space. Other characters may surround the address. */
export const isEmail = (text: unknown) => isString(text) && !/\s/.test(text) && holdsAddress(text)

export const isUsernameValid = (text: unknown) => isString(text) && /^[a-z\d]+$/i.test(text)

/** Whether a name has only letters of any language, spaces, dots, hyphens and apostrophes. */
export const isNameValid = (text?: string | null) => /^[\p{L}\p{M} .'’-]*$/u.test(text ?? '')

export const isPostcode = (text: unknown) =>
  isString(text) && /^[a-zA-Z\d][a-zA-Z\d -]{0,10}[a-zA-Z\d]( CEDEX \d+)?$/.test(text)

export const isPhoneNumberValid = (text?: string | null) => /^\+*\(?\d{1,4}\)?[-\s./\d]*$/.test(text ?? '')

export const hasWhiteSpace = (text?: string | null) => /\s/.test(text ?? '')

/** Whether a password contains a character that the service rejects. */
export const isPassWordInValid = (password?: string | null) => /[^a-z\d!?~<@>#$%^&*)(+=._-]/i.test(password ?? '')

export function hasSpecialChars(text?: string | null, allowsUnderscore = false) {
  return /[@#!$%^&*()+|~=`{}[\]:";'<>?,./]/.test(text ?? '') || (!allowsUnderscore && /_/.test(text ?? ''))
}

/** True for accented letters of Vietnamese, including those that French has too. */
export const hasVietnameseAccent = (text?: string | null) =>
  /[àáâãèéêìíòóôõùúýăđĩũơưạảấầẩẫậắằẳẵặẹẻẽếềểễệỉịọỏốồổỗộớờởỡợụủứừửữựỳỵỷỹ]/i.test(text ?? '')

/** Whether a message contains one of these words. The comparison is case-sensitive, and a comma belongs to its word. */
export const checkWordInObject = (words: Readonly<Record<string, true>> | null | undefined, text?: string | null) =>
  (text ?? '').split(/[\n ]/).some(word => words?.[word] === true)

/** Whether a message contains one of these phrases, whatever the spacing between the words. */
export function checkPhraseInText(phrases: readonly string[] | null | undefined, text?: string | null) {
  const evenlySpaced = (text ?? '').replace(/\s+/g, ' ')
  return Boolean(phrases?.some(phrase => evenlySpaced.includes(phrase)))
}
