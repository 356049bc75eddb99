/*
 * Builds the Redux actions for the member's own profile, photos, first name, e-mail validation and
 * profile questions, and for opening and closing related popups. The functions only put their
 * arguments into plain objects: they keep no state, send no request and check no value, so the
 * work is left to whatever handles the action. A request is typically a family of actions: one
 * that asks for the work, an attempt with a loading flag, then a success with data or a failure
 * with a text. Some families add an action without payload that clears the outcome. `as const`
 * makes the payload fields readonly at compile time.
 */
import type {Action} from 'redux'
import type {Picture, ProfileAnswer, Utilisateur} from '#/core/model/member'
import {ProfilActionsTypes} from './profiles'

/** A question that members may answer on their profile; `group` is its theme. */
export interface ProfileQuestion {
  /**
   * Answers refer to a question by an id, see `question_id` in `postProfileAnswer`, so the
   * sentence is not what links the two.
   */
  id: number
  sentence: string
  /**
   * The theme's name is optional, so group questions by `group.id` and be ready for a heading
   * without a text.
   */
  group: {id: number; name?: string}
}

/**
 * The type of this request lacks the `_ANSWER` that the attempt, success, failure and clear types
 * of the same family have. A search for the longer name therefore finds the outcomes, but not the
 * action that starts them.
 */
export const getListProfileQuestion = () => ({type: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION}) as const
/**
 * One type serves both the start and the end of loading. A handler has to read `isFetching`: the
 * type alone doesn't say that a request is running.
 */
export const getListProfileQuestionAttempt = (isFetching: boolean) =>
  ({type: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION_ANSWER_ATTEMPT, isFetching}) as const
/**
 * Despite `ANSWER` in the type, `data` holds the questions. The member's answers travel
 * separately, through `postProfileAnswer`.
 */
export const getListProfileQuestionSuccess = (data: ProfileQuestion[]) =>
  ({type: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION_ANSWER_SUCCESS, data}) as const
export const getListProfileQuestionError = (error: string) =>
  ({type: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION_ANSWER_FAIL, error}) as const
export const clearGetListProfileQuestion = () =>
  ({type: ProfilActionsTypes.CLEAR_GET_LIST_PROFILE_QUESTION_ANSWER}) as const

/** All of the member's answers, including the unchanged ones. */
export const postProfileAnswer = (data: readonly Pick<ProfileAnswer, 'question_id' | 'content'>[]) =>
  ({type: ProfilActionsTypes.POST_PROFILE_ANSWER, data}) as const
export const postProfileAnswerAttempt = (isFetching: boolean) =>
  ({type: ProfilActionsTypes.POST_PROFILE_ANSWER_ATTEMPT, isFetching}) as const
/**
 * `data` is `unknown`, so the compiler makes a consumer narrow it before reading a field. Nothing
 * in this action describes what the service returned.
 */
export const postProfileAnswerSuccess = (data: unknown) =>
  ({type: ProfilActionsTypes.POST_PROFILE_ANSWER_SUCCESS, data}) as const
export const postProfileAnswerError = (error: string) =>
  ({type: ProfilActionsTypes.POST_PROFILE_ANSWER_FAIL, error}) as const
/**
 * Has a type of its own, apart from the clearing of the question list, so that the outcome of a
 * save can be dropped without touching the loaded questions.
 */
export const clearPostProfileAnswer = () => ({type: ProfilActionsTypes.CLEAR_POST_PROFILE_ANSWER}) as const

/**
 * `as const` keeps each value as a literal type, which lets a check on `action.type` select the
 * matching payload. Without it every value would be a plain `string` and that narrowing would be
 * lost. In Redux an action is normally passed to every reducer, so a value must not be reused for
 * another meaning elsewhere in the store.
 */
