/*
 * Checks that the legal pages can be read to their last words on a small phone, for visitors and
 * members of both brands. The function start opens the app and waits until navigation works, goTo
 * jumps to a page, and readTo scrolls through it while watching its sides. Further tests measure
 * table columns, interrupt the loading of the terms and open them as a modal. The size is shared
 * because readTo compares positions with the height that start has set.
 */
import type {Page} from 'playwright-core'
import {goTo} from './hands'
import {allowTrouble, type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney()
const size = {width: 360, height: 640}

/** The last words of each page. */
const velunora = {CGU: 'celui de votre domicile.', Privacy: 'l’indique la section 5.', LegalNotice: '[hosting fax]'}
/**
 * Added to the expected pages of the two member cases only.
 */
const policy = {DataPrivacy: 'Dernière mise à jour'}
/**
 * The member with lang "de" is expected to get these endings too, while the one with lang "en"
 * gets the French ones. The phone's language alone does not decide the text.
 */
const english = {CGU: 'that of your home.', Privacy: 'as section 5 describes.', LegalNotice: 'Fax: [hosting fax]'}
const spanish = {CGU: 'el de su domicilio.', Privacy: 'indica la sección 5.', LegalNotice: 'Alojamiento'}

/**
 * The size is spread last and so holds for each phone. A member is recognised by the search tab, a
 * visitor by the login button.
 */
async function start(phone: Phone) {
  const page = await journey.open({...phone, size})
  await page.getByLabel(phone.as ? 'tab-search' : 'login-button').waitFor()
  // The welcome is drawn before the navigators are there.
  await page.waitForFunction(() => device.navigation)
  return page
}

/** Scrolls down screen by screen until the words are in sight. Nothing on the way may be cut off at a side. */
async function readTo(page: Page, words: string) {
  const text = page.getByTestId('legal-text')
  await until(async () => {
    // Measures before it scrolls, so the first screen is covered too. Only left and right are
    // compared, which means that parts drawn above or below the visible area are checked as well.
    const {cutOff, isAtEnd} = await text.evaluate(list => {
      const isCut = (part: Element) => {
        const {left, right} = part.getBoundingClientRect()
        return left < 0 || right > innerWidth || part.scrollWidth > part.clientWidth + 1
      }
      const cutOff = [...list.querySelectorAll('[dir=auto]')].filter(isCut).map(part => part.textContent)
      list.scrollTop += list.clientHeight * 2
      // The browser stops scrollTop at the end, and 1 is allowed for fractions: a list 500 high
      // with content of 3000 is at its end from 2499 on.
      return {cutOff, isAtEnd: list.scrollTop + list.clientHeight >= list.scrollHeight - 1}
    })
    expect(cutOff).toEqual([])
    // The count comes first because boundingBox would wait for a text that is not there yet. A
    // falsy result leads to another round, in which more of the list may be drawn.
    const box = isAtEnd && (await text.getByText(words).count()) && (await text.getByText(words).last().boundingBox())
    return box && box.y + box.height <= size.height
  })
}

test.each<[string, Phone, Record<string, string>]>([
  ['velunora-visitor', {}, velunora],
  ['velunora-member', {as: 'amina', os: 'ios', lang: 'en'}, {...velunora, ...policy}],
  ['quorisant-visitor-es', {brand: 'quorisant', os: 'ios', lang: 'es'}, spanish],
  ['quorisant-visitor-fr', {brand: 'quorisant', lang: 'fr'}, velunora],
  ['quorisant-member-de', {brand: 'quorisant', as: 'youssef', lang: 'de'}, {...english, ...policy}],
])('%s reads every page to its end on a small phone', async (name, phone, pages) => {
  const page = await start(phone)
  for (const [route, lastWords] of Object.entries(pages)) {
    await goTo(page, route)
    const text = page.getByTestId('legal-text')
    // The data privacy page names Velunora under both brands, the other pages name the brand that
    // is open.
    const isQuorisant = phone.brand === 'quorisant' && route !== 'DataPrivacy'
    await text
      .getByText(isQuorisant ? 'Quorisant.invalid' : 'Velunora.invalid')
      .first()
      .waitFor()
    expect(await page.getByRole('button', {name: 'notification-btn'}).count()).toBe(phone.as ? 1 : 0)
    expect((await text.getByRole('link').count()) > 0).toBe(route === 'CGU')
    await journey.picture(page, `legal-${name}-${route}`)
    await readTo(page, lastWords)
    await page.getByRole('button', {name: 'back', exact: true}).click()
    // The next page uses the same test id, so the old text must be gone before the next round
    // looks for it.
    await text.waitFor({state: 'detached'})
  }
})

test('the purposes table gives its first column half the width, and the channels table a third to each', async () => {
  const page = await start({as: 'amina'})
  await goTo(page, 'DataPrivacy')
  for (const [head, shares] of [
    ['Finalité du traitement', [0.5, 0.25, 0.25]],
    ['Par courrier', [0.33, 0.33, 0.33]],
  ] as const) {
    const table = page.getByRole('table').filter({hasText: head}).first()
    // The table may not be drawn until the list comes near it. Without it, the list moves on by
    // one height and the missing return value asks for another round.
    await until(async () => {
      if (await table.count()) return true
      await page.getByTestId('legal-text').evaluate(list => {
        list.scrollTop += list.clientHeight
      })
    })
    await table.evaluate(frame => frame.scrollIntoView({block: 'center'}))
    const widths = await table
      .getByRole('columnheader')
      .evaluateAll(cells => cells.map(cell => cell.clientWidth / cell.parentElement!.clientWidth))
    // One decimal means a difference below 0.05, so 0.5 accepts 0.46 but not 0.44. Comparing whole
    // arrays also fixes the number of columns at three.
    expect(widths).toEqual(shares.map(share => expect.closeTo(share, 1)))
    await journey.picture(page, `legal-table-${head.split(' ')[0]}`)
  }
})

test('the terms show a loading state, can be requested again after a failure, and link to the notices', async () => {
  const page = await start({})
  allowTrouble(/net::ERR/)
  // The handler only hands over the route and answers nothing, so the request hangs and the
  // loading state stays until the abort. With times: 1, the second attempt goes through.
  const asked = new Promise<{abort(): Promise<void>}>(resolve => page.route(/velunoraTerms/, resolve, {times: 1}))
  await goTo(page, 'CGU')
  await page.getByRole('progressbar').waitFor()
  await (await asked).abort()
  await page.getByRole('alert').getByText('Une erreur est survenue').waitFor()
  await journey.picture(page, 'legal-failed')
  await page.getByRole('button', {name: 'Réessayer'}).click()

  // Set on the context, because the link opens a new page that a route on this one would not
  // cover. The wait for that page must also start before the click.
  await page.context().route(/velunora\.invalid/, site => site.fulfill({body: 'Mentions'}))
  const opened = page.context().waitForEvent('page')
  await page.getByRole('link', {name: 'ici', exact: true}).click()
  await (await opened).waitForURL('https://www.velunora.invalid/legal-notices')
})

test('the terms in their modal form have no links, and close by the back button', async () => {
  const page = await start({})
  await goTo(page, 'CGU', {isModal: true})
  const text = page.getByRole('dialog').getByTestId('legal-text')
  // A text that has not loaded has no links either, so the count below means something only after
  // this heading is there.
  await text.getByText('1. Informations légales').waitFor()
  expect(await text.getByRole('link').count()).toBe(0)
  await journey.picture(page, 'legal-modal')
  await page.evaluate(() => device.backButton.press())
  await page.getByRole('button', {name: 'login-button'}).waitFor()
  await text.waitFor({state: 'detached'})
})
