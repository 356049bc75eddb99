import {call, delay, put, race} from 'typed-redux-saga'
import {wipeSession} from '#/core/api/deviceKeys'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {closeXmpp} from '#/core/realtime/connection'
import {resetDiscovery, resetVisitedUserList} from '#/core/store/actions/discovery'
import {resetHighlightedInvitations} from '#/core/store/actions/invitations'
import {clearPreloadProfile, resetProfile} from '#/core/store/actions/memberProfile'
import {resetMessageDetailCache, resetMessages} from '#/core/store/actions/messages'
import {
  clearModalQueue,
  clearModalQueueSearchScreen,
  setIsHighlightInvitationDisplayed,
} from '#/core/store/actions/modals'
import {resetMyProfile} from '#/core/store/actions/myProfile'
import {resetNotifications} from '#/core/store/actions/notifications'
import {resetPaymentIntent, resetPaymentIntentProduction} from '#/core/store/actions/payments'
import {clearIapSubscription} from '#/core/store/actions/purchases'
import {clearDataCheckPhoneNumber} from '#/core/store/actions/registration'
import {logoutSuccess, onClearDataSignIn, resetSharedInfo, UserLogoutActionsTypes} from '#/core/store/actions/session'
import {resetStatistic} from '#/core/store/actions/statistics'
import {deviceStore, stored} from './device'
import {latest} from './watching'

/**
 * Wipes the session from the device. The language stays for the next member, unless the app doesn't know which phone it
 * is on.
 */
export async function resetLocalStorage() {
  const storage = deviceStore()
  if (!ClientConfiguration.getInstance().getConfigs()?.uniqueId) await storage.removeItem('language')
  await wipeSession(storage)
  // A connection that was being made meanwhile has still found the session.
  await closeXmpp()
}

/** Ends the session at the service. What the service says to it changes nothing. */
export async function requestLogout() {
  const uuid = await deviceStore().getItem('uuid')
  return uuid ? VelunoraClient.getInstance().signout(uuid) : true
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

/** A member who signs out on a dead line must not stand before a spinner: the phone forgets them all the same. */
const SIGNOUT_PATIENCE_MS = 5000

function* logoutWorker() {
  const uuid = yield* stored('uuid')
  yield* call(closeXmpp)
  if (uuid) {
    yield* race({
      answered: call([VelunoraClient.getInstance(), 'signout'], uuid),
      late: delay(SIGNOUT_PATIENCE_MS),
    })
  }
  yield* call(resetLocalStorage)
  yield* forgetMember()
  yield* put(logoutSuccess())
}

function* clearUserData() {
  yield* call(resetLocalStorage)
  yield* forgetMember()
}

export function* logoutSaga() {
  yield* latest(UserLogoutActionsTypes.USER_LOGOUT, logoutWorker, {outlivesLogout: true})
  yield* latest(UserLogoutActionsTypes.CLEAR_USER_DATA, clearUserData, {outlivesLogout: true})
}
