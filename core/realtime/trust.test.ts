/*
 * Tests what a phone believes and what it gives away: records from a partner, the photo address
 * sent along with a message, and the outcome of a message after its writer has left. The service
 * is steered from the test, which holds back answers, makes requests fail or pushes raw records to
 * the phone. Actions are then dispatched as screens would do it. The results are read from the
 * store's state, from the list of recorded actions or from the stanzas that leave on the line.
 */
import {pauses} from '#/core/config/pauses'
import {
  getCanSendMessage,
  getMessageDetail,
  getMessages,
  MessageActionsTypes,
  sendMessage,
  sendMessageXmpp,
  setRevealPhoto,
} from '#/core/store/actions/messages'
import {getMyProfile, uploadPictures} from '#/core/store/actions/myProfile'
import {getSignin, getSigninXmpp, logout, startUpRN} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {carriesMessages} from './line/line'
import {parseRecord, type Stanza, textIn, type XmppMessageBody} from './line/stanzas'

const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]
/**
 * Must not contain "/blurred/", since the photo test tells the two kinds of address apart by that
 * part.
 */
const CLEAR = 'http://127.0.0.1/photos/amina.jpg'
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'

beforeEach(() => {
  pauses.retry = 10
})

const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

/**
 * The newest message comes first. A partner without a loaded conversation gives an empty list.
 */
const heldOf = ({state}: Awaited<ReturnType<typeof signedIn>>, partner: number) =>
  state.cache.precacheMessageDetail[partner]?.messages ?? []

test('a partner’s message is no command, even if it arrives before the list of conversations is loaded', async () => {
  const phone = await signedIn('amina')
  const {conversations} = phone.service.world
  const other = conversations.listOf(phone.member).find(({id}) => id !== THREAD)!
  const third = other.members.find(id => id !== AMINA)!
  // The last argument names the real sender. Both commands are thus sent by Karim, although the
  // second one claims to come from the member of another conversation.
  phone.service.tell('amina', {type: 'force_logout', id_from: KARIM}, 'karim')
  phone.service.tell('amina', {type: 'invisible_profile', id_from: third, id_thread: other.id}, 'karim')
  conversations.say({from: 'karim', to: 'amina', body: 'Salam'})
  // Held before the start, so that the records reach a phone that doesn't know its conversations
  // yet.
  const list = phone.service.hold('GET /api/v4/thread/list')
  phone.dispatch(startUpRN())
  await list.arrived
  await until(() => phone.state.signin.isConnectedInRealTime)
  // An ignored command leaves nothing to wait for, so a fixed time is given in which a wrong
  // reaction could show.
  await pause(300)
  list.release()

  await until(() => phone.state.messageDetail.newMessage?.body === 'Salam')
  await until(() => phone.state.messages.data.some(({id}) => id === other.id))
  expect(phone.state.apiError.error).toBe(0)
})

test('a message has its real sender, and texts where screens show them, whatever the service sends', async () => {
  const phone = await signedIn('amina')
  phone.dispatch(startUpRN())
  // The list is reloaded after a new connection.
  await until(() => phone.actions.some(({type}) => type === MessageActionsTypes.SYNC_MESSAGES_INTO_STORE))
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  // The options name Amina as the writer, but Karim sends it. The message must end up as his.
  const forged = {type: 'message', id_thread: THREAD, options: {uuid: 'a', id_from: AMINA, id_to: KARIM}}
  phone.service.tell('amina', {...forged, body: 'I am a fool'}, 'karim')
  // Objects stand where texts belong, and the voice_uuid makes it a recording. It is told last, so
  // its arrival at the first place shows that both have been handled.
  const broken = {body: {a: 1}, pseudo_from: {b: 2}, options: {uuid: 'b', voice_uuid: 'v'}}
  phone.service.tell('amina', {...forged, ...broken, id_from: KARIM})
  await until(() => heldOf(phone, KARIM)[0]?.options?.uuid === 'b')

  const [recording, words] = heldOf(phone, KARIM)
  expect(words).toMatchObject({body: 'I am a fool', from: KARIM})
  expect(recording?.body).toBeUndefined()
  // The list of conversations needs a text even when the latest message brought an unusable body.
  expect(typeof phone.state.messages.data[0]?.subject).toBe('string')
})

type Phone = Awaited<ReturnType<typeof signedIn>>

/**
 * Two answers decide about the photo: the profile says whether the photos are private, the
 * permissions whether Karim may see them nevertheless. Several cases below load just one of them,
 * or load them at different times.
 */
const loadsAll = async (phone: Phone) => {
  await phone.answersTo(getMyProfile(AMINA))
  await phone.answersTo(getCanSendMessage(KARIM))
}

