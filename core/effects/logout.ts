import {call, delay, fork, join, put, race} from 'typed-redux-saga'
import {beginDeparture, wipeSession} from '#/core/api/deviceKeys'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import {UNSENT_TICKET} from '#/core/config/deviceKeyTable'
import {type DeviceStorage, keysInUse} from '#/core/config/deviceStorage'
import {closeXmpp} from '#/core/realtime/line/connection'
import {filesOf, storedMessages} from '#/core/realtime/outgoing/stored'
import {resetPaymentIntent, resetPaymentIntentProduction} from '#/core/store/actions/cardPayments'
import {resetDiscovery, resetVisitedUserList} from '#/core/store/actions/discovery'
import {resetHighlightedInvitations} from '#/core/store/actions/invitations'
import {resetMessageDetailCache, resetMessages} from '#/core/store/actions/messages'
import {resetMyProfile} from '#/core/store/actions/myProfile'
import {
  clearModalQueue,
  clearModalQueueSearchScreen,
  setIsHighlightInvitationDisplayed,
} from '#/core/store/actions/notices'
import {resetNotifications, resetStatistic} from '#/core/store/actions/notifications'
import {clearPreloadProfile, resetProfile} from '#/core/store/actions/profiles'
import {clearIapSubscription} from '#/core/store/actions/purchases'
import {
  type logout,
  logoutSuccess,
  onClearDataSignIn,
  resetSharedInfo,
  UserLogoutActionsTypes,
} from '#/core/store/actions/session'
import {clearDataCheckPhoneNumber} from '#/core/store/actions/verification'
import {tellMemberLeft} from '#/core/store/memberLeft'
import {pictures} from '#/platform/photos/pictures'
import {departuresSaga, requestLogout} from './departures'
import {guarded} from './guarded'
import {leavePushes} from './oldPushAddress'
import {latest, memberHasLeft} from './watching'

/** The screenshots of unsent messages to the customer service. */
async function unsentScreenshots(storage: DeviceStorage) {
  const keys = (await keysInUse(storage)).filter(key => key.startsWith(UNSENT_TICKET))
  const tickets: (string | null)[] = await storage.multiGet(keys)
  return tickets.flatMap(ticket => JSON.parse(ticket ?? '{}').screenshot?.uri ?? [])
}

const unsentFiles = async (storage: DeviceStorage): Promise<string[]> => [
  ...filesOf(await storedMessages(storage)),
  ...(await unsentScreenshots(storage)),
]

/** Deletes the photos and recordings, but for those of the unsent messages if they are kept. */
async function forgetFiles(storage: DeviceStorage, keepsMessages: boolean) {
  await pictures.forgetAll(keepsMessages ? await unsentFiles(storage).catch(() => []) : [])
}

/**
 * Wipes the session and all photos from the device. Keeps the language for the next member, unless the app has no id
 * for this phone. The unsent messages can be kept: they are only ever sent for the member who wrote them.
 */
export async function resetLocalStorage(keepsMessages = false) {
  const storage = clientStorage()
  // Not awaited: until the store has forgotten the member too, the app would go on sending requests without a session.
  forgetFiles(storage, keepsMessages)
  if (!ClientConfiguration.getInstance().getConfigs()?.uniqueId) await storage.removeItem('language')
  await leavePushes()
  await wipeSession(storage, keepsMessages)
  // A connection may have been opened with the old session just before it was wiped.
  await closeXmpp()
}

const resets = [
  clearDataCheckPhoneNumber(),
  resetDiscovery(),
  resetMessages(),
  resetSharedInfo(),
  resetMessageDetailCache(),
  resetMyProfile(),
  resetStatistic(),
  onClearDataSignIn(),
  resetNotifications(),
  resetProfile(),
  resetHighlightedInvitations(),
  setIsHighlightInvitationDisplayed(false),
  resetVisitedUserList(),
  clearModalQueue(),
  clearModalQueueSearchScreen(),
  clearPreloadProfile(),
  resetPaymentIntent(),
  resetPaymentIntentProduction(),
  clearIapSubscription(),
]

function* forgetMember() {
  for (const reset of resets) yield* put(reset)
}

/**
 * A step that fails or hangs, for example without a network, must not keep the member signed in: the next step follows.
 */
const SIGNOUT_PATIENCE_MS = 5000

function* signOutStep(step: () => unknown) {
  yield* race({done: call(step), late: delay(SIGNOUT_PATIENCE_MS)})
}

function* logoutWorker({keepsMessages}: ReturnType<typeof logout>) {
  const hasLeft = beginDeparture()
  try {
    yield* guarded(signOutStep, closeXmpp)
    // The device doesn't need to wait for the service.
    const request = yield* fork(guarded, signOutStep, requestLogout)
    yield* guarded(signOutStep, () => resetLocalStorage(keepsMessages))
    yield* join(request)
    yield* forgetMember()
    yield* put(logoutSuccess())
  } finally {
    hasLeft()
  }
}

function* announceDepartures() {
  while (yield* memberHasLeft()) {
    yield* guarded(function* forgetElsewhere() {
      yield* call(tellMemberLeft)
    })
  }
}

function* clearUserData() {
  yield* call(resetLocalStorage)
  yield* forgetMember()
}

export function* logoutSaga() {
  yield* fork(announceDepartures)
  yield* departuresSaga()
  yield* latest(UserLogoutActionsTypes.USER_LOGOUT, logoutWorker, {outlivesLogout: true})
  yield* latest(UserLogoutActionsTypes.CLEAR_USER_DATA, clearUserData, {outlivesLogout: true})
}
