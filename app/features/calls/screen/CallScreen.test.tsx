/*
 * Drives the call screen inside the whole app, with the member Sarah signed in and Karim as her
 * partner. A test usually opens her conversation with inChat, begins a call with place or
 * beCalled, plays the partner by dispatching call events through tell, and finishes with hasEnded.
 * That last step checks that the microphone, sounds and connections are closed, and returns what
 * the service was told. Faults and held replies are set on the app's service just before the
 * request they should hit, so their order matters.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {deviceType} from '#/app/config/appConstants'
import texts from '#/app/i18n/generated/fr.json'
import {NavigationService} from '#/app/navigation/NavigationService'
import {resetNavigation} from '#/app/navigation/resetNavigation'
import {allowCutLine, breakDown, NONSENSE, OUTAGES} from '#/app/testing/outages'
import {allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {pressLabel} from '#/app/testing/screenOnTop'
import {Utilisateur} from '#/core/model/member'
import {setCurrentCall} from '#/core/store/actions/calls'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {addModalQueue} from '#/core/store/actions/notices'
import {getStatistic} from '#/core/store/actions/notifications'
import {renewToken} from '#/core/store/actions/session'
import {controls as appState} from '#/platform/appState'
import {controls as microphone, permissions} from '#/platform/permissions'
import {callMedia} from '#/platform/sound/callMedia'
import {controls as foregroundService} from '#/platform/sound/foregroundService'
import {controls as audio} from '#/platform/sound/inCallAudio'
import {controls as inAppMessages} from '#/platform/vendors/inAppMessages'
import {controls as push} from '#/platform/vendors/push'
import {controls as links} from '#/platform/web/links'
import {
  ACCEPT,
  CALL_ID,
  END,
  OPENED,
  PARTNER_TRACKS,
  PUBLISHED,
  replyOf,
  SESSION,
  sentTo,
  soundless,
  TRACKS,
} from '../testing/soundless'
import {holdTimeLimits} from '../testing/timeLimits'

const KARIM = 3001
/**
 * Each event from tell carries this member as its sender, and his id is also the toId of a placed
 * call. The test with Youssef relies on an id that differs.
 */
const from = new Utilisateur({uuid: KARIM, name: 'Karim'})

beforeAll(holdTimeLimits)
// Tests that deny a permission change shared controls, so both permissions are granted anew before
// each test.
beforeEach(() => {
  microphone.are('microphone', 'granted')
  microphone.are('bluetooth', 'granted')
})
// Removes the spies on the microphone, the permission request and window.open. One test also ends
// with the app in the background, which would otherwise carry over to the next.
afterEach(() => {
  jest.restoreAllMocks()
  appState.becomes('active')
})

/** Sarah, who has no membership, in her conversation with Karim. */
async function inChat() {
  // The call opens above this conversation, which is why a return to the route Chat can serve as
  // the sign that the call screen has closed.
  const app = await openApp({as: 'sarah', at: ['Chat', {uuid: KARIM}]})
  await screen.findByLabelText('chat-input')
  const media = soundless(app.service)
  // The extra fields are spread last, so they can replace the defaults: tell('end', {id: 8}) is an
  // event from Karim about a call other than CALL_ID.
  const tell = (action: string, more = {}) =>
    app.dispatch(setCurrentCall({from, call: {id: CALL_ID, uuid: 'u1', by: KARIM, action, ...more}}))
  const call = () => app.navigate('Call', {toId: KARIM, name: 'Karim'})
  return Object.assign(app, media, {
    tell,
    call,
    /** Places the call, up to the moment when his phone would ring. */
    async place() {
      await call()
      // Looks at the first connection only, so place suits a test in which this is the first call.
      await until(() => media.connections[0]?.taken === 2)
    },
    // The partner's tracks are announced only after the own track exists. The text awaited at the
    // end is drawn only in the state INCOMING, so the phone is ringing when this resolves.
    async beCalled() {
      tell('new')
      await until(() => app.state.localTrack)
      tell('add_track', {objects: PARTNER_TRACKS})
      await screen.findByText(texts.hide_call)
    },
    /**
     * Waits for the conversation, with all sounds and the microphone off. Returns the actions that the service
     * received.
     */
    async hasEnded() {
      await until(() => app.route() === 'Chat' && !app.state.currentCall.data)
      // The list must hold exactly one entry. A microphone left live fails here, but so does a
      // second one or none at all, so hasEnded fits only tests that open one microphone.
      expect(media.microphones.map(({readyState}) => readyState)).toEqual(['ended'])
      expect(audio.state()).toMatchObject({isStarted: false, playing: []})
      await until(() => media.connections.every(({isClosed}) => isClosed))
      // The set drops repeats and keeps the order of first appearance: close_track sent twice
      // gives ['close_track']. An empty list means that the service was told nothing.
      return [...new Set(sentTo(app.service, END).map(({action}) => action))]
    },
  })
}

