/*
 * Drives the billing hook against a simulated store on the device, with the test itself playing
 * the service. Purchases are placed with `hasSold`, reach the hook once it is open, and appear as
 * validation requests among the sent actions; the test then dispatches the attempt and its result
 * as the service would. The checks compare two lists, what the service was asked and what the
 * store still holds unfinished. The simulated device is shared by the tests, so its purchases and
 * failures are reset before each one.
 */
import {act} from '@testing-library/react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Utilisateur} from '#/core/model/member'
import {setCurrentCall} from '#/core/store/actions/calls'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {displaySuccess} from '#/core/store/actions/notices'
import {
  PurchaseActionsTypes,
  validateIapProductAttempt,
  validateIapProductError,
  validatePurchaseAndroidAttempt,
  validatePurchaseAndroidError,
  validatePurchaseAndroidSuccess,
} from '#/core/store/actions/purchases'
import {logoutSuccess} from '#/core/store/actions/session'
import {until} from '#/core/testing/until'
import {storeBilling} from '#/platform/payments/storeBilling'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {REFUSALS_APART_MS} from './storePurchases'
import {useBilling} from './useBilling'

/**
 * Set by `Host` as it renders, so `start` must have rendered before a test uses it. Calling it
 * again reconnects, which makes the store deliver its unfinished purchases again.
 */
let open: () => Promise<unknown>

function Host() {
  open = useBilling()
  return null
}

/** Lets pending work of the store and the device finish. */
const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 20)))

/**
 * Purchases sold before this call are delivered while it connects, so their requests are already
 * in `asked()` when it returns.
 */
async function start() {
  const {store, sent, unmount} = renderWithStore(<Host />)
  await act(open)
  await settle()
  return {
    sent,
    unmount,
    /** What the service is asked to confirm, by transaction. */
    asked: () =>
      sent.flatMap(action => {
        // Other actions contribute an empty array, which `flatMap` drops. Order and repeats are
        // kept, so a second request for the same transaction shows up as a second entry.
        const {type, params} = action as {type: string; params?: {transactionId: string}}
        return type === PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID && params ? [params.transactionId] : []
      }),
    async answer(...actions: Parameters<typeof store.dispatch>[0][]) {
      // The actions follow each other without a pause, so a result must be matched to its own
      // attempt even when the next attempt starts at once.
      await act(async () => {
        for (const action of actions) store.dispatch(action)
      })
      await settle()
    },
  }
}

const unfinished = () => device.storeBilling.unfinished().map(({transactionId}) => transactionId)

beforeEach(async () => {
  device.storeBilling.forgets()
  device.storeBilling.fails(false)
  // `open` returns false without connecting when no token is stored, and then no test would
  // receive a purchase.
  await keyValueStore.setItem('token', 'a')
})

test('of two purchases at once, the confirmed one is finished, and the service is asked again about the other', async () => {
  const [first, second] = ['213', '221'].map(pass => device.storeBilling.hasSold(pass).transactionId)
  const app = await start()
  expect(app.asked()).toEqual([first, second])
  await app.answer(
    validatePurchaseAndroidAttempt(true, first),
    validatePurchaseAndroidError('refused'),
    validatePurchaseAndroidAttempt(true, second),
    validatePurchaseAndroidSuccess('Thank you'),
  )
  // The refusal belongs to the first purchase and the success to the second. If the two were mixed
  // up, the paid but uncredited one would be finished and lost to later deliveries.
  expect(unfinished()).toEqual([first])
  await act(open)
  await settle()
  expect(app.asked()).toEqual([first, second, first])
})

test('a confirmed purchase that the store failed to finish is finished later, without another request to the service', async () => {
  const {transactionId} = device.storeBilling.hasSold('213')
  const app = await start()
  // The store starts failing only after the connection, so that finishing the confirmed purchase
  // is the step that fails.
  device.storeBilling.fails(true)
  await app.answer(validatePurchaseAndroidAttempt(true, transactionId), validatePurchaseAndroidSuccess('Thank you'))
  expect(unfinished()).toEqual([transactionId])
  app.unmount()

  device.storeBilling.fails(false)
  const next = await start()
  // The service's confirmation has to outlast the unmounted hook: the new one finishes the
  // purchase without asking again.
  expect(next.asked()).toEqual([])
  expect(unfinished()).toEqual([])
})

