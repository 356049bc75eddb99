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
/** A flagged account is refused without a text: `fraud` says so, and `error` is "". */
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
/** A message that was sent in real time came back undelivered. */
export const onCancelXmpp = () => ({type: SigninActionsTypes.ON_CANCEL_XMPP, cancel: true}) as const
export const onClearCancelXmpp = () => ({type: SigninActionsTypes.ON_CANCEL_XMPP, cancel: false}) as const

export const showUpdateApp = () => ({type: SigninActionsTypes.SHOW_UPDATE_APP}) as const
export const hideUpdateApp = () => ({type: SigninActionsTypes.HIDE_UPDATE_APP}) as const
export const showRatingApp = () => ({type: SigninActionsTypes.SHOW_RATING_APP}) as const
export const hideRatingApp = () => ({type: SigninActionsTypes.HIDE_RATING_APP}) as const

/** What the service must know of a phone to push to it. */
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

/** The signed-in member in short, for everyone who needs no whole profile. */
export interface SharedInfo {
  uuid: number | null
  /** 1 a man, 2 a woman */
  entity: number | null
  premium: boolean | null
  email: string
  name: string
  emailOk: boolean | null
  /** A validation e-mail was asked for and is not confirmed yet. */
  requestedValidateEmail: boolean
  /** Alerts for new messages while the app is open. */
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

/** `secret` is the one of the link, or the account's puk when `reactivate` brings back a closed account. */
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

/** Who vouches for a member. The value is a segment of the service's address. */
export const ESocialType = {google: 'google', apple: 'apple', facebook: 'facebook'} as const

/** What a social sign-in button learnt from the provider. */
export interface SocialSigninPayload {
  token: string
  /** "google" unless given */
  type?: string
  /** The button stands on a sign-up screen. */
  register?: boolean
  android?: boolean
  ios?: boolean
  isIos?: boolean
}

/** Whose the social account is: a member's, nobody's yet, or a former member's. */
export interface SocialAccount {
  success?: {message?: string}
  user?: {id: number | string; puk: string}
  authid?: string
  new_user?: {email?: string; authid: string}
  reactivate_user?: {id: number | string; puk: string; reason?: string}
}

/** `isVerify`: a signed-in member proves that the account is theirs. */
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

export const logout = () => ({type: UserLogoutActionsTypes.USER_LOGOUT}) as const
export const logoutSuccess = () => ({type: UserLogoutActionsTypes.LOGOUT_SUCCESS}) as const
/** Forgets the member on this phone only; the caller has signed out at the service itself. */
export const clearUserData = () => ({type: UserLogoutActionsTypes.CLEAR_USER_DATA}) as const

export const renewTokenActionsTypes = {
  RENEW_TOKEN: 'RENEW_TOKEN',
  RENEW_TOKEN_ATTEMPT: 'RENEW_TOKEN_ATTEMPT',
  RENEW_TOKEN_SUCCESS: 'RENEW_TOKEN_SUCCESS',
  RENEW_TOKEN_FAIL: 'RENEW_TOKEN_FAIL',
  STORE_LOG_DATA: 'STORE_LOG_DATA',
} as const

/** What the app does once the session is renewed. */
export interface RenewalWish {
  reloadapp: boolean
  message?: string
}

export interface RenewedSession {
  USER: {login: string; email: string; roles: readonly string[]}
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
 * `isTemporary`: nobody refused the session, there was no answer or the service itself failed.
 * The member stays signed in and the next renewal tries again.
 */
export const renewTokenError = (error: string, isTemporary?: boolean) =>
  ({type: renewTokenActionsTypes.RENEW_TOKEN_FAIL, error, isTemporary}) as const
export const debugData = (name: string, data: unknown) =>
  ({type: renewTokenActionsTypes.STORE_LOG_DATA, name, data}) as const

export const UpdateEmailConfirmActionsTypes = {
  UPDATE_EMAIL_CONFIRM: 'UPDATE_EMAIL_CONFIRM',
  UPDATE_EMAIL_CONFIRM_ATTEMPT: 'UPDATE_EMAIL_CONFIRM_ATTEMPT',
  UPDATE_EMAIL_CONFIRM_SUCCESS: 'UPDATE_EMAIL_CONFIRM_SUCCESS',
  UPDATE_EMAIL_CONFIRM_FAIL: 'UPDATE_EMAIL_CONFIRM_FAIL',
} as const

export const updateEmailConfirm = (email: string) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM, email}) as const
export const updateEmailConfirmAttempt = (isFetching: boolean) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_ATTEMPT, isFetching}) as const
export const updateEmailConfirmSuccess = (data: unknown) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_SUCCESS, data}) as const
export const updateEmailConfirmError = (error: string) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_FAIL, error}) as const

export const ConfirmUnsubscribeActionTypes = {
  CONFIRM_UNSUBSCRIBE: 'CONFIRM_UNSUBSCRIBE',
  CONFIRM_UNSUBSCRIBE_ATTEMPT: 'CONFIRM_UNSUBSCRIBE_ATTEMPT',
  CONFIRM_UNSUBSCRIBE_SUCCESS: 'CONFIRM_UNSUBSCRIBE_SUCCESS',
  CONFIRM_UNSUBSCRIBE_FAIL: 'CONFIRM_UNSUBSCRIBE_FAIL',
} as const

/** All four come from the link in the e-mail: the member, its secret, the subscription and its checksum. */
export const confirmUnsubscribe = (uuid: number | string, secret: string, abonId: number | string, cs: string) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE, uuid, secret, abonId, cs}) as const
export const confirmUnsubscribeAttempt = (isFetching: boolean) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_ATTEMPT, isFetching}) as const
export const confirmUnsubscribeSuccess = (data: unknown) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_SUCCESS, data}) as const
export const confirmUnsubscribeError = (error: string) =>
  ({type: ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE_FAIL, error}) as const

