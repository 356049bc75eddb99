/*
 * Follows a paid purchase that the service refuses, from the first refusal to the point where it
 * no longer keeps the member from buying. `sarahIsRefused` sets up a paid pass, 216, with a chosen
 * refusal and a clock that can be moved. The presses that follow ask for 213, so a second payment
 * shows up in `paidBy`. The state counts the refusals, and `isRefused` holds for the member's own
 * purchase from the fourth on.
 */
import {DisplayMessageTypes, displayError, PAID_NOT_CREDITED, PAID_REFUSED} from '#/core/store/actions/notices'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'
import {storeBilling} from '#/platform/payments/storeBilling'
import type {Fault} from '#/service/http/faults'
import {selectPassIsRefused, selectPassWaits} from './orderStates'
import {pauseAfter, REFUSALS_APART_MS} from './storePurchases'
import {aSharedPhone, clearPhone, sarahHasPaid} from './testing/buyers'
import {buyInStore} from './useStorePurchase'

/**
 * The same reason reaches the app in two shapes below, as a plain message and in the `errors` of a
 * reply, and both have to count as refusals.
 */
const WRONG = {message: 'restore_error_wrong_status'}

afterEach(clearPhone)

/** Sarah has paid, and the purchase is refused. `press` buys another pass, `wait` lets minutes go by. */
async function sarahIsRefused(os: 'android' | 'ios', refusal: Fault) {
  const {phone, app} = await sarahHasPaid(os, refusal)
  const {now} = Date
  let passed = 0
  // The clock keeps running and is merely shifted, so real waits such as those in `until` still
  // end.
  jest.spyOn(Date, 'now').mockImplementation(() => now() + passed)
  async function press({store, atRest}: typeof app) {
    const outcome = await buyInStore(store, {productId: '213'})
    // Lets the answer to this press be dealt with before the next one, or the refusals would not
    // be counted one by one.
    await atRest()
    return outcome
  }
  // Moves the clock by just the distance that two refusals need to be counted separately.
  return {phone, app, press, wait: () => (passed += REFUSALS_APART_MS)}
}

describe.each(['android', 'ios'] as const)('%s', os => {
  test('three impatient presses while the service still checks a payment open no second sheet', async () => {
    const {phone, app, press} = await sarahIsRefused(os, {error: 'Your payment is being checked.'})
    // No `wait` in between, so the three refusals don't add up. The pass still counts as waiting,
    // and none of the presses sells another.
    for (let count = 0; count < 3; count++) expect(await press(app)).toEqual({status: 'dropped'})
    expect([selectPassIsRefused(app.state), selectPassWaits(app.state)]).toEqual([false, true])
    phone.service.recover()
    expect(await press(app)).toEqual({status: 'dropped'})
    await until(() => phone.isServed('sarah'))
    expect([await phone.paidBy('sarah'), phone.granted('sarah')]).toEqual([['216'], ['216']])
  })

  test.each<Fault>([
    {status: 403},
    {status: 403, message: 'Forbidden'},
    {status: 404, body: {}},
    {status: 404, page: '<html>Not found</html>'},
  ])(
    'while purchases are refused without a reason (%j), nobody pays for a second pass, however long it takes',
    async fault => {
      const {phone, app, press, wait} = await sarahIsRefused(os, fault)
      // Six rounds, each far enough from the last, are more than the four refusals that would
      // release the member. If these answers counted, 213 would be sold within the loop.
      for (let count = 0; count < 6; count++) {
        wait()
        expect(await press(app)).toEqual({status: 'dropped'})
      }
      phone.service.recover()
      await press(app)
      await until(() => phone.isServed('sarah'))
      expect([await phone.paidBy('sarah'), phone.granted('sarah')]).toEqual([['216'], ['216']])
    },
  )

  test.each<{now: string; refusal: Fault; sold: string[]}>([
    {now: 'still', refusal: {message: WRONG.message}, sold: ['213', '216']},
    {now: 'no longer', refusal: {body: {CONTENT: [], errors: [WRONG]}}, sold: ['216']},
  ])('only refusals that are minutes apart count, and the pass is $now refused at the next press', async row => {
    const {refusal, sold} = row
    const {phone, app, press, wait} = await sarahIsRefused(os, refusal)
    // Ends once enough refusals are counted. Until then each press must be dropped.
    while (!selectPassIsRefused(app.state)) {
      wait()
      expect(await press(app)).toEqual({status: 'dropped'})
    }
    expect(app.actions).toContainEqual(displayError(PAID_REFUSED))

    // The count has to outlive a restart, and the start must not show the error again.
    const next = await phone.start()
    await until(() => selectPassIsRefused(next.state))
    await next.atRest()
    expect(next.actions.map(({type}) => type)).not.toContain(DisplayMessageTypes.SHOW_ERROR_MESSAGE)
    // In this row the service works before the press, which gets 216 credited and sells nothing.
    // In the other it still refuses 216, so 213 is sold.
    if (sold.length === 1) phone.service.recover()
    // The service accepts the new pass.
    else
      jest.spyOn(storeBilling, 'requestSubscription').mockImplementationOnce(order => {
        // Recovers when the order is already on its way to the store. Any earlier, 216 would be
        // credited and the press dropped.
        phone.service.recover()
        // The replacement is good for one call, so this one reaches the real method and doesn't
        // loop.
        return storeBilling.requestSubscription(order)
      })
    await press(next)
    await until(() => phone.granted('sarah').length)
    await phone.start()
    await until(() => phone.isServed('sarah'))
    expect([await phone.paidBy('sarah'), phone.granted('sarah')]).toEqual([sold, sold])
  })
})

