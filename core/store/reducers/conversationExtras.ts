/*
 * Holds the state around a conversation that is not its messages: GIFs, photos that are shown for
 * some seconds, chat inspiration, virtual dates, calls, read markers and the banner. Plain
 * requests go through requestSlice, while the reducers written by hand merge pages, events and
 * late answers into what is already held. A virtual date that is created or updated reaches two
 * reducers, the one for its request and the one for the list. The call and its streams are kept at
 * a logout.
 */
import {GIF_LIMIT} from '#/core/config/constants'
import type {VirtualDate} from '#/core/model/virtualDate'
import {
  CallTypes,
  ChatInspirationActionsTypes,
  type EphemeralPicture,
  EphemeralPictureActionsTypes,
  VirtualdateActionsTypes,
  type XmppNotification,
  XmppNotificationActionsTypes,
} from '../actions/conversationExtras'
import {type Gif, MessageActionsTypes, type XmppNewMessage} from '../actions/messages'
import type {ActionsOf} from '../actionsOf'
import {type Id, sameData, sameId, unionBy} from '../collections'
import {keptAtLogout} from '../keptAtLogout'
import {type RequestState, requestSlice} from '../requestSlice'

type Action = ActionsOf<typeof import('../actions/conversationExtras')>
type MessageAction = ActionsOf<typeof import('../actions/messages')>

const initialGifListState = {
  isFetching: false,
  data: [] as Gif[],
  /** The last page. */
  lastData: [] as Gif[],
  /** Where the next page starts. */
  offset: 0,
  limit: GIF_LIMIT as number,
  search: '' as string | undefined,
  error: '',
  hasMore: true,
}

/**
 * A search starts with GET_GIF_LIST, which fixes offset, limit and term; the success relies on
 * those stored values, as its action brings only the GIFs.
 */
export function GifListReducer(state = initialGifListState, action: MessageAction): typeof initialGifListState {
  switch (action.type) {
    case MessageActionsTypes.GET_GIF_LIST: {
      const {offset, limit, search} = action
      // Offset 0 means a new search, so the GIFs of the last one go at once; any other offset adds
      // to them. hasMore is set again because an earlier search may have ended.
      return {...state, data: offset === 0 ? [] : state.data, offset, limit, search, isFetching: true, hasMore: true}
    }
    case MessageActionsTypes.GET_GIF_LIST_ATTEMPT:
      return {...state, isFetching: true, error: ''}
    case MessageActionsTypes.GET_GIF_LIST_SUCCESS: {
      const data = [...state.data]
      // Each GIF is compared with the growing list, so a repeat within the same page is dropped as
      // well. The list is a copy, and pushing to it leaves the old state alone.
      for (const gif of action.data) if (!data.some(held => sameData(held, gif))) data.push(gif)
      // The offset moves by the limit, not by the number of GIFs that were new: at limit 25, a
      // second page with five repeats gives 45 GIFs and offset 50. A page shorter than the limit
      // is taken as the last; exactly 25 means there may be more.
      return {
        ...state,
        data,
        lastData: action.data,
        offset: state.offset + state.limit,
        hasMore: action.data.length >= state.limit,
        isFetching: false,
        error: '',
      }
    }
    case MessageActionsTypes.GET_GIF_LIST_FAIL:
      // hasMore is switched off so that no further page is expected after an error; the GIFs found
      // so far stay.
      return {...state, isFetching: false, hasMore: false, error: action.error}
    default:
      return state
  }
}

const initialGifsByIdState = {isFetching: false, data: [] as Gif[], error: ''}

export function GifsByIdReducer(state = initialGifsByIdState, action: MessageAction): typeof initialGifsByIdState {
  switch (action.type) {
    case MessageActionsTypes.GET_GIFS_BY_ID:
      return {...state, isFetching: true}
    case MessageActionsTypes.GET_GIFS_BY_ID_ATTEMPT:
      return {...state, isFetching: true, error: ''}
    case MessageActionsTypes.GET_GIFS_BY_ID_SUCCESS:
      // GIFs are matched by id and the held one wins, so a second answer for the same id does not
      // replace what is already shown.
      return {data: unionBy(({id}) => id, state.data, action.data), isFetching: false, error: ''}
    case MessageActionsTypes.GET_GIFS_BY_ID_FAIL:
      return {...state, isFetching: false, error: action.error}
    default:
      return state
  }
}

/**
 * data is the photo in the viewer, whereas unseen outlives the viewer: it is carried over each
 * time the viewer opens or closes.
 */
