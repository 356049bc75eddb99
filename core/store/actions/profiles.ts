/*
 * Defines the actions for opening, preloading and reporting members' profiles, for finding similar
 * members and for translating a bio. Nothing is requested or stored here; the functions only turn
 * their arguments into typed objects. The usual path is a request action, an attempt action, then
 * success or failure. Beside it stand notices about one member, such as a closed account or a
 * changed photo, which carry the `uuid` so that any list holding that member can react. Many
 * outcomes carry no `uuid`, and a handler then has to know from the request whom they are about.
 */
import type {SimilarCriteria, Utilisateur} from '#/core/model/member'

/**
 * Handlers compare these strings at runtime, so a value must stay unique across all the action
 * tables of the store, not just in this one. Two equal values would reach the same handlers.
 */
export const ProfilActionsTypes = {
  GET_PROFIL: 'GET_PROFIL',
  GET_PROFIL_ATTEMPT: 'GET_PROFIL_ATTEMPT',
  GET_PROFIL_SUCCESS: 'GET_PROFIL_SUCCESS',
  GET_PROFIL_FAIL: 'GET_PROFIL_FAIL',
  PROFIL_IS_GONE: 'PROFIL_IS_GONE',
  PROFIL_MAY_BE_BACK: 'PROFIL_MAY_BE_BACK',
  PROFIL_IS_BACK: 'PROFIL_IS_BACK',
  PROFIL_PHOTO_CHANGED: 'PROFIL_PHOTO_CHANGED',
  RESET_PROFILE: 'RESET_PROFILE',
  GET_PROFIL_SIMILARS: 'GET_PROFIL_SIMILARS',
  GET_PROFIL_SIMILARS_ATTEMPT: 'GET_PROFIL_SIMILARS_ATTEMPT',
  GET_PROFIL_SIMILARS_SUCCESS: 'GET_PROFIL_SIMILARS_SUCCESS',
  GET_PROFIL_SIMILARS_FAIL: 'GET_PROFIL_SIMILARS_FAIL',
  REPORT_PROFIL: 'REPORT_PROFIL',
  REPORT_PROFIL_ATTEMPT: 'REPORT_PROFIL_ATTEMPT',
  REPORT_PROFIL_SUCCESS: 'REPORT_PROFIL_SUCCESS',
  REPORT_PROFIL_FAIL: 'REPORT_PROFIL_FAIL',
  REQUEST_CONTACT: 'REQUEST_CONTACT',
  REQUEST_CONTACT_ATTEMPT: 'REQUEST_CONTACT_ATTEMPT',
  REQUEST_CONTACT_SUCCESS: 'REQUEST_CONTACT_SUCCESS',
  REQUEST_CONTACT_FAIL: 'REQUEST_CONTACT_FAIL',
  CLEAR_REQUEST_CONTACT: 'CLEAR_REQUEST_CONTACT',
  GET_LIST_PROFILE_QUESTION: 'GET_LIST_PROFILE_QUESTION',
  GET_LIST_PROFILE_QUESTION_ANSWER_ATTEMPT: 'GET_LIST_PROFILE_QUESTION_ANSWER_ATTEMPT',
  GET_LIST_PROFILE_QUESTION_ANSWER_SUCCESS: 'GET_LIST_PROFILE_QUESTION_ANSWER_SUCCESS',
  GET_LIST_PROFILE_QUESTION_ANSWER_FAIL: 'GET_LIST_PROFILE_QUESTION_ANSWER_FAIL',
  CLEAR_GET_LIST_PROFILE_QUESTION_ANSWER: 'CLEAR_GET_LIST_PROFILE_QUESTION_ANSWER',
  POST_PROFILE_ANSWER: 'POST_PROFILE_ANSWER',
  POST_PROFILE_ANSWER_ATTEMPT: 'POST_PROFILE_ANSWER_ATTEMPT',
  POST_PROFILE_ANSWER_SUCCESS: 'POST_PROFILE_ANSWER_SUCCESS',
  POST_PROFILE_ANSWER_FAIL: 'POST_PROFILE_ANSWER_FAIL',
  CLEAR_POST_PROFILE_ANSWER: 'CLEAR_POST_PROFILE_ANSWER',
  SEND_PROFILE_REACTION: 'SEND_PROFILE_REACTION',
  SEND_PROFILE_REACTION_ATTEMPT: 'SEND_PROFILE_REACTION_ATTEMPT',
  SEND_PROFILE_REACTION_SUCCESS: 'SEND_PROFILE_REACTION_SUCCESS',
  SEND_PROFILE_REACTION_FAIL: 'SEND_PROFILE_REACTION_FAIL',
  LIKE_PROFILE: 'LIKE_PROFILE',
  LIKE_PROFILE_ATTEMPT: 'LIKE_PROFILE_ATTEMPT',
  LIKE_PROFILE_SUCCESS: 'LIKE_PROFILE_SUCCESS',
  LIKE_PROFILE_FAIL: 'LIKE_PROFILE_FAIL',
  CLEAR_LIKE_PROFILE: 'CLEAR_LIKE_PROFILE',
  PRELOAD_PROFILE: 'PRELOAD_PROFILE',
  PRELOAD_PROFILE_ATTEMPT: 'PRELOAD_PROFILE_ATTEMPT',
  PRELOAD_PROFILE_SUCCESS: 'PRELOAD_PROFILE_SUCCESS',
  PRELOAD_PROFILE_FAIL: 'PRELOAD_PROFILE_FAIL',
  CLEAR_PRELOAD_PROFILE: 'CLEAR_PRELOAD_PROFILE',
  REPORT_PROFILE_CONTENT: 'REPORT_PROFILE_CONTENT',
  REPORT_PROFILE_CONTENT_ATTEMPT: 'REPORT_PROFILE_CONTENT_ATTEMPT',
  REPORT_PROFILE_CONTENT_SUCCESS: 'REPORT_PROFILE_CONTENT_SUCCESS',
  REPORT_PROFILE_CONTENT_FAIL: 'REPORT_PROFILE_CONTENT_FAIL',
  SEND_SUPER_INVITATION: 'SEND_SUPER_INVITATION',
  SEND_SUPER_INVITATION_ATTEMPT: 'SEND_SUPER_INVITATION_ATTEMPT',
  SEND_SUPER_INVITATION_SUCCESS: 'SEND_SUPER_INVITATION_SUCCESS',
  SEND_SUPER_INVITATION_FAIL: 'SEND_SUPER_INVITATION_FAIL',
} as const

