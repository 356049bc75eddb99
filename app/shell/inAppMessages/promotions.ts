import {promotionEnd} from '#/app/helpers/time/promotion'
import {NavigationService} from '#/app/navigation/NavigationService'
import type {MemberFields} from '#/core/model/member'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {AppStore} from '../Providers'

/** These codes stand for the sale, which the service sends with the member's own profile. */
const isSaleCode = (code: number) => code > 100 && code % 10 === 2 && code !== 122 && code !== 1122

/** Requests the promotion that a code stands for. */
export function fetchPromo({getState, dispatch}: AppStore, code: string, openPromotion: (code: string) => void) {
  const {monprofil, sharedInfo} = getState()
  if (isSaleCode(Number(code))) {
    const uuid = monprofil.monprofil.uuid ?? sharedInfo.uuid
    if (uuid) dispatch(getMyProfile(uuid, true))
  } else if (/^[ -~]+$/.test(code)) openPromotion(btoa(code))
}

export const isSaleRunning = ({hasAndroidPromo, androidPromoStarttime, androidPromoDisplayDay}: MemberFields) =>
  Boolean(
    hasAndroidPromo &&
      androidPromoStarttime &&
      promotionEnd(androidPromoStarttime, androidPromoDisplayDay).isAfter(Date.now()),
  )

/** The sale opens without a press, so it never interrupts a call, and waits for the end of the sign-up. */
export function openSale() {
  if (['SalePromo', 'Call'].includes(NavigationService.getCurrentScreen()) || !NavigationService.canOpen('SalePromo'))
    return
  NavigationService.changePageTracking('SalePromo')
  NavigationService.navigate('SalePromo')
}

/** Opens the member's sale if it is running. */
export function onGotoSalePromotion(member: MemberFields) {
  if (isSaleRunning(member)) openSale()
}