interface EphemeralPictureState {
  isFetching: boolean
  data: EphemeralPicture | null
  error: string
  /** The viewer is on screen. */
  open: boolean
  /** Which photo it is open for. */
  picId: string
  /** By their ids, photos that have come and were not seen yet. The service gives each only once. */
  unseen: Readonly<Record<string, EphemeralPicture>>
  /** Seconds. */
  timeLeft: number
}

const initialEphemeralPictureState: EphemeralPictureState = {
  isFetching: false,
  data: null,
  error: '',
  open: false,
  picId: '',
  unseen: {},
  timeLeft: 0,
}

/**
 * Returns a copy without that photo; an id that is not there does no harm.
 */
function withoutPhoto(photos: EphemeralPictureState['unseen'], seen: string) {
  const {[seen]: _photo, ...others} = photos
  return others
}

export function EphemeralPictureReducer(state = initialEphemeralPictureState, action: Action): EphemeralPictureState {
  const {unseen, picId} = state
  switch (action.type) {
    case EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE: {
      // A photo that came after its viewer was closed is waiting here and can be shown at once.
      // Otherwise data is null until the answer arrives.
      const data = unseen[action.picId] ?? null
      // Everything but unseen starts anew, so no photo, error or remaining time of the last viewer
      // shows up in this one.
      return {...initialEphemeralPictureState, unseen, open: true, picId: action.picId, data}
    }
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE:
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_ATTEMPT:
      return {...state, isFetching: true}
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_SUCCESS: {
      // The viewer may have been closed meanwhile, or opened for another photo.
      const kept = {...state, unseen: {...unseen, [action.data.ephemeral]: action.data}}
      // Only the photo the viewer is open for goes on screen. If photo A arrives while B is open,
      // A is merely stored, and isFetching stays as it is because B is still awaited.
      return action.data.ephemeral === picId ? {...kept, data: action.data, isFetching: false, error: ''} : kept
    }
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_FAIL:
      // A failure for another photo must not end the loading of this one or show its error.
      return action.picId === picId ? {...state, isFetching: false, error: action.error} : state
    case EphemeralPictureActionsTypes.SET_TIMER_EPHEMERAL_PICTURE:
      // Once its time starts, the photo counts as seen and leaves unseen, so it cannot be opened
      // from there again. It stays in data, and thus on screen, until the viewer closes.
      return {...state, unseen: withoutPhoto(unseen, picId)}
    case EphemeralPictureActionsTypes.UPDATE_TIME_LEFT_EPHEMERAL_PICTURE:
      return {...state, timeLeft: action.timeLeft, isFetching: false}
    case EphemeralPictureActionsTypes.CLOSE_EPHEMERAL_PICTURE:
      // A photo whose time never started is still in unseen and waits for the next tap.
      return {...initialEphemeralPictureState, unseen}
    default:
      return state
  }
}

/**
 * The result is stored in canSend instead of data, and sending is allowed until an answer says
 * otherwise.
 */
export const EphemeralCanSendReducer = requestSlice({
  initial: {isFetching: false, canSend: true, error: ''},
  resultIn: 'canSend',
  attempt: [
    EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND,
    EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_ATTEMPT,
  ],
  success: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_SUCCESS,
  failure: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_FAIL,
})

export const MakeScreenshotReducer = requestSlice({
  attempt: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_ATTEMP,
  success: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_SUCCESS,
  failure: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_FAIL,
})

export const initialGetInspirationMessageState = {isFetching: false, data: [] as unknown[], error: '', success: false}

export const GetInspirationMessageReducer = requestSlice({
  initial: initialGetInspirationMessageState,
  attempt: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_ATTEMPT,
  success: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_SUCCESS,
  failure: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_FAIL,
})

export const SetInspirationMessageReducer = requestSlice({
  attempt: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_ATTEMPT,
  success: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_SUCCESS,
  failure: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_FAIL,
})

/**
 * data starts as an empty list but becomes null after a failure, so readers have to handle both.
 */
export const initialGetVirtualdateApiState = {isFetching: false, data: [] as VirtualDate[] | null, error: ''}

