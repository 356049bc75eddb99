/*
 * Checks the first seconds of the app: its name, presses that come while it still loads, and its
 * place in a wide window. The early presses go to coordinates, because a locator's own click would
 * wait until the button is ready and so hide a lost press.
 */
import type {Page} from 'playwright-core'
import {middleOf} from './hands'
import {setUpJourney, until} from './journey'

const journey = setUpJourney()

test.each([
  ['velunora', 'Velunora'],
  ['quorisant', 'Quorisant'],
] as const)('%s opens under its own name', async (brand, name) => {
  const page = await journey.open({brand})
  await page.getByLabel(name, {exact: true}).waitFor()
  await journey.picture(page, `start-${brand}`)
})

const HANDS = [0, 1, 2, 3]
const ROUNDS = [0, 1, 2]
const STEP_MS = 50

test('a tap on the welcome counts, however early it comes', async () => {
  async function tapEarly(hand: number) {
    const page = await journey.open()
    const address = page.url()
    for (const round of ROUNDS) {
      await page.goto(address, {waitUntil: 'commit'})
      const {x, y} = await middleOf(page.getByLabel('login-button'))
      // Spreads twelve taps evenly: hand 0 waits 0 ms in round 0, hand 1 waits 50, and hand 3 in
      // round 2 waits (2 * 4 + 3) * 50 = 550.
      await page.waitForTimeout((round * HANDS.length + hand) * STEP_MS)
      await page.touchscreen.tap(x, y)
      await page.getByLabel('login-email').waitFor()
    }
  }
  await Promise.all(HANDS.map(tapEarly))
})

test.each([
  ['velunora', 'the sign-in', (page: Page) => page.getByLabel('login-button'), 'login-email'],
  ['quorisant', 'the languages', (page: Page) => page.getByText('Français'), 'Choisissez votre langue'],
] as const)('%s: a press that began before the app had fully loaded opens %s', async (brand, _, button, opened) => {
  const page = await journey.open({brand})
  // Requests of the first start must be over before they are counted, or a late one would pass for
  // the second start.
  await page.waitForLoadState('networkidle')
  const {service} = journey
  const starts = () => service.requestsTo('GET /api/v4/check-maintenance').length
  const before = starts()

  let arrive = () => {}
  // Holds back the scripts whose address contains "Shell" until `arrive` is called, when the
  // button is already pressed down.
  const whole = new Promise<void>(resolve => {
    arrive = resolve
  })
  await page.route(/Shell/, async route => {
    await whole
    await route.continue()
  })
  await page.reload({waitUntil: 'commit'})
  const {x, y} = await middleOf(button(page))
  await page.mouse.move(x, y)
  await page.mouse.down()
  arrive()
  await until(() => starts() > before)
  await page.waitForTimeout(200)
  await page.mouse.up()
  await page.getByLabel(opened).waitFor()
})

test('on a desktop the phone is in the middle of the window, and no screen has the name of its navigator', async () => {
  const warnings: string[] = []
  const page = await journey.open({
    size: {width: 1280, height: 900},
    prepare: async page => page.on('console', line => warnings.push(line.text())),
  })
  await page.getByLabel('login-button').click()
  await page.getByLabel('login-email').waitFor()
  await journey.picture(page, 'start-desktop')
  // Centred: (1280 - 390) / 2 = 445 and (900 - 844) / 2 = 28.
  expect(await page.locator('body').boundingBox()).toEqual({x: 445, y: 28, width: 390, height: 844})
  // A view's `measure` adds these offsets to its result.
  expect(await page.locator('#root').evaluate((root: HTMLElement) => [root.offsetLeft, root.offsetTop])).toEqual([0, 0])
  expect(warnings.filter(text => text.includes('same name'))).toEqual([])
})
