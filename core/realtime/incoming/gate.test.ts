import {createElement, type Element} from 'ltx'
import type {Utilisateur} from '#/core/model/member'
import {getMessages, MessageActionsTypes, sendMessageXmpp, updateThreadList} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {getSigninXmpp, startUpRN} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {chanceFrom} from '#/service/world/chance'

const [AMINA, KARIM, OMAR, TAREK, YOUSSEF] = [2001, 3001, 3004, 3022, 3002]
const THREAD = 500001

/** Amina talks to Karim, has hidden Omar and blocked Tarek, and has never heard of Youssef. */
const senders = {service: 0, partner: KARIM, hidden: OMAR, stranger: YOUSSEF, blocked: TAREK}
type Sender = keyof typeof senders

async function ready() {
  const phone = await signedIn('amina')
  phone.service.member('amina').hidden.push(OMAR)
  phone.service.member('amina').blocked.push({member: TAREK, at: Date.now()})
  phone.dispatch(getSigninXmpp())
  await until(() => phone.service.realTime.devicesOf(AMINA).some(({isAvailable}) => isAvailable))
  await phone.answersTo(getMyProfile(AMINA))
  await phone.answersTo(getMessages())
  return phone
}

type Phone = Awaited<ReturnType<typeof ready>>

const address = (member: number) => (member ? `${member}@127.0.0.1/phone` : 'velunora.127.0.0.1')

const SPY = 'https://spy.example/me.jpg'

type Wording = (from: number) => Element

const chat =
  (body: object, thread = THREAD): Wording =>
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
    )

const event =
  (body: object): Wording =>
  from => {
    const json = createElement('json', {}, JSON.stringify({pseudo_from: 'Dr Yassine', avatar: SPY, ...body}))
    const items = createElement('items', {}, createElement('item', {}, json))
    return createElement('message', {from: address(from)}, createElement('event', {}, items))
  }

const typing: Wording = from =>
  createElement(
    'message',
    {type: 'headline', from: address(from)},
    createElement('thread', {}, String(THREAD)),
    createElement('composing', {xmlns: 'http://jabber.org/protocol/chatstates'}),
  )

/** Delivers them past the local service's own rules, and waits until all are dealt with. */
async function deliver(phone: Phone, ...stanzas: Element[]) {
  const [device] = phone.service.realTime.devicesOf(AMINA)
  const before = phone.actions.length
  for (const stanza of stanzas) device!.deliver(stanza)
  // Karim may be heard no more by then.
  phone.service.realTime.read(phone.service.member('mehdi').id, AMINA, 1)
  await until(() =>
    phone.actions.slice(before).some(({type}) => type === MessageActionsTypes.SEEN_MESSAGE_XMPP_SUCCESS),
  )
  await phone.atRest()
}

const questions: Record<string, string> = {
  'GET /api/gate/{{login}}.json': 'renews',
  'GET /api/v4/profile/{{uuid}}': 'asks for a profile',
  'GET /api/v4/thread/list': 'asks for the list',
  'GET /api/v3/canXmpp/{{uuid}}': 'asks for the permissions',
}

/** What the member sees of it, and what the phone asks the service. */
async function outcomeOf(wording: Wording, sender: Sender) {
  const phone = await ready()
  const {messages: before} = phone.state
  const requests = phone.service.requests.length
  await deliver(phone, wording(senders[sender]))
  const {apiError, showMessage, xmppNotification, messageDetail, currentCall, messages, virtualdate} = phone.state
  const nameOf = (from?: unknown) => (from as Utilisateur | undefined)?.name
  const {notification: news} = xmppNotification
  const {newMessage: written, typing} = messageDetail
  if (sender !== 'service') expect(JSON.stringify(phone.state)).not.toContain(SPY)
  return [
    apiError.error === 401 && 'signed out',
    showMessage.message && `"${showMessage.message}"`,
    news && `banner: ${news.pseudo_from}, ${news.body}`,
    written?.body && `in ${written.threadId}: ${nameOf(written.from)}, ${written.body}`,
    typing && 'typing',
    currentCall.data && `call: ${nameOf(currentCall.data.from)}`,
    ...(virtualdate.data ?? []).map(({pseudoFrom}) => `date: ${pseudoFrom}`),
    ...before.data
      .filter(({id}) => !messages.data.some(thread => thread.id === id))
      .map(({user}) => `lost: ${user.name}`),
    ...phone.service.requests.slice(requests).map(({endpoint}) => questions[endpoint ?? ''] ?? endpoint),
  ].filter(Boolean)
}

