/*
 * Drives conversations against a simulated service, from the first message to the deleted
 * connection, and compares what the screen shows with what the store and the service hold. Tests
 * that move between screens start from `openApp`, while many others use `openChat` or
 * `renderChat`. Races are staged with `hold`: the request is usually awaited with `arrived`,
 * something else happens, and `release` lets the answer through. Faults come from `failNext` for
 * one request, or from `failAlways` until `recover` is called.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import {banner} from '#/app/ui/banners/banner'
import {hanging} from '#/core/effects/watching'
import {ContactRequest, ContactRequestStatus, Utilisateur} from '#/core/model/member'
import {setCurrentCall} from '#/core/store/actions/calls'
import {updateContactRequest} from '#/core/store/actions/invitations'
import {
  getMessages,
  seenMessageXmpp,
  sendMessageSuccess,
  sendMessageXmpp,
  setCanSendMessage,
} from '#/core/store/actions/messages'
import {controls as backButton} from '#/platform/backButton'
import {controls as permissions} from '#/platform/permissions'
import {photoPicker} from '#/platform/photos/photoPicker'
import {controls as pictures} from '#/platform/photos/pictures'
import {recorder as microphone, controls as recorder} from '#/platform/sound/recorder'
import {
  AMINA,
  input,
  KARIM,
  openChat,
  PAGE,
  renderChat,
  reportMember,
  say,
  THREAD,
  threadIn,
  writeReport,
} from './testing/chat'

const [MEHDI, RACHID] = [3004, 3011]
const POST = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
const PROFILE = 'GET /api/v4/profile/{{uuid}}'

/**
 * Starts the app in Amina's conversation with Karim, for tests that go to other screens or check
 * which route is left at the end.
 */
const openInApp = () => openApp({as: 'amina', at: ['Chat', {uuid: KARIM, threadId: THREAD}]})

test('a first conversation opens without a thread, and its first message gives it one', async () => {
  const app = await openApp({
    as: 'amina',
    at: ['Chat', {uuid: String(RACHID), threadId: 0}],
    // This page brings neither messages nor a thread id, so the id has to come from a later
    // answer.
    prepare: service => service.failNext(PAGE, {body: {CONTENT: {message: []}}}),
  })
  await screen.findByText(app.service.member(RACHID).name, {selector: '[role=heading]'})
  await pressFirst('pick-photo-btn')
  await screen.findByText(getDico('can_not_use_photo_message_at_first_message'))

  // The list is loaded before the first message, so that the end of the test can check what the
  // new thread does to an existing list.
  app.dispatch(getMessages())
  await until(() => app.state.messages.data.length)
  // Without the hold, the answer could replace the sending mark before the test has seen it.
  const held = app.service.hold(POST)
  await say('Bonjour')
  await held.arrived
  await screen.findByLabelText(getDico('message_status_sending'))
  held.release()
  await screen.findByLabelText(getDico('message_status_sent'))
  await until(() => app.state.signin.isConnectedInRealTime)
  await say('Ça va ?')
  const thread = app.service.world.conversations.between(AMINA, RACHID)!
  await until(() => thread.messages.length === 2)
  // The dummy arguments serve only to obtain the action's type. A `threadId` of 0 in the action
  // would mean that the screen still uses the value it was opened with.
  expect(app.actions.findLast(({type}) => type === sendMessageXmpp(0, 0, '').type)).toMatchObject({threadId: thread.id})
  expect(screen.getAllByTestId('own-message')).toHaveLength(2)
  await until(() => app.state.messages.data[0]?.subject === 'Ça va ?')
  // Two messages were sent in the new thread, but the list must have one entry for it, with the
  // later text as its subject.
  expect(app.state.messages.data.filter(({id}) => id === thread.id)).toHaveLength(1)
})

