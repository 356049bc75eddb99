import {countriesSupportFirstZero, formatInputPhone, parsePhoneNumber} from '#/app/helpers/input/phoneNumbers'
import {digitsOf, fillMask} from '../text/mask'

/** The pattern for numbers of a country, and how it treats a leading 0. */
function typingOf(countryCode: string) {
  const {formatPhone, placeHolder} = formatInputPhone(countryCode)
  const needsZero = countriesSupportFirstZero.includes(countryCode)
  // In other countries many members type the 0 that they dial at home. It needs a place of its own, or the last digit
  // would be dropped.
  const takesZero = Boolean(countryCode) && !placeHolder.startsWith('0')
  return {formatPhone, needsZero, takesZero}
}

/** The digits of a number as the field shows them for its country: "612" is "06 12" in France. */
export function formatNational(countryCode: string, digits: string, mask?: string) {
  const {formatPhone, needsZero, takesZero} = typingOf(countryCode)
  const whole = needsZero && digits && !digits.startsWith('0') ? `0${digits}` : digits
  return fillMask(mask ?? (takesZero && whole.startsWith('0') ? `9${formatPhone}` : formatPhone), whole)
}

/**
 * Reads a number with its calling code, as address books and password managers fill it in. Undefined for any other
 * text.
 */
export function readInternational(text: string) {
  const digits = digitsOf(text)
  if (!text.includes('+') && !digits.startsWith('00')) return
  const number = parsePhoneNumber(`+${digits.replace(/^00/, '')}`)
  return number?.isValid() ? number : undefined
}
