/*
 * Plays out how one member vanishes from another's app, with a simulated phone and service. The
 * set-up signs Amina in and loads each list that placesOf can read. A test then blocks, reports or
 * deletes, and placesOf turns the store into labels that can be compared with the expected ones.
 * The live events are checked apart from that: heardFrom sends them and names those that left a
 * trace. Later tests hand the phone to another member or open a closed account again, so their
 * steps build on what earlier steps left in the phone and in the service.
 */
import {DiscoveryCriteria} from '#/core/model/discovery'
import type {ContactRequest} from '#/core/model/member'
import {blockPerson, removeBlocklist, revertProfile} from '#/core/store/actions/blocking'
import {
  getDiscoveryGetUsers,
  getNearOnlineUsers,
  getRecentRegisteredUsers,
  getRecommendUsers,
  getReverseMatchUsers,
} from '#/core/store/actions/discovery'
import {
  getContactRequests,
  getContactRequestsRefused,
  getHighlightedInvitations,
} from '#/core/store/actions/invitations'
import {getMessages, reportMessage, reportVoiceMessage} from '#/core/store/actions/messages'
import {displaySuccess} from '#/core/store/actions/notices'
import {getNotifications} from '#/core/store/actions/notifications'
import {getProfil, preloadProfile, profilIsGone, reportProfil} from '#/core/store/actions/profiles'
import {getSignin, logout, startUpRN} from '#/core/store/actions/session'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {Fault} from '#/service/http/faults'
import type {Invitation} from '#/service/world/state'
import {withBlock} from './parting'

/**
 * The tests name the same members by handle as well, so each id must belong to the member with
 * that handle: deleteConnection acts on 'karim' and then waits for 3001.
 */
const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]
const LIST = {start: 0, size: 100}

/**
 * Built once and dispatched again by each set-up. A list that placesOf reads must be requested
 * here, or the tests couldn't notice whether he leaves it.
 */
const everyList = [
  getRecommendUsers(LIST, true),
  getNearOnlineUsers(LIST, true),
  getReverseMatchUsers(LIST, true),
  getRecentRegisteredUsers(LIST, true),
  getDiscoveryGetUsers(new DiscoveryCriteria({size: 100}), true),
  getContactRequests(0, 2),
  getContactRequestsRefused(0, 2),
  getHighlightedInvitations(2),
  getNotifications(0, '', true),
  getMessages(),
]

/** Amina's phone with Karim in all its lists, and with an open connection. */
async function withKarimEverywhere() {
  const phone = await signedIn('amina')
  const {contacts, notices} = phone.service.world
  const invitation = {from: KARIM, to: AMINA, message: 'Salam', isSuper: false, created: 1, updated: 1, unread: true}
  // Put into the world before the app starts, so that the first request for each list already
  // finds them. One is pending and one refused because the two fill different lists.
  contacts.invitations.push(
    {...invitation, id: 1, status: 'pending'} satisfies Invitation,
    {...invitation, id: 2, status: 'refused'} satisfies Invitation,
  )
  notices.add({from: KARIM, to: AMINA, type: 'profile_photo_changed'})
  phone.dispatch(startUpRN())
  // The start was only dispatched, so both results are waited for: the connection, over which the
  // later events arrive, and the member's own profile.
  await until(() => phone.state.signin.isConnectedInRealTime && phone.state.monprofil.monprofil.uuid)
  await phone.atRest()
  for (const request of everyList) await phone.answersTo(request)
  return phone
}

