/*
 * Tests the ways to pay against a simulated service: by card, with a stored card, through a
 * payment intent and with a code from a text message. The signed-in member is youssef, who starts
 * without a membership. `failNext` decides how the next request to an endpoint is answered, and
 * `answersTo` gives the actions that follow a dispatched one. The expectations are ordered lists,
 * so they fix the sequence in which the sagas report. Failures that several payments share are
 * covered by one table near the end.
 */
import {
  checkSmsCode,
  checkSmsCodeAttempt,
  checkSmsCodeError,
  checkSmsCodeSuccess,
  confirmPayment,
  confirmPaymentAttempt,
  confirmPaymentError,
  confirmPaymentSuccess,
  createPaymentIntent,
  createPaymentIntentAttempt,
  createPaymentIntentError,
  createPaymentIntentProduction,
  createPaymentIntentProductionAttempt,
  createPaymentIntentProductionError,
  createPaymentIntentProductionSuccess,
  createPaymentIntentSuccess,
  getAlloPass,
  getAlloPassAttempt,
  getAlloPassError,
  getAlloPassSuccess,
  getCanExpressPay,
  getCanExpressPayAttempt,
  getCanExpressPayError,
  getCanExpressPaySuccess,
  submitCreditCardPayment,
  submitCreditCardPaymentAttempt,
  submitCreditCardPaymentError,
  submitCreditCardPaymentSuccess,
  submitExpressPayment,
  submitExpressPaymentAttempt,
  submitExpressPaymentError,
  submitExpressPaymentSuccess,
  updateExternalTransactionToken,
  updatePaymentIntent,
  updatePaymentIntentAttempt,
  updatePaymentIntentError,
  updatePaymentIntentProduction,
  updatePaymentIntentProductionAttempt,
  updatePaymentIntentProductionError,
  updateStatePaymentPackage,
} from '#/core/store/actions/cardPayments'
import {changeForm, resetForm} from '#/core/store/actions/forms'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'

const CARD = 'POST /mobile-payment/index.php'

const CREATE = 'POST /api/v4/payment/create-intent'

const CREATE_PACK = 'POST /api/v4/product-payment/create-intent'

/**
 * Serves as the fault handed to the service; its text is also what the member must be shown.
 */
const refused = {error: 'error_payment_bank_refusal'}

const REASON = refused.error

const payment = {
  offerSelected: 213,
  creditCardNumber: '4242424242424242',
  creditCardDate: '1239',
  creditCardCVV: '123',
}

const byCard = (changes = {}) => submitCreditCardPayment({paymentData: {...payment, ...changes}, referer: 'android'})

const express = submitExpressPayment({offerId: 213, referer: 'android'})

/**
 * The service wraps its answer in `CONTENT`; the text in `success` is what the toast shows.
 */
const paid = {CONTENT: {success: 'payment_ok'}}

/**
 * Puts the card's code into the form, so that a test can see whether the payment has removed it.
 * Without this the form would be empty from the start and the check would prove nothing.
 */
const typed = changeForm('passPage', 'creditCardCVV', payment.creditCardCVV)

test('a member who pays by card has a membership, and the app no longer holds the card', async () => {
  const phone = await signedIn('youssef')
  phone.dispatch(typed)
  const told = await phone.answersTo(byCard())
  // The renewed session brings further actions, so the comparison stops at `renewToken`.
  expect(told.slice(0, 5)).toEqual([
    submitCreditCardPaymentAttempt(true),
    submitCreditCardPaymentSuccess(paid),
    displaySuccess('payment_ok'),
    resetForm('passPage'),
    renewToken(),
  ])
  // The membership shows in the shared info after the session has been renewed, not through the
  // payment's own success action.
  expect(phone.state.sharedInfo.premium).toBe(true)
  expect(phone.state.form.passPage?.values).toEqual({})

  // Works because the card payment above came first; the same action without it is refused in a
  // later test.
  const again = await phone.answersTo(express)
  expect(again.slice(0, 5)).toEqual([
    submitExpressPaymentAttempt(true),
    submitExpressPaymentSuccess(paid),
    displaySuccess('payment_ok'),
    resetForm('passPage'),
    renewToken(),
  ])
})

// Three kinds of failure: a refusal with a text is shown, the code '105' reaches the store without
// a toast, and a page in place of data counts as an exception even with status 200.
test.each([
  [refused, [displayError(REASON), submitCreditCardPaymentError(REASON)]],
  [{error: '105'}, [submitCreditCardPaymentError('105')]],
  [
    {page: 'Welcome', status: 200},
    [submitCreditCardPaymentError('Error ocured while posting cb payment.'), catchError()],
  ],
] as const)('after a card payment that failed on %j, the card doesn’t stay in the app either', async (fault, told) => {
  const phone = await signedIn('youssef')
  phone.dispatch(typed)
  phone.service.failNext(CARD, fault)
  // Whatever the row expects in between, the form is reset last.
  expect(await phone.answersTo(byCard())).toEqual([
    submitCreditCardPaymentAttempt(true),
    ...told,
    resetForm('passPage'),
  ])
  expect(phone.state.form.passPage?.values).toEqual({})
})

