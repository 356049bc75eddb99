/*
 * Connects the password screens' actions with the service. Each saga watches for its action and
 * gives request a description: what to ask the client, and which actions to put on success or
 * failure. A forgotten password passes through several of them: a request yields a request_id, the
 * code is exchanged for a token, and the token sets the new password. The two sagas that set a
 * password also bring a confirm, which tests by signing in whether a change took effect, and a
 * subject, which tells one submission from another.
 */
import {call} from 'typed-redux-saga'
import {renewSignIn} from '#/core/config/lastSignIn'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import {
  CheckForgotPassActionsTypes,
  checkForgotPasswordAttempt,
  checkForgotPasswordError,
  checkForgotPasswordSuccess,
  ForgotPassActionsTypes,
  getForgotPasswordAttempt,
  getForgotPasswordError,
  getForgotPasswordSuccess,
  getResetPasswordAttempt,
  getResetPasswordError,
  getResetPasswordSuccess,
  RequestForgotPassActionsTypes,
  ResendSmsCodeForgotPassActionsTypes,
  ResetPassActionsTypes,
  requestForgotPasswordAttempt,
  requestForgotPasswordError,
  requestForgotPasswordSuccess,
  resendSmsForgotPasswordAttempt,
  resendSmsForgotPasswordError,
  resendSmsForgotPasswordSuccess,
  SubmitChangePasswordActionsTypes,
  submitChangePasswordAttempt,
  submitChangePasswordError,
  submitChangePasswordSuccess,
  submitResetPasswordAttempt,
  submitResetPasswordError,
  submitResetPasswordSuccess,
} from '#/core/store/actions/passwords'
import {codeChecks} from './codeChecks'
import {readMyProfile} from './device'
import {type Client, carryOut, errorToast, request, successToast, toldFailure, usualFailure} from './request'
import {latest} from './watching'

/**
 * Given to the failure handlers of the requests below, except for the code check and the password
 * change, which bring their own text.
 */
const RENEWAL_FAILED = 'Error white renew password...!!!'

/** Signs in with the new password: the service has no other way to find out whether it was changed. */
const isChanged = async (client: Client, login: string, password: string) =>
  (await client.isPassword(login, password)) && {}

/**
 * The message for a changed password when the reply brings none, as with the empty object that
 * isChanged returns.
 */
const CHANGED = 'success_password_modified'

/**
 * Kept for the whole module and not per request, because a second check of the same code is a
 * separate action and has to find what the first one left.
 */
const codes = codeChecks()

/** Requests a code by text message or e-mail. */
export function* requestForgotPasswordPhoneEmailSaga() {
  yield* latest(
    RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL,
    request({
      attempt: () => requestForgotPasswordAttempt(true),
      ask: (client, {isEmail, data}) => client.requestForgotPasswordPhoneEmail(isEmail, data),
      // Without a request_id a reply is no success: both the resend and the code check have to
      // send it back.
      accepts: reply => reply.request_id,
      success: reply => [requestForgotPasswordSuccess(reply), successToast(reply)],
      ...toldFailure(requestForgotPasswordError, RENEWAL_FAILED),
    }),
  )
}

/** Exchanges the code for the token that a new password is set with. */
export function* checkForgotPasswordPhoneEmailSaga() {
  yield* latest(
    CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL,
    request({
      attempt: () => checkForgotPasswordAttempt(true),
      ask: (client, {isEmail, data}) => client.checkForgotPasswordPhoneEmail(isEmail, data),
      success: reply => [checkForgotPasswordSuccess(reply), successToast(reply)],
      refusal(message, {data}) {
        // The data goes along with the service's message, because the same refusal can mean two
        // things. A wrong code like '0000' is reported as such, with the time, while a code whose
        // earlier check got no answer may be used up and is reported as no longer valid.
        const [error, time] = codes.isRefused(data, message)
        return [checkForgotPasswordError(error, time), errorToast(error)]
      },
      // No answer came, so the service may have accepted the code all the same. The check is noted
      // as unheard for a later refusal, and the member is asked to try again.
      exception: (_failure, {data}) => [
        checkForgotPasswordError(...codes.isUnheard(data, 'Error')),
        errorToast(TRY_AGAIN),
        catchError(),
      ],
    }),
  )
}

