/*
 * Follows notices from the list to the read state, then checks the counters, against a test
 * service. Read marks are checked in the service's own records and not in a second reply.
 */
import {isFailure, refusal} from '#/core/api/outcome'
import {lastRequest, successOf} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'
import {ClientConfiguration} from '#/core/config/clientConfiguration'

const given = testService()

test('notifications are listed until all are read', async () => {
  const {client, service} = given
  await given.signIn('amina')
  const {dataNotification, configNotification} = await successOf(client.getNotifications())
  expect(configNotification).toEqual({visibleSmile: true})
  expect(dataNotification).toHaveLength(20)
  const [visit] = dataNotification
  expect(visit).toMatchObject({kind: 'visit', isRead: false, from: {entity: 1}})

  await client.readNotification({id: visit!.id, fromId: visit!.from!.uuid})
  const unread = () => service.world.notices.unreadOf(service.member('amina')).map(({id}) => id)
  expect(unread()).not.toContain(visit!.id)
  await client.readAllNotification()
  expect(unread()).toEqual([])

  // Content without a list must count as a failure. Taken for an empty page, it would look like a
  // member without notices.
  service.failNext('GET /api/v4/notification', {body: {CONTENT: {}}})
  expect(isFailure(await client.getNotifications())).toBe(true)
})

describe('the counters', () => {
  beforeEach(() => given.signIn('amina'))

  test('include what has just happened to the member', async () => {
    const before = await successOf(given.client.getStatistic(3))
    // The notice is created in the service directly. Just the one count may grow by 1; the rest of
    // the reply must stay equal.
    given.service.world.notices.tell({to: 'amina', type: 'photo', subType: 'accepted'})
    expect(await given.client.getStatistic(3)).toEqual({...before, notifications: before.notifications! + 1})
  })

  test('are requested without the device’s system if it is unknown', async () => {
    const configuration = ClientConfiguration.getInstance()
    configuration.setConfigs({deviceOS: undefined})
    await given.client.getStatistic(3)
    // The configuration is one shared instance. It is put back before the check, so a failed match
    // can't leave it without a system.
    configuration.setConfigs({deviceOS: 'android'})
    expect(lastRequest(given.service)).toMatch(/&frontend=3&timeStamp=NOW json/)
  })

  test.each([
    ['no content', {body: {}}],
    ['no counters', {body: {CONTENT: {}}}],
    ['nothing, while the service is closed', {status: 503}],
  ])('are a failure if the reply has %s', async (_, fault) => {
    given.service.failNext('GET /api/v4/account/statistic', fault)
    // All three faults must end in the same plain refusal, returned and not thrown.
    expect(await given.client.getStatistic(3)).toEqual(refusal())
  })
})
