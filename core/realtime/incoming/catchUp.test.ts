/*
 * Signs a phone in to a simulated service, lets partners write while its line is down or one of
 * its requests is held, and then compares the conversation list, its unread counts or the open
 * chat with what the service knows. `online` prepares Amina's phone, `withLongList` prepares
 * Karim's with more than one page of conversations. The races are steered by gates: a held request
 * or a mocked call stops the phone at a chosen point, the test changes something, and the release
 * lets the phone go on. Most tests wait for `atRest` before they compare, since a late reload
 * could still change the list.
 */
import {pauses} from '#/core/config/pauses'
import type {Message} from '#/core/model/conversation'
import {
  deleteMessages,
  getMessageDetail,
  getMessages,
  MessageActionsTypes,
  sendMessageXmpp,
} from '#/core/store/actions/messages'
import {getSigninXmpp} from '#/core/store/actions/session'
import {sameId} from '#/core/store/collections'
import type {RunningClient} from '#/core/testing/client'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {partnerOf} from '#/service/world/conversations'
import {pingStanza} from '../line/stanzas'

const [AMINA, KARIM, RACHID, ADIL] = [2001, 3001, 3011, 3012]
/**
 * Opened together with KARIM throughout, so it has to be the conversation of Amina and him.
 */
const THREAD = 500001
/**
 * These patterns select requests for `hold` and `requestsTo`, so each has to be written just as
 * the service names its route.
 */
const READING = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const LISTING = 'GET /api/v4/thread/list'

beforeEach(() => {
  // Changes the shared object, so code that reads a pause when it needs it, as `askSeldom` does,
  // waits 10 ms at most.
  Object.assign(pauses, {retry: 10, question: 10})
})

/** The number of unread messages that the list shows for that partner; undefined if they aren’t in it. */
const unreadIn = ({state}: RunningClient, partner: number) =>
  state.messages.data.find(({user}) => sameId(user.uuid, partner))?.unreadMessage

/** A phone on which Amina is online. She and Rachid may write to each other. */
async function online() {
  const phone = await signedIn('amina')
  const {realTime, world} = phone.service
  const {id: thread} = world.conversations.open(AMINA, RACHID)
  world.contacts.invite({from: 'amina', to: 'rachid'})
  const write = (options = {}) => world.conversations.say({from: RACHID, to: AMINA, body: 'Salam', options})
  const isThere = () => until(() => realTime.devicesOf(AMINA).find(({isAvailable}) => isAvailable))
  phone.dispatch(getSigninXmpp())
  // The device has to be available before the list is loaded and anybody writes. Otherwise a
  // message meant to arrive live would be stored for later.
  await isThere()
  await phone.answersTo(getMessages())
  return Object.assign(phone, {
    thread,
    write,
    unreadFrom: (partner: number) => unreadIn(phone, partner),
    /** Ends the connection, so that the server stores what others write. */
    async sleep() {
      // Has to come before the cut, or the phone would connect again by itself and there would be
      // no sleep.
      phone.line!.reconnect.stop()
      const device = await isThere()
      phone.service.cutLine(AMINA)
      realTime.disconnect(device)
      // The phone notices the cut a little later than the service. Waiting here lets `wake` begin
      // from a line that is really down.
      await until(() => phone.line!.status === 'disconnect')
    },
    wake() {
      // `start` only listens for the next disconnection, and this one has already happened, so the
      // connection is also begun by hand.
      phone.line!.reconnect.start()
      phone.line!.reconnect.reconnect()
    },
  })
}

type Phone = Awaited<ReturnType<typeof online>>

