/*
 * Builds the actions for what surrounds a conversation: photos that vanish, suggested opening
 * lines, interviews, calls, virtual dates and the banner for new events. Most groups follow one
 * path, from a request through an attempt to a success or failure. A photo has a longer one: it is
 * opened with its ids and its delay, fetched, timed once it is visible, counted down and closed.
 * Virtual dates can change from two sides, by the member's own request or by an event from the
 * partner, and both bring the date in the same shape.
 */
import type {MessageOptions} from '#/core/model/conversation'
import type {Interview} from '#/core/model/support'
import type {VirtualDate} from '#/core/model/virtualDate'
import type {Id} from '../collections'
import type {XmppNewMessage} from './messages'

export const EphemeralPictureActionsTypes = {
  GET_EPHEMERAL_PICTURE: 'GET_EPHEMERAL_PICTURE',
  GET_EPHEMERAL_PICTURE_ATTEMPT: 'GET_EPHEMERAL_PICTURE_ATTEMPT',
  GET_EPHEMERAL_PICTURE_SUCCESS: 'GET_EPHEMERAL_PICTURE_SUCCESS',
  GET_EPHEMERAL_PICTURE_FAIL: 'GET_EPHEMERAL_PICTURE_FAIL',
  OPEN_EPHEMERAL_PICTURE: 'OPEN_EPHEMERAL_PICTURE',
  SET_TIMER_EPHEMERAL_PICTURE: 'SET_TIMER_EPHEMERAL_PICTURE',
  CLOSE_EPHEMERAL_PICTURE: 'CLOSE_EPHEMERAL_PICTURE',
  UPDATE_TIME_LEFT_EPHEMERAL_PICTURE: 'UPDATE_TIME_LEFT_EPHEMERAL_PICTURE',
  REPORT_PICTURE: 'REPORT_PICTURE',
  REPORT_PICTURE_ATTEMP: 'REPORT_PICTURE_ATTEMP',
  REPORT_PICTURE_SUCCESS: 'REPORT_PICTURE_SUCCESS',
  REPORT_PICTURE_FAIL: 'REPORT_PICTURE_FAIL',
  GET_EPHEMERAL_CAN_SEND: 'GET_EPHEMERAL_CAN_SEND',
  GET_EPHEMERAL_CAN_SEND_ATTEMPT: 'GET_EPHEMERAL_CAN_SEND_ATTEMPT',
  GET_EPHEMERAL_CAN_SEND_SUCCESS: 'GET_EPHEMERAL_CAN_SEND_SUCCESS',
  GET_EPHEMERAL_CAN_SEND_FAIL: 'GET_EPHEMERAL_CAN_SEND_FAIL',
  MAKE_SCREENSHOT: 'MAKE_SCREENSHOT',
  MAKE_SCREENSHOT_ATTEMP: 'MAKE_SCREENSHOT_ATTEMP',
  MAKE_SCREENSHOT_SUCCESS: 'MAKE_SCREENSHOT_SUCCESS',
  MAKE_SCREENSHOT_FAIL: 'MAKE_SCREENSHOT_FAIL',
} as const

/** A photo that may be looked at for a few seconds. */
export interface EphemeralPicture {
  /** A data: address. */
  content: string
  /**
   * A string like the `ephemeral` argument of `openEphemeralPicture`; `ephemeral_delay` and
   * `send_at` correspond in the same way to its `delay` and `sendAt`.
   */
  ephemeral: string
  ephemeral_delay: number
  /** How long ago it was sent, as a text. */
  send_at: string
  threadId: Id
  /** Who sent it. */
  uuid: Id
}

/**
 * Names no photo, so the one to fetch has to be known already: `openEphemeralPicture` is the
 * action that carries the ids and must come first.
 */
export const getEphemeralPicture = () => ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE}) as const
/**
 * The flag is fixed to true, so this action can only start the loading state; the success or
 * failure has to end it.
 */
