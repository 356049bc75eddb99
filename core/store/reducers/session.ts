/*
 * Turns session actions into separate slices for the sign-in, the shared member data, the token
 * renewal, the logout, undeliverable messages, the social account and the notifier. Plain requests
 * are tables for requestSlice. The renewal wraps such a table to add a flag, and the sign-in has a
 * reducer of its own because it also holds the connection and two prompts.
 */
import type {AuthInformation, Utilisateur} from '#/core/model/member'
import {
  CheckGoogleAppleTypes,
  DeeplinkSigninActionsTypes,
  DeeplinkSigninGoogleAppleActionsTypes,
  type RenewedSession,
  renewTokenActionsTypes,
  type SharedInfo,
  SigninActionsTypes,
  type SocialAccount,
  UserLogoutActionsTypes,
} from '#/core/store/actions/session'
import type {ActionsOf} from '#/core/store/actionsOf'
import {knownFields} from '#/core/store/collections'
import {keptAtLogout} from '#/core/store/keptAtLogout'
import {initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'

/**
 * Derived from the module of action creators as a type only, so it adds nothing at run time.
 */
type Action = ActionsOf<typeof import('#/core/store/actions/session')>

/**
 * The result of the last sign-in. By password or a social account it is the member, with the session in
 * `authInformation`; by a link it is the session itself.
 */
type SignedIn = Omit<Partial<Utilisateur & AuthInformation>, 'uuid'> & {uuid?: number | null}

/**
 * The result of the request sits beside three flags that no outcome of a sign-in touches: the
 * connection and the two prompts.
 */
interface SigninState {
  isFetching: boolean
  /** Null after a refused sign-in. */
  signin: SignedIn | null
  /**
   * A refusal may come without a text, so signin being null, not this field, tells that it
   * happened.
   */
  error: string
  /** Null while connecting. */
  isConnectedInRealTime: boolean | null
  shouldUpdateApp: boolean
  showRatingApp: boolean
  /** The service has flagged the account. */
  fraud?: boolean
}

/**
 * signin starts as an object whose uuid is null, not as null itself. A signin that isn't null is
 * therefore no proof that a member is signed in.
 */
export const initialSigninState: SigninState = {
  isFetching: false,
  signin: {
    puk: '',
    showUpdateApp: false,
    showRatingApp: false,
    token: '',
    validityDatetime: '',
    uuid: null,
    thanks_email_validation: false,
    connect_by_pseudo: false,
    comeback_from: '',
    email: '',
    username: '',
    phoneNumber: '',
  },
  error: '',
  isConnectedInRealTime: false,
  shouldUpdateApp: false,
  showRatingApp: false,
  fraud: false,
}

/**
 * Common ending of the successful sign-ins. It removes the error and the fraud flag of an earlier
 * refusal; a missing result becomes an empty object, since null is kept for refusals.
 */
const signedIn = (state: SigninState, signin: SignedIn = {}): SigninState => ({
  ...state,
  signin,
  isFetching: false,
  error: '',
  fraud: false,
})

export function SigninReducer(state = initialSigninState, action: Action): SigninState {
  switch (action.type) {
    case SigninActionsTypes.GET_SIGNIN_ATTEMPT:
    case DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_ATTEMPT:
      // The previous signin and error stay readable while the request runs; its outcome replaces
      // them.
      return {...state, isFetching: true}
    case SigninActionsTypes.GET_SIGNIN_SUCCESS:
    case DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS:
      return signedIn(state, action.signin)
    case DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_SUCCESS:
      // The e-mail belongs to the member and not to the session, so it is added after the spread.
      // The result is a plain object with copies of the session's own fields.
      return signedIn(state, {...action.signin.authInformation, email: action.signin.email})
    case SigninActionsTypes.GET_SIGNIN_FAIL:
    case DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_FAIL:
    case DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_FAIL:
      // fraud is taken from this action even when undefined, so a flag from an earlier refusal
      // can't carry over.
      return {...state, signin: null, error: action.error, isFetching: false, fraud: action.fraud}
    case SigninActionsTypes.CONNECT_TO_REAL_TIME:
      return {...state, isConnectedInRealTime: true}
    case SigninActionsTypes.RECONNECT_TO_REAL_TIME:
      return {...state, isConnectedInRealTime: null}
    case SigninActionsTypes.DISCONNECT_TO_REAL_TIME:
      return {...state, isConnectedInRealTime: false}
    case SigninActionsTypes.SHOW_UPDATE_APP:
    case SigninActionsTypes.HIDE_UPDATE_APP:
      return {...state, shouldUpdateApp: action.type === SigninActionsTypes.SHOW_UPDATE_APP}
    case SigninActionsTypes.SHOW_RATING_APP:
    case SigninActionsTypes.HIDE_RATING_APP:
      return {...state, showRatingApp: action.type === SigninActionsTypes.SHOW_RATING_APP}
    case SigninActionsTypes.CLEAR_DATA_SIGN_IN:
      // This also resets the connection to closed and hides both prompts, whatever they were.
      return initialSigninState
    default:
      return state
  }
}

export const initialSharedInfoState: SharedInfo = {
  uuid: null,
  entity: null,
  premium: null,
  email: '',
  name: '',
  emailOk: null,
  requestedValidateEmail: false,
  pushOnlineMessage: null,
  thumbnail: '',
  country: 'France',
  isHijab: false,
  phoneNumber: '',
}

export function SharedInfoReducer(state = initialSharedInfoState, action: Action): SharedInfo {
  switch (action.type) {
    case SigninActionsTypes.SAVE_SHARED_INFO:
    case SigninActionsTypes.UPDATE_SHARED_INFO:
      // New fields are laid over the current ones, so a partial save keeps the rest: after a save
      // with the name 'Amina', one with the country 'Belgique' replaces 'France' and leaves the
      // name.
      return {...state, ...knownFields(action.data)}
    case SigninActionsTypes.RESET_SHARED_INFO:
      return initialSharedInfoState
    default:
      return state
  }
}

interface RenewTokenState extends RequestState<RenewedSession> {
  /** The last failure was not a refusal: the session may still be valid, so the member isn't signed out. */
  isTemporary: boolean
}

const renewal = requestSlice<RenewTokenState>({
  initial: {...initialRequestApiState, isTemporary: false},
  attempt: renewTokenActionsTypes.RENEW_TOKEN_ATTEMPT,
  success: renewTokenActionsTypes.RENEW_TOKEN_SUCCESS,
  failure: renewTokenActionsTypes.RENEW_TOKEN_FAIL,
})

/**
 * renewal handles the action first, then an outcome sets isTemporary in its result. The state has
 * no default here, because an undefined one is passed on to renewal, which holds the initial
 * state.
 */
export function RenewTokenReducer(state: RenewTokenState | undefined, action: Action): RenewTokenState {
  const next = renewal(state, action)
  switch (action.type) {
    case renewTokenActionsTypes.RENEW_TOKEN_SUCCESS:
      return {...next, isTemporary: false}
    case renewTokenActionsTypes.RENEW_TOKEN_FAIL:
      // A missing mark becomes false, so a failure counts as a refusal unless the action says
      // otherwise.
      return {...next, isTemporary: Boolean(action.isTemporary)}
    default:
      return next
  }
}

/**
 * Nothing here turns the flag back to false once a logout has set it.
 */
export const LogoutReducer = (state = false, action: Action) =>
  action.type === UserLogoutActionsTypes.LOGOUT_SUCCESS ? true : state

/**
 * One action type both raises and lowers the flag: cancel decides, and a missing value counts as
 * false.
 */
export const CancelXmppReducer = (state = false, action: Action) =>
  action.type === SigninActionsTypes.ON_CANCEL_XMPP ? Boolean(action.cancel) : state

export const CheckGoogleAppleReducer = requestSlice<RequestState<SocialAccount>>({
  attempt: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE_ATTEMPT,
  success: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE_SUCCESS,
  failure: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE_FAIL,
  clear: CheckGoogleAppleTypes.CLEAR_CHECK_GOOGLE_APPLE,
  attemptFlagFromAction: true,
  failureLeaves: null,
})

/**
 * A success leaves an earlier error in place, so a filled error doesn't mean that the last request
 * failed.
 */
export const UpdateNotifierReducer = requestSlice({
  attempt: SigninActionsTypes.UPDATE_NOTIFIER_ATTEMPT,
  success: SigninActionsTypes.UPDATE_NOTIFIER_SUCCESS,
  failure: SigninActionsTypes.UPDATE_NOTIFIER_FAIL,
  successKeepsError: true,
})

/**
 * Only the logout flag and the notifier are wrapped in keptAtLogout. An unwrapped slice such as
 * checkGoogleApple loses its data at a logout.
 */
export const sessionReducers = {
  signin: SigninReducer,
  sharedInfo: SharedInfoReducer,
  renewToken: RenewTokenReducer,
  logoutSuccess: keptAtLogout(LogoutReducer),
  xmppCancel: CancelXmppReducer,
  checkGoogleApple: CheckGoogleAppleReducer,
  notifier: keptAtLogout(UpdateNotifierReducer),
}