test('after a sleep, messages count once, also while the open conversation is slow to load', async () => {
  const phone = await online()
  const {service} = phone
  phone.showChat(KARIM)
  await phone.answersTo(getMessageDetail(THREAD, KARIM))
  const asked = service.requestsTo(LISTING).length

  await phone.sleep()
  phone.write()
  phone.write()
  // Held before the phone wakes: the open conversation with Karim is read again after the sleep,
  // and this request is the one to hang.
  const page = service.hold(READING)
  phone.wake()
  await page.arrived
  await until(() => service.requestsTo(LISTING).length > asked)
  // Long enough for the phone to load its list several times.
  for (let time = 0; time < 10; time += 1) {
    // Each round loads the list and then waits for an answer on the line. The stream keeps its
    // order, so whatever the server sent before that answer has reached the phone.
    await phone.client.getMessages()
    await phone.line!.iqCaller.request(pingStanza())
  }
  page.release()
  const {SEND_MESSAGE_XMPP_SUCCESS} = MessageActionsTypes
  // Both stored messages must have been dealt with before the count is checked. If they were added
  // to a list that already includes them, it would show 4 instead of 2.
  await until(() => phone.actions.filter(({type}) => type === SEND_MESSAGE_XMPP_SUCCESS).length === 2)
  await phone.atRest()
  expect(phone.unreadFrom(RACHID)).toBe(2)
})

test.each(['phone', 'tablet'])(
  'his answer to her first words, which she wrote on the %s, stands in the open conversation after a sleep',
  async device => {
    const phone = await online()
    const {conversations} = phone.service.world
    phone.showChat(ADIL)
    // The thread is 0 because Amina and Adil have no conversation yet; her first message creates
    // it.
    await phone.answersTo(getMessageDetail(0, ADIL))
    // From the tablet, the message goes straight into the service's data, so the phone has no copy
    // of its own and must get it by loading.
    if (device === 'phone') await phone.answersTo(sendMessageXmpp(0, ADIL, 'Bonjour', {}))
    else conversations.record({from: AMINA, to: ADIL, body: 'Bonjour'})
    await phone.sleep()
    conversations.record({from: ADIL, to: AMINA, body: 'Coucou'})
    phone.wake()
    const shown = () => phone.state.cache.precacheMessageDetail[ADIL]!.messages.map(({body}) => body)
    await until(() => shown().length === 2)
    // Newest first: his answer stands before her greeting.
    expect(shown()).toEqual(['Coucou', 'Bonjour'])
  },
)

test.each(['are held back on the phone', 'still wait at the server'])(
  'a conversation that is deleted while messages of the night %s stays deleted, until he writes again',
  async where => {
    const phone = await online()
    const {service, thread} = phone
    phone.showChat(KARIM)
    await phone.answersTo(getMessageDetail(THREAD, KARIM))
    // Puts the conversation on the list with one unread message, so that the deletion has
    // something to remove.
    phone.write()
    await until(() => phone.unreadFrom(RACHID) === 1)
    async function remove() {
      phone.dispatch(deleteMessages([{id: String(thread), uuid: String(RACHID)}]))
      await until(() => phone.actions.some(({type}) => type === MessageActionsTypes.DELETE_MESSAGES_SUCCESS))
    }

    await phone.sleep()
    phone.write()
    const page = service.hold(READING)
    // The line is still down here, so the message of the night is older than the deletion but
    // reaches the phone after it.
    if (where === 'still wait at the server') await remove()
    phone.wake()
    await page.arrived
    // Here the phone is connected again, but Karim's page is still loading, and the deletion falls
    // into that wait.
    if (where === 'are held back on the phone') await remove()
    page.release()
    await phone.atRest()
    // Undefined means that the conversation is gone from the list; a conversation that was merely
    // read would give 0.
    expect(phone.unreadFrom(RACHID)).toBeUndefined()

    phone.write()
    await until(() => phone.unreadFrom(RACHID))
    await phone.atRest()
    // Rachid has written three times by now. A count of 2 or 3 would mean that messages from
    // before the deletion came back.
    expect(phone.unreadFrom(RACHID)).toBe(1)
  },
)