// Two ids with three actions make six events from the wrong sender. Neither the route nor the
// number of track requests may change.
test('another member’s app can neither join nor end a call', async () => {
  const app = await inChat()
  await app.place()
  const asked = sentTo(app.service, TRACKS).length
  const youssef = new Utilisateur({uuid: 3002, name: 'Youssef'})
  for (const id of [CALL_ID, undefined]) {
    for (const action of ['add_track', 'accept', 'end']) {
      app.dispatch(setCurrentCall({from: youssef, call: {id, action, objects: PARTNER_TRACKS}}))
    }
  }
  await app.atRest()
  expect([app.route(), sentTo(app.service, TRACKS).length]).toEqual(['Call', asked])
  // The same action from Karim does end the call, which shows that the sender made the difference
  // and that the screen still listens.
  app.tell('end')
  await app.hasEnded()
})

// The last column is what hasEnded returns. When the session itself fails, the service is told
// nothing; when only the voice fails, a session is already open and has to be closed with
// close_track.
test.each([
  ['a partner who is busy', SESSION, replyOf({busy: true}), []],
  ['a partner who blocks', SESSION, replyOf({is_blocking: true}), []],
  ['an error', SESSION, {status: 500}, []],
  ['no reply', SESSION, {drop: 'request'}, []],
  ['a web page', SESSION, {status: 200, page: '<html>'}, []],
  ['nonsense for a session', SESSION, NONSENSE, []],
  ['no reply for its voice', TRACKS, {drop: 'request'}, ['close_track']],
  ['nonsense for its voice', TRACKS, {status: 200, body: {data: 5}}, ['close_track']],
] as const)('after %s the call screen says that the call has ended, and closes', async (_, endpoint, fault, told) => {
  allowCutLine()
  const app = await inChat()
  app.service.failNext(endpoint, fault)
  // The search for the text starts together with the call, because the screen closes by itself and
  // the text could be gone once app.call() has resolved.
  await Promise.all([screen.findByText(texts.you_ended_call), app.call()])
  expect(await app.hasEnded()).toEqual(told)
})

test.each([
  ['opens the session', SESSION, OPENED],
  ['takes the voice', TRACKS, PUBLISHED],
] as const)(
  'the caller can hang up while the service still %s, which then ends the call',
  async (_, endpoint, fault) => {
    const app = await inChat()
    // A held request has reached the service but gets no reply until release, so the member hangs
    // up exactly in between.
    const held = app.service.hold(endpoint, fault)
    await app.call()
    await held.arrived
    await pressLabel(texts.hang_up)
    await app.hasEnded()
    held.release()
    await until(() => sentTo(app.service, END).length)
    // A matched array must also have the same length, so exactly one message is allowed. It says
    // cancel because the caller hung up before an answer.
    expect(sentTo(app.service, END)).toMatchObject([{sessionId: 'own', callId: CALL_ID, action: 'cancel'}])
  },
)

test('a call whose screen is removed while the service opens the session is ended at the service', async () => {
  const app = await inChat()
  const held = app.service.hold(SESSION, OPENED)
  await app.call()
  await held.arrived
  // Takes the screen away without a press on the hang-up button, so the cleanup has to come from
  // the removal itself.
  act(() => resetNavigation(NavigationService.getCurrentNavigator()!, 'Main'))
  // The microphone must close while the reply is still held. Only then is the reply released, and
  // the session that it opens has to be ended as well.
  await until(() => app.microphones[0]?.readyState === 'ended')
  held.release()
  await until(() => sentTo(app.service, END).length)
  expect(sentTo(app.service, END)).toMatchObject([{sessionId: 'own', callId: CALL_ID, action: 'close_track'}])
})

