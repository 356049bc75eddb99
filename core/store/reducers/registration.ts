/*
 * Holds the state of signing up and of getting back into an account: registration, the codes sent
 * to a phone, position and place, the checks of name and e-mail, password recovery, suspension and
 * removal. Registration, the code check and the position have reducers written by hand, because
 * their outcomes exclude each other or must empty other fields. The other requests use
 * `requestSlice`, with options for what a success or a failure leaves behind.
 * `registrationReducers` names the slices and decides which of them outlive a logout.
 */
import {
  CheckEmailTypes,
  CheckForgotPassActionsTypes,
  CheckPhoneNumberActionsTypes,
  CheckSmsCodeVerifyActionsTypes,
  CheckUsernameActionsTypes,
  type CodeRequest,
  ForgotPassActionsTypes,
  GeolocationActionsTypes,
  IGetCountryCodeActionsTypes,
  type KnownAccount,
  type LocationCheck,
  MaintenanaceActionsTypes,
  RegisterActionsTypes,
  type RegisteredMember,
  RequestForgotPassActionsTypes,
  ResendSmsCodeForgotPassActionsTypes,
  ResendSmsCodeVerifyActionsTypes,
  ResetPassActionsTypes,
  SuspendMyAccountActionTypes,
  UnregisterActionsTypes,
} from '../actions/registration'
import type {ActionsOf} from '../actionsOf'
import {keptAtLogout} from '../keptAtLogout'
import {type RequestState, requestSlice} from '../requestSlice'

/**
 * Derived from the action creators, so a new creator in that module joins the union by itself.
 */
type Action = ActionsOf<typeof import('../actions/registration')>

/** Of `data`, `error` and `duplicateUser` one at most is set: each outcome empties the others. */
interface RegistrationState {
  isFetching: boolean
  /**
   * Missing until a first outcome, null after a refusal or when the member is already known.
   */
  data?: RegisteredMember | null
  error: string
  duplicateUser: KnownAccount | null
}

const initialRegistrationState: RegistrationState = {isFetching: false, error: '', duplicateUser: null}

export function RegisterReducer(state = initialRegistrationState, action: Action): RegistrationState {
  switch (action.type) {
    case RegisterActionsTypes.GET_REGISTRATION_ATTEMPT:
      // The earlier error goes at once, but `data` and `duplicateUser` stay until the outcome.
      // They can still be those of the last try while `isFetching` is true.
      return {...state, isFetching: true, error: ''}
    case RegisterActionsTypes.GET_REGISTRATION_SUCCESS:
    // A checked e-mail ends the request just as a registration does, and its account goes into the
    // same `data`.
    case RegisterActionsTypes.CHECK_EMAIL_SUCCESS:
      return {...state, data: action.data, isFetching: false, error: '', duplicateUser: null}
    case RegisterActionsTypes.GET_REGISTRATION_FAIL:
      // `data` is emptied as well, so a refusal after a good check doesn't leave that account
      // behind.
      return {...state, data: null, error: action.error, isFetching: false, duplicateUser: null}
    case RegisterActionsTypes.GET_REGISTRATION_DUPLICATE_USER:
      // A known member isn't an error: the account goes into a field of its own and `error` is
      // emptied.
      return {...state, data: null, error: '', isFetching: false, duplicateUser: action.duplicateUser}
    case RegisterActionsTypes.CLEAR_GET_REGISTRATION:
      // Returns the initial object itself, which the tests compare by identity.
      return initialRegistrationState
    default:
      return state
  }
}

interface SmsCodeState {
  isFetching: boolean
  /**
   * An object without success at the start and when the number has an owner, the answer after a
   * right code, and null after a wrong one.
   */
  data: {success?: unknown; request_id?: string} | null
  error: string
  /** The local time of the last failure. */
  dateError?: string
  // Whose the number turned out to be; one of the three at most is set.
  reactivateUser: KnownAccount | null
  phoneExist: KnownAccount | null
  duplicateUser: KnownAccount | null
}

/**
 * Spreading this empties all three owners at once. A fourth kind of owner has to be added here
 * too, or it would outlast the next outcome.
 */
