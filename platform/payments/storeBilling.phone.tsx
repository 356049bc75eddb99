/*
 * Runs the phone's billing code against a mocked store and checks what buyers and listeners get
 * back. The first tests feed fixed records straight into the converters; the rest send orders and
 * deliveries through `storeBilling` and watch its listeners and the calls that reach the store.
 * Answers come from one-time mocks or from `phoneStore`, and the last block holds tests for one
 * platform only. The billing module keeps its state from test to test, such as subscriptions,
 * records and receipts already renewed, so ids and cleanup matter.
 */
import * as Store from 'expo-iap'
import {Platform} from 'react-native'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'
import {phoneStore} from '#/e2e/phone/standIns/expo-iap'
import {type StoreError, type StorePurchase, storeBilling, type UserChoice} from './storeBilling'
import {productOf, purchaseOf} from './storeRecords'

/**
 * This changes the type alone. The mock methods exist because expo-iap is already replaced when
 * the tests load.
 */
const store = jest.mocked(Store)
const ios = Platform.OS === 'ios'
const accountToken = '3f2b8a1c-0d4e-4f6a-9b7c-1a2b3c4d5e6f'

/**
 * The id is a number, so `isPack` takes this for a pass: on Android it counts as unfinished only
 * while it is not acknowledged.
 */
const bought = {productId: '41', transactionDate: 1000, quantity: 1, isAutoRenewing: true}
/**
 * The buyer's token is in capitals here but in small letters in `told`, so the conversion has to
 * lower it. Otherwise `earlierPurchases` would take the member's own purchase for somebody else's.
 */
const onIos: Store.PurchaseIOS = {
  ...bought,
  store: 'apple',
  id: '7',
  transactionId: '7',
  purchaseState: 'purchased',
  purchaseToken: 'signed transaction',
  appAccountToken: accountToken.toUpperCase(),
}
const onAndroid: Store.PurchaseAndroid = {
  ...bought,
  store: 'google',
  id: 'GPA.1',
  transactionId: 'GPA.1',
  purchaseState: 'purchased',
  purchaseToken: 'token',
  dataAndroid: '{"orderId":"GPA.1"}',
  signatureAndroid: 'signature',
  obfuscatedAccountIdAndroid: accountToken,
}
const told = {productId: '41', transactionDate: 1000, accountToken}
const toldOnAndroid = {
  ...told,
  transactionReceipt: '{"orderId":"GPA.1"}',
  purchaseToken: 'token',
  signature: 'signature',
}

// `toEqual` overlooks undefined fields but no others. So the iPhone row also proves that no
// purchase token comes out, which makes `keyOf` fall back to the transaction id "7", and the
// pending row that its order id is held back.
test.each<[string, Store.Purchase, StorePurchase]>([
  ['on an iPhone', onIos, {...told, transactionId: '7', transactionReceipt: 'receipt'}],
  ['on Android', onAndroid, {...toldOnAndroid, transactionId: 'GPA.1', isPending: false}],
  ['that waits for its money', {...onAndroid, purchaseState: 'pending'}, {...toldOnAndroid, isPending: true}],
])('a purchase %s has the proof and the buyer that the service needs', (_, purchase, expected) => {
  // Only the iPhone row uses this receipt. On Android the proof is the purchase's own
  // `dataAndroid`.
  expect(purchaseOf(purchase, 'receipt')).toEqual(expected)
})

const offered = {id: '41', title: '', description: '', price: 8.2, currency: 'EUR', displayPrice: '8,20 €'}
const android = {...offered, platform: 'android', nameAndroid: ''} as const
/**
 * A price in micros is a millionth of the currency's unit: 8200000 stands for 8.20 €.
 */
const phase = {priceAmountMicros: '8200000', priceCurrencyCode: 'EUR', formattedPrice: '8,20 €'}
const offer: Store.SubscriptionOffer = {
  ...offered,
  type: 'introductory',
  basePlanIdAndroid: 'p3m',
  offerTokenAndroid: 'offer',
  pricingPhasesAndroid: {pricingPhaseList: [{...phase, billingCycleCount: 0, billingPeriod: 'P3M', recurrenceMode: 1}]},
}
/**
 * The store gives the period as "month" and the text "3". The expected result has "MONTH" and the
 * number 3.
 */
const iosPass: Store.ProductSubscriptionIOS = {
  ...offered,
  platform: 'ios',
  type: 'subs',
  typeIOS: 'auto-renewable-subscription',
  displayNameIOS: '',
  isFamilyShareableIOS: false,
  jsonRepresentationIOS: '',
  introductoryPricePaymentModeIOS: 'empty',
  subscriptionPeriodUnitIOS: 'month',
  subscriptionPeriodNumberIOS: '3',
}

