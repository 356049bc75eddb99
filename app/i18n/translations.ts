import type fr from './generated/fr.json'
import welcome from './generated/welcome.json'

/** French has every text, so its keys are all keys. */
export type TextKey = keyof typeof fr
export type Dictionary = Readonly<Record<string, string>>

/** A language's texts are loaded when they are first needed. In a browser each language is a separate file. */
const sources = {
  bg: () => import('./generated/bg.json'),
  da: () => import('./generated/da.json'),
  de: () => import('./generated/de.json'),
  el: () => import('./generated/el.json'),
  en: () => import('./generated/en.json'),
  es: () => import('./generated/es.json'),
  fi: () => import('./generated/fi.json'),
  fr: () => import('./generated/fr.json'),
  it: () => import('./generated/it.json'),
  nl: () => import('./generated/nl.json'),
  sv: () => import('./generated/sv.json'),
  tr: () => import('./generated/tr.json'),
} satisfies Record<string, () => Promise<{default: Dictionary}>>

export type LanguageCode = keyof typeof sources

export const languageCodes = Object.keys(sources) as LanguageCode[]
export const isLanguageCode = (code: string): code is LanguageCode => Object.hasOwn(sources, code)

/** The texts of the welcome. They are part of the app, so that it can be drawn before a dictionary has loaded. */
export const welcomeTexts: {[code in LanguageCode]?: Dictionary} = welcome

/** The dictionaries that have loaded so far. */
export const translations: {[code in LanguageCode]?: Dictionary} = {}

export async function loadDictionary(code: LanguageCode) {
  translations[code] ??= (await sources[code]()).default
}
