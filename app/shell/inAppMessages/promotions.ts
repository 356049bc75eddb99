import {promotionEnd} from '#/app/config/helpers/time/promotion'
import {NavigationService} from '#/app/navigation/NavigationService'
import type {MemberFields} from '#/core/model/member'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {AppStore} from '../Providers'

/** These codes stand for the sale, which the service grants along with the own profile. */
const isSaleCode = (code: number) => code > 100 && code % 10 === 2 && code !== 122 && code !== 1122

/** Asks the service for what a promotion's code stands for. */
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

/** It comes unasked: never over a call, and not before the sign-up is through. */
export function openSale() {
  if (['SalePromo', 'Call'].includes(NavigationService.getCurrentScreen()) || !NavigationService.canOpen('SalePromo'))
    return
  NavigationService.changePageTracking('SalePromo')
  NavigationService.navigate('SalePromo')
}

/** Leads to the member's sale while it runs. */
export function onGotoSalePromotion(member: MemberFields) {
  if (isSaleRunning(member)) openSale()
}
