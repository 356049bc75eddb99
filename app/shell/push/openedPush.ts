/*
 * Reports an opened push and takes the member to the screen it leads to. `followOpenedPush` does
 * both, while `leadToPush` only navigates. Who the member is comes from the device's storage
 * rather than from the redux store. `movesOfPush` then picks the moves, which run in order inside
 * `interrupt`.
 */
import type {Dispatch} from 'redux'
import {interrupt} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {deviceStorage} from '#/core/config/deviceStorage'
import {sendFirebaseClickEvent} from '#/core/store/actions/campaigns'
import {device} from '#/platform/device'
import type {Message} from '#/platform/vendors/push'
import {movesOfPush, type PushPayload} from './pushRouting'

const WOMAN = '2'

function navigateOnPush(payload: PushPayload, uuid: number, premium: boolean) {
  // The moves can depend on the screen and the chat that are open now, so both are read just
  // before they are chosen.
  const place = {screen: NavigationService.getCurrentScreen(), activeChat: NavigationService.getActiveChat()}
  const moves = movesOfPush(payload, {uuid, premium, ...place})
  if (!moves.length || !NavigationService.canOpen('MainTab')) return
  interrupt(() => {
    for (const [how, ...destination] of moves) {
      // The active chat is set before the navigation, so it is already in place when the chat
      // screen opens.
      if (destination[0] === 'Chat') NavigationService.setActiveChat(Number(payload.userId))
      NavigationService[how](...destination)
    }
  })
}

async function whoOpens() {
  // Storage holds text, hence the comparison with 'true'. A woman counts as premium whatever is
  // stored.
  const [uuid, entity, token, isPaying] = await deviceStorage.multiGet(['uuid', 'entity', 'token', 'premium'])
  return {uuid, entity, token, premium: isPaying === 'true' || entity === WOMAN}
}

export async function leadToPush({data = {}}: Message) {
  const {uuid, token, premium} = await whoOpens()
  // Without a stored token no screen is opened, though `followOpenedPush` has reported the click
  // by then.
  if (token) navigateOnPush(data, Number(uuid), premium)
}

/** Reports to the service that the member opened a push, and opens the screen that it leads to. */
export async function followOpenedPush(dispatch: Dispatch, message: Message) {
  const {data = {}} = message
  const {uuid, entity, premium} = await whoOpens()
  // A `threadId` of '42' is sent as 42, and a missing or unreadable one as 0. A member with no
  // stored `entity` is reported as '1'.
  dispatch(
    sendFirebaseClickEvent({
      velunora: {
        platform: device.os,
        device: device.model,
        os_version: String(device.apiLevel ?? device.systemVersion),
        app_version: device.appVersion(),
        user_id: uuid ?? '',
        user_gender: entity ?? '1',
        premium,
      },
      payload: {...data, threadId: Number(data.threadId) || 0},
    }),
  )
  await leadToPush(message)
}
