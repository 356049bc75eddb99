import type {Statistic} from '#/core/model/account'
import type {MessageOptions} from '#/core/model/conversation'
import type {Notification} from '#/core/model/notification'
import type {Id} from '#/core/store/collections'

export const XmppNotificationActionsTypes = {
  DISPLAY_XMPP_NOTIFICATION: 'DISPLAY_XMPP_NOTIFICATION',
  HIDE_XMPP_NOTIFICATION: 'HIDE_XMPP_NOTIFICATION',
} as const

/** The fields of a new event or message that the banner uses. */
export interface XmppNotification {
  type?: string
  sub_type?: string
  title?: string
  body?: string
  refuse_reason?: string
  id_from?: Id
  id_thread?: Id
  pseudo_from?: string
  avatar?: string
  premium_to?: unknown
  profile_from?: unknown
  options?: MessageOptions
}

export const displayXmppNotification = (notification: XmppNotification) =>
  ({type: XmppNotificationActionsTypes.DISPLAY_XMPP_NOTIFICATION, notification}) as const
export const hideXmppNotification = () => ({type: XmppNotificationActionsTypes.HIDE_XMPP_NOTIFICATION}) as const

export const NotificationActionsTypes = {
  GET_NOTIFICATIONS: 'GET_NOTIFICATIONS',
  GET_NOTIFICATIONS_ATTEMPT: 'GET_NOTIFICATIONS_ATTEMPT',
  GET_NOTIFICATIONS_SUCCESS: 'GET_NOTIFICATIONS_SUCCESS',
  GET_NOTIFICATIONS_FAIL: 'GET_NOTIFICATIONS_FAIL',
  RESET_NOTIFICATIONS: 'RESET_NOTIFICATIONS',
  READ_NOTIFICATION: 'READ_NOTIFICATION',
  READ_ALL_NOTIFICATION: 'READ_ALL_NOTIFICATION',
  SHOW_NOTIFICATIONS: 'SHOW_NOTIFICATIONS',
  REMOVE_NOTIFICATION_BY_UUID: 'REMOVE_NOTIFICATION_BY_UUID',
} as const

/** "" shows all. */
export type NotificationFilter = '' | 'reaction' | 'profile_updated' | 'system' | 'report'

export interface NotificationPage {
  dataNotification: Notification[]
  configNotification?: {visibleSmile?: boolean}
  /** The notification has just arrived, and is no page of the list. */
  newfeed?: boolean
}

export const getNotifications = (start = 0, filter: NotificationFilter = '', nonRead?: boolean) =>
  ({type: NotificationActionsTypes.GET_NOTIFICATIONS, start, filter, nonRead}) as const
export const getNotificationsAttempt = (isFetching: boolean, start = 0, filter?: NotificationFilter) =>
  ({type: NotificationActionsTypes.GET_NOTIFICATIONS_ATTEMPT, isFetching, start, filter}) as const
export const getNotificationsSuccess = (data: NotificationPage) =>
  ({type: NotificationActionsTypes.GET_NOTIFICATIONS_SUCCESS, data}) as const
export const getNotificationsError = (error: string) =>
  ({type: NotificationActionsTypes.GET_NOTIFICATIONS_FAIL, error}) as const
export const resetNotifications = () => ({type: NotificationActionsTypes.RESET_NOTIFICATIONS}) as const

/** Ids that the notification doesn't have are 0. */
export interface ReadNotice {
  id: Id
  fromId: Id
  toId: Id
  objectId: Id
  notificationType: string
  subType: string
}

export const readNotification = (payload: ReadNotice) =>
  ({type: NotificationActionsTypes.READ_NOTIFICATION, payload}) as const
export const readAllNotification = () => ({type: NotificationActionsTypes.READ_ALL_NOTIFICATION}) as const
export const showNotifications = (modalShow = true, showSettings?: boolean) =>
  ({type: NotificationActionsTypes.SHOW_NOTIFICATIONS, modalShow, showSettings}) as const
