/*
 * Buys passes in a browser page, from the first look at the offers to the benefits on the member's
 * own page. Each test opens the app for one member and one system, finds an offer by its own way
 * (the plans, the sale, a message or a code), takes it, and ends in expectPass. The service holds
 * the truth about the member, while the page's `device` object plays the store and the messages.
 * Pictures are taken along the way, so the text awaited before each one also ensures that the
 * screen is ready.
 */
import type {Page} from 'playwright-core'
import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

// Each payment renews the session's token while other requests are under way.
beforeEach(() => journey.service.refuseOldTokens())

const OFFERS = 'GET /api/v4/offers/list'

/**
 * Whatever journey.open accepts, with the member and the system made obligatory, since the helpers
 * below depend on both.
 */
type Phone = Parameters<typeof journey.open>[0] & {as: string; os: 'android' | 'ios'}

/** Opens the app for a member who has bought nothing yet, and waits for the offers. */
async function open(phone: Phone) {
  // With all counts at zero, the benefits found at the end can only come from the pass.
  Object.assign(journey.service.member(phone.as), {boosts: 0, superInvitations: 0, backs: 0})
  const page = await journey.open(phone)
  // Requests with an old token are refused in these tests, so only an answer with status 200 shows
  // that the offers have arrived.
  await until(() => journey.service.requestsTo(OFFERS).some(({status}) => status === 200))
  return page
}

const openAccount = (page: Page) => page.getByRole('tab').last().click()
const take = (page: Page) => page.getByLabel('take-offer').click()

/**
 * Only Android explains the choice between two ways to pay, so on iOS this does nothing.
 */
async function passNotice(page: Page, {os}: Phone) {
  if (os === 'android') await page.getByLabel('notice-continue').click()
}

