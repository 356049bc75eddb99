import {APP_VERSION} from '#/core/config/endpoints'
import type {AuthInformation, Utilisateur} from '#/core/model/member'
import {
  CheckGoogleAppleTypes,
  CheckServiceClientOpenActionsTypes,
  ConfirmUnsubscribeActionTypes,
  DeeplinkPushNotificationActionsTypes,
  DeeplinkSigninActionsTypes,
  DeeplinkSigninGoogleAppleActionsTypes,
  GetAppVersionActionsTypes,
  type InAppMessagePayload,
  type RenewedSession,
  renewTokenActionsTypes,
  type SharedInfo,
  SigninActionsTypes,
  type SocialAccount,
  UpdateEmailConfirmActionsTypes,
  UserLogoutActionsTypes,
} from '../actions/session'
import type {ActionsOf} from '../actionsOf'
import {knownFields} from '../collections'
import {keptAtLogout} from '../keptAtLogout'
import {initialRequestApiState, type RequestState, requestSlice} from '../requestSlice'

type Action = ActionsOf<typeof import('../actions/session')>

/**
 * What the last sign-in gave. By password or by a social account it is the member, whose session is in
 * `authInformation`; by a link it is the session itself.
 */
type SignedIn = Omit<Partial<Utilisateur & AuthInformation>, 'uuid'> & {uuid?: number | null}

interface SigninState {
  isFetching: boolean
  /** Null after a refused sign-in. */
  signin: SignedIn | null
  error: string
  /** Null while the connection is being made. */
  isConnectedInRealTime: boolean | null
  shouldUpdateApp: boolean
  showRatingApp: boolean
  /** The service flagged the account. */
  fraud?: boolean
}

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
      return {...state, isFetching: true}
    case SigninActionsTypes.GET_SIGNIN_SUCCESS:
    case DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS:
      return signedIn(state, action.signin)
    case DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_SUCCESS:
      return signedIn(state, {...action.signin.authInformation, email: action.signin.email})
    case SigninActionsTypes.GET_SIGNIN_FAIL:
    case DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_FAIL:
    case DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_FAIL:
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
      return {...state, ...knownFields(action.data)}
    case SigninActionsTypes.RESET_SHARED_INFO:
      return initialSharedInfoState
    default:
      return state
  }
}

interface RenewTokenState extends RequestState<RenewedSession> {
  /** The last failure was no refusal: the session may well be good, and nobody is signed out for it. */
  isTemporary: boolean
}

const renewal = requestSlice<RenewTokenState>({
  initial: {...initialRequestApiState, isTemporary: false},
  attempt: renewTokenActionsTypes.RENEW_TOKEN_ATTEMPT,
  success: renewTokenActionsTypes.RENEW_TOKEN_SUCCESS,
  failure: renewTokenActionsTypes.RENEW_TOKEN_FAIL,
})

export function RenewTokenReducer(state: RenewTokenState | undefined, action: Action): RenewTokenState {
  const next = renewal(state, action)
  switch (action.type) {
    case renewTokenActionsTypes.RENEW_TOKEN_SUCCESS:
      return {...next, isTemporary: false}
    case renewTokenActionsTypes.RENEW_TOKEN_FAIL:
      return {...next, isTemporary: Boolean(action.isTemporary)}
    default:
      return next
  }
}

export const LogoutReducer = (state = false, action: Action) =>
  action.type === UserLogoutActionsTypes.LOGOUT_SUCCESS ? true : state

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

const emailConfirmation = requestSlice({
  attempt: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_ATTEMPT,
  success: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_SUCCESS,
  failure: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_FAIL,
})

export const UpdateEmailConfirmReducer = (state: RequestState = initialRequestApiState, action: Action) =>
  action.type === UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_SUCCESS
    ? {...state, isFetching: false}
    : emailConfirmation(state, action)

const unsubscription = requestSlice({
  attempt: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_ATTEMPT,
  success: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_SUCCESS,
  failure: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_FAIL,
  attemptFlagFromAction: true,
  successKeepsError: true,
  failureLeaves: null,
})

