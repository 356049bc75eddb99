import type fr from './dictionaries/fr.json'
import welcome from './dictionaries/welcome.json'

/** French has every text, so its keys are the keys. */
export type TextKey = keyof typeof fr
export type Dictionary = Readonly<Record<string, string>>

/** A language's texts are fetched when it is first needed: in a browser they are a file of their own. */
const sources = {
  bg: () => import('./dictionaries/bg.json'),
  da: () => import('./dictionaries/da.json'),
  de: () => import('./dictionaries/de.json'),
  el: () => import('./dictionaries/el.json'),
  en: () => import('./dictionaries/en.json'),
  es: () => import('./dictionaries/es.json'),
  fi: () => import('./dictionaries/fi.json'),
  fr: () => import('./dictionaries/fr.json'),
  it: () => import('./dictionaries/it.json'),
  nl: () => import('./dictionaries/nl.json'),
  sv: () => import('./dictionaries/sv.json'),
  tr: () => import('./dictionaries/tr.json'),
} satisfies Record<string, () => Promise<{default: Dictionary}>>

export type LanguageCode = keyof typeof sources

export const languageCodes = Object.keys(sources) as LanguageCode[]
export const isLanguageCode = (code: string): code is LanguageCode => Object.hasOwn(sources, code)

/** The texts of the welcome. They are part of the app, so that it is drawn before any dictionary is there. */
export const welcomeTexts: {[code in LanguageCode]?: Dictionary} = welcome

/** The dictionaries fetched so far. */
export const translations: {[code in LanguageCode]?: Dictionary} = {}

export async function loadDictionary(code: LanguageCode) {
  translations[code] ??= (await sources[code]()).default
}
