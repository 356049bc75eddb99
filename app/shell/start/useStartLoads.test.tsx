/*
 * Starts the whole app against a test service and checks which data useStartLoads requests, in
 * which order, and how a failed start is made up for. Outages are set up before the app opens and
 * end with app.service.recover(). After that the tests wait for the app to repair itself, without
 * pressing a retry button. Some checks read the recorded actions or requests, because the order or
 * absence of a request can't be seen on a screen.
 */
import {screen} from '@testing-library/react'
import {breakDown} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {pressLabel} from '#/app/testing/screenOnTop'
import {pauses} from '#/core/config/pauses'
import {ContactRequestActionsTypes} from '#/core/store/actions/invitations'
import {GetStatisticActionsTypes} from '#/core/store/actions/notifications'
import {logout, startUpRN} from '#/core/store/actions/session'
import {controls as network} from '#/platform/network'

const LOADS = ['GET /api/v4/profile/{{uuid}}', 'GET /api/v4/thread/list', 'GET /api/v4/account/statistic'] as const

const LISTS = (['recommend', 'online', 'reverse-match', 'just-registered'] as const).map(
  list => `GET /api/v4/users/${list}` as const,
)

// The network state and the replaced timers outlive a test, so they are reset here even if the
// test failed halfway.
afterEach(() => {
  network.comesBack()
  jest.restoreAllMocks()
})

test('a signed-in start without a network loads the missing data as soon as there is one', async () => {
  network.goesOff()
  const app = await openApp({as: 'amina', prepare: service => breakDown(service, LOADS, {drop: 'request'})})
  await until(() => app.state.monprofil.error)
  await app.atRest()

  // The service must work before the network returns, or the repeated start would fail as well.
  app.service.recover()
  // The first start may also have dispatched startUpRN, so only the actions from here on count.
  const before = app.actions.length
  network.comesBack()
  // At once: otherwise the next poll would request it, but much later.
  expect(app.actions.slice(before)).toContainEqual(startUpRN())
  await until(() => app.state.monprofil.monprofil.uuid && app.state.statistic.statistic?.message)
  // The thread list had failed too. Opening a conversation from it shows that the repeated start
  // loaded it.
  await pressLabel('tab-messages')
  await pressLabel('thread-Karim')
  await until(() => app.route() === 'Chat')
})

describe('a failed start is repeated soon, though the network has not changed', () => {
  beforeEach(() => {
    jest.replaceProperty(pauses, 'retry', 10)
    const {setInterval} = globalThis
    // Without the regular counters, which would repeat it much later.
    jest
      .spyOn(globalThis, 'setInterval')
      .mockImplementation(((run: () => void, milliseconds: number) =>
        milliseconds === 30_000 ? 0 : setInterval(run, milliseconds)) as typeof setInterval)
  })

  // The last number is how often 'Réessayer' stands on Discovery before the recovery: twice if all
  // four lists failed, once if only 'recommend' did.
  test.each([
    ['every request', LISTS, 2],
    ['one of the lists', LISTS.slice(0, 1), 1],
  ])('also if %s failed', async (_, lists, failures) => {
    const app = await openApp({
      as: 'karim',
      prepare: service => breakDown(service, [...LOADS, ...lists], {status: 500}),
    })
    await app.navigate('Discovery')
    await until(() => screen.queryAllByText('Réessayer').length === failures)
    // From here the counters lead the way: useRetries requests them while the profile is missing
    // with an error, and their first success dispatches startUpRN, which starts the rest again.
    app.service.recover()
    await screen.findByLabelText('item-1-ONLINE')
    await until(() => !screen.queryByText('Réessayer'))
  })
})

/** The order in which they are first requested. The others come in between. */
const ORDER = [
  'GET /api/v4/profile/{{uuid}}',
  'GET /api/v4/service-messages/{{type}}',
  'GET /api/v4/account/statistic',
  'GET /api/v4/check-maintenance',
  'GET /api/v4/geonames/origins',
  'GET /api/v4/geonames/languages',
  'GET /api/v4/atlas/countries',
  'GET /api/v4/insult-words',
] as const

test('the counters are requested right after the member’s profile, and what no screen shows comes last', async () => {
  const app = await openApp({as: 'amina'})
  await app.atRest()
  // A Set keeps the order of first insertion, so a repeated request doesn't move its endpoint.
  const asked = new Set(app.service.requests.map(({endpoint}) => endpoint))
  expect([...asked].filter(endpoint => ORDER.some(one => one === endpoint))).toEqual(ORDER)
  // The start can continue from the mount or from the end of the profile request. On mount it
  // stops if there is neither a profile nor an error, so the texts are requested once, not twice.
  expect(app.service.requestsTo('GET /api/v4/service-messages/{{type}}')).toHaveLength(1)
})

const ASKS: string[] = [GetStatisticActionsTypes.GET_STATISTIC, ContactRequestActionsTypes.GET_CONTACTREQUESTS]

test('a sign-out empties the invitations without requesting them or the counters again', async () => {
  const app = await openApp({as: 'sarah', at: ['Demandes']})
  // The list must hold something first. Only the change from filled to empty would request the
  // counters, so with an empty list the test would prove nothing.
  await until(() => app.state.contactRequests.data?.length)
  await app.atRest()
  const before = app.actions.length
  app.dispatch(logout())
  await until(() => app.state.logoutSuccess)
  await app.atRest()
  expect(app.state.contactRequests.data ?? []).toEqual([])
  // Emptying the list does trigger the hook, but sharedInfo.uuid no longer names a member, so no
  // counters may be requested.
  const asked = app.actions.slice(before).filter(({type}) => ASKS.includes(type))
  expect(asked).toEqual([])
})
