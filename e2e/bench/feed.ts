/*
 * Walks through 200 profiles of the feed on a phone-sized page, while the endpoints answer 300 ms
 * late. The first 20 skips come after a reading pause and give the timing. The other 180 follow
 * quickly and serve only the blank-frame count and the memory comparison. All skips go through one
 * page in one sitting, because the second heap reading means something only beside the first.
 */
import type {Page} from 'playwright-core'
import type {Service} from '#/service'
import {endpoints} from '#/service/routes'
import {aService, stopServices} from '#/service/testing'
import {serveApp} from '../serveApp'
import {closePrompts, FACE, launchBrowser, newPhone, productionBuild, signIn, upperQuartile} from './production'

const ANSWER_DELAY = 300
/** In milliseconds on one profile. */
const READING = 2000
/**
 * The pause before a skip that isn't timed, in milliseconds.
 */
const GLANCE = 100
const TIMED_SKIPS = 20
const ALL_SKIPS = 200

/** In the page: presses "skip", and looks at every frame until another member's name and photo are drawn. */
const SKIP = `new Promise((resolve, reject) => {
  const name = () => document.querySelector('[aria-label="name"]')?.textContent
  const photo = () => document.querySelector('${FACE}')
  const [before, start] = [name(), performance.now()]
  let blankFrames = 0
  document.querySelector('[aria-label="skip"]').click()
  requestAnimationFrame(function look() {
    if (!name()) blankFrames++
    const isThere = name() && name() !== before && photo()?.complete && photo().naturalWidth
    // The next task after a frame begins when the frame is drawn.
    if (isThere) setTimeout(() => resolve({ms: performance.now() - start, blankFrames}))
    else if (performance.now() - start > 30000) reject(new Error('The feed is stuck on ' + name()))
    else requestAnimationFrame(look)
  })
})`

/**
 * The pause comes before the press, so it isn't part of the returned time. It gives the page time
 * to prepare the next profile.
 */
async function skip(page: Page, pause: number) {
  await page.getByLabel('skip', {exact: true}).first().waitFor({state: 'attached'})
  await page.waitForTimeout(pause)
  return page.evaluate<{ms: number; blankFrames: number}>(SKIP)
}

/**
 * Waits for running work to settle and collects garbage first, so that the figure holds only what
 * the page still keeps.
 */
async function memoryOf(page: Page) {
  const session = await page.context().newCDPSession(page)
  await page.waitForTimeout(READING)
  await session.send('HeapProfiler.collectGarbage')
  return (await session.send('Runtime.getHeapUsage')).usedSize
}

/** The member owns all that the promotions offer and has seen the guides, so nothing appears between two profiles. */
async function openFeed(page: Page, service: Service, url: string) {
  // Incognito is owned but switched off, with a day left to run.
  service.member('amina').incognito = {use: 1, enabled: false, until: Date.now() + 86_400_000}
  // `SKIP` resolves only on a loaded photo, so a profile without one would end in its error after
  // 30 seconds.
  for (const member of service.world.members) if (!member.photos.length) member.incognito.enabled = true
  await signIn(page, service, url)
  await page.goto(url)
  await closePrompts(page)
}

/** A long walk through the feed of the production build, on a service that answers late. */
export async function benchFeed() {
  const [app, service, browser] = await Promise.all([serveApp(productionBuild()), aService(), launchBrowser()])
  try {
    for (const {name} of endpoints) service.failAlways(name, {delay: ANSWER_DELAY})
    const page = await newPhone(browser)
    await openFeed(page, service, app.url)

    const skips = []
    while (skips.length < TIMED_SKIPS) skips.push(await skip(page, READING))
    // Taken before the quick skips join the same array. The upper quartile of these 20 is the 15th
    // smallest.
    const times = skips.map(({ms}) => ms)
    const early = await memoryOf(page)
    while (skips.length < ALL_SKIPS) skips.push(await skip(page, GLANCE))
    // A ratio, not bytes: 60 MB after 50 MB gives 1.2, which is within the limit of 1.3.
    const growth = (await memoryOf(page)) / early
    const blankFrames = skips.reduce((sum, {blankFrames}) => sum + blankFrames, 0)
    return [
      {
        name: 'from "skip" to the next name and photo, in three of four skips',
        ms: upperQuartile(times),
        limit: 100,
      },
      {name: 'frames without a member between two members', ms: blankFrames, limit: 0, unit: ''},
      {name: `the memory after ${ALL_SKIPS} skips beside that after ${TIMED_SKIPS}`, ms: growth, limit: 1.3, unit: '×'},
    ]
  } finally {
    await browser.close()
    app.stop()
    await stopServices()
  }
}