const nobody = {reactivateUser: null, phoneExist: null, duplicateUser: null}

export const initialCheckSmsCodeVerifyState: SmsCodeState = {
  isFetching: false,
  data: {success: false, request_id: ''},
  error: '',
  dateError: '',
  ...nobody,
}

/** The code was right, but the number is somebody's. That is no success: `data` must not say so. */
const ownerFound = (state: SmsCodeState, owner: Partial<SmsCodeState>): SmsCodeState => ({
  ...state,
  isFetching: false,
  error: '',
  data: {success: false, request_id: ''},
  ...nobody,
  ...owner,
})

export function CheckSmsCodeVerifyReducer(state = initialCheckSmsCodeVerifyState, action: Action): SmsCodeState {
  switch (action.type) {
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_ATTEMPT:
      // The last error, owner and `dateError` remain visible while the new code is checked.
      return {...state, isFetching: true}
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_SUCCESS:
      // `dateError` isn't in the list, so the time of an earlier failure stays even after a right
      // code.
      return {...state, data: action.data, isFetching: false, error: '', ...nobody}
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_FAIL:
      // The one case that writes `dateError`. With a time of '10:00' it stays '10:00' through
      // later attempts and successes, until another failure or the clear.
      return {...state, data: null, error: action.error, isFetching: false, dateError: action.dateError, ...nobody}
    case CheckSmsCodeVerifyActionsTypes.SET_REACTIVATE_USER:
      // The three cases with an owner go through `ownerFound`, which empties all owners before it
      // sets the new one. If a `phoneExist` was stored before, it is null afterwards and
      // `reactivateUser` alone is filled.
      return ownerFound(state, {reactivateUser: action.reactivateUser})
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_PHONE_IN_USE:
      // This action carries the account in `data`. It has to be moved to `phoneExist`, as `data`
      // in the state is about the code.
      return ownerFound(state, {phoneExist: action.data})
    case CheckSmsCodeVerifyActionsTypes.SET_DUPLICATE_USER:
      return ownerFound(state, {duplicateUser: action.duplicateUser})
    case CheckSmsCodeVerifyActionsTypes.CLEAR_DATA_SMS_CODE_VERIFY:
      // Also removes `dateError`, which a success doesn't do.
      return initialCheckSmsCodeVerifyState
    default:
      return state
  }
}

interface GeolocationState {
  isFetching: boolean
  /** In degrees; empty while nobody knows. */
  geolocation: {latitude?: number; longitude?: number}
  /**
   * Emptied by a new question as well as by an answer.
   */
  error: string
}

const initialGeolocationState: GeolocationState = {isFetching: false, geolocation: {}, error: ''}

export function GeolocationReducer(state = initialGeolocationState, action: Action): GeolocationState {
  switch (action.type) {
    case GeolocationActionsTypes.SET_GEOLOCATION:
      // The old position is dropped with the question, so a screen can't take it for the new
      // answer while it waits.
      return {...state, geolocation: {}, error: '', isFetching: true}
    case GeolocationActionsTypes.SET_GEOLOCATION_SUCCESS: {
      // Picks the two coordinates and leaves the rest of the position out of the store. From
      // {latitude: 45.76, longitude: 4.84, accuracy: 12}, the first two are kept.
      const {latitude, longitude} = action.position.coords
      return {...state, geolocation: {latitude, longitude}, error: '', isFetching: false}
    }
    default:
      return state
  }
}

/**
 * The attempt decides whether `isFetching` is raised, so a place can be checked in the background.
 * A failure leaves null, and for that reason the type of `data` allows it.
 */
export const CheckLocationSignupReducer = requestSlice({
  initial: {
    isFetching: false,
    data: {success: false, validby: '', can_change: false} as LocationCheck | null,
    error: '',
  },
  attempt: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_ATTEMPT,
  success: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_SUCCESS,
  failure: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_FAIL,
  clear: GeolocationActionsTypes.CLEAR_CHECK_LOCATION_SIGN_UP,
  attemptFlagFromAction: true,
  failureLeaves: null,
})

/**
 * `success` is false until a name has been checked. After a failure `data` is null, so readers
 * can't rely on the object being there.
 */
