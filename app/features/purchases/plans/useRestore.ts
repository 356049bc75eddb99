/*
 * Finds the last pass bought in the App Store, sends its receipt to the service, and restarts with
 * that pass once the service has accepted it. The steps are spread out: restorePurchases only
 * starts the request, and the callbacks of useRequestOutcome finish it.
 */
import {useRef, useState} from 'react'
import {useDispatch, useRequestOutcome} from '#/app/config/appHooks'
import {ANALYTIC_EVENTS, LogService, onSendEventTrackingPaymentAmount} from '#/app/config/appUtils'
import {displayError} from '#/core/store/actions/notices'
import {restorePaymentIos} from '#/core/store/actions/purchases'
import type {StorePurchase} from '#/platform/payments/storeBilling'
import {lastPass, restartWith} from '../billing/restoring'

/** Brings back a pass that the member has bought in the App Store before. */
export function useRestore() {
  const dispatch = useDispatch()
  const [isRestoring, setRestoring] = useState(false)
  // Carries the pass from restorePurchases over to onSuccess, without causing a render.
  const recorded = useRef<StorePurchase>(undefined)

  function fail() {
    setRestoring(false)
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ERROR_RESTORE)
  }

  const send = useRequestOutcome('restorePaymentIos', {
    onFailure: fail,
    // The payment tracking isn't awaited and its failure is swallowed, so it can't hold up the
    // restart.
    onSuccess() {
      setRestoring(false)
      LogService.sendLogPaymentSucessEvent()
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_RESTORE)
      onSendEventTrackingPaymentAmount().catch(() => {})
      restartWith(recorded.current)
    },
  })

  // After sending, isRestoring stays true until one of the callbacks clears it.
  async function restorePurchases() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_RESTORE)
    setRestoring(true)
    recorded.current = await lastPass()
    if (recorded.current) return send(restorePaymentIos(recorded.current.transactionReceipt))
    fail()
    dispatch(displayError('bill_issue_no_subscription'))
  }

  return {restorePurchases, isRestoring}
}