export const removeNotificationByUuid = (uuid: Id) =>
  ({type: NotificationActionsTypes.REMOVE_NOTIFICATION_BY_UUID, uuid}) as const

export const DeeplinkPushNotificationActionsTypes = {
  SET_DEEPLINK_PUSH_NOTIFICATION: 'SET_DEEPLINK_PUSH_NOTIFICATION',
  CLEAR_DEEPLINK_PUSH_NOTIFICATION: 'CLEAR_DEEPLINK_PUSH_NOTIFICATION',
  SET_PAYLOAD_SHOW_BATCH_EVENT: 'SET_PAYLOAD_SHOW_BATCH_EVENT',
  CLEAR_PAYLOAD_SHOW_BATCH_EVENT: 'CLEAR_PAYLOAD_SHOW_BATCH_EVENT',
} as const

/** The data of a button in an in-app message that the member has pressed. */
export interface InAppMessagePayload {
  deeplink?: string
}

/** The screen that an opened push leads to, such as "AddPhoto", "Paywall" or "subscription/332". */
export const setDeeplinkPushNotification = (deepLinkPushNotification: string) =>
  ({type: DeeplinkPushNotificationActionsTypes.SET_DEEPLINK_PUSH_NOTIFICATION, deepLinkPushNotification}) as const
export const clearDeeplinkPushNotification = () =>
  ({type: DeeplinkPushNotificationActionsTypes.CLEAR_DEEPLINK_PUSH_NOTIFICATION}) as const
export const setPayloadBatchEvent = (payloadBatchEvent: InAppMessagePayload) =>
  ({type: DeeplinkPushNotificationActionsTypes.SET_PAYLOAD_SHOW_BATCH_EVENT, payloadBatchEvent}) as const
export const clearPayloadBatchEvent = () =>
  ({type: DeeplinkPushNotificationActionsTypes.CLEAR_PAYLOAD_SHOW_BATCH_EVENT}) as const

export const GetStatisticActionsTypes = {
  GET_STATISTIC: 'GET_STATISTIC',
  GET_STATISTIC_ATTEMPT: 'GET_STATISTIC_ATTEMPT',
  GET_STATISTIC_SUCCESS: 'GET_STATISTIC_SUCCESS',
  GET_STATISTIC_FAIL: 'GET_STATISTIC_FAIL',
  UPDATE_STATISTIC: 'UPDATE_STATISTIC',
  RESET_STATISTIC: 'RESET_STATISTIC',
} as const

/**
 * While the real-time session keeps the counters up to date, nothing is requested unless `forceRequest` is set.
 * `deviceType` is a `WEBAPP_TYPE`.
 */
export const getStatistic = (forceRequest?: boolean, deviceType?: number, keepField?: unknown) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC, forceRequest, deviceType, keepField}) as const
export const getStatisticAttempt = (isFetching: boolean) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC_ATTEMPT, isFetching}) as const
export const getStatisticSuccess = (data: Statistic, keepField?: unknown) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC_SUCCESS, data, keepField}) as const
export const getStatisticError = (error: string) =>
  ({type: GetStatisticActionsTypes.GET_STATISTIC_FAIL, error}) as const

export type Counter =
  'contactRequest' | 'message' | 'messageService' | 'notifications' | 'view' | 'viewTotal' | 'smile' | 'smileTotal'

/**
 * Something new has arrived (`increase`), or was read. Without `increase` it counts as new, except for messages from
 * the service's team, which are only reported here when they are read. `threadId` is the conversation of a "message".
 */
export const updateStatistic = (key: Counter, increase?: boolean, threadId?: Id) =>
  ({type: GetStatisticActionsTypes.UPDATE_STATISTIC, key, increase, threadId}) as const
export const resetStatistic = () => ({type: GetStatisticActionsTypes.RESET_STATISTIC}) as const
