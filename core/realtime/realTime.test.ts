/*
 * Runs a signed-in phone against a local service and checks that real time works as a whole.
 * Messages must arrive once and in order despite lost answers, broken connections, a closed
 * service or a sign-out; lists and conversations must catch up with what they missed; and stanzas
 * from other members must not act in the name of the member or the service. The tests cause a
 * fault or hold a request, let the phone act, then lift the fault and wait for the result in the
 * store, on the device or in the service's own conversations.
 */
import {createElement} from 'ltx'
import {pauses} from '#/core/config/pauses'
import {resetLocalStorage} from '#/core/effects/logout'
import {addReceivedRevert} from '#/core/store/actions/blocking'
import {
  discardRefusedMessage,
  getMessageDetail,
  getMessages,
  resetMessageDetailCache,
  sendMessage,
  sendMessageXmpp,
  sendVoiceMessage,
  setCanSendMessage,
} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {getDeeplinkSignin, getSigninXmpp, logout} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {type LocalFile, storedFile} from '#/platform/photos/pictures'
import type {Fault} from '#/service/index'
import {xmppConnect} from './line/connection'
import {carriesMessages} from './line/line'
import {outbox} from './outgoing/outbox'

const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
const RECORDING = 'POST /api/v3/voiceMessage'
const READING = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'
const LISTING = 'GET /api/v4/thread/list'

beforeEach(() => {
  pauses.retry = 10
})

/**
 * Availability at the service is enough for most tests. Those that depend on a message taking the
 * line, or on breaking it in mid-delivery, wait for carriesMessages as well.
 */
async function online() {
  const phone = await signedIn('amina')
  phone.dispatch(getSigninXmpp())
  await until(() => phone.service.realTime.devicesOf(AMINA).some(({isAvailable}) => isAvailable))
  // Before that, words go over HTTP, since their partner may be blocked.
  await phone.answersTo(getMessages())
  return phone
}

type Phone = Awaited<ReturnType<typeof online>>

/**
 * Read from the service itself, oldest first, so textsAt(phone, 1)[0] is the newest text that
 * really arrived, whatever the phone shows.
 */
const textsAt = ({service}: Pick<Phone, 'service'>, count: number) =>
  service.world.conversations
    .thread(THREAD)!
    .messages.slice(-count)
    .map(({body}) => body)

/**
 * Refused messages count too, since they stay under such a key until the member discards them.
 */
const keptOn = async ({storage}: Pick<Phone, 'storage'>) =>
  (await storage.getAllKeys()).filter(key => key.startsWith('unsentMessage'))

test('a connection that is being replaced while the member signs out is not opened again', async () => {
  const phone = await online()
  // Not awaited, so that the sign-out happens while the new connection is still being made. The
  // pending call must then end with null instead of leaving a line behind.
  const renewed = xmppConnect(true)
  await resetLocalStorage()
  expect(await renewed).toBeNull()
  expect(phone.line).toBeNull()
})