test('the message of an invitation is shown even if the conversation loads before the service has accepted it', async () => {
  const app = await renderChat(
    {uuid: RACHID, threadId: 0},
    {
      as: 'amina',
      // The invitation exists but is not accepted yet, so the conversation first loads without its
      // message.
      prepare: ({world}) => world.contacts.invite({from: RACHID, to: AMINA, message: 'Salam Amina, enchanté'}),
    },
  )
  await screen.findByText(getDico('start_conversation'))
  const {id} = app.service.world.contacts.between(RACHID, AMINA)!
  // This request carries an id and a sender but no message, so the text that appears next can't
  // have come from the action itself.
  app.dispatch(
    updateContactRequest(
      new ContactRequest({id, from: new Utilisateur({uuid: RACHID})}),
      ContactRequestStatus.accepted,
    ),
  )
  await screen.findByText('Salam Amina, enchanté')
})

test('a page that fails can be requested again, and a message that arrives meanwhile is not mistaken for it', async () => {
  const app = await openChat(service => service.failNext(PAGE, {error: 'Not today'}))
  await screen.findByText(getDico('re_check'))
  const held = app.service.hold(PAGE)
  await pressText(getDico('re_check'))
  await held.arrived
  // Karim's message comes while the repeated request is still held, so it reaches the app before
  // the page does.
  app.service.world.conversations.say({from: KARIM, to: AMINA, body: 'Tu es là ?'})
  held.release()
  // Two bubbles are expected: the "Salam" that the thread starts with, and the new message. If the
  // new one were taken for the requested page, "Salam" would be missing.
  await until(() => screen.queryAllByTestId('partner-message').length === 2)
})

test('the partner is told that his message is read, even if the service already marked it as read with a lost page', async () => {
  // Dropping the answer differs from dropping the request: the service has done its work, here
  // marking the message as read, and the app doesn't learn of it.
  const app = await openChat(service => service.failNext(PAGE, {drop: 'answer'}))
  allowCutLine()
  await pressText(getDico('re_check'))
  await screen.findByText('Salam')
  await until(() => app.actions.some(({type}) => type === seenMessageXmpp(0, 0).type))
})

test('nothing can be typed until the member’s profile is loaded, and a touch requests it again', async () => {
  // The failure lasts until `recover`, so the first touch requests the profile in vain and shows
  // the error, and the second one unlocks the input.
  const app = await openChat(service => service.failAlways(PROFILE, {status: 500}))
  await pressFirst('chat-input-locked')
  await screen.findByText(getDico('error_try_again'))
  expect((await input()).readOnly).toBe(true)

  app.service.recover()
  await pressFirst('chat-input-locked')
  await until(async () => !(await input()).readOnly)
  await say('Me voilà')
  await until(() => threadIn(app.service).messages.at(-1)?.body === 'Me voilà')
})

test('a member who is reported is also blocked, and can be unblocked from the conversation', async () => {
  const app = await openChat()
  await reportMember()
  await screen.findByText(getDico('you_cannot_write_to', {receiverName: 'Karim'}))
  expect(app.service.requestsTo('POST /api/link/report/{{threadId}}.json')[0]?.body).toMatch(/to=3001/)
  await pressFirst('thread-menu')
  await pressText(getDico('unblock_this_person'))
  await screen.findByText('Salam')
  // The service's list is checked as well, because the conversation could reappear on screen while
  // the block remained there.
  expect(app.service.member(AMINA).blocked).toEqual([])
})

test('a man without a photo is told why he cannot write first to a woman who requires one', async () => {
  await renderChat(
    {uuid: AMINA, threadId: THREAD},
    {
      as: 'karim',
      prepare(service) {
        // Three conditions meet here: no message has been exchanged, he has no photo, and she
        // accepts only members with one. Setting `length` to 0 empties the arrays in place, so the
        // service keeps the same objects.
        threadIn(service).messages.length = 0
        service.member(KARIM).photos.length = 0
        service.member(AMINA).preferences.only_pict = true
      },
    },
  )
  await pressFirst('chat-input-locked')
  await screen.findByText(/^Certaines femmes/)
})

