/*
 * Opens, renews and ends sessions with the service and keeps the session keys on the device in
 * step with them. Sign-ins by password, link or social account share `opening`, which hands the
 * reply of the latest attempt to `buildUtilisateur`; that checks it, stores the keys and returns
 * the member. A renewal takes another path: it notes the current session before it sends, and
 * stores the new token through the function it got for that. In every request, a `success` and a
 * `failure` handler decide whether the caller gets data or a rejection. The table at the end gives
 * these methods the names that callers use.
 */
import {formBody} from '#/core/api/body'
import {noteSession, writeKeys} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  bodyAsResult,
  errorAsData,
  fieldErrorsMessageFirst,
  isSessionRefused,
  isTurnedAway,
  isUnknownSession,
  isVerdict,
  model,
  plainRejection,
  type Reply,
} from '#/core/api/outcome'
import {renewInTurn} from '#/core/api/renewals'
import {RequestFactory} from '#/core/api/request'
import type {Credentials} from '#/core/config/address'
import {ENDPOINTS} from '#/core/config/endpoints'
import {AuthInformation, Utilisateur} from '#/core/model/member'
import {copyFields, isSet} from '#/core/model/record'
import {
  ESocialType,
  type NotifierRegistration,
  type SocialAccount,
  type SocialSigninPayload,
} from '#/core/store/actions/session'
import type {Id} from '#/core/store/collections'

export class CheckVPNFactory extends RequestFactory {
  /** If the network is refused, the result is `fraud`, or a text with "Access denied". */
  checkVPN() {
    return this.send(ENDPOINTS.AUTH.VPN, {
      signed: true,
      noStore: true,
      success: bodyAsResult<{CONTENT?: {fraud?: unknown}}>,
      failure: errorAsData,
    })
  }
}

/**
 * 90 days of 86,400 seconds each, the validity that a password sign-in asks for.
 */
const NINETY_DAYS = 7_776_000

/** The service's reply when a session is opened or renewed. */
interface SessionContent {
  /**
   * Describes a complete reply. `buildUtilisateur` still provides for a missing login, e-mail
   * address or entity, so don't drop its fallbacks on the strength of these types.
   */
  USER: {
    uuid: number
    login: string
    email: string
    roles: readonly string[]
    entity?: Id
    phone_number?: string
    last_login?: string
    push_online_message?: Id | boolean
  }
  I18N: {activeLanguage?: string}
  puk: string
  token: string
  validityDatetime: string
  /** Nothing else may be sent then. */
  fraud?: unknown
  connect_by_pseudo?: boolean
  showUpdateApp?: boolean
  showRating?: boolean
  thanks_email_validation?: boolean
  comeback_from?: string
}

/** The reply if the service considers the attempt a fraud, usually because of a VPN. */
interface Fraud {
  fraud: true
}

/**
 * One result for two cases, a reply flagged as fraud and a password sign-in that is turned away,
 * so that callers need a single check.
 */
const FRAUD: Fraud = {fraud: true}

/**
 * The reply has no premium field; the role decides. Without `roles` this throws, which makes a
 * renewal reject before it has stored anything.
 */
const isPremium = ({roles}: SessionContent['USER']) => roles.includes('premium')

/**
 * The number of sign-ins that were started. Only the latest may store its session, even if an earlier one is answered
 * last.
 */
let signIns = 0

export class AuthFactory extends RequestFactory {
  /**
   * The version and the device system in the body come from the arguments alone, and empty ones
   * are left out. The configuration only contributes the language.
   */
  async getAuth(login: string, password: string, appversion?: string, deviceOS?: string) {
    const configs = this.config.getConfigs()
    // Without a known device system the configured language is ignored, and the stored one or 'en'
    // is sent. This is awaited before `opening` is called, so the attempt takes its turn only when
    // the request is put together.
    const language = await this.languageOr(configs?.deviceOS && configs.language)
    return this.send(ENDPOINTS.AUTH.SIGN_IN, {
      path: {login},
      body: formBody({
        login,
        password,
        validitySeconds: NINETY_DAYS,
        appversion: appversion || undefined,
        deviceOS: deviceOS || undefined,
        language,
      }),
      success: model(this.opening()),
      // A sign-in that is turned away counts as fraud; other failures resolve to error data
      // instead of rejecting.
      failure: failure => (isTurnedAway(failure) ? FRAUD : errorAsData(failure)),
    })
  }

  /** Whether the password is correct. Opens a short session for that, which isn't stored and soon expires. */
  async isPassword(login: string, password: string) {
    // Does not call `opening`, so a check of the password neither outdates a sign-in in progress
    // nor writes session keys.
    const language = await this.languageOr(this.config.getConfigs()?.language)
    return this.send(ENDPOINTS.AUTH.SIGN_IN, {
      path: {login},
      body: formBody({login, password, validitySeconds: 60, language}),
      // A reply without a token proves nothing either way, so it rejects instead of returning
      // false.
      success: ({data}: Reply<{CONTENT?: Partial<SessionContent>}>) =>
        Boolean(data.CONTENT?.token) || plainRejection({message: 'The reply says nothing of the password.'}),
      // Returns false only if the service has judged the password: for a verdict the negation
      // gives false and ends the expression. For another failure, such as a lost connection, the
      // negation gives true and the rejection follows, so a network problem isn't mistaken for a
      // wrong password.
      failure: failure => !(isVerdict(failure) || isUnknownSession(failure)) && plainRejection(failure),
    })
  }

