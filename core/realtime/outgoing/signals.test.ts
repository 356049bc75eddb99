/*
 * Checks to whom the phone writes directly over its line: signals and chat messages must not reach
 * a partner who is shut out, and must wait or take another way while that is unknown. The phone is
 * started with a prepared service, writtenTo collects the recipients, and the same actions go to
 * Karim, who is shut out, and mostly also to Mehdi, who isn't. Mehdi's entries prove that the
 * silence towards Karim doesn't come from a line that carries nothing.
 */
import {pauses} from '#/core/config/pauses'
import {blockPerson, revertProfile} from '#/core/store/actions/blocking'
import {
  getMessageDetail,
  reportMessage,
  seenEphemeralMessageXmpp,
  seenMessageXmpp,
  sendMessageXmpp,
  typingMessageXmpp,
} from '#/core/store/actions/messages'
import {startUpRN} from '#/core/store/actions/session'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {LocalService} from '#/service/index'
import {carriesMessages} from '../line/line'
import {memberOf, type Stanza} from '../line/stanzas'

const [AMINA, KARIM, MEHDI] = [2001, 3001, 3003]
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const LISTING = 'GET /api/v4/thread/list'
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'

beforeEach(() => {
  pauses.retry = 10
})

/** Collects the members to whom her phone writes directly, past the service. */
function writtenTo({line}: Phone) {
  // The array is returned at once and keeps filling. It has only what this line sends after the
  // call, so the line must exist by then.
  const members: number[] = []
  line!.on('send', ({name, attrs}: Stanza) => name === 'message' && members.push(memberOf(attrs.to)))
  return members
}

/**
 * The conversations are looked up before anything is blocked or hidden, so threadWith can name
 * them afterwards. The preparation runs before startUpRN, so that blocks, faults and holds are in
 * place when the phone first asks for its lists.
 */
async function started(prepare: (phone: Phone) => unknown = () => {}) {
  const phone = await signedIn('amina')
  const talks = phone.service.world.conversations
  const threads = new Map([KARIM, MEHDI].map(partner => [partner, talks.between(AMINA, partner)!]))
  const threadWith = (partner: number) => threads.get(partner)!
  prepare(phone)
  phone.dispatch(startUpRN())
  // A signal is dropped while the client isn't online, so a test that began earlier could pass
  // without proving anything.
  await until(() => carriesMessages(phone.line))
  return Object.assign(phone, {threadWith})
}

type Started = Awaited<ReturnType<typeof started>>

/**
 * Blocks on the side of the service, so the phone has to learn of it from what it loads.
 */
const block = ({service}: Phone) => service.world.contacts.block(service.member('amina'), service.member('karim'))
const report = {to: KARIM, type: 1, description: 'Il insiste. '.repeat(5), blacklist: 1} as const

/** He is no longer among her latest conversations, and she has opened theirs. */
async function openOldConversation(phone: Started) {
  // Mehdi's conversation is opened too, since an empty list says nothing about him either, and
  // signals to an unknown partner wait.
  for (const partner of [KARIM, MEHDI]) await phone.answersTo(getMessageDetail(phone.threadWith(partner).id, partner))
}
const withoutList = ({service}: Phone) => service.failAlways(LISTING, {body: {CONTENT: {threads: []}}})

