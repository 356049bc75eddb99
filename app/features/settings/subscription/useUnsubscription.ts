/*
 * Sends the request that cancels a pass and the one that withdraws the cancellation, and reports
 * each outcome in a toast. After either success the subscription is fetched again, so the page
 * follows the service's state instead of guessing it. The toasts of a cancellation wait for
 * TOAST_MS, while those of a withdrawal are dispatched at once.
 */
import {LogService} from '#/app/helpers/appUtils'
import {useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {cancelUnsubscribe, getMySubscription, unsubscribe} from '#/core/store/actions/membership'
import {displayError, displaySuccess} from '#/core/store/actions/notices'

const TOAST_MS = 250

/** The requests that cancel a pass or withdraw the cancellation, with their messages. Neither needs the password. */
export function useUnsubscription() {
  const dispatch = useDispatch()
  const toastSoon = (toast: ReturnType<typeof displayError | typeof displaySuccess>) =>
    setTimeout(() => dispatch(toast), TOAST_MS)

  // The service's own message is preferred; if it is missing or empty, the fixed key is used.
  const sendStop = useRequestOutcome('cancelledSub', {
    onSuccess({data}) {
      LogService.sendSubscriptionCancelledAdjust()
      dispatch(getMySubscription())
      toastSoon(displaySuccess(data?.success?.message || 'unsubscription_1_message'))
    },
    onFailure: error => toastSoon(displayError(error)),
  })

  const sendWithdrawal = useRequestOutcome('cancelledUnsub', {
    onSuccess() {
      dispatch(getMySubscription())
      dispatch(displaySuccess('cancel_unsubscript_successful'))
    },
    onFailure: () => dispatch(displayError('error_service_unavailable')),
  })

  return {stop: () => sendStop(unsubscribe('')), withdraw: () => sendWithdrawal(cancelUnsubscribe(''))}
}
