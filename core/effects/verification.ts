import {call, put} from 'typed-redux-saga'
import {noteSession} from '#/core/api/deviceKeys'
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
  type checkSmsCodeVerify,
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
import {localTime} from '#/core/store/reducers/threadList'
import {deviceStore} from './device'
import {errorToast, request, successToast, toldFailure} from './request'
import {signupDetails} from './signupForm'
import {latest, type Worker} from './watching'

export function* checkPhoneNumberSaga() {
  yield* latest(
    CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER,
    request({
      attempt: () => checkPhoneNumberAttempt(true),
      ask: (client, {phone}) => client.checkPhoneNumber(phone),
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

/** The member has a new number, and with it perhaps other rights. */
function* takeOverNumber(phone: string, keep: Keep) {
  yield* call(keep, {phoneNumber: phone})
  yield* put(updatePhoneNumber(phone))
  yield* put(updateSharedInfo({phoneNumber: phone}))
  yield* put(renewToken())
}

type CodeCheck = Worker<typeof CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY>

const checkCodeWith = (details: object | undefined, keep: Keep): CodeCheck =>
  request({
    ask: (client, {code, request_id, phone, isUpdate}) =>
      client.checkSmsCodeVerify(code, request_id, phone, isUpdate, details),
    *success(reply, {phone, isUpdate}) {
      const {reactivate_user, duplicate_user, CONTENT, success} = reply
      if (reactivate_user) {
        const {id = '', puk = ''} = reactivate_user
        yield* put(setReactivateUser({...reactivate_user, ...details}))
        yield* put(getDeeplinkSignin({uuid: id, secret: puk}, true))
      } else if (duplicate_user) {
        yield* put(setDuplicateUser(duplicate_user))
      } else if (isUpdate && CONTENT?.USER_EXIST) {
        yield* put(checkSmsCodeInUse(CONTENT.USER_EXIST))
      } else if (success) {
        yield* put(checkSmsCodeVerifySuccess(reply))
        if (isUpdate) yield* takeOverNumber(phone, keep)
      } else {
        throw new Error('The reply tells nothing of the code.')
      }
    },
    refusal: (message, {showError = true}) => [
      checkSmsCodeVerifyError(message, localTime()),
      showError ? errorToast(message) : undefined,
    ],
    exception: () => [checkSmsCodeVerifyError('error_invalid_response_object', localTime()), catchError()],
  })

function* checkCode(action: ReturnType<typeof checkSmsCodeVerify>) {
  yield* put(checkSmsCodeVerifyAttempt(true))
  const keep = yield* call(noteSession, deviceStore())
  const details = yield* signupDetails(action.phone)
  yield* call(checkCodeWith(details, keep), action)
}

export function* checkSmsCodeVerifySaga() {
  yield* latest(CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY, checkCode)
}

/** The face that stands behind the profile. */
export function* livelessSaga() {
  yield* latest(
    LivelessActionsTypes.POST_LIVELESS,
    request({
      attempt: () => postLivelessAttempt(true),
      ask: (client, {data}) => client.postLiveless(data),
      success: reply => [postLivelessSuccess(reply), successToast(reply)],
      refusal: message => [postLivelessError(message), errorToast(message)],
      exception: () => postLivelessError('Error in loading liveless...!!!'),
    }),
  )
}
