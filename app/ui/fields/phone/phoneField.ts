import {parsePhoneNumberFromString as parse} from 'libphonenumber-js'
import {countriesSupportFirstZero, formatInputPhone} from '#/app/config/helpers/input/phoneNumbers'
import {digitsOf, fillMask} from '../text/mask'

/** The pattern in which numbers of a country are typed, and how its digits go into it. */
function typingOf(countryCode: string) {
  const {formatPhone, placeHolder} = formatInputPhone(countryCode)
  const needsZero = countriesSupportFirstZero.includes(countryCode)
  // Elsewhere too many write the 0 that they dial at home; the last digit must not fall out for it.
  const takesZero = Boolean(countryCode) && !placeHolder.startsWith('0')
  return {formatPhone, needsZero, takesZero}
}

/** The digits of a number as a field for the country shows them: "612" is "06 12" in France. */
export function formatNational(countryCode: string, digits: string, mask?: string) {
  const {formatPhone, needsZero, takesZero} = typingOf(countryCode)
  const whole = needsZero && digits && !digits.startsWith('0') ? `0${digits}` : digits
  return fillMask(mask ?? (takesZero && whole.startsWith('0') ? `9${formatPhone}` : formatPhone), whole)
}

/** A whole number with its calling code, as address books and password managers give it. */
export function readInternational(text: string) {
  const digits = digitsOf(text)
  if (!text.includes('+') && !digits.startsWith('00')) return
  const number = parse(`+${digits.replace(/^00/, '')}`)
  return number?.isValid() ? number : undefined
}
