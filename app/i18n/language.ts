import {checkAppQuorisant} from '#/core/config/brand'
import {deviceStorage} from '#/core/config/deviceStorage'
import {device} from '#/platform/device'
import {isLanguageCode} from './translations'
import {translator} from './translator'

/** The language that the member reads: the one chosen, else the device's, as far as the brand speaks it. */
export async function valueLocal() {
  if (!checkAppQuorisant()) return 'fr'
  const code = (await deviceStorage.getItem('language')) || device.locales()[0]?.languageCode
  return code && isLanguageCode(code) ? code : 'en'
}

/** Puts the app into the member's language. When the choice can't be read, the language stays as it is. */
export async function checkLocale() {
  await setLanguage(await valueLocal().catch(() => translator.locale))
}

/** Changes the language for this run of the app; the stored choice stays as it is. */
export const setLanguage = (code: string) => translator.setLocale(code)