/** Lets a partner’s recording make the phone reload its list. Returns the function that lets the chat server answer. */
async function reloading({line, service}: Phone) {
  const {iqCaller} = line!
  // Bound before the spy takes its place, so that the delayed question can still be sent to the
  // server.
  const request = iqCaller.request.bind(iqCaller)
  let answer = () => {}
  const isAnswered = new Promise<void>(resolve => {
    answer = resolve
  })
  const isAsked = new Promise<void>(resolve => {
    // Only the next question is held. Later ones go to the real method again, so the phone can
    // come to rest.
    jest.spyOn(iqCaller, 'request').mockImplementationOnce(async question => {
      resolve()
      await isAnswered
      return request(question)
    })
  })
  const options = {voice_uuid: '8', voice_length: '00:07'}
  service.realTime.writesAsMembers = true
  service.world.conversations.say({from: KARIM, to: AMINA, body: '', options})
  // Returns only when the question is on hold, so what the caller does next falls into the middle
  // of the reload.
  await isAsked
  return answer
}

const remove = (id: number) => deleteMessages([{id: String(id), uuid: String(RACHID)}])
const open = (id: number) => getMessageDetail(id, RACHID)
const {DELETE_MESSAGES_SUCCESS, SYNC_MESSAGE_DETAIL_INTO_STORE} = MessageActionsTypes

// The last column is the expected count: undefined for a conversation that has left the list, 0
// for one that stays there as read.
test.each([
  ['deleted', {}, remove, DELETE_MESSAGES_SUCCESS, undefined],
  ['read', {}, open, SYNC_MESSAGE_DETAIL_INTO_STORE, 0],
  ['read, with a GIF on its newest page', {giphy: 'heart'}, open, SYNC_MESSAGE_DETAIL_INTO_STORE, 0],
])('a conversation stays %s if that happens while the list is reloaded', async (_, options, change, done, unread) => {
  const phone = await online()
  phone.write(options)
  await until(() => phone.unreadFrom(RACHID) === 1)
  // A reload that is still running could use up the single held question in `reloading`.
  await phone.atRest()
  const answer = await reloading(phone)
  phone.dispatch(change(phone.thread))
  await until(() => phone.actions.some(({type}) => type === done))
  // The change is complete before the reload goes on. A reload that restored its earlier knowledge
  // would show 1 again.
  answer()
  await phone.atRest()
  expect(phone.unreadFrom(RACHID)).toBe(unread)
})

test('a conversation stays deleted if his last message was waiting for another one to load', async () => {
  const phone = await online()
  phone.write()
  await until(() => phone.unreadFrom(RACHID) === 1)
  const page = phone.service.hold(READING)
  phone.dispatch(getMessageDetail(THREAD, KARIM))
  await page.arrived
  phone.write()
  // The answer follows Rachid's message on the same stream, so the message is on the phone by now,
  // waiting behind Karim's page.
  await phone.line!.iqCaller.request(pingStanza())
  phone.dispatch(remove(phone.thread))
  await until(() => phone.actions.some(({type}) => type === DELETE_MESSAGES_SUCCESS))
  page.release()
  await phone.atRest()
  expect(phone.unreadFrom(RACHID)).toBeUndefined()
})

test('the list counts each message once, though during each of its loads another partner writes', async () => {
  const phone = await online()
  const {client, member, service} = phone
  const {conversations} = service.world
  const getMessages = client.getMessages.bind(client)
  const writers = [RACHID, 3022, 3004]
  jest.spyOn(client, 'getMessages').mockImplementation(async asked => {
    // The list is fetched before the partner writes, so it lacks a message that comes over the
    // line at the same time.
    const list = await getMessages(asked)
    const from = writers.shift()
    if (from) conversations.say({from, to: AMINA, body: 'Salam'})
    return list
  })
  service.realTime.writesAsMembers = true
  conversations.say({from: KARIM, to: AMINA, body: '', options: {voice_uuid: '8', voice_length: '00:07'}})
  // Of three writers at most one is left, so the list has been loaded at least twice.
  await until(() => writers.length < 2)
  await phone.atRest()
  const right = conversations.listOf(member).map(thread => {
    const partner = partnerOf(thread, AMINA)
    return [partner, conversations.unreadOf(thread, member).length]
  })
  expect(phone.state.messages.data.map(({user, unreadMessage}) => [Number(user.uuid), unreadMessage])).toEqual(right)
})

