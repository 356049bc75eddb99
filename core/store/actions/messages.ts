import type {
  Message,
  MessageDetail,
  MessageOptions,
  MessagesThread,
  MessageType,
  ParentMessage,
} from '#/core/model/conversation'
import type {ContactRequest, Utilisateur} from '#/core/model/member'
import type {AudioCallAccess} from '#/core/model/permissions'
import type {ServiceMessage} from '#/core/model/serviceMessage'
import type {Id} from '#/core/store/collections'
import type {LocalFile} from '#/platform/photos/pictures'
import type {AbuseReport} from './profiles'

/** Opening lines that the service suggests. */
export const ChatInspirationActionsTypes = {
  GET_INSPIRATION_MSG: 'GET_INSPIRATION_MSG',
  GET_INSPIRATION_MSG_ATTEMPT: 'GET_INSPIRATION_MSG_ATTEMPT',
  GET_INSPIRATION_MSG_SUCCESS: 'GET_INSPIRATION_MSG_SUCCESS',
  GET_INSPIRATION_MSG_FAIL: 'GET_INSPIRATION_MSG_FAIL',
  SET_INSPIRATION_MSG: 'SET_INSPIRATION_MSG',
  SET_INSPIRATION_MSG_ATTEMPT: 'SET_INSPIRATION_MSG_ATTEMPT',
  SET_INSPIRATION_MSG_SUCCESS: 'SET_INSPIRATION_MSG_SUCCESS',
  SET_INSPIRATION_MSG_FAIL: 'SET_INSPIRATION_MSG_FAIL',
} as const

export const getInspirationMsg = () => ({type: ChatInspirationActionsTypes.GET_INSPIRATION_MSG}) as const
export const getInspirationMsgAttempt = () =>
  ({type: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_ATTEMPT, isFetching: true}) as const
export const getInspirationMsgSuccess = (data: unknown[]) =>
  ({type: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_SUCCESS, data}) as const
export const getInspirationMsgError = (error: string) =>
  ({type: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_FAIL, error}) as const
export const setInspirationMsg = (id: Id) => ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG, id}) as const
export const setInspirationMsgAttempt = () =>
  ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_ATTEMPT, isFetching: true}) as const
export const setInspirationMsgSuccess = (data: unknown) =>
  ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_SUCCESS, data}) as const
export const setInspirationMsgError = (error: string) =>
  ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_FAIL, error}) as const

