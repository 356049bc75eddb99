import type {Notification} from '#/core/model/notification'
import {NotificationActionsTypes, type NotificationFilter} from '../actions/notifications'
import type {ActionsOf} from '../actionsOf'
import {sameId, withoutEntries} from '../collections'

type Action = ActionsOf<typeof import('../actions/notifications')>

interface NotificationList {
  isFetching: boolean
  data: Notification[]
  hasMore: boolean
  filter: NotificationFilter
  error: string
  /** How many entries, from the first, the page to come goes behind; it takes the place of the others. */
  staying: number
}

const initialNotificationList: NotificationList = {
  isFetching: false,
  data: [],
  hasMore: true,
  filter: '',
  error: '',
  staying: 0,
}

/** A notification that has just arrived may have no id yet, and then never counts as a duplicate. */
const isNew =
  (held: Notification[]) =>
  ({id}: Notification) =>
    !id || !held.some(other => sameId(other.id, id))

function read(state: NotificationList, isMeant: (notification: Notification) => boolean): NotificationList {
  const isUnread = (notification: Notification) => !notification.isRead && isMeant(notification)
  if (!state.data.some(isUnread)) return state
  return {...state, data: state.data.map(entry => (isUnread(entry) ? {...entry, isRead: true} : entry))}
}

export function NotificationReducer(state = initialNotificationList, action: Action): NotificationList {
  switch (action.type) {
    case NotificationActionsTypes.GET_NOTIFICATIONS_ATTEMPT: {
      const {start, filter = ''} = action
      // The list stays in sight until its first page has come again; another list is no stand-in for it.
      const data = filter === state.filter ? state.data : []
      return {...state, isFetching: true, filter, data, staying: start ? data.length : 0}
    }
    case NotificationActionsTypes.GET_NOTIFICATIONS_SUCCESS: {
      const {dataNotification: page, newfeed} = action.data
      if (newfeed) {
        const arrived = page.filter(isNew(state.data))
        return {...state, data: [...arrived, ...state.data], error: '', staying: state.staying + arrived.length}
      }
      const held = state.data.slice(0, state.staying)
      const data = [...held, ...page.filter(isNew(held))]
      return {...state, isFetching: false, data, hasMore: page.length > 0, error: '', staying: data.length}
    }
    case NotificationActionsTypes.GET_NOTIFICATIONS_FAIL:
      return {...state, isFetching: false, error: action.error}
    case NotificationActionsTypes.RESET_NOTIFICATIONS:
      return initialNotificationList
    case NotificationActionsTypes.READ_NOTIFICATION:
      return read(state, ({id}) => sameId(id, action.payload.id))
    case NotificationActionsTypes.READ_ALL_NOTIFICATION:
      return read(state, () => true)
    case NotificationActionsTypes.REMOVE_NOTIFICATION_BY_UUID:
      return withoutEntries(state, ({from}) => sameId(from?.uuid, action.uuid))
    default:
      return state
  }
}

export const notificationReducers = {notifications: NotificationReducer}
