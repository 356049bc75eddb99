import {checkAppQuorisant} from '#/core/config/brand'
import {deviceStorage} from '#/core/config/deviceStorage'
import {device} from '#/platform/device'
import {isLanguageCode} from './translations'
import {translator} from './translator'

/** The member's language: the chosen one, or else the device's, if the brand supports it. */
export async function valueLocal() {
  if (!checkAppQuorisant()) return 'fr'
  const code = (await deviceStorage.getItem('language')) || device.locales()[0]?.languageCode
  return code && isLanguageCode(code) ? code : 'en'
}

/** Sets the app to the member's language. If the stored choice can't be read, the language doesn't change. */
export async function checkLocale() {
  await setLanguage(await valueLocal().catch(() => translator.locale))
}

/** Changes the language until the app is closed. It doesn't change the stored choice. */
export const setLanguage = (code: string) => translator.setLocale(code)
