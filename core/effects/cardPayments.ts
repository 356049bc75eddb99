/*
 * Carries out payments by card, with a stored card, through a payment intent and with a code from
 * a text message. Each saga hands its actions to a `request`, whose handlers turn the service's
 * reply into store actions and toasts. Payments that succeed end in `renewToken` for cards and
 * confirmed intents, because the member's rights come with the session. An intent goes through
 * several actions: it is created, can be moved to another plan or pack, and is confirmed; plans
 * and packs share the code and differ in the actions that `outcomesFor` picks.
 */
import {call, put, select} from 'typed-redux-saga'
import type {PaymentIntentRequest} from '#/core/api/operations/cardPayments'
import {
  AlloPassActionsTypes,
  checkSmsCodeAttempt,
  checkSmsCodeError,
  checkSmsCodeSuccess,
  confirmPaymentAttempt,
  confirmPaymentError,
  confirmPaymentSuccess,
  createPaymentIntentAttempt,
  createPaymentIntentError,
  createPaymentIntentProductionAttempt,
  createPaymentIntentProductionError,
  createPaymentIntentProductionSuccess,
  createPaymentIntentSuccess,
  GetCanExpressPayActionsTypes,
  getAlloPassAttempt,
  getAlloPassError,
  getAlloPassSuccess,
  getCanExpressPayAttempt,
  getCanExpressPayError,
  getCanExpressPaySuccess,
  type IntentParams,
  type PaymentReply,
  StripePaymentActionsTypes,
  SubmitCreditCardPaymentActionsTypes,
  SubmitExpressPaymentActionsTypes,
  submitCreditCardPaymentAttempt,
  submitCreditCardPaymentError,
  submitCreditCardPaymentSuccess,
  submitExpressPaymentAttempt,
  submitExpressPaymentError,
  submitExpressPaymentSuccess,
  updatePaymentIntentAttempt,
  updatePaymentIntentError,
  updatePaymentIntentProductionAttempt,
  updatePaymentIntentProductionError,
  updatePaymentIntentProductionSuccess,
  updatePaymentIntentSuccess,
  updateStatePaymentPackage,
} from '#/core/store/actions/cardPayments'
import {resetForm} from '#/core/store/actions/forms'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {errorToast, request, successToast, usualFailure} from './request'
import {latest} from './watching'

export function* canExpressPaySaga() {
  yield* latest(
    GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY,
    request({
      attempt: () => getCanExpressPayAttempt(true),
      ask: (client, {os}) => client.checkPayment(os),
      // The renewal comes first, so the session is already being renewed when the payment methods
      // are reported. Without the flag that place is undefined and no action is sent for it.
      success: reply => [
        reply.force_reset_token ? renewToken({reloadapp: true}) : undefined,
        getCanExpressPaySuccess(reply),
      ],
      nothing: () => getCanExpressPayError('Has error while get offers!'),
      exception: () => [getCanExpressPayError('Error ocured while fethcing CanExpressPay information.'), catchError()],
    }),
  )
}

/** The card's number and code are removed from the form however the payment ends. */
const forgetCard = () => resetForm('passPage')

/** What follows a payment: the member's new rights come with a new session. */
const paid = ({CONTENT}: PaymentReply) => [
  CONTENT?.success ? displaySuccess(CONTENT.success) : undefined,
  forgetCard(),
  renewToken(),
]

/** A refusal with this code has no text for the member. */
const SILENT_CODE = '105'

/**
 * The success, refusal and exception handlers each include `forgetCard`. A further outcome would
 * need it too, or the card would stay in the form.
 */
