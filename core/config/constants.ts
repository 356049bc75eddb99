import {settings} from '#/platform/settings'

/** The endings of an action type for the outcomes of its request. */
export const ActionTypesStates = {ATTEMPT: '_ATTEMPT', SUCCESS: '_SUCCESS', FAIL: '_FAIL'} as const

/** Years. */
export const MIN_AGE = 18
export const MAX_AGE = 99

/** Centimetres. */
export const MIN_TALL = 140
export const MAX_TALL = 250

export const GIF_LIMIT = 25
export const GIF_API = settings.gifKey

/** In percent. Members whose own profile is less complete can only open a limited number of profiles a day. */
export const LOWEST_SCORE = 60
export const MAXIMUM_VISITED = 10

export const WEBAPP_TYPE = {ANDROID: 2, IOS: 3, WEBAPP: 4, DESKTOP: 5, MOBILE: 6} as const

export const LengthUnit = {Meter: 'meter', Feet: 'feet', Both: 'both', Centimeter: 'cm'} as const
export type LengthUnit = (typeof LengthUnit)[keyof typeof LengthUnit]

export const DistanceUnit = {Kilometer: 'km', Miles: 'mi'} as const
export type DistanceUnit = (typeof DistanceUnit)[keyof typeof DistanceUnit]

/** Languages whose code differs from that of their country. */
const COUNTRIES: Record<string, string> = {da: 'dk', el: 'gr', en: 'gb', sv: 'se'}
const countryOf = (language: string) => COUNTRIES[language] ?? language

const A_TO_REGIONAL_INDICATOR_A = 127397
const flagOf = (country: string) =>
  String.fromCodePoint(...[...country.toUpperCase()].map(letter => letter.charCodeAt(0) + A_TO_REGIONAL_INDICATOR_A))

export const listLanguages = (
  [
    ['bg', 'Bulgarian', 'Български'],
    ['da', 'Danish', 'Dansk'],
    ['de', 'German', 'Deutsch'],
    ['el', 'Greek', 'Ελληνικά'],
    ['en', 'English', 'English'],
    ['es', 'Spanish', 'Español'],
    ['fi', 'Finnish', 'Suomi'],
    ['fr', 'French', 'Français'],
    ['it', 'Italian', 'Italiano'],
    ['nl', 'Dutch', 'Nederlands'],
    ['sv', 'Swedish', 'Svenska'],
    ['tr', 'Turkish', 'Türkçe'],
  ] as const
).map(([id, name, franceName]) => ({id, name, franceName, code: flagOf(countryOf(id))}))

export const getListLanguage = () => listLanguages

/** Whether a language is shown with the flag of that country. */
export const mapLanguageFlag = (language: string, country: string) =>
  countryOf(language.toLowerCase()) === country.toLowerCase()
