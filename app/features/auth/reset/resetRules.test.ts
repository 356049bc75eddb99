/*
 * Checks the error key that the rules return for each kind of input, where '' means valid.
 */
import {validateChangePass, validatePhone} from './resetRules'

// Two spaces count as an entry, so they are reported as invalid and not as empty.
test.each([
  [undefined, 'please_enter_your_email'],
  ['  ', 'error_email_is_not_valid'],
  ['amina@velunora', 'error_email_is_not_valid'],
  ['amina@velunora.test', ''],
])('the error for the address %p is %p', (email, error) => expect(validatePhone({email}).email).toBe(error))

// The third row has the same digits as the valid fourth one and fails only for lack of a country.
test.each([
  ['FR', '+33', '', 'error_empty_phone_number'],
  ['FR', '+33', '06 12', 'please_enter_a_valid_phone_number'],
  ['', '', '06 12 34 56 78', 'please_enter_a_valid_phone_number'],
  ['FR', '+33', '06 12 34 56 78', ''],
  ['MA', '+212', '650 123456', ''],
])('the error for the number %s %s %p is %p', (countryCode, areaCode, valueInput, error) =>
  expect(validatePhone({phoneNumber: {countryCode, areaCode, valueInput}}).phoneNumber).toBe(error),
)

// A difference outranks a short password, but only if both are filled: '' beside 'jasmin12' gives
// the length error for the first field alone. 'jas min1' has 8 characters, so it gets as far as
// the space check.
test.each([
  ['abc', 'abc', 'error_newpassword_too_short', 'error_newpassword_too_short'],
  ['abc', 'abcd', 'two_pass_not_identical', 'two_pass_not_identical'],
  ['jas min1', 'jas min1', 'error_space_password', 'error_space_password'],
  ['', 'jasmin12', 'error_newpassword_too_short', ''],
  ['jasmin1!', 'jasmin1!', '', ''],
])('the passwords %p and %p have the errors %p and %p', (password, confirmPassword, first, second) =>
  expect(validateChangePass({password, confirmPassword})).toEqual({password: first, confirmPassword: second}),
)
