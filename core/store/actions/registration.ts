/*
 * Builds the actions for the steps around an account: signing up, checking a name, address, place
 * or phone, recovering a password, and suspending or removing the account. In most groups a
 * request action carries the input, an attempt action reports whether work is under way, and a
 * success or failure action carries the answer or an error text. The creators are pure: they call
 * no service and keep no state, so handlers elsewhere must act on the requests. Some answers feed
 * the next step, such as the `request_id` of a `CodeRequest`, which is needed to verify a code or
 * to send it again.
 */
import type {MemberFields} from '#/core/model/member'

/**
 * `as const` keeps each value as its own literal type instead of plain `string`. The creators
 * below inherit those literals, so a `switch` on `action.type` can narrow to the right payload.
 * Without it, that narrowing would be lost.
 */
export const RegisterActionsTypes = {
  GET_REGISTRATION_SUCCESS: 'GET_REGISTRATION_SUCCESS',
  GET_REGISTRATION_FAIL: 'GET_REGISTRATION_FAIL',
  GET_REGISTRATION_ATTEMPT: 'GET_REGISTRATION_ATTEMPT',
  GET_REGISTRATION: 'GET_REGISTRATION',
  CHECK_EMAIL_SUCCESS: 'CHECK_EMAIL_SUCCESS',
  GET_REGISTRATION_DUPLICATE_USER: 'GET_REGISTRATION_DUPLICATE_USER',
  CLEAR_GET_REGISTRATION: 'CLEAR_GET_REGISTRATION',
} as const

/** The new member, as far as a registration tells. */
export type RegisteredMember = Pick<MemberFields, 'uuid' | 'entity'>

/** An account that the service found while it looked at a registration or at a phone number. */
export interface KnownAccount {
  /**
   * The id may arrive as a number or as text, so a strict comparison needs both sides in one form:
   * `42 === '42'` is false.
   */
  id?: number | string
  /**
   * When a closed account is reopened, `getDeeplinkSignin` takes this value in place of a link's
   * secret. It is optional, so test that it is there before starting such a sign-in.
   */
  puk?: string
  email?: string
}

/** Signs up with the values of the form "signup". With `checkonly` the service only looks them through. */
export const getRegistration = (
  deviceOS: string,
  language?: string | null,
  checkonly?: boolean | number,
  phone_number?: string,
  auth_id?: string,
  checklogin?: boolean,
) =>
  ({
    type: RegisterActionsTypes.GET_REGISTRATION,
    deviceOS,
    language: language || 'en',
    checkonly,
    phone_number,
    auth_id,
    checklogin,
  }) as const
/**
 * One type serves both ends of the wait: `true` can announce the start and `false` the end. Code
 * that reacts to it has to read `isFetching`, not just the type.
 */
export const getRegistrationAttempt = (isFetching: boolean) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_ATTEMPT, isFetching}) as const
/**
 * Reports a real sign-up, with the new member's `uuid` and `entity`. A run that only looked the
 * values through is reported by `getRegistrationCheckSuccess`, under another type, so that it
 * isn't mistaken for a new account.
 */
export const getRegistrationSuccess = (data: RegisteredMember) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_SUCCESS, data}) as const
/** The values were only looked through, and are good. */
export const getRegistrationCheckSuccess = (data: object) =>
  ({type: RegisterActionsTypes.CHECK_EMAIL_SUCCESS, data}) as const
/**
 * Takes a text, not an `Error` object, so a caller that catches an exception has to turn it into a
 * string first.
 */
export const getRegistrationError = (error: string) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_FAIL, error}) as const
/**
 * A duplicate is an outcome of its own, not a failure text, because the account found has to
 * travel along. It is under `duplicateUser`, not under `data`.
 */
export const getRegistrationDuplicateUser = (duplicateUser: KnownAccount) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_DUPLICATE_USER, duplicateUser}) as const
/**
 * Carries no payload, so the reducer decides by itself what the empty state looks like.
 */
export const clearRegistrationState = () => ({type: RegisterActionsTypes.CLEAR_GET_REGISTRATION}) as const