test.each<[string, Store.Product | Store.ProductSubscription, object]>([
  ['a pack on Android', {...android, type: 'in-app'}, {oneTimePurchaseOfferDetails: {priceAmountMicros: '8200000'}}],
  [
    'a pass on Android',
    {...android, type: 'subs', subscriptionOffers: [offer]},
    {subscriptionOfferDetails: [{basePlanId: 'p3m', offerToken: 'offer', pricingPhases: {pricingPhaseList: [phase]}}]},
  ],
  ['a pass on an iPhone', iosPass, {subscriptionPeriod: {unit: 'MONTH', numberOfUnits: 3}}],
])('%s has its price and its terms', (_, product, expected) => {
  expect(productOf(product)).toMatchObject({productId: '41', price: 8.2, localizedPrice: '8,20 €', ...expected})
})

// The last row has no code because a deferred payment is no failure: `buy` resolves with
// `isPending` and tells the error listeners nothing. On an iPhone that row also notes a deferred
// order for 41.
test.each<[`${Store.ErrorCode}`, string | undefined]>([
  ['user-cancelled', 'E_USER_CANCELLED'],
  ['already-owned', 'E_ALREADY_OWNED'],
  ['service-error', 'E_SERVICE_ERROR'],
  ['billing-unavailable', 'E_SERVICE_ERROR'],
  ['service-timeout', 'E_SERVICE_TIMEOUT'],
  ['sku-not-found', 'E_ITEM_UNAVAILABLE'],
  ['deferred-payment', undefined],
])('the failure "%s" reaches the buyer and every listener as %s', async (code, expected) => {
  const failure = Object.assign(new Error('No'), {code: code as Store.ErrorCode})
  const heard: StoreError[] = []
  const stop = storeBilling.onError(error => heard.push(error))
  await storeBilling.connect()
  store.requestPurchase.mockRejectedValueOnce(failure)
  const order = storeBilling.requestPurchase({productId: '41', accountToken})
  // Turns the rejection into its code, so that an order that resolves can be compared in the same
  // way, as undefined.
  expect(
    await order.then(
      () => undefined,
      error => error.code,
    ),
  ).toBe(expected)
  stop()
  expect(heard.map(error => error.code)).toEqual(expected ? [expected] : [])
})

test('an unfinished purchase comes at every connection, and is finished with the record from the store', async () => {
  // Android lists the pass twice, but the acknowledged one is filtered out, so one delivery is
  // expected on both systems. On an iPhone `deliver` forgets a deferred order for 41 before
  // `connect` reads that list, so one noted earlier adds no second delivery.
  if (ios) store.getPendingTransactionsIOS.mockResolvedValueOnce([onIos])
  else store.getAvailablePurchases.mockResolvedValueOnce([{...onAndroid, isAcknowledgedAndroid: true}, onAndroid])
  const heard: StorePurchase[] = []
  const stop = storeBilling.onPurchase(purchase => heard.push(purchase))
  await storeBilling.connect()
  stop()
  expect(heard.map(purchase => purchase.transactionReceipt)).toEqual([
    ios ? btoa('receipt of 7') : onAndroid.dataAndroid,
  ])

  // A copy is passed on purpose: the store's record is found by its key, "7" on an iPhone and
  // "token" on Android, not by the object's identity.
  await storeBilling.finishTransaction({...heard[0]!}, true)
  expect(store.finishTransaction).toHaveBeenCalledWith({purchase: ios ? onIos : onAndroid, isConsumable: true})
})

test('an order whose sheet the member closes is cancelled', async () => {
  await storeBilling.connect()
  const order = storeBilling.requestSubscription({productId: '41', accountToken})
  await expect(order).rejects.toMatchObject({code: 'E_USER_CANCELLED'})
})

