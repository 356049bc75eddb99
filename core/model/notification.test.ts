/*
 * Checks how wire records of notifications and service messages are converted: which fields are
 * renamed, which defaults replace missing ones, and which text becomes the reason for a refused
 * photo. Expected times go through `convertTimeLocale` too, so the first test holds whatever
 * format that function yields.
 */
import {convertTimeLocale} from '#/core/config/formatting'
import {buildNotificationFromJson} from './notification'
import {buildServiceMessageFromJson} from './serviceMessage'

test('a notification about a member', () => {
  const notification = buildNotificationFromJson({
    id: 8,
    type: 'smile',
    sub_type: 'clap',
    isread: 0,
    time: '2025-01-05 18:30:00',
    thread_id: '44',
    FROM: {uuid: 1, name: 'Amina', entity: '2', is_hijab: 1, geoid: 5, last_connection: '0', email: 'a@example.org'},
  })
  expect(notification).toMatchObject({
    id: 8,
    kind: 'smile',
    child_kind: 'clap',
    isRead: 0,
    time: convertTimeLocale('2025-01-05 18:30:00'),
    object_id: '',
    threadId: 44,
    requestedContact: 'ignore',
    from: {uuid: 1, username: 'Amina', isHijab: true, geoId: 5, lastConnection: '0'},
  })
  // `toMatchObject` ignores additional properties, so the absence of the email needs a check of
  // its own.
  expect(notification.from).not.toHaveProperty('email')
})

// The body only counts as a reason for a refused photo, and `refuse_reason` wins if both were
// sent.
test.each([
  [{type: 'photo', sub_type: 'refused', body: 'Trop sombre'}, 'Trop sombre'],
  [{type: 'photo', sub_type: 'refused', body: 'Trop sombre', refuse_reason: 'Floue'}, 'Floue'],
  [{type: 'photo', sub_type: 'accepted', body: 'Bravo'}, undefined],
])('the reason why a photo was refused: %j', (wire, reason) => {
  const notification = buildNotificationFromJson({...wire, FROM: null})
  expect(notification.refuseReason).toBe(reason)
  expect(notification).toMatchObject({from: null, threadId: 0})
})

test('a message from the service’s team', () => {
  const title = {type: 'C_MODULE_TITLE', content: {text: 'Bienvenue', image: '', link: null}}
  expect(buildServiceMessageFromJson({id: 1, createdAt: '2025-01-05 18:30:00', content: [title]})).toEqual({
    id: 1,
    createdAt: '2025-01-05 18:30:00',
    contents: [{type: 'C_MODULE_TITLE', content: {text: 'Bienvenue'}}],
  })
  expect(buildServiceMessageFromJson({id: 1}).contents).toEqual([])
})
