/*
 * Launches two vendor services side by side without waiting for either, and hands back a function
 * that stops attribution. The mode of the environment in force decides where attribution reports,
 * and the record it delivers is kept in `deviceStorage`.
 */
import {environmentInForce} from '#/app/config/environment'
import {deviceStorage} from '#/core/config/deviceStorage'
import {device} from '#/platform/device'
import {settings} from '#/platform/settings'
import {attribution} from '#/platform/vendors/attribution'
import {remoteConfig} from '#/platform/vendors/remoteConfig'

const REMOTE_DEFAULTS = {test_ab_1: '0'}
const REMOTE_FETCH_INTERVAL_MS = 300_000

async function startAttribution() {
  const {mode} = await environmentInForce()
  // Only 'prod' counts as production: 'preprod' reports to the sandbox too.
  attribution.start({
    token: settings.attributionAppToken[device.os],
    environment: mode === 'prod' ? 'production' : 'sandbox',
    // `LogService` reads the campaign name for its events from this record.
    onAttribution: record => deviceStorage.setItem('adjust_attribution', JSON.stringify(record)).catch(() => {}),
  })
}

async function startRemoteConfig() {
  await Promise.all([
    remoteConfig.setMinimumFetchInterval(REMOTE_FETCH_INTERVAL_MS),
    remoteConfig.setDefaults(REMOTE_DEFAULTS).then(() => remoteConfig.fetchAndActivate()),
  ])
}

/** Starts the attribution and the experiments. The app works without them, so a failure is ignored. */
export function startMeasuring() {
  startAttribution().catch(() => {})
  startRemoteConfig().catch(() => {})
  return () => attribution.stop()
}