test('an iPhone’s receipt that is older than the purchase counts as no refusal, and the new one is sent by itself', async () => {
  shortenWaits(pauseAfter(1), 100)
  const phone = await aSharedPhone('ios', 'sarah')
  // Taken before the spy is set, because the replacement passes on what the real method reports.
  const {onPurchase} = storeBilling
  const old = {transactionReceipt: btoa('{}'), isReceiptOld: true}
  jest.spyOn(storeBilling, 'onPurchase').mockImplementation(hear => onPurchase(sold => hear({...sold, ...old})))
  const app = await phone.start()
  await buyInStore(app.store, {productId: '216'})
  await until(() => selectPassWaits(app.state))
  // The request was made, but its failure isn't held against the purchase: still waiting, with no
  // refusals.
  expect(Object.values(app.state.paidPurchases)).toEqual([expect.objectContaining({stage: 'waiting', refusals: 0})])
  expect(app.actions).toContainEqual(displayError(PAID_NOT_CREDITED))
  await until(() => phone.isServed('sarah'))
  expect(phone.granted('sarah')).toEqual(['216'])
})

test('a member whose paid pack is refused reads why, and then that the payment has arrived and is being followed up', async () => {
  shortenWaits(pauseAfter(1))
  // Karim has a pass, which doesn't matter here: `objectionTo` lets packs through without asking
  // for the profile.
  const phone = await aSharedPhone('android', 'karim')
  const app = await phone.start()
  phone.service.failAlways('POST /api/v4/appstore/product-verify/{{type}}', {error: 'cannot_retrieve_receipt'})
  const errors = () =>
    app.actions.filter(({type}) => type === DisplayMessageTypes.SHOW_ERROR_MESSAGE) as ReturnType<typeof displayError>[]
  expect(await buyInStore(app.store, {productId: 'boost_profile_5'})).toEqual({status: 'ordered'})
  // The first error gives the service's reason, the second comes with the repeated request.
  await until(() => errors().length === 2)
  // Another press asks the service once more, and sells nothing.
  expect(await buyInStore(app.store, {productId: 'boost_profile_5'})).toEqual({status: 'dropped'})
  await until(() => errors().length === 3)
  expect(errors().map(({message}) => message)).toEqual([
    'cannot_retrieve_receipt',
    PAID_NOT_CREDITED,
    PAID_NOT_CREDITED,
  ])
})
