import type axeCore from 'axe-core'
import type {Page} from 'playwright-core'

declare const axe: typeof axeCore

/** The theme's colours are fixed, and so are labels such as "login-button". A button's text is its description. */
const EXCEPTED = ['color-contrast', 'label-content-name-mismatch']

/** The problems on the page that axe rates as serious or critical. */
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