test('strangers whose apps send messages without end don’t keep the list from being reloaded', async () => {
  const phone = await online()
  const {realTime, world} = phone.service
  const men = world.members.filter(({sex}) => sex === 'man').map(({id}) => id)
  const strangers = men.filter(id => !world.conversations.between(AMINA, id))
  /** The next one writes, and the phone is still finding out who that is. */
  async function write() {
    const profile = phone.service.hold(PROFILE)
    const id = strangers.shift()!
    // Back to the end of the queue, so that the strangers don't run out however long the reload
    // takes.
    strangers.push(id)
    realTime.tell(AMINA, {type: 'message', body: 'Salam', id_from: id, id_to: AMINA}, id)
    await profile.arrived
    return profile
  }
  let profile = await write()
  realTime.writesAsMembers = true
  world.conversations.say({from: KARIM, to: AMINA, body: '', options: {voice_uuid: '8', voice_length: '00:07'}})
  await until(async () => {
    // The next stranger writes before the previous profile is released, so there is no moment at
    // which nobody is waiting to be identified.
    const next = await write()
    profile.release()
    profile = next
    return phone.state.messages.data[0]?.options?.voice_uuid
  })
  profile.release()
})

test('after a night in which many partners wrote, those who aren’t on the first page are looked up together', async () => {
  const phone = await signedIn('karim')
  const {member, service} = phone
  const {members, conversations} = service.world
  service.realTime.writesAsMembers = true
  const women = members.filter(other => other.sex === 'woman' && !conversations.obstacle(other, member))
  expect(women.length).toBeGreaterThan(25)
  // A message of the same millisecond would count as read.
  const before = Date.now() - 1
  // With everything read, each woman's count starts at 0 and her one message must make it exactly
  // 1.
  for (const thread of conversations.listOf(member)) conversations.markRead(thread, member.id, before)
  for (const {id} of women) conversations.say({from: id, to: member.id, body: 'Salam'})
  phone.dispatch(getSigninXmpp())
  phone.dispatch(getMessages())
  await until(() => women.every(({id}) => unreadIn(phone, id)))
  await phone.atRest()
  expect(women.map(({id}) => unreadIn(phone, id))).toEqual(women.map(() => 1))
  // The women have to come from the list itself, not from one profile request each.
  expect(service.requestsTo(PROFILE)).toEqual([])
  expect(service.requestsTo(LISTING).length).toBeLessThan(10)
})

/** Karim's phone, with a list of conversations that is longer than a page. */
async function withLongList() {
  const phone = await signedIn('karim')
  const {member, service} = phone
  const {members, conversations} = service.world
  const women = members.filter(other => other.sex === 'woman' && !conversations.obstacle(other, member))
  for (const [place, {id}] of women.entries()) {
    // One minute apart: the first woman wrote a minute ago, the tenth ten minutes ago. That gives
    // the list a definite order.
    conversations.record({from: id, to: member.id, body: 'Salam', at: Date.now() - (place + 1) * 60_000})
  }
  phone.dispatch(getSigninXmpp())
  await until(() => service.realTime.isThere(member.id))
  await phone.answersTo(getMessages())
  // Continues where the first page ended.
  await phone.answersTo(getMessages(phone.state.messages.data.length))
  expect(phone.state.messages.data.length).toBeGreaterThan(25)
  return Object.assign(phone, {
    women,
    /** Begins a new connection. Resolves when the list has been reloaded. */
    async reconnect() {
      const asked = service.requestsTo(LISTING).length
      const [device] = service.realTime.devicesOf(member.id)
      // Unlike in `sleep`, reconnecting stays switched on, so the phone comes back by itself.
      service.cutLine(member.id)
      service.realTime.disconnect(device!)
      await until(() => service.requestsTo(LISTING).length > asked)
      await phone.atRest()
      return service.requestsTo(LISTING).length - asked
    },
    listed: () => phone.state.messages.data.map(({user, subject}) => [Number(user.uuid), subject]),
    right: () =>
      conversations.listOf(member).map(thread => [partnerOf(thread, member.id), thread.messages.at(-1)?.body ?? '']),
  })
}

