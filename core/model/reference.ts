import {copyFields, entriesOf, isSet, list, text, type Wire, type WireKeys} from './record'

export interface Country {
  /** The two-letter country code. */
  id: string
  name: string
  /** If this and `zipRegex` are set, members enter a postcode; otherwise they choose a region and a city. */
  zipFormat?: string
  zipRegex?: string
  flag_url?: string
  flag_url_high_quality?: string
  flag_url_circle?: string
  /** The calling code without "+". */
  phonePrefix?: string
  frenchPrefix?: string
  /** Whether a space follows the French prefix. */
  frenchPrefixSpacing?: boolean
  /** The countries and origins that are listed first for members from this country. */
  highlight_countries?: string[]
}

const COUNTRY: WireKeys<Country> = {
  texts: {id: 'id', name: 'name', zipFormat: 'zipFormat', zipRegex: 'zipRegex'},
}

const COUNTRY_IF_SET: WireKeys<Country> = {
  texts: {
    flag_url: 'flag_url',
    flag_url_high_quality: 'flag_url_2x',
    flag_url_circle: 'flag_url_circle',
    phonePrefix: 'phonePrefix',
  },
}

export function buildCountryFromJson(wire: Wire): Country {
  const country = copyFields({} as Country, wire, COUNTRY)
  copyFields(country, wire, COUNTRY_IF_SET, Boolean)
  country.frenchPrefix = text(wire.french_prefix) ?? ''
  country.frenchPrefixSpacing = isSet(wire.french_prefix_spacing)
  country.highlight_countries = (list(wire.highlight_countries) ?? []) as string[]
  return country
}

export interface City {
  id: number
  name: string
}

export const buildCityFromJson = ({id, name}: Wire): City => ({id: Number(id), name: text(name) ?? ''})

export interface Region {
  id: number | string
  name: string
}

export const buildRegionFromJson = ({id, name}: Wire) => ({id, name: text(name) ?? ''}) as Region

/** An origin in the service's list. In a profile it is an answer with a label. */
export interface Origin {
  id: number
  code: string
  country_code?: string
  /** The name to show, or the key of a text. */
  default_name?: string
  flag_url?: string
  /** The countries whose members see this entry first. */
  highlight_countries?: string[]
  nationality?: {male?: string; female?: string}
}

/** A language in the service's list. */
export type Language = Omit<Origin, 'nationality'>

const ORIGIN: WireKeys<Origin> = {
  texts: {code: 'code', country_code: 'country_code', default_name: 'default_name', flag_url: 'flag_url'},
  numbers: {id: 'id'},
  lists: {highlight_countries: 'highlight_countries'},
}

/** An origin, or a language. */
export function buildOriginFromJson(wire: Wire): Origin {
  const origin = copyFields({...wire} as unknown as Origin, wire, ORIGIN)
  if (!origin.default_name && !origin.code) throw new Error('An origin has no name.')
  return origin
}

/** The lists that contain the names of origins and languages. */
export interface ReferenceLists {
  origins?: readonly Origin[] | null
  languages?: readonly Language[] | null
}

/** The countries whose members see lengths in both units, or in feet and inches; all others see metres. */
export interface MeasurementSystem {
  both: string[]
  imperial: string[]
}

export const buildMeasurementSystemFromJson = (wire: Wire) =>
  copyFields({} as MeasurementSystem, wire, {lists: {both: 'both', imperial: 'imperial'}})

/** The words that members can't send to each other. */
export interface InsultWords {
  /** Has no prototype, so that "constructor" isn't taken for an insult. */
  oneWordObject: Record<string, true>
  phraseWordArray: string[]
}

export function buildInsultWordFromJson(words: unknown): InsultWords {
  const given = entriesOf(words)
  const entries = given.filter(word => typeof word === 'string')
  if (given.length && !entries.length) throw new Error('The list holds no words.')
  const oneWordObject: Record<string, true> = Object.create(null)
  for (const entry of entries) if (!entry.includes(' ')) oneWordObject[entry] = true
  return {oneWordObject, phraseWordArray: entries.filter(entry => entry.includes(' '))}
}
