/*
 * Builds the requests for the subscription, the offers, payment by text message and the saved
 * payment details, and joins them with the card and store payments of the neighbouring modules in
 * one table of operations. Each method hands `send` an endpoint and a description of the call, in
 * which `success` turns a good reply into the result and `failure` settles a bad one. Reads mostly
 * fail with a rejection, while the calls that use `errorAsData` directly hand the failure over as
 * a value. The two promo lookups also reject when a good reply holds nothing to show.
 */
import {ENDPOINTS} from '#/core/config/endpoints'
import {buildPaymentInfoFromJson, buildSubscriptionFromJson} from '#/core/model/account'
import {buildOfferFromJson, buildPromotionFromJson} from '#/core/model/offer'
import type {Wire} from '#/core/model/record'
import type {CanPayInfo, OfferBenefit, OffersReply} from '#/core/store/actions/purchases'
import {emptyBody, jsonBody} from '../body'
import {operation} from '../operation'
import {
  bodyAsResult,
  type Confirmation,
  confirmation,
  contentAsResult,
  errorAsData,
  type Failure,
  isFailure,
  model,
  plainRejection,
  type Reply,
} from '../outcome'
import {RequestFactory} from '../request'
import {
  ConfirmPaymentStripeFactory,
  CreatePaymentIntentFactory,
  CreditCardPaymentFactory,
  ExpressPaymentFactory,
  PromoCodeFactory,
  UpdatePaymentIntentFactory,
} from './cardPayments'
import {InAppPurchaseFactory, RestorePaymentFactory} from './storePurchases'

export class SubscriptionFactory extends RequestFactory {
  getMySubscription() {
    return this.send(ENDPOINTS.PROFIL.SUBSCRIPTION, {
      signed: true,
      noStore: true,
      success: model(({META}: {META: {params: {result: {abonnement?: unknown}}}}) => {
        const {abonnement} = META.params.result
        // False means that there is no pass; a reply that doesn't say must not pass for that.
        if (abonnement === undefined) throw new Error('The reply tells nothing about a subscription.')
        return buildSubscriptionFromJson(abonnement)
      }),
      failure: plainRejection,
    })
  }
}

const MEN = 1

/** The order in which men compare the plans. */
const MENS_BENEFITS = [
  'invitation',
  'advance_search',
  'back_profile',
  'super_invitation',
  'boost_profile',
  'badge_vip',
  'incognito',
]

/**
 * Turns an object keyed by benefit into a list of rows. For men the list follows MENS_BENEFITS:
 * keys `incognito`, `invitation` and `other` give `invitation`, then `incognito`, and `other` is
 * dropped. Other members get all rows in the order of the object. Null, an array or a missing
 * value gives an empty list.
 */
function benefitsFor(entity: number, benefits: unknown): OfferBenefit[] {
  if (typeof benefits !== 'object' || benefits === null || Array.isArray(benefits)) return []
  // `key` comes last so that a field of the same name inside the values cannot replace it.
  const rows = Object.entries(benefits).map(([key, values]) => ({...values, key}))
  if (entity !== MEN) return rows
  // An absent benefit becomes an empty array, which flatMap removes, so no undefined row gets into
  // the list.
  return MENS_BENEFITS.flatMap(key => rows.find(row => row.key === key) ?? [])
}

/**
 * Reply shared by getOffers and getPromo. `benefits` stays unknown because benefitsFor checks its
 * shape before use.
 */
interface OfferList {
  CONTENT: {
    offers: {offer: Wire[]}
    benefits?: unknown
    ridez_offers?: Wire[]
    support_alternative_billing?: boolean | number
  }
  META?: {can_credit_card?: boolean}
}

interface OfferQuery {
  deviceOS?: string
  variant?: string
  experiment_id?: string
  store_country?: string
}

/** Texts that the callers know. */
export const NO_OFFER = 'No offer found!'
const NO_PRODUCT = 'No product found!'

