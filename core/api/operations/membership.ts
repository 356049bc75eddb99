/*
 * Covers the paid pass from offers, promotions and promo codes to the subscription itself, the
 * stored card and the end of the pass or the account. Each factory method describes a request for
 * the inherited send and gives it two functions, one for the reply and one for a failure. The
 * failure function decides how callers learn of trouble: errorAsData and the message functions
 * return it as a value, while plainRejection and bodyRejection make the call reject. The table at
 * the end publishes the methods as operations.
 */
import {emptyBody, formBody, jsonBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  confirmation,
  errorAsData,
  type Failure,
  fieldErrorsMessageFirst,
  isFailure,
  messageOf,
  model,
  plainRejection,
  type Reply,
  refusal,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import type {QueryValue} from '#/core/config/address'
import {ENDPOINTS} from '#/core/config/endpoints'
import {buildPaymentInfoFromJson, buildSubscriptionFromJson} from '#/core/model/account'
import {buildOfferFromJson, buildPromotionFromJson} from '#/core/model/offer'
import {
  copyFields,
  isNo,
  isOne,
  isSet,
  isTrue,
  plainValues,
  readEach,
  section,
  text,
  type Wire,
} from '#/core/model/record'
import type {OfferBenefit, OffersReply} from '#/core/store/actions/membership'
import type {DeletedAccount} from '#/core/store/actions/settings'
import type {Id} from '#/core/store/collections'
import {PROMO_CODE} from './cardPayments'

/**
 * The reply may confirm in the general way or by a result deep in META, so each of these parts is
 * optional.
 */
type Removal = Confirmation & DeletedAccount & {META?: {params?: {result?: unknown; error?: string}}}

/** The service may refuse with a success status, and say "yes" by a word, a number or a record. */
function removal(reply: Reply<Removal>) {
  const {params} = reply.data?.META ?? {}
  const {result, error} = params ?? {}
  // If there is no result, the general confirmation decides. A result that is present has to be a
  // yes or a record, so false can't be outvoted by the rest of the reply.
  const isGone = result === undefined ? confirmation(reply) : isTrue(result) || section(result)
  // A result of false with the error error_pass_is_running returns both fields and adds errors
  // with that message. The refusal is spread last, so its errors replace any in params.
  return isGone ? (reply.data as DeletedAccount) : {...params, ...refusal(messageOf(params, error))}
}

/**
 * Reduces a failure to its message, for callers that show one text and don't look at fields.
 */
export const firstServerMessage = (failure: Failure) => refusal(messageOf(failure))

export class UnsubscribeFactory extends RequestFactory {
  deleteMyAccount(device_os?: string) {
    // An empty device_os becomes undefined, which leaves it out of the address.
    return this.send(ENDPOINTS.PROFIL.DELETE_ACCOUNT, {
      encodedQuery: {device_os: device_os || undefined},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: removal,
      failure: fieldErrorsMessageFirst,
    })
  }

  /** Ends the paid pass. Members who sign in with a social account have no password. */
  unsubscribe(password?: string, feedback_id?: Id) {
    // Both undefined and '' count as no password and set nonpwd to true. An undefined feedback_id
    // isn't sent.
    return this.send(ENDPOINTS.PROFIL.DELETE_PASS, {
      signed: true,
      noStore: true,
      body: formBody({passwd: password, nonpwd: !password, feedback_id}),
      success: acknowledgement<Confirmation>,
      failure: fieldErrorsMessageFirst,
    })
  }

  cancelUnsubscribe(password?: string) {
    // Unlike unsubscribe, it sends no nonpwd, so an empty password goes out as passwd= alone.
    return this.send(ENDPOINTS.PROFIL.DELETE_CANCEL_PASS_REQUEST, {
      signed: true,
      noStore: true,
      body: formBody({passwd: password}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** All four come from the link in the e-mail: the member, the link's secret, the pass and its checksum. */
  confirmUnsubscribe(userid: Id, puk: string, aboid: Id, cs: string) {
    // The four values fill the path. The service compares cs with the code of the pending request,
    // so it has to be passed on exactly as it stands in the link.
    return this.send(ENDPOINTS.DEEPLINK.UNSUSCRIBE, {
      path: {userid, puk, aboid, cs},
      signed: true,
      noStore: true,
      success: acknowledgement<Confirmation>,
      failure: firstServerMessage,
    })
  }

  sendUnsubscribeFeedback(why_unsub: string, what_like: string, confirm: string | boolean) {
    return this.send(ENDPOINTS.PROFIL.SEND_UNSUB_FEEDBACK, {
      signed: true,
      noStore: true,
      body: formBody({why_unsub, what_like, confirm}),
      success: acknowledgement<Confirmation>,
      failure: firstServerMessage,
    })
  }

  postUnsubPromotion() {
    return this.send(ENDPOINTS.PROFIL.UNSUB_PROMOTION, {
      signed: true,
      noStore: true,
      body: jsonBody({}),
      success: acknowledgement<Confirmation>,
      failure: firstServerMessage,
    })
  }
}

/** What a valid code offers. */
export interface PromoCodeDetails {
  /**
   * The fields are optional because a code may open an offer, credit benefits or do both, and the
   * service leaves out what doesn't apply.
   */
  benefits?: string[]
  heading?: string
  sub_heading?: string
  policy?: string
  promo_code?: string
  offer_id?: Id
  /** If it is set and sent back, the service credits the code's benefits without a purchase. */
  confirm?: boolean | Id
}

/**
 * store_country is required but may be empty; promo_code is left out if the offer was chosen
 * without a code.
 */
export interface SetupIntentRequest {
  offerid: string
  referer: string
  store_country: string
  promo_code?: string
}

/**
 * Brings loosely typed values into shape: a promo_code of 1234 becomes '1234'. offer_id and
 * confirm stay as they were sent, because confirm has to go back unchanged. A confirm of '0' is
 * dropped, so callers can test whether the field is there.
 */
const buildPromoCode = (details: Wire): PromoCodeDetails =>
  copyFields<PromoCodeDetails>({}, details, {
    texts: {heading: 'heading', sub_heading: 'sub_heading', policy: 'policy', promo_code: 'promo_code'},
    lists: {benefits: 'benefits'},
    asSent: {offer_id: 'offer_id', ...(isSet(details.confirm) && {confirm: 'confirm'})},
  })

export class PromoCodeFactory extends RequestFactory {
  /**
   * The entry is sent whole and in the caller's order, so a confirm from an earlier check is added
   * simply by passing it.
   */
  checkPromoCode(entry: {code: string; store_country: string; confirm?: PromoCodeDetails['confirm']}) {
    return this.send(PROMO_CODE.CHECK_PROMO_CODE, {
      signed: true,
      body: formBody(entry),
      success(reply: Reply<{details?: unknown}>): {details?: PromoCodeDetails} | undefined {
        const details = section(reply.data?.details)
        // A code with details returns them. A confirmation without details gives {}, which still
        // is a success, and a reply that confirms nothing doesn't become one.
        return details ? {details: buildPromoCode(details)} : confirmation(reply) && {}
      },
      failure: plainRejection,
    })
  }

  /** Stores a card for an offer that starts with a free period. */
  createSetupIntent({offerid, referer, store_country, promo_code}: SetupIntentRequest) {
    return this.send(PROMO_CODE.SETUP_INTENT, {
      signed: true,
      body: formBody({offerid, referer, store_country, promo_code}),
      success: bodyAsResult<{setupIntent?: {id?: string; client_secret?: string}}>,
      failure: plainRejection,
    })
  }

  checkSetupIntent(query: Record<string, QueryValue>) {
    // The address is the same as for creating; the method get, set here, makes it a question about
    // an existing intent.
    return this.send(PROMO_CODE.SETUP_INTENT, {
      method: 'get',
      query,
      signed: true,
      body: emptyBody('form'),
      success: confirmation<Confirmation>,
      failure: plainRejection,
    })
  }
}

export class SubscriptionFactory extends RequestFactory {
  getMySubscription() {
    return this.send(ENDPOINTS.PROFIL.SUBSCRIPTION, {
      signed: true,
      noStore: true,
      success: model(({META}: {META: {params: {result: {abonnement?: unknown}}}}) => {
        // If META, params or result is absent, this line throws, which also keeps a broken reply
        // from counting as no pass.
        const {abonnement} = META.params.result
        // False means that there is no pass. A reply without the field doesn't say so, and must not count as that.
        if (abonnement === undefined) throw new Error('The reply tells nothing about a subscription.')
        return buildSubscriptionFromJson(abonnement)
      }),
      failure: plainRejection,
    })
  }
}

/**
 * The entity that gets the fixed order of benefits; it is compared with a number, so the stored
 * value has to be converted first.
 */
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

/** What each plan includes. The service may write "yes" as 1, but beside other numbers that is an amount. */
function inclusionsOf(plans: Wire) {
  // The plans of a row are judged together. '0' and '1' are a choice and give false and true; '1'
  // and '5' aren't, so both stay as sent.
  const isChoice = Object.values(plans).every(value => isOne(value) || isNo(value))
  // A no becomes false in both cases: false beside 5 gives false and 5.
  return Object.fromEntries(Object.entries(plans).map(([plan, value]) => [plan, !isNo(value) && (isChoice || value)]))
}

function benefitsFor(entity: number, benefits: unknown): OfferBenefit[] {
  const rows = Object.entries(section(benefits) ?? {}).map(([key, value]): OfferBenefit => {
    // Whatever remains after title and subtitle is taken for a plan. A further text field would
    // show up as a plan and turn a row of yes and no into amounts.
    const {title, subtitle, ...plans} = plainValues(value)
    // The plans are spread first, so that none of them can replace key, title or subtitle.
    return {...inclusionsOf(plans), key, title: text(title), subtitle: text(subtitle)}
  })
  if (entity !== MEN) return rows
  // Walks through the fixed list and not through the rows: a benefit that isn't listed is dropped,
  // and a listed one without a row adds nothing, because flatMap removes the empty list.
  return MENS_BENEFITS.flatMap(key => rows.find(row => row.key === key) ?? [])
}

/**
 * Offers and promotions arrive in the same form. The values are unknown because the service varies
 * their types; the readers convert them.
 */
interface OfferList {
  CONTENT: {
    offers: {offer: unknown}
    benefits?: unknown
    ridez_offers?: unknown
    support_alternative_billing?: unknown
  }
  META?: {can_credit_card?: unknown}
}

/**
 * Empty texts are allowed here and are left out when the query is built.
 */
interface OfferQuery {
  deviceOS?: string
  variant?: string
  experiment_id?: string
  store_country?: string
}

/** Callers compare failures with these texts. */
export const NO_OFFER = 'No offer found!'
const NO_PRODUCT = 'No product found!'

/** Rejects with the body of the server's reply. */
function bodyRejection(failure: Failure): never {
  // errorAsData alone would return the failure, and the call would resolve with it; throwing makes
  // it reject.
  throw errorAsData(failure)
}

export class OfferFactory extends RequestFactory {
  async getOffers(params?: OfferQuery) {
    // The entity is read before the request because the reader, which can't wait, needs it to sort
    // the benefits. A stored null becomes 0, which gives the service's order.
    const entity = Number(await this.storage.getItem('entity'))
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
          offers: readEach(CONTENT.offers.offer, buildOfferFromJson),
          benefits: benefitsFor(entity, CONTENT.benefits),
          canCreditCard: isSet(META?.can_credit_card),
          ridezOffers: readEach(CONTENT.ridez_offers || [], buildOfferFromJson),
          supportAlternativeBilling: isSet(CONTENT.support_alternative_billing),
        }),
      ),
      failure: plainRejection,
    })
  }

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
        // The first promotion is used and others are ignored. No offers at all leave offer
        // undefined, which ends in NO_OFFER below.
        const [offer] = readEach(CONTENT.offers?.offer ?? [], buildPromotionFromJson)
        return offer && {offer, canCreditCard: isSet(META?.can_credit_card)}
      }),
      failure: bodyRejection,
    })
    // Failures have already been thrown by bodyRejection, so undefined here means that the service
    // answered but knows no offer for the code.
    return promo ?? Promise.reject(NO_OFFER)
  }

  async getPromoProduction(product_id: string) {
    const promo = await this.send(ENDPOINTS.PROFIL.PROMO_PRODUCTION, {
      path: {product_id},
      signed: true,
      noStore: true,
      success: (reply: Reply<{product?: unknown; can_credit_card?: unknown}>) => {
        const data = bodyAsResult(reply)
        // A reply without a usable body gives undefined and rejects below. A body without a
        // product resolves with null, so the two cases stay apart.
        return isFailure(data) ? undefined : {product: data.product || null, canCreditCard: isSet(data.can_credit_card)}
      },
      failure: bodyRejection,
    })
    return promo ?? Promise.reject(NO_PRODUCT)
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

  /** 1 stores the card for the next payment. */
  postPaymentInfo(value: number | string) {
    return this.send(ENDPOINTS.PAYMENT.PUT_PAYMENT_INFO, {
      path: {value},
      signed: true,
      body: emptyBody('form'),
      success(reply: Reply<Confirmation & {data?: Wire}>) {
        const answer = acknowledgement(reply)
        // If the reply confirms but has no data, the value that was just sent stands in for it, so
        // callers get the new setting either way.
        return answer && {...answer, data: buildPaymentInfoFromJson(answer.data ?? {value})}
      },
      failure: errorAsData,
    })
  }
}

