import type axeCore from 'axe-core'
import type {Page} from 'playwright-core'

declare const axe: typeof axeCore

/** The theme's colours are given, and so are labels such as "login-button": a button's own words follow as its hint. */
const EXCEPTED = ['color-contrast', 'label-content-name-mismatch']

/** What axe holds to be serious or critical on the page. */
export async function barriersOn(page: Page) {
  if (!(await page.evaluate(() => 'axe' in window))) {
    await page.addScriptTag({path: require.resolve('axe-core/axe.min.js')})
  }
  const rules = Object.fromEntries(EXCEPTED.map(id => [id, {enabled: false}]))
  const violations = await page.evaluate(
    rules => axe.run({rules, resultTypes: ['violations'], iframes: false}).then(({violations}) => violations),
    rules,
  )
  return violations
    .filter(({impact}) => impact === 'serious' || impact === 'critical')
    .flatMap(({id, nodes}) => nodes.map(({html}) => `${id}: ${html}`))
}