/** `source` is the list that the member was found in, here and elsewhere. */
export interface ProfileRequest {
  /**
   * A number despite its name, here and in the other actions about a member. An id that comes as
   * text has to be converted first, or a strict comparison with it fails.
   */
  uuid: number
  /** The member was skipped before, and is opened again. */
  isBack?: boolean
  source?: string
  /** Not counted as a visit: the profile is preloaded or reloaded. */
  preload?: boolean
}

/**
 * The request stays whole under `payload`, so a handler reads `action.payload.uuid`.
 * `preloadProfile` puts its fields on the action itself, where it is `action.uuid`.
 */
export const getProfil = (payload: ProfileRequest) => ({type: ProfilActionsTypes.GET_PROFIL, payload}) as const
export const getProfilAttempt = (isFetching: boolean) =>
  ({type: ProfilActionsTypes.GET_PROFIL_ATTEMPT, isFetching}) as const
export const getProfilSuccess = (profil: Utilisateur) =>
  ({type: ProfilActionsTypes.GET_PROFIL_SUCCESS, profil}) as const
/**
 * Doesn't say which profile failed. If the reason is that the member no longer exists,
 * `profilIsGone` is the action that names the member.
 */
export const getProfilError = (error: string) => ({type: ProfilActionsTypes.GET_PROFIL_FAIL, error}) as const
/** The service has no such member any more. */
export const profilIsGone = (uuid: number) => ({type: ProfilActionsTypes.PROFIL_IS_GONE, uuid}) as const
/** A list or a banner is about a member whose account was closed. */
export const profilMayBeBack = (uuid: number) => ({type: ProfilActionsTypes.PROFIL_MAY_BE_BACK, uuid}) as const
/** The service has the member again. */
export const profilIsBack = (uuid: number) => ({type: ProfilActionsTypes.PROFIL_IS_BACK, uuid}) as const
/**
 * The member has changed, revealed or hidden the photo. `thumbnail` is empty if there is none any more. The large photo
 * isn't known yet, and the old one may be hidden now.
 */
export const profilPhotoChanged = (uuid: number, thumbnail: string) =>
  ({type: ProfilActionsTypes.PROFIL_PHOTO_CHANGED, uuid, photo: {thumbnail, primaryPhoto: undefined}}) as const
export const resetProfile = () => ({type: ProfilActionsTypes.RESET_PROFILE}) as const

/**
 * An omitted `source` is still a key of the action: `preloadProfile(12)` gives `uuid: 12` and
 * `source: undefined`. Test the value, not whether the key is there.
 */
export const preloadProfile = (uuid: number, source?: string) =>
  ({type: ProfilActionsTypes.PRELOAD_PROFILE, uuid, source}) as const
/**
 * Takes no flag, unlike `getProfilAttempt`: it can only mark the start, so success, failure or a
 * clearing has to end the loading state.
 */
export const preloadProfileAttempt = () => ({type: ProfilActionsTypes.PRELOAD_PROFILE_ATTEMPT}) as const
/** The data includes the member's photos. */
export const preloadProfileSuccess = (data: Utilisateur) =>
  ({type: ProfilActionsTypes.PRELOAD_PROFILE_SUCCESS, data}) as const
export const preloadProfileError = (error: string) => ({type: ProfilActionsTypes.PRELOAD_PROFILE_FAIL, error}) as const
export const clearPreloadProfile = () => ({type: ProfilActionsTypes.CLEAR_PRELOAD_PROFILE}) as const

