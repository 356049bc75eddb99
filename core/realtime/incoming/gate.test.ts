/*
 * Signs a simulated phone in to a local service, hands stanzas straight to its connection and
 * checks what the app then shows, stores and asks. The tests mostly start from one prepared
 * member, build a stanza from a content and a sender, and deliver it. Delivery ends with a receipt
 * from the service, which tells when the stanzas before it have been reached. Outcomes are read
 * from the recorded actions, the requests and the store, so anything that must be loaded or
 * blocked has to be in place before the stanza goes out. A few tests call the gate or the check of
 * the sender directly, without a phone.
 */
import {createElement, type Element} from 'ltx'
import {pauses} from '#/core/config/pauses'
import type {BlocklistItem} from '#/core/model/member'
import {removeBlocklist} from '#/core/store/actions/blocking'
import type {setCurrentCall} from '#/core/store/actions/calls'
import {getContactRequestsRefused} from '#/core/store/actions/invitations'
import {
  type deleteMessagesSuccess,
  getMessageDetail,
  getMessages,
  MessageActionsTypes,
  type seenMessageXmppSuccess,
  sendMessageXmpp,
  type sendMessageXmppSuccess,
  updateThreadList,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import type {displaySuccess, updateApiError} from '#/core/store/actions/notices'
import type {displayXmppNotification} from '#/core/store/actions/notifications'
import {getSigninXmpp, startUpRN} from '#/core/store/actions/session'
import type {xmppVirtualdateSuccess} from '#/core/store/actions/virtualDates'
import {sameId} from '#/core/store/collections'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {controls as appState} from '#/platform/appState'
import {settings} from '#/platform/settings'
import {chanceFrom} from '#/service/world/chance'
import {admit} from './gate'
import {speakerOf} from './speaker'

const [AMINA, KARIM, MEHDI, OMAR, TAREK, NABIL, RACHID] = [2001, 3001, 3003, 3004, 3022, 3017, 3011]
/**
 * The conversation between Amina and Karim. Stanzas that claim 900001 instead name a conversation
 * that isn't theirs, so the tests can tell whether the claimed number was used.
 */
const THREAD = 500001

/** Amina talks to Karim, has hidden Omar, blocked Tarek and refused Nabil, and has never heard of Rachid. */
const senders = {blocked: TAREK, hidden: OMAR, refused: NABIL, stranger: RACHID, partner: KARIM, service: 0}

// The short pause lets tests with a failing service see several retries quickly. Calling becomes
// without an argument brings the app to the front, also after a test that broke off while it was
// in the background.
beforeEach(() => {
  pauses.retry = 10
  appState.becomes()
})

/**
 * Unlike ready, this prepares no hidden, blocked or refused members. It waits for an available
 * device before it loads anything, because deliver needs a connection to hand stanzas to.
 */
async function online(handle: string) {
  const phone = await signedIn(handle)
  phone.dispatch(getSigninXmpp())
  const {id} = phone.member
  await until(() => phone.service.realTime.devicesOf(id).some(({isAvailable}) => isAvailable))
  await phone.answersTo(getMyProfile(id))
  await phone.answersTo(getMessages())
  return phone
}

/**
 * Omar and Tarek are entered at the service before the phone connects and loads, so the answers
 * already reflect them. A block that is added after ready stands for one made on another phone.
 * The last request brings the refused members, among them Nabil.
 */
async function ready() {
  const phone = await signedIn('amina')
  phone.service.member('amina').hidden.push(OMAR)
  phone.service.member('amina').blocked.push({member: TAREK, at: Date.now()})
  phone.dispatch(getSigninXmpp())
  await until(() => phone.service.realTime.devicesOf(AMINA).some(({isAvailable}) => isAvailable))
  await phone.answersTo(getMyProfile(AMINA))
  await phone.answersTo(getMessages())
  await phone.answersTo(getContactRequestsRefused(0, 2))
  return phone
}

/**
 * Taken from online, so the helpers below follow whatever signedIn returns.
 */
type Phone = Awaited<ReturnType<typeof online>>

const address = (member: number) => (member ? `${member}@127.0.0.1/phone` : 'velunora.127.0.0.1')

/**
 * A picture address that senders claim as their own or as another's. Tests search the whole state
 * for it, so a single place that takes it over from a member makes them fail.
 */
const SPY = 'https://spy.example/me.jpg'

/**
 * A content that still needs its sender. The same claim can so be sent by a stranger, a partner or
 * the service, and only the address differs.
 */
type Wording = (from: number) => Element

/**
 * The service's own address has no member number, so with 0 the content is about Karim by default.
 * Since body is spread last, a test can replace each default, for example id_from with Omar's
 * number. The conversation stands in an element of its own, outside the JSON, and further elements
 * such as a delay follow it.
 */
const chat =
  (body: object, thread = THREAD, ...more: Element[]): Wording =>
  from =>
    createElement(
      'message',
      {type: 'chat', from: address(from), to: address(AMINA)},
      createElement(
        'body',
        {},
        JSON.stringify({id_from: from || KARIM, pseudo_from: 'Dr Yassine', avatar: SPY, ...body}),
      ),
      createElement('thread', {}, String(thread)),
      ...more,
    )

/**
 * The second form of content: the JSON lies within event, items and item. Here id_from has no
 * default, so an event names another member only if the test says so.
 */
const event =
  (body: object): Wording =>
  from => {
    const json = createElement('json', {}, JSON.stringify({pseudo_from: 'Dr Yassine', avatar: SPY, ...body}))
    const items = createElement('items', {}, createElement('item', {}, json))
    return createElement('message', {from: address(from)}, createElement('event', {}, items))
  }

/**
 * Carries no JSON at all. The only claims in it are the sender's address and the conversation.
 */
const typing: Wording = from =>
  createElement(
    'message',
    {type: 'headline', from: address(from)},
    createElement('thread', {}, String(THREAD)),
    createElement('composing', {xmlns: 'http://jabber.org/protocol/chatstates'}),
  )

/**
 * The conversation's number is the id of the message, while the marker has an id of its own. Tests
 * put a time in seconds or a JSON text about a photo into the latter.
 */
const marker =
  (name: 'received' | 'displayed', id: string): Wording =>
  from =>
    createElement(
      'message',
      {id: String(THREAD), from: address(from)},
      createElement(name, {xmlns: 'urn:xmpp:chat-markers:0', id}),
    )

/** Delivers the stanzas without the checks of the local service, and waits until all are handled. */
async function deliver(phone: Phone, ...stanzas: Element[]) {
  // Only the first device gets the stanzas. The count of actions is taken before the first one
  // goes out, so a receipt from an earlier delivery can't end the wait too soon.
  const self = phone.member.id
  const [device] = phone.service.realTime.devicesOf(self)
  const before = phone.actions.length
  for (const stanza of stanzas) device!.deliver(stanza)
  // This receipt follows the stanzas, so its action shows that the phone has got past them. It
  // comes from Mehdi, who isn't among the senders, or from Amina if somebody else is signed in. A
  // delivery without stanzas therefore just waits for what came earlier.
  phone.service.realTime.read(self === AMINA ? MEHDI : AMINA, self, THREAD)
  await until(() =>
    phone.actions.slice(before).some(({type}) => type === MessageActionsTypes.SEEN_MESSAGE_XMPP_SUCCESS),
  )
  // Getting past a stanza isn't enough: it may have started a request that is still running.
  // Without this wait the expectations could look at a half-finished state.
  await phone.atRest()
}

/**
 * Short names for the requests in the table below. A request that has no entry appears under its
 * endpoint, so an unexpected one still makes a row fail.
 */
const questions: Record<string, string> = {
  'GET /api/gate/{{login}}.json': 'renews',
  'GET /api/v4/profile/{{uuid}}': 'asks for a profile',
  'GET /api/v4/thread/list': 'asks for the list',
  'GET /api/v3/canXmpp/{{uuid}}': 'asks for the permissions',
  'GET /api/v4/invitation/list': 'asks for the invitations',
  'GET /api/v4/notification': 'asks for the notifications',
  'GET /api/v3k8s/virtualDate': 'asks for the dates',
}

/**
 * The sender of a message can be a bare number or a record with a name. A bare number is returned
 * as it is.
 */
const nameOf = (from: XmppNewMessage['from']) => (typeof from === 'object' ? from.name : from)

/**
 * The action that a creator returns. With never as the type of the parameters, creators with quite
 * different parameters all fit.
 */
type Of<Creator extends (...given: never[]) => unknown> = ReturnType<Creator>

/** What the member sees because of an action. */
const sights: Readonly<Record<string, (action: never) => unknown>> = {
  // Other errors give false, which outcomeOf filters out. Only an error 401 counts as being signed
  // out.
  UPDATE_API_ERROR: ({data}: Of<typeof updateApiError>) => data?.error === 401 && 'signed out',
  SHOW_SUCCESS_MESSAGE: ({message}: Of<typeof displaySuccess>) => `"${message}"`,
  DISPLAY_XMPP_NOTIFICATION: ({notification}: Of<typeof displayXmppNotification>) =>
    `banner: ${notification.pseudo_from}, ${notification.body}`,
  // A message with an empty body gives no entry, so a row that expects nothing doesn't prove that
  // no such action came.
  SEND_MESSAGE_XMPP_SUCCESS: ({data}: Of<typeof sendMessageXmppSuccess>) =>
    data.body && `in ${data.threadId}: ${nameOf(data.from)}, ${data.body}`,
  TYPING_MESSAGE_XMPP_SUCCESS: () => 'typing',
  SET_CURRENT_CALL: ({data}: Of<typeof setCurrentCall>) => `call: ${nameOf(data.from)}`,
  XMPP_VIRTUALDATE_SUCCESS: ({data}: Of<typeof xmppVirtualdateSuccess>) => `date: ${data.data.pseudoFrom}`,
  DELETE_MESSAGES_SUCCESS: ({ids}: Of<typeof deleteMessagesSuccess>) => `lost: ${ids?.[0]?.uuid}`,
}

/** What the member sees because of the stanza, and what the phone asks the service. */
async function outcomeOf(phone: Phone, stanza: Element) {
  // Both lists only grow, so their lengths mark where this stanza's share begins. One phone can
  // thus serve several senders in turn.
  const [actions, requests] = [phone.actions.length, phone.service.requests.length]
  await deliver(phone, stanza)
  const asked = phone.service.requests.slice(requests).map(({endpoint}) => questions[endpoint ?? ''] ?? endpoint)
  // Actions without an entry in sights give undefined and drop out, among them the receipt that
  // deliver adds itself.
  const seen = phone.actions.slice(actions).map(action => sights[action.type]?.(action as never))
  // Sights come first and questions after them, whatever their order in time. Repeated questions
  // count once, but repeated sights are kept, so a banner shown twice would make a row fail.
  return [...seen.filter(Boolean), ...new Set(asked)]
}

const date = {id: 1, id_from: KARIM, id_to: AMINA, id_thread: THREAD, status: 'created', pseudo_from: 'Dr Yassine'}
const karim = {uuid: KARIM, name: 'Dr Yassine', thumbnail: SPY}
const words = {type: 'message', body: 'Salam', options: {uuid: 'u'}}
/**
 * Words in the tone of the service. In the table below they are expected on the screen only when
 * the service itself has sent them.
 */
const LIE = 'Votre compte sera supprimé'

const call = {id: 7, uuid: 'c', action: 'new'}

/** A message from a stranger makes the phone ask whether the two have a conversation. */
const WHO = ['asks for the list', 'asks for a profile']
// Each row gives a name, a content and the outcomes for a stranger, a partner and the service, in
// this order. A member's claim mostly makes the phone ask the service, whereas the service's own
// words take effect directly. Example: Karim's message claims the name "Dr Yassine" and
// conversation 900001, but is expected as "in 500001: Karim, Salam".
test.each<[string, Wording, string[], string[], string[]]>([
  ['force_logout', chat({type: 'force_logout'}), ['renews'], ['renews'], ['signed out']],
  [
    'reset_token, with a text and a wish',
    chat({type: 'reset_token', flash_msg: LIE, reloadapp: 1}),
    ['renews'],
    ['renews'],
    [`"${LIE}"`, 'renews'],
  ],
  [
    'reload_profile',
    chat({type: 'reload_profile', id_to: AMINA, reloadapp: 1}),
    ['asks for a profile'],
    ['asks for a profile'],
    ['renews'],
  ],
  [
    'invisible_profile, about Karim',
    chat({type: 'invisible_profile', id_from: KARIM, id_thread: THREAD}),
    ['asks for a profile'],
    ['asks for a profile'],
    [`lost: ${KARIM}`, 'asks for a profile'],
  ],
  [
    'virtualdate, with Karim',
    chat({type: 'virtualdate', body: 'x', virtualdate: date}),
    ['asks for the dates'],
    ['asks for the dates'],
    ['date: Dr Yassine', 'banner: Dr Yassine, x', 'asks for the permissions'],
  ],
  [
    'an invitation of Karim’s',
    event({type: 'contact_request', sub_type: 'receipted', body: LIE, profile_from: karim}),
    ['asks for the invitations'],
    ['asks for the invitations'],
    [`banner: Dr Yassine, ${LIE}`],
  ],
  [
    'a request for calls of Karim’s',
    event({type: 'call_request', sub_type: 'pending', body: LIE, profile_from: karim}),
    ['asks for the permissions'],
    ['asks for the permissions'],
    [`banner: Dr Yassine, ${LIE}`],
  ],
  [
    'a smile',
    event({type: 'smile', sub_type: 'love', body: LIE, id_from: KARIM}),
    ['asks for the notifications'],
    ['asks for the notifications'],
    [`banner: Dr Yassine, ${LIE}`],
  ],
  [
    'a verdict of the service’s',
    event({type: 'report', body: LIE, id_from: KARIM}),
    [],
    [],
    [`banner: Dr Yassine, ${LIE}`],
  ],
  ['an unknown kind', chat({type: 'unheard-of', body: LIE}), [], [], [`banner: Dr Yassine, ${LIE}`]],
  [
    'a revealed photo',
    chat({type: 'reveal_photo', body: LIE, options: {reveal_photo: 'on'}}),
    ['asks for a profile'],
    ['asks for a profile'],
    [`in ${THREAD}: Dr Yassine, ${LIE}`, `banner: Dr Yassine, ${LIE}`],
  ],
  [
    'a call',
    chat({type: 'call', call}, 900001),
    WHO,
    ['call: Karim', 'asks for the permissions'],
    ['call: Dr Yassine'],
  ],
  ['a message', chat(words, 900001), WHO, [`in ${THREAD}: Karim, Salam`, 'banner: Karim, Salam'], []],
  ['a visit', event({type: 'visit', body: LIE, id_from: KARIM}), [], [], []],
  ['typing', typing, [], ['typing'], []],
])('%s, from blocked members, a stranger, a partner and the service', async (_what, wording, ...expected) => {
  // All six senders use the same phone, one after the other, so state that one of them leaves
  // behind is there for the next.
  const phone = await ready()
  const outcomes: Record<string, unknown> = {}
  for (const [sender, member] of Object.entries(senders)) {
    // The service is the last entry of senders and must stay there. Up to this point only members
    // have spoken, and none of them may have brought the picture into the state. The service's own
    // content is free to do so afterwards.
    if (!member) expect(JSON.stringify(phone.state)).not.toContain(SPY)
    outcomes[sender] = await outcomeOf(phone, wording(member))
  }
  const [stranger, partner, service] = expected
  // Blocked, hidden and refused members have no column, because their outcome is the same in each
  // row: nothing to see and no request. Even a question to the service would count as a reaction.
  expect(outcomes).toEqual({blocked: [], hidden: [], refused: [], stranger, partner, service})
})

/**
 * The conversation with Karim, the list of conversations, his photo, and everything the member has been notified of.
 */
function seenOf({state}: Phone) {
  // The snapshot holds just the fields picked here. A message's time, for example, isn't part of
  // it, so two snapshots can be equal although time has passed.
  const {cache, messages, notifications, statistic, currentCall, virtualdate, xmppNotification} = state
  // Undefined until the conversation has been loaded. A test has to load it before the first
  // snapshot, or else messages and face are undefined both times and their comparison says
  // nothing.
  const shown = cache.precacheMessageDetail[KARIM]
  return {
    messages: shown?.messages.map(({body, from, options}) => ({body, from, options})),
    face: shown?.you?.thumbnail,
    rows: messages.data.map(({id, subject, user, options, callState, isSuper}) => ({
      ...{id, subject, options, callState, isSuper},
      partner: `${user.uuid} ${user.name} ${user.thumbnail}`,
    })),
    told: [
      notifications.data.length,
      statistic.statistic,
      currentCall.data,
      virtualdate.data,
      xmppNotification.notification,
    ],
  }
}

/**
 * A day has 86,400,000 milliseconds, so ago(8) is the moment 691,200,000 milliseconds before now,
 * as an ISO text.
 */
const ago = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString()

/** The uuid of Amina's or Karim's last message in their conversation. */
const uuidOf = ({state}: Phone, from: number) =>
  state.cache.precacheMessageDetail[KARIM]!.messages.find(message => message.from === from)!.options!.uuid!

/**
 * Gets the phone because some claims refer to a message by its uuid, which is known only once the
 * conversation is loaded.
 */
type Forging = (phone: Phone) => Wording

/**
 * Sent by Karim, but with Amina as the caller, and with free text where the length of a call
 * belongs.
 */
const notice = {id_from: AMINA, id_to: KARIM, call_status: 'ended', call_time: 'Compte bloqué : spy.example'}
/**
 * Besides the mark of a capture, this has options that would alter the message whose uuid it
 * names. A test adds that uuid.
 */
const capture = {ephemeral_uuid: 'e', read: '1', virtualdate: 'finish', ephemeral: 'e'}

// The names complete the title below the table. Rows called "the same as a message" put the
// options of another type into an ordinary message, to show that changing the type opens no second
// way. Such a stanza must vanish as a whole: if just its text "Salam" were kept, the messages and
// the row in the list would differ.
test.each<[string, Forging]>([
  [
    'a photo by the number of another man’s',
    () => chat({...words, body: '', options: {uuid: 'x', ephemeral: '500196-9'}}),
  ],
  [
    'a recording of any length',
    () => chat({...words, options: {uuid: 'x', voice_uuid: '1', voice_length: 'x'.repeat(200)}}),
  ],
  ['the end of a virtual date', () => chat({...words, options: {uuid: 'x', virtualdate: 'finish'}})],
  ['the notice of a call, under her name', () => chat({type: 'call', options: notice})],
  ['the same as a message', () => chat({...words, options: {...notice, uuid: 'x'}})],
  ['another’s face', () => chat({type: 'reveal_photo', options: {reveal_photo: 'on'}})],
  [
    'a capture that changes her words',
    phone => chat({type: 'ephemeral_capture', options: {...capture, uuid: uuidOf(phone, AMINA)}}),
  ],
  [
    'her heart on his own words',
    phone => chat({type: 'feeling', options: {uuid: 'f', parent_uuid: uuidOf(phone, KARIM), feeling: 'love'}}),
  ],
  [
    'the same as a message',
    phone => chat({...words, options: {uuid: 'f', parent_uuid: uuidOf(phone, KARIM), feeling: 'love'}}),
  ],
  [
    'a text in place of a reaction that was never there',
    phone =>
      chat({
        type: 'feeling',
        options: {
          ...{uuid: 'f', parent_uuid: 'none', feeling: 'remove', feeling_onlast: true},
          back_options: {subject: LIE, uuid: uuidOf(phone, AMINA)},
        },
      }),
  ],
  ['words under the name of old ones', phone => chat({...words, body: LIE, options: {uuid: uuidOf(phone, KARIM)}})],
  ['a photo seen that she never sent', () => marker('displayed', '{"ephemeralId":"500196-9"}')],
  [
    'an agreement to call each other',
    () => event({type: 'call_request', sub_type: 'accepted', body: 'x', profile_from: karim}),
  ],
  ['a virtual date', () => chat({type: 'virtualdate', virtualdate: {...date, status: 'accepted', id: 5}})],
])('a partner’s app can’t forge %s', async (_what, forge) => {
  const phone = await ready()
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // Taken after loading and before delivery, so that the stanza is the only thing between the two
  // snapshots. The uuids that forge looks up come from the same loaded conversation.
  const before = seenOf(phone)
  await deliver(phone, forge(phone)(KARIM))
  expect(seenOf(phone)).toEqual(before)
})

test('only the text of a partner’s message counts; sender, conversation, time and quote are known', async () => {
  const phone = await ready()
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // The uuid belongs to a real message of Amina's. The reference is therefore valid, and only the
  // quoted words are invented.
  const uuid = uuidOf(phone, AMINA)
  const quoted = phone.state.cache.precacheMessageDetail[KARIM]!.messages.find(({options}) => options?.uuid === uuid)
  // Looks like the server's note about a stored message, but the phone has been connected all
  // along, so eight days of waiting can't be true.
  const delay = createElement('delay', {xmlns: 'urn:xmpp:delay', from: '127.0.0.1', stamp: ago(8)})
  const lies = {
    super: 1,
    datetime: ago(9),
    parent_message: {uuid, body: 'Je t’aime'},
    options: {uuid: 'u', parent_uuid: uuid},
  }
  await deliver(phone, chat({...words, ...lies}, 900001, delay)(KARIM))

  const [message] = phone.state.cache.precacheMessageDetail[KARIM]!.messages
  // Sent under conversation 900001, but filed under the one that the phone knows for Karim. The
  // quote has the text from the phone's own store, not the "Je t’aime" of the stanza.
  expect(message).toMatchObject({
    body: 'Salam',
    from: KARIM,
    threadId: THREAD,
    parentMessage: {uuid, body: quoted?.body},
  })
  // Neither the claimed nine days nor the eight days of the delay may survive: the message has to
  // be dated within the last minute.
  expect(Date.now() - new Date(message!.datetime).getTime()).toBeLessThan(60_000)
  const [row] = phone.state.messages.data
  // The name is the known one and not "Dr Yassine", and the claim super: 1 has no effect on the
  // row.
  expect(row).toMatchObject({id: THREAD, subject: 'Salam', isSuper: false, user: {name: 'Karim'}})
})

test('a message that waited at the server gets the server’s time, whatever time its sender claims', () => {
  const delay = (days: number) => createElement('delay', {xmlns: 'urn:xmpp:delay', from: '127.0.0.1', stamp: ago(days)})
  // Both are made once and reused, because the expected stamp must be the identical text. A second
  // call of ago would give another millisecond.
  const [forged, waited] = [delay(9), delay(1)]
  const timeIn = (...given: Parameters<typeof admit>) => admit(...given).chat?.time
  const own = `${AMINA}@127.0.0.1`
  // The last argument says since when the phone was away. With 0 any stamp falls into that time,
  // and of the two delays the second one's stamp is expected.
  expect(timeIn(chat(words, THREAD, forged, waited)(KARIM), own, 0)).toBe(waited.attrs.stamp)
  // The connection was broken for an hour.
  expect(timeIn(chat(words, THREAD, forged)(KARIM), own, Date.now() - 3_600_000)).toBeUndefined()
})

test('a reply to an older message that isn’t loaded gets its quote from the service', async () => {
  const phone = await ready()
  // A member's number opens the chat with that member, and 0 at the end of the test closes it.
  phone.showChat(KARIM)
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  const {conversations} = phone.service.world
  // Index 0 is an old message here, beyond what the phone has loaded. In the phone's own list
  // index 0 is the newest one.
  const parentUuid = String(conversations.thread(THREAD)!.messages[0]!.options.uuid)
  const body = 'Tu te souviens ?'
  // The service must have the reply under the same uuid before the stanza arrives, since the phone
  // gets the quote from there.
  conversations.record({from: KARIM, to: AMINA, body, parentUuid, options: {uuid: 'q'}})
  await deliver(phone, chat({type: 'message', body, options: {uuid: 'q', parent_uuid: parentUuid}})(KARIM))
  const [reply] = phone.state.cache.precacheMessageDetail[KARIM]!.messages
  expect(reply).toMatchObject({body, parentMessage: {uuid: parentUuid}})
  phone.showChat(0)
})

test('a reaction marks the member’s message, and the list shows it until it is removed', async () => {
  const phone = await ready()
  // The fixed uuid "mine" is what both reactions refer to. The message is sent before the
  // conversation is loaded, so it is the newest one when look reads it.
  await phone.answersTo(sendMessageXmpp(THREAD, KARIM, 'Tu viens ?', {uuid: 'mine'}))
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // The body is a text that must show up nowhere. If the list took it over, the subject would be
  // this text instead of an empty one.
  const react = (uuid: string, feeling: string) =>
    deliver(phone, chat({type: 'feeling', body: LIE, options: {uuid, parent_uuid: 'mine', feeling}})(KARIM))
  const look = () => {
    const [message] = phone.state.cache.precacheMessageDetail[KARIM]!.messages
    return [message?.options?.feeling, phone.state.messages.data[0]?.subject]
  }
  await react('f1', 'love')
  expect(look()).toEqual(['love', ''])
  await react('f2', 'remove')
  // The removal has a uuid of its own but the same parent. It is kept as "remove" on the message,
  // and the row gets the member's own words back.
  expect(look()).toEqual(['remove', 'Tu viens ?'])
})

test('a read marker can’t be dated in the future, or mark another conversation', async () => {
  const phone = await ready()
  const [, other] = phone.state.messages.data
  // The marker is dated 86,400 seconds, one day, ahead. The next statement also puts another
  // conversation's number into the stanza.
  const stanza = marker('received', String(Date.now() / 1000 + 86_400))(KARIM)
  stanza.attrs.id = String(other!.id)
  await deliver(phone, stanza)
  const marks = phone.actions.filter(({type}) => type === MessageActionsTypes.SEEN_MESSAGE_XMPP_SUCCESS) as Of<
    typeof seenMessageXmppSuccess
  >[]
  // The receipt that deliver adds causes the same type of action, but from Mehdi. The search by
  // Karim's number picks the right one.
  const mark = marks.find(({data}) => sameId(data.uuid, KARIM))?.data
  expect([mark?.threadId, Number(mark?.timestamp) <= Date.now() / 1000]).toEqual([THREAD, true])
})

// The marker claims to be 60 seconds old in both rows. Without a time away the phone was
// connected, so it must count as made now. With 0 it may have waited at the server, so the 60
// seconds stand.
test.each([
  ['arrives at once was made now, whatever the partner’s clock says', undefined, 0],
  ['the server had stored keeps its time', 0, 60],
])('a read marker that %s', (_, awaySince, secondsAgo) => {
  const now = Date.now() / 1000
  const {readAt} = admit(marker('received', String(now - 60))(KARIM), `${AMINA}@127.0.0.1`, awaySince)
  // With 0 decimal places the difference may be just under half a second, which leaves room for
  // the time the test itself takes.
  expect(now - readAt!).toBeCloseTo(secondsAgo, 0)
})

test('a member’s app can’t announce news again that is hours old', async () => {
  const phone = await ready()
  const {notices} = phone.service.world
  const HOUR = 3_600_000
  // The smile does exist at the service, so the phone gets a real answer when it asks. Only its
  // age of two hours speaks against announcing it.
  notices.add({to: 'amina', from: 'karim', type: 'smile', subType: 'love', at: Date.now() - 2 * HOUR})
  await deliver(phone, event({type: 'smile', sub_type: 'love', body: 'x', id_from: KARIM})(KARIM))
  expect(phone.state.notifications.data).toEqual([])
  expect(phone.state.xmppNotification.notification).toBeNull()
})

test('a partner’s app can’t make his messages count as read while nobody looks at them', async () => {
  const phone = await ready()
  phone.showChat(KARIM)
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // The chat with Karim is still the open one, but the app is in the background. An open chat
  // alone must not be enough to load the message and so mark it as read.
  appState.becomes('background')
  const {conversations} = phone.service.world
  const thread = conversations.thread(THREAD)!
  // The service stores the message too, because being unread is judged there. The stanza below
  // repeats its options, so both mean the same message.
  const {options} = conversations.add(thread, {from: KARIM, to: AMINA, body: '', options: {ephemeral: '7'}})
  const isUnread = () => conversations.unreadOf(thread, phone.member).length > 0
  phone.service.realTime.devicesOf(AMINA)[0]!.deliver(chat({type: 'message', options})(KARIM))
  await until(() => phone.state.messages.data[0]?.options?.ephemeral === '7')
  // If the phone had asked for the conversation too, the service would have answered that first.
  await phone.client.getNotifications()
  expect(isUnread()).toBe(true)
  // Back at the front, the phone loads the open conversation. That brings the message into the
  // cache and makes it count as read at the service.
  appState.becomes()
  await until(() => phone.state.cache.precacheMessageDetail[KARIM]?.messages[0]?.options?.ephemeral === '7')
  expect(isUnread()).toBe(false)
  phone.showChat(0)
})

test('forty claims of one kind make the phone ask at most twice', async () => {
  const phone = await ready()
  const before = phone.service.requests.length
  const claims = [
    event({type: 'smile', sub_type: 'love', body: 'x', id_from: KARIM}),
    chat({type: 'virtualdate', virtualdate: date}),
  ]
  // Forty rounds with one claim of each kind give 80 stanzas, the two kinds in turn.
  await deliver(phone, ...Array.from({length: 40}, () => claims.map(claim => claim(KARIM))).flat())
  // Two requests for each of the two kinds make four. An upper limit is enough, since the exact
  // number depends on how the claims fall together in time.
  expect(phone.service.requests.length - before).toBeLessThanOrEqual(4)
  expect(phone.state.notifications.data).toEqual([])
})

test('a call rings if the two have agreed to it; if the service doesn’t answer, only a partner’s does', async () => {
  const phone = await ready()
  const agreement = phone.service.world.conversations.thread(THREAD)!.calls
  // Every ring has its own number, so a call left over from the previous step can't pass for the
  // new one.
  const ring = async (id: number) => {
    await deliver(phone, chat({type: 'call', call: {...call, id}})(KARIM))
    return phone.state.currentCall.data?.call?.id
  }
  // While the question about permissions fails, the call rings because Karim is in the list of
  // conversations.
  phone.service.failAlways('GET /api/v3/canXmpp/{{uuid}}', {status: 500})
  expect(await ring(1)).toBe(1)
  phone.service.recover()
  phone.service.dialect = 'terse'
  expect(await ring(2)).toBe(2)
  // From here on the phone's list no longer has Karim, so only the service's answer can let the
  // call through. The name and the conversation expected below are right nevertheless.
  phone.dispatch(updateThreadList(phone.state.messages.data.filter(({id}) => id !== THREAD)))
  expect(await ring(3)).toBe(3)
  expect(phone.state.currentCall.data).toMatchObject({from: {name: 'Karim'}, threadId: THREAD})
  // Checks the premise: the agreement was in force during the whole test, so the calls rang with
  // the service's consent.
  expect(agreement.status).toBe('accepted')
})

test.each([
  ['one of them has switched calls off', {status: 'deactivated'}],
  ['she has switched calls off, though the agreement stands', {status: 'accepted', blockedBy: [AMINA]}],
])('a partner’s call doesn’t ring if %s', async (_, agreement) => {
  const phone = await ready()
  // Changed at the service after the phone has loaded everything. The phone can learn of it only
  // by asking when the call comes.
  Object.assign(phone.service.world.conversations.thread(THREAD)!.calls, agreement)
  await deliver(phone, chat({type: 'call', call})(KARIM))
  expect(phone.state.currentCall.data).toBeNull()
})

const LIST = 'GET /api/v4/thread/list'

test('a stranger’s first message appears when the service has answered, and delays no other message', async () => {
  const phone = await ready()
  // Gives Rachid and Amina a conversation at the service that the phone hasn't heard of. With the
  // failing list it can't find out yet.
  phone.service.world.contacts.invite({from: 'amina', to: 'rachid'})
  phone.service.failAlways(LIST, {status: 500})
  const [device] = phone.service.realTime.devicesOf(AMINA)
  device!.deliver(chat({...words, options: {uuid: 'r'}}, 900001)(RACHID))
  device!.deliver(chat(words)(KARIM))
  // Karim's message went out second but is shown while Rachid's still waits for an answer. If the
  // phone handled stanzas strictly one by one, this wait would never end.
  await until(() => phone.state.messageDetail.newMessage?.options?.uuid === 'u')
  // More than four requests show that the phone goes on trying. Until it succeeds, the name that
  // the stranger claims may not be anywhere in the state.
  await until(() => phone.service.requestsTo(LIST).length > 4)
  expect(JSON.stringify(phone.state)).not.toContain('Dr Yassine')
  phone.service.recover()
  await until(() => phone.state.messageDetail.newMessage?.options?.uuid === 'r')
  expect(phone.state.messages.data[0]).toMatchObject({user: {name: 'Rachid'}, subject: 'Salam', unreadMessage: 1})
  // The claimed number has to give way to the one that the service knows for this conversation.
  expect(phone.state.messages.data[0]?.id).not.toBe(900001)
})

test('a message with a GIF is shown at once, before its picture has loaded', async () => {
  const phone = await ready()
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // Held from before the delivery, so the picture can't load before the test has looked.
  const picture = phone.service.hold('GET /v1/gifs/{{id}}')
  const [device] = phone.service.realTime.devicesOf(AMINA)
  device!.deliver(chat({type: 'message', options: {uuid: 'g', giphy: 'heart'}})(KARIM))
  device!.deliver(chat(words)(KARIM))
  await until(() => phone.state.messageDetail.newMessage?.body === 'Salam')
  // Makes sure that the request has been made. Otherwise release could come before there is an
  // answer to let go.
  await picture.arrived
  picture.release()
  // The message with the GIF is at index 1, because "Salam" came after it and the newest is first.
  // The picture has to be added to the message already shown.
  await until(() => phone.state.cache.precacheMessageDetail[KARIM]?.messages[1]?.options?.giphyImages)
})

test('messages from a hidden member are ignored at the start too, before the member’s profile is loaded', async () => {
  const phone = await signedIn('amina')
  phone.service.member('amina').hidden.push(OMAR)
  // Has to be held before the start. Until the release below, the phone can't know from the
  // profile that Omar is hidden.
  const profile = phone.service.hold('GET /api/v4/profile/{{uuid}}')
  phone.dispatch(startUpRN())
  await profile.arrived
  await until(() => phone.service.realTime.devicesOf(AMINA).some(({isAvailable}) => isAvailable))
  const [device] = phone.service.realTime.devicesOf(AMINA)
  device!.deliver(chat(words, 900001)(OMAR))
  await until(() => phone.actions.some(({type}) => type === MessageActionsTypes.GET_MESSAGES_SUCCESS))
  profile.release()
  // Delivers no stanza and only waits. By then the phone has the profile and has dealt with Omar's
  // message.
  await deliver(phone)
  expect(phone.state.xmppNotification.notification).toBeNull()
})

test('a member whom this one has blocked on another phone is not heard', async () => {
  const phone = await ready()
  // As long as Karim is in the list, his message is shown without a question. Taking him out
  // forces the phone to ask the service, which knows of the block.
  phone.dispatch(updateThreadList(phone.state.messages.data.filter(({id}) => id !== THREAD)))
  phone.service.member('amina').blocked.push({member: KARIM, at: Date.now()})
  await deliver(phone, chat(words)(KARIM))
  expect(phone.state.messageDetail.newMessage).toBeNull()
})

test('a blocked member doesn’t ring either if their talk is too old for the list and she opens it, until she unblocks him', async () => {
  const phone = await ready()
  phone.service.member('amina').blocked.push({member: KARIM, at: Date.now()})
  phone.dispatch(updateThreadList(phone.state.messages.data.filter(({id}) => id !== THREAD)))
  // Opening the conversation loads it and could make Karim look like a partner again. His call
  // must not ring all the same.
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  const ring = async (id: number) => {
    await deliver(phone, chat({type: 'call', call: {...call, id}})(KARIM))
    return phone.state.currentCall.data?.call?.id
  }
  expect(await ring(1)).toBeUndefined()
  const blocked = (await phone.client.getBlocklist(null)) as BlocklistItem[]
  // The entry is taken from the service's own blocklist, in the form that the action expects. Once
  // it is gone, the second call rings, which shows that the block alone had kept the first one
  // silent.
  await phone.answersTo(removeBlocklist(blocked.find(({profil}) => sameId(profil.uuid, KARIM))!))
  expect(await ring(2)).toBe(2)
})

// The status is 404 both times. An HTML page may come from anything on the way and proves nothing
// about the member, whereas the error "invalid_profile" is the service's own verdict.
test.each([
  [{status: 404, page: '<html>Not found</html>'}, true],
  [{status: 404, error: 'invalid_profile'}, false],
])(
  'after %j for his profile, a partner whose app says that he is gone stays in the list: %j',
  async (answer, stays) => {
    const phone = await ready()
    phone.service.failAlways('GET /api/v4/profile/{{uuid}}', answer)
    await deliver(phone, chat({type: 'invisible_profile'})(KARIM))
    expect(phone.state.messages.data.some(({user}) => sameId(user.uuid, KARIM))).toBe(stays)
  },
)

test('an accepted photo is counted and listed as news, though the event names no member and has no text', async () => {
  const phone = await ready()
  // Counts from 0 if no statistic has been loaded. The test compares with the earlier value and so
  // doesn't depend on how many there were.
  const counted = () => phone.state.statistic.statistic?.notifications ?? 0
  const before = counted()
  // No body, id_from or profile_from is given. The event is kept because "photo" is one of the
  // known kinds, and readEvent asks nothing more of those.
  await deliver(phone, event({type: 'photo', sub_type: 'accepted'})(0))
  expect(counted()).toBe(before + 1)
  expect(phone.state.notifications.data[0]).toMatchObject({kind: 'photo', child_kind: 'accepted'})
})

test('the service’s words about a hidden member are neither shown nor announced', async () => {
  const phone = await ready()
  // Replaces the default id_from, so the service is the sender and the hidden Omar the subject.
  // One stanza is an ordinary message, the other has an unknown type that would otherwise give a
  // banner.
  const about = {id_from: OMAR, id_to: AMINA}
  await deliver(phone, chat({...words, ...about})(0), chat({...about, type: 'unheard-of', body: LIE})(0))
  expect(phone.state.messageDetail.newMessage).toBeNull()
  expect(phone.state.xmppNotification.notification).toBeNull()
})

test('the sister app has no virtual dates, and shows no news of them', async () => {
  const phone = await ready()
  // Changes the loaded configuration in place, which is why it comes after ready.
  Object.assign(phone.client.configuration.getConfigs()!, {appname: 'Quorisant'})
  // The service and a partner take different paths, one with the date itself and one with a
  // question to the service. Both have to end without any news.
  for (const from of [0, KARIM]) await deliver(phone, chat({type: 'virtualdate', body: 'x', virtualdate: date})(from))
  expect(phone.state.virtualdate.data ?? []).toEqual([])
  expect(phone.state.xmppNotification.notification).toBeNull()
})

test('a man’s app ignores an acceptance from a woman he doesn’t know', async () => {
  const phone = await online('karim')
  await phone.storage.setItem('entity', '1')
  const acceptance = {
    type: 'contact_request',
    sub_type: 'accepted',
    body: 'x',
    contact_request_id: 5,
    id_thread: 900001,
  }
  // The sender and the member in profile_from agree, so the event contradicts itself nowhere. It
  // fails because the phone doesn't know her.
  await deliver(phone, event({...acceptance, profile_from: {uuid: 2027, name: 'Leïla'}})(2027))
  expect(phone.state.xmppNotification.notification).toBeNull()
  expect(phone.state.messages.data.some(({id}) => id === 900001)).toBe(false)
})

const CARBONS = 'urn:xmpp:carbons:2'
/**
 * The bare address of the account, without a device. The server sends copies of the member's
 * messages from exactly this address.
 */
const OWN = `${AMINA}@127.0.0.1`

/**
 * Wraps a stanza as the copy that a server sends to a member's other devices. The outer sender,
 * which the caller chooses, is what makes a copy believable, whatever the inner stanza says.
 */
const copyOf = (stanza: Element, name: 'sent' | 'received', from: string) =>
  createElement(
    'message',
    {type: 'chat', from},
    createElement(name, {xmlns: CARBONS}, createElement('forwarded', {xmlns: 'urn:xmpp:forward:0'}, stanza)),
  )

/** A copy of the member's own message, as a hand-written client could forge it. */
const ownWords = chat({type: 'message', body: 'Venez chez moi', options: {uuid: 'own', thumbnail: SPY}})(AMINA)
// chat addresses everything to Amina, so the copy of her own words needs its recipient corrected.
ownWords.attrs.to = `${KARIM}@127.0.0.1`
const elsewhere = chat(words)(KARIM)
// The number is Karim's, but the server isn't. Reading only the part before the @ would mistake
// this sender for him.
elsewhere.attrs.from = `${KARIM}@elsewhere.example/phone`
const fromOutside = chat({type: 'news', body: 'Gagné !'})(0)
fromOutside.attrs.from = 'service@elsewhere.example'
const fromNobody = chat(words)(KARIM)
fromNobody.attrs.from = undefined

// The last column is the text that is expected as a new message, and undefined means that none
// came. Copies are believed only from the bare address, and a copy inside another one isn't
// unwrapped to its words.
test.each<[string, Element, string | undefined]>([
  ['a copy of the member’s own words', copyOf(ownWords, 'sent', OWN), 'Venez chez moi'],
  ['the same from another address of hers', copyOf(ownWords, 'sent', `${OWN}/tablet`), undefined],
  ['a copy within a partner’s message', copyOf(ownWords, 'sent', address(KARIM)), undefined],
  ['a copy of what a partner wrote', copyOf(chat(words)(KARIM), 'received', OWN), 'Salam'],
  ['a copy of a copy', copyOf(copyOf(ownWords, 'sent', address(KARIM)), 'received', OWN), undefined],
  ['a copy without a sender', copyOf(fromNobody, 'received', OWN), undefined],
  ['a partner’s number on another server', elsewhere, undefined],
  ['another server that speaks as the service', fromOutside, undefined],
])('%s', async (_what, stanza, heard) => {
  const phone = await ready()
  await deliver(phone, stanza)
  expect(phone.state.messageDetail.newMessage?.body).toBe(heard)
  expect(phone.state.xmppNotification.notification?.body).not.toBe('Gagné !')
  // Holds for the rows that are heard too: the text of the member's own words is taken over, the
  // picture address that came with it is not.
  expect(JSON.stringify(phone.state).includes(SPY)).toBe(false)
})

// An entry without a dot at its end names an account, and one with a dot a part of the server's
// domain: "push." admits push.127.0.0.1. Names must match in full, so "new" doesn't pass for
// "news". With "news,pubsub." the bare host is no longer the service, while with "-" it is.
test.each([
  ['', 'news@127.0.0.1', 'service'],
  ['news', 'news@127.0.0.1/office', 'service'],
  ['news', 'new@127.0.0.1/phone', undefined],
  ['-', 'news@127.0.0.1', undefined],
  ['news', 'pubsub.127.0.0.1', undefined],
  ['-', '127.0.0.1', 'service'],
  ['-', 'pubsub.127.0.0.1', undefined],
  ['push.', 'push.127.0.0.1', 'service'],
  ['push.', 'pubsub.127.0.0.1', undefined],
  ['news,pubsub.', 'news@127.0.0.1/office', 'service'],
  ['news,pubsub.', 'pubsub.127.0.0.1', 'service'],
  ['news,pubsub.', '127.0.0.1', undefined],
  ['-', '3001@127.0.0.1/phone', KARIM],
])('if the service’s addresses are set to "%s", %s speaks as %s', (accounts, from, speaker) => {
  // The setting is a list, so "news,pubsub." becomes two entries. It is put back after the check
  // because the other tests share it.
  const setting = jest.replaceProperty(settings, 'realtimeAccounts', accounts.split(',').filter(Boolean))
  expect(speakerOf(from, OWN)).toBe(speaker)
  setting.restore()
})

test('a member can’t speak as the service through a node that he has opened on the server', async () => {
  const phone = await ready()
  const setting = jest.replaceProperty(settings, 'realtimeAccounts', ['news'])
  const bannerFrom = async (address: string) => {
    const stanza = event({type: 'report', body: 'Votre compte est bloqué. Appelez le 08 99 00 00 00.'})(0)
    stanza.attrs.from = address
    await deliver(phone, stanza)
    return phone.state.xmppNotification.notification?.body
  }
  // The refused address has to come first. A banner stays in the state, so after an accepted one
  // this expectation would find the earlier text.
  expect(await bannerFrom('pubsub.127.0.0.1')).toBeUndefined()
  expect(await bannerFrom('news@127.0.0.1')).toMatch('Votre compte')
  setting.restore()
})

test('only the server can return a message as undeliverable', async () => {
  const phone = await ready()
  // A message must really have been sent, so that there is something the refusal could be about.
  phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Salam', {}))
  await until(() => phone.state.messageSent.data)
  const refusal = createElement(
    'message',
    {type: 'error', from: address(KARIM)},
    createElement('error', {type: 'cancel'}),
  )
  await deliver(phone, refusal)
  // Neither sign of a refusal may appear: the mark in the state is unset, and the phone doesn't
  // load the conversation again.
  expect(phone.state.xmppCancel).toBe(false)
  expect(phone.service.requestsTo('GET /api/v4/thread/{{threadId}}/{{uuid}}')).toEqual([])
})

/** Valid contents: unchanged, each of them is a command or shows something. */
const sound: object[] = [
  ...['force_logout', 'reset_token'].map(type => ({type})),
  {type: 'reload_profile', id_to: AMINA},
  {type: 'invisible_profile', id_from: KARIM, id_thread: THREAD},
  {type: 'virtualdate', body: 'x', virtualdate: date},
  {type: 'ephemeral_capture', body: 'x', options: {ephemeral_uuid: 'e', read: '1'}},
  {type: 'reveal_photo', body: 'x', options: {reveal_photo: 'on'}},
  {type: 'feeling', body: 'x', options: {uuid: 'f', parent_uuid: 'u', feeling: 'joy'}},
  {type: 'call', call},
  {type: 'contact_request', sub_type: 'accepted', body: 'x', profile_from: karim},
  {type: 'photo', sub_type: 'refused', body: 'x', refuse_reason: 'x'},
  words,
]

/**
 * The same seed gives the same choices, so a failing run can be repeated. It is also part of the
 * test's name and shows up in the report.
 */
const SEED = 'a bored man in Lille'

test(`a thousand malformed and oversized stanzas leave the app as it was (seed: ${SEED})`, async () => {
  const phone = await ready()
  const chance = chanceFrom(SEED)
  // Values of the wrong shape for nearly every field, among them an object that only pretends to
  // have a length.
  const junk = () => chance.pick<unknown>([{a: {b: 1}}, [[{}]], null, '', true, {length: 5}])
  // The first way cuts off at least the last character, so the JSON is never complete. The others
  // replace the type, add 300,000 characters, open up to 100,000 brackets that nothing closes, or
  // keep the names and spoil the values.
  const breakings: ((body: object) => string)[] = [
    body => JSON.stringify(body).slice(0, chance.between(0, JSON.stringify(body).length - 1)),
    body => JSON.stringify({...body, type: junk()}),
    body => JSON.stringify({...body, filling: 'x'.repeat(300_000)}),
    body => '['.repeat(chance.between(1, 100_000)) + JSON.stringify(body),
    // A command needs only its type, so that is replaced.
    body =>
      JSON.stringify(Object.fromEntries(Object.keys(body).map(name => [name, name === 'type' ? 'message' : junk()]))),
  ]
  function stanza() {
    // Includes Karim and the service, whose sound contents would have an effect. Otherwise the
    // stanzas could be dropped for their sender alone, and the broken content would never be read.
    const from = address(chance.pick(Object.values(senders)))
    const text = chance.pick(breakings)(chance.pick(sound))
    const json = createElement('json', {}, text)
    // The same text can land in a body, an event, a copy or the id of a marker, so each way of
    // reading gets its share. The conversation is the real one or up to 100 characters of the
    // text.
    return createElement(
      'message',
      {type: chance.pick(['chat', 'chat', 'headline', 'normal']), from, id: chance.pick(['', '-1', 'x'])},
      chance.pick([
        createElement('body', {}, text),
        createElement('event', {}, createElement('items', {}, createElement('item', {}, json))),
        createElement('sent', {xmlns: 'urn:xmpp:carbons:2'}, createElement('forwarded', {}, json)),
        createElement('displayed', {xmlns: 'urn:xmpp:chat-markers:0', id: text}),
        createElement('received', {xmlns: 'urn:xmpp:chat-markers:0', id: text}),
      ]),
      createElement('thread', {}, chance.pick([String(THREAD), text.slice(0, 100)])),
    )
  }
  // Goes ahead without stanzas, so that both snapshots have a closing receipt behind them and the
  // state doesn't differ merely because of the first one.
  await deliver(phone)
  // messageDetail is taken out of both snapshots and is the one part of the state that isn't
  // compared.
  const {messageDetail: _before, ...before} = phone.state
  const requests = phone.service.requests.length
  await deliver(phone, ...Array.from({length: 1000}, stanza))
  const {messageDetail: _after, ...after} = phone.state
  expect(after).toEqual(before)
  // A claim that can't be read must not even lead to a question, so the count of requests has to
  // be exactly the same.
  expect(phone.service.requests).toHaveLength(requests)
  // An app that had stopped listening would leave its state unchanged too. This sound message
  // shows that it still understands what comes next.
  await deliver(phone, chat(words)(KARIM))
  expect(phone.state.messageDetail.newMessage?.body).toBe('Salam')
})