export function ConfirmUnsubscribeReducer(state: RequestState | undefined, action: Action): RequestState {
  const next = unsubscription(state, action)
  return action.type === ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_SUCCESS ? {...next, success: true} : next
}

export const UpdateNotifierReducer = requestSlice({
  attempt: SigninActionsTypes.UPDATE_NOTIFIER_ATTEMPT,
  success: SigninActionsTypes.UPDATE_NOTIFIER_SUCCESS,
  failure: SigninActionsTypes.UPDATE_NOTIFIER_FAIL,
  successKeepsError: true,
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

const initialAppVersionState = {
  isFetching: false,
  /** The version was asked for since the app started. */
  hasCallInASession: false,
  data: {version: APP_VERSION.RESPONSIVE as string, isSync: true},
  error: '',
}

export function appVersionReducer(state = initialAppVersionState, action: Action) {
  switch (action.type) {
    case GetAppVersionActionsTypes.GET_APP_VERSION_ATTEMPT:
      return {...state, isFetching: true, hasCallInASession: true}
    case GetAppVersionActionsTypes.GET_APP_VERSION_SUCCESS:
      return {...state, data: action.data, isFetching: false, error: ''}
    case GetAppVersionActionsTypes.GET_APP_VERSION_FAIL:
      return {...state, error: action.error, isFetching: false, hasCallInASession: false}
    default:
      return state
  }
}

const initialServiceClientState = {open: false, nameService: ''}

export function CheckServiceClientOpenReducer(state = initialServiceClientState, action: Action) {
  switch (action.type) {
    case CheckServiceClientOpenActionsTypes.CHECK_SERVICE_CLIENT_OPEN:
      return {...state, open: action.open, nameService: action.nameService || ''}
    case CheckServiceClientOpenActionsTypes.CLEAR_CHECK_SERVICE_CLIENT_OPEN:
      return initialServiceClientState
    default:
      return state
  }
}

interface DeepLinkState extends RequestState<string> {
  /** Open menus close when it comes: the button of an in-app message leads elsewhere. */
  payloadBatchEvent: InAppMessagePayload | null
}

export const initialDeepLinkState: DeepLinkState = {...initialRequestApiState, payloadBatchEvent: null}

export function DeepLinkReducer(state = initialDeepLinkState, action: Action): DeepLinkState {
  switch (action.type) {
    case DeeplinkPushNotificationActionsTypes.SET_DEEPLINK_PUSH_NOTIFICATION:
      return {...state, data: action.deepLinkPushNotification}
    case DeeplinkPushNotificationActionsTypes.CLEAR_DEEPLINK_PUSH_NOTIFICATION:
      return initialDeepLinkState
    case DeeplinkPushNotificationActionsTypes.SET_PAYLOAD_SHOW_BATCH_EVENT:
      return {...state, payloadBatchEvent: action.payloadBatchEvent}
    case DeeplinkPushNotificationActionsTypes.CLEAR_PAYLOAD_SHOW_BATCH_EVENT:
      return {...state, payloadBatchEvent: null}
    default:
      return state
  }
}

export const sessionReducers = {
  signin: SigninReducer,
  sharedInfo: SharedInfoReducer,
  renewToken: RenewTokenReducer,
  logoutSuccess: keptAtLogout(LogoutReducer),
  xmppCancel: CancelXmppReducer,
  checkGoogleApple: CheckGoogleAppleReducer,
  updatedEmailConfirm: UpdateEmailConfirmReducer,
  confirmUnsubscribe: ConfirmUnsubscribeReducer,
  deepLinkState: DeepLinkReducer,
  notifier: keptAtLogout(UpdateNotifierReducer),
  appVersion: keptAtLogout(appVersionReducer),
  appRating: keptAtLogout(RequestAppRatingReducer),
  appReferrer: keptAtLogout(PushAppReferrerReducer),
  checkServiceClientOpen: keptAtLogout(CheckServiceClientOpenReducer),
}
