/*
 * Holds the state of the viewer for timed photos, of the permission to send one, and of the
 * screenshot request. Opening sets `picId`, and an arriving photo is shown only if its id matches;
 * in either case it is stored in `unseen`. Starting the timer takes it out of there, while `data`
 * keeps it on screen until the viewer is closed or opened again. `unseen` therefore has to survive
 * both opening and closing.
 */
import {type EphemeralPicture, EphemeralPictureActionsTypes} from '#/core/store/actions/ephemeralPictures'
import type {ActionsOf} from '#/core/store/actionsOf'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/ephemeralPictures')>

interface EphemeralPictureState {
  isFetching: boolean
  data: EphemeralPicture | null
  error: string
  /** The viewer is on screen. */
  open: boolean
  /** The photo that the viewer is open for. */
  picId: string
  /** Photos that have arrived and weren't seen yet, by their ids. The service sends each only once. */
  unseen: Readonly<Record<string, EphemeralPicture>>
  /** In seconds. */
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
 * Copies the record without that photo and leaves the given one unchanged, as a reducer must not
 * alter its state.
 */
function withoutPhoto(photos: EphemeralPictureState['unseen'], seen: string) {
  const {[seen]: _photo, ...others} = photos
  return others
}

export function EphemeralPictureReducer(state = initialEphemeralPictureState, action: Action): EphemeralPictureState {
  const {unseen, picId} = state
  switch (action.type) {
    case EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE: {
      // A photo that arrived earlier is shown at once; otherwise `data` is null until the success
      // action brings it.
      const data = unseen[action.picId] ?? null
      // Starting from the initial state drops the error, the loading flag and the time left of the
      // photo before.
      return {...initialEphemeralPictureState, unseen, open: true, picId: action.picId, data}
    }
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE:
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_ATTEMPT:
      return {...state, isFetching: true}
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_SUCCESS: {
      // The viewer may have been closed in the meantime, or opened for another photo.
      const kept = {...state, unseen: {...unseen, [action.data.ephemeral]: action.data}}
      // For another photo only `unseen` changes. The open viewer keeps its own `data`, and goes on
      // loading if it was.
      return action.data.ephemeral === picId ? {...kept, data: action.data, isFetching: false, error: ''} : kept
    }
    case EphemeralPictureActionsTypes.GET_EPHEMERAL_PICTURE_FAIL:
      // A failure that belongs to another photo must not end the loading of the one that is open.
      return action.picId === picId ? {...state, isFetching: false, error: action.error} : state
    case EphemeralPictureActionsTypes.SET_TIMER_EPHEMERAL_PICTURE:
      // From here on the photo counts as seen: opening it again finds nothing in `unseen`.
      return {...state, unseen: withoutPhoto(unseen, picId)}
    case EphemeralPictureActionsTypes.UPDATE_TIME_LEFT_EPHEMERAL_PICTURE:
      return {...state, timeLeft: action.timeLeft, isFetching: false}
    case EphemeralPictureActionsTypes.CLOSE_EPHEMERAL_PICTURE:
      return {...initialEphemeralPictureState, unseen}
    default:
      return state
  }
}

/**
 * The answer is kept in `canSend` instead of `data`, and it is true before the first answer. The
 * request action and its attempt both count as the start of loading.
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

export const ephemeralPicturesReducers = {
  ephemeralPicture: EphemeralPictureReducer,
  ephemeralCanSend: EphemeralCanSendReducer,
  takenScreenshot: MakeScreenshotReducer,
}