type App = Awaited<ReturnType<typeof inChat>>

test.each<[string, (app: App) => unknown, end: (app: App) => unknown]>([
  ['the caller has hung up', app => app.call(), () => pressLabel(texts.hang_up)],
  ['the partner has cancelled the call', app => app.tell('new'), app => app.tell('cancel')],
])('a microphone that opens after %s is closed again', async (_, begin, end) => {
  const app = await inChat()
  // The real function is kept before the spy takes its place. Reading it inside the mock would
  // make the mock call itself.
  const {getUserMedia} = callMedia
  let open = () => {}
  // A promise runs its executor at once, so open is already the resolving function on the next
  // line.
  const isAllowed = new Promise<void>(resolve => (open = resolve))
  const opening = jest
    .spyOn(callMedia, 'getUserMedia')
    .mockImplementation(constraints => isAllowed.then(() => getUserMedia(constraints)))
  await begin(app)
  // Waits until the app has asked for the microphone, so that the call ends between the request
  // and the opening.
  await until(() => opening.mock.calls.length)
  await end(app)
  await until(() => app.route() === 'Chat' && !app.state.currentCall.data)
  open()
  // The microphone opens only after the screen has gone, so its closing is awaited before hasEnded
  // checks it a single time.
  await until(() => app.microphones[0]?.readyState === 'ended')
  expect(await app.hasEnded()).toEqual([])
})

test.each(OUTAGES)('hanging up closes the microphone and the screen in spite of %s', async (_, fault) => {
  // The service of the test has no record of this call.
  allowTrouble(/no own call/)
  const app = await inChat()
  await app.place()
  // Only the requests that end a call break down, and only after the call has been placed
  // normally.
  breakDown(app.service, [END], fault)
  // Presses again on each pass, as a single press may come too early to be accepted. The query
  // returns null once the button has gone, and the route then decides.
  await until(() => {
    const button = screen.queryByLabelText(texts.hang_up)
    if (button) fireEvent.click(button)
    return app.route() === 'Chat'
  })
  await app.hasEnded()
})

test('a caller who can’t receive the partner’s voice tells the service, so that the ringing stops', async () => {
  const app = await inChat()
  await app.place()
  // Set after place, so that the fault hits the request for the partner's voice and not the one
  // that published the own voice.
  app.service.failNext(TRACKS, {status: 500})
  app.tell('add_track', {objects: PARTNER_TRACKS})
  await until(() => app.route() === 'Chat')
  expect(await app.hasEnded()).toEqual(['close_track'])
})

test('a voice that arrives after the answer is heard, a muted member is not, and another call doesn’t interrupt', async () => {
  const app = await inChat()
  await app.place()
  const toggle = screen.getByLabelText(texts.call_microphone)
  // A button accepts presses only a moment after it looks enabled.
  await until(() => fireEvent.click(toggle) && toggle.matches('[aria-checked=false]'))
  app.tell('accept')
  await screen.findByText(texts.call_inprogress)
  app.tell('add_track', {objects: PARTNER_TRACKS})
  await until(() => app.state.remoteTrack?.getAudioTracks()[0]?.enabled)
  // The member muted the microphone before the answer, and neither the answer nor the partner's
  // voice may undo that.
  expect(app.microphones).toMatchObject([{enabled: false}])

  // Both events come from the right partner but concern call 8. If the second were obeyed, the
  // buttons pressed below would be gone.
  app.tell('new', {id: 8})
  app.tell('end', {id: 8})
  await pressLabel(texts.call_microphone)
  await until(() => app.microphones[0]?.enabled)
  await pressLabel(texts.hang_up)
  // A call that was answered finishes with end, whereas one given up before the answer finishes
  // with cancel.
  expect(await app.hasEnded()).toEqual(['end'])
})