export const MyProfileActionsTypes = {
  GET_MYPROFILE: 'GET_MYPROFILE',
  GET_MYPROFILE_ATTEMPT: 'GET_MYPROFILE_ATTEMPT',
  GET_MYPROFILE_SUCCESS: 'GET_MYPROFILE_SUCCESS',
  GET_MYPROFILE_FAIL: 'GET_MYPROFILE_FAIL',
  UPDATE_PROFILE: 'UPDATE_PROFILE',
  UPDATE_PROFILE_ATTEMPT: 'UPDATE_PROFILE_ATTEMPT',
  UPDATE_PROFILE_SUCCESS: 'UPDATE_PROFILE_SUCCESS',
  UPDATE_PROFILE_FAIL: 'UPDATE_PROFILE_FAIL',
  CLEAR_STATE_UPDATE_PROFILE: 'CLEAR_STATE_UPDATE_PROFILE',
  UPDATE_PROFILE_FAIL_PHONE_IN_USE: 'UPDATE_PROFILE_FAIL_PHONE_IN_USE',
  UPDATE_AVATAR: 'UPDATE_AVATAR',
  UPDATE_AVATAR_ATTEMPT: 'UPDATE_AVATAR_ATTEMPT',
  UPDATE_AVATAR_SUCCESS: 'UPDATE_AVATAR_SUCCESS',
  UPDATE_AVATAR_FAIL: 'UPDATE_AVATAR_FAIL',
  UPDATE_FIRSTNAME: 'UPDATE_FIRSTNAME',
  UPDATE_FIRSTNAME_ATTEMPT: 'UPDATE_FIRSTNAME_ATTEMPT',
  UPDATE_FIRSTNAME_SUCCESS: 'UPDATE_FIRSTNAME_SUCCESS',
  UPDATE_FIRSTNAME_FAIL: 'UPDATE_FIRSTNAME_FAIL',
  SEND_MAIL_VALIDATION: 'SEND_MAIL_VALIDATION',
  SEND_MAIL_VALIDATION_ATTEMPT: 'SEND_MAIL_VALIDATION_ATTEMPT',
  SEND_MAIL_VALIDATION_SUCCESS: 'SEND_MAIL_VALIDATION_SUCCESS',
  SEND_MAIL_VALIDATION_FAIL: 'SEND_MAIL_VALIDATION_FAIL',
  OPEN_EMAIL_VALIDATION_POPUP: 'OPEN_EMAIL_VALIDATION_POPUP',
  CLOSE_EMAIL_VALIDATION_POPUP: 'CLOSE_EMAIL_VALIDATION_POPUP',
  RESET_MYPROFILE: 'RESET_MYPROFILE',
  OPEN_VERIFY_PHONE_POPUP: 'OPEN_VERIFY_PHONE_POPUP',
  CLOSE_VERIFY_PHONE_POPUP: 'CLOSE_VERIFY_PHONE_POPUP',
  OPEN_CONTACT_SERVICE_POPUP: 'OPEN_CONTACT_SERVICE_POPUP',
  CLOSE_CONTACT_SERVICE_POPUP: 'CLOSE_CONTACT_SERVICE_POPUP',
  UPDATE_PHONE_NUMBER: 'UPDATE_PHONE_NUMBER',
  OPEN_OAUTH_VERIFICATION_POPUP: 'OPEN_OAUTH_VERIFICATION_POPUP',
  CLOSE_OAUTH_VERIFICATION_POPUP: 'CLOSE_OAUTH_VERIFICATION_POPUP',
} as const

/** `forcepromo` asks the service for a promotion, after a link that promised one. */
export const getMyProfile = (uuid: number, forcepromo?: boolean) =>
  ({type: MyProfileActionsTypes.GET_MYPROFILE, uuid, forcepromo}) as const
export const getMyProfileAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.GET_MYPROFILE_ATTEMPT, isFetching}) as const
/**
 * Carries a whole `Utilisateur`, as does `updateMyProfilSuccess`, but under another type. A
 * reducer that is to follow both loading and saving has to handle the two types.
 */
export const getMyProfileSuccess = (myProfile: Utilisateur) =>
  ({type: MyProfileActionsTypes.GET_MYPROFILE_SUCCESS, myProfile}) as const
export const getMyProfileError = (error: string) => ({type: MyProfileActionsTypes.GET_MYPROFILE_FAIL, error}) as const
export const resetMyProfile = () => ({type: MyProfileActionsTypes.RESET_MYPROFILE}) as const
/**
 * Stands alone, without attempt, success or failure actions, and carries only the number. Whether
 * the number is verified is not part of it.
 */
export const updatePhoneNumber = (phoneNumber: string) =>
  ({type: MyProfileActionsTypes.UPDATE_PHONE_NUMBER, phoneNumber}) as const

/**
 * Keys and values are unchecked: a misspelled question name compiles just as well as a correct
 * one. `Readonly` covers only the top level, so an object or array inside an answer can still be
 * changed.
 */
type Answers = Readonly<Record<string, unknown>>

/** One section per request: the member's own answers, the wishes for a partner, or settings of the account. */
export type ProfileUpdate =
  {me: Answers} | {you: Answers} | {account: {incognito_enable?: 0 | 1 /** starts a boost */; mise_avant?: 1}}

/** `silent` hides the toast about the outcome, or only the one about a success. */
/** `onSaved` is dispatched once the service has saved the change. By then the screen that sent it may be closed. */
export const updateMyProfil = (uuid: number, params: ProfileUpdate, silent?: boolean | 'success', onSaved?: Action) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE, uuid, params, silent, onSaved}) as const
export const updateMyProfilAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE_ATTEMPT, isFetching}) as const
/**
 * The payload is the profile, not the section that was sent. `silent` and `onSaved` are not
 * repeated here, so they are available only from the `updateMyProfil` action that started the
 * save.
 */
