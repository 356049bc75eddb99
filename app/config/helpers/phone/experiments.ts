import {remoteConfig} from '#/platform/remoteConfig'
import {environmentInForce} from '../../environment'
import {capitalize} from '../text/texts'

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
