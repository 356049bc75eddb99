/*
 * Runs the start command as a process of its own, collects its console text and then visits in a
 * browser what it serves. The kit page is opened through localhost, the app itself through the
 * machine's network address, where a member signs in and a message sent straight to the service
 * must reach her list. The first start keeps running while the same settings are used again, so
 * the second one meets a port in use. Starts that are still alive go into a shared list, which the
 * teardown empties of processes after closing the browser.
 */
import {type ChildProcess, spawn} from 'node:child_process'
import {networkInterfaces} from 'node:os'
import {type Browser, chromium} from 'playwright-core'
import {freePort} from '#/core/testing/freePort'
import {PATIENCE} from '#/core/testing/until'
import {needTool} from '#/scripts/tools'
import {label} from './hands'

/** The address at which a phone would find this machine. Without a network the journey tests everything else. */
const address =
  Object.values(networkInterfaces())
    .flat()
    .find(each => each?.family === 'IPv4' && !each.internal)?.address ?? '127.0.0.1'

const running: ChildProcess[] = []
let browser: Browser

beforeAll(async () => {
  browser = await chromium.launch({executablePath: needTool('chromium')})
})

afterAll(async () => {
  await browser.close()
  for (const start of running) {
    // The minus sign addresses the whole process group, which exists because `detached` makes npm
    // its leader. A signal to npm alone could leave its children running with the ports in their
    // hands.
    process.kill(-start.pid!)
    await new Promise(resolve => start.once('close', resolve))
  }
})

/** Starts the app as the README says. Returns the console's text once the app is ready or has ended. */
async function npmStart(settings: Record<string, string>) {
  const env = {...process.env, NODE_ENV: 'development' as const, ...settings}
  const start = spawn('npm', ['start', '--silent'], {env, detached: true})
  let said = ''
  await new Promise(resolve => {
    for (const output of [start.stdout, start.stderr]) {
      output.on('data', text => {
        said += text
        // The search runs over all text so far, since the words may arrive split over two chunks.
        if (said.includes('Sign in as one of these')) resolve(undefined)
      })
    }
    start.once('close', resolve)
  })
  // A start that has ended stays out of the list, because its `close` event has passed and the
  // teardown would wait for it forever.
  if (start.exitCode === null) running.push(start)
  return said
}

test('`npm start` serves the app, the kit page and phones, and says why it can’t start twice', async () => {
  const [appPort, servicePort] = [await freePort(), await freePort()]
  const service = `http://${address}:${servicePort}`
  // The last two are for the real service, as in the `.env` of someone who builds for the stores.
  const settings = {
    RCT_METRO_PORT: String(appPort),
    EXPO_PUBLIC_LOCAL_SERVICE: service,
    EXPO_PUBLIC_STORE_BUILD: '1',
    EXPO_PUBLIC_REALTIME_ACCOUNT: 'news',
  }
  const said = await npmStart(settings)
  expect(said).toContain(`All is ready. Open http://localhost:${appPort}\n`)
  expect(said).not.toContain('[expo-iap]')

  const page = await browser.newPage({viewport: {width: 390, height: 844}, locale: 'fr'})
  page.setDefaultTimeout(PATIENCE)
  await page.goto(`http://localhost:${appPort}/?page=kit`)
  await page.getByText('A restriction').waitFor()

  await page.goto(`http://${address}:${appPort}`)
  await label(page, 'login-button').click()
  await label(page, 'login-email').click()
  await label(page, 'input-username').fill('amina@velunora.test')
  await label(page, 'input-password').fill('velunora')
  await label(page, 'login').click()
  await label(page, 'tab-messages').click()
  await label(page, 'thread-Karim').waitFor()
  const headers = {'Content-Type': 'application/json'}
  const body = JSON.stringify({from: 'karim', to: 'amina', body: 'Tu es là ?'})
  await fetch(`${service}/control/now/message`, {method: 'POST', headers, body})
  await label(page, 'thread-Karim').getByText('Tu es là ?').waitFor()

  // The pattern spans the whole text, so the refusal must be one line with nothing before or after
  // it.
  expect(await npmStart(settings)).toMatch(/^Port \d+ is taken\. .+ npm start\n$/)
})
