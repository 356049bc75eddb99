/*
 * Runs purchases against a simulated store and service, to make sure that a payment is credited
 * once, to the right member, and that nobody pays for a second pass unawares. A test starts the
 * app for a member on a phone that others may use too, steers the store through
 * `device.storeBilling` and the service through `phone.service`, and presses with `buyInStore`. It
 * then compares what the service has granted, what the store still holds as unfinished and which
 * dialogs were shown. Crediting goes on after a press has been answered, so `until` or `atRest`
 * has to come before expectations about it. `clearPhone` resets the shared phone between tests.
 */
import {endAccount} from '#/app/navigation/signOut'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {updateExternalTransactionToken} from '#/core/store/actions/cardPayments'
import {displayError, displayTryAgain} from '#/core/store/actions/notices'
import {setPaidPurchase} from '#/core/store/actions/purchases'
import {logoutSuccess, updateSharedInfo} from '#/core/store/actions/session'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {storeBilling} from '#/platform/payments/storeBilling'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import type {Fault} from '#/service/http/faults'
import {cardCheckout} from '../card/cardCheckout'
import {selectPassIsAwaited} from './orderStates'
import {pauseAfter} from './storePurchases'
import {aSharedPhone, clearPhone, sarahHasPaid, VALIDATIONS} from './testing/buyers'
import {buyInStore} from './useStorePurchase'

/**
 * Both are made to fail together in the row that expects a reason, so the restore is refused
 * whichever of the two it uses.
 */
const RESTORATIONS = [VALIDATIONS[0], 'POST /api/restore.json'] as const
/**
 * Packs are validated at an endpoint of their own, so a test can fail or hold it while passes are
 * still credited, and the other way round.
 */
const PACK_VALIDATION = 'POST /api/v4/appstore/product-verify/{{type}}'
const SYSTEMS = ['android', 'ios'] as const

afterEach(clearPhone)

/**
 * A purchase that is paid but not credited stays in this list, and leaves it once it has been
 * credited. An empty list can therefore also mean that nothing was sold, which is why some tests
 * check `paidBy` or `granted` as well.
 */
const unfinished = () => device.storeBilling.unfinished().map(({productId}) => productId)

type SharedPhone = Awaited<ReturnType<typeof aSharedPhone>>

/**
 * Closes the account at the service and then ends the session on the phone. The store isn't
 * touched: a purchase that was unfinished before is still unfinished afterwards, and the next
 * member to sign in finds it there.
 */
async function sarahDeletesHerAccount(phone: SharedPhone, app: Awaited<ReturnType<SharedPhone['start']>>) {
  phone.service.member('sarah').closed = 'deleted'
  await keyValueStore.setItem('closingAccount', 'deleted')
  await endAccount(app.dispatch)
}

