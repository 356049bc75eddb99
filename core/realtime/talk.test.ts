/*
 * Opens several app clients against a local service and checks what each one holds in its state
 * after members talk, lose their connection, restart or sign out. Actions are dispatched on one
 * client, and the result is awaited in another client's state, because delivery takes time. The
 * exchange in `talk` runs twice, once with the service's own real-time side and once with a
 * separate Prosody server. Clients have to be online before they take part, and those opened on
 * one storage share its stored session.
 */
import {xml} from '@xmpp/client'
import {
  getMessageDetail,
  getMessages,
  seenMessageXmpp,
  sendMessageXmpp,
  typingMessageXmpp,
} from '#/core/store/actions/messages'
import {getSignin, logout} from '#/core/store/actions/session'
import type {RunningClient} from '#/core/testing/client'
import {emptyStorage} from '#/core/testing/device'
import {until} from '#/core/testing/until'
import type {LocalService} from '#/service/index'
import {aService, stopServices} from '#/service/testing'
import {closeApp, closeApps, openApp, storedSession} from './testing/phones'
import {type Prosody, startProsody} from './testing/prosody'

const [AMINA, KARIM, RACHID, YOUSSEF] = [2001, 3001, 3011, 3002]

afterEach(async () => {
  // Apps go first, so that none is still connected when its service stops.
  await closeApps()
  await stopServices()
})

/**
 * Gives the sign-in state itself once connected and something falsy before, so it can serve as a
 * condition for `until`.
 */
const isOnline = ({state}: RunningClient) => state.signin.isConnectedInRealTime && state.signin

/** The conversation as the member has it on screen, oldest message first. */
function conversationWith(partner: number, {state}: RunningClient) {
  const messages = state.cache.precacheMessageDetail[partner]?.messages ?? []
  // The cache holds the newest message first. `reverse` works in place, so without the copy this
  // would reorder the client's own state.
  return [...messages].reverse()
}

const lastWith = (partner: number, client: RunningClient) => conversationWith(partner, client).at(-1)

async function openConversation(client: RunningClient, thread: number, partner: number) {
  client.dispatch(getMessageDetail(thread, partner))
  // Needs a conversation that already has a message, since an empty one would never end the wait.
  // If something is cached already, this returns without waiting for the fetch.
  await until(() => lastWith(partner, client))
}

/** Typing is only reported to members who are online, so it is repeated until all of them see it. */
async function type(client: RunningClient, thread: number, partner: number, seenBy: RunningClient[]) {
  await until(() => {
    client.dispatch(typingMessageXmpp(thread, partner, true))
    return seenBy.every(({state}) => state.messageDetail.typing?.state)
  })
}

/** What two members do in a conversation, and what each sees of the other. */
async function talk(amina: RunningClient, karim: RunningClient, tablet: RunningClient, thread: number) {
  await until(() => isOnline(amina) && isOnline(karim) && isOnline(tablet))
  await type(amina, thread, KARIM, [karim])
  // Amina is signed in on two devices, and both have to learn that Karim is typing.
  await type(karim, thread, AMINA, [amina, tablet])
  await openConversation(amina, thread, KARIM)
  await openConversation(karim, thread, AMINA)
  await openConversation(tablet, thread, KARIM)

  // Quotes, the ampersand and angle brackets have a meaning in JSON or XML, so this text arrives
  // unchanged only if it is escaped and restored correctly on the way.
  amina.dispatch(sendMessageXmpp(thread, KARIM, 'Salam "Karim" & <les autres>', {}))
  const question = await until(() => conversationWith(AMINA, karim).find(({body}) => body?.startsWith('Salam')))
  expect(question).toMatchObject({body: 'Salam "Karim" & <les autres>', from: AMINA, to: KARIM, threadId: thread})
  expect(karim.state.xmppNotification.notification).toMatchObject({
    // Her login, until her own profile has loaded.
    pseudo_from: expect.stringMatching(/^amina$/i),
  })

  // The same uuid links the rest of the exchange: the read mark, the reply and the reaction all
  // have to find this message by it.
  const uuid = question.options?.uuid
  karim.dispatch(seenMessageXmpp(thread, AMINA))
  await until(() => amina.state.messageDetail.hasSeen)
  expect(lastWith(KARIM, amina)).toMatchObject({isRead: true, options: {uuid}})

  karim.dispatch(sendMessageXmpp(thread, AMINA, 'Coucou', {parent_uuid: uuid}, {uuid, body: question.body}))
  const reply = await until(() => conversationWith(KARIM, amina).find(({body}) => body === 'Coucou'))
  expect(reply).toMatchObject({from: KARIM, to: AMINA, parentMessage: {uuid}})

  karim.dispatch(sendMessageXmpp(thread, AMINA, 'a réagi', {parent_uuid: uuid, feeling: 'joy'}))
  await until(() => conversationWith(KARIM, amina).find(({options}) => options?.feeling === 'joy'))
  // The reaction was sent like a message, but must not become the last one in the conversation. It
  // only shows as a feeling in the options of a message.
  expect(lastWith(KARIM, amina)?.body).toBe('Coucou')

  amina.dispatch(sendMessageXmpp(thread, KARIM, '', {giphy: 'heart'}))
  await until(() => lastWith(AMINA, karim)?.options?.giphyImages?.fixed_width?.url)

  // Her tablet has received all of it.
  const seen = (client: RunningClient) =>
    conversationWith(KARIM, client)
      .slice(-3)
      .map(({body, from, to}) => ({body, from, to}))
  // The gif is the last thing sent, so once the tablet has it the comparison can start. The last
  // three messages are then the question, 'Coucou' and the gif with its empty body.
  await until(() => lastWith(KARIM, tablet)?.options?.giphy)
  expect(seen(tablet)).toEqual(seen(amina))
}

