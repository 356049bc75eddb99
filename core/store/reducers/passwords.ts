/*
 * Holds the state of each request around a forgotten, reset or changed password. Almost all slices
 * are plain requestSlice reducers, which differ in their action types and in whether a clear
 * action exists. The check of the recovery code adds the time of a failure on top of such a slice,
 * and the reset slice serves two requests in turn.
 */
import type {Confirmation} from '#/core/api/outcome'
import {
  CheckForgotPassActionsTypes,
  ForgotPassActionsTypes,
  RequestForgotPassActionsTypes,
  ResendSmsCodeForgotPassActionsTypes,
  ResetPassActionsTypes,
  SubmitChangePasswordActionsTypes,
} from '#/core/store/actions/passwords'
import type {CodeRequest} from '#/core/store/actions/verification'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/passwords')>

/**
 * Has a clear action, so the outcome of an earlier request can be removed before another one
 * starts.
 */
export const RequestForgotPasswordPhoneEmailReducer = requestSlice<RequestState<CodeRequest>>({
  attempt: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT,
  success: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS,
  failure: RequestForgotPassActionsTypes.REQUEST_FORGOTPASSWORD_PHONE_EMAIL_FAIL,
  clear: RequestForgotPassActionsTypes.CLEAR_REQUEST_FORGOTPASSWORD_PHONE_EMAIL,
})

/**
 * dateError is taken out and declared again as an optional text, because the shared slice doesn't
 * set it here: the reducer below does.
 */
type RecoveryState = Omit<RequestState<{success?: unknown; resetToken?: string}>, 'dateError'> & {dateError?: string}

/**
 * Not registered itself. It does the common part for CheckForgotPasswordPhoneEmailReducer.
 */
const recovery = requestSlice<RecoveryState>({
  attempt: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_ATTEMPT,
  success: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS,
  failure: CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL,
  clear: CheckForgotPassActionsTypes.CLEAR_CHECK_FORGOTPASSWORD_PHONE_EMAIL,
})

/**
 * Wraps the recovery slice to add dateError, the time that the failure action carries.
 */
export function CheckForgotPasswordPhoneEmailReducer(state: RecoveryState | undefined, action: Action): RecoveryState {
  // Runs first and for each action, so that the time is laid over the finished state. In the other
  // order the spread would start from the state before the answer.
  const next = recovery(state, action)
  switch (action.type) {
    case CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_SUCCESS:
      // A correct code removes the time of the last wrong one: after a failure at 10:00 and a
      // success, dateError is ''.
      return {...next, dateError: ''}
    case CheckForgotPassActionsTypes.CHECK_FORGOTPASSWORD_PHONE_EMAIL_FAIL:
      return {...next, dateError: action.dateError}
    default:
      // An attempt or a clear gets no extra treatment, so what happens to the time then is up to
      // the shared slice.
      return next
  }
}

/**
 * Separate from the check of the code, so sending a new one doesn't touch the error or the time of
 * a wrong entry.
 */
export const ResendSmsForgotPasswordPhoneEmailReducer = requestSlice({
  attempt: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_ATTEMPT,
  success: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_SUCCESS,
  failure: ResendSmsCodeForgotPassActionsTypes.RESEND_SMS_CODE_FORGOTPASSWORD_FAIL,
  clear: ResendSmsCodeForgotPassActionsTypes.CLEAR_RESEND_SMS_CODE_FORGOTPASSWORD,
})

/** Used for the check of the token, and for the new password after it. */
export const ResetPasswordReducer = requestSlice({
  attempt: [ResetPassActionsTypes.GET_RESETPASSWORD_ATTEMPT, ResetPassActionsTypes.SUBMIT_RESETPASSWORD_ATTEMPT],
  success: [ResetPassActionsTypes.GET_RESETPASSWORD_SUCCESS, ResetPassActionsTypes.SUBMIT_RESETPASSWORD_SUCCESS],
  failure: [ResetPassActionsTypes.GET_RESETPASSWORD_FAIL, ResetPassActionsTypes.SUBMIT_RESETPASSWORD_FAIL],
  clear: ResetPassActionsTypes.CLEAR_SUBMIT_RESETPASSWORD,
  successKeepsError: true,
})

/**
 * No clear action is given here or in the next slice, so an outcome stays until another of the
 * slice's own actions changes it.
 */
export const RenewPasswordReducer = requestSlice({
  attempt: ForgotPassActionsTypes.GET_FORGOTPASSWORD_ATTEMPT,
  success: ForgotPassActionsTypes.GET_FORGOTPASSWORD_SUCCESS,
  failure: ForgotPassActionsTypes.GET_FORGOTPASSWORD_FAIL,
})

export const ChangePasswordReducer = requestSlice<RequestState<Confirmation>>({
  attempt: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ATTEMPT,
  success: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_SUCCESS,
  failure: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ERROR,
})

/**
 * The keys name the slices in the root state and differ from the reducer names:
 * ChangePasswordReducer, for instance, is found under updatedPasswd.
 */
export const passwordsReducers = {
  requestForgotPasswordPhoneEmail: RequestForgotPasswordPhoneEmailReducer,
  checkForgotPasswordPhoneEmail: CheckForgotPasswordPhoneEmailReducer,
  resendSmsForgotPassword: ResendSmsForgotPasswordPhoneEmailReducer,
  resetPassword: ResetPasswordReducer,
  renewPassword: RenewPasswordReducer,
  updatedPasswd: ChangePasswordReducer,
}
