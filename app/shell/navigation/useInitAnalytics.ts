/*
 * Tells the statistics and the crash reporter who the member is. At the start the id and a few
 * properties come from the device's storage, and the consent follows. Each time the profile loads,
 * a fuller description is sent from the store. The reports to the statistics about the member go
 * through `inProduction`, but the consent and the crash reporter's id don't.
 */
import {useEffect} from 'react'
import {inProduction} from '#/app/config/environment'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {deviceStorage} from '#/core/config/deviceStorage'
import {isWoman, type Utilisateur} from '#/core/model/member'
import {device} from '#/platform/device'
import {analytics} from '#/platform/vendors/analytics'
import {crashReporter} from '#/platform/vendors/crashReporter'
import {isTrackingAllowed} from '../start/tracking'

const yes = (value: unknown) => (value ? 'True' : 'False')
/**
 * There are only two answers, so a missing `entity` gives whatever `isWoman` makes of it.
 */
const genderOf = (entity?: number | string | null) => (isWoman({entity}) ? 'Female' : 'Male')

async function nameMember() {
  const [uuid, premium, entity] = await deviceStorage.multiGet(['uuid', 'premium', 'entity'])
  // Without a stored id nothing is reported here, but the consent still follows.
  if (!uuid) return
  crashReporter.setUserId(uuid)
  await inProduction(async () => {
    await analytics.setUserId(uuid)
    // Stored values are text, and the text `false` would count as true without the comparison.
    await analytics.setUserProperties({subscription: yes(premium === 'true'), gender: genderOf(entity)})
  })
}

/** A member who refuses tracking on an iPhone also refuses that advertisers receive their data. */
async function giveConsent() {
  const isAllowed = await isTrackingAllowed()
  await analytics.setConsent({
    analytics_storage: true,
    ad_storage: true,
    ad_user_data: isAllowed,
    ad_personalization: isAllowed,
  })
}

async function describeMember(member: Utilisateur) {
  const {dateCreate} = member
  // An empty stored country also falls back to the first locale of the device.
  const country = (await deviceStorage.getItem('countryCodeGoogleAccount')) || device.locales()[0]?.countryCode
  await analytics.setUserId(String(member.uuid))
  // The creation date is read as UTC: `2024-01-31 10:00:00` becomes `2024-01-31T10:00:00Z`, which
  // gives 1706695200 seconds. A missing date or country adds no property at all.
  await analytics.setUserProperties({
    Birthday: member.isBirthday ? 'Today' : 'Not today',
    Pictures: yes(member.thumbnail),
    Subscription_exists: yes(member.typeabId && member.abId),
    subscription: yes(member.premium),
    gender: genderOf(member.entity),
    Payment_method: String(member.abMethodId ?? 0),
    ...(dateCreate && {
      Registration_date: dateCreate,
      Created_Time: String(Date.parse(`${dateCreate.replace(' ', 'T')}Z`) / 1000),
    }),
    ...(country && {country}),
  })
}

const ignore = () => {}

/** Reports the signed-in member to the statistics, now and whenever their profile has loaded. */
export function useInitAnalytics() {
  useEffect(() => {
    // The first `catch` lets the consent go out even if naming the member fails.
    nameMember().catch(ignore).then(giveConsent).catch(ignore)
  }, [])
  useSliceChange(
    'monprofil',
    ({monprofil}) => inProduction(() => describeMember(monprofil)),
    (now, before) => hasSucceeded(now, before) && Boolean(now.monprofil.uuid),
  )
}