/** The service knows the pass. After the congratulation its benefits are on the member's own page. */
async function expectPass(page: Page, {as}: Phone, plan: number, superInvitations = 3) {
  // Fits the French and the English label, with or without a space before the exclamation mark.
  const goOn = page.getByRole('button', {name: /^(Je me lance|I'm going for it)\s?!$/})
  await goOn.waitFor()
  const member = journey.service.member(as)
  // The plan and the count are compared together in the service, before the page is trusted to
  // show them. Three super invitations are expected unless the caller names another number.
  expect([member.subscription?.plan, member.superInvitations]).toEqual([plan, superInvitations])
  // The purchase must also be finished with the store, which can happen after the congratulation
  // appears.
  await until(() => page.evaluate(() => !device.storeBilling.unfinished().length))
  // The button reloads the page. The wait for the load starts before the click, as a quick load
  // could otherwise be over before anybody listens.
  await Promise.all([page.waitForEvent('load'), goOn.click()])
  await openAccount(page)
  await page.getByLabel('slide-super-invitation').getByText(String(superInvitations), {exact: true}).waitFor()
}

test.each([
  {as: 'youssef', os: 'android', lang: 'fr', currency: 'EUR', from: '15 €', month: '15,00 €', total: '62,99 €'},
  {as: 'youssef', os: 'ios', lang: 'en', currency: 'USD', from: '16,49 $US', month: '16,49 $US', total: '69,99 $US'},
] as const)(
  '$os: a man compares the plans and buys Ridez in $currency',
  async ({currency, from, month, total, ...phone}) => {
    const page = await open({
      ...phone,
      // The function runs inside the page, where variables of the test do not exist, so the
      // currency is handed over as an argument.
      prepare: page => page.evaluate(code => device.storeBilling.sellsIn(code), currency),
    })
    await openAccount(page)
    await page.getByText(/^(Je m’abonne|I subscribe)$/).click()
    await page.getByTestId('benefit-boost_profile').getByText('5', {exact: true}).waitFor()
    await journey.picture(page, `plans-${phone.os}-men`)
    await page.getByLabel('info-boost_profile').click()
    await page.getByRole('dialog').getByText(/Ridez/).waitFor()
    await journey.picture(page, `plans-${phone.os}-boosts`)
    await page.getByRole('dialog').getByLabel('close').click()
    // The switch turns from the plan shown first to the other one, whose lowest price must then
    // appear.
    await page.getByRole('switch').click()
    await page.getByText(from).waitFor()
    await page.getByLabel('see-offers').click()
    // One offer is already chosen and shows its price for a month. The next click but one picks
    // another by its total, so the purchase is not of the preselected offer.
    await page.getByRole('radio', {checked: true}).getByText(month).waitFor()
    await journey.picture(page, `plans-${phone.os}-ridez`)
    await page.getByText(total, {exact: true}).click()
    await page.getByLabel('buy-plan').click()
    await passNotice(page, phone)
    // Plan 224 brings 10 super invitations, not the usual 3.
    await expectPass(page, phone, 224, 10)
  },
)

test.each([
  {as: 'sarah', os: 'android', lang: 'en', brand: 'quorisant', currency: 'GBP', total: '£50.99'},
  {as: 'sarah', os: 'ios', size: {width: 320, height: 568}, currency: 'EUR', total: '59,99 €'},
] as const)('$os: a woman buys Premium in $currency', async ({currency, total, ...phone}) => {
  const page = await open({
    ...phone,
    prepare: page => page.evaluate(code => device.storeBilling.sellsIn(code), currency),
  })
  await openAccount(page)
  await page.getByText(/^(Je m’abonne|I subscribe)$/).click()
  await page.getByLabel('info-advance_search').waitFor()
  await journey.picture(page, `plans-${phone.os}-women`)
  await page.getByLabel('see-offers').click()
  // The offer with this total is chosen from the start, so she can buy without picking one.
  await page.getByRole('radio', {checked: true}).getByText(total, {exact: true}).waitFor()
  await journey.picture(page, `plans-${phone.os}-premium`)
  await page.getByLabel('buy-plan').click()
  await passNotice(page, phone)
  await expectPass(page, phone, 216)
})

test('android: a man who was picked for the sale takes it', async () => {
  const phone = {as: 'youssef', os: 'android', lang: 'en', brand: 'quorisant'} as const
  // Set before the app opens, so that the sale is there when the offers are loaded.
  journey.service.member(phone.as).promotedSince = Date.now()
  const page = await open(phone)
  await page.getByText('That is €9.99 the 1st month, then €19.99/month.', {exact: true}).waitFor()
  await journey.picture(page, 'plans-sale')
  await take(page)
  await passNotice(page, phone)
  await expectPass(page, phone, 332)
})

test.each([
  {as: 'sarah', os: 'ios', offer: 'promotion', plan: 334},
  {as: 'youssef', os: 'android', offer: 'promotion', plan: 334},
  {as: 'sarah', os: 'android', offer: 'trial', plan: 333},
  {as: 'youssef', os: 'ios', offer: 'trial', plan: 333},
] as const)('$os: $as follows a message to the $offer and takes it', async ({offer, plan, ...phone}) => {
  const page = await open(phone)
  // Plays a click on a message: for plan 334 the link is subscription/334, which must lead to that
  // offer.
  await page.evaluate(plan => device.inAppMessages.isClicked(`subscription/${plan}`), plan)
  if (offer === 'promotion') {
    // The screen asks for the promotion once more.
    await until(() => journey.service.requestsTo(OFFERS).filter(({address}) => address.includes('promo')).length > 1)
    await page.getByText('29,99 €', {exact: true}).waitFor()
  } else await page.getByText('03', {exact: true}).waitFor()
  await journey.picture(page, `plans-${phone.os}-${offer}`)
  await take(page)
  // The walk meets the notice for the promotion only; the trial goes on without it.
  if (offer === 'promotion') await passNotice(page, phone)
  await expectPass(page, phone, plan)
})

test.each([
  {as: 'sarah', os: 'android', code: 'salam50', plan: 332},
  {as: 'youssef', os: 'ios', code: 'cadeau', plan: 213},
] as const)('$os: $as mistypes a promo code, and then has the offer of "$code"', async ({code, plan, ...phone}) => {
  const page = await open(phone)
  await openAccount(page)
  await page.getByText(/code promo/).click()
  // The wrong code is answered with status 400, which the browser logs as an error. It has to be
  // allowed before the code is sent, or the journey would count it as trouble.
  allowTrouble(/status of 400/)
  await page.getByLabel('promo-code').fill('salam')
  await page.getByLabel('Appliquer').click()
  await page.getByText('Ce code n’est pas valable.').waitFor()
  await journey.picture(page, 'plans-code')
  await page.getByLabel('promo-code').fill(code)
  await page.getByLabel('Appliquer').click()
  // This button appears only when the second code was accepted, so the earlier message cannot be
  // mistaken for the result.
  await page.getByLabel('take-offer').waitFor()
  await journey.picture(page, `plans-code-${code}`)
  await take(page)
  await expectPass(page, phone, plan)
  const validations = journey.service.requestsTo('POST /api/v3/googlePayCheck')
  // For salam50 the list must be [true]: exactly one validation, carrying the code in capitals.
  // For cadeau on iOS it must be empty, as no validation may go to this address.
  expect(validations.map(({body}) => JSON.stringify(body).includes('SALAM50'))).toEqual(
    code === 'salam50' ? [true] : [],
  )
})
