import type axeCore from 'axe-core'
import type {Page} from 'playwright-core'
import {setUpJourney} from './journey'

declare const axe: typeof axeCore

const journey = setUpJourney()

const button = (page: Page, name: string) => page.getByLabel(name, {exact: true})

/** What is wrong with roles, names and `aria-` attributes on the page. */
async function faultsOf(page: Page) {
  await page.addScriptTag({path: require.resolve('axe-core/axe.min.js')})
  const {violations} = await page.evaluate(() =>
    axe.run({runOnly: ['cat.aria', 'cat.name-role-value', 'cat.language']}),
  )
  return violations.flatMap(({id, nodes}) => nodes.map(({html}) => `${id}: ${html}`))
}

test('a screen reader is told the language, the words of buttons and the names of dialogs', async () => {
  const page = await journey.open({brand: 'quorisant', lang: 'en'})
  expect(await button(page, 'login-button').getAttribute('aria-description')).toMatch(/log in/i)
  expect(await page.locator('html').getAttribute('lang')).toBe('en')
  expect(await faultsOf(page)).toEqual([])

  await page.getByRole('button', {name: 'English'}).click()
  await page.getByRole('radio', {name: /French/}).click()
  await page.locator('html[lang="fr"]').waitFor()
  await button(page, 'login-button').click()
  await button(page, 'login-phone').click()
  await page.getByRole('dialog', {name: 'Connexion'}).waitFor()
  await button(page, 'country-code').click()
  await page.getByRole('dialog', {name: /pays/}).waitFor()
  expect(await faultsOf(page)).toEqual([])

  await button(page, 'back-button').click()
  expect(await page.getByRole('dialog', {name: 'Connexion'}).getAttribute('aria-modal')).toBe('true')
})

test('the tabs have roles and words', async () => {
  const page = await journey.open({as: 'amina'})
  expect(await page.getByRole('tab', {name: 'tab-my-account'}).getAttribute('aria-description')).toBe('Mon compte')
  expect(await faultsOf(page)).toEqual([])
})
