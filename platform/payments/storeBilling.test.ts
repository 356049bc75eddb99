/*
 * Runs the simulated store through its purchase cycle, once as Android and once as iOS. Sales and
 * the planned answer are kept in the simulated device, not in a listener, so each test sets them
 * through `device.storeBilling` and then acts through `storeBilling` as the app would. Listeners
 * are added before `connect`, because unfinished purchases are told only to those already
 * listening.
 */
import {packs, plans} from '#/service/world/catalogue'
import {poseAs} from '../device'
import {type StorePurchase, storeBilling} from './storeBilling'

const boosts = {productId: 'boost_profile_5', accountToken: ''}

/** Listens and connects as an app does at its start. Returns the purchases that arrive. */
async function start() {
  const heard: StorePurchase[] = []
  const stop = storeBilling.onPurchase(purchase => heard.push(purchase))
  await storeBilling.connect()
  // `connect` delivers unfinished purchases from a timer, after its promise has resolved. Without
  // this wait `heard` would still be empty.
  await new Promise(resolve => setTimeout(resolve, 1))
  return {heard, stop}
}

describe.each(['android', 'ios'] as const)('%s', os => {
  beforeEach(() => poseAs({os}))
  afterEach(() => {
    // Also sets the answer back to "sells", so that a planned refusal doesn't reach the next test.
    device.storeBilling.forgets()
    return storeBilling.endConnection()
  })

  test('everything that the service grants is on sale', async () => {
    await storeBilling.connect()
    const ids = [packs, plans].map(items => items.map(({id}) => String(id)))
    const found = [await storeBilling.getProducts(ids[0]!), await storeBilling.getSubscriptions(ids[1]!)]
    expect(found.map(products => products.map(({productId}) => productId))).toEqual(ids)
  })

  test('a paid purchase comes at every start until it is finished, and can then be bought again', async () => {
    const purchase = device.storeBilling.hasSold('boost_profile_5')
    const first = await start()
    first.stop()
    const second = await start()
    expect([first.heard, second.heard]).toEqual([[purchase], [purchase]])
    // Hearing of a pack doesn't use it up: until it is finished as consumable, it counts as owned.
    await expect(storeBilling.requestPurchase(boosts)).rejects.toMatchObject({code: 'E_ALREADY_OWNED'})

    await storeBilling.finishTransaction(purchase, true)
    second.stop()
    const third = await start()
    await storeBilling.requestPurchase(boosts)
    expect(third.heard).toEqual([expect.objectContaining({productId: 'boost_profile_5'})])
    expect(third.heard).not.toEqual([purchase])
    third.stop()
  })

  test('a purchase that was left pending can be finished once it is paid', async () => {
    const {heard, stop} = await start()
    device.storeBilling.willAnswer('leaves pending')
    expect(await storeBilling.requestPurchase(boosts)).toEqual({isPending: true})
    expect(heard.map(({isPending}) => isPending)).toEqual([true])
    await expect(storeBilling.finishTransaction(heard[0]!, true)).rejects.toThrow()

    device.storeBilling.pendingIsPaid()
    // `heard` now holds two records, first the pending one and then the paid one, and only the
    // paid one can be finished.
    await storeBilling.finishTransaction(heard.at(-1)!, true)
    expect(device.storeBilling.unfinished()).toEqual([])
    stop()
  })

  test('a refused payment is reported to the buyer and to every listener', async () => {
    const refusals: string[] = []
    const stop = storeBilling.onError(({code}) => refusals.push(code))
    await storeBilling.connect()
    device.storeBilling.willAnswer('refuses')
    await expect(storeBilling.requestPurchase(boosts)).rejects.toMatchObject({code: 'E_UNKNOWN'})
    // One refusal takes both ways: the listeners are told first, then the same error rejects the
    // request.
    expect(refusals).toEqual(['E_UNKNOWN'])
    stop()
  })
})
