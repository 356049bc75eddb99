/*
 * Checks the values of the password and email forms. Each validator returns one entry per field,
 * with an error key where the value fails.
 */
import {hasWhiteSpace, isEmail, isPassWordInValid, required} from '#/app/helpers/appUtils'
import type {FormValues} from '#/core/store/actions/forms'

/**
 * Reports the first fault alone, in the order empty, white space, format. The caller names the key
 * for an empty value.
 */
function faultOfPassword(typed: unknown, whenEmpty: string) {
  const password = String(typed ?? '')
  if (!password) return whenEmpty
  if (hasWhiteSpace(password)) return 'error_space_password'
  return isPassWordInValid(password) ? 'error_password_not_contain_special_chars' : ''
}

export const validatePasswords = ({passwd, new_data}: FormValues) => ({
  passwd: required(passwd) ? '' : 'error_password_can_not_be_empty',
  new_data: faultOfPassword(new_data, 'error_new_password_can_not_be_empty'),
})

export const validateNewEmail = ({passwd, email}: FormValues) => ({
  passwd: faultOfPassword(passwd, 'error_password_can_not_be_empty'),
  email: email ? (isEmail(email) ? '' : 'error_email_is_not_valid') : 'please_enter_your_email',
})
