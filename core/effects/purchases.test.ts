/*
 * Dispatches purchase actions on a signed-in test phone and checks which answers follow, in which
 * order, and whether the member gets the goods. Validating a membership and renewing the session
 * are separate requests: the first decides the outcome, the second brings the premium right, so
 * the tests fail or hold them apart. Three kinds of failure toast are told apart: the service's
 * own reason, paid_not_credited and error_try_again.
 */
import {
  postApplyWinnerOffer,
  postApplyWinnerOfferAttempt,
  postApplyWinnerOfferError,
  postApplyWinnerOfferSuccess,
} from '#/core/store/actions/membership'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {
  getAllProductions,
  getAllProductionsAttempt,
  getAllProductionsFail,
  PurchaseActionsTypes,
  restorePaymentIos,
  restorePaymentIosAttempt,
  restorePaymentIosError,
  restorePaymentIosSuccess,
  validateIapProduct,
  validateIapProductAttempt,
  validateIapProductError,
  validateIapProductSuccess,
  validatePurchaseAndroid,
  validatePurchaseAndroidAttempt,
  validatePurchaseAndroidError,
  validatePurchaseAndroidSuccess,
  validatePurchaseIOS,
  validatePurchaseIOSAttempt,
  validatePurchaseIOSError,
  validatePurchaseIOSSuccess,
} from '#/core/store/actions/purchases'
import {updateSharedInfo} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'

const ANDROID = 'POST /api/v3/googlePayCheck'

const IOS = 'POST /api/bill.json'

const PACK = 'POST /api/v4/appstore/product-verify/{{type}}'

const RESTORE = 'POST /api/restore.json'

const WON = 'POST /api/v4/product-payment/apply-winner-offer'

const PACKS = 'GET /api/v4/appstore/products'

const RENEWAL = 'GET /api/gate/{{login}}.json'

const receipt = Buffer.from('{"productId": "213", "transactionId": "t1"}').toString('base64')

const pass = (purchaseToken = 'token') => ({packageName: 'com.velunora', subscriptionID: '213', purchaseToken})

const boosts = (token = 'token') => ({
  packageName: 'com.velunora',
  token,
  orderId: 'GPA.1',
  productId: 'boost_profile_5',
  productAmount: 9.99,
  productCurrency: 'EUR',
  productType: 'boost' as const,
})

/**
 * The outcome must stand first in told, as one test takes the first element alone. Another
 * compares told with the end of the answers, so it must hold the last ones without a gap.
 */
const memberships = [
  {
    asked: validatePurchaseAndroid(pass()),
    attempt: validatePurchaseAndroidAttempt(true),
    told: [validatePurchaseAndroidSuccess('payment_success')],
  },
  {
    asked: validatePurchaseIOS(receipt, {promoCode: ''}),
    attempt: validatePurchaseIOSAttempt(true),
    told: [validatePurchaseIOSSuccess('payment_success', true)],
  },
  {
    asked: restorePaymentIos(receipt),
    attempt: restorePaymentIosAttempt(true),
    told: [
      restorePaymentIosSuccess('your_subscription_always_active'),
      displaySuccess('your_subscription_always_active'),
    ],
  },
]

test.each(memberships)('$asked.type: the member has the new rights before the purchase is called done', async row => {
  const phone = await signedIn('youssef')
  const {login, email} = phone.member
  const rights = updateSharedInfo({premium: true, name: login, email})
  const told = await phone.answersTo(row.asked)
  expect(told).toContainEqual(rights)
  // told closes the answers, so the rights found above must have come before it. For the restore,
  // whose told has two actions, the last two answers are compared.
  expect(told.slice(-row.told.length)).toEqual(row.told)
})

test.each(memberships)('$asked.type: a paid membership stays valid when the session can’t be renewed', async row => {
  const phone = await signedIn('youssef')
  // failNext wouldn't do, as the renewal is tried again and a later try would succeed.
  phone.service.failAlways(RENEWAL, {status: 500})
  phone.dispatch(row.asked)
  const [outcome] = row.told
  await until(() => phone.actions.some(({type}) => type === outcome!.type))
  expect(phone.actions).toContainEqual(outcome)
  expect(phone.state.sharedInfo.premium).toBe(false)
  // Nothing is dispatched after this, so premium can turn true only by a renewal that is still
  // being repeated.
  phone.service.recover()
  await until(() => phone.state.sharedInfo.premium)
})

test('a purchase doesn’t wait long for the new session', async () => {
  const phone = await signedIn('youssef')
  // The renewal stays unanswered until release. A result that comes before it shows that the
  // purchase stopped waiting, and the last check shows that the late answer still counts.
  const held = phone.service.hold(RENEWAL)
  shortenWaits(5000)
  phone.dispatch(validatePurchaseAndroid(pass()))
  await until(() => phone.state.validatePurchaseAndroid.result)
  held.release()
  await phone.atRest()
  expect(phone.state.sharedInfo.premium).toBe(true)
})