/**
 * This group has no clearing type. `resetData('CHECK_USERNAME')` builds `CHECK_USERNAME_SUCCESS`
 * with `data: null`, so code that handles the success must cope with null.
 */
export const CheckUsernameActionsTypes = {
  CHECK_USERNAME: 'CHECK_USERNAME',
  CHECK_USERNAME_SUCCESS: 'CHECK_USERNAME_SUCCESS',
  CHECK_USERNAME_FAIL: 'CHECK_USERNAME_FAIL',
  CHECK_USERNAME_ATTEMPT: 'CHECK_USERNAME_ATTEMPT',
} as const

/**
 * The name goes into the action exactly as given. Trimming or changing case, if wanted, has to
 * happen before this call.
 */
export const checkUsername = (username: string) => ({type: CheckUsernameActionsTypes.CHECK_USERNAME, username}) as const
export const checkUsernameAttempt = (isFetching: boolean) =>
  ({type: CheckUsernameActionsTypes.CHECK_USERNAME_ATTEMPT, isFetching}) as const
/**
 * `success` is `unknown` and optional: the compiler makes a reader narrow it before relying on a
 * particular form.
 */
export const checkUsernameSuccess = (data: {success?: unknown}) =>
  ({type: CheckUsernameActionsTypes.CHECK_USERNAME_SUCCESS, data}) as const
/**
 * For a check that failed with a text. An answer that did arrive travels through
 * `checkUsernameSuccess` instead, so readers of that action still have to look at its `data`.
 */
export const checkUsernameError = (error: string) =>
  ({type: CheckUsernameActionsTypes.CHECK_USERNAME_FAIL, error}) as const

/**
 * `CHECK_EMAIL_SUCCESS` has the same string here as in `RegisterActionsTypes`. A reducer case for
 * one therefore also matches the other, and changing just one of the two strings would separate
 * them.
 */
export const CheckEmailTypes = {
  CHECK_EMAIL: 'CHECK_EMAIL',
  CHECK_EMAIL_ATTEMPT: 'CHECK_EMAIL_ATTEMPT',
  CHECK_EMAIL_SUCCESS: 'CHECK_EMAIL_SUCCESS',
  CHECK_EMAIL_ERROR: 'CHECK_EMAIL_ERROR',
} as const

export const checkEmail = (email: string) => ({type: CheckEmailTypes.CHECK_EMAIL, email}) as const
/**
 * Has no `isFetching`, unlike most attempts here, so it can only mark the start. The end of the
 * wait has to be read from the success or the error.
 */
export const checkEmailAttempt = () => ({type: CheckEmailTypes.CHECK_EMAIL_ATTEMPT}) as const
/**
 * Gives the same action as `getRegistrationCheckSuccess` for the same `data`: both yield `{type:
 * 'CHECK_EMAIL_SUCCESS', data}`. A handler can't tell from the action which of the two checks has
 * passed.
 */
export const checkEmailSuccess = (data: object) => ({type: CheckEmailTypes.CHECK_EMAIL_SUCCESS, data}) as const
/**
 * The type ends in `_ERROR`, while the other groups end theirs in `_FAIL`. Code that derives a
 * failure type from a base name, such as `CHECK_EMAIL` plus `_FAIL`, would miss this one.
 */
export const checkEmailError = (error: string) => ({type: CheckEmailTypes.CHECK_EMAIL_ERROR, error}) as const

/**
 * Two separate matters share this object: the position of the phone, and the check whether a place
 * allows a sign-up. The attempt, failure and clearing types belong to the check; the position has
 * just a request and a success.
 */
export const GeolocationActionsTypes = {
  SET_GEOLOCATION: 'SET_GEOLOCATION',
  SET_GEOLOCATION_SUCCESS: 'SET_GEOLOCATION_SUCCESS',
  CHECK_LOCATION_SIGN_UP: 'CHECK_LOCATION_SIGN_UP',
  CHECK_LOCATION_SIGN_UP_FAIL: 'CHECK_LOCATION_SIGN_UP_FAIL',
  CLEAR_CHECK_LOCATION_SIGN_UP: 'CLEAR_CHECK_LOCATION_SIGN_UP',
  CHECK_LOCATION_SIGN_UP_SUCCESS: 'CHECK_LOCATION_SIGN_UP_SUCCESS',
  CHECK_LOCATION_SIGN_UP_ATTEMPT: 'CHECK_LOCATION_SIGN_UP_ATTEMPT',
} as const

