/*
 * Turns purchase, restore and winner-offer actions into service calls and puts the results into
 * the store. Each saga binds an action type to a request description that says what to put at the
 * start, on success and on failure. The iOS and Android validations run their call through
 * validating, which decides whether the promo code is used up, and their success through granted,
 * which first tries to renew the session. They share the failure handling of declined with the IAP
 * product validation. A restore also goes through granted, but words its failures itself.
 */
import type {Action} from 'redux'
import {call, delay, put, race} from 'typed-redux-saga'
import {isVerdict, messageOf} from '#/core/api/outcome'
import {clientStorage} from '#/core/config/clientConfiguration'
import {
  ApplyWinnerOfferActionsTypes,
  postApplyWinnerOfferAttempt,
  postApplyWinnerOfferError,
  postApplyWinnerOfferSuccess,
  setAppliedPromoCode,
} from '#/core/store/actions/membership'
import {catchError, displayError, displayTryAgain, PAID_NOT_CREDITED, TRY_AGAIN} from '#/core/store/actions/notices'
import {
  type AndroidPurchase,
  getAllProductionsAttempt,
  getAllProductionsFail,
  getAllProductionsSuccess,
  PurchaseActionsTypes,
  RestorePaymentActionTypes,
  restorePaymentIosAttempt,
  restorePaymentIosError,
  restorePaymentIosSuccess,
  validateIapProductAttempt,
  validateIapProductError,
  validateIapProductSuccess,
  validatePurchaseAndroidAttempt,
  validatePurchaseAndroidError,
  validatePurchaseAndroidSuccess,
  validatePurchaseIOSAttempt,
  validatePurchaseIOSError,
  validatePurchaseIOSSuccess,
} from '#/core/store/actions/purchases'
import {renewNow} from './renewal'
import {carryOut, errorToast, quietFailure, request, successToast} from './request'
import {type ActionOf, inOrder, latest} from './watching'

/**
 * The outcome of a purchase that the service doesn't accept. The member has paid: "try again" would invite them to pay
 * a second time.
 */
function declined<Asked>(
  failed: (isRefused?: boolean) => Action,
  errandOf: (action: Asked) => {isQuiet?: boolean; wasRefused?: boolean; restore?: boolean},
) {
  // A quiet errand gets undefined in place of a toast, while the failure action next to it is
  // still returned. Otherwise PAID_NOT_CREDITED replaces the general TRY_AGAIN text, and also a
  // specific message if the purchase had been refused before. A first refusal with its own message
  // shows that message. With restore set nothing is replaced, so TRY_AGAIN stays TRY_AGAIN.
  const toast = (message: string, action: Asked) => {
    const {isQuiet, wasRefused, restore} = errandOf(action)
    if (isQuiet) return undefined
    return displayError((message === TRY_AGAIN || wasRefused) && !restore ? PAID_NOT_CREDITED : message)
  }
  return {
    // An empty answer is no verdict, so the failure action is made without the refused flag.
    nothing: (action: Asked) => [failed(), toast(TRY_AGAIN, action)],
    exception(failure: unknown, action: Asked) {
      const message = messageOf(failure, TRY_AGAIN)
      // A failure that is no verdict passes undefined, not false, so the action is the same as the
      // one for an empty answer.
      return [toast(message, action), failed(isVerdict(failure) || undefined), catchError()]
    },
  }
}

/** A promo code is used up once the service has answered, whatever the answer was. */
function* forgetPromoCode(promoCode?: string) {
  // Without a code, neither the device nor the store is touched.
  if (!promoCode) return
  yield* call(() => clientStorage().removeItem('appliedPromoCode'))
  yield* put(setAppliedPromoCode(''))
}

/** Asks the service to validate a pass. Without an answer, the promo code stays for the next attempt. */
function* validating<Reply>(ask: () => Promise<Reply>, promoCode?: string) {
  try {
    const reply = yield* call(ask)
    // An empty reply counts as no answer: the code stays, as it does after a failure that is no
    // verdict.
    if (reply) yield* forgetPromoCode(promoCode)
    return reply
  } catch (failure) {
    if (isVerdict(failure)) yield* forgetPromoCode(promoCode)
    // Thrown on after the clean-up, because the exception handler of the calling request needs the
    // failure to choose its message. Swallowing it would look like an empty answer.
    throw failure
  }
}

/** How long an accepted purchase waits for the new session before it is called done. */
const RENEWAL_LIMIT = 5000

/**
 * The service has accepted a membership. The new rights come with a new session, but the membership stays valid even if
 * the session can't be renewed now.
 */
function* granted(...outcome: (Action | undefined)[]) {
  // The effect that ends first cancels the other. A renewal of 2 seconds lets the outcome follow
  // after 2 seconds; one that hangs is given up after 5, and the outcome is put all the same.
  yield* race({end: call(renewNow), late: delay(RENEWAL_LIMIT)})
  yield* carryOut(outcome)
}

