import type {Action} from 'redux'
import {isExplained, refusal} from '#/core/api/outcome'
import {getXmppStatus} from '#/core/realtime/line/connection'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {catchError, displayError, displayTryAgain} from '#/core/store/actions/notices'
import {
  GetStatisticActionsTypes,
  getNotificationsAttempt,
  getNotificationsError,
  getNotificationsSuccess,
  getStatisticAttempt,
  getStatisticError,
  getStatisticSuccess,
  NotificationActionsTypes,
  updateStatistic,
} from '#/core/store/actions/notifications'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {apiError, listFailure, request} from './request'
import {type ActionOf, every, latest} from './watching'

const {UPDATE_STATISTIC} = GetStatisticActionsTypes
const {REMOVE_NOTIFICATION_BY_UUID} = NotificationActionsTypes
const {UPDATE_REPLY_MESSAGE} = MessageActionsTypes

type Update = ActionOf<typeof UPDATE_STATISTIC>

const isUpdate = (action: Action): action is Update => action.type === UPDATE_STATISTIC

/** Unread conversations are counted by their ids, so each counts once however often it is reported. */
const isOfConversation = (action: Action) => isUpdate(action) && action.key === 'message' && Boolean(action.threadId)

const isOfNotifications = (action: Action) => isUpdate(action) && action.key === 'notifications'

/** The count goes down only for what the service has marked as read. A refusal leaves it as it is, without a toast. */
const countDown = {
  success: () => updateStatistic('notifications', false),
  nothing: () => undefined,
  exception: () => catchError(),
}

export function* notificationSaga() {
  yield* latest(
    NotificationActionsTypes.GET_NOTIFICATIONS,
    request({
      attempt: ({start, filter}) => getNotificationsAttempt(true, start, filter),
      ask: (client, {start, filter, nonRead}) => client.getNotifications(start, filter, nonRead),
      outdatedBy: [isOfNotifications, REMOVE_NOTIFICATION_BY_UUID, UPDATE_REPLY_MESSAGE],
      repeats: ProfilActionsTypes.PROFIL_PHOTO_CHANGED,
      success: page => getNotificationsSuccess(page),
      ...listFailure(getNotificationsError, 'Has error while get notifications!'),
    }),
  )

  // In parallel: each notification counts as read, however fast the member taps.
  yield* every(
    NotificationActionsTypes.READ_NOTIFICATION,
    request({ask: (client, {payload}) => client.readNotification(payload), ...countDown}),
  )

  yield* latest(
    NotificationActionsTypes.READ_ALL_NOTIFICATION,
    request({
      ask: client => client.readAllNotification(),
      success: countDown.success,
      // The bell waits for this before it opens the notifications.
      exception: () => [displayTryAgain(), catchError()],
    }),
  )
}

type GetStatistic = ActionOf<typeof GetStatisticActionsTypes.GET_STATISTIC>

const loadStatistic = request({
  attempt: () => getStatisticAttempt(true),
  ask: (client, {deviceType}: GetStatistic) => client.getStatistic(deviceType),
  outdatedBy: (action: Action) => isUpdate(action) && !isOfConversation(action),
  repeats: isOfConversation,
  success: (statistic, {keepField}) => getStatisticSuccess(statistic, keepField),
  // The member didn't ask for the counters, so a lost connection isn't shown.
  refusal: message => [getStatisticError(message), isExplained(refusal(message)) ? displayError(message) : undefined],
  exception: failure => [
    getStatisticError('Error ocured while fetching Statistics information of My Profile.'),
    apiError(failure),
  ],
})

/** While the real-time session is open, its events keep the counters up to date. */
function* loadStatisticIfDue(action: GetStatistic) {
  if (action.forceRequest || getXmppStatus() !== 'online') yield* loadStatistic(action)
}

export function* statisticSaga() {
  yield* latest(GetStatisticActionsTypes.GET_STATISTIC, loadStatisticIfDue)
}
