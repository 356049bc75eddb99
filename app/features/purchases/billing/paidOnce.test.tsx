import {updateExternalTransactionToken} from '#/core/store/actions/cardPayments'
import {DisplayMessageTypes, displayError, PAID_REFUSED} from '#/core/store/actions/notices'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'
import {appControl} from '#/platform/appControl'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {storeBilling} from '#/platform/payments/storeBilling'
import {cardCheckout} from '../card/cardCheckout'
import {pauseAfter, selectPassIsRefused, selectPassWaits} from './storePurchases'
import {aSharedPhone, clearPhone} from './testing/buyers'
import {buyInStore, ownedItems} from './useStorePurchase'

const VALIDATIONS = ['POST /api/v3/googlePayCheck', 'POST /api/bill.json'] as const
const SYSTEMS = ['android', 'ios'] as const

beforeEach(() => {
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
  // The browser's stand-in reports every cut line on the console.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  jest.spyOn(appControl, 'restart').mockImplementation(() => {})
})

afterEach(clearPhone)

const unfinished = () => device.storeBilling.unfinished().map(({productId}) => productId)

/** Sarah has paid for six months, and the service didn't answer. */
async function sarahHasPaid(os: 'android' | 'ios') {
  const phone = await aSharedPhone(os, 'sarah')
  const app = await phone.start()
  for (const endpoint of VALIDATIONS) phone.service.failAlways(endpoint, {drop: 'request'})
  expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'ordered'})
  await until(() => selectPassWaits(app.state))
  return {phone, app}
}

describe.each(SYSTEMS)('%s', os => {
  test('a restore by another member leaves the pass to the one who has paid', async () => {
    const {phone} = await sarahHasPaid(os)
    phone.service.recover()
    const youssefs = await phone.start('youssef')
    await youssefs.restore()
    await youssefs.atRest()
    expect(youssefs.actions).toContainEqual(expect.objectContaining({message: 'bill_issue_no_subscription'}))
    expect([phone.granted('youssef'), unfinished()]).toEqual([[], ['216']])

    // It doesn't stand in his own way either.
    expect(await buyInStore(youssefs.store, {productId: '213'})).toEqual({status: 'ordered'})
    await until(() => phone.isServed('youssef'))

    await phone.start('sarah')
    await until(() => phone.isServed('sarah'))
    expect([phone.granted('sarah'), phone.granted('youssef')]).toEqual([['216'], ['213']])
  })

  test.each(['at once', 'after a restart'])('%s, a member who waits for a paid pass is sold no other', async when => {
    const {phone, app} = await sarahHasPaid(os)
    const now = when === 'at once' ? app : await phone.start()
    for (const productId of ['216', '213']) {
      expect(await buyInStore(now.store, {productId})).toEqual({status: 'dropped'})
      await now.atRest()
    }
    expect(await phone.paidBy('sarah')).toEqual(['216'])

    phone.service.recover()
    expect(await buyInStore(now.store, {productId: '214'})).toEqual({status: 'dropped'})
    await until(() => !unfinished().length)
    expect([await phone.paidBy('sarah'), phone.granted('sarah')]).toEqual([['216'], ['216']])
  })

  test('a restore brings the member the pass that waits, once', async () => {
    const {phone, app} = await sarahHasPaid(os)
    phone.service.recover()
    await app.restore()
    await until(() => !unfinished().length)
    await phone.start()
    expect(phone.granted('sarah')).toEqual(['216'])
  })

  test('a pass that the service refuses for good keeps the member from no other, and comes once people have helped', async () => {
    const {phone, app} = await sarahHasPaid(os)
    async function pressInVain() {
      expect(await buyInStore(app.store, {productId: '213'})).toEqual({status: 'dropped'})
      await app.atRest()
    }
    const answer = (error: string) => {
      for (const endpoint of VALIDATIONS) phone.service.failAlways(endpoint, {error})
    }
    answer('service_temporarily_unavailable')
    for (let press = 0; press < 5; press++) await pressInVain()
    answer('restore_error_wrong_status')
    while (!selectPassIsRefused(app.state)) await pressInVain()
    expect(app.actions).toContainEqual(displayError(PAID_REFUSED))

    const next = await phone.start()
    await until(() => selectPassIsRefused(next.state))
    await next.atRest()
    expect(next.actions.map(({type}) => type)).not.toContain(DisplayMessageTypes.SHOW_ERROR_MESSAGE)
    phone.service.recover()
    expect(await buyInStore(next.store, {productId: '213'})).toEqual({status: 'ordered'})
    await until(() => phone.granted('sarah').length)
    await phone.start()
    await until(() => phone.isServed('sarah'))
    expect(phone.granted('sarah')).toEqual(['213', '216'])
  })
})

test('a card takes no money while a pass waits that is paid in the store', async () => {
  const {phone, app} = await sarahHasPaid('android')
  device.storeBilling.leavesPaymentToApp({externalTransactionToken: 'token', products: [{id: '213', type: 'subs'}]})
  await until(() => !app.state.stripePaymentAlternativeBilling.externalTransactionToken)

  // The form may have been open before.
  app.dispatch(updateExternalTransactionToken('another'))
  const checkout = cardCheckout(app.store, {id: '213', type: 'subs', price: 19.99})
  await checkout.open()
  device.cardPayment.holds(TEST_CARDS.pays)
  expect(await checkout.pay('FR')).toEqual({problem: {key: 'paid_not_credited'}})
  checkout.close()
  expect(phone.service.world.money.intents.filter(({state}) => state !== 'open')).toEqual([])
})

test('while a pass is asked for again, packs are sold', async () => {
  const {phone, app} = await sarahHasPaid('android')
  phone.service.recover()
  const held = phone.service.hold(VALIDATIONS[0])
  await storeBilling.connect()
  await held.arrived
  expect(await buyInStore(app.store, {productId: 'boost_profile_2'})).toEqual({status: 'ordered'})
  await until(() => phone.granted('sarah').length)
  held.release()
  await until(() => phone.isServed('sarah'))
  expect(phone.granted('sarah')).toEqual(['216', 'boost_profile_2'])
})

test('the service is asked again by itself, after growing pauses', async () => {
  shortenWaits(pauseAfter(1))
  const phone = await aSharedPhone('android', 'sarah')
  const app = await phone.start()
  phone.service.failNext(VALIDATIONS[0], {drop: 'request'})
  await buyInStore(app.store, {productId: '216'})
  await until(() => phone.granted('sarah').length && !unfinished().length)
  expect(phone.service.requestsTo(VALIDATIONS[0])).toHaveLength(2)
  expect([1, 2, 3, 9].map(pauseAfter)).toEqual([5000, 15_000, 45_000, 600_000])
})

test('what the store account has already is told to the screen that offers to restore it', async () => {
  const phone = await aSharedPhone('android', 'sarah')
  const app = await phone.start()
  device.storeBilling.soldEarlier('216')
  const owned: string[] = []
  const stop = ownedItems.add(productId => owned.push(productId))
  expect(await buyInStore(app.store, {productId: '216'})).toMatchObject({status: 'failed'})
  stop()
  expect(owned).toEqual(['216'])
})
