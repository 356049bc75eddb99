import {formBody, multipartBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  bodyAsResult,
  type Confirmation,
  confirmation,
  errorAsData,
  type Failure,
  fieldErrors,
  model,
  refusal,
  sessionRefuserOf,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {isSet} from '#/core/model/record'
import type {CodeRequest, KnownAccount} from '#/core/store/actions/verification'
import type {LocalFile} from '#/platform/photos/pictures'

interface FacePhoto {
  uri: string
  name: string
}

export class LivelessFactory extends RequestFactory {
  /** Sends photos of the member's face; `isBlink` says whether it was seen to blink. */
  postLiveless({files, isBlink = false}: {files: readonly (FacePhoto | null | undefined)[]; isBlink?: boolean}) {
    const photos = files.flatMap(file => file ?? [])
    return this.send(ENDPOINTS.LIVELESS.FACE_VERIFY, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ...photos.map(({uri, name}): [string, LocalFile] => ['files', {uri, name, type: 'image/jpeg'}]),
        ['is_blink', isBlink ? '1' : '0'],
      ]),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

const WRONG_CODE = 'please_enter_valid_code'

/** An outage doesn't mean that the code is wrong. */
export const fieldErrorsOfCode = (failure: Failure) =>
  fieldErrors(failure, sessionRefuserOf(failure) ? WRONG_CODE : undefined)

/** For a reply with a success status that doesn't confirm the code. A text is the error page of another server. */
export const notAccepted = (reply: unknown) => refusal(typeof reply === 'string' ? undefined : WRONG_CODE)

export class CheckPhoneNumberFactory extends RequestFactory {
  /** Requests a code by text message. */
  checkPhoneNumber(phone: string) {
    return this.send(ENDPOINTS.VERIFY_PHONE_NUMBER.CHECK_PHONE, {
      body: formBody({phone}),
      success: bodyAsResult<CodeRequest>,
      failure: fieldErrors,
    })
  }
}

/** Exactly one of the four is set. */
interface CodeCheck {
  success?: unknown
  request_id?: string
  /** The number belongs to a closed account. */
  reactivate_user?: KnownAccount & {reason?: string}
  duplicate_user?: KnownAccount
  CONTENT?: {USER_EXIST?: KnownAccount}
}

export class CheckSmsCodeVerifyFactory extends RequestFactory {
  /** `update` saves the number in the account; `details` is the data that the sign-up form has collected so far. */
  async checkSmsCodeVerify(code: string, request_id: string, phone: string, update = false, details?: object) {
    const uuid = await this.storage.getItem('uuid')
    return this.send(ENDPOINTS.VERIFY_PHONE_NUMBER.CHECK_SMS, {
      signed: true,
      body: formBody({code, request_id, phone, update, uuid, details}),
      // The reply to a wrong code may have a success status and no content.
      success: model((reply: CodeCheck) => {
        const {success, reactivate_user, duplicate_user, CONTENT} = reply
        const isAccepted = isSet(success) || reactivate_user || duplicate_user || CONTENT?.USER_EXIST
        return isAccepted ? reply : notAccepted(reply)
      }),
      failure: fieldErrorsOfCode,
    })
  }
}

export class ResendSmsCodeVerifyFactory extends RequestFactory {
  resendSmsCodeVerify(request_id: string) {
    return this.send(ENDPOINTS.VERIFY_PHONE_NUMBER.RESEND_SMS_CODE, {
      body: formBody({request_id}),
      success: model((reply: CodeRequest) => (isSet(reply.success) ? reply : notAccepted(reply))),
      failure: fieldErrorsOfCode,
    })
  }
}

export const verificationOperations = {
  checkPhoneNumber: operation(CheckPhoneNumberFactory, 'checkPhoneNumber'),
  checkSmsCodeVerify: operation(CheckSmsCodeVerifyFactory, 'checkSmsCodeVerify'),
  resendSmsCodeVerify: operation(ResendSmsCodeVerifyFactory, 'resendSmsCodeVerify'),
  postLiveless: operation(LivelessFactory, 'postLiveless'),
}