test('after a night in which many partners wrote and only the tablet was on, the whole list is up to date', async () => {
  // The rest object is a copy, but `listed` reads the state through the original phone, so it
  // shows the list as it is after the reload.
  const {member, service, women, ...phone} = await withLongList()
  for (const {id} of women) service.world.conversations.record({from: id, to: member.id, body: 'Bonne nuit'})
  const requests = await phone.reconnect()
  expect(phone.listed()).toEqual(phone.right())
  expect(requests).toBeLessThan(4)
})

test('a conversation that was deleted on the tablet doesn’t make the phone load its whole list', async () => {
  const {member, service, ...phone} = await withLongList()
  const {conversations} = service.world
  await phone.answersTo(getMessages())
  // Taken from near the top, so that the gap is on the first page.
  conversations.clear(member, [conversations.listOf(member)[3]!.id])
  expect(await phone.reconnect()).toBe(1)
})

test('a face that a woman has hidden from everybody during an absence is not shown at the end of the list either', async () => {
  const phone = await withLongList()
  // A member without a thumbnail counts as clear too.
  const isClear = ({user}: Message) => !user.thumbnail?.includes('/blurred/')
  // The last clear face is the one farthest down the list, where a reload of the top alone is
  // least likely to reach.
  const {id, user} = phone.state.messages.data.findLast(isClear)!
  phone.service.member(user.uuid!).photosPrivate = true
  expect(await phone.reconnect()).toBe(2)
  expect(phone.state.messages.data.filter(isClear).map(thread => thread.id)).not.toContain(id)
  // A line that breaks again and again doesn't make the phone load the whole list each time.
  expect(await phone.reconnect()).toBe(1)
})

test('partners who write from the end of the list while it is reloaded are on top of it', async () => {
  const {client, member, service, ...phone} = await withLongList()
  const {conversations} = service.world
  const getMessages = client.getMessages.bind(client)
  const writers = phone.right().slice(-4)
  const begin = Date.now()
  jest.spyOn(client, 'getMessages').mockImplementation(async asked => {
    const list = await getMessages(asked)
    // Taken from the very end first. Three writers are then left, which puts the message 4 seconds
    // before `begin`; the next is 3 seconds before it, so each later writer stands higher.
    const [from] = writers.pop() ?? []
    // The list tells whole seconds. However slow the machine is, all of them wrote before Amina.
    if (from) conversations.say({from, to: member.id, body: 'Me voilà', at: begin - 1000 * (writers.length + 1)})
    return list
  })
  service.realTime.writesAsMembers = true
  conversations.say({from: AMINA, to: KARIM, body: '', options: {voice_uuid: '8', voice_length: '00:07'}})
  service.realTime.writesAsMembers = false
  await until(() => writers.length < 2)
  await phone.atRest()
  expect(phone.listed()).toEqual(phone.right())
})

test('after a night in which many partners sent recordings, the list is loaded for all of them at once', async () => {
  const phone = await signedIn('karim')
  const {member, service} = phone
  const {members, conversations} = service.world
  service.realTime.writesAsMembers = true
  const partners = members.filter(({id}) => conversations.between(member.id, id))
  const women = partners.filter(other => !conversations.obstacle(other, member)).slice(0, 12)
  expect(women).toHaveLength(12)
  for (const {id} of women) {
    // Each recording has its own id, taken from the woman's.
    conversations.say({from: id, to: member.id, body: '', options: {voice_uuid: `${id}`, voice_length: '00:07'}})
  }
  phone.dispatch(getSigninXmpp())
  phone.dispatch(getMessages())
  await until(() => phone.actions.some(({type}) => type === MessageActionsTypes.SYNC_MESSAGES_INTO_STORE))
  await phone.atRest()
  expect(women.filter(({id}) => !unreadIn(phone, id))).toEqual([])
  // One load for each recording would already make 12.
  expect(service.requestsTo(LISTING).length).toBeLessThan(10)
})