test('a stored card that is refused is not offered again', async () => {
  const phone = await signedIn('youssef')
  // No fault is set up here: youssef hasn't paid by card in this test, so the service itself
  // refuses. The false in the middle withdraws the offer of a stored card.
  expect(await phone.answersTo(express)).toEqual([
    submitExpressPaymentAttempt(true),
    displayError(REASON),
    getCanExpressPaySuccess(false),
    submitExpressPaymentError(REASON),
  ])
})

test('the payment methods are loaded; if the member’s rights have changed, the session is renewed first', async () => {
  const phone = await signedIn('youssef')
  const attempt = getCanExpressPayAttempt(true)
  expect(await phone.answersTo(getCanExpressPay('android'))).toEqual([
    attempt,
    getCanExpressPaySuccess({is_firsttime_payment: true}),
  ])
  // The service may write the flag as text. '0' must arrive as false: as a non-empty text it would
  // be truthy and would renew the session needlessly.
  phone.service.failNext('GET /api/v4/payment/can', {body: {CONTENT: {force_reset_token: '0'}}})
  expect(await phone.answersTo(getCanExpressPay('android'))).toEqual([
    attempt,
    getCanExpressPaySuccess({force_reset_token: false}),
  ])
  phone.service.failNext('GET /api/v4/payment/can', {body: {CONTENT: {force_reset_token: true}}})
  const told = await phone.answersTo(getCanExpressPay('android'))
  // The renewal has to be requested before the payment methods are reported.
  expect(told.slice(0, 2)).toEqual([attempt, renewToken({reloadapp: true})])
  // Looked for anywhere in the list, because actions of the renewal may come in between.
  expect(told).toContainEqual(getCanExpressPaySuccess({force_reset_token: true}))
})

const plan = createPaymentIntent({pass: '213', referer: 'android'})

/**
 * `isProduction` marks a pack; the plan above doesn't have it. It leads to another endpoint and
 * another set of actions.
 */
const pack = createPaymentIntentProduction({pass: '5', referer: 'ios', isProduction: true})

const intent = {paymentIntent: {id: 'pi_1', client_secret: 'secret'}}

test('a plan can be paid outside the app store, with the account details that the store gave', async () => {
  const phone = await signedIn('youssef')
  await phone.storage.setItem('countryCodeGoogleAccount', 'FR')
  // The token is set, the intent requested and the token cleared without a pause. The request must
  // still carry 'leave', so the saga has to read the token at once, before it waits for the
  // phone's storage.
  phone.dispatch(updateExternalTransactionToken('leave'))
  phone.dispatch(plan)
  phone.dispatch(updateExternalTransactionToken(''))
  // The action was dispatched directly, so the test has to wait here until the request is through.
  await phone.atRest()
  expect(phone.service.requestsTo(CREATE)[0]).toMatchObject({
    body: 'pass=213&referer=android&store_country=FR&externalTransactionToken=leave',
  })
  const {id = ''} = phone.state.stripePayment.data?.paymentIntent ?? {}

  await phone.answersTo(updatePaymentIntent('214', id))
  // The intent keeps its id while its plan moves from 213 to 214; the text '214' has become a
  // number.
  expect(phone.state.stripePayment.data?.paymentIntent).toMatchObject({id, pass_id: 214})
  // The payment itself takes place at the card provider, outside the app's client, so the test
  // plays that part before the app asks for confirmation.
  await fetch(`${phone.service.url}/card-provider/intents/${id}`, {method: 'POST'})
  const told = await phone.answersTo(confirmPayment('android', id))
  const success = {message: 'payment_success'}
  expect(told.slice(0, 3)).toEqual([confirmPaymentAttempt(true), confirmPaymentSuccess({success}), renewToken()])
  expect(phone.state.sharedInfo.premium).toBe(true)
})

test.each([
  {asked: plan, endpoint: CREATE, attempt: createPaymentIntentAttempt(true), success: createPaymentIntentSuccess},
  {
    asked: pack,
    endpoint: CREATE_PACK,
    attempt: createPaymentIntentProductionAttempt(true),
    success: createPaymentIntentProductionSuccess,
  },
] as const)('$asked.type: an intent is kept for its plan or pack once it can be paid', async row => {
  const {asked, endpoint, attempt, success} = row
  const phone = await signedIn('youssef')
  const answersWith = async (body: Parameters<typeof success>[0]) => {
    phone.service.failNext(endpoint, {body})
    return phone.answersTo(asked)
  }
  // The pass is text in the action but a number in the package: '213' for the plan gives 213, and
  // '5' for the pack gives 5.
  const chosen = updateStatePaymentPackage(Number(asked.params.pass), 'secret', 'pi_1')
  expect(await answersWith(intent)).toEqual([attempt, success(intent), chosen])
  // Without its secret the intent can't be paid, so the reply is reported but no package is set.
  const unfinished = {paymentIntent: {id: 'pi_1'}}
  expect(await answersWith(unfinished)).toEqual([attempt, success(unfinished)])
})

