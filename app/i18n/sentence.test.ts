/*
 * Checks that `sentence` ends a text with one mark in the style of its language. Each row poses as
 * a device in that language and lets `checkLocale` adopt it, since `sentence` reads the language
 * from the shared translator.
 */
import {poseAs} from '#/platform/device'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {checkLocale} from './language'
import {sentence} from './sentence'

test.each([
  ['fr', 'Refuser les appels', '?', 'Refuser les appels\u00a0?'],
  ['fr', 'Félicitations', undefined, 'Félicitations.'],
  ['fr', 'Félicitations\u00a0!', '!', 'Félicitations\u00a0!'],
  ['fr', 'Choisissez-en une autre. ', '.', 'Choisissez-en une autre.'],
  ['de', 'Ihre Nummer', ':', 'Ihre Nummer:'],
  ['el', 'Ακύρωση', '?', 'Ακύρωση;'],
  ['el', 'Ακύρωση;', '?', 'Ακύρωση;'],
  ['es', 'Cancelar la solicitud', '?', '¿Cancelar la solicitud?'],
  ['es', '¡Enhorabuena', '!', '¡Enhorabuena!'],
  ['es', 'Tu número', ':', 'Tu número:'],
] as const)('in %s "%s" ends with one mark', async (language, text, mark, whole) => {
  poseAs({brand: 'quorisant', languages: [language]})
  // A stored choice would take precedence over the device's language.
  await keyValueStore.removeItem('language')
  await checkLocale()
  expect(sentence(text, mark)).toBe(whole)
})
