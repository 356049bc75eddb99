import type {Language, Origin} from '#/core/model/reference'
import {type PickerOptions, type PickerRow, pickerRows} from './pickerRows'

const ORIGINS = ['PK', 'TR', 'DZ']
const LANGUAGES = ['classic_SA', 'ur_NON', 'ber_NON']
const LANGUAGES_IN_BELGIUM = ['ary_MA', 'classic_SA', 'ur_NON']

type Entry = Origin | Language

const highlightsFor = (entries: readonly Entry[], country: string) =>
  entries.find(({country_code}) => country_code === country)?.highlight_countries

const countryOf = ({countryCode}: PickerOptions) => (countryCode ?? 'FR').toUpperCase()

function rowsOf(entries: Entry[], options: PickerOptions, isHighlighted: (entry: Entry) => boolean): PickerRow[] {
  return pickerRows(entries, {
    ...options,
    nameOf: entry => entry.default_name,
    rowOf: ({id, code, default_name, country_code, flag_url}) => ({
      id,
      name: default_name || code,
      countryCode: country_code ?? '',
      flag: flag_url,
    }),
    isHighlighted,
  })
}

/** The rows of a picker of origins. The most common ones in the member's country come first. */
export function formatOriginData(origins?: Origin[] | null, options: PickerOptions = {}) {
  if (!origins?.length) return []
  const highlighted = highlightsFor(origins, countryOf(options)) ?? ORIGINS
  return rowsOf(origins, options, ({country_code = ''}) => highlighted.includes(country_code))
}

/** The rows of a picker of spoken languages. */
export function formatLanguageData(languages?: Language[] | null, options: PickerOptions = {}) {
  if (!languages?.length) return []
  const country = countryOf(options)
  const highlighted = country === 'BE' ? LANGUAGES_IN_BELGIUM : (highlightsFor(languages, country) ?? LANGUAGES)
  return rowsOf(languages, options, ({code}) => highlighted.includes(code))
}

/** The origins with these ids, in the order of the list. An id that is listed twice gives its origin twice. */
export const flagOrigin = (origins: readonly Origin[] | null | undefined, ids: readonly number[] | null | undefined) =>
  (origins ?? []).flatMap(origin => (ids ?? []).filter(id => id && id === origin.id).map(() => origin))