test('a paid pack stays unfinished in the store, however often the service refuses it', async () => {
  const {transactionId} = device.storeBilling.hasSold('boost_profile_2')
  const app = await start()
  // The real clock is kept before it is mocked; calling `Date.now` inside the mock would call the
  // mock itself without end.
  const {now} = Date
  for (const refusal of [1, 2, 3, 4, 5]) {
    // Each round sets the clock one more interval ahead, so the third refusal comes about three
    // times REFUSALS_APART_MS after the real time.
    jest.spyOn(Date, 'now').mockImplementation(() => now() + refusal * REFUSALS_APART_MS)
    await app.answer(validateIapProductAttempt(transactionId), validateIapProductError('refused', true))
    expect(unfinished()).toEqual([transactionId])
    // The store delivers it again, and the service is asked again.
    await act(open)
    await settle()
  }
  jest.mocked(Date.now).mockRestore()
})

test('a purchase is sent to the service only once it is paid', async () => {
  const app = await start()
  device.storeBilling.willAnswer('leaves pending')
  await act(() => storeBilling.requestSubscription({productId: '213', accountToken: ''}))
  device.storeBilling.willAnswer('sells')
  // Once the payment arrives, the purchase is handled like any other.
  const paid = device.storeBilling.hasSold('221').transactionId!
  // The pending purchase came first. Once the later, paid one has been asked about, a request for
  // the pending one would have had its chance to appear too.
  await until(() => app.asked().includes(paid))
  expect(app.asked()).toEqual([paid])
  device.storeBilling.pendingIsPaid()
  await until(() => app.asked().length === 2)
})

test('a purchase whose answer is missing at sign-out is credited after the next sign-in', async () => {
  const {transactionId} = device.storeBilling.hasSold('213')
  const app = await start()
  // The sign-out ends the running validation with neither a result nor an error, which must count
  // as neither credited nor refused.
  await app.answer(validatePurchaseAndroidAttempt(true, transactionId), logoutSuccess())
  expect(unfinished()).toEqual([transactionId])
  await act(open)
  await settle()
  expect(app.asked()).toEqual([transactionId, transactionId])
})

test('a new pass opens the congratulation, even if the profile shows it before the service’s answer; a renewed one doesn’t', async () => {
  const shows = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined)
  const app = await start()
  const profile = (premium: boolean) => getMyProfileSuccess(new Utilisateur({uuid: 3002, entity: 1, premium}))
  const buy = async (...meanwhile: Parameters<typeof app.answer>) => {
    const {transactionId} = device.storeBilling.hasSold('213')
    // The purchase has to be delivered while the profile is still the old one, before the actions
    // in `meanwhile` change it.
    await settle()
    const answer = [validatePurchaseAndroidAttempt(true, transactionId), validatePurchaseAndroidSuccess('Thank you')]
    await app.answer(...meanwhile, ...answer)
  }
  await app.answer(profile(false))
  // The profile turns premium before the success arrives, so a check of the membership at the time
  // of the answer would take the new pass for a renewal.
  await buy(profile(true))
  expect(shows.mock.calls).toEqual([['CongratulationPayment']])
  await buy()
  expect(shows).toHaveBeenCalledTimes(1)
})

test('during a call a new pass is confirmed in words, and nothing covers the call', async () => {
  const shows = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined)
  // If the spy of an earlier test is still in place, `spyOn` returns that one with its recorded
  // calls, which would fail the last check here.
  shows.mockClear()
  const app = await start()
  const profile = getMyProfileSuccess(new Utilisateur({uuid: 3002, entity: 1, premium: false}))
  await app.answer(profile, setCurrentCall({from: 2002, call: {id: 5, action: 'new'}}))
  const {transactionId} = device.storeBilling.hasSold('213')
  await settle()
  await app.answer(validatePurchaseAndroidAttempt(true, transactionId), validatePurchaseAndroidSuccess('Thank you'))
  expect(app.sent).toContainEqual(displaySuccess('payment_success'))
  expect(shows).not.toHaveBeenCalled()
})