// The third column lists what the service is told. The two failed answers differ: an empty page
// with status 200 still leads to close_track, while a status 500 leads to no message.
test.each<[string, (app: App) => unknown, told: string[]]>([
  ['nobody answers for a minute', () => runOut(60_000), ['close_track']],
  ['another device answers', app => app.tell('accept_response', {identify: 'tablet'}), ['close_track']],
  ['Android destroys the app', () => foregroundService.destroysApp(), ['close_track']],
  [
    'the answer comes too late',
    ({service}) => {
      service.failNext(ACCEPT, {status: 200, page: ''})
      return pressLabel(texts.answer)
    },
    ['close_track'],
  ],
  [
    'the answer fails',
    ({service}) => {
      service.failNext(ACCEPT, {status: 500})
      return pressLabel(texts.answer)
    },
    [],
  ],
])('a ringing call ends when %s', async (_, end, told) => {
  const app = await inChat()
  await app.beCalled()
  // While the phone rings the microphone is already open, but its track is disabled, so nothing is
  // heard before the answer.
  expect(app.microphones).toMatchObject([{enabled: false}])
  await end(app)
  expect(await app.hasEnded()).toEqual(told)
})

/**
 * Leaves a call in progress with Sarah as the caller; answer below does the same with her as the
 * called member.
 */
async function talk(app: App) {
  await app.place()
  app.tell('accept')
  await screen.findByText(texts.call_inprogress)
}

async function answer(app: App) {
  await app.beCalled()
  await pressLabel(texts.answer)
  await screen.findByText(texts.call_inprogress)
}

type Connection = App['connections'][number]

// The 60 seconds are those that end an unanswered call in the test above, so answering has to lift
// that limit.
test('a call that was answered may last longer than it may ring', async () => {
  const app = await inChat()
  await answer(app)
  runOut(60_000)
  await app.atRest()
  expect([app.route(), app.microphones[0]?.readyState]).toEqual(['Call', 'live'])
  await pressLabel(texts.hang_up)
  await app.hasEnded()
})

/** The partner has hung up, but no event arrives. */
test.each<[string, string, (app: App) => unknown, (connection: Connection) => unknown]>([
  ['the caller', 'fails', talk, connection => connection.becomes('failed')],
  ['the called member', 'stays interrupted', answer, () => runOut(12_000)],
  ['a member whose phone rings', 'fails', app => app.beCalled(), connection => connection.becomes('failed')],
])('the call ends for %s when the connection %s, but not after a short interruption', async (_, _line, begin, die) => {
  const app = await inChat()
  await begin(app)
  const connection = app.connections[0]!
  connection.becomes('disconnected')
  connection.becomes('connected')
  // The same 12 seconds that end the call in the second row must find nothing to end here, because
  // the connection came back in between.
  expect([runOut(12_000), app.microphones[0]?.readyState]).toEqual([false, 'live'])
  connection.becomes('disconnected')
  die(connection)
  expect(await app.hasEnded()).toEqual(['close_track'])
})

test('when both members call at once, the partner’s call rings after the own call has ended as busy', async () => {
  const app = await inChat()
  // The reply to the own call is held until the partner's call has been announced, which makes the
  // two calls cross.
  const held = app.service.hold(SESSION, replyOf({busy: true, is_me: true}))
  await app.call()
  await held.arrived
  app.tell('new')
  held.release()
  // The first connection belongs to the own call that was refused as busy, the second to the
  // partner's call.
  await until(() => app.connections.length === 2 && app.state.localTrack)
  app.tell('add_track', {objects: PARTNER_TRACKS})
  await screen.findByText(texts.hide_call)
  await pressLabel(texts.answer)
  await screen.findByText(texts.call_inprogress)
})

test('a call that is announced in the background opens no microphone, and is forgotten after a minute', async () => {
  const app = await inChat()
  appState.becomes('background')
  app.tell('new')
  await app.atRest()
  runOut(60_000)
  // The list also keeps microphones that have ended, so an empty one proves that none was opened
  // at any time.
  expect([app.state.currentCall.data, app.microphones]).toEqual([null, []])
})

