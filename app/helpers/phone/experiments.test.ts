/*
 * Activates a set of remote settings and stores a mode, both before the lookup that depends on
 * them.
 */
import {getConfigs} from '#/app/config/environment'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {controls, remoteConfig} from '#/platform/vendors/remoteConfig'
import {getExperimentID} from './experiments'

test.each([
  ['prod', 'OfferLive'],
  ['preprod', 'OfferPreprod'],
  ['stage', 'OfferStaging'],
  ['dev', ''],
])('in %s the experiment "Offer" is "%s"', async (mode, expected) => {
  // OfferPreprodProd contains "Prod" as well, so production gets OfferLive only because names with
  // "Preprod" are excluded.
  controls.offers({OtherLive: '', OfferPreprod: '', OfferPreprodProd: '', OfferStaging: '', OfferLive: ''})
  await remoteConfig.fetchAndActivate()
  await keyValueStore.setItem('envSet', JSON.stringify(getConfigs(mode)))
  expect(await getExperimentID('Offer')).toBe(expected)
})
