/*
 * Holds the state of four app-wide requests: maintenance, rating, install referrer and app
 * version. The first three are built by `requestSlice` from their action types, while the version
 * has its own reducer because it also records whether a request was made. All four are marked to
 * survive a logout, as they describe the app and not the member.
 */
import {APP_VERSION} from '#/core/config/endpoints'
import {GetAppVersionActionsTypes, MaintenanaceActionsTypes} from '#/core/store/actions/appVersion'
import type {ActionsOf} from '#/core/store/actionsOf'
import {keptAtLogout} from '#/core/store/keptAtLogout'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/appVersion')>

export const CheckMaintenanceReducer = requestSlice({
  initial: {isFetching: false, data: null as unknown, error: ''},
  attempt: MaintenanaceActionsTypes.MAINTENANCE_ATTEMPT,
  success: MaintenanaceActionsTypes.MAINTENANCE_SUCCESS,
  failure: MaintenanaceActionsTypes.MAINTENANCE_FAIL,
  clear: MaintenanaceActionsTypes.CLEAR_MAINTENANCE,
})

export const RequestAppRatingReducer = requestSlice({
  attempt: GetAppVersionActionsTypes.REQUEST_APP_RATING_ATTEMPT,
  success: GetAppVersionActionsTypes.REQUEST_APP_RATING_SUCCESS,
  failure: GetAppVersionActionsTypes.REQUEST_APP_RATING_FAIL,
  successKeepsError: true,
})

export const PushAppReferrerReducer = requestSlice({
  attempt: GetAppVersionActionsTypes.PUSH_APP_REFERRER_ATTEMPT,
  success: GetAppVersionActionsTypes.PUSH_APP_REFERRER_SUCCESS,
  failure: GetAppVersionActionsTypes.PUSH_APP_REFERRER_FAIL,
  successKeepsError: true,
})

/**
 * `data` starts with the app's built-in version, so readers find a version before any reply.
 */
const initialAppVersionState = {
  isFetching: false,
  /** Whether the version was requested since the app started. */
  hasCallInASession: false,
  data: {version: APP_VERSION.RESPONSIVE as string, isSync: true},
  error: '',
}

export function appVersionReducer(state = initialAppVersionState, action: Action) {
  switch (action.type) {
    case GetAppVersionActionsTypes.GET_APP_VERSION_ATTEMPT:
      // The flag is set at the attempt, not at the success, so a second caller can see that a
      // request is already under way.
      return {...state, isFetching: true, hasCallInASession: true}
    case GetAppVersionActionsTypes.GET_APP_VERSION_SUCCESS:
      // Replaces `data` as a whole, so the reply must bring both `version` and `isSync`. The
      // session flag stays true.
      return {...state, data: action.data, isFetching: false, error: ''}
    case GetAppVersionActionsTypes.GET_APP_VERSION_FAIL:
      // Clears the flag so that the version can be requested again, and keeps the last known
      // `data`.
      return {...state, error: action.error, isFetching: false, hasCallInASession: false}
    default:
      return state
  }
}

/**
 * `keptAtLogout` remembers the function itself, so these same functions must reach the code that
 * asks `isKeptAtLogout`. A wrapper around one wouldn't be recognised.
 */
export const appVersionReducers = {
  checkMaintenance: keptAtLogout(CheckMaintenanceReducer),
  appVersion: keptAtLogout(appVersionReducer),
  appRating: keptAtLogout(RequestAppRatingReducer),
  appReferrer: keptAtLogout(PushAppReferrerReducer),
}
