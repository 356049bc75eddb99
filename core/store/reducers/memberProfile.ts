/*
 * Reduces the actions around a viewed member to separate state fields: profile with photos and
 * similar members, gallery, like, reaction, reports, questions and translation. `ProfilReducer` is
 * written out by hand, as several loads share its state and have separate loading flags; plain
 * requests are built by `requestSlice` from their action types. Likes and translations wrap such a
 * slice to note which member the reply belongs to. `memberProfileReducers` at the end gives the
 * reducers their names in the store.
 */
import {type Picture, Utilisateur} from '#/core/model/member'
import {
  type AbuseReport,
  BioTranslationActionTypes,
  ProfilActionsTypes,
  type ProfileQuestion,
  type SentInvitation,
} from '../actions/memberProfile'
import {PictureActionsTypes} from '../actions/pictures'
import type {ActionsOf} from '../actionsOf'
import {initialRequestApiState, type RequestState, requestSlice} from '../requestSlice'

/**
 * Both action modules are needed: the profile reducer also answers the photo loads, and the
 * gallery listens to a photo action. The union lets a `case` see the fields of its own action,
 * such as `action.pictures`.
 */
type Action = ActionsOf<typeof import('../actions/memberProfile')> | ActionsOf<typeof import('../actions/pictures')>

interface ProfilState {
  isFetching: boolean
  isFetchingSimilars: boolean
  isFetchingSmile: boolean
  isFetchingMedias: boolean
  /** The member loaded last, whoever asked: compare the `uuid` before you show them. */
  profil: Utilisateur
  similars: Utilisateur[]
  photos: Picture[]
  /** Of the last profile load; photos that don't come are no failure of the profile. */
  error: string
  smileData: unknown
}

/**
 * A reset returns this very object, so it must not be mutated. `profil` holds a `Utilisateur` even
 * before a load, so its presence doesn't tell that a member was loaded.
 */
export const initialProfilPageState: ProfilState = {
  isFetching: false,
  isFetchingSimilars: false,
  isFetchingSmile: false,
  isFetchingMedias: false,
  profil: new Utilisateur(),
  similars: [],
  photos: [],
  error: '',
  smileData: null,
}

export function ProfilReducer(state = initialProfilPageState, action: Action): ProfilState {
  switch (action.type) {
    case ProfilActionsTypes.GET_PROFIL_ATTEMPT:
      // The last member and the last error both stay during the load: after member 2001, `profil`
      // is still 2001 until the next success replaces it.
      return {...state, isFetching: true}
    case ProfilActionsTypes.GET_PROFIL_SUCCESS:
      return {...state, profil: action.profil, isFetching: false, error: ''}
    case ProfilActionsTypes.GET_PROFIL_FAIL:
      // `profil` isn't touched, so after a failure it still holds whoever was loaded before.
      return {...state, error: action.error, isFetching: false}
    case PictureActionsTypes.GET_PICTURES_ATTEMPT:
      // The photos held are those of the member before: nobody may be shown with another's face.
      return {...state, photos: [], isFetchingMedias: true}
    case PictureActionsTypes.GET_PICTURES_SUCCESS:
      return {...state, photos: action.pictures, isFetchingMedias: false}
    case PictureActionsTypes.GET_PICTURES_FAIL:
      // Nothing to take back here: the attempt has emptied `photos` already.
      return {...state, isFetchingMedias: false}
    case ProfilActionsTypes.GET_PROFIL_SIMILARS_ATTEMPT:
      // The flag is taken from the action, where the two attempts above set `true` themselves. The
      // old list stays until a success replaces it.
      return {...state, isFetchingSimilars: action.isFetchingSimilars}
    case ProfilActionsTypes.GET_PROFIL_SIMILARS_SUCCESS:
      return {...state, similars: action.similars, isFetchingSimilars: false}
    case ProfilActionsTypes.GET_PROFIL_SIMILARS_FAIL:
      return {...state, isFetchingSimilars: false}
    case ProfilActionsTypes.RESET_PROFILE:
      return initialProfilPageState
    default:
      return state
  }
}

/** The next member of the list, with photos. */
export const PreloadProfileReducer = requestSlice<RequestState<Utilisateur>>({
  attempt: ProfilActionsTypes.PRELOAD_PROFILE_ATTEMPT,
  success: ProfilActionsTypes.PRELOAD_PROFILE_SUCCESS,
  failure: ProfilActionsTypes.PRELOAD_PROFILE_FAIL,
  clear: ProfilActionsTypes.CLEAR_PRELOAD_PROFILE,
})

