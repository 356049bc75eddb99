/*
 * Checks the frame around the screens: the start, the tabs, the way back, the notice that the
 * service is closed, the end of a session and the slide of pages. The first group of tests runs
 * once for each of two phones, which differ in brand, system and size. Faults are set on the
 * simulated service and lifted with `recover`, and the app has to find its way back from there.
 */
import type {Page} from 'playwright-core'
import {currentRoute, goTo} from './hands'
import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

const phones = [
  {brand: 'velunora', os: 'android', size: {width: 390, height: 844}},
  {brand: 'quorisant', os: 'ios', size: {width: 360, height: 640}},
] as const

/** From the next start on, records whether the welcome was drawn, however briefly. */
const watchForWelcome = (page: Page) =>
  page.addInitScript(() => {
    const look = () => {
      // `window.name` survives a reload of the tab, unlike the variables of a page, so the test
      // can read it later.
      if (document.querySelector('[aria-label="login-button"]')) window.name = 'the welcome was seen'
    }
    // Watches the document itself, because a script that is added this way runs before there is a
    // body.
    new MutationObserver(look).observe(document, {childList: true, subtree: true})
  })

const selectedTab = (page: Page, label: string) => page.getByRole('tab', {selected: true}).getByLabel(label)

describe.each(phones)('$brand', options => {
  const picture = (page: Page, name: string) => journey.picture(page, `shell-${options.brand}-${name}`)

  test('opens on the welcome, and on the tabs once somebody is signed in', async () => {
    const page = await journey.open(options)
    await page.getByLabel('login-button').waitFor()
    await picture(page, 'welcome')
    await page.getByLabel('register-button').click()
    await page.getByRole('button', {name: 'back'}).waitFor()
    await page.goBack()
    await page.getByLabel('login-button').waitFor()

    // Comes after the welcome has rightly been shown, and takes effect with the next document, so
    // it covers the restart as a member.
    await watchForWelcome(page)
    await journey.restartAs(page, 'amina')
    await selectedTab(page, 'tab-search').waitFor()
    expect(await page.evaluate(() => window.name)).toBe('')
    for (const tab of ['tab-search', 'tab-discovery', 'tab-invitation', 'tab-messages', 'tab-my-account']) {
      await page.getByLabel(tab).click()
      await selectedTab(page, tab).waitFor()
      await picture(page, tab)
    }
    // The loop ended on the last tab. Going back, by key or by browser, must retrace the tabs in
    // reverse: first the messages, then the invitations.
    await page.keyboard.press('Escape')
    await selectedTab(page, 'tab-messages').waitFor()
    await page.goBack()
    await selectedTab(page, 'tab-invitation').waitFor()
  })

  test('shows that the service is closed, and leads back to where the member was', async () => {
    const page = await journey.open({...options, as: 'amina'})
    await page.getByLabel('tab-invitation').click()
    const bell = page.getByRole('button', {name: 'notification-btn'}).getByText(/\d/)
    await bell.waitFor()
    // Lets the check at the start succeed, so that the faults below hit an app that is already
    // running.
    await until(() => journey.service.requestsTo('GET /api/v4/check-maintenance').length)
    allowTrouble(/status of 503/)
    const closed = {status: 503}
    journey.service.failAlways('GET /api/v4/check-maintenance', closed)
    journey.service.failNext('PUT /api/v4/notification/all', closed)
    await bell.click()

    const refresh = page.getByRole('button', {name: /Actualiser|Refresh/})
    await refresh.waitFor()
    await picture(page, 'maintenance')
    // The back key must not lead past the notice: the button has to be there for the next press.
    await page.keyboard.press('Escape')
    await refresh.click()
    await page.getByRole('alert').waitFor()
    await picture(page, 'maintenance-goes-on')

    journey.service.recover()
    // Nothing is pressed after the service recovers, so the app has to notice by itself and return
    // to the same tab.
    await refresh.waitFor({state: 'detached'})
    await selectedTab(page, 'tab-invitation').waitFor()
  })

  test('starts while the service is closed, and is complete once it opens', async () => {
    allowTrouble(/status of 503/)
    journey.service.failAlways('GET /api/v4/check-maintenance', {status: 503})
    journey.service.failAlways('GET /api/v4/profile/{{uuid}}', {status: 503})
    const page = await journey.open({...options, as: 'amina'})
    await page.getByRole('button', {name: /Actualiser|Refresh/}).waitFor()
    journey.service.recover()
    await selectedTab(page, 'tab-search').waitFor()
    // The messages open as soon as the own profile is there.
    await until(async () => {
      await page.getByLabel('tab-messages').click()
      return selectedTab(page, 'tab-messages').count()
    })
  })

  test('leads to the welcome when the service ends the session, and deletes its data', async () => {
    const page = await journey.open({...options, as: 'sarah'})
    await page.getByLabel('tab-my-account').click()
    // The order to log out goes to a connected app, so the connection has to be up first.
    await journey.online('sarah')
    journey.service.tell('sarah', {type: 'force_logout'})

    await page.getByLabel('login-button').waitFor()
    const kept = await page.evaluate(() => device.keyValueStore.multiGet(['token', 'puk', 'uuid', 'email']))
    expect(kept).toEqual([null, null, null, null])
    // A reload must not bring the session back from anything that was left behind.
    await page.reload()
    await page.getByLabel('login-button').waitFor()
  })
})

test('a reload that overtakes a step of the history stays in the app', async () => {
  const page = await journey.open({as: 'karim'})
  await page.getByLabel('tab-search').waitFor()
  // Puts a state into the current entry of the history without navigating, so that the reload
  // starts from it.
  await page.evaluate(() => history.replaceState({waysBack: 1}, ''))
  await page.reload()
  await page.getByLabel('tab-messages').click()
  await page.getByLabel('thread-Amina', {exact: true}).waitFor()
})

test('a page slides in when it opens, and not again when the page above it closes', async () => {
  const page = await journey.open({as: 'amina', hasMotion: true})
  await page.getByLabel('tab-search').waitFor()
  const clock = await page.context().newCDPSession(page)
  await clock.send('Animation.enable')
  const run = (playbackRate: number) => clock.send('Animation.setPlaybackRate', {playbackRate})
  // Recognises a slide by its duration of 220 milliseconds, so other animations don't count.
  const slides = () =>
    page.evaluate(() => document.getAnimations().filter(({effect}) => effect?.getTiming().duration === 220).length)

  for (const route of ['Settings', 'Blacklist']) {
    // At rate 0 a slide starts but stands still. At normal speed it could be over between two
    // looks.
    await run(0)
    await goTo(page, route)
    await until(async () => (await slides()) === 1)
    await run(1)
    await until(async () => !(await slides()))
  }
  // Frozen again before going back, so that a slide of the uncovered page would still be there to
  // be counted.
  await run(0)
  await page.goBack()
  await until(async () => (await currentRoute(page))?.name === 'Settings')
  expect(await slides()).toBe(0)
})
