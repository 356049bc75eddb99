/*
 * Builds the Redux actions for recovering a forgotten password and for changing a known one. In
 * the recovery by code, a code is requested for an address or a number, may be sent again, and is
 * checked together with its `request_id`; the check can yield a `resetToken`, and
 * `submitResetPassword` takes a token with the new password. A separate family asks for recovery
 * by e-mail alone, and another changes the password using the current one. The functions only wrap
 * their arguments, so the order of the steps and the checking of input are up to the callers and
 * handlers.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {CodeRequest} from './verification'

/**
 * Each step of the recovery has its own set of types, so the loading flag and error of one step
 * needn't overwrite those of another. The shared prefix makes the names look alike: the plain one
 * starts the request, the ones with a suffix report on it.
 */
export const RequestForgotPassActionsTypes = {
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL',
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL',
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS',
  REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT: 'REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT',
  CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL: 'CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL',
} as const

/** `data` is the e-mail address, or the phone number in international form. */
export const requestForgotPasswordPhoneEmail = (isEmail: boolean, data: string) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL, isEmail, data}) as const
export const requestForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT, isFetching}) as const
/**
 * Delivers a `CodeRequest`, the type shared with the other verifications, rather than an untyped
 * answer as `resendSmsForgotPasswordSuccess` does.
 */
export const requestForgotPasswordSuccess = (data: CodeRequest) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS, data}) as const
export const requestForgotPasswordError = (error: string) =>
  ({type: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL, error}) as const
export const clearRequestForgotPassword = () =>
  ({type: RequestForgotPassActionsTypes.CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL}) as const

export const CheckForgotPassActionsTypes = {
  CHECK_FORGOTPASSWORD_PHONE_EMAIL: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL',
  CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL',
  CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS',
  CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT: 'CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT',
  CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL: 'CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL',
} as const

/** The code that the member typed, and what it was sent for. */
export interface RecoveryCode {
  /**
   * A string, so that leading zeros survive: "0123" turned into a number would be 123, which is a
   * different code.
   */
  code: string
  /**
   * Ties the typed code to the request that it was sent for. `resendSmsForgotPasswordPhoneEmail`
   * takes a field of the same name.
   */
  request_id: string
  /**
   * Both `email` and `phone` are required by the type, although a code goes to just one of them.
   * `isEmail` in `checkForgotPasswordPhoneEmail` says which one counts.
   */
  email: string
  phone: string
}

/**
 * `isEmail` travels beside `data` and isn't derived from it. Nothing here compares the two, so the
 * caller has to keep the flag in line with the field that is filled in.
 */
export const checkForgotPasswordPhoneEmail = (isEmail: boolean, data: RecoveryCode) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL, isEmail, data}) as const
export const checkForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT, isFetching}) as const
/**
 * Both fields are optional, so a success may come without a `resetToken`. Test for it before
 * calling `submitResetPassword`, whose `token` must be a string.
 */
export const checkForgotPasswordSuccess = (data: {success?: unknown; resetToken?: string}) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS, data}) as const
/**
 * If `dateError` is left out, the action still has that key, with the value `undefined`. Spreading
 * the action into state would therefore overwrite an earlier `dateError`.
 */
export const checkForgotPasswordError = (error: string, dateError?: string) =>
  ({type: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL, error, dateError}) as const
export const clearCheckForgotPassword = () =>
  ({type: CheckForgotPassActionsTypes.CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL}) as const

/**
 * Sending a code again is followed separately from requesting the first one and from checking it.
 * A failed resend can thus be shown without discarding the request that the member is still
 * answering.
 */
export const ResendSmsCodeForgotPassActionsTypes = {
  RESEND_SMS_CODE_FORGOTPASSWORD: 'RESEND_SMS_CODE_FORGOTPASSWORD',
  RESEND_SMS_CODE_FORGOTPASSWORD_FAIL: 'RESEND_SMS_CODE_FORGOTPASSWORD_FAIL',
  RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS: 'RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS',
  RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT: 'RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT',
  CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD: 'CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD',
} as const

/** `email` is "" if the code was sent to a phone. */
export const resendSmsForgotPasswordPhoneEmail = (email: string, request_id: string) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD, email, request_id}) as const
export const resendSmsForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT, isFetching}) as const
export const resendSmsForgotPasswordSuccess = (data: unknown) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS, data}) as const
export const resendSmsForgotPasswordError = (error: string) =>
  ({type: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_FAIL, error}) as const
export const clearResendSmsForgotPassword = () =>
  ({type: ResendSmsCodeForgotPassActionsTypes.CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD}) as const

/**
 * Holds two families: `GET_RESETPASSWORD`, which starts from a token alone, and
 * `SUBMIT_RESETPASSWORD`, which sends the new password. Only the second has a clear type.
 */
