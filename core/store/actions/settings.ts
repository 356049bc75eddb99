/*
 * Builds the action objects for the account settings: deleting through an e-mailed link,
 * suspending, deleting, preferences, a new address and the language. Each request has four of
 * them: one that asks, an attempt, a success and a failure. The creators only put their arguments
 * beside a `type`; they send nothing, check nothing and keep no state, so it is up to the
 * dispatching code to report an outcome after the request. Replies travel in `data`, failures as
 * text in `error`.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {Preference} from '#/core/model/account'

/**
 * `as const` keeps every value here a literal type instead of `string`. The creators put that
 * literal in `type`, which lets a `switch` on `action.type` find out which other fields an action
 * has; without it that narrowing is lost.
 */
export const UnregisterActionsTypes = {
  GET_UNREGISTER: 'GET_UNREGISTER',
  GET_UNREGISTER_ATTEMPT: 'GET_UNREGISTER_ATTEMPT',
  GET_UNREGISTER_SUCCESS: 'GET_UNREGISTER_SUCCESS',
  GET_UNREGISTER_FAIL: 'GET_UNREGISTER_FAIL',
} as const

/** Deletes the account that a link in an e-mail belongs to; `secret` is from that link. */
export const getUnregister = (uuid: number | string, secret: string) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER, uuid, secret}) as const
/**
 * The flag is the caller's, so the same action can announce both the start of loading (`true`) and
 * its end (`false`).
 */
export const getUnregisterAttempt = (isFetching: boolean) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER_ATTEMPT, isFetching}) as const
export const getUnregisterSuccess = (data: unknown) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER_SUCCESS, data}) as const
export const getUnregisterError = (error: string) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER_FAIL, error}) as const

export const SuspendMyAccountActionTypes = {
  SUSPEND_MY_ACCOUNT: 'SUSPEND_MY_ACCOUNT',
  SUSPEND_MY_ACCOUNT_ATTEMPT: 'SUSPEND_MY_ACCOUNT_ATTEMPT',
  SUSPEND_MY_ACCOUNT_SUCCESS: 'SUSPEND_MY_ACCOUNT_SUCCESS',
  SUSPEND_MY_ACCOUNT_FAIL: 'SUSPEND_MY_ACCOUNT_FAIL',
} as const

export const suspendMyAccount = () => ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT}) as const
/**
 * No flag here, unlike `getUnregisterAttempt`: this action can only say that the request has
 * begun, so the end has to be read from the success or the failure.
 */
export const suspendMyAccountAttempt = () => ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_ATTEMPT}) as const
export const suspendMyAccountSuccess = (data: unknown) =>
  ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_SUCCESS, data}) as const
/**
 * `error` is text, so a caught `Error` object must be turned into a string first. This constant
 * ends in FAIL, those of the preferences in ERROR; match on the constants, not on a suffix.
 */
export const suspendMyAccountError = (error: string) =>
  ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_FAIL, error}) as const

export const MyProfilePreferenceActionsTypes = {
  GET_MYPROFILEPREFERENCES: 'GET_MYPROFILEPREFERENCES',
  GET_MYPROFILEPREFERENCES_ATTEMPT: 'GET_MYPROFILEPREFERENCES_ATTEMPT',
  GET_MYPROFILEPREFERENCES_SUCCESS: 'GET_MYPROFILEPREFERENCES_SUCCESS',
  GET_MYPROFILEPREFERENCES_ERROR: 'GET_MYPROFILEPREFERENCES_ERROR',
  PUT_MYPROFILEPREFERENCES: 'PUT_MYPROFILEPREFERENCES',
  PUT_MYPROFILEPREFERENCES_ATTEMPT: 'PUT_MYPROFILEPREFERENCES_ATTEMPT',
  PUT_MYPROFILEPREFERENCES_SUCCESS: 'PUT_MYPROFILEPREFERENCES_SUCCESS',
  PUT_MYPROFILEPREFERENCES_ERROR: 'PUT_MYPROFILEPREFERENCES_ERROR',
  POST_NEW_EMAIL: 'POST_NEW_EMAIL',
  POST_NEW_EMAIL_ATTEMPT: 'POST_NEW_EMAIL_ATTEMPT',
  POST_NEW_EMAIL_SUCCESS: 'POST_NEW_EMAIL_SUCCESS',
  POST_NEW_EMAIL_ERROR: 'POST_NEW_EMAIL_ERROR',
  CLEAR_POST_NEW_EMAIL_DATA: 'CLEAR_POST_NEW_EMAIL_DATA',
} as const

export const getMyProfilePreferences = () => ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES}) as const
export const myProfilePreferencesAttempt = (isFetching: boolean) =>
  ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ATTEMPT, isFetching}) as const
