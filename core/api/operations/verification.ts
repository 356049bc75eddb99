import {ENDPOINTS} from '#/core/config/endpoints'
import type {CodeRequest, KnownAccount, RecoveryCode} from '#/core/store/actions/registration'
import {formBody} from '../body'
import {bodyAsResult, type Failure, fieldErrors, model, refusal} from '../outcome'
import {RequestFactory} from '../request'

const WRONG_CODE = 'please_enter_valid_code'

/** An outage says nothing of the code, which may well be the right one. */
function fieldErrorsOfCode(failure: Failure) {
  const isOutage = !failure.response || failure.response.status >= 500
  return fieldErrors(failure, isOutage ? undefined : WRONG_CODE)
}

/** For a reply under a good status that tells of no success. A text is the error page of a server on the way. */
const notAccepted = (reply: unknown) => refusal(typeof reply === 'string' ? undefined : WRONG_CODE)

export class CheckPhoneNumberFactory extends RequestFactory {
  /** Has a code sent to the phone. */
  checkPhoneNumber(phone: string) {
    return this.send(ENDPOINTS.VERIFY_PHONE_NUMBER.CHECK_PHONE, {
      body: formBody({phone}),
      success: bodyAsResult<CodeRequest>,
      failure: fieldErrors,
    })
  }
}

/** One of the four is set. */
interface CodeCheck {
  success?: unknown
  request_id?: string
  /** The number is that of an account that was closed. */
  reactivate_user?: KnownAccount & {reason?: string}
  duplicate_user?: KnownAccount
  CONTENT?: {USER_EXIST?: KnownAccount}
}

export class CheckSmsCodeVerifyFactory extends RequestFactory {
  /** `update` saves the number on the account; `details` is what the sign-up form knows of the member so far. */
  async checkSmsCodeVerify(code: string, request_id: string, phone: string, update = false, details?: object) {
    const uuid = await this.storage.getItem('uuid')
    return this.send(ENDPOINTS.VERIFY_PHONE_NUMBER.CHECK_SMS, {
      signed: true,
      body: formBody({code, request_id, phone, update, uuid, details}),
      // A wrong code may come back under a good status, with nothing in it.
      success: model((reply: CodeCheck) => {
        const {success, reactivate_user, duplicate_user, CONTENT} = reply
        return success || reactivate_user || duplicate_user || CONTENT?.USER_EXIST ? reply : notAccepted(reply)
      }),
      failure: fieldErrorsOfCode,
    })
  }
}

export class ResendSmsCodeVerifyFactory extends RequestFactory {
  resendSmsCodeVerify(request_id: string) {
    return this.send(ENDPOINTS.VERIFY_PHONE_NUMBER.RESEND_SMS_CODE, {
      body: formBody({request_id}),
      success: model((reply: CodeRequest) => (reply.success ? reply : notAccepted(reply))),
      failure: fieldErrorsOfCode,
    })
  }
}

const {FORGOT_PASSWORD} = ENDPOINTS

export class RequestForgotPasswordPhoneEmailFactory extends RequestFactory {
  /** Has a code sent to the e-mail address or phone number `target`. */
  requestForgotPasswordPhoneEmail(isEmail: boolean, target: string) {
    return this.send(isEmail ? FORGOT_PASSWORD.REQUEST_EMAIL : FORGOT_PASSWORD.REQUEST_PHONE, {
      body: formBody(isEmail ? {email: target} : {phone: target}),
      success: bodyAsResult<CodeRequest>,
      failure: fieldErrors,
    })
  }
}

export class CheckForgotPasswordPhoneEmailFactory extends RequestFactory {
  /** A right code gives the token that a new password is set with. */
  checkForgotPasswordPhoneEmail(isEmail: boolean, code: RecoveryCode) {
    return this.send(isEmail ? FORGOT_PASSWORD.CHECK_EMAIL : FORGOT_PASSWORD.CHECK_PHONE, {
      body: formBody(code),
      success: bodyAsResult<{success?: unknown; resetToken?: string}>,
      failure: fieldErrors,
    })
  }
}

export class ResendSmsForgotPasswordPhoneEmailFactory extends RequestFactory {
  /** `email` is "" when the code went to a phone. */
  resendSmsForgotPasswordPhoneEmail(email: string, request_id: string) {
    return this.send(email ? FORGOT_PASSWORD.RESEND_CODE_EMAIL : FORGOT_PASSWORD.RESEND_CODE_PHONE, {
      body: formBody({email: email || undefined, request_id}),
      success: bodyAsResult<CodeRequest>,
      failure: fieldErrors,
    })
  }
}