export const initialGalleryState = {open: false, initialPictureIndex: 0}

/**
 * Opening and closing are the same action, and both write the index. The reducer doesn't reset it
 * by itself: after (true, 3) it takes (false, 0) to get back to the first photo.
 */
export const GalleryReducer = (state = initialGalleryState, action: Action) =>
  action.type === PictureActionsTypes.SHOW_GALLERY
    ? {...state, open: action.open, initialPictureIndex: action.initialPictureIndex}
    : state

interface LikeProfileState {
  isFetching: boolean
  data: SentInvitation | null
  error: string
  success: boolean
  /** Who was liked. */
  uuid: number | null
}

export const initialLikeProfileState: LikeProfileState = {
  isFetching: false,
  data: null,
  error: '',
  success: false,
  uuid: null,
}

const like = requestSlice({
  initial: initialLikeProfileState,
  attempt: ProfilActionsTypes.LIKE_PROFILE_ATTEMPT,
  success: ProfilActionsTypes.LIKE_PROFILE_SUCCESS,
  failure: ProfilActionsTypes.LIKE_PROFILE_FAIL,
  clear: ProfilActionsTypes.CLEAR_LIKE_PROFILE,
  successFlag: true,
})

/**
 * The slice handles the request, and `uuid` is written here on success alone, over the slice's
 * result. For other actions that result is passed on as the same object, so this wrapper causes no
 * change of state of its own.
 */
export function LikeProfileReducer(state: LikeProfileState | undefined, action: Action): LikeProfileState {
  const next = like(state, action)
  return action.type === ProfilActionsTypes.LIKE_PROFILE_SUCCESS ? {...next, uuid: action.uuid} : next
}

/**
 * No `clear` type is given, so no action is set aside for resetting this state.
 */
export const SendProfileReactionReducer = requestSlice({
  attempt: ProfilActionsTypes.SEND_PROFILE_REACTION_ATTEMPT,
  success: ProfilActionsTypes.SEND_PROFILE_REACTION_SUCCESS,
  failure: ProfilActionsTypes.SEND_PROFILE_REACTION_FAIL,
})

/** The report itself comes back in `data.params`. */
export const ReportProfilReducer = requestSlice<RequestState<{message?: string; params: AbuseReport}>>({
  attempt: ProfilActionsTypes.REPORT_PROFIL_ATTEMPT,
  success: ProfilActionsTypes.REPORT_PROFIL_SUCCESS,
  failure: ProfilActionsTypes.REPORT_PROFIL_FAIL,
})

export const ReportProfileContentReducer = requestSlice({
  attempt: ProfilActionsTypes.REPORT_PROFILE_CONTENT_ATTEMPT,
  success: ProfilActionsTypes.REPORT_PROFILE_CONTENT_SUCCESS,
  failure: ProfilActionsTypes.REPORT_PROFILE_CONTENT_FAIL,
})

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

interface BioTranslationState extends RequestState<{translation?: string}> {
  /** Whose summary was translated. */
  uuid: number | null
}

/**
 * `uuid` has to be put beside the common request fields, or it would be undefined instead of null
 * before the first translation.
 */
const translation = requestSlice<BioTranslationState>({
  initial: {...initialRequestApiState, uuid: null},
  attempt: BioTranslationActionTypes.GET_BIO_TRANSLATION_ATTEMPT,
  success: BioTranslationActionTypes.GET_BIO_TRANSLATION_SUCCESS,
  failure: BioTranslationActionTypes.GET_BIO_TRANSLATION_FAIL,
})

export function BioTranslationReducer(state: BioTranslationState | undefined, action: Action): BioTranslationState {
  const next = translation(state, action)
  return action.type === BioTranslationActionTypes.GET_BIO_TRANSLATION_SUCCESS ? {...next, uuid: action.uuid} : next
}

/**
 * The keys are the field names in the store, and some differ from their reducer: `reportedUser` is
 * filled by `ReportProfilReducer`, and `showGallery` holds an object with `open`, not a boolean.
 * Renaming a key moves the state that readers look up.
 */
export const memberProfileReducers = {
  profil: ProfilReducer,
  preloadProfile: PreloadProfileReducer,
  showGallery: GalleryReducer,
  likeProfile: LikeProfileReducer,
  sendProfileReaction: SendProfileReactionReducer,
  reportedUser: ReportProfilReducer,
  reportProfileContent: ReportProfileContentReducer,
  listProfilQuestion: ListProfilQuestionReducer,
  postProfilAnswer: PostProfilAnswerReducer,
  bioTranslation: BioTranslationReducer,
}
