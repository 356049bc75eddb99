/*
 * Makes the service or the store fail, checks that the screen says so, then repairs it and checks
 * that the same screen recovers without being reopened. The service is broken through failAlways
 * and repaired by recover; the store's lookup is replaced by a spy and restored. Pressing in a
 * loop drives both halves: first until the failure shows, then until the retry has worked.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import type {Destination} from '#/app/navigation/appNavigation'
import {allowCutLine, OUTAGES} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {showBuyBackModal} from '#/core/store/actions/membership'
import {storeBilling} from '#/platform/payments/storeBilling'
import {typeCard} from './card/testing/typeCard'

const CAN_PAY = 'GET /api/v4/payment/can'
const OFFERS = 'GET /api/v4/offers/list'
const PACKS = 'GET /api/v4/appstore/products'
const INTENT = 'POST /api/v4/payment/create-intent'
const CHECK = 'POST /api/v4/subscribe/check-code'

const tryAgain = () => screen.findAllByText(getDico('error_try_again'))

/** Presses until `isDone`: a button that already looks enabled ignores presses until its effects have run. */
const pressUntil = (label: string, isDone: () => unknown) =>
  until(() => {
    // Tested before pressing, so the loop stops as soon as the goal is reached. All matching
    // buttons are pressed, since a query for a single one throws when several share the label.
    if (isDone()) return true
    for (const button of screen.queryAllByLabelText(label)) fireEvent.click(button)
  })

beforeEach(allowCutLine)

// The spies are restored here too, because a test that fails early doesn't reach its own
// mockRestore.
afterEach(() => {
  device.storeBilling.forgets()
  jest.restoreAllMocks()
})

describe.each(OUTAGES)('when the service answers with %s', (_, fault) => {
  test.each([
    {as: 'youssef', route: 'ChoosePlanSubscription', endpoint: CAN_PAY, shows: 'Recherche avancée'},
    {as: 'sarah', route: 'ChoosePlanSubscription', endpoint: OFFERS, shows: 'Recherche avancée'},
    {as: 'sarah', route: 'Subscription', endpoint: OFFERS, shows: '59,99 €'},
  ] as const)('$route for $as shows the failure, and tries again', async ({as, route, endpoint, shows}) => {
    // The fault is set up in prepare, so the first request of the screen already meets it.
    const app = await openApp({as, at: [route], prepare: service => service.failAlways(endpoint, fault)})
    await tryAgain()
    app.service.recover()
    await pressUntil(getDico('re_check'), () => screen.queryByText(shows))
  })

  test('a sheet of packs shows the failure, and tries again', async () => {
    const app = await openApp({as: 'youssef', prepare: service => service.failAlways(PACKS, fault)})
    app.dispatch(showBuyBackModal())
    await screen.findByLabelText(getDico('re_check'))
    app.service.recover()
    // The radio group holds the packs to choose from, so its presence shows that the retry loaded
    // them.
    await pressUntil(getDico('re_check'), () => document.querySelector('[role=radiogroup]'))
  })

  test('the card form shows the failure, and accepts the card once the service is back', async () => {
    const paymentInfo = {id: '213', type: 'subs', price: 19.99}
    const app = await openApp({
      as: 'youssef',
      at: ['CardPayment', {paymentInfo}],
      prepare: service => service.failAlways(INTENT, fault),
    })
    // The card is filled in before the first press. Otherwise the form would report incomplete
    // details and never ask the service.
    await screen.findByLabelText('CVC')
    typeCard()
    await pressUntil('pay', () => screen.queryAllByText(getDico('error_service_unavailable')).length)
    app.service.recover()
    // Pressing again works because a failed payment returns the form to idle, with the card
    // details still complete.
    await pressUntil('pay', () => app.state.sharedInfo.premium)
  })

  test('a promo code and a promotion show the failure', async () => {
    const app = await openApp({as: 'sarah', at: ['EnterCode'], prepare: service => service.failAlways(CHECK, fault)})
    fireEvent.change(screen.getByLabelText('promo-code'), {target: {value: 'salam50'}})
    fireEvent.click(screen.getByLabelText(getDico('apply')))
    await tryAgain()
    // The code check stays broken as well; recover below comes after both failures have been seen.
    app.service.failAlways(OFFERS, fault)
    await app.navigate('PromoSubscription', {code: btoa('334')})
    // The absence of a text proves nothing while the page is still loading, so the error is
    // awaited first.
    await until(() => app.state.promotion.error)
    // An outage must not be presented as a promotion that doesn't exist, which would tell the
    // member to give up instead of trying again.
    expect(screen.queryByText(getDico('promo_not_available'))).toBeNull()
    app.service.recover()
    await pressUntil(getDico('re_check'), () => screen.queryByLabelText('take-offer'))
  })
})

test('an empty list of offers ends the spinner', async () => {
  // Here failAlways delivers a well-formed answer without offers. The page must treat it like a
  // failure and not wait for more.
  const body = {CONTENT: {offers: {offer: []}}}
  await openApp({as: 'youssef', at: ['Subscription'], prepare: service => service.failAlways(OFFERS, {body})})
  await tryAgain()
})

// The two cases need different texts: an empty answer means the store doesn't have the pass, while
// a rejected lookup is worth another try.
describe.each([
  ['lacks the pass', async () => [], 'promo_not_available'],
  ['fails', () => Promise.reject(new Error('No line')), 'error_try_again'],
] as const)('when the store %s', (_, answer, text) => {
  test.each<{to: Destination; plan: number}>([
    {to: ['SalePromo'], plan: 332},
    {to: ['ApplyCodeSuccess', {offerId: '332'}], plan: 332},
    {to: ['PromoSubscription', {code: btoa('334')}], plan: 334},
    {to: ['Offer3DaysFree', {promoId: 333}], plan: 333},
  ])('$to.0 shows the failure, and sells once the store has the pass', async ({to, plan}) => {
    // Replaces the store's lookup before the app opens, so that no pass is known from an earlier
    // answer.
    const lookUp = jest.spyOn(storeBilling, 'getSubscriptions').mockImplementation(answer)
    const app = await openApp({
      as: 'youssef',
      os: 'ios',
      at: to,
      // Only the sale page needs a member who was selected for it; the other pages take their plan
      // from the route's parameters.
      prepare: service =>
        to[0] === 'SalePromo' && Object.assign(service.member('youssef'), {promotedSince: Date.now()}),
    })
    await pressUntil('take-offer', () => screen.queryAllByText(getDico(text)).length)
    lookUp.mockRestore()
    // The button that reported the failure now has to look the pass up again and sell it, on the
    // same page.
    await pressUntil('take-offer', () => app.route() === 'CongratulationPayment')
    expect(app.service.member('youssef').subscription?.plan).toBe(plan)
  })
})
