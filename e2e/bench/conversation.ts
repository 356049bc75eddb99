import type {Page} from 'playwright-core'
import {type Service, startService} from '#/service'
import {serveApp} from '../serveApp'
import type {BenchPage} from './conversationPage'
import {buildPage} from './fields'
import {aminasDevice, launchBrowser, median, newPhone} from './production'

declare const bench: BenchPage

const [AMINA, KARIM] = [2001, 3001]
const MESSAGES = 2000
const THREADS = 1000
const MOST_ROWS = 200
const ROUNDS = 7
const PAGES = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'

const ROWS = '[data-testid$="-message"]'
const LIST = '[aria-label="message-list"]'
const THREAD_ROWS = '[data-testid="thread"]'
const THREAD_LIST = '[data-testid="threads"]'
const INPUT = '[aria-label="chat-input"]'

/** Long enough for the list to draw the rows that it postponed, and for the send button to accept the next press. */
const rest = (page: Page) => page.waitForTimeout(700)

function demand(isSo: boolean, fault: string) {
  if (!isSo) throw new Error(`With ${MESSAGES} messages and ${THREADS} conversations ${fault}`)
}

/** How many of the rows on the page an action draws again. React leaves its properties on each node that it draws. */
async function rowsRedrawnBy(page: Page, action: () => Promise<unknown>, rows = ROWS) {
  const count = await page.evaluateHandle<() => number>(`(() => {
    const propertiesOf = row => row[Object.keys(row).find(key => key.startsWith('__reactProps'))]
    const before = [...document.querySelectorAll('${rows}')].map(row => [row, propertiesOf(row)])
    return () => before.filter(([row, properties]) => row.isConnected && propertiesOf(row) !== properties).length
  })()`)
  await action()
  await rest(page)
  return count.evaluate(redrawn => redrawn())
}

/** How far the row in the middle of the screen is moved by an action. */
async function shiftBy(page: Page, action: () => Promise<unknown>) {
  const row = await page.evaluateHandle<Element>(
    `[...document.querySelectorAll('${ROWS}')].find(row => row.getBoundingClientRect().top < 400)`,
  )
  const top = () => row.evaluate(node => node.getBoundingClientRect().top)
  const before = await top()
  await action()
  await rest(page)
  return Math.abs((await top()) - before)
}

const scrollTo = (page: Page, offset: number) =>
  page.$eval(LIST, (list, top) => void Object.assign(list, {scrollTop: top}), offset)

async function readBack(page: Page, service: Service) {
  const held = service.hold(PAGES)
  await scrollTo(page, 1e7)
  await page.waitForSelector(`${LIST} [role=progressbar]`)
  await rest(page)
  const shift = await shiftBy(page, async () => held.release())
  demand(shift < 1, `older ones move what is being read by ${shift} points`)
  const arrival = async () => service.world.conversations.say({from: KARIM, to: AMINA, body: 'While you read'})
  const pushed = await shiftBy(page, arrival)
  demand(pushed < 1, `a new one moves what is being read by ${pushed} points`)

  await page.waitForFunction(
    `(document.querySelector('${LIST}').scrollTop = 1e7) && document.body.textContent.includes('Message 0.')`,
    undefined,
    {polling: 30, timeout: 120_000},
  )
  await rest(page)
  const drawn = await page.locator(ROWS).count()
  demand(drawn < MOST_ROWS, `${drawn} rows are drawn`)
  await scrollTo(page, 0)
  await rest(page)
  await rest(page)
}

/** From the press until the frame with the bubble is drawn. */
async function timeSending(page: Page, text: string) {
  await page.fill(INPUT, text)
  await rest(page)
  return page.evaluate<number>(`new Promise(resolve => {
    const begun = performance.now()
    const look = () => document.querySelector('${ROWS}').textContent.includes('${text}')
      ? setTimeout(() => resolve(performance.now() - begun))
      : requestAnimationFrame(look)
    document.querySelector('[aria-label="send"]').click()
    requestAnimationFrame(look)
  })`)
}

