import type {Action} from 'redux'
import type {Utilisateur} from '#/core/model/member'
import type {PictureUploadFile} from './pictures'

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
export const getMyProfileSuccess = (myProfile: Utilisateur) =>
  ({type: MyProfileActionsTypes.GET_MYPROFILE_SUCCESS, myProfile}) as const
export const getMyProfileError = (error: string) => ({type: MyProfileActionsTypes.GET_MYPROFILE_FAIL, error}) as const
export const resetMyProfile = () => ({type: MyProfileActionsTypes.RESET_MYPROFILE}) as const
export const updatePhoneNumber = (phoneNumber: string) =>
  ({type: MyProfileActionsTypes.UPDATE_PHONE_NUMBER, phoneNumber}) as const

type Answers = Readonly<Record<string, unknown>>

/** One section at a time: the member's own answers, the wishes for a partner, or switches of the account. */
export type ProfileUpdate =
  {me: Answers} | {you: Answers} | {account: {incognito_enable?: 0 | 1 /** starts a boost */; mise_avant?: 1}}

/** `silent` leaves out the toast that tells how it went. */
/** `onSaved` is put once the service has the change, when the screen that sent it may be gone. */
export const updateMyProfil = (uuid: number, params: ProfileUpdate, silent?: boolean, onSaved?: Action) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE, uuid, params, silent, onSaved}) as const
export const updateMyProfilAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE_ATTEMPT, isFetching}) as const
export const updateMyProfilSuccess = (myProfile: Utilisateur) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE_SUCCESS, myProfile}) as const
export const updateMyProfilError = (error: string) =>
  ({type: MyProfileActionsTypes.UPDATE_PROFILE_FAIL, error}) as const
export const clearStateUpdateMyProfil = () => ({type: MyProfileActionsTypes.CLEAR_STATE_UPDATE_PROFILE}) as const

export const updateMyAvatar = (pictureId: number) => ({type: MyProfileActionsTypes.UPDATE_AVATAR, pictureId}) as const
export const updateMyAvatarAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_AVATAR_ATTEMPT, isFetching}) as const
export const updateMyAvatarSuccess = (success: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_AVATAR_SUCCESS, success}) as const
export const updateMyAvatarError = (error: string) => ({type: MyProfileActionsTypes.UPDATE_AVATAR_FAIL, error}) as const

export const updateFirstname = (firstname: string) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME, firstname}) as const
export const updateFirstnameAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME_ATTEMPT, isFetching}) as const
export const updateFirstnameSuccess = (success: unknown) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME_SUCCESS, success}) as const
export const updateFirstnameError = (error: string) =>
  ({type: MyProfileActionsTypes.UPDATE_FIRSTNAME_FAIL, error}) as const

export const sendMailValidation = () => ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION}) as const
export const sendMailValidationAttempt = (isFetching: boolean) =>
  ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION_ATTEMPT, isFetching}) as const
export const sendMailValidationSuccess = (data: unknown) =>
  ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION_SUCCESS, data}) as const
export const sendMailValidationError = (error: string) =>
  ({type: MyProfileActionsTypes.SEND_MAIL_VALIDATION_FAIL, error}) as const

export const openEmailValidationPopup = (content: string) =>
  ({type: MyProfileActionsTypes.OPEN_EMAIL_VALIDATION_POPUP, content}) as const
export const closeEmailValidationPopup = () => ({type: MyProfileActionsTypes.CLOSE_EMAIL_VALIDATION_POPUP}) as const
/** `isUpdate`: the number was verified before and is to be another one. */
export const openVerifyPhonePopup = (isUpdate = false) =>
  ({type: MyProfileActionsTypes.OPEN_VERIFY_PHONE_POPUP, isUpdate}) as const
export const closeVerifyPhonePopup = () => ({type: MyProfileActionsTypes.CLOSE_VERIFY_PHONE_POPUP}) as const
export const openContactServicePopup = () => ({type: MyProfileActionsTypes.OPEN_CONTACT_SERVICE_POPUP}) as const
export const closeContactServicePopup = () => ({type: MyProfileActionsTypes.CLOSE_CONTACT_SERVICE_POPUP}) as const
export const openOAuthVerificationPopup = () => ({type: MyProfileActionsTypes.OPEN_OAUTH_VERIFICATION_POPUP}) as const
export const closeOAuthVerificationPopup = () => ({type: MyProfileActionsTypes.CLOSE_OAUTH_VERIFICATION_POPUP}) as const

export const LivelessActionsTypes = {
  POST_LIVELESS: 'POST_LIVELESS',
  POST_LIVELESS_ATTEMPT: 'POST_LIVELESS_ATTEMPT',
  POST_LIVELESS_SUCCESS: 'POST_LIVELESS_SUCCESS',
  POST_LIVELESS_FAIL: 'POST_LIVELESS_FAIL',
} as const

/** Proves by a photo of this moment that a face stands behind the profile. */
export const postLiveless = (data: {files: readonly PictureUploadFile[]; isBlink: boolean}) =>
  ({type: LivelessActionsTypes.POST_LIVELESS, data}) as const
export const postLivelessAttempt = (isFetching: boolean) =>
  ({type: LivelessActionsTypes.POST_LIVELESS_ATTEMPT, isFetching}) as const
/** Only a reply with `success` verifies the face. */
export const postLivelessSuccess = (data: {success?: unknown}) =>
  ({type: LivelessActionsTypes.POST_LIVELESS_SUCCESS, data}) as const
export const postLivelessError = (error: string) => ({type: LivelessActionsTypes.POST_LIVELESS_FAIL, error}) as const

/** The profile editor's forms: the member's own answers, and the wishes. They outlive the editor. */
export const PROFILE_FORM = 'EditProfileForm'
export const CRITERIA_FORM = 'EditCriteriaForm'
