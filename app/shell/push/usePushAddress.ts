import {useEffect, useEffectEvent, useRef} from 'react'
import {getItemStorage} from '#/app/helpers/phone/storage'
import {useAppStore} from '#/app/hooks/store'
import {useOnForegroundBackground} from '#/app/hooks/useOnForegroundBackground'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {deleteOldPushAddress} from '#/core/effects/oldPushAddress'
import {type NotifierRegistration, updateNotifier} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {push} from '#/platform/vendors/push'

/** This phone's address for pushes. Rejects if there is none yet; the phone reports it later. */
async function currentAddress() {
  // Until then, it may be the address of a member who has left.
  await deleteOldPushAddress()
  return push.getToken()
}

const registrationOf = (token: string): NotifierRegistration => ({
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

/**
 * Sends the phone's address for pushes to the service as soon as there are an address and a member. Until the service has
 * confirmed it, it is sent again whenever the app returns to the foreground.
 */
export function usePushAddress() {
  const {dispatch} = useAppStore()
  const attempts = useRef(0)

  const send = useEffectEvent(async () => {
    const attempt = ++attempts.current
    if (!(await getItemStorage('token'))) return
    const address = await currentAddress().catch(() => '')
    const [session, confirmed] = await Promise.all([getItemStorage('token'), getItemStorage('fcmToken')])
    const isLatest = attempt === attempts.current
    if (isLatest && session && address && address !== confirmed) dispatch(updateNotifier(registrationOf(address)))
  })

  useEffect(() => {
    send()
    return push.onTokenRefresh(() => send())
  }, [])
  useSliceChange('signin', () => send(), hasSucceeded)
  useOnForegroundBackground(() => send())
}