test('purchases that the store delivers together all get an outcome', async () => {
  const phone = await signedIn('youssef')
  // The six actions go out without a pause, two kinds in turn. A watcher that dropped a running
  // validation for a newer one would leave fewer than three successes of a kind.
  for (const token of ['one', 'two', 'three']) {
    phone.dispatch(validatePurchaseAndroid(pass(token)))
    phone.dispatch(validateIapProduct('android', boosts(token)))
  }
  await phone.atRest()
  const told = phone.actions.map(({type}) => type)
  const ended = (type: string) => told.filter(other => other === type)
  expect(ended(PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID_SUCCESS)).toHaveLength(3)
  expect(ended(PurchaseActionsTypes.VALIDATE_IAP_PRODUCT_SUCCESS)).toHaveLength(3)
})

// An empty success counts as much as one with a message. The store gets it as it came, and the
// toast says payment_success in both cases.
test.each([{message: 'payment_success'}, {}])(
  'a pack is the member’s at once if the service says %j',
  async success => {
    const phone = await signedIn('youssef')
    phone.service.failNext(PACK, {drop: 'answer', body: {success}})
    expect(await phone.answersTo(validateIapProduct('android', boosts()))).toEqual([
      validateIapProductAttempt(),
      validateIapProductSuccess({success, productType: 'boost'}),
      displaySuccess('payment_success'),
    ])
    // The pack is boost_profile_5, and its answer was lost on the way. Crediting it twice would
    // give more than 5.
    expect(phone.member.boosts).toBe(5)
  },
)

test('a won offer is granted once', async () => {
  const phone = await signedIn('youssef')
  const success = {message: 'payment_success'}
  const attempt = postApplyWinnerOfferAttempt(true)
  expect(await phone.answersTo(postApplyWinnerOffer())).toEqual([
    attempt,
    postApplyWinnerOfferSuccess({success}),
    displaySuccess('payment_success'),
  ])
  expect(await phone.answersTo(postApplyWinnerOffer())).toEqual([
    attempt,
    postApplyWinnerOfferError('promo_not_available'),
    displayError('promo_not_available'),
  ])
})

test('the packs on sale are listed by their kind', async () => {
  const phone = await signedIn('youssef')
  await phone.answersTo(getAllProductions())
  expect(phone.state.allProductions.data?.boost_profile?.map(({number}) => number)).toEqual([2, 5, 10])
})

const refused = {errors: [{message: 'cannot_retrieve_receipt'}]}

const reason = displayError('cannot_retrieve_receipt')

/**
 * Shown when the payment may be made but isn't confirmed, so that the member doesn't pay a second
 * time.
 */
const notYet = displayError('paid_not_credited')

/**
 * Shown when the member has to act again, as after a failed restore or a purchase that was never
 * sent.
 */
const tryAgain = displayError('error_try_again')

const validations = [
  {
    asked: validatePurchaseAndroid(pass()),
    endpoint: ANDROID,
    attempt: validatePurchaseAndroidAttempt(true),
    failure: validatePurchaseAndroidError('Validate Purchase Android error'),
  },
  {
    asked: validatePurchaseIOS(receipt, {promoCode: ''}),
    endpoint: IOS,
    attempt: validatePurchaseIOSAttempt(true),
    failure: validatePurchaseIOSError('Validate Purchase error'),
  },
  {
    asked: validateIapProduct('android', boosts()),
    endpoint: PACK,
    attempt: validateIapProductAttempt(),
    failure: validateIapProductError('Validate IAP product error'),
  },
] as const

test.each(validations)(
  '$asked.type: a paid purchase that isn’t accepted says why, or that there is no need to pay again',
  async row => {
    const {asked, endpoint, attempt, failure} = row
    const phone = await signedIn('youssef')
    const answersTo = async (fault: object) => {
      phone.service.failNext(endpoint, fault)
      return phone.answersTo(asked)
    }
    // isRefused marks a clear no from the service. It is expected for the errors list with or
    // without status 400, and for the bare message with 400.
    const verdict = {...failure, isRefused: true}
    const [word] = refused.errors
    for (const fault of [{body: refused}, {body: refused, status: 400}, {body: word, status: 400}]) {
      expect(await answersTo(fault)).toEqual([attempt, reason, verdict, catchError()])
    }
    // The same list with 500 still gives its reason, but the failure isn't marked as refused,
    // since the service itself was in trouble.
    expect(await answersTo({body: refused, status: 500})).toEqual([attempt, reason, failure, catchError()])
    // None of these gives a reason to show: the list holds an empty message, the bare message
    // comes with 504 rather than 400, and the others carry no message at all.
    const wordless = [
      {body: {errors: [{message: ''}]}},
      {body: word, status: 504},
      {page: 'Bad gateway', status: 502},
      {drop: 'request'},
      {status: 403},
      {body: {}, status: 404},
    ]
    for (const fault of wordless) expect(await answersTo(fault)).toEqual([attempt, notYet, failure, catchError()])
    // These answers arrive without an error status but confirm nothing. So nothing is thrown: the
    // failure comes first, the toast after it, and catchError is missing.
    for (const fault of [{page: '<html>Welcome</html>', status: 200}, {body: {}}, {status: 204}]) {
      expect(await answersTo(fault)).toEqual([attempt, failure, notYet])
    }
    expect(phone.state.sharedInfo.premium).toBe(false)
  },
)

