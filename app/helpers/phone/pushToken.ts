import {deleteOldPushAddress} from '#/core/effects/departures'
import type {NotifierRegistration} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {push} from '#/platform/vendors/push'

const ignore = () => {}

/**
 * Calls `hear` with this phone's address for pushes. If there is none yet, `hear` is called for each one that comes
 * later, until the returned function is called.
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
    // The phone may report the address of a member who has left, so a new one is requested.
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