export const getEphemeralPictureAttempt = () =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_ATTEMPT, isFetching: true}) as const
export const getEphemeralPictureSuccess = (data: EphemeralPicture) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_SUCCESS, data}) as const
/**
 * `picId` says which photo failed, so a late failure can be told from the photo that is open by
 * then.
 */
export const getEphemeralPictureError = (error: string, picId: string) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_FAIL, error, picId}) as const

/** Opens the viewer and fetches the photo. `delay`: the seconds that it may be seen. */
export const openEphemeralPicture = (
  threadId: Id,
  uuid: Id,
  ephemeral: string,
  picId: string,
  delay: number,
  sendAt: string,
) =>
  ({
    type: EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE,
    threadId,
    uuid,
    ephemeral,
    picId,
    delay,
    sendAt,
  }) as const
/** The photo is on screen: its seconds start to count. */
export const setTimerEphemeralPicture = () =>
  ({type: EphemeralPictureActionsTypes.SET_TIMER_EPHEMERAL_PICTURE}) as const
/**
 * Sent again and again during the countdown, each time with the new remaining value and not the
 * amount to subtract.
 */
export const updateTimeLeftEphemeralPicture = (timeLeft: number) =>
  ({type: EphemeralPictureActionsTypes.UPDATE_TIME_LEFT_EPHEMERAL_PICTURE, timeLeft}) as const
/**
 * Carries no id: it applies to whichever photo is open, so there is room for one viewer at a time.
 */
export const closeEphemeralPicture = () => ({type: EphemeralPictureActionsTypes.CLOSE_EPHEMERAL_PICTURE}) as const

/**
 * All four ids are required. Three are of type `Id`, but the one of the photo is a string, like
 * `picId` when the viewer is opened.
 */
export interface PictureReport {
  id_from: Id
  id_to: Id
  id_thread: Id
  id_ephemeral: string
}

export const reportPicture = (params: PictureReport) =>
  ({type: EphemeralPictureActionsTypes.REPORT_PICTURE, params}) as const
/**
 * Unlike the attempt to fetch a photo, this one has no `isFetching` field; a reducer has to go by
 * the type.
 */
export const reportPictureAttemp = () => ({type: EphemeralPictureActionsTypes.REPORT_PICTURE_ATTEMP}) as const
export const reportPictureSuccess = (data: unknown) =>
  ({type: EphemeralPictureActionsTypes.REPORT_PICTURE_SUCCESS, data}) as const
export const reportPictureFail = (error: string) =>
  ({type: EphemeralPictureActionsTypes.REPORT_PICTURE_FAIL, error}) as const

/** The member has captured the screen while the photo was open. */
export const takenPictureScreenshot = (picUuid: string) =>
  ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT, picUuid}) as const
/**
 * Follows `takenPictureScreenshot`, whose type is MAKE_SCREENSHOT although its name differs from
 * the creators here.
 */
export const makeScreenshotAttemp = () => ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_ATTEMP}) as const
export const makeScreenshotSuccess = (data: unknown) =>
  ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_SUCCESS, data}) as const
export const makeScreenshotFail = (error: string) =>
  ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_FAIL, error}) as const

export const getEphemeralCanSend = () => ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND}) as const
export const getEphemeralCanSendAttempt = () =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_ATTEMPT, isFetching: true}) as const
/**
 * False is a successful answer too: the member may not send such a photo now. A failure means that
 * the answer is unknown, so the two shouldn't be treated alike.
 */
export const getEphemeralCanSendSuccess = (data: boolean) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_SUCCESS, data}) as const
export const getEphemeralCanSendError = (error: string) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_FAIL, error}) as const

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
/**
 * The lines are untyped, so each entry has to be checked before use, and the array may be empty.
 */
export const getInspirationMsgSuccess = (data: unknown[]) =>
  ({type: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_SUCCESS, data}) as const
export const getInspirationMsgError = (error: string) =>
  ({type: ChatInspirationActionsTypes.GET_INSPIRATION_MSG_FAIL, error}) as const
/**
 * Sends just the id of a line, not its text.
 */
export const setInspirationMsg = (id: Id) => ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG, id}) as const
export const setInspirationMsgAttempt = () =>
  ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_ATTEMPT, isFetching: true}) as const