// The result decides over the message: false, 0 and '0' are denials even beside a success. Half an
// answer, a result or a confirmation alone, isn't accepted but isn't a refusal either, and
// undefined matches an action without isRefused.
test.each([
  ['that the service denies', {CONTENT: {result: false}}, true],
  ['that it denies with a number', {CONTENT: {result: 0}, success: {message: 'checked'}}, true],
  ['that it denies with a digit', {CONTENT: {result: '0'}, success: {message: 'checked'}}, true],
  ['with a result but no confirmation', {CONTENT: {result: true}}, undefined],
  ['with a confirmation but no result', {success: {message: 'checked'}}, undefined],
  ['for whatever reason it gives', {errors: [{message: 'service_temporarily_unavailable'}]}, true],
])('an App Store receipt %s is not accepted', async (_, body, isRefused) => {
  const phone = await signedIn('youssef')
  phone.service.failNext(IOS, {body})
  expect(await phone.answersTo(validatePurchaseIOS(receipt, {promoCode: ''}))).toContainEqual(
    validatePurchaseIOSError('Validate Purchase error', isRefused),
  )
})

test('an Android purchase without any data is not sent', async () => {
  const phone = await signedIn('youssef')
  expect(await phone.answersTo(validatePurchaseAndroid())).toEqual([
    validatePurchaseAndroidAttempt(true),
    validatePurchaseAndroidError('Validate Purchase Android error: Missing params'),
    tryAgain,
  ])
  expect(phone.service.requests).toEqual([])
})

// The restore tells the member of both failures: in the service's words, or with error_try_again
// and catchError when the reply is empty. The offer and the packs store their error without a
// toast.
test.each([
  {
    asked: restorePaymentIos(receipt),
    endpoint: RESTORE,
    fault: {error: 'cannot_retrieve_receipt'},
    told: [restorePaymentIosAttempt(true), restorePaymentIosError('cannot_retrieve_receipt'), reason],
  },
  {
    asked: restorePaymentIos(receipt),
    endpoint: RESTORE,
    fault: {body: {}},
    told: [restorePaymentIosAttempt(true), restorePaymentIosError('Restore payment Ios error'), tryAgain, catchError()],
  },
  {
    asked: postApplyWinnerOffer(),
    endpoint: WON,
    fault: {page: 'Welcome', status: 200},
    told: [postApplyWinnerOfferAttempt(true), postApplyWinnerOfferError('Error in loading ...!!!')],
  },
  {
    asked: getAllProductions(),
    endpoint: PACKS,
    fault: {drop: 'request'},
    told: [getAllProductionsAttempt(), getAllProductionsFail('Get All Productions error')],
  },
] as const)('$asked.type fails on $fault', async ({asked, endpoint, fault, told}) => {
  const phone = await signedIn('youssef')
  phone.service.failNext(endpoint, fault)
  expect(await phone.answersTo(asked)).toEqual(told)
})

// null means that the code was removed. A refusal uses it up as well as a success; a lost request
// or a 500 settles nothing, so the code must stay for the next try.
test.each([
  ['no answer', {drop: 'request'}, 'NOUR'],
  ['a service out of order', {status: 500}, 'NOUR'],
  ['a refusal', {error: 'promo_not_available'}, null],
  ['a success', {body: {success: {message: 'payment_success'}}}, null],
] as const)('the promo code is kept only if the service hasn’t answered: %s', async (_, fault, kept) => {
  const phone = await signedIn('youssef')
  await phone.storage.setItem('appliedPromoCode', 'NOUR')
  phone.service.failNext('POST /api/v3/googlePayCheck', fault)
  const purchase = {packageName: 'app', subscriptionID: '213', purchaseToken: 'token', promoCode: 'NOUR'}
  await phone.answersTo(validatePurchaseAndroid(purchase))
  expect(await phone.storage.getItem('appliedPromoCode')).toBe(kept)
})

test('an automatic retry fails without a toast, and a failed restore asks the member to try again', async () => {
  const phone = await signedIn('youssef')
  phone.service.failAlways(ANDROID, {drop: 'request'})
  // Filters by type, which notYet and tryAgain share, so an error toast with any text would be
  // caught. A quiet errand gives none.
  const toasts = async (errand: object) =>
    (await phone.answersTo(validatePurchaseAndroid({...pass(), ...errand}))).filter(({type}) => type === notYet.type)
  expect(await toasts({isQuiet: true})).toEqual([])
  expect(await toasts({restore: true})).toEqual([tryAgain])
})
