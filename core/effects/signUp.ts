/*
 * Runs the checks of the sign-up with the service and keeps the phone's position. The exported
 * sagas register watchers with `latest`; for the checks, `request` puts an attempt, asks the
 * client and turns the reply into a success or an error action. The position takes no request:
 * `keepPosition` writes it to the device and then to the state.
 */
import {call, put} from 'typed-redux-saga'
import {clientStorage} from '#/core/config/clientConfiguration'
import {catchError} from '#/core/store/actions/notices'
import {
  CheckEmailTypes,
  CheckUsernameActionsTypes,
  checkEmailAttempt,
  checkEmailError,
  checkEmailSuccess,
  checkLocationSignUpAttempt,
  checkLocationSignUpError,
  checkLocationSignUpSuccess,
  checkUsernameAttempt,
  checkUsernameError,
  checkUsernameSuccess,
  GeolocationActionsTypes,
  type setGeolocation,
  setGeolocationSuccess,
} from '#/core/store/actions/signUp'
import {request, toldFailure} from './request'
import {latest} from './watching'

export function* checkEmailSaga() {
  const failed = () => checkEmailError('Has error while check email!')
  yield* latest(
    CheckEmailTypes.CHECK_EMAIL,
    request({
      attempt: () => checkEmailAttempt(),
      ask: (client, {email}) => client.checkEmail(email),
      // Without `data` there is no verdict, and the reply goes to `nothing` instead of `success`.
      accepts: reply => reply.data,
      success: ({data}) => checkEmailSuccess(data as object),
      nothing: failed,
      exception: () => [failed(), catchError()],
    }),
  )
}

function* keepPosition({position}: ReturnType<typeof setGeolocation>) {
  const {latitude, longitude} = position.coords
  // Both texts are written before the success action is put, so whoever reacts to it finds them on
  // the device. If a write throws, the action isn't put.
  yield* call(() => clientStorage().setItem('latitude', String(latitude)))
  yield* call(() => clientStorage().setItem('longitude', String(longitude)))
  yield* put(setGeolocationSuccess(position))
}

export function* geolocationSaga() {
  yield* latest(GeolocationActionsTypes.SET_GEOLOCATION, keepPosition)
  yield* latest(
    GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP,
    request({
      attempt: () => checkLocationSignUpAttempt(true),
      ask: (client, {geoid}) => client.checkLocationSignUp(geoid),
      success: reply => checkLocationSignUpSuccess(reply),
      // Only the error action carries the message here, whereas `toldFailure` in the check of the
      // name also shows a toast.
      refusal: message => checkLocationSignUpError(message),
      exception: () => checkLocationSignUpError('Error check loaction'),
    }),
  )
}

export function* checkUsernameSaga() {
  yield* latest(
    CheckUsernameActionsTypes.CHECK_USERNAME,
    request({
      attempt: () => checkUsernameAttempt(true),
      ask: (client, {username}) => client.checkUsername(username),
      success: reply => checkUsernameSuccess(reply),
      ...toldFailure(checkUsernameError, 'Error in loading check username...!!!'),
    }),
  )
}
