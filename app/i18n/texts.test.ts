/*
 * Loads the dictionaries of all languages and checks which keys they have, how their texts are
 * written, and which slots and tags they contain. Many of the rules are a predicate passed to
 * `faults`, which applies it to each text of each language, so the expected result is an empty
 * list. French is the model for the keys, slots and tags of the others.
 */
import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {makeDictionaries} from '#/scripts/dictionaries'
import {type Dictionary, languageCodes, loadDictionary, type TextKey, translations} from './translations'

// `translations` starts empty and the tests read it with `!`, so each language must be in it
// before the first test runs.
beforeAll(() => Promise.all(languageCodes.map(loadDictionary)))

/** One line for each text that breaks a rule, so that a failure lists all of them. */
const faults = (isFault: (text: string, key: string, dictionary: Dictionary, code: string) => boolean) =>
  languageCodes.flatMap(code =>
    Object.entries(translations[code]!)
      .filter(([key, text]) => isFault(text, key, translations[code]!, code))
      .map(([key, text]) => `${code} ${key}: ${text}`),
  )

test('the generated dictionaries match the texts (if not, run "npm run dictionaries")', () => {
  for (const {file, content} of makeDictionaries()) expect(readFileSync(file, 'utf8')).toBe(content)
})

test('French, English and Dutch have every text', () => {
  const [french, english, dutch] = (['fr', 'en', 'nl'] as const).map(code => Object.keys(translations[code]!))
  const everyKey = new Set(languageCodes.flatMap(code => Object.keys(translations[code]!)))
  // Keys are gathered from every language, so a text that exists only in Turkish, say, is reported
  // as lacking in French.
  expect([...everyKey].filter(key => !Object.hasOwn(translations.fr!, key))).toEqual([])
  // Arrays are compared position by position, so the keys must also come in the same order as in
  // French.
  expect(dutch).toEqual(french)
  expect(english).toEqual(french!.filter(key => key !== 'new_legal_payment_promo'))
})

