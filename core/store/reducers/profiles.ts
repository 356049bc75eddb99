/*
 * Keeps what the profile screens load: a member with photos and similar members, the preloaded
 * next member, reports, translated summaries and the accounts known to be closed. `ProfilReducer`
 * is written by hand because several requests share its state, each with its own flag. The simple
 * request cycles are built by `requestSlice`, and the translation wraps such a slice to add one
 * field. The reducers are joined under their state keys in `profilesReducers`.
 */
import {type Picture, Utilisateur} from '#/core/model/member'
import {PictureActionsTypes} from '#/core/store/actions/myProfile'
import {type AbuseReport, BioTranslationActionTypes, ProfilActionsTypes} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'

/**
 * `typeof import` is a type query, so it loads nothing at run time. The union lets the switches
 * below narrow `action` to the fields of each case.
 */
type Action =
  ActionsOf<typeof import('#/core/store/actions/myProfile')> | ActionsOf<typeof import('#/core/store/actions/profiles')>

/**
 * Every request has a flag of its own, so that the end of one doesn't hide that another is still
 * running.
 */
interface ProfilState {
  isFetching: boolean
  isFetchingSimilars: boolean
  isFetchingSmile: boolean
  isFetchingMedias: boolean
  /** The member that was loaded last, by any screen: compare the `uuid` before showing it. */
  profil: Utilisateur
  similars: Utilisateur[]
  photos: Picture[]
  /** The error of the last profile. Photos that fail to load don't set it. */
  error: string
  smileData: unknown
}

/**
 * A reset returns this same object, so it must not be changed in place.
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
      // The previous member and the last error stay in the state until the answer arrives.
      return {...state, isFetching: true}
    case ProfilActionsTypes.GET_PROFIL_SUCCESS:
      return {...state, profil: action.profil, isFetching: false, error: ''}
    case ProfilActionsTypes.GET_PROFIL_FAIL:
      // `profil` isn't touched, so after a failure it still holds the member loaded before.
      return {...state, error: action.error, isFetching: false}
    case PictureActionsTypes.GET_PICTURES_ATTEMPT:
      // The photos in the store belong to the previous member. They must not be shown with this one.
      return {...state, photos: [], isFetchingMedias: true}
    case PictureActionsTypes.GET_PICTURES_SUCCESS:
      // Only the photos and their flag change here, so an `error` of the profile request survives.
      return {...state, photos: action.pictures, isFetchingMedias: false}
    case PictureActionsTypes.GET_PICTURES_FAIL:
      // The error in the action is dropped. The photos stay as the attempt left them, which is an
      // empty list.
      return {...state, isFetchingMedias: false}
    case ProfilActionsTypes.GET_PROFIL_SIMILARS_ATTEMPT:
      // The flag comes from the action, so an attempt can also be sent with false.
      return {...state, isFetchingSimilars: action.isFetchingSimilars}
    case ProfilActionsTypes.GET_PROFIL_SIMILARS_SUCCESS:
      return {...state, similars: action.similars, isFetchingSimilars: false}
    case ProfilActionsTypes.GET_PROFIL_SIMILARS_FAIL:
      // Similar members from an earlier answer stay in the list.
      return {...state, isFetchingSimilars: false}
    case ProfilActionsTypes.RESET_PROFILE:
      return initialProfilPageState
    default:
      return state
  }
}

/** The next member of the list, including the photos. */
export const PreloadProfileReducer = requestSlice<RequestState<Utilisateur>>({
  attempt: ProfilActionsTypes.PRELOAD_PROFILE_ATTEMPT,
  success: ProfilActionsTypes.PRELOAD_PROFILE_SUCCESS,
  failure: ProfilActionsTypes.PRELOAD_PROFILE_FAIL,
  clear: ProfilActionsTypes.CLEAR_PRELOAD_PROFILE,
})

/** The report itself is returned in `data.params`. */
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

interface BioTranslationState extends RequestState<{translation?: string}> {
  /** The member whose summary was translated. */
  uuid: number | null
}

/**
 * `uuid` has to be part of `initial`, because the default state of a request slice has no such
 * field.
 */
const translation = requestSlice<BioTranslationState>({
  initial: {...initialRequestApiState, uuid: null},
  attempt: BioTranslationActionTypes.GET_BIO_TRANSLATION_ATTEMPT,
  success: BioTranslationActionTypes.GET_BIO_TRANSLATION_SUCCESS,
  failure: BioTranslationActionTypes.GET_BIO_TRANSLATION_FAIL,
})

export function BioTranslationReducer(state: BioTranslationState | undefined, action: Action): BioTranslationState {
  const next = translation(state, action)
  // The slice handles the request first, then a success adds whose summary it was. For other
  // actions its result is passed on as it is.
  return action.type === BioTranslationActionTypes.GET_BIO_TRANSLATION_SUCCESS ? {...next, uuid: action.uuid} : next
}

/**
 * One shared array serves as the default, so the state is the same object until an account is
 * added.
 */
const nobody: readonly number[] = []

/** Members whose account was closed when the service was last asked. They may open it again, and write. */
function ClosedAccountsReducer(state = nobody, action: Action) {
  switch (action.type) {
    case ProfilActionsTypes.PROFIL_IS_GONE:
      // A known number returns the same array, so nothing looks changed. With [5], a second 5
      // gives back that array, while 7 gives a new one, [5, 7].
      return state.includes(action.uuid) ? state : [...state, action.uuid]
    case ProfilActionsTypes.PROFIL_IS_BACK:
      // Since a number is added once at most, this removes the whole trace of the account. A
      // number that isn't listed leaves the contents as they were.
      return state.filter(uuid => uuid !== action.uuid)
    default:
      return state
  }
}

/**
 * The keys are the names of the slices in the state, which the tests read as `profil` and
 * `reportedUser`. Renaming one moves its slice.
 */
export const profilesReducers = {
  closedAccounts: ClosedAccountsReducer,
  profil: ProfilReducer,
  preloadProfile: PreloadProfileReducer,
  reportedUser: ReportProfilReducer,
  reportProfileContent: ReportProfileContentReducer,
  bioTranslation: BioTranslationReducer,
}
