/*
 * Builds a small page with a country list and a range slider, serves it and measures both on a
 * slowed processor. The list is judged by the longest gap between frames, the median of five
 * rounds. The slider is judged by processor time per finger move. The two run one after the other
 * on the same page, the list first, and it must be closed again before the slider is touched.
 */
import {writeFileSync} from 'node:fs'
import path from 'node:path'
import type {CDPSession, Page} from 'playwright-core'
import {serveApp} from '../serveApp'
import {launchBrowser, median, newPhone, root, runExpo, scratchFolder} from './production'

const SLOWDOWN = 4
const ROUNDS = 5
const MOVES = 60
const FRAME = 16

/**
 * The flag has the address that `fieldsPage.tsx` gives to every country. The root fills the
 * window's height, so the page has a definite size to lay out in.
 */
const FILES = {
  'index.html': `<!doctype html><meta charset="utf-8"><body style="margin: 0">
    <div id="root" style="display: flex; height: 100vh"></div><script src="/page.js"></script>`,
  'flag.svg':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 2"><circle cx="1" cy="1" r="1" fill="green"/></svg>',
}

/** A release build of one page of this folder. */
export function buildPage(entry: string) {
  const folder = scratchFolder()
  for (const [name, content] of Object.entries(FILES)) writeFileSync(path.join(folder, name), content)
  const files = ['--entry-file', path.join(__dirname, entry), '--bundle-output', `${folder}/page.js`]
  runExpo(root, 'export:embed', '--platform', 'web', '--dev', 'false', ...files)
  return folder
}

/** The longest time between two frames during an action. */
async function longestFrame(page: Page, action: () => Promise<unknown>) {
  // The watch object stays in the page and the handle points to it, so the loop goes on updating
  // it while the action runs. Gaps of 16, 120 and 17 ms give 120.
  const watch = await page.evaluateHandle<{longest: number; frame: number}>(`(() => {
    const watch = {longest: 0}
    let before = performance.now()
    const tick = () => {
      watch.longest = Math.max(watch.longest, performance.now() - before)
      before = performance.now()
      watch.frame = requestAnimationFrame(tick)
    }
    tick()
    return watch
  })()`)
  await action()
  // Frames that are still being drawn after the action resolves count too.
  await page.waitForTimeout(400)
  // Stopping the loop matters: otherwise it would keep running through the later measurements.
  return watch.evaluate(({longest, frame}) => {
    cancelAnimationFrame(frame)
    return longest
  })
}

/** Plain selectors throughout: a search by role would itself keep the page busy. */
async function timeCountries(page: Page) {
  const times = {opening: [] as number[], filtering: [] as number[]}
  for (let round = 0; round < ROUNDS; round++) {
    times.opening.push(await longestFrame(page, () => page.tap('button').then(() => page.waitForSelector('input'))))
    times.filtering.push(
      await longestFrame(page, async () => {
        // Three letters typed one by one, so the list is filtered after each. The action ends once
        // fewer than three checkboxes are left.
        await page.locator('input').pressSequentially('tun')
        await page.waitForFunction(() => document.querySelectorAll('[role=checkbox]').length < 3)
      }),
    )
    await page.keyboard.press('Escape')
    // The next round waits for an `input` to appear, and one left over from this round would
    // satisfy it at once.
    await page.waitForSelector('input', {state: 'detached'})
  }
  return {opening: median(times.opening), filtering: median(times.filtering)}
}

/** The processor time for each move of a finger on the slider: script, styles, layout and paint. */
async function timeSlider(page: Page, screen: CDPSession) {
  // The counter is in seconds and grows from the moment it is enabled, so only the difference of
  // two readings is used.
  const worked = async () => {
    const {metrics} = await screen.send('Performance.getMetrics')
    return 1000 * metrics.find(({name}) => name === 'TaskDuration')!.value
  }
  const thumb = page.locator('[role=slider]').first()
  const {x, y} = (await thumb.boundingBox())!
  // Each step is 4 pixels further right, so the 60th is 240 pixels from the first touch.
  const touch = (type: 'touchStart' | 'touchMove', step: number) =>
    screen.send('Input.dispatchTouchEvent', {type, touchPoints: [{x: x + 20 + 4 * step, y: y + 20}]})

  // The thread's own clock, which stands still while other programs have the processor.
  await screen.send('Performance.enable', {timeDomain: 'threadTicks'})
  await touch('touchStart', 0)
  // Read after the touch has begun, and again before it ends, so only the moves are counted. 300
  // ms of work over 60 moves gives 5 ms.
  const before = await worked()
  for (let step = 1; step <= MOVES; step++) await touch('touchMove', step)
  const ms = ((await worked()) - before) / MOVES
  await screen.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
  // The thumb starts at 140. Without this check, a drag that missed it would pass as a very fast
  // one. A missing value counts as 0 and fails too.
  if (Number(await thumb.getAttribute('aria-valuenow')) < 200) throw new Error('The slider did not follow the finger')
  return ms
}

/** The long list and the slider in a release build, on a processor as slow as a cheap phone's. */
export async function benchFields(): Promise<{name: string; ms: number; limit: number}[]> {
  const [app, browser] = await Promise.all([serveApp(buildPage('fieldsPage.tsx')), launchBrowser()])
  try {
    const page = await newPhone(browser)
    await page.goto(app.url)
    await page.waitForSelector('[role=slider]')
    const screen = await page.context().newCDPSession(page)
    // Set after the page has loaded, so only the measured actions are slowed.
    await screen.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN})
    const {opening, filtering} = await timeCountries(page)
    const slowed = `slowed ${SLOWDOWN} times`
    return [
      {name: `the longest frame while 250 countries open, ${slowed}`, ms: opening, limit: 200},
      {name: `the longest frame while they are searched, ${slowed}`, ms: filtering, limit: 100},
      {name: `one move of a finger on a slider, ${slowed}`, ms: await timeSlider(page, screen), limit: FRAME},
    ]
  } finally {
    await browser.close()
    app.stop()
  }
}
