/*
 * Runs the card form inside the whole app, with a simulated service, card provider and store.
 * Choosing the app's own billing in the store's sheet opens the form, typing a test card and
 * pressing pay charges it, and the tests compare the screen, the payment intents and the member's
 * pass. Many of them hold or fail single requests to create the moments when nobody knows whether
 * the card was charged. The external transaction token ties these steps together: while it is
 * held, store purchases are dropped.
 */
import {fireEvent, screen} from '@testing-library/react'
import {soundless} from '#/app/features/calls/testing/soundless'
import {getDico} from '#/app/helpers/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {openApp, type Start, until} from '#/app/testing/renderInApp'
import {setCurrentCall} from '#/core/store/actions/calls'
import {createPaymentIntent} from '#/core/store/actions/cardPayments'
import {displaySuccess} from '#/core/store/actions/notices'
import {getSignin, logout, renewToken} from '#/core/store/actions/session'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {storeBilling} from '#/platform/payments/storeBilling'
import {buyInStore} from '../billing/useStorePurchase'
import {openPayments} from './openPayments'
import {typeCard} from './testing/typeCard'

const CREATE = 'POST /api/v4/payment/create-intent'
const UPDATE = 'POST /api/v4/payment/update'
const CHARGE = 'POST /card-provider/intents/{{id}}'
const STATE = 'GET /card-provider/intents/{{id}}'

/**
 * Every choice carries the same token, so a second one is ignored until the first token has been
 * given back.
 */
const choose = (id: string, type = 'subs') =>
  device.storeBilling.leavesPaymentToApp({externalTransactionToken: 'token', products: [{id, type}]})

async function openForm(id: string, start: Start = {}) {
  const app = await openApp({as: 'youssef', ...start})
  // The list of passes must be there before the choice, since the form needs a priced item.
  await until(() => app.state.iapSubscription.data)
  choose(id)
  // The store may report a choice twice. The repeat finds its token already held and returns, and
  // `findByLabelText` would fail if two forms were drawn.
  choose(id)
  await screen.findByLabelText('CVC')
  return Object.assign(app, {intents: () => app.service.world.money.intents.map(({state}) => state)})
}

function payWith(number: string) {
  typeCard(number)
  fireEvent.click(screen.getByLabelText('pay'))
}

test('each decline shows its own message and gets a new intent; only a payment leads to the congratulation', async () => {
  const app = await openForm('214')
  await app.answersTo(renewToken())
  payWith(TEST_CARDS.lacksFunds)
  await screen.findByText(/pas assez de fonds/)
  // The first update precedes the charge; the second one reports the decline with its reason.
  expect(new URLSearchParams(String(app.service.requestsTo(UPDATE)[1]?.body)).get('error')).toBe(
    'Failed - Le solde de votre carte est insuffisant.',
  )
  payWith(TEST_CARDS.isDeclined)
  await screen.findByText('Votre carte a été refusée.')
  expect([app.route(), app.service.member('youssef').membership]).toEqual(['CardPayment', 'none'])

  const charge = app.service.hold(CHARGE)
  payWith(TEST_CARDS.pays)
  await charge.arrived
  // The member presses back while the charge is under way. The payment still has to end in the
  // congratulation, even though the request failed on the next line gets no usable answer.
  NavigationService.goBack()
  app.service.failAlways('GET /api/gate/{{login}}.json', {status: 500})
  charge.release()
  await until(() => app.route() === 'CongratulationPayment')
  // A declined intent isn't used again: two declines and one payment leave three intents.
  expect(app.intents()).toEqual(['failed', 'failed', 'paid'])
  await until(() => !app.state.stripePaymentAlternativeBilling.externalTransactionToken)
})

/** The member closes the form while it isn't known whether the card was charged. */
async function leaveInDoubt(card: string = TEST_CARDS.losesAnswer, words?: string) {
  const app = await openForm('214')
  // With this request failing, the app can't look up what became of the charge.
  app.service.failAlways(STATE, {status: 500})
  const confirmation = app.service.hold(UPDATE)
  payWith(card)
  // Updates are made to return an empty body only after the first one has arrived; from then on
  // the app gets no usable confirmation.
  await confirmation.arrived
  app.service.failAlways(UPDATE, {body: {}})
  confirmation.release()
  await screen.findByText(words ?? getDico('error_try_again'))
  await until(() => {
    // Going back is repeated until the token is released, but only from the form, so that the
    // screen below isn't left as well.
    if (app.route() === 'CardPayment') NavigationService.goBack()
    return !app.state.stripePaymentAlternativeBilling.externalTransactionToken
  })
  return app
}

