import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/config/helpers/phone/storage'
import {promotionEnd} from '#/app/config/helpers/time/promotion'
import {NavigationService} from '#/app/navigation/NavigationService'
import {deviceStorage, keysInUse} from '#/core/config/deviceStorage'
import type {MemberFields} from '#/core/model/member'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {getPromo} from '#/core/store/actions/purchases'
import {remoteConfig} from '#/platform/remoteConfig'
import type {AppStore} from '../Providers'

/** These codes stand for the sale, which the service grants along with the own profile. */
const isSaleCode = (code: number) => code > 100 && code % 10 === 2 && code !== 122 && code !== 1122

/** A member stays in the variant that an experiment gave, also while the remote settings can't be had. */
async function variantIn(experiment_id?: string) {
  if (!experiment_id) {
    const keys = await keysInUse(deviceStorage).catch(() => [])
    keys.filter(key => key.includes('_variant')).forEach(removeItemStorage)
    return {}
  }
  const key = `${experiment_id}_variant` as const
  const given = remoteConfig.getString(experiment_id)
  if (Number(given) > 0) await setItemStorage(key, given)
  const variant = Number(given) > 0 ? given : await getItemStorage(key)
  return variant && Number(variant) > 0 ? {variant, experiment_id} : {}
}

/** Asks the service for what a promotion's code stands for. */
export async function fetchPromo({getState, dispatch}: AppStore, code: string) {
  const {monprofil, canExpressPay, sharedInfo} = getState()
  if (isSaleCode(Number(code))) {
    const uuid = monprofil.monprofil.uuid ?? sharedInfo.uuid
    if (uuid) dispatch(getMyProfile(uuid, true))
  } else if (/^[ -~]+$/.test(code)) {
    const variant = await variantIn(canExpressPay.data ? canExpressPay.data.experiment_id : undefined)
    dispatch(getPromo({code: btoa(code), ...variant}))
  }
}

/** Leads to the member's sale while it runs. */
export function onGotoSalePromotion({hasAndroidPromo, androidPromoStarttime, androidPromoDisplayDay}: MemberFields) {
  if (!hasAndroidPromo || !androidPromoStarttime || NavigationService.getCurrentScreen() === 'SalePromo') return
  if (!promotionEnd(androidPromoStarttime, androidPromoDisplayDay).isAfter(Date.now())) return
  NavigationService.changePageTracking('SalePromo')
  NavigationService.navigate('SalePromo')
}
