import {ANALYTIC_EVENTS, LogService} from '#/app/config/LogService'
import {addresseeOf} from '#/app/shell/push/pushRouting'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {deviceStorage} from '#/core/config/deviceStorage'
import {deleteOldPushAddress} from '#/core/effects/oldPushAddress'
import {appControl} from '#/platform/appControl'
import {type Message, push} from '#/platform/vendors/push'

/** The keys that the shell checks when the app returns to the foreground, by the kind of push that sets them. */
const REQUESTS: Record<string, DeviceKey> = {reset_profile: 'shouldFetchMyProfile', reload_app: 'shouldReloadApp'}

async function follow(data: Record<string, string>) {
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

/** A push that names no addressee is for the member who has left, as long as the phone's address is an old one. */
async function isForAnotherMember(data: Record<string, string>) {
  const [own, isOldAddress] = await deviceStorage.multiGet(['uuid', 'pushAddressIsOld'])
  const addressee = addresseeOf(data)
  return addressee ? addressee !== Number(own) : Boolean(isOldAddress)
}

/**
 * Handles a push that arrives while the app has no screen. It never rejects: the system may stop starting an app that
 * fails.
 *
 * The push may be for a member who has signed out without a network. Then their address is deleted, so that no more are
 * sent. Those that were sent before arrive together once there is a network, and the next member must not read them: they
 * are removed at once, and again after the deletion, since the phone may show a push only after it has reported it.
 */
export async function handleBackgroundMessage(message: Message | null | undefined) {
  const data = message?.data
  const isForeign = data && (await isForAnotherMember(data).catch(() => false))
  const dismiss = async () => isForeign && push.dismissAll().catch(() => {})
  await dismiss()
  await Promise.allSettled([deleteOldPushAddress(deviceStorage), data && !isForeign && follow(data)])
  await dismiss()
}
