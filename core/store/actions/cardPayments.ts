/*
 * Builds the actions for paying outside the app store: with a stored card, with a card typed into
 * a form, by a text message code, or through Stripe payment intents. An intent is created, may be
 * moved to another product, and is then confirmed by its id; plans and packs have separate create,
 * update and reset types but share the confirm ones. A further group asks whether the member may
 * pay this way at all. Each request is followed by an attempt and then a success or failure, which
 * reducers tell apart by `type`.
 */
import type {Confirmation} from '#/core/api/outcome'

/** A payment with the card that the service has stored. */
export const SubmitExpressPaymentActionsTypes = {
  SUBMIT_EXPRESS_PAYMENT: 'SUBMIT_EXPRESS_PAYMENT',
  SUBMIT_EXPRESS_PAYMENT_ATTEMPT: 'SUBMIT_EXPRESS_PAYMENT_ATTEMPT',
  SUBMIT_EXPRESS_PAYMENT_SUCCESS: 'SUBMIT_EXPRESS_PAYMENT_SUCCESS',
  SUBMIT_EXPRESS_PAYMENT_ERROR: 'SUBMIT_EXPRESS_PAYMENT_ERROR',
} as const

/** `success` is the text for the member. */
export interface PaymentReply {
  /**
   * Both levels are optional, so read the text as `data.CONTENT?.success` and be ready for
   * undefined.
   */
  CONTENT?: {success?: string}
}

/** `referer` names the platform, here and below. */
export const submitExpressPayment = (data: {offerId: string | number; referer: string}) =>
  ({type: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT, data}) as const
/**
 * The flag comes from the caller, so an attempt with false can also end the loading state without
 * a result.
 */
export const submitExpressPaymentAttempt = (isFetching: boolean) =>
  ({type: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT_ATTEMPT, isFetching}) as const
export const submitExpressPaymentSuccess = (data: PaymentReply) =>
  ({type: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT_SUCCESS, data}) as const
export const submitExpressPaymentError = (error: string) =>
  ({type: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT_ERROR, error}) as const

export const SubmitCreditCardPaymentActionsTypes = {
  SUBMIT_CREDIT_CARD_PAYMENT: 'SUBMIT_CREDIT_CARD_PAYMENT',
  SUBMIT_CREDIT_CARD_PAYMENT_ATTEMPT: 'SUBMIT_CREDIT_CARD_PAYMENT_ATTEMPT',
  SUBMIT_CREDIT_CARD_PAYMENT_SUCCESS: 'SUBMIT_CREDIT_CARD_PAYMENT_SUCCESS',
  SUBMIT_CREDIT_CARD_PAYMENT_ERROR: 'SUBMIT_CREDIT_CARD_PAYMENT_ERROR',
} as const

/**
 * Number, date and code are strings because their digits matter as written: as a number, the code
 * 012 would become 12, and the months up to September would lose their leading zero.
 */
export interface CardForm {
  offerSelected: string | number
  creditCardNumber: string
  /** Two digits for the month, two for the year. */
  creditCardDate: string
  creditCardCVV: string
  /**
   * The form is valid without this field and the next one, so code that reads either has to handle
   * undefined.
   */
  ID3D?: string
  IDTrans?: string
}

/**
 * The form stays whole under `paymentData`, with `referer` beside it and not among its fields.
 */
export const submitCreditCardPayment = (data: {paymentData: CardForm; referer: string}) =>
  ({type: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT, data}) as const
export const submitCreditCardPaymentAttempt = (isFetching: boolean) =>
  ({type: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT_ATTEMPT, isFetching}) as const
/**
 * Has the same payload type as the stored-card success, so one piece of code can read the text
 * from both.
 */
export const submitCreditCardPaymentSuccess = (data: PaymentReply) =>
  ({type: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT_SUCCESS, data}) as const
export const submitCreditCardPaymentError = (error: string) =>
  ({type: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT_ERROR, error}) as const