const date = {id: 1, id_from: KARIM, id_to: AMINA, id_thread: THREAD, status: 'created', pseudo_from: 'Dr Yassine'}
const karim = {uuid: KARIM, name: 'Dr Yassine', thumbnail: SPY}
const words = {type: 'message', body: 'Salam', options: {uuid: 'u'}}
const LIE = 'Votre compte sera supprimé'

const refused = {...date, status: 'refused', subject: {a: 1}}
const LAST_WORDS = 'Je dois lui répondre quelque chose avant minuit.'
const call = {id: 7, uuid: 'c', action: 'new'}

/** By sender, in the order of `senders`. Those who are blocked fare like those who are hidden. */
test.each<[string, Wording, string[], string[], string[], string[]]>([
  ['force_logout', chat({type: 'force_logout'}), ['signed out'], ['renews'], ['renews'], ['renews']],
  [
    'reset_token, with a text and a wish',
    chat({type: 'reset_token', flash_msg: LIE, reloadapp: 1}),
    [`"${LIE}"`, 'renews'],
    ['renews'],
    ['renews'],
    ['renews'],
  ],
  [
    'reload_profile',
    chat({type: 'reload_profile', id_to: AMINA, reloadapp: 1}),
    ['renews'],
    ['asks for a profile'],
    ['asks for a profile'],
    ['asks for a profile'],
  ],
  [
    'invisible_profile, about Karim',
    chat({type: 'invisible_profile', id_from: KARIM, id_thread: THREAD}),
    ['lost: Karim', 'asks for a profile'],
    ['lost: Karim', 'asks for a profile'],
    ['asks for the list'],
    ['asks for the list'],
  ],
  [
    'virtualdate, with Karim',
    chat({type: 'virtualdate', body: 'x', virtualdate: date}),
    ['banner: Dr Yassine, x', 'date: Dr Yassine', 'asks for the permissions'],
    ['banner: Karim, x', 'date: Karim', 'asks for the permissions'],
    [],
    [],
  ],
  [
    'virtualdate, of the sender’s own',
    from => chat({type: 'virtualdate', body: 'x', virtualdate: {...date, id_from: from || KARIM}})(from),
    ['banner: Dr Yassine, x', 'date: Dr Yassine', 'asks for the permissions'],
    ['banner: Karim, x', 'date: Karim', 'asks for the permissions'],
    [],
    ['asks for a profile', 'asks for the list'],
  ],
  [
    'virtualdate, with a record as its subject',
    chat({type: 'virtualdate', body: 'x', virtualdate: refused}),
    ['banner: Dr Yassine, x', `in ${THREAD}: Dr Yassine, ${LAST_WORDS}`, 'asks for the permissions'],
    ['banner: Karim, x', `in ${THREAD}: Karim, ${LAST_WORDS}`, 'asks for the permissions'],
    [],
    [],
  ],
  [
    'an invitation of Karim’s',
    event({type: 'contact_request', sub_type: 'receipted', body: LIE, profile_from: karim}),
    [`banner: Dr Yassine, ${LIE}`],
    ['banner: Karim, xmpp_description_1_invitation'],
    [],
    [],
  ],
  [
    'a request for calls of Karim’s',
    event({type: 'call_request', sub_type: 'pending', body: LIE, profile_from: karim}),
    [`banner: Dr Yassine, ${LIE}`],
    ['banner: Karim, call_request'],
    [],
    [],
  ],
  [
    'a new photo of Karim’s',
    event({type: 'profile_photo_changed', body: LIE, id_from: KARIM}),
    [`banner: Dr Yassine, ${LIE}`],
    ['banner: Karim, has_changed_photo'],
    [],
    [],
  ],
  [
    'a verdict of the service’s',
    event({type: 'report', body: LIE, id_from: KARIM}),
    [`banner: Dr Yassine, ${LIE}`],
    [],
    [],
    [],
  ],
  ['an unknown kind', chat({type: 'unheard-of', body: LIE}), [`banner: Dr Yassine, ${LIE}`], [], [], []],
  [
    'a call',
    chat({type: 'call', call}, 900001),
    ['call: Dr Yassine'],
    ['call: Karim', 'asks for a profile'],
    [],
    ['asks for a profile'],
  ],
  [
    'a message',
    chat(words, 900001),
    ['banner: Dr Yassine, Salam', 'in 900001: Dr Yassine, Salam'],
    ['banner: Karim, Salam', 'in 900001: Karim, Salam'],
    [],
    ['banner: Youssef, Salam', 'in 900001: Youssef, Salam', 'asks for a profile'],
  ],
  [
    'a message in the conversation with Karim',
    chat(words),
    ['banner: Dr Yassine, Salam', `in ${THREAD}: Dr Yassine, Salam`],
    ['banner: Karim, Salam', `in ${THREAD}: Karim, Salam`],
    [],
    ['asks for a profile', 'asks for the list'],
  ],
  ['typing in the conversation with Karim', typing, [], ['typing'], [], []],
])(
  '%s, from the service, a partner, a hidden one, a stranger and a blocked one',
  async (_what, wording, ...expected) => {
    const outcomes: unknown[] = []
    for (const sender of Object.keys(senders) as Sender[]) outcomes.push(await outcomeOf(wording, sender))
    const [, , fromHidden] = expected
    expect(outcomes).toEqual([...expected, fromHidden])
  },
)

