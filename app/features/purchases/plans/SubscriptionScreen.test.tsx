import {fireEvent, screen} from '@testing-library/react'
import {capitalize, getDico, getItemStorage} from '#/app/config/appUtils'
import {openApp, type Start, until} from '#/app/testing/renderInApp'
import {getOffers} from '#/core/store/actions/purchases'
import {appControl} from '#/platform/appControl'
import {storeBilling} from '#/platform/payments/storeBilling'
import {buyerOf} from '../billing/accountToken'

const OFFERS = 'GET /api/v4/offers/list'

// Queries by role take seconds in a whole app.
const chosen = () => document.querySelector('[role=radio][aria-checked=true]')?.textContent ?? ''
const canBuy = () => document.querySelector('[aria-label=buy-plan]:not([aria-disabled=true])')

/** A button that is drawn as free takes presses only once its effects have run. */
const buyUntil = (hasBegun: () => unknown) =>
  until(() => {
    if (hasBegun()) return true
    fireEvent.click(screen.getByLabelText('buy-plan'))
  })

async function openPlans(start: Start = {}, params = {}) {
  const app = await openApp({as: 'youssef', at: ['Subscription', params], ...start})
  await until(() => chosen() && canBuy())
  return app
}

afterEach(() => {
  device.storeBilling.forgets()
  jest.restoreAllMocks()
})

test('another plan brings its own default; where the store has no prices for it, the first plan is not sold in its name', async () => {
  await openPlans({}, {showSwitchPlan: true})
  fireEvent.click(screen.getByText(/^19,99 €$/))
  await until(async () => (await getItemStorage('paymentAmount')) === '19.99')
  fireEvent.click(screen.getByLabelText('Ridez'))
  await until(() => chosen().includes('89,99'))

  jest.spyOn(storeBilling, 'getSubscriptions').mockRejectedValueOnce(new Error('No line'))
  fireEvent.click(screen.getByLabelText('Ridez'))
  const retry = await screen.findByLabelText(getDico('re_check'))
  await until(() => !chosen() && !canBuy())
  fireEvent.click(retry)
  await until(() => chosen().includes('59,99'))
})

test('with an offer by the week every tile has its price by the week', async () => {
  const app = await openPlans({as: 'sarah'})
  app.dispatch(getOffers({deviceOS: 'android', variant: '2'}))
  await screen.findByText('7,99 €/sem.')
  expect(screen.getAllByText(/\/sem\.$/)).toHaveLength(4)
})

test('the button is free again after a failure in the store and after a payment that is left pending', async () => {
  const app = await openPlans()
  device.storeBilling.willAnswer('refuses')
  await buyUntil(() => screen.queryByLabelText('notice-continue'))
  fireEvent.click(screen.getByLabelText('notice-continue'))
  await screen.findByText(getDico('error_try_again'))
  await until(canBuy)

  device.storeBilling.willAnswer('leaves pending')
  await buyUntil(() => app.state.currentIAPInfo.id === '216')
  await until(canBuy)
  expect(app.service.member('youssef').membership).toBe('none')
})

test('on an iPhone the service hears the token of the order first, and the phone knows whose it is', async () => {
  const app = await openPlans({os: 'ios'})
  const order = jest.spyOn(storeBilling, 'requestSubscription')
  const held = app.service.hold('POST /api/v4/appstore/apple-uuid')
  await buyUntil(() => app.state.currentIAPInfo.id)
  await held.arrived
  expect(order).not.toHaveBeenCalled()
  held.release()
  await until(() => app.route() === 'CongratulationPayment')
  const token = order.mock.calls[0]?.[0].accountToken
  expect(app.service.requestsTo('POST /api/v4/appstore/apple-uuid').map(({body}) => body)).toEqual([
    `apple_uuid=${token}`,
  ])
  expect(await buyerOf(token)).toBe(3002)
})

test('a restore says when the store has no pass, and brings back one that it has', async () => {
  const app = await openPlans({os: 'ios'})
  const restart = jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  const restore = () => fireEvent.click(screen.getByText(/Restaurer$/))
  restore()
  await screen.findByText(getDico('bill_issue_no_subscription'))

  await storeBilling.endConnection()
  device.storeBilling.hasSold('214')
  jest.spyOn(storeBilling, 'getAvailablePurchases').mockResolvedValue(device.storeBilling.unfinished())
  restore()
  await until(() => restart.mock.calls.length)
  expect(app.service.member('youssef').subscription?.plan).toBe(214)
})

test('a limit is named, and the way back leads to the Discovery tab', async () => {
  const app = await openPlans({}, {limitType: 'visit', fromTabSearch: true})
  screen.getByText(/Dites adieu aux limites/)
  fireEvent.click(screen.getByLabelText('back'))
  await until(() => app.route() === 'Discovery')
})

test("the marks of a man's table tell what each plan brings, by the week where a week is sold", async () => {
  const app = await openApp({as: 'youssef', at: ['ChoosePlanSubscription']})
  async function explain(key: string, lines: RegExp) {
    fireEvent.click(await screen.findByLabelText(`info-${key}`))
    const button = await screen.findByLabelText(capitalize(getDico('got_it')))
    expect(button.parentElement?.textContent).toMatch(lines)
    await until(() => {
      fireEvent.click(button)
      return !button.isConnected
    })
  }
  await until(() => app.state.iapSubscription.data)
  await explain('boost_profile', /Boost.*Plus\s?: 2 .*Ridez\s?: 5 /)
  await explain('super_invitation', /Super.*Plus\s?: 3 .*Ridez\s?: 10 /)
  await app.answersTo(getOffers({deviceOS: 'android', variant: '2'}))
  await explain('boost_profile', /semaine.*Plus\s?: 1 /)
})

test("a woman's table without rows asks for them once", async () => {
  const body = {CONTENT: {offers: {offer: []}}}
  const app = await openApp({as: 'sarah', prepare: service => service.failAlways(OFFERS, {body})})
  await until(() => app.service.requestsTo(OFFERS).length)
  await app.atRest()
  const before = app.service.requestsTo(OFFERS).length
  await app.navigate('ChoosePlanSubscription')
  await until(() => app.service.requestsTo(OFFERS).length > before)
  await app.atRest()
  expect(app.service.requestsTo(OFFERS)).toHaveLength(before + 1)
})

test.each([
  ['de', /^1Monat\d/, /^6Monate\d.*Sie sparen50%/],
  ['fi', /^1kuukausi\d/, /^6kuukautta\d.*Säästä50%/],
])('in %s the tiles tell one month from several, and what they save', async (lang, one, six) => {
  await openPlans({brand: 'quorisant', lang, stored: {language: lang}})
  await until(() => six.test(chosen()))
  expect(document.querySelector('[role=radio]')?.textContent).toMatch(one)
})
