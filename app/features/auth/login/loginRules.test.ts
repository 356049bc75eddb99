/*
 * Checks the rules of the login form without rendering it: which error comes first, how a national
 * number becomes the user name for the service, and how long an error stands.
 */
import {setLanguage} from '#/app/i18n/language'
import {credentialsOf, errorsOf, faultOf, type LoginType, type LoginValues} from './loginRules'

/**
 * The prefixes have no plus sign, because the rules add it.
 */
const countries = {
  BE: {id: 'BE', name: 'Belgique', phonePrefix: '32'},
  FR: {id: 'FR', name: 'France', phonePrefix: '33'},
  GB: {id: 'GB', name: 'Royaume-Uni', phonePrefix: '44'},
  IT: {id: 'IT', name: 'Italie', phonePrefix: '39'},
  MA: {id: 'MA', name: 'Maroc', phonePrefix: '212'},
  US: {id: 'US', name: 'États-Unis', phonePrefix: '1'},
}
const phone = (valueInput: string, password = 'velunora') => ({phone_number: {valueInput}, password})

// The rows follow the order of the checks: identifier first, then password. Thus an empty number
// with an empty password reports the number.
test.each<[string, LoginType, LoginValues, string | undefined]>([
  ['nothing', 'EMAIL', {}, 'error_email_can_not_be_empty'],
  ['no password', 'EMAIL', {username: 'amina@velunora.test'}, 'error_password_can_not_be_empty'],
  ['a space in the password', 'EMAIL', {username: 'amina', password: 'velu nora'}, 'error_space_password'],
  ['a character that no password has', 'EMAIL', {username: 'amina', password: 'été,2024'}, 'error_space_password'],
  ['a name in place of an address', 'EMAIL', {username: 'amina', password: 'a-Z_0!?~<>#$%^&*)(+=.@'}, undefined],
  ['no number', 'PHONE_NUMBER', phone('', ''), 'error_empty_phone_number'],
  ['half a number', 'PHONE_NUMBER', phone('06 12 34'), 'please_enter_a_valid_phone_number'],
  ['a number without a password', 'PHONE_NUMBER', phone('06 12 34 56 78', ''), 'error_password_can_not_be_empty'],
  ['a number', 'PHONE_NUMBER', phone('06 12 34 56 78'), undefined],
])('%s: only the first error is reported', (_, type, values, error) => {
  expect(faultOf(type, values, countries.FR)?.error).toBe(error)
})

// For FR the spaces go first, which gives '+330612345678', and reading that as an international
// number drops the 0 after the prefix. The hyphens of MA and US are left to that second step.
test.each([
  ['BE', '0470 12 34 56', '+32470123456'],
  ['FR', '06 12 34 56 78', '+33612345678'],
  ['GB', '07400 123456', '+447400123456'],
  ['IT', '312 345 6789', '+393123456789'],
  ['MA', '0650-123456', '+212650123456'],
  ['US', '201-555-0123', '+12015550123'],
] as const)('a number in the national format of %s is converted for the sign-in', (code, valueInput, username) => {
  expect(credentialsOf('PHONE_NUMBER', phone(valueInput), countries[code])).toEqual({username, password: 'velunora'})
})

test('no phone number is valid while its country is unknown', () => {
  expect(faultOf('PHONE_NUMBER', phone('06 12 34 56 78'))?.error).toBe('please_enter_a_valid_phone_number')
})

test('a field shows its error until it is changed', async () => {
  // `errorsOf` translates the key of the fault, so the language has to be set before the text is
  // compared.
  await setLanguage('fr')
  const fault = faultOf('EMAIL', {username: ''})
  expect(errorsOf({username: ''}, fault)).toEqual({username: 'Indiquez votre adresse e-mail'})
  // The fault holds the value '', which no longer equals 'a'.
  expect(errorsOf({username: 'a'}, fault)).toEqual({})
})