export const setInspirationMsgSuccess = (data: unknown) =>
  ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_SUCCESS, data}) as const
export const setInspirationMsgError = (error: string) =>
  ({type: ChatInspirationActionsTypes.SET_INSPIRATION_MSG_FAIL, error}) as const

export const InterviewsActionsTypes = {
  GET_INTERVIEWS: 'GET_INTERVIEWS',
  GET_INTERVIEWS_ATTEMPT: 'GET_INTERVIEWS_ATTEMPT',
  GET_INTERVIEWS_SUCCESS: 'GET_INTERVIEWS_SUCCESS',
  GET_INTERVIEWS_FAIL: 'GET_INTERVIEWS_FAIL',
} as const

/**
 * The page number is in the request only. The success action holds the interviews without it, so a
 * reducer that has to choose between replacing and appending must know the page from elsewhere.
 */
export const getInterviews = (page: number) => ({type: InterviewsActionsTypes.GET_INTERVIEWS, page}) as const
export const getInterviewsAttempt = (isFetching: boolean) =>
  ({type: InterviewsActionsTypes.GET_INTERVIEWS_ATTEMPT, isFetching}) as const
export const getInterviewsSuccess = (interviews: Interview[]) =>
  ({type: InterviewsActionsTypes.GET_INTERVIEWS_SUCCESS, interviews}) as const
export const getInterviewsError = (error: string) =>
  ({type: InterviewsActionsTypes.GET_INTERVIEWS_FAIL, error}) as const

/**
 * These four strings equal those in calls.ts, so a reducer can't tell which of the two creators
 * built an action. A value changed in one place has to change in the other.
 */
export const CallTypes = {
  SET_CURRENT_CALL: 'SET_CURRENT_CALL',
  CLEAR_CURRENT_CALL: 'CLEAR_CURRENT_CALL',
  SET_LOCAL_TRACK: 'SET_LOCAL_TRACK',
  SET_REMOTE_TRACK: 'SET_REMOTE_TRACK',
} as const

/** The message that told of the call, with its `call`. */
export const setCurrentCall = (data: XmppNewMessage) => ({type: CallTypes.SET_CURRENT_CALL, data}) as const
export const clearCurrentCall = () => ({type: CallTypes.CLEAR_CURRENT_CALL}) as const
/**
 * Null takes the stream out of the state while the current call remains; `clearCurrentCall` is a
 * separate action.
 */
export const setLocalTrack = (track: MediaStream | null) => ({type: CallTypes.SET_LOCAL_TRACK, track}) as const
export const setRemoteTrack = (track: MediaStream | null) => ({type: CallTypes.SET_REMOTE_TRACK, track}) as const

export const VirtualdateActionsTypes = {
  GET_VIRTUALDATE: 'GET_VIRTUALDATE',
  GET_VIRTUALDATE_ATTEMPT: 'GET_VIRTUALDATE_ATTEMPT',
  GET_VIRTUALDATE_SUCCESS: 'GET_VIRTUALDATE_SUCCESS',
  GET_VIRTUALDATE_FAIL: 'GET_VIRTUALDATE_FAIL',
  CREATE_VIRTUALDATE: 'CREATE_VIRTUALDATE',
  CREATE_VIRTUALDATE_ATTEMPT: 'CREATE_VIRTUALDATE_ATTEMPT',
  CREATE_VIRTUALDATE_SUCCESS: 'CREATE_VIRTUALDATE_SUCCESS',
  CREATE_VIRTUALDATE_FAIL: 'CREATE_VIRTUALDATE_FAIL',
  UPDATE_VIRTUALDATE: 'UPDATE_VIRTUALDATE',
  UPDATE_VIRTUALDATE_ATTEMPT: 'UPDATE_VIRTUALDATE_ATTEMPT',
  UPDATE_VIRTUALDATE_SUCCESS: 'UPDATE_VIRTUALDATE_SUCCESS',
  UPDATE_VIRTUALDATE_FAIL: 'UPDATE_VIRTUALDATE_FAIL',
  XMPP_VIRTUALDATE_SUCCESS: 'XMPP_VIRTUALDATE_SUCCESS',
} as const

