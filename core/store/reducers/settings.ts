/*
 * Keeps the state of requests that change or close an account. Apart from the preferences, each
 * slice is a table for requestSlice. A saved preference reaches two slices:
 * MyProfilePreferenceReducer merges the new values into those that were read, while
 * UpdateRefReducer follows the saving itself.
 */
import type {Preference} from '#/core/model/account'
import {
  type DeletedAccount,
  DeleteMyAccountActionsTypes,
  MyProfilePreferenceActionsTypes,
  type NewEmailReply,
  type StoredLanguage,
  type StoredPreferences,
  SuspendMyAccountActionTypes,
  UnregisterActionsTypes,
  UpdateUserLanguageTypes,
} from '#/core/store/actions/settings'
import type {ActionsOf} from '#/core/store/actionsOf'
import {knownFields} from '#/core/store/collections'
import {initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/settings')>

export const SuspendAccountReducer = requestSlice({
  attempt: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_ATTEMPT,
  success: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_SUCCESS,
  failure: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_FAIL,
  successFlag: true,
})

/**
 * After the error 'expired' and then the success 'removed', data is 'removed' and error is still
 * 'expired'.
 */
export const GetUnregisterReducer = requestSlice({
  attempt: UnregisterActionsTypes.GET_UNREGISTER_ATTEMPT,
  success: UnregisterActionsTypes.GET_UNREGISTER_SUCCESS,
  failure: UnregisterActionsTypes.GET_UNREGISTER_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

/**
 * Shared by the slice and the reducer below, so both start from the same state, typed for
 * preferences.
 */
const initialPreferences: RequestState<Preference> = initialRequestApiState

const preferenceRequest = requestSlice({
  initial: initialPreferences,
  attempt: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ATTEMPT,
  success: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_SUCCESS,
  failure: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ERROR,
})

/** A saved change applies at once, since news that the member has switched off must not be announced any more. */
export function MyProfilePreferenceReducer(state = initialPreferences, action: Action) {
  // Reading is left to the slice. A failed saving isn't in its table, so it is found in
  // updatedReferences and not here.
  if (action.type !== MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS) {
    return preferenceRequest(state, action)
  }
  const stored = action.data.CONTENT?.params
  // A reply without values returns the same state object. Otherwise only the stored keys change:
  // {pushOnlineVisit: false} laid over two preferences that are true leaves pushOnlineMessage
  // true. Spreading null adds nothing, so a change may arrive before the first read.
  return stored ? {...state, data: {...state.data, ...knownFields(stored)}} : state
}

export const UpdateRefReducer = requestSlice<RequestState<StoredPreferences>>({
  attempt: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ATTEMPT,
  success: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS,
  failure: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ERROR,
})

export const UpdateEmailReducer = requestSlice<RequestState<NewEmailReply>>({
  attempt: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ATTEMPT,
  success: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_SUCCESS,
  failure: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ERROR,
  clear: MyProfilePreferenceActionsTypes.CLEAR_POST_NEW_EMAIL_DATA,
})

/**
 * The success flag follows the last request: a refusal after a successful deletion sets it back to
 * false.
 */
export const DeleteAccountReducer = requestSlice<RequestState<DeletedAccount>>({
  attempt: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ATTEMPT,
  success: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_SUCCESS,
  failure: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ERROR,
  successFlag: true,
})

export const UpdateUserLanguageReducer = requestSlice<RequestState<StoredLanguage>>({
  attempt: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_ATTEMPT,
  success: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_SUCCESS,
  failure: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_FAIL,
  clear: UpdateUserLanguageTypes.CLEAR_UPDATE_USER_LANGUAGE,
})

export const settingsReducers = {
  suspendAccount: SuspendAccountReducer,
  unregistered: GetUnregisterReducer,
  preference: MyProfilePreferenceReducer,
  updatedReferences: UpdateRefReducer,
  updatedEmail: UpdateEmailReducer,
  deletedAccount: DeleteAccountReducer,
  updateUserLanguage: UpdateUserLanguageReducer,
}
