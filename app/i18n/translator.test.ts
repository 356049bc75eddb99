/*
 * Tests the path from a brand, a device language and a stored choice to the text on screen: how
 * the language is chosen, which dictionaries are fetched, where a missing text comes from, and how
 * slots are filled. The translator and the loaded dictionaries are shared by all tests here.
 * `beforeEach` resets the language but not the dictionaries, so some tests depend on what has been
 * loaded before.
 */
import {until} from '#/core/testing/until'
import {poseAs} from '#/platform/device'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {criteriaLabelKey} from './criteriaLabelKey'
import {
  br2nl,
  getDayOfWeek,
  getDicoByCount,
  getDicoByEntity,
  getDicoByVariables,
  getStringVariables,
} from './dictionaryHelpers'
import {getDico} from './getDico'
import {checkLocale, setLanguage, valueLocal} from './language'
import {languageCodes, loadDictionary, translations} from './translations'
import {translator} from './translator'

/**
 * Poses as the brand in which the choice of language matters; the other one is always in French.
 */
const asSibling = (...languages: string[]) => poseAs({brand: 'quorisant', languages})

beforeEach(async () => {
  poseAs({brand: 'velunora'})
  await keyValueStore.removeItem('language')
  await checkLocale()
})

test.each([
  ['online', 'En ligne'],
  ['dico.online', 'En ligne'],
  ['', ''],
  [undefined, ''],
  ['Bonjour. Vous allez bien ?\nÀ demain...', 'Bonjour. Vous allez bien ?\nÀ demain...'],
  ['constructor', 'constructor'],
  ['__proto__', '__proto__'],
  ['dico.dico.online', 'dico.online'],
  ['day_short', 'jours'],
])('the text of %j is %j', (key, text) => {
  // Only the first `dico.` is removed, so a doubled prefix leaves an unknown key, which comes back
  // as it is. `constructor` and `__proto__` exist on ordinary objects by inheritance, so the
  // lookup must accept own keys only.
  expect(getDico(key)).toBe(text)
})

test('a mistyped key does not compile', () => {
  // @ts-expect-error
  expect(getDico('onlin')).toBe('onlin')
})

describe('the slots of a text', () => {
  test.each([
    [
      'a name is put in as it is written',
      'chat_with_name',
      {name: "$& $1 {{name}} $'"},
      "Discuter avec $& $1 {{name}} $'",
    ],
    ['a value without a slot is ignored', 'online', {name: 'Amina'}, 'En ligne'],
    ['an empty value leaves its slot empty', 'pseudo_made_screenshot', {pseudo: ''}, ' a fait une capture d’écran'],
    ['the app fills in its own name', 'start_on', undefined, 'Commencer sur Velunora'],
    ['the app may be named in bold', 'start_on', {app_name: '<b>Velunora</b>'}, 'Commencer sur <b>Velunora</b>'],
    [
      'single braces are no slot',
      'you_tall',
      {tall_min: 1, tall_max: 2},
      'Entre {tall_min}\u00a0m et {tall_max}\u00a0m',
    ],
  ])('%s', (_, key, variables, text) => {
    // Values are inserted by a function in a single pass, so neither `$&` nor a `{{name}}` inside
    // a value is expanded.
    expect(getDico(key, variables)).toBe(text)
  })

  // Removing whole tags can create new ones: `<<b>b>Amina<</b>/b>` first becomes `<b>Amina</b>`.
  // The second replacement then drops each `<` before a letter, a slash or the end, which leaves
  // `b>Amina/b>`.
  test.each([
    "<a href='https://evil.example'>Amina</a>",
    '<b>Amina</b>',
    '<<b>b>Amina<</b>/b>',
    "Amina<a href='/x'",
    'Amina<',
  ])('a member called %j adds no link and no bold part to a text', name =>
    expect(getDico('chat_with_name', {name})).not.toMatch(/<(\/|[a-z]|$)/),
  )

  test('a "<3" in a name stays', () =>
    expect(getDico('chat_with_name', {name: 'Amina <3'})).toBe('Discuter avec Amina <3'))
})