/** Where the phone is, in degrees. */
export interface DevicePosition {
  /**
   * South and west are negative: `{latitude: -33.9, longitude: 18.4}` lies south of the equator
   * and east of Greenwich. Extra fields of a platform position don't disturb, since TypeScript
   * compares by structure.
   */
  coords: {latitude: number; longitude: number}
}

/**
 * Each field is optional, so even `{}` is a valid answer. Readers need a fallback for each one,
 * and should treat a missing `validby` as a separate case from "".
 */
export interface LocationCheck {
  success?: unknown
  /** How a member of this place proves who they are; "" when nothing is asked. */
  validby?: string
  can_change?: boolean
}

/**
 * Differs from `setGeolocationSuccess` by its type alone; the payload is the same. This one is the
 * request, the other the result, so a handler that answers this type with itself would run in a
 * loop.
 */
export const setGeolocation = (position: DevicePosition) =>
  ({type: GeolocationActionsTypes.SET_GEOLOCATION, position}) as const
export const setGeolocationSuccess = (position: DevicePosition) =>
  ({type: GeolocationActionsTypes.SET_GEOLOCATION_SUCCESS, position}) as const
/**
 * Takes the id of a place, not coordinates, so a `DevicePosition` has to be turned into a `geoid`
 * before this check can be asked for.
 */
export const checkLocationSignUp = (geoid: number | string) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP, geoid}) as const
export const checkLocationSignUpAttempt = (isFetching: boolean) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_ATTEMPT, isFetching}) as const
/**
 * An answer that arrived, whatever it says: the reader has to look into `data` to learn what holds
 * for the place.
 */
export const checkLocationSignUpSuccess = (data: LocationCheck) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_SUCCESS, data}) as const
export const checkLocationSignUpError = (error: string) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_FAIL, error}) as const
/**
 * Concerns the result of the place check and has nothing to do with the position, for which this
 * group defines no clearing type.
 */
export const clearCheckLocationSignUp = () => ({type: GeolocationActionsTypes.CLEAR_CHECK_LOCATION_SIGN_UP}) as const

/**
 * There is no clearing type here; `resetData('GET_COUNTRY_CODE')` yields the success type with
 * `data: null`.
 */
export const IGetCountryCodeActionsTypes = {
  GET_COUNTRY_CODE: 'GET_COUNTRY_CODE',
  GET_COUNTRY_CODE_ATTEMPT: 'GET_COUNTRY_CODE_ATTEMPT',
  GET_COUNTRY_CODE_SUCCESS: 'GET_COUNTRY_CODE_SUCCESS',
  GET_COUNTRY_CODE_FAIL: 'GET_COUNTRY_CODE_FAIL',
} as const

/** The country of the address that the phone has in the network. */
export const getCountryCode = () => ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE}) as const
export const getCountryCodeAttempt = (isFetching: boolean) =>
  ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_ATTEMPT, isFetching}) as const
/**
 * `countryCode` is required and `ip` is not, so a caller without a country has no valid success to
 * send and should report an error instead.
 */
export const getCountryCodeSuccess = (data: {ip?: string; countryCode: string}) =>
  ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_SUCCESS, data}) as const
export const getCountryCodeError = (error: string) =>
  ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_FAIL, error}) as const

export const MaintenanaceActionsTypes = {
  MAINTENANCE_SUCCESS: 'MAINTENANCE_SUCCESS',
  MAINTENANCE_FAIL: 'MAINTENANCE_FAIL',
  MAINTENANCE_ATTEMPT: 'MAINTENANCE_ATTEMPT',
  MAINTENANCE: 'MAINTENANCE',
  CLEAR_MAINTENANCE: 'CLEAR_MAINTENANCE',
} as const