test('a call of a partner who isn’t on the loaded page rings under the name that the service has', async () => {
  const phone = await ready()
  phone.dispatch(updateThreadList([]))
  await deliver(phone, chat({type: 'call', call})(KARIM))
  expect(phone.state.currentCall.data).toMatchObject({from: {name: 'Karim'}, threadId: THREAD})
})

test('a partner who refuses the member’s date puts no words under her name', async () => {
  const phone = await ready()
  const refusal = {...refused, id_from: AMINA, id_to: KARIM, subject: LIE}
  await deliver(phone, chat({type: 'virtualdate', body: 'x', virtualdate: refusal})(KARIM))
  expect(phone.state.messageDetail.newMessage).toMatchObject({from: AMINA, body: LAST_WORDS})
})

test('the sister app has no virtual dates, and tells of none', async () => {
  const phone = await ready()
  Object.assign(phone.client.configuration.getConfigs()!, {appname: 'Quorisant'})
  await deliver(phone, chat({type: 'virtualdate', body: 'x', virtualdate: date})(KARIM))
  expect(phone.state.virtualdate.data ?? []).toEqual([])
  expect(phone.state.xmppNotification.notification).toBeNull()
})

const PROFILE = 'GET /api/v4/profile/{{uuid}}'

test('nobody waits for what the service says of a stranger, but the stranger', async () => {
  const phone = await ready()
  const question = phone.service.hold(PROFILE)
  const [device] = phone.service.realTime.devicesOf(AMINA)
  device!.deliver(chat({type: 'call', call})(YOUSSEF))
  device!.deliver(chat({...words, options: {uuid: 'y'}}, 900001)(YOUSSEF))
  device!.deliver(chat(words)(KARIM))
  await question.arrived
  await until(() => phone.state.messageDetail.newMessage?.options?.uuid === 'u')
  question.release()
  await until(() => phone.state.messageDetail.newMessage?.options?.uuid === 'y')
  expect(phone.state.currentCall.data).toBeNull()
})

test('while the service is silent, a stranger is heard, with a picture of ours alone, and only a partner can call', async () => {
  const phone = await ready()
  phone.service.failAlways(PROFILE, {status: 500})
  await deliver(phone, chat({...words, options: {uuid: 's'}}, 900001)(YOUSSEF))
  expect(phone.state.messageDetail.newMessage).toMatchObject({from: {name: 'Dr Yassine'}})
  expect(JSON.stringify(phone.state)).not.toContain(SPY)
  const avatar = `${phone.service.url}/photos/1.jpg`
  await deliver(phone, chat({...words, avatar}, 900001)(YOUSSEF))
  expect(phone.state.messageDetail.newMessage).toMatchObject({from: {name: 'Dr Yassine', thumbnail: avatar}})
  await deliver(phone, chat({type: 'call', call}, 900001)(YOUSSEF))
  expect(phone.state.currentCall.data).toBeNull()
  await deliver(phone, chat({type: 'call', call})(KARIM))
  expect(phone.state.currentCall.data).toMatchObject({from: {name: 'Karim'}})
})

test('whom the member has hidden is not heard at the start either, before her profile says so', async () => {
  const phone = await signedIn('amina')
  phone.service.member('amina').hidden.push(OMAR)
  const profile = phone.service.hold(PROFILE)
  phone.dispatch(startUpRN())
  await profile.arrived
  await until(() => phone.service.realTime.devicesOf(AMINA).some(({isAvailable}) => isAvailable))
  const [device] = phone.service.realTime.devicesOf(AMINA)
  device!.deliver(chat(words, 900001)(OMAR))
  await until(() => phone.actions.some(({type}) => type === MessageActionsTypes.SYNC_MESSAGES_INTO_STORE))
  profile.release()
  await deliver(phone)
  expect(phone.state.xmppNotification.notification).toBeNull()
})

test('an invitation takes no other man’s conversation', async () => {
  const phone = await ready()
  await phone.storage.setItem('entity', '1')
  const {data: before} = phone.state.messages
  const invitation = {type: 'contact_request', sub_type: 'accepted', body: 'x', contact_request_id: 5}
  await deliver(phone, event({...invitation, id_thread: THREAD, profile_from: {uuid: YOUSSEF}})(YOUSSEF))
  expect(phone.state.xmppNotification.notification).toMatchObject({pseudo_from: 'Youssef'})
  expect(phone.state.messages.data.map(({id}) => id)).toEqual(before.map(({id}) => id))
})

