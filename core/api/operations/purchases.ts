/*
 * Sends proofs of purchase and related data to the service, and lists the packs that can be
 * bought. Stores are handled by separate methods because their proofs differ: one receipt for iOS,
 * a package name with tokens for Android. Most replies pass through confirmation, but an iOS
 * purchase is first checked by acceptance, because its refusal arrives as an ordinary reply. Pack
 * lists are rebuilt kind by kind, so that each kind holds a list.
 */
import {formBody, jsonBody, multipartBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  bodyAsResult,
  type Confirmation,
  confirmation,
  errorAsData,
  fieldErrorsMessageFirst,
  model,
  plainRejection,
  type Reply,
  refusal,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {copyFields, isNo, list, readEach, type Wire} from '#/core/model/record'
import {PAID_NOT_CREDITED} from '#/core/store/actions/notices'
import type {
  AndroidPurchase,
  IapProductValidation,
  ProductListEntry,
  ServiceProductList,
} from '#/core/store/actions/purchases'

export class ProducPaymentFactory extends RequestFactory {
  /**
   * There is nothing to choose, so the body is an empty JSON object and doesn't name an offer.
   */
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

export class AppleUuidFactory extends RequestFactory {
  /** Sends the identifier under which the App Store will report this member's purchases. */
  sendAppleUuid(apple_uuid: string) {
    return this.send(ENDPOINTS.PROFIL.APPLE_UUID, {
      signed: true,
      body: formBody({apple_uuid}),
      success: bodyAsResult<object>,
      // Hands over the whole response, with its status and data, and doesn't reject. If no
      // response arrived the result is undefined, so callers must allow for that.
      failure: ({response}) => response,
    })
  }
}

type CheckedReceipt = Confirmation & {CONTENT?: {result?: unknown}}

/** The service refuses a receipt without an error, by a `result` that says no. It accepts one only with a `result`. */
function acceptance(reply: Reply<CheckedReceipt>) {
  // The fallback object lets the destructuring work when data or CONTENT is absent; result is then
  // undefined.
  const {result} = reply.data?.CONTENT ?? {}
  // This has to come before the truthiness test below, which would accept any non-empty text, even
  // one that says no.
  if (isNo(result)) throw refusal(PAID_NOT_CREDITED)
  // A result that is neither a no nor truthy gives undefined, so a caller must not read undefined
  // as a confirmed purchase.
  return result ? confirmation(reply) : undefined
}

/**
 * Names the three fields taken from a pack: id and name as texts, number as a number. The cast on
 * the empty object hides a missing field from the compiler.
 */
const buildPack = (pack: Wire) =>
  copyFields({} as ProductListEntry, pack, {texts: {id: 'id', name: 'name'}, numbers: {number: 'number'}})

/** Sends the stores' proofs of purchase to the service, which credits what was paid for. */
export class InAppPurchaseFactory extends RequestFactory {
  /**
   * The default for the second argument allows a call with the receipt alone. This is the one
   * method here whose reply goes through acceptance, so a paid but refused receipt ends in a
   * thrown refusal.
   */
  validatePurchaseIOS(receipt: string, {promoCode}: {promoCode?: string} = {}) {
    return this.send(ENDPOINTS.PROFIL.VALIDATE_PURCHASE_IOS, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ['receipt', receipt],
        ['promo_code', promoCode || undefined],
      ]),
      success: acceptance,
      failure: plainRejection,
    })
  }

  /**
   * The restore field is '1' or undefined, never '0'. The part names mix camel case and snake
   * case, and are separate from the names of the arguments.
   */
  validatePurchaseAndroid({packageName, subscriptionID, purchaseToken, restore, promoCode}: AndroidPurchase) {
    return this.send(ENDPOINTS.PROFIL.VALIDATE_PURCHASE_ANDROID, {
      signed: true,
      body: multipartBody([
        ['packageName', packageName],
        ['subscriptionID', subscriptionID],
        ['purchaseToken', purchaseToken],
        ['restore', restore ? '1' : undefined],
        ['promo_code', promoCode || undefined],
      ]),
      success: confirmation<Confirmation>,
      failure: plainRejection,
    })
  }

  /**
   * The store goes into the path, for example 'android'. The fields are picked one by one, so
   * extra properties on the purchase object stay out of the form.
   */
  validateIapProduct(type: string, purchase: Omit<IapProductValidation, 'productType'>) {
    const {packageName, token, orderId, productId, productAmount, productCurrency} = purchase
    return this.send(ENDPOINTS.PROFIL.VALIDATE_IAP_PRODUCT, {
      path: {type},
      signed: true,
      noStore: true,
      body: formBody({packageName, token, orderId, productId, productAmount, productCurrency}),
      success: confirmation<Confirmation>,
      failure: plainRejection,
    })
  }

  /** The packs on sale; an experiment may choose the list. */
  getAllProductions(experiment?: {config_id: string; variant: string}) {
    return this.send(ENDPOINTS.PROFIL.ALL_PRODUCTIONS, {
      encodedQuery: {config_id: experiment?.config_id, variant: experiment?.variant},
      signed: true,
      noStore: true,
      success: model(({products}: {products: object}) => {
        // A kind whose value isn't a list gets an empty one: back_profile: false becomes
        // back_profile: [], so callers can loop over any kind that was sent.
        const kinds = Object.entries(products).map(([kind, packs]) => [kind, readEach(list(packs) ?? [], buildPack)])
        // The cast is needed because fromEntries loses the names of the kinds. Kinds come from the
        // reply, so one that the service leaves out is absent here too.
        return {products: Object.fromEntries(kinds) as ServiceProductList}
      }),
      failure: fieldErrorsMessageFirst,
    })
  }
}

export class RestorePaymentFactory extends RequestFactory {
  /**
   * Unlike a new iOS purchase, a restore takes no promo code, and its reply goes straight to
   * confirmation without a look at CONTENT.result.
   */
  restorePaymentIOS(receipt: string) {
    return this.send(ENDPOINTS.PROFIL.RESTORE_IOS, {
      signed: true,
      noStore: true,
      body: multipartBody([['receipt', receipt]]),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * Mind the spelling: the key restorePaymentIos stands for the method restorePaymentIOS.
 */
export const purchasesOperations = {
  validatePurchaseIOS: operation(InAppPurchaseFactory, 'validatePurchaseIOS'),
  validatePurchaseAndroid: operation(InAppPurchaseFactory, 'validatePurchaseAndroid'),
  validateIapProduct: operation(InAppPurchaseFactory, 'validateIapProduct'),
  getAllProductions: operation(InAppPurchaseFactory, 'getAllProductions'),
  restorePaymentIos: operation(RestorePaymentFactory, 'restorePaymentIOS'),
  postApplyWinnerOffer: operation(ProducPaymentFactory, 'postApplyWinnerOffer'),
  sendAppleUuid: operation(AppleUuidFactory, 'sendAppleUuid'),
}