// Each row has a name, what happens before the app starts, and what happens once it is at rest.
// This separates what the phone does or hears while running from what it must find out when it
// starts.
test.each<[string, (phone: Phone) => unknown, (phone: Started) => unknown]>([
  ['whom she has just blocked', () => {}, phone => phone.answersTo(blockPerson(KARIM))],
  ['whom she has just reported', () => {}, phone => phone.answersTo(reportMessage(phone.threadWith(KARIM).id, report))],
  ['whom she has just hidden', () => {}, phone => phone.answersTo(revertProfile(KARIM, phone.threadWith(KARIM).id))],
  [
    'who has just deleted the connection',
    () => {},
    async phone => {
      phone.service.world.contacts.hide(phone.service.member('karim'), phone.member)
      // Karim acts on the service, so the test may go on only when the news has reached her store.
      await until(() => phone.state.receivedRevert.uuids.includes(KARIM))
    },
  ],
  ['whom she blocked before this start', block, () => {}],
  [
    'whom she blocked long ago',
    phone => {
      block(phone)
      withoutList(phone)
    },
    openOldConversation,
  ],
])('her phone tells nothing to a member %s, and everything to others', async (_whom, before, part) => {
  const phone = await started(before)
  await phone.atRest()
  await part(phone)
  await phone.atRest()
  // Collecting begins after the parting, so that messages from the start of the app don't count.
  const members = writtenTo(phone)
  const signals = [
    (thread: number, partner: number) => typingMessageXmpp(thread, partner, true),
    (thread: number, partner: number) => typingMessageXmpp(thread, partner, true, true),
    seenMessageXmpp,
    (thread: number, partner: number) => seenEphemeralMessageXmpp(thread, partner, '7'),
    (thread: number, partner: number) => sendMessageXmpp(thread, partner, 'Salam'),
    (thread: number, partner: number) => sendMessageXmpp(thread, partner, '', {giphy: 'heart'}),
  ]
  for (const signal of signals)
    for (const partner of [KARIM, MEHDI]) await phone.answersTo(signal(phone.threadWith(partner).id, partner))

  // Six actions for each of two partners must give six stanzas, all to 3003. Of Karim's six, write
  // gives up the four signals, and mayGoOverLine sends the two chat messages over HTTP instead,
  // which makes the two requests below.
  expect(members).toEqual(signals.map(() => MEHDI))
  // The service gets the words, and refuses them.
  expect(phone.service.requestsTo(SENDING).map(({status}) => Number(status) >= 400)).toEqual([true, true])
})

test('right after a start, signals wait until her lists say whom she has blocked', async () => {
  const held: ReturnType<LocalService['hold']>[] = []
  const phone = await started(phone => {
    block(phone)
    // While both answers are held, the phone can't tell whether either partner is shut out.
    held.push(phone.service.hold(PROFILE), phone.service.hold(LISTING))
  })
  const members = writtenTo(phone)
  for (const partner of [KARIM, MEHDI]) {
    const {id} = phone.threadWith(partner)
    phone.dispatch(seenMessageXmpp(id, partner))
    phone.dispatch(seenEphemeralMessageXmpp(id, partner, '7'))
    phone.dispatch(sendMessageXmpp(id, partner, 'Salam'))
  }
  // An unknown partner counts as a no in mayGoOverLine, so both greetings go over HTTP at once,
  // while the four signals wait in write.
  await until(() => phone.service.requestsTo(SENDING).length === 2)
  expect(members).toEqual([])
  for (const {release} of held) release()
  await phone.atRest()
  // One read signal and one photo signal for Mehdi. Karim's two end without being sent once the
  // lists name him.
  expect(members).toEqual([MEHDI, MEHDI])
})

test('words that wait for a connection don’t reach a member whom she blocks meanwhile', async () => {
  const phone = await started()
  await phone.atRest()
  const members = writtenTo(phone)
  // Without this the line could come back by itself before Karim is blocked.
  phone.line!.reconnect.stop()
  phone.service.cutLine(AMINA)
  await until(() => phone.line?.status === 'disconnect')
  // With the line down and HTTP closed, the words have no way out and must wait.
  phone.service.failAlways(SENDING, {status: 503})
  await phone.answersTo(sendMessageXmpp(phone.threadWith(KARIM).id, KARIM, 'Salam'))
  await phone.answersTo(blockPerson(KARIM))

  phone.line!.reconnect.start()
  phone.line!.reconnect.reconnect()
  await until(() => carriesMessages(phone.line))
  // HTTP opens again only after the line is back, so the waiting words meet a usable line first
  // and must still not take it.
  phone.service.recover()
  await until(() => phone.state.refusedMessages.data.length)
  expect(members).toEqual([])
})
