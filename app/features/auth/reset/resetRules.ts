/*
 * Holds the form names and the validation rules of the reset flow. The validators return a
 * dictionary key for each field, or '' if it is valid, and the screens translate it.
 */
import {isPassWordInValid, type PhoneInputValue} from '#/app/helpers/appUtils'
import {isEmail} from '#/core/config/validators'
import {validNumberOf} from '../codes/phoneRules'

/**
 * A form name is also the key of its values in the store, so the form and the useShownError call
 * that reads it must use the same constant.
 */
export const REQUEST_FORM = 'ForgotPasswordForm'
export const CODE_FORM = 'checkSmsCodeForgotPass'
export const PASSWORD_FORM = 'ChangeNewPasswordForm'

const SHORTEST_PASSWORD = 8

export interface RequestValues {
  email?: string
  phoneNumber?: PhoneInputValue
}

export interface PasswordValues {
  password?: string
  confirmPassword?: string
}

function emailError(email?: string) {
  if (!email) return 'please_enter_your_email'
  return isEmail(email) ? '' : 'error_email_is_not_valid'
}

function numberError(number?: PhoneInputValue) {
  // Looks at the typed part alone, so a chosen country without digits still counts as empty.
  if (!number?.valueInput) return 'error_empty_phone_number'
  return validNumberOf(number) ? '' : 'please_enter_a_valid_phone_number'
}

/** Only the error of the visible field counts when the form is submitted. */
export const validatePhone = ({email, phoneNumber}: RequestValues) => ({
  email: emailError(email),
  phoneNumber: numberError(phoneNumber),
})

export function validateChangePass({password = '', confirmPassword = ''}: PasswordValues) {
  function errorOf(text: string) {
    // Comes first and ignores the text being checked, so both fields report it. While one field is
    // empty it is skipped: '' and 'jasmin12' give a length error for the first and none for the
    // second.
    if (password && confirmPassword && password !== confirmPassword) return 'two_pass_not_identical'
    if (text.length < SHORTEST_PASSWORD) return 'error_newpassword_too_short'
    return isPassWordInValid(text) ? 'error_space_password' : ''
  }
  return {password: errorOf(password), confirmPassword: errorOf(confirmPassword)}
}
