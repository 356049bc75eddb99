import {deleteOldPushAddress} from '#/core/effects/departures'
import type {NotifierRegistration} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {push} from '#/platform/vendors/push'

const ignore = () => {}

/**
 * The address for pushes to this phone. Where there is none yet, it comes later: then `hear` is called for each, until
 * the returned function is.
 */
export async function fetchPushToken(hear: (token: string) => void) {
  async function fetch() {
    await deleteOldPushAddress()
    const token = await push.getToken()
    if (token) hear(token)
  }
  try {
    await fetch()
    return undefined
  } catch {
    if (device.os === 'ios') {
      push.registerDevice().catch(ignore)
      push.setAutoInit(true)
    }
    // What the phone tells may still be the address of who has left, so it is fetched anew.
    return push.onTokenRefresh(() => fetch().catch(ignore))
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
