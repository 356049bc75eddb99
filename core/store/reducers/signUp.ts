/*
 * Keeps the state of the sign-up steps: the registration itself, the device's position, and the
 * checks of location, username and email. Registration and position have reducers written by hand,
 * because their outcomes don't fit the plain attempt, success and failure of `requestSlice`, which
 * builds the three checks. Each reducer sees the dispatched actions, answers its own and returns
 * the same state for others. `signUpReducers` gives them the keys under which their state is
 * found.
 */
import {
  CheckEmailTypes,
  CheckUsernameActionsTypes,
  GeolocationActionsTypes,
  type LocationCheck,
  RegisterActionsTypes,
  type RegisteredMember,
} from '#/core/store/actions/signUp'
import type {KnownAccount} from '#/core/store/actions/verification'
import type {ActionsOf} from '#/core/store/actionsOf'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/signUp')>

/** At most one of `data`, `error` and `duplicateUser` is set: each outcome clears the others. */
interface RegistrationState {
  isFetching: boolean
  data?: RegisteredMember | null
  error: string
  duplicateUser: KnownAccount | null
}

const initialRegistrationState: RegistrationState = {isFetching: false, error: '', duplicateUser: null}

export function RegisterReducer(state = initialRegistrationState, action: Action): RegistrationState {
  switch (action.type) {
    case RegisterActionsTypes.GET_REGISTRATION_ATTEMPT:
      // Empties the error alone: `data` or `duplicateUser` from an earlier try stays until this
      // one has an outcome.
      return {...state, isFetching: true, error: ''}
    case RegisterActionsTypes.GET_REGISTRATION_SUCCESS:
    // A successful email check fills the same `data` as a finished registration, so a filled
    // `data` alone doesn't tell which of the two happened.
    case RegisterActionsTypes.CHECK_EMAIL_SUCCESS:
      return {...state, data: action.data, isFetching: false, error: '', duplicateUser: null}
    case RegisterActionsTypes.GET_REGISTRATION_FAIL:
      return {...state, data: null, error: action.error, isFetching: false, duplicateUser: null}
    case RegisterActionsTypes.GET_REGISTRATION_DUPLICATE_USER:
      return {...state, data: null, error: '', isFetching: false, duplicateUser: action.duplicateUser}
    case RegisterActionsTypes.CLEAR_GET_REGISTRATION:
      // Returns the shared initial object, so clearing twice gives the same reference and the
      // second time counts as no change.
      return initialRegistrationState
    default:
      return state
  }
}

interface GeolocationState {
  isFetching: boolean
  /** In degrees; empty while the position is unknown. */
  geolocation: {latitude?: number; longitude?: number}
  error: string
}

const initialGeolocationState: GeolocationState = {isFetching: false, geolocation: {}, error: ''}

export function GeolocationReducer(state = initialGeolocationState, action: Action): GeolocationState {
  switch (action.type) {
    case GeolocationActionsTypes.SET_GEOLOCATION:
      // The old position goes as soon as a new one is asked for, so no stale coordinates are shown
      // meanwhile.
      return {...state, geolocation: {}, error: '', isFetching: true}
    case GeolocationActionsTypes.SET_GEOLOCATION_SUCCESS: {
      // Copies two numbers out of the position, so that the state holds plain data and not the
      // object it came in.
      const {latitude, longitude} = action.position.coords
      return {...state, geolocation: {latitude, longitude}, error: '', isFetching: false}
    }
    default:
      return state
  }
}

/**
 * With `attemptFlagFromAction` the attempt action itself carries the value of `isFetching`, so an
 * attempt can also leave it false. Before the first answer `data` says `success: false`; after a
 * failure it is null, so readers have to accept both.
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

export const initialCheckUsernameState = {
  isFetching: false,
  data: {success: false} as {success?: unknown} | null,
  error: '',
}

/**
 * A failure leaves null in `data`, which differs from the `success: false` of the start. No clear
 * action is named here, unlike in the location check.
 */
export const CheckUsernameReducer = requestSlice({
  initial: initialCheckUsernameState,
  attempt: CheckUsernameActionsTypes.CHECK_USERNAME_ATTEMPT,
  success: CheckUsernameActionsTypes.CHECK_USERNAME_SUCCESS,
  failure: CheckUsernameActionsTypes.CHECK_USERNAME_FAIL,
  failureLeaves: null,
})

/**
 * Without `failureLeaves` a failure sets the error but keeps the `data` of the last success, so
 * check `error` before relying on it.
 */
export const CheckEmailReducer = requestSlice({
  initial: {isFetching: false, data: {} as object, error: ''},
  attempt: CheckEmailTypes.CHECK_EMAIL_ATTEMPT,
  success: CheckEmailTypes.CHECK_EMAIL_SUCCESS,
  failure: CheckEmailTypes.CHECK_EMAIL_ERROR,
})

export const signUpReducers = {
  registration: RegisterReducer,
  geolocation: GeolocationReducer,
  checkLocationSignup: CheckLocationSignupReducer,
  checkUsername: CheckUsernameReducer,
  checkEmail: CheckEmailReducer,
}