test('on an iPhone the photo library needs a permission, and only photos are accepted from it', async () => {
  const pick = jest.spyOn(photoPicker, 'openLibrary')
  // The library always offers a GIF, so the second round gets past the permission and fails on the
  // file type.
  pick.mockResolvedValue({assets: [{uri: 'file:///1.gif', fileName: '1.gif', fileSize: 1, type: 'image/gif'}]})
  await renderChat({uuid: KARIM, threadId: THREAD}, {as: 'amina', os: 'ios', brand: 'quorisant'})
  for (const [grant, toast] of [
    ['blocked', getDico('library_access_not_granted', {app_name: 'Quorisant'})],
    ['granted', getDico('pick_ephemeral_invalid_image_file_type')],
  ] as const) {
    permissions.are('photos', grant)
    await pressFirst('pick-photo-btn')
    await pressText(getDico('choose_in_library'))
    await screen.findByText(toast)
  }
  // Two rounds but one call: with the permission blocked, the library must not open at all.
  expect(pick).toHaveBeenCalledTimes(1)
})

test('while a chosen photo still comes from iCloud, no other can be chosen', async () => {
  let arrive = () => {}
  // `spyOn` returns a spy that is already in place, together with its calls. Without `mockClear`,
  // a call left from the test above could make the final count 2 instead of 1.
  const pick = jest.spyOn(photoPicker, 'openLibrary').mockClear()
  pick.mockImplementation(
    () =>
      new Promise(resolve => {
        const photo = {uri: 'file:///1.png', fileName: '1.png', fileSize: 1, type: 'image/png'}
        arrive = () => resolve({assets: [photo]})
      }),
  )
  permissions.are('photos', 'granted')
  await renderChat({uuid: KARIM, threadId: THREAD}, {as: 'amina', os: 'ios'})
  await pressFirst('pick-photo-btn')
  await pressText(getDico('choose_in_library'))
  // `arrive` does nothing until the library has been opened, so the test must wait for that call
  // before it relies on it.
  await until(() => pick.mock.calls.length)
  await pressFirst('pick-photo-btn')
  // The first choice is still pending here. This press must not open the library a second time,
  // and the photo that then arrives must still be offered for sending.
  fireEvent.click(await screen.findByText(getDico('choose_in_library')))
  arrive()
  await screen.findByLabelText('send-photo')
  expect(pick).toHaveBeenCalledTimes(1)
})

test('a message that the server rejects is shown as not sent, and can be sent again', async () => {
  const app = await openChat()
  await input()
  const {contacts} = app.service.world
  // The permission to write has to be loaded before the block is made. The screen then still lets
  // her write, and it is the service that refuses the message.
  await until(() => app.state.messageDetail.canSend.uuid)
  contacts.block(app.service.member(KARIM), app.service.member(AMINA))
  await say('Mes mots')
  await screen.findByText(getDico('message_status_not_sent'))
  expect(screen.queryByLabelText(getDico('message_status_sent'))).toBeNull()
  // The list keeps the last message that was accepted, so the refused text must not become its
  // subject.
  expect(app.state.messages.data.find(({id}) => id === THREAD)?.subject).toBe('Salam')

  contacts.unblock(app.service.member(KARIM), [AMINA])
  await pressText(getDico('resend'))
  await until(() => threadIn(app.service).messages.at(-1)?.body === 'Mes mots')
  // The stored copy has to go too, because a copy under such a key is shown again after a restart,
  // as the next test relies on.
  await until(async () => !(await app.storage.getAllKeys()).some(key => key.startsWith('unsentMessage')))
  expect(screen.getAllByText('Mes mots')).toHaveLength(1)
  expect(screen.queryByText(getDico('message_status_not_sent'))).toBeNull()
})

