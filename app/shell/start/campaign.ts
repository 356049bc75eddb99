/*
 * Finds out where the installation came from, through the ads attribution on iOS and the store's
 * referrer elsewhere, and reports it after a short delay. The stored origin doubles as the mark
 * that this is done. If no origin is found, nothing is stored, and the next call tries again.
 */
import type {Dispatch} from 'redux'
import {splitCampaignName} from '#/app/helpers/text/texts'
import {deviceStorage} from '#/core/config/deviceStorage'
import {pushAppReferrer} from '#/core/store/actions/appVersion'
import {device} from '#/platform/device'
import {attribution} from '#/platform/vendors/attribution'
import {installReferrer} from '#/platform/vendors/installReferrer'

const REPORT_MS = 2000

async function searchAdsAttribution() {
  const origin = await attribution.getAttribution()
  const now = new Date().toISOString()
  const record: Record<string, string> = {
    'iad-org-name': 'Harnwick',
    'iad-country-or-region': device.locales()[0]?.countryCode ?? '',
    'iad-attribution': 'true',
    'iad-click-date': now,
    'iad-conversion-date': now,
    idfa: '',
    device: device.model,
  }
  // A level is added only if it has both a name and an id. For 'adgroup' the keys are
  // 'iad-adgroup-id' and 'iad-adgroup-name'.
  for (const level of ['campaign', 'adgroup', 'creative'] as const) {
    const [name, id] = splitCampaignName(origin[level])
    if (name && id) Object.assign(record, {[`iad-${level}-id`]: String(id), [`iad-${level}-name`]: name})
  }
  return JSON.stringify(record)
}

async function storeReferrer() {
  const referrer = await installReferrer.get()
  if (!referrer || referrer === 'unknown') return ''
  const adId = await attribution.getAdId()
  // With the referrer 'a=b' and the id '7', this gives 'a=b&googleAdId=7'.
  return adId ? `${referrer}&googleAdId=${adId}` : referrer
}

/** Reports to the service, once for each installation, which advertisement led to it. */
export async function logCampaignDetails(dispatch: Dispatch, after: (milliseconds: number, run: () => void) => void) {
  if (await deviceStorage.getItem('SEO_VNA')) return
  const origin = await (device.os === 'ios' ? searchAdsAttribution() : storeReferrer())
  if (!origin) return
  // Stored before the report is scheduled, so a call during the delay already finds the mark.
  await deviceStorage.setItem('SEO_VNA', origin)
  after(REPORT_MS, () => dispatch(pushAppReferrer(`RN_${device.os}: ${origin}`)))
}