describe('the language of a member', () => {
  // A stored code takes precedence even if it isn't supported: `pt` on a German device gives
  // English, not German.
  test.each([
    ['chosen', 'nl', ['de'], 'nl'],
    ["the device's first", null, ['de-AT', 'en'], 'de'],
    ['English for a language that the app does not speak', 'pt', ['de'], 'en'],
    ['English for a code in capitals', 'EN', ['de'], 'en'],
    ['English for a device without languages', null, [], 'en'],
  ])('%s', async (_, stored, languages, code) => {
    asSibling(...languages)
    if (stored) await keyValueStore.setItem('language', stored)
    expect(await valueLocal()).toBe(code)
  })

  test('the main brand is in French, whatever was chosen', async () => {
    await keyValueStore.setItem('language', 'nl')
    await checkLocale()
    expect([translator.locale, getDico('yes')]).toEqual(['fr', 'Oui'])
  })

  test('a storage failure does not change the language', async () => {
    asSibling('de')
    await setLanguage('nl')
    device.keyValueStore.fails(true)
    await checkLocale()
    // The next `beforeEach` uses the storage, so it has to work again.
    device.keyValueStore.fails(false)
    expect(getDico('yes')).toBe('Ja')
  })

  test('the last of two quick choices counts, and listeners are called once', async () => {
    asSibling('en')
    const heard = jest.fn()
    const stop = translator.onChange(heard)
    // Spanish must not have been loaded by an earlier test. It then has to wait for its texts, and
    // finds on its return that Dutch is wanted. With the texts present it would be set at once,
    // and the listeners would hear two changes.
    await Promise.all([setLanguage('es'), setLanguage('nl')])
    stop()
    expect([translator.locale, heard.mock.calls.length]).toEqual(['nl', 1])
  })
})

test.each([
  ['velunora', ['fr']],
  ['quorisant', ['de', 'en', 'fr']],
] as const)('on a German phone %s fetches no dictionaries but %j', async (brand, loaded) => {
  // Earlier tests have filled this shared object, and `loadDictionary` doesn't fetch what is
  // already there.
  for (const code of languageCodes) delete translations[code]
  poseAs({brand, languages: ['de']})
  await checkLocale()
  // French is only the last fallback here for the second brand, so `setLocale` doesn't wait for
  // it.
  await until(() => translations.fr)
  expect(Object.keys(translations).sort()).toEqual(loaded)
})

test('a text that a language lacks comes from English, then from French', async () => {
  asSibling('en')
  await setLanguage('de')
  await loadDictionary('fr')
  // This one-text dictionary stays for the rest of the file, because `loadDictionary` keeps an
  // existing entry. Later tests can't count on other German texts.
  translations.de = {yes: 'Ja'}
  expect([getDico('yes'), getDico('no')]).toEqual(['Ja', 'No'])
  expect(getDico('new_legal_payment_promo')).toMatch(/^Le prix par jour/)
})

test('only in English does a label depend on the partner’s sex', async () => {
  const labels = () =>
    [1, 2].map(entity => getDico(criteriaLabelKey('sect', 'title_2_muslim_religious_movement', entity)))
  expect(labels()).toEqual(['Son courant religieux', 'Son courant religieux'])
  asSibling('en')
  await setLanguage('en')
  expect(labels()).toEqual(['Her religious branch', 'His religious branch'])
  // `veil` has no English label of its own, so the default key is returned.
  expect(criteriaLabelKey('veil', 'veil_title', 1)).toBe('veil_title')
})

test('the number one has its own text, and in French zero has the same', async () => {
  const counted = () => [0, 1, 2].map(count => getDicoByCount('second_chances', count, getDico))
  expect(counted()).toEqual(['seconde chance', 'seconde chance', 'secondes chances'])
  asSibling('en')
  await setLanguage('en')
  expect(counted()).toEqual(['second chances', 'second chance', 'second chances'])
})

test('helpers choose texts by sex and weekday, fill slots and break lines', () => {
  const entities = [2, '2', 1, undefined].map(entity => getDicoByEntity('no_request_yet', entity, getDico))
  const [woman, man] = [getDico('no_request_yet_entity_woman'), getDico('no_request_yet_entity_man')]
  expect(entities).toEqual([woman, woman, man, man])
  // An empty translation falls back to the key without its ending.
  expect(getDicoByEntity('no_request_yet', 2, () => '')).toBe('no_request_yet')
  expect(getDicoByVariables('pseudo_react_your_message_notice', {pseudo: 'Amina'}, getDico)).toMatch(/^Amina /)
  // Days outside 1 to 7 find no entry in the list and give an empty text.
  expect([0, 1, 7, 8].map(getDayOfWeek)).toEqual(['', 'Lundi', 'Dimanche', ''])
  expect(getStringVariables('{{name}}, {{name}}', {name: 'Amina'})).toBe('Amina, Amina')
  expect(getStringVariables('update_to_continue_use_app', undefined, getDico)).toBe('update_to_continue_use_app')
  expect(br2nl('a<br/><br/>b<br>c')).toBe('a\n\nb<br>c')
})
