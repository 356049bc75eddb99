/*
 * Checks the flags that are built from language codes, and the comparison of a language with a
 * country.
 */
import {listLanguages, mapLanguageFlag} from './constants'

test('each language has the flag of a country where it is spoken', () => {
  const flags = Object.fromEntries(listLanguages.map(({id, code}) => [id, code]))
  expect(flags).toMatchObject({sv: '🇸🇪', en: '🇬🇧', el: '🇬🇷', da: '🇩🇰', fr: '🇫🇷'})
})

test.each([
  ['EN', 'gb', true],
  ['fr', 'FR', true],
  ['sv', 'SE', true],
  ['sv', 'SV', false],
  ['en', 'us', false],
])('the flag of the language %s is that of %s: %j', (language, country, expected) => {
  // Both codes are lowercased first: `EN` becomes `en`, then `gb`, and matches. `sv` becomes `se`,
  // so the country `SV` is refused although it equals the language code.
  expect(mapLanguageFlag(language, country)).toBe(expected)
})
