import type {Store} from 'redux'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayTryAgain} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'

/**
 * For an action that needs the member's own profile. If that could not be loaded, this shows an error and requests it
 * again.
 */
export function hasOwnProfile({getState, dispatch}: Pick<Store<RootState>, 'getState' | 'dispatch'>) {
  const {monprofil, sharedInfo} = getState()
  if (monprofil.monprofil.uuid) return true
  if (monprofil.isFetching || !sharedInfo.uuid) return false
  if (monprofil.error) dispatch(displayTryAgain())
  dispatch(getMyProfile(sharedInfo.uuid))
  return false
}
