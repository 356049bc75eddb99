/*
 * Holds the signed-in member's profile and photos, and the progress of the requests that change
 * them. `MonProfilReducer` owns the data, while small slices built on `requestSlice` follow single
 * requests, with `changeSlice` and `fetchingAfter` adjusting what a success or a failure leaves
 * behind. One action can move two branches: a successful profile update is merged into `monprofil`
 * and also marks `updatedProfil`, and an upload drives both `photosStatus` and
 * `uploadProfilPicture`. Popups have reducers of their own. `myProfileReducers` fixes the state
 * key of each reducer.
 */
import type {Action as AnyAction} from 'redux'
import {type Picture, Utilisateur} from '#/core/model/member'
import {MyProfileActionsTypes, PictureActionsTypes, type ProfileQuestion} from '#/core/store/actions/myProfile'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {popupSlice} from '#/core/store/popupSlice'
import {initialRequestApiState, type RequestState, requestSlice, type Slice} from '#/core/store/requestSlice'
import {initialEmailValidationPopupState, initialVerifyPhonePopupState} from './notices'

/**
 * The import is only a type query, so it loads nothing at run time. It lets a `switch` on `type`
 * narrow the action to the fields of that case.
 */
type Action = ActionsOf<typeof import('#/core/store/actions/myProfile')>

export const initialGalleryState = {open: false, initialPictureIndex: 0}

/**
 * The index is stored as given, also on closing, so the caller passes 0 to return to the first
 * photo.
 */
export const GalleryReducer = (state = initialGalleryState, action: Action) =>
  action.type === PictureActionsTypes.SHOW_GALLERY
    ? {...state, open: action.open, initialPictureIndex: action.initialPictureIndex}
    : state

export const ListProfilQuestionReducer = requestSlice<RequestState<ProfileQuestion[]>>({
  attempt: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION_ANSWER_ATTEMPT,
  success: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION_ANSWER_SUCCESS,
  failure: ProfilActionsTypes.GET_LIST_PROFILE_QUESTION_ANSWER_FAIL,
  clear: ProfilActionsTypes.CLEAR_GET_LIST_PROFILE_QUESTION_ANSWER,
})

export const PostProfilAnswerReducer = requestSlice({
  attempt: ProfilActionsTypes.POST_PROFILE_ANSWER_ATTEMPT,
  success: ProfilActionsTypes.POST_PROFILE_ANSWER_SUCCESS,
  failure: ProfilActionsTypes.POST_PROFILE_ANSWER_FAIL,
  clear: ProfilActionsTypes.CLEAR_POST_PROFILE_ANSWER,
})

interface MonProfilState {
  /** The profile is loading. `isFetchingMedias` is the same for its photos. */
  isFetching: boolean
  /**
   * Separate from `isFetching` because the two loads can overlap, and the end of one must not hide
   * that the other is still running.
   */
  isFetchingMedias: boolean
  /** Has no `uuid` until it is loaded. */
  monprofil: Utilisateur
  photos: Picture[]
  /**
   * `photos` matches the service only while this is "known": the list was requested after the last upload had finished.
   */
  photosStatus: 'unknown' | 'known' | 'uploading' | 'outdated'
  /** The member has blurred the photos, and no profile has been loaded since. */
  isBlurring: boolean
  /** The error of the last load of the profile or the photos. */
  error: string | null
}

/**
 * Resetting returns this very object, including its one `Utilisateur`, so nothing may write into
 * it. Changes go through a new instance.
 */
export const initialMonProfilPageState: MonProfilState = {
  isFetching: false,
  isFetchingMedias: false,
  monprofil: new Utilisateur(),
  photos: [],
  photosStatus: 'unknown',
  isBlurring: false,
  error: '',
}

/**
 * The reply to a change has wrong or outdated values in these fields, so the loaded ones are kept. Only among the answers
 * is its summary right.
 */
function updated(profile: Utilisateur, loaded: Utilisateur) {
  const {email, emailOk, displayUpdateFirstname} = loaded
  // An empty summary among the answers counts as an answer, because `??` falls back only on null
  // or undefined: '' stays '', while missing answers give the loaded summary.
  const summary = profile.myProfilInfo?.summary ?? loaded.summary
  // The reply to a change can turn this on but not off. With true loaded and false in the reply
  // the result is true; only a full load of the profile can bring false.
  const photoPrivate = loaded.photoPrivate || profile.photoPrivate
  // Order matters: the kept fields come after the spread so that they win over the reply. The
  // constructor is needed because a spread alone gives a plain object without the methods of the
  // class.
  return new Utilisateur({...profile, email, emailOk, summary, displayUpdateFirstname, photoPrivate})
}

