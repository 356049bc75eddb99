/*
 * Holds the state of the payment requests: card and express payments, codes by SMS, Stripe intents
 * and their confirmation, the winner offer and the stored payment details. Each request has its
 * own slice, so a running or failed one doesn't disturb the others. Creating and updating an
 * intent share a slice, since both yield the current intent. The one slice without a request holds
 * the token for billing outside the store, together with the chosen packs.
 */
import type {PaymentInfo} from '#/core/model/account'
import {
  AlloPassActionsTypes,
  ApplyWinnerOfferActionsTypes,
  type ChosenProduct,
  type PaymentIntentResult,
  type PaymentReply,
  StripePaymentActionsTypes,
  SubmitCreditCardPaymentActionsTypes,
  SubmitExpressPaymentActionsTypes,
} from '../actions/payments'
import {PaymentInfoActionsTypes} from '../actions/settings'
import type {ActionsOf} from '../actionsOf'
import {type RequestState, requestSlice} from '../requestSlice'

type Action = ActionsOf<typeof import('../actions/payments')>

/**
 * Both submitted payments start from this object, with '' as the sign that there is no reply yet.
 * The cast widens the type, so that a reply can take its place.
 */
const nothingPaid = {isFetching: false, data: '' as PaymentReply | '', error: ''}

/**
 * Separate from the express payment, although both start from the same object: the state of one
 * says nothing about the other.
 */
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

/**
 * Concerns the check of a code. The slice after it has its own flags for the other AlloPass
 * request, so both can be told apart on screen.
 */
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

/** The intent for a plan: a new one, or the last one moved to another plan. */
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
 * The initial state is given here so that data starts as null, the same value that failureLeaves
 * names. A confirmation has its own slice, so it doesn't overwrite the intent that it belongs to.
 */
export const ConfirmPaymentStripeReducer = requestSlice({
  initial: {isFetching: false, data: null as unknown, error: ''},
  attempt: StripePaymentActionsTypes.CONFIRM_PAYMENT_ATTEMPT,
  success: StripePaymentActionsTypes.CONFIRM_PAYMENT_SUCCESS,
  failure: StripePaymentActionsTypes.CONFIRM_PAYMENT_FAIL,
  clear: StripePaymentActionsTypes.RESET_CONFIRM_PAYMENT,
  failureLeaves: null,
})

/**
 * The token and the packs belong to one purchase and are replaced together.
 */
interface AlternativeBilling {
  /** The Android store's permission to take a card payment; "" without one. */
  externalTransactionToken: string
  /** Packs only. */
  products?: ChosenProduct[]
}

/**
 * The empty token stands for a purchase without that permission. Being one shared object, it must
 * not be mutated.
 */
const storeBilling: AlternativeBilling = {externalTransactionToken: ''}

/**
 * Written by hand because there is no request behind it, so it needs neither a loading flag nor an
 * error.
 */
export function StripePaymentAlternativeBillingReducer(state = storeBilling, action: Action): AlternativeBilling {
  switch (action.type) {
    case StripePaymentActionsTypes.UPDATE_EXTERNAL_TRANSACTION_TOKEN:
      // The old state isn't spread on purpose of the rule above: an update without products
      // removes the packs of an earlier purchase, so they can't be combined with a new token.
      return {externalTransactionToken: action.externalTransactionToken, products: action.products}
    case StripePaymentActionsTypes.RESET_EXTERNAL_TRANSACTION_TOKEN:
      // Returns the initial object, so the packs go along with the token.
      return storeBilling
    default:
      return state
  }
}

export const PostApplyWinnerOfferReducer = requestSlice<RequestState<{success?: {message?: string}}>>({
  attempt: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_ATTEMPT,
  success: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_SUCCESS,
  failure: ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

/**
 * Reading and saving the payment details have separate slices. A failed save therefore leaves the
 * details that were read as they are.
 */
export const GetPaymentInfoReducer = requestSlice<RequestState<PaymentInfo>>({
  attempt: PaymentInfoActionsTypes.GET_PAYMENT_INFO_ATTEMPT,
  success: PaymentInfoActionsTypes.GET_PAYMENT_INFO_SUCCESS,
  failure: PaymentInfoActionsTypes.GET_PAYMENT_INFO_FAIL,
})

/**
 * The answer to a save is stored here and isn't copied to the slice above, so code that shows the
 * details has to choose which of the two it reads.
 */
export const UpdatePaymentInfoReducer = requestSlice<RequestState<PaymentInfo>>({
  attempt: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_ATTEMPT,
  success: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_SUCCESS,
  failure: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_FAIL,
})

/**
 * These keys are the slice names in the root state. The two Stripe intents, for a plan and for a
 * pack, stand side by side, so code has to read the one that fits the purchase.
 */
export const paymentReducers = {
  creditCardPayment: CreditCardPaymentReducer,
  expressPayment: ExpressPaymentReducer,
  alloCheckCode: CheckSmsCodeReducer,
  allopass: GetAlloPassReducer,
  stripePayment: StripePaymentReducer,
  stripePaymentProduction: StripePaymentProductionReducer,
  confirmPaymentStripe: ConfirmPaymentStripeReducer,
  stripePaymentAlternativeBilling: StripePaymentAlternativeBillingReducer,
  applyWinnerOffer: PostApplyWinnerOfferReducer,
  paymentInfo: GetPaymentInfoReducer,
  paymentInfoUpdated: UpdatePaymentInfoReducer,
}
