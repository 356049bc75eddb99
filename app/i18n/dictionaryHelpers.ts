import {displayXmppMessage, type Translate} from './getDico'
import type {TextKey} from './translations'
import {fillSlots, translator, type Variables} from './translator'

/** The keys that have two texts, one for a man and one for a woman. */
type GenderedKey = TextKey extends infer Key ? (Key extends `${infer Base}_entity_woman` ? Base : never) : never

/** The keys that have a separate text for the number one. */
type CountedKey = TextKey extends infer Key ? (Key extends `${infer Base}_one` ? Base : never) : never

const WEEKDAYS: TextKey[] = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday']

/** Fills the slots of a text. With a translate function, `text` is a dictionary key. */
export function getStringVariables(text: string, variables?: Variables, translate?: Translate) {
  if (!text || !variables) return text
  return translate ? translate(text, variables) : fillSlots(text, variables)
}

export const getDicoByVariables = (key: TextKey, variables: Variables | undefined, translate: Translate) =>
  translate(`dico.${key}`, variables) || key

/** The text for the member's sex: 2 is a woman. */
export const getDicoByEntity = (key: GenderedKey, entity: number | string | undefined, translate: Translate) =>
  translate(`${key}_entity_${String(entity) === '2' ? 'woman' : 'man'}`) || key

/** The text for a number of things, which fills the slot `number`. In French, zero is singular. */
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
