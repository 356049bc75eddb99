import {execFileSync} from 'node:child_process'
import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'
import {type Browser, chromium, type Page} from 'playwright-core'
import {sessionOf} from '#/core/testing/device'
import {preload} from '#/scripts/preload'
import {needTool} from '#/scripts/tools'
import type {Service} from '#/service'

const {buildBeforeStart} = require('../bundle')

export const root = path.join(__dirname, '../..')

export const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!
/** The time that three quarters of the measurements don't exceed. */
export const upperQuartile = (times: number[]) => times.sort((a, b) => a - b)[Math.ceil(times.length * 0.75) - 1]!

export function scratchFolder() {
  const folder = mkdtempSync(path.join(tmpdir(), 'bench-'))
  process.once('exit', () => rmSync(folder, {recursive: true, force: true}))
  return folder
}

export function runExpo(project: string, ...command: string[]) {
  // A missing browser is named now, and not after a long build.
  needTool('browser')
  execFileSync(process.execPath, [require.resolve('expo/bin/cli'), ...command], {
    cwd: project,
    stdio: ['ignore', 'ignore', 'inherit'],
    // `.env` may forbid the local service.
    env: {...process.env, EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production'},
  })
}

let build: string | undefined

/** The folder with the app as a member's browser would get it. It is built once. */
export function productionBuild() {
  if (build) return build
  build = scratchFolder()
  runExpo(root, 'export', '-p', 'web', '--output-dir', build)
  preload(build)
  buildBeforeStart(build)
  return build
}

/** Not the journeys' browser without a window: the times are to be those of members. */
export const launchBrowser = () => chromium.launch({executablePath: needTool('browser')})

export const newPhone = (browser: Browser) =>
  browser.newPage({viewport: {width: 390, height: 844}, hasTouch: true, locale: 'fr'})

/** The texts stored on the phone of Amina, who is signed in and has seen the guides. */
export const aminasDevice = (service: Service) => ({
  ...sessionOf(service, 'amina'),
  envSet: JSON.stringify(service.environment()),
  appTourDisplayed: true,
  superInvitationDisplayed: true,
  callGuideDisplay: true,
})

/** To be called before the app's first start at that address. */
export async function signIn(page: Page, service: Service, url: string) {
  await page.goto(`${url}/beforeStart.html`)
  await page.evaluate(
    entries => Promise.all(entries.map(([key, value]) => device.keyValueStore.setItem(key as never, String(value)))),
    Object.entries(aminasDevice(service)),
  )
}

/** Closes the prompts that appear at a start, one after the other. */
export async function closePrompts(page: Page) {
  const NEXT_PROMPT = 2000
  await page.getByLabel('name', {exact: true}).waitFor()
  await page.waitForTimeout(NEXT_PROMPT)
  while (await page.getByRole('dialog').count()) {
    await page.keyboard.press('Escape')
    await page.waitForTimeout(NEXT_PROMPT)
  }
}

/** The member's photo in the feed. */
export const FACE = '[data-testid="profile-scroll"] [data-testid="framed-photo"] img'
