import {useRef} from 'react'
import {useDispatch, usePurchaseOverlay, useRequestOutcome} from '#/app/config/appHooks'
import {ANALYTIC_EVENTS, LogService} from '#/app/config/appUtils'
import {packKindOf} from '#/app/features/purchases/billing/storePrices'
import {displayError} from '#/core/store/actions/notices'
import {restorePaymentIos, validatePurchaseAndroid} from '#/core/store/actions/purchases'
import {appControl} from '#/platform/appControl'
import {device} from '#/platform/device'
import {type StorePurchase, storeBilling} from '#/platform/storeBilling'

const RESTART_MS = 1000

/** The newest pass of the phone's store account. A store that doesn't answer has none. */
async function lastPass() {
  const purchases = await storeBilling.getAvailablePurchases().catch(() => [])
  return purchases.filter(({productId}) => productId && !packKindOf(productId)).at(-1)
}

/** Gives the member a pass that was bought earlier, on this phone or another. */
export function useRestore() {
  const dispatch = useDispatch()
  const {isOverlayVisible, setVisibleOverlay} = usePurchaseOverlay()
  const sent = useRef<StorePurchase>(undefined)
  const logFailure = () => LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ERROR_RESTORE)

  async function finishRestore() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_RESTORE)
    // The store may know it as finished already. The member has the pass either way.
    if (sent.current) await storeBilling.finishTransaction(sent.current, false).catch(() => {})
    setTimeout(appControl.restart, RESTART_MS)
  }

  const sendToApple = useRequestOutcome('restorePaymentIos', {onSuccess: finishRestore, onFailure: logFailure})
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