/** A payment by a code that the member gets by text message. */
export const AlloPassActionsTypes = {
  CHECK_SMS_CODE: 'CHECK_SMS_CODE',
  CHECK_SMS_CODE_ATTEMPT: 'CHECK_SMS_CODE_ATTEMPT',
  CHECK_SMS_CODE_SUCCESS: 'CHECK_SMS_CODE_SUCCESS',
  CHECK_SMS_CODE_FAIL: 'CHECK_SMS_CODE_FAIL',
  GET_ALLO_PASS: 'GET_ALLO_PASS',
  GET_ALLO_PASS_ATTEMPT: 'GET_ALLO_PASS_ATTEMPT',
  GET_ALLO_PASS_SUCCESS: 'GET_ALLO_PASS_SUCCESS',
  GET_ALLO_PASS_FAIL: 'GET_ALLO_PASS_FAIL',
} as const

export const checkSmsCode = (code: string) => ({type: AlloPassActionsTypes.CHECK_SMS_CODE, code}) as const
export const checkSmsCodeAttempt = (isFetching: boolean) =>
  ({type: AlloPassActionsTypes.CHECK_SMS_CODE_ATTEMPT, isFetching}) as const
/**
 * The type admits no value but 'ok', so this action can stand only for an accepted code; any other
 * answer has to go to `checkSmsCodeError`.
 */
export const checkSmsCodeSuccess = (data: {success: {allopass: 'ok'; message?: string}}) =>
  ({type: AlloPassActionsTypes.CHECK_SMS_CODE_SUCCESS, data}) as const
export const checkSmsCodeError = (error: string) => ({type: AlloPassActionsTypes.CHECK_SMS_CODE_FAIL, error}) as const

export const getAlloPass = () => ({type: AlloPassActionsTypes.GET_ALLO_PASS}) as const
export const getAlloPassAttempt = (isFetching: boolean) =>
  ({type: AlloPassActionsTypes.GET_ALLO_PASS_ATTEMPT, isFetching}) as const
/**
 * Unlike the code check, this may succeed with no data at all, so both `data` and its `message`
 * can be undefined.
 */
export const getAlloPassSuccess = (data?: {message?: string}) =>
  ({type: AlloPassActionsTypes.GET_ALLO_PASS_SUCCESS, data}) as const
export const getAlloPassError = (error: string) => ({type: AlloPassActionsTypes.GET_ALLO_PASS_FAIL, error}) as const

/** Card payments outside the app store: an intent for a plan, and another one for a pack ("production"). */
export const StripePaymentActionsTypes = {
  CREATE_PAYMENT_INTENT: 'CREATE_PAYMENT_INTENT',
  CREATE_PAYMENT_INTENT_ATTEMPT: 'CREATE_PAYMENT_INTENT_ATTEMPT',
  CREATE_PAYMENT_INTENT_SUCCESS: 'CREATE_PAYMENT_INTENT_SUCCESS',
  CREATE_PAYMENT_INTENT_FAIL: 'CREATE_PAYMENT_INTENT_FAIL',
  UPDATE_STATE_PACKAGE_PAYMENT: 'UPDATE_STATE_PACKAGE_PAYMENT',
  UPDATE_CREATE_PAYMENT_INTENT: 'UPDATE_CREATE_PAYMENT_INTENT',
  UPDATE_CREATE_PAYMENT_INTENT_ATTEMPT: 'UPDATE_CREATE_PAYMENT_INTENT_ATTEMPT',
  UPDATE_CREATE_PAYMENT_INTENT_SUCCESS: 'UPDATE_CREATE_PAYMENT_INTENT_SUCCESS',
  UPDATE_CREATE_PAYMENT_INTENT_FAIL: 'UPDATE_CREATE_PAYMENT_INTENT_FAIL',
  RESET_PAYMENT_INTENT: 'RESET_PAYMENT_INTENT',
  CONFIRM_PAYMENT: 'CONFIRM_PAYMENT',
  CONFIRM_PAYMENT_ATTEMPT: 'CONFIRM_PAYMENT_ATTEMPT',
  CONFIRM_PAYMENT_SUCCESS: 'CONFIRM_PAYMENT_SUCCESS',
  CONFIRM_PAYMENT_FAIL: 'CONFIRM_PAYMENT_FAIL',
  RESET_CONFIRM_PAYMENT: 'RESET_CONFIRM_PAYMENT',
  CREATE_PAYMENT_INTENT_PRODUCTION: 'CREATE_PAYMENT_INTENT_PRODUCTION',
  CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT: 'CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT',
  CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS: 'CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS',
  CREATE_PAYMENT_INTENT_PRODUCTION_FAIL: 'CREATE_PAYMENT_INTENT_PRODUCTION_FAIL',
  RESET_PAYMENT_INTENT_PRODUCTION: 'RESET_PAYMENT_INTENT_PRODUCTION',
  UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION: 'UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION',
  UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT: 'UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT',
  UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS: 'UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS',
  UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_FAIL: 'UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_FAIL',
  UPDATE_EXTERNAL_TRANSACTION_TOKEN: 'UPDATE_EXTERNAL_TRANSACTION_TOKEN',
  RESET_EXTERNAL_TRANSACTION_TOKEN: 'RESET_EXTERNAL_TRANSACTION_TOKEN',
} as const