export const MessageActionsTypes = {
  GET_MESSAGES_ATTEMPT: 'GET_MESSAGES_ATTEMPT',
  GET_MESSAGES_SUCCESS: 'GET_MESSAGES_SUCCESS',
  GET_MESSAGES_FAIL: 'GET_MESSAGES_FAIL',
  GET_MESSAGES: 'GET_MESSAGES',
  REFRESH_MESSAGE_DETAIL: 'REFRESH_MESSAGE_DETAIL',
  GET_MESSAGE_DETAIL_ATTEMPT: 'GET_MESSAGE_DETAIL_ATTEMPT',
  GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS: 'GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS',
  GET_MESSAGE_DETAIL_SUCCESS: 'GET_MESSAGE_DETAIL_SUCCESS',
  GET_MESSAGE_DETAIL_FAIL: 'GET_MESSAGE_DETAIL_FAIL',
  GET_MESSAGE_DETAIL: 'GET_MESSAGE_DETAIL',
  UPDATE_MESSAGE_DETAIL_ATTEMPT: 'UPDATE_MESSAGE_DETAIL_ATTEMPT',
  UPDATE_MESSAGE_DETAIL_SUCCESS: 'UPDATE_MESSAGE_DETAIL_SUCCESS',
  SEND_MESSAGE_ATTEMPT: 'SEND_MESSAGE_ATTEMPT',
  SEND_MESSAGE_SUCCESS: 'SEND_MESSAGE_SUCCESS',
  SEND_MESSAGE_FAIL: 'SEND_MESSAGE_FAIL',
  SEND_MESSAGE: 'SEND_MESSAGE',
  SHOW_SENDING_MESSAGE: 'SHOW_SENDING_MESSAGE',
  UPDATE_UNSENT_MESSAGES: 'UPDATE_UNSENT_MESSAGES',
  SHOW_REFUSED_MESSAGE: 'SHOW_REFUSED_MESSAGE',
  DISCARD_REFUSED_MESSAGE: 'DISCARD_REFUSED_MESSAGE',
  DELETE_MESSAGES_ATTEMPT: 'DELETE_MESSAGES_ATTEMPT',
  DELETE_MESSAGES_SUCCESS: 'DELETE_MESSAGES_SUCCESS',
  DELETE_MESSAGES_FAIL: 'DELETE_MESSAGES_FAIL',
  DELETE_MESSAGES: 'DELETE_MESSAGES',
  SEND_MESSAGE_XMPP: 'SEND_MESSAGE_XMPP',
  SEND_MESSAGE_XMPP_SUCCESS: 'SEND_MESSAGE_XMPP_SUCCESS',
  RESET_XMPP_NEW_MESSAGE: 'RESET_XMPP_NEW_MESSAGE',
  TYPING_MESSAGE_XMPP: 'TYPING_MESSAGE_XMPP',
  TYPING_MESSAGE_XMPP_SUCCESS: 'TYPING_MESSAGE_XMPP_SUCCESS',
  REPORT_MESSAGE: 'REPORT_MESSAGE',
  REPORT_MESSAGE_ATTEMPT: 'REPORT_MESSAGE_ATTEMPT',
  REPORT_MESSAGE_SUCCESS: 'REPORT_MESSAGE_SUCCESS',
  REPORT_MESSAGE_FAIL: 'REPORT_MESSAGE_FAIL',
  GET_CAN_SEND_MESSAGE: 'GET_CAN_SEND_MESSAGE',
  SET_CAN_SEND_MESSAGE: 'SET_CAN_SEND_MESSAGE',
  GET_SERVICE_MESSAGES: 'GET_SERVICE_MESSAGES',
  GET_SERVICE_MESSAGES_SUCCESS: 'GET_SERVICE_MESSAGES_SUCCESS',
  SEEN_MESSAGE_XMPP: 'SEEN_MESSAGE_XMPP',
  SEEN_MESSAGE_XMPP_SUCCESS: 'SEEN_MESSAGE_XMPP_SUCCESS',
  SEEN_MESSAGE_XMPP_ATTEMPT: 'SEEN_MESSAGE_XMPP_ATTEMPT',
  ME_SEEN_MESSAGE_SUCCESS: 'ME_SEEN_MESSAGE_SUCCESS',
  UPDATE_REPLY_MESSAGE: 'UPDATE_REPLY_MESSAGE',
  SEEN_EPHEMERAL_MESSAGE_XMPP: 'SEEN_EPHEMERAL_MESSAGE_XMPP',
  SEEN_EPHEMERAL_MESSAGE_XMPP_SUCCESS: 'SEEN_EPHEMERAL_MESSAGE_XMPP_SUCCESS',
  GET_GIF_LIST_ATTEMPT: 'GET_GIF_LIST_ATTEMPT',
  GET_GIF_LIST_SUCCESS: 'GET_GIF_LIST_SUCCESS',
  GET_GIF_LIST_FAIL: 'GET_GIF_LIST_FAIL',
  GET_GIF_LIST: 'GET_GIF_LIST',
  GET_GIFS_BY_ID_ATTEMPT: 'GET_GIFS_BY_ID_ATTEMPT',
  GET_GIFS_BY_ID_SUCCESS: 'GET_GIFS_BY_ID_SUCCESS',
  GET_GIFS_BY_ID_FAIL: 'GET_GIFS_BY_ID_FAIL',
  GET_GIFS_BY_ID: 'GET_GIFS_BY_ID',
  DEL_SERVICE_MESSAGE: 'DEL_SERVICE_MESSAGE',
  DEL_SERVICE_MESSAGE_SUCCESS: 'DEL_SERVICE_MESSAGE_SUCCESS',
  DEL_SERVICE_MESSAGE_FAIL: 'DEL_SERVICE_MESSAGE_FAIL',
  DEL_SERVICE_MESSAGE_ATTEMPT: 'DEL_SERVICE_MESSAGE_ATTEMPT',
  READ_SERVICE_MESSAGE: 'READ_SERVICE_MESSAGE',
  READ_SERVICE_MESSAGE_SUCCESS: 'READ_SERVICE_MESSAGE_SUCCESS',
  READ_SERVICE_MESSAGE_FAIL: 'READ_SERVICE_MESSAGE_FAIL',
  READ_SERVICE_MESSAGE_ATTEMPT: 'READ_SERVICE_MESSAGE_ATTEMPT',
  SYNC_MESSAGES_WITH_XMPP: 'SYNC_MESSAGES_WITH_XMPP',
  SYNC_MESSAGES_WITH_XMPP_ATTEMPT: 'SYNC_MESSAGES_WITH_XMPP_ATTEMPT',
  SYNC_MESSAGES_INTO_STORE: 'SYNC_MESSAGES_INTO_STORE',
  LOAD_MESSAGES_FROM_STORE: 'LOAD_MESSAGES_FROM_STORE',
  UPDATE_THREAD_LIST: 'UPDATE_THREAD_LIST',
  CHECK_MESSAGE_DETAIL_AVAILABLE_IN_STORE: 'CHECK_MESSAGE_DETAIL_AVAILABLE_IN_STORE',
  GET_MESSAGE_DETAIL_FROM_STORE: 'GET_MESSAGE_DETAIL_FROM_STORE',
  SYNC_MESSAGE_DETAIL_INTO_STORE: 'SYNC_MESSAGE_DETAIL_INTO_STORE',
  ADD_NEW_XMPP_MESSAGE_DETAIL_INTO_STORE: 'ADD_NEW_XMPP_MESSAGE_DETAIL_INTO_STORE',
  ADD_LATER_THREAD_INTO_STORE: 'ADD_LATER_THREAD_INTO_STORE',
  RESET_MESSAGES: 'RESET_MESSAGES',
  RESET_MESSAGE_DETAIL_CACHE: 'RESET_MESSAGE_DETAIL_CACHE',
  UPDATE_MESSAGE_DETAIL_OPTIONS_CACHE: 'UPDATE_MESSAGE_DETAIL_OPTIONS_CACHE',
  SEND_VOICE_MESSAGE: 'SEND_VOICE_MESSAGE',
  SAVE_VOICE_INTO_STORE: 'SAVE_VOICE_INTO_STORE',
  REPORT_VOICE_MESSAGE: 'REPORT_VOICE_MESSAGE',
  REPORT_VOICE_MESSAGE_ATTEMPT: 'REPORT_VOICE_MESSAGE_ATTEMPT',
  REPORT_VOICE_MESSAGE_SUCCESS: 'REPORT_VOICE_MESSAGE_SUCCESS',
  REPORT_VOICE_MESSAGE_FAIL: 'REPORT_VOICE_MESSAGE_FAIL',
  SET_REVEAL_PHOTO: 'SET_REVEAL_PHOTO',
  SET_REVEAL_PHOTO_ATTEMPT: 'SET_REVEAL_PHOTO_ATTEMPT',
  SET_REVEAL_PHOTO_SUCCESS: 'SET_REVEAL_PHOTO_SUCCESS',
  SET_REVEAL_PHOTO_FAIL: 'SET_REVEAL_PHOTO_FAIL',
} as const

