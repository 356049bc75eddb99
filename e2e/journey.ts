import path from 'node:path'
import {type Browser, chromium, type Page} from 'playwright-core'
import {sessionOf} from '#/core/testing/device'
import {failOnTrouble} from '#/core/testing/trouble'
import {PATIENCE, until} from '#/core/testing/until'
import {needTool} from '#/scripts/tools'
import type {Service} from '#/service'
import {aService, stopServices} from '#/service/testing'
import {serveApp} from './serveApp'

export {allowTrouble} from '#/core/testing/trouble'
export {until}

declare global {
  /** Kept by the journeys' test environment. */
  var hasTestFailed: boolean
}

const bundle = path.join(__dirname, '../dist/journeys')
const pictureFile = (name: string) => path.join(__dirname, 'screens', `${name}.png`)

/** Chromium arguments for a simulated microphone and camera. Without a window, nobody could allow their use. */
export const FAKE_MEDIA = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream']

/** In milliseconds. After this time a picture is taken even if the screen is still moving. */
const SETTLING_LIMIT = 1500

export interface Phone {
  /** The handle of the member who is signed in. */
  as?: string
  os?: 'ios' | 'android'
  brand?: 'velunora' | 'quorisant'
  lang?: string
  size?: {width: number; height: number}
  /** Permissions that the browser grants without asking: "microphone", "camera", "clipboard-read". */
  permissions?: string[]
  /** The phone gets a Chromium of its own, started with these. */
  chromiumArgs?: string[]
  /** Without it the phone asks for reduced motion, so that a journey doesn't wait for animations. */
  hasMotion?: boolean
  /** Without it the app shows no prompts by itself, such as free and highlighted invitations or missing answers. */
  hasPrompts?: boolean
  /** Without it every tap counts, however quickly a journey presses. With it the app ignores what a person didn't mean. */
  byHand?: boolean
  /** More parameters for the address: `{page: 'kit'}`. */
  query?: Record<string, string>
  /** Texts in the device's store, by key. */
  stored?: Record<string, string>
  /** Runs before the app starts. The page's `device` then has only the parts that `beforeStart.ts` imports. */
  prepare?(page: Page): Promise<unknown>
}

/** Runs in the page before the app starts. */
function setDevice(states: string[]) {
  if (window === top && location.host) for (const name of states) sessionStorage.setItem(`device.${name}`, 'true')
}

const store = (page: Page, values: Record<string, unknown>) =>
  page.evaluate(
    entries => Promise.all(entries.map(([key, value]) => device.keyValueStore.setItem(key as never, String(value)))),
    Object.entries(values),
  )

/** Takes pictures until two in a row are the same: then the images have loaded and nothing moves. */
async function settledPicture(page: Page, name: string) {
  const take = () => page.screenshot({path: pictureFile(name)})
  const end = Date.now() + SETTLING_LIMIT
  let [before, now] = [Buffer.alloc(0) as Buffer, await take()]
  while (!now.equals(before) && Date.now() < end) {
    await page.waitForTimeout(100)
    ;[before, now] = [now, await take()]
  }
}

/** Runs in the page. One bundle serves all journeys, so it can't know the address of this one's GIF search. */
function findGifsAt(service: string) {
  const {open} = XMLHttpRequest.prototype
  XMLHttpRequest.prototype.open = function (method: string, address: string | URL) {
    open.call(this, method, String(address).replace(/^.*(?=\/v1\/gifs)/, service), true)
  }
}

async function describeScreen(page: Page, place: number) {
  const name = `failed-${expect.getState().currentTestName?.replace(/\W+/g, '-').slice(0, 80)}-${place + 1}`
  try {
    await page.screenshot({path: pictureFile(name), timeout: 10_000})
    const words = await page.locator('body').ariaSnapshot({timeout: 10_000})
    return `Phone ${place + 1} showed ${pictureFile(name)}\n${words}`
  } catch (error) {
    return `Phone ${place + 1} shows nothing: ${error}`
  }
}