describe.each(SYSTEMS)('%s', os => {
  test('a restore by another member leaves the pass to the one who has paid', async () => {
    const {phone} = await sarahHasPaid(os)
    // The service has to work again before he restores. Otherwise an empty list of grants would
    // only show that it was down.
    phone.service.recover()
    const youssefs = await phone.start('youssef')
    await youssefs.restore()
    await youssefs.atRest()
    expect(youssefs.actions).toContainEqual(expect.objectContaining({message: 'bill_issue_no_subscription'}))
    // 216 must stay unfinished: if his restore finished it, the store would have nothing left to
    // report when Sarah comes back.
    expect([phone.granted('youssef'), unfinished()]).toEqual([[], ['216']])

    // Her pass doesn't keep him from buying one himself.
    expect(await buyInStore(youssefs.store, {productId: '213'})).toEqual({status: 'ordered'})
    await until(() => phone.isServed('youssef'))

    await phone.start('sarah')
    // Starting the app is enough for her. She neither presses nor restores.
    await until(() => phone.isServed('sarah'))
    expect([phone.granted('sarah'), phone.granted('youssef')]).toEqual([['216'], ['213']])
  })

  // The last two columns belong together: with an error the restore grants nothing, without one it
  // grants 216.
  test.each([
    ['the account', 'gets the pass', undefined, ['216']],
    ['the account', 'reads why not', 'error_payment_untrust_call', []],
    ['the account and the app', 'gets the pass', undefined, ['216']],
  ])('whoever deletes %s and comes back restores the old pass, and %s', async (deleted, _, error, granted) => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    await buyInStore(app.store, {productId: '216'})
    await until(() => phone.isServed('sarah'))
    await app.atRest()
    await sarahDeletesHerAccount(phone, app)
    // Clearing the storage stands for deleting the app. Whatever the phone had noted about the
    // buyer is gone, so the pass has to be recognised without it.
    if (deleted.includes('app')) await keyValueStore.multiRemove(await keyValueStore.getAllKeys())

    // Back with a new number.
    const again = await phone.start('youssef')
    // The store account still has 216, so nothing is sold. The dialog is the one for the member's
    // own pass, although the account is a new one.
    expect((await buyInStore(again.store, {productId: '216'})).status).toBe('failed')
    expect(phone.said).toEqual(['own pass'])
    if (error) for (const endpoint of RESTORATIONS) phone.service.failAlways(endpoint, {error})
    await again.restore()
    await again.atRest()
    expect(phone.granted('youssef')).toEqual(granted)
    // Without a grant the pass has no new owner, so the check with a third member below would mean
    // nothing.
    if (error) return expect(again.actions).toContainEqual(displayError(error))

    // The pass belongs to the new account, and to nobody else on this phone.
    const another = await phone.start('karim')
    await another.restore()
    expect(another.actions).toContainEqual(displayError('bill_issue_no_subscription'))
  })

  test('a pass that wasn’t credited before its buyer deleted the account is given only to a member who asks', async () => {
    const {phone, app} = await sarahHasPaid(os)
    await sarahDeletesHerAccount(phone, app)
    phone.service.recover()
    const again = await phone.start('youssef')
    await again.atRest()
    // The service works again, and still the start alone gives him nothing: the purchase was made
    // by an account that isn't his.
    expect([phone.granted('youssef'), unfinished()]).toEqual([[], ['216']])
    // The press counts as asking. It is dropped because the waiting 216 is credited in place of a
    // new sale, and so the store's list becomes empty.
    expect(await buyInStore(again.store, {productId: '216'})).toEqual({status: 'dropped'})
    await until(() => !unfinished().length)
    expect(phone.granted('youssef')).toEqual(['216'])

    // She opens the old account again.
    const {id, puk} = phone.service.member('sarah')
    // Signs in to the closed account with the id and puk that the service still has for it.
    await VelunoraClient.getInstance().deeplinkSignIn(id, puk, true)
    const back = await phone.start()
    // The pass that went to the new account must not get in her way. What she buys now is granted
    // to her old account.
    await buyInStore(back.store, {productId: 'boost_profile_2'})
    await until(() => phone.granted('sarah').length)
  })

  test('a pack that wasn’t credited before its buyer deleted the account and the app is given to them at the next press', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    // The request is lost on its way, so the pack is paid while the service knows nothing about
    // it.
    phone.service.failAlways(PACK_VALIDATION, {drop: 'request'})
    await buyInStore(app.store, {productId: 'boost_profile_2'})
    await app.atRest()
    await sarahDeletesHerAccount(phone, app)
    // With the storage empty, the store's unfinished purchase is the one trace of the pack left on
    // the phone.
    await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
    phone.service.recover()
    const again = await phone.start('youssef')
    await again.atRest()
    expect([phone.granted('youssef'), unfinished()]).toEqual([[], ['boost_profile_2']])
    // The same pack has to be pressed for. As with passes, the press sells nothing and gets the
    // waiting one credited.
    expect(await buyInStore(again.store, {productId: 'boost_profile_2'})).toEqual({status: 'dropped'})
    await until(() => !unfinished().length)
    expect(phone.granted('youssef')).toEqual(['boost_profile_2'])
  })

  test('whoever deletes the account while a payment is awaited is asked before they pay for another pass', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    device.storeBilling.willAnswer('leaves pending')
    await buyInStore(app.store, {productId: '216'})
    // From here on a sheet would sell at once. The empty list of unfinished purchases below thus
    // proves that none was opened, not that the store was still leaving payments pending.
    device.storeBilling.willAnswer('sells')
    await sarahDeletesHerAccount(phone, app)
    const again = await phone.start('youssef')
    expect(await buyInStore(again.store, {productId: '213'})).toEqual({status: 'dropped'})
    // "pending" was shown after the order of 216, "pending too" is the question before 213. The
    // answer is no unless a test sets `isYes`, so the press is dropped.
    expect([phone.said, unfinished()]).toEqual([['pending', 'pending too'], []])
    // The payment is not said to be theirs: they may be another member.
    expect(selectPassIsAwaited(again.state)).toBe(false)
  })

  test('whoever deletes the account while its pass runs is asked before they pay for a different one', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    await buyInStore(app.store, {productId: '216'})
    await until(() => phone.isServed('sarah'))
    await app.atRest()
    await sarahDeletesHerAccount(phone, app)
    const {store} = await phone.start('youssef')
    // A different pass could really be sold here, and both would then be charged. That is why the
    // question comes before the sheet, and a no ends the press.
    expect(await buyInStore(store, {productId: '213'})).toEqual({status: 'dropped'})
    expect(phone.said).toEqual(['own pass too'])
    // The same press with a yes goes through, so the dialog warns but doesn't forbid.
    phone.answers.isYes = () => true
    expect(await buyInStore(store, {productId: '213'})).toEqual({status: 'ordered'})
  })

  test.each(['at once', 'after a restart'])('%s, a member who waits for a paid pass is sold no other', async when => {
    const {phone, app} = await sarahHasPaid(os)
    const now = when === 'at once' ? app : await phone.start()
    // 216 is the pass already paid, 213 a different one. Both must be dropped, since any two
    // passes serve the same need.
    for (const productId of ['216', '213']) {
      expect(await buyInStore(now.store, {productId})).toEqual({status: 'dropped'})
      await now.atRest()
    }
    expect(await phone.paidBy('sarah')).toEqual(['216'])

    phone.service.recover()
    // 214 isn't bought either, though the service works again: the press is used to have 216
    // credited, and the payments stay at one.
    expect(await buyInStore(now.store, {productId: '214'})).toEqual({status: 'dropped'})
    await until(() => !unfinished().length)
    expect([await phone.paidBy('sarah'), phone.granted('sarah')]).toEqual([['216'], ['216']])
  })

  test('a restore credits a paid pass that is still missing, and only once', async () => {
    const {phone, app} = await sarahHasPaid(os)
    phone.service.recover()
    await app.restore()
    await until(() => !unfinished().length)
    // One more start gives the app another chance to send the purchase. A second grant would show
    // in the list below.
    await phone.start()
    expect(phone.granted('sarah')).toEqual(['216'])
  })

  test('a member with a pass can’t buy another one before the profile has loaded', async () => {
    const phone = await aSharedPhone(os, 'karim')
    const app = await phone.start()
    // Holding the reply keeps the press waiting at the point where it isn't known yet whether he
    // has a pass.
    const profile = phone.service.hold('GET /api/v4/profile/{{uuid}}')
    const press = buyInStore(app.store, {productId: '216'})
    await profile.arrived
    // Checked while the reply is held: the sheet must not open before the service has answered.
    expect(device.storeBilling.unfinished()).toEqual([])
    profile.release()
    expect(await press).toEqual({status: 'dropped'})
    expect(app.actions).toContainEqual(displayError('active_abon_already_exist'))
    // Paying by card has to meet the same objection, or it would be a way round the check in the
    // store.
    const checkout = cardCheckout(app.store, {id: '216', type: 'subs', price: 59.99})
    expect(await checkout.pay('FR')).toEqual({problem: {key: 'active_abon_already_exist'}})
    expect([unfinished(), phone.granted('karim')]).toEqual([[], []])
  })

  // The first fault is a failed request, the second a reply without a member. `hasPass` returns
  // undefined for such a reply, and `objectionTo` turns that into `TRY_AGAIN` instead of taking it
  // for "no pass".
  test.each<Fault>([{status: 503}, {body: {}}])(
    'a member whose profile can’t be read (%j) can’t buy a second pass',
    async fault => {
      const phone = await aSharedPhone(os, 'karim')
      const app = await phone.start()
      // It has to fail for good: the profile is asked for twice, so a single failure would be made
      // up for by the second request.
      phone.service.failAlways('GET /api/v4/profile/{{uuid}}', fault)
      expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'dropped'})
      expect(app.actions).toContainEqual(displayTryAgain())
    },
  )

  test('a pass is sold even if the service was out of reach for a moment', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    // One lost request, the counterpart of the test above: the second attempt gets through and the
    // pass is sold.
    phone.service.failNext('GET /api/v4/profile/{{uuid}}', {drop: 'request'})
    expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'ordered'})
  })

  test.each(['216', 'boost_profile_2'])(
    'a member who signs out before the sheet for %s opens is not charged',
    async productId => {
      const phone = await aSharedPhone(os, 'sarah')
      const app = await phone.start()
      // `answer` gets its real function when the store is asked. Until then the press hasn't come
      // far enough for the sign-out to fall in the middle of it.
      let answer = () => {}
      const question = jest
        .spyOn(storeBilling, 'getUnfinished')
        .mockImplementationOnce(() => new Promise(resolve => (answer = () => resolve([]))))
      const press = buyInStore(app.store, {productId})
      await until(() => question.mock.calls.length)
      // The sign-out comes before the store's answer, so the press goes on with nobody signed in
      // and has to notice that by itself.
      app.dispatch(logoutSuccess())
      answer()
      expect(await press).toEqual({status: 'dropped'})
      // The held question was for one call. This press gets the store's normal answer and must be
      // dropped all the same.
      expect(await buyInStore(app.store, {productId})).toEqual({status: 'dropped'})
      expect(unfinished()).toEqual([])
    },
  )

  test('a member whose payment is awaited is told so, and pays for a second pass only after confirming', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    device.storeBilling.willAnswer('leaves pending')
    // An awaited payment counts as ordered too. What sets it apart is the state, where the pass is
    // listed as awaited.
    expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'ordered'})
    device.storeBilling.willAnswer('sells')
    await until(() => selectPassIsAwaited(app.state))

    // The new start has to find out about the awaited payment again, before any press.
    const next = await phone.start()
    await until(() => selectPassIsAwaited(next.state))
    await next.restore()
    const buy = (productId: string) => buyInStore(next.store, {productId})
    // Both presses end without a sale, but with different questions. The four dialogs come from
    // the first order, the restore, the press for 216 and the press for 213. The third is "pending
    // too" on iOS, where the same item could be charged twice.
    expect([await buy('216'), await buy('213')]).toEqual([{status: 'dropped'}, {status: 'dropped'}])
    // Google Play sells the same item only once.
    expect(phone.said).toEqual(['pending', 'pending', os === 'ios' ? 'pending too' : 'pending', 'pending too'])
    expect(unfinished()).toEqual([])

    phone.answers.isYes = () => true
    expect(await buy('213')).toEqual({status: 'ordered'})
    // The first payment arrives after the second pass was bought. Both were paid for, so both must
    // be granted, and nothing may be listed as awaited any longer.
    device.storeBilling.pendingIsPaid()
    await until(() => phone.isServed('sarah'))
    await until(() => !selectPassIsAwaited(next.state))
    expect(phone.granted('sarah')).toEqual(['213', '216'])
  })

  test('a payment that is awaited isn’t taken for that of the member who signs in meanwhile', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    device.storeBilling.willAnswer('leaves pending')
    await buyInStore(app.store, {productId: '216'})
    device.storeBilling.willAnswer('sells')
    await until(() => selectPassIsAwaited(app.state))
    // Kept before the spy replaces it, so that the replacement can still ask the store.
    const {getUnfinished} = storeBilling
    jest.spyOn(storeBilling, 'getUnfinished').mockImplementationOnce(async () => {
      // The sales are read while Sarah is signed in and handed over when Youssef is. Code that
      // looks up the member after the answer would put her payment down to him.
      const sales = await getUnfinished()
      app.dispatch(logoutSuccess())
      app.dispatch(updateSharedInfo({uuid: phone.service.member('youssef').id}))
      return sales
    })
    await buyInStore(app.store, {productId: '213'})
    expect(selectPassIsAwaited(app.state)).toBe(false)
  })

  test('a payment that has failed is no longer awaited', async () => {
    const phone = await aSharedPhone(os, 'sarah')
    const app = await phone.start()
    device.storeBilling.willAnswer('leaves pending')
    await buyInStore(app.store, {productId: '216'})
    await until(() => selectPassIsAwaited(app.state))
    // The store gives the payment up. The next press must learn this from the store rather than
    // trust the state, which still lists the pass as awaited.
    device.storeBilling.pendingIsDropped()
    device.storeBilling.willAnswer('sells')
    expect(await buyInStore(app.store, {productId: '213'})).toEqual({status: 'ordered'})
    // The one "pending" is from the first order: 213 was sold without a question.
    expect([phone.said, selectPassIsAwaited(app.state)]).toEqual([['pending'], false])
  })
})

