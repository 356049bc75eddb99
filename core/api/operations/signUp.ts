/*
 * Sends what a visitor enters when signing up: the e-mail address, the name and the place for a
 * check, and the complete form for the registration. Each factory passes `send` an endpoint, a
 * reader for success and one for failure, and `signUpOperations` wraps the methods under the names
 * that callers use. The failure readers return their result instead of throwing, so a caller has
 * to look at what it gets. The registration also has an effect on the device: for a new member it
 * writes the keys of the first session before it returns the member.
 */
import {formBody, formText} from '#/core/api/body'
import {writeKeys} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {bodyAsResult, confirmation, errorAsData, fieldErrors, model} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {objectToUrlEncoded} from '#/core/config/encoding'
import {ENDPOINTS} from '#/core/config/endpoints'
import {AuthInformation, Utilisateur} from '#/core/model/member'
import {isSet} from '#/core/model/record'
import type {LocationCheck} from '#/core/store/actions/signUp'
import type {KnownAccount} from '#/core/store/actions/verification'
import type {Id} from '#/core/store/collections'

export class EmailCheckerFactory extends RequestFactory {
  /**
   * The body is passed on unchecked: `data` may be missing, and a web page comes back as its text.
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

export class CheckUsernameFactory extends RequestFactory {
  /**
   * A reply without `success` doesn't approve the name: `confirmation` then gives undefined,
   * except for a bare `{errors: []}`, which it passes on.
   */
  checkUsername(username: string) {
    return this.send(ENDPOINTS.USERNAME.VERIFY_USERNAME, {
      body: formText(objectToUrlEncoded({username})),
      success: confirmation<{success?: unknown}>,
      failure: fieldErrors,
    })
  }
}

export interface RegistrationRequest {
  firstname: string
  email: string
  /** Missing if the member signs up with a social account. */
  password?: string
  affiliate: number
  mailing: number
  /** The social account. */
  auth_id?: string
  /** The service only checks the values. */
  checkonly?: boolean | number
  language?: string
  phone_number?: string
  /** "YYYY-MM-DD" */
  birthday: string
  /** 1 is a man, 2 a woman. */
  gender: number
  origin?: Id | readonly Id[]
  checklogin?: boolean
  geoname_id?: number
  deviceOS?: string
  /** The campaign that brought the member. */
  adwords?: string
}

/** The result if no account was created. */
interface RegistrationCheck {
  /**
   * Set if the service has only looked through the values, as with `checkonly: 1`.
   */
  success?: unknown
  duplicate_user?: KnownAccount
}

/**
 * Nothing checks these types at run time. `buildUtilisateur` therefore tests `uuid` itself, and
 * stores an empty text for a missing `puk` or `token`.
 */
interface NewAccount {
  AUTH: {uuid: number; puk: string; token: string}
}

export class RegisterFactory extends RequestFactory {
  getRegistration(request: RegistrationRequest) {
    return this.send(ENDPOINTS.AUTH.SIGN_UP, {
      body: formBody(request),
      success: model(async ({CONTENT}: {CONTENT: RegistrationCheck & NewAccount}) => {
        // The check comes before `AUTH` is touched, since a reply that created nothing needn't
        // have one. Without `CONTENT`, the next line throws, which `model` lets count as a failed
        // request.
        const check: RegistrationCheck = CONTENT
        return isSet(check.success) || check.duplicate_user ? check : this.buildUtilisateur(CONTENT, request)
      }),
      failure: errorAsData,
    })
  }

  /**
   * Name, address and gender are taken from the form, because the reply is read only for the id
   * and the session. The keys are awaited, so whoever receives the member finds them stored.
   */
  private async buildUtilisateur({AUTH: {uuid, puk, token}}: NewAccount, request: RegistrationRequest) {
    const {firstname, email, gender, language, checkonly} = request
    // Has to stand before `writeKeys`: a reply without an id, or with 0, then leaves the device as
    // it was.
    if (!uuid) throw new Error('The reply names no new member.')
    const member = new Utilisateur({
      id: uuid,
      uuid,
      email,
      username: firstname,
      entity: gender,
      premium: false,
      authInformation: new AuthInformation({puk, token, validityDatetime: null}),
    })
    await writeKeys(this.storage, {
      login: firstname,
      email,
      uuid,
      premium: false,
      puk: puk || '',
      token: token || '',
      entity: gender,
      LAST_RENEW_TOKEN: Date.now(),
      sessionRefusedMs: null,
      language: language || 'en',
      checkonly: checkonly || undefined,
    })
    return member
  }
}

export class CheckLocationFactory extends RequestFactory {
  checkLocationSignup(geoid: Id) {
    return this.send(ENDPOINTS.CHECK_LOCATION.SIGNUP, {
      noStore: true,
      body: formBody({geoid}),
      success: bodyAsResult<LocationCheck>,
      failure: fieldErrors,
    })
  }
}

/**
 * The second argument must be the exact name of a method; `checkLocationSignUp` and
 * `checkLocationSignup` differ in one letter.
 */
export const signUpOperations = {
  checkEmail: operation(EmailCheckerFactory, 'checkEmail'),
  checkUsername: operation(CheckUsernameFactory, 'checkUsername'),
  getRegistration: operation(RegisterFactory, 'getRegistration'),
  checkLocationSignUp: operation(CheckLocationFactory, 'checkLocationSignup'),
}