export const initialCheckUsernameState = {
  isFetching: false,
  data: {success: false} as {success?: unknown} | null,
  error: '',
}

/**
 * There is no clear type here. The refusal of a name is removed by `resetData` with the
 * `CHECK_USERNAME` type, which leaves `data` null and not this initial object.
 */
export const CheckUsernameReducer = requestSlice({
  initial: initialCheckUsernameState,
  attempt: CheckUsernameActionsTypes.CHECK_USERNAME_ATTEMPT,
  success: CheckUsernameActionsTypes.CHECK_USERNAME_SUCCESS,
  failure: CheckUsernameActionsTypes.CHECK_USERNAME_FAIL,
  failureLeaves: null,
})

/**
 * Starts with an empty object, so an unchecked e-mail can't be recognised by a null in `data`.
 */
export const CheckEmailReducer = requestSlice({
  initial: {isFetching: false, data: {} as object, error: ''},
  attempt: CheckEmailTypes.CHECK_EMAIL_ATTEMPT,
  success: CheckEmailTypes.CHECK_EMAIL_SUCCESS,
  failure: CheckEmailTypes.CHECK_EMAIL_ERROR,
})

/**
 * The answer holds the `request_id` of the code that was sent. The clear puts `data` back to null,
 * so that the code of one number isn't used for the next.
 */
export const CheckPhoneNumberReducer = requestSlice<RequestState<CodeRequest>>({
  attempt: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_ATTEMPT,
  success: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_SUCCESS,
  failure: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_FAIL,
  clear: CheckPhoneNumberActionsTypes.CLEAR_DATA_CHECK_PHONE_NUMBER,
})

/**
 * Sending a code again has its own slice, so its flag and error don't mix with those of the first
 * request.
 */
export const ResendSmsCodeVerifyReducer = requestSlice({
  attempt: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_ATTEMPT,
  success: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_SUCCESS,
  failure: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_FAIL,
  clear: ResendSmsCodeVerifyActionsTypes.CLEAR_DATA_RESEND_CODE_VERIFY,
})

/**
 * Works like `CheckPhoneNumberReducer`, but for recovery. The two are separate, so a recovery
 * doesn't replace the code request of a registration.
 */
export const RequestForgotPasswordPhoneEmailReducer = requestSlice<RequestState<CodeRequest>>({
  attempt: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT,
  success: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS,
  failure: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL,
  clear: RequestForgotPassActionsTypes.CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL,
})

/**
 * `dateError` is taken out before it is declared again. An intersection alone would combine the
 * two types of the field and not replace the first.
 */
type RecoveryState = Omit<RequestState<{success?: unknown; resetToken?: string}>, 'dateError'> & {dateError?: string}

const recovery = requestSlice<RecoveryState>({
  attempt: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT,
  success: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS,
  failure: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL,
  clear: CheckForgotPassActionsTypes.CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL,
})

export function CheckForgotPasswordPhoneEmailReducer(state: RecoveryState | undefined, action: Action): RecoveryState {
  // The slice handles the whole request, including the clear. The cases below add the time, which
  // has to be written onto `next` so that the slice's work isn't lost.
  const next = recovery(state, action)
  switch (action.type) {
    case CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS:
      // A right code ends the wait, so the time goes. This differs from
      // `CheckSmsCodeVerifyReducer`, where a success keeps it.
      return {...next, dateError: ''}
    case CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL:
      // The local time of the failure comes with the action, since a reducer must not read the
      // clock itself.
      return {...next, dateError: action.dateError}
    default:
      return next
  }
}

export const ResendSmsForgotPasswordPhoneEmailReducer = requestSlice({
  attempt: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT,
  success: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS,
  failure: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_FAIL,
  clear: ResendSmsCodeForgotPassActionsTypes.CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD,
})

/** The check of the token and the new password that follows it. */
export const ResetPasswordReducer = requestSlice({
  attempt: [ResetPassActionsTypes.GET_RESETPASSWORD_ATTEMPT, ResetPassActionsTypes.SUBMIT_RESETPASSWORD_ATTEMPT],
  success: [ResetPassActionsTypes.GET_RESETPASSWORD_SUCCESS, ResetPassActionsTypes.SUBMIT_RESETPASSWORD_SUCCESS],
  failure: [ResetPassActionsTypes.GET_RESETPASSWORD_FAIL, ResetPassActionsTypes.SUBMIT_RESETPASSWORD_FAIL],
  clear: ResetPassActionsTypes.CLEAR_SUBMIT_RESETPASSWORD,
  successKeepsError: true,
})

