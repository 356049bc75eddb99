import {getDico, isPassWordInValid, type PhoneInputValue, required, type TextKey} from '#/app/helpers/appUtils'
import {readInternational} from '#/app/ui/fields/phone/phoneField'
import type {Country} from '#/core/model/reference'
import type {FormValues} from '#/core/store/actions/forms'
import {sameData} from '#/core/store/collections'

/** The kinds of identifier with which a member signs in. */
export const LOGIN_TYPES = {EMAIL: 'EMAIL', PHONE_NUMBER: 'PHONE_NUMBER'} as const
export type LoginType = keyof typeof LOGIN_TYPES

export interface LoginValues {
  username?: string
  password?: string
  phone_number?: PhoneInputValue
}

/** Why the sign-in failed. An error in a field is shown until that field is changed. */
export interface LoginFault {
  /** A dictionary key, or a text of the service. */
  error: string
  field?: keyof LoginValues
  /** The value of the field when the error was found. */
  value?: unknown
}

export const isStanding = (values: FormValues = {}, fault?: LoginFault) =>
  Boolean(fault && (!fault.field || sameData(values[fault.field], fault.value)))

/** The errors in the format of the form. */
export const errorsOf = (values: FormValues, fault?: LoginFault) =>
  fault?.field && isStanding(values, fault) ? {[fault.field]: getDico(fault.error)} : {}

const nationalNumber = ({phone_number}: LoginValues) => (phone_number?.valueInput ?? '').replace(/\s/g, '')

/** The number in the service's format, such as "+33612345678"; '' if it is invalid in the country. */
function internationalNumber(values: LoginValues, country?: Country) {
  const prefix = country?.phonePrefix
  return (prefix && readInternational(`+${prefix}${nationalNumber(values)}`)?.number) || ''
}

function firstError(type: LoginType, values: LoginValues, country?: Country): [keyof LoginValues, TextKey] | undefined {
  if (type === 'EMAIL' && !required(values.username)) return ['username', 'error_email_can_not_be_empty']
  if (type === 'PHONE_NUMBER' && !nationalNumber(values)) return ['phone_number', 'error_empty_phone_number']
  if (type === 'PHONE_NUMBER' && !internationalNumber(values, country)) {
    return ['phone_number', 'please_enter_a_valid_phone_number']
  }
  if (!required(values.password)) return ['password', 'error_password_can_not_be_empty']
  if (isPassWordInValid(values.password)) return ['password', 'error_space_password']
}

/** The first error in the form that can be found without the service. */
export function faultOf(type: LoginType, values: LoginValues, country?: Country): LoginFault | undefined {
  const [field, error] = firstError(type, values, country) ?? []
  return field && error && {field, error, value: values[field]}
}

export const credentialsOf = (type: LoginType, values: LoginValues, country?: Country) => ({
  username: type === 'EMAIL' ? (values.username ?? '') : internationalNumber(values, country),
  password: values.password ?? '',
})
