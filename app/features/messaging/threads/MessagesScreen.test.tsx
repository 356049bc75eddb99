/*
 * Runs the tab with the conversations inside the whole app and checks what its rows show and where
 * pressing them leads. Tests prepare the service's world before the start, then change it or
 * dispatch actions and wait for the screen to follow. Most waits are on text or store state
 * instead of time, since updates arrive asynchronously. `openList` is the usual way in, and its
 * waiting matters because later steps count on a loaded list and a live connection.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {openApp, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import type {Message} from '#/core/model/conversation'
import {getMessages, typingMessageXmppSuccess, updateThreadList} from '#/core/store/actions/messages'
import {setPayloadBatchEvent} from '#/core/store/actions/notifications'
import {controls as network} from '#/platform/network'
import type {Service} from '#/service'
import {AMINA, KARIM, threadIn} from '../testing/chat'

const LIST = 'GET /api/v4/thread/list'

const row = (name: string) => screen.findByLabelText(`thread-${name}`)

/**
 * Resolves only when the first load is over, the real-time connection is up and the app has come
 * to rest. A test that breaks a request or sends a message afterwards therefore doesn't collide
 * with the requests of the start.
 */
async function openList(as: string, prepare?: (service: Service) => void) {
  const app = await openApp({as, at: ['Messages'], prepare})
  await until(() => app.state.messages.isLoaded && app.state.signin.isConnectedInRealTime)
  await app.atRest()
  return app
}

test('a row shows the latest message according to its kind', async () => {
  const app = await openList('amina')
  const karim = app.state.messages.data.find(({user}) => user.uuid === KARIM)!
  // Each case holds the changed fields, the expected preview and the expected counter; without a
  // third element no counter may be shown. An unread count of 6 gives "5+", while the default of 5
  // gives "5". The GIF case has its `giphy` inside `back_options`, and the preview must still find
  // it.
  const cases: [Partial<Message>, string, string?][] = [
    [{subject: ''}, getDico('start_conversation')],
    [{subject: 'two\nlines', unreadMessage: 6}, 'two lines', '5+'],
    [{callState: {status: 'pending'}}, getDico('call_request')],
    [{callState: {status: 'receive_first'}}, getDico('accepted_request')],
    [{options: {feeling: 'remove', back_options: {giphy: 'tea'}}}, getDico('message_gif'), '5'],
    [{options: {ephemeral: '1'}}, getDico('message_image'), '5'],
    [{options: {voice_length: '00:07'}}, '00:07', '5'],
    [{options: {call_status: 'missed'}}, getDico('call_missed')],
    [{options: {virtualdate: 'finish'}}, getDico('virtual_date_finished_subject'), '5'],
    [{subject: '', options: {feeling: 'joy'}, unreadMessage: 0}, getDico('pseudo_react_your_message')],
  ]
  for (const [fields, preview, count] of cases) {
    // Spreads the thread as it was first loaded, not the result of the case before, and clears
    // `options`, so that a GIF or call from an earlier case can't decide the next preview.
    app.dispatch(updateThreadList([{...karim, options: undefined, isRead: false, unreadMessage: 5, ...fields}]))
    const shown = within(await row('Karim'))
    await until(() => shown.getByLabelText('last-message').textContent === preview)
    expect(shown.queryByLabelText('unread-message-counter')?.textContent).toBe(count)
  }

  // Relies on the last case above: its reaction text is what the row must return to once typing
  // stops. A last case with a GIF or a call would break this, because the preview puts those
  // before typing.
  const typing = {threadId: karim.id, uuid_from: KARIM, state: true, isVoice: true}
  app.dispatch(typingMessageXmppSuccess(typing))
  await screen.findByText(getDico('recording_a_voice_message'))
  app.dispatch(typingMessageXmppSuccess({...typing, state: false}))
  await screen.findByText(getDico('pseudo_react_your_message'))
})

test.each<[string, (app: Awaited<ReturnType<typeof openApp>>) => unknown]>([
  [
    'the tab opens again',
    async app => {
      await app.navigate('Discovery')
      await app.navigate('Messages')
    },
  ],
  [
    'the network returns',
    () => {
      network.goesOff()
      network.comesBack()
    },
  ],
])('the row of the team’s messages keeps its place until they are loaded, when %s', async (_, goOn) => {
  const app = await openApp({
    as: 'amina',
    at: ['Messages'],
    // Set up before the start, so that the first load of the team's messages fails too. It holds
    // until `recover` is called.
    prepare: service => service.failAlways('GET /api/v4/service-messages/{{type}}', {status: 500}),
  })
  await row('Karim')
  // Waits for exactly one skeleton: the placeholder of the list draws eight, so a single one means
  // that the conversations are there and just the team's row is still pending.
  await until(() => screen.queryAllByTestId('skeleton-row').length === 1)
  await app.atRest()
  app.service.recover()
  await goOn(app)
  await screen.findByTestId('team-thread')
  expect(screen.queryByTestId('skeleton-row')).toBeNull()
})

