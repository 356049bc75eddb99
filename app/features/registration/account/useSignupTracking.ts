import {LogService} from '#/app/config/LogService'
import {splitCampaignName} from '#/app/helpers/text/texts'
import {useAppStore} from '#/app/hooks/store'
import {type CampaignLogRecord, postCampaignLogs} from '#/core/store/actions/campaigns'
import {device} from '#/platform/device'
import {type AttributionRecord, attribution} from '#/platform/vendors/attribution'

/** The log fields for a part of the advertisement; undefined if its name doesn't contain a label and a number. */
function fieldsOf(part: keyof AttributionRecord, origin: AttributionRecord) {
  const [name, id] = splitCampaignName(origin[part])
  return name && id ? {[`iad-${part}-id`]: String(id), [`iad-${part}-name`]: name} : undefined
}

function campaignLogOf(origin: AttributionRecord, uuid: number): CampaignLogRecord | undefined {
  const campaign = fieldsOf('campaign', origin)
  if (!campaign) return undefined
  const now = new Date().toISOString()
  const data = {
    'iad-org-name': 'Harnwick',
    'iad-country-or-region': device.locales()[0]?.countryCode ?? '',
    'iad-attribution': 'true',
    'iad-click-date': now,
    'iad-conversion-date': now,
    ...campaign,
    ...fieldsOf('adgroup', origin),
    ...fieldsOf('creative', origin),
  }
  return {data, uuid}
}

/** Reports the advertisement that led to a sign-up. Call the returned function once, after the first sign-in. */
export function useSignupTracking() {
  const store = useAppStore()

  async function trackingOtherLib() {
    const {signin, registration} = store.getState()
    const uuid = Number(registration.data?.uuid)
    const entity = Number(registration.data?.entity)
    if (signin.isFetching || signin.error || !signin.signin?.uuid || !uuid) return

    const origin = await attribution.getAttribution()
    if (entity) LogService.sendLogConfirmRegisterEvent(origin.campaign || undefined, uuid, entity)
    const log = device.os === 'ios' && campaignLogOf(origin, uuid)
    if (log) store.dispatch(postCampaignLogs(log))
  }
  return {trackingOtherLib}
}
