/*
 * Works the form controls of the `kit` page by finger, mouse and keyboard, and checks which value
 * each one hands to its form. The page prints the values as text, and `holds` waits for the
 * expected line. Pickers in a dialog pass on their value when `store` presses the button, while
 * sliders, selects and toggles write at once.
 */
import type {Locator, Page} from 'playwright-core'
import {dragByFinger, dragByMouse, middleOf} from './hands'
import {setUpJourney} from './journey'

const journey = setUpJourney()

const openKit = () => journey.open({query: {page: 'kit'}})
const lineOf = (page: Page, name: string) => page.getByTestId(`value-${name}`)
/**
 * The value is compared as JSON, so an empty string reads `sport = ""` and a list `countries =
 * ["DZ","SN"]`. The match is exact, or 3 would also be found in 31.
 */
const holds = (page: Page, name: string, value: unknown) =>
  lineOf(page, name)
    .getByText(`${name} = ${JSON.stringify(value)}`, {exact: true})
    .waitFor()

/**
 * A row's name holds its label followed by the chosen value, so only the beginning is compared.
 * The label becomes part of a regular expression, where special characters would need escaping.
 */
const row = (page: Page, label: string) => page.getByRole('button', {name: new RegExp(`^${label}`)})
const picker = (page: Page) => page.getByRole('dialog')
const storeButton = (page: Page) => picker(page).getByRole('button', {name: 'Enregistrer'})

async function store(page: Page) {
  await storeButton(page).tap()
  // `picker` matches any dialog. One that is still closing would be mistaken for the next, or make
  // the locator ambiguous.
  await picker(page).waitFor({state: 'detached'})
}

type Way = {x?: number; y?: number}

/** Begins a drag in the middle of an element, once it has stopped moving and nothing covers it. */
const fromMiddle =
  (drag: typeof dragByMouse) =>
  async (thing: Locator, {x = 0, y = 0}: Way) => {
    // `hover` waits until the element is still and uncovered, and scrolls it into view. Its middle
    // is measured afterwards, since scrolling would make an earlier position wrong.
    await thing.hover()
    await drag(thing.page(), await middleOf(thing), x, y)
  }
const byMouse = fromMiddle(dragByMouse)
const byFinger = fromMiddle(dragByFinger)

test('choices by finger, mouse or keyboard reach the form only through the button', async () => {
  const page = await openKit()
  await row(page, 'Sport').tap()
  await picker(page).getByRole('radio').nth(1).tap()
  await journey.picture(page, 'fields-list')
  // A radio was tapped, but leaving by Escape drops the choice, so the form still holds an empty
  // string.
  await page.keyboard.press('Escape')
  await picker(page).waitFor({state: 'detached'})
  await journey.picture(page, 'fields-rows')
  await holds(page, 'sport', '')

  await row(page, 'Sport').press('Enter')
  await picker(page).getByRole('radio').nth(2).press('Space')
  await storeButton(page).press('Enter')
  await holds(page, 'sport', 3)

  await row(page, 'Pays').getByText('Maroc').click()
  await picker(page).getByRole('checkbox', {name: 'Algérie', checked: true}).waitFor()
  await journey.picture(page, 'fields-countries')
  // Typed without accents, yet it has to find `Sénégal`. Algeria was already chosen and Morocco is
  // removed, which leaves `DZ` and `SN`.
  await picker(page).getByRole('textbox').fill('senegal')
  await picker(page).getByRole('checkbox', {name: 'Sénégal'}).click()
  await picker(page).getByLabel('Supprimer Maroc').click()
  await journey.picture(page, 'fields-countries-found')
  await store(page)
  await holds(page, 'countries', ['DZ', 'SN'])

  await row(page, 'Loisirs').tap()
  await picker(page).getByRole('button', {name: '🌱'}).tap()
  await journey.picture(page, 'fields-chips')
  await store(page)
  await holds(page, 'interests', [1, 3, 6])

  await row(page, 'Religion').tap()
  await picker(page).getByRole('radio').first().tap()
  await journey.picture(page, 'fields-tiles')
  await store(page)
  await holds(page, 'converted', 0)

  await row(page, 'À propos').tap()
  await picker(page).getByRole('textbox').fill('Salam')
  await storeButton(page).tap()
  // The short text is refused and the picker stays open. The longer one is accepted, and the space
  // at its end is cut off when stored.
  await picker(page).getByRole('alert').waitFor()
  await journey.picture(page, 'fields-text')
  await picker(page).getByRole('textbox').fill('Salam alaykoum ')
  await store(page)
  await holds(page, 'about', 'Salam alaykoum')
})

