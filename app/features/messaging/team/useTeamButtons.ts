import {useViewer} from '#/app/features/invitations/viewer'
import {OFFER_3D_FREE} from '#/app/helpers/appUtils'
import {useAppStore} from '#/app/hooks/appHooks'
import {useOpenPromotion} from '#/app/navigation/appNavigation'
import type {ServiceMessage} from '#/core/model/serviceMessage'
import {openVerifyPhonePopup} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {setDeeplinkPushNotification} from '#/core/store/actions/notifications'
import {device} from '#/platform/device'
import {links} from '#/platform/web/links'
import {actionOf, offerNumberOf} from './buttonRules'

const HALF_PRICE = 332

/** Performs the actions of the buttons in the team's messages. */
export function useTeamButtons() {
  const {dispatch, getState} = useAppStore()
  const {premium} = useViewer()
  const getPromoInfo = useOpenPromotion()

  function showPayment(offerId: string) {
    const offer = offerNumberOf(offerId)
    if (!offer || premium || device.os !== 'android') return
    if (offer !== HALF_PRICE) return getPromoInfo(offerId)
    const {hasAndroidPromo} = getState().monprofil.monprofil
    dispatch(setDeeplinkPushNotification(hasAndroidPromo ? 'android-promo/half-price' : `subscription/${offer}`))
  }

  return function press(link: string | undefined, {type}: ServiceMessage) {
    const action = actionOf(link, type, device.os)
    switch (action?.kind) {
      case 'offer':
        return showPayment(action.offerId)
      case 'freeTrial':
        return getPromoInfo(btoa(String(OFFER_3D_FREE)))
      case 'verifyPhone':
        return dispatch(
          getState().sharedInfo.phoneNumber ? displayError('already_added_phone') : openVerifyPhonePopup(false),
        )
      case 'open':
        // A failure needs no message: the member sees that nothing opened, and can press again.
        return links.open(action.link).catch(() => {})
    }
  }
}
