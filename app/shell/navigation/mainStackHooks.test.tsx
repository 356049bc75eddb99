/*
 * Runs the two start hooks inside components that draw nothing, with a test store and platform
 * controls in place of a phone. The first test prepares storage, permission and position before
 * rendering, and reads the result from the actions sent. The second reads the consent that has
 * reached the statistics.
 */
import {waitFor} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {DiscoveryActionsTypes, type getRecommendUsers} from '#/core/store/actions/discovery'
import {poseAs} from '#/platform/device'
import {controls as location} from '#/platform/location'
import {controls as permissions} from '#/platform/permissions'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {controls as analytics} from '#/platform/vendors/analytics'
import {controls as tracking} from '#/platform/vendors/tracking'
import {useInitAnalytics} from './useInitAnalytics'
import {useInitProfile} from './useInitProfile'

const DAY = 86_400
const here = {latitude: 50.85, longitude: 4.35}
const kept = {latitude: 48.85, longitude: 2.35}

function Lists() {
  useInitProfile()
  return null
}

/**
 * Storage holds text, so the time is kept as a string of whole seconds. A negative argument gives
 * a time in the future.
 */
const ago = (seconds: number) => ({lastFetchLocation: String(Math.floor(Date.now() / 1000) - seconds)})
const coordinates = {latitude: String(kept.latitude), longitude: String(kept.longitude)}

// An age of exactly one day already counts as too old. The case just below it leaves five seconds
// to spare, so that a slow run doesn't cross the limit.
test.each([
  ['the place where the phone is', 'granted', {}, here],
  ['the place of the last day', 'granted', {...ago(DAY - 5), ...coordinates}, kept],
  ['a new place after a day', 'granted', {...ago(DAY), ...coordinates}, here],
  ['a new place, if the clock was ahead', 'granted', {...ago(-DAY), ...coordinates}, here],
  ['no place, if none was kept', 'granted', ago(60), undefined],
  ['no place, if the app may not know it', 'blocked', {...ago(60), ...coordinates}, undefined],
] as const)('the first lists are requested with %s', async (_, grant, stored, place) => {
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  for (const [key, text] of Object.entries(stored)) await keyValueStore.setItem(key, text)
  permissions.are('location', grant)
  location.is(here.latitude, here.longitude)

  const {sent} = renderWithStore(<Lists />)
  // The store also receives actions of other kinds, such as the one that saves the position.
  const asked = () => sent.filter(({type}) => Object.hasOwn(DiscoveryActionsTypes, type))
  // Permission, storage and position answer asynchronously, so the requests come some time after
  // the render.
  await waitFor(() => expect(asked()).toHaveLength(4))
  // Without a place this is `undefined`, and `toEqual` then also accepts criteria that have no
  // `search` at all.
  const search = place && {...place, unit: 'DEG'}
  expect(asked().map(action => (action as ReturnType<typeof getRecommendUsers>).criteria)).toEqual(
    [10, 10, 20, 10].map(size => ({start: 0, size, search})),
  )
})

function Analytics() {
  useInitAnalytics()
  return null
}

test('a refusal of tracking on an iPhone also withholds the consent for advertisers', async () => {
  poseAs({os: 'ios'})
  tracking.willAnswer('blocked')
  renderWithStore(<Analytics />)
  // The consent is given only after the attempt to name the member has ended, hence the wait.
  await waitFor(() =>
    expect(analytics.member.consent).toEqual({
      analytics_storage: true,
      ad_storage: true,
      ad_user_data: false,
      ad_personalization: false,
    }),
  )
})