test('the row of an accepted invitation shows the message that was sent with it', async () => {
  const {service} = await openList('karim')
  const {contacts} = service.world
  const woman = service.member('djamila')
  // The invitation is made and accepted while Karim's list is already open, so the row has to
  // appear without a new visit to the tab.
  contacts.answer(contacts.invite({from: KARIM, to: woman.id, message: 'Salam à vous'}), 'accepted')
  await within(await row(woman.name)).findByText('Salam à vous')
})

test('after a failed page the list stays, shows new messages, and is loaded again when the member returns', async () => {
  const app = await openList('amina')
  // The failure must be arranged before `getMessages` is dispatched, because it applies to the
  // next request for the list.
  app.service.failNext(LIST, {status: 500})
  app.dispatch(getMessages())
  await screen.findByText(getDico('re_check'))
  app.service.world.conversations.say({from: KARIM, to: AMINA, body: 'Toujours là'})
  await within(await row('Karim')).findByText('Toujours là')

  // Opening the conversation also marks it as read, which is why no counter may be left at the
  // end. Coming back to the tab is what has to clear the error.
  fireEvent.click(await row('Karim'))
  await screen.findByLabelText('chat-input')
  await app.navigate('Messages')
  await until(() => !app.state.messages.error)
  expect(within(await row('Karim')).queryByLabelText('unread-message-counter')).toBeNull()
})

test('if nothing is unread, the filter offers to show all messages again', async () => {
  await openList('amina', ({world}) => {
    const amina = world.member(AMINA)
    // The team's messages are removed as well, since the screen shows its empty state only when
    // there are neither entries nor team messages. The conversations stay in the data and are
    // merely read, so the offer is to show them all, not to go to Discovery.
    world.notices.teamMessages(amina).length = 0
    for (const thread of world.conversations.listOf(amina)) world.conversations.markRead(thread, AMINA)
  })
  fireEvent.click(await screen.findByLabelText('filter-btn'))
  await pressText(getDico('unread_messages'))
  await screen.findByText(getDico('no_unread_messages'))
  expect(screen.queryByTestId('thread')).toBeNull()
  await pressText(getDico('display_all_messages'))
  await row('Karim')
})

test('the list is reloaded when the member returns from an accepted invitation', async () => {
  const app = await openList('amina')
  await app.navigate('Chat', {uuid: KARIM, hasNewContactRequestAccept: true})
  await screen.findByLabelText('chat-input')
  // The message is added while the conversation covers the list, and the row is checked only after
  // going back.
  app.service.world.conversations.add(threadIn(app.service), {from: KARIM, to: AMINA, body: 'Sans bruit'})
  await pressFirst('back-btn')
  await within(await row('Karim')).findByText('Sans bruit')
})

test('the button of an in-app message closes the filters', async () => {
  const app = await openList('amina')
  await pressFirst('filter-btn')
  await screen.findByText(getDico('unread_messages'))
  app.dispatch(setPayloadBatchEvent({deeplink: 'main'}))
  await until(() => !screen.queryByText(getDico('unread_messages')))
})

test('a member who still has to add a photo is asked for it instead of seeing a conversation', async () => {
  // `splice(0)` removes all the photos from the member's own array, before the app signs in and
  // reads the profile.
  const app = await openList('karim', service => service.member(KARIM).photos.splice(0))
  await app.navigate('Messages')
  fireEvent.click(await row('Amina'))
  await until(() => app.route() === 'BlurPhoto')
})

// Both see a covered preview, but pressing the row differs: one member reaches the conversation,
// the other the plans. The patterns are tested against the route's name, so `/Subscription$/`
// accepts any route with that ending.
test.each([
  ['sarah', /^Chat$/],
  ['youssef', /Subscription$/],
])('%s, who has no membership, can’t read previews, and a row leads to %s', async (handle, destination) => {
  const app = await openList(handle)
  const [first] = await screen.findAllByTestId('thread')
  expect(within(first!).getByLabelText('last-message').textContent).toBe(getDico('read_message'))
  fireEvent.click(first!)
  await until(() => destination.test(app.route() ?? ''))
})