/** The places where he appears. "Marked": the conversation and the notifications of a blocked member, which stay. */
function placesOf({state}: Phone) {
  // The uuid may be a number or text, so it is compared as a number. A missing member gives NaN,
  // which equals nothing, and so counts as no match.
  const isHim = (member?: {uuid?: unknown; link?: unknown} | null) => Number(member?.uuid) === KARIM
  const mark = (member?: {link?: unknown} | null) => (member?.link === 'IGNORE' ? 'marked ' : '')
  // Gives one label per entry, not per list: if he were listed twice, the label would appear twice
  // and the comparison would fail. A link of 'IGNORE' turns 'conversation' into 'marked
  // conversation'.
  const place = (name: string, members: readonly (Parameters<typeof isHim>[0] | undefined)[]) =>
    members.filter(isHim).map(member => mark(member) + name)
  const senders = (list?: readonly {from?: Parameters<typeof isHim>[0]}[] | null) => list?.map(({from}) => from) ?? []
  // The order of this array is the order of the labels, and toEqual depends on it: allButNews has
  // to name the notification before the conversation.
  return [
    ...place('recommended', state.recommendUsers.data),
    ...place('nearby', state.nearOnlineUsers.data),
    ...place('looking for her', state.reverseMatchUsers.data),
    ...place('new', state.recentRegisteredUsers.data),
    ...place('found', state.discovery.profils),
    ...place('invitation', senders(state.contactRequests.data)),
    ...place('refusal', senders(state.refusedContactRequests.data)),
    ...place('card', senders(state.highlightedInvitations.data)),
    ...place('notification', senders(state.notifications.data)),
    ...place(
      'conversation',
      state.messages.data.map(({user}) => user),
    ),
  ]
}

/** What Amina's app shows when Karim's app ignores all rules of the service and sends every kind of event. */
async function heardFrom(phone: Phone) {
  const of = {id_from: KARIM, id_to: AMINA, id_thread: THREAD}
  // Actions from before this call may include a read mark. Counting from here keeps the wait below
  // from ending on an old one.
  const before = phone.actions.length
  phone.service.realTime.typing(KARIM, AMINA, {thread: THREAD, state: true})
  phone.service.tell('amina', {...of, type: 'message', body: 'Réponds !', options: {uuid: 'late'}}, 'karim')
  phone.service.tell('amina', {...of, type: 'call', call: {id: 7, uuid: 'c', action: 'new'}}, 'karim')
  phone.service.tell('amina', {...of, type: 'reveal_photo', body: 'x', options: {reveal_photo: 'on'}}, 'karim')
  // Ignored events leave nothing to wait for. So a read mark from somebody else is sent last, as
  // an end marker: once its action shows up, the events sent before it have had their turn.
  phone.service.realTime.read(phone.service.member('mehdi').id, AMINA, 1)
  await until(() => phone.actions.slice(before).some(({type}) => type === 'SEEN_MESSAGE_XMPP_SUCCESS'))
  await phone.atRest()
  const {messageDetail, xmppNotification, currentCall} = phone.state
  // An event that was ignored leaves its field empty and its label is filtered out, so an empty
  // array means that nothing got through.
  return [
    messageDetail.typing && 'typing',
    messageDetail.newMessage && 'words',
    xmppNotification.notification && 'banner',
    currentCall.data && 'call',
  ].filter(Boolean)
}

/**
 * The blacklist field asks for a block along with the report, as is_block does for the voice
 * below. That is why these rows expect the same places as a plain block.
 */
const report = {to: KARIM, type: 1, description: 'Il insiste. '.repeat(5), blacklist: 1} as const
const voice = {id_from: AMINA, id_to: KARIM, id_thread: THREAD, voice_uuid: '7', is_block: true} as const
const BAN = 'POST /api/v4/blacklist/ban/{{uuid}}'
const REPORT = 'POST /api/link/report/{{threadId}}.json'
/**
 * The service receives and handles the request, and only its reply goes missing.
 */
const lost: Fault = {drop: 'answer'}

/** He deletes the connection. */
async function deleteConnection(phone: Phone) {
  phone.service.world.contacts.hide(phone.service.member('karim'), phone.service.member('amina'))
  // The deletion happens in the world, outside the app. His id in receivedRevert shows that the
  // app has heard of it.
  await until(() => phone.state.receivedRevert.uuids.includes(KARIM))
  await phone.atRest()
}

const allButNews = ['marked notification', 'marked conversation']