/**
 * Only a profile with a photo can be blurred. If that happened on another phone, our empty list of photos is outdated.
 */
function withProfile(state: MonProfilState, monprofil: Utilisateur): MonProfilState {
  // Without a `uuid` nothing was loaded before, so a first profile that is already private does
  // not count as a change.
  const wasBlurred = state.monprofil.uuid && !state.monprofil.photoPrivate && monprofil.photoPrivate
  // Example: a loaded profile that is not private, with `photos` empty and "known", is followed by
  // a private one. A photo must exist that we lack, so the status becomes "outdated". A list that
  // already has photos keeps its status, and so does one that is being uploaded to.
  const isListOld = wasBlurred && state.photosStatus === 'known' && !state.photos.length
  return {...state, monprofil, isFetching: false, photosStatus: isListOld ? 'outdated' : state.photosStatus}
}

/**
 * The usual path of `photosStatus` is unknown, known, uploading, outdated, and back to unknown
 * when the list is requested again. The status is read before the action is applied, so the cases
 * below decide by the old value.
 */
export function MonProfilReducer(state = initialMonProfilPageState, action: Action): MonProfilState {
  const {photosStatus} = state
  switch (action.type) {
    case MyProfileActionsTypes.GET_MYPROFILE_ATTEMPT:
      return {...state, isFetching: true}
    case MyProfileActionsTypes.GET_MYPROFILE_SUCCESS:
      // A profile that arrives during an upload leaves `isBlurring` on; one that arrives in any
      // other status switches it off.
      return {
        ...withProfile(state, action.myProfile),
        isBlurring: state.isBlurring && photosStatus === 'uploading',
        error: null,
      }
    case MyProfileActionsTypes.GET_MYPROFILE_FAIL:
      return {...state, error: action.error, isFetching: false}
    case PictureActionsTypes.GET_MY_PICTURES_ATTEMPT:
      // Only a request made after the upload moves "outdated" to "unknown", and only "unknown" can
      // become "known". While "uploading", a request changes nothing, so its list cannot pass for
      // the final one.
      return {...state, isFetchingMedias: true, photosStatus: photosStatus === 'outdated' ? 'unknown' : photosStatus}
    case PictureActionsTypes.GET_MY_PICTURES_SUCCESS:
      // The photos are stored in any status, but a list requested before the upload ended finds
      // "uploading" or "outdated" and leaves it so. That keeps the need for another request
      // visible.
      return {
        ...state,
        photos: action.pictures,
        photosStatus: photosStatus === 'unknown' ? 'known' : photosStatus,
        isFetchingMedias: false,
        error: null,
      }
    case PictureActionsTypes.UPLOAD_PICTURES:
      // The flag is compared with the string '1'; any other value leaves an earlier blur as it
      // was.
      return action.blur === '1' ? {...state, isBlurring: true} : state
    case PictureActionsTypes.UPLOAD_PICTURES_ATTEMPT:
      return {...state, photosStatus: 'uploading'}
    case PictureActionsTypes.UPLOAD_PICTURES_SUCCESS:
      // While the service is still storing, the status stays "uploading", and `LATE_PICTURES_DUE`
      // can later make it "outdated". Marking it at once would let a list that lacks the new
      // photos count as "known".
      return action.isStillStoring ? state : {...state, photosStatus: 'outdated'}
    case PictureActionsTypes.UPLOAD_PICTURES_FAIL:
    case PictureActionsTypes.LATE_PICTURES_DUE:
      // A failed upload makes the list outdated too, so the next request for it can settle the
      // status again.
      return {...state, photosStatus: 'outdated'}
    case PictureActionsTypes.GET_MY_PICTURES_FAIL:
      // The old photos stay. The status stays too, so after "outdated" and a failed request it is
      // "unknown" and the next list can still make it "known".
      return {...state, error: action.error, isFetchingMedias: false}
    case MyProfileActionsTypes.UPDATE_PROFILE_SUCCESS:
      // The merge runs first, so `withProfile` compares the corrected `photoPrivate`, not the raw
      // one of the reply. `isBlurring` is left alone, since this is not a load.
      return {...withProfile(state, updated(action.myProfile, state.monprofil)), error: ''}
    case MyProfileActionsTypes.UPDATE_PHONE_NUMBER:
      return {...state, monprofil: new Utilisateur({...state.monprofil, phoneNumber: action.phoneNumber})}
    case MyProfileActionsTypes.RESET_MYPROFILE:
      return initialMonProfilPageState
    default:
      return state
  }
}