/** Rejects with what the server said. */
function bodyRejection(failure: Failure): never {
  // `errorAsData` only makes the value. The throw is what keeps a failed promo lookup from
  // resolving like a good one.
  throw errorAsData(failure)
}

export class OfferFactory extends RequestFactory {
  async getOffers(params?: OfferQuery) {
    // benefitsFor compares strictly with a number, so a stored '1' has to become 1. Null gives 0
    // and other text NaN, and both take the branch that keeps all benefits.
    const entity = Number(await this.storage.getItem('entity'))
    // Without `params` there is no query at all, not even `type` and `v`. An empty object still
    // sends `type` web and `v` 2, and an empty string in the other fields counts as not given.
    return this.send(ENDPOINTS.PROFIL.OFFER_LIST, {
      query: params && {
        type: params.deviceOS || 'web',
        v: 2,
        variant: params.variant || undefined,
        experiment_id: params.experiment_id || undefined,
        store_country: params.store_country || undefined,
      },
      signed: true,
      noStore: true,
      success: model(
        ({CONTENT, META}: OfferList): OffersReply => ({
          offers: CONTENT.offers.offer.map(buildOfferFromJson),
          benefits: benefitsFor(entity, CONTENT.benefits),
          canCreditCard: META?.can_credit_card,
          ridezOffers: (CONTENT.ridez_offers || []).map(buildOfferFromJson),
          supportAlternativeBilling: Boolean(CONTENT.support_alternative_billing),
        }),
      ),
      failure: plainRejection,
    })
  }

  /**
   * Resolves with the first offer only, however many the reply lists.
   */
  async getPromo({code, store_country, variant, experiment_id}: Omit<OfferQuery, 'deviceOS'> & {code: string}) {
    const promo = await this.send(ENDPOINTS.PROFIL.OFFER_LIST_PROMO, {
      encodedQuery: {
        code,
        store_country: store_country || undefined,
        variant: variant || undefined,
        experiment_id: experiment_id || undefined,
      },
      signed: true,
      noStore: true,
      success: model(({CONTENT, META}: OfferList) => {
        // Covers both a reply without `offers` and an empty list: `offer` is then undefined, the
        // handler returns undefined, and the lookup ends in the rejection below.
        const [offer] = CONTENT.offers?.offer ?? []
        return offer && {offer: buildPromotionFromJson(offer), canCreditCard: Boolean(META?.can_credit_card)}
      }),
      failure: bodyRejection,
    })
    // The reason is the bare string, not an Error, so a caller compares the value itself and finds
    // no `message` on it.
    return promo ?? Promise.reject(NO_OFFER)
  }

  async getPromoProduction(product_id: string) {
    const promo = await this.send(ENDPOINTS.PROFIL.PROMO_PRODUCTION, {
      path: {product_id},
      signed: true,
      noStore: true,
      // A reply that arrives as a success can still carry a failure in its body. It becomes
      // undefined here and so ends as NO_PRODUCT. A good body without a product does not reject:
      // it gives `product` null and, if the flag is missing too, `canCreditCard` false.
      success: (reply: Reply<{product?: unknown; can_credit_card?: boolean}>) => {
        const data = bodyAsResult(reply)
        return isFailure(data)
          ? undefined
          : {product: data.product || null, canCreditCard: data.can_credit_card || false}
      },
      failure: bodyRejection,
    })
    return promo ?? Promise.reject(NO_PRODUCT)
  }
}

export class CanExpressPayFactory extends RequestFactory {
  checkPayment(os?: string) {
    return this.send(ENDPOINTS.PAYMENT.CHECK_PAYMENT, {
      query: {os: os || 'web'},
      signed: true,
      noStore: true,
      success: contentAsResult<CanPayInfo>,
      failure: plainRejection,
    })
  }
}

