import type {CountryCode} from 'libphonenumber-js'
import {FORMAT_PHONE} from '#/app/config/appConstants'

/** The rules of all countries are large, and only run at the first phone number. */
const library = (): typeof import('libphonenumber-js') => require('libphonenumber-js')

export const parsePhoneNumber = (text: string) => library().parsePhoneNumberFromString(text)

/** What a member types into a phone field. */
export interface PhoneInputValue {
  countryCode?: string
  /** The calling code as the field shows it, with "+". */
  areaCode?: string
  valueInput?: string
}

/** In these countries a number is typed with its leading 0. */
export const countriesSupportFirstZero = ['VN', 'FR']

/** The number in the service's form, "+33612345678", or '' if there is none. */
export function formatPhoneNumber(value?: PhoneInputValue | null, text = '') {
  if (!value) return parsePhoneNumber(text)?.number ?? ''
  const {areaCode, valueInput} = value
  return (areaCode && valueInput && parsePhoneNumber(areaCode + valueInput)?.number) || ''
}

/** The groups of digits that follow the calling code. */
function nationalPart(number: ReturnType<typeof parsePhoneNumber>) {
  return number?.formatInternational().slice(`+${number.countryCallingCode} `.length) ?? ''
}

/** An example number of a country, and a pattern for typing one, in which each 9 is a digit. */
export function formatInputPhone(countryCode?: string | null) {
  const examples = require('libphonenumber-js/examples.mobile.json')
  const example = nationalPart(library().getExampleNumber(countryCode as CountryCode, examples))
  return example
    ? {placeHolder: example.replace(/\s/g, '-'), formatPhone: example.replace(/\d/g, '9')}
    : {placeHolder: '1-23-45-67-89', formatPhone: FORMAT_PHONE}
}

/** The number that a code was sent to, as "(+33) 6 12 34 56 78". Any other text is returned unchanged. */
export function formatDisplaySmsCode(text: string) {
  const number = parsePhoneNumber(text)
  const national = nationalPart(number)
  return number && national ? `(+${number.countryCallingCode}) ${national}` : text
}

/** A stored number in readable form, as "+33 6 12 34 56 78". A number that can't be parsed is returned unchanged. */
export const internationalNumber = (stored = '') =>
  parsePhoneNumber(stored.replace(/^\+?/, '+'))?.formatInternational() ?? stored
