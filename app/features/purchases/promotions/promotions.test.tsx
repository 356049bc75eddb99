/*
 * Runs the promotion screens inside the app against a simulated service, with faults injected into
 * chosen requests. Most of the tests follow a promo code from the field to its result, above all
 * the case in which a gift's answer is lost and the app has to conclude from the member's pass
 * whether it was granted. The last two cover a promotion closed while it loads and the prices of a
 * pass with a trial.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {getDico, getItemStorage} from '#/app/helpers/appUtils'
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {DisplayMessageTypes} from '#/core/store/actions/notices'
import {clipboard} from '#/platform/clipboard'
import type {Fault} from '#/service/http/faults'
import {pricePromotedPass} from '../billing/storePrices'
import {orderOf} from './storePass'

/**
 * These lines name requests, for injecting faults, holding replies and listing what was sent.
 */
const CHECK = 'POST /api/v4/subscribe/check-code'
const OFFERS = 'GET /api/v4/offers/list'
const PASS = 'GET /api/v4/account/all'

const field = () => screen.getByLabelText<HTMLInputElement>('promo-code')
const type = (value: string) => fireEvent.change(field(), {target: {value}})
const apply = () => fireEvent.click(screen.getByLabelText(getDico('apply')))

afterEach(() => jest.restoreAllMocks())

test('the message of a refused code stays while the next is typed; an accepted code is stored', async () => {
  const app = await openApp({as: 'sarah', at: ['EnterCode']})
  // Blank text mustn't be sent; the list of sent codes at the end shows that it wasn't.
  type('  ')
  apply()
  type(' nope ')
  apply()
  await screen.findByText('Ce code n’est pas valable.')
  fireEvent.click(screen.getByLabelText('clear'))
  // Small letters, to show that pasted text isn't put in capitals.
  jest.spyOn(clipboard, 'getText').mockResolvedValue('salam50')
  await act(async () => fireEvent.click(screen.getByLabelText('paste')))
  expect(field().value).toBe('salam50')
  // Clearing and pasting lift the refusal but not the message, which goes with the next check.
  screen.getByText('Ce code n’est pas valable.')
  apply()

  fireEvent.click(await screen.findByText(getDico('not_now')))
  await until(() => app.route() === 'EnterCode' && field().value === '')
  const sent = app.service.requestsTo(CHECK).map(({body}) => new URLSearchParams(String(body)).get('code'))
  expect(sent).toEqual(['NOPE', 'salam50'])
  // The stored code is the one from the service's reply, hence the capitals, although 'salam50'
  // was sent.
  expect([app.state.appliedPromoCode.code, await getItemStorage('appliedPromoCode')]).toEqual(['SALAM50', 'SALAM50'])
})

test('a gift that the service refuses in a reply with errors shows no congratulation', async () => {
  const app = await openApp({as: 'sarah', at: ['EnterCode']})
  type('cadeau')
  apply()
  const take = await screen.findByLabelText('take-offer')
  // Set after the first check has succeeded, so the fault hits the request that takes the gift.
  app.service.failNext(CHECK, {body: {errors: [{message: 'Trop tard'}]}})
  fireEvent.click(take)
  await screen.findByText('Trop tard')
  await until(() => app.route() === 'Search')
})

/** The service grants the gift, but its answer is lost. Or it never gets the request. */
async function loseGift(fault: Fault, ...laterFaults: Fault[]) {
  allowCutLine()
  const app = await openApp({as: 'sarah', at: ['EnterCode']})
  type('cadeau')
  apply()
  const take = await screen.findByLabelText('take-offer')
  // The first request asks which pass the member had before, and has to succeed.
  app.service.failNext(PASS, {delay: 1})
  // Unlike the faults of `failNext`, these last until `recover`, so the question about the pass
  // after the failure fails as well, also when it's repeated.
  for (const later of laterFaults) app.service.failAlways(PASS, later)
  app.service.failNext(CHECK, fault)
  fireEvent.click(take)
  return app
}

test.each<Fault>([{drop: 'answer'}, {drop: 'answer', status: 204}])(
  'a gift whose answer is lost (%j) is still granted, and no error is shown',
  async fault => {
    const app = await loseGift(fault)
    await until(() => app.route() === 'CongratulationPayment')
    expect(app.actions.map(({type}) => type)).not.toContain(DisplayMessageTypes.SHOW_ERROR_MESSAGE)
    expect(app.service.member('sarah').subscription?.plan).toBe(213)
  },
)

// With no answer about the pass, the code stays unsettled. Typed again, it is refused as used, and
// the changed pass then shows that the gift was granted.
test('a gift whose state couldn’t be checked is found when the member types its code again', async () => {
  const app = await loseGift({drop: 'answer'}, {drop: 'request'})
  await screen.findByText(getDico('error_try_again'))
  await until(() => app.route() === 'Search')
  app.service.recover()
  await app.navigate('EnterCode')
  type('cadeau')
  apply()
  await until(() => app.route() === 'CongratulationPayment')
})

test('a gift that never arrived isn’t taken for granted because of a pass that the member has bought since', async () => {
  const app = await loseGift({drop: 'request'}, {drop: 'request'})
  await screen.findByText(getDico('error_try_again'))
  await until(() => app.route() === 'Search')
  app.service.recover()
  // The bought pass has the same number as the gift, 213. The unsettled code must be forgotten
  // with this purchase, or the refusal below would end in a congratulation.
  device.storeBilling.hasSold('213')
  await until(() => app.route() === 'CongratulationPayment')
  await app.navigate('EnterCode')
  type('cadeau')
  app.service.failNext(CHECK, {message: 'Trop tard'})
  apply()
  await screen.findByText('Trop tard')
  device.storeBilling.forgets()
})

test('a promotion that the member closes while it loads stays closed, and an unknown one says so', async () => {
  const app = await openApp({as: 'youssef'})
  await until(() => app.state.iapSubscription.data)
  const held = app.service.hold(OFFERS)
  await app.navigate('PromoSubscription', {code: btoa('332')})
  await screen.findByText(getDico('being_verified'))
  // Makes sure that the request is under way before the screen is closed.
  await held.arrived
  fireEvent.click(screen.getAllByLabelText('close').at(-1)!)
  held.release()
  await until(() => app.state.iapPromotionSubscription.data)
  expect(app.route()).toBe('Search')

  await app.navigate('PromoSubscription', {code: btoa('1')})
  await screen.findByText(getDico('promo_not_available'))
})

test('for a pass with a free trial, the tile shows the paid price, and the order reports the price of the trial', () => {
  const phase = (priceAmountMicros: string) => ({priceAmountMicros, priceCurrencyCode: 'EUR', formattedPrice: ''})
  const pricingPhases = {pricingPhaseList: [phase('0'), phase('30000000')]}
  const product = {
    productId: '333',
    subscriptionOfferDetails: [{basePlanId: 'p3m', offerToken: 'trial', pricingPhases}],
  }
  // 30000000 micros are 30, and spread over the three months of 'p3m' that is 10 a month. The
  // order takes the first phase instead, with its price of 0.
  expect(pricePromotedPass(product)).toMatchObject({price: 30, pricePerPeriod: 10})
  expect(orderOf(product)).toMatchObject({offerToken: 'trial', info: {price: 0, currency: 'EUR'}})
})
