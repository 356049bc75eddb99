/*
 * Checks how raw records of conversations, messages, options and virtual dates become models. The
 * list tests share one `thread` and override single fields of it by spreading. Where a builder
 * converts a time, the expected value goes through `convertTimeLocale` as well, so the results
 * don't depend on the time zone of the machine.
 */
import {convertTimeLocale} from '#/core/config/formatting'
import {
  buildMessageDetailFromJson,
  buildMessageFromJson,
  MessageDetail,
  MessageParams,
  MessageType,
} from './conversation'
import {buildVirtualDateFromJson, buildXmppVirtualDateFromJson} from './virtualDate'

const thread = {
  id: '44',
  subject: 'Salam',
  update: '2025-01-05 18:30:00',
  isRead: 0,
  isSuper: 1,
  WITH: {
    uuid: 1,
    name: 'Karim',
    entity: 1,
    online: 2,
    thumbnail: '/1.jpg',
    link: '',
    is_hijab: true,
    email: 'k@example.org',
  },
}

test('a conversation of the list', () => {
  const message = buildMessageFromJson(thread)
  expect(message).toMatchObject({
    id: 44,
    subject: 'Salam',
    update: convertTimeLocale('2025-01-05 18:30:00'),
    unreadMessage: 0,
    isSuper: true,
    isNotReply: false,
    user: {uuid: 1, name: 'Karim', online: 2, isHijab: false},
  })
  // The partner is copied by a fixed table of keys, so a field that the table doesn't list stays
  // out of the model.
  expect(message.user).not.toHaveProperty('email')
  expect(buildMessageFromJson({...thread, WITH: {entity: '2', is_hijab: 1}}).user.isHijab).toBe(true)
})

// The order of the kinds decides: with both a GIF and a recording, only the GIF is shown. A `uuid`
// alone is no kind, so it gives no options, and a `read` of 0 stays 0 because only truthy values
// are converted.
test.each([
  [{giphy: 'g1', voice_uuid: 'v1'}, {giphy: 'g1'}],
  [
    {ephemeral: '/e.jpg', ephemeral_delay: 5, read: 0, uuid: 'u1'},
    {ephemeral: '/e.jpg', ephemeral_delay: 5, read: 0},
  ],
  [
    {voice_uuid: 'v1', voice_length: 12},
    {voice_uuid: 'v1', voice_length: 12},
  ],
  [{call_status: 'missed', call_time: ''}, {call_status: 'missed'}],
  [{uuid: 'u1'}, undefined],
])('for a last message without a text, the conversation has its options %j', (options, shown) => {
  expect(buildMessageFromJson({...thread, options}).options).toEqual(shown)
  expect(buildMessageFromJson({...thread, body: 'Salam', options})).not.toHaveProperty('options')
})

test('a message', () => {
  const wire = {id: '7', body: '', datetime: '2025-01-05 18:30:00', FROM: '1', TO: 2, parent_message: {uuid: 'u0'}}
  const message = buildMessageDetailFromJson(wire, 44)
  expect({...message}).toEqual({
    id: 7,
    body: '',
    datetime: convertTimeLocale('2025-01-05 18:30:00'),
    threadId: 44,
    type: MessageType.Text,
    from: 1,
    to: 2,
    parentMessage: {uuid: 'u0'},
  })
  // 0 is a real type, so only a missing one may fall back to `Text`.
  expect(buildMessageDetailFromJson({...wire, type: 0}, 44).type).toBe(MessageType.RevealPhoto)
  // An empty time stays empty; the current time replaces only null or undefined.
  expect(buildMessageDetailFromJson({...wire, datetime: ''}, 44).datetime).toBe('')
  expect({...new MessageDetail()}).toEqual({datetime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)})
})

// The two flags are read differently: the text "true" switches `feeling_onlast` on but leaves
// `ephemeral_captured` false, which takes "1". An empty text is skipped and stays as it is.
test.each([
  [
    {feeling_onlast: 'true', virtualdate_from: '42'},
    {feeling_onlast: true, virtualdate_from: 42},
  ],
  [
    {feeling_onlast: 'yes', ephemeral_captured: 'true'},
    {feeling_onlast: false, ephemeral_captured: false},
  ],
  [
    {feeling_onlast: '', ephemeral_captured: '1'},
    {feeling_onlast: '', ephemeral_captured: true},
  ],
  [
    {uuid: 'u1', sticker: 3},
    {uuid: 'u1', sticker: 3},
  ],
])('the options %j of a message are converted', (options, expected) => {
  const wire = {id: 7, options}
  expect(buildMessageDetailFromJson(wire, 44).options).toEqual(expected)
  // Compares identity: the raw record still holds the object it came with.
  expect(wire.options).toBe(options)
})

test('the first page of a conversation', () => {
  expect({...new MessageParams()}).toEqual({start: 0, size: 20, order: 'NEWEST', options: 'true'})
})

test('a virtual date, from a request and in real time', () => {
  const virtualdate = {id: '3', id_from: '1', id_to: '2', id_thread: '44', status: 'created', time_left: '90'}
  const times = {created_at: '2025-01-05 18:30:00', updated_at: ''}
  const date = {id: 3, from: 1, to: 2, thread: 44, status: 'created', timeLeft: 90, cancelBy: 0}
  expect(buildVirtualDateFromJson({...virtualdate, ...times})).toEqual({
    ...date,
    createdAt: convertTimeLocale(times.created_at),
    updatedAt: '',
  })
  // In real time `createdAt` stays as it was sent, while the builder for requests converts it.
  expect(buildXmppVirtualDateFromJson({virtualdate: {...virtualdate, ...times}, avatar: '/1.jpg'})).toEqual({
    ...date,
    createdAt: times.created_at,
    updatedAt: '',
    avatarFrom: '/1.jpg',
    subject: '',
  })
})