export const DeeplinkPushNotificationActionsTypes = {
  SET_DEEPLINK_PUSH_NOTIFICATION: 'SET_DEEPLINK_PUSH_NOTIFICATION',
  CLEAR_DEEPLINK_PUSH_NOTIFICATION: 'CLEAR_DEEPLINK_PUSH_NOTIFICATION',
  SET_PAYLOAD_SHOW_BATCH_EVENT: 'SET_PAYLOAD_SHOW_BATCH_EVENT',
  CLEAR_PAYLOAD_SHOW_BATCH_EVENT: 'CLEAR_PAYLOAD_SHOW_BATCH_EVENT',
} as const

/** What a pressed button of an in-app message carries. */
export interface InAppMessagePayload {
  deeplink?: string
}

/** Where an opened push leads, such as "AddPhoto", "Paywall" or "subscription/332". */
export const setDeeplinkPushNotification = (deepLinkPushNotification: string) =>
  ({type: DeeplinkPushNotificationActionsTypes.SET_DEEPLINK_PUSH_NOTIFICATION, deepLinkPushNotification}) as const
export const clearDeeplinkPushNotification = () =>
  ({type: DeeplinkPushNotificationActionsTypes.CLEAR_DEEPLINK_PUSH_NOTIFICATION}) as const
export const setPayloadBatchEvent = (payloadBatchEvent: InAppMessagePayload) =>
  ({type: DeeplinkPushNotificationActionsTypes.SET_PAYLOAD_SHOW_BATCH_EVENT, payloadBatchEvent}) as const
export const clearPayloadBatchEvent = () =>
  ({type: DeeplinkPushNotificationActionsTypes.CLEAR_PAYLOAD_SHOW_BATCH_EVENT}) as const

export const GetAppVersionActionsTypes = {
  GET_APP_VERSION: 'GET_APP_VERSION',
  GET_APP_VERSION_ATTEMPT: 'GET_APP_VERSION_ATTEMPT',
  GET_APP_VERSION_SUCCESS: 'GET_APP_VERSION_SUCCESS',
  GET_APP_VERSION_FAIL: 'GET_APP_VERSION_FAIL',
  REQUEST_APP_RATING: 'REQUEST_APP_RATING',
  REQUEST_APP_RATING_ATTEMPT: 'REQUEST_APP_RATING_ATTEMPT',
  REQUEST_APP_RATING_SUCCESS: 'REQUEST_APP_RATING_SUCCESS',
  REQUEST_APP_RATING_FAIL: 'REQUEST_APP_RATING_FAIL',
  PUSH_APP_REFERRER: 'PUSH_APP_REFERRER',
  PUSH_APP_REFERRER_ATTEMPT: 'PUSH_APP_REFERRER_ATTEMPT',
  PUSH_APP_REFERRER_SUCCESS: 'PUSH_APP_REFERRER_SUCCESS',
  PUSH_APP_REFERRER_FAIL: 'PUSH_APP_REFERRER_FAIL',
} as const

export const getAppVersion = (app: string) => ({type: GetAppVersionActionsTypes.GET_APP_VERSION, app}) as const
export const getAppVersionAttempt = (isFetching: boolean) =>
  ({type: GetAppVersionActionsTypes.GET_APP_VERSION_ATTEMPT, isFetching}) as const
/** `isSync`: the phone had seen this version before. */
export const getAppVersionSuccess = (data: {version: string; isSync: boolean}) =>
  ({type: GetAppVersionActionsTypes.GET_APP_VERSION_SUCCESS, data}) as const
export const getAppVersionError = (error: string) =>
  ({type: GetAppVersionActionsTypes.GET_APP_VERSION_FAIL, error}) as const

export interface AppRatingRecord {
  /** 1 to 5 */
  rating: number
  review: string
  appVersion: string
  appName: string
  deviceOS: string
  deviceOSVersion: string
  /** Local time, "YYYY-MM-DD HH:mm:ss" */
  dateInstallAppVersion: string
  deviceModel: string
  deviceUUID: string
}

export const requestAppRating = (input: AppRatingRecord) =>
  ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING, input}) as const
export const requestAppRatingAttempt = () => ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING_ATTEMPT}) as const
export const requestAppRatingSuccess = (data: unknown) =>
  ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING_SUCCESS, data}) as const
export const requestAppRatingError = (error: string) =>
  ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING_FAIL, error}) as const

/** Tells the service where the installation came from. */
export const pushAppReferrer = (referrer: string) =>
  ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER, referrer}) as const
export const pushAppReferrerAttempt = () => ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER_ATTEMPT}) as const
export const pushAppReferrerSuccess = (data: unknown) =>
  ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER_SUCCESS, data}) as const
export const pushAppReferrerError = (error: string) =>
  ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER_FAIL, error}) as const

export const CheckServiceClientOpenActionsTypes = {
  CHECK_SERVICE_CLIENT_OPEN: 'CHECK_SERVICE_CLIENT_OPEN',
  CLEAR_CHECK_SERVICE_CLIENT_OPEN: 'CLEAR_CHECK_SERVICE_CLIENT_OPEN',
} as const

/** The app hands over to the camera, the photo library or the store: coming back from there is no return to the app. */
export const checkServiceClientOpen = (open: boolean, nameService?: string) =>
  ({type: CheckServiceClientOpenActionsTypes.CHECK_SERVICE_CLIENT_OPEN, open, nameService}) as const
export const clearCheckServiceClientOpen = () =>
  ({type: CheckServiceClientOpenActionsTypes.CLEAR_CHECK_SERVICE_CLIENT_OPEN}) as const
