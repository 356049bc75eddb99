import type {Page} from 'playwright-core'
import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

// Each payment renews the session's token while other requests are under way.
beforeEach(() => journey.service.refuseOldTokens())

/** A payment renews the session, and the reload may come before the answer. */
async function reload(page: Page) {
  journey.service.refuseOldTokens(false)
  await page.reload()
}

async function turnOn(os: 'android' | 'ios') {
  const page = await journey.open({os})
  await page.getByLabel('login-button').waitFor()
  return page
}

/** The phone's app store comes with the greater part of the app, a moment after the first picture. */
const appStore = (page: Page) => page.waitForFunction(() => globalThis.device?.storeBilling)

/** The member pays in the store, whether or not the app is there to hear of it. */
async function pay(page: Page, ...products: string[]) {
  await appStore(page)
  return page.evaluate(products => products.map(product => device.storeBilling.hasSold(product)), products)
}

async function unfinished(page: Page) {
  await appStore(page)
  return page.evaluate(() => device.storeBilling.unfinished().map(({productId}) => productId))
}

const buyers = [
  {os: 'android', handle: 'youssef'},
  {os: 'ios', handle: 'sarah'},
] as const

test.each(buyers)('$os: what was paid before the start is the member’s after it', async ({os, handle}) => {
  const {service} = journey
  const page = await turnOn(os)
  const member = service.member(handle)
  const {boosts, superInvitations} = member
  await pay(page, 'boost_profile_5', 'boost_profile_2', 'super_invitation_10')
  const ownProfile = page.waitForResponse(response => response.url().includes(`/profile/${member.id}`))
  await journey.restartAs(page, handle)
  await until(async () => !(await unfinished(page)).length)
  expect([member.boosts, member.superInvitations]).toEqual([boosts + 7, superInvitations + 10])

  // Only a member who had no pass before is congratulated.
  await (await ownProfile).finished()
  await pay(page, '213')
  await page.getByText('Félicitations').first().waitFor()
  await until(async () => !(await unfinished(page)).length)
  expect(member).toMatchObject({membership: 'premium', subscription: {plan: 213}})
  await reload(page)
  await page.getByRole('tab', {selected: true}).waitFor()
})

test('a purchase that the service refuses stays with the store, and is sent to the service again', async () => {
  const {service} = journey
  const VALIDATION = 'POST /api/v4/appstore/product-verify/{{type}}'
  const page = await turnOn('android')
  const {boosts} = service.member('youssef')
  const [refused] = await pay(page, 'boost_profile_5', 'boost_profile_2')
  allowTrouble(/status of 4.*product-verify/)
  // Another member has redeemed this purchase already.
  service.world.money.redeem(`google ${refused?.purchaseToken}`, service.member('karim'), 'boost_profile_5', 'google')

  await journey.restartAs(page, 'youssef')
  await until(async () => (await unfinished(page)).length === 1)
  expect(await unfinished(page)).toEqual(['boost_profile_5'])
  await reload(page)
  await until(() => service.requestsTo(VALIDATION).length === 3)
  await page.getByRole('alert').waitFor()
  expect(await unfinished(page)).toEqual(['boost_profile_5'])
  expect(service.member('youssef').boosts).toBe(boosts + 2)
})
