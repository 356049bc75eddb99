import type {Dispatch, Store} from 'redux'
import {getDico} from '#/app/i18n/getDico'
import {wipeAccount} from '#/core/api/deviceKeys'
import {SESSION_IS_OVER} from '#/core/api/outcome'
import {LAST_PASSWORD} from '#/core/config/deviceKeyTable'
import {deviceStorage} from '#/core/config/deviceStorage'
import {outbox} from '#/core/realtime/outgoing/outbox'
import {shownMessage} from '#/core/realtime/outgoing/unsent'
import {displayError} from '#/core/store/actions/notices'
import {logout} from '#/core/store/actions/session'
import {onMemberLeft} from '#/core/store/memberLeft'
import type {RootState} from '#/core/store/rootReducer'
import {listeners} from '#/platform/listeners'
import {secretStore} from '#/platform/storage/secretStore'
import {analytics} from '#/platform/vendors/analytics'
import {crashReporter} from '#/platform/vendors/crashReporter'
import {inAppMessages} from '#/platform/vendors/inAppMessages'
import {interrupt} from './interrupt'
import {NavigationService} from './NavigationService'
import {resetNavigation} from './resetNavigation'

/** The sign-out doesn't wait for these, and a failure doesn't stop it. */
const forgetAtVendors = () =>
  Promise.allSettled([
    Promise.resolve().then(() => inAppMessages.editMember({identifier: '', clear: true})),
    Promise.resolve().then(() => analytics.reset()),
  ])

/**
 * Ends the session at the service, and removes the member's data from the device, the store, the caches, the push
 * service and the statistics. It completes whatever fails on the way. The screen doesn't change: call `showWelcome`
 * next.
 */
export async function endSession(dispatch: Dispatch, keepsMessages = false) {
  await new Promise<void>(resolve => {
    const stop = onMemberLeft(() => {
      stop()
      resolve()
    })
    dispatch(logout(keepsMessages))
  })
  crashReporter.setUserId('')
  forgetAtVendors()
}

/**
 * Whoever deletes their account and comes back is a new member. The passes from the phone's store still name the old
 * one, and must not count as somebody else's.
 */
async function noteDeletion() {
  const [closing, uuid] = await deviceStorage.multiGet(['closingAccount', 'uuid'])
  if (closing === 'deleted' && uuid) await deviceStorage.setItem(`closedAccount.${uuid}`, 'true')
}

/** The same for an account that the service has closed. The phone keeps nothing that could sign in to it again. */
export async function endAccount(dispatch: Dispatch) {
  const forgotten = Promise.allSettled([noteDeletion(), secretStore.remove(LAST_PASSWORD), wipeAccount(deviceStorage)])
  await endSession(dispatch)
  await forgotten
}

export function showWelcome() {
  NavigationService.changePageTracking('Home')
  const navigator = NavigationService.getCurrentNavigator()
  if (navigator) resetNavigation(navigator, 'Home')
}

/**
 * Ends the session and opens the welcome. `keepsMessages`: the member didn't ask for it. What they have written and the
 * service doesn't have yet is sent after their next sign-in.
 */
export async function signOut(dispatch: Dispatch, keepsMessages = false) {
  await endSession(dispatch, keepsMessages)
  showWelcome()
}

/** The same when the service has ended the session: the welcome then says why it is there. */
export async function signOutWithNotice(dispatch: Dispatch) {
  await signOut(dispatch, true)
  // The bare key is what each request of the ended session fails with, and is never shown.
  dispatch(displayError(getDico(SESSION_IS_OVER)))
}

/** Asks whether the member signs out although this many of their messages were not sent. */
export const unsentQuestion = listeners<[count: number, answer: (isLeaving: boolean) => void]>()

/**
 * Signs out a member who asked for it. A sign-out deletes unsent messages, so this first tries to send them, and then
 * asks about those that are left. `setBusy` is called with true while the member has to wait.
 */
export async function leave({dispatch, getState}: Store<RootState>, setBusy = (_isBusy: boolean) => {}) {
  setBusy(true)
  const rest = await outbox().sendRest(Number(getState().sharedInfo.uuid))
  const messages = rest.filter(message => !shownMessage(message).options?.feeling)
  const count = messages.length + getState().refusedMessages.data.length
  if (count) {
    setBusy(false)
    // The dialog with the pressed button may still be closing.
    if (!(await new Promise<boolean>(answer => interrupt(() => unsentQuestion.tell(count, answer))))) return
    setBusy(true)
  }
  await signOut(dispatch)
}
