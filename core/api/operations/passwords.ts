/*
 * Covers the recovery of a forgotten password and the change of a known one. A recovery requests a
 * code, may have it sent again, trades it for a token and finally sets the password with that
 * token. The recovery calls are unsigned because the member can't sign in yet; only the change of
 * a known password is signed.
 */
import {formBody, formText} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, bodyAsResult, type Confirmation, errorAsData, fieldErrors, model} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {objectToUrlEncoded} from '#/core/config/encoding'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {RecoveryCode} from '#/core/store/actions/passwords'
import type {CodeRequest} from '#/core/store/actions/verification'
import {fieldErrorsOfCode, notAccepted} from './verification'

export class RenewPasswordFactory extends RequestFactory {
  getRenewPassword(email: string) {
    // The address is encoded before it is handed over, and the body is passed on as finished text.
    return this.send(ENDPOINTS.AUTH.RENEW_PASSWORD, {
      noStore: true,
      body: formText(objectToUrlEncoded({email})),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

export class ResetPasswordFactory extends RequestFactory {
  getResetPassword(token: string) {
    // Asks about a token without setting anything. It shares its endpoint with
    // `submitResetPassword`, which overrides the method and moves the token from the query into
    // the form.
    return this.send(ENDPOINTS.AUTH.RESET_PASSWD, {
      query: {token},
      noStore: true,
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /**
   * Both passwords are sent as typed. They are not compared here, so a difference between them is
   * left to the service.
   */
  submitResetPassword(token: string, password: string, confirm_password: string) {
    return this.send(ENDPOINTS.AUTH.RESET_PASSWD, {
      method: 'post',
      noStore: true,
      body: formBody({token, password, confirm_password}),
      success: acknowledgement<Confirmation>,
      failure: fieldErrors,
    })
  }
}

export class ChangePasswordFactory extends RequestFactory {
  submitChangePassword(passwords: {passwd: string; new_data: string}) {
    return this.send(ENDPOINTS.PROFIL.CHANGE_PASSWD, {
      signed: true,
      noStore: true,
      body: formBody(passwords),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

const {FORGOT_PASSWORD} = ENDPOINTS

export class RequestForgotPasswordPhoneEmailFactory extends RequestFactory {
  /** Requests a code by e-mail or text message. `target` is the address or the phone number. */
  requestForgotPasswordPhoneEmail(isEmail: boolean, target: string) {
    // `isEmail` decides both the endpoint and the name of the field, and the two must agree. The
    // `request_id` in the reply is needed for sending again and for checking the code.
    return this.send(isEmail ? FORGOT_PASSWORD.REQUEST_EMAIL : FORGOT_PASSWORD.REQUEST_PHONE, {
      body: formBody(isEmail ? {email: target} : {phone: target}),
      success: bodyAsResult<CodeRequest>,
      failure: fieldErrors,
    })
  }
}

export class CheckForgotPasswordPhoneEmailFactory extends RequestFactory {
  /** A correct code returns the token that a new password is set with. */
  checkForgotPasswordPhoneEmail(isEmail: boolean, code: RecoveryCode) {
    // A reply without `resetToken` is not a success, even if it arrived as one: `notAccepted`
    // turns it into a failure. Callers can therefore count on the token once they have ruled out a
    // failure.
    return this.send(isEmail ? FORGOT_PASSWORD.CHECK_EMAIL : FORGOT_PASSWORD.CHECK_PHONE, {
      body: formBody(code),
      success: model((reply: {success?: unknown; resetToken?: string}) =>
        reply.resetToken ? reply : notAccepted(reply),
      ),
      failure: fieldErrorsOfCode,
    })
  }
}

export class ResendSmsForgotPasswordPhoneEmailFactory extends RequestFactory {
  /** `email` is "" if the code was sent to a phone. */
  resendSmsForgotPasswordPhoneEmail(email: string, request_id: string) {
    // `email` selects the endpoint and is also a field. If it is empty, it becomes undefined, so
    // the form holds `request_id` alone.
    return this.send(email ? FORGOT_PASSWORD.RESEND_CODE_EMAIL : FORGOT_PASSWORD.RESEND_CODE_PHONE, {
      body: formBody({email: email || undefined, request_id}),
      success: acknowledgement<CodeRequest>,
      failure: fieldErrors,
    })
  }
}

export const passwordsOperations = {
  getRenewPassword: operation(RenewPasswordFactory, 'getRenewPassword'),
  getResetPassword: operation(ResetPasswordFactory, 'getResetPassword'),
  submitResetPassword: operation(ResetPasswordFactory, 'submitResetPassword'),
  submitChangePassword: operation(ChangePasswordFactory, 'submitChangePassword'),
  requestForgotPasswordPhoneEmail: operation(RequestForgotPasswordPhoneEmailFactory, 'requestForgotPasswordPhoneEmail'),
  checkForgotPasswordPhoneEmail: operation(CheckForgotPasswordPhoneEmailFactory, 'checkForgotPasswordPhoneEmail'),
  resendSmsForgotPasswordPhoneEmail: operation(
    ResendSmsForgotPasswordPhoneEmailFactory,
    'resendSmsForgotPasswordPhoneEmail',
  ),
}
