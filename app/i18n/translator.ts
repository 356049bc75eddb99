import {checkAppQuorisant, getAppname} from '#/core/config/brand'
import {isLanguageCode, type LanguageCode, loadDictionary, translations, welcomeTexts} from './translations'

export type Variables = Readonly<Record<string, string | number | null | undefined>>

const APP_NAME_SLOTS = ['app_name', 'appName', 'appname']

/** Texts are drawn with their bold runs and links. What a member wrote must not bring any of its own. */
const withoutTags = (value: string) => value.replace(/<\/?[a-z][^<>]*>/gi, '').replace(/<(?=[a-z/]|$)/gi, '')

/** Puts the values into the `{{slots}}` of a text. A slot without a value stays, but for the app's own name. */
export function fillSlots(text: string, variables: Variables = {}) {
  return text.replace(/\{\{(\w+)\}\}/g, (slot, name: string) => {
    const isAppName = APP_NAME_SLOTS.includes(name)
    if (!Object.hasOwn(variables, name)) return isAppName ? getAppname() : slot
    const value = String(variables[name] ?? '')
    return isAppName ? value : withoutTags(value)
  })
}

/** The languages in which a text is looked for, in this order. The main brand speaks French only. */
function chainOf(locale: string): LanguageCode[] {
  if (locale === 'fr' || !checkAppQuorisant()) return ['fr']
  return locale === 'en' || !isLanguageCode(locale) ? ['en', 'fr'] : [locale, 'en', 'fr']
}

/** Prices name their period: "week_short", "month_short". For a day there is only the whole word. */
const PER_DAY = 'day_short'

/** The languages that have every text a screen shows. None has to be fetched after one of them to show a screen. */
const COMPLETE: readonly LanguageCode[] = ['fr', 'en', 'nl']

let current: string | undefined
let wanted: string | undefined
const listeners = new Set<() => void>()

/** Turns keys into the texts of the member's language. */
export const translator = {
  get locale() {
    current ??= checkAppQuorisant() ? 'en' : 'fr'
    return current
  },

  /** The language that screens are written in, which is not the member's where the brand doesn't speak it. */
  get writtenLanguage(): LanguageCode {
    return chainOf(translator.locale)[0]!
  },

  /** The text of a key. What is no key comes back as it is: the service sends finished texts where keys may stand. */
  translate(key: string, variables?: Variables) {
    const name = key === PER_DAY ? 'days' : key
    const dictionary = chainOf(translator.locale)
      .map(code => translations[code] ?? welcomeTexts[code])
      .find(held => held && Object.hasOwn(held, name))
    return dictionary ? fillSlots(dictionary[name]!, variables) : key
  },

  /** The language of the first picture, for which the texts of the welcome will do. */
  begin(locale: string) {
    current = locale
  },

  /** Changes the language once its texts are there: at once, when it has been used before. */
  async setLocale(locale: string) {
    wanted = locale
    const chain = chainOf(locale)
    const needed = chain.slice(0, chain.findIndex(code => COMPLETE.includes(code)) + 1)
    if (needed.some(code => !translations[code])) await Promise.all(needed.map(loadDictionary))
    if (wanted !== locale) return
    current = locale
    for (const listener of listeners) listener()
    // The rest of the chain may follow: it has the few texts that the language lacks. Whatever fails is asked for again.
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
