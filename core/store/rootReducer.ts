import type {Action} from 'redux'
import {
  DeeplinkSigninActionsTypes,
  DeeplinkSigninGoogleAppleActionsTypes,
  type getSigninSuccess,
  SigninActionsTypes,
  UserLogoutActionsTypes,
} from './actions/session'
import {sameId} from './collections'
import {FormReducer} from './forms'
import {isKeptAtLogout} from './keptAtLogout'
import {conversationReducers} from './reducers/conversation'
import {conversationExtraReducers} from './reducers/conversationExtras'
import {discoveryReducers} from './reducers/discovery'
import {invitationReducers} from './reducers/invitations'
import {memberProfileReducers} from './reducers/memberProfile'
import {modalReducers} from './reducers/modals'
import {myProfileReducers} from './reducers/myProfile'
import {noticeReducers} from './reducers/notices'
import {notificationReducers} from './reducers/notifications'
import {paymentReducers} from './reducers/payments'
import {purchaseReducers} from './reducers/purchases'
import {referenceReducers} from './reducers/reference'
import {registrationReducers} from './reducers/registration'
import {sessionReducers} from './reducers/session'
import {settingsReducers} from './reducers/settings'
import {statisticReducers} from './reducers/statistics'
import {threadReducers} from './reducers/threads'
import type {Slice} from './requestSlice'

const reducers = {
  form: FormReducer,
  ...noticeReducers,
  ...modalReducers,
  ...referenceReducers,
  ...sessionReducers,
  ...registrationReducers,
  ...myProfileReducers,
  ...memberProfileReducers,
  ...invitationReducers,
  ...discoveryReducers,
  ...notificationReducers,
  ...threadReducers,
  ...conversationReducers,
  ...conversationExtraReducers,
  ...purchaseReducers,
  ...paymentReducers,
  ...settingsReducers,
  ...statisticReducers,
}

export type RootState = {readonly [Key in keyof typeof reducers]: ReturnType<(typeof reducers)[Key]>}

const slices = Object.entries(reducers) as [keyof RootState, Slice<unknown>][]

const signIns: readonly string[] = [
  SigninActionsTypes.GET_SIGNIN_SUCCESS,
  DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_SUCCESS,
  DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS,
]

/** A link can sign another member in without a logout before it. */
function replacesMember({sharedInfo}: Partial<RootState>, action: Action) {
  if (!signIns.includes(action.type) || !sharedInfo?.uuid) return false
  return !sameId(sharedInfo.uuid, (action as ReturnType<typeof getSigninSuccess>).signin.uuid)
}

export const memberLeaves = (state: Partial<RootState>, action: Action) =>
  action.type === UserLogoutActionsTypes.LOGOUT_SUCCESS ||
  action.type === UserLogoutActionsTypes.CLEAR_USER_DATA ||
  replacesMember(state, action)

/**
 * The whole state of the client. An action that no slice knows returns the very state that it was given.
 * When the member leaves, the slices that are theirs take the action as if it were their first.
 */
export function rootReducer(state: Partial<RootState> = {}, action: Action): RootState {
  const forgets = memberLeaves(state, action)
  const changes: Record<string, unknown> = {}
  let isChanged = false
  for (const [key, reduce] of slices) {
    const held = state[key]
    const next = reduce(forgets && !isKeptAtLogout(reduce) ? undefined : held, action)
    if (next === held) continue
    changes[key] = next
    isChanged = true
  }
  return (isChanged ? {...state, ...changes} : state) as RootState
}

/** Every slice at its initial record. */
export const initialState = rootReducer(undefined, {type: ''})