test.each<[string, (phone: Phone) => unknown, string[]]>([
  ['she blocks him', phone => phone.answersTo(blockPerson(KARIM)), allButNews],
  ['she reports his profile', phone => phone.answersTo(reportProfil(report)), allButNews],
  ['she reports him from the conversation', phone => phone.answersTo(reportMessage(THREAD, report)), allButNews],
  ['she reports his voice', phone => phone.answersTo(reportVoiceMessage(voice)), allButNews],
  [
    'she reports his voice once more, since she forgot to block him',
    async phone => {
      // Takes is_block out, so that the first report asks for no block. The second meets a service
      // that already has a report, and must still end in a block.
      const {is_block, ...alone} = voice
      await phone.answersTo(reportVoiceMessage(alone))
      return phone.answersTo(reportVoiceMessage({...alone, is_block}))
    },
    allButNews,
  ],
  [
    'the answer to her block is lost',
    phone => {
      // Has to be set before the dispatch. The block exists at the service although no reply says
      // so, and the app must end up where an answered block ends.
      phone.service.failNext(BAN, lost)
      return phone.answersTo(blockPerson(KARIM))
    },
    allButNews,
  ],
  [
    'the answer to her report is lost',
    phone => {
      phone.service.failNext(REPORT, lost)
      return phone.answersTo(reportProfil(report))
    },
    allButNews,
  ],
  ['she deletes the connection', phone => phone.answersTo(revertProfile(KARIM, THREAD)), []],
  ['he deletes the connection', deleteConnection, []],
  ...[getProfil({uuid: KARIM}), preloadProfile(KARIM), profilIsGone(KARIM)].map(
    (request): [string, (phone: Phone) => unknown, string[]] => [
      `his account is closed, which ${request.type} finds out`,
      phone => {
        // Changed behind the app's back, so that only the given request can reveal it. The
        // conversation then stays without a mark, unlike after a block.
        phone.service.member('karim').closed = 'deleted'
        return phone.answersTo(request)
      },
      ['conversation'],
    ],
  ),
])('when %s he disappears everywhere, and his events are ignored', async (_way, part, left) => {
  const phone = await withKarimEverywhere()
  // All places but one: a member of the recommended list isn't shown in the reverse matches as well.
  expect(placesOf(phone)).toHaveLength(9)
  await part(phone)
  expect(placesOf(phone)).toEqual(left)
  // A member who has closed the account may open it again, and write.
  if (!phone.service.member('karim').closed) expect(await heardFrom(phone)).toEqual([])

  // A list that the service made before, and that arrives only now.
  phone.service.failNext('GET /api/v4/users/online', {body: {CONTENT: {USERS: [{uuid: KARIM, name: 'Karim'}]}}})
  // The reply names him, so his entry must be dropped on arrival. For a closed account such an
  // entry also gives the app a reason to ask whether it is open again. Here it isn't, so he must
  // stay out.
  await phone.answersTo(getNearOnlineUsers(LIST, true))
  expect(placesOf(phone)).toEqual(left)
})

test.each([undefined, 'terse'] as const)(
  'her report arrives even if he deletes the connection while she writes it, and needs no second press (dialect: %s)',
  async dialect => {
    const phone = await withKarimEverywhere()
    await deleteConnection(phone)
    // Set only now, so that the set-up and the deletion don't run in this dialect.
    phone.service.dialect = dialect
    // Only the first sending loses its reply. If the repeated one is refused as already reported,
    // sentAgain turns that into a success, so one dispatch is enough for the message below.
    phone.service.failNext(REPORT, lost)
    const answers = await phone.answersTo(reportProfil(report))
    expect(answers).toContainEqual(displaySuccess('abuse_reported'))
  },
)

/** Signs the member out, and another one in. */
async function handOver(phone: Phone, handle: string) {
  const {id, email, password} = phone.service.member(handle)
  await phone.answersTo(logout())
  phone.dispatch(getSignin({username: email, password}))
  // Before that, the server drops what it doesn't store, such as read marks.
  await until(() => phone.service.realTime.devicesOf(id).some(({isAvailable}) => isAvailable))
  await phone.atRest()
}

