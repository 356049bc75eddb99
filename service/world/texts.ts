type OtherLanguage = 'nl' | 'bg' | 'da' | 'de' | 'el' | 'es' | 'fi' | 'it' | 'sv' | 'tr'

/** What the service itself says. Not everything is there in every language of the app. */
export interface Texts extends Partial<Record<OtherLanguage, string>> {
  fr: string
  en: string
}

export const say = (texts: Texts, language: string) => texts[language as keyof Texts] ?? texts.en
