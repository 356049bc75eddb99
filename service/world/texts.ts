/** What the service itself says. Not everything is there in every language of the app. */
export interface Texts {
  fr: string
  en: string
  nl?: string
}

export const say = (texts: Texts, language: string) => texts[language as keyof Texts] ?? texts.en
