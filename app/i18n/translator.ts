import {checkAppQuorisant, getAppname} from '#/core/config/brand'
import {isLanguageCode, type LanguageCode, loadDictionary, translations, welcomeTexts} from './translations'

export type Variables = Readonly<Record<string, string | number | null | undefined>>

const APP_NAME_SLOTS = ['app_name', 'appName', 'appname']

/** Screens draw the bold parts and links of a text. A member's words must not add any. */
const withoutTags = (value: string) => value.replace(/<\/?[a-z][^<>]*>/gi, '').replace(/<(?=[a-z/]|$)/gi, '')

/** Fills the `{{slots}}` of a text. A slot without a value stays, except that of the app's name. */
export function fillSlots(text: string, variables: Variables = {}) {
  return text.replace(/\{\{(\w+)\}\}/g, (slot, name: string) => {
    const isAppName = APP_NAME_SLOTS.includes(name)
    if (!Object.hasOwn(variables, name)) return isAppName ? getAppname() : slot
    const value = String(variables[name] ?? '')
    return isAppName ? value : withoutTags(value)
  })
}

/** The languages in which a text is looked up, in this order. The main brand has only French. */
function chainOf(locale: string): LanguageCode[] {
  if (locale === 'fr' || !checkAppQuorisant()) return ['fr']
  return locale === 'en' || !isLanguageCode(locale) ? ['en', 'fr'] : [locale, 'en', 'fr']
}

/** Prices have keys for their period, such as "week_short" and "month_short". For a day there is only the full word. */
const PER_DAY = 'day_short'

/** The languages that have every text. If one of them has loaded, every screen can be shown. */
const COMPLETE: readonly LanguageCode[] = ['fr', 'en', 'nl']

let current: string | undefined
let wanted: string | undefined
const listeners = new Set<() => void>()

/** Translates keys into the member's language. */
export const translator = {
  get locale() {
    current ??= checkAppQuorisant() ? 'en' : 'fr'
    return current
  },

  /** The language of the texts on screen. It differs from the member's if the brand doesn't support that one. */
  get writtenLanguage(): LanguageCode {
    return chainOf(translator.locale)[0]!
  },

  /**
   * The text of a key. An unknown key is returned unchanged, since the service sends finished texts in the same places.
   */
  translate(key: string, variables?: Variables) {
    const name = key === PER_DAY ? 'days' : key
    const dictionary = chainOf(translator.locale)
      .map(code => translations[code] ?? welcomeTexts[code])
      .find(held => held && Object.hasOwn(held, name))
    return dictionary ? fillSlots(dictionary[name]!, variables) : key
  },

  /** Sets the language of the first picture. The texts of the welcome are enough for it. */
  begin(locale: string) {
    current = locale
  },

  /** Changes the language once its texts have loaded. If it was used before, that is at once. */
  async setLocale(locale: string) {
    wanted = locale
    const chain = chainOf(locale)
    const needed = chain.slice(0, chain.findIndex(code => COMPLETE.includes(code)) + 1)
    if (needed.some(code => !translations[code])) await Promise.all(needed.map(loadDictionary))
    if (wanted !== locale) return
    current = locale
    for (const listener of listeners) listener()
    // The remaining languages load later: they have the few texts that this one lacks. A failed one is requested again
    // next time.
    Promise.all(chain.map(loadDictionary)).catch(() => {})
  },

  /** Calls back after each change of the language, until the returned function is called. */
  onChange(listener: () => void) {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
