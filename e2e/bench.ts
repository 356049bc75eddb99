import {execFileSync} from 'node:child_process'
import {mkdtempSync, rmSync, symlinkSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'
import {chromium} from 'playwright-core'
import {preloadFonts} from '#/scripts/preloadFonts'
import {needTool} from '#/scripts/tools'
import {serveApp} from './serveApp'

const ROUNDS = 9
const ALLOWED = 1.5

const root = path.join(__dirname, '..')

const EMPTY_PAGE = {
  'package.json': JSON.stringify({name: 'empty', version: '1.0.0', main: 'index.js'}),
  'app.json': JSON.stringify({expo: {name: 'empty', slug: 'empty', platforms: ['web'], web: {bundler: 'metro'}}}),
  'index.js': `
    import {registerRootComponent} from 'expo'
    import {Text, View} from 'react-native'
    registerRootComponent(() => <View><Text aria-label="first">Empty</Text></View>)`,
}

export function exportPage(project: string, build: string) {
  execFileSync(process.execPath, [require.resolve('expo/bin/cli'), 'export', '-p', 'web', '--output-dir', build], {
    cwd: project,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production'},
  })
}

/** Both pages as a member's browser would get them. */
function buildPages(folder: string) {
  const [empty, app] = [path.join(folder, 'empty'), path.join(folder, 'app')]
  for (const [name, content] of Object.entries(EMPTY_PAGE)) writeFileSync(path.join(folder, name), content)
  symlinkSync(path.join(root, 'node_modules'), path.join(folder, 'node_modules'))
  exportPage(folder, empty)
  exportPage(root, app)
  preloadFonts(app)
  return {empty, app}
}

/** From opening the address until the labelled thing is on the screen, in a browser that has never been there. */
async function timeToSee(url: string, label: string, opened?: string) {
  const browser = await chromium.launch({executablePath: needTool('chromium')})
  const context = await browser.newContext({viewport: {width: 390, height: 844}, hasTouch: true, locale: 'fr'})
  const page = await context.newPage()
  await page.addInitScript(label => {
    const watch = new MutationObserver(() => {
      if (!document.querySelector(`[aria-label="${label}"]`)) return
      watch.disconnect()
      // The next task after a frame begins when the frame is drawn.
      requestAnimationFrame(() => setTimeout(() => performance.mark('seen')))
    })
    watch.observe(document, {childList: true, subtree: true})
  }, label)
  await page.goto(url, {waitUntil: 'commit'})
  const seen = await page.waitForFunction(() => performance.getEntriesByName('seen')[0]?.startTime)
  if (opened) {
    await page.getByLabel(label).tap()
    await page.getByLabel(opened).waitFor()
  }
  const ms = Number(await seen.jsonValue())
  await browser.close()
  return ms
}

export const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!

/** From opening the address to a welcome that can be used, beside an empty page on the same machine. */
export async function benchStart(): Promise<{name: string; ms: number; limit: number}[]> {
  const folder = mkdtempSync(path.join(tmpdir(), 'start-'))
  try {
    const builds = buildPages(folder)
    const [empty, app] = await Promise.all([serveApp(builds.empty), serveApp(builds.app)])
    const times = {empty: [] as number[], app: [] as number[]}
    // By turns, so that whatever else the machine does slows both alike.
    for (let round = 0; round < ROUNDS; round++) {
      times.empty.push(await timeToSee(empty.url, 'first'))
      times.app.push(await timeToSee(app.url, 'register-button', 'back'))
    }
    empty.stop()
    app.stop()
    const limit = Math.round(ALLOWED * median(times.empty))
    return [{name: 'from the address to the welcome, in a new browser', ms: median(times.app), limit}]
  } finally {
    rmSync(folder, {recursive: true, force: true})
  }
}
