/*
 * Builds the plain Redux actions for five requests: liveness photos, a phone number check, the
 * check of an SMS code, the resending of a code and the confirmation of an email address. In each
 * family a start action carries the input, an attempt carries a loading flag, and the outcome is
 * either a success with `data` or a failure with an error text. The creators only return objects,
 * so nothing happens until one is dispatched. `request_id` links the phone steps: it comes with a
 * `CodeRequest` and is then handed to the creators that check or resend the code.
 */
import type {PictureUploadFile} from './myProfile'

/**
 * The `as const` keeps each value as a literal type instead of `string`. Without it `ActionsOf`
 * would give a union whose members a `switch` over `action.type` couldn't tell apart.
 */
export const LivelessActionsTypes = {
  POST_LIVELESS: 'POST_LIVELESS',
  POST_LIVELESS_ATTEMPT: 'POST_LIVELESS_ATTEMPT',
  POST_LIVELESS_SUCCESS: 'POST_LIVELESS_SUCCESS',
  POST_LIVELESS_FAIL: 'POST_LIVELESS_FAIL',
} as const

/** Verifies by a photo taken now that the face belongs to the profile. */
export const postLiveless = (data: {files: readonly PictureUploadFile[]; isBlink: boolean}) =>
  ({type: LivelessActionsTypes.POST_LIVELESS, data}) as const
/**
 * The flag is passed on as given, so an action of this type may carry false as well as true.
 */
export const postLivelessAttempt = (isFetching: boolean) =>
  ({type: LivelessActionsTypes.POST_LIVELESS_ATTEMPT, isFetching}) as const
/** Only a reply with `success` means that the face is verified. */
export const postLivelessSuccess = (data: {success?: unknown}) =>
  ({type: LivelessActionsTypes.POST_LIVELESS_SUCCESS, data}) as const
/**
 * The error is a text and not an `Error` object, so a caller that catches an exception has to turn
 * it into a string first.
 */
export const postLivelessError = (error: string) => ({type: LivelessActionsTypes.POST_LIVELESS_FAIL, error}) as const

/** An existing account that the service found while it checked a registration or a phone number. */
export interface KnownAccount {
  /**
   * May be a number or a text, so compare it with `sameId`: 42 === '42' is false, while
   * `sameId(42, '42')` is true.
   */
  id?: number | string
  puk?: string
  email?: string
}

/** A code was sent to a phone or a mailbox; `request_id` identifies it. */
export interface CodeRequest {
  /**
   * Typed as `unknown`, so it can be tested for truth, but has to be narrowed before it is used as
   * a text.
   */
  success?: unknown
  /**
   * Optional here, while `checkSmsCodeVerify` and `resendSmsCodeVerify` demand a string. A caller
   * has to handle a reply without it before going on.
   */
  request_id?: string
  /** The service's time of the request. */
  request_date?: string
}

export const CheckPhoneNumberActionsTypes = {
  CHECK_PHONE_NUMBER_SUCCESS: 'CHECK_PHONE_NUMBER_SUCCESS',
  CHECK_PHONE_NUMBER_FAIL: 'CHECK_PHONE_NUMBER_FAIL',
  CHECK_PHONE_NUMBER_ATTEMPT: 'CHECK_PHONE_NUMBER_ATTEMPT',
  CHECK_PHONE_NUMBER: 'CHECK_PHONE_NUMBER',
  CLEAR_DATA_CHECK_PHONE_NUMBER: 'CLEAR_DATA_CHECK_PHONE_NUMBER',
} as const

/**
 * The number is passed on exactly as given, without trimming or formatting.
 */
export const checkPhoneNumber = (phone: string) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER, phone}) as const
export const checkPhoneNumberAttempt = (isFetching: boolean) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_ATTEMPT, isFetching}) as const
/**
 * Every field of `CodeRequest` is optional, so even `{}` is accepted here. The action type alone
 * doesn't prove that there is a `request_id`.
 */
export const checkPhoneNumberSuccess = (data: CodeRequest) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_SUCCESS, data}) as const
export const checkPhoneNumberError = (error: string) =>
  ({type: CheckPhoneNumberActionsTypes.CHECK_PHONE_NUMBER_FAIL, error}) as const
export const clearDataCheckPhoneNumber = () =>
  ({type: CheckPhoneNumberActionsTypes.CLEAR_DATA_CHECK_PHONE_NUMBER}) as const

/**
 * Besides success and failure, a code check has three outcomes that carry a `KnownAccount`:
 * reactivated, in use and duplicate. Each has its own type, so a reducer can keep them apart
 * although the payloads look the same.
 */