/** A page of the list of conversations. Unless `linkable` is set, a man without a membership can't open any. */
export interface ThreadPage {
  messages?: Message[]
  linkable?: boolean
}

/** The options of a photo that the partner can view for a few seconds. */
export interface PhotoOptions {
  ephemeral: LocalFile
  ephemeral_delay: number
  parent_uuid?: string
}

export interface VoiceInput {
  /** Set if the message is sent again. */
  uuid?: string
  voice: LocalFile
  /** In the format shown to the member: "00:07". */
  voice_length: string
  to: number
  /** Empty if there is no conversation yet. */
  thread_id: Id
  parent_message?: ParentMessage
}

/** A conversation to delete, identified by its partner; `uuid` is "null" if that account no longer exists. */
export interface DeletedThread {
  uuid: string
  id: string
}

/** One step of a call between the two members, as the partner's device reports it. */
export interface CallEvent {
  id?: Id
  uuid?: string
  /** The caller. */
  by?: Id
  action?: string
  objects?: unknown
  identify?: string
}

/** A message that has just arrived. A request for the permission to call has only `from`, `update` and `callState`. */
export interface XmppNewMessage {
  id?: number
  threadId?: Id
  body?: string
  /**
   * The partner, also for the member's own message from another device. A number in the answer to an own virtual date.
   */
  from: Utilisateur | number
  to?: Id
  update?: string
  datetime?: string
  options?: MessageOptions
  parentMessage?: ParentMessage | null
  /** The member wrote it on another device; `myId` is then their uuid. */
  isMe?: boolean
  myId?: Id | null
  isRead?: boolean | number
  type?: MessageType
  isSuper?: boolean
  isNotInteract?: boolean
  isNotReply?: boolean
  callState?: {status?: string} | null
  call?: CallEvent
}