/** `pass` is the id of the plan or the pack. */
export interface IntentParams {
  /**
   * A string here, while `pass_id` in the result may be a number. For pass '12' the answer may
   * hold 12, and '12' === 12 is false: convert both to one type before comparing.
   */
  pass: string
  referer: string
}

/**
 * Every field added here is optional, so a result may lack the intent, its id or its secret. Check
 * for them before showing a payment form or confirming.
 */
export interface PaymentIntentResult extends Confirmation {
  /** `pass_id` is the plan or pack that the intent pays for. */
  paymentIntent?: {id?: string; client_secret?: string; pass_id?: number | string}
  /**
   * The errors sit in the same type as the intent, so receiving a result doesn't prove that an
   * intent was made. An empty array is possible too: test the length, not just whether the field
   * exists.
   */
  errors?: {message: string}[]
}

/**
 * These params have no `isProduction` field, and its absence is what marks the intent as one for a
 * plan.
 */
export const createPaymentIntent = (params: IntentParams) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT, params}) as const
export const createPaymentIntentAttempt = (isFetching: boolean) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_ATTEMPT, isFetching}) as const
export const createPaymentIntentSuccess = (data: PaymentIntentResult) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_SUCCESS, data}) as const
export const createPaymentIntentError = (error: string) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_FAIL, error}) as const
/**
 * Has its own type, apart from the reset for packs, so a reducer can drop the plan's intent and
 * keep the one for a pack.
 */
export const resetPaymentIntent = () => ({type: StripePaymentActionsTypes.RESET_PAYMENT_INTENT}) as const

/** Moves the intent to another plan. */
export const updatePaymentIntent = (pass: string, payment_intent_id: string) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT, pass, payment_intent_id}) as const
export const updatePaymentIntentAttempt = (isFetching: boolean) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_ATTEMPT, isFetching}) as const
/**
 * Carries the same result type as a creation, so a reducer can store the moved intent in the way
 * it stored the first.
 */
export const updatePaymentIntentSuccess = (data: PaymentIntentResult) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_SUCCESS, data}) as const
export const updatePaymentIntentError = (error: string) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_FAIL, error}) as const

/** One worker handles both kinds of intent, and recognises a pack by `isProduction`. */
export const createPaymentIntentProduction = (params: IntentParams & {isProduction: true}) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION, params}) as const
/**
 * The attempt and result actions for packs carry no `isProduction`: their types alone keep them
 * apart from those for plans. A worker therefore has to choose the matching set by the flag in the
 * request.
 */
export const createPaymentIntentProductionAttempt = (isFetching: boolean) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT, isFetching}) as const
export const createPaymentIntentProductionSuccess = (data: PaymentIntentResult) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS, data}) as const
export const createPaymentIntentProductionError = (error: string) =>
  ({type: StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION_FAIL, error}) as const
export const resetPaymentIntentProduction = () =>
  ({type: StripePaymentActionsTypes.RESET_PAYMENT_INTENT_PRODUCTION}) as const

/**
 * Sets `isProduction` itself and at the top level of the action, whereas the creation of a pack's
 * intent has it inside `params`. A worker that serves both has to look in both places, or it would
 * take a moved pack for a plan.
 */
export const updatePaymentIntentProduction = (pass: string, payment_intent_id: string) =>
  ({
    type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION,
    pass,
    payment_intent_id,
    isProduction: true,
  }) as const
export const updatePaymentIntentProductionAttempt = (isFetching: boolean) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT, isFetching}) as const
export const updatePaymentIntentProductionSuccess = (data: PaymentIntentResult) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS, data}) as const
export const updatePaymentIntentProductionError = (error: string) =>
  ({type: StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_FAIL, error}) as const

