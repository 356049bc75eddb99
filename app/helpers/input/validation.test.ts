/*
 * Checks the field rules and the filters for forbidden words. Most single-value checks share one
 * table, while length, underscore and word rules have tests of their own.
 */
import {hasEmoji} from '#/app/helpers/text/emoji'
import {
  checkPhraseInText,
  checkWordInObject,
  hasSpecialChars,
  hasVietnameseAccent,
  isEmail,
  isNameValid,
  isPassWordInValid,
  isPhoneNumberValid,
  isPostcode,
  isUsernameValid,
  maxLength,
  minLength,
  required,
  substringNullSafe,
} from './validation'

// Each row holds a name, a check, the values it must accept and those it must refuse. For the has…
// checks and isPassWordInValid, "accept" means that the sign was found. A postcode has at most 1 +
// 10 + 1 characters before the CEDEX part, so 12 digits pass and 13 fail, and the number 75001
// fails because it is no string.
test.each([
  ['required', required, [0, 'a', []], ['', false, null, undefined]],
  ['isEmail', isEmail, ['a.b-c@d.org', '<a@b.org>'], ['a@b', 'write to a@b.org', '', null, 5]],
  ['isUsernameValid', isUsernameValid, ['amina92'], ['amina el', 'élodie', '', undefined]],
  ['isNameValid', isNameValid, ['', undefined, 'Zoé ŒUVRÉ Jr.', 'María O’Neil', 'أمينة'], ['Amina2', 'Ñandú!', 'Ali_']],
  [
    'isPostcode',
    isPostcode,
    ['75001', '1000 AB', '75001 CEDEX 16', 'SW1A-1AA', '123456789012'],
    ['7', '-75001', '1234567890123', '75001 ', '75001 cedex x_', '', 75001],
  ],
  ['isPhoneNumberValid', isPhoneNumberValid, ['+33 6 12.34', '(01) 23/45', '0612-34'], ['', 'tel 06', '+33 (0)6']],
  ['isPassWordInValid', isPassWordInValid, ['pass word', 'motdépasse', 'a;b'], ['', 'aB9!?~<@>#$%^&*)(+=._-']],
  ['hasSpecialChars', hasSpecialChars, ['a_b', "l'an", 'a/b'], ['', 'Anne Zoé', 'Jean-Paul']],
  ['hasVietnameseAccent', hasVietnameseAccent, ['Đà', 'ỹ', 'été'], ['', 'Amina', 'ç']],
  ['hasEmoji', hasEmoji, ['Salam 🌙', '❤', '🧕🏽', '©'], ['', undefined, 'Salam', '🇫🇷', '5']],
] as [string, (value: never) => unknown, unknown[], unknown[]][])('%s', (_, test, right, wrong) => {
  // Comparing the leftovers with an empty list makes a failure print the very values that were
  // judged wrongly.
  expect(right.filter(value => !test(value as never))).toEqual([])
  expect(wrong.filter(value => test(value as never))).toEqual([])
})

test('an underscore can be allowed', () => {
  // The second text is still refused for its "!", since the option exempts the underscore alone.
  expect([hasSpecialChars('a_b', true), hasSpecialChars('a_b!', true)]).toEqual([false, true])
})

test('an emoji counts as one character', () => {
  // Each moon takes two places in a string, so a plain length would be 4 and both results would
  // flip. Null counts as no characters.
  expect([minLength('🌙🌙', 3), maxLength('🌙🌙', 2), minLength(null, 1)]).toEqual([false, true, false])
  expect([substringNullSafe('a🌙bc', 0, 2), substringNullSafe('abc', 1, 9), substringNullSafe(null, 0, 2)]).toEqual([
    'a🌙',
    'bc',
    '',
  ])
})

test('forbidden words are found as whole words, and phrases whatever their spacing', () => {
  const words = {idiot: true} as const
  const word = (text?: string) => checkWordInObject(words, text)
  expect(['quel idiot', 'non\nidiot toi'].map(word)).toEqual([true, true])
  // The text is split at spaces and line breaks alone, so "idiot!" stays one word that is not
  // listed. "constructor" exists on every plain object, but its value is not true, so it doesn't
  // match.
  expect(['idiot!', 'Idiot', 'constructor', undefined].map(word)).toEqual([false, false, false, false])
  // The line break and the two spaces shrink to one space before the phrase is looked for.
  expect(checkPhraseInText(['va voir'], 'allez, va\n  voir')).toBe(true)
  expect([checkPhraseInText(['va voir'], 'va'), checkPhraseInText(null, 'va voir')]).toEqual([false, false])
})
