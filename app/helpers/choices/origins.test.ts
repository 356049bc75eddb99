/*
 * Checks which origins and languages lead their pickers, how origins are looked up by id, and what
 * a typed search matches. The origins and languages come from functions, since building the rows
 * sorts the given array in place.
 */
import type {Origin} from '#/core/model/reference'
import {flagOrigin, formatLanguageData, formatOriginData} from './origins'
import {searchData} from './searchData'

const origins = () =>
  [
    {id: 888, code: '', default_name: 'no_matter'},
    {id: 1, code: 'TN', country_code: 'TN', default_name: 'Tunisie', flag_url: 'tn.png'},
    {id: 2, code: 'TR', country_code: 'TR', default_name: 'Turquie'},
    {id: 999, code: '', default_name: 'keep_it_for_myself'},
    {id: 3, code: 'FR', country_code: 'FR', default_name: 'France', highlight_countries: ['TN', 'DZ']},
    {id: 4, code: 'DZ', country_code: 'DZ', default_name: 'Algérie'},
  ] as Origin[]

const languages = () => [
  {id: 1, code: 'fr_FR', country_code: 'FR', default_name: 'Français'},
  {id: 2, code: 'ary_MA', country_code: 'MA', default_name: 'Darija'},
  {id: 3, code: 'classic_SA', country_code: 'SA', default_name: 'Arabe'},
  {id: 4, code: 'ber_NON', country_code: 'NON', default_name: ''},
  {id: 5, code: 'nl_BE', country_code: 'BE', default_name: 'Flamand', highlight_countries: ['nl_BE']},
]

const names = (rows: {name: string}[]) => rows.map(({name}) => name).join(' ')

test('the most common origins in the member’s country come first', () => {
  // France's own highlights are TN and DZ. France itself is not among them, so it stays with the
  // others.
  expect(names(formatOriginData(origins(), {countryCode: 'fr', ignoreIds: [888]}))).toBe(
    'Algérie Tunisie France Turquie keep_it_for_myself',
  )
  // No entry belongs to DE, so the default origins lead, here DZ and TR.
  expect(names(formatOriginData(origins(), {countryCode: 'DE', ignoreIds: [888, 999]}))).toBe(
    'Algérie Turquie France Tunisie',
  )
  expect(formatOriginData(null)).toEqual([])
})

test('Belgium has its own list of first languages, and a language without a name shows its code', () => {
  // For BE the fixed Belgian list wins over the highlight_countries of the nl_BE entry. The
  // nameless language sorts as an empty name, so it opens the second group.
  expect(names(formatLanguageData(languages(), {countryCode: 'BE'}))).toBe('Arabe Darija ber_NON Flamand Français')
  expect(names(formatLanguageData(languages()))).toBe('ber_NON Arabe Darija Flamand Français')
})

test('origins are picked by their ids', () => {
  // The id 4 is asked for twice and gives two entries, 0 is skipped, and the result follows the
  // list, not the ids.
  expect(flagOrigin(origins(), [4, 1, 4, 0]).map(({id}) => id)).toEqual([1, 4, 4])
})

// "(nr" starts with a sign, so it is read as a set of characters, and "r" is the first one in
// "France". In "fr(" the sign follows a letter, so the text is tried as a regular expression,
// which is invalid and gives null.
test.each([
  ['ran', 'France', 'ran'],
  ['FRA', 'France', 'Fra'],
  ['^f', 'France', 'F'],
  ['x', 'France', null],
  ['(nr', 'France', 'r'],
  ['+', 'France', null],
  ['fr[', 'France', null],
  ['fr(', 'France', null],
  ['', 'France', ''],
])('a search for "%s" in "%s" finds %j', (typed, label, found) => {
  expect(searchData(typed, label)).toBe(found)
})
