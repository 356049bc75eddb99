/*
 * Signs in on a phone-sized page, slows the processor and presses its way through the app, timing
 * each change of screen. The result is one row: the upper quartile of all changes, with the five
 * slowest named in its text. A change is timed inside the page, frame by frame, from the press
 * until the known element is visible. It fails if the button is missing, if the known element is
 * visible before the press, or if 30 seconds pass, and one failure ends the whole tour.
 */
import type {Page} from 'playwright-core'
import {aService, stopServices} from '#/service/testing'
import {serveApp} from '../serveApp'
import {closePrompts, launchBrowser, newPhone, productionBuild, signIn, upperQuartile} from './production'

const SLOWDOWN = 4
/** In milliseconds on each screen. */
const STAY = 1200

/** The screen, the label or text that is pressed, and a label or text by which the screen is known. */
const TOUR = [
  ['the search form', 'search-filter', 'search-btn'],
  ['the feed, from the search form', 'back', 'boost-button'],
  ['the discovery', 'tab-discovery', 'item-1-JUST_REGISTER'],
  ['the conversations', 'tab-messages', 'thread-Karim'],
  ['a conversation', 'thread-Karim', 'message-menu'],
  ['a profile', 'has-avatar', 'À propos de moi'],
  ['the conversation, from the profile', 'back', 'chat-input'],
  ['the conversations, from one of them', 'back-btn', 'thread-Karim'],
  ['the invitations', 'tab-invitation', 'accept'],
  ['the notifications', 'notification-btn', 'Notifications'],
  ['the invitations, from the notifications', 'back', 'accept'],
  ['my account', 'tab-my-account', 'avatar-camera'],
  ['my photos', 'avatar-camera', 'photo-slot-0'],
  ['my account, from the photos', 'back', 'avatar-camera'],
  ['the settings', 'Paramètres', 'Mon compte'],
  ['my account, from the settings', 'back', 'avatar-camera'],
  ['the profile editor', 'Modifier mon profil', 'Mes critères'],
  ['my account, from the editor', 'back', 'avatar-camera'],
  ['the feed', 'tab-search', 'boost-button'],
] as const

/** The time from the press until the next screen shows its known label or text, and accepts a press there. */
const timeChange = (page: Page, pressed: string, known: string) =>
  page.evaluate<number>(`new Promise((resolve, reject) => {
    // Labels begin with a small letter. A search through all texts in every frame would itself slow the change.
    const kindOf = name => (/^[a-z]/.test(name) ? '[aria-label="' + name + '"]' : '[dir]')
    const find = name =>
      [...document.querySelectorAll(kindOf(name))].findLast(element => {
        if ((element.ariaLabel ?? element.textContent) !== name || element.closest('[aria-hidden="true"]')) return false
        return element.checkVisibility({visibilityProperty: true})
      })
    const [pressed, known] = ${JSON.stringify([pressed, known])}
    const button = find(pressed)
    if (!button || find(known)) return reject(new Error('No way by ' + pressed + ' to ' + known))
    const start = performance.now()
    button.click()
    requestAnimationFrame(function look() {
      // The next task after a frame begins when the frame is drawn.
      if (find(known)) setTimeout(() => resolve(performance.now() - start))
      else if (performance.now() - start > 30000) reject(new Error(pressed + ' does not lead to ' + known))
      else requestAnimationFrame(look)
    })
  })`)

/** A tour through the production build on a slow phone. Each screen is seen for the first time. */
export async function benchScreens() {
  const [app, service, browser] = await Promise.all([serveApp(productionBuild()), aService(), launchBrowser()])
  try {
    const page = await newPhone(browser)
    await signIn(page, service, app.url)
    await page.goto(app.url)
    await closePrompts(page)
    // The slowdown belongs to this session and begins only now, so the start, the sign-in and the
    // prompts run at full speed.
    const processor = await page.context().newCDPSession(page)
    await processor.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN})

    const changes: {screen: string; ms: number}[] = []
    // The order of the rows matters: each press is made on the screen that the row before it led
    // to. A row that is added, moved or removed must leave the next one its button.
    for (const [screen, pressed, known] of TOUR) {
      changes.push({screen, ms: await timeChange(page, pressed, known)})
      // Outside the measured time. It lets a screen finish its loading and animations, so that
      // they don't burden the next change.
      await page.waitForTimeout(STAY)
    }
    // Sorts `changes` itself, so the order of the tour is lost from here on. The quartile below
    // doesn't need it.
    const slowest = changes
      .sort((a, b) => b.ms - a.ms)
      .slice(0, 5)
      .map(({screen, ms}) => `${screen} ${Math.round(ms)}`)
    // With 19 changes the quartile is the 15th smallest time, so four slower ones don't move the
    // result. That is why the slowest are named: 900 ms on one screen would otherwise go unseen.
    return [
      {
        name: `three of four screen changes, ${SLOWDOWN} times slower (the slowest: ${slowest.join('; ')})`,
        ms: upperQuartile(changes.map(({ms}) => ms)),
        limit: 500,
      },
    ]
  } finally {
    // Runs after a failed change too, so no browser or server outlives the tour.
    await browser.close()
    app.stop()
    await stopServices()
  }
}