async function measure(page: Page, service: Service) {
  const {conversations} = service.world
  const thread = conversations.between(AMINA, KARIM)!
  thread.messages.length = 0
  for (let number = 0; number < MESSAGES; number++) {
    const [from, to] = number % 3 ? [AMINA, KARIM] : [KARIM, AMINA]
    const body = `Message ${number}. ${'And a few words more. '.repeat(number % 4)}`
    conversations.add(thread, {from, to, body, at: Date.now() - (MESSAGES - number) * 50_000})
  }
  await page.evaluate(stored => bench.start(stored), aminasDevice(service))
  await page.waitForSelector('[aria-label="tab-messages"]')
  await page.evaluate(([partner, id]) => bench.openChat(partner, id), [KARIM, thread.id] as const)
  await page.waitForSelector(ROWS)
  await rest(page)
  await readBack(page, service)

  const byLetter = await rowsRedrawnBy(page, () => page.locator(INPUT).pressSequentially('Salam'))
  demand(byLetter === 0, `typing draws ${byLetter} rows again`)
  const byArrival = await rowsRedrawnBy(page, async () => {
    conversations.say({from: KARIM, to: AMINA, body: 'Just arrived'})
    await page.getByText('Just arrived').waitFor()
  })
  // One row must be drawn again, since the previous row no longer shows its time. None means that nothing was measured.
  demand(byArrival === 1, `an arrival draws ${byArrival} other rows again`)

  const times: number[] = []
  for (let round = 0; round < ROUNDS; round++) times.push(await timeSending(page, `Sent ${round}`))
  return median(times)
}

/** Amina's list is paged to its end. Then: from a partner's message until the frame with their row on top. */
async function measureThreads(page: Page, {world}: Service, partners: number[]) {
  await page.getByLabel('back-btn').click()
  await page.getByLabel('tab-messages').click()
  await page.waitForFunction(
    `(document.querySelector('${THREAD_LIST}').scrollTop = 1e7) && document.body.textContent.includes('Thread ${THREADS}.')`,
    undefined,
    {polling: 30, timeout: 180_000},
  )
  await rest(page)
  const drawn = await page.locator(THREAD_ROWS).count()
  demand(drawn < MOST_ROWS / 2, `${drawn} conversations are drawn`)
  await page.$eval(THREAD_LIST, list => void Object.assign(list, {scrollTop: 0}))
  await rest(page)
  await rest(page)

  const times: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const body = `News ${round}`
    async function arrive() {
      const begun = performance.now()
      world.conversations.say({from: partners[round + 1]!, to: AMINA, body})
      await page.waitForFunction(`document.querySelector('${THREAD_ROWS}').textContent.includes('${body}')`)
      times.push(performance.now() - begun)
    }
    const redrawn = await rowsRedrawnBy(page, arrive, THREAD_ROWS)
    demand(redrawn === 1, `an arrival draws ${redrawn} conversations again, in place of its own`)
  }
  return median(times)
}

/** Returns the new partners, from the top of the list down. */
function addThreads({world}: Service) {
  // Conversations from super invitations would stay above new messages.
  for (const thread of world.conversations.threads) thread.isSuper = false
  const {birthday, sex} = world.member(KARIM)
  const alike = {birthday, sex, password: '', phone: '', origin: [], place: 0, language: 'fr', signupBy: 'email'}
  return Array.from({length: THREADS}, (_, place) => {
    const {id: from} = world.register({...alike, name: `Partner ${place}`, email: `partner${place}@velunora.test`})
    world.member(from).membership = 'premium'
    const accepted = {status: 'accepted', message: '', isSuper: false, unread: false, created: 0, updated: 0} as const
    world.contacts.invitations.push({...accepted, id: world.nextId(), from, to: AMINA})
    const thread = world.conversations.open(from, AMINA)
    world.conversations.add(thread, {from, to: AMINA, body: `Thread ${place + 1}.`, at: Date.now() - place * 60_000})
    return from
  })
}

/** A long conversation and a long list of them in a release build. Fails when too much is drawn, or when what is being read moves. */
export async function benchConversation(): Promise<{name: string; ms: number; limit: number}[]> {
  const [app, service, browser] = await Promise.all([
    serveApp(buildPage('conversationPage.ts')),
    startService({log: () => {}}),
    launchBrowser(),
  ])
  try {
    const page = await newPhone(browser)
    await page.goto(app.url)
    const partners = addThreads(service)
    return [
      {name: `from "send" to the own bubble, among ${MESSAGES} messages`, ms: await measure(page, service), limit: 50},
      {
        name: `from a partner's message to the top of ${THREADS} conversations`,
        ms: await measureThreads(page, service, partners),
        limit: 150,
      },
    ]
  } finally {
    await browser.close()
    await service.stop()
    app.stop()
  }
}
