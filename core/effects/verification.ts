/*
 * Confirms phone numbers by SMS code and profiles by face, turning each request's outcome into
 * store actions. Each exported saga starts a `latest` watcher, so a newer action of the same type
 * replaces a running one. A code check first passes through `checkCodeOfMember`, which gathers the
 * session's `keep` function and the sign-up details, and then `checkCode` sends it and sorts the
 * reply. The two `confirm` functions judge by the profile whether a request took effect, comparing
 * it with the state from before.
 */
import {call, put} from 'typed-redux-saga'
import {noteSession} from '#/core/api/deviceKeys'
import {clientStorage} from '#/core/config/clientConfiguration'
import type {Utilisateur} from '#/core/model/member'
import {updatePhoneNumber} from '#/core/store/actions/myProfile'
import {catchError} from '#/core/store/actions/notices'
import {getDeeplinkSignin, renewToken, updateSharedInfo} from '#/core/store/actions/session'
import {
  CheckPhoneNumberActionsTypes,
  CheckSmsCodeVerifyActionsTypes,
  checkPhoneNumberAttempt,
  checkPhoneNumberError,
  checkPhoneNumberSuccess,
  checkSmsCodeInUse,
  checkSmsCodeVerifyAttempt,
  checkSmsCodeVerifyError,
  checkSmsCodeVerifySuccess,
  LivelessActionsTypes,
  postLivelessAttempt,
  postLivelessError,
  postLivelessSuccess,
  ResendSmsCodeVerifyActionsTypes,
  resendSmsCodeVerifyAttempt,
  resendSmsCodeVerifyError,
  resendSmsCodeVerifySuccess,
  setDuplicateUser,
  setReactivateUser,
} from '#/core/store/actions/verification'
import {codeChecks} from './codeChecks'
import {readMyProfile} from './device'
import type {Sent} from './lostAnswers'
import {type Client, errorToast, request, successToast, toldFailure} from './request'
import {signupDetails} from './signupForm'
import {type ActionOf, latest} from './watching'

export function* checkPhoneNumberSaga() {
  yield* latest(
    CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER,
    request({
      attempt: () => checkPhoneNumberAttempt(true),
      ask: (client, {phone}) => client.checkPhoneNumber(phone),
      // Later steps need this id: both the check of the code and the resending pass it back to the
      // service.
      accepts: reply => reply.request_id,
      success: reply => checkPhoneNumberSuccess(reply),
      ...toldFailure(checkPhoneNumberError, 'ERROR CHECK PHONE NUMBER'),
    }),
  )
}

export function* resendSmsCodeVerifySaga() {
  yield* latest(
    ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY,
    request({
      attempt: () => resendSmsCodeVerifyAttempt(true),
      ask: (client, {request_id}) => client.resendSmsCodeVerify(request_id),
      success: reply => resendSmsCodeVerifySuccess(reply),
      ...toldFailure(resendSmsCodeVerifyError, 'ERROR RESEND SMS CODE'),
    }),
  )
}

type Keep = Awaited<ReturnType<typeof noteSession>>

/** The member has a new number, which may change their rights. */
function* takeOverNumber(phone: string, keep: Keep) {
  // The number is written through `keep` before the store learns of it, and the token is renewed
  // once both have the new number.
  yield* call(keep, {phoneNumber: phone})
  yield* put(updatePhoneNumber(phone))
  yield* put(updateSharedInfo({phoneNumber: phone}))
  yield* put(renewToken())
}

type Asked = ActionOf<typeof CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY>

/** `details`: the data collected by the sign-up. */
type CodeCheck = Asked & {details?: object; keep: Keep}

/**
 * The matching number alone isn't enough: a profile that has the number but still has
 * `requireValidateBy` set to "phone" counts as unverified.
 */
const isVerified = ({phoneNumber, requireValidateBy}: Utilisateur, phone: string) =>
  phoneNumber === phone && requireValidateBy !== 'phone'

