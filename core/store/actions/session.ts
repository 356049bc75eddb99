import type {Utilisateur} from '#/core/model/member'

export const SigninActionsTypes = {
  GET_SIGNIN: 'GET_SIGNIN',
  GET_SIGNIN_ATTEMPT: 'GET_SIGNIN_ATTEMPT',
  GET_SIGNIN_SUCCESS: 'GET_SIGNIN_SUCCESS',
  GET_SIGNIN_FAIL: 'GET_SIGNIN_FAIL',
  GET_SIGNIN_XMPP: 'GET_SIGNIN_XMPP',
  GET_SIGNIN_XMPP_ATTEMPT: 'GET_SIGNIN_XMPP_ATTEMPT',
  GET_SIGNIN_XMPP_SUCCESS: 'GET_SIGNIN_XMPP_SUCCESS',
  GET_SIGNIN_XMPP_FAIL: 'GET_SIGNIN_XMPP_FAIL',
  CONNECT_TO_REAL_TIME: 'CONNECT_TO_REAL_TIME',
  DISCONNECT_TO_REAL_TIME: 'DISCONNECT_TO_REAL_TIME',
  RECONNECT_TO_REAL_TIME: 'RECONNECT_TO_REAL_TIME',
  SHOW_UPDATE_APP: 'SHOW_UPDATE_APP',
  HIDE_UPDATE_APP: 'HIDE_UPDATE_APP',
  SHOW_RATING_APP: 'SHOW_RATING_APP',
  HIDE_RATING_APP: 'HIDE_RATING_APP',
  UPDATE_NOTIFIER: 'UPDATE_NOTIFIER',
  UPDATE_NOTIFIER_ATTEMPT: 'UPDATE_NOTIFIER_ATTEMPT',
  UPDATE_NOTIFIER_SUCCESS: 'UPDATE_NOTIFIER_SUCCESS',
  UPDATE_NOTIFIER_FAIL: 'UPDATE_NOTIFIER_FAIL',
  SAVE_SHARED_INFO: 'SAVE_SHARED_INFO',
  UPDATE_SHARED_INFO: 'UPDATE_SHARED_INFO',
  RESET_SHARED_INFO: 'RESET_SHARED_INFO',
  ON_CANCEL_XMPP: 'ON_CANCEL_XMPP',
  CLEAR_DATA_SIGN_IN: 'CLEAR_DATA_SIGN_IN',
} as const

export const getSignin = (details: {username: string; password: string}) =>
  ({type: SigninActionsTypes.GET_SIGNIN, details}) as const
export const getSigninAttempt = (isFetching: boolean) =>
  ({type: SigninActionsTypes.GET_SIGNIN_ATTEMPT, isFetching}) as const
export const getSigninSuccess = (signin: Utilisateur) =>
  ({type: SigninActionsTypes.GET_SIGNIN_SUCCESS, signin}) as const
/** A flagged account is refused without a text: `fraud` is true, and `error` is "". */
export const getSigninError = (error: string, fraud?: boolean) =>
  ({type: SigninActionsTypes.GET_SIGNIN_FAIL, error, fraud}) as const
export const onClearDataSignIn = () => ({type: SigninActionsTypes.CLEAR_DATA_SIGN_IN}) as const

export const getSigninXmpp = () => ({type: SigninActionsTypes.GET_SIGNIN_XMPP}) as const
export const getSigninXmppAttempt = (isFetching: boolean) =>
  ({type: SigninActionsTypes.GET_SIGNIN_XMPP_ATTEMPT, isFetching}) as const
export const getSigninXmppSuccess = () => ({type: SigninActionsTypes.GET_SIGNIN_XMPP_SUCCESS}) as const
export const getSigninXmppError = (error: string) => ({type: SigninActionsTypes.GET_SIGNIN_XMPP_FAIL, error}) as const
export const connectToRealTime = () => ({type: SigninActionsTypes.CONNECT_TO_REAL_TIME}) as const
export const reconnectToRealTime = () => ({type: SigninActionsTypes.RECONNECT_TO_REAL_TIME}) as const
export const disconnectToRealTime = () => ({type: SigninActionsTypes.DISCONNECT_TO_REAL_TIME}) as const
/** The server has returned a real-time message as undeliverable. */
export const onCancelXmpp = () => ({type: SigninActionsTypes.ON_CANCEL_XMPP, cancel: true}) as const
export const onClearCancelXmpp = () => ({type: SigninActionsTypes.ON_CANCEL_XMPP, cancel: false}) as const

export const showUpdateApp = () => ({type: SigninActionsTypes.SHOW_UPDATE_APP}) as const
export const hideUpdateApp = () => ({type: SigninActionsTypes.HIDE_UPDATE_APP}) as const
export const showRatingApp = () => ({type: SigninActionsTypes.SHOW_RATING_APP}) as const
export const hideRatingApp = () => ({type: SigninActionsTypes.HIDE_RATING_APP}) as const