  /** With `reactivate` the service also reopens a closed account. */
  getDeeplinkAuth(userid: Id, puk: string, reactivate?: boolean) {
    return this.send(ENDPOINTS.DEEPLINK.DEEPLINK, {
      path: {userid, puk},
      query: {t: reactivate ? 'reactivate' : undefined, deviceOS: this.config.getConfigs()?.deviceOS || undefined},
      success: model(this.opening()),
      failure: errorAsData,
    })
  }

  /**
   * The `authid` comes from a preceding `checkGoogleApple`, along with the id and the puk.
   */
  async getDeeplinkAuthGoogleApple(userid: Id, userPuk: string, authid: string) {
    const configs = this.config.getConfigs()
    const language = await this.languageOr(configs?.language)
    return this.send(ENDPOINTS.DEEPLINK.LOGIN_APPLE_GOOGLE, {
      path: {userid, userPuk, authid},
      query: {deviceOS: configs?.deviceOS || undefined, language},
      success: model(this.opening()),
      failure: errorAsData,
    })
  }

  /**
   * Ends the current session, or the given one. The first parameter is ignored, since the service identifies the member
   * by the session. Rejects if the service itself hasn't answered, since the session may still be open.
   */
  signout(_uuid?: Id | null, session: Credentials | true = true) {
    return this.send(ENDPOINTS.AUTH.SIGN_OUT, {
      signed: session,
      keepsSession: true,
      // A reply that acknowledges nothing is treated like no answer, because the session may still
      // be open.
      success: (reply: Reply<object>) =>
        acknowledgement(reply) ?? plainRejection({message: 'No answer to the sign-out'}),
      // Refused or not, the session is over.
      failure: failure => (isSessionRefused(failure) ? errorAsData(failure) : plainRejection(failure)),
    })
  }

  updateNotifier(registration: NotifierRegistration) {
    return this.send(ENDPOINTS.AUTH.NOTIFIER, {
      signed: true,
      body: formBody(registration),
      success: acknowledgement<object>,
      failure: errorAsData,
    })
  }

  /**
   * Sent without a session, so the link also works on a device where nobody is signed in; id and
   * puk identify the member.
   */
  updateEmailConfirm(userid: Id, puk: string, email: string) {
    return this.send(ENDPOINTS.DEEPLINK.UPDATE_EMAIL, {
      path: {userid, puk, email},
      success: acknowledgement<object>,
      failure: errorAsData,
    })
  }

  /**
   * Uses `||`, so an empty text is skipped like a missing one. With nothing preferred and 'de'
   * stored the result is 'de'; on an empty device it is 'en'.
   */
  private async languageOr(preferred?: string) {
    return preferred || (await this.storage.getItem('language')) || 'en'
  }

  /**
   * Must be called once per attempt, when the request is made, because the call itself takes the
   * turn. The returned function runs later, on the reply. If A takes turn 1 and B turn 2, a late
   * reply to A finds 1 < 2 and throws, while B finds 2 < 2 false and is stored.
   */
  private opening() {
    signIns += 1
    const turn = signIns
    return async ({CONTENT}: {CONTENT: SessionContent}) => {
      // Comes before the check of the turn, so an outdated attempt still reports a fraud. Nothing
      // is stored in either case.
      if (isSet(CONTENT.fraud)) return FRAUD
      if (turn < signIns) throw new Error('Somebody has begun to sign in since.')
      return this.buildUtilisateur(CONTENT)
    }
  }