/**
 * Sends the code for an existing request once more. Whether an address is given decides between
 * the e-mail and the text message wording when the reply has no message.
 */
export function* resendSmsCodeForgotPasswordPhoneEmailSaga() {
  yield* latest(
    ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD,
    request({
      attempt: () => resendSmsForgotPasswordAttempt(true),
      ask: (client, {email, request_id}) => client.resendSmsForgotPasswordPhoneEmail(email, request_id),
      success: (reply, {email}) => [
        resendSmsForgotPasswordSuccess(reply),
        successToast(reply, email ? 'email_sent' : 'message_sent'),
      ],
      ...toldFailure(resendSmsForgotPasswordError, RENEWAL_FAILED),
    }),
  )
}

/**
 * Starts two independent watchers, one for opening a token and one for submitting the password. A
 * submission doesn't need the first to have run, since it carries its own token.
 */
export function* resetPasswordSaga() {
  yield* latest(
    ResetPassActionsTypes.GET_RESETPASSWORD,
    request({
      attempt: () => getResetPasswordAttempt(true),
      ask: (client, {token}) => client.getResetPassword(token),
      success: reply => getResetPasswordSuccess(reply),
      ...usualFailure(getResetPasswordError, RENEWAL_FAILED),
    }),
  )
  yield* latest(
    ResetPassActionsTypes.SUBMIT_RESETPASSWORD,
    request({
      attempt: () => submitResetPasswordAttempt(true),
      ask: (client, {token, password, confirmPassword}) => client.submitResetPassword(token, password, confirmPassword),
      // The login isn't part of the reset itself. It travels in the action only so that this
      // look-up can sign in with the new password.
      confirm: (client, {login, password}) => isChanged(client, login, password),
      // The same token with another password is a different submission, so both are part of the
      // key.
      subject: ({token, password}) => `${token} ${password}`,
      success: reply => [submitResetPasswordSuccess(reply), successToast(reply, CHANGED)],
      ...toldFailure(submitResetPasswordError, RENEWAL_FAILED),
    }),
  )
}

/** Requests an e-mail with a link for setting a new password. */
export function* renewPasswordSaga() {
  yield* latest(
    ForgotPassActionsTypes.GET_FORGOTPASSWORD,
    request({
      attempt: () => getForgotPasswordAttempt(true),
      ask: (client, {email}) => client.getRenewPassword(email),
      success: reply => [getForgotPasswordSuccess(reply), successToast(reply, 'email_sent_password_reset')],
      ...usualFailure(getForgotPasswordError, RENEWAL_FAILED),
    }),
  )
}

export function* changePasswordSaga() {
  yield* latest(
    SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD,
    request({
      attempt: () => submitChangePasswordAttempt(true),
      ask: (client, {data}) => client.submitChangePassword(data),
      async confirm(client, {data: {passwd, new_data}}) {
        // The action holds no login, so the address is taken from the member's own profile.
        const {email = ''} = await readMyProfile(client)
        try {
          // The await is needed: without it a rejected look-up would leave the function past the
          // catch, and the old password would never be tried.
          return await isChanged(client, email, new_data)
        } catch (failure) {
          // The refusal doesn't say why. While the old password still signs in, the new one isn't set.
          if (await client.isPassword(email, passwd)) return false
          // Neither password gave a clear result, so the outcome stays open and the first failure
          // is passed on.
          throw failure
        }
      },
      // Includes the old password, so that correcting a slip in it counts as a new request and not
      // as a repetition of the failed one.
      subject: ({data: {passwd, new_data}}) => `${passwd}\n${new_data}`,
      *success(reply, {data}) {
        // Runs before the success is put, so that the sign-in form already has the new password
        // when the app hears of the change.
        yield* call(renewSignIn, {password: data.new_data})
        yield* carryOut([submitChangePasswordSuccess(reply), successToast(reply, CHANGED)])
      },
      ...toldFailure(submitChangePasswordError, 'Error ocured while fetching changePassword.'),
    }),
  )
}