test('errors that the member can correct are in the screen’s language, and an incomplete card is not sent to the bank', async () => {
  const app = await openForm('214', {lang: 'de', brand: 'quorisant', stored: {language: 'de'}})
  // Only the CVC is filled in. The message must come from the form itself, as the check for no
  // update request shows.
  fireEvent.change(screen.getByLabelText('CVC'), {target: {value: '123'}})
  fireEvent.click(screen.getByLabelText('pay'))
  await screen.findByText('Füllen Sie alle Angaben zu Ihrer Karte aus.')
  expect(app.service.requestsTo(UPDATE)).toEqual([])
  payWith(TEST_CARDS.staysUnfinished)
  await screen.findByText(/nicht bestätigt/)
})

test('no other pass can be paid while the outcome of the first payment is unknown', async () => {
  // The member has read that the card was declined, but the service hasn't confirmed it, so the
  // first intent still counts as open.
  const app = await leaveInDoubt(TEST_CARDS.isDeclined, 'Votre carte a été refusée.')
  choose('216')
  await screen.findByLabelText('CVC')
  payWith(TEST_CARDS.pays)
  await screen.findByText(getDico('error_service_unavailable'))
  app.service.recover()
  // Pressing is repeated until the pass is credited, because an early press may still meet the
  // unknown outcome. However many presses it takes, only one intent may end up paid.
  await until(() => {
    fireEvent.click(screen.getByLabelText('pay'))
    return app.state.sharedInfo.premium
  })
  const paid = app.service.world.money.intents.filter(({state}) => state === 'paid')
  expect(paid.map(({item}) => item)).toEqual(['216'])
})

test('after a payment that succeeded without an answer, no form opens for another pass', async () => {
  const app = await leaveInDoubt()
  choose('216')
  await screen.findByText(getDico('active_abon_already_exist'))
  // The lost answer hid a real payment: the only intent is paid, and a second form would have let
  // the member pay twice.
  expect([app.route(), app.intents()]).toEqual(['Search', ['paid']])
})

test('only the member who has paid learns of it, though another one has signed in before the answer', async () => {
  const app = await leaveInDoubt()
  const changeTo = async (name: string) => {
    await app.answersTo(logout())
    await app.answersTo(getSignin({username: `${name}@velunora.test`, password: 'velunora'}))
  }
  await app.atRest()
  app.service.recover()
  const state = app.service.hold(STATE)
  // Not awaited yet: it can't end while its request is held, and the member has to change in
  // between.
  const followedUp = openPayments(app.store)()
  await state.arrived
  await changeTo('sarah')
  state.release()
  await followedUp
  // The answer about the first member's payment arrives while the second is signed in, and must
  // not be shown to her.
  expect(app.actions).not.toContainEqual(displaySuccess('payment_success'))

  await changeTo('youssef')
  // The payment wasn't forgotten, so the next follow-up under the right member reports it.
  await openPayments(app.store)()
  expect(app.actions).toContainEqual(displaySuccess('payment_success'))
})

// Both rows try to buy 216 in the store after a doubtful payment for 214. If 214 was paid, the
// store sells nothing and the plan stays 214; if it was declined, 216 is sold and becomes the
// plan.
test.each([
  {what: 'was paid', card: TEST_CARDS.losesAnswer, words: undefined, sold: [], plan: 214},
  {what: 'was declined', card: TEST_CARDS.isDeclined, words: 'Votre carte a été refusée.', sold: ['216'], plan: 216},
])('the store sells no pass until it is known that the first $what', async ({card, words, sold, plan}) => {
  const app = await leaveInDoubt(card, words)
  const buy = () => buyInStore(app.store, {productId: '216'})
  await app.atRest()
  // While the outcome can't be looked up, the order is dropped before the store's sheet opens.
  expect(await buy()).toEqual({status: 'dropped'})
  await screen.findByText(getDico('error_service_unavailable'))

  app.service.recover()
  await buy()
  await until(() => app.state.sharedInfo.premium)
  expect((await storeBilling.getPurchaseHistory()).map(({productId}) => productId)).toEqual(sold)
  expect(app.service.member('youssef').subscription?.plan).toBe(plan)
  // The simulated store outlives the test, and a sold pass left in it would reach the next one.
  device.storeBilling.forgets()
})

