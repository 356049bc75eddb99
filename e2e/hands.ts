/** What a member looks for and does, in any journey. */
import type {Locator, Page} from 'playwright-core'
import {until} from '#/core/testing/until'

interface Point {
  x: number
  y: number
}

export const label = (page: Page, name: string) => page.getByLabel(name, {exact: true})

/** For a label that the screens underneath have too. */
export const labelInSight = (page: Page, name: string) => label(page, name).filter({visible: true}).first()

/** The last button of that name, which is the one in the topmost dialog. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true}).last()

export const press = (page: Page, name: string | RegExp) => button(page, name).click()

export const see = (page: Page, text: string | RegExp) => page.getByText(text).filter({visible: true}).first().waitFor()

/** Runs in the page: whether the element is whole on the screen, with nothing over it. */
function isInSight(element: Element) {
  const {left, width, top, bottom} = element.getBoundingClientRect()
  return [top + 1, bottom - 1].every(y => element.contains(document.elementFromPoint(left + width / 2, y)))
}

export const untilInSight = (thing: Locator) => until(() => thing.evaluate(isInSight))

/** Presses only what a member sees, where a plain click would first scroll to it. */
export async function tap(thing: Locator) {
  await untilInSight(thing)
  await thing.click()
}

/** Opens a screen directly, where another journey already tests the way to it. */
export const goTo = (page: Page, route: string, params?: object) =>
  page.evaluate(to => device.navigation.open(to.route, to.params), {route, params})

export const currentRoute = (page: Page) => page.evaluate(() => device.navigation?.current())

/** Sends a text in an open conversation. The microphone button returns once the field is empty. */
export async function say(page: Page, text: string) {
  await labelInSight(page, 'chat-input').fill(text)
  await labelInSight(page, 'send').click()
  await labelInSight(page, 'icon-mic').waitFor()
}

export async function middleOf(thing: Locator): Promise<Point> {
  await thing.waitFor()
  const {x, y, width, height} = (await thing.boundingBox())!
  return {x: x + width / 2, y: y + height / 2}
}

type Drag = (page: Page, from: Point, dx: number, dy: number) => Promise<void>

const DRAG_STEPS = 8

export const dragByMouse: Drag = async ({mouse}, {x, y}, dx, dy) => {
  await mouse.move(x, y)
  await mouse.down()
  await mouse.move(x + dx, y + dy, {steps: DRAG_STEPS})
  await mouse.up()
}

export const dragByFinger: Drag = async (page, {x, y}, dx, dy) => {
  const screen = await page.context().newCDPSession(page)
  for (let step = 0; step <= DRAG_STEPS; step++) {
    const touchPoints = [{x: x + (dx * step) / DRAG_STEPS, y: y + (dy * step) / DRAG_STEPS}]
    await screen.send('Input.dispatchTouchEvent', {type: step ? 'touchMove' : 'touchStart', touchPoints})
  }
  await screen.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
}
