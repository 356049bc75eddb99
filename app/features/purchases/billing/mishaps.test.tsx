/*
 * Plays long random sequences of purchases against a simulated phone and service, and compares
 * what members were granted with what they paid. The first test mixes store orders, card payments,
 * restores, restarts and changes of member, and settles the accounts only at the end, after the
 * faults are lifted. The second repeats one card payment until it works and checks the total after
 * each pack. Both draw their choices from `dice`, started with the same seed.
 */
import {isDeepStrictEqual} from 'node:util'
import {getCanExpressPay, updateExternalTransactionToken} from '#/core/store/actions/cardPayments'
import {updateStateRidezPlanForMan} from '#/core/store/actions/membership'
import {displaySuccess} from '#/core/store/actions/notices'
import {PATIENCE, until} from '#/core/testing/until'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {storeBilling} from '#/platform/payments/storeBilling'
import type {Fault} from '#/service/http/faults'
import {cardCheckout} from '../card/cardCheckout'
import {offersOfPlan} from './storeCatalogue'
import {aSharedPhone, clearPhone, isPass} from './testing/buyers'
import {buyInStore} from './useStorePurchase'

/** `SEED=123 npm test` repeats the random faults of a failed run. */
const SEED = Number(process.env.SEED) || Math.ceil(Math.random() * 1e9)
/**
 * Rounds per platform in the first test. The second buys half as many packs, 60.
 */
const PURCHASES = 120

const PACKS = ['boost_profile_2', 'boost_profile_5', 'back_profile_5', 'back_profile_10', 'super_invitation_5']
const PASSES = ['213', '214', '216', '223', '224']
const FAULTS: Fault[] = [
  {drop: 'request'},
  {drop: 'answer'},
  {status: 500},
  {error: 'error_try_again'},
  {delay: 30},
  {body: {}},
  {page: '<html>', status: 200},
  {status: 403},
  {status: 204},
  {drop: 'answer', status: 504, message: 'Endpoint request timed out'},
  {body: {CONTENT: [], errors: [{message: 'error_try_again'}]}},
  {message: 'error_try_again'},
]
const VALIDATIONS = [
  'POST /api/v4/appstore/product-verify/{{type}}',
  'POST /api/v3/googlePayCheck',
  'POST /api/bill.json',
  'POST /api/restore.json',
] as const
/**
 * Each step fails with a chance of 0.25 per attempt in the second test, so about 0.32 of the
 * attempts (0.75 to the fourth power) meet no fault at all.
 */
const CARD_STEPS = [
  'POST /api/v4/product-payment/create-intent',
  'POST /api/v4/product-payment/update-intent',
  'POST /card-provider/intents/{{id}}',
  'GET /card-provider/intents/{{id}}',
] as const

const idOf = ({id}: {id?: string | number}) => String(id)

/**
 * A repeatable replacement for `Math.random`. `Math.imul` and `>>> 0` keep the state an unsigned
 * 32-bit integer, so a roll is at least 0 and below 1. Seed 1 gives 1015568748, a roll of about
 * 0.236: `happens(0.3)` would be true, and `oneOf` with five items would take index 1.
 */