test('a key that the app, the client or the service uses has a text in every language', () => {
  // The sources are searched as plain text, without the tests, so a key that is put together at
  // run time isn't seen.
  const code = ['app', 'core', 'service']
    .map(folder => path.join(__dirname, '../..', folder))
    .flatMap(folder => readdirSync(folder, {recursive: true}).map(file => path.join(folder, String(file))))
    .filter(file => /(?<!\.test)\.tsx?$/.test(file))
    .map(file => readFileSync(file, 'utf8'))
    .join()
  // A single word in quotes counts as a key only if it is passed to `getDico`.
  const named = new Set(code.match(/(?<='|dico\.)\w+_[\w+]+(?=')|(?<=getDico\(')\w+/g))
  // A quoted word with an underscore needn't be a key, so only those that English has are kept. A
  // mistyped key therefore passes here.
  const keys = Object.keys(translations.en!).filter(key => named.has(key))
  // If the pattern stopped matching, `keys` would be empty and nothing could be lacking. One known
  // key shows that the search works.
  expect(keys).toContain('i_register')
  const lacking = languageCodes.flatMap(code =>
    keys.filter(key => !translations[code]![key]).map(key => `${code} ${key}`),
  )
  expect(lacking).toEqual([])
})

test.each([
  ['el', /\p{Script=Greek}/u],
  ['bg', /\p{Script=Cyrillic}/u],
] as const)('%s is written in its own script, but for names', (language, script) => {
  // A text is exempt only if it consists entirely of one of these. A longer text passes as soon as
  // it has one letter of the script, so it may contain names too.
  const names = /^(App Store|Apple|Bircoleur|BRAVOOOO|CVV|Email|Facebook|GIF|Gmail|Halal|Plus|Premium|Ridez|-)$/
  expect(faults((text, _, __, code) => code === language && !script.test(text) && !names.test(text))).toEqual([])
})

test('no text is empty or contains the prefix of the service’s keys', () => {
  expect(faults(text => !text.trim() || text.includes('dico.'))).toEqual([])
})

/** Screens fill and split the texts in the same way in all languages. Only these texts may differ from French. */
const OWN_FORM = [
  // Some languages contain the word that has to be typed.
  'confirm_write_delete_account',
  // French omits the prices at the beginning of the notice.
  'legal_payment_android',
  'payment_notice',
  // Only some languages need a second line.
  'subscription_to_access_invitation',
  'unlimit_invitation_subscription_description',
  'unlimit_visit_subscription_description',
  'web_free_invitation',
  'you_have_no_more_invitation',
  'you_reached_max_free_visit',
  // Bold in some languages, but their screens ignore it.
  'contact_customer _ervice',
  'description_additional_profile_1_detail',
  'description_contact_customer_service_for_birthday_field',
  'legal_text_1_for_the_production_web',
  'you_must_complete_more_than_percent_for_web',
]

test('every language has the slots and tags of French', () => {
  // Slots are sorted because the word order differs between languages, while tags must keep their
  // order. `Discuter avec {{name}}` gives `[["{{name}}"],null]`.
  const slots = (text: string) => text.match(/\{+\w+\}+/g)?.sort()
  const tags = (text: string) => text.match(/<[^>]*>/g)
  const form = (text: string) => JSON.stringify([slots(text), tags(text)])
  expect(faults((text, key) => !OWN_FORM.includes(key) && form(text) !== form(translations.fr![key]!))).toEqual([])
})

const ONE_BOLD_RUN = /^[^<]*<b>[^<]+<\/b>[^<]*$/
const TWO_BOLD_RUNS = /^([^<]*<b>[^<]+<\/b>){2}[^<]*$/
const TERMS = 'condi|terms|voorwaarden|bedingungen|vilkår|villkor|ehto|şart|όρους|условия|TOS'
const PRIVACY = 'confidentialité|priva|datenschutz|integritet|tietosuoja|gizlilik|απορρήτου|поверителност'
/**
 * The link that names the terms must come before the one that names the privacy policy. Stems
 * cover several languages: `priva` finds both "Privacy" and "privacidad".
 */
const TERMS_THEN_PRIVACY = new RegExp(`^[^<]*<a>[^<]*(${TERMS})[^<]*</a>[^<]*<a>[^<]*(${PRIVACY})`, 'i')

/** How texts must look because screens split them, or compare a part of them. */
const CUTS: {[key in TextKey]?: RegExp} = {
  abo_61_pid: /^\d+ /,
  apple_store_legal_payment: TERMS_THEN_PRIVACY,
  compatibility_percen: /\{\{percen\}\}%/,
  continuing_accept_general_conditions_and_our_privacy_policy_we_protect_your_data: TERMS_THEN_PRIVACY,
  delete: /^\p{L}+$/u,
  des_2_super_invitation: /^<b>\{\{number\}\}<\/b>/,
  des_9_super_invitation: /^<b>\{\{number\}\}<\/b>/,
  description_30_choose_plan_subcriptions: /<b>Plus<\/b>.*<b>Ridez<\/b>/,
  description_4_choose_plan_subcriptions: /^Plus$/,
  description_5_choose_plan_subcriptions: /^Ridez$/,
  description_legacy_1_payment: /<b>\{\{des_1\}\}<\/b>.*<b>\{\{des_2\}\}\.<\/b>$/,
  economize: /(^| )\{\{value\}\}( |$)/,
  exceptional_offer_without_commitment: ONE_BOLD_RUN,
  finish_typography: ONE_BOLD_RUN,
  free_invitation: /\n\{\{count\}\}/,
  havent_you_received_the_code: /\{\{time\}\}\p{L}?$/u,
  in_the_conversation_settings_you_can_enable_or_disable_calls_temporarily: /^[^<]*<a>[^<]+<\/a>[^<]*[^.]$/,
  invites_received: /^\{\{count\}\}/,
  last_connection: /: $/,
  major_and_agree_to: / $/,
  photo_filtre_description_entity_man: /^[^\n]+\n[^\n]+$/,
  please_confirm_your_wish_to_delete_your_account: ONE_BOLD_RUN,
  protect_account_description: TWO_BOLD_RUNS,
  sale_per_half: TWO_BOLD_RUNS,
  unsubscribe: /^\p{L}+$/u,
  you_can_login_with_new_password: /^[^.]+\.[^.]+\.$/,
  your_face_must_be_clearly_visible_you_must_not_wear_sunglasses: /^[^,]+,[^,]+$/,
}

test('texts have the form that screens need to split them', () => {
  // A key without a pattern gives `undefined`, which isn't `false`, so it is no fault.
  expect(faults((text, key) => CUTS[key as TextKey]?.test(text) === false)).toEqual([])
})

test('a text that a screen translates twice does not change', () => {
  const shownOnce = ['minutes_promo', 'signin', 'title_cgu']
  // On the second pass the text itself is looked up as a key. A text that reads `delete` would
  // turn into the text of that key, which is accepted only if the two differ in nothing but
  // capitals.
  const changes = (text: string, dictionary: Dictionary) =>
    Object.hasOwn(dictionary, text) && dictionary[text]!.toLowerCase() !== text.toLowerCase()
  expect(faults((text, key, dictionary) => !shownOnce.includes(key) && changes(text, dictionary))).toEqual([])
})

test('a brand’s name is written out only in texts that name it in both brands', () => {
  const meant =
    /^(block_contact_prevention|feedback_thank_you|meta_home_tag|wish_your_meeting_on_app_in_best_condition)$/
  expect(faults((text, key) => /velunora|quorisant/i.test(text) && !meant.test(key))).toEqual([])
})

test('French has typographic apostrophes, and no line breaks before its punctuation', () => {
  // Tags are removed first because their attributes may contain straight quotes. A no-break space
  // before a mark passes, an ordinary one is a fault.
  const plain = (text: string) => text.replace(/<[^>]*>/g, '')
  expect(faults((text, _, __, code) => code === 'fr' && / [?!:;»%€]|« |'/.test(plain(text)))).toEqual([])
})
