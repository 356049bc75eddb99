import type {Confirmation} from '#/core/api/outcome'
import {catchError, displayTryAgain} from '#/core/store/actions/notices'
import {
  getNotificationsAttempt,
  getNotificationsError,
  getNotificationsSuccess,
  NotificationActionsTypes,
} from '#/core/store/actions/notifications'
import {updateStatistic} from '#/core/store/actions/statistics'
import {listFailure, request} from './request'
import {every, latest} from './watching'

/** The bell counts down only what the service has noted as read; a refusal leaves it as it is, without a word. */
const countDown = {
  success: ({success}: Confirmation) => (success ? updateStatistic('notifications', false) : undefined),
  nothing: () => undefined,
  exception: () => catchError(),
}

export function* notificationSaga() {
  yield* latest(
    NotificationActionsTypes.GET_NOTIFICATIONS,
    request({
      attempt: ({start, filter}) => getNotificationsAttempt(true, start, filter),
      ask: (client, {start, filter, nonRead}) => client.getNotifications(start, filter, nonRead),
      success: page => getNotificationsSuccess(page),
      ...listFailure(getNotificationsError, 'Has error while get notifications!'),
    }),
  )

  // Side by side: each notification that is read counts, however fast the member taps.
  yield* every(
    NotificationActionsTypes.READ_NOTIFICATION,
    request({ask: (client, {payload}) => client.readNotification(payload), ...countDown}),
  )

  yield* latest(
    NotificationActionsTypes.READ_ALL_NOTIFICATION,
    request({
      ask: client => client.readAllNotification(),
      accepts: reply => reply.success,
      success: countDown.success,
      // The bell waits for this before it opens the notifications.
      exception: () => [displayTryAgain(), catchError()],
    }),
  )
}