describe('a message that the member sends', () => {
  test('doesn’t cancel the one before it, whichever way either is sent', async () => {
    const phone = await online()
    // The three are dispatched without waiting in between, so each is sent while the one before it
    // may still be under way.
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'one', {}))
    phone.dispatch(sendMessage(THREAD, KARIM, 'two'))
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'three', {}))
    await until(() => textsAt(phone, 1)[0] === 'three')
    expect(textsAt(phone, 3)).toEqual(['one', 'two', 'three'])
    // Only 'two' makes a request, because sendMessage has no form for the line. The order above
    // therefore holds across both ways.
    expect(phone.service.requestsTo(SENDING)).toHaveLength(1)
  })

  test('is sent over HTTP if the service requires it', async () => {
    const phone = await online()
    // This makes forceApi true for Karim, so mayGoOverLine answers no although the line is ready.
    phone.dispatch(setCanSendMessage({uuid: KARIM, forceApi: true}))
    await phone.answersTo(sendMessageXmpp(THREAD, KARIM, 'Salam', {}))
    expect(phone.service.requestsTo(SENDING)).toHaveLength(1)
  })

  test('is reported as refused, and not sent again, when the service refuses it', async () => {
    const phone = await signedIn('amina')
    phone.service.failNext(SENDING, {error: 'you_cannot_write_to'})
    const answers = await phone.answersTo(sendMessageXmpp(THREAD, KARIM, 'Salam', {}))
    // A refusal is told twice: as a notice for the member, and as the error of the sent message in
    // the store.
    expect(answers).toContainEqual(displayError('you_cannot_write_to'))
    expect(phone.state.messageSent.error).toBe('you_cannot_write_to')

    // The text stays on the device until the member discards it.
    expect(await keptOn(phone)).toHaveLength(1)
    phone.dispatch(discardRefusedMessage(phone.state.refusedMessages.data[0]!))
    expect(await keptOn(phone)).toEqual([])
  })

  const voice = {uri: 'data:audio/aac;base64,AAAA', name: 'voice.aac', type: 'audio/aac'}
  // The last column is the text that the service stores. A recording has none, so an empty string
  // stands for it in the comparison.
  test.each([
    ['text', SENDING, sendMessageXmpp(THREAD, KARIM, 'once', {}), 'once'],
    ['voice message', RECORDING, sendVoiceMessage({voice, voice_length: '00:07', to: KARIM, thread_id: THREAD}), ''],
  ] as const)(
    'is not repeated when only the answer to a %s was lost, however long the service is closed afterwards',
    async (_, endpoint, message, body) => {
      const phone = await signedIn('amina')
      const [last] = textsAt(phone, 1)
      // The service stores the message but the phone never hears of it, so it can't know whether
      // sending again would double it.
      phone.service.failNext(endpoint, {drop: 'answer'})
      // Reading is closed as well, so arrivedAmong can't yet look for the message by its uuid.
      phone.service.failAlways(READING, {status: 503})
      phone.dispatch(message)
      // More than five attempts to read show that the phone keeps asking, rather than giving up
      // and sending the message again.
      await until(() => phone.service.requestsTo(READING).length > 5)
      phone.service.recover()
      phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'next', {}))
      await until(() => textsAt(phone, 1)[0] === 'next')
      // The text from before the test must still be third from the end. A second copy of the
      // message would push it out of these three.
      expect(textsAt(phone, 3)).toEqual([last, body, 'next'])
    },
  )

  test('waits on the device while the service is closed, and through a restart of the app', async () => {
    const phone = await signedIn('amina')
    phone.service.failAlways(SENDING, {status: 503})
    await phone.answersTo(sendMessageXmpp(THREAD, KARIM, 'patience', {}))
    expect(await keptOn(phone)).toHaveLength(1)
    phone.service.recover()
    // What was only in memory is gone after the restart, so the text can arrive only if it was
    // read back from the device.
    const again = await phone.restart()
    await until(() => textsAt(again, 1)[0] === 'patience')
  })

  test.each<[string, Fault, (phone: Phone) => unknown]>([
    ['is sent', {status: 503}, phone => textsAt(phone, 1)[0] === 'patience'],
    ['is still shown as refused', {error: 'you_cannot_write_to'}, ({state}) => state.refusedMessages.data.length],
  ])('%s after their next sign-in, if the service has ended the session', async (_, fault, isThere) => {
    const phone = await online()
    phone.dispatch(setCanSendMessage({uuid: KARIM, forceApi: true}))
    phone.service.failAlways(SENDING, fault)
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'patience', {}))
    // The fault decides which list fills: status 503 leaves the message unsent, while the error
    // makes it refused. Signing out earlier could overtake the outcome that the test is about.
    await until(() => phone.state.unsentMessages.length || phone.state.refusedMessages.data.length)
    phone.dispatch(logout(true))
    await until(() => phone.state.logoutSuccess)
    phone.service.recover()
    phone.dispatch(getDeeplinkSignin({uuid: AMINA, secret: phone.member.puk}))
    await until(() => isThere(phone))
  })

  test.each([
    ['photo', SENDING, (file: LocalFile) => sendMessage(THREAD, KARIM, '', {ephemeral: file, ephemeral_delay: 5})],
    [
      'recording',
      RECORDING,
      (file: LocalFile) => sendVoiceMessage({voice: file, voice_length: '00:07', to: KARIM, thread_id: THREAD}),
    ],
  ] as const)(
    'keeps its %s when the service ends the session, until somebody else signs in',
    async (_, endpoint, messageWith) => {
      const phone = await signedIn('amina')
      const signIn = (handle: string) => {
        const {id: uuid, puk: secret} = phone.service.member(handle)
        phone.dispatch(getDeeplinkSignin({uuid, secret}))
      }
      // Leaves a message with its own file unsent and then ends the session. The endpoint stays
      // closed until the sign-out is over, because a message that got through would no longer need
      // its file.
      async function loseSessionWithUnsent() {
        const file = storedFile(new Blob(['hers'], {type: 'image/jpeg'}))
        phone.service.failAlways(endpoint, {status: 503})
        phone.dispatch(messageWith(file))
        // The sign-out must find the message already stored, since only a stored message can name
        // its file.
        await until(async () => (await keptOn(phone)).length)
        await phone.answersTo(logout(true))
        phone.service.recover()
        return file.uri
      }
      // Fetching a file that has been deleted rejects, which counts as false here.
      const isThere = (uri: string) =>
        fetch(uri).then(
          () => true,
          () => false,
        )

      // No stored message or ticket names this file, so it is the one that the sign-out has to
      // delete.
      const cancelled = storedFile(new Blob(['not sent'])).uri
      const screenshot = storedFile(new Blob(['for the customer service'])).uri
      // The screenshot is named only by this stored ticket, which shows that files of tickets are
      // kept like those of messages.
      await phone.storage.setItem(
        `unsentTicket.${AMINA}`,
        JSON.stringify({body: 'Help', screenshot: {uri: screenshot}}),
      )
      const sent = await loseSessionWithUnsent()
      expect(await Promise.all([sent, screenshot, cancelled].map(isThere))).toEqual([true, true, false])
      signIn('amina')
      // The earlier attempts ended with 503, so only a request with status 200 proves that the
      // kept file was sent after her sign-in.
      await until(() => phone.service.requestsTo(endpoint).some(({status}) => status === 200))

      const unsent = await loseSessionWithUnsent()
      // The second round differs only in who signs in: for Karim, both her file and her message
      // have to go.
      signIn('karim')
      await until(async () => !(await isThere(unsent)))
      await until(async () => !(await keptOn(phone)).length)
    },
  )
})

