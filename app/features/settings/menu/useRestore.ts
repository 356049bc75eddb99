/*
 * Looks up the last purchase known to the store and sends it to the service for validation, by a
 * separate request for iOS and for the other platform. The overlay goes up before the lookup; if
 * no pass is found, the failure is logged, a notice appears and the overlay comes down. After a
 * successful validation, finishRestore restarts with the purchase kept in sent.
 */
import {useRef} from 'react'
import {useDispatch, usePurchaseOverlay, useRequestOutcome} from '#/app/config/appHooks'
import {ANALYTIC_EVENTS, LogService} from '#/app/config/appUtils'
import {lastPass, restartWith} from '#/app/features/purchases/billing/restoring'
import {displayError} from '#/core/store/actions/notices'
import {restorePaymentIos, validatePurchaseAndroid} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import type {StorePurchase} from '#/platform/payments/storeBilling'

/** Gives the member a pass that was bought earlier, on this phone or another. */
export function useRestore() {
  const dispatch = useDispatch()
  const {isOverlayVisible, setVisibleOverlay} = usePurchaseOverlay()
  // Carries the purchase from the request to the later outcome callback without causing a render.
  // It has to be set before sending, because finishRestore reads it.
  const sent = useRef<StorePurchase>(undefined)
  const logFailure = () => LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ERROR_RESTORE)

  function finishRestore() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_RESTORE)
    restartWith(sent.current)
  }

  const sendToApple = useRequestOutcome('restorePaymentIos', {onSuccess: finishRestore, onFailure: logFailure})
  // A successful request is not enough here: the restore is finished only if the answer has a
  // truthy result.
  const sendToGoogle = useRequestOutcome('validatePurchaseAndroid', {
    onSuccess: ({result}) => result && finishRestore(),
  })

  async function restoreSubscription() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_MYACCOUNT_RESTORE)
    setVisibleOverlay(true)
    const pass = await lastPass()
    sent.current = pass
    if (!pass) {
      logFailure()
      dispatch(displayError('bill_issue_no_subscription'))
      return setVisibleOverlay(false)
    }
    if (device.os === 'ios') return sendToApple(restorePaymentIos(pass.transactionReceipt))
    const {productId: subscriptionID, purchaseToken = ''} = pass
    sendToGoogle(
      validatePurchaseAndroid({packageName: device.bundleId(), subscriptionID, purchaseToken, restore: true}),
    )
  }

  return {isRestoring: isOverlayVisible, restoreSubscription}
}