/** A payment by text message. */
export class AlloPassFactory extends RequestFactory {
  /** Only "ok" in `allopass` means that the code was taken. */
  checkSmsCode(code: string) {
    // The body is passed on without looking at `allopass`, so a resolved promise alone doesn't
    // tell that the code was taken. The caller has to compare.
    return this.send(ENDPOINTS.ALLO_PASS.CHECK_CODE, {
      path: {code},
      signed: true,
      noStore: true,
      success: bodyAsResult<{success?: {allopass?: string; message?: string}}>,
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

export class PaymentInfoFactory extends RequestFactory {
  getPaymentInfo() {
    return this.send(ENDPOINTS.PAYMENT.GET_PAYMENT_INFO, {
      signed: true,
      success: model(({data}: {data: Wire}) => buildPaymentInfoFromJson(data)),
      failure: plainRejection,
    })
  }

  /** 1 keeps the card for the next payment. */
  postPaymentInfo(value: number | string) {
    // The value travels in the path, which leaves the form empty. The other fields of the reply
    // are kept, and only `data` is replaced, by the same model that getPaymentInfo returns.
    return this.send(ENDPOINTS.PAYMENT.PUT_PAYMENT_INFO, {
      path: {value},
      signed: true,
      body: emptyBody('form'),
      success: model((reply: Confirmation & {data: Wire}) => ({...reply, data: buildPaymentInfoFromJson(reply.data)})),
      failure: errorAsData,
    })
  }
}

export class ProducPaymentFactory extends RequestFactory {
  postApplyWinnerOffer() {
    return this.send(ENDPOINTS.PRODUCT_PAYMENT.APPLY_WINNER_OFFER, {
      signed: true,
      noStore: true,
      body: jsonBody({}),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * Ties the name that callers use to a class and the name of its method. The two can differ, as in
 * `setPaymentInfo` and `postPaymentInfo`, so renaming a method means changing its string here
 * while the key can stay.
 */
export const paymentsOperations = {
  getMySubscription: operation(SubscriptionFactory, 'getMySubscription'),
  getOffers: operation(OfferFactory, 'getOffers'),
  getPromo: operation(OfferFactory, 'getPromo'),
  getPromoProduction: operation(OfferFactory, 'getPromoProduction'),
  checkPayment: operation(CanExpressPayFactory, 'checkPayment'),
  submitExpressPayment: operation(ExpressPaymentFactory, 'submitExpressPayment'),
  submitCreditCardPayment: operation(CreditCardPaymentFactory, 'submitCreditCardPayment'),
  validatePurchaseIOS: operation(InAppPurchaseFactory, 'validatePurchaseIOS'),
  validatePurchaseAndroid: operation(InAppPurchaseFactory, 'validatePurchaseAndroid'),
  validateIapProduct: operation(InAppPurchaseFactory, 'validateIapProduct'),
  getAllProductions: operation(InAppPurchaseFactory, 'getAllProductions'),
  checkSmsCode: operation(AlloPassFactory, 'checkSmsCode'),
  getAlloPass: operation(AlloPassFactory, 'getAlloPass'),
  restorePaymentIos: operation(RestorePaymentFactory, 'restorePaymentIOS'),
  getPaymentInfo: operation(PaymentInfoFactory, 'getPaymentInfo'),
  setPaymentInfo: operation(PaymentInfoFactory, 'postPaymentInfo'),
  createPaymentIntent: operation(CreatePaymentIntentFactory, 'createPaymentIntent'),
  updatePaymentIntent: operation(UpdatePaymentIntentFactory, 'updatePaymentIntent'),
  confirmPayment: operation(ConfirmPaymentStripeFactory, 'confirmPayment'),
  postApplyWinnerOffer: operation(ProducPaymentFactory, 'postApplyWinnerOffer'),
  checkPromoCode: operation(PromoCodeFactory, 'checkPromoCode'),
  createSetupIntent: operation(PromoCodeFactory, 'createSetupIntent'),
  checkSetupIntent: operation(PromoCodeFactory, 'checkSetupIntent'),
}