/**
 * Has no clear action, so a result stays until the next request or a logout.
 */
export const RenewPasswordReducer = requestSlice({
  attempt: ForgotPassActionsTypes.GET_FORGOTPASSWORD_ATTEMPT,
  success: ForgotPassActionsTypes.GET_FORGOTPASSWORD_SUCCESS,
  failure: ForgotPassActionsTypes.GET_FORGOTPASSWORD_FAIL,
})

/**
 * `successFlag` adds a `success` field to the slice, which turns true when the account has been
 * suspended. A screen can rely on it without looking into the reply.
 */
export const SuspendAccountReducer = requestSlice({
  attempt: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_ATTEMPT,
  success: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_SUCCESS,
  failure: SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT_FAIL,
  successFlag: true,
})

/**
 * A success leaves an earlier error in place: after 'expired' and then 'removed', `error` and
 * `data` are both filled. Readers should therefore look at `data` first. A failure does empty
 * `data`, so an old confirmation can't stand beside a new error.
 */
export const GetUnregisterReducer = requestSlice({
  attempt: UnregisterActionsTypes.GET_UNREGISTER_ATTEMPT,
  success: UnregisterActionsTypes.GET_UNREGISTER_SUCCESS,
  failure: UnregisterActionsTypes.GET_UNREGISTER_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

/**
 * `data` is typed as unknown, so a reader has to check its shape before using it.
 */
export const CheckMaintenanceReducer = requestSlice({
  initial: {isFetching: false, data: null as unknown, error: ''},
  attempt: MaintenanaceActionsTypes.MAINTENANCE_ATTEMPT,
  success: MaintenanaceActionsTypes.MAINTENANCE_SUCCESS,
  failure: MaintenanaceActionsTypes.MAINTENANCE_FAIL,
  clear: MaintenanaceActionsTypes.CLEAR_MAINTENANCE,
})

/**
 * Null belongs to the type because a failed lookup leaves it in place of this object. That is why
 * readers write `data?.countryCode`.
 */
export const initialGetCountryCodeState = {
  isFetching: false,
  data: {ip: '', countryCode: ''} as {ip?: string; countryCode: string} | null,
  error: '',
}

export const GetCountryCodeReducer = requestSlice({
  initial: initialGetCountryCodeState,
  attempt: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_ATTEMPT,
  success: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_SUCCESS,
  failure: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_FAIL,
  failureLeaves: null,
})

/**
 * The last two entries are wrapped in `keptAtLogout`, as maintenance and the country don't depend
 * on who is logged in. The others are about one person, such as code requests and known accounts,
 * and must not be wrapped: they would be there for the next member.
 */
export const registrationReducers = {
  registration: RegisterReducer,
  checkSmsCodeVerify: CheckSmsCodeVerifyReducer,
  geolocation: GeolocationReducer,
  checkLocationSignup: CheckLocationSignupReducer,
  checkUsername: CheckUsernameReducer,
  checkEmail: CheckEmailReducer,
  checkPhoneNumberVerify: CheckPhoneNumberReducer,
  resendSmsCodeVerify: ResendSmsCodeVerifyReducer,
  requestForgotPasswordPhoneEmail: RequestForgotPasswordPhoneEmailReducer,
  checkForgotPasswordPhoneEmail: CheckForgotPasswordPhoneEmailReducer,
  resendSmsForgotPassword: ResendSmsForgotPasswordPhoneEmailReducer,
  resetPassword: ResetPasswordReducer,
  renewPassword: RenewPasswordReducer,
  suspendAccount: SuspendAccountReducer,
  unregistered: GetUnregisterReducer,
  checkMaintenance: keptAtLogout(CheckMaintenanceReducer),
  countryCodeFromIP: keptAtLogout(GetCountryCodeReducer),
}
