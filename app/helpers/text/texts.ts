import {translator} from '#/app/i18n/translator'

/**
 * Capitalises the first letter by the rules of the member's language: Turkish writes "İptal". The rest stays unchanged.
 */
export function capitalize(text: string) {
  const [first = ''] = text
  return first.toLocaleUpperCase(translator.locale) + text.slice(first.length)
}

/** A label as it is written inside a sentence. In German it stays unchanged, since nouns are capitalised. */
export const inSentence = (text: string) =>
  translator.locale === 'de' ? text : text.toLocaleLowerCase(translator.locale)

/** In Greek, capitals have no accents. In Turkish, a capital i keeps its dot. */
export const inCapitals = (text: string) => text.toLocaleUpperCase(translator.writtenLanguage)

/** Letters that aren't a plain letter with an accent, and how they are typed on a keyboard without them. */
const TYPED_AS: Record<string, string> = {æ: 'ae', œ: 'oe', ß: 'ss', ø: 'o', ı: 'i', ς: 'σ'}

/** Lower case without accents, so that two spellings of the same word are equal. */
export function normalize(text: string) {
  const plain = text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
  return plain.replace(/[æœßøıς]/g, letter => TYPED_AS[letter]!)
}

/** The first `count` letters, always followed by dots. So a short name can't be distinguished from a cut one. */
export function truncate(text: string, count: number) {
  return text && `${[...text].slice(0, count).join('')}...`
}

/** Cuts a text to at most `length` letters, including the dots. */
export function cutTo(text: string, length: number) {
  // A letter has at most two characters. The rest of the text, which may be very long, isn't read.
  const letters = [...text.slice(0, 2 * (length + 1))]
  return letters.length > length ? `${letters.slice(0, length - 3).join('')}...` : text
}

const LINE_BREAK = /[\n\v\f\r\u0085\u2028\u2029]/
/** In letters. */
const LINE_LENGTH = 30

/** The part of a text that fits into the room for `length` letters. A line break takes as much room as a line. */
export function beginningOf(text: string, length: number) {
  let [end, room] = [0, length]
  for (const letter of text) {
    room -= LINE_BREAK.test(letter) ? LINE_LENGTH : 1
    if (room < 0) return text.slice(0, end)
    end += letter.length
  }
  return text
}

export const replaceSpace = (text: string, value: string) => text.replace(/\s/g, () => value)

/** Splits a text at its bold markup. The bold parts are at the odd indices. */
export const splitTitleBold = (text?: string | null) => (text ? text.split(/<\/?b>/) : [])

/** Splits a text at its links. The link texts are at the odd indices. */
export const splitStringWithLinks = (text?: string | null) => (text ? text.split(/<a[^>]*>|<\/a>/) : [])

/** The character between the parts of a number or date. */
export function detectDelimiter(text: string) {
  return text.match(/[.,]/)?.[0] ?? text.match(/[^0-9a-z]/i)?.[0] ?? ','
}

/** Splits a campaign name of the attribution service: "Spring (42)" is the label "Spring" and the number 42. */
export function splitCampaignName(name?: string | null): [label: string, id: number] {
  if (!name?.includes('(') || !name.includes(')')) return ['', 0]
  const [label = '', rest = ''] = name.split('(')
  return [label.trim(), Number(rest.trim().replace(')', ''))]
}