/**
 * The action types to follow, and the state to start from. Without `clear`, the slice has no
 * action of its own that resets it.
 */
interface ChangeRequest {
  initial: ChangeState
  attempt: string
  success: string
  failure: string
  clear?: string
}

interface ChangeState {
  isFetching: boolean
  success: boolean
  error: string
}

export const initialUpdateProfilState: ChangeState = {isFetching: false, success: false, error: ''}
/**
 * A copy gives the slice an initial object of its own, equal to the others but not identical.
 */
export const initialUpdateAvatarState: ChangeState = {...initialUpdateProfilState}
export const initialSetDefaultPictureProfilState: ChangeState = {...initialUpdateProfilState}

/** A change that stores only its outcome. `success` is kept until the slice is cleared, even after a later failure. */
function changeSlice(request: ChangeRequest): Slice<ChangeState> {
  const follow = requestSlice({...request, resultIn: 'success'})
  return (state, action) => {
    const next = follow(state, action)
    // The success action may carry a whole reply, such as the updated profile, so the plain flag
    // is written over whatever `follow` stored.
    return action.type === request.success ? {...next, success: true} : next
  }
}

/** Keeps `isFetching` after a failure: the screens of these slices react to the error, and then reset the slice. */
const fetchingAfter =
  <State extends {isFetching: boolean}>(failure: string, follow: Slice<State>): Slice<State> =>
  (state, action: AnyAction) => {
    const next = follow(state, action)
    // The flag is taken from the state before the failure: true after an attempt, false if none
    // was made. With no earlier state there is nothing to restore, and `next` is used as it is.
    return action.type === failure && state ? {...next, isFetching: state.isFetching} : next
  }

/**
 * Not wrapped in `fetchingAfter`, so here a failure does end the loading.
 */
export const UpdateProfilReducer = changeSlice({
  initial: initialUpdateProfilState,
  attempt: MyProfileActionsTypes.UPDATE_PROFILE_ATTEMPT,
  success: MyProfileActionsTypes.UPDATE_PROFILE_SUCCESS,
  failure: MyProfileActionsTypes.UPDATE_PROFILE_FAIL,
  clear: MyProfileActionsTypes.CLEAR_STATE_UPDATE_PROFILE,
})

/**
 * The failure type is given twice and has to be the same in both places, or the wrapper would not
 * recognise the failure that the inner slice stores.
 */
export const UpdateAvatarReducer = fetchingAfter(
  MyProfileActionsTypes.UPDATE_AVATAR_FAIL,
  changeSlice({
    initial: initialUpdateAvatarState,
    attempt: MyProfileActionsTypes.UPDATE_AVATAR_ATTEMPT,
    success: MyProfileActionsTypes.UPDATE_AVATAR_SUCCESS,
    failure: MyProfileActionsTypes.UPDATE_AVATAR_FAIL,
  }),
)

export const SetDefaultPictureProfilReducer = fetchingAfter(
  PictureActionsTypes.SET_DEFAULT_PICTURE_FAIL,
  changeSlice({
    initial: initialSetDefaultPictureProfilState,
    attempt: PictureActionsTypes.SET_DEFAULT_PICTURE_ATTEMPT,
    success: PictureActionsTypes.SET_DEFAULT_PICTURE_SUCCESS,
    failure: PictureActionsTypes.SET_DEFAULT_PICTURE_FAIL,
    clear: PictureActionsTypes.RESET_SET_DEFAULT_PICTURE_STATE,
  }),
)

/** `data` is the id of the deleted photo. */
export const DeletePictureProfilReducer = fetchingAfter(
  PictureActionsTypes.DELETE_PICTURE_FAIL,
  requestSlice<RequestState<number>>({
    attempt: PictureActionsTypes.DELETE_PICTURE_ATTEMPT,
    success: PictureActionsTypes.DELETE_PICTURE_SUCCESS,
    failure: PictureActionsTypes.DELETE_PICTURE_FAIL,
    clear: PictureActionsTypes.RESET_DELETE_PICTURE_STATE,
  }),
)

export const SendMailValidationReducer = fetchingAfter(
  MyProfileActionsTypes.SEND_MAIL_VALIDATION_FAIL,
  requestSlice({
    attempt: MyProfileActionsTypes.SEND_MAIL_VALIDATION_ATTEMPT,
    success: MyProfileActionsTypes.SEND_MAIL_VALIDATION_SUCCESS,
    failure: MyProfileActionsTypes.SEND_MAIL_VALIDATION_FAIL,
  }),
)