test.each(['lost with', 'delivered, but not confirmed over'])(
  'a message that was %s a broken connection arrives once before a sign-out',
  async fate => {
    const phone = await online()
    await until(() => carriesMessages(phone.line))
    const {reconnect, socket} = phone.line!
    const [last] = textsAt(phone, 1)
    // The line must stay down until sendRest is done, or the message could leave over a new
    // connection instead.
    reconnect.stop()
    const isLost = fate === 'lost with'
    // The write reports success but nothing leaves the phone, so the message looks sent. In the
    // other case it does arrive, and only its confirmation is missing.
    if (isLost) jest.spyOn(socket!, 'write').mockImplementation((_data, done) => done())
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Je pars', {}))
    // When it is lost, the phone's belief that it was sent is all there is to wait for. Otherwise
    // the line may be cut only after the service has the text.
    await until(() => (isLost ? phone.state.messageSent.data : textsAt(phone, 1)[0] === 'Je pars'))
    phone.service.cutLine(AMINA)
    await until(() => phone.line?.status === 'disconnect')
    // The line is down, so what is left has to be settled without it: a lost message is sent
    // again, a delivered one must be recognised as such.
    expect(await outbox().sendRest(AMINA)).toEqual([])
    // Had a delivered message been repeated, 'Je pars' would be here twice and the earlier text
    // would be missing.
    expect(textsAt(phone, 2)).toEqual([last, 'Je pars'])
    // She stays. The next connection continues the broken one, and still has the message in its queue.
    reconnect.start()
    reconnect.reconnect()
    await until(() => carriesMessages(phone.line))
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Je reste', {}))
    await until(() => textsAt(phone, 1)[0] === 'Je reste')
    // The copy in the queue of the old connection must not become a second 'Je pars', which would
    // push the first of these texts out.
    expect(textsAt(phone, 3)).toEqual([last, 'Je pars', 'Je reste'])
  },
)

