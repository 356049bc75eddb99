/*
 * Connects actions about the member's account, e-mail address and position to the service. Each
 * exported saga registers its handlers through `latest`. Most handlers are descriptions for
 * `request`: what to announce first, what to ask the client, which replies count, and which
 * actions follow a success, a refusal or an exception. Keeping the phone's position is the
 * exception, as it needs the device's storage and not the service.
 */
import {call, put} from 'typed-redux-saga'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import {
  CheckEmailTypes,
  checkEmailAttempt,
  checkEmailError,
  checkEmailSuccess,
  checkLocationSignUpAttempt,
  checkLocationSignUpError,
  checkLocationSignUpSuccess,
  GeolocationActionsTypes,
  getUnregisterAttempt,
  getUnregisterError,
  getUnregisterSuccess,
  SuspendMyAccountActionTypes,
  type setGeolocation,
  setGeolocationSuccess,
  suspendMyAccountAttempt,
  suspendMyAccountError,
  suspendMyAccountSuccess,
  UnregisterActionsTypes,
} from '#/core/store/actions/registration'
import {
  CheckGoogleAppleTypes,
  ConfirmUnsubscribeActionTypes,
  checkGoogleAppleAttempt,
  checkGoogleAppleError,
  checkGoogleAppleSuccess,
  confirmUnsubscribeAttempt,
  confirmUnsubscribeError,
  confirmUnsubscribeSuccess,
  getDeeplinkSignin,
} from '#/core/store/actions/session'
import {deviceStore} from './device'
import {errorToast, request, successToast} from './request'
import {signupDetails} from './signupForm'
import {latest} from './watching'

/** Whose social account it is. The sign-up screen goes on from the answer where the account is nobody's yet. */
export function* checkGoogleAppleSaga() {
  // A function, so that the refusal and the exception build the same error. The screen gets this
  // fixed text in both cases, and the service's own message goes to the toast.
  const failed = () => checkGoogleAppleError('Check error google apple')
  yield* latest(
    CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE,
    request({
      attempt: () => checkGoogleAppleAttempt(true),
      *ask(client, {dataParams, isVerify}) {
        // Without details from the sign-up form, the spread below adds nothing, and the request
        // has no `details` field at all.
        const details = yield* signupDetails('')
        return yield* call([client, 'checkGoogleApple'], {...dataParams, ...(details && {details})}, isVerify)
      },
      // Several kinds of reply are valid here. One that only names a new user or a member to
      // reactivate has no need of `success`.
      accepts: reply => reply.success || reply.user || reply.new_user || reply.reactivate_user,
      success(reply) {
        const known = reply.reactivate_user
        // The order matters: the reply is stored before the sign-in with the member's `id` and
        // `puk` begins. If there is no `reactivate_user`, the second entry is undefined and starts
        // no sign-in.
        return [
          checkGoogleAppleSuccess(reply),
          known && getDeeplinkSignin({uuid: known.id, secret: known.puk}, true),
          successToast(reply),
        ]
      },
      refusal: message => [failed(), errorToast(message)],
      exception: () => [failed(), errorToast(TRY_AGAIN), catchError()],
    }),
  )
}

/**
 * The success brings no toast, while a refusal is both stored and shown. A reply without `success`
 * doesn't count as a suspension.
 */
export function* suspendAccountSaga() {
  yield* latest(
    SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT,
    request({
      attempt: () => suspendMyAccountAttempt(),
      ask: client => client.suspendMyAccount(),
      accepts: reply => reply.success,
      success: reply => suspendMyAccountSuccess(reply),
      refusal: message => [suspendMyAccountError(message), errorToast(message)],
      exception: () => [suspendMyAccountError('Error in loading unregister...!!!'), errorToast(TRY_AGAIN)],
    }),
  )
}

/** Closes the account that a link in an e-mail names. */
export function* unregisterSaga() {
  yield* latest(
    UnregisterActionsTypes.GET_UNREGISTER,
    request({
      attempt: () => getUnregisterAttempt(true),
      ask: (client, {uuid, secret}) => client.getUnregister(uuid, secret),
      // There is no `accepts` here, and the toast takes its message from the reply. A second visit
      // to the link can therefore say that the account was closed before.
      success: reply => [getUnregisterSuccess(reply), successToast(reply)],
      refusal: message => [getUnregisterError(message), errorToast(message)],
      exception: () => getUnregisterError('Error in loading unregister...!!!'),
    }),
  )
}

/** The screen explains this refusal itself. */
const TOO_LATE = 'no_unsubscription_within_24h'

export function* confirmUnsubscribeSaga() {
  yield* latest(
    ConfirmUnsubscribeActionTypes.CONFIRM_UNSUBSCRIBE,
    request({
      attempt: () => confirmUnsubscribeAttempt(true),
      ask: (client, {uuid, secret, abonId, cs}) => client.confirmUnsubscribe(uuid, secret, abonId, cs),
      success: reply => [confirmUnsubscribeSuccess(reply), successToast(reply)],
      // The message is stored in either case, so the screen can react to it. An undefined entry in
      // the list leads to no action, which is how the toast is left out for this one refusal.
      refusal: message => [confirmUnsubscribeError(message), message === TOO_LATE ? undefined : errorToast(message)],
      exception: () => confirmUnsubscribeError('Error in loading unsubscribe...!!!'),
    }),
  )
}

export function* checkEmailSaga() {
  const failed = () => checkEmailError('Has error while check email!')
  yield* latest(
    CheckEmailTypes.CHECK_EMAIL,
    request({
      attempt: () => checkEmailAttempt(),
      ask: (client, {email}) => client.checkEmail(email),
      // Lets only replies with `data` through to `success`, which relies on it in the cast. Others
      // go to `nothing`, which reports the failed check without the `catchError` of an exception.
      accepts: reply => reply.data,
      success: ({data}) => checkEmailSuccess(data as object),
      nothing: failed,
      exception: () => [failed(), catchError()],
    }),
  )
}

/**
 * Both coordinates are written as texts before the success is put. If a write fails,
 * `setGeolocationSuccess` isn't reached, so the state doesn't claim a position that the device
 * hasn't kept.
 */
function* keepPosition({position}: ReturnType<typeof setGeolocation>) {
  const {latitude, longitude} = position.coords
  yield* call(() => deviceStore().setItem('latitude', String(latitude)))
  yield* call(() => deviceStore().setItem('longitude', String(longitude)))
  yield* put(setGeolocationSuccess(position))
}

/**
 * Two independent watchers: one keeps the position of the phone, the other asks the service about
 * a chosen place. The second can only be registered because the first `latest` returns without
 * waiting for an action.
 */
export function* geolocationSaga() {
  yield* latest(GeolocationActionsTypes.SET_GEOLOCATION, keepPosition)
  yield* latest(
    GeolocationActionsTypes.CHECK_LOCATION_SIGN_UP,
    request({
      attempt: () => checkLocationSignUpAttempt(true),
      ask: (client, {geoid}) => client.checkLocationSignUp(geoid),
      success: reply => checkLocationSignUpSuccess(reply),
      // Only the error is put, without a toast, so whoever shows the sign-up has to present the
      // message from the state.
      refusal: message => checkLocationSignUpError(message),
      exception: () => checkLocationSignUpError('Error check loaction'),
    }),
  )
}