test('a request names the buyer and the offer, and its purchase reaches the listeners', async () => {
  await storeBilling.connect()
  store.requestPurchase.mockResolvedValueOnce([ios ? onIos : onAndroid])
  await storeBilling.requestSubscription({productId: '41', accountToken, offerToken: 'offer'})
  // Both systems' halves are sent whatever the phone is, and the store's library picks its own.
  // The offer appears only because the order carried an offer token.
  expect(store.requestPurchase).toHaveBeenLastCalledWith({
    type: 'subs',
    request: {
      apple: {sku: '41', appAccountToken: accountToken},
      google: {
        skus: ['41'],
        obfuscatedAccountId: accountToken,
        obfuscatedProfileId: accountToken,
        subscriptionOffers: [{sku: '41', offerToken: 'offer'}],
      },
    },
  })
  const heard: StorePurchase[] = []
  const stop = storeBilling.onPurchase(purchase => heard.push(purchase))
  // The order's answer does not reach the purchase listeners; a delivery by the store does. This
  // calls the callback that `connect` registered. Later connects register no other, so clearing
  // this mock's calls would lose it.
  store.purchaseUpdatedListener.mock.lastCall![0](ios ? onIos : onAndroid)
  expect(await until(() => heard[0])).toMatchObject(told)
  stop()
})

test('an order that the store answers with an earlier purchase, for whomever it was, is refused as already owned', async () => {
  await storeBilling.connect()
  // The second purchase has the member's own token, so it can be refused only because its key was
  // among the owned purchases before the order. For the first, the foreign token is enough, even
  // if the list lacks it.
  for (const [productId, buyer] of [
    ['48', 'another'],
    ['49', accountToken],
  ] as const) {
    phoneStore.soldEarlier(productId, buyer)
    const order = storeBilling.requestSubscription({productId, accountToken})
    await expect(order).rejects.toMatchObject({code: 'E_ALREADY_OWNED'})
  }
  phoneStore.forgets()
})

