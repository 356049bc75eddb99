/*
 * Holds the conversation list, the messages from the service's team, and the flags for loading and
 * syncing. `MessageReducer` handles pages, team messages, syncs and resets itself, and hands the
 * remaining actions to `liveThreads`, which sees only the array of threads. The helpers of
 * `threadList` work on that array, and identity tells whether anything changed: when `liveThreads`
 * gives the same array back, `withThreads` gives the same state back. A virtual date takes both
 * ways, because it concerns the list and a field beside it.
 */
import type {Message} from '#/core/model/conversation'
import {type MemberFields, Utilisateur} from '#/core/model/member'
import type {ServiceMessage} from '#/core/model/serviceMessage'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {UserLogoutActionsTypes} from '#/core/store/actions/session'
import {VirtualdateActionsTypes} from '#/core/store/actions/virtualDates'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId} from '#/core/store/collections'
import {
  changeThreads,
  isThread,
  localTime,
  mergeThreads,
  withInvitation,
  withNewMessage,
  withoutThreads,
  withPage,
  withVirtualDate,
} from './threadList'

type Action =
  | ActionsOf<typeof import('#/core/store/actions/messages')>
  | ActionsOf<typeof import('#/core/store/actions/profiles')>
  | ActionsOf<typeof import('#/core/store/actions/session')>
  | ActionsOf<typeof import('#/core/store/actions/virtualDates')>

interface MessagesState {
  isFetching: boolean
  isSyncing: boolean
  isLoadedFromStore: boolean
  /** The most recent activity first. */
  data: Message[]
  /** A first page has arrived. Until then `data` only has conversations with new activity. */
  isLoaded: boolean
  /** Only an empty page means that there are no more. */
  hasMore: boolean
  /** The error of the last page. The list is kept, and still updated by new messages. */
  error: string
  filter?: string | null
  /** Messages from the service's team. */
  serviceMessages: ServiceMessage[]
  /** The team's messages have arrived. There may be none. */
  isTeamLoaded: boolean
  /**
   * Starts as an empty record and is null after a reset or a logout, so a reader must cope with
   * both.
   */
  lastVirtualDate: {id?: number; status?: string} | null
  /** Unless it is set, a man without a membership can't open a conversation. */
  linkable?: boolean
}

export const initialMessagesState: MessagesState = {
  isFetching: false,
  isSyncing: false,
  isLoadedFromStore: false,
  data: [],
  isLoaded: false,
  hasMore: true,
  error: '',
  filter: null,
  serviceMessages: [],
  isTeamLoaded: false,
  lastVirtualDate: {},
  linkable: true,
}

/** `linkable` is set again by the next page. */
const emptiedMessagesState: MessagesState = {...initialMessagesState, lastVirtualDate: null, linkable: undefined}

const withThreads = (state: MessagesState, data: Message[]) => (data === state.data ? state : {...state, data})

/**
 * Matches by member, so it isn't limited to one conversation. The new fields are spread last and
 * win even when undefined: `{link: 'IGNORE'}` followed by `{link: undefined}` passes on an
 * undefined link, which is how an unblock reaches the user. A new `Utilisateur` is built because a
 * spread copies only own fields and loses the class.
 */
const withPartner = (threads: Message[], uuid: Id, fields: MemberFields) =>
  changeThreads(
    threads,
    ({user}) => sameId(user.uuid, uuid),
    ({user}) => ({user: new Utilisateur({...user, ...fields})}),
  )