/**
 * Built outside the watcher because it works on a bare purchase, not on an action:
 * validateAndroidIfNamed unpacks the params first. That is why ask and the errand function take an
 * AndroidPurchase.
 */
const validateAndroid = request({
  attempt: ({transactionId}) => validatePurchaseAndroidAttempt(true, transactionId),
  ask: (client, purchase: AndroidPurchase) =>
    validating(() => client.validatePurchaseAndroid(purchase), purchase.promoCode),
  success: ({success}) => granted(validatePurchaseAndroidSuccess(success!.message ?? '')),
  ...declined(
    isRefused => validatePurchaseAndroidError('Validate Purchase Android error', isRefused),
    (purchase: AndroidPurchase) => purchase,
  ),
})

/**
 * An action without params can't be validated, so the service isn't asked. The attempt is still
 * put before the error, which gives the store the same sequence as a request that started and
 * failed.
 */
function* validateAndroidIfNamed({params}: ActionOf<typeof PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID>) {
  if (params) {
    yield* validateAndroid(params)
    return
  }
  yield* put(validatePurchaseAndroidAttempt(true))
  yield* put(validatePurchaseAndroidError('Validate Purchase Android error: Missing params'))
  yield* put(displayTryAgain())
}

/**
 * The store may deliver several purchases at once, and each needs its own outcome: they are validated one after
 * another.
 */
export function* validatePurchaseSaga() {
  // Each registration has to hand control back once its watcher runs, or the ones below would not
  // be reached.
  yield* inOrder(
    PurchaseActionsTypes.VALIDATE_PURCHASE_IOS,
    request({
      attempt: ({params}) => validatePurchaseIOSAttempt(true, params.transactionId),
      ask: (client, {receipt, params}) =>
        validating(() => client.validatePurchaseIOS(receipt, params), params.promoCode),
      success: ({CONTENT, success}) => granted(validatePurchaseIOSSuccess(success!.message ?? '', CONTENT!.result)),
      ...declined(
        isRefused => validatePurchaseIOSError('Validate Purchase error', isRefused),
        ({params}) => params,
      ),
    }),
  )
  yield* inOrder(PurchaseActionsTypes.VALIDATE_PURCHASE_ANDROID, validateAndroidIfNamed)
  // This validation uses neither validating nor granted: it clears no promo code and waits for no
  // new session. The product type in the success action comes from the request, as the reply is
  // used for the result and the toast.
  yield* inOrder(
    PurchaseActionsTypes.VALIDATE_IAP_PRODUCT,
    request({
      attempt: ({data}) => validateIapProductAttempt(data.transactionId),
      ask: (client, {deviceOS, data}) => client.validateIapProduct(deviceOS, data),
      success: (reply, {data}) => [
        validateIapProductSuccess({success: reply.success, productType: data.productType}),
        successToast(reply, 'payment_success'),
      ],
      ...declined(
        isRefused => validateIapProductError('Validate IAP product error', isRefused),
        ({data}) => data,
      ),
    }),
  )
  // Loading the products changes nothing that was paid for, so it needs no queue, and its failure
  // is a quiet one.
  yield* latest(
    PurchaseActionsTypes.GET_ALL_PRODUCTIONS,
    request({
      attempt: () => getAllProductionsAttempt(),
      ask: (client, {params}) => client.getAllProductions(params),
      success: ({products}) => getAllProductionsSuccess(products),
      ...quietFailure(getAllProductionsFail, 'Get All Productions error'),
    }),
  )
}

const STILL_ACTIVE = 'your_subscription_always_active'

export function* restorePaymentIosSaga() {
  yield* latest(
    RestorePaymentActionTypes.RESTORE_PAYMENT_IOS,
    request({
      attempt: () => restorePaymentIosAttempt(true),
      ask: (client, {receipt}) => client.restorePaymentIos(receipt),
      // Both the success action and the toast wait for the session renewal, for 5 seconds at most.
      success: reply =>
        granted(restorePaymentIosSuccess(reply.success!.message ?? ''), successToast(reply, STILL_ACTIVE)),
      // A refusal shows the message of the service, an exception the general invitation to try
      // again. The wording for paid purchases in declined doesn't apply here.
      refusal: message => [restorePaymentIosError(message), displayError(message)],
      exception: () => [restorePaymentIosError('Restore payment Ios error'), displayTryAgain(), catchError()],
    }),
  )
}

export function* productPaymentSaga() {
  yield* latest(
    ApplyWinnerOfferActionsTypes.POST_APPLY_WINNER_OFFER,
    request({
      attempt: () => postApplyWinnerOfferAttempt(true),
      ask: client => client.postApplyWinnerOffer(),
      success: reply => [postApplyWinnerOfferSuccess(reply), successToast(reply)],
      refusal: message => [postApplyWinnerOfferError(message), errorToast(message)],
      // An exception reaches the store without a toast, whereas a refusal also shows its message.
      exception: () => postApplyWinnerOfferError('Error in loading ...!!!'),
    }),
  )
}