export const ResetPassActionsTypes = {
  GET_RESETPASSWORD_SUCCESS: 'GET_RESETPASSWORD_SUCCESS',
  GET_RESETPASSWORD_FAIL: 'GET_RESETPASSWORD_FAIL',
  GET_RESETPASSWORD_ATTEMPT: 'GET_RESETPASSWORD_ATTEMPT',
  GET_RESETPASSWORD: 'GET_RESETPASSWORD',
  SUBMIT_RESETPASSWORD_SUCCESS: 'SUBMIT_RESETPASSWORD_SUCCESS',
  SUBMIT_RESETPASSWORD_FAIL: 'SUBMIT_RESETPASSWORD_FAIL',
  SUBMIT_RESETPASSWORD_ATTEMPT: 'SUBMIT_RESETPASSWORD_ATTEMPT',
  SUBMIT_RESETPASSWORD: 'SUBMIT_RESETPASSWORD',
  CLEAR_SUBMIT_RESETPASSWORD: 'CLEAR_SUBMIT_RESETPASSWORD',
} as const

export const getResetPassword = (token: string) => ({type: ResetPassActionsTypes.GET_RESETPASSWORD, token}) as const
export const getResetPasswordAttempt = (isFetching: boolean) =>
  ({type: ResetPassActionsTypes.GET_RESETPASSWORD_ATTEMPT, isFetching}) as const
/**
 * The answer is `unknown` and doesn't repeat the token, so the token for a later submit has to be
 * kept from elsewhere.
 */
export const getResetPasswordSuccess = (data: unknown) =>
  ({type: ResetPassActionsTypes.GET_RESETPASSWORD_SUCCESS, data}) as const
export const getResetPasswordError = (error: string) =>
  ({type: ResetPassActionsTypes.GET_RESETPASSWORD_FAIL, error}) as const
/** `login`: the address or the number that the code went to. */
export const submitResetPassword = (token: string, password: string, confirmPassword: string, login: string) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD, token, password, confirmPassword, login}) as const
export const submitResetPasswordAttempt = (isFetching: boolean) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD_ATTEMPT, isFetching}) as const
export const submitResetPasswordSuccess = (data: unknown) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD_SUCCESS, data}) as const
export const submitResetPasswordError = (error: string) =>
  ({type: ResetPassActionsTypes.SUBMIT_RESETPASSWORD_FAIL, error}) as const
/**
 * Clears the submit only. The result of `getResetPassword` has a different type prefix and is not
 * addressed by this action.
 */
export const clearSubmitResetPassword = () => ({type: ResetPassActionsTypes.CLEAR_SUBMIT_RESETPASSWORD}) as const

/**
 * Takes an e-mail address and has no variant for phones, unlike `RequestForgotPassActionsTypes`.
 * It has no clear type either, so a new attempt or outcome is the only thing in this family that
 * can replace an old one.
 */
export const ForgotPassActionsTypes = {
  GET_FORGOTPASSWORD: 'GET_FORGOTPASSWORD',
  GET_FORGOTPASSWORD_ATTEMPT: 'GET_FORGOTPASSWORD_ATTEMPT',
  GET_FORGOTPASSWORD_SUCCESS: 'GET_FORGOTPASSWORD_SUCCESS',
  GET_FORGOTPASSWORD_FAIL: 'GET_FORGOTPASSWORD_FAIL',
} as const

export const getForgotPassword = (email: string) => ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD, email}) as const
export const getForgotPasswordAttempt = (isFetching: boolean) =>
  ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD_ATTEMPT, isFetching}) as const
export const getForgotPasswordSuccess = (data: unknown) =>
  ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD_SUCCESS, data}) as const
export const getForgotPasswordError = (error: string) =>
  ({type: ForgotPassActionsTypes.GET_FORGOTPASSWORD_FAIL, error}) as const

/**
 * The failure type ends in `_ERROR`, whereas the other families in this module use `_FAIL`. Code
 * that recognises failures by their suffix has to know both.
 */
export const SubmitChangePasswordActionsTypes = {
  SUBMIT_CHANGE_PASSWORD: 'SUBMIT_CHANGE_PASSWORD',
  SUBMIT_CHANGE_PASSWORD_ATTEMPT: 'SUBMIT_CHANGE_PASSWORD_ATTEMPT',
  SUBMIT_CHANGE_PASSWORD_SUCCESS: 'SUBMIT_CHANGE_PASSWORD_SUCCESS',
  SUBMIT_CHANGE_PASSWORD_ERROR: 'SUBMIT_CHANGE_PASSWORD_ERROR',
} as const

/** The current password and the new one. */
export const submitChangePassword = (data: {passwd: string; new_data: string}) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD, data}) as const
export const submitChangePasswordAttempt = (isFetching: boolean) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ATTEMPT, isFetching}) as const
/**
 * `data` and `success` are separate values, and the second may be omitted, which leaves `success:
 * undefined` in the action. The type of the action, not that field, marks the change as done.
 */
export const submitChangePasswordSuccess = (data: Confirmation, success?: unknown) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_SUCCESS, data, success}) as const
export const submitChangePasswordError = (error: string) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ERROR, error}) as const
