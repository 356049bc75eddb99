/*
 * Runs the notification list, the marking as read and the counters against a simulated service.
 * Each test signs in Amina, sets up a fault or holds a reply where it needs one, and only then
 * dispatches. It compares the actions that follow, the state of the store and the requests that
 * arrived. The tests about reading start from three unread notifications, so their expected counts
 * are worked out from 3.
 */
import type {Client} from '@xmpp/client'
import {catchError, displayError, updateApiError} from '#/core/store/actions/notices'
import {
  getNotifications,
  getNotificationsAttempt,
  getNotificationsError,
  getStatistic,
  getStatisticAttempt,
  getStatisticError,
  readAllNotification,
  readNotification,
  updateStatistic,
} from '#/core/store/actions/notifications'
import {logoutSuccess} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName, Fault} from '#/service'

const list: EndpointName = 'GET /api/v4/notification'

const readOne: EndpointName = 'PUT /api/v4/notification/{{id}}'

const readAll: EndpointName = 'PUT /api/v4/notification/all'

/** Amina with three smiles that she hasn't seen. */
async function withUnread() {
  const phone = await signedIn('amina')
  const {notices} = phone.service.world
  // Whatever was there before is marked as read, so that the count starts at exactly 3.
  for (const notice of notices.listOf(phone.member)) notice.read = true
  // Karim appears twice: two notifications from one sender still count as two.
  for (const from of ['karim', 'youssef', 'karim']) notices.add({to: 'amina', from, type: 'smile', subType: 'like'})
  // Forced, so that the counters are loaded whatever the state of the real-time session.
  await phone.answersTo(getStatistic(true, 2))
  // The list has to be in the store too, since `tapped` takes its ids from there.
  await phone.answersTo(getNotifications())
  // A function, so that each call reads the count of that moment; a plain value would stay at 3.
  return Object.assign(phone, {bell: () => phone.state.statistic.statistic?.notifications})
}

type Reader = Awaited<ReturnType<typeof withUnread>>

/** The actions that the screen dispatches when the member taps the notification at that place in the list. */
function tapped({state, member}: Reader, place: number) {
  // The place must exist in the loaded list; after `withUnread` the tests use 0 and 1.
  const {id, from, kind, child_kind} = state.notifications.data[place]!
  return readNotification({
    id: id!,
    fromId: from?.uuid ?? 0,
    toId: member.id,
    objectId: 0,
    notificationType: String(kind),
    subType: String(child_kind),
  })
}

test('the next page of a filtered list is requested with its filter', async () => {
  const phone = await signedIn('amina')
  // The first action announces the request and the second brings the page, so the two are checked
  // separately.
  const [attempt, success] = await phone.answersTo(getNotifications(20, 'reaction', true))
  expect(attempt).toEqual(getNotificationsAttempt(true, 20, 'reaction'))
  expect(success).toMatchObject({data: {dataNotification: expect.any(Array), configNotification: {visibleSmile: true}}})
  expect(phone.service.requestsTo(list)[0]?.address).toMatch(/start=20&.*filter=reaction&.*nonread=true/)
})

const failed = getNotificationsError('Has error while get notifications!')

// The order of the answers counts. With a 503 the API error comes before the list's own failure;
// with a refused session it comes after it and is followed by `catchError`.
test.each<[string, Fault, unknown[]]>([
  ['refused', {status: 403, error: 'error_try_again'}, [failed]],
  ['empty', {status: 503}, [updateApiError({error: 503}), failed]],
  [
    'refused with the session',
    {status: 401, error: 'reconnect'},
    [failed, updateApiError({error: 401, message: 'reconnect'}), catchError()],
  ],
])('a page that is %s', async (_, fault, answers) => {
  const phone = await signedIn('amina')
  phone.service.failNext(list, fault)
  // The first action is the attempt, which is the same in each case, so it is cut off.
  expect((await phone.answersTo(getNotifications())).slice(1)).toEqual(answers)
})

test('two notifications tapped in quick succession both count as read', async () => {
  const phone = await withUnread()
  const {arrived, release} = phone.service.hold(readOne)
  phone.dispatch(tapped(phone, 0))
  // The first request must be under way before the second tap, or the two would not overlap.
  await arrived
  phone.dispatch(tapped(phone, 1))
  release()
  await phone.atRest()
  // 3 - 1 - 1 = 1. If the second tap cancelled the first, the count would stop at 2.
  expect(phone.bell()).toBe(1)
  expect(phone.service.world.notices.unreadOf(phone.member)).toHaveLength(1)
})

test('all are marked as read at once', async () => {
  const phone = await withUnread()
  // A single update is all that follows, and the count still has to go from 3 to 0.
  expect(await phone.answersTo(readAllNotification())).toEqual([updateStatistic('notifications', false)])
  expect(phone.bell()).toBe(0)
})

test('the count stays if the service doesn’t mark them as read; only a press on the bell shows an error', async () => {
  const phone = await withUnread()
  for (const endpoint of [readOne, readAll] as const) phone.service.failNext(endpoint, {error: 'error_try_again'})
  // A refused tap is silent: no action follows, not even an error.
  expect(await phone.answersTo(tapped(phone, 0))).toEqual([])
  expect(await phone.answersTo(readAllNotification())).toContainEqual(displayError('error_try_again'))
  expect(phone.bell()).toBe(3)
})

const COUNTERS = 'GET /api/v4/account/statistic'

const ANDROID = 2

describe('the counters', () => {
  test('are left to the real-time session while it is open, unless they are needed', async () => {
    const phone = await signedIn('amina')
    // Only the status matters for the decision to load, so a stub with two members stands for the
    // whole client.
    phone.client.setXmppClient({status: 'online', stop: async () => {}} as unknown as Client)
    expect(await phone.answersTo(getStatistic(false, ANDROID))).toEqual([])
    await phone.answersTo(getStatistic(true, ANDROID))
    phone.client.setXmppClient(null)
    await phone.answersTo(getStatistic(false, ANDROID))
    // Of the three calls, the first is skipped because the session is online. The forced one and
    // the one after the session is closed reach the service, which makes 2.
    expect(phone.service.requestsTo(COUNTERS)).toHaveLength(2)
    expect(phone.state.statistic).toMatchObject({isFetching: false, statistic: {message: expect.any(Number)}})
  })

  test('of a member who has logged out are not shown to the next one', async () => {
    const phone = await signedIn('amina')
    const held = phone.service.hold(COUNTERS)
    phone.dispatch(getStatistic(true, ANDROID))
    // The request has to reach the service before the logout, so that its reply is still due
    // afterwards.
    await held.arrived
    phone.dispatch(logoutSuccess())
    const left = phone.state.statistic
    held.release()
    // Another round trip gives the released reply time to arrive before the state is compared.
    await phone.client.getCountryCode()
    // `toBe` compares identity, so even an equal but newly built state would fail.
    expect(phone.state.statistic).toBe(left)
  })

  test('report why they fail to load, if the service says it', async () => {
    const phone = await signedIn('amina')
    phone.service.failNext(COUNTERS, {drop: 'request'})
    // A lost request sets the error in the store but shows no toast; the refusal below, which the
    // service explains, adds `displayError`.
    expect(await phone.answersTo(getStatistic(true, ANDROID))).toEqual([
      getStatisticAttempt(true),
      getStatisticError('error_invalid_response_object'),
    ])
    phone.service.failNext(COUNTERS, {error: 'error_try_again'})
    expect(await phone.answersTo(getStatistic(true, ANDROID))).toEqual([
      getStatisticAttempt(true),
      getStatisticError('error_try_again'),
      displayError('error_try_again'),
    ])
  })
})
