/*
 * Puts a member's phone online against a simulated service and checks that what other members do
 * there ends up in the app's store. `online` signs the phone in, opens its real-time line and
 * loads the lists; the tests then act through the service's world or as a second member who sends
 * requests. News travels over the line into the state, so the tests poll with `until` instead of
 * reading at once. Every test runs twice, once for each name that the service may write in.
 */
import {pauses} from '#/core/config/pauses'
import {DiscoveryCriteria} from '#/core/model/discovery'
import {getDiscoveryGetUsers} from '#/core/store/actions/discovery'
import {getMessageDetail, getMessages} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {getNotifications} from '#/core/store/actions/notifications'
import {getSignin, getSigninXmpp, logout} from '#/core/store/actions/session'
import {sameId} from '#/core/store/collections'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {signIn} from '#/service/testing'

/**
 * The simulated service knows these members by the same ids, so rows and senders can be looked up
 * by number.
 */
const [AMINA, IMANE, KARIM, RACHID] = [2001, 2024, 3001, 3011]
/**
 * The conversation between Amina and Karim, which either of them can open with the other as
 * partner.
 */
const THREAD = 500001

beforeEach(() => {
  pauses.question = 10
})

/** It isn't known from which address the real service sends. What honest members do must arrive in both cases. */
describe.each([
  ['its own name', false],
  ['members’ names', true],
])('from a service that writes in %s', (_, writesAsMembers) => {
  // Returns a phone that is ready to receive news. `writesAsMembers` is set before the line opens,
  // so that the first stanzas already come in the chosen name. The profile and the conversations
  // are loaded last, which gives `rowOf` its rows.
  async function online(handle: string) {
    const phone = await signedIn(handle)
    const {service, member} = phone
    service.realTime.writesAsMembers = writesAsMembers
    // None of the members here has the id 0, so no conversation counts as open.
    phone.showChat(0)
    phone.dispatch(getSigninXmpp())
    // The line announces the device some time after connecting, and the server delivers nothing to
    // it before.
    await until(() => service.realTime.devicesOf(member.id).some(({isAvailable}) => isAvailable))
    await phone.answersTo(getMyProfile(member.id))
    await phone.answersTo(getMessages())
    // Resolves to the notification itself, because `until` hands back the first truthy value. The
    // tests match the sender's name on it.
    const banner = (type: string) =>
      until(() => {
        const {notification} = phone.state.xmppNotification
        return notification?.type === type && notification
      })
    // Searches the current state at every call, so it can be polled while the list is being
    // replaced.
    const rowOf = (partner: number) => phone.state.messages.data.find(({user}) => sameId(user.uuid, partner))
    return Object.assign(phone, {banner, rowOf, world: service.world})
  }

  test('a first message arrives, and so do photos and recordings in open and closed conversations', async () => {
    const phone = await online('amina')
    const {conversations, contacts} = phone.world
    contacts.invite({from: 'amina', to: 'rachid'})
    conversations.say({from: 'rachid', to: 'amina', body: 'Bonjour Amina'})
    await until(() => phone.rowOf(RACHID)?.subject === 'Bonjour Amina')
    expect(await phone.banner('message')).toMatchObject({pseudo_from: 'Rachid'})
    // A photo has an empty body, so only its options show that it has arrived.
    conversations.say({from: 'rachid', to: 'amina', body: '', options: {ephemeral: '7', ephemeral_delay: 5}})
    await until(() => phone.rowOf(RACHID)?.options?.ephemeral === '7')

    // From here on Karim's conversation is the open one. Its messages are loaded before he speaks,
    // and the newest is expected at index 0 of the cache.
    phone.showChat(KARIM)
    await phone.answersTo(getMessageDetail(THREAD, KARIM))
    conversations.say({from: 'karim', to: 'amina', body: '', options: {voice_uuid: '8', voice_length: '00:07'}})
    await until(() => phone.state.cache.precacheMessageDetail[KARIM]?.messages[0]?.options?.voice_uuid === '8')
  })

  test('a partner who sends many recordings in a row is heard without long waits', async () => {
    const phone = await online('amina')
    phone.showChat(KARIM)
    await phone.answersTo(getMessageDetail(THREAD, KARIM))
    // Each of the eight letters is one recording, awaited before the next is sent. A long pause
    // for each message would add up eightfold and exceed the time limit of the test.
    for (const voice_uuid of 'abcdefgh') {
      phone.world.conversations.say({from: 'karim', to: 'amina', body: '', options: {voice_uuid}})
      await until(() => phone.state.cache.precacheMessageDetail[KARIM]?.messages[0]?.options?.voice_uuid === voice_uuid)
    }
  })

  test('a screenshot is announced while the conversation is closed, and marks the photo', async () => {
    const phone = await online('karim')
    await phone.answersTo(getMessageDetail(THREAD, AMINA))
    const {conversations} = phone.world
    // The same '7' runs through the whole test: it stands in the message, is the key of the stored
    // bytes, and is what Amina views and then reports.
    const options = {ephemeral: '7', ephemeral_delay: 5}
    conversations.add(conversations.thread(THREAD)!, {from: KARIM, to: AMINA, body: '', options})
    // Amina acts by plain requests, so the only app in this test is Karim's.
    const amina = await signIn(phone.service, 'amina')
    phone.world.conversations.photos.set('7', {type: 'image/png', from: KARIM, to: AMINA, bytes: Buffer.from('x')})
    await amina.get('/api/ephemeral/7', {query: {type: 'image'}})
    await amina.post('/api/ephemeral-screenshot.json', {parts: {screen_timestamp: 1, uuid: '7'}})
    expect(await phone.banner('ephemeral_capture')).toMatchObject({pseudo_from: 'Amina'})
  })

  test('an invitation arrives, and the answer to one opens its conversation', async () => {
    const amina = await online('amina')
    amina.world.contacts.invite({from: 'rachid', to: 'amina', message: 'Bonjour'})
    expect(await amina.banner('contact_request')).toMatchObject({pseudo_from: 'Rachid', sub_type: 'receipted'})
    await until(() => amina.state.contactRequests.data?.some(({from}) => sameId(from?.uuid, RACHID)))

    const karim = await online('karim')
    const {contacts} = karim.world
    // Relies on an invitation between Karim and Imane that exists from the start. Karim's phone
    // hears the answer, so the banner carries Imane's name.
    contacts.answer(contacts.between(KARIM, IMANE)!, 'accepted')
    expect(await karim.banner('contact_request')).toMatchObject({pseudo_from: 'Imane', sub_type: 'accepted'})
    // A row alone isn't enough: it must have an id.
    await until(() => karim.rowOf(IMANE)?.id)
  })

  test('calls ring, and missed calls, smiles and virtual dates are shown', async () => {
    const phone = await online('amina')
    const {realTime, world} = phone.service
    const of = {id_from: KARIM, id_to: AMINA, id_thread: THREAD, pseudo_from: 'Karim'}
    realTime.call(AMINA, {...of, type: 'call', call: {id: 7, by: KARIM, action: 'new'}}, KARIM)
    await until(() => phone.state.currentCall.data?.call?.id === 7)

    const missed = {from: KARIM, to: AMINA, body: '', type: 3, options: {call_status: 'missed'}} as const
    // The missed call is stored first, and the notice then repeats the stored options with the ids
    // of both members added.
    const {options} = world.conversations.add(world.conversations.thread(THREAD)!, missed)
    realTime.chat(AMINA, {...of, type: 'call', body: '', options: {...options, id_from: KARIM, id_to: AMINA}}, KARIM)
    await until(() => phone.rowOf(KARIM)?.options?.call_status === 'missed')

    world.notices.tell({to: 'amina', from: 'karim', type: 'smile', subType: 'love'})
    await until(() => phone.state.notifications.data[0]?.kind === 'smile')

    const karim = await signIn(phone.service, 'karim')
    await karim.post('/api/v3k8s/virtualDate', {parts: {id_to: AMINA}})
    expect(await phone.banner('virtualdate')).toMatchObject({pseudo_from: 'Karim'})
    // An array in `toMatchObject` must have the same length, so this also proves that there is
    // exactly one virtual date.
    expect(phone.state.virtualdate.data).toMatchObject([{from: KARIM, status: 'created'}])
  })

  test('a man’s question for the permission to call is announced to each member who uses the phone', async () => {
    const phone = await online('amina')
    const {conversations} = phone.world
    const [amina, sarah, karim] = [phone.member, phone.service.member('sarah'), await signIn(phone.service, 'karim')]
    conversations.say({from: 'karim', to: 'sarah', body: 'Salam'})
    // The phone serves two members in turn: Amina gets her question, signs out, and Sarah signs in
    // on the same phone. The test ends after Sarah's banner.
    for (const {id} of [amina, sarah]) {
      // Clears the permission, so that Karim's request counts as a new question whatever the
      // conversation held before.
      Object.assign(conversations.between(KARIM, id)!.calls, {status: 'none', requestBy: 0})
      await karim.post(`/api/v4/call/verify/${id}`, {json: {state: 0}})
      await phone.banner('call_request')
      if (id === sarah.id) return
      await phone.answersTo(logout())
      phone.dispatch(getSignin({username: sarah.email, password: sarah.password}))
      // The question may only be asked once Sarah's own device is online and Karim is in her list.
      await until(() => phone.service.realTime.devicesOf(sarah.id).some(({isAvailable}) => isAvailable))
      await until(() => phone.rowOf(KARIM))
    }
  })

  test('after news about his photos, the invitation of a member has the present one', async () => {
    const phone = await online('amina')
    phone.world.contacts.invite({from: 'rachid', to: 'amina'})
    const invitation = () => phone.state.contactRequests.data?.find(({from}) => sameId(from?.uuid, RACHID))
    await until(invitation)
    const rachid = phone.service.member('rachid')
    // Without the first photo the second takes its place: of [a, b] only [b] is left, and the
    // thumbnail has to contain the file of b.
    rachid.photos = rachid.photos.slice(1)
    phone.world.notices.tell({to: 'amina', from: 'rachid', type: 'profile_photo_changed'})
    await until(() => invitation()?.from?.thumbnail?.includes(rachid.photos[0]?.file ?? 'none'))
  })

  test('after news about a member’s photos the list of conversations has the present one, or none', async () => {
    const phone = await online('amina')
    const karim = phone.service.member('karim')
    const before = phone.rowOf(KARIM)?.user.thumbnail
    karim.photos = karim.photos.slice(1)
    phone.world.notices.tell({to: 'amina', from: 'karim', type: 'profile_photo_changed'})
    // Both conditions are needed: the thumbnail must differ from the old one and must not be
    // empty, since a missing one differs too.
    const next = await until(() => before !== phone.rowOf(KARIM)?.user.thumbnail && phone.rowOf(KARIM)?.user.thumbnail)
    expect(next).toContain(karim.photos[0]!.file)
    karim.photos = []
    phone.world.notices.tell({to: 'amina', from: 'karim', type: 'profile_photo_changed'})
    await until(() => !phone.rowOf(KARIM)?.user.thumbnail)
  })

  test('a photo that is revealed, and then hidden again, changes wherever the member is listed', async () => {
    const phone = await online('amina')
    // The lists loaded by `online` are older than this change, so the conversations are requested
    // again below. The smile puts Karim among the notifications, and the search puts him among the
    // discovered profiles.
    phone.service.member('karim').photosPrivate = true
    phone.world.notices.tell({to: 'amina', from: 'karim', type: 'smile', subType: 'love'})
    await phone.answersTo(getNotifications())
    await phone.answersTo(getMessages())
    await phone.answersTo(getDiscoveryGetUsers(new DiscoveryCriteria({search: {login: 'Karim'}})))
    // Gives Karim's thumbnail in the conversations, the notifications and the discovered profiles,
    // in this order, with undefined where he isn't found.
    const listed = () => {
      const {messages, notifications, discovery} = phone.state
      const members = [messages.data.map(({user}) => user), notifications.data.map(({from}) => from), discovery.profils]
      return members.map(list => list.find(member => sameId(member?.uuid, KARIM))?.thumbnail)
    }
    // The length matches the three lists that `listed` reads; a fourth list needs a 4 here.
    const everywhere = (photo?: string) => Array(3).fill(photo)
    const photo = () => phone.rowOf(KARIM)?.user.thumbnail
    const blurred = photo()
    expect(listed()).toEqual(everywhere(blurred))

    const karim = await signIn(phone.service, 'karim')
    await karim.post(`/api/v4/reveal-photo/${AMINA}`, {form: {state: 'on'}})
    await until(() => photo() !== blurred)
    // Nothing is awaited between the change of the row and this check, so the other two lists must
    // have changed by then as well.
    expect(listed()).toEqual(everywhere(photo()))
    await karim.post(`/api/v4/reveal-photo/${AMINA}`, {form: {state: 'off'}})
    await until(() => photo() === blurred)
    expect(listed()).toEqual(everywhere(blurred))
  })

  test('a member who hides this one disappears', async () => {
    const phone = await online('amina')
    // The first member hides the second: Karim hides Amina, and her phone has to drop his row.
    phone.world.contacts.hide(phone.service.member('karim'), phone.service.member('amina'))
    await until(() => !phone.rowOf(KARIM))
  })
})
