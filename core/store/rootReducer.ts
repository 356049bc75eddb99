/*
 * Joins the reducers of all slices into one and decides when a member's data is dropped. For each
 * action, the state from before it tells whether the member leaves. Then every slice reducer runs,
 * starting from nothing if its data must go, and the results that differ are merged into a new
 * state object. The state's type and the list of slices both derive from the one table of
 * reducers.
 */
import type {Action} from 'redux'
import {
  DeeplinkSigninActionsTypes,
  DeeplinkSigninGoogleAppleActionsTypes,
  type getSigninSuccess,
  SigninActionsTypes,
  UserLogoutActionsTypes,
} from '#/core/store/actions/session'
import {appVersionReducers} from '#/core/store/reducers/appVersion'
import {blockingReducers} from '#/core/store/reducers/blocking'
import {callsReducers} from '#/core/store/reducers/calls'
import {campaignsReducers} from '#/core/store/reducers/campaigns'
import {cardPaymentsReducers} from '#/core/store/reducers/cardPayments'
import {discoveryReducers} from '#/core/store/reducers/discovery'
import {ephemeralPicturesReducers} from '#/core/store/reducers/ephemeralPictures'
import {gifsReducers} from '#/core/store/reducers/gifs'
import {invitationsReducers} from '#/core/store/reducers/invitations'
import {membershipReducers} from '#/core/store/reducers/membership'
import {messagesReducers} from '#/core/store/reducers/messages'
import {myProfileReducers} from '#/core/store/reducers/myProfile'
import {noticesReducers} from '#/core/store/reducers/notices'
import {notificationsReducers} from '#/core/store/reducers/notifications'
import {passwordsReducers} from '#/core/store/reducers/passwords'
import {profilesReducers} from '#/core/store/reducers/profiles'
import {purchasesReducers} from '#/core/store/reducers/purchases'
import {referenceReducers} from '#/core/store/reducers/reference'
import {searchReducers} from '#/core/store/reducers/search'
import {sessionReducers} from '#/core/store/reducers/session'
import {settingsReducers} from '#/core/store/reducers/settings'
import {signUpReducers} from '#/core/store/reducers/signUp'
import {supportReducers} from '#/core/store/reducers/support'
import {verificationReducers} from '#/core/store/reducers/verification'
import {virtualDatesReducers} from '#/core/store/reducers/virtualDates'
import {sameId} from './collections'
import {FormReducer} from './forms'
import {isKeptAtLogout} from './keptAtLogout'

import type {Slice} from './requestSlice'

/**
 * The keys of this table are the keys of the state. If two groups shared a key, the later spread
 * would win.
 */
const reducers = {
  form: FormReducer,
  ...appVersionReducers,
  ...blockingReducers,
  ...callsReducers,
  ...campaignsReducers,
  ...cardPaymentsReducers,
  ...discoveryReducers,
  ...ephemeralPicturesReducers,
  ...gifsReducers,
  ...invitationsReducers,
  ...membershipReducers,
  ...messagesReducers,
  ...myProfileReducers,
  ...noticesReducers,
  ...notificationsReducers,
  ...passwordsReducers,
  ...profilesReducers,
  ...purchasesReducers,
  ...referenceReducers,
  ...searchReducers,
  ...sessionReducers,
  ...settingsReducers,
  ...signUpReducers,
  ...supportReducers,
  ...verificationReducers,
  ...virtualDatesReducers,
}

export type RootState = {readonly [Key in keyof typeof reducers]: ReturnType<(typeof reducers)[Key]>}

/**
 * Listed once at load, since the reducer walks through it for every action. Object.entries types
 * its keys as plain strings, hence the cast.
 */
const slices = Object.entries(reducers) as [keyof RootState, Slice<unknown>][]

const signIns: readonly string[] = [
  SigninActionsTypes.GET_SIGNIN_SUCCESS,
  DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_SUCCESS,
  DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS,
]

/** A link can sign another member in without a logout before it. */
function replacesMember({sharedInfo}: Partial<RootState>, action: Action) {
  // Without a stored uuid there is nobody to replace, so a first sign-in resets nothing.
  if (!signIns.includes(action.type) || !sharedInfo?.uuid) return false
  // With 1001 stored, a sign-in of 1002 gives true and one of 1001 gives false. The cast relies on
  // all three sign-in actions carrying signin.uuid.
  return !sameId(sharedInfo.uuid, (action as ReturnType<typeof getSigninSuccess>).signin.uuid)
}

/**
 * Needs the state from before the action, because the comparison is with the member who was signed
 * in until now.
 */
export const memberLeaves = (state: Partial<RootState>, action: Action) =>
  action.type === UserLogoutActionsTypes.LOGOUT_SUCCESS ||
  action.type === UserLogoutActionsTypes.CLEAR_USER_DATA ||
  replacesMember(state, action)

/**
 * The whole state of the client. An action that no slice handles returns the same state object. When the member signs
 * out, their slices are reset to their initial records.
 */
export function rootReducer(state: Partial<RootState> = {}, action: Action): RootState {
  // Decided once before the loop, so that all slices follow the same verdict.
  const forgets = memberLeaves(state, action)
  const changes: Record<string, unknown> = {}
  let isChanged = false
  for (const [key, reduce] of slices) {
    const held = state[key]
    // With undefined, a slice falls back to its initial record. It still receives the action, so a
    // sign-in that replaces a member can fill the fresh record. The exemption is looked up by the
    // reducer function, not by its key.
    const next = reduce(forgets && !isKeptAtLogout(reduce) ? undefined : held, action)
    // Compares identity, so a slice must return the very object it was given when it has nothing
    // to change.
    if (next === held) continue
    changes[key] = next
    isChanged = true
  }
  // Slices without a change keep their objects. On the first call the state is empty, so each
  // slice's initial record counts as a change and the result is complete.
  return (isChanged ? {...state, ...changes} : state) as RootState
}

/** The initial record of every slice. */
export const initialState = rootReducer(undefined, {type: ''})
