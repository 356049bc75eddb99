import {environmentInForce} from '#/app/config/environment'
import {capitalize} from '#/app/helpers/text/texts'
import {deviceStorage, keysInUse} from '#/core/config/deviceStorage'
import {remoteConfig} from '#/platform/vendors/remoteConfig'
import {getItemStorage, setItemStorage} from './storage'

/** The key of the remote setting for an experiment in the current environment, or '' if there is none. */
export async function getExperimentID(prefix: string) {
  const keys = remoteConfig.getAll().flatMap(([key]) => (key.includes(prefix) ? [key] : []))
  if (!keys.length) return ''
  const {mode} = await environmentInForce()
  if (mode === 'prod') return keys.find(key => /Live|Prod/.test(key) && !/Test|Staging|Preprod/.test(key)) ?? ''
  const ofMode = keys.find(key => key.includes(capitalize(mode)))
  const ofStage = mode === 'stage' ? keys.find(key => /Test|Staging/.test(key)) : undefined
  return ofMode ?? ofStage ?? ''
}

/**
 * The member's variant of an experiment. It is stored, so that the member keeps it while the remote settings can't be
 * loaded.
 */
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
