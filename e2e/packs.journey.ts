/*
 * Buys packs and passes in the app, through a simulated store or by card, and compares what the
 * member sees with what the service has booked. Most of the flows begin on the account page, where
 * a slide opens the offer, the store's panel asks, and the card form follows if the app is to take
 * the money. Counts start at zero, so that the number on a slide can come only from the purchase.
 * The last tests interrupt a card payment or lose its answer, and then look for a single payment
 * in the service's books.
 */
import type {Page} from 'playwright-core'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

// Each payment renews the session's token while other requests are under way.
beforeEach(() => journey.service.refuseOldTokens())

const OFFERS = 'GET /api/v4/offers/list'

/**
 * `slide` is part of a label on the page, `held` the field of the member in the service, and
 * `count` what both must show after one purchase from zero.
 */
const PACKS = [
  {slide: 'profile-boost', held: 'boosts', count: 10},
  {slide: 'super-invitation', held: 'superInvitations', count: 20},
  {slide: 'back-profile', held: 'backs', count: 20},
] as const

async function openAccount(as: string, os: 'android' | 'ios', brand?: 'quorisant') {
  const page = await journey.open({as, os, brand})
  // The offers say whether the store's notice must be shown.
  const {membership} = journey.service.member(as)
  // Going on sooner could start a purchase before the app knows about the notice, and the later
  // steps would meet the wrong screen. Only a request with status 200 counts, as others may be
  // refused for an old token.
  if (membership === 'none') await until(() => journey.service.requestsTo(OFFERS).some(({status}) => status === 200))
  await page.getByRole('tab').last().click()
  await page.getByLabel('slide-super-invitation').waitFor()
  // The simulated store lives in the page, so it can be set only once the page is open. After this
  // it shows its panel and waits for a button.
  await page.evaluate(() => device.storeBilling.willAnswer('asks'))
  return page
}

/** The carousel turns by itself, so the button may be out of a finger's reach at this moment. */
const want = (page: Page, slide: string) =>
  page.getByLabel(`slide-${slide}`).locator('[role=button], button').dispatchEvent('click')

const inStore = (page: Page, name: string) =>
  page.getByLabel('Simulated store').getByRole('button', {name, exact: true}).click()

/**
 * `fill` replaces what a field holds, so this can run again on the same form after a failed
 * payment.
 */
async function payWith(page: Page, number: string) {
  await page.getByLabel('MM/YY').fill('12/39')
  await page.getByLabel('CVC').fill('123')
  await page.getByPlaceholder(/carte/i).fill(number)
  await page.getByLabel('pay', {exact: true}).click()
}

test.each([
  {os: 'android', handle: 'karim', brand: undefined},
  {os: 'ios', handle: 'amina', brand: 'quorisant'},
] as const)(
  '$os: $handle buys boosts, super invitations and second chances, and starts a boost',
  async ({os, handle, brand}) => {
    // `Object.assign` returns the service's own member, not a copy, so later reads of `member`
    // show what the service has booked.
    const member = Object.assign(journey.service.member(handle), {boosts: 0, superInvitations: 0, backs: 0})
    const page = await openAccount(handle, os, brand)
    await page.getByLabel('slide-profile-boost').scrollIntoViewIfNeeded()
    await journey.picture(page, `packs-${os}-slides`)

    for (const {slide, held, count} of PACKS) {
      await want(page, slide)
      // A checked radio button shows that the packs are there and one is chosen, which the next
      // button then buys.
      await page.getByRole('radio', {checked: true}).waitFor()
      await journey.picture(page, `packs-${os}-${slide}`)
      await page.getByLabel('buy-pack').click()
      await inStore(page, 'Buy')
      await page.getByLabel(`slide-${slide}`).getByText(String(count), {exact: true}).waitFor()
      // The offer must be gone before the next round, or its `buy-pack` button could be taken for
      // that of the next slide.
      await page.getByLabel('buy-pack').waitFor({state: 'detached'})
      expect(member[held]).toBe(count)
    }

    // With boosts in hand the same press uses one instead of offering a pack: 10 were bought, so 9
    // remain.
    await want(page, 'profile-boost')
    await page.getByRole('timer').waitFor()
    await journey.picture(page, `packs-${os}-boosted`)
    expect(member.boosts).toBe(9)
    // The service books a purchase before the app has settled it with the store, so the list of
    // unfinished ones may take a moment to empty.
    await until(() => page.evaluate(() => !device.storeBilling.unfinished().length))
  },
)

// A pass includes the incognito mode.
test.each([
  {os: 'android', handle: 'sarah'},
  {os: 'ios', handle: 'youssef'},
] as const)('$os: $handle, who has no pass, buys the incognito mode', async ({os, handle}) => {
  const page = await openAccount(handle, os)
  await want(page, 'incognito')
  await page.getByRole('radio').last().click()
  await journey.picture(page, `packs-${os}-incognito`)
  await page.getByLabel('buy-pack').click()
  // In this flow the notice stands before the store on Android only.
  if (os === 'android') await page.getByLabel('notice-continue').click()
  await inStore(page, 'Buy')
  await page.getByLabel('slide-incognito').waitFor({state: 'detached'})
  expect(journey.service.member(handle).incognito.use).toBe(1)
})

