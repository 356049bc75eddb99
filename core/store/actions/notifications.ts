import type {Notification} from '#/core/model/notification'
import type {Id} from '../collections'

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
  configNotification?: {visibleSmile?: boolean | number}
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

/** An id that the notification lacks is 0. */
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
