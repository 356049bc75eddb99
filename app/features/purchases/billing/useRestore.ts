/*
 * Looks up the last pass of the store account and has the service validate it again, by receipt on
 * iOS and by product and purchase token on Android. The outcome arrives through callbacks, so the
 * pass is kept in a ref until a success restarts with it. `isRestoring` goes on with the press and
 * off with either outcome.
 */
import {useRef, useState} from 'react'
import {ANALYTIC_EVENTS, LogService} from '#/app/helpers/appUtils'
import {useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import {displayError} from '#/core/store/actions/notices'
import {restorePaymentIos, validatePurchaseAndroid} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import type {StorePurchase} from '#/platform/payments/storeBilling'
import {askAboutOrder} from './orderDialogs'
import {selectPassIsAwaited} from './orderStates'
import {lastPass, restartWith} from './restoring'

/** Restores a pass that the member bought earlier, on this phone or another. */
export function useRestore({clickEvent, onRestored}: {clickEvent: string; onRestored?: () => void}) {
  const {dispatch, getState} = useAppStore()
  const [isRestoring, setRestoring] = useState(false)
  // A ref, because `onSuccess` needs the pass of the latest press, and changing it need not draw
  // anything.
  const sent = useRef<StorePurchase>(undefined)

  function onFailure() {
    setRestoring(false)
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ERROR_RESTORE)
  }

  function onSuccess() {
    setRestoring(false)
    onRestored?.()
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_RESTORE)
    restartWith(sent.current)
  }

  const sendToApple = useRequestOutcome('restorePaymentIos', {onSuccess, onFailure})
  const sendToGoogle = useRequestOutcome('validatePurchaseAndroid', {onSuccess, onFailure})

  async function restore() {
    LogService.sendLogAnalyticEvent(clickEvent)
    setRestoring(true)
    const pass = await lastPass()
    sent.current = pass
    if (!pass) {
      // No request is sent here, so no outcome would ever end `isRestoring`.
      onFailure()
      // A pass whose payment is still awaited gets the pending dialog instead of the message that
      // there is no subscription.
      if (selectPassIsAwaited(getState())) askAboutOrder('pending')
      else dispatch(displayError('bill_issue_no_subscription'))
      return
    }
    if (device.os === 'ios') return sendToApple(restorePaymentIos(pass.transactionReceipt))
    const {productId: subscriptionID, purchaseToken = ''} = pass
    sendToGoogle(
      validatePurchaseAndroid({packageName: device.bundleId(), subscriptionID, purchaseToken, restore: true}),
    )
  }

  return {restore, isRestoring}
}
