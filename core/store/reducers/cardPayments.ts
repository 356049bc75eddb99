/*
 * Holds the state of the ways to pay: card, express payment, SMS code and Stripe intents, together
 * with the permission of the Android store. Nearly all are request states built by requestSlice,
 * which differ in their actions and in what they keep after a failure or a reset. Plans and packs
 * have an intent slice each, with their own actions, so that one can be changed or reset while the
 * other stays.
 */
import {
  AlloPassActionsTypes,
  type CanPayInfo,
  type ChosenProduct,
  GetCanExpressPayActionsTypes,
  type PaymentIntentResult,
  type PaymentReply,
  StripePaymentActionsTypes,
  SubmitCreditCardPaymentActionsTypes,
  SubmitExpressPaymentActionsTypes,
} from '#/core/store/actions/cardPayments'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/cardPayments')>

/**
 * An empty string stands for no reply yet. Card and express payments start from this same object,
 * but each keeps its own state afterwards.
 */
const nothingPaid = {isFetching: false, data: '' as PaymentReply | '', error: ''}

export const CreditCardPaymentReducer = requestSlice({
  initial: nothingPaid,
  attempt: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT_ATTEMPT,
  success: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT_SUCCESS,
  failure: SubmitCreditCardPaymentActionsTypes.SUBMIT_CREDIT_CARD_PAYMENT_ERROR,
})

export const ExpressPaymentReducer = requestSlice({
  initial: nothingPaid,
  attempt: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT_ATTEMPT,
  success: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT_SUCCESS,
  failure: SubmitExpressPaymentActionsTypes.SUBMIT_EXPRESS_PAYMENT_ERROR,
})

export const CheckSmsCodeReducer = requestSlice({
  attempt: AlloPassActionsTypes.CHECK_SMS_CODE_ATTEMPT,
  success: AlloPassActionsTypes.CHECK_SMS_CODE_SUCCESS,
  failure: AlloPassActionsTypes.CHECK_SMS_CODE_FAIL,
})

export const GetAlloPassReducer = requestSlice<RequestState<{message?: string}>>({
  attempt: AlloPassActionsTypes.GET_ALLO_PASS_ATTEMPT,
  success: AlloPassActionsTypes.GET_ALLO_PASS_SUCCESS,
  failure: AlloPassActionsTypes.GET_ALLO_PASS_FAIL,
})

/** The intent for a plan: a new one, or one that was changed to another plan. */
export const StripePaymentReducer = requestSlice<RequestState<PaymentIntentResult>>({
  attempt: [
    StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_ATTEMPT,
    StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_ATTEMPT,
  ],
  success: [
    StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_SUCCESS,
    StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_SUCCESS,
  ],
  failure: [
    StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_FAIL,
    StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_FAIL,
  ],
  clear: StripePaymentActionsTypes.RESET_PAYMENT_INTENT,
})

/** The same for a pack. */
export const StripePaymentProductionReducer = requestSlice<RequestState<PaymentIntentResult>>({
  attempt: [
    StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT,
    StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_ATTEMPT,
  ],
  success: [
    StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS,
    StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_SUCCESS,
  ],
  failure: [
    StripePaymentActionsTypes.CREATE_PAYMENT_INTENT_PRODUCTION_FAIL,
    StripePaymentActionsTypes.UPDATE_CREATE_PAYMENT_INTENT_PRODUCTION_FAIL,
  ],
  clear: StripePaymentActionsTypes.RESET_PAYMENT_INTENT_PRODUCTION,
})

/**
 * A failed confirmation sets data back to null, so the success of an earlier payment cannot be
 * taken for this one. Without failureLeaves: null, {success: true} could stand next to the error
 * "refused".
 */
export const ConfirmPaymentStripeReducer = requestSlice({
  initial: {isFetching: false, data: null as unknown, error: ''},
  attempt: StripePaymentActionsTypes.CONFIRM_PAYMENT_ATTEMPT,
  success: StripePaymentActionsTypes.CONFIRM_PAYMENT_SUCCESS,
  failure: StripePaymentActionsTypes.CONFIRM_PAYMENT_FAIL,
  clear: StripePaymentActionsTypes.RESET_CONFIRM_PAYMENT,
  failureLeaves: null,
})

interface AlternativeBilling {
  /** The Android store's permission to accept a card payment; "" if there is none. */
  externalTransactionToken: string
  /** Only for packs. */
  products?: ChosenProduct[]
}

const storeBilling: AlternativeBilling = {externalTransactionToken: ''}

/**
 * Not a request state: the token is simply set and reset, with no attempt or failure.
 */
export function StripePaymentAlternativeBillingReducer(state = storeBilling, action: Action): AlternativeBilling {
  switch (action.type) {
    case StripePaymentActionsTypes.UPDATE_EXTERNAL_TRANSACTION_TOKEN:
      // Built from the action alone, without spreading the old state. After a purchase of a pack
      // with "token 1", an update with "token 2" and no products leaves products undefined instead
      // of the earlier packs.
      return {externalTransactionToken: action.externalTransactionToken, products: action.products}
    case StripePaymentActionsTypes.RESET_EXTERNAL_TRANSACTION_TOKEN:
      return storeBilling
    default:
      return state
  }
}

/**
 * The answer itself may be false, so false in data is a result and must not be read as a missing
 * one.
 */
export const CanExpressPayReducer = requestSlice<RequestState<CanPayInfo | false>>({
  attempt: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_ATTEMPT,
  success: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_SUCCESS,
  failure: GetCanExpressPayActionsTypes.GET_CAN_EXPRESS_PAY_FAIL,
})

/**
 * The keys are the names under which the store exposes each slice; stripePayment is the intent for
 * a plan and stripePaymentProduction the one for a pack.
 */
export const cardPaymentsReducers = {
  creditCardPayment: CreditCardPaymentReducer,
  expressPayment: ExpressPaymentReducer,
  alloCheckCode: CheckSmsCodeReducer,
  allopass: GetAlloPassReducer,
  stripePayment: StripePaymentReducer,
  stripePaymentProduction: StripePaymentProductionReducer,
  confirmPaymentStripe: ConfirmPaymentStripeReducer,
  stripePaymentAlternativeBilling: StripePaymentAlternativeBillingReducer,
  canExpressPay: CanExpressPayReducer,
}
