import {type CountryCode, getExampleNumber, parsePhoneNumberFromString as parse} from 'libphonenumber-js'
import examples from 'libphonenumber-js/examples.mobile.json'
import {FORMAT_PHONE} from '../../appConstants'

/** What a member types into a phone field. */
export interface PhoneInputValue {
  countryCode?: string
  /** The calling code as the field shows it, with "+". */
  areaCode?: string
  valueInput?: string
}

/** Numbers of these countries are typed with the 0 that they begin with at home. */
export const countriesSupportFirstZero = ['VN', 'FR']

/** The number as the service knows it, "+33612345678"; '' when there is none. */
export function formatPhoneNumber(value?: PhoneInputValue | null, text = '') {
  if (!value) return parse(text)?.number ?? ''
  const {areaCode, valueInput} = value
  return (areaCode && valueInput && parse(areaCode + valueInput)?.number) || ''
}

/** The groups of digits that follow the calling code. */
function nationalPart(number: ReturnType<typeof parse>) {
  return number?.formatInternational().slice(`+${number.countryCallingCode} `.length) ?? ''
}

/** How a number of a country is typed: an example, and a mask in which each 9 is a digit. */
export function formatInputPhone(countryCode?: string | null) {
  const example = nationalPart(getExampleNumber(countryCode as CountryCode, examples))
  return example
    ? {placeHolder: example.replace(/\s/g, '-'), formatPhone: example.replace(/\d/g, '9')}
    : {placeHolder: '1-23-45-67-89', formatPhone: FORMAT_PHONE}
}

/** The number that a code was sent to: "(+33) 6 12 34 56 78". What is no number comes back as it is. */
export function formatDisplaySmsCode(text: string) {
  const number = parse(text)
  const national = nationalPart(number)
  return number && national ? `(+${number.countryCallingCode}) ${national}` : text
}

/** A stored number as people read it, "+33 6 12 34 56 78". One that can't be understood stays as it is. */
export const internationalNumber = (stored = '') => parse(stored.replace(/^\+?/, '+'))?.formatInternational() ?? stored