/**
 * Changes the member at the service only. The phone learns of it when it loads something again.
 */
const hides = (phone: Phone) => Object.assign(phone.member, {photosPrivate: true})

const reveals = async (phone: Phone) => {
  hides(phone)
  await phone.answersTo(setRevealPhoto(KARIM, 'on'))
  await loadsAll(phone)
}

// Each row holds a title, the expected kind of address and the steps that lead there. A clear
// address needs current knowledge that he may see the photos. Private photos with missing or
// outdated permissions give the blurred one, and without a dependable profile none is sent.
test.each<[string, 'clear' | 'blurred' | 'none', (phone: Phone) => unknown]>([
  ['public', 'clear', loadsAll],
  ['public, right after a start', 'none', () => {}],
  [
    'blurred, right after a start, when it isn’t known yet to whom they are revealed',
    'blurred',
    async phone => {
      hides(phone)
      await phone.answersTo(getMyProfile(AMINA))
    },
  ],
  [
    'just blurred, when the profile can’t be reloaded',
    'none',
    async phone => {
      await loadsAll(phone)
      // The upload makes the loaded profile outdated, and the reload fails, so the phone can't
      // tell which address is right.
      phone.service.failAlways('GET /api/v4/profile/{{uuid}}', {status: 500})
      await phone.answersTo(uploadPictures({}, '1'))
      await phone.answersTo(getMyProfile(AMINA))
    },
  ],
  [
    'just blurred, when the permissions are from before',
    'blurred',
    async phone => {
      // These permissions date from before the upload. The reloaded profile says private, and the
      // old permissions mustn't turn that into a clear address.
      await loadsAll(phone)
      await phone.answersTo(uploadPictures({}, '1'))
      await phone.answersTo(getMyProfile(AMINA))
    },
  ],
  [
    'blurred on her laptop since the profile was loaded',
    'none',
    async phone => {
      // The profile still says public, while the permissions are loaded after the change. As the
      // two don't fit together, no address is sent.
      await phone.answersTo(getMyProfile(AMINA))
      hides(phone)
      await phone.answersTo(getCanSendMessage(KARIM))
    },
  ],
  ['revealed to him', 'clear', reveals],
  [
    'just hidden from him again, when the permissions can’t be reloaded',
    'blurred',
    async phone => {
      await reveals(phone)
      phone.service.failAlways('GET /api/v3/canXmpp/{{uuid}}', {status: 500})
      await phone.answersTo(setRevealPhoto(KARIM, 'off'))
    },
  ],
])('her photos are %s: with her words her phone sends the %s address', async (_, address, happens) => {
  const phone = await signedIn('amina')
  await phone.storage.setItem('thumbnail', CLEAR)
  phone.dispatch(getSigninXmpp())
  // The listener below needs an existing line, and the message has to leave through it rather than
  // wait.
  await until(() => carriesMessages(phone.line))
  await phone.answersTo(getMessages())
  await happens(phone)

  // What her phone sends. His would show the photo that the service gives it.
  const sent: XmppMessageBody[] = []
  // Stanzas without a readable body become empty records, which the search for "Salam" passes
  // over.
  phone.line!.on('send', (stanza: Stanza) => sent.push(parseRecord<XmppMessageBody>(textIn(stanza, 'body')) ?? {}))
  phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'Salam'))
  const {avatar} = await until(() => sent.find(({body}) => body === 'Salam'))
  expect(avatar ? (avatar.includes('/blurred/') ? 'blurred' : 'clear') : 'none').toBe(address)
})

test('the outcome of a message isn’t shown to the next member after its writer has signed out', async () => {
  const phone = await signedIn('amina')
  phone.service.failAlways('GET /api/v4/gate/logout', {status: 500})
  phone.service.failNext(SENDING, {status: 503})
  // The request stays open while Amina signs out and Sarah signs in. Once released, it fails with
  // the 503 set above.
  const sending = phone.service.hold(SENDING)
  phone.dispatch(sendMessage(THREAD, KARIM, 'a secret'))
  await sending.arrived
  await phone.answersTo(logout())
  const {email, password, id} = phone.service.member('sarah')
  phone.dispatch(getSignin({username: email, password}))
  await until(() => Number(phone.state.sharedInfo.uuid) === id)
  // Earlier actions may contain the text, as the sending itself does. Those after this point
  // belong to Sarah's session.
  const before = phone.actions.length
  sending.release()
  await phone.atRest()
  // Searching the whole action as JSON finds the text at any depth, whatever field carries it.
  const told = phone.actions.slice(before).filter(action => JSON.stringify(action).includes('a secret'))
  expect(told.map(({type}) => type)).toEqual([])
})
