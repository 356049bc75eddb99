/*
 * Holds the state of messaging apart from the cached conversations and the thread list, whose
 * reducers it takes in and joins with its own in `messagesReducers`. Plain requests are built by
 * `requestSlice` from their attempt, success and failure actions; reducers are written out where
 * an action also has to edit a page or a list. One action can reach several of them:
 * `SEND_MESSAGE_SUCCESS` ends the request in `sendMessageReducer`, repairs the loaded page here
 * and updates the cache. They can't read each other's state, so whatever two of them hold has to
 * be kept in step by handling the same action.
 */
import {isWords, MessageDetail, type MessagesThread} from '#/core/model/conversation'
import {
  type CanSendPermission,
  ChatInspirationActionsTypes,
  type DeletedThread,
  MessageActionsTypes,
  type TypingEvent,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId, withoutEntries} from '#/core/store/collections'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'
import {initialCanSend} from './canSend'
import {CacheReducer, isSameMessage, withArrived, withoutMessage} from './messageCache'
import {MessageReducer} from './threads'

/**
 * The import exists only as a type and is erased, so it loads nothing at run time.
 */
type Action = ActionsOf<typeof import('#/core/store/actions/messages')>

/**
 * There is one such state for the whole app, not one per conversation. A reader has to compare the
 * uuid or the thread id before using a page, an event or the permissions.
 */
interface MessageDetailState {
  /**
   * Stays true while `data` already holds a page whose GIFs are loading, so it doesn't mean that
   * there is nothing to show.
   */
  isFetching: boolean
  /** The pictures of the page's GIFs are loading. */
  isUpdating: boolean
  /** The page that was loaded last, of any conversation. */
  data: MessagesThread | null
  /**
   * A new attempt leaves the last error in place; only a complete page clears it.
   */
  error: string
  /** The last message that arrived, until a screen has handled it. */
  newMessage: XmppNewMessage | null
  /**
   * The last event only: the next one overwrites it, whoever is typing.
   */
  typing: TypingEvent | null
  /** Read it with `permissionsFor`. */
  canSend: CanSendPermission
  /** The time until which the partner has read, in seconds. */
  hasSeen: {threadId: Id; uuid: Id; timestamp: number} | null
  seenEphemeral: {threadId: Id; uuid: Id; ephemeralId: string} | null
}

export const initialMessageDetailState: MessageDetailState = {
  isFetching: false,
  isUpdating: false,
  data: null,
  error: '',
  newMessage: null,
  typing: null,
  canSend: initialCanSend,
  hasSeen: null,
  seenEphemeral: null,
}

/**
 * A page takes one of two ways: `GET_MESSAGE_DETAIL_SUCCESS` finishes at once, while
 * `GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS` shows the page and leaves the end to
 * `UPDATE_MESSAGE_DETAIL_SUCCESS`. The cases that may find nothing to change return the same
 * `state`, so that no change is signalled.
 */
export function MessageDetailReducer(state = initialMessageDetailState, action: Action): MessageDetailState {
  switch (action.type) {
    // The previous page stays in `data` until the next one arrives, and it may belong to another
    // conversation.
    case MessageActionsTypes.GET_MESSAGE_DETAIL_ATTEMPT:
      return {...state, isFetching: true}
    case MessageActionsTypes.GET_MESSAGE_DETAIL_SUCCESS:
      return {...state, data: action.data, isFetching: false, error: ''}
    case MessageActionsTypes.GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS:
      return {...state, data: action.data, isFetching: true}
    case MessageActionsTypes.GET_MESSAGE_DETAIL_FAIL:
      return {...state, isFetching: false, error: action.error}
    case MessageActionsTypes.SHOW_REFUSED_MESSAGE: {
      // Otherwise a page that waits for its GIFs would bring the message back.
      const data = state.data && withoutMessage(state.data, action.data)
      // `withoutMessage` returns the page itself if the message isn't on it, so a refusal in
      // another conversation changes nothing. Without a page both sides are null.
      return data === state.data ? state : {...state, data}
    }
    case MessageActionsTypes.SEND_MESSAGE_SUCCESS: {
      // Such a page would also show a photo as loading that has arrived meanwhile. After a restart it has the only copy.
      const data = state.data && typeof action.data === 'object' ? withArrived(state.data, action.data) : state.data
      // A notice from the service is a text and leaves the page alone. So does a message that the
      // page doesn't show as being sent.
      return data === state.data ? state : {...state, data}
    }
    case MessageActionsTypes.UPDATE_MESSAGE_DETAIL_ATTEMPT:
      return {...state, isUpdating: true}
    case MessageActionsTypes.UPDATE_MESSAGE_DETAIL_SUCCESS:
      // The page replaces `data` as a whole. It therefore has to be built on the current `data`,
      // or a message that was removed or replaced while the GIFs were loading returns to its old
      // state.
      return {...state, data: action.data, isUpdating: false, isFetching: false, error: ''}
    case MessageActionsTypes.SEND_MESSAGE_XMPP_SUCCESS:
      // The message isn't added to `data`; `CacheReducer` puts it into its conversation. Requests
      // for the permission to call come through here as well, although the cache skips them.
      return {...state, newMessage: action.data}
    case MessageActionsTypes.RESET_XMPP_NEW_MESSAGE:
      return {...state, newMessage: null}
    case MessageActionsTypes.SET_CAN_SEND_MESSAGE:
      return {...state, canSend: action.data}
    // Applies only if the permissions held are those of this partner: with those of 12 loaded, a
    // reveal to 13 changes nothing here.
    case MessageActionsTypes.SET_REVEAL_PHOTO_SUCCESS:
      // Shown at once: the permissions are reloaded afterwards, which may fail.
      return sameId(state.canSend.uuid, action.uuid)
        ? {...state, canSend: {...state.canSend, blurAvatarState: action.state}}
        : state
    case MessageActionsTypes.TYPING_MESSAGE_XMPP_SUCCESS:
      return {...state, typing: action.data}
    case MessageActionsTypes.SEEN_MESSAGE_XMPP_SUCCESS:
      // Keeps the bare event. Marking the messages themselves as read is done by `CacheReducer` on
      // the same action.
      return {...state, hasSeen: action.data}
    case MessageActionsTypes.SEEN_EPHEMERAL_MESSAGE_XMPP_SUCCESS:
      return {...state, seenEphemeral: action.data}
    default:
      return state
  }
}