test('the next member on the phone hears whom the one before has blocked, who herself still doesn’t', async () => {
  const phone = await withKarimEverywhere()
  await phone.answersTo(blockPerson(KARIM))
  await handOver(phone, 'sarah')
  // Blocks belong to the member, not to the phone: Amina's must have left the store before Sarah
  // uses it.
  expect(phone.state.shutOut).toEqual([])
  phone.service.world.conversations.say({from: 'karim', to: 'sarah', body: 'Bonjour Sarah'})
  await until(() => phone.state.xmppNotification.notification?.body === 'Bonjour Sarah')
  // The store held no blocks under Sarah, so Amina's have to be filled in again after her sign-in
  // for him to stay unheard.
  await handOver(phone, 'amina')
  expect(await heardFrom(phone)).toEqual([])
})

test('a report that the service answers only after a sign-out blocks nobody for the next member', async () => {
  const phone = await withKarimEverywhere()
  // The reply is held until release() is called. Its text ends in "already_reported", the refusal
  // after which withBlock would go on to send a block of its own.
  const refusal = phone.service.hold(REPORT, {error: 'is_already_reported'})
  const reply = withBlock(phone.client, phone.client.reportProfil(report), KARIM)
  // The report must reach the service while Amina is signed in. Awaiting the reply here instead
  // would never end, since it is still held.
  await refusal.arrived
  await handOver(phone, 'sarah')
  refusal.release()
  await reply
  // Sarah's look-up doesn't show him as blocked, so withBlock gets as far as comparing the
  // departures. The sign-out has changed their count, and it returns before blockPerson.
  expect(phone.service.requestsTo(BAN)).toEqual([])
})

test.each<[string, (phone: Phone) => Promise<unknown>]>([
  ['he writes', async phone => expect(await heardFrom(phone)).toEqual(['typing', 'words', 'banner', 'call'])],
  ['a list contains him', phone => phone.answersTo(getNearOnlineUsers(LIST, true))],
])('a member who opens a closed account again is back in all lists as soon as %s', async (_sign, show) => {
  const phone = await withKarimEverywhere()
  const before = placesOf(phone)
  phone.service.member('karim').closed = 'suspended'
  await phone.answersTo(getProfil({uuid: KARIM}))
  // No event tells the app, which goes on treating the account as closed until it meets a sign of
  // him.
  phone.service.member('karim').closed = ''
  await show(phone)
  await phone.atRest()
  // forgetPartner removed his notifications, and letBackIn doesn't request that list again, so
  // they are the one thing that stays away.
  expect(placesOf(phone).sort()).toEqual(before.filter(place => place !== 'notification').sort())
})

test('the service leaves women whom a man has blocked out of his invitations, until he unblocks them', async () => {
  const phone = await signedIn('karim')
  // Asks through the client and not through the store, so that the result shows what the service
  // sends and not what the app filters.
  const senders = async () =>
    ((await phone.client.getContactRequests(0, 1)) as ContactRequest[]).map(({from}) => Number(from?.uuid))
  const [first, ...others] = await senders()
  await phone.answersTo(blockPerson(first!))
  expect(await senders()).toEqual(others)
  phone.service.world.contacts.unblock(phone.member, [first!])
  // The order counts too: the first sender has to return to the top of the list, not to its end.
  expect(await senders()).toEqual([first, ...others])
})

test('an unblocked member is back wherever he was, and his events are shown', async () => {
  const phone = await withKarimEverywhere()
  const before = placesOf(phone)
  await phone.answersTo(blockPerson(KARIM))
  // removeBlocklist takes the whole entry of the blacklist, not an id, so the entry is read from
  // the store after the block.
  const [item] = phone.state.blacklist.data as Parameters<typeof removeBlocklist>[0][]
  await phone.answersTo(removeBlocklist(item!))
  // Here the notification is back as well, since a block only marks it. The mark has to be gone
  // too: 'marked notification' would not equal 'notification'.
  expect(placesOf(phone).sort()).toEqual(before.sort())
  expect(await heardFrom(phone)).toEqual(['typing', 'words', 'banner', 'call'])
})