const threadOf = ({world}: LocalService) => world.conversations.between(AMINA, KARIM)!.id

async function signIn(client: RunningClient, service: LocalService, handle: string) {
  const {email: username, password} = service.member(handle)
  client.dispatch(getSignin({username, password}))
  await until(() => isOnline(client))
}

test('two members talk, one of them on two devices', async () => {
  const service = await aService()
  const phones = [emptyStorage(), emptyStorage(), emptyStorage()].map(storage => openApp(service, storage))
  const [amina, karim, tablet] = phones as [RunningClient, RunningClient, RunningClient]
  await Promise.all([
    signIn(amina, service, 'amina'),
    signIn(karim, service, 'karim'),
    signIn(tablet, service, 'amina'),
  ])
  await talk(amina, karim, tablet, threadOf(service))
  expect(service.complaints).toEqual([])
})

test('messages that reached only the tablet are on the phone once it is back', async () => {
  const service = await aService()
  const [phone, tablet] = [openApp(service, emptyStorage()), openApp(service, emptyStorage())]
  await Promise.all([signIn(phone, service, 'amina'), signIn(tablet, service, 'amina')])
  phone.showChat(KARIM)
  phone.dispatch(getMessages())
  await openConversation(phone, threadOf(service), KARIM)
  // The tablet is also one of Amina's devices, so the phone's full address is needed to pick the
  // right one.
  const device = await until(() => service.realTime.devicesOf(AMINA).find(({jid}) => jid === String(phone.line?.jid)))

  // Has to come before the cut, or the phone could reconnect by itself and receive the messages
  // directly.
  phone.line?.reconnect.stop()
  cutLine(phone)
  // Ends the session on the server too, so the phone has to begin a new one and fetch what it
  // missed.
  service.realTime.disconnect(device)
  for (const body of ['Tu es là ?', 'Tant pis']) service.world.conversations.say({from: 'karim', to: 'amina', body})
  // Once the tablet has the last message, delivery is over, which gives the next check on the
  // phone its meaning.
  await until(() => tablet.state.messageDetail.newMessage?.body === 'Tant pis')
  expect(lastWith(KARIM, phone)?.body).not.toBe('Tant pis')

  phone.line?.reconnect.start()
  await until(() => phone.line?.status === 'disconnect')
  phone.line?.reconnect.reconnect()
  await until(() => lastWith(KARIM, phone)?.body === 'Tant pis')
  expect(conversationWith(KARIM, phone).at(-2)?.body).toBe('Tu es là ?')
  await until(() => phone.state.messages.data[0]?.subject === 'Tant pis')
})

test('a first message opens a conversation, and the session survives restarts until the member signs out', async () => {
  const service = await aService()
  const [aminasPhone, rachidsPhone] = [emptyStorage(), emptyStorage()]
  const [amina, rachid] = [openApp(service, aminasPhone), openApp(service, rachidsPhone)]
  await Promise.all([signIn(amina, service, 'amina'), signIn(rachid, service, 'rachid')])

  // There is no thread between these two yet, so 0 is passed. The real id is read from Rachid's
  // list and compared with the one Amina gets back.
  amina.dispatch(sendMessageXmpp(0, RACHID, 'Bonjour', {}))
  const first = await until(() => rachid.state.messages.data.find(({subject}) => subject === 'Bonjour'))
  expect(Number(first.user.uuid)).toBe(AMINA)
  // Until the list is up to date, the message may be counted twice.
  await until(() => rachid.state.messages.data.some(({id, unreadMessage}) => id === first.id && unreadMessage === 1))
  // `typeof null` is 'object' as well, so the value itself is tested too and null keeps the wait
  // going.
  const sent = await until(() => typeof amina.state.messageSent.data === 'object' && amina.state.messageSent.data)
  expect(sent).toMatchObject({body: 'Bonjour', threadId: first.id})

  await closeApp(rachid)
  amina.dispatch(sendMessageXmpp(first.id, RACHID, 'Tu es là ?', {}))
  // Opened on the same storage without signing in, so the session has to come from what the closed
  // app left there.
  const again = openApp(service, rachidsPhone)
  await until(() => again.state.messages.data.find(({subject}) => subject === 'Tu es là ?'))

  again.dispatch(logout())
  await until(() => again.state.logoutSuccess)
  expect(again.line).toBeNull()
  expect(await rachidsPhone.getItem('token')).toBeNull()
  expect(again.state.messages.data).toEqual([])
  expect(service.complaints).toEqual([])
})

