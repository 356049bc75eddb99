/*
 * Checks what assistive technology is told about the app: its language, and the roles, names and
 * descriptions of buttons, tabs and dialogs. The tests read the attributes of the rendered
 * elements, then expect an empty list from `barriersOn` once the screen has settled.
 */
import type {Page} from 'playwright-core'
import {barriersOn} from './barriers'
import {setUpJourney} from './journey'

const journey = setUpJourney()

const button = (page: Page, name: string) => page.getByLabel(name, {exact: true})

test('a screen reader gets the language, the texts of buttons and the names of dialogs', async () => {
  const page = await journey.open({brand: 'quorisant', lang: 'en'})
  expect(await button(page, 'login-button').getAttribute('aria-description')).toMatch(/log in/i)
  expect(await page.locator('html').getAttribute('lang')).toBe('en')
  expect(await barriersOn(page)).toEqual([])

  await page.getByRole('button', {name: 'English'}).click()
  await page.getByRole('radio', {name: /French/}).click()
  // The new `lang` shows that the switch has happened. The French names of dialogs below depend on
  // it.
  await page.locator('html[lang="fr"]').waitFor()
  await button(page, 'login-button').click()
  await button(page, 'login-phone').click()
  await page.getByRole('dialog', {name: 'Connexion'}).waitFor()
  await button(page, 'country-code').click()
  await page.getByRole('dialog', {name: /pays/}).waitFor()
  expect(await barriersOn(page)).toEqual([])

  await button(page, 'back-button').click()
  // The list of countries lay above this dialog. Once it is closed, the dialog must be modal.
  expect(await page.getByRole('dialog', {name: 'Connexion'}).getAttribute('aria-modal')).toBe('true')
})

test('the tabs have roles and descriptions', async () => {
  const page = await journey.open({as: 'amina'})
  expect(await page.getByRole('tab', {name: 'tab-my-account'}).getAttribute('aria-description')).toBe('Mon compte')
  // The first member is shown before the buttons for them.
  await page.getByLabel('menu', {exact: true}).first().waitFor()
  expect(await barriersOn(page)).toEqual([])
})