/** The state of sending a message, in any way. If `data` is a text, it is a notice from the service. */
export const initialSendMessageState = {
  isFetching: false,
  data: new MessageDetail() as MessageDetail | string,
  error: '',
}

/**
 * `SHOW_SENDING_MESSAGE` isn't among its actions, so showing a copy in the conversation doesn't
 * start a request here.
 */
export const sendMessageReducer = requestSlice({
  initial: initialSendMessageState,
  attempt: MessageActionsTypes.SEND_MESSAGE_ATTEMPT,
  success: MessageActionsTypes.SEND_MESSAGE_SUCCESS,
  failure: MessageActionsTypes.SEND_MESSAGE_FAIL,
})

/** The uuids of the member's messages that the service may not have yet. */
function UnsentMessagesReducer(state: readonly string[] = [], action: Action) {
  // The action carries the complete list. A uuid that is missing from it is thereby dropped, and
  // nothing is merged.
  return action.type === MessageActionsTypes.UPDATE_UNSENT_MESSAGES ? action.uuids : state
}

const initialRefusedState = {data: [] as MessageDetail[]}

/** Texts and GIFs that the service has refused, newest first, until the member sends them again or discards them. */
function RefusedMessagesReducer(state = initialRefusedState, action: Action) {
  switch (action.type) {
    case MessageActionsTypes.SHOW_REFUSED_MESSAGE:
      // Other kinds of messages, such as photos, aren't kept in this list, though the same action
      // still removes them from the page and the cache.
      if (!isWords(action.data)) return state
      // An earlier entry of the same message is taken out first, so one that is refused twice is
      // listed once: with [a, b], a new refusal of b gives [b, a].
      return {data: [action.data, ...withoutEntries(state, isSameMessage(action.data)).data]}
    case MessageActionsTypes.DISCARD_REFUSED_MESSAGE:
      return withoutEntries(state, isSameMessage(action.data))
    default:
      return state
  }
}

export const initialDeleteMessageState = {
  isFetching: false,
  data: [] as unknown,
  error: '',
  success: false,
  deletedThreadIds: [] as DeletedThread[],
}

/**
 * Handles only the request itself. `DelMessageReducer` wraps it to maintain `deletedThreadIds`.
 */
const deletion = requestSlice({
  initial: initialDeleteMessageState,
  successFlag: true,
  attempt: MessageActionsTypes.DELETE_MESSAGES_ATTEMPT,
  success: MessageActionsTypes.DELETE_MESSAGES_SUCCESS,
  failure: MessageActionsTypes.DELETE_MESSAGES_FAIL,
})

export function DelMessageReducer(state = initialDeleteMessageState, action: Action) {
  switch (action.type) {
    case MessageActionsTypes.DELETE_MESSAGES:
      // The list is emptied when the deletion is requested, before its attempt starts, so a
      // failure can't leave the conversations of an earlier deletion in it.
      return {...state, deletedThreadIds: []}
    case MessageActionsTypes.DELETE_MESSAGES_SUCCESS:
      // The ids are set after the spread so that they win over the list in the request's state. A
      // success without ids keeps the current list.
      return {...deletion(state, action), deletedThreadIds: action.ids ?? state.deletedThreadIds}
    default:
      return deletion(state, action)
  }
}

/**
 * Service messages have their own actions and state, so deleting one doesn't touch
 * `deletedThreadIds`.
 */