/**
 * `showError` must be given here, while `checkSmsCodeVerify` lets it be left out. The flag travels
 * with the request, so the handler can decide about showing a failure without asking the screen.
 */
export const checkMaintenanceAction = (showError: boolean) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE, showError}) as const
export const checkMaintenanceAttempt = (isFetching: boolean) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE_ATTEMPT, isFetching}) as const
/**
 * The answer is typed `unknown`, so the compiler demands a check or a cast before a field of it is
 * read.
 */
export const checkMaintenanceSuccess = (data: unknown) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE_SUCCESS, data}) as const
export const checkMaintenanceError = (error: string) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE_FAIL, error}) as const
export const clearMaintenanceData = () => ({type: MaintenanaceActionsTypes.CLEAR_MAINTENANCE}) as const

/**
 * Like the suspension below, this group has no clearing type; the last result stays until another
 * action replaces it or `resetData` sends a success with null.
 */
export const UnregisterActionsTypes = {
  GET_UNREGISTER: 'GET_UNREGISTER',
  GET_UNREGISTER_ATTEMPT: 'GET_UNREGISTER_ATTEMPT',
  GET_UNREGISTER_SUCCESS: 'GET_UNREGISTER_SUCCESS',
  GET_UNREGISTER_FAIL: 'GET_UNREGISTER_FAIL',
} as const

/** Removes the account that a link in an e-mail names; `secret` is the link's own. */
export const getUnregister = (uuid: number | string, secret: string) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER, uuid, secret}) as const
export const getUnregisterAttempt = (isFetching: boolean) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER_ATTEMPT, isFetching}) as const
export const getUnregisterSuccess = (data: unknown) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER_SUCCESS, data}) as const
export const getUnregisterError = (error: string) =>
  ({type: UnregisterActionsTypes.GET_UNREGISTER_FAIL, error}) as const

/**
 * Suspending is kept apart from `GET_UNREGISTER`: that request names its account by `uuid` and
 * `secret`, this one carries neither.
 */
export const SuspendMyAccountActionTypes = {
  SUSPEND_MY_ACCOUNT: 'SUSPEND_MY_ACCOUNT',
  SUSPEND_MY_ACCOUNT_ATTEMPT: 'SUSPEND_MY_ACCOUNT_ATTEMPT',
  SUSPEND_MY_ACCOUNT_SUCCESS: 'SUSPEND_MY_ACCOUNT_SUCCESS',
  SUSPEND_MY_ACCOUNT_FAIL: 'SUSPEND_MY_ACCOUNT_FAIL',
} as const

/**
 * Takes no account, so the handler has to work out whose account is meant, for example from the
 * session.
 */
export const suspendMyAccount = () => ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT}) as const
/**
 * Marks the start without an `isFetching` flag; the success or the error has to end the wait.
 */
export const suspendMyAccountAttempt = () => ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_ATTEMPT}) as const
export const suspendMyAccountSuccess = (data: unknown) =>
  ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_SUCCESS, data}) as const
export const suspendMyAccountError = (error: string) =>
  ({type: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_FAIL, error}) as const

/** A code is on its way to a phone or a mailbox; `request_id` names it. */
export interface CodeRequest {
  success?: unknown
  /**
   * Keep it for the following step: `checkSmsCodeVerify` and `resendSmsCodeVerify` both demand it
   * as a string. As it is optional here, make sure that it arrived before going on.
   */
  request_id?: string
  /** The service's time of the request. */
  request_date?: string
}

export const CheckPhoneNumberActionsTypes = {
  CHECK_PHONE_NUMBER_SUCCESS: 'CHECK_PHONE_NUMBER_SUCCESS',
  CHECK_PHONE_NUMBER_FAIL: 'CHECK_PHONE_NUMBER_FAIL',
  CHECK_PHONE_NUMBER_ATTEMPT: 'CHECK_PHONE_NUMBER_ATTEMPT',
  CHECK_PHONE_NUMBER: 'CHECK_PHONE_NUMBER',
  CLEAR_DATA_CHECK_PHONE_NUMBER: 'CLEAR_DATA_CHECK_PHONE_NUMBER',
} as const

