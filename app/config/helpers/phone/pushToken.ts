import {device} from '#/platform/device'
import {push} from '#/platform/push'
import {setItemStorage} from './storage'

/** The address for pushes to this phone. Where there is none yet, it comes later: then `hear` is called for each. */
export async function fetchPushToken(hear: (token: string) => void) {
  function keep(token: string) {
    if (!token) return
    setItemStorage('fcmToken', token)
    hear(token)
  }
  try {
    keep(await push.getToken())
  } catch {
    if (device.os === 'ios') {
      push.registerDevice().catch(() => {})
      push.setAutoInit(true)
    }
    push.onTokenRefresh(keep)
  }
}
