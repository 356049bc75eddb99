/*
 * Builds the actions of the sign-up: registering, checking a user name or an e-mail address, and
 * finding out what applies at the visitor's place. `getRegistration` turns a missing or empty
 * language into 'en' (`null` gives 'en', 'de' stays 'de'). Its request can be answered by a new
 * member, a passed check, a failure or an account that already exists, each with its own action.
 * No creator sends anything itself.
 */
import type {MemberFields} from '#/core/model/member'
import type {KnownAccount} from './verification'

/**
 * CHECK_EMAIL_SUCCESS is the same string as in `CheckEmailTypes`. Code that listens for it gets
 * the result of a registration with `checkonly` as well as that of `checkEmail`, both with an
 * object in `data`, and can't tell them apart by `type`.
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

/** The fields of the new member that a registration returns. */
export type RegisteredMember = Pick<MemberFields, 'uuid' | 'entity'>

/** Signs up with the values of the form "signup". With `checkonly` the service only checks them. */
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
export const getRegistrationAttempt = (isFetching: boolean) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_ATTEMPT, isFetching}) as const
/**
 * Only `uuid` and `entity` are promised; other fields of the member have to come from elsewhere.
 */
export const getRegistrationSuccess = (data: RegisteredMember) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_SUCCESS, data}) as const
/** The values were only checked, and are valid. */
export const getRegistrationCheckSuccess = (data: object) =>
  ({type: RegisterActionsTypes.CHECK_EMAIL_SUCCESS, data}) as const
export const getRegistrationError = (error: string) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_FAIL, error}) as const
/**
 * An existing account isn't reported as a failure: it has its own type and travels in
 * `duplicateUser`, not in `error`. Code that waits for the end of a registration must listen for
 * this action too.
 */
export const getRegistrationDuplicateUser = (duplicateUser: KnownAccount) =>
  ({type: RegisterActionsTypes.GET_REGISTRATION_DUPLICATE_USER, duplicateUser}) as const
export const clearRegistrationState = () => ({type: RegisterActionsTypes.CLEAR_GET_REGISTRATION}) as const

export const CheckUsernameActionsTypes = {
  CHECK_USERNAME: 'CHECK_USERNAME',
  CHECK_USERNAME_SUCCESS: 'CHECK_USERNAME_SUCCESS',
  CHECK_USERNAME_FAIL: 'CHECK_USERNAME_FAIL',
  CHECK_USERNAME_ATTEMPT: 'CHECK_USERNAME_ATTEMPT',
} as const

export const checkUsername = (username: string) => ({type: CheckUsernameActionsTypes.CHECK_USERNAME, username}) as const
export const checkUsernameAttempt = (isFetching: boolean) =>
  ({type: CheckUsernameActionsTypes.CHECK_USERNAME_ATTEMPT, isFetching}) as const
export const checkUsernameSuccess = (data: {success?: unknown}) =>
  ({type: CheckUsernameActionsTypes.CHECK_USERNAME_SUCCESS, data}) as const
export const checkUsernameError = (error: string) =>
  ({type: CheckUsernameActionsTypes.CHECK_USERNAME_FAIL, error}) as const

export const CheckEmailTypes = {
  CHECK_EMAIL: 'CHECK_EMAIL',
  CHECK_EMAIL_ATTEMPT: 'CHECK_EMAIL_ATTEMPT',
  CHECK_EMAIL_SUCCESS: 'CHECK_EMAIL_SUCCESS',
  CHECK_EMAIL_ERROR: 'CHECK_EMAIL_ERROR',
} as const

export const checkEmail = (email: string) => ({type: CheckEmailTypes.CHECK_EMAIL, email}) as const
/**
 * Takes no flag, unlike `checkUsernameAttempt`, so it can't be used to say that loading has
 * stopped.
 */
export const checkEmailAttempt = () => ({type: CheckEmailTypes.CHECK_EMAIL_ATTEMPT}) as const
export const checkEmailSuccess = (data: object) => ({type: CheckEmailTypes.CHECK_EMAIL_SUCCESS, data}) as const
export const checkEmailError = (error: string) => ({type: CheckEmailTypes.CHECK_EMAIL_ERROR, error}) as const

export const GeolocationActionsTypes = {
  SET_GEOLOCATION: 'SET_GEOLOCATION',
  SET_GEOLOCATION_SUCCESS: 'SET_GEOLOCATION_SUCCESS',
  CHECK_LOCATION_SIGN_UP: 'CHECK_LOCATION_SIGN_UP',
  CHECK_LOCATION_SIGN_UP_FAIL: 'CHECK_LOCATION_SIGN_UP_FAIL',
  CLEAR_CHECK_LOCATION_SIGN_UP: 'CLEAR_CHECK_LOCATION_SIGN_UP',
  CHECK_LOCATION_SIGN_UP_SUCCESS: 'CHECK_LOCATION_SIGN_UP_SUCCESS',
  CHECK_LOCATION_SIGN_UP_ATTEMPT: 'CHECK_LOCATION_SIGN_UP_ATTEMPT',
} as const

/** The phone's position, in degrees. */
export interface DevicePosition {
  /**
   * Both numbers are required. A larger position object, for example one with an accuracy, also
   * fits, and its extra fields stay in the action.
   */
  coords: {latitude: number; longitude: number}
}

export interface LocationCheck {
  success?: unknown
  /** How members from this place must verify themselves; "" if they don't have to. */
  validby?: string
  can_change?: boolean
}

export const setGeolocation = (position: DevicePosition) =>
  ({type: GeolocationActionsTypes.SET_GEOLOCATION, position}) as const
export const setGeolocationSuccess = (position: DevicePosition) =>
  ({type: GeolocationActionsTypes.SET_GEOLOCATION_SUCCESS, position}) as const
/**
 * Takes the id of a place, not coordinates, so a `DevicePosition` has to be turned into a `geoid`
 * before this can be put.
 */
export const checkLocationSignUp = (geoid: number | string) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP, geoid}) as const
export const checkLocationSignUpAttempt = (isFetching: boolean) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_ATTEMPT, isFetching}) as const
/**
 * Every field of `LocationCheck` is optional, so even `{}` is accepted; a reader must handle a
 * missing `validby` as well as a given one.
 */
export const checkLocationSignUpSuccess = (data: LocationCheck) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_SUCCESS, data}) as const
export const checkLocationSignUpError = (error: string) =>
  ({type: GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP_FAIL, error}) as const
export const clearCheckLocationSignUp = () => ({type: GeolocationActionsTypes.CLEAR_CHECK_LOCATION_SIGN_UP}) as const
