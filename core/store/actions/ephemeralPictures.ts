/*
 * Builds the actions for viewing a short-lived photo, counting down its time, reporting it,
 * announcing a screenshot of it and asking whether such a photo can be sent. Opening carries
 * everything known about the photo, whereas the load request, the start of the countdown and the
 * closing carry nothing and rely on a photo having been opened before. The usual order is open,
 * load, start the timer, update the time left, close. Reports and screenshots are requests of
 * their own, with their own attempt, success and fail actions.
 */
import type {Id} from '#/core/store/collections'

/**
 * The report and screenshot groups end in _ATTEMP, the load and can-send groups in _ATTEMPT. The
 * creators follow the same spelling, so take the key from here rather than deriving it from
 * another group.
 */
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

/** A photo that can be viewed for a few seconds. */
export interface EphemeralPicture {
  /** A data: URL. */
  content: string
  ephemeral: string
  ephemeral_delay: number
  /** How long ago it was sent, as a text. */
  send_at: string
  /**
   * The conversation is `threadId` here but `id_thread` in `PictureReport`. A report therefore has
   * to be built field by field; spreading a photo into it doesn't fill it.
   */
  threadId: Id
  /** The sender. */
  uuid: Id
}

/**
 * Has no payload: which photo to load has to be known already, from the data given to
 * `openEphemeralPicture`.
 */
export const getEphemeralPicture = () => ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE}) as const
/**
 * `isFetching` is fixed to true, so this action can't end the loading state. That is left to the
 * success or the failure.
 */
export const getEphemeralPictureAttempt = () =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_ATTEMPT, isFetching: true}) as const
export const getEphemeralPictureSuccess = (data: EphemeralPicture) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_SUCCESS, data}) as const
/**
 * `picId` says which photo failed, so a failure that arrives late can be told apart from one of
 * the photo that is open now.
 */
export const getEphemeralPictureError = (error: string, picId: string) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_FAIL, error, picId}) as const

/** Opens the viewer and loads the photo. `delay`: for how many seconds it can be seen. */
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
/** Sent when the photo is on screen: its countdown starts. */
export const setTimerEphemeralPicture = () =>
  ({type: EphemeralPictureActionsTypes.SET_TIMER_EPHEMERAL_PICTURE}) as const
/**
 * Carries the time that remains, not the step since the last update, so a repeated or skipped
 * update doesn't add up to an error. The number goes out as given, without rounding or a lower
 * limit.
 */
export const updateTimeLeftEphemeralPicture = (timeLeft: number) =>
  ({type: EphemeralPictureActionsTypes.UPDATE_TIME_LEFT_EPHEMERAL_PICTURE, timeLeft}) as const
/**
 * Names no photo, so it can only mean the one that is open.
 */
export const closeEphemeralPicture = () => ({type: EphemeralPictureActionsTypes.CLOSE_EPHEMERAL_PICTURE}) as const

/**
 * All four ids are required. The member ids and the thread are of type `Id`, but the photo's id is
 * a string.
 */
export interface PictureReport {
  id_from: Id
  id_to: Id
  id_thread: Id
  id_ephemeral: string
}

/**
 * The report stays nested under `params`; its ids are not fields of the action itself.
 */
export const reportPicture = (params: PictureReport) =>
  ({type: EphemeralPictureActionsTypes.REPORT_PICTURE, params}) as const
export const reportPictureAttemp = () => ({type: EphemeralPictureActionsTypes.REPORT_PICTURE_ATTEMP}) as const
/**
 * The reply is `unknown`, so its type has to be checked before a field of it is read.
 */
export const reportPictureSuccess = (data: unknown) =>
  ({type: EphemeralPictureActionsTypes.REPORT_PICTURE_SUCCESS, data}) as const
export const reportPictureFail = (error: string) =>
  ({type: EphemeralPictureActionsTypes.REPORT_PICTURE_FAIL, error}) as const

/** The member has taken a screenshot while the photo was open. */
export const takenPictureScreenshot = (picUuid: string) =>
  ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT, picUuid}) as const
/**
 * Carries neither the photo nor a flag. If the photo matters later, keep the `picUuid` of the
 * request.
 */
export const makeScreenshotAttemp = () => ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_ATTEMP}) as const
export const makeScreenshotSuccess = (data: unknown) =>
  ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_SUCCESS, data}) as const
export const makeScreenshotFail = (error: string) =>
  ({type: EphemeralPictureActionsTypes.MAKE_SCREENSHOT_FAIL, error}) as const

/**
 * Names no recipient or conversation, so the answer is one yes or no and not one per member.
 */
export const getEphemeralCanSend = () => ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND}) as const
export const getEphemeralCanSendAttempt = () =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_ATTEMPT, isFetching: true}) as const
/**
 * false is a successful answer and means that no photo can be sent now. Don't treat it like the
 * failure, which leaves the question open.
 */
export const getEphemeralCanSendSuccess = (data: boolean) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_SUCCESS, data}) as const
export const getEphemeralCanSendError = (error: string) =>
  ({type: EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND_FAIL, error}) as const