function dice(seed: number) {
  let state = seed
  function roll() {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
  return {
    happens: (chance: number) => roll() < chance,
    // A roll stays below 1, so the index is within any list that isn't empty.
    oneOf: <Item,>(items: readonly Item[]) => items[Math.floor(roll() * items.length)]!,
  }
}

afterEach(clearPhone)

test.each([
  ['android', 'youssef', 'sarah'],
  ['ios', 'sarah', 'youssef'],
] as const)(
  `%s, seed ${SEED}: whatever happens, each payment is credited once, to the member who paid, and no pass is paid while another waits`,
  async (os, owner, guest) => {
    const {happens, oneOf} = dice(SEED)
    const phone = await aSharedPhone(os, owner)
    const {service, start, granted, paidBy, owed, isServed} = phone
    phone.answers.isYes = () => happens(0.5)
    // Reads `member` when called, so it follows the changes of member further down.
    const hasPass = () => service.member(member).membership !== 'none'
    const cardPasses = () => service.world.money.intents.filter(({item, state}) => state === 'paid' && isPass(item))
    let member: string = owner
    let app = await start()

    async function payByCard() {
      const id = oneOf(happens(0.5) ? PASSES : PACKS)
      // Noted before the checkout opens. If a pass is still owed to the member, the number of
      // passes paid by card must not grow.
      const isOwed = isPass(id) && (await owed(member, isPass)) > 0
      const before = cardPasses().length
      app.dispatch(updateExternalTransactionToken('token'))
      const checkout = cardCheckout(app.store, {id, type: isPass(id) ? 'subs' : undefined, price: 4.99})
      await checkout.open()
      device.cardPayment.holds(TEST_CARDS.pays)
      await checkout.pay('FR')
      checkout.close()
      if (isOwed) expect(cardPasses()).toHaveLength(before)
    }

    // Kept before the spy replaces the method, otherwise the mock would call itself.
    const askPrices = storeBilling.getSubscriptions
    const prices = jest.spyOn(storeBilling, 'getSubscriptions').mockImplementation(async ids => {
      // Unequal delays let the prices of an earlier plan arrive after those of a later one.
      await new Promise(resolve => setTimeout(resolve, oneOf([0, 5, 20])))
      return askPrices(ids)
    })

    /** Switches between the plans, whose prices may come in any order. */
    async function comparePlans() {
      if (!app.state.offers.offers.length) app.dispatch(getCanExpressPay(os))
      await until(() => app.state.offers.offers.length)
      for (let look = 0; look < 4; look++) {
        app.dispatch(updateStateRidezPlanForMan(!app.state.offers.isRidezForMan))
        if (happens(0.5)) await new Promise(resolve => setTimeout(resolve, oneOf([0, 5, 20])))
      }
      // Outdated queries must have ended too, or a late answer could still replace the prices
      // after the comparison. `allSettled` also accepts queries that failed.
      await Promise.allSettled(prices.mock.results.map(({value}) => value))
      await until(() => !app.state.iapSubscription.isFetching)
      const {data, error} = app.state.iapSubscription
      if (!error) expect(data?.map(idOf)).toEqual(offersOfPlan(app.state).map(idOf))
    }

    for (let count = 0; count < PURCHASES; count++) {
      // A member with a pass can't buy another before it has run out.
      if (hasPass() && (await isServed(member))) service.member(member).membership = 'none'
      if (happens(0.2)) await comparePlans()
      if (happens(0.4)) for (const endpoint of VALIDATIONS) service.failNext(endpoint, oneOf(FAULTS))
      device.storeBilling.willAnswer(
        oneOf(['sells', 'sells', 'sells', 'sells', 'leaves pending', 'refuses', 'is cancelled']),
      )
      const order = {productId: oneOf(happens(0.2) ? PASSES : PACKS)}
      // Two presses start before either is awaited. The second must be dropped; with a single
      // press the check below has nothing to look at and passes.
      const presses = Array.from({length: happens(0.3) ? 2 : 1}, () => buyInStore(app.store, order))
      const outcomes = await Promise.all(presses)
      expect(outcomes.slice(1).every(({status}) => status === 'dropped')).toBe(true)

      if (happens(0.3)) device.storeBilling.pendingIsPaid()
      if (os === 'android' && happens(0.1)) await payByCard()
      if (happens(0.1)) device.storeBilling.fails(true)
      // A restore is only tried with a pass: the service would also give back one that this test has let run out.
      if (happens(0.1) && (hasPass() || (await owed(member, isPass).catch(() => 0)) > 0)) {
        await app.restore()
        await app.atRest()
        // A restore ends with a restart of the app, which then no longer asks for the restored pass.
        app = await start(member)
      }
      if (happens(0.1)) {
        // The store works again before the restart, and in half of the cases the other member
        // signs in, so orders left unfinished on the phone can meet someone who didn't buy them.
        device.storeBilling.fails(false)
        if (happens(0.5)) member = member === owner ? guest : owner
        app = await start(member)
      }
      // One round in ten goes on without waiting, so the next order can overlap with unfinished
      // work.
      if (happens(0.9)) await app.atRest()
      device.storeBilling.fails(false)
      if (happens(0.3)) await storeBilling.connect()
      // Otherwise unused faults remain and can hit a later round.
      if (happens(0.3)) service.recover()
    }

    service.recover()
    device.storeBilling.pendingIsPaid()
    // Both members sign in once more, because a purchase may be waiting for its own buyer.
    for (const last of [owner, guest]) {
      await start(last)
      await until(() => isServed(last))
    }
    for (const payer of [owner, guest]) {
      const byCard = service.world.money.intents.filter(
        intent => intent.state === 'paid' && intent.member === service.member(payer),
      )
      // Whole lists are compared, so a missing credit, a double one and one given to the wrong
      // member all show. A pack bought twice has to appear twice.
      expect(granted(payer)).toEqual([...(await paidBy(payer)), ...byCard.map(({item}) => item)].sort())
    }
    // Guards against a run in which hardly anything was sold: more than 12 purchases must be in
    // the store's history.
    expect((await storeBilling.getPurchaseHistory()).length).toBeGreaterThan(PURCHASES / 10)
    expect(phone.soldWhileOwed).toEqual([])
    expect(service.complaints).toEqual([])
  },
  3 * PATIENCE,
)

test(
  `seed ${SEED}: whatever happens, a member who presses "pay" until it works is charged once`,
  async () => {
    const {happens, oneOf} = dice(SEED)
    const {service, start, granted} = await aSharedPhone('android', 'youssef')
    let app = await start()
    // Drawn in advance, so the expected total is known after each pack.
    const wanted = Array.from({length: PURCHASES / 2}, () => oneOf(PACKS))

    async function openForm(id: string) {
      app.dispatch(updateExternalTransactionToken('token'))
      const checkout = cardCheckout(app.store, {id, price: 4.99})
      await checkout.open()
      return checkout
    }

    for (const [place, id] of wanted.entries()) {
      let checkout = await openForm(id)
      // Ends when a payment reports no problem, or when a success notice turns up after the form
      // was reopened. `splice(0)` empties the recorded actions, so an old notice can't end a later
      // round.
      while (true) {
        service.recover()
        for (const endpoint of CARD_STEPS) if (happens(0.25)) service.failAlways(endpoint, oneOf(FAULTS))
        device.cardPayment.holds(happens(0.4) ? TEST_CARDS.pays : oneOf(Object.values(TEST_CARDS)))
        // Sometimes presses twice at once. Only the first result is read; a second charge would
        // show up in the comparison of granted packs.
        const [{problem}] = await Promise.all([checkout.pay('FR'), happens(0.3) && checkout.pay('FR')])
        await app.atRest()
        if (!problem) break
        // Of the failed attempts, 60% are repeated in the same form, 20% after closing it and 20%
        // after restarting the app.
        if (happens(0.6)) continue
        if (happens(0.5)) checkout.close()
        else app = await start()
        await app.atRest()
        checkout = await openForm(id)
        // A member who reads that the payment went through after all doesn't pay again.
        if (app.actions.splice(0).some(action => isDeepStrictEqual(action, displaySuccess('payment_success')))) break
      }
      checkout.close()
      // With `place` 2, exactly the first three wanted packs must have been granted.
      expect(granted()).toEqual(wanted.slice(0, place + 1).sort())
    }
    expect(service.complaints).toEqual([])
  },
  3 * PATIENCE,
)
