/*
 * Defines the action objects for reading, uploading and deleting photos, choosing the main one and
 * opening the gallery. The code only builds plain objects: it sends no request and keeps no state,
 * so whatever the store runs on these types does the work. A request begins with an action that
 * holds its input, is marked as running by an attempt action, and ends with a success or a fail
 * action. Uploads can have one more step, because the service may accept photos before it lists
 * them.
 */
import type {Picture} from '#/core/model/member'

/**
 * `as const` keeps each value as its literal type. Without it every `type` field would be a plain
 * string, and a switch over the actions could no longer tell which other fields an action has.
 */
export const PictureActionsTypes = {
  GET_PICTURES: 'GET_PICTURES',
  GET_PICTURES_ATTEMPT: 'GET_PICTURES_ATTEMPT',
  GET_PICTURES_SUCCESS: 'GET_PICTURES_SUCCESS',
  GET_PICTURES_FAIL: 'GET_PICTURES_FAIL',
  GET_MY_PICTURES: 'GET_MY_PICTURES',
  GET_MY_PICTURES_ATTEMPT: 'GET_MY_PICTURES_ATTEMPT',
  GET_MY_PICTURES_SUCCESS: 'GET_MY_PICTURES_SUCCESS',
  GET_MY_PICTURES_FAIL: 'GET_MY_PICTURES_FAIL',
  UPLOAD_PICTURES: 'UPLOAD_PICTURES',
  UPLOAD_PICTURES_ATTEMPT: 'UPLOAD_PICTURES_ATTEMPT',
  LATE_PICTURES_DUE: 'LATE_PICTURES_DUE',
  UPLOAD_PICTURES_SUCCESS: 'UPLOAD_PICTURES_SUCCESS',
  UPLOAD_PICTURES_FAIL: 'UPLOAD_PICTURES_FAIL',
  CLEAR_UPLOAD_PICTURES: 'CLEAR_UPLOAD_PICTURES',
  DELETE_PICTURE: 'DELETE_PICTURE',
  DELETE_PICTURE_ATTEMPT: 'DELETE_PICTURE_ATTEMPT',
  DELETE_PICTURE_SUCCESS: 'DELETE_PICTURE_SUCCESS',
  DELETE_PICTURE_FAIL: 'DELETE_PICTURE_FAIL',
  SET_DEFAULT_PICTURE: 'SET_DEFAULT_PICTURE',
  SET_DEFAULT_PICTURE_ATTEMPT: 'SET_DEFAULT_PICTURE_ATTEMPT',
  SET_DEFAULT_PICTURE_SUCCESS: 'SET_DEFAULT_PICTURE_SUCCESS',
  SET_DEFAULT_PICTURE_FAIL: 'SET_DEFAULT_PICTURE_FAIL',
  SHOW_GALLERY: 'SHOW_GALLERY',
  RESET_SET_DEFAULT_PICTURE_STATE: 'RESET_SET_DEFAULT_PICTURE_STATE',
  RESET_DELETE_PICTURE_STATE: 'RESET_DELETE_PICTURE_STATE',
} as const

/** The photos of another member. */
export const getPictures = (uuid: number) => ({type: PictureActionsTypes.GET_PICTURES, uuid}) as const
/**
 * The flag is a parameter, so the same type can announce the start (true) and the end (false). The
 * success and fail actions carry no such flag, so a handler that relies on it has to clear it
 * there or get this action again with false.
 */
export const getPicturesAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.GET_PICTURES_ATTEMPT, isFetching}) as const
/**
 * The action holds the caller's array itself, not a copy, so the array must not be changed after
 * dispatch.
 */
export const getPicturesSuccess = (pictures: Picture[]) =>
  ({type: PictureActionsTypes.GET_PICTURES_SUCCESS, pictures}) as const
export const getPicturesError = (error: string) => ({type: PictureActionsTypes.GET_PICTURES_FAIL, error}) as const

/**
 * Has the same shape as `getPictures`; only the type tells a handler that the photos are the
 * member's own.
 */