/** Whether the code was accepted: the number is the member's now, and no longer has to be verified. */
async function takenNumber(client: Client, {phone, isUpdate}: CodeCheck, {before}: Sent<CodeCheck>) {
  // A profile that was already verified with this number would look the same whether or not the
  // code was accepted, so it proves nothing. Without `isUpdate` there is no change of number to
  // look for.
  if (!isUpdate || isVerified(before.monprofil.monprofil, phone)) return false
  // The object has the `success` field that the success handler below looks for, so a confirmed
  // change takes the same branch as a reply of the service.
  return isVerified(await readMyProfile(client), phone) && {success: {message: 'your_number_change_successfully'}}
}

/**
 * One instance for the whole module, so `refusal` and `exception` report to the same record across
 * checks.
 */
const codes = codeChecks()

/**
 * With `showError` false the second entry is undefined, and no action is put for it. The error
 * itself is put in both cases, so a form can show it.
 */
const notTaken = ({showError = true}: CodeCheck, [error, time]: [error: string, time?: string]) => [
  checkSmsCodeVerifyError(error, time),
  showError ? errorToast(error) : undefined,
]

const checkCode = request({
  ask: (client, {code, request_id, phone, isUpdate, details}: CodeCheck) =>
    client.checkSmsCodeVerify(code, request_id, phone, isUpdate, details),
  confirm: takenNumber,
  // Both parts are needed: the same code typed for a different request is a different subject.
  subject: ({request_id, code}) => `${request_id} ${code}`,
  *success(reply, {phone, isUpdate, details, keep}) {
    const {reactivate_user, duplicate_user, CONTENT, success} = reply
    // The order of the branches matters. A reply that names an earlier account or a duplicate is
    // handled as such even if it also has `success`, so the number isn't taken over then.
    if (reactivate_user) {
      const {id = '', puk = ''} = reactivate_user
      // The details come last in the spread, so what was typed at the sign-up wins over a field of
      // the same name in the old account. This is put before the sign-in begins.
      yield* put(setReactivateUser({...reactivate_user, ...details}))
      yield* put(getDeeplinkSignin({uuid: id, secret: puk}, true))
    } else if (duplicate_user) {
      yield* put(setDuplicateUser(duplicate_user))
    } else if (isUpdate && CONTENT?.USER_EXIST) {
      // An existing user only counts as a conflict when a number is being changed.
      yield* put(checkSmsCodeInUse(CONTENT.USER_EXIST))
    } else if (success) {
      yield* put(checkSmsCodeVerifySuccess(reply))
      if (isUpdate) yield* takeOverNumber(phone, keep)
    } else {
      // Throwing sends an unrecognised reply to `exception`, so the check ends with an error
      // instead of staying in the attempt.
      throw new Error('The reply tells nothing of the code.')
    }
  },
  refusal: (message, check) => notTaken(check, codes.isRefused(check, message)),
  // `showError` only governs the toast of `notTaken`; `catchError` is put regardless.
  exception: (_failure, check) => [
    ...notTaken(check, codes.isUnheard(check, 'error_invalid_response_object')),
    catchError(),
  ],
})

function* checkCodeOfMember(action: Asked) {
  // Put here and not as an `attempt` of `checkCode`, so the state shows the check as running while
  // the session and the details are still being read.
  yield* put(checkSmsCodeVerifyAttempt(true))
  // Taken before the code is sent, so `keep` stems from the moment of asking and not from the
  // moment of the answer.
  const keep = yield* call(noteSession, clientStorage())
  const details = yield* signupDetails(action.phone)
  yield* call(checkCode, {...action, details, keep})
}

export function* checkSmsCodeVerifySaga() {
  yield* latest(CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY, checkCodeOfMember)
}

/** Verifies that the face in front of the camera belongs to the profile. */
export function* livelessSaga() {
  yield* latest(
    LivelessActionsTypes.POST_LIVELESS,
    request({
      attempt: () => postLivelessAttempt(true),
      ask: (client, {data}) => client.postLiveless(data),
      async confirm(client, _asked, {before: {monprofil}}) {
        // Only a change from false to true shows that this request worked. If the profile was
        // verified before, or the field was absent, nothing can be concluded.
        if (monprofil.monprofil.faceVerified !== false) return false
        return Boolean((await readMyProfile(client)).faceVerified) && {success: {}}
      },
      success: reply => [postLivelessSuccess(reply), successToast(reply)],
      refusal: message => [postLivelessError(message), errorToast(message)],
      exception: () => postLivelessError('Error in loading liveless...!!!'),
    }),
  )
}