test('a rejected message is still shown after a restart', async () => {
  const place = Date.now()
  const action = sendMessageXmpp(THREAD, KARIM, 'Mes mots')
  const app = await renderChat(
    {uuid: KARIM, threadId: THREAD},
    {
      as: 'amina',
      stored: {[`unsentMessage.${place}`]: JSON.stringify({place, from: AMINA, uuid: 'mine', action, isRefused: true})},
    },
  )
  await screen.findByText('Mes mots')
  await screen.findByText(getDico('message_status_not_sent'))
  // The refused message is restored for display but not posted again, since sending it anew is
  // left to the member.
  expect(app.service.requestsTo(POST)).toEqual([])
})

test('a very long message shows only its beginning, and each press shows more of it', async () => {
  // The lines run from `mot0` to `mot19999`: 60,000 letters, 88,890 digits and 19,999 line breaks,
  // 168,889 characters in all, of which fewer than 1000 may be shown at first.
  const body = Array.from({length: 20_000}, (_, place) => `mot${place}`).join('\n')
  await openChat(service => service.world.conversations.add(threadIn(service), {from: KARIM, to: AMINA, body}))
  // The query collapses white space before matching, so the line breaks of the body count as
  // spaces in the pattern, while `textContent` is measured as it is.
  const shown = async () => (await screen.findByText(/^mot0 mot1/)).textContent!.length
  const before = await shown()
  expect(before).toBeLessThan(1000)
  await pressText(getDico('read_more_summary'))
  expect(await shown()).toBeGreaterThan(before)
})

test('an insult is held back until the member insists', async () => {
  const app = await openChat()
  // The message is compared with this list, so sending before it is loaded would let the insult
  // through unnoticed.
  await until(() => app.state.insultWords.data)
  await say('Tu es IDIOT ')
  await pressText(new RegExp(getDico('edit_my_message')))
  // Choosing to edit gives the text back unchanged, including the space at its end. That space is
  // removed only when the message is really sent, as the last line shows.
  expect((await input()).value).toBe('Tu es IDIOT ')
  await until(() => !screen.queryByText(getDico('are_you_sure_send_message')))
  await pressFirst('send')
  await pressText(new RegExp(getDico('still_send_message')))
  await until(() => threadIn(app.service).messages.length === 2)
  expect(threadIn(app.service).messages[1]?.body).toBe('Tu es IDIOT')
})

test('a message is marked as sending until the service has it', async () => {
  allowCutLine()
  const app = await openChat()
  await until(() => app.state.messageDetail.canSend.uuid)
  // `forceApi` sends the message through the POST route, which is the one that fails below,
  // instead of the real-time connection.
  app.dispatch(setCanSendMessage({...app.state.messageDetail.canSend, forceApi: true}))
  app.service.failAlways(POST, {drop: 'request'})
  await say('Dans le tunnel')
  // The success action is dispatched although the request was lost, so it can't be taken as proof
  // that the service has the message. The mark must still say sending.
  await until(() => app.actions.some(({type}) => type === sendMessageSuccess('').type))
  await screen.findByLabelText(getDico('message_status_sending'))
  expect(screen.queryByLabelText(getDico('message_status_sent'))).toBeNull()
  app.service.recover()
  // Nobody presses anything after the recovery: the waiting message has to go out by itself.
  await screen.findByLabelText(getDico('message_status_sent'))
  expect(threadIn(app.service).messages.at(-1)?.body).toBe('Dans le tunnel')
})