/**
 * Handles the attempt and the failure. The success is caught before it gets here, so the reply
 * never reaches this slice.
 */
const firstname = requestSlice({
  attempt: MyProfileActionsTypes.UPDATE_FIRSTNAME_ATTEMPT,
  success: MyProfileActionsTypes.UPDATE_FIRSTNAME_SUCCESS,
  failure: MyProfileActionsTypes.UPDATE_FIRSTNAME_FAIL,
})

// The reply is not stored: nothing clears it, and a screen that is opened later would take it for its own.
export const UpdateFirstnameReducer = (state: RequestState = initialRequestApiState, action: Action): RequestState =>
  action.type === MyProfileActionsTypes.UPDATE_FIRSTNAME_SUCCESS
    ? {...state, isFetching: false, error: ''}
    : firstname(state, action)

type UploadState = Omit<RequestState<boolean>, 'success'> & {success: boolean | ''}

const upload = requestSlice<UploadState>({
  attempt: PictureActionsTypes.UPLOAD_PICTURES_ATTEMPT,
  success: PictureActionsTypes.UPLOAD_PICTURES_SUCCESS,
  failure: PictureActionsTypes.UPLOAD_PICTURES_FAIL,
  clear: PictureActionsTypes.CLEAR_UPLOAD_PICTURES,
})

/** The outcome of an upload is in `data` and `error`, never in `success`. */
export function UploadPictureProfilReducer(state: UploadState | undefined, action: Action): UploadState {
  const next = upload(state, action)
  // A failure also takes over the `success` value that its action carries.
  return action.type === PictureActionsTypes.UPLOAD_PICTURES_FAIL ? {...next, success: action.success} : next
}

export function EmailValidationPopupReducer(state = initialEmailValidationPopupState, action: Action) {
  switch (action.type) {
    case MyProfileActionsTypes.OPEN_EMAIL_VALIDATION_POPUP:
      return {open: true, content: action.content}
    case MyProfileActionsTypes.CLOSE_EMAIL_VALIDATION_POPUP:
      // The content goes away with the popup, so an old text cannot show up again.
      return initialEmailValidationPopupState
    default:
      return state
  }
}

export function VerifyPhonePopupReducer(state = initialVerifyPhonePopupState, action: Action) {
  switch (action.type) {
    case MyProfileActionsTypes.OPEN_VERIFY_PHONE_POPUP:
      // `isUpdate` is set anew at each opening and does not depend on how the popup was last used.
      return {open: true, isUpdate: action.isUpdate}
    case MyProfileActionsTypes.CLOSE_VERIFY_PHONE_POPUP:
      return initialVerifyPhonePopupState
    default:
      return state
  }
}

export const ContactServicePopupReducer = popupSlice({
  opens: [MyProfileActionsTypes.OPEN_CONTACT_SERVICE_POPUP],
  closes: [MyProfileActionsTypes.CLOSE_CONTACT_SERVICE_POPUP],
})

export const OAuthVerificationPopupReducer = popupSlice({
  opens: [MyProfileActionsTypes.OPEN_OAUTH_VERIFICATION_POPUP],
  closes: [MyProfileActionsTypes.CLOSE_OAUTH_VERIFICATION_POPUP],
})

/**
 * The keys are the names by which the state is read, as in `stateAfter(...).monprofil`, so
 * renaming one changes the shape of the store.
 */
export const myProfileReducers = {
  showGallery: GalleryReducer,
  listProfilQuestion: ListProfilQuestionReducer,
  postProfilAnswer: PostProfilAnswerReducer,
  monprofil: MonProfilReducer,
  updatedProfil: UpdateProfilReducer,
  uploadProfilPicture: UploadPictureProfilReducer,
  updateAvatar: UpdateAvatarReducer,
  deletedPicture: DeletePictureProfilReducer,
  sentValidateEmail: SendMailValidationReducer,
  updatedFirstname: UpdateFirstnameReducer,
  setDefaultProfilPicture: SetDefaultPictureProfilReducer,
  emailValidationPopup: EmailValidationPopupReducer,
  verifyPhonePopup: VerifyPhonePopupReducer,
  contactServicePopup: ContactServicePopupReducer,
  oAuthVerificationPopup: OAuthVerificationPopupReducer,
}
