import {searchData} from '#/app/helpers/choices/searchData'
import {normalize} from '#/app/helpers/text/texts'
import type {Country} from '#/core/model/reference'
import type {CountryGroup} from './countryItems'

/**
 * The countries by their first letter, in the order of the list. The service sends the countries near the member twice:
 * before all others, and in their alphabetical place. Here they are listed only in the latter.
 */
export function sectionsOf(countries: readonly Country[]) {
  const sections = new Map<string, Country[]>()
  const last = new Map(countries.map((country, place) => [country.id, place]))
  for (const country of countries.filter(({id}, place) => last.get(id) === place)) {
    const letter = [...country.name][0] ?? ''
    sections.set(letter, [...(sections.get(letter) ?? []), country])
  }
  return Array.from(sections, ([title, members]): CountryGroup => ({title, countries: members}))
}

export const findCountries = (countries: readonly Country[], typed: string) =>
  countries.filter(({name}) => searchData(normalize(typed), normalize(name)) !== null)

/** The service sends the country codes of network addresses in upper or lower case. */
export const countryOfCode = (countries?: readonly Country[] | null, code?: string) =>
  code ? countries?.find(({id}) => id.toUpperCase() === code.toUpperCase()) : undefined
