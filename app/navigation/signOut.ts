import type {Dispatch} from 'redux'
import {logout} from '#/core/store/actions/session'
import {onMemberLeft} from '#/core/store/memberLeft'
import {NavigationService} from './NavigationService'
import {resetNavigation} from './resetNavigation'

/**
 * The way out of the signed-in area. Ends the session at the service, wipes the member from the device, the store and
 * the caches, and shows the welcome. It gets there whatever fails on the way.
 */
export async function signOut(dispatch: Dispatch) {
  await new Promise<void>(resolve => {
    const stop = onMemberLeft(() => {
      stop()
      resolve()
    })
    dispatch(logout())
  })
  NavigationService.changePageTracking('Home')
  const navigator = NavigationService.getCurrentNavigator()
  if (navigator) resetNavigation(navigator, 'Home')
}