test('a card is not charged while a pass paid in the store is not credited yet', async () => {
  const {phone, app} = await sarahHasPaid('android')
  // The store leaves the payment to the app and hands over a token for it. The token has to vanish
  // from the state again, because 216 is paid and not credited.
  device.storeBilling.leavesPaymentToApp({externalTransactionToken: 'token', products: [{id: '213', type: 'subs'}]})
  await until(() => !app.state.stripePaymentAlternativeBilling.externalTransactionToken)

  // The form may have been open before.
  app.dispatch(updateExternalTransactionToken('another'))
  const checkout = cardCheckout(app.store, {id: '213', type: 'subs', price: 19.99})
  await checkout.open()
  // The card would pay, so the problem returned below can only come from the check before the
  // payment.
  device.cardPayment.holds(TEST_CARDS.pays)
  expect(await checkout.pay('FR')).toEqual({problem: {key: 'paid_not_credited'}})
  checkout.close()
  // An intent may have been created when the form opened. None may have got beyond "open".
  expect(phone.service.world.money.intents.filter(({state}) => state !== 'open')).toEqual([])
})

test.each([
  {paid: 'boost_profile_2', wanted: '216', endpoint: PACK_VALIDATION},
  {paid: '216', wanted: 'boost_profile_2', endpoint: VALIDATIONS[0]},
] as const)('$wanted can be bought while the service is asked again for $paid', async ({paid, wanted, endpoint}) => {
  const phone = await aSharedPhone('android', 'sarah')
  const app = await phone.start()
  phone.service.failNext(endpoint, {drop: 'request'})
  await buyInStore(app.store, {productId: paid})
  // `tries` shows that the first request has been made and lost. Without this wait, the hold below
  // could catch the first request instead of the repeated one.
  await until(() => Object.values(app.state.paidPurchases)[0]?.tries)
  // Set before `connect`, which makes the app ask again, so that the repeated request is sure to
  // be caught.
  const held = phone.service.hold(endpoint)
  await storeBilling.connect()
  await held.arrived
  expect(await buyInStore(app.store, {productId: wanted})).toEqual({status: 'ordered'})
  // The request for the paid item is still held, so the first grant has to be the wanted one.
  await until(() => phone.granted('sarah').length)
  held.release()
  await until(() => phone.isServed('sarah'))
  // The same list fits both rows, although the items are credited in opposite order.
  expect(phone.granted('sarah')).toEqual(['216', 'boost_profile_2'])
})