/** The service's answer: the date as it stands now, and a text for the member. Either may be missing. */
export interface VirtualDateAnswer {
  /**
   * Success actions hold this answer under their own `data`, so the date is at `action.data.data`.
   * The event from the partner is wrapped to match, which lets one reducer branch handle a
   * created, an updated and a received date.
   */
  data?: VirtualDate
  /**
   * Typed `unknown`: make sure that it is a string before showing it.
   */
  success?: unknown
}

export const getVirtualdate = () => ({type: VirtualdateActionsTypes.GET_VIRTUALDATE}) as const
export const getVirtualdateAttempt = () => ({type: VirtualdateActionsTypes.GET_VIRTUALDATE_ATTEMPT}) as const
/**
 * Here `data` is the array of dates itself, one level less than in the create and update answers.
 * It may be empty.
 */
export const getVirtualdateSuccess = (data: VirtualDate[]) =>
  ({type: VirtualdateActionsTypes.GET_VIRTUALDATE_SUCCESS, data}) as const
export const getVirtualdateFail = (error: string) =>
  ({type: VirtualdateActionsTypes.GET_VIRTUALDATE_FAIL, error}) as const
/**
 * Needs just the other member's id; the date that results comes back in the success action, if the
 * answer has one.
 */
export const createVirtualdate = (id_to: Id) => ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE, id_to}) as const
export const createVirtualdateAttempt = () => ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE_ATTEMPT}) as const
export const createVirtualdateSuccess = (data: VirtualDateAnswer) =>
  ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE_SUCCESS, data}) as const
export const createVirtualdateFail = (error: string) =>
  ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE_FAIL, error}) as const
/**
 * `status` accepts any string, so a misspelt one compiles and shows up only when the request is
 * handled.
 */
export const updateVirtualdate = (id: Id, status: string) =>
  ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE, id, status}) as const
export const updateVirtualdateAttempt = () => ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_ATTEMPT}) as const
export const updateVirtualdateSuccess = (data: VirtualDateAnswer) =>
  ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_SUCCESS, data}) as const
/**
 * Has neither the id nor the status that was asked for, so a reducer that changed the date early
 * couldn't undo it from this action alone.
 */
export const updateVirtualdateFail = (error: string) =>
  ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_FAIL, error}) as const
/** A date as the partner's move has left it. `entity` is the signed-in member's: the partner is of the other one. */
export const xmppVirtualdateSuccess = (date: VirtualDate, entity: Id | null) =>
  ({type: VirtualdateActionsTypes.XMPP_VIRTUALDATE_SUCCESS, data: {data: date}, entity}) as const

export const XmppNotificationActionsTypes = {
  DISPLAY_XMPP_NOTIFICATION: 'DISPLAY_XMPP_NOTIFICATION',
  HIDE_XMPP_NOTIFICATION: 'HIDE_XMPP_NOTIFICATION',
} as const

/** What the banner reads of an event or a message that has just arrived. */
export interface XmppNotification {
  /**
   * All fields are optional so that events and chat messages both fit. Even an empty object is
   * accepted, so the banner has to cope without a title, a body or a sender.
   */
  type?: string
  sub_type?: string
  title?: string
  body?: string
  id_from?: Id
  id_thread?: Id
  pseudo_from?: string
  avatar?: string
  /**
   * This field and the next are `unknown`, so a bare truth test is risky: the string 'false' or
   * '0' would count as true.
   */
  premium_to?: unknown
  profile_from?: unknown
  options?: MessageOptions
}

export const displayXmppNotification = (notification: XmppNotification) =>
  ({type: XmppNotificationActionsTypes.DISPLAY_XMPP_NOTIFICATION, notification}) as const
/**
 * Has no id, so it hides whatever banner is showing, even if a newer one has replaced the one it
 * was meant for.
 */
export const hideXmppNotification = () => ({type: XmppNotificationActionsTypes.HIDE_XMPP_NOTIFICATION}) as const
