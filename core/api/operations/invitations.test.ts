/*
 * Checks the requests and the results of the notification and invitation operations against the
 * test service. A table compares each request with its expected text, and the tests below follow
 * invitations from waiting to accepted or refused. The last test separates an empty list from a
 * failure, which these operations return as a value instead of rejecting.
 */
import {isFailure} from '#/core/api/outcome'
import {successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

// A row holds the expected request, the kind of outcome and the call. For the invitations,
// 'guarded' goes with guardedErrorAsData and 'data' with errorAsData. The refused list is called
// with start 20 and a filter, yet its address has start=0 and no filter.
testOperations(given, 'amina', [
  [
    'GET /core/notification?appversion=2.1.0&start=0&size=20&timelimit=0&filter=&timeStamp=NOW&format=v4&nonread=false json no-store',
    'guarded',
    client => client.getNotifications(),
  ],
  [
    'GET /core/notification?appversion=2.1.0&start=20&size=20&timelimit=0&filter=reaction&timeStamp=NOW&format=v4&nonread=true json no-store',
    'guarded',
    client => client.getNotifications(20, 'reaction', true),
  ],
  [
    'PUT /core/notification/0?appversion=2.1.0 form no-store from_id=3001&type=smile&sub_type=',
    'data',
    client => client.readNotification({fromId: 3001, notificationType: 'smile', subType: ''}),
  ],
  ['PUT /core/notification/all?appversion=2.1.0 form no-store', 'data', client => client.readAllNotification()],
  [
    'GET /core/invitation/list?appversion=2.1.0&start=20&size=20&timeStamp=NOW&filter= json no-store',
    'guarded',
    client => client.getContactRequests(20, '2'),
  ],
  [
    'GET /core/invitation/list?appversion=2.1.0&start=0&size=20&status=2&timeStamp=NOW json no-store',
    'guarded',
    client => client.getContactRequests(20, 2, true, 'accepted'),
  ],
  [
    'PUT /core/invitation/state/7/2?appversion=2.1.0 form no-store',
    'data',
    client => {
      const {contacts} = given.service.world
      // The first invitation gets a fixed id, so that the address in the expectation can be
      // written down.
      contacts.listOf(given.service.member('amina'))[0]!.id = 7
      return client.updateContactRequest(7, 2)
    },
  ],
  [
    'GET /core/invitation/list?appversion=2.1.0&start=0&size=30&timeStamp=NOW&unread=true json no-store',
    'guarded',
    client => client.getHighlightedInvitations(2),
  ],
  [
    'PUT /core/invitation/read?appversion=2.1.0 json no-store {}',
    'guarded',
    client => client.updateReadHighlightedInvitations(),
  ],
])

test('a woman answers the invitations that she has received', async () => {
  const {client} = given
  await given.signIn('amina')
  const waiting = await successOf(client.getContactRequests(0, 2))
  expect(waiting[0]).toMatchObject({from: {name: 'Réda', entity: 1}, isSuper: true, status: 0, threadId: 0})
  expect(await successOf(client.getHighlightedInvitations(2))).toHaveLength(2)
  expect(await client.updateReadHighlightedInvitations()).toEqual({success: {message: 'settings_updated'}})
  // The same call returned two invitations before they were marked as read.
  expect(await client.getHighlightedInvitations(2)).toEqual([])

  const [first, second] = waiting
  const accepted = await client.updateContactRequest(first!.id!, 1)
  expect(accepted).toEqual({isSet: true, threadId: expect.any(Number)})
  await client.updateContactRequest(second!.id!, 2)
  // Both answers take an invitation off the waiting list, the acceptance as well as the refusal,
  // hence two fewer.
  expect(await successOf(client.getContactRequests(0, 2))).toHaveLength(waiting.length - 2)
  const refused = await successOf(client.getContactRequests(0, 2, true))
  expect(refused[0]?.from?.uuid).toBe(second?.from?.uuid)
  expect(refused.every(invitation => invitation.isRefused())).toBe(true)
})

test('an invitation from a deleted member is left out; a list that didn’t arrive is not an empty list', async () => {
  const {client, service} = given
  const list = 'GET /api/v4/invitation/list'
  await given.signIn('amina')
  // The first invitation has no sender and is dropped; the second one has to survive beside it.
  service.failNext(list, {
    body: {
      CONTENT: {
        REQUESTS: [
          {id: 1, USER: null},
          {id: 2, USER: {uuid: 3001}},
        ],
      },
    },
  })
  expect(await client.getContactRequests()).toMatchObject([{id: 2, from: {uuid: 3001}}])
  // CONTENT without REQUESTS is a valid reply that means no invitations.
  service.failNext(list, {body: {CONTENT: {}}})
  expect(await client.getContactRequests()).toEqual([])
  // An outage and a page of text must both give a failure, because an empty list would tell the
  // member that nobody has written.
  for (const fault of [{status: 503}, {page: '<html>Welcome</html>', status: 200}]) {
    service.failNext(list, fault)
    expect(isFailure(await client.getContactRequests())).toBe(true)
  }
})