/** Updates the list with what happens in the conversations. */
function liveThreads(threads: Message[], action: Action): Message[] {
  switch (action.type) {
    case MessageActionsTypes.SEND_MESSAGE_XMPP_SUCCESS:
      return withNewMessage(threads, action.data, Boolean(action.isPremium), action.isOpen)
    case MessageActionsTypes.SEEN_MESSAGE_XMPP:
      return changeThreads(threads, isThread(action.threadId, action.uuid), () => ({
        isRead: true,
        unreadMessage: 0,
        isNotInteract: false,
      }))
    case MessageActionsTypes.GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS:
    case MessageActionsTypes.GET_MESSAGE_DETAIL_SUCCESS: {
      const {id, you} = action.data
      // Without an id or a partner, nothing is marked as read. The user is rebuilt only when the
      // answer has a link that differs from the known one; a missing link falls back to the known
      // one, and the same object stays.
      return id && you
        ? changeThreads(threads, isThread(id, you.uuid), ({user}) => ({
            isRead: true,
            unreadMessage: 0,
            // She may have blocked or unblocked them on another device.
            user: (you.link ?? user.link) === user.link ? user : new Utilisateur({...user, link: you.link}),
          }))
        : threads
    }
    case MessageActionsTypes.UPDATE_REPLY_MESSAGE: {
      const {threadId, uuid, isNotReply, isUnBlock} = action
      // A thread id of 0, '' or undefined becomes 0 or NaN and counts as none. With a usable id
      // the flag goes to that conversation; otherwise it is the partner's link that changes.
      if (Number(threadId)) return changeThreads(threads, isThread(threadId, uuid), () => ({isNotReply}))
      return withPartner(threads, uuid, {link: isUnBlock ? undefined : 'IGNORE'})
    }
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED:
      return withPartner(threads, action.uuid, action.photo)
    case MessageActionsTypes.ADD_LATER_THREAD_INTO_STORE:
      return withInvitation(threads, action.item)
    case VirtualdateActionsTypes.XMPP_VIRTUALDATE_SUCCESS:
      // Other statuses leave the list alone, though the reducer still notes them in
      // `lastVirtualDate`.
      return action.data.data.status === 'created' ? withVirtualDate(threads, action.data.data, action.entity) : threads
    default:
      return threads
  }
}

export function MessageReducer(state = initialMessagesState, action: Action): MessagesState {
  const {serviceMessages} = state
  switch (action.type) {
    case MessageActionsTypes.GET_MESSAGES_ATTEMPT:
      return {...state, isFetching: true, filter: undefined}
    case MessageActionsTypes.GET_MESSAGES_SUCCESS: {
      // An answer without data counts as an empty page: `hasMore` becomes false and `linkable`
      // undefined.
      const {messages = [], linkable} = action.data ?? {}
      const data = withPage(state.data, messages, action)
      // A filtered page doesn't count as the first one: with `isLoaded` false and a filter set,
      // false || false stays false. Once true, it stays true until a reset.
      const isLoaded = state.isLoaded || !action.filter
      return {...state, data, isLoaded, hasMore: messages.length > 0, isFetching: false, error: '', linkable}
    }
    case MessageActionsTypes.GET_MESSAGES_FAIL:
      return {...state, isFetching: false, error: action.error}

    case MessageActionsTypes.GET_SERVICE_MESSAGES_SUCCESS:
      return {...state, serviceMessages: action.data, isTeamLoaded: true}
    case MessageActionsTypes.READ_SERVICE_MESSAGE_SUCCESS: {
      const read = serviceMessages.find(({id}) => sameId(id, action.data.id))
      if (!read) return state
      const readedAt = localTime()
      // `find` gave the object itself, so comparing by identity replaces just that entry and keeps
      // the others as they are.
      return {...state, serviceMessages: serviceMessages.map(other => (other === read ? {...read, readedAt} : other))}
    }
    case MessageActionsTypes.DEL_SERVICE_MESSAGE_SUCCESS:
      return serviceMessages.length
        ? {...state, serviceMessages: serviceMessages.filter(({id}) => !sameId(id, action.data.id))}
        : state

    case MessageActionsTypes.SYNC_MESSAGES_WITH_XMPP_ATTEMPT:
      return {...state, isSyncing: true}
    case MessageActionsTypes.SYNC_MESSAGES_WITH_XMPP:
      return {...state, isSyncing: false}
    case MessageActionsTypes.LOAD_MESSAGES_FROM_STORE:
      return {...state, isLoadedFromStore: true}
    case MessageActionsTypes.SYNC_MESSAGES_INTO_STORE:
      return {...state, data: mergeThreads(action.data, state.data, Boolean(action.premium))}
    case MessageActionsTypes.UPDATE_THREAD_LIST:
      // Replaces the whole list. An empty array is truthy, so it does empty the list, while
      // missing data leaves it.
      return action.data ? {...state, data: action.data} : state
    case MessageActionsTypes.DELETE_MESSAGES_SUCCESS:
      return withThreads(state, withoutThreads(state.data, action.ids ?? []))

    case MessageActionsTypes.RESET_MESSAGES:
    case UserLogoutActionsTypes.LOGOUT_SUCCESS:
      return emptiedMessagesState

    case VirtualdateActionsTypes.XMPP_VIRTUALDATE_SUCCESS: {
      const {id, status} = action.data.data
      // The `lastVirtualDate` record is new each time, so this returns a new state even when the
      // threads stay the same.
      return {...state, data: liveThreads(state.data, action), lastVirtualDate: {id, status}}
    }
    default:
      return withThreads(state, liveThreads(state.data, action))
  }
}
