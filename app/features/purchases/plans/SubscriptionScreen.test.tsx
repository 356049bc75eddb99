/*
 * Runs the subscription screens inside the whole app, against a simulated service and a simulated
 * phone store. A typical test opens the plans as a named member, makes the store or the service
 * fail, wait or answer, presses what the member would press, and checks the prices shown, the
 * requests sent or the pass credited. The helpers wait for conditions instead of fixed times,
 * because prices, validations and navigation arrive asynchronously. The tests share the simulated
 * store, so it is reset after each of them.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {capitalize, getDico, getItemStorage} from '#/app/helpers/appUtils'
import {signOut} from '#/app/navigation/signOut'
import {allowTrouble, openApp, type Start, until} from '#/app/testing/renderInApp'
import {getOffers} from '#/core/store/actions/membership'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {setPaidPurchase} from '#/core/store/actions/purchases'
import {appControl} from '#/platform/appControl'
import {storeBilling} from '#/platform/payments/storeBilling'
import {links} from '#/platform/web/links'
import {claimTo, storeAccountToken} from '../billing/accountToken'

const CAN_PAY = 'GET /api/v4/payment/can'
const OFFERS = 'GET /api/v4/offers/list'
/**
 * One is for Android and the other for iPhones; failing and counting both lets one test body serve
 * the two systems.
 */
const VALIDATIONS = ['POST /api/v3/googlePayCheck', 'POST /api/bill.json'] as const

// Queries by role take seconds in a whole app.
const chosen = () => document.querySelector('[role=radio][aria-checked=true]')?.textContent ?? ''
/**
 * Null both for a disabled button and for an absent one.
 */
const canBuy = () => document.querySelector('[aria-label=buy-plan]:not([aria-disabled=true])')

/** Presses until `hasBegun`: a button that already looks enabled ignores presses until its effects have run. */
const buyUntil = (hasBegun: () => unknown) =>
  until(() => {
    // Checked before the press, so that nothing more is pressed once the purchase has begun.
    if (hasBegun()) return true
    fireEvent.click(screen.getByLabelText('buy-plan'))
  })

/**
 * `start` is spread last, so it can replace the member and the route. The helper waits for a
 * chosen tile and an enabled button, hence a test whose store fails from the beginning has to use
 * openApp itself.
 */
async function openPlans(start: Start = {}, params = {}) {
  const app = await openApp({as: 'youssef', at: ['Subscription', params], ...start})
  await until(() => chosen() && canBuy())
  return app
}

// Sales, failures and spies would otherwise carry over into the next test.
afterEach(() => {
  device.storeBilling.forgets()
  device.storeBilling.fails(false)
  jest.restoreAllMocks()
})

test('another plan selects its own default; if the store has no prices for it, the first plan is not sold under its name', async () => {
  await openPlans({}, {showSwitchPlan: true})
  fireEvent.click(screen.getByText(/^19,99 €$/))
  // The selection is written to storage asynchronously, "19,99 €" as "19.99".
  await until(async () => (await getItemStorage('paymentAmount')) === '19.99')
  fireEvent.click(screen.getByLabelText('Ridez'))
  await until(() => chosen().includes('89,99'))

  // Fails a single question, so the retry reaches the simulated store again.
  jest.spyOn(storeBilling, 'getSubscriptions').mockRejectedValueOnce(new Error('No line'))
  fireEvent.click(screen.getByLabelText('Ridez'))
  const retry = await screen.findByLabelText(getDico('re_check'))
  await until(() => !chosen() && !canBuy())
  fireEvent.click(retry)
  await until(() => chosen().includes('59,99'))
})

test('a store that answers the first question last sells nothing under the other plan’s name', async () => {
  await openPlans({}, {showSwitchPlan: true})
  // Fetched before the spy is set, to have a genuine answer to deliver late.
  const products = await storeBilling.getSubscriptions(['223', '224', '226'])
  let answerLate = () => {}
  // The first question stays open until answerLate runs; later ones reach the simulated store.
  const question = jest
    .spyOn(storeBilling, 'getSubscriptions')
    .mockImplementationOnce(() => new Promise(resolve => (answerLate = () => resolve(products))))
  const switchPlan = () => fireEvent.click(screen.getByLabelText('Ridez'))
  switchPlan()
  // Switching back before the question is asked could hold back the wrong one.
  await until(() => question.mock.calls.length)
  switchPlan()
  await until(() => chosen().includes('59,99') && canBuy())
  await act(async () => answerLate())
  await until(canBuy)
  // The late answer holds the other plan's products; 89,99 in the tiles would mean that it had
  // replaced the current ones.
  expect(document.querySelector('[role=radiogroup]')?.textContent).not.toMatch('89,99')
  await buyUntil(() => screen.queryByLabelText('notice-continue'))
  fireEvent.click(screen.getByLabelText('notice-continue'))
  // Either sign will do: a purchase that isn't finished yet, or a screen that has been left
  // already.
  await until(() => device.storeBilling.unfinished().length || !screen.queryByLabelText('buy-plan'))
  expect((await storeBilling.getPurchaseHistory()).map(({productId}) => productId)).toEqual(['216'])
})