/**
 * The number is passed on as it stands, with no check or change of its format.
 */
export const checkPhoneNumber = (phone: string) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER, phone}) as const
export const checkPhoneNumberAttempt = (isFetching: boolean) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_ATTEMPT, isFetching}) as const
export const checkPhoneNumberSuccess = (data: CodeRequest) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_SUCCESS, data}) as const
export const checkPhoneNumberError = (error: string) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_FAIL, error}) as const
/**
 * Concerns the request for a code. The verification and the resending have clearing actions of
 * their own, so a full restart of the flow takes all three.
 */
export const clearDataCheckPhoneNumber = () =>
  ({type: CheckPhoneNumberActionsTypes.CLEAR_DATA_CHECK_PHONE_NUMBER}) as const

/**
 * Verifying has more outcomes than success and failure: the number can lead to a reopened account,
 * to an account in use or to a duplicate. Each has its own type, so a reducer that handles just
 * success and failure would miss them.
 */
export const CheckSmsCodeVerifyActionsTypes = {
  CHECK_SMS_CODE_VERIFY_SUCCESS: 'CHECK_SMS_CODE_VERIFY_SUCCESS',
  CHECK_SMS_CODE_VERIFY_FAIL: 'CHECK_SMS_CODE_VERIFY_FAIL',
  CHECK_SMS_CODE_VERIFY_ATTEMPT: 'CHECK_SMS_CODE_VERIFY_ATTEMPT',
  CHECK_SMS_CODE_VERIFY: 'CHECK_SMS_CODE_VERIFY',
  CLEAR_DATA_SMS_CODE_VERIFY: 'CLEAR_DATA_SMS_CODE_VERIFY',
  SET_REACTIVATE_USER: 'SET_REACTIVATE_USER',
  CHECK_SMS_CODE_PHONE_IN_USE: 'CHECK_SMS_CODE_PHONE_IN_USE',
  SET_DUPLICATE_USER: 'SET_DUPLICATE_USER',
} as const

/** `isUpdate` saves the number on the account. `showError` counts as true when it isn't given. */
export const checkSmsCodeVerify = (
  code: string,
  request_id: string,
  phone: string,
  showError?: boolean,
  isUpdate = false,
) =>
  ({
    type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY,
    code,
    request_id,
    phone,
    showError,
    isUpdate,
  }) as const
export const checkSmsCodeVerifyAttempt = (isFetching: boolean) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_ATTEMPT, isFetching}) as const
/**
 * `request_id` is optional in the answer, so code that needs it later should fall back on the one
 * it sent.
 */
export const checkSmsCodeVerifySuccess = (data: {success?: unknown; request_id?: string}) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_SUCCESS, data}) as const
/** `dateError` is the local time of the failure: too many of them close the way for a while. */
export const checkSmsCodeVerifyError = (error: string, dateError?: string) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_FAIL, error, dateError}) as const
/** The number belongs to an account that was closed and is open again. */
export const setReactivateUser = (reactivateUser: KnownAccount) =>
  ({type: CheckSmsCodeVerifyActionsTypes.SET_REACTIVATE_USER, reactivateUser}) as const
/** The number belongs to somebody else's account. */
export const checkSmsCodeInUse = (data: KnownAccount) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_PHONE_IN_USE, data}) as const
/**
 * Its payload matches that of `getRegistrationDuplicateUser`, but the type is
 * `SET_DUPLICATE_USER`, so the phone check and the sign-up can be handled apart.
 */
export const setDuplicateUser = (duplicateUser: KnownAccount) =>
  ({type: CheckSmsCodeVerifyActionsTypes.SET_DUPLICATE_USER, duplicateUser}) as const
export const clearDataCheckSms = () => ({type: CheckSmsCodeVerifyActionsTypes.CLEAR_DATA_SMS_CODE_VERIFY}) as const

