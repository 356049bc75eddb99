/*
 * Lets changes overlap on the one stored list: without the queue they would read the same old list
 * and overwrite each other.
 */
import {deferredOrders, forgetDeferred, noteDeferred} from './deferredOrders'

test('orders that change at the same time are all kept, until each is paid', async () => {
  await Promise.all(['41', '42', '43'].map(productId => noteDeferred({productId, accountToken: ''})))
  await Promise.all([forgetDeferred('42'), noteDeferred({productId: '44', accountToken: ''})])
  expect((await deferredOrders()).map(({productId}) => productId)).toEqual(['41', '43', '44'])
})