export interface TypingEvent {
  threadId: Id
  /** False once the partner has stopped. */
  state: boolean
  uuid_from: Id
  isVoice: boolean
}

/** What the member may do in the conversation with one partner. Fields that the service didn't send are not set. */
export interface CanSendPermission {
  /** The partner. The permissions hold for nobody else, so read them with `permissionsFor`. */
  uuid: Id | null
  can?: boolean
  /** Messages must be sent over HTTP even while the real-time session is open. */
  forceApi?: boolean
  message?: string
  ephemeral?: boolean
  ephemeralMessage?: string
  canVirtualdate?: boolean
  canVirtualdateMsg?: string
  voice?: boolean
  voiceMessage?: string
  canReport?: boolean
  emailOk?: boolean
  canBlurAvatar?: boolean
  /** "on": the partner sees the member's clear photo; "off": the blurred one. */
  blurAvatarState?: string
  insultsWordExperimentId?: Id
  audioCall?: AudioCallAccess
}

/** The service's answer about one of the messages from its team. */
export interface ServiceMessageAnswer {
  id: Id
  [detail: string]: unknown
}

/** A first load names neither a start nor a filter. */
export const getMessages = (start?: number, filter?: string) =>
  ({type: MessageActionsTypes.GET_MESSAGES, start, filter}) as const
export const getMessagesAttempt = (isFetching: boolean) =>
  ({type: MessageActionsTypes.GET_MESSAGES_ATTEMPT, isFetching}) as const
export const getMessagesSuccess = (data?: ThreadPage, start?: number, filter?: string) =>
  ({type: MessageActionsTypes.GET_MESSAGES_SUCCESS, data, start, filter}) as const
export const getMessagesError = (error: string) => ({type: MessageActionsTypes.GET_MESSAGES_FAIL, error}) as const

/** `start` counts the messages on screen. */
export const getMessageDetail = (threadId: Id, uuid: Id, start = 0) =>
  ({type: MessageActionsTypes.GET_MESSAGE_DETAIL, threadId, uuid, start}) as const
/** Reloads the newest messages of a conversation that is already shown. A failure isn't shown to the member. */
export const refreshMessageDetail = (threadId: Id, uuid: Id) =>
  ({type: MessageActionsTypes.REFRESH_MESSAGE_DETAIL, threadId, uuid}) as const
export const getMessageDetailAttempt = (isFetching: boolean) =>
  ({type: MessageActionsTypes.GET_MESSAGE_DETAIL_ATTEMPT, isFetching}) as const
export const getMessageDetailSuccess = (data: MessagesThread) =>
  ({type: MessageActionsTypes.GET_MESSAGE_DETAIL_SUCCESS, data}) as const
/** The page has arrived without the pictures of its GIFs; `updateMessageDetailSuccess` completes it. */
export const getMessageDetailAttemptSuccess = (data: MessagesThread) =>
  ({type: MessageActionsTypes.GET_MESSAGE_DETAIL_ATTEMPT_SUCCESS, data}) as const
export const getMessageDetailError = (error: string) =>
  ({type: MessageActionsTypes.GET_MESSAGE_DETAIL_FAIL, error}) as const
export const updateMessageDetailAttempt = (isUpdating: boolean) =>
  ({type: MessageActionsTypes.UPDATE_MESSAGE_DETAIL_ATTEMPT, isUpdating}) as const