export const ResendSmsCodeVerifyActionsTypes = {
  RESEND_SMS_CODE_VERIFY_SUCCESS: 'RESEND_SMS_CODE_VERIFY_SUCCESS',
  RESEND_SMS_CODE_VERIFY_FAIL: 'RESEND_SMS_CODE_VERIFY_FAIL',
  RESEND_SMS_CODE_VERIFY_ATTEMPT: 'RESEND_SMS_CODE_VERIFY_ATTEMPT',
  RESEND_SMS_CODE_VERIFY: 'RESEND_SMS_CODE_VERIFY',
  CLEAR_DATA_RESEND_CODE_VERIFY: 'CLEAR_DATA_RESEND_CODE_VERIFY',
} as const

/**
 * Needs just the id of the earlier request, not the phone number, so it can't be used before
 * `checkPhoneNumber` has brought one.
 */
export const resendSmsCodeVerify = (request_id: string) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY, request_id}) as const
export const resendSmsCodeVerifyAttempt = (isFetching: boolean) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_ATTEMPT, isFetching}) as const
export const resendSmsCodeVerifySuccess = (data: unknown) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_SUCCESS, data}) as const
export const resendSmsCodeVerifyError = (error: string) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_FAIL, error}) as const
export const clearDataResendSms = () => ({type: ResendSmsCodeVerifyActionsTypes.CLEAR_DATA_RESEND_CODE_VERIFY}) as const

/**
 * First step of the recovery by code: ask for a code, check it, then set a new password. Each step
 * has its own types and its own clearing action, so one can be reset without the others.
 */
export const RequestForgotPassActionsTypes = {
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL',
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL',
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS',
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT',
  CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL: 'CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL',
} as const

/** `data` is the e-mail address, or the phone number in international form. */
export const requestForgotPasswordPhoneEmail = (isEmail: boolean, data: string) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL, isEmail, data}) as const
export const requestForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT, isFetching}) as const
/**
 * The `request_id` in `data` is what `RecoveryCode` and the resend action need next.
 */
export const requestForgotPasswordSuccess = (data: CodeRequest) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS, data}) as const
export const requestForgotPasswordError = (error: string) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL, error}) as const
export const clearRequestForgotPassword = () =>
  ({type: RequestForgotPassActionsTypes.CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL}) as const

export const CheckForgotPassActionsTypes = {
  CHECK_FORGOTPASSWORD_PHONE_EMAIL: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL',
  CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL',
  CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS',
  CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT',
  CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL: 'CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL',
} as const

/** The code as typed, with what it was sent for. */
export interface RecoveryCode {
  /**
   * Text, not a number, so leading zeros survive: "0427" would become 427 as a number.
   */
  code: string
  request_id: string
  /**
   * Both `email` and `phone` are required, whichever way the code went. The caller has to supply a
   * string for the unused one too.
   */
  email: string
  phone: string
}

/**
 * `isEmail` tells which way the code was sent. It should agree with the flag given to
 * `requestForgotPasswordPhoneEmail`, since nothing here compares them.
 */
export const checkForgotPasswordPhoneEmail = (isEmail: boolean, data: RecoveryCode) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL, isEmail, data}) as const
export const checkForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT, isFetching}) as const
/**
 * `resetToken` may be missing even in a success, while `submitResetPassword` demands a string for
 * its token; test for it first.
 */
export const checkForgotPasswordSuccess = (data: {success?: unknown; resetToken?: string}) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS, data}) as const
/**
 * `dateError` follows the same idea as in `checkSmsCodeVerifyError`, and is undefined when the
 * caller gives no time.
 */
export const checkForgotPasswordError = (error: string, dateError?: string) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL, error, dateError}) as const
export const clearCheckForgotPassword = () =>
  ({type: CheckForgotPassActionsTypes.CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL}) as const

/**
 * Kept apart from the resending during a phone check, so that a failure in one flow doesn't show
 * up in the other.
 */
export const ResendSmsCodeForgotPassActionsTypes = {
  RESEND_SMS_CODE_FORGOTPASSWORD: 'RESEND_SMS_CODE_FORGOTPASSWORD',
  RESEND_SMS_CODE_FORGOTPASSWORD_FAIL: 'RESEND_SMS_CODE_FORGOTPASSWORD_FAIL',
  RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS: 'RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS',
  RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT: 'RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT',
  CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD: 'CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD',
} as const

