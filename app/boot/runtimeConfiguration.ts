import {checkFieldInObjectConfig, type EnvConfig, environmentInForce, getConfigs} from '#/app/config/environment'
import {randomIdentifier} from '#/app/helpers/phone/randomIdentifier'
import {valueLocal} from '#/app/i18n/language'
import {deviceStorage} from '#/core/config/deviceStorage'
import {device} from '#/platform/device'
import {guarded} from './guarded'

export type RuntimeConfiguration = EnvConfig & {
  Configs: EnvConfig['Configs'] & {appversion: string; deviceOS: 'ios' | 'android'; appname: string}
}

const IDENTIFIER_KEY = 'deviceIdentifier'

/**
 * Android phones all report the same dummy hardware address, and a real one would be visible in every chat address. So
 * the device gets a random identifier, which is kept across launches and members.
 */
async function keptIdentifier() {
  const kept = await deviceStorage.getItem(IDENTIFIER_KEY)
  if (kept) return kept
  const made = randomIdentifier(16)
  await deviceStorage.setItem(IDENTIFIER_KEY, made)
  return made
}

async function deviceIdentifier() {
  return (device.os === 'ios' && (await device.uniqueId())) || keptIdentifier()
}

/** Writes only a changed value: a write delays every later read, and so the whole start. */
async function notePlatform() {
  if ((await deviceStorage.getItem('platform')) !== device.os) await deviceStorage.setItem('platform', device.os)
}

/** The language that the member chose, or else the device's, if the brand supports it. */
async function memberLanguage() {
  return (await deviceStorage.getItem('language')) || valueLocal()
}

/** The addresses and identifiers that every request and the chat use. Never rejects. */
export async function runtimeConfiguration(): Promise<RuntimeConfiguration> {
  const [, language, environment, uniqueId] = await Promise.all([
    guarded(notePlatform, undefined),
    guarded(memberLanguage, ''),
    guarded(() => environmentInForce().then(checkFieldInObjectConfig), getConfigs()),
    guarded(deviceIdentifier, randomIdentifier(16)),
  ])
  return {
    ...environment,
    Configs: {
      ...environment.Configs,
      appversion: await guarded(() => device.appVersion(), ''),
      deviceOS: device.os,
      uniqueId,
      appname: await guarded(() => device.appName(), ''),
      ...(language && {language}),
    },
  }
}