test.each(['android', 'ios'] as const)(
  '%s: the plans say that a paid pass is on its way, and their button asks for it',
  async os => {
    const app = await openPlans({as: 'sarah', os})
    for (const endpoint of VALIDATIONS) app.service.failAlways(endpoint, {status: 500})
    allowTrouble(/status of 500/)
    // Bought straight from the store, outside the screen, with a token that ties the purchase to
    // this member.
    await storeBilling.requestSubscription({
      productId: '213',
      accountToken: storeAccountToken(app.service.member('sarah').id, 'dev'),
    })
    await screen.findByText(getDico('activate_my_pass'))
    const order = jest.spyOn(storeBilling, 'requestSubscription')
    const asked = () => VALIDATIONS.flatMap(endpoint => app.service.requestsTo(endpoint)).length
    // Validations may have been asked for already, so the press is judged by the increase.
    const before = asked()
    fireEvent.click(screen.getByText(/^59,99 €$/))
    await buyUntil(() => asked() > before)
    await until(canBuy)
    // Throws if the notice has gone, so it serves as an assertion.
    screen.getByRole('status')

    app.service.recover()
    await buyUntil(() => app.route() === 'CongratulationPayment')
    // The spy was set after the purchase above, so it would record just an order made by the
    // button. The plan is 213, the pass already paid, although the tile for 59,99 € was pressed.
    expect(order).not.toHaveBeenCalled()
    expect(app.service.member('sarah').subscription?.plan).toBe(213)
  },
)

test('the plans say what to do about a payment that the service keeps refusing, and ask for it again before they sell another', async () => {
  const app = await openPlans({as: 'sarah', os: 'ios'})
  // The service does answer, but with an error in the body, which the app records as a refusal.
  app.service.failAlways('POST /api/bill.json', {error: 'restore_error_wrong_status'})
  const paid = () => Object.values(app.state.paidPurchases)[0]
  await buyUntil(() => paid()?.stage === 'refused')
  expect(screen.getByRole('status').textContent).toMatch(getDico('paid_not_credited'))
  // After the first refusal the notice still reads "not credited". Writing 4 refusals into the
  // state brings up the other text without repeating the requests.
  act(() => void app.dispatch(setPaidPurchase(paid()!.purchase.transactionId!, {...paid()!, refusals: 4})))
  expect(screen.getByRole('status').textContent).toMatch(getDico('paid_refused'))
  app.service.recover()
  fireEvent.click(screen.getByText(/^19,99 €$/))
  await buyUntil(() => app.route() === 'CongratulationPayment')
  // 216 is the default pass, paid for at the start; the tile pressed since then has no effect on
  // what is credited.
  expect(app.service.member('sarah').subscription?.plan).toBe(216)
})

test('a member who received a pass while the plans were open can’t buy another', async () => {
  const app = await openPlans({as: 'sarah', os: 'ios'})
  const sarah = app.service.member('sarah')
  app.service.world.money.grant(sarah, '213', 'stripe')
  // The grant happens at the service; the app learns of it from this profile.
  await app.answersTo(getMyProfile(sarah.id))
  const order = jest.spyOn(storeBilling, 'requestSubscription')
  await buyUntil(() => screen.queryByText(getDico('active_abon_already_exist')))
  expect(order).not.toHaveBeenCalled()
})

test('a pass that the store account has already is offered for restoring', async () => {
  const app = await openPlans({as: 'sarah', os: 'ios'})
  // The restore ends by restarting the app; the spy prevents that and marks the end.
  const restart = jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  device.storeBilling.soldEarlier('216')
  await buyUntil(() => screen.queryByText(getDico('store_owned_pass')))
  fireEvent.click(screen.getByLabelText('submit'))
  await until(() => restart.mock.calls.length)
  expect(app.service.member('sarah').subscription?.plan).toBe(216)
})

test('when the store doesn’t answer, only a press on "buy" leads out of the app', async () => {
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  device.storeBilling.fails(true)
  const app = await openApp({as: 'sarah', os: 'ios', at: ['Subscription']})
  // Both kinds of products must have failed and the app must have settled, or a link opened late
  // would go unnoticed.
  await until(() => app.state.iapSubscription.error && app.state.iapProduct.error)
  await app.atRest()
  expect(open).not.toHaveBeenCalled()
  device.storeBilling.fails(false)
  fireEvent.click(await screen.findByLabelText(getDico('re_check')))
  await until(() => chosen() && canBuy())
  // The offers are loaded by now, so this failure meets the purchase and not the list.
  device.storeBilling.fails(true)
  await buyUntil(() => open.mock.calls.length)
})

