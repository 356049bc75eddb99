import {deviceStorage, keysInUse} from '#/core/config/deviceStorage'
import {getPromo} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'
import {remoteConfig} from '#/platform/remoteConfig'
import {getItemStorage, removeItemStorage, setItemStorage} from './storage'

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

/** The request for a promotion, in the member's variant. `code` is the offer's number in Base64. */
export async function promoRequest({canExpressPay}: RootState, code: string) {
  return getPromo({code, ...(await variantIn(canExpressPay.data ? canExpressPay.data.experiment_id : undefined))})
}
