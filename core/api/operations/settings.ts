/*
 * Changes the e-mail address, suspends or deletes the account, and reads and writes the member's
 * preferences. The application uses camel case names and the service underscores, so preferences
 * are translated in both directions. Reading and writing them both end in the function from
 * `keeper`, which must be obtained before the request is sent; it builds the result and copies one
 * preference to the device. Failures mostly come back as data, but a failed read of the
 * preferences rejects.
 */
import {emptyBody, formBody} from '#/core/api/body'
import {noteSession} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  type Confirmation,
  confirmation,
  errorAsData,
  messageOf,
  model,
  plainRejection,
  type Reply,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {camelCaseToUnderscoreCase} from '#/core/config/encoding'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {Preference} from '#/core/model/account'
import {copyFields, type Wire} from '#/core/model/record'
import type {NewEmailReply} from '#/core/store/actions/settings'
import type {Id} from '#/core/store/collections'
import {firstServerMessage} from './membership'

export class EmailChangeFactory extends RequestFactory {
  updateProfileAsPerField({email, password}: {email: string; password: string}) {
    return this.send(ENDPOINTS.PROFIL.CHANGE_EMAIL, {
      query: {v: 2},
      signed: true,
      body: formBody({new_data: email, passwd: password}),
      success: acknowledgement<NewEmailReply>,
      failure: errorAsData,
    })
  }
}

export class UnregisterFactory extends RequestFactory {
  /** Deletes the account that a link in an e-mail belongs to. An account that is already closed counts as a success. */
  getUnregister(uuid: Id, secret: string) {
    return this.send(ENDPOINTS.UNREGISTER.GET_STATUS, {
      path: {uuid, secret},
      noStore: true,
      success: confirmation<Confirmation & {unregistered?: boolean}>,
      // The service reports an account that is already closed as a failure, recognisable only by
      // its message. Turning it into a success lets a member follow the same link twice. Other
      // failures pass on the service's message.
      failure: failure =>
        messageOf(failure).includes('already unsubscribe')
          ? {unregistered: true, success: {message: 'user_already_unsubscribe'}}
          : firstServerMessage(failure),
    })
  }
}

export class SuspendAccountFactory extends RequestFactory {
  suspendMyAccount() {
    // There is nothing to send but the session, which identifies the account; the empty body still
    // goes out as a form.
    return this.send(ENDPOINTS.PROFIL.SUSPEND_ACCOUNT, {
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * The preferences that are picked from a reply. A name that is missing here would still be sent by
 * `postPreference`, but would be lacking in the result.
 */
const PREFERENCES: (keyof Preference)[] = [
  'emailContactRequestAccepted',
  'emailContactRequestReceived',
  'emailMessage',
  'emailProfiles',
  'emailSmile',
  'emailVisit',
  'onlyPict',
  'pushOfflineContactRequestAccepted',
  'pushOfflineContactRequestReceived',
  'pushOfflineMessage',
  'pushOfflineSmile',
  'pushOfflineVisit',
  'pushOnlineContactRequestAccepted',
  'pushOnlineContactRequestReceived',
  'pushOnlineMessage',
  'pushOnlineSmile',
  'pushOnlineVisit',
]

/**
 * Maps each name to the service's key, for example `pushOnlineMessage` to `push_online_message`.
 */
const WIRE_KEYS = Object.fromEntries(PREFERENCES.map(name => [name, camelCaseToUnderscoreCase(name)]))

/**
 * Translates whatever fields the record has, without consulting the list above, so a partial
 * record results in a partial request.
 */
const toWire = (record: object) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [camelCaseToUnderscoreCase(name), value]))

interface PreferencesReply extends Confirmation {
  CONTENT: {params: Wire}
}

export class PreferenceFactory extends RequestFactory {
  async getPreference() {
    // Taken before the request, so that the reply is tied to the session that asked for it.
    const keep = await this.keeper()
    return this.send(ENDPOINTS.PREF.GET_PREF, {
      signed: true,
      success: model(({CONTENT}: PreferencesReply) => keep(CONTENT.params)),
      failure: plainRejection,
    })
  }

  /** Must contain all preferences, including the unchanged ones. */
  async postPreference(preferences: Preference) {
    // Kept in a variable because it is used twice: as the body, and in place of `params` if the
    // reply leaves them out.
    const sent = toWire(preferences)
    const keep = await this.keeper()
    return this.send(ENDPOINTS.PREF.PUT_PREF, {
      signed: true,
      body: formBody(sent),
      // The service may confirm them without repeating them.
      async success(reply: Reply<Partial<PreferencesReply>>) {
        const body = acknowledgement(reply)
        // Only absent `params` are replaced by what was sent. An empty object is not nullish, so
        // it reaches `keep`, which throws. The same happens if the sent record stands in and lacks
        // `pushOnlineMessage`.
        return body && {...body, CONTENT: {params: await keep(body.CONTENT?.params ?? sent)}}
      },
      failure: errorAsData,
    })
  }

  updateUserLanguage(language_code: string) {
    // Uses the endpoint of the preferences with a single field, and bypasses `keeper`, so this
    // method itself writes nothing to the device.
    return this.send(ENDPOINTS.PREF.PUT_PREF, {
      signed: true,
      body: formBody({language_code}),
      // The service may confirm the language without repeating it.
      success(reply: Reply<Confirmation & {CONTENT?: {params?: {language_code?: string}}}>) {
        const body = acknowledgement(reply)
        // The spread comes last, so a language that the service repeats wins over the requested
        // one. Sending 'de' and getting no `params` back gives 'de'.
        return body && {...body, CONTENT: {params: {language_code, ...body.CONTENT?.params}}}
      },
      failure: errorAsData,
    })
  }

  /**
   * Returns the function that builds the preferences, and stores on the device whether messages are announced inside
   * the app.
   */
  private async keeper() {
    const keep = await noteSession(this.storage)
    return async (params: Wire) => {
      const preference = copyFields<Preference>({}, params, {numbers: WIRE_KEYS})
      // This one field stands for the whole reply. The comparison is with undefined, since false
      // is a valid choice and must not count as missing.
      if (preference.pushOnlineMessage === undefined) throw new Error('The reply holds no preferences.')
      // Awaited before the result is returned, so a caller that has the preferences can already
      // read the stored value.
      await keep({pushOnlineMessage: preference.pushOnlineMessage})
      return preference
    }
  }
}

export const settingsOperations = {
  updateProfileAsPerField: operation(EmailChangeFactory, 'updateProfileAsPerField'),
  getUnregister: operation(UnregisterFactory, 'getUnregister'),
  suspendMyAccount: operation(SuspendAccountFactory, 'suspendMyAccount'),
  getMyProfilePreferecnes: operation(PreferenceFactory, 'getPreference'),
  postMyProfilePreferences: operation(PreferenceFactory, 'postPreference'),
  updateUserLanguage: operation(PreferenceFactory, 'updateUserLanguage'),
}