/** `email` is "" when the code went to a phone. */
export const resendSmsForgotPasswordPhoneEmail = (email: string, request_id: string) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD, email, request_id}) as const
export const resendSmsForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT, isFetching}) as const
export const resendSmsForgotPasswordSuccess = (data: unknown) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS, data}) as const
export const resendSmsForgotPasswordError = (error: string) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_FAIL, error}) as const
export const clearResendSmsForgotPassword = () =>
  ({type: ResendSmsCodeForgotPassActionsTypes.CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD}) as const

/**
 * Holds two requests: `GET_RESETPASSWORD` takes a token alone, `SUBMIT_RESETPASSWORD` sends the
 * new password with it. The clearing type belongs to the second.
 */
export const ResetPassActionsTypes = {
  GET_RESETPASSWORD_SUCCESS: 'GET_RESETPASSWORD_SUCCESS',
  GET_RESETPASSWORD_FAIL: 'GET_RESETPASSWORD_FAIL',
  GET_RESETPASSWORD_ATTEMPT: 'GET_RESETPASSWORD_ATTEMPT',
  GET_RESETPASSWORD: 'GET_RESETPASSWORD',
  SUBMIT_RESETPASSWORD_SUCCESS: 'SUBMIT_RESETPASSWORD_SUCCESS',
  SUBMIT_RESETPASSWORD_FAIL: 'SUBMIT_RESETPASSWORD_FAIL',
  SUBMIT_RESETPASSWORD_ATTEMPT: 'SUBMIT_RESETPASSWORD_ATTEMPT',
  SUBMIT_RESETPASSWORD: 'SUBMIT_RESETPASSWORD',
  CLEAR_SUBMIT_RESETPASSWORD: 'CLEAR_SUBMIT_RESETPASSWORD',
} as const

export const getResetPassword = (token: string) => ({type: ResetPassActionsTypes.GET_RESETPASSWORD, token}) as const
export const getResetPasswordAttempt = (isFetching: boolean) =>
  ({type: ResetPassActionsTypes.GET_RESETPASSWORD_ATTEMPT, isFetching}) as const
export const getResetPasswordSuccess = (data: unknown) =>
  ({type: ResetPassActionsTypes.GET_RESETPASSWORD_SUCCESS, data}) as const
export const getResetPasswordError = (error: string) =>
  ({type: ResetPassActionsTypes.GET_RESETPASSWORD_FAIL, error}) as const
/**
 * Both entries travel along and aren't compared here, so a mismatch passes through unchanged.
 */
export const submitResetPassword = (token: string, password: string, confirmPassword: string) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD, token, password, confirmPassword}) as const
export const submitResetPasswordAttempt = (isFetching: boolean) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD_ATTEMPT, isFetching}) as const
export const submitResetPasswordSuccess = (data: unknown) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD_SUCCESS, data}) as const
export const submitResetPasswordError = (error: string) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD_FAIL, error}) as const
export const clearSubmitResetPassword = () => ({type: ResetPassActionsTypes.CLEAR_SUBMIT_RESETPASSWORD}) as const

/**
 * A recovery that takes an e-mail address alone. It has no `isEmail` flag and its answer is
 * untyped, unlike `requestForgotPasswordPhoneEmail`, which returns a `CodeRequest`.
 */
export const ForgotPassActionsTypes = {
  GET_FORGOTPASSWORD: 'GET_FORGOTPASSWORD',
  GET_FORGOTPASSWORD_ATTEMPT: 'GET_FORGOTPASSWORD_ATTEMPT',
  GET_FORGOTPASSWORD_SUCCESS: 'GET_FORGOTPASSWORD_SUCCESS',
  GET_FORGOTPASSWORD_FAIL: 'GET_FORGOTPASSWORD_FAIL',
} as const

export const getForgotPassword = (email: string) => ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD, email}) as const
export const getForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD_ATTEMPT, isFetching}) as const
export const getForgotPasswordSuccess = (data: unknown) =>
  ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD_SUCCESS, data}) as const
export const getForgotPasswordError = (error: string) =>
  ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD_FAIL, error}) as const
