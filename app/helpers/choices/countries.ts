/*
 * Turns country codes into flag emojis and country lists into picker rows. It chooses which
 * countries come first and how a row is filled, while pickerRows sorts, drops duplicates and adds
 * headers.
 */
import type {Country} from '#/core/model/reference'
import {type PickerOptions, type PickerRow, pickerRows} from './pickerRows'

/**
 * "F" is 70, and 70 + 127397 gives the regional indicator F. Two such signs in a row display as
 * one flag.
 */
const A_TO_REGIONAL_INDICATOR_A = 127397

/** The flag emoji for a two-letter country code. */
export function getFlagEmoji(code?: string | null) {
  const letters = [...(code ?? '').toUpperCase()]
  return letters.map(letter => String.fromCodePoint(letter.charCodeAt(0) + A_TO_REGIONAL_INDICATOR_A)).join('')
}

const HIGHLIGHTED = ['PK', 'TR', 'DZ']

/** The rows of a country picker. */
export function formatCountryData(countries?: Country[] | null, options: PickerOptions = {}): PickerRow[] {
  if (!countries?.length) return []
  const own = (options.countryCode ?? 'FR').toUpperCase()
  // Used if the member's country is absent from the list or has no highlights of its own.
  const highlighted = countries.find(({id}) => id === own)?.highlight_countries ?? HIGHLIGHTED
  return pickerRows(countries, {
    ...options,
    nameOf: country => country.name,
    rowOf: ({id, name, flag_url, flag_url_circle}) => ({
      id,
      name: name || id,
      countryCode: id ?? '',
      flag: flag_url || flag_url_circle,
    }),
    isHighlighted: ({id}) => highlighted.includes(id),
  })
}
