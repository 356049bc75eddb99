import {displayXmppMessage, type Translate} from './getDico'
import type {TextKey} from './translations'
import {fillSlots, translator, type Variables} from './translator'

/** The keys that have one text about or for a man and one for a woman. */
type GenderedKey = TextKey extends infer Key ? (Key extends `${infer Base}_entity_woman` ? Base : never) : never

/** The keys that have a text of their own for a single thing. */
type CountedKey = TextKey extends infer Key ? (Key extends `${infer Base}_one` ? Base : never) : never

const WEEKDAYS: TextKey[] = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday']

/** With a translate function and variables the text is a key; else its own slots are filled. */
export function getStringVariables(text: string, variables?: Variables, translate?: Translate) {
  if (!text || !variables) return text
  return translate ? translate(text, variables) : fillSlots(text, variables)
}

export const getDicoByVariables = (key: TextKey, variables: Variables | undefined, translate: Translate) =>
  translate(`dico.${key}`, variables) || key

/** The text for the member's sex: 2 is a woman. */
export const getDicoByEntity = (key: GenderedKey, entity: number | string | undefined, translate: Translate) =>
  translate(`${key}_entity_${String(entity) === '2' ? 'woman' : 'man'}`) || key

/** The text for so many things, which its slot `number` tells. French counts none like one. */
export function getDicoByCount(key: CountedKey, number: number, translate: Translate, variables?: Variables) {
  const isOne = number === 1 || (number === 0 && translator.writtenLanguage === 'fr')
  return translate(isOne ? `${key}_one` : key, {...variables, number})
}

/** 1 is Monday, 7 Sunday. */
export function getDayOfWeek(day: number) {
  const key = WEEKDAYS[day - 1]
  return key ? displayXmppMessage(key) : ''
}

export const br2nl = (text: string) => text.replaceAll('<br/>', '\n')
