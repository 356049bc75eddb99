/*
 * Walks through the app in several languages and looks for untranslated or raw texts, letters in a
 * foreign font and labels that are cut off. For the main screens, functions run inside the page
 * collect what is visible, faultsOn compares it with the dictionaries, and the findings pile up in
 * one list that must be empty at the end, so a single run reports them together. The other tests
 * look at long Dutch titles on a narrow phone and at the font files that a language makes the
 * browser fetch.
 */
import type {Page} from 'playwright-core'
import bg from '#/app/i18n/generated/bg.json'
import da from '#/app/i18n/generated/da.json'
import de from '#/app/i18n/generated/de.json'
import el from '#/app/i18n/generated/el.json'
import en from '#/app/i18n/generated/en.json'
import fi from '#/app/i18n/generated/fi.json'
import tr from '#/app/i18n/generated/tr.json'
import {setUpJourney} from './journey'
import {inSystemFont} from './letters'
import {isRaw} from './restless/glance'

const journey = setUpJourney()

/**
 * English is not among them because it is the yardstick: a key that it has and one of these lacks
 * marks a text that may show up in English.
 */
const dictionaries = {de, fi, el, bg, da, tr}
type Words = typeof de

/** Runs in the page. Returns the visible texts, and the texts of buttons that are too small for them. */
function readScreen() {
  // Texts are recognised by their dir attribute, and one without it goes unnoticed. Whatever lies
  // inside an aria-hidden part is left out even if it is drawn.
  const shown = [...document.querySelectorAll<HTMLElement>('[dir]')].filter(
    text => text.checkVisibility({visibilityProperty: true}) && !text.closest('[aria-hidden="true"]'),
  )
  // A text outside a button or tab gives undefined and counts as whole. Width may differ by 1 and
  // height by 6: in a box 20 high, content of 26 passes and 27 is cut.
  const isCut = (text: HTMLElement) => {
    const button = text.closest('[role="button"], [role="tab"]')?.getBoundingClientRect()
    const spills = button && text.getBoundingClientRect().width > button.width + 1
    return button && (spills || text.scrollWidth > text.clientWidth + 1 || text.scrollHeight > text.clientHeight + 6)
  }
  const wordsOf = (texts: HTMLElement[]) => texts.map(text => text.textContent.trim())
  return {texts: wordsOf(shown), cut: wordsOf(shown.filter(isCut))}
}

async function faultsOn(page: Page, words: Record<string, string>) {
  const {texts, cut} = await page.evaluate(readScreen)
  // Words of the language itself. A text found here is not reported as English, even if both
  // languages spell it alike.
  const own = new Set(Object.values(words).map(text => text.trim().toLowerCase()))
  // Only keys missing from the dictionary are of interest, and of their texts only those with four
  // letters in a row: "Save" is watched for, "OK" is not.
  const lacking = Object.entries(en).filter(([key]) => !(key in words))
  const english = new Set(lacking.map(([, text]) => text.trim()).filter(text => /\p{L}{4}/u.test(text)))
  return [
    ...texts.filter(text => english.has(text) && !own.has(text.toLowerCase())).map(text => `in English: ${text}`),
    ...texts.filter(isRaw).map(text => `raw: ${text}`),
    ...(await inSystemFont(page)).map(text => `in the system's font: ${text}`),
    // Texts by members may be cut off, the app's own texts may not.
    ...cut.filter(text => own.has(text.toLowerCase())).map(text => `cut: ${text}`),
  ]
}

/** A route, its parameters, and a text that appears once it has loaded. */
const screens: [string, object | undefined, keyof Words][] = [
  ['Search', undefined, 'about_me'],
  ['Discovery', undefined, 'they_just_signup'],
  ['SearchFilter', undefined, 'criteria_advance'],
  ['Profile', {uuid: 2003}, 'languages_and_origins'],
  ['Demandes', undefined, 'requests'],
  ['Messages', undefined, 'messages'],
  ['Notifications', undefined, 'notifications'],
  ['MyAccount', undefined, 'my_profile'],
  ['EditMyProfile', undefined, 'my_criterias'],
  ['Settings', undefined, 'logout'],
  ['ChoosePlanSubscription', undefined, 'description_29_choose_plan_subcriptions'],
]