test('the service is asked again by itself, after growing pauses', async () => {
  shortenWaits(pauseAfter(1))
  const phone = await aSharedPhone('android', 'sarah')
  const app = await phone.start()
  phone.service.failNext(VALIDATIONS[0], {drop: 'request'})
  await buyInStore(app.store, {productId: '216'})
  await until(() => phone.granted('sarah').length && !unfinished().length)
  // The lost request and one repetition. No press or restart was needed in between.
  expect(phone.service.requestsTo(VALIDATIONS[0])).toHaveLength(2)
  // The pause starts at 5 seconds and triples: 5000, 15,000, 45,000. The ninth would be 5000 ×
  // 6561, about nine hours, and is cut to ten minutes.
  expect([1, 2, 3, 9].map(pauseAfter)).toEqual([5000, 15_000, 45_000, 600_000])
})

test('the dialog about an item that the store account already has says whose it is, and how far it has come', async () => {
  const phone = await aSharedPhone('android', 'sarah')
  const app = await phone.start()
  // The store account has 213 although nobody has ordered it in this app, so the phone has no
  // record of a buyer.
  device.storeBilling.soldEarlier('213')
  phone.service.failAlways(PACK_VALIDATION, {error: 'error_payment_untrust_call'})
  const order = async ({store}: typeof app, productId: string) => (await buyInStore(store, {productId})).status
  expect([await order(app, '213'), await order(app, 'boost_profile_2')]).toEqual(['failed', 'ordered'])
  await app.atRest()
  const [pack] = Object.values(app.state.paidPurchases)
  // Sets the count directly instead of waiting for refusals that are minutes apart. Four is where
  // a member's own purchase starts to count as refused; with three the dialog would not be
  // "refused".
  app.dispatch(setPaidPurchase(pack!.purchase.transactionId!, {...pack!, refusals: 4}))
  expect([await order(app, 'boost_profile_2'), phone.said]).toEqual(['failed', ['own pass', 'refused']])
  expect(await order(app, '216')).toBe('ordered')
  await until(() => phone.granted('sarah').includes('216'))

  const youssefs = await phone.start('youssef')
  expect([await order(youssefs, 'boost_profile_2'), await order(youssefs, '216')]).toEqual(['failed', 'failed'])
  // Leaves out Sarah's two dialogs. The same store items are now described as another member's,
  // because Youssef is signed in.
  expect(phone.said.slice(2)).toEqual(['pack of another', 'pass of another'])
})
