/*
 * Checks the order, headers and fields of the country rows, and the flag emojis. The list comes
 * from a function because the picker sorts its input in place, so a shared array would carry one
 * call's order into the next.
 */
import type {Country} from '#/core/model/reference'
import {formatCountryData, getFlagEmoji} from './countries'

const countries = () =>
  [
    {id: 'SE', name: 'Suède'},
    {id: 'TR', name: 'Turquie'},
    {id: '999', name: 'keep_it_for_myself'},
    {id: 'EG', name: 'Égypte'},
    {id: 'FR', name: 'France', highlight_countries: ['MA', 'FR']},
    {id: 'ES', name: 'Espagne', flag_url: 'es.png'},
    {id: 'MA', name: 'Maroc'},
  ] as Country[]

const ids = (rows: {id: unknown}[]) => rows.map(({id}) => id).join(' ')

test("the countries near the member's own come first, the others by name, and the special answers last", () => {
  // Without options the country is FR, whose own list holds MA and FR. Both move up, but sorted by
  // name, not in the order of that list.
  expect(ids(formatCountryData(countries()))).toBe('FR MA EG ES SE TR 999')
  // DE is not in the list, so the default highlights apply, and of those just TR is present.
  expect(ids(formatCountryData(countries(), {countryCode: 'de'}))).toBe('TR EG ES FR MA SE 999')
  expect(formatCountryData(null)).toEqual([])
})

test('the other countries have letter headers, one for all accents of a letter', () => {
  const rows = formatCountryData(countries(), {countryCode: 'fr', section: true, ignoreIds: [999]})
  // The number 999 removes the id '999' because ids are compared as strings. Highlighted rows get
  // no header, and "Égypte" and "Espagne" share section-e because the letter is taken from the
  // normalized name.
  expect(ids(rows)).toBe('FR MA section-e EG ES section-s SE section-t TR')
  expect(rows[4]).toEqual({id: 'ES', name: 'Espagne', countryCode: 'ES', flag: 'es.png'})
})

test('a country has its flag', () => {
  expect([getFlagEmoji('fr'), getFlagEmoji('')]).toEqual(['🇫🇷', ''])
})

test('a country that the service sends twice has one row', () => {
  const france = {id: 'FR', name: 'France'}
  expect(formatCountryData([france, {id: 'BE', name: 'Belgique'}, {...france}]).map(({id}) => id)).toEqual(['BE', 'FR'])
})