/**
 * To be called once at the top of a journey's file. Each test gets a service of its own. It fails on any page error,
 * console error or complaint of the service that it didn't name with `allowTrouble`.
 */
export function setUpJourney({chromiumArgs = []}: {chromiumArgs?: string[]} = {}) {
  let app: Awaited<ReturnType<typeof serveApp>>
  let browser: Browser
  let service: Service
  let trouble: string[]

  const ownBrowsers: Browser[] = []

  const launch = (more: string[] = []) =>
    chromium.launch({
      executablePath: needTool('chromium'),
      args: ['--disable-quic', '--no-first-run', ...chromiumArgs, ...more],
    })

  beforeAll(async () => {
    app = await serveApp(bundle)
    browser = await launch()
  })

  beforeEach(async () => {
    service = await aService()
    trouble = []
  })

  afterEach(async () => {
    const phones = [browser, ...ownBrowsers].flatMap(each => each.contexts())
    const seen = [...trouble, ...service.complaints.map(text => `service: ${text}`)]
    const screens = hasTestFailed ? await Promise.all(phones.flatMap(phone => phone.pages()).map(describeScreen)) : []
    await Promise.all(phones.map(phone => phone.close()))
    await Promise.all(ownBrowsers.splice(0).map(own => own.close()))
    await stopServices()
    if (screens.length) throw new Error([...new Set(seen), ...screens].join('\n\n'))
    failOnTrouble(seen)
  })

  afterAll(async () => {
    app.stop()
    await browser.close()
  })

  async function newPage({lang = 'fr', size = {width: 390, height: 844}, permissions, hasMotion, ...phone}: Phone) {
    const host = phone.chromiumArgs ? await launch(phone.chromiumArgs) : browser
    if (host !== browser) ownBrowsers.push(host)
    const reducedMotion = hasMotion ? 'no-preference' : 'reduce'
    const context = await host.newContext({viewport: size, hasTouch: true, locale: lang, reducedMotion, permissions})
    context.setDefaultTimeout(PATIENCE)
    // Loading the app takes long, even when other waits are set to be short.
    context.setDefaultNavigationTimeout(Math.max(PATIENCE, 60_000))
    const noted = trouble
    context.on('weberror', fault => noted.push(`page error: ${fault.error().stack || fault.error()}`))
    context.on('console', line => {
      // Only the service knows whether a refused session is the app's mistake, and then it complains itself.
      if (line.type() === 'error' && !line.text().includes('status of 401'))
        noted.push(`console: ${line.text()} (${line.location().url})`)
    })
    await context.addInitScript(findGifsAt, service.url)
    return context.newPage()
  }

  return {
    get service() {
      return service
    },

    /** Starts the app on a phone of its own. A test may hold several. */
    async open(phone: Phone = {}) {
      const {as, os = 'android', brand = 'velunora', lang = 'fr', query, stored, prepare} = phone
      const page = await newPage(phone)
      const states = [!phone.hasPrompts && 'prompts.areMuted', !phone.byHand && 'taps.allCount']
      await page.addInitScript(
        setDevice,
        states.filter(name => name !== false),
      )
      const address = new URLSearchParams({os, brand, lang, service: service.url, ...query})
      if (as || stored || prepare) {
        await page.goto(`${app.url}/beforeStart.html?${address}`)
        await store(page, {...(as && sessionOf(service, as)), ...stored})
        await prepare?.(page)
      }
      await page.goto(`${app.url}/?${address}`)
      return page
    },

    /** Stores on a running phone what a sign-in would store, and restarts the app. */
    async restartAs(page: Page, handle: string) {
      await store(page, sessionOf(service, handle))
      await page.reload()
    },

    /** Waits until that member's app receives what the service pushes. */
    online: (handle: string) => until(() => service.realTime.isThere(service.member(handle).id)),

    /** Keeps `e2e/screens/NAME.png`, to be looked at. */
    picture: settledPicture,
  }
}

export type Journey = ReturnType<typeof setUpJourney>