export const updateMyProfilSuccess = (myProfile: Utilisateur) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE_SUCCESS, myProfile}) as const
export const updateMyProfilError = (error: string) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE_FAIL, error}) as const
export const clearStateUpdateMyProfil = () => ({type: MyProfileActionsTypes.CLEAR_STATE_UPDATE_PROFILE}) as const

/**
 * Takes the id of a photo that already has one. A file freshly picked on the phone has no id and
 * goes through `uploadPictures` instead.
 */
export const updateMyAvatar = (pictureId: number) => ({type: MyProfileActionsTypes.UPDATE_AVATAR, pictureId}) as const
export const updateMyAvatarAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_AVATAR_ATTEMPT, isFetching}) as const
/**
 * The type says success, yet the payload is a boolean and the signature also admits `false`. Read
 * `success` rather than relying on the type alone.
 */
export const updateMyAvatarSuccess = (success: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_AVATAR_SUCCESS, success}) as const
export const updateMyAvatarError = (error: string) => ({type: MyProfileActionsTypes.UPDATE_AVATAR_FAIL, error}) as const

/**
 * The first name has its own family of actions instead of being a section of `ProfileUpdate`, so
 * its loading flag and error can be followed separately. The text is passed on as given, without
 * trimming or a length check.
 */
export const updateFirstname = (firstname: string) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME, firstname}) as const
export const updateFirstnameAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME_ATTEMPT, isFetching}) as const
/**
 * Doesn't bring the new name in a typed form: `success` is `unknown`, unlike the profile that
 * `updateMyProfilSuccess` delivers.
 */
export const updateFirstnameSuccess = (success: unknown) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME_SUCCESS, success}) as const
export const updateFirstnameError = (error: string) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME_FAIL, error}) as const

/**
 * Names neither the member nor an address, so the handler has to take them from somewhere other
 * than this action.
 */
export const sendMailValidation = () => ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION}) as const
export const sendMailValidationAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION_ATTEMPT, isFetching}) as const
export const sendMailValidationSuccess = (data: unknown) =>
  ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION_SUCCESS, data}) as const
export const sendMailValidationError = (error: string) =>
  ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION_FAIL, error}) as const

/**
 * The only one of these popups whose opening action brings its own `content`. The argument is
 * required, so the caller has to decide on it before opening.
 */
export const openEmailValidationPopup = (content: string) =>
  ({type: MyProfileActionsTypes.OPEN_EMAIL_VALIDATION_POPUP, content}) as const
export const closeEmailValidationPopup = () => ({type: MyProfileActionsTypes.CLOSE_EMAIL_VALIDATION_POPUP}) as const
/** `isUpdate`: the number is already verified, and is to be replaced. */
export const openVerifyPhonePopup = (isUpdate = false) =>
  ({type: MyProfileActionsTypes.OPEN_VERIFY_PHONE_POPUP, isUpdate}) as const
/**
 * Says nothing about `isUpdate`. Since `openVerifyPhonePopup` always sends that flag, `false` by
 * default, each opening states its mode anew and doesn't depend on how the popup was closed.
 */
export const closeVerifyPhonePopup = () => ({type: MyProfileActionsTypes.CLOSE_VERIFY_PHONE_POPUP}) as const
export const openContactServicePopup = () => ({type: MyProfileActionsTypes.OPEN_CONTACT_SERVICE_POPUP}) as const
export const closeContactServicePopup = () => ({type: MyProfileActionsTypes.CLOSE_CONTACT_SERVICE_POPUP}) as const
export const openOAuthVerificationPopup = () => ({type: MyProfileActionsTypes.OPEN_OAUTH_VERIFICATION_POPUP}) as const
export const closeOAuthVerificationPopup = () => ({type: MyProfileActionsTypes.CLOSE_OAUTH_VERIFICATION_POPUP}) as const

/** The forms of the profile editor: the member's own answers, and the wishes. They are kept when the editor closes. */
export const PROFILE_FORM = 'EditProfileForm'
/**
 * Must stay different from `PROFILE_FORM`: the name is what tells the two forms apart.
 */
export const CRITERIA_FORM = 'EditCriteriaForm'

/**
 * Reading has two families, `GET_PICTURES` and `GET_MY_PICTURES`, so that loading someone else's
 * photos needn't disturb the list, flag or error of the member's own. Uploading has a further
 * step, `LATE_PICTURES_DUE`, for photos that are listed only some time after the success.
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
export const getPicturesAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.GET_PICTURES_ATTEMPT, isFetching}) as const
/**
 * Carries no `uuid`, so the action itself doesn't tell whose photos these are. If requests for two
 * members overlap, a handler can't match the result to a member from the payload.
 */
