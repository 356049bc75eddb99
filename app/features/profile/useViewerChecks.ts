import {hasOwnProfile, selectLacksRequiredPhoto, selectRequireValidateBy} from '#/app/helpers/appUtils'
import {useAppStore} from '#/app/hooks/appHooks'
import {requireVerifyFace, useAppServices} from '#/app/navigation/appNavigation'
import {openOAuthVerificationPopup, openVerifyPhonePopup} from '#/core/store/actions/myProfile'

type Check = 'viewer' | 'photo' | 'face' | 'validation'

/**
 * The requirements that the viewer must meet before contacting another member. `passes('photo', 'face')` runs the
 * checks in that order. The first one that fails asks the viewer for what is missing.
 */
export function useViewerChecks() {
  const store = useAppStore()
  const {onCheckPhotoUser} = useAppServices()

  /** What to do instead of the action, if the check fails. */
  function remedyOf(check: Check) {
    const state = store.getState()
    if (check === 'photo') return selectLacksRequiredPhoto(state) && onCheckPhotoUser
    if (check === 'face') return state.monprofil.monprofil.faceVerified === false && requireVerifyFace
    if (check === 'viewer') return !hasOwnProfile(store) && (() => {})
    const way = selectRequireValidateBy(state)
    if (way === 'email') return () => store.dispatch(openOAuthVerificationPopup())
    return way === 'phone' && (() => store.dispatch(openVerifyPhonePopup()))
  }

  return function passes(...checks: Check[]) {
    const remedy = checks.map(remedyOf).find(Boolean)
    if (remedy) remedy()
    return !remedy
  }
}