/** Breaks the connection without closing it, as a tunnel does. */
function cutLine({line}: RunningClient) {
  // The line must exist, as destructuring null would throw. While it has no socket, nothing is
  // cut.
  const {socket} = line as unknown as {socket: {socket: {terminate(): void}} | null}
  socket?.socket.terminate()
}

const FORGED = 'Venez chez moi, 3 rue des Lilas'

/** A stranger's message that looks like a copy of her own. The server copies it to her other device. */
async function forgeCopies(stranger: Awaited<ReturnType<Prosody['connect']>>, {line}: RunningClient, thread: number) {
  const own = {type: 'message', body: FORGED, id_from: AMINA, id_to: KARIM, id_thread: thread, options: {uuid: 'own'}}
  const words = () => xml('message', {type: 'chat', from: `${AMINA}@localhost`}, xml('body', {}, JSON.stringify(own)))
  // The inner message names Amina as its sender, but the wrapper goes out over the stranger's
  // connection. That is what tells it from a real copy.
  const forged = (to: string, name: 'sent' | 'received', content = words()) =>
    xml(
      'message',
      {type: 'chat', to},
      xml(name, {xmlns: 'urn:xmpp:carbons:2'}, xml('forwarded', {xmlns: 'urn:xmpp:forward:0'}, content)),
      xml('body', {}, '{}'),
    )
  const addresses = [`${AMINA}@localhost`, String(line?.jid)]
  // Four messages in all: 'sent' and 'received', each to her account and to her phone's full
  // address.
  await stranger.send(...addresses.flatMap(to => [forged(to, 'sent'), forged(to, 'received')]))
  await stranger.close()
}

test('with an independent chat server, also over broken connections', async () => {
  const service = await aService()
  const [hers, his] = [await storedSession(service, 'amina'), await storedSession(service, 'karim')]
  // The server needs the passwords from the stored sessions, so those are made first.
  const server = await startProsody({[AMINA]: hers.password, [KARIM]: his.password, [YOUSSEF]: 'x'})
  try {
    const tabletStorage = emptyStorage()
    // Copying the whole storage makes the tablet a second device with Amina's session, without a
    // sign-in.
    for (const key of await hers.storage.getAllKeys()) {
      await tabletStorage.setItem(key, (await hers.storage.getItem(key)) ?? '')
    }
    const [amina, karim, tablet] = [hers.storage, his.storage, tabletStorage].map(storage =>
      openApp(service, storage, server.configs),
    ) as [RunningClient, RunningClient, RunningClient]
    const thread = threadOf(service)
    await talk(amina, karim, tablet, thread)

    const stranger = await server.connect(YOUSSEF)
    // Her answer to a query doesn't show that she is online.
    expect(await stranger.ask(String(amina.line?.jid))).toBe(await stranger.ask(`${AMINA}@localhost/absent`))
    await forgeCopies(stranger, amina, thread)

    const numbers = Array.from({length: 60}, (_, place) => String(place))
    for (const number of numbers) {
      amina.dispatch(sendMessageXmpp(thread, KARIM, number, {}))
      await new Promise(resolve => setTimeout(resolve, 5))
      // Numbers 0 to 20 have been dispatched by now and 39 are still to come, so the break falls
      // in the middle of the sending. Karim's line breaks later, with 19 to come.
      if (number === '20') cutLine(amina)
      if (number === '40') cutLine(karim)
    }
    // Keeps only bodies made of digits: '17' stays, while 'Coucou' becomes an empty array that
    // `flatMap` drops.
    const arrived = () => conversationWith(AMINA, karim).flatMap(({body}) => (/^\d+$/.test(body ?? '') ? body : []))
    await until(() => arrived().length >= numbers.length)
    // The wait only counts, so this is what catches a number that came twice or out of order.
    expect(arrived()).toEqual(numbers)
    // By now both of her devices have received the stranger's messages.
    await until(() => lastWith(KARIM, tablet)?.body === numbers.at(-1))
    // Searches the whole state as text, so the forged words are found wherever they might have
    // ended up.
    expect([amina, tablet].map(({state}) => JSON.stringify(state).includes(FORGED))).toEqual([false, false])
    // `afterEach` would close the apps only after this server has stopped, so they are closed here
    // first.
    await closeApps()
  } finally {
    await server.stop()
  }
})