test('the range pickers store what was dragged', async () => {
  const page = await openKit()
  await row(page, 'Âge').tap()
  const thumbs = picker(page).getByRole('slider')
  // The bar is 256 long for 81 years.
  await byFinger(thumbs.last(), {x: 32})
  await picker(page).getByText('50 ans').waitFor()
  await thumbs.first().press('ArrowRight')
  await journey.picture(page, 'fields-ages')
  await store(page)
  await holds(page, 'ages', [26, 50])

  await row(page, 'Taille').tap()
  // `thumbs` is looked up anew at each use and now means the one slider of this dialog. With two,
  // the drag would throw.
  await byMouse(thumbs, {y: -60})
  await journey.picture(page, 'fields-tall')
  const shown = Number(await thumbs.getAttribute('aria-valuenow'))
  expect(shown).toBeGreaterThan(175)
  await store(page)
  await holds(page, 'tall', shown)
})

test.each([
  ['a finger', byFinger],
  ['the mouse', byMouse],
])('%s moves the sliders and not the page that they stand in', async (_, drag) => {
  const page = await openKit()
  const upright = page.getByRole('slider', {name: 'height', exact: true})
  await holds(page, 'height', [160])
  await upright.hover()
  // Measured after `hover`, which may itself scroll the page. An equal box after the drag then
  // proves that the page stood still.
  const before = await lineOf(page, 'height').boundingBox()
  // 168 long for 110 cm.
  await drag(upright, {y: -61})
  await holds(page, 'height', [200])
  expect(await lineOf(page, 'height').boundingBox()).toEqual(before)

  // 260 long for 81 years: the first thumb passes the second.
  await drag(page.getByLabel('contactAges').getByRole('slider').first(), {x: 64, y: 30})
  await holds(page, 'contactAges', [36, 50])
  await page.getByLabel('distance').getByRole('slider').press('End')
  await holds(page, 'distance', [250])
  await journey.picture(page, 'fields-sliders')
})

test('selects, toggles and lists write into their form at once', async () => {
  const page = await openKit()
  await page.getByLabel('submit-KitToggles').tap()
  // Waiting for the third message, counted from 0, shows that at least three empty fields were
  // refused.
  await page.getByRole('alert').getByText('Ce champ ne peut pas rester vide').nth(2).waitFor()
  await journey.picture(page, 'fields-toggles')
  await page.getByLabel('terms').press('Space')
  await holds(page, 'terms', true)
  await page.getByLabel('switch-En ligne').tap()
  await holds(page, 'online', true)
  await page.getByLabel('select', {exact: true}).selectOption('Mon compte')
  // The first choice is stored as 0, which must count as a value and not as an empty field.
  await holds(page, 'select', 0)
  await page.getByLabel('bordered').press('ArrowDown')
  await holds(page, 'bordered', 1)

  await holds(page, 'subject', 'default')
  await page.getByRole('button', {expanded: false}).first().tap()
  await picker(page).getByText('Un signalement').hover()
  await journey.picture(page, 'fields-drop-down')
  await picker(page).getByText('Un signalement').tap()
  await holds(page, 'subject', 2)
  // A list that is closing ignores the keyboard.
  await picker(page).waitFor({state: 'detached'})

  const dropDown = page.getByRole('button', {expanded: false}).first()
  await dropDown.press('Enter')
  await picker(page).getByRole('radio').nth(1).press('Space')
  await picker(page).waitFor({state: 'detached'})
  await holds(page, 'subject', 1)
  // After a choice by keyboard the focus has to return to the row, or the user would lose their
  // place in the form.
  expect(await dropDown.evaluate(row => row === document.activeElement)).toBe(true)

  await page.getByLabel('option-DZ').tap()
  await holds(page, 'country', 'DZ')
  await journey.picture(page, 'fields-lists')

  // Typed key by key, so that the slash is put in on the way. It is only shown: the form keeps the
  // four digits.
  await page.getByLabel('MM/AA').pressSequentially('1229')
  await holds(page, 'expiry', '1229')
  expect(await page.getByLabel('MM/AA').inputValue()).toBe('12/29')
  await page.getByLabel('submit-KitTexts').tap()
  await journey.picture(page, 'fields-texts')
  await page.getByLabel('submit-KitDark').tap()
  await journey.picture(page, 'fields-dark')
})
