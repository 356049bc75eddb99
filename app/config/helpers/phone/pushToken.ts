import {deleteOldPushAddress} from '#/core/effects/departures'
import type {NotifierRegistration} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {push} from '#/platform/vendors/push'

/**
 * The address for pushes to this phone. Where there is none yet, it comes later: then `hear` is called for each, until
 * the returned function is.
 */
export async function fetchPushToken(hear: (token: string) => void) {
  const tell = (token: string) => token && hear(token)
  try {
    await deleteOldPushAddress()
    tell(await push.getToken())
    return undefined
  } catch {
    if (device.os === 'ios') {
      push.registerDevice().catch(() => {})
      push.setAutoInit(true)
    }
    return push.onTokenRefresh(tell)
  }
}

export const notifierRegistration = (token: string): NotifierRegistration => ({
  token,
  deviceOs: device.os,
  appVersion: device.appVersion(),
  appName: device.appName(),
  pushAlert: true,
  pushBadge: true,
  pushSound: true,
  deviceModel: device.model,
  deviceOsVersion: device.systemVersion,
})