test('reopening a conversation shows the stored messages at once, and then those sent from another device', async () => {
  const app = await openInApp()
  await until(() => screen.queryAllByTestId('partner-message').length)
  await app.navigate('Discovery')
  await until(() => !screen.queryAllByTestId('partner-message').length)
  const {conversations} = app.service.world
  // Once the conversation is closed, his messages are unread.
  conversations.say({from: KARIM, to: AMINA, body: 'Tu es là ?'})
  // A list that was loading when the message came counts it too, until it is loaded again.
  await until(() => {
    // Waiting for a count of exactly 1 lets a list that counted the message twice settle first.
    const [first] = app.state.messages.data
    return first?.subject === 'Tu es là ?' && first.unreadMessage === 1
  })
  conversations.add(threadIn(app.service), {from: AMINA, to: KARIM, body: 'Depuis ma tablette'})
  const held = app.service.hold(PAGE)
  await app.navigate('Chat', {uuid: KARIM, threadId: THREAD})
  await held.arrived
  // The page is still held, so the bubbles seen here come from what the app has stored.
  expect(screen.queryAllByTestId('partner-message').length).toBeGreaterThan(0)
  held.release()
  // The selector accepts the text only inside one of her own bubbles, so a match elsewhere on the
  // screen doesn't count.
  await screen.findByText('Depuis ma tablette', {selector: '[data-testid=own-message] *'})
})

test.each(['Discovery', 'Maintenance'] as const)(
  'the banner about a message that came over the screen %s doesn’t lie over its conversation',
  async before => {
    const app = await openInApp()
    await input()
    // With the check held, the maintenance screen can't be left before the banner is up.
    const check = app.service.hold('GET /api/v4/check-maintenance')
    await app.navigate(before)
    const record = {type: 'message', id_from: KARIM, id_thread: THREAD, body: 'Tu es là ?'}
    // `shownFor` is far longer than the test waits, so the banner can't run out by itself. If it
    // disappears, opening the conversation has removed it.
    const pace = {wayIn: 1, shownFor: 600_000, wayOut: 0}
    banner.show({text: 'Karim vous a envoyé un message', type: 'info', isFlash: false, record}, pace)
    check.release()
    // From Discovery the test opens the conversation itself. From Maintenance, the released check
    // has to lead back to it.
    if (before === 'Discovery') await app.navigate('Chat', {uuid: KARIM, threadId: THREAD})
    await until(() => app.route() === 'Chat' && !banner.current())
  },
)

test('the back button closes the GIFs, and not the conversation', async () => {
  const app = await openChat()
  await pressFirst('gif-btn')
  await screen.findByLabelText('gif-heart')
  backButton.press()
  await until(() => !screen.queryByLabelText('gif-heart'))
  // An entry here would mean that the press had also reached the navigation.
  expect(app.wentTo).toEqual([])
})

test('a member whose face is not verified is led to the face check, and the text is kept', async () => {
  const app = await openChat(service => Object.assign(service.member(AMINA), {faceVerified: false}))
  await say('Salam')
  await until(() => app.wentTo.at(-1)?.[0] === 'VerificationLiveness')
  expect((await input()).value).toBe('Salam')
  // The one message is the "Salam" that was there before, so hers was not sent.
  expect(threadIn(app.service).messages).toHaveLength(1)
})

