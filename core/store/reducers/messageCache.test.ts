/*
 * Replays actions through the root reducer and checks the cached conversations in
 * `cache.precacheMessageDetail`. The shared start is `opened`, which stores the newest page with
 * partner 12; `cached` runs further actions after it and returns that conversation. Message lists
 * run from newest to oldest, and `numberOfNewMessage` tells how many counted messages at the front
 * the service has not yet sent on a page. The cases follow the reducer's branches: merging pages,
 * adding messages, storing reactions and marks, and removing conversations.
 */
import {MessageDetail, type MessageOptions, type MessagesThread} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {
  deleteMessagesSuccess,
  resetMessageDetailCache,
  seenEphemeralMessageXmpp,
  seenMessageXmppSuccess,
  sendMessageSuccess,
  sendMessageXmppSuccess,
  showSendingMessage,
  syncMessageDetailIntoStore,
  updateMessageDetailOptionsCache,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import {rootReducer} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

const me = 7

/**
 * The reducer turns the partner's uuid into a text key, so the tests pass 12 and '12' in turn and
 * have to reach the same conversation.
 */
const leila = 12

/** A message from the service, written at that second. */
const written = (id: number, second: number, options?: MessageOptions) =>
  new MessageDetail({
    id,
    body: `message ${id}`,
    datetime: `2026-03-01 10:00:${second}`,
    ...(options && {options}),
  })

/**
 * It has no `numberOfNewMessage`, and the reducer takes such a page for an older one.
 */
const page = (...messages: MessageDetail[]): MessagesThread => ({
  id: 2,
  me: new Utilisateur({uuid: me}),
  you: new Utilisateur({uuid: leila, thumbnail: 'blurred.jpg'}),
  messages,
})

/**
 * The reducer compares the count with `undefined`, so even 0 marks the page as the newest one.
 */
const newestPage = (...messages: MessageDetail[]) => ({...page(...messages), numberOfNewMessage: 0})

/**
 * Leaves messages 3 and 2 in the cache with a count of 0, so both can later prove that a page
 * joins up with the cache.
 */
const opened = syncMessageDetailIntoStore(
  leila,
  newestPage(written(3, 30, {uuid: 'c', ephemeral: 'photo'}), written(2, 20)),
)

/**
 * `from` is the partner, whose uuid selects the conversation. The ids and uuids given as text
 * check the conversion to numbers, and 10:00:40 is ten seconds after message 3.
 */
const arrived = (fields: Partial<XmppNewMessage> = {}) =>
  sendMessageXmppSuccess(
    {
      id: 1000,
      threadId: '2',
      from: new Utilisateur({uuid: leila}),
      to: '7',
      body: 'Salut',
      update: '2026-03-01 10:00:40',
      type: 1,
      callState: null,
      ...fields,
    },
    true,
  )

const sent = (fields: Partial<MessageDetail> = {}) =>
  sendMessageSuccess(new MessageDetail({id: 2000, threadId: 2, from: me, to: leila, body: 'Bonjour', ...fields}))

/**
 * A conversation that is no longer cached gives `undefined` here despite the `!`, so tests of
 * removal read the state through `stateAfter` instead.
 */
const cached = (...actions: {type: string}[]) => stateAfter(opened, ...actions).cache.precacheMessageDetail[leila]!

const ids = ({messages}: MessagesThread) => messages.map(({id}) => id)

describe('a page is merged into the cached conversation', () => {
  test('at the end, each message once; the cached copy is kept', () => {
    const older = page(new MessageDetail({...written(2, 20), body: 'another copy'}), written(1, 10))
    // The different thread id shows that the fields of the conversation come from the page, while
    // its messages and count come from the cache.
    const conversation = cached(syncMessageDetailIntoStore('12', {...older, id: 9}))
    expect(ids(conversation)).toEqual([3, 2, 1])
    expect(conversation.messages[1]?.body).toBe('message 2')
    expect(conversation).toMatchObject({id: 9, numberOfNewMessage: 0})
  })

  test('and the count of new messages is kept', () => {
    // The page shares no message with the cache. The search for the last common one gives -1,
    // which becomes 0 and then falls back to the length 4, so message 1 goes to the very end.
    expect(cached(arrived(), sent(), syncMessageDetailIntoStore(leila, page(written(1, 10))))).toMatchObject({
      numberOfNewMessage: 2,
      messages: [{id: 2000}, {id: 1000}, {id: 3}, {id: 2}, {id: 1}],
    })
  })

  test('and doesn’t duplicate a message that had arrived in real time', () => {
    // Message 4 is the cached 1000: the ids differ, but both have the uuid 'd'. The page lacks
    // message 2, which has to stay behind the last common message.
    const fromService = page(written(4, 41, {uuid: 'd'}), written(3, 30, {uuid: 'c'}))
    const conversation = cached(arrived({options: {uuid: 'd'}}), syncMessageDetailIntoStore(leila, fromService))
    expect(ids(conversation)).toEqual([1000, 3, 2])
  })

  test('and fills a gap, if it is the newest page', () => {
    // Message 3 was already served before and is on this page too, so nothing can be missing
    // behind it and message 2 is kept. Message 9 takes its place between the cached 1000 and 3.
    const newest = newestPage(written(5, 50), written(4, 41, {uuid: 'd'}), written(9, 40), written(3, 30))
    const conversation = cached(arrived({options: {uuid: 'd'}}), syncMessageDetailIntoStore(leila, newest))
    expect(ids(conversation)).toEqual([5, 1000, 9, 3, 2])
  })

  test.each([
    ['that is still on its way', showSendingMessage, true],
    ['that was sent while the page waited for its GIFs', sendMessageSuccess, undefined],
  ])('and a message %s stays in front of the newest page', (_, show, sending) => {
    // With `sending` set, the flag alone keeps the copy. Without it, its place does: it is at
    // index 0, before message 3 at index 1, the first cached message that the page also has.
    const copy = new MessageDetail({...written(2000, 50, {uuid: 'mine', sending}), from: me, to: leila})
    const conversation = cached(
      show(copy),
      syncMessageDetailIntoStore(leila, newestPage(written(4, 41), written(3, 30))),
    )
    expect(ids(conversation)).toEqual([2000, 4, 3, 2])
    expect(conversation.numberOfNewMessage).toBe(1)
  })

  const own = new MessageDetail({...written(2000, 40, {uuid: 'own'}), from: me, to: leila})
  // A count of 1 says that the first message was added on this device, so only message 3 counts as
  // served by this page.
  const unsentOnPage = {...page(own, written(3, 30)), numberOfNewMessage: 1}
  test.each([
    ['came over the line', arrived({options: {uuid: 'd'}}), written(4, 41, {uuid: 'd'})],
    ['the member has sent', sendMessageSuccess(own), written(4, 41, {uuid: 'own'})],
    ['the service did not have on the page before', syncMessageDetailIntoStore(leila, unsentOnPage), own],
  ])('but the newest page replaces it if all that the two have in common is what %s', (_, before, known) => {
    // After the first step the cache holds the common message, 3 and 2, with a count of 1. The
    // common message is skipped as not yet served, and 3 and 2 aren't on the page, so they are
    // dropped.
    const conversation = cached(before, syncMessageDetailIntoStore(leila, newestPage(written(5, 50), known)))
    expect(conversation.messages).toHaveLength(2)
    expect(conversation).toMatchObject({numberOfNewMessage: 0, messages: [{id: 5}, {options: known.options}]})
  })

  test('but the newest page replaces it if messages were sent while the device was not connected', () => {
    // The page and the cache have nothing in common, so no cached message counts as lying in front
    // of the page. Only one that is still being sent would survive.
    const conversation = cached(
      arrived(),
      syncMessageDetailIntoStore(leila, newestPage(written(9, 50), written(8, 45))),
    )
    expect(ids(conversation)).toEqual([9, 8])
    expect(conversation.numberOfNewMessage).toBe(0)
  })
})

describe('a new message', () => {
  test('is added in front, in the format of the conversation', () => {
    const {messages, numberOfNewMessage} = cached(arrived())
    expect(messages[0]).toEqual(
      new MessageDetail({
        id: 1000,
        threadId: 2,
        type: 1,
        datetime: '2026-03-01 10:00:40',
        isRead: false,
        from: leila,
        to: me,
        body: 'Salut',
      }),
    )
    expect(numberOfNewMessage).toBe(1)
  })

  // In the first row `from` is still the partner, since it selects the conversation; `isMe` and
  // `myId` name the author. In the second row `id_from` and `id_to` take precedence over `from`
  // and `to`.
  test.each([
    ['own, from another device', {isMe: true, myId: '7', to: '12'}, {from: me, to: leila}],
    ['a call, by its own options', {type: 2, options: {id_from: me, id_to: leila}}, {from: me, to: leila, type: 2}],
    ['without a time', {update: ''}, {datetime: expect.stringMatching(/^\d{4}-/)}],
  ] as [string, Partial<XmppNewMessage>, object][])('%s', (_, fields, expected) => {
    expect(cached(arrived(fields)).messages[0]).toMatchObject(expected)
  })

  test.each([
    ['with the same uuid, once', [arrived({options: {uuid: 'd'}}), arrived({id: 1001, options: {uuid: 'd'}})], 3],
    ['without a uuid, each time', [arrived(), arrived({id: 1001})], 4],
  ])('that arrives twice %s', (_, actions, count) => {
    // The two messages of `opened` are included: 2 + 1 = 3 with a common uuid, and 2 + 2 = 4
    // without one, because two unset uuids are never the same.
    expect(cached(...actions).messages).toHaveLength(count)
  })

  test.each([
    ['a request for calls', arrived({callState: {status: 'pending'}})],
    ['a message of a partner whose conversation was not opened', arrived({from: new Utilisateur({uuid: 13})})],
    ['the answer to an own virtual date', arrived({from: me})],
    ['a reaction to a message that is not held', arrived({options: {feeling: 'love', parent_uuid: 'z'}})],
    ['a reaction to nothing', arrived({options: {feeling: 'love'}})],
    ['a notice of the service', sendMessageSuccess('revealed')],
    ['the options of no message', updateMessageDetailOptionsCache(leila, {read: true})],
  ])('%s changes no conversation', (_, action) => {
    const state = stateAfter(opened)
    // `toBe` asks for the very same object, not an equal one: an action that changes nothing must
    // not look like a change to those who compare references.
    expect(rootReducer(state, action).cache).toBe(state.cache)
  })
})

test('a revealed photo is a notice, not a new message', () => {
  // Type 0 must survive the default type, which replaces only `undefined`. The notice is put in
  // front of the two messages, but the count stays 0.
  const {messages, numberOfNewMessage} = cached(arrived({type: 0, body: ''}))
  expect(messages).toHaveLength(3)
  expect(numberOfNewMessage).toBe(0)
})

test.each([
  ['given', arrived({options: {feeling: 'love', parent_uuid: 'c'}}), 'love'],
  ['taken back', arrived({options: {feeling: 'remove', parent_uuid: 'c'}}), 'remove'],
  ['sent', sent({options: {feeling: 'love', parent_uuid: 'c'}}), 'love'],
])('a reaction is stored with its message: %s', (_, action, feeling) => {
  const {messages} = cached(action)
  expect(messages).toHaveLength(2)
  // The reaction is merged into the options of the message with the uuid 'c', next to what they
  // held. Taking it back stores 'remove' as its value and doesn't delete the field.
  expect(messages[0]?.options).toEqual({uuid: 'c', ephemeral: 'photo', feeling})
})

describe('marks', () => {
  test.each([
    ['a moment before, as a late clock has it', -2, true],
    ['well before', -10, false],
  ])('if the partner has read %s, an own message from now is marked as read or not', (_, seconds, isRead) => {
    // A marker is rounded up and given 3 seconds of slack. Two seconds ago therefore still covers
    // a message from now, but ten seconds ago reaches only to about six seconds ago.
    const [own, theirs] = cached(
      arrived(),
      sent(),
      seenMessageXmppSuccess('2', '12', Date.now() / 1000 + seconds),
    ).messages
    // The partner's marker says nothing about the partner's own messages, so theirs stays unread
    // in both rows.
    expect([own?.isRead, theirs?.isRead]).toEqual([isRead, false])
  })

  test.each([
    ['before the partner read', '10:00:39', true],
    ['long after', '10:01:00', false],
  ])('an early read marker counts for a message that was written %s', (_, time, isRead) => {
    const copy = new MessageDetail({from: me, to: leila, options: {uuid: 'mine', sending: true}})
    // The marker comes while the copy is still being sent. It can't mark the copy yet, so it is
    // kept in the copy's options until the service's time is known.
    const early = [showSendingMessage(copy), seenMessageXmppSuccess(2, leila, +new Date('2026-03-01T10:00:40') / 1000)]
    expect(cached(...early).messages[0]?.isRead).toBe(false)
    const [own] = cached(...early, sent({datetime: `2026-03-01 ${time}`, options: {uuid: 'mine'}})).messages
    // With the slack the marker covers up to 10:00:43, so 10:00:39 is read and 10:01:00 is not.
    // The options of the sent message replace those of the copy, which removes `sending` and the
    // kept marker.
    expect([own?.isRead, own?.options]).toEqual([isRead, {uuid: 'mine'}])
  })

  test('the member has viewed a photo', () => {
    const [photo, other] = cached(seenEphemeralMessageXmpp(2, leila, 'photo')).messages
    expect(photo?.options).toMatchObject({read: true, read_at: expect.any(Number)})
    expect(other?.options).toBeUndefined()
  })

  test('the partner has taken a screenshot of a photo', () => {
    // There is no uuid, so the photo is found by `ephemeral`. The unset `read_at` must not erase
    // the time that the earlier action stored.
    const options = {ephemeral: 'photo', ephemeral_captured: true, read_at: undefined}
    const [photo] = cached(
      seenEphemeralMessageXmpp(2, leila, 'photo'),
      updateMessageDetailOptionsCache('12', options),
    ).messages
    expect(photo?.options).toEqual({
      uuid: 'c',
      ephemeral: 'photo',
      ephemeral_captured: true,
      read: true,
      read_at: expect.any(Number),
    })
  })
})

test('deleted conversations are removed; a reset can keep one; a logout removes all', () => {
  const {cache} = stateAfter(
    opened,
    syncMessageDetailIntoStore(13, newestPage()),
    deleteMessagesSuccess([{uuid: '12', id: '2'}]),
  )
  // Partner 13 is cached and partner 12 has one new message, so a reset that keeps 12 has
  // something to remove and a count to preserve.
  const [both, talking] = [syncMessageDetailIntoStore(13, newestPage()), arrived()]
  expect(cached(both, talking, resetMessageDetailCache(12))).toMatchObject({numberOfNewMessage: 1})
  expect(stateAfter(opened, both, resetMessageDetailCache(12)).cache.precacheMessageDetail).not.toHaveProperty('13')
  expect(Object.keys(cache.precacheMessageDetail)).toEqual(['13'])
  // An older page that arrives after the reset finds no conversation to join. Storing it would
  // bring back a conversation without its newest messages.
  const late = syncMessageDetailIntoStore(leila, page(written(1, 10)))
  expect(stateAfter(opened, resetMessageDetailCache(), late).cache).toEqual({precacheMessageDetail: {}})
})
