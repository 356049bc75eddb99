import {deviceStorage, keysInUse} from '#/core/config/deviceStorage'
import {remoteConfig} from '#/platform/vendors/remoteConfig'
import {environmentInForce} from '../../environment'
import {capitalize} from '../text/texts'
import {getItemStorage, setItemStorage} from './storage'

/** The remote setting of an experiment for the environment that the app runs in; '' when it has none there. */
export async function getExperimentID(prefix: string) {
  const keys = remoteConfig.getAll().flatMap(([key]) => (key.includes(prefix) ? [key] : []))
  if (!keys.length) return ''
  const {mode} = await environmentInForce()
  if (mode === 'prod') return keys.find(key => /Live|Prod/.test(key) && !/Test|Staging|Preprod/.test(key)) ?? ''
  const ofMode = keys.find(key => key.includes(capitalize(mode)))
  const ofStage = mode === 'stage' ? keys.find(key => /Test|Staging/.test(key)) : undefined
  return ofMode ?? ofStage ?? ''
}

/** A member stays in the variant that an experiment gave, also while the remote settings can't be had. */
export async function variantIn(experiment_id?: string) {
  if (!experiment_id) {
    const keys = await keysInUse(deviceStorage).catch(() => [])
    await deviceStorage.multiRemove(keys.filter(key => key.includes('_variant'))).catch(() => {})
    return {}
  }
  const key = `${experiment_id}_variant` as const
  const given = remoteConfig.getString(experiment_id)
  if (Number(given) > 0) await setItemStorage(key, given)
  const variant = Number(given) > 0 ? given : await getItemStorage(key)
  return variant && Number(variant) > 0 ? {variant, experiment_id} : {}
}