/** The data that the service needs to send pushes to a phone. */
export interface NotifierRegistration {
  token: string
  deviceOs: 'android' | 'ios'
  appVersion: string
  appName: string
  pushAlert: boolean
  pushBadge: boolean
  pushSound: boolean
  deviceModel: string
  deviceOsVersion: string
}

export const updateNotifier = (params: NotifierRegistration) =>
  ({type: SigninActionsTypes.UPDATE_NOTIFIER, params}) as const
export const updateNotifierAttempt = () => ({type: SigninActionsTypes.UPDATE_NOTIFIER_ATTEMPT}) as const
export const updateNotifierSuccess = (data: unknown) =>
  ({type: SigninActionsTypes.UPDATE_NOTIFIER_SUCCESS, data}) as const
export const updateNotifierError = (error?: string) => ({type: SigninActionsTypes.UPDATE_NOTIFIER_FAIL, error}) as const

/** A summary of the signed-in member, for code that doesn't need the whole profile. */
export interface SharedInfo {
  uuid: number | null
  /** 1 a man, 2 a woman */
  entity: number | null
  premium: boolean | null
  email: string
  name: string
  emailOk: boolean | null
  /** A validation e-mail was requested, and the address isn't confirmed yet. */
  requestedValidateEmail: boolean
  /** Whether new messages are announced while the app is open. */
  pushOnlineMessage: boolean | null
  thumbnail: string
  country: string
  isHijab: boolean
  phoneNumber: string
}

export const saveSharedInfo = (data: Partial<SharedInfo>) =>
  ({type: SigninActionsTypes.SAVE_SHARED_INFO, data}) as const
export const updateSharedInfo = (data: Partial<SharedInfo>) =>
  ({type: SigninActionsTypes.UPDATE_SHARED_INFO, data}) as const
export const resetSharedInfo = () => ({type: SigninActionsTypes.RESET_SHARED_INFO}) as const

export const DeeplinkSigninActionsTypes = {
  GET_DEEPLINK_SIGNIN: 'GET_DEEPLINK_SIGNIN',
  GET_DEEPLINK_SIGNIN_ATTEMPT: 'GET_DEEPLINK_SIGNIN_ATTEMPT',
  GET_DEEPLINK_SIGNIN_SUCCESS: 'GET_DEEPLINK_SIGNIN_SUCCESS',
  GET_DEEPLINK_SIGNIN_FAIL: 'GET_DEEPLINK_SIGNIN_FAIL',
} as const

/** `secret` is the one from the link. If `reactivate` reopens a closed account, it is the account's puk. */
export const getDeeplinkSignin = (details: {uuid: number | string; secret: string}, reactivate?: boolean) =>
  ({type: DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN, details, reactivate}) as const
export const getDeeplinkSigninAttempt = (isFetching: boolean) =>
  ({type: DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_ATTEMPT, isFetching}) as const
export const getDeeplinkSigninSuccess = (signin: Utilisateur) =>
  ({type: DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_SUCCESS, signin}) as const
export const getDeeplinkSigninError = (error: string, fraud?: boolean) =>
  ({type: DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_FAIL, error, fraud}) as const

export const DeeplinkSigninGoogleAppleActionsTypes = {
  GET_DEEPLINK_SIGNIN_GOOGLE_APPLE: 'GET_DEEPLINK_SIGNIN_GOOGLE_APPLE',
  GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_ATTEMPT: 'GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_ATTEMPT',
  GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS: 'GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS',
  GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_FAIL: 'GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_FAIL',
} as const

export const getDeeplinkAuthGoogleApple = (userid: number | string, userPuk: string, authid: string) =>
  ({
    type: DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE,
    userid,
    userPuk,
    authid,
  }) as const
export const getDeeplinkAuthGoogleAppleAttempt = (isFetching: boolean) =>
  ({type: DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_ATTEMPT, isFetching}) as const
export const getDeeplinkAuthGoogleAppleSuccess = (signin: Utilisateur) =>
  ({type: DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS, signin}) as const
export const getDeeplinkAuthGoogleAppleError = (error: string, fraud?: boolean) =>
  ({type: DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_FAIL, error, fraud}) as const

export const CheckGoogleAppleTypes = {
  CHECK_GOOGLE_APPLE: 'CHECK_GOOGLE_APPLE',
  CHECK_GOOGLE_APPLE_ATTEMPT: 'CHECK_GOOGLE_APPLE_ATTEMPT',
  CHECK_GOOGLE_APPLE_SUCCESS: 'CHECK_GOOGLE_APPLE_SUCCESS',
  CHECK_GOOGLE_APPLE_FAIL: 'CHECK_GOOGLE_APPLE_FAIL',
  CLEAR_CHECK_GOOGLE_APPLE: 'CLEAR_CHECK_GOOGLE_APPLE',
} as const