export function* creditCardPaymentSaga() {
  yield* latest(
    SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT,
    request({
      attempt: () => submitCreditCardPaymentAttempt(true),
      ask: (client, {data}) => client.submitCreditCardPayment(data.paymentData, data.referer),
      success: reply => [submitCreditCardPaymentSuccess(reply), ...paid(reply)],
      // With '105' the member sees no toast, but the store still gets the code as its error and
      // the form is still reset.
      refusal: message => [
        message === SILENT_CODE ? undefined : errorToast(message),
        submitCreditCardPaymentError(message),
        forgetCard(),
      ],
      exception: () => [
        submitCreditCardPaymentError('Error ocured while posting cb payment.'),
        catchError(),
        forgetCard(),
      ],
    }),
  )
}

export function* expressPaymentSaga() {
  yield* latest(
    SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT,
    request({
      attempt: () => submitExpressPaymentAttempt(true),
      *ask(client, {data: {offerId, referer}}) {
        const uuid = yield* stored('uuid')
        // The client expects a text, so a uuid that isn't on the phone is sent as an empty one.
        return yield* call([client, 'submitExpressPayment'], uuid ?? '', offerId, referer)
      },
      success: reply => [submitExpressPaymentSuccess(reply), ...paid(reply)],
      // The stored card no longer works, so it isn't offered again.
      refusal: message => [errorToast(message), getCanExpressPaySuccess(false), submitExpressPaymentError(message)],
      // An exception says nothing about the card, so its offer is left as it is, unlike after a
      // refusal.
      exception: () => [submitExpressPaymentError('Error ocured while posting express payment.'), catchError()],
    }),
  )
}

/** The actions that report a payment intent, for a plan or for a pack. */
const outcomesFor = (isPack?: boolean) =>
  isPack
    ? {
        createAttempt: createPaymentIntentProductionAttempt,
        created: createPaymentIntentProductionSuccess,
        createFailed: createPaymentIntentProductionError,
        updateAttempt: updatePaymentIntentProductionAttempt,
        updated: updatePaymentIntentProductionSuccess,
        updateFailed: updatePaymentIntentProductionError,
      }
    : {
        createAttempt: createPaymentIntentAttempt,
        created: createPaymentIntentSuccess,
        createFailed: createPaymentIntentError,
        updateAttempt: updatePaymentIntentAttempt,
        updated: updatePaymentIntentSuccess,
        updateFailed: updatePaymentIntentError,
      }

/**
 * Serves plans and packs alike. Every handler asks `outcomesFor` anew with the request's own
 * `isProduction`; if that is missing, the request is for a plan.
 */
const createIntent = request({
  attempt: ({isProduction}) => outcomesFor(isProduction).createAttempt(true),
  ask: (client, intent: PaymentIntentRequest) => client.createPaymentIntent(intent),
  *success(reply, {pass, isProduction}) {
    // Reported before the checks below, so the store has the reply even if it holds no usable
    // intent.
    yield* put(outcomesFor(isProduction).created(reply))
    if (!reply.paymentIntent) throw new Error('The reply holds no intent.')
    const {id, client_secret} = reply.paymentIntent
    // The package is what the payment is made with, so it needs both the id and the secret. A
    // reply with the id 'pi_1' alone is reported above but sets no package; with both, a pass of
    // '213' is kept as the number 213.
    if (id && client_secret) yield* put(updateStatePaymentPackage(Number(pass), client_secret, id))
  },
  refusal: (message, {isProduction}) => [outcomesFor(isProduction).createFailed(message), errorToast(message)],
  exception: (_failure, {isProduction}) => [catchError(), outcomesFor(isProduction).createFailed('Error')],
})

/**
 * Also sends what the Android store reported: the account's country, and the token that permits a payment outside the
 * store.
 */
function* createIntentFromPhone({params}: {params: IntentParams & {isProduction?: boolean}}) {
  // Has to come before the wait for storage. The token may be cleared straight after the action
  // was dispatched, and a later read would find it gone.
  const {externalTransactionToken} = yield* select((state: RootState) => state.stripePaymentAlternativeBilling)
  const store_country = yield* stored('countryCodeGoogleAccount')
  // A missing country or token adds no field at all: spreading an empty text or undefined
  // contributes nothing, so the request never carries a blank value for them.
  yield* createIntent({
    ...params,
    ...(store_country && {store_country}),
    ...(externalTransactionToken && {externalTransactionToken}),
  })
}