test('a code from a text message pays; a wrong one is reported as an error', async () => {
  const phone = await signedIn('youssef')
  const enter = {message: 'enter_code_received'}
  expect(await phone.answersTo(getAlloPass())).toEqual([
    getAlloPassAttempt(true),
    getAlloPassSuccess(enter),
    displaySuccess(enter.message),
  ])
  // The error comes from the service's ordinary answer to a wrong code; no fault is set up for it.
  expect(await phone.answersTo(checkSmsCode('wrong'))).toEqual([
    checkSmsCodeAttempt(true),
    checkSmsCodeError('please_enter_valid_code'),
    displayError('please_enter_valid_code'),
  ])
  // The right code is taken from the service, which issued it for the member's phone when
  // `getAlloPass` was answered above.
  expect(await phone.answersTo(checkSmsCode(phone.service.codeFor(phone.member.phone)!))).toEqual([
    checkSmsCodeAttempt(true),
    checkSmsCodeSuccess({success: {allopass: 'ok', message: 'payment_success'}}),
    displaySuccess('payment_success'),
  ])
  expect(phone.member.membership).toBe('premium')
})

const noData = 'Has error while fetching data!'

/**
 * One row for each request that shares the usual failures. `onException` is an ordered list, and
 * the order differs: the payment intents send `catchError` first, the code from a text message
 * sends its own error first.
 */
const failures = [
  {
    asked: plan,
    endpoint: CREATE,
    attempt: createPaymentIntentAttempt(true),
    failure: createPaymentIntentError,
    onException: [catchError(), createPaymentIntentError('Error')],
  },
  {
    asked: pack,
    endpoint: CREATE_PACK,
    attempt: createPaymentIntentProductionAttempt(true),
    failure: createPaymentIntentProductionError,
    onException: [catchError(), createPaymentIntentProductionError('Error')],
  },
  {
    asked: updatePaymentIntent('214', 'pi_1'),
    endpoint: 'POST /api/v4/payment/update',
    attempt: updatePaymentIntentAttempt(true),
    failure: updatePaymentIntentError,
    onException: [catchError(), updatePaymentIntentError('Error')],
  },
  {
    asked: updatePaymentIntentProduction('boost_profile_5', 'pi_1'),
    endpoint: 'POST /api/v4/product-payment/update-intent',
    attempt: updatePaymentIntentProductionAttempt(true),
    failure: updatePaymentIntentProductionError,
    onException: [catchError(), updatePaymentIntentProductionError('Error')],
  },
  {
    asked: confirmPayment('android', 'pi_1'),
    endpoint: 'POST /api/v4/payment/confirm',
    attempt: confirmPaymentAttempt(true),
    failure: confirmPaymentError,
    onException: [catchError(), confirmPaymentError('Error')],
  },
  {
    asked: checkSmsCode('1234'),
    endpoint: 'GET /api/allopass/{{code}}',
    attempt: checkSmsCodeAttempt(true),
    failure: checkSmsCodeError,
    onException: [checkSmsCodeError(noData), catchError()],
  },
  {
    asked: getAlloPass(),
    endpoint: 'GET /api/allopass-text',
    attempt: getAlloPassAttempt(true),
    failure: getAlloPassError,
    onException: [getAlloPassError(noData), catchError()],
  },
] as const

test.each(failures)('$asked.type: a refusal is shown, a closed service or its error page is not', async row => {
  const {asked, endpoint, attempt, failure, onException} = row
  const phone = await signedIn('youssef')
  phone.service.failNext(endpoint, refused)
  // A refusal goes to the store before it is shown, whereas the card payments above show it first.
  expect(await phone.answersTo(asked)).toEqual([attempt, failure(REASON), displayError(REASON)])
  // An HTML page with status 200 looks like a success by its status alone. It must end as an
  // exception, and its content must not reach the member.
  phone.service.failNext(endpoint, {page: '<html>Welcome</html>', status: 200})
  expect(await phone.answersTo(asked)).toEqual([attempt, ...onException])
})

test('without an answer the payment methods stay unknown', async () => {
  const phone = await signedIn('youssef')
  // The request gets no answer at all, so the app can't tell whether a stored card may be used and
  // reports an error rather than a false.
  phone.service.failNext('GET /api/v4/payment/can', {drop: 'request'})
  expect(await phone.answersTo(getCanExpressPay())).toEqual([
    getCanExpressPayAttempt(true),
    getCanExpressPayError('Error ocured while fethcing CanExpressPay information.'),
    catchError(),
  ])
})