test('a woman reads the notice, cancels in the store, and then pays a pack by card after a decline', async () => {
  const member = Object.assign(journey.service.member('sarah'), {superInvitations: 0})
  const page = await openAccount('sarah', 'android')
  await want(page, 'super-invitation')
  await page.getByLabel('buy-pack').click()
  await page.getByLabel('notice-continue').waitFor()
  await journey.picture(page, 'packs-notice')
  await page.getByLabel('notice-continue').click()
  await page.getByLabel('Simulated store').waitFor()
  await journey.picture(page, 'packs-store')
  await inStore(page, 'Cancel')

  // The cancelled purchase starts from the slide again. This time the store follows without
  // another press on the notice.
  await want(page, 'super-invitation')
  await page.getByLabel('buy-pack').click()
  await inStore(page, 'Pay in the app by card')
  await payWith(page, TEST_CARDS.isDeclined)
  await page.getByText('Votre carte a été refusée.').waitFor()
  await journey.picture(page, 'card-declined')
  // A declined card must add nothing. The second payment then uses the form that is still open.
  expect(member.superInvitations).toBe(0)
  await payWith(page, TEST_CARDS.pays)
  await page.getByLabel('slide-super-invitation').getByText('20', {exact: true}).waitFor()
  expect(member.superInvitations).toBe(20)
})

// `question` names the request whose answer is held back: the payment itself in the first case,
// and in the second the app's later query about its state.
test.each([
  {moment: 'while the bank takes the money', card: TEST_CARDS.pays, question: 'POST /card-provider/intents/{{id}}'},
  {moment: 'after its answer was lost', card: TEST_CARDS.losesAnswer, question: 'GET /card-provider/intents/{{id}}'},
] as const)('a woman whose app is closed $moment hears at the next start that she has paid', async phase => {
  const {service} = journey
  const member = Object.assign(service.member('sarah'), {superInvitations: 0})
  const page = await openAccount('sarah', 'android')
  await want(page, 'super-invitation')
  await page.getByLabel('buy-pack').click()
  await page.getByLabel('notice-continue').click()
  await inStore(page, 'Pay in the app by card')
  // The hold has to be in place before the payment, or the request could pass unhindered.
  const question = service.hold(phase.question)
  await payWith(page, phase.card)
  await question.arrived
  // The page is closed before it gets the answer to its request.
  const address = page.url()
  await page.goto('about:blank')
  question.release()
  // The page returns only after the service has booked the money, so the new start finds a payment
  // that is already complete.
  await until(() => service.world.money.intents.some(({state}) => state === 'paid'))
  await page.goto(address)
  await page.getByText('Votre paiement a bien été effectué').waitFor()
  // Twenty invitations and one intent: the restart neither paid nor credited a second time.
  expect([member.superInvitations, service.world.money.intents.length]).toEqual([20, 1])
})

test('a man whose card payment loses its answer has paid once, and is congratulated', async () => {
  const {service} = journey
  const page = await journey.open({as: 'youssef', hasMotion: true})
  await until(() => service.requestsTo(OFFERS).length)
  // Plays the store's message that the app should take the payment itself, which leads straight to
  // the card form. Product 214 is the plan expected at the end.
  await page.evaluate(() =>
    device.storeBilling.leavesPaymentToApp({externalTransactionToken: 'token', products: [{id: '214', type: 'subs'}]}),
  )
  await page.getByLabel('CVC').waitFor()
  await journey.picture(page, 'card-pass')
  allowTrouble(/status of 400.*payment\/update/, /net::ERR.*card-provider/)
  // With the query dropped as well, the app can't learn how the payment went and shows an error.
  // The next try comes after `recover`, and the books must still hold one intent.
  service.failAlways('GET /card-provider/intents/{{id}}', {drop: 'request'})
  await payWith(page, TEST_CARDS.losesAnswer)
  await page.getByText('Une erreur est survenue. Veuillez réessayer.').waitFor()
  service.recover()
  await payWith(page, TEST_CARDS.pays)
  await page.getByText('Félicitations').waitFor()
  // Waits until the button has moved up into the window. While it has no box, `Number(undefined)`
  // is NaN, which is never below 800, so the loop goes on.
  await until(async () => Number((await page.getByRole('button', {name: /!$/}).boundingBox())?.y) < 800)
  await journey.picture(page, 'card-congratulation')
  expect(service.world.money.intents.map(({state}) => state)).toEqual(['paid'])
  expect(service.member('youssef').subscription?.plan).toBe(214)
  await page.getByRole('button', {name: /!$/}).click()
  await page.getByRole('tab', {selected: true}).waitFor()
})