export const updateMessageDetailSuccess = (data: MessagesThread) =>
  ({type: MessageActionsTypes.UPDATE_MESSAGE_DETAIL_SUCCESS, data}) as const

/** Sends over HTTP. The outcome actions below are the same for every way of sending. */
export const sendMessage = (
  threadId: Id,
  uuid: Id,
  body: string,
  options?: MessageOptions | PhotoOptions,
  parent_message?: ParentMessage,
) => ({type: MessageActionsTypes.SEND_MESSAGE, threadId, uuid, body, options, parent_message}) as const
export const sendVoiceMessage = (input: VoiceInput) => ({type: MessageActionsTypes.SEND_VOICE_MESSAGE, input}) as const
export const sendMessageAttempt = (isFetching: boolean) =>
  ({type: MessageActionsTypes.SEND_MESSAGE_ATTEMPT, isFetching}) as const
/** The notice about a revealed photo may be only a text. */
export const sendMessageSuccess = (data: MessageDetail | string) =>
  ({type: MessageActionsTypes.SEND_MESSAGE_SUCCESS, data}) as const
export const sendMessageError = (error: string) => ({type: MessageActionsTypes.SEND_MESSAGE_FAIL, error}) as const
/** Shows the message at once, before its outcome is known. */
export const showSendingMessage = (data: MessageDetail) =>
  ({type: MessageActionsTypes.SHOW_SENDING_MESSAGE, data}) as const
export const updateUnsentMessages = (uuids: string[]) =>
  ({type: MessageActionsTypes.UPDATE_UNSENT_MESSAGES, uuids}) as const
export const showRefusedMessage = (data: MessageDetail) =>
  ({type: MessageActionsTypes.SHOW_REFUSED_MESSAGE, data}) as const
export const discardRefusedMessage = (data: MessageDetail) =>
  ({type: MessageActionsTypes.DISCARD_REFUSED_MESSAGE, data}) as const

export const deleteMessages = (ids: DeletedThread[]) => ({type: MessageActionsTypes.DELETE_MESSAGES, ids}) as const
export const deleteMessagesAttempt = (isFetching: boolean) =>
  ({type: MessageActionsTypes.DELETE_MESSAGES_ATTEMPT, isFetching}) as const
export const deleteMessagesSuccess = (ids?: DeletedThread[], data?: unknown) =>
  ({type: MessageActionsTypes.DELETE_MESSAGES_SUCCESS, data, ids}) as const
export const deleteMessagesError = (error: string) => ({type: MessageActionsTypes.DELETE_MESSAGES_FAIL, error}) as const

export const reportMessage = (threadId: Id, params: AbuseReport) =>
  ({type: MessageActionsTypes.REPORT_MESSAGE, params, threadId}) as const
export const reportMessageAttempt = (isFetching: boolean) =>
  ({type: MessageActionsTypes.REPORT_MESSAGE_ATTEMPT, isFetching}) as const
export const reportMessageSuccess = (data: unknown) =>
  ({type: MessageActionsTypes.REPORT_MESSAGE_SUCCESS, data}) as const
export const reportMessageError = (error: string) => ({type: MessageActionsTypes.REPORT_MESSAGE_FAIL, error}) as const

export interface VoiceReport {
  id_from: Id
  id_to: Id
  id_thread: Id
  voice_uuid: string
  /** Blocks the partner as well. */
  is_block?: true
}

export const reportVoiceMessage = (params: VoiceReport) =>
  ({type: MessageActionsTypes.REPORT_VOICE_MESSAGE, params}) as const
export const reportVoiceMessageAttempt = (isFetching: boolean) =>
  ({type: MessageActionsTypes.REPORT_VOICE_MESSAGE_ATTEMPT, isFetching}) as const
export const reportVoiceMessageSuccess = (data: unknown) =>
  ({type: MessageActionsTypes.REPORT_VOICE_MESSAGE_SUCCESS, data}) as const
export const reportVoiceMessageError = (error: string) =>
  ({type: MessageActionsTypes.REPORT_VOICE_MESSAGE_FAIL, error}) as const

export const getCanSendMessage = (uuid: Id) => ({type: MessageActionsTypes.GET_CAN_SEND_MESSAGE, uuid}) as const
export const setCanSendMessage = (data: CanSendPermission) =>
  ({type: MessageActionsTypes.SET_CAN_SEND_MESSAGE, data}) as const