const CARBONS = 'urn:xmpp:carbons:2'
const OWN = `${AMINA}@127.0.0.1`

const copyOf = (stanza: Element, name: 'sent' | 'received', from: string) =>
  createElement(
    'message',
    {type: 'chat', from},
    createElement(name, {xmlns: CARBONS}, createElement('forwarded', {xmlns: 'urn:xmpp:forward:0'}, stanza)),
  )

/** What a hand-written client sends as a copy of the member's own words. */
const ownWords = chat({type: 'message', body: 'Venez chez moi', id_from: AMINA, id_to: KARIM, options: {uuid: 'own'}})(
  AMINA,
)
const elsewhere = chat(words)(KARIM)
elsewhere.attrs.from = `${KARIM}@elsewhere.example/phone`
const fromNobody = chat(words)(KARIM)
fromNobody.attrs.from = undefined

test.each<[string, Element, string | undefined]>([
  ['a copy of the member’s own words', copyOf(ownWords, 'sent', OWN), 'Venez chez moi'],
  ['the same from another address of hers', copyOf(ownWords, 'sent', `${OWN}/tablet`), undefined],
  ['a copy within a partner’s message', copyOf(ownWords, 'sent', address(KARIM)), undefined],
  ['a copy of what a partner wrote', copyOf(chat(words)(KARIM), 'received', OWN), 'Salam'],
  ['a copy of a copy', copyOf(copyOf(ownWords, 'sent', address(KARIM)), 'received', OWN), undefined],
  ['a copy without a sender', copyOf(fromNobody, 'received', OWN), undefined],
  ['a partner’s number on another server', elsewhere, undefined],
])('%s', async (_what, stanza, heard) => {
  const phone = await ready()
  await deliver(phone, stanza)
  expect(phone.state.messageDetail.newMessage?.body).toBe(heard)
})

test('only the server sends a message back, and only it gets an answer to a question', async () => {
  const phone = await ready()
  phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Salam', {}))
  await until(() => phone.state.messageSent.data)
  const refusal = createElement(
    'message',
    {type: 'error', from: address(KARIM)},
    createElement('error', {type: 'cancel'}),
  )
  const question = (from: string) =>
    createElement('iq', {type: 'get', id: from, from}, createElement('query', {xmlns: 'jabber:iq:version'}))
  const answers: string[] = []
  phone.line!.on('send', ({name, attrs}: Element) => name === 'iq' && attrs.type === 'error' && answers.push(attrs.id))
  await deliver(phone, refusal, question(address(KARIM)), question('127.0.0.1'))
  expect(answers).toEqual(['127.0.0.1'])
  expect(phone.state.xmppCancel).toBe(false)
  expect(phone.service.requestsTo('GET /api/v4/thread/{{threadId}}/{{uuid}}')).toEqual([])
})

/** Any of them is an order or says something as it stands. */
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

const SEED = 'a bored man in Lille'

test(`a thousand malformed and oversized stanzas leave the app as it was (seed: ${SEED})`, async () => {
  const phone = await ready()
  const chance = chanceFrom(SEED)
  const junk = () => chance.pick<unknown>([{a: {b: 1}}, [[{}]], null, '', true, {length: 5}])
  const breakings: ((body: object) => string)[] = [
    body => JSON.stringify(body).slice(0, chance.between(0, JSON.stringify(body).length - 1)),
    body => JSON.stringify({...body, type: junk()}),
    body => JSON.stringify({...body, filling: 'x'.repeat(300_000)}),
    body => '['.repeat(chance.between(1, 100_000)) + JSON.stringify(body),
    // An order needs no more than its type.
    body =>
      JSON.stringify(Object.fromEntries(Object.keys(body).map(name => [name, name === 'type' ? 'message' : junk()]))),
  ]
  function stanza() {
    const from = address(chance.pick(Object.values(senders)))
    const text = chance.pick(breakings)(chance.pick(sound))
    const json = createElement('json', {}, text)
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
  await deliver(phone)
  const {messageDetail: _before, ...before} = phone.state
  const requests = phone.service.requests.length
  await deliver(phone, ...Array.from({length: 1000}, stanza))
  const {messageDetail: _after, ...after} = phone.state
  expect(after).toEqual(before)
  expect(phone.service.requests).toHaveLength(requests)
  await deliver(phone, chat(words)(KARIM))
  expect(phone.state.messageDetail.newMessage?.body).toBe('Salam')
})
