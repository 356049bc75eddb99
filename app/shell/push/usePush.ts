import {useEffect, useEffectEvent, useRef} from 'react'
import {fetchPushToken, notifierRegistration} from '#/app/config/helpers/phone/pushToken'
import {getItemStorage} from '#/app/config/helpers/phone/storage'
import {useAppStore} from '#/app/config/hooks/store'
import {useOnForegroundBackground} from '#/app/config/hooks/useOnForegroundBackground'
import {ANALYTIC_EVENTS, LogService} from '#/app/config/LogService'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {updateNotifier} from '#/core/store/actions/session'
import {type Message, push} from '#/platform/vendors/push'
import {useReloadApp} from '../start/useSessionChanges'
import {useWhenNavigable} from '../start/useWhenNavigable'
import {followOpenedPush} from './openedPush'

const RELOAD_MS = 10_000

const ignore = () => {}

/** Sees to it that the service knows where to push to. What it has not confirmed is sent again at the next return. */
function useDeviceToken() {
  const {dispatch} = useAppStore()
  const stopWaiting = useRef<() => void>(undefined)

  async function updateDeviceToken(token: string) {
    const isKnown = token === (await getItemStorage('fcmToken'))
    if (!isKnown && (await getItemStorage('token'))) dispatch(updateNotifier(notifierRegistration(token)))
  }

  async function initFcmToken() {
    if (!(await getItemStorage('token'))) return
    const stop = await fetchPushToken(updateDeviceToken)
    stopWaiting.current?.()
    stopWaiting.current = stop
  }

  const start = useEffectEvent(initFcmToken)
  useEffect(() => {
    start()
    return () => stopWaiting.current?.()
  }, [])
  useOnForegroundBackground(initFcmToken)
}

/** Pushes: the phone's address for them, those that arrive while the app is open, and those that the member opens. */
export function usePush() {
  const {dispatch} = useAppStore()
  const reloadApp = useReloadApp()
  useDeviceToken()

  const hear = useEffectEvent(async ({data}: Message) => {
    if (!data) return
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.FOREGROUND_NOTIF_RECEIVED, {payload: JSON.stringify(data)})
    if (data.notif_type === 'reload_app') reloadApp(RELOAD_MS)
    const uuid = data.notif_type === 'reset_profile' && Number(await getItemStorage('uuid'))
    if (uuid) dispatch(getMyProfile(uuid))
  })
  useEffect(() => push.onForegroundMessage(message => hear(message)), [])

  useWhenNavigable(() => {
    const follow = (message: Message | null) => followOpenedPush(dispatch, message).catch(ignore)
    push.getInitialMessage().then(follow, ignore)
    return push.onOpened(follow)
  })
}