test('if one offer is weekly, every tile shows a weekly price', async () => {
  const app = await openPlans({as: 'sarah'})
  app.dispatch(getOffers({deviceOS: 'android', variant: '2'}))
  await screen.findByText('7,99 €/sem.')
  // Four matches include the offers that aren't weekly, whose prices are converted to a week.
  expect(screen.getAllByText(/\/sem\.$/)).toHaveLength(4)
})

test('the button is enabled again after a failure in the store and after a payment that is left pending', async () => {
  const app = await openPlans()
  device.storeBilling.willAnswer('refuses')
  await buyUntil(() => screen.queryByLabelText('notice-continue'))
  fireEvent.click(screen.getByLabelText('notice-continue'))
  await screen.findByText(getDico('error_try_again'))
  await until(canBuy)

  device.storeBilling.willAnswer('leaves pending')
  await buyUntil(() => screen.queryByText(getDico('payment_awaited_title')))
  fireEvent.click(screen.getByLabelText('submit'))
  await until(canBuy)
  expect(screen.getByRole('status').textContent).toMatch(getDico('payment_awaited'))
  // A pending payment brings up the notice but gives no membership yet.
  expect(app.service.member('youssef').membership).toBe('none')
})

test('on an iPhone the order’s token is sent to the service first, and the phone stores whose it is', async () => {
  const app = await openPlans({os: 'ios'})
  const order = jest.spyOn(storeBilling, 'requestSubscription')
  // Holding the answer freezes the purchase between sending the token and ordering, so an order
  // placed too early would show.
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
  expect(await claimTo({accountToken: token})).toBe('own')
})

test('a restore says so when the store has no pass, and otherwise brings it back', async () => {
  const app = await openPlans({os: 'ios'})
  const restart = jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  const restore = () => fireEvent.click(screen.getByText(/Restaurer$/))
  restore()
  await screen.findByText(getDico('bill_issue_no_subscription'))

  await storeBilling.endConnection()
  device.storeBilling.hasSold('214')
  // `unfinished()` is read once, on this line, so the sale has to come before it.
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

test("a man's table shows what each plan includes, per week if a weekly pass is sold", async () => {
  const app = await openApp({as: 'youssef', at: ['ChoosePlanSubscription']})
  // Opens the explanation of one row, checks its figures and closes it again, so that the next
  // call starts from the table.
  async function explain(key: string, lines: RegExp) {
    fireEvent.click(await screen.findByLabelText(`info-${key}`))
    const button = await screen.findByLabelText(capitalize(getDico('got_it')))
    expect(button.parentElement?.textContent).toMatch(lines)
    // Pressed until it works; the button is out of the document once the explanation has closed.
    await until(() => {
      fireEvent.click(button)
      return !button.isConnected
    })
  }
  await until(() => app.state.iapSubscription.data)
  await explain('boost_profile', /Boost.*Plus\s?: 2 .*Ridez\s?: 5 /)
  await explain('super_invitation', /Super.*Plus\s?: 3 .*Ridez\s?: 10 /)
  // With a weekly offer the figures are per week: for Plus, 2 boosts become 1.
  await app.answersTo(getOffers({deviceOS: 'android', variant: '2'}))
  await explain('boost_profile', /semaine.*Plus\s?: 1 /)
})

test('a sign-out on a screen above the comparison causes no further request', async () => {
  const app = await openApp({as: 'sarah', at: ['ChoosePlanSubscription']})
  await until(() => app.state.offers.benefits.length)
  await app.navigate('Settings')
  await app.atRest()
  // Opening the app may have made such requests already, so the count is compared and not expected
  // to be zero.
  const before = app.service.requestsTo(CAN_PAY).length
  await act(() => signOut(app.store.dispatch))
  await until(() => app.route() === 'Home')
  await app.atRest()
  expect(app.service.requestsTo(CAN_PAY)).toHaveLength(before)
})

test("a woman's table without rows requests them once", async () => {
  // A well-formed answer with an empty list, not an error: a table that asks whenever it has no
  // rows would ask without end.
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

// The texts of neighbouring elements join without spaces, so the digit right after "Monat" begins
// the price and rules out "Monate".
test.each([
  ['de', /^1Monat\d/, /^6Monate\d.*Sie sparen50%/],
  ['fi', /^1kuukausi\d/, /^6kuukautta\d.*Säästä50%/],
])('in %s the tiles use the singular and the plural of "month", and show the discount', async (lang, one, six) => {
  await openPlans({brand: 'quorisant', lang, stored: {language: lang}})
  // The tile chosen by default is the one for six months; the first tile in the row is the one for
  // a month.
  await until(() => six.test(chosen()))
  expect(document.querySelector('[role=radio]')?.textContent).toMatch(one)
})