export const getMyPictures = (uuid: number) => ({type: PictureActionsTypes.GET_MY_PICTURES, uuid}) as const
export const getMyPicturesAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.GET_MY_PICTURES_ATTEMPT, isFetching}) as const
export const getMyPicturesSuccess = (pictures: Picture[]) =>
  ({type: PictureActionsTypes.GET_MY_PICTURES_SUCCESS, pictures}) as const
export const getMyPicturesError = (error: string) => ({type: PictureActionsTypes.GET_MY_PICTURES_FAIL, error}) as const

/** A photo picked on the phone. */
export interface PictureUploadFile {
  name: string
  uri: string
  /**
   * May be an empty string as well as absent, so a check against undefined alone doesn't prove
   * that there is a number.
   */
  size?: number | ''
  type?: string
  /** Tells the same file picked twice; never sent. */
  hash?: string
}

/** By place in the grid; -1 is a new main photo. */
export type PictureUploadMap = Readonly<Record<number, PictureUploadFile | undefined>>

/** `blur` "1" shows all photos of the profile blurred; without files only that is changed. */
export const uploadPictures = (files: PictureUploadMap, blur: '0' | '1', exif?: Readonly<Record<string, string>>) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES, files, blur, exif}) as const
export const uploadPicturesAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES_ATTEMPT, isFetching}) as const
/** `isStillStoring`: the service has the photos, but won't list them before `latePicturesDue`. */
export const uploadPicturesSuccess = (data: boolean, isStillStoring = false) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES_SUCCESS, data, success: data, isStillStoring}) as const
/**
 * Belongs to an earlier success with `isStillStoring` true. It has no payload, so it doesn't say
 * which photos can be listed now.
 */
export const latePicturesDue = () => ({type: PictureActionsTypes.LATE_PICTURES_DUE}) as const
/**
 * `success` is set here too, so both outcomes have the field, but it is a string here and a
 * boolean after an upload that was answered. Comparing it with `true` works for both.
 */
export const uploadPicturesError = (error: string) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES_FAIL, error, success: ''}) as const
/**
 * Names no file, so it can't stand for a single photo out of an upload of several.
 */
export const clearUploadPictures = () => ({type: PictureActionsTypes.CLEAR_UPLOAD_PICTURES}) as const

/**
 * The same id is expected back in `deletePictureSuccess`, so a handler can remove the photo from
 * its list without loading the list again.
 */
export const deletePicture = (id: number) => ({type: PictureActionsTypes.DELETE_PICTURE, id}) as const
export const deletePictureAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.DELETE_PICTURE_ATTEMPT, isFetching}) as const
/** `data` is the id of the deleted photo. */
export const deletePictureSuccess = (data: number) =>
  ({type: PictureActionsTypes.DELETE_PICTURE_SUCCESS, data}) as const
/**
 * Has only the text: the id of the photo that could not be deleted has to be taken from the
 * `deletePicture` action.
 */
export const deletePictureError = (error: string) => ({type: PictureActionsTypes.DELETE_PICTURE_FAIL, error}) as const
export const resetDeletePictureState = () => ({type: PictureActionsTypes.RESET_DELETE_PICTURE_STATE}) as const

/** Makes a photo the main one. */
export const setDefaultPicture = (id: number) => ({type: PictureActionsTypes.SET_DEFAULT_PICTURE, id}) as const
export const setDefaultPictureAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.SET_DEFAULT_PICTURE_ATTEMPT, isFetching}) as const
/**
 * Carries a boolean and not the photo, unlike the success of a deletion. After
 * `setDefaultPicture(7)` the outcome is just `success: true`, and the 7 must be remembered from
 * the request.
 */
export const setDefaultPictureSuccess = (success: boolean) =>
  ({type: PictureActionsTypes.SET_DEFAULT_PICTURE_SUCCESS, success}) as const
export const setDefaultPictureError = (error: string) =>
  ({type: PictureActionsTypes.SET_DEFAULT_PICTURE_FAIL, error}) as const
export const resetSetDefaultPictureState = () => ({type: PictureActionsTypes.RESET_SET_DEFAULT_PICTURE_STATE}) as const

/** The own photos over the whole screen, from the one at `initialPictureIndex`. */
export const showGallery = (open: boolean, initialPictureIndex: number) =>
  ({type: PictureActionsTypes.SHOW_GALLERY, open, initialPictureIndex}) as const
