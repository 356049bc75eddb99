import {catchError, displayError, updateApiError} from '#/core/store/actions/notices'
import {
  getNotifications,
  getNotificationsAttempt,
  getNotificationsError,
  readAllNotification,
  readNotification,
} from '#/core/store/actions/notifications'
import {getStatistic, updateStatistic} from '#/core/store/actions/statistics'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName, Fault} from '#/service/index'

const list: EndpointName = 'GET /api/v4/notification'
const readOne: EndpointName = 'PUT /api/v4/notification/{{id}}'
const readAll: EndpointName = 'PUT /api/v4/notification/all'

/** Amina with her bell: three smiles that she has not seen. */
async function withUnread() {
  const phone = await signedIn('amina')
  const {notices} = phone.service.world
  for (const notice of notices.listOf(phone.member)) notice.read = true
  for (const from of ['karim', 'youssef', 'karim']) notices.add({to: 'amina', from, type: 'smile', subType: 'like'})
  await phone.answersTo(getStatistic(true, 2))
  await phone.answersTo(getNotifications())
  return Object.assign(phone, {bell: () => phone.state.statistic.statistic?.notifications})
}

type Reader = Awaited<ReturnType<typeof withUnread>>

/** What the screen sends when the member taps the notification at that place of the list. */
function tapped({state, member}: Reader, place: number) {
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

test('the next page of a filtered list is asked for as such', async () => {
  const phone = await signedIn('amina')
  const [attempt, success] = await phone.answersTo(getNotifications(20, 'reaction', true))
  expect(attempt).toEqual(getNotificationsAttempt(true, 20, 'reaction'))
  expect(success).toMatchObject({data: {dataNotification: expect.any(Array), configNotification: {visibleSmile: true}}})
  expect(phone.service.requestsTo(list)[0]?.address).toMatch(/start=20&.*filter=reaction&.*nonread=true/)
})

const failed = getNotificationsError('Has error while get notifications!')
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
  expect((await phone.answersTo(getNotifications())).slice(1)).toEqual(answers)
})

test('two notifications tapped in quick succession both count as read', async () => {
  const phone = await withUnread()
  const {arrived, release} = phone.service.hold(readOne)
  phone.dispatch(tapped(phone, 0))
  await arrived
  phone.dispatch(tapped(phone, 1))
  release()
  await phone.atRest()
  expect(phone.bell()).toBe(1)
  expect(phone.service.world.notices.unreadOf(phone.member)).toHaveLength(1)
})

test('all are read at once', async () => {
  const phone = await withUnread()
  expect(await phone.answersTo(readAllNotification())).toEqual([updateStatistic('notifications', false)])
  expect(phone.bell()).toBe(0)
})

test('the bell stays when the service does not take the reading; only a press on the bell is told of it', async () => {
  const phone = await withUnread()
  for (const endpoint of [readOne, readAll] as const) phone.service.failNext(endpoint, {error: 'error_try_again'})
  expect(await phone.answersTo(tapped(phone, 0))).toEqual([])
  expect(await phone.answersTo(readAllNotification())).toContainEqual(displayError('error_try_again'))
  expect(phone.bell()).toBe(3)
})