test('a voice message can be reported together with a block, after which neither of the two can write', async () => {
  // The second argument changes the message that the thread starts with, here into a voice message
  // of seven seconds.
  const app = await openChat(undefined, {voice_uuid: '7', voice_length: '00:07'})
  await pressFirst('message-menu')
  await pressFirst('report-message')
  // The checkbox adds the block to the report. Without it, the input would have no reason to be
  // locked at the end.
  await pressFirst('checkbox')
  await pressFirst('submit')
  await screen.findByText(getDico('you_cannot_write_to', {receiverName: 'Karim'}))
  // The body is a multipart form, in which the quoted field name is followed by an empty line and
  // then the value. This is why the pattern allows white space between them.
  expect(app.service.requestsTo('POST /api/v3/reportVoiceMessage')[0]?.body).toMatch(/voice_uuid"\s+7\s/)
  expect((await input()).readOnly).toBe(true)
})

test('photos are revealed to the partner after a confirmation, and the conversation shows a notice', async () => {
  const app = await openChat(service => Object.assign(service.member(AMINA), {photosPrivate: true}))
  await pressFirst('reveal-photo')
  await screen.findByText(getDico('yes_i_reveal_my_photo'))
  // Opening the confirmation must not reveal anything yet; the service may change only after the
  // submit.
  expect(threadIn(app.service).revealed).toEqual([])
  await pressFirst('submit')
  await screen.findByText(getDico('pseudo_revealed_his_photo', {pseudo: 'Amina'}))
  await screen.findByLabelText('unreveal-photo')
  expect(threadIn(app.service).revealed).toEqual([AMINA])
})

test('a man without membership is told that he cannot write', async () => {
  const app = await openApp({as: 'youssef'})
  // His own profile has to be loaded first, because it tells the app that he has no membership.
  await until(() => app.state.monprofil.monprofil.uuid)
  const {id, name} = app.service.member('salma')
  await app.navigate('Chat', {uuid: id})
  await screen.findByText(getDico('you_cannot_write_to', {receiverName: name}))
  expect((await input()).readOnly).toBe(true)
})

test('without the camera permission the member reads what to do, and an incoming call closes any sheet over the conversation', async () => {
  permissions.are('camera', 'blocked')
  const app = await openChat()
  await pressFirst('pick-photo-btn')
  await pressText(getDico('take_picture'))
  await screen.findByText(getDico('camera_access_not_granted', {app_name: 'Velunora'}))

  // The sheet is opened a second time, so that the call finds one to close.
  await pressFirst('pick-photo-btn')
  await screen.findByText(getDico('take_picture'))
  app.dispatch(setCurrentCall({from: KARIM, call: {action: 'new'}}))
  await until(() => !screen.queryByText(getDico('take_picture')))
})

test('a voice message and its quote never play together, and an address that arrives too late plays nothing', async () => {
  const app = await openChat(
    ({world: {conversations}}) => {
      // The key matches the `voice_uuid` of the message below, so both the message and its quote
      // ask for this sound.
      conversations.voices.set('7', {type: 'audio/aac', from: KARIM, to: AMINA, bytes: Buffer.alloc(1)})
      // Her reply quotes the voice message through `parentUuid`, which puts a second play button
      // on the screen.
      conversations.add(conversations.between(AMINA, KARIM)!, {from: AMINA, to: KARIM, body: 'Oh', parentUuid: 'voice'})
    },
    {uuid: 'voice', voice_uuid: '7', voice_length: '00:07'},
  )
  // jsdom can't play sound.
  jest.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  jest.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue()
  const held = app.service.hold('GET /api/v3/voiceMessage')
  await pressFirst('play-btn')
  await held.arrived
  // The pressed button gives up its play label while it loads, so the one that remains belongs to
  // the other bubble, and the next press goes there.
  await until(() => screen.getAllByLabelText('play-btn').length === 1)
  await pressFirst('play-btn')
  held.release()
  // A request has a status once it is answered. Waiting for both makes sure that the address for
  // the first press has arrived too, and was ignored.
  await until(() => app.service.requestsTo('GET /api/v3/voiceMessage').filter(({status}) => status).length === 2)
  await until(() => screen.getByTestId('partner-message').querySelector('audio'))
  expect(screen.getByTestId('own-message').querySelector('audio')).toBeNull()

  // The slider works once the message is playing.
  const row = screen.getByTestId('partner-message')
  const sound = row.querySelector('audio')!
  // No sound is loaded here, so the length and position are supplied by hand. `currentTime` is
  // writable because the slider sets it: PageUp moves it from 2 to 3 of 10 seconds.
  Object.defineProperties(sound, {duration: {value: 10}, currentTime: {value: 2, writable: true}})
  fireEvent.timeUpdate(sound)
  await within(row).findByText('00:02')
  fireEvent.keyDown(within(row).getByLabelText('voice-position'), {key: 'PageUp'})
  await until(() => sound.currentTime === 3)
})

test('deleting the connection returns to the list of conversations', async () => {
  const app = await openInApp()
  await pressFirst('thread-menu')
  await pressText(new RegExp(getDico('delete_connection'), 'i'))
  await pressFirst('submit')
  await until(() => app.route() === 'Messages')
  expect(threadIn(app.service)).toBeUndefined()
})

test('a conversation whose connection can’t be deleted stays open, though another one is deleted meanwhile', async () => {
  const patience = jest.replaceProperty(hanging, 'after', 20)
  const app = await openInApp()
  // Returns while the deletion is waiting at the service. The optional fault is the answer it will
  // get once released, so the test decides in which order the two deletions end.
  async function deleteConnection(fault?: {error: string}) {
    const held = app.service.hold('POST /api/v4/profile/revert/{{uuid}}', fault)
    await pressFirst('thread-menu')
    await pressText(new RegExp(getDico('delete_connection'), 'i'))
    await pressFirst('submit')
    await held.arrived
    return held
  }
  const first = await deleteConnection()
  await app.navigate('Messages')
  await app.navigate('Chat', {uuid: MEHDI, threadId: app.service.world.conversations.open(AMINA, MEHDI).id})
  const second = await deleteConnection({error: 'Plus tard'})
  first.release()
  // The first deletion succeeds while the second conversation is open, and must not close that
  // one.
  await until(() => app.state.shutOut.length)
  second.release()
  await screen.findByText('Plus tard')
  expect(app.route()).toBe('Chat')
  patience.restore()
})

test.each([
  ['in words', 'reportMessage'],
  ['for what he said', 'reportVoiceMessage'],
] as const)(
  'a man who deletes the connection doesn’t close the report %s that she is writing about him',
  async (_, slice) => {
    const app = await openChat(undefined, {voice_uuid: '7', voice_length: '00:07'})
    if (slice === 'reportMessage') await writeReport()
    else {
      await pressFirst('message-menu')
      await pressFirst('report-message')
      await screen.findByText(getDico('report_voice'))
    }
    app.service.world.contacts.hide(app.service.member('karim'), app.service.member('amina'))
    await until(() => app.state.shutOut.length)
    // That nothing happens can be checked only after all work has ended; earlier, a late
    // navigation would be missed.
    await app.atRest()
    expect(app.wentTo).toEqual([])
    await pressFirst(slice === 'reportMessage' ? 'submit-report' : 'submit')
    await until(() => app.state[slice].data)
    // Once the report is sent there is nothing left to protect, and the app does leave the
    // conversation.
    await until(() => app.wentTo.length)
  },
)

test('a partner who has closed the account is not shown as online and can’t be called', async () => {
  // The service still claims that he is online, so the closed account has to outweigh the
  // presence.
  await openChat(service => Object.assign(service.member('karim'), {closed: 'deleted', presence: 'online'}))
  await screen.findByText(getDico('you_cannot_write_to', {receiverName: 'Karim'}))
  expect(screen.queryByText(getDico('online'))).toBeNull()
  // Disabled also for a new member, to whom the button would otherwise offer the tour.
  expect(screen.getByLabelText('call').getAttribute('aria-disabled')).toBe('true')
  await pressFirst('thread-menu')
  const call = await screen.findByText(getDico('description_activate_deactivate_2_audio_call'))
  // The text itself isn't marked as disabled, so the check looks for the row around it.
  expect(call.closest('[aria-disabled="true"]')).not.toBeNull()
})

test('a GIF never loads a picture from an address that its sender provides', async () => {
  const app = await openChat()
  await input()
  const giphyImages = {fixed_width: {url: 'https://spy.example/1.gif', width: 1, height: 1}}
  // The same fields are used for the message and for the message it quotes, so neither way may let
  // the address in.
  const quoted = {giphy: 'unknown', giphyImages}
  app.service.tell(
    AMINA,
    {type: 'message', id_thread: THREAD, body: '', options: {uuid: 'gif', ...quoted}, parent_message: quoted},
    KARIM,
  )
  await screen.findByText('GIPHY')
  // The stored conversation is checked too, because an address kept there could be loaded when the
  // messages are next shown.
  expect(JSON.stringify(app.state.cache.precacheMessageDetail[KARIM]?.messages)).not.toContain('spy.example')
})

describe('a recording', () => {
  const file = {uri: 'data:audio/aac;base64,AAAA', name: 'voice.mp4', type: 'audio/aac'}

  // The recorder's controls are shared by the tests, so a failure left on would spoil the next
  // recording.
  afterEach(() => recorder.fails(false))

  // The microphone permission is read a moment after the composer is rendered.
  const pressMicrophoneUntil = (hasWorked: () => unknown) =>
    until(() => {
      const microphone = screen.queryByLabelText('icon-mic')
      // The press is repeated at each check until it has worked, because one that comes before the
      // permission is known has no effect.
      if (microphone) fireEvent.keyUp(microphone, {key: 'Enter'})
      return hasWorked()
    })

  // Takes the opening as a function, because the permission and the recorder must be prepared
  // before the screen is rendered.
  async function record<App>(open: () => Promise<App>) {
    permissions.are('microphone', 'granted')
    recorder.records(file)
    // Emptied in place, so that a test waiting for a deletion doesn't see one from an earlier
    // test.
    pictures.deleted.length = 0
    const app = await open()
    await input()
    await pressMicrophoneUntil(recorder.isRecording)
    await screen.findByText(getDico('cancel'))
    return app
  }

  test('ends by itself after two minutes, and is sent', async () => {
    const app = await record(openChat)
    recorder.reaches(120_000)
    await screen.findByText(getDico('reach_limit_recording_time'))
    // The 120,000 milliseconds reached above become "02:00", and the voice message goes out
    // without a press on send.
    expect(app.actions).toContainEqual(
      expect.objectContaining({input: {voice: file, voice_length: '02:00', to: KARIM, thread_id: THREAD}}),
    )
    expect(recorder.isRecording()).toBe(false)
  })

  test('that cannot start says so, and the next one can', async () => {
    // The failed attempt is part of the opening; `record` then presses again and waits for a
    // recording, which is the proof that the next one can start.
    await record(async () => {
      recorder.fails(true)
      await openChat()
      await pressMicrophoneUntil(() => screen.queryByText(getDico('error_try_again')))
      recorder.fails(false)
    })
  })

  test('is dropped when a call comes in', async () => {
    const app = await record(openChat)
    app.dispatch(setCurrentCall({from: KARIM, call: {action: 'new'}}))
    await until(() => pictures.deleted.length)
    expect(recorder.isRecording()).toBe(false)
  })

  test('that is still starting when a call comes in closes the microphone', async () => {
    permissions.are('microphone', 'granted')
    recorder.records(file)
    // The real function is kept before the spy replaces it, because the replacement calls it.
    const {start} = microphone
    // The recorder really starts, but the promise never resolves, so for the app the recording
    // remains in its starting phase when the call comes.
    jest.spyOn(microphone, 'start').mockImplementationOnce(() => start().then(() => new Promise(() => {})))
    const app = await openChat()
    await input()
    await pressMicrophoneUntil(recorder.isRecording)
    app.dispatch(setCurrentCall({from: KARIM, call: {action: 'new'}}))
    await until(() => !recorder.isRecording())
  })

  test('is dropped when the member leaves the screen', async () => {
    const app = await record(openInApp)
    await app.navigate('CGU')
    // The deleted file shows that the recording was thrown away, and not merely stopped.
    await until(() => pictures.deleted.length)
    expect(recorder.isRecording()).toBe(false)
  })
})
