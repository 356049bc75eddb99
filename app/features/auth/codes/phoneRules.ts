import type {PhoneInputValue} from '#/app/config/appUtils'
import {readInternational} from '#/app/ui/fields/phone/phoneField'

/** The number as the service knows it, "+33612345678"; "" when it is no valid one. */
export const validNumberOf = ({areaCode, countryCode, valueInput}: PhoneInputValue = {}) =>
  (areaCode && countryCode && valueInput && readInternational(areaCode + valueInput)?.number) || ''
