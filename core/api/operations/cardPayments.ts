/*
 * Takes payments in three ways: with a card number or a stored card, with a payment intent of the
 * card provider, and with a code from a text message. The card forms read the payer from the
 * device's storage, send multipart fields and judge the reply by its content. An intent has to be
 * created first, because updating and confirming it need its id; `isProduction` must stay the same
 * throughout, as it selects the endpoint for packs or the one for plans. Failures reach the caller
 * as data, field errors or a rejection, depending on the `failure` function of each request.
 */
import {md5} from 'js-md5'
import {formBody, multipartBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  confirmation,
  errorAsData,
  fieldErrors,
  model,
  plainRejection,
  type Reply,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {copyFields, type Wire, type WireKeys} from '#/core/model/record'
import type {
  CanPayInfo,
  CardForm,
  IntentParams,
  PaymentIntentResult,
  PaymentReply,
} from '#/core/store/actions/cardPayments'
import type {Id} from '#/core/store/collections'

/** The service's own card form confirms a payment inside of the content. */
const formConfirmation = (reply: Reply<PaymentReply>) =>
  confirmation({...reply, data: reply.data?.CONTENT}) && reply.data

/** Pays with the card that the service has stored. */
export class ExpressPaymentFactory extends RequestFactory {
  /** Always pays for the signed-in member; the first parameter is ignored. */
  async submitExpressPayment(_uuid: Id, pass: Id, referer: string) {
    // A missing or empty id becomes undefined below, which leaves the field out of the body
    // instead of sending it empty.
    const uuid = await this.storage.getItem('uuid')
    return this.send(ENDPOINTS.PAYMENT.MOBILE_PAYMENT_EXPRESS, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ['uuid', uuid || undefined],
        ['pass', pass],
        ['referer', referer],
      ]),
      success: formConfirmation,
      failure: errorAsData,
    })
  }
}

export class CreditCardPaymentFactory extends RequestFactory {
  /**
   * Sends the card's details, and names the payer by id and digest if the device knows all three
   * values. The payment is sent even if it doesn't.
   */
  async submitCreditCardPayment(payment: CardForm, referer: string) {
    // The order of the keys matters: the first value becomes `p1`, and the digest is calculated
    // from the three joined without a separator. Id 7, login "a" and email "b" give the digest of
    // "7ab".
    const payer = await this.storage.multiGet(['uuid', 'login', 'email'])
    // All or nothing: a single missing or empty value leaves out both `p1` and `p2`.
    const isKnown = payer.every(Boolean)
    // `creditCardDate` must be four digits, the month before the year: "0437" is cut into "04" and
    // "37". With a separator, "04/37" would give "/3" as the year.
    return this.send(ENDPOINTS.PAYMENT.MOBILE_PAYMENT, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ['p1', isKnown ? payer[0]! : undefined],
        ['p2', isKnown ? md5(payer.join('')) : undefined],
        ['pass', payment.offerSelected],
        ['cb', payment.creditCardNumber],
        ['mois', payment.creditCardDate.slice(0, 2)],
        ['annee', payment.creditCardDate.slice(2, 4)],
        ['cvv', payment.creditCardCVV],
        ['referer', referer],
        ['ID3D', payment.ID3D],
        ['IDTrans', payment.IDTrans],
      ]),
      success: formConfirmation,
      failure: errorAsData,
    })
  }
}

export const {STRIPE_PAYMENT, PROMO_CODE} = ENDPOINTS

export interface PaymentIntentRequest extends IntentParams {
  /** For a pack. Otherwise the intent is for a plan. */
  isProduction?: boolean
  store_country?: string
  /** The Android store's token, if the member chose our own billing there. */
  externalTransactionToken?: string
}

export class CreatePaymentIntentFactory extends RequestFactory {
  createPaymentIntent(request: PaymentIntentRequest) {
    const {pass, referer, isProduction, store_country, externalTransactionToken} = request
    // The flag is used twice: it selects the endpoint here, and is also a field of the body.
    const endpoint = isProduction
      ? STRIPE_PAYMENT.CREATE_PAYMENT_PRODUCTION_INTENT
      : STRIPE_PAYMENT.CREATE_PAYMENT_INTENT
    return this.send(endpoint, {
      signed: true,
      body: formBody({pass, referer, isProduction, store_country, externalTransactionToken}),
      success: bodyAsResult<PaymentIntentResult>,
      failure: fieldErrors,
    })
  }
}

