/*
 * Tests the discovery tab mostly through the whole app against a simulated service, from the
 * requests on each visit to the presses that open the feed or spend a boost. The tests that open
 * the tab first let the app come to rest, so that requests from the start don't mix with those
 * under test. Most then change the service, the permission or the member and check requests, store
 * and screen. The boost offer and the video card are rendered alone, as they don't need the tab
 * around them.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {drawDown} from '#/app/testing/drawDown'
import {openApp, renderInApp, until} from '#/app/testing/renderInApp'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {controls as location} from '#/platform/location'
import {controls as permissions} from '#/platform/permissions'
import {settings} from '#/platform/settings'
import type {Service} from '#/service'
import {BoostProfile} from './BoostProfile'
import {Video} from './cards'

test.each([
  ['blocked', undefined],
  ['granted', {latitude: 45.76, longitude: 4.83, unit: 'DEG'}],
] as const)(
  'with the location permission %s, each visit of the tab requests the four lists again',
  async (grant, search) => {
    // The permission changes only after the start has come to rest, so coordinates in the criteria
    // must come from the later requests.
    permissions.are('location', 'blocked')
    const app = await openApp({as: 'amina'})
    await screen.findByLabelText('name')
    await app.atRest()
    permissions.are('location', grant)
    location.is(45.76, 4.83)
    await app.navigate('Discovery')
    await until(() => app.service.requestsTo('GET /api/v4/users/just-registered').length === 2)
    await app.atRest()
    // `toEqual` ignores keys whose value is undefined, so the blocked case also accepts criteria
    // without a `search` key.
    expect(app.state.recommendUsers.criteria).toEqual({start: 0, size: 10, search})
    expect(app.state.reverseMatchUsers.criteria).toEqual({start: 0, size: 20, search})
  },
)

// The third row covers a count that isn't known: `hasVisitsLeft` then assumes 1 and lets the
// member through. In the last row 0 has no effect, because the limit doesn't apply to this member.
test.each([
  ['youssef', 5, /^Search$/],
  ['youssef', 0, /Subscription$/],
  ['youssef', undefined, /^Search$/],
  ['sarah', 0, /^Search$/],
])('%s, without membership and with %s free visits: "view more" leads to %s', async (as, visitsLeft, route) => {
  const app = await openApp({as, prepare: service => Object.assign(service.member(as), {visitsLeft})})
  // The limit is read from `profil`. Before it has loaded, the count is unknown and the row with 0
  // visits would open the feed as well.
  await until(() => app.state.profil.profil.uuid && app.state.monprofil.monprofil.uuid)
  await app.atRest()
  await app.navigate('Discovery')
  await until(() => app.service.requestsTo('GET /api/v4/users/just-registered').length === 2)
  await app.atRest()
  fireEvent.click(await screen.findByLabelText('view-more-JUST_REGISTER'))
  await until(() => route.test(app.route()))
  // Runs just for the row with 5 visits, since 0 and undefined are both falsy. Index 3 is the
  // `moreFrom` of the big layout.
  if (visitsLeft) await until(() => app.state.profil.profil.uuid === app.state.recentRegisteredUsers.data[3]?.uuid)
})

test('a pull requests the lists again, and reports a failure even though the old members are still shown', async () => {
  const NEWCOMERS = 'GET /api/v4/users/just-registered'
  const app = await openApp({as: 'amina'})
  await screen.findByLabelText('name')
  await app.atRest()
  await app.navigate('Discovery')
  await until(() => app.service.requestsTo(NEWCOMERS).length === 2)
  await app.atRest()
  // The failure starts after the first load, so there are old members to keep. One failing list
  // out of four is enough for the message.
  app.service.failAlways(NEWCOMERS, {status: 500})
  drawDown(screen.getByText(/Votre sécurité est notre priorité/))
  await screen.findByText(/réessayer/)
  await screen.findByLabelText('item-1-JUST_REGISTER')
})

test('two presses spend one boost, before and while its answer is on the way', async () => {
  const CHANGE = 'PUT /api/v4/profile/{{uuid}}'
  const app = await openApp({as: 'amina'})
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  await app.navigate('Discovery')
  // Kept as a number before the presses, because the member's own count is lower afterwards.
  const {boosts} = app.service.member('amina')
  const button = await screen.findByText('Utiliser un Boost')
  const {arrived, release} = app.service.hold(CHANGE)
  // Both clicks share one `act`, so React doesn't render between them and the disabled button
  // can't be what stops the second.
  act(() => {
    fireEvent.click(button)
    fireEvent.click(button)
  })
  await arrived
  release()
  await app.atRest()
  expect(app.service.requestsTo(CHANGE)).toHaveLength(1)
  expect(app.service.member('amina').boosts).toBe(boosts - 1)
})

// The same member gets the offer at the end, which shows that it was missing earlier because of
// the unknown count and not because he may not buy.
test('nobody is offered a boost for sale before the app knows whether they have one', async () => {
  const prepare = (service: Service) => service.failAlways('GET /api/v4/profile/{{uuid}}', {error: 'error_try_again'})
  const app = await renderInApp(<BoostProfile />, {as: 'youssef', prepare})
  expect(screen.queryByLabelText('boost')).toBeNull()
  app.service.recover()
  await act(async () => void app.dispatch(getMyProfile(app.service.member('youssef').id)))
  await screen.findByLabelText('boost')
})

describe('the video card', () => {
  afterEach(() => jest.restoreAllMocks())

  test.each([
    ['karim', 'velunora', 'es', 'fr-men'],
    ['amina', 'quorisant', 'fr', 'fr-women'],
    ['karim', 'quorisant', 'es', 'es-men'],
    ['amina', 'quorisant', 'de', 'en-women'],
  ] as const)('shows %s on %s, with the phone set to "%s", the video %s', async (as, brand, lang, id) => {
    // The order must match the index in `videoFor`: "es" for a man gives 2 * 1 + 0 = 2, and "de"
    // for a woman falls back to the last pair, 2 * 2 + 1 = 5.
    const ids = ['fr', 'es', 'en'].flatMap(language => [`${language}-men`, `${language}-women`])
    jest.replaceProperty(settings, 'tutorialVideos', ids)
    await renderInApp(<Video />, {as, brand, lang})
    const {textContent} = await screen.findByRole('heading')
    expect(document.querySelector('iframe')).toMatchObject({
      title: textContent,
      src: expect.stringContaining(`/embed/${id}?`),
    })
  })
})
