/*
 * Measures how soon a newly launched browser shows the welcome, a signed-in member's first face
 * and the message counters. An almost empty Expo page is built and timed in the same rounds, and
 * its median sets the limits for the welcome and the face, so they follow the speed of the
 * machine. The slow-network limits come from the face's median and the service's delay. Marks set
 * inside the page carry the times, so delays between this process and the browser don't enter
 * them.
 */
import {symlinkSync, writeFileSync} from 'node:fs'
import path from 'node:path'
import type {Page} from 'playwright-core'
import {aService, stopServices} from '#/service/testing'
import {serveApp} from '../serveApp'
import {
  FACE,
  launchBrowser,
  median,
  newPhone,
  productionBuild,
  root,
  runExpo,
  scratchFolder,
  signIn,
} from './production'

/**
 * An odd number, so the median is a real middle value: the fifth of nine.
 */
const ROUNDS = 9

/** An ordinary network: the service answers after 300 milliseconds, and an Android phone asks it five things at a time. */
const FAR = {delay: 300, atOnce: 5}

/** The dot for unread messages. */
const COUNTERS = '[aria-label="message-counter"]'

/**
 * The least that an app with the same framework needs, as a yardstick for the real one.
 */
const EMPTY_PAGE = {
  'package.json': JSON.stringify({name: 'empty', version: '1.0.0', main: 'index.js'}),
  'app.json': JSON.stringify({expo: {name: 'empty', slug: 'empty', platforms: ['web'], web: {bundler: 'metro'}}}),
  'index.js': `
    import {registerRootComponent} from 'expo'
    import {Text, View} from 'react-native'
    registerRootComponent(() => <View><Text aria-label="first">Empty</Text></View>)`,
}

function buildEmptyPage() {
  const project = scratchFolder()
  for (const [name, content] of Object.entries(EMPTY_PAGE)) writeFileSync(path.join(project, name), content)
  // The scratch project has no packages of its own and finds Expo and React Native through this
  // link.
  symlinkSync(path.join(root, 'node_modules'), path.join(project, 'node_modules'))
  runExpo(project, 'export', '-p', 'web', '--output-dir', 'build')
  return path.join(project, 'build')
}

interface Visit {
  /**
   * Runs on the same page before the measured load, for example to sign in.
   */
  before?(page: Page): Promise<unknown>
  /**
   * Runs once all times are taken, while the page is still open.
   */
  after?(page: Page): Promise<unknown>
}

/** From opening the address until each element is on the screen, in a browser that has never loaded the app. */
async function timesToSee(url: string, selectors: string[], {before, after}: Visit = {}) {
  const browser = await launchBrowser()
  const page = await newPhone(browser)
  await before?.(page)
  // Added after `before`, so it watches only the measured load. An image counts once it has a
  // width. Its `load` event doesn't bubble, hence the capturing listener. That listener stays
  // after the observer stops, so a selector may be marked more than once.
  await page.addInitScript(`for (const selector of ${JSON.stringify(selectors)}) {
    const look = () => {
      const thing = document.querySelector(selector)
      if (!thing || thing.naturalWidth === 0) return
      watch.disconnect()
      // The next task after a frame begins when the frame is drawn.
      requestAnimationFrame(() => setTimeout(() => performance.mark(selector)))
    }
    const watch = new MutationObserver(look)
    watch.observe(document, {childList: true, subtree: true})
    document.addEventListener('load', look, true)
  }`)
  // Returns as soon as the navigation is committed, without waiting for the page to load.
  await page.goto(url, {waitUntil: 'commit'})
  const times: number[] = []
  for (const selector of selectors) {
    // The first mark is the earliest, counted from the start of the navigation. Waiting for the
    // selectors in turn costs nothing, as each mark keeps its own time.
    const seen = await page.waitForFunction(name => performance.getEntriesByName(name)[0]?.startTime, selector)
    times.push(Number(await seen.jsonValue()))
  }
  await after?.(page)
  await browser.close()
  return times
}

const timeToSee = async (url: string, selector: string, visit?: Visit) => (await timesToSee(url, [selector], visit))[0]!

/**
 * Shows that the welcome reacts to a tap and is not just drawn. It isn't part of the time.
 */
async function beginSignUp(page: Page) {
  await page.getByLabel('register-button').tap()
  await page.getByLabel('back').waitFor()
}

/** From opening the address to a welcome that can be used, to a first face and to the counters, beside an empty page. */
export async function benchStart() {
  const builds = [buildEmptyPage(), productionBuild()] as const
  const [empty, app, service] = await Promise.all([serveApp(builds[0]), serveApp(builds[1]), aService()])
  const times = {
    empty: [] as number[],
    welcome: [] as number[],
    face: [] as number[],
    farFace: [] as number[],
    farCounters: [] as number[],
  }
  // The delay comes after signing in, so it affects only the measured load.
  async function signInFarAway(page: Page) {
    await signIn(page, service, app.url)
    service.slowDown(FAR)
  }
  try {
    // The measurements take turns, so that other work on the machine slows all of them equally.
    for (let round = 0; round < ROUNDS; round++) {
      times.empty.push(await timeToSee(empty.url, '[aria-label="first"]'))
      times.welcome.push(await timeToSee(app.url, '[aria-label="register-button"]', {after: beginSignUp}))
      times.face.push(await timeToSee(app.url, FACE, {before: page => signIn(page, service, app.url)}))
      // The service is put back to full speed, or the next round's `face` would be slowed as well.
      const far = {before: signInFarAway, after: async () => service.slowDown()}
      const [face, counters] = await timesToSee(app.url, [FACE, COUNTERS], far)
      times.farFace.push(face!)
      // Counters that come before the face count as 0: a face at 2000 ms gives 450 for counters at
      // 2450 and 0 for 1900.
      times.farCounters.push(Math.max(0, counters! - face!))
    }
  } finally {
    empty.stop()
    app.stop()
    await stopServices()
  }
  // With a median of 400 ms for the empty page, the welcome may take 600 ms and the face 1600.
  const timesEmpty = (factor: number) => Math.round(factor * median(times.empty))
  return [
    {name: 'from the address to the welcome, in a new browser', ms: median(times.welcome), limit: timesEmpty(1.5)},
    {name: "from a signed-in start to the first member's face", ms: median(times.face), limit: timesEmpty(4)},
    {
      name: 'the same on an ordinary network: one answer and a photo later',
      ms: median(times.farFace),
      limit: Math.round(median(times.face) + 2 * FAR.delay),
    },
    {
      name: 'from that face to the counters of the tab bar: two answers later at most',
      ms: median(times.farCounters),
      limit: 2 * FAR.delay,
    },
  ]
}
