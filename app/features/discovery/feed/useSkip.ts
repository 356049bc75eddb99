import {hasOwnProfile, selectLacksRequiredPhoto, setItemStorage} from '#/app/helpers/appUtils'
import {useAppStore} from '#/app/hooks/appHooks'
import {requireVerifyFace, useAppServices} from '#/app/navigation/appNavigation'
import {resetVisitedUserList} from '#/core/store/actions/discovery'
import {limitVisitProfile} from '#/core/store/actions/notices'
import {useFeed} from './feedContext'
import {availablePromos, type FeedPromoKind, getNextFeedPromo, VISITS_BETWEEN_PROMOS} from './promoRules'
import {countsVisits} from './useVisitsLeft'
import type {Walk} from './useWalk'

let lastPromo: FeedPromoKind | '' = ''

/**
 * Returns the function that skips to the next member. Checks and limits may prevent it, and sometimes a promotion is
 * shown first.
 */
export function useSkip(walk: Walk) {
  const store = useAppStore()
  const {onCheckPhotoUser} = useAppServices()
  const {visitsLeft, offerMoreVisits} = useFeed()

  /** Returns whether a promotion is shown instead of the next member. */
  function showPromo() {
    const state = store.getState()
    const visits = state.visitedUserList.length
    if (visits < VISITS_BETWEEN_PROMOS) return false
    if (visits === VISITS_BETWEEN_PROMOS) setItemStorage('canShowSuperInvitation', 'true')
    store.dispatch(resetVisitedUserList())
    const kind = getNextFeedPromo(availablePromos(state), lastPromo)
    if (!kind) return false
    lastPromo = kind
    walk.leave({[`${kind}Promo`]: true, canBack: true})
    return true
  }

  return function onSkip(canBack?: boolean) {
    if (!hasOwnProfile(store)) return
    const state = store.getState()
    if (selectLacksRequiredPhoto(state)) return onCheckPhotoUser()
    if (!state.monprofil.monprofil.faceVerified) return requireVerifyFace()
    if (countsVisits(state) && visitsLeft !== undefined && visitsLeft <= 0) return offerMoreVisits()
    if (!showPromo()) store.dispatch(limitVisitProfile(() => walk.moveOn(Boolean(canBack))))
  }
}