  /**
   * Builds the member and stores the session. Missing values are stored as empty, since the old ones may belong to
   * another member.
   */
  private async buildUtilisateur({USER, I18N, puk, token, validityDatetime, ...more}: SessionContent) {
    const {email, login} = USER
    // A missing id becomes NaN and an empty one 0; both are falsy and fail the next check.
    const uuid = Number(USER.uuid)
    // Has to stay ahead of `writeKeys`: an incomplete reply then leaves the previous session on
    // the device as it was.
    if (!uuid || !puk || !token) throw new Error('The reply opens no session.')
    // The member keeps a missing phone number, last login or language as undefined, whereas the
    // device gets an empty text or 'en' for them.
    const member = new Utilisateur({
      id: uuid,
      uuid,
      email,
      username: login,
      premium: isPremium(USER),
      entity: Number(USER.entity) || 1,
      phoneNumber: USER.phone_number,
      lastLogin: USER.last_login,
      language: I18N.activeLanguage,
      authInformation: new AuthInformation({
        puk,
        token,
        validityDatetime,
        uuid,
        connect_by_pseudo: isSet(more.connect_by_pseudo),
        showUpdateApp: isSet(more.showUpdateApp),
        showRatingApp: isSet(more.showRating),
        thanks_email_validation: isSet(more.thanks_email_validation),
        comeback_from: more.comeback_from ?? '',
      }),
    })
    const now = Date.now()
    // Null removes a key, and an empty text overwrites it. Both are needed, because a key that
    // isn't mentioned here keeps the value of whoever was signed in before.
    await writeKeys(this.storage, {
      login: login || '',
      email: email || '',
      uuid,
      premium: member.premium,
      puk,
      token,
      vdt: validityDatetime || '',
      entity: member.entity,
      LAST_RENEW_TOKEN: now,
      sessionRefusedMs: null,
      lastLogin24: now,
      pushOnlineMessage: USER.push_online_message || 1,
      language: I18N.activeLanguage || 'en',
      phoneNumber: USER.phone_number || '',
      lastLogin: USER.last_login || '',
      checkonly: null,
      paymentAmount: null,
      // A deleted account is open again.
      [`closedAccount.${uuid}`]: null,
    })
    return member
  }
}

export class RenewTokenFactory extends RequestFactory {
  renewToken(login?: string | null) {
    // Passes a function and not a running request, so the stored login and session are read when
    // the renewal actually starts.
    return renewInTurn(() => this.renew(login))
  }

  private async renew(login?: string | null) {
    const name = login || (await this.storage.getItem('login')) || ''
    const {appversion, deviceOS, language} = this.config.getConfigs() ?? {}
    // Must happen before the request is sent. If the member signs out while the reply is under
    // way, `keep` then stores nothing, and the old session doesn't come back.
    const keep = await noteSession(this.storage)
    // The two query fields have different conditions: without a device system both are dropped,
    // but without a version only `deviceOS` is.
    return this.send(ENDPOINTS.AUTH.RENEW_TOKEN, {
      path: {login: name},
      query: {
        timeStamp: Date.now(),
        deviceOS: (appversion && deviceOS) || undefined,
        language: (deviceOS && language) || undefined,
      },
      signed: true,
      keepsSession: true,
      success: model(async ({CONTENT}: {CONTENT: SessionContent}) => {
        const session = {...CONTENT, fraud: isSet(CONTENT.fraud)}
        const content = copyFields(session, {...CONTENT}, {flags: {showUpdateApp: 'showUpdateApp'}})
        // A flagged renewal is returned to the caller as it is, and the stored token stays.
        if (content.fraud) return content
        const {USER, I18N, puk, token, validityDatetime} = CONTENT
        // Stricter than a sign-in, which falls back to 1: a renewal without an entity rejects and
        // leaves the stored keys alone.
        if (!USER.entity) throw new Error('The reply renews no session.')
        // Writes only what a renewal may change. The id, the phone number and the last login stay
        // as the sign-in stored them.
        await keep({
          login: USER.login,
          email: USER.email,
          premium: isPremium(USER),
          puk,
          token,
          vdt: validityDatetime,
          entity: USER.entity,
          LAST_RENEW_TOKEN: Date.now(),
          sessionRefusedMs: null,
          language: I18N.activeLanguage || 'en',
        })
        return content
      }),
      failure: plainRejection,
    })
  }
}

export class CheckGoogleAppleFactory extends RequestFactory {
  /** `details` is the data that the sign-up form has collected so far. */
  checkGoogleApple({type, ...payload}: SocialSigninPayload & {details?: object}, isVerify?: boolean) {
    // The type selects the address, with Google as the default, and the rest of the payload forms
    // the body. Only a verification carries the session of the signed-in member.
    return this.send(ENDPOINTS.CHECK_AUTHENTICATE.SOCIAL, {
      path: {type: type || ESocialType.google},
      signed: isVerify,
      noStore: true,
      body: formBody(payload),
      success: bodyAsResult<SocialAccount>,
      failure: fieldErrorsMessageFirst,
    })
  }
}

/**
 * Ties each public name to a class and one of its methods. The names may differ, as with `signIn`
 * and `getAuth`, so renaming a method means changing its text here.
 */
export const sessionOperations = {
  checkVPN: operation(CheckVPNFactory, 'checkVPN'),
  signIn: operation(AuthFactory, 'getAuth'),
  isPassword: operation(AuthFactory, 'isPassword'),
  updateNotifier: operation(AuthFactory, 'updateNotifier'),
  deeplinkSignIn: operation(AuthFactory, 'getDeeplinkAuth'),
  updateEmailConfirm: operation(AuthFactory, 'updateEmailConfirm'),
  signout: operation(AuthFactory, 'signout'),
  deeplinkSignInGoogleApple: operation(AuthFactory, 'getDeeplinkAuthGoogleApple'),
  renewToken: operation(RenewTokenFactory, 'renewToken'),
  checkGoogleApple: operation(CheckGoogleAppleFactory, 'checkGoogleApple'),
}
