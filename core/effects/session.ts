/*
 * Sends a Google or Apple token to the service together with what the sign-up form holds, and
 * signs the member in if the account is already known.
 */
import {call} from 'typed-redux-saga'
import {isSet} from '#/core/model/record'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import {
  CheckGoogleAppleTypes,
  checkGoogleAppleAttempt,
  checkGoogleAppleError,
  checkGoogleAppleSuccess,
  getDeeplinkSignin,
} from '#/core/store/actions/session'
import {errorToast, request, successToast} from './request'
import {signupDetails} from './signupForm'
import {latest} from './watching'

/** Finds the member a social account belongs to. If there is none, the sign-up screen continues from the answer. */
export function* checkGoogleAppleSaga() {
  const failed = () => checkGoogleAppleError('Check error google apple')
  yield* latest(
    CheckGoogleAppleTypes.CHECK_GOOGLE_APPLE,
    request({
      attempt: () => checkGoogleAppleAttempt(true),
      *ask(client, {dataParams, isVerify}) {
        const details = yield* signupDetails('')
        // The details are added only if the form yields some. Naming the method together with its
        // client keeps this bound.
        return yield* call([client, 'checkGoogleApple'], {...dataParams, ...(details && {details})}, isVerify)
      },
      // One of the four fields is enough; a reply with none of them ends as a failure.
      accepts: reply => isSet(reply.success) || reply.user || reply.new_user || reply.reactivate_user,
      success(reply) {
        const known = reply.reactivate_user
        // Without reactivate_user the middle entry is undefined, and no sign-in follows.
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