/**
 * Puts the details of an intent into the state directly, with no request around it. The secret and
 * the intent id are both strings in neighbouring positions, so a swap would compile. The id is
 * stored as `paymentIntentId`, not under the `payment_intent_id` key of the update and confirm
 * actions.
 */
export const updateStatePaymentPackage = (
  packageId: number,
  client_secret: string,
  paymentIntentId: string,
  selected?: boolean,
) =>
  ({
    type: StripePaymentActionsTypes.UPDATE_STATE_PACKAGE_PAYMENT,
    packageId,
    client_secret,
    paymentIntentId,
    selected,
  }) as const

/**
 * Serves both kinds of intent: leave `isProduction` out for a plan, which makes it undefined and
 * so falsy, and pass true for a pack. `referer` comes before the intent id, and as both are
 * strings the compiler won't catch the wrong order.
 */
export const confirmPayment = (referer: string, payment_intent_id: string, isProduction?: boolean) =>
  ({type: StripePaymentActionsTypes.CONFIRM_PAYMENT, referer, payment_intent_id, isProduction}) as const
export const confirmPaymentAttempt = (isFetching: boolean) =>
  ({type: StripePaymentActionsTypes.CONFIRM_PAYMENT_ATTEMPT, isFetching}) as const
/**
 * Doesn't say whether a plan or a pack was paid for; code that needs to know has to remember it
 * from the request.
 */
export const confirmPaymentSuccess = (data: unknown) =>
  ({type: StripePaymentActionsTypes.CONFIRM_PAYMENT_SUCCESS, data}) as const
export const confirmPaymentError = (error: string) =>
  ({type: StripePaymentActionsTypes.CONFIRM_PAYMENT_FAIL, error}) as const
/**
 * Clears the outcome of a confirmation separately from the intents, which have their own resets.
 */
export const resetConfirmPayment = () => ({type: StripePaymentActionsTypes.RESET_CONFIRM_PAYMENT}) as const

/** The plan or pack that the member had chosen when they asked the Android store for our own billing. */
export interface ChosenProduct {
  /**
   * A string, as `pass` is in the intent params, so it can be handed over without conversion.
   */
  id: string
  type?: string
}

/**
 * The token and the choice travel in one action, so they can't get out of step in the state.
 * `products` is undefined when no choice is given, which differs from an empty array.
 */
export const updateExternalTransactionToken = (externalTransactionToken: string, products?: ChosenProduct[]) =>
  ({type: StripePaymentActionsTypes.UPDATE_EXTERNAL_TRANSACTION_TOKEN, externalTransactionToken, products}) as const
/**
 * Has no payload: whatever was kept with the token has to be cleared by the reducer on this type
 * alone.
 */
export const resetExternalTransactionToken = () =>
  ({type: StripePaymentActionsTypes.RESET_EXTERNAL_TRANSACTION_TOKEN}) as const

export const GetCanExpressPayActionsTypes = {
  GET_CAN_EXPRESS_PAY: 'GET_CAN_EXPRESS_PAY',
  GET_CAN_EXPRESS_PAY_ATTEMPT: 'GET_CAN_EXPRESS_PAY_ATTEMPT',
  GET_CAN_EXPRESS_PAY_SUCCESS: 'GET_CAN_EXPRESS_PAY_SUCCESS',
  GET_CAN_EXPRESS_PAY_FAIL: 'GET_CAN_EXPRESS_PAY_FAIL',
} as const

/** Whether, and how, the member may pay outside the app store. */
export interface CanPayInfo {
  /**
   * With all fields optional, an empty object is a valid answer, and a missing flag reads as
   * undefined, not false.
   */
  is_firsttime_payment?: boolean
  experiment_id?: string
  /** The member's rights have changed: the session must be renewed first. */
  force_reset_token?: boolean
}

/**
 * `os` may be left out; the key is then still in the action, with the value undefined.
 */
export const getCanExpressPay = (os?: string) => ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY, os}) as const
export const getCanExpressPayAttempt = (isFetching: boolean) =>
  ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_ATTEMPT, isFetching}) as const
/** False once a payment with the stored card was refused. */
export const getCanExpressPaySuccess = (data: CanPayInfo | false) =>
  ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_SUCCESS, data}) as const
/**
 * Means that the question got no answer, which is different from the success action with false:
 * there the answer is known, and it is no.
 */
export const getCanExpressPayError = (error: string) =>
  ({type: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_FAIL, error}) as const
