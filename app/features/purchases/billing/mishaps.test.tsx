import {isDeepStrictEqual} from 'node:util'
import {cleanup, renderHook} from '@testing-library/react'
import {Provider} from 'react-redux'
import {writeKeys} from '#/core/api/deviceKeys'
import {displaySuccess} from '#/core/store/actions/notices'
import {updateExternalTransactionToken} from '#/core/store/actions/payments'
import {type RunningClient, startClient} from '#/core/testing/client'
import {sessionOf} from '#/core/testing/device'
import {PATIENCE, until} from '#/core/testing/until'
import {poseAs} from '#/platform/device'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {storeBilling} from '#/platform/payments/storeBilling'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import type {Fault} from '#/service/http/faults'
import {aService, stopServices} from '#/service/testing'
import {cardCheckout} from '../card/cardCheckout'
import {useBilling} from './useBilling'
import {buyInStore} from './useStorePurchase'

/** `SEED=123 npm test` brings the mishaps of a run that failed. */
const SEED = Number(process.env.SEED) || Math.ceil(Math.random() * 1e9)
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
]
const VALIDATIONS = [
  'POST /api/v4/appstore/product-verify/{{type}}',
  'POST /api/v3/googlePayCheck',
  'POST /api/bill.json',
] as const
const CARD_STEPS = [
  'POST /api/v4/product-payment/create-intent',
  'POST /api/v4/product-payment/update-intent',
  'POST /card-provider/intents/{{id}}',
  'GET /card-provider/intents/{{id}}',
] as const

function dice(seed: number) {
  let state = seed
  function roll() {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
  return {
    happens: (chance: number) => roll() < chance,
    oneOf: <Item,>(items: readonly Item[]) => items[Math.floor(roll() * items.length)]!,
  }
}

let client: RunningClient | undefined

async function turnOff() {
  cleanup()
  await client?.close()
  await storeBilling.endConnection()
  client = undefined
}

/** A phone with the real effects and billing, and a service of its own that notes what it grants to whom. */
async function aBuyer(os: 'android' | 'ios', handle: string) {
  poseAs({os})
  const service = await aService()
  const environment = service.environment()
  const grants = jest.spyOn(service.world.money, 'grant')

  async function start(as = handle) {
    await turnOff()
    await writeKeys(keyValueStore, {envSet: JSON.stringify(environment), ...sessionOf(service, as)})
    const started = startClient({environment, storage: keyValueStore})
    client = started
    const {result: open} = renderHook(useBilling, {wrapper: props => <Provider store={started.store} {...props} />})
    await until(() => started.state.sharedInfo.uuid)
    await open.current()
    return started
  }

  const granted = (to = handle) =>
    grants.mock.calls.flatMap(([member, item]) => (member === service.member(to) ? [item] : [])).sort()
  return {service, start, granted}
}

beforeEach(() => {
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
  // The browser's stand-in reports every cut line on the console.
  jest.spyOn(console, 'error').mockImplementation(() => {})
})

afterEach(async () => {
  await turnOff()
  await stopServices()
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  device.storeBilling.forgets()
  jest.restoreAllMocks()
})

test.each([
  ['android', 'youssef'],
  ['ios', 'sarah'],
] as const)(
  `%s, seed ${SEED}: whatever happens, what is paid in the store is credited once and finished, and nothing else`,
  async (os, handle) => {
    const {happens, oneOf} = dice(SEED)
    const {service, start, granted} = await aBuyer(os, handle)
    let app = await start()

    for (let count = 0; count < PURCHASES; count++) {
      if (happens(0.4)) for (const endpoint of VALIDATIONS) service.failNext(endpoint, oneOf(FAULTS))
      device.storeBilling.willAnswer(
        oneOf(['sells', 'sells', 'sells', 'sells', 'leaves pending', 'refuses', 'is cancelled']),
      )
      const order = {productId: oneOf(happens(0.1) ? PASSES : PACKS)}
      const presses = Array.from({length: happens(0.3) ? 2 : 1}, () => buyInStore(app.store, order))
      const outcomes = await Promise.all(presses)
      expect(outcomes.slice(1).every(({status}) => status === 'dropped')).toBe(true)

      if (happens(0.1)) device.storeBilling.fails(true)
      if (happens(0.3)) device.storeBilling.pendingIsPaid()
      if (happens(0.08)) {
        device.storeBilling.fails(false)
        // What the one has paid must not go to the other.
        if (happens(0.4)) await (await start('karim')).atRest()
        app = await start()
      }
      if (happens(0.9)) await app.atRest()
      device.storeBilling.fails(false)
      if (happens(0.3)) await storeBilling.connect()
      if (happens(0.3)) service.recover()
    }

    service.recover()
    device.storeBilling.pendingIsPaid()
    await start()
    await until(() => !device.storeBilling.unfinished().length)
    const paid = (await storeBilling.getPurchaseHistory()).map(({productId}) => productId).sort()
    expect(paid.length).toBeGreaterThan(PURCHASES / 10)
    expect(granted()).toEqual(paid)
    expect(granted('karim')).toEqual([])
    expect(service.complaints).toEqual([])
  },
  3 * PATIENCE,
)

test(
  `seed ${SEED}: whatever happens, a member who presses "pay" until it works is charged once`,
  async () => {
    const {happens, oneOf} = dice(SEED)
    const {service, start, granted} = await aBuyer('android', 'youssef')
    let app = await start()
    const wanted = Array.from({length: PURCHASES / 2}, () => oneOf(PACKS))

    async function openForm(id: string) {
      app.dispatch(updateExternalTransactionToken('token'))
      const checkout = cardCheckout(app.store, {id, price: 4.99})
      await checkout.open()
      return checkout
    }

    for (const [place, id] of wanted.entries()) {
      let checkout = await openForm(id)
      while (true) {
        service.recover()
        for (const endpoint of CARD_STEPS) if (happens(0.25)) service.failAlways(endpoint, oneOf(FAULTS))
        device.cardPayment.holds(happens(0.4) ? TEST_CARDS.pays : oneOf(Object.values(TEST_CARDS)))
        const [{problem}] = await Promise.all([checkout.pay('FR'), happens(0.3) && checkout.pay('FR')])
        await app.atRest()
        if (!problem) break
        if (happens(0.6)) continue
        if (happens(0.5)) checkout.close()
        else app = await start()
        await app.atRest()
        checkout = await openForm(id)
        // A member who reads that the payment went through after all doesn't pay again.
        if (app.actions.splice(0).some(action => isDeepStrictEqual(action, displaySuccess('payment_success')))) break
      }
      checkout.close()
      expect(granted()).toEqual(wanted.slice(0, place + 1).sort())
    }
    expect(service.complaints).toEqual([])
  },
  3 * PATIENCE,
)