const virtualDatesRequest = requestSlice({
  initial: initialGetVirtualdateApiState,
  attempt: VirtualdateActionsTypes.GET_VIRTUALDATE_ATTEMPT,
  success: VirtualdateActionsTypes.GET_VIRTUALDATE_SUCCESS,
  failure: VirtualdateActionsTypes.GET_VIRTUALDATE_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

/**
 * Typed as unknown[] so that includes accepts whatever status a date has.
 */
const OPEN_DATES: unknown[] = ['created', 'accepted']

/** The dates that are still to come, each once. */
export function GetVirtualdateReducer(state = initialGetVirtualdateApiState, action: Action) {
  switch (action.type) {
    case VirtualdateActionsTypes.CREATE_VIRTUALDATE_SUCCESS:
    case VirtualdateActionsTypes.UPDATE_VIRTUALDATE_SUCCESS:
    case VirtualdateActionsTypes.XMPP_VIRTUALDATE_SUCCESS: {
      // The answers to a creation or an update and the events of the partner all bring the date in
      // the same place, so one branch serves them.
      const date = action.data.data
      // An answer may come without a date; then the list stays untouched.
      if (!date?.id) return state
      // The old entry is removed first, so hearing of the same date twice does not list it twice.
      // After a failure the list is null and starts again as empty.
      const others = (state.data ?? []).filter(({id}) => !sameId(id, date.id))
      // A date that is still open goes to the end, any other status removes it: with [1, 2],
      // accepting 1 gives [2, 1] and refusing it gives [2].
      return {...state, data: OPEN_DATES.includes(date.status) ? [...others, date] : others, isFetching: false}
    }
    default:
      return virtualDatesRequest(state, action)
  }
}

/**
 * The same success action also updates the list in GetVirtualdateReducer; here it only settles the
 * request, and a failure leaves no earlier result behind.
 */
export const CreateVirtualdateReducer = requestSlice({
  attempt: VirtualdateActionsTypes.CREATE_VIRTUALDATE_ATTEMPT,
  success: VirtualdateActionsTypes.CREATE_VIRTUALDATE_SUCCESS,
  failure: VirtualdateActionsTypes.CREATE_VIRTUALDATE_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

export const UpdateVirtualdateReducer = requestSlice({
  attempt: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_ATTEMPT,
  success: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_SUCCESS,
  failure: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

const initialCurrentCallState = {data: null as XmppNewMessage | null}

export function CurrentCallReducer(state = initialCurrentCallState, action: Action): typeof initialCurrentCallState {
  switch (action.type) {
    case CallTypes.SET_CURRENT_CALL:
      return {...state, data: action.data}
    case CallTypes.CLEAR_CURRENT_CALL:
      return {...state, data: null}
    default:
      return state
  }
}

/**
 * A null track is stored like any other, which clears the stream; stopping it is left to whoever
 * holds it.
 */
export const LocalTrackReducer = (state: MediaStream | null = null, action: Action) =>
  action.type === CallTypes.SET_LOCAL_TRACK ? action.track : state

export const RemoteTrackReducer = (state: MediaStream | null = null, action: Action) =>
  action.type === CallTypes.SET_REMOTE_TRACK ? action.track : state

/** Whether the member's own read marker is on its way. */
export const SeenMessageReducer = requestSlice<RequestState<{threadId: Id; from: Id; to: Id}>>({
  attempt: MessageActionsTypes.SEEN_MESSAGE_XMPP_ATTEMPT,
  success: MessageActionsTypes.ME_SEEN_MESSAGE_SUCCESS,
  failure: [],
})

const initialXmppNotificationState = {notification: null as XmppNotification | null}

/** What waits for the banner. */
export function XmppNotificationReducer(
  state = initialXmppNotificationState,
  action: Action,
): typeof initialXmppNotificationState {
  switch (action.type) {
    case XmppNotificationActionsTypes.DISPLAY_XMPP_NOTIFICATION:
      // The newest event replaces one that is still waiting; nothing is queued.
      return {notification: action.notification}
    case XmppNotificationActionsTypes.HIDE_XMPP_NOTIFICATION:
      return initialXmppNotificationState
    default:
      return state
  }
}

/**
 * The three call slices are wrapped because the microphone must still be reachable after a logout
 * in order to be switched off.
 */
export const conversationExtraReducers = {
  gifs: GifListReducer,
  gifsById: GifsByIdReducer,
  ephemeralPicture: EphemeralPictureReducer,
  ephemeralCanSend: EphemeralCanSendReducer,
  takenScreenshot: MakeScreenshotReducer,
  getInspirationMessage: GetInspirationMessageReducer,
  setInspirationMessage: SetInspirationMessageReducer,
  virtualdate: GetVirtualdateReducer,
  createdVirtualdate: CreateVirtualdateReducer,
  updatedVirtualdate: UpdateVirtualdateReducer,
  currentCall: keptAtLogout(CurrentCallReducer),
  localTrack: keptAtLogout(LocalTrackReducer),
  remoteTrack: keptAtLogout(RemoteTrackReducer),
  seenMessage: SeenMessageReducer,
  xmppNotification: XmppNotificationReducer,
}