export const CheckSmsCodeVerifyActionsTypes = {
  CHECK_SMS_CODE_VERIFY_SUCCESS: 'CHECK_SMS_CODE_VERIFY_SUCCESS',
  CHECK_SMS_CODE_VERIFY_FAIL: 'CHECK_SMS_CODE_VERIFY_FAIL',
  CHECK_SMS_CODE_VERIFY_ATTEMPT: 'CHECK_SMS_CODE_VERIFY_ATTEMPT',
  CHECK_SMS_CODE_VERIFY: 'CHECK_SMS_CODE_VERIFY',
  CLEAR_DATA_SMS_CODE_VERIFY: 'CLEAR_DATA_SMS_CODE_VERIFY',
  SET_REACTIVATE_USER: 'SET_REACTIVATE_USER',
  CHECK_SMS_CODE_PHONE_IN_USE: 'CHECK_SMS_CODE_PHONE_IN_USE',
  SET_DUPLICATE_USER: 'SET_DUPLICATE_USER',
} as const

/** `isUpdate` saves the number in the account. `showError` defaults to true. */
export const checkSmsCodeVerify = (
  code: string,
  request_id: string,
  phone: string,
  showError?: boolean,
  isUpdate = false,
) =>
  ({
    type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY,
    code,
    request_id,
    phone,
    showError,
    isUpdate,
  }) as const
export const checkSmsCodeVerifyAttempt = (isFetching: boolean) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_ATTEMPT, isFetching}) as const
export const checkSmsCodeVerifySuccess = (data: {success?: unknown; request_id?: string}) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_SUCCESS, data}) as const
/** `dateError` is the local time of the failure: after too many, the member has to wait. */
export const checkSmsCodeVerifyError = (error: string, dateError?: string) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_VERIFY_FAIL, error, dateError}) as const
/** The number belongs to a closed account, which is now open again. */
export const setReactivateUser = (reactivateUser: KnownAccount) =>
  ({type: CheckSmsCodeVerifyActionsTypes.SET_REACTIVATE_USER, reactivateUser}) as const
/** The number belongs to another member's account. */
export const checkSmsCodeInUse = (data: KnownAccount) =>
  ({type: CheckSmsCodeVerifyActionsTypes.CHECK_SMS_CODE_PHONE_IN_USE, data}) as const
/**
 * The account is stored under `duplicateUser`, whereas `checkSmsCodeInUse` stores it under `data`.
 * A handler must read the field that belongs to the action type.
 */
export const setDuplicateUser = (duplicateUser: KnownAccount) =>
  ({type: CheckSmsCodeVerifyActionsTypes.SET_DUPLICATE_USER, duplicateUser}) as const
/**
 * Has no payload and its own type. The phone number check and the resending have separate clear
 * actions, so a full restart of the phone steps takes all three.
 */
export const clearDataCheckSms = () => ({type: CheckSmsCodeVerifyActionsTypes.CLEAR_DATA_SMS_CODE_VERIFY}) as const

export const ResendSmsCodeVerifyActionsTypes = {
  RESEND_SMS_CODE_VERIFY_SUCCESS: 'RESEND_SMS_CODE_VERIFY_SUCCESS',
  RESEND_SMS_CODE_VERIFY_FAIL: 'RESEND_SMS_CODE_VERIFY_FAIL',
  RESEND_SMS_CODE_VERIFY_ATTEMPT: 'RESEND_SMS_CODE_VERIFY_ATTEMPT',
  RESEND_SMS_CODE_VERIFY: 'RESEND_SMS_CODE_VERIFY',
  CLEAR_DATA_RESEND_CODE_VERIFY: 'CLEAR_DATA_RESEND_CODE_VERIFY',
} as const

/**
 * Takes no phone number: the id alone has to say which earlier request is meant.
 */
export const resendSmsCodeVerify = (request_id: string) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY, request_id}) as const
export const resendSmsCodeVerifyAttempt = (isFetching: boolean) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_ATTEMPT, isFetching}) as const
/**
 * The reply is untyped, so whoever reads a new `request_id` or date from it must check its shape
 * first.
 */
export const resendSmsCodeVerifySuccess = (data: unknown) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_SUCCESS, data}) as const
export const resendSmsCodeVerifyError = (error: string) =>
  ({type: ResendSmsCodeVerifyActionsTypes.RESEND_SMS_CODE_VERIFY_FAIL, error}) as const
export const clearDataResendSms = () => ({type: ResendSmsCodeVerifyActionsTypes.CLEAR_DATA_RESEND_CODE_VERIFY}) as const

export const UpdateEmailConfirmActionsTypes = {
  UPDATE_EMAIL_CONFIRM: 'UPDATE_EMAIL_CONFIRM',
  UPDATE_EMAIL_CONFIRM_ATTEMPT: 'UPDATE_EMAIL_CONFIRM_ATTEMPT',
  UPDATE_EMAIL_CONFIRM_SUCCESS: 'UPDATE_EMAIL_CONFIRM_SUCCESS',
  UPDATE_EMAIL_CONFIRM_FAIL: 'UPDATE_EMAIL_CONFIRM_FAIL',
} as const

export const updateEmailConfirm = (email: string) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM, email}) as const
export const updateEmailConfirmAttempt = (isFetching: boolean) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_ATTEMPT, isFetching}) as const
export const updateEmailConfirmSuccess = (data: unknown) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_SUCCESS, data}) as const
export const updateEmailConfirmError = (error: string) =>
  ({type: UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM_FAIL, error}) as const
