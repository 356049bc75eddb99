import {useEffect, useEffectEvent, useRef} from 'react'
import {ANALYTIC_EVENTS, LogService} from '#/app/config/LogService'
import {getItemStorage} from '#/app/helpers/phone/storage'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {type Message, push} from '#/platform/vendors/push'
import {useOpenings} from '../start/useOpenings'
import {useReloadApp} from '../start/useSessionChanges'
import {followOpenedPush, leadToPush} from './openedPush'
import {usePushAddress} from './usePushAddress'

const RELOAD_MS = 10_000
const MAINTENANCE = 503

const ignore = () => {}

/** Handles the pushes that the member opens. */
function useOpenedPushes() {
  const store = useAppStore()
  /**
   * A push that was opened before the app had loaded. If there is a maintenance, the app starts again at its end, and
   * the push is handled again.
   */
  const early = useRef<Message>(undefined)
  const isClosed = useRef(store.getState().apiError.error === MAINTENANCE)

  useOpenings({first: push.getInitialMessage, onNext: push.onOpened}, message => {
    if (!store.getState().monprofil.monprofil.uuid) early.current = message
    followOpenedPush(store.dispatch, message).catch(ignore)
  })

  useSliceChange('apiError', ({error}) => {
    isClosed.current ||= error === MAINTENANCE
  })
  useSliceChange(
    'monprofil',
    () => {
      if (isClosed.current && early.current) leadToPush(early.current).catch(ignore)
      early.current = undefined
      isClosed.current = false
    },
    (now, before) => Boolean(now.monprofil.uuid && !before.monprofil.uuid),
  )
}

/**
 * Handles pushes: the phone's address for them, those that arrive while the app is open, and those that the member
 * opens.
 */
export function usePush() {
  const {dispatch} = useAppStore()
  const reloadApp = useReloadApp()
  usePushAddress()
  useOpenedPushes()

  const hear = useEffectEvent(async ({data}: Message) => {
    if (!data) return
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.FOREGROUND_NOTIF_RECEIVED, {payload: JSON.stringify(data)})
    if (data.notif_type === 'reload_app') reloadApp(RELOAD_MS)
    const uuid = data.notif_type === 'reset_profile' && Number(await getItemStorage('uuid'))
    if (uuid) dispatch(getMyProfile(uuid))
  })
  useEffect(() => push.onForegroundMessage(message => hear(message)), [])
}
