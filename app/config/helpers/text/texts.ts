import {translator} from '#/app/i18n/translator'

/** With a capital first letter, in the member's language: Turkish writes "İptal". The rest stays as it is. */
export function capitalize(text: string) {
  const [first = ''] = text
  return first.toLocaleUpperCase(translator.locale) + text.slice(first.length)
}

/** A label as it reads inside a sentence. German nouns keep their capital there. */
export const inSentence = (text: string) =>
  translator.locale === 'de' ? text : text.toLocaleLowerCase(translator.locale)

/** Greek drops its accents in capitals, and Turkish keeps the dot of its i. */
export const inCapitals = (text: string) => text.toLocaleUpperCase(translator.writtenLanguage)

/** Letters that are more than a plain one with a mark, and how a member without that key types them. */
const TYPED_AS: Record<string, string> = {æ: 'ae', œ: 'oe', ß: 'ss', ø: 'o', ı: 'i', ς: 'σ'}

/** A form in which two spellings of the same word are equal: small letters without accents. */
export function normalize(text: string) {
  const plain = text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
  return plain.replace(/[æœßøıς]/g, letter => TYPED_AS[letter]!)
}

/** The first letters, always with the dots: a short name must not be told from a cut one. */
export function truncate(text: string, count: number) {
  return text && `${[...text].slice(0, count).join('')}...`
}

/** At most so many letters, the dots of a cut text included. */
export function cutTo(text: string, length: number) {
  const letters = [...text]
  return letters.length > length ? `${letters.slice(0, length - 3).join('')}...` : text
}

export const replaceSpace = (text: string, value: string) => text.replace(/\s/g, () => value)

/** The runs of a text, those between `<b>` and `</b>` at the odd places. */
export const splitTitleBold = (text?: string | null) => (text ? text.split(/<\/?b>/) : [])

/** The runs of a text, its links at the odd places. */
export const splitStringWithLinks = (text?: string | null) => (text ? text.split(/<a[^>]*>|<\/a>/) : [])

/** What stands between the parts of a number or date as it was written. */
export function detectDelimiter(text: string) {
  return text.match(/[.,]/)?.[0] ?? text.match(/[^0-9a-z]/i)?.[0] ?? ','
}

/** "Spring (42)", as the attribution service names a campaign, is the label "Spring" and the number 42. */
export function splitCampaignName(name?: string | null): [label: string, id: number] {
  if (!name?.includes('(') || !name.includes(')')) return ['', 0]
  const [label = '', rest = ''] = name.split('(')
  return [label.trim(), Number(rest.trim().replace(')', ''))]
}