/**
 * The keys are the names on the client. postPaymentInfo is published as setPaymentInfo, so a
 * search for the method's name won't find its callers.
 */
export const membershipOperations = {
  deleteMyAccount: operation(UnsubscribeFactory, 'deleteMyAccount'),
  unsubscribe: operation(UnsubscribeFactory, 'unsubscribe'),
  cancelUnsubscribe: operation(UnsubscribeFactory, 'cancelUnsubscribe'),
  confirmUnsubscribe: operation(UnsubscribeFactory, 'confirmUnsubscribe'),
  sendUnsubscribeFeedback: operation(UnsubscribeFactory, 'sendUnsubscribeFeedback'),
  postUnsubPromotion: operation(UnsubscribeFactory, 'postUnsubPromotion'),
  getMySubscription: operation(SubscriptionFactory, 'getMySubscription'),
  getOffers: operation(OfferFactory, 'getOffers'),
  getPromo: operation(OfferFactory, 'getPromo'),
  getPromoProduction: operation(OfferFactory, 'getPromoProduction'),
  getPaymentInfo: operation(PaymentInfoFactory, 'getPaymentInfo'),
  setPaymentInfo: operation(PaymentInfoFactory, 'postPaymentInfo'),
  checkPromoCode: operation(PromoCodeFactory, 'checkPromoCode'),
  createSetupIntent: operation(PromoCodeFactory, 'createSetupIntent'),
  checkSetupIntent: operation(PromoCodeFactory, 'checkSetupIntent'),
}
