/*
 * Runs the stock XMPP client against a service started afresh in each test, and checks what
 * members' devices receive. A test usually gets its service from aService, its thread from friends
 * and its devices from phone, which gathers incoming messages in an array. Since delivery is
 * asynchronous, tests wait with until before they compare those arrays. Every client is also put
 * in the shared list of open ones, which the hook after each test empties before it stops the
 * services.
 */
import {client, xml} from '@xmpp/client'
import {until} from '#/core/testing/until'
import type {LocalService} from './index'
import {aService, signIn, stopServices} from './testing'

type Entity = ReturnType<typeof client>
type Stanza = Parameters<Parameters<Entity['on']>[1]>[0]

/**
 * Any client made in a test must be added here, or it keeps running after that test.
 */
const open: Entity[] = []

// Reconnecting is switched off first, so that no client dials again while things shut down. A
// client that fails to stop is ignored, and splice(0) leaves the list empty for the next test. The
// services go last, when their clients are gone.
afterEach(async () => {
  for (const entity of open) entity.reconnect.stop()
  await Promise.all(open.splice(0).map(entity => entity.stop().catch(() => {})))
  await stopServices()
})

/** A member's phone, with the XMPP client that anyone can install. */
async function phone(service: LocalService, handle: string, resource: string, {carbons = false} = {}) {
  const {id, puk, token} = await signIn(service, handle)
  const {xmppDomain: domain, xmppPort: port, xmppProtocol} = service.environment().Configs
  const entity = client({
    service: `${xmppProtocol}://${domain}:${port}/xmpp-websocket`,
    domain,
    username: String(id),
    password: `${puk},${token}`,
    resource,
  })
  // Listed before start, so that a client whose start fails is still stopped afterwards.
  open.push(entity)
  // In milliseconds. It keeps the wait short in the test that cuts the line.
  entity.reconnect.delay = 20
  const messages: Stanza[] = []
  // Node throws when an emitter has an "error" event and no listener, so even an ignored error
  // needs one.
  entity.on('error', () => {})
  entity.on('stanza', stanza => {
    // Presence echoes and query results arrive as stanzas too, and would upset the tests that
    // count messages.
    if (stanza.is('message')) messages.push(stanza)
  })
  await entity.start()
  // The exchange delivers messages only to devices that have announced presence; anything stored
  // for the member follows this stanza.
  await entity.send(xml('presence'))
  // Waits for the result, so copies are switched on before the test sends anything.
  if (carbons) await entity.iqCaller.set(xml('enable', 'urn:xmpp:carbons:2'))
  const say = (to: number, text: string, thread: number) => {
    // takeChat refuses a body whose type, thread number or options.uuid is not right. The uuid
    // comes from the text: "one" gets "one-id".
    const body = {
      type: 'message',
      body: text,
      id_thread: thread,
      id_from: String(id),
      id_to: to,
      options: {uuid: `${text}-id`},
    }
    const stanza = xml('message', {type: 'chat', to: `${to}@${domain}`}, xml('body', {}, JSON.stringify(body)))
    stanza.append(xml('thread', {}, String(thread)))
    return entity.send(stanza)
  }
  // A message without a body counts as an undefined entry, because "{}" is parsed in its place.
  const texts = () => messages.map(message => JSON.parse(message.getChildText('body') ?? '{}').body)
  return {id, entity, messages, texts, say}
}

/** Two members who may write to each other, and their thread. */
function friends(service: LocalService) {
  // A pending request is accepted, a missing one is made, and any other standing is left as it is.
  // The returned id is what a chat body must carry as id_thread.
  const {contacts, conversations} = service.world
  const [amina, karim] = [service.member('amina'), service.member('karim')]
  const standing = contacts.between(amina.id, karim.id)
  if (standing?.status === 'pending') contacts.answer(standing, 'accepted')
  if (!standing) contacts.invite({from: 'amina', to: 'karim'})
  return conversations.open(amina.id, karim.id).id
}

test('a message posted over HTTP reaches the partner at once, and one who was away later', async () => {
  const service = await aService()
  const thread = friends(service)
  const karim = await phone(service, 'karim', 'ios-1')
  const amina = await signIn(service, 'amina')
  const send = (body: string) =>
    amina.post(`/api/thread/${thread}/${karim.id}.json`, {parts: {body, uuid: `${body}-id`}})
  await send('Salam')
  const [message] = await until(() => karim.messages.length > 0 && karim.messages)
  // The sender is the bare domain because writesAsMembers is false until the test sets it below.
  expect(message!.attrs).toMatchObject({type: 'chat', from: service.realTime.domain})
  expect(JSON.parse(message!.getChildText('body')!)).toMatchObject({
    type: 'message',
    body: 'Salam',
    id_thread: thread,
    id_from: amina.id,
  })
  expect(message!.getChildText('thread')).toBe(String(thread))

  // A proper stop sends a close, which ends the session at once instead of leaving it open for
  // resuming. The next message therefore has to be stored.
  await karim.entity.stop()
  service.realTime.writesAsMembers = true
  await send('Are you there?')
  const again = await phone(service, 'karim', 'ios-1')
  const [late] = await until(() => again.messages.length > 0 && again.messages)
  // The exact list also shows that "Salam", received before the stop, isn't delivered a second
  // time.
  expect(again.texts()).toEqual(['Are you there?'])
  expect(late!.attrs.from).toBe(`${amina.id}@${service.realTime.domain}`)
  expect(late!.getChild('delay', 'urn:xmpp:delay')).toBeDefined()
})

