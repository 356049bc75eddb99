/*
 * Builds the requests around a member's account: passwords, the e-mail address, ending the pass,
 * closing the account and a few checks. A factory method hands `send` an endpoint with a
 * description: where the input goes (path, query or body), whether the request is signed, and two
 * readers, one for success and one for failure. The choice of reader decides what the caller gets
 * back. The factories add no state of their own. The table at the end ties them, together with the
 * ones imported from `./verification`, to the names under which they are offered.
 */
import {objectToUrlEncoded} from '#/core/config/encoding'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {DeletedAccount, NewEmailReply} from '#/core/store/actions/settings'
import type {Id} from '#/core/store/collections'
import {emptyBody, formBody, formText, jsonBody} from '../body'
import {operation} from '../operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  errorAsData,
  type Failure,
  fieldErrors,
  fieldErrorsMessageFirst,
  messageOf,
  model,
  refusal,
} from '../outcome'
import {RequestFactory} from '../request'
import {
  CheckForgotPasswordPhoneEmailFactory,
  CheckPhoneNumberFactory,
  CheckSmsCodeVerifyFactory,
  RequestForgotPasswordPhoneEmailFactory,
  ResendSmsCodeVerifyFactory,
  ResendSmsForgotPasswordPhoneEmailFactory,
} from './verification'