export const getPicturesSuccess = (pictures: Picture[]) =>
  ({type: PictureActionsTypes.GET_PICTURES_SUCCESS, pictures}) as const
export const getPicturesError = (error: string) => ({type: PictureActionsTypes.GET_PICTURES_FAIL, error}) as const

/**
 * Needs the member's `uuid` even for their own photos. Only the type distinguishes it from
 * `getPictures`, as both payloads have the same shape.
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
   * Not reliably a number: it may also be absent or a string. Test `typeof size === 'number'`
   * before adding sizes up or comparing them with a limit.
   */
  size?: number | ''
  /**
   * Describes the file. It doesn't clash with the `type` of the action, because files are nested
   * under `files` in `uploadPictures`.
   */
  type?: string
  /** For recognising a file that was picked twice. Never sent. */
  hash?: string
}

/** Keyed by the place in the grid; -1 is a new main photo. */
export type PictureUploadMap = Readonly<Record<number, PictureUploadFile | undefined>>

/**
 * `blur` is the member's choice for all photos of the profile: "1" blurs them. Without one, they stay as they are.
 * Without files, only that setting is changed.
 */
export const uploadPictures = (files: PictureUploadMap, blur?: '0' | '1', exif?: Readonly<Record<string, string>>) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES, files, blur, exif}) as const
export const uploadPicturesAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES_ATTEMPT, isFetching}) as const
/** `isStillStoring`: the service has the photos, but doesn't list them before `latePicturesDue`. */
export const uploadPicturesSuccess = (data: boolean, isStillStoring = false) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES_SUCCESS, data, success: data, isStillStoring}) as const
/**
 * Follows a success that was sent with `isStillStoring` set. For example,
 * `uploadPicturesSuccess(true, true)` leaves photos to wait for, while
 * `uploadPicturesSuccess(true)` sends `isStillStoring: false` and needs no second step.
 */
export const latePicturesDue = () => ({type: PictureActionsTypes.LATE_PICTURES_DUE}) as const
/**
 * Fills `success` as well as `error`, unlike the other failures here. `uploadPicturesSuccess` sets
 * the same field to a boolean, so code that reads `success` has to cope with both types.
 */
export const uploadPicturesError = (error: string) =>
  ({type: PictureActionsTypes.UPLOAD_PICTURES_FAIL, error, success: ''}) as const
export const clearUploadPictures = () => ({type: PictureActionsTypes.CLEAR_UPLOAD_PICTURES}) as const

/**
 * `id` identifies the photo itself, not its place in the grid, which is what the keys of
 * `PictureUploadMap` stand for. The two must not be mixed up, as both are numbers and the compiler
 * can't tell them apart.
 */
export const deletePicture = (id: number) => ({type: PictureActionsTypes.DELETE_PICTURE, id}) as const
export const deletePictureAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.DELETE_PICTURE_ATTEMPT, isFetching}) as const
/** `data` is the id of the deleted photo. */
export const deletePictureSuccess = (data: number) =>
  ({type: PictureActionsTypes.DELETE_PICTURE_SUCCESS, data}) as const
export const deletePictureError = (error: string) => ({type: PictureActionsTypes.DELETE_PICTURE_FAIL, error}) as const
/**
 * Clears only the outcome of a deletion. The choice of a main photo has its own reset, so dropping
 * one result leaves the other in place.
 */
export const resetDeletePictureState = () => ({type: PictureActionsTypes.RESET_DELETE_PICTURE_STATE}) as const

/** Makes a photo the main one. */
export const setDefaultPicture = (id: number) => ({type: PictureActionsTypes.SET_DEFAULT_PICTURE, id}) as const
export const setDefaultPictureAttempt = (isFetching: boolean) =>
  ({type: PictureActionsTypes.SET_DEFAULT_PICTURE_ATTEMPT, isFetching}) as const
/**
 * Doesn't contain the id of the new main photo, in contrast to `deletePictureSuccess`, which names
 * the photo concerned. A handler that needs the id has to keep it from `setDefaultPicture`.
 */
export const setDefaultPictureSuccess = (success: boolean) =>
  ({type: PictureActionsTypes.SET_DEFAULT_PICTURE_SUCCESS, success}) as const
export const setDefaultPictureError = (error: string) =>
  ({type: PictureActionsTypes.SET_DEFAULT_PICTURE_FAIL, error}) as const
export const resetSetDefaultPictureState = () => ({type: PictureActionsTypes.RESET_SET_DEFAULT_PICTURE_STATE}) as const

/** Shows the member's own photos in full screen, starting with the one at `initialPictureIndex`. */
export const showGallery = (open: boolean, initialPictureIndex: number) =>
  ({type: PictureActionsTypes.SHOW_GALLERY, open, initialPictureIndex}) as const