export const DelServiceMessageReducer = requestSlice({
  successFlag: true,
  attempt: MessageActionsTypes.DEL_SERVICE_MESSAGE_ATTEMPT,
  success: MessageActionsTypes.DEL_SERVICE_MESSAGE_SUCCESS,
  failure: MessageActionsTypes.DEL_SERVICE_MESSAGE_FAIL,
})

export const ReadServiceMessageReducer = requestSlice({
  successFlag: true,
  attempt: MessageActionsTypes.READ_SERVICE_MESSAGE_ATTEMPT,
  success: MessageActionsTypes.READ_SERVICE_MESSAGE_SUCCESS,
  failure: MessageActionsTypes.READ_SERVICE_MESSAGE_FAIL,
})

export const ReportMessageReducer = requestSlice({
  attempt: MessageActionsTypes.REPORT_MESSAGE_ATTEMPT,
  success: MessageActionsTypes.REPORT_MESSAGE_SUCCESS,
  failure: MessageActionsTypes.REPORT_MESSAGE_FAIL,
})

export const ReportVoiceMessageReducer = requestSlice({
  attempt: MessageActionsTypes.REPORT_VOICE_MESSAGE_ATTEMPT,
  success: MessageActionsTypes.REPORT_VOICE_MESSAGE_SUCCESS,
  failure: MessageActionsTypes.REPORT_VOICE_MESSAGE_FAIL,
})

/**
 * Follows only the request. The same success also changes `blurAvatarState` in
 * `MessageDetailReducer`.
 */
export const RevealPhotoReducer = requestSlice({
  attempt: MessageActionsTypes.SET_REVEAL_PHOTO_ATTEMPT,
  success: MessageActionsTypes.SET_REVEAL_PHOTO_SUCCESS,
  failure: MessageActionsTypes.SET_REVEAL_PHOTO_FAIL,
})

/**
 * Compared with `>`, so the list is full at six: five entries aren't more than 5, and a sixth is
 * still added.
 */
const VOICES = 5

/**
 * Maps the uuid of a voice message to its data. The order of the keys decides which one is last;
 * it is the order of saving as long as the uuids don't look like whole numbers, which JavaScript
 * puts first.
 */
export const initialVoicesState = {data: {} as Readonly<Record<string, unknown>>}

/** When the list is full, a new voice message replaces the last one. */
export function VoiceListReducer(state = initialVoicesState, action: Action) {
  // A uuid that is already stored keeps its first data and its place.
  if (action.type !== MessageActionsTypes.SAVE_VOICE_INTO_STORE || Object.hasOwn(state.data, action.uuid)) return state
  const voices = Object.entries(state.data)
  // With a to f stored, saving g drops f and leaves a, b, c, d, e, g. The first five therefore
  // stay for good.
  const kept = voices.length > VOICES ? voices.slice(0, -1) : voices
  return {data: Object.fromEntries([...kept, [action.uuid, action.data]])}
}

export const initialGetInspirationMessageState = {isFetching: false, data: [] as unknown[], error: '', success: false}

export const GetInspirationMessageReducer = requestSlice({
  initial: initialGetInspirationMessageState,
  attempt: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_ATTEMPT,
  success: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_SUCCESS,
  failure: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_FAIL,
})

/**
 * It is separate from `GetInspirationMessageReducer`, so the answer to this request doesn't
 * overwrite the data loaded there.
 */
export const SetInspirationMessageReducer = requestSlice({
  attempt: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_ATTEMPT,
  success: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_SUCCESS,
  failure: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_FAIL,
})

/** Whether the member's own read marker is being sent. */
export const SeenMessageReducer = requestSlice<RequestState<{threadId: Id; from: Id; to: Id}>>({
  attempt: MessageActionsTypes.SEEN_MESSAGE_XMPP_ATTEMPT,
  success: MessageActionsTypes.ME_SEEN_MESSAGE_SUCCESS,
  failure: [],
})

/**
 * The keys are the names under which the app's state holds these slices, so renaming one breaks
 * its readers, as in `stateAfter(...).messageDetail`.
 */
export const messagesReducers = {
  messageDetail: MessageDetailReducer,
  cache: CacheReducer,
  voices: VoiceListReducer,
  messageSent: sendMessageReducer,
  unsentMessages: UnsentMessagesReducer,
  refusedMessages: RefusedMessagesReducer,
  deleteMessages: DelMessageReducer,
  deletedServiceMsg: DelServiceMessageReducer,
  readServiceMsg: ReadServiceMessageReducer,
  reportMessage: ReportMessageReducer,
  reportVoiceMessage: ReportVoiceMessageReducer,
  photoReveal: RevealPhotoReducer,
  getInspirationMessage: GetInspirationMessageReducer,
  setInspirationMessage: SetInspirationMessageReducer,
  seenMessage: SeenMessageReducer,
  messages: MessageReducer,
}
