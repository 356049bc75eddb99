import type {PhoneInputValue} from '#/app/helpers/appUtils'
import {readInternational} from '#/app/ui/fields/phone/phoneField'

/** The number in the service's format, such as "+33612345678"; '' if it is invalid. */
export const validNumberOf = ({areaCode, countryCode, valueInput}: PhoneInputValue = {}) =>
  (areaCode && countryCode && valueInput && readInternational(areaCode + valueInput)?.number) || ''