test('what one device sends, the partner gets and the other device learns', async () => {
  const service = await aService()
  const thread = friends(service)
  const [karim, amina] = [
    await phone(service, 'karim', 'ios-1'),
    await phone(service, 'amina', 'ios-1', {carbons: true}),
  ]
  // The resource must differ from "ios-1", since a second device with the same address would
  // replace the first.
  const tablet = await phone(service, 'amina', 'ios-2', {carbons: true})
  await amina.say(karim.id, 'Coucou', thread)
  await until(() => karim.texts().includes('Coucou'))
  const [copy] = await until(() => tablet.messages.length > 0 && tablet.messages)
  const sent = copy!.getChild('sent', 'urn:xmpp:carbons:2')!.getChild('forwarded')!.getChild('message')!
  expect(JSON.parse(sent.getChildText('body')!).body).toBe('Coucou')
  // The sending device is skipped when copies are made, so it sees nothing of its own message.
  expect(amina.messages).toEqual([])
  expect(service.world.conversations.thread(thread)!.messages.at(-1)).toMatchObject({body: 'Coucou', from: amina.id})
  expect(service.complaints).toEqual([])
})

test('after a cut connection no message is lost or arrives twice, in either direction', async () => {
  const service = await aService()
  const thread = friends(service)
  const [karim, amina] = [await phone(service, 'karim', 'ios-1'), await phone(service, 'amina', 'ios-1')]
  await amina.say(karim.id, 'one', thread)
  await until(() => karim.texts().includes('one'))

  // The session survives the cut, so what is sent before karim is back waits in his device and
  // goes out when he resumes.
  service.cutLine('karim')
  await amina.say(karim.id, 'two', thread)
  await amina.say(karim.id, 'three', thread)
  await until(() => karim.texts().includes('three'))
  await karim.say(amina.id, 'four', thread)
  await until(() => amina.texts().includes('four'))
  await amina.say(karim.id, 'five', thread)
  await until(() => karim.texts().includes('five'))
  // Comparing whole lists catches a loss, a repeat and a wrong order alike.
  expect(karim.texts()).toEqual(['one', 'two', 'three', 'five'])
  expect(amina.texts()).toEqual(['four'])
})

test('only the current token opens a real-time connection', async () => {
  const service = await aService()
  const {id, puk, token, get} = await signIn(service, 'amina')
  // The token was taken from the sign-in before this request, and the login below must fail with
  // it.
  await get('/api/gate/amina.json')
  const {xmppDomain: domain, xmppPort: port} = service.environment().Configs
  const entity = client({
    service: `ws://${domain}:${port}/xmpp-websocket`,
    domain,
    username: String(id),
    password: `${puk},${token}`,
  })
  open.push(entity)
  entity.on('error', () => {})
  await expect(entity.start()).rejects.toThrow('not-authorized')
})

test('a message that is not allowed comes back as an error whose first child has the type "cancel"', async () => {
  const service = await aService()
  const thread = friends(service)
  const [karim, amina] = [await phone(service, 'karim', 'ios-1'), await phone(service, 'amina', 'ios-1')]
  service.world.contacts.block(service.member('karim'), service.member('amina'))
  await amina.say(karim.id, 'Hello?', thread)
  const [bounced] = await until(() => amina.messages.length > 0 && amina.messages)
  expect(bounced!.attrs.type).toBe('error')
  // The client looks at the first child only, so the position of the error matters as much as its
  // type.
  expect((bounced!.children[0] as Stanza).attrs.type).toBe('cancel')
  expect(karim.messages).toEqual([])
})

test('events, typing and read marks reach the member they are meant for', async () => {
  const service = await aService()
  const thread = friends(service)
  const [karim, amina] = [await phone(service, 'karim', 'ios-1'), await phone(service, 'amina', 'ios-1')]
  service.world.notices.visit('karim', 'amina')
  const [visit] = await until(() => amina.messages.length > 0 && amina.messages)
  const json = visit!.getChild('event')!.getChild('items')!.getChild('item')!.getChildText('json')!
  expect(JSON.parse(json)).toMatchObject({type: 'visit', profile_from: {uuid: karim.id, name: 'Karim'}})

  // Ten minutes behind, in seconds. If the service believed this clock, readAt would be about
  // 600000 ms old and fail the limit of 5000 below.
  const lateClock = Date.now() / 1000 - 600
  const read = xml('received', {xmlns: 'urn:xmpp:chat-markers:0', id: String(lateClock)})
  // The host after the @ plays no part: memberOf reads only the digits before it.
  await amina.entity.send(xml('message', {type: 'headline', id: String(thread), to: `${karim.id}@127.0.0.1`}, read))
  await until(() => karim.messages.some(message => message.getChild('received')))
  const {readAt} = service.world.conversations.thread(thread)!
  expect(Date.now() - readAt[amina.id]!).toBeLessThan(5000)

  service.tell('amina', {type: 'force_logout'})
  await until(() => amina.messages.some(message => message.getChildText('body')?.includes('force_logout')))
})