export const myProfilePreferencesSuccess = (data: Preference) =>
  ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_SUCCESS, data}) as const
export const myProfilePreferenceError = (error: string) =>
  ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ERROR, error}) as const

/** `params` are the preferences as the service has stored them. */
export interface StoredPreferences extends Confirmation {
  /**
   * Both levels may be absent, so read `data.CONTENT?.params` and be ready for `undefined`; a bare
   * confirmation still fits this type.
   */
  CONTENT?: {params?: Preference}
}

/** All preferences, including the unchanged ones. */
export const putMyProfilePreferences = (data: Preference) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES, data}) as const
export const putMyProfilePreferencesAttempt = (isFetching: boolean) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ATTEMPT, isFetching}) as const
export const putMyProfilePreferencesSuccess = (data: StoredPreferences, success?: unknown) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS, data, success}) as const
/**
 * Carries only the text, not the preferences that were sent. Code that wants to put the old values
 * back must have kept them itself.
 */
export const putMyProfilePreferencesError = (error: string) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ERROR, error}) as const

/** `reason` is "existed" if the address belongs to another account. */
export interface NewEmailReply extends Confirmation {
  /**
   * A taken address is told in the type that the success action carries. POST_NEW_EMAIL_SUCCESS
   * alone therefore doesn't prove that the address was changed; look at `CONTENT?.reason` first.
   * It is a plain `string`, so a misspelt comparison with "existed" still compiles.
   */
  CONTENT?: {reason?: string}
}

export const updateProfileAsPerField = (data: {email: string; password: string}) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL, data}) as const
export const updateProfileAsPerFieldAttempt = (isFetching: boolean) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ATTEMPT, isFetching}) as const
export const updateProfileAsPerFieldSuccess = (data: NewEmailReply, success?: unknown) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_SUCCESS, data, success}) as const
export const updateProfileAsPerFieldError = (error: string) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ERROR, error}) as const
export const clearUpdateProfileAsPerField = () =>
  ({type: MyProfilePreferenceActionsTypes.CLEAR_POST_NEW_EMAIL_DATA}) as const

export const DeleteMyAccountActionsTypes = {
  DELETE_MY_ACCOUNT: 'DELETE_MY_ACCOUNT',
  DELETE_MY_ACCOUNT_ATTEMPT: 'DELETE_MY_ACCOUNT_ATTEMPT',
  DELETE_MY_ACCOUNT_SUCCESS: 'DELETE_MY_ACCOUNT_SUCCESS',
  DELETE_MY_ACCOUNT_ERROR: 'DELETE_MY_ACCOUNT_ERROR',
} as const

/** `security` opens the page where the former member can give a reason. */
export interface DeletedAccount {
  /**
   * Each level is optional: for `{META: {}}`, `data.META?.params?.security` is `undefined`, and
   * then there is nothing to open the reason page with.
   */
  META?: {params?: {result?: unknown; security?: string}}
}

export const deleteMyAccount = (platform?: string) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT, platform}) as const
export const deleteMyAccountAttempt = (isFetching: boolean) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ATTEMPT, isFetching}) as const
export const deleteMyAccountSuccess = (data: DeletedAccount) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_SUCCESS, data}) as const
export const deleteMyAccountError = (error: string) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ERROR, error}) as const

export const UpdateUserLanguageTypes = {
  UPDATE_USER_LANGUAGE: 'UPDATE_USER_LANGUAGE',
  UPDATE_USER_LANGUAGE_ATTEMPT: 'UPDATE_USER_LANGUAGE_ATTEMPT',
  UPDATE_USER_LANGUAGE_SUCCESS: 'UPDATE_USER_LANGUAGE_SUCCESS',
  UPDATE_USER_LANGUAGE_FAIL: 'UPDATE_USER_LANGUAGE_FAIL',
  CLEAR_UPDATE_USER_LANGUAGE: 'CLEAR_UPDATE_USER_LANGUAGE',
} as const

/** With the language that the service now uses for messages to the member. */
export interface StoredLanguage extends Confirmation {
  CONTENT?: {params?: {language_code?: string}}
}

/**
 * The code is passed on as it is. `getRegistration` replaces an empty language with 'en', but
 * nothing here does, so an empty string would stay empty.
 */
export const updateUserLanguage = (language_code: string) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE, language_code}) as const
export const updateUserLanguageAttempt = (isFetching: boolean) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_ATTEMPT, isFetching}) as const
export const updateUserLanguageSuccess = (data: StoredLanguage) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_SUCCESS, data}) as const
export const updateUserLanguageError = (error: string) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_FAIL, error}) as const
export const clearUpdateUserLanguageSuccess = () =>
  ({type: UpdateUserLanguageTypes.CLEAR_UPDATE_USER_LANGUAGE}) as const
