import type {Page} from 'playwright-core'
import type {RouteName} from '#/app/navigation/routeTypes'
import {until} from './journey'
import {glance} from './restless/glance'

/** Opens a screen and waits until it is on top and loaded. A screen that leads on by itself is opened again. */
export const arriveAt = (page: Page, name: RouteName, params?: object) =>
  until(async () => {
    const seen = await page.evaluate(glance)
    if (seen.route !== name) await page.evaluate(to => device.navigation.open(to.name, to.params), {name, params})
    return seen.route === name && seen.texts.length > 0 && seen.spinners.length === 0
  })