export const getProfilSimilars = (criteria: SimilarCriteria) =>
  ({type: ProfilActionsTypes.GET_PROFIL_SIMILARS, criteria}) as const
/**
 * The field isn't called `isFetching` as in `getProfilAttempt`. With separate names, both flags
 * can lie side by side in one state object, and loading similar members doesn't make the profile
 * itself look as if it were loading.
 */
export const getProfilSimilarsAttempt = (isFetchingSimilars: boolean) =>
  ({type: ProfilActionsTypes.GET_PROFIL_SIMILARS_ATTEMPT, isFetchingSimilars}) as const
export const getProfilSimilarsSuccess = (similars: Utilisateur[]) =>
  ({type: ProfilActionsTypes.GET_PROFIL_SIMILARS_SUCCESS, similars}) as const
/**
 * `errorSimilars` is kept apart from the `error` of the profile for the same reason: a failed
 * search for similar members need not hide a profile that was loaded.
 */
export const getProfilSimilarsError = (errorSimilars: string) =>
  ({type: ProfilActionsTypes.GET_PROFIL_SIMILARS_FAIL, errorSimilars}) as const

/**
 * All fields are required, so a caller who doesn't want to block the member has to say so with 0.
 */
export interface AbuseReport {
  /** The id of the reason. */
  type: number
  description: string
  /** 1 also blocks the member. */
  blacklist: 0 | 1
  /** The reported member. */
  to: number
}

export const reportProfil = (params: AbuseReport) => ({type: ProfilActionsTypes.REPORT_PROFIL, params}) as const
export const reportProfilAttempt = (isFetching: boolean) =>
  ({type: ProfilActionsTypes.REPORT_PROFIL_ATTEMPT, isFetching}) as const
/**
 * The report comes back with the outcome, because `message` alone says nothing about whom it
 * concerns. With `blacklist: 1` and `to: 42`, a handler can tell that member 42 was blocked as
 * well, without having kept the request.
 */
export const reportProfilSuccess = (data: {message?: string; params: AbuseReport}) =>
  ({type: ProfilActionsTypes.REPORT_PROFIL_SUCCESS, data}) as const
export const reportProfilError = (error: string) => ({type: ProfilActionsTypes.REPORT_PROFIL_FAIL, error}) as const

/** `questionId` is the question whose answer is reported. */
export const reportProfileContent = (uuid: number, questionId: number) =>
  ({type: ProfilActionsTypes.REPORT_PROFILE_CONTENT, uuid, questionId}) as const
export const reportProfileContentAttempt = () => ({type: ProfilActionsTypes.REPORT_PROFILE_CONTENT_ATTEMPT}) as const
/**
 * `data` is `unknown`, so it must be narrowed before any field is read. Neither the member nor the
 * question is repeated here.
 */
export const reportProfileContentSuccess = (data: unknown) =>
  ({type: ProfilActionsTypes.REPORT_PROFILE_CONTENT_SUCCESS, data}) as const
export const reportProfileContentFail = (error: string) =>
  ({type: ProfilActionsTypes.REPORT_PROFILE_CONTENT_FAIL, error}) as const

/**
 * A table of its own, so the types of these actions form a union separate from
 * `ProfilActionsTypes`; a handler for both has to import both.
 */
export const BioTranslationActionTypes = {
  GET_BIO_TRANSLATION: 'GET_BIO_TRANSLATION',
  GET_BIO_TRANSLATION_ATTEMPT: 'GET_BIO_TRANSLATION_ATTEMPT',
  GET_BIO_TRANSLATION_SUCCESS: 'GET_BIO_TRANSLATION_SUCCESS',
  GET_BIO_TRANSLATION_FAIL: 'GET_BIO_TRANSLATION_FAIL',
} as const

/**
 * Sends only the member's id and no text, so the bio to translate has to be found through that id.
 */
export const getBioTranslation = (uuid: number) =>
  ({type: BioTranslationActionTypes.GET_BIO_TRANSLATION, uuid}) as const
export const getBioTranslationAttempt = () => ({type: BioTranslationActionTypes.GET_BIO_TRANSLATION_ATTEMPT}) as const
/**
 * The `uuid` stands beside `data` because the translation doesn't say whose bio it is. If member 5
 * is opened while the answer for member 4 is on its way, the 4 shows that the text doesn't belong
 * on the open profile. `translation` may be missing even on success.
 */
export const getBioTranslationSuccess = (data: {translation?: string}, uuid: number) =>
  ({type: BioTranslationActionTypes.GET_BIO_TRANSLATION_SUCCESS, data, uuid}) as const
/**
 * Has no `uuid`, so unlike a success it can't be matched with a member if several translations
 * were asked for.
 */
export const getBioTranslationFail = (error: string) =>
  ({type: BioTranslationActionTypes.GET_BIO_TRANSLATION_FAIL, error}) as const