/**
 * The intent's id stays the same while its pass changes, for example from '213' to '214'.
 */
interface IntentChange {
  pass: string
  payment_intent_id: string
  isProduction?: boolean
}

const updateIntent = request({
  attempt: ({isProduction}) => outcomesFor(isProduction).updateAttempt(true),
  *ask(client, {pass, payment_intent_id, isProduction}: IntentChange) {
    const country = yield* stored('countryCodeGoogleAccount')
    // The client takes these by position, so the country has to remain after `isProduction`, even
    // when either is undefined.
    return yield* call([client, 'updatePaymentIntent'], pass, payment_intent_id, false, '', isProduction, country)
  },
  success: (reply, {isProduction}) => outcomesFor(isProduction).updated(reply),
  refusal: (message, {isProduction}) => [outcomesFor(isProduction).updateFailed(message), errorToast(message)],
  exception: (_failure, {isProduction}) => [catchError(), outcomesFor(isProduction).updateFailed('Error')],
})

/**
 * Creating and changing each have one handler for two action types. The handler doesn't look at
 * the type: the `isProduction` in the action decides between plan and pack, so a pack's action has
 * to contain it.
 */
export function* paymentIntentSaga() {
  yield* latest(StripePaymentActionsTypes.CREATE_PAYMENT_INTENT, createIntentFromPhone)
  yield* latest(StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION, createIntentFromPhone)
  yield* latest(StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT, updateIntent)
  yield* latest(StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION, updateIntent)
  yield* latest(
    StripePaymentActionsTypes.CONFIRM_PAYMENT,
    request({
      attempt: () => confirmPaymentAttempt(true),
      ask: (client, {referer, payment_intent_id, isProduction}) =>
        client.confirmPayment(referer, payment_intent_id, isProduction),
      // The confirmation alone doesn't change what the member may do; the renewed session brings
      // the membership.
      success: reply => [confirmPaymentSuccess(reply), renewToken()],
      refusal: message => [confirmPaymentError(message), errorToast(message)],
      exception: () => [catchError(), confirmPaymentError('Error')],
    }),
  )
}

/**
 * Paying by text message takes two steps: `GET_ALLO_PASS` has the code sent and tells the member
 * to enter it, then `CHECK_SMS_CODE` pays with it. Both report their usual failures with the same
 * text.
 */
export function* alloPassSaga() {
  const failed = 'Has error while fetching data!'
  yield* latest(
    AlloPassActionsTypes.CHECK_SMS_CODE,
    request({
      attempt: () => checkSmsCodeAttempt(true),
      ask: (client, {code}) => client.checkSmsCode(code),
      success: reply => {
        // A missing message becomes an empty text. For a wrong code that means an error in the
        // store but no toast, because `message &&` then yields no action.
        const {allopass, message = ''} = reply.success!
        // The service also answers a wrong code with a success: only `allopass` shows the difference.
        return allopass === 'ok'
          ? [checkSmsCodeSuccess({success: {allopass, message}}), successToast(reply)]
          : [checkSmsCodeError(message), message && displayError(message)]
      },
      ...usualFailure(checkSmsCodeError, failed),
    }),
  )
  yield* latest(
    AlloPassActionsTypes.GET_ALLO_PASS,
    request({
      attempt: () => getAlloPassAttempt(true),
      ask: client => client.getAlloPass(),
      // Passes on the inner record alone, such as a `message`, whereas the checked code above is
      // reported with its `success` wrapper.
      success: reply => [getAlloPassSuccess(reply.success), successToast(reply)],
      ...usualFailure(getAlloPassError, failed),
    }),
  )
}
