/*
 * Follows the requests of the verification, each in its own slice. Where an attempt, a success and
 * a failure are enough, `requestSlice` builds the reducer from action types and options. The check
 * of the SMS code is written out, because a correct code can still end with an owner of the
 * number, an outcome that a request slice doesn't have. The email confirmation wraps a slice to
 * treat its success differently. `verificationReducers` gathers them all under their keys.
 */
import {
  CheckPhoneNumberActionsTypes,
  CheckSmsCodeVerifyActionsTypes,
  type CodeRequest,
  type KnownAccount,
  LivelessActionsTypes,
  ResendSmsCodeVerifyActionsTypes,
  UpdateEmailConfirmActionsTypes,
} from '#/core/store/actions/verification'
import type {ActionsOf} from '#/core/store/actionsOf'
import {initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/verification')>

/**
 * A failure sets `data` to null, while a success stores its result and leaves the last error
 * standing.
 */
export const PostLivelessReducer = requestSlice<RequestState<{success?: unknown}>>({
  attempt: LivelessActionsTypes.POST_LIVELESS_ATTEMPT,
  success: LivelessActionsTypes.POST_LIVELESS_SUCCESS,
  failure: LivelessActionsTypes.POST_LIVELESS_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

interface SmsCodeState {
  isFetching: boolean
  data: {success?: unknown; request_id?: string} | null
  error: string
  /** The local time of the last failure. */
  dateError?: string
  // The owner of the number; at most one of the three is set.
  reactivateUser: KnownAccount | null
  phoneExist: KnownAccount | null
  duplicateUser: KnownAccount | null
}

/**
 * Spread into every outcome of a check, so that an owner from an earlier check can't stay beside a
 * new result.
 */
const nobody = {reactivateUser: null, phoneExist: null, duplicateUser: null}

export const initialCheckSmsCodeVerifyState: SmsCodeState = {
  isFetching: false,
  data: {success: false, request_id: ''},
  error: '',
  dateError: '',
  ...nobody,
}

/** The code was correct, but the number belongs to somebody. That isn't a success, so `data` must not say so. */
const ownerFound = (state: SmsCodeState, owner: Partial<SmsCodeState>): SmsCodeState => ({
  ...state,
  isFetching: false,
  error: '',
  data: {success: false, request_id: ''},
  ...nobody,
  ...owner,
})

export function CheckSmsCodeVerifyReducer(state = initialCheckSmsCodeVerifyState, action: Action): SmsCodeState {
  switch (action.type) {
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_ATTEMPT:
      // The last outcome stays in place while the new check runs, so `error` and the owner may
      // still be those of the previous check.
      return {...state, isFetching: true}
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_SUCCESS:
      // `dateError` isn't touched: the time of a failure at '10:00' is still there after a later
      // success.
      return {...state, data: action.data, isFetching: false, error: '', ...nobody}
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_FAIL:
      return {...state, data: null, error: action.error, isFetching: false, dateError: action.dateError, ...nobody}
    case CheckSmsCodeVerifyActionsTypes.SET_REACTIVATE_USER:
      // The owner is spread after the three nulls, so with `{reactivateUser: account}` the other
      // two end as null.
      return ownerFound(state, {reactivateUser: action.reactivateUser})
    case CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_PHONE_IN_USE:
      return ownerFound(state, {phoneExist: action.data})
    case CheckSmsCodeVerifyActionsTypes.SET_DUPLICATE_USER:
      return ownerFound(state, {duplicateUser: action.duplicateUser})
    case CheckSmsCodeVerifyActionsTypes.CLEAR_DATA_SMS_CODE_VERIFY:
      // Goes back to the shared initial record, which also drops the time of the last failure.
      return initialCheckSmsCodeVerifyState
    default:
      return state
  }
}

/**
 * A failure keeps the data of the last request that succeeded; a clear puts the initial null back.
 */
export const CheckPhoneNumberReducer = requestSlice<RequestState<CodeRequest>>({
  attempt: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_ATTEMPT,
  success: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_SUCCESS,
  failure: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_FAIL,
  clear: CheckPhoneNumberActionsTypes.CLEAR_DATA_CHECK_PHONE_NUMBER,
})

export const ResendSmsCodeVerifyReducer = requestSlice({
  attempt: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_ATTEMPT,
  success: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_SUCCESS,
  failure: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_FAIL,
  clear: ResendSmsCodeVerifyActionsTypes.CLEAR_DATA_RESEND_CODE_VERIFY,
})

const emailConfirmation = requestSlice({
  attempt: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_ATTEMPT,
  success: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_SUCCESS,
  failure: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_FAIL,
})

/**
 * The success is caught before the slice sees it and only ends the request: its payload isn't
 * stored, and an earlier `data` or `error` stays.
 */
export const UpdateEmailConfirmReducer = (state: RequestState = initialRequestApiState, action: Action) =>
  action.type === UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_SUCCESS
    ? {...state, isFetching: false}
    : emailConfirmation(state, action)

/**
 * The keys are the names under which the state is read, such as `checkSmsCodeVerify`, so renaming
 * one affects its readers.
 */
export const verificationReducers = {
  postLiveless: PostLivelessReducer,
  checkSmsCodeVerify: CheckSmsCodeVerifyReducer,
  checkPhoneNumberVerify: CheckPhoneNumberReducer,
  resendSmsCodeVerify: ResendSmsCodeVerifyReducer,
  updatedEmailConfirm: UpdateEmailConfirmReducer,
}
