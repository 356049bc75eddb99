/*
 * Checks that a declined card payment, once its form is closed, doesn't block a store purchase of
 * another pass, however the service answers the cancellation.
 */
import {updateExternalTransactionToken} from '#/core/store/actions/cardPayments'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import type {Fault} from '#/service/http/faults'
import {aSharedPhone, clearPhone} from '../billing/testing/buyers'
import {buyInStore} from '../billing/useStorePurchase'
import {cardCheckout} from './cardCheckout'

afterEach(clearPhone)

test.each<Fault>([
  {body: {success: {message: 'settings_updated'}}},
  {status: 204},
  {body: {CONTENT: [], errors: [{message: 'error_try_again'}]}},
  {message: 'error_try_again'},
])('a declined card keeps no other pass from being sold if the service answers its end with %j', async fault => {
  const phone = await aSharedPhone('android', 'sarah')
  const app = await phone.start()
  app.dispatch(updateExternalTransactionToken('token'))
  const checkout = cardCheckout(app.store, {id: '213', type: 'subs', price: 19.99})
  await checkout.open()
  // The first update comes from pay, before the card is confirmed, and must get through for the
  // decline to happen. The next one reports the failure and meets the fault.
  phone.service.failNext('POST /api/v4/payment/update', {})
  phone.service.failAlways('POST /api/v4/payment/update', fault)
  device.cardPayment.holds(TEST_CARDS.isDeclined)
  expect(await checkout.pay('FR')).toMatchObject({isDeclined: true})
  // Resets the external transaction token; while it is set, followUp reports a kept payment as
  // open.
  checkout.close()
  expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'ordered'})
})
