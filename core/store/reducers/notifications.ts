/*
 * Keeps what the app knows about events for the member: the one in the banner, the list of
 * notifications, the target of a push and the unread counters. The list and the counters are
 * separate slices, so reading a notification marks the entry here, while the number changes with a
 * later UPDATE_STATISTIC. The counters also listen to the two read actions, because that update
 * doesn't say whether one or all were read. In the list, the field staying links a request to its
 * answer: the attempt sets it, arrivals raise it, and the page uses it to decide what to keep.
 */
import type {Statistic} from '#/core/model/account'
import {type MemberFields, Utilisateur} from '#/core/model/member'
import type {Notification} from '#/core/model/notification'
import {MessageActionsTypes, type updateReplyMessage} from '#/core/store/actions/messages'
import {
  DeeplinkPushNotificationActionsTypes,
  GetStatisticActionsTypes,
  type InAppMessagePayload,
  NotificationActionsTypes,
  type NotificationFilter,
  type updateStatistic,
  type XmppNotification,
  XmppNotificationActionsTypes,
} from '#/core/store/actions/notifications'
import {ProfilActionsTypes, type profilPhotoChanged} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId, withChangedEntries, withoutEntries} from '#/core/store/collections'
import {initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'

/**
 * The import stands in a type position, so it is erased and loads nothing at run time.
 */
type Action = ActionsOf<typeof import('#/core/store/actions/notifications')>

const initialXmppNotificationState = {notification: null as XmppNotification | null}

/** The event that the banner has to show next. */
export function XmppNotificationReducer(
  state = initialXmppNotificationState,
  action: Action,
): typeof initialXmppNotificationState {
  switch (action.type) {
    case XmppNotificationActionsTypes.DISPLAY_XMPP_NOTIFICATION:
      // There is no queue: a second event replaces one that is still shown.
      return {notification: action.notification}
    case XmppNotificationActionsTypes.HIDE_XMPP_NOTIFICATION:
      return initialXmppNotificationState
    default:
      return state
  }
}

/**
 * The first entries, as many as staying says, survive the next page. An arrival has to raise that
 * number along with the list, or a running refresh would drop it.
 */
interface NotificationList {
  isFetching: boolean
  data: Notification[]
  hasMore: boolean
  filter: NotificationFilter
  error: string
  /** How many of the first entries stay when the next page arrives. It replaces the others. */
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

/** A new notification may have no id yet, and then never counts as a duplicate. */
const isNew =
  (held: Notification[]) =>
  ({id}: Notification) =>
    !id || !held.some(other => sameId(other.id, id))

/**
 * Entries that are already read are left out, so they aren't copied again.
 */
const read = (state: NotificationList, isMeant: (notification: Notification) => boolean) =>
  withChangedEntries(
    state,
    entry => !entry.isRead && isMeant(entry),
    entry => ({...entry, isRead: true}),
  )

/**
 * Builds a new sender from the old fields with the given ones over them, so the held object isn't
 * mutated. A field given as undefined still overrides the old value in the spread, which is how an
 * unblocked member's link is cleared.
 */
const withSender = (state: NotificationList, uuid: Id, fields: MemberFields) =>
  withChangedEntries(
    state,
    ({from}) => sameId(from?.uuid, uuid),
    entry => ({...entry, from: new Utilisateur({...entry.from, ...fields})}),
  )

export function NotificationReducer(
  state = initialNotificationList,
  action: Action | ReturnType<typeof updateReplyMessage | typeof profilPhotoChanged>,
): NotificationList {
  switch (action.type) {
    case NotificationActionsTypes.GET_NOTIFICATIONS_ATTEMPT: {
      // An attempt without a filter counts as the filter '', which is also the initial one.
      const {start, filter = ''} = action
      // The list stays visible until its first page is reloaded. With another filter it is emptied at once.
      const data = filter === state.filter ? state.data : []
      // A start of 0 or none means a refresh, so nothing stays. Any other start keeps all held
      // entries, whatever its value: with 2 entries and a start of 20, staying is 2.
      return {...state, isFetching: true, filter, data, staying: start ? data.length : 0}
    }
    case NotificationActionsTypes.GET_NOTIFICATIONS_SUCCESS: {
      const {dataNotification: page, newfeed} = action.data
      if (newfeed) {
        const arrived = page.filter(isNew(state.data))
        // The request flags aren't touched, as an arrival can come while a page is being loaded.
        // With [1, 2] and staying 0, an arriving 5 gives [5, 1, 2] and staying 1, so the refresh
        // then replaces 1 and 2.
        return {...state, data: [...arrived, ...state.data], error: '', staying: state.staying + arrived.length}
      }
      const held = state.data.slice(0, state.staying)
      // Pages can overlap when the list has moved on between two requests. An entry that is held
      // keeps its place, and its copy in the page is dropped.
      const data = [...held, ...page.filter(isNew(held))]
      // hasMore looks at the page as it was received, not at what was added, so a page full of
      // duplicates doesn't end the list.
      return {...state, isFetching: false, data, hasMore: page.length > 0, error: '', staying: data.length}
    }
    case NotificationActionsTypes.GET_NOTIFICATIONS_FAIL:
      // The data stays, so a failed refresh leaves the old entries visible.
      return {...state, isFetching: false, error: action.error}
    case NotificationActionsTypes.RESET_NOTIFICATIONS:
      return initialNotificationList
    case NotificationActionsTypes.READ_NOTIFICATION:
      return read(state, ({id}) => sameId(id, action.payload.id))
    case NotificationActionsTypes.READ_ALL_NOTIFICATION:
      return read(state, () => true)
    case NotificationActionsTypes.REMOVE_NOTIFICATION_BY_UUID:
      return withoutEntries(state, ({from}) => sameId(from?.uuid, action.uuid))
    case MessageActionsTypes.UPDATE_REPLY_MESSAGE:
      // A thread id that is a number other than 0 leaves the list alone. With 0, none or a text
      // that isn't a number, the action changes the sender's link instead: 'IGNORE' on a block,
      // undefined on an unblock.
      return Number(action.threadId)
        ? state
        : withSender(state, action.uuid, {link: action.isUnBlock ? undefined : 'IGNORE'})
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED:
      return withSender(state, action.uuid, action.photo)
    default:
      return state
  }
}

interface DeepLinkState extends RequestState<string> {
  /** Open menus close when it is set, since the button of an in-app message leads to another screen. */
  payloadBatchEvent: InAppMessagePayload | null
}

export const initialDeepLinkState: DeepLinkState = {...initialRequestApiState, payloadBatchEvent: null}

/**
 * The target and the in-app message are set independently, but clearing the target returns the
 * initial state and so drops both.
 */
export function DeepLinkReducer(state = initialDeepLinkState, action: Action): DeepLinkState {
  switch (action.type) {
    case DeeplinkPushNotificationActionsTypes.SET_DEEPLINK_PUSH_NOTIFICATION:
      return {...state, data: action.deepLinkPushNotification}
    case DeeplinkPushNotificationActionsTypes.CLEAR_DEEPLINK_PUSH_NOTIFICATION:
      return initialDeepLinkState
    case DeeplinkPushNotificationActionsTypes.SET_PAYLOAD_SHOW_BATCH_EVENT:
      return {...state, payloadBatchEvent: action.payloadBatchEvent}
    case DeeplinkPushNotificationActionsTypes.CLEAR_PAYLOAD_SHOW_BATCH_EVENT:
      return {...state, payloadBatchEvent: null}
    default:
      return state
  }
}

interface StatisticState {
  isFetching: boolean
  error: string
  statistic?: Statistic
  /** The service was asked to mark all notifications as read, and hasn't confirmed it yet. */
  isReadingAll?: boolean
}

const initialStatisticState: StatisticState = {isFetching: false, error: ''}

/**
 * StatisticReducer passes on the actions that it doesn't handle itself. The answer is stored under
 * statistic, so that is where the counters have to be read.
 */
const statisticRequest = requestSlice({
  initial: initialStatisticState,
  attempt: GetStatisticActionsTypes.GET_STATISTIC_ATTEMPT,
  success: GetStatisticActionsTypes.GET_STATISTIC_SUCCESS,
  failure: GetStatisticActionsTypes.GET_STATISTIC_FAIL,
  clear: GetStatisticActionsTypes.RESET_STATISTIC,
  resultIn: 'statistic',
})

type Update = ReturnType<typeof updateStatistic>

/** Messages from the service's team are only reported when they are read. */
const hasCome = ({key, increase}: Update) => increase ?? key !== 'messageService'

/** Counts unread conversations, not messages: each is added and removed only once. */
function withConversation(statistic: Statistic, threadId: Update['threadId'], isUnread: boolean): Statistic {
  const {threadIds = []} = statistic
  // The conversation is already in the wanted state, so opening it twice lowers the count once.
  // The same object is returned, which tells the caller that nothing changed.
  if (threadIds.some(id => sameId(id, threadId)) === isUnread) return statistic
  const message = Number(statistic.message) || 0
  if (isUnread) {
    // Without a thread id the count still rises, but there is nothing to remember. The count can
    // therefore be higher than the number of ids.
    return {...statistic, message: message + 1, threadIds: threadId ? [...threadIds, Number(threadId)] : threadIds}
  }
  return {...statistic, message: Math.max(0, message - 1), threadIds: threadIds.filter(id => !sameId(id, threadId))}
}

/**
 * An update without increase counts up, except for messageService, which counts down. From the
 * counters 3 and 1, contactRequest alone gives 4 and messageService alone gives 0. Conversations
 * go through withConversation, since their count depends on the ids.
 */
function counted(statistic: Statistic, update: Update, areAllRead: boolean): Statistic {
  const {key, threadId} = update
  if (key === 'message') return withConversation(statistic, threadId, hasCome(update))
  // A counter that is absent or isn't a number counts as 0.
  const count = Number((statistic as Record<string, unknown>)[key]) || 0
  // The count of invitations is only lowered when none is left to answer.
  const left = areAllRead || key === 'contactRequest' ? 0 : Math.max(0, count - 1)
  const now = hasCome(update) ? count + 1 : left
  return now === count ? statistic : {...statistic, [key]: now}
}

export function StatisticReducer(state = initialStatisticState, action: Action): StatisticState {
  switch (action.type) {
    // Both end with the same update: only these requests show whether it concerns one notification or all.
    case NotificationActionsTypes.READ_ALL_NOTIFICATION:
      return {...state, isReadingAll: true}
    case NotificationActionsTypes.READ_NOTIFICATION:
      // Reading a single one withdraws the mark for all, so the next update lowers the count by
      // one.
      return state.isReadingAll ? {...state, isReadingAll: false} : state
    case GetStatisticActionsTypes.UPDATE_STATISTIC: {
      const {statistic = {}, isReadingAll = false} = state
      // The mark applies just to a decrease of notifications. One that arrives in the meantime is
      // added and leaves the mark set.
      const areAllRead = isReadingAll && action.key === 'notifications' && !hasCome(action)
      const counters = counted(statistic, action, areAllRead)
      // With all read, the state is written even if the count was 0 already, because the mark has
      // to be removed. Otherwise a later reading of one would set the count to 0.
      return counters === statistic && !areAllRead
        ? state
        : {...state, statistic: counters, isReadingAll: isReadingAll && !areAllRead}
    }
    default:
      return statisticRequest(state, action)
  }
}

/**
 * The keys are the names of the slices in the root state, so renaming one breaks the code that
 * reads it.
 */
export const notificationsReducers = {
  xmppNotification: XmppNotificationReducer,
  notifications: NotificationReducer,
  deepLinkState: DeepLinkReducer,
  statistic: StatisticReducer,
}