/** `serviceType` is the platform's code. */
export const getServiceMessages = (serviceType: number) =>
  ({type: MessageActionsTypes.GET_SERVICE_MESSAGES, serviceType}) as const
export const getServiceMessageSuccess = (data: ServiceMessage[]) =>
  ({type: MessageActionsTypes.GET_SERVICE_MESSAGES_SUCCESS, data}) as const
export const deleteServiceMessage = (id: Id, serviceType: number) =>
  ({type: MessageActionsTypes.DEL_SERVICE_MESSAGE, id, serviceType}) as const
export const deleteServiceMessageAttempt = () =>
  ({type: MessageActionsTypes.DEL_SERVICE_MESSAGE_ATTEMPT, isFetching: true}) as const
export const deleteServiceMessageSuccess = (data: ServiceMessageAnswer) =>
  ({type: MessageActionsTypes.DEL_SERVICE_MESSAGE_SUCCESS, data}) as const
export const deleteServiceMessageError = (error: string) =>
  ({type: MessageActionsTypes.DEL_SERVICE_MESSAGE_FAIL, error}) as const
export const readServiceMessage = (id: Id, serviceType: number) =>
  ({type: MessageActionsTypes.READ_SERVICE_MESSAGE, id, serviceType}) as const
export const readServiceMessageAttempt = () =>
  ({type: MessageActionsTypes.READ_SERVICE_MESSAGE_ATTEMPT, isFetching: true}) as const
export const readServiceMessageSuccess = (data: ServiceMessageAnswer) =>
  ({type: MessageActionsTypes.READ_SERVICE_MESSAGE_SUCCESS, data}) as const
export const readServiceMessageError = (error: string) =>
  ({type: MessageActionsTypes.READ_SERVICE_MESSAGE_FAIL, error}) as const

export const setRevealPhoto = (uuid: Id, state: string) =>
  ({type: MessageActionsTypes.SET_REVEAL_PHOTO, uuid, state}) as const
export const setRevealPhotoAttempt = () => ({type: MessageActionsTypes.SET_REVEAL_PHOTO_ATTEMPT}) as const
export const setRevealPhotoSuccess = (data: unknown, uuid: Id, state: string) =>
  ({type: MessageActionsTypes.SET_REVEAL_PHOTO_SUCCESS, data, uuid, state}) as const
export const setRevealPhotoFail = (error: string) => ({type: MessageActionsTypes.SET_REVEAL_PHOTO_FAIL, error}) as const

/**
 * Sends in real time, or over HTTP if that isn't possible. `options.parent_uuid` is the message that a reaction belongs
 * to.
 */
export const sendMessageXmpp = (
  threadId: Id,
  uuid: Id,
  body: string,
  options?: MessageOptions,
  parent_message?: ParentMessage,
) => ({type: MessageActionsTypes.SEND_MESSAGE_XMPP, threadId, uuid, body, options, parent_message}) as const
export const typingMessageXmpp = (threadId: Id, uuid: Id, state: boolean, isRecordingVoice?: boolean) =>
  ({type: MessageActionsTypes.TYPING_MESSAGE_XMPP, threadId, uuid, state, isRecordingVoice}) as const
/** Reports to the partner that the member has read the conversation, and marks it as read here at once. */
export const seenMessageXmpp = (threadId: Id, uuid: Id) =>
  ({type: MessageActionsTypes.SEEN_MESSAGE_XMPP, threadId, uuid}) as const
export const seenMessageAttempt = () => ({type: MessageActionsTypes.SEEN_MESSAGE_XMPP_ATTEMPT}) as const
export const meSeenMessageSuccess = (threadId: Id, from: Id, to: Id) =>
  ({type: MessageActionsTypes.ME_SEEN_MESSAGE_SUCCESS, data: {threadId, from, to}}) as const
export const seenEphemeralMessageXmpp = (threadId: Id, uuid: Id, ephemeralId: string) =>
  ({type: MessageActionsTypes.SEEN_EPHEMERAL_MESSAGE_XMPP, threadId, uuid, ephemeralId}) as const