export class RenewPasswordFactory extends RequestFactory {
  /**
   * The address is URL-encoded first and travels in the body as form text, not in the query as in
   * `checkEmail`.
   */
  getRenewPassword(email: string) {
    return this.send(ENDPOINTS.AUTH.RENEW_PASSWORD, {
      noStore: true,
      body: formText(objectToUrlEncoded({email})),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * Two steps share one endpoint. The first sends the token alone in the query, the second posts the
 * same token again with the new password, so the caller has to keep the token between them.
 */
export class ResetPasswordFactory extends RequestFactory {
  getResetPassword(token: string) {
    return this.send(ENDPOINTS.AUTH.RESET_PASSWD, {
      query: {token},
      noStore: true,
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /**
   * The method is named because `getResetPassword` uses the same endpoint entry without one.
   * Refusals go through `fieldErrors` here, since there are several fields that can be wrong.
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

export class EmailChangeFactory extends RequestFactory {
  /**
   * Renames the input to the field names of the service: the new address goes out as `new_data`,
   * the current password as `passwd`.
   */
  updateProfileAsPerField({email, password}: {email: string; password: string}) {
    return this.send(ENDPOINTS.PROFIL.CHANGE_EMAIL, {
      query: {v: 2},
      signed: true,
      body: formBody({new_data: email, passwd: password}),
      success: bodyAsResult<NewEmailReply>,
      failure: errorAsData,
    })
  }
}

export class ChangePasswordFactory extends RequestFactory {
  /**
   * The object goes into the form unchanged, so the caller must already use the field names of the
   * service.
   */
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

/**
 * `result` is `unknown` because the reader compares it with several spellings of yes. `META` and
 * `params` are required, as the reader opens both without a check.
 */
interface Removal {
  META: {params: {result?: unknown; error?: string}}
}

/**
 * Failure reader that reduces a failure to the text `messageOf` finds and wraps it as a refusal.
 * It serves three methods below directly and is the fallback in `getUnregister`.
 */
const firstServerMessage = (failure: Failure) => refusal(messageOf(failure))

export class UnsubscribeFactory extends RequestFactory {
  /**
   * An empty `device_os` is turned into `undefined`, so it counts the same as leaving the argument
   * out.
   */
  deleteMyAccount(device_os?: string) {
    return this.send(ENDPOINTS.PROFIL.DELETE_ACCOUNT, {
      encodedQuery: {device_os: device_os || undefined},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      // The service may decline under a good status; only a clear yes means that the account is gone.
      success: model((reply: Removal & DeletedAccount) => {
        const {params} = reply.META
        // The comparison is strict: `true`, 'true' and 1 pass, while '1', 'yes' or a missing
        // `result` count as declined.
        const isGone = [true, 'true', 1].some(yes => yes === params.result)
        // `refusal` is spread last, so its fields win over equal names in `params`. With {result:
        // false, error: 'x'} the caller gets those two fields plus whatever `refusal('x')` adds.
        return isGone ? (reply as DeletedAccount) : {...params, ...refusal(params.error)}
      }),
      failure: errorAsData,
    })
  }

  /** Ends the paid pass. Members who sign in with a social account have no password. */
  unsubscribe(password?: string, feedback_id?: Id) {
    // `nonpwd` is derived from the password: without one, or with an empty one, it is true; with
    // 'abc' it is false. A caller can't set the two in contradiction.
    return this.send(ENDPOINTS.PROFIL.DELETE_PASS, {
      signed: true,
      noStore: true,
      body: formBody({passwd: password, nonpwd: !password, feedback_id}),
      success: acknowledgement<Confirmation>,
      failure: fieldErrorsMessageFirst,
    })
  }

  /**
   * Takes back the request to end the pass. The password is optional here too, but no `nonpwd`
   * flag goes with it.
   */
  cancelUnsubscribe(password?: string) {
    return this.send(ENDPOINTS.PROFIL.DELETE_CANCEL_PASS_REQUEST, {
      signed: true,
      noStore: true,
      body: formBody({passwd: password}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** All four come from the link in the e-mail: the member, its secret, the pass and its checksum. */
  confirmUnsubscribe(userid: Id, puk: string, aboid: Id, cs: string) {
    // The values fill the path by name, so the keys have to stay in step with the endpoint.
    return this.send(ENDPOINTS.DEEPLINK.UNSUSCRIBE, {
      path: {userid, puk, aboid, cs},
      signed: true,
      noStore: true,
      success: acknowledgement<Confirmation>,
      failure: firstServerMessage,
    })
  }

  sendUnsubscribeFeedback(why_unsub: string, what_like: string, confirm: string | boolean) {
    return this.send(ENDPOINTS.PROFIL.SEND_UNSUB_FEEDBACK, {
      signed: true,
      noStore: true,
      body: formBody({why_unsub, what_like, confirm}),
      success: acknowledgement<Confirmation>,
      failure: firstServerMessage,
    })
  }

  /**
   * There is nothing to report but the call itself, so the body is an empty JSON object.
   */
  postUnsubPromotion() {
    return this.send(ENDPOINTS.PROFIL.UNSUB_PROMOTION, {
      signed: true,
      noStore: true,
      body: jsonBody({}),
      success: acknowledgement<Confirmation>,
      failure: firstServerMessage,
    })
  }
}

export class UnregisterFactory extends RequestFactory {
  /** Closes the account that a link in an e-mail names. An account that is closed already counts as success. */
  getUnregister(uuid: Id, secret: string) {
    // The request is not signed; the id and the secret in the path say which account is meant.
    return this.send(ENDPOINTS.UNREGISTER.GET_STATUS, {
      path: {uuid, secret},
      noStore: true,
      success: acknowledgement<Confirmation & {unregistered?: boolean}>,
      // The match is partial and case-sensitive: 'User already unsubscribed' becomes a success
      // with `unregistered: true`, while 'Already unsubscribed' stays a refusal. The test depends
      // on the wording of the service, so a changed text there would turn repeated clicks on the
      // link into refusals.
      failure: failure =>
        messageOf(failure).includes('already unsubscribe')
          ? {unregistered: true, success: {message: 'user_already_unsubscribe'}}
          : firstServerMessage(failure),
    })
  }
}

export class EmailCheckerFactory extends RequestFactory {
  /**
   * `data` is typed `unknown`, so a caller has to check its shape before using it.
   */
  checkEmail(email: string) {
    return this.send(ENDPOINTS.EMAIL_CHECKER.EMAIL, {
      query: {email},
      noStore: true,
      success: bodyAsResult<{data?: unknown}>,
      failure: errorAsData,
    })
  }
}

export class CheckVPNFactory extends RequestFactory {
  /** A refused network shows as `fraud`, or as a text with "Access denied". */
  checkVPN() {
    // The answer is not interpreted here. `CONTENT` and `fraud` are both optional, so a caller
    // must allow for either to be absent.
    return this.send(ENDPOINTS.AUTH.VPN, {
      signed: true,
      noStore: true,
      success: bodyAsResult<{CONTENT?: {fraud?: boolean}}>,
      failure: errorAsData,
    })
  }
}

export class CheckUsernameFactory extends RequestFactory {
  /**
   * Sends the name as URL-encoded form text; a refusal is read with `fieldErrors`.
   */
  checkUsername(username: string) {
    return this.send(ENDPOINTS.USERNAME.VERIFY_USERNAME, {
      body: formText(objectToUrlEncoded({username})),
      success: bodyAsResult<{success?: unknown}>,
      failure: fieldErrors,
    })
  }
}

export class GetCountryCodeFactory extends RequestFactory {
  getCountryCode() {
    return this.send(ENDPOINTS.COUNTRY_CODE, {
      noStore: true,
      success: bodyAsResult<{ip?: string; countryCode?: string}>,
      failure: errorAsData,
    })
  }
}

export class SuspendAccountFactory extends RequestFactory {
  /**
   * Sends an empty form like `deleteMyAccount`, but reads the reply as a plain acknowledgement,
   * without looking at a `result` field.
   */
  suspendMyAccount() {
    return this.send(ENDPOINTS.PROFIL.SUSPEND_ACCOUNT, {
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * The second argument is the name of a method on the factory, given as a string. In this table
 * each key equals that name, so renaming a method means changing both the string and, for the
 * callers, the key.
 */
export const accountOperations = {
  getRenewPassword: operation(RenewPasswordFactory, 'getRenewPassword'),
  getResetPassword: operation(ResetPasswordFactory, 'getResetPassword'),
  submitResetPassword: operation(ResetPasswordFactory, 'submitResetPassword'),
  updateProfileAsPerField: operation(EmailChangeFactory, 'updateProfileAsPerField'),
  submitChangePassword: operation(ChangePasswordFactory, 'submitChangePassword'),
  deleteMyAccount: operation(UnsubscribeFactory, 'deleteMyAccount'),
  unsubscribe: operation(UnsubscribeFactory, 'unsubscribe'),
  cancelUnsubscribe: operation(UnsubscribeFactory, 'cancelUnsubscribe'),
  confirmUnsubscribe: operation(UnsubscribeFactory, 'confirmUnsubscribe'),
  sendUnsubscribeFeedback: operation(UnsubscribeFactory, 'sendUnsubscribeFeedback'),
  postUnsubPromotion: operation(UnsubscribeFactory, 'postUnsubPromotion'),
  getUnregister: operation(UnregisterFactory, 'getUnregister'),
  checkEmail: operation(EmailCheckerFactory, 'checkEmail'),
  checkVPN: operation(CheckVPNFactory, 'checkVPN'),
  checkPhoneNumber: operation(CheckPhoneNumberFactory, 'checkPhoneNumber'),
  checkSmsCodeVerify: operation(CheckSmsCodeVerifyFactory, 'checkSmsCodeVerify'),
  getCountryCode: operation(GetCountryCodeFactory, 'getCountryCode'),
  resendSmsCodeVerify: operation(ResendSmsCodeVerifyFactory, 'resendSmsCodeVerify'),
  suspendMyAccount: operation(SuspendAccountFactory, 'suspendMyAccount'),
  requestForgotPasswordPhoneEmail: operation(RequestForgotPasswordPhoneEmailFactory, 'requestForgotPasswordPhoneEmail'),
  checkForgotPasswordPhoneEmail: operation(CheckForgotPasswordPhoneEmailFactory, 'checkForgotPasswordPhoneEmail'),
  resendSmsForgotPasswordPhoneEmail: operation(
    ResendSmsForgotPasswordPhoneEmailFactory,
    'resendSmsForgotPasswordPhoneEmail',
  ),
  checkUsername: operation(CheckUsernameFactory, 'checkUsername'),
}