test.each(Object.entries(dictionaries))('the main screens on a small phone are all in "%s"', async (lang, words) => {
  const phone = {brand: 'quorisant', lang, size: {width: 360, height: 640}} as const
  const faults: string[] = []
  // Waits for the translated text, so a screen that stays in another language already fails here.
  // The same words can be in the document several times, hence the filter for visible ones and
  // first.
  async function look(page: Page, name: string, key: keyof Words) {
    await page.getByText(words[key].trim()).filter({visible: true}).first().waitFor()
    await journey.picture(page, `${lang}-${name}`)
    faults.push(...(await faultsOn(page, words)).map(fault => `${name} ${fault}`))
  }

  const visitor = await journey.open(phone)
  await look(visitor, 'Home', 'i_register')
  await visitor.getByLabel('login-button').click()
  await look(visitor, 'Login', 'continue_with_my_email')
  await visitor.close()

  // The account, the phone and its storage get the same language before the page opens, so they
  // agree from the first load on.
  journey.service.member('youssef').language = lang
  const page = await journey.open({...phone, as: 'youssef', stored: {language: lang}})
  await page.getByLabel('tab-search').waitFor()
  for (const [name, params, key] of screens) {
    // The function runs in the page and cannot see the variables of this loop, so the route and
    // its parameters are handed over as an argument.
    await page.evaluate(to => device.navigation.open(to.name, to.params), {name, params})
    await look(page, name, key)
  }
  // Compared once, after the last screen. The entries begin with the screen's name, which tells
  // where a fault was found.
  expect(faults).toEqual([])
})

/** Runs in the page. Returns the titles and buttons that end in dots or reach beyond the screen. */
const findCutOff = () =>
  [...document.querySelectorAll<HTMLElement>('[role="heading"], [role="button"] [dir]')]
    .filter(text => text.checkVisibility({visibilityProperty: true}))
    .filter(text => text.scrollWidth > text.clientWidth + 1 || text.getBoundingClientRect().right > innerWidth)
    .map(text => text.textContent)

test('long Dutch titles and links are whole on the narrowest phone', async () => {
  const phone = {brand: 'quorisant', lang: 'nl', stored: {language: 'nl'}, size: {width: 320, height: 568}} as const
  journey.service.member('sarah').language = 'nl'
  const page = await journey.open({...phone, as: 'sarah'})
  await page.getByLabel('tab-search').waitFor()
  for (const [name, text] of [
    ['Demandes', 'Laatste 5 weigeringen'],
    ['ChoosePlanSubscription', 'Ik kies Premium'],
  ] as const) {
    await page.evaluate(name => device.navigation.open(name), name)
    // A screen that is still loading would have nothing to cut off and would pass, so a known text
    // must be visible first.
    await page.getByText(text).filter({visible: true}).first().waitFor()
    await journey.picture(page, `nl-narrow-${name}`)
    expect(await page.evaluate(findCutOff)).toEqual([])
  }
})

// The last column lists the scripts whose font files are expected, and an empty list means that
// none may be fetched.
test.each([
  ['velunora', 'fr', []],
  ['quorisant', 'de', []],
  ['quorisant', 'el', ['greek']],
  ['quorisant', 'bg', ['cyrillic']],
] as const)('%s in the language "%s" loads no fonts for other scripts', async (brand, lang, scripts) => {
  const page = await journey.open({brand, lang})
  // Opens the sign-in form as well, so that the fonts its texts need are requested before the
  // files are listed.
  await page.getByLabel('login-button').click()
  await page.getByLabel('login-email').waitFor()
  const fetched = await page.evaluate(async () => {
    await document.fonts.ready
    // Takes the script from the file's address: a name with "greek" in it gives ['greek'], and one
    // without either word adds nothing.
    return performance.getEntriesByType('resource').flatMap(({name}) => name.match(/greek|cyrillic/) ?? [])
  })
  // Several files of one script give the same word repeatedly, so duplicates are dropped. For
  // "el", a Cyrillic file next to the Greek ones would still fail.
  expect([...new Set(fetched)]).toEqual(scripts)
})