test('on Android a foreground service keeps the call alive, and starts only in the foreground with the microphone open', async () => {
  const app = await inChat()
  microphone.are('microphone', 'denied')
  // The promise returned to the app passes its resolver to isAsked, so the awaited value is the
  // function that answers the request. The call is announced after the spy is in place, or the
  // request would be missed.
  const answer = await new Promise<(grant: 'granted') => void>(isAsked => {
    jest.spyOn(permissions, 'request').mockImplementation(() => new Promise(isAsked))
    app.tell('new')
  })
  await screen.findByText(texts.hide_call)
  await app.atRest()
  // The call already rings, but the permission is still open, so the service must not have
  // started.
  expect(foregroundService.running()).toBeNull()

  // Android pauses the app while it asks for the permission.
  appState.becomes('background')
  answer('granted')
  await until(() => app.state.localTrack)
  await app.atRest()
  // Now the microphone is open, but the app is in the background. The service has to wait for the
  // second condition too.
  expect(foregroundService.running()).toBeNull()
  appState.becomes('active')
  expect(foregroundService.running()).toMatchObject({serviceType: 'microphone'})

  // Once started, the service survives a trip to the background and back, and stops only with the
  // call.
  appState.becomes('background')
  appState.becomes('active')
  expect(foregroundService.running()).not.toBeNull()
  await pressLabel(texts.hang_up)
  await until(() => !foregroundService.running())
})

test('a member who answers is asked for Bluetooth before the sound begins, and may refuse', async () => {
  const app = await inChat()
  microphone.are('bluetooth', 'denied')
  // Not awaited yet, because the question comes only after the press on the answer button.
  const refuse = new Promise<(grant: 'blocked') => void>(isAsked => {
    jest.spyOn(permissions, 'request').mockImplementation(() => new Promise(isAsked))
  })
  await app.beCalled()
  await pressLabel(texts.answer)
  const answer = await refuse
  await app.atRest()
  // While the question is open, no sound has started and the service hasn't been told of the
  // answer.
  expect([audio.state(), sentTo(app.service, ACCEPT)]).toMatchObject([{isStarted: false, playing: []}, []])

  // Even a refusal lets the call go on.
  answer('blocked')
  await screen.findByText(texts.call_inprogress)
  expect(audio.state().isStarted).toBe(true)
  await pressLabel(texts.hang_up)
  await app.hasEnded()
})

test('no push message, link, in-app message or sale leads out of a call, and a prompt waits for its end', async () => {
  const app = await inChat()
  await app.place()
  push.isOpened({data: {deeplink: 'Notifications', recipientId: '2002'}})
  links.arrives('https://www.velunora.invalid/main/contact-requests')
  inAppMessages.isClicked('messagesList')
  // Links are followed after a pause and in order. Once this one to a web page has opened, the others have been
  // handled.
  const openPage = jest.spyOn(window, 'open').mockReturnValue({} as Window)
  links.arrives('https://www.velunora.invalid/cgu')
  await until(() => openPage.mock.calls.length)
  app.dispatch(getMyProfile(2002, true))
  await until(() => app.state.monprofil.monprofil.hasAndroidPromo)
  app.dispatch(addModalQueue('limitVisitProfile'))
  // The prompt is active in the queue while its message stays hidden, which shows that it was
  // postponed and not dropped.
  await until(() => app.state.modal.active)
  await app.atRest()
  expect([app.route(), app.state.showMessage.limitVisitProfil]).toEqual(['Call', false])

  await pressLabel(texts.hang_up)
  await app.hasEnded()
  // The postponed prompt appears after the call, once the member is on this screen.
  await app.navigate('Discovery')
  await until(() => app.state.showMessage.limitVisitProfil)
})

test.each([
  ['an update', 'update', /Play Store/, () => renewToken()],
  ['the move to the other app', 'move', /Je télécharge/, () => getStatistic(true, deviceType)],
] as const)('a notice that demands %s waits for the end of a call', async (_, demand, notice, ask) => {
  const app = await inChat()
  await app.place()
  // The demand begins only after the call has been placed, so that it meets a call in progress.
  app.service.member('sarah').demand = demand
  await app.answersTo(ask())
  await app.atRest()
  expect(screen.queryByText(notice)).toBeNull()
  await pressLabel(texts.hang_up)
  await screen.findByText(notice)
  await app.hasEnded()
})
