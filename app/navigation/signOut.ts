import type {Dispatch} from 'redux'
import {logout} from '#/core/store/actions/session'
import {onMemberLeft} from '#/core/store/memberLeft'
import {analytics} from '#/platform/vendors/analytics'
import {crashReporter} from '#/platform/vendors/crashReporter'
import {inAppMessages} from '#/platform/vendors/inAppMessages'
import {NavigationService} from './NavigationService'
import {resetNavigation} from './resetNavigation'

/** Nobody waits for these, and one that fails keeps nobody signed in. */
const forgetAtVendors = () =>
  Promise.allSettled([
    Promise.resolve().then(() => inAppMessages.editMember({identifier: '', clear: true})),
    Promise.resolve().then(() => analytics.reset()),
  ])

/**
 * Ends the session at the service, and wipes the member from the device, the store, the caches, the push service and
 * the statistics. It gets there whatever fails on the way. The screen stays: `showWelcome` must follow.
 */
export async function endSession(dispatch: Dispatch) {
  await new Promise<void>(resolve => {
    const stop = onMemberLeft(() => {
      stop()
      resolve()
    })
    dispatch(logout())
  })
  crashReporter.setUserId('')
  forgetAtVendors()
}

export function showWelcome() {
  NavigationService.changePageTracking('Home')
  const navigator = NavigationService.getCurrentNavigator()
  if (navigator) resetNavigation(navigator, 'Home')
}

/** The way out of the signed-in area. */
export async function signOut(dispatch: Dispatch) {
  await endSession(dispatch)
  showWelcome()
}
