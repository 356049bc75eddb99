/*
 * Tests how the list of conversations changes when messages, invitations, virtual dates and pages
 * from the service arrive, and when conversations are read, blocked or deleted. Each test loads a
 * list through `messagesAfter`, applies further actions and looks at the `messages` state. `rows`
 * shortens the conversations to one text each, so order, unread count and last text are compared
 * together. Ids are mixed on purpose: numbers as in the loaded lists, texts as in the real-time
 * session. Several tests use `toBe` to make sure that an action without effect keeps the same
 * array.
 */
import type {Message} from '#/core/model/conversation'
import {ContactRequest, Utilisateur} from '#/core/model/member'
import type {VirtualDate} from '#/core/model/virtualDate'
import {
  addLaterThreadIntoStore,
  deleteMessagesSuccess,
  deleteServiceMessageSuccess,
  getMessageDetailSuccess,
  getMessagesError,
  getMessagesSuccess,
  getServiceMessageSuccess,
  readServiceMessageSuccess,
  resetMessages,
  seenMessageXmpp,
  sendMessageXmppSuccess,
  syncMessagesIntoStore,
  updateReplyMessage,
  updateThreadList,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import {logoutSuccess} from '#/core/store/actions/session'
import {xmppVirtualdateSuccess} from '#/core/store/actions/virtualDates'
import {stateAfter} from '#/core/testing/stateAfter'

/**
 * Builds a conversation that is read and needs nothing. All get the same time unless `fields`
 * gives another, so tests about sorting have to set `update` themselves.
 */
const thread = (id: number, partner: number, fields: Partial<Message> = {}): Message => ({
  id,
  subject: `from ${partner}`,
  update: '2026-03-01 10:00:00',
  isRead: true,
  unreadMessage: 0,
  isSuper: false,
  isNotInteract: false,
  isNotReply: false,
  user: new Utilisateur({uuid: partner, thumbnail: `${partner}.jpg`}),
  ...fields,
})

/**
 * Member ids of the two partners, as numbers; `arrived` turns them into texts.
 */
const leila = 12

const sara = 13

/**
 * The unread conversation stands second, so a test can see both the move to the top and the change
 * of the count from 1.
 */
const listed = [thread(1, sara), thread(2, leila, {unreadMessage: 1, isRead: false})]

/** In the format of the real-time session: the ids of members and threads are texts. */
const arrived = (partner: number, fields: Partial<XmppNewMessage> = {}): XmppNewMessage => ({
  id: 1,
  threadId: '2',
  from: new Utilisateur({uuid: String(partner) as unknown as number}),
  to: '7',
  body: 'Salut',
  type: 1,
  isNotReply: true,
  callState: null,
  ...fields,
})

/**
 * Loads the list as a first page. As no partner occurs twice in it, the array is stored as it is,
 * which is why tests can compare the result with `toBe(listed)`.
 */
const messagesAfter = (threads: Message[], ...actions: {type: string}[]) =>
  stateAfter(getMessagesSuccess({messages: threads, linkable: true}), ...actions).messages

/** Thread, partner, unread messages and last text of each conversation. */
const rows = ({data}: {data: Message[]}) =>
  data.map(({id, user, unreadMessage, subject}) => `${id} ${user.uuid} (${unreadMessage}) ${subject}`)

describe('a message arrives', () => {
  // Thread 9 isn't listed: matched by partner the message still belongs to conversation 2, matched
  // by thread it opens a new one.
  const elsewhere = arrived(leila, {threadId: '9'})
  // `from` names the partner here too, and `isMe` says that the member wrote it.
  const mine = arrived(leila, {isMe: true, myId: '7'})
  const reveal = arrived(leila, {type: 0, body: ''})
  // `feeling_onlast` is needed for the list to take notice of a reaction. `back_options` holds the
  // text to show again when the reaction is removed.
  const reaction = (feeling: string) =>
    arrived(leila, {body: '', options: {feeling, feeling_onlast: true, back_options: {subject: 'Salut'}}})
  // Has neither text nor thread and an empty time, so the conversation must keep its own subject
  // and time.
  const request = {from: new Utilisateur({uuid: leila}), update: '', callState: {status: 'pending'}}

  // The second column says whether conversations are matched by partner or by thread. Leila starts
  // with 1 unread message, so an ordinary one makes 2. "By thread, in a new one" gives 9 with a
  // count of 1, and her old conversation 2 leaves the list, as the partner is shown once. A
  // reaction moves the conversation up but leaves the count at 1, and its subject is empty because
  // the screen describes it. The member's own message sets the count to 0.
  test.each([
    ['by partner', true, arrived(leila), ['2 12 (2) Salut', '1 13 (0) from 13']],
    ['by partner, in another thread', true, elsewhere, ['2 12 (2) Salut', '1 13 (0) from 13']],
    ['by thread', false, arrived(leila), ['2 12 (2) Salut', '1 13 (0) from 13']],
    ['by thread, in a new one', false, elsewhere, ['9 12 (1) Salut', '1 13 (0) from 13']],
    ['without a text', true, arrived(leila, {body: ''}), ['2 12 (2) from 12', '1 13 (0) from 13']],
    ['from a stranger', true, arrived(14, {threadId: '3'}), ['3 14 (1) Salut', '1 13 (0) from 13', '2 12 (1) from 12']],
    ['own, from another device', true, mine, ['2 12 (0) Salut', '1 13 (0) from 13']],
    ['a revealed photo', true, reveal, ['1 13 (0) from 13', '2 12 (1) from 12']],
    ['a request for calls', true, request, ['2 12 (2) from 12', '1 13 (0) from 13']],
    ['a reaction to the last message', true, reaction('love'), ['2 12 (1) ', '1 13 (0) from 13']],
    ['that reaction taken back', true, reaction('remove'), ['2 12 (1) Salut', '1 13 (0) from 13']],
  ] as [string, boolean, XmppNewMessage, string[]][])('%s', (_, isPremium, message, expected) => {
    expect(rows(messagesAfter(listed, sendMessageXmppSuccess(message, isPremium)))).toEqual(expected)
  })

  // Each row ends at another early return: a reaction that isn't to the last message, a revealed
  // photo, a call request without a conversation, and a sender given as a bare id, from which no
  // partner can be shown.
  test.each([
    ['a reaction', arrived(leila, {options: {feeling: 'love', parent_uuid: 'a'}})],
    ['a reaction that is taken back', arrived(leila, {options: {feeling: 'remove', parent_uuid: 'a'}})],
    ['a photo revealed by a stranger', arrived(14, {threadId: '3', type: 0})],
    ['a request for calls by a stranger', {from: new Utilisateur({uuid: 14}), callState: {status: 'pending'}}],
    ['the answer to an own virtual date, in no listed thread', arrived(0, {from: 7, threadId: '3'})],
  ] as [string, XmppNewMessage][])('%s changes nothing', (_, message) => {
    // Compares the array itself: an equal copy would already count as a change.
    expect(messagesAfter(listed, sendMessageXmppSuccess(message, true)).data).toBe(listed)
  })

  test('its conversation shows the text and the time', () => {
    const options = {giphy: 'cat', uuid: 'a'}
    const update = '2026-03-02 08:00:00'
    // The message carries its own time, so the conversation takes that one and not its earlier
    // `update`.
    const [first] = messagesAfter(listed, sendMessageXmppSuccess(arrived(leila, {options, update}), true)).data
    expect(first).toMatchObject({options, isRead: false, isNotReply: true, update})
  })

  test('it is not counted as unread in the conversation on screen', () => {
    // The last argument says that this conversation is on screen. Sara's count is 0 and stays
    // there, so it also remains read.
    const {data} = messagesAfter(listed, sendMessageXmppSuccess(arrived(sara, {threadId: '1'}), true, true))
    expect(data[0]).toMatchObject({subject: 'Salut', isRead: true, unreadMessage: 0})
  })

  test('a request for the permission to call is shown until the next message', () => {
    // The request raises the count from 1 to 2 and the message to 3. The message's null in
    // `callState` must end up as undefined and so remove the request.
    const both = [request, arrived(leila)].map(each => sendMessageXmppSuccess(each, true))
    expect(messagesAfter(listed, ...both).data[0]).toMatchObject({callState: undefined, unreadMessage: 3})
    expect(messagesAfter(listed, sendMessageXmppSuccess(request, true)).data[0]?.callState).toEqual({status: 'pending'})
  })

  test('it counts once, however often the network delivers it', () => {
    const message = arrived(leila, {options: {uuid: 'a'}})
    // The second delivery has another id and a new `options` object with the same content, so it
    // has to be recognised by the content of `options`.
    const again = {...message, id: 2, options: {uuid: 'a'}}
    // Another uuid makes it a new message although the text is the same: 1 unread at the start, 1
    // for the first delivery and 1 for this one give 3.
    const next = {...message, options: {uuid: 'b'}}
    const arrivals = [message, again, next].map(each => sendMessageXmppSuccess(each, true))
    expect(rows(messagesAfter(listed, ...arrivals))[0]).toBe('2 12 (3) Salut')
  })

  test('the member’s own first message opens a conversation without anything to read or answer', () => {
    // The list is empty, so this takes the path that creates a conversation. `arrived` sets
    // `isNotReply` to true, but for the member's own message it has to become false.
    const [first] = messagesAfter([], sendMessageXmppSuccess(arrived(leila, {isMe: true, myId: '7'}), true)).data
    expect(first).toMatchObject({id: 2, isRead: true, unreadMessage: 0, isNotReply: false})
  })
})

test('a list from a screen is merged: its entries win, and missing ones follow', () => {
  // The missing entry and the one with id 0 have to be left out before merging; otherwise the
  // latter would take the place of Sara's conversation 1.
  const ours = [undefined, thread(0, sara), thread(5, leila, {subject: 'newer'})]
  // Merged by partner, thread 5 replaces thread 2, as both are with Leila. Merged by thread, as in
  // the next check, both stay.
  expect(rows(messagesAfter(listed, syncMessagesIntoStore(ours, true)))).toEqual(['5 12 (0) newer', '1 13 (0) from 13'])
  expect(rows(messagesAfter(listed, syncMessagesIntoStore(ours, false)))).toEqual([
    '5 12 (0) newer',
    '1 13 (0) from 13',
    '2 12 (1) from 12',
  ])
})

test('a list replaces the stored one only if there is a list', () => {
  // Without an argument there is no list and the stored one stays; an empty array is a list and
  // does empty it.
  expect(messagesAfter(listed, updateThreadList()).data).toBe(listed)
  expect(messagesAfter(listed, updateThreadList([])).data).toEqual([])
})

describe('a conversation is read', () => {
  // `isNotInteract` is true at the start, because the marker and the page treat it differently.
  const unread = [thread(2, leila, {isRead: false, unreadMessage: 3, isNotInteract: true})]
  const page = {id: 2, me: null, you: new Utilisateur({uuid: leila}), messages: []}

  // The marker sent to the partner also ends `isNotInteract`, while loading the page just marks
  // the conversation as read. The marker has to fit both thread and partner, with ids as texts or
  // numbers. A page without a partner or with thread 0 can't be matched, so the 3 unread messages
  // stay.
  test.each([
    [
      'by the marker to the partner',
      seenMessageXmpp('2', '12'),
      {isRead: true, unreadMessage: 0, isNotInteract: false},
    ],
    ['by its page', getMessageDetailSuccess(page), {isRead: true, unreadMessage: 0, isNotInteract: true}],
    ['not by a marker to somebody else', seenMessageXmpp(2, sara), {isRead: false, unreadMessage: 3}],
    ['not by a page without a partner', getMessageDetailSuccess({...page, you: null}), {unreadMessage: 3}],
    ['not by a page without a thread', getMessageDetailSuccess({...page, id: 0}), {unreadMessage: 3}],
  ])('%s', (_, action, expected) => {
    expect(messagesAfter(unread, action).data[0]).toMatchObject(expected)
  })
})

test('whose turn it is, and whom the member blocks, is stored', () => {
  // Both ids are given as texts and have to find the conversation with number 2 and partner 12,
  // leaving Sara's untouched.
  const turn = messagesAfter(listed, updateReplyMessage('2', '12', true))
  expect(turn.data.map(({isNotReply}) => isNotReply)).toEqual([false, true])

  // With thread 0 the action is about the partner: Leila's link becomes 'IGNORE', and the second
  // action, with its extra `true`, removes it again.
  const block = [updateReplyMessage(0, leila, false), updateReplyMessage(0, leila, true, true)] as const
  expect(messagesAfter(listed, block[0]).data.map(({user}) => user.link)).toEqual([undefined, 'IGNORE'])
  expect(messagesAfter(listed, ...block).data[1]?.user.link).toBeFalsy()
})

test('deleted conversations are removed; one whose partner has no account any more is found by its thread', () => {
  // A member without a uuid stands for a closed account, so the partner can't be used to find this
  // conversation.
  const nobody = thread(3, 0, {user: new Utilisateur()})
  // The service writes the missing partner as the text 'null'; then the thread id decides. For the
  // other entry the partner alone is compared.
  const ids = [
    {uuid: '12', id: '2'},
    {uuid: 'null', id: '3'},
  ]
  expect(rows(messagesAfter([...listed, nobody, thread(4, 14)], deleteMessagesSuccess(ids, {})))).toEqual([
    '1 13 (0) from 13',
    '4 14 (0) from 14',
  ])
})

describe('an invitation opens a conversation', () => {
  // Entity 2 matters for the super invitation below: together with `isSuper` it makes
  // `isNotInteract` true.
  const from = new Utilisateur({uuid: 14, entity: 2})
  const item = new ContactRequest({from, threadId: 8, message: 'Bonjour', dateUpdated: '2026-03-01 12:00:00'})
  // The invitation's 12:00 lies between these two times. They are listed oldest first, so the
  // expected order 2, 8, 1 shows that the whole list is sorted and not just the new entry placed.
  const held = [thread(1, sara, {update: '2026-03-01 09:00:00'}), thread(2, leila, {update: '2026-03-01 13:00:00'})]

  test('sorted by its time', () => {
    const {data} = messagesAfter(held, addLaterThreadIntoStore(item))
    expect(data.map(({id}) => id)).toEqual([2, 8, 1])
    expect(data[1]).toMatchObject({subject: 'Bonjour', isRead: false, unreadMessage: 1, isNotReply: true})
  })

  test('from a woman’s super invitation, which waits for an answer', () => {
    // An explicit `isNotReply: false` has to be kept: the default of true is for a missing value.
    const read = {...item, isSuper: true, threadIsRead: true, isNotReply: false}
    const expected = {isSuper: true, isNotInteract: true, isRead: true, unreadMessage: 0, isNotReply: false}
    expect(messagesAfter([], addLaterThreadIntoStore(read)).data).toMatchObject([expected])
  })

  // Leila already has conversation 2, although the invitation names thread 8. Without a thread id
  // there is nothing to open. In both cases the same array comes back.
  test.each([
    ['a partner who has one already', {from: new Utilisateur({uuid: leila})}],
    ['an invitation without a thread', {threadId: undefined}],
  ])('but not for %s', (_, fields) => {
    expect(messagesAfter(held, addLaterThreadIntoStore({...item, ...fields})).data).toBe(held)
  })
})

describe('a virtual date', () => {
  const date: VirtualDate = {id: 5, from: leila, to: 7, thread: 2, status: 'created', timeLeft: 0, cancelBy: 0}
  // Written out again, so it has to agree exactly with the text in `threadList.ts`, including the
  // two spaces after the symbol.
  const subject = '☕  Invitation rendez-vous virtuel'

  test('is proposed by a partner', () => {
    // Leila's conversation is second, has no unread messages and shows a picture. The proposal
    // moves it up, counts 1 and takes over just the uuid of its `options`, so the picture no
    // longer appears as the last message.
    const threads = [thread(1, sara), thread(2, leila, {options: {uuid: 'a', giphy: 'cat'}})]
    const {data, lastVirtualDate} = messagesAfter(threads, xmppVirtualdateSuccess(date, 1))
    expect(data[0]).toMatchObject({subject, isRead: false, unreadMessage: 1, options: {uuid: 'a'}})
    // Still two entries: the conversation was moved, not added a second time.
    expect(data).toHaveLength(2)
    expect(lastVirtualDate).toEqual({id: 5, status: 'created'})
  })

  // The new partner gets the entity opposite to the signed-in member's: 1 gives 2, and 2 gives 1.
  // The text '2' checks that the type of the id doesn't matter.
  test.each([
    [1, 2],
    ['2', 1],
  ])('is proposed to a member of entity %j by a stranger', (entity, expected) => {
    // Neither partner 14 nor thread 8 is listed, so a conversation is built from the name and
    // picture in the proposal and put on top of the other two.
    const proposal = {...date, from: 14, thread: 8, pseudoFrom: 'Nadia', avatarFrom: 'nadia.jpg'}
    const {data} = messagesAfter(listed, xmppVirtualdateSuccess(proposal, entity))
    expect(data).toHaveLength(3)
    expect(data[0]).toMatchObject({id: 8, subject, user: {name: 'Nadia', thumbnail: 'nadia.jpg', entity: expected}})
  })

  test('changes no conversation when it is answered', () => {
    const {data, lastVirtualDate} = messagesAfter(listed, xmppVirtualdateSuccess({...date, status: 'accepted'}, 1))
    // Just a proposal touches the list; an answer is recorded in `lastVirtualDate` alone.
    expect(data).toBe(listed)
    expect(lastVirtualDate).toEqual({id: 5, status: 'accepted'})
  })
})

test('a failed page keeps the list, which is still updated by new messages', () => {
  // The new message comes after the failure to show that the list can still change while the error
  // stays.
  const failed = messagesAfter(listed, getMessagesError('no answer'), sendMessageXmppSuccess(arrived(leila), true))
  expect(failed).toMatchObject({error: 'no answer', isFetching: false})
  expect(rows(failed)).toEqual(['2 12 (2) Salut', '1 13 (0) from 13'])
})

// Leila's count shows whose entry wins: 5 comes from the page, 1 from the stored list. A later
// page, with a start of 20, adds partner 14 but keeps the stored 1. A filtered page wins with its
// 5, and the result is sorted by time: 11:00, Sara's 10:00, then 09:00.
test.each([
  ['a first page replaces the list', 0, '', ['3 14 (0) from 14', '2 12 (5) from 12']],
  ['a later one adds the partners that are new', 20, '', ['1 13 (0) from 13', '2 12 (1) from 12', '3 14 (0) from 14']],
  ['a filtered one takes nobody away', 0, 'unread', ['3 14 (0) from 14', '1 13 (0) from 13', '2 12 (5) from 12']],
])('%s', (_, start, filter, expected) => {
  const messages = [
    thread(3, 14, {update: '2026-03-01 11:00:00'}),
    thread(2, leila, {update: '2026-03-01 09:00:00', unreadMessage: 5}),
  ]
  expect(rows(messagesAfter(listed, getMessagesSuccess({messages}, start, filter)))).toEqual(expected)
})

test('messages from the team are replaced when read, and can be removed', () => {
  const messages = [
    {id: 1, contents: []},
    {id: 2, contents: []},
  ]
  // The id is the text '2' while the stored one is a number, and the message must be found all the
  // same.
  const {serviceMessages} = messagesAfter([], getServiceMessageSuccess(messages), readServiceMessageSuccess({id: '2'}))
  expect(serviceMessages).toEqual([
    {id: 1, contents: []},
    expect.objectContaining({id: 2, readedAt: expect.any(String)}),
  ])
  // The loaded object itself must not change: the read message is a new object in its place.
  expect(messages[1]).not.toHaveProperty('readedAt')
  const left = messagesAfter([], getServiceMessageSuccess(messages), deleteServiceMessageSuccess({id: '2'}))
  expect(left.serviceMessages).toEqual([messages[0]])
})

test('the list is removed at a logout', () => {
  const left = messagesAfter(listed, resetMessages())
  expect(left).toMatchObject({data: [], serviceMessages: [], lastVirtualDate: null})
  expect(left.linkable).toBeUndefined()
  // A logout after the reset gives the very same object, so the emptied state is one shared value
  // and the second action counts as no change.
  expect(messagesAfter(listed, resetMessages(), logoutSuccess())).toBe(left)
})