export class UpdatePaymentIntentFactory extends RequestFactory {
  /**
   * Changes an intent to another plan or pack, or reports that it is about to be confirmed, or, with the provider's
   * `error`, that it has failed.
   */
  updatePaymentIntent(
    item: Id,
    payment_intent_id: string,
    isToConfirm?: boolean,
    error?: string,
    isProduction?: boolean,
    store_country?: string | null,
  ) {
    const endpoint = isProduction
      ? STRIPE_PAYMENT.UPDATE_PAYMENT_PRODUCTION_INTENT
      : STRIPE_PAYMENT.UPDATE_PAYMENT_INTENT
    // The item is sent as `product_id` for a pack and as `pass` for a plan. `to_confirm` is 1 or
    // absent, never 0. An error adds `cancel` as well, while an empty one adds nothing: plan 213
    // with "card_declined" sends `pass`, the intent's id, an empty `store_country`, `error` and
    // `cancel`.
    return this.send(endpoint, {
      signed: true,
      body: formBody({
        ...(isProduction ? {product_id: item} : {pass: item}),
        payment_intent_id,
        store_country: store_country ?? '',
        to_confirm: isToConfirm ? 1 : undefined,
        ...(error && {error, cancel: true}),
      }),
      // A reply with an intent is returned whole, so that the caller can go on with it. Without
      // one, `acknowledgement` decides what the reply means.
      success: (reply: Reply<PaymentIntentResult>) => (reply.data?.paymentIntent ? reply.data : acknowledgement(reply)),
      failure: fieldErrors,
    })
  }
}

export class ConfirmPaymentStripeFactory extends RequestFactory {
  /**
   * This doesn't charge the card. The tests expect a refusal for an intent that the provider
   * hasn't charged yet.
   */
  confirmPayment(referer: string, payment_intent_id: string, isProduction?: boolean) {
    return this.send(isProduction ? STRIPE_PAYMENT.CONFIRM_PAYMENT_PRODUCTION : STRIPE_PAYMENT.CONFIRM_PAYMENT, {
      signed: true,
      body: formBody({referer, payment_intent_id}),
      success: confirmation<Confirmation>,
      failure: fieldErrors,
    })
  }
}

/**
 * The fields that `checkPayment` takes from the reply, grouped by how they are read. A new field
 * of `CanPayInfo` has to be added here too.
 */
const CAN_PAY: WireKeys<CanPayInfo> = {
  flags: {is_firsttime_payment: 'is_firsttime_payment', force_reset_token: 'force_reset_token'},
  texts: {experiment_id: 'experiment_id'},
}

export class CanExpressPayFactory extends RequestFactory {
  checkPayment(os?: string) {
    // An empty `os` counts as "web", like a missing one. Without `CONTENT` the reader returns
    // undefined, not an object without fields.
    return this.send(ENDPOINTS.PAYMENT.CHECK_PAYMENT, {
      query: {os: os || 'web'},
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT?: Wire}) => CONTENT && copyFields<CanPayInfo>({}, CONTENT, CAN_PAY)),
      failure: plainRejection,
    })
  }
}

/** A payment by text message. */
export class AlloPassFactory extends RequestFactory {
  /** The code was accepted only if `allopass` is "ok". */
  checkSmsCode(code: string) {
    return this.send(ENDPOINTS.ALLO_PASS.CHECK_CODE, {
      path: {code},
      signed: true,
      noStore: true,
      success: confirmation<{success?: {allopass?: string; message?: string}}>,
      failure: errorAsData,
    })
  }

  getAlloPass() {
    return this.send(ENDPOINTS.ALLO_PASS.GET_TEXT, {
      signed: true,
      noStore: true,
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * The methods are given by name, so a renamed method has to be changed here as well.
 */
export const cardPaymentsOperations = {
  checkPayment: operation(CanExpressPayFactory, 'checkPayment'),
  submitExpressPayment: operation(ExpressPaymentFactory, 'submitExpressPayment'),
  submitCreditCardPayment: operation(CreditCardPaymentFactory, 'submitCreditCardPayment'),
  checkSmsCode: operation(AlloPassFactory, 'checkSmsCode'),
  getAlloPass: operation(AlloPassFactory, 'getAlloPass'),
  createPaymentIntent: operation(CreatePaymentIntentFactory, 'createPaymentIntent'),
  updatePaymentIntent: operation(UpdatePaymentIntentFactory, 'updatePaymentIntent'),
  confirmPayment: operation(ConfirmPaymentStripeFactory, 'confirmPayment'),
}
