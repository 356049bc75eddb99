/*
 * Reads and saves the member's preferences and language, translating between the camelCase names
 * of the model and the underscore names of the server. Reading and saving all preferences both
 * pass the reply through `keeper`, which builds the model and stores one setting on the device.
 * Changing the language uses the same endpoint as saving, but returns the reply untouched and
 * stores nothing.
 */
import {camelCaseToUnderscoreCase} from '#/core/config/encoding'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {Preference} from '#/core/model/account'
import {copyFields, type Wire} from '#/core/model/record'
import {formBody} from '../body'
import {noteSession} from '../deviceKeys'
import {operation} from '../operation'
import {bodyAsResult, type Confirmation, errorAsData, model, plainRejection} from '../outcome'
import {RequestFactory} from '../request'

/**
 * Decides which fields are read from a reply. Sending doesn't use it, so a preference missing here
 * would still be sent but never come back.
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

const WIRE_KEYS = Object.fromEntries(PREFERENCES.map(name => [name, camelCaseToUnderscoreCase(name)]))

/**
 * Translates the top-level names only; values go out as they are.
 */
const toWire = (record: object) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [camelCaseToUnderscoreCase(name), value]))

interface PreferencesReply extends Confirmation {
  CONTENT: {params: Wire}
}

export class PreferenceFactory extends RequestFactory {
  async getPreference() {
    const keep = await this.keeper()
    return this.send(ENDPOINTS.PREF.GET_PREF, {
      signed: true,
      success: model(({CONTENT}: PreferencesReply) => keep(CONTENT.params)),
      failure: plainRejection,
    })
  }

  /** Takes all preferences, the unchanged ones too. */
  async postPreference(preferences: Preference) {
    // Prepared before the request, so that what noteSession takes from storage dates from before
    // the sending and not from when the reply arrives.
    const keep = await this.keeper()
    return this.send(ENDPOINTS.PREF.PUT_PREF, {
      signed: true,
      body: formBody(toWire(preferences)),
      success: model(async (body: PreferencesReply) => ({
        ...body,
        CONTENT: {...body.CONTENT, params: await keep(body.CONTENT.params)},
      })),
      failure: errorAsData,
    })
  }

  updateUserLanguage(language_code: string) {
    return this.send(ENDPOINTS.PREF.PUT_PREF, {
      signed: true,
      body: formBody({language_code}),
      success: bodyAsResult<Confirmation & {CONTENT?: {params?: {language_code?: string}}}>,
      failure: errorAsData,
    })
  }

  /** Builds the preferences, and keeps on the device whether messages are announced inside the app. */
  private async keeper() {
    const keep = await noteSession(this.storage)
    return async (params: Wire) => {
      const preference = copyFields<Preference>({}, params, WIRE_KEYS)
      // False is a valid setting, so only undefined counts as missing. The check stands before
      // `keep`: a reply without the field fails the call and leaves the device's value alone.
      if (preference.pushOnlineMessage === undefined) throw new Error('The reply holds no preferences.')
      // Awaited, so the result is handed over only once the device has the setting.
      await keep({pushOnlineMessage: preference.pushOnlineMessage})
      return preference
    }
  }
}

export const preferencesOperations = {
  getMyProfilePreferecnes: operation(PreferenceFactory, 'getPreference'),
  postMyProfilePreferences: operation(PreferenceFactory, 'postPreference'),
  updateUserLanguage: operation(PreferenceFactory, 'updateUserLanguage'),
}