test('when the server returns a message without saying which, all that it may be are sent again', async () => {
  const phone = await online()
  await until(() => carriesMessages(phone.line))
  // Both messages count as written but never reach the service, so whatever arrives later was sent
  // again.
  const write = jest.spyOn(phone.line!.socket!, 'write').mockImplementation((_data, done) => done())
  for (const body of ['one', 'two']) phone.dispatch(sendMessageXmpp(THREAD, KARIM, body, {}))
  // The error must come after both were written, or only the first would be in question.
  await until(() => JSON.stringify(write.mock.calls).includes('two'))
  const [device] = phone.service.realTime.devicesOf(AMINA)
  // The stanza names the partner but has neither an id nor the text, so it may mean either
  // message. Repeating just one could lose the other.
  device!.deliver(createElement('message', {type: 'error', from: `${KARIM}@127.0.0.1`}, createElement('error')))
  await until(() => textsAt(phone, 1)[0] === 'two')
  expect(textsAt(phone, 2)).toEqual(['one', 'two'])
})

test('after several broken connections one round of catching up is left, not one for each', async () => {
  const phone = await online()
  const {service} = phone
  // As long as the list fails, a round of catching up can't finish, so rounds from earlier
  // connections would pile up if they weren't replaced.
  service.failAlways(LISTING, {status: 500})
  // Each round empties the cache of conversations once, so counting that action counts the rounds.
  const rounds = () => phone.actions.filter(({type}) => type === resetMessageDetailCache().type).length
  for (let broken = 0; broken < 5; broken += 1) {
    const device = await until(() => service.realTime.devicesOf(AMINA).find(({isAvailable}) => isAvailable))
    const before = rounds()
    service.cutLine(AMINA)
    service.realTime.disconnect(device)
    // Waiting for the next round makes sure that each pass breaks a new connection, not the same
    // one again.
    await until(() => rounds() > before)
  }
  // The first of them may be left from the round before.
  const begun = service.requestsTo(LISTING).length
  await until(() => service.requestsTo(LISTING).length > begun + 1)
  service.recover()
  const asked = service.requestsTo(LISTING).length
  await phone.atRest()
  // Once the service recovers, the one remaining round asks once more and is done. Five rounds
  // side by side would have asked up to five times.
  expect(service.requestsTo(LISTING)).toHaveLength(asked + 1)
})

describe('a list of conversations that lacks the member’s last message is requested again', () => {
  const OLD = {body: {CONTENT: {threads: []}}}
  const lastText = ({state}: Phone) => state.messages.data[0]?.subject

  test('if she wrote while it was loading', async () => {
    const phone = await online()
    // The answer is fixed as an empty list, as if it had been put together before she wrote.
    const old = phone.service.hold(LISTING, OLD)
    phone.dispatch(getMessages())
    await old.arrived
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Tu es là ?'))
    // Her words must be in the list before the old answer comes, since the test is about that
    // answer not removing them.
    await until(() => lastText(phone) === 'Tu es là ?')
    old.release()
    await phone.atRest()
    expect(lastText(phone)).toBe('Tu es là ?')
  })

  test('if her message was still on its way', async () => {
    const phone = await online()
    const {service} = phone
    // The first attempt is lost on its way, so the message reaches the service only with a later
    // one, after the list has been asked for.
    service.failNext(SENDING, {drop: 'request'})
    const sending = service.hold(SENDING)
    phone.dispatch(sendMessage(THREAD, KARIM, 'Tu es là ?'))
    await sending.arrived
    service.failNext(LISTING, OLD)
    const second = service.hold(LISTING)
    phone.dispatch(getMessages())
    await second.arrived
    // The order matters: the list is requested, then the message reaches the service, and only
    // then is the held list answered.
    sending.release()
    await until(() => textsAt(phone, 1)[0] === 'Tu es là ?')
    second.release()
    await phone.atRest()
    expect(lastText(phone)).toBe('Tu es là ?')
  })
})

