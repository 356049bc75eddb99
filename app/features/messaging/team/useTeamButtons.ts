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

/** Finds what a button in a message of the team does for this member. A button that does nothing has no action. */
export function useTeamButtons() {
  const {dispatch, getState} = useAppStore()
  const {premium} = useViewer()
  const getPromoInfo = useOpenPromotion()

  function paymentFor(offerId: string) {
    const offer = offerNumberOf(offerId)
    if (!offer || premium || device.os !== 'android') return undefined
    if (offer !== HALF_PRICE) return () => getPromoInfo(offerId)
    return () => {
      const {hasAndroidPromo} = getState().monprofil.monprofil
      dispatch(setDeeplinkPushNotification(hasAndroidPromo ? 'android-promo/half-price' : `subscription/${offer}`))
    }
  }

  return function actionFor(link: string | undefined, {type}: ServiceMessage) {
    const action = actionOf(link, type, device.os)
    switch (action?.kind) {
      case 'offer':
        return paymentFor(action.offerId)
      case 'freeTrial':
        return () => getPromoInfo(btoa(String(OFFER_3D_FREE)))
      case 'verifyPhone':
        return () =>
          dispatch(
            getState().sharedInfo.phoneNumber ? displayError('already_added_phone') : openVerifyPhonePopup(false),
          )
      case 'open':
        // A failure needs no message: the member sees that nothing opened, and can press again.
        return () => links.open(action.link).catch(() => {})
    }
  }
}