if (ios) {
  /** The receipt on the phone lists `kept`. After Apple's question it also lists `renewed`. */
  function receiptLists(kept: string, renewed = kept) {
    // Encoded because `provenIn` decodes the receipt before it looks for ids in the plain text.
    // This answer stays in force after the test, until another one replaces it.
    store.getReceiptDataIOS.mockResolvedValue(btoa(kept))
    // Clearing the count lets a test count its own questions. The new answer is set inside the
    // call because `receiptFor` reads the receipt again once the renewal is over.
    store.requestReceiptRefreshIOS.mockClear().mockImplementation(async () => {
      store.getReceiptDataIOS.mockResolvedValue(btoa(renewed))
      return ''
    })
  }

  // Connects twice at once, so the same purchases are delivered twice while a renewal is still
  // running. The second delivery finds the id in `renewedFor` and waits for the same renewal
  // instead of asking again. One list is queued for each connect.
  const delivered = async (...sold: Store.PurchaseIOS[]) => {
    const heard: StorePurchase[] = []
    const stop = storeBilling.onPurchase(purchase => heard.push(purchase))
    store.getPendingTransactionsIOS.mockResolvedValueOnce(sold).mockResolvedValueOnce(sold)
    await Promise.all([storeBilling.connect(), storeBilling.connect()])
    stop()
    return heard.map(({transactionReceipt, isReceiptOld}) => [atob(transactionReceipt), isReceiptOld])
  }

  // A renewal is proven by its first purchase, so the receipt must contain 700 and not the
  // renewal's own id.
  const renewed = {transactionReasonIOS: 'RENEWAL', originalTransactionIdentifierIOS: '700'}

  // The last value is the number of password questions. The ids differ from row to row because
  // `renewedFor` outlives a test: a repeated id would be asked about no more. Purchase 804 needs
  // no question, as "receipt of 700" names its first purchase; 807 needs one, as "receipt" does
  // not.
  test.each([
    ['lists the purchase', 'receipt of 801', {id: '801'}, 0],
    ['is older than the purchase', 'receipt of 801', {id: '802'}, 1],
    ['is missing', '', {id: '803'}, 1],
    ['lacks only a renewal', 'receipt of 700', {id: '804', ...renewed}, 0],
    ['lacks a renewed pass, as on a new iPhone,', 'receipt', {id: '807', ...renewed}, 1],
  ])(
    'a receipt that %s is renewed at most once, however often the purchase comes',
    async (_, kept, sold, questions) => {
      // 2000 is the wait in `renewReceipt`, which the test would otherwise sit through.
      shortenWaits(2000)
      // Holds both ids, so a refreshed receipt proves a plain purchase as well as a renewal.
      const full = `receipt of 700 and ${sold.id}`
      receiptLists(kept, full)
      const receipt = questions ? full : kept
      // The purchase may come from an earlier start: nothing was ordered in this one.
      expect(await delivered({...onIos, productId: '47', ...sold})).toEqual(Array(2).fill([receipt, undefined]))
      expect(store.requestReceiptRefreshIOS).toHaveBeenCalledTimes(questions)
    },
  )

  test('a receipt that the system updates a moment later costs no question', async () => {
    shortenWaits(2000)
    receiptLists('receipt of 801')
    // The two old answers go to the first read of each connect. The read after the wait already
    // gets the receipt with 805, so no refresh follows.
    store.getReceiptDataIOS.mockResolvedValueOnce(btoa('receipt of 801')).mockResolvedValueOnce(btoa('receipt of 801'))
    store.getReceiptDataIOS.mockResolvedValue(btoa('receipt of 801 805'))
    expect(await delivered({...onIos, id: '805', productId: '47'})).toEqual(
      Array(2).fill(['receipt of 801 805', undefined]),
    )
    expect(store.requestReceiptRefreshIOS).not.toHaveBeenCalled()
  })

  test('after a cancelled question the purchase is delivered as one that the receipt lacks, until the next start', async () => {
    shortenWaits(2000)
    // Without a second text the refresh changes nothing, as when the member cancels the question.
    receiptLists('receipt of 801')
    const sold = {...onIos, id: '806', productId: '47'}
    expect(await delivered(sold)).toEqual(Array(2).fill(['receipt of 801', true]))
    expect(await delivered(sold)).toEqual(Array(2).fill(['receipt of 801', true]))
    expect(store.requestReceiptRefreshIOS).toHaveBeenCalledTimes(1)

    receiptLists('receipt of 801', 'receipt of 801 806')
    // A fresh copy of the module stands for the next start: its `renewedFor` is empty, so 806 is
    // asked about once more and this time found.
    await jest.isolateModulesAsync(async () => {
      const next = (await import('./storeBilling')).storeBilling
      store.getPendingTransactionsIOS.mockResolvedValueOnce([sold])
      expect(await next.getUnfinished()).toEqual([
        expect.objectContaining({transactionReceipt: btoa('receipt of 801 806')}),
      ])
    })
  })

  test("reading the purchase history never asks for Apple's password", async () => {
    store.getReceiptDataIOS.mockResolvedValueOnce('')
    store.requestReceiptRefreshIOS.mockClear()
    // The empty receipt lacks purchase 9, which would lead to a question on the usual way. The
    // history passes `keptReceipt` instead, and still lists the purchase.
    store.getAllTransactionsIOS.mockResolvedValueOnce([{...onIos, id: '9'}])
    expect(await storeBilling.getPurchaseHistory()).toHaveLength(1)
    expect(store.requestReceiptRefreshIOS).not.toHaveBeenCalled()
  })

  test('an order that somebody else must approve stays listed until it is paid, or for a day', async () => {
    const order = {productId: '43', accountToken}
    const pending = {...order, transactionReceipt: '', isPending: true, transactionDate: expect.any(Number)}
    const heard: StorePurchase[] = []
    const stop = storeBilling.onPurchase(purchase => heard.push(purchase))
    const deferral = Object.assign(new Error('Ask'), {code: 'deferred-payment'})
    // One refusal for each of the two orders below.
    store.requestPurchase.mockRejectedValueOnce(deferral).mockRejectedValueOnce(deferral)
    expect(await storeBilling.requestSubscription(order)).toEqual({isPending: true})
    await storeBilling.connect()
    // The listeners hear of the order twice, once from `buy` and once from `connect`, but it is
    // stored once.
    expect([heard, await storeBilling.getUnfinished()]).toEqual([[pending, pending], [pending]])

    store.purchaseUpdatedListener.mock.lastCall![0]({...onIos, productId: '43'})
    // Waiting for the third delivery is enough, because `deliver` forgets the deferred order
    // before it tells the listeners.
    await until(() => heard[2])
    expect(await storeBilling.getUnfinished()).toEqual([])
    await storeBilling.requestSubscription(order)
    // 25 hours is past the lifetime of 24, so the order is filtered out on reading. The clock
    // stands still until it is restored.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000)
    expect(await storeBilling.getUnfinished()).toEqual([])
    clock.mockRestore()
    stop()
  })
} else {
  test('a pack stays unfinished until it is consumed, even when the service has acknowledged it', async () => {
    const acknowledged = {...onAndroid, isAcknowledgedAndroid: true}
    // The pass is acknowledged and drops out; the word as product id keeps the pack in. Its own
    // purchase token matters too: with the same one, both would share a key in `records`.
    const owned = [acknowledged, {...acknowledged, id: 'GPA.2', productId: 'boost_profile_5', purchaseToken: 'pack'}]
    store.getAvailablePurchases.mockResolvedValueOnce(owned)
    const [pack, ...others] = await storeBilling.getUnfinished()
    expect([pack?.productId, others]).toEqual(['boost_profile_5', []])
    await storeBilling.finishTransaction(pack!, true)
    expect(store.finishTransaction).toHaveBeenLastCalledWith({purchase: owned[1], isConsumable: true})
  })

  test('a sheet that leaves the payment pending says so', async () => {
    // The store answers this order instead of rejecting it, so the pending state comes from the
    // sold purchase and not from an error code.
    store.requestPurchase.mockResolvedValueOnce([{...onAndroid, purchaseState: 'pending'}])
    expect(await storeBilling.requestPurchase({productId: '41', accountToken})).toEqual({isPending: true})
  })

  test('a purchase that is not paid yet does not count as owned', async () => {
    store.getAvailablePurchases.mockResolvedValueOnce([onAndroid, {...onAndroid, purchaseState: 'pending'}])
    expect(await storeBilling.getAvailablePurchases()).toHaveLength(1)
  })

  // Resolves with a list, so even a single order is compared with a list of one.
  const orders = (...items: string[]) =>
    Promise.all(items.map(productId => storeBilling.requestSubscription({productId, accountToken})))

  // Neither order gets an answer from the store itself. The first ends through the choice
  // listener, with nothing sold; the second through the delivered purchase, once the answer has
  // been awaited for a second.
  test.each<[Parameters<typeof phoneStore.willAnswer>[0], UserChoice[]]>([
    ['leaves it to the app', [{externalTransactionToken: 'choice', products: [{id: '41', type: 'subs'}]}]],
    ['sells, but never answers', []],
  ])('an order that the store %s is over, and the next one is sold', async (answer, choices) => {
    shortenWaits(1000)
    const heard: UserChoice[] = []
    const stop = storeBilling.onUserChoice(choice => heard.push(choice))
    await storeBilling.connect()
    expect(store.initConnection).toHaveBeenLastCalledWith({enableBillingProgramAndroid: 'user-choice-billing'})
    phoneStore.willAnswer(answer)
    await orders('41')
    expect(heard).toEqual(choices)
    phoneStore.willAnswer('sells')
    // This sale shows that the connection was renewed, as the store takes no further order before
    // that.
    expect(await orders('42')).toEqual([{isPending: false}])
    stop()
    phoneStore.forgets()
  })

  test('an order that is answered leaves the connection alone, however often its purchase was delivered before', async () => {
    await storeBilling.connect()
    // Drops the calls of earlier tests, whose renewals would count here.
    store.endConnection.mockClear()
    jest.useFakeTimers()
    let answer = () => {}
    // Holds the order open until `answer` is called, so that the deliveries can come first.
    store.requestPurchase.mockImplementationOnce(() => new Promise(resolve => (answer = () => resolve([onAndroid]))))
    const order = orders('41')
    // Lets `buy` get past its look at the owned purchases, so that its listener is in place before
    // the deliveries.
    await jest.advanceTimersByTimeAsync(0)
    // Both deliveries must share one timer. If the second started its own, `stop` would clear that
    // one and the first would still renew the connection.
    for (let count = 0; count < 2; count++) store.purchaseUpdatedListener.mock.lastCall![0](onAndroid)
    await jest.advanceTimersByTimeAsync(500)
    answer()
    expect(await order).toEqual([{isPending: false}])
    // With the 500 ms before the answer this makes 1500, past the 1000 at which a timer left
    // running would fire.
    await jest.advanceTimersByTimeAsync(1000)
    jest.useRealTimers()
    expect(store.endConnection).not.toHaveBeenCalled()
  })

  test('a store that was updated while the app was open sells, lists and finishes all the same', async () => {
    const heard: StoreError[] = []
    const stop = storeBilling.onError(error => heard.push(error))
    await storeBilling.connect()
    phoneStore.willAnswer('sells')
    // The connection is lost anew before each step, since the step before has restored it. `buy`
    // looks up the owned purchases before it orders, so that request is the first to meet the
    // loss.
    phoneStore.losesConnection()
    expect(await orders('41')).toEqual([{isPending: false}])
    phoneStore.losesConnection()
    const [pass] = await storeBilling.getAvailablePurchases()
    phoneStore.losesConnection()
    // The record was kept before the loss and must still serve to finish the purchase afterwards.
    await storeBilling.finishTransaction(pass!, false)
    expect(await storeBilling.getUnfinished()).toEqual([])
    // The losses are made good without a word to the error listeners.
    expect(heard).toEqual([])
    stop()
    phoneStore.forgets()
  })
}
