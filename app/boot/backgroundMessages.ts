import {ANALYTIC_EVENTS, LogService} from '#/app/config/LogService'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {deviceStorage} from '#/core/config/deviceStorage'
import {appControl} from '#/platform/appControl'
import type {Message} from '#/platform/vendors/push'

/** Left for the shell, which looks at these keys when the app comes back to the foreground. */
const REQUESTS: Record<string, DeviceKey> = {reset_profile: 'shouldFetchMyProfile', reload_app: 'shouldReloadApp'}

/** A push that arrives while no screen is shown. Never rejects: the system may stop waking an app that fails. */
export async function handleBackgroundMessage(message: Message | null | undefined) {
  const data = message?.data
  if (!data) return
  const {notif_type = '', tag = ''} = data
  LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.BACKGROUND_NOTIF_RECEIVED, {
    payload: JSON.stringify({tag, notif_type}),
  })
  const key = Object.hasOwn(REQUESTS, notif_type) && REQUESTS[notif_type]
  await Promise.allSettled([
    key && deviceStorage.setItem(key, 'true'),
    tag === 'message' && appControl.getBadge().then(count => appControl.setBadge(count + 1)),
  ])
}