/** The provider that confirms who a member is. The value is part of the service's URL. */
export const ESocialType = {google: 'google', apple: 'apple', facebook: 'facebook'} as const

/** The data that a social sign-in button got from the provider. */
export interface SocialSigninPayload {
  token: string
  /** Default: "google". */
  type?: string
  /** The button is on a sign-up screen. */
  register?: boolean
  android?: boolean
  ios?: boolean
  isIos?: boolean
}

/** The owner of the social account: a member, nobody yet, or a former member. */
export interface SocialAccount {
  success?: {message?: string}
  user?: {id: number | string; puk: string}
  authid?: string
  new_user?: {email?: string; authid: string}
  reactivate_user?: {id: number | string; puk: string; reason?: string}
}

/** `isVerify`: a signed-in member confirms that the account belongs to them. */
export const checkGoogleApple = (dataParams: SocialSigninPayload, isVerify?: boolean) =>
  ({type: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE, dataParams, isVerify}) as const
export const checkGoogleAppleAttempt = (isFetching: boolean) =>
  ({type: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE_ATTEMPT, isFetching}) as const
export const checkGoogleAppleSuccess = (data: SocialAccount) =>
  ({type: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE_SUCCESS, data}) as const
export const checkGoogleAppleError = (error: string) =>
  ({type: CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE_FAIL, error}) as const
export const clearCheckGoogleApple = () => ({type: CheckGoogleAppleTypes.CLEAR_CHECK_GOOGLE_APPLE}) as const

export const UserLogoutActionsTypes = {
  USER_LOGOUT: 'USER_LOGOUT',
  LOGOUT_SUCCESS: 'LOGOUT_SUCCESS',
  CLEAR_USER_DATA: 'CLEAR_USER_DATA',
} as const

/** `keepsMessages`: the phone keeps the member's unsent messages for their next sign-in. */
export const logout = (keepsMessages = false) => ({type: UserLogoutActionsTypes.USER_LOGOUT, keepsMessages}) as const
export const logoutSuccess = () => ({type: UserLogoutActionsTypes.LOGOUT_SUCCESS}) as const
/** Removes the member's data from this phone only; the caller has already signed out at the service. */
export const clearUserData = () => ({type: UserLogoutActionsTypes.CLEAR_USER_DATA}) as const

export const renewTokenActionsTypes = {
  RENEW_TOKEN: 'RENEW_TOKEN',
  RENEW_TOKEN_ATTEMPT: 'RENEW_TOKEN_ATTEMPT',
  RENEW_TOKEN_SUCCESS: 'RENEW_TOKEN_SUCCESS',
  RENEW_TOKEN_FAIL: 'RENEW_TOKEN_FAIL',
  STORE_LOG_DATA: 'STORE_LOG_DATA',
} as const

/** What the app should do once the session is renewed. */
export interface RenewalWish {
  reloadapp: boolean
  message?: string
}

export interface RenewedSession {
  USER?: {login: string; email: string; roles: readonly string[]}
  /** Set if the service suspects fraud, usually because of a VPN. Then it sends nothing else. */
  fraud?: boolean
  showUpdateApp?: boolean
  token?: string
  params?: RenewalWish
}

export const renewToken = (params?: RenewalWish | null) => ({type: renewTokenActionsTypes.RENEW_TOKEN, params}) as const
export const renewTokenAttempt = (isFetching: boolean) =>
  ({type: renewTokenActionsTypes.RENEW_TOKEN_ATTEMPT, isFetching}) as const
export const renewTokenSuccess = (data: RenewedSession) =>
  ({type: renewTokenActionsTypes.RENEW_TOKEN_SUCCESS, data}) as const
/**
 * `isTemporary`: the session wasn't refused, but there was no answer, or the service failed. The member stays signed
 * in, and the next renewal tries again.
 */
export const renewTokenError = (error: string, isTemporary?: boolean) =>
  ({type: renewTokenActionsTypes.RENEW_TOKEN_FAIL, error, isTemporary}) as const
export const debugData = (name: string, data: unknown) =>
  ({type: renewTokenActionsTypes.STORE_LOG_DATA, name, data}) as const

export const StartUpActionsTypes = {
  START_UP_RN: 'START_UP_RN',
  START_UP_RJ: 'START_UP_RJ',
} as const

interface StartUpWish {
  /** The app starts on a conversation, which loads the list of conversations itself. */
  isThread?: boolean
  /** A link decides which member is signed in. Only read by the start for hosts with such links. */
  isDeeplink?: boolean
}

/** Dispatched once, when the app starts. */
export const startUpRN = (params?: StartUpWish) => ({type: StartUpActionsTypes.START_UP_RN, params}) as const
export const startUpRJ = (params?: StartUpWish) => ({type: StartUpActionsTypes.START_UP_RJ, params}) as const