test('messages from another device that were missed are on screen after a broken connection', async () => {
  const phone = await online()
  const {realTime, world} = phone.service
  const {conversations} = world
  const shown = () => phone.state.cache.precacheMessageDetail[KARIM]?.messages.map(({body}) => body) ?? []
  phone.showChat(KARIM)
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // Added to the conversation without being told to the phone, so it is missing there until the
  // phone reads the conversation again.
  conversations.add(conversations.thread(THREAD)!, {from: AMINA, to: KARIM, body: 'From the tablet'})
  // More than a page, so that the newest page has only these.
  const talk = Array.from({length: 25}, (_, place) => `${place}`)
  for (const body of talk) conversations.say({from: 'karim', to: 'amina', body})
  // All 25 must have come over the line first, so that the message from the tablet is the only
  // gap.
  await until(() => shown()[0] === talk.at(-1))

  const device = realTime.devicesOf(AMINA).find(({isAvailable}) => isAvailable)!
  const asked = phone.service.requestsTo(READING).length
  phone.service.cutLine(AMINA)
  realTime.disconnect(device)
  await until(() => phone.service.requestsTo(READING).length > asked)
  await phone.atRest()
  // Newest first: '24' down to '0' fill the first 25 places, and the missed message is the 26th.
  // It is found only if catching up reads past the newest page.
  expect(shown().slice(0, 26)).toEqual([...talk.toReversed(), 'From the tablet'])
})

test('a call rings while a conversation is loading; a message waits for its place in it', async () => {
  const phone = await online()
  const {service} = phone
  const held = service.hold(READING)
  phone.dispatch(getMessageDetail(THREAD, KARIM))
  await held.arrived
  // The message is sent before the call, so it has to be waiting somewhere when the call rings.
  service.world.conversations.say({from: 'karim', to: 'amina', body: 'Je t’appelle'})
  service.tell('amina', {type: 'call', id_thread: THREAD, call: {id: 'c1', by: KARIM, action: 'new'}}, 'karim')
  await until(() => phone.state.currentCall.data)
  // The conversation is still loading and the message isn't announced yet. Had it been shown now,
  // the loaded page could have come without it and replaced it.
  expect(phone.state.messageDetail).toMatchObject({isFetching: true, newMessage: null})
  held.release()
  await until(() => phone.state.cache.precacheMessageDetail[KARIM]?.messages[0]?.body === 'Je t’appelle')
})

describe('what other members can’t do', () => {
  test('a partner can’t sign the member out; the service can', async () => {
    const phone = await online()
    phone.service.tell('amina', {type: 'force_logout'}, 'karim')
    // Karim sends this, but it claims to come from 3003. Taken at its word, it would remove
    // somebody else's connection.
    phone.service.tell('amina', {type: 'invisible_profile', id_from: 3003, id_thread: THREAD}, 'karim')
    // An ordinary message serves as a marker: once it has arrived, the two stanzas before it have
    // been dealt with, so the checks don't pass merely by being early.
    phone.service.world.conversations.say({from: 'karim', to: 'amina', body: 'Alors ?'})
    await until(() => phone.state.messageDetail.newMessage?.body === 'Alors ?')
    expect(phone.state.apiError.error).toBe(0)
    expect(phone.actions).not.toContainEqual(addReceivedRevert([3003]))

    // The same content without a sending member comes from the service itself, and then it does
    // end the session.
    phone.service.tell('amina', {type: 'force_logout'})
    await until(() => phone.state.apiError.error === 401)
  })

  test('nobody can send in the member’s name, and an invalid message doesn’t block others', async () => {
    const phone = await online()
    const [device] = phone.service.realTime.devicesOf(AMINA)
    const from = `${KARIM}@127.0.0.1`
    const body = JSON.stringify({type: 'message', body: 'forged', id_to: KARIM, id_thread: THREAD})
    const copy = createElement('message', {}, createElement('body', {}, body))
    // A carbon tells a device what another device of the same account has sent. This one comes
    // from Karim's address, so its content must not appear as Amina's own words.
    const carbon = createElement('sent', {xmlns: 'urn:xmpp:carbons:2'}, createElement('forwarded', {}, copy))
    device!.deliver(createElement('message', {type: 'chat', from}, carbon))
    // The text breaks off within the JSON, so parsing it fails. That must not stop the stanzas
    // after it.
    device!.deliver(createElement('message', {type: 'chat', from}, createElement('body', {}, '{"type')))
    phone.service.world.conversations.say({from: 'karim', to: 'amina', body: 'Salam', options: {giphy: 'no such'}})
    await until(() => phone.state.messageDetail.newMessage)
    // The first message to be announced is Karim's real one, as his. The forged text would have
    // come earlier, with isMe true.
    expect(phone.state.messageDetail.newMessage).toMatchObject({body: 'Salam', isMe: false})
    phone.service.complaints.length = 0
  })
})
