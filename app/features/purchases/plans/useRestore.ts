import {useRef, useState} from 'react'
import {useDispatch, useRequestOutcome} from '#/app/config/appHooks'
import {ANALYTIC_EVENTS, isNumeric, LogService, onSendEventTrackingPaymentAmount} from '#/app/config/appUtils'
import {displayError} from '#/core/store/actions/notices'
import {restorePaymentIos} from '#/core/store/actions/purchases'
import {appControl} from '#/platform/appControl'
import {type StorePurchase, storeBilling} from '#/platform/storeBilling'

/** Time to read the service's answer. */
const RESTART_MS = 1000

/** Brings back a pass that the member has bought in the App Store before. */
export function useRestore() {
  const dispatch = useDispatch()
  const [isRestoring, setRestoring] = useState(false)
  const recorded = useRef<StorePurchase>(undefined)

  function fail() {
    setRestoring(false)
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ERROR_RESTORE)
  }

  const send = useRequestOutcome('restorePaymentIos', {
    onFailure: fail,
    onSuccess() {
      setRestoring(false)
      LogService.sendLogPaymentSucessEvent()
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_RESTORE)
      onSendEventTrackingPaymentAmount().catch(() => {})
      // Most restored purchases were finished long ago, and the store may say so.
      if (recorded.current) storeBilling.finishTransaction(recorded.current, false).catch(() => {})
      // The app restarts also when the screen has closed by then.
      setTimeout(() => appControl.restart(), RESTART_MS)
    },
  })

  async function restorePurchases() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_RESTORE)
    setRestoring(true)
    const owned = await storeBilling.getAvailablePurchases().catch(() => [])
    recorded.current = owned.filter(({productId}) => isNumeric(productId)).at(-1)
    if (recorded.current) return send(restorePaymentIos(recorded.current.transactionReceipt))
    fail()
    dispatch(displayError('bill_issue_no_subscription'))
  }

  return {restorePurchases, isRestoring}
}