/** With `isPremium` the conversation is found by its partner, otherwise by its thread. `isOpen`: it is on screen. */
export const sendMessageXmppSuccess = (data: XmppNewMessage, isPremium?: boolean | null, isOpen?: boolean) =>
  ({type: MessageActionsTypes.SEND_MESSAGE_XMPP_SUCCESS, data, isPremium, isOpen}) as const
export const resetXmppNewMessage = () => ({type: MessageActionsTypes.RESET_XMPP_NEW_MESSAGE}) as const
export const typingMessageXmppSuccess = (data: TypingEvent) =>
  ({type: MessageActionsTypes.TYPING_MESSAGE_XMPP_SUCCESS, data}) as const
/** The partner has read everything up to `timestamp`, in seconds. */
export const seenMessageXmppSuccess = (threadId: Id, uuid: Id, timestamp: number) =>
  ({type: MessageActionsTypes.SEEN_MESSAGE_XMPP_SUCCESS, data: {threadId, uuid, timestamp}}) as const
export const seenEphemeralMessageXmppSuccess = (threadId: Id, uuid: Id, ephemeralId: string) =>
  ({type: MessageActionsTypes.SEEN_EPHEMERAL_MESSAGE_XMPP_SUCCESS, data: {threadId, uuid, ephemeralId}}) as const
export const syncMessagesWithXmppAttempt = (isSyncing: boolean) =>
  ({type: MessageActionsTypes.SYNC_MESSAGES_WITH_XMPP_ATTEMPT, isSyncing}) as const
export const syncMessagesWithXmpp = (newMessage: XmppNewMessage) =>
  ({type: MessageActionsTypes.SYNC_MESSAGES_WITH_XMPP, newMessage}) as const
/** Sets whose turn it is to answer. With thread 0, the partner was blocked, or with `isUnBlock` unblocked. */
export const updateReplyMessage = (threadId: Id, uuid: Id, isNotReply: boolean, isUnBlock?: boolean) =>
  ({type: MessageActionsTypes.UPDATE_REPLY_MESSAGE, threadId, uuid, isNotReply, isUnBlock}) as const

/** Merges a list that a screen has changed into the store; the screen's entries win. */
export const syncMessagesIntoStore = (data: readonly (Message | null | undefined)[], premium?: boolean | null) =>
  ({type: MessageActionsTypes.SYNC_MESSAGES_INTO_STORE, data, premium}) as const
export const updateThreadList = (data?: Message[]) => ({type: MessageActionsTypes.UPDATE_THREAD_LIST, data}) as const
export const loadMessagesFromStore = () => ({type: MessageActionsTypes.LOAD_MESSAGES_FROM_STORE}) as const
/** Adds the conversation that an invitation has opened. */
export const addLaterThreadIntoStore = (item: Partial<ContactRequest>) =>
  ({type: MessageActionsTypes.ADD_LATER_THREAD_INTO_STORE, item}) as const
export const resetMessages = () => ({type: MessageActionsTypes.RESET_MESSAGES}) as const

export const syncMessageDetailIntoStore = (uuid: Id, data: MessagesThread) =>
  ({type: MessageActionsTypes.SYNC_MESSAGE_DETAIL_INTO_STORE, uuid, data}) as const
/** Changes the cached messages that have the same `uuid`, or show the same photo. */
export const updateMessageDetailOptionsCache = (uuid: Id, options?: MessageOptions) =>
  ({type: MessageActionsTypes.UPDATE_MESSAGE_DETAIL_OPTIONS_CACHE, uuid, options}) as const
/** `except`: the partner whose conversation is kept. */
export const resetMessageDetailCache = (except?: Id) =>
  ({type: MessageActionsTypes.RESET_MESSAGE_DETAIL_CACHE, except}) as const
export const addNewXmppMessageDetailIntoStore = (threadId: Id, newMessage: XmppNewMessage) =>
  ({type: MessageActionsTypes.ADD_NEW_XMPP_MESSAGE_DETAIL_INTO_STORE, threadId, newMessage}) as const
export const saveVoiceIntoStore = (uuid: string, data: unknown) =>
  ({type: MessageActionsTypes.SAVE_VOICE_INTO_STORE, uuid, data}) as const
