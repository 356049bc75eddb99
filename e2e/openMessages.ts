import type {Page} from 'playwright-core'
import {until} from './journey'

/** The tab takes no press until the member's own profile has come. */
export const openMessages = (page: Page) =>
  until(async () => {
    await page.getByLabel('tab-messages').first().click()
    return page.getByTestId('threads').isVisible()
  })