test('during a call a paid pass is reported in a toast, and the form closes', async () => {
  const app = await openForm('214')
  // Without a microphone the call would end after a second, perhaps before the payment.
  soundless(app.service)
  device.permissions.are('microphone', 'granted')
  app.dispatch(setCurrentCall({from: 2002, call: {id: 5, action: 'new'}}))
  payWith(TEST_CARDS.pays)
  await screen.findByText(/paiement a bien été effectué/)
  // The form returns to the search screen instead of the congratulation, which would cover the
  // call.
  await until(() => app.route() === 'Search')
})

test('an existing intent for another pass is updated to this one', async () => {
  const app = await openApp({as: 'youssef'})
  await until(() => app.state.iapSubscription.data)
  await app.answersTo(createPaymentIntent({pass: '213', referer: 'android'}))
  choose('216')
  await screen.findByLabelText('CVC')
  // The match also requires a single element, so a second intent beside the updated one would fail
  // here.
  expect(app.service.world.money.intents).toMatchObject([{item: '216', state: 'open'}])
})

test('without an intent the form says so, and works once the service does', async () => {
  const app = await openForm('213', {prepare: service => service.failAlways(CREATE, {error: 'error_try_again'})})
  payWith(TEST_CARDS.pays)
  await screen.findByText(getDico('error_service_unavailable'))
  app.service.recover()
  await until(() => {
    // Repeated presses must not charge twice; the list below may hold just one paid intent.
    fireEvent.click(screen.getByLabelText('pay'))
    return app.state.sharedInfo.premium
  })
  expect(app.intents()).toEqual(['paid'])
})

test('a form that is left before it is drawn keeps no pass from being sold', async () => {
  const app = await openApp({as: 'youssef'})
  await until(() => app.state.iapSubscription.data)
  // Bound before the spy replaces the method, or the mock would call itself.
  const open = NavigationService.navigate.bind(NavigationService)
  const opened = jest.spyOn(NavigationService, 'navigate').mockImplementation((...destination) => {
    open(...destination)
    // Back is pressed in the same turn as the navigation, before the form can be drawn.
    if (destination[0] === 'CardPayment') device.backButton.press()
  })
  choose('214')
  await until(() => opened.mock.calls.some(([route]) => route === 'CardPayment'))
  opened.mockRestore()
  // A form that was never drawn can't give its token back, so the listener that `userChoice`
  // registers for leaving the route has to do it.
  await until(() => !app.state.stripePaymentAlternativeBilling.externalTransactionToken)
  // No request for an intent shows that the form never came to work.
  expect(app.service.requestsTo(CREATE)).toEqual([])
  expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'ordered'})
  device.storeBilling.forgets()
})

test('an offer with a free start records the card without a payment intent', async () => {
  const app = await openForm('333', {as: 'sarah'})
  payWith(TEST_CARDS.pays)
  await until(() => app.route() === 'CongratulationPayment')
  // Nothing is charged at the start of this offer, so the pass is credited without an intent.
  expect(app.service.requestsTo(CREATE)).toEqual([])
  expect(app.service.member('sarah').subscription?.plan).toBe(333)
})

test('an item without a price in the store opens no form, and doesn’t block a later purchase', async () => {
  const app = await openApp({as: 'youssef'})
  await until(() => app.state.iapProduct.data)
  // A type other than `subs` takes the path for packs, which finds no price and yields no form
  // parameters.
  choose('boost_profile_404', 'inapp')
  await screen.findByText(getDico('error_try_again'))
  // The token was stored before the price was looked up, so it has to be released on this path
  // too.
  expect(app.state.stripePaymentAlternativeBilling.externalTransactionToken).toBe('')
})
