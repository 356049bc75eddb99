/*
 * Runs the call engine against a simulated service, microphone and connection, and checks both the
 * requests sent and the state left behind. A normal call is published, subscribed to and hung up;
 * the other cases refuse it, let a time limit run out, or overlap a hang-up with another
 * operation. Held replies and time limits that are run out by hand fix the order in which things
 * happen.
 */
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {callMedia} from '#/platform/sound/callMedia'
import {
  ANSWER,
  CALL_ID,
  END,
  PARTNER_TRACKS,
  RENEGOTIATE,
  replyOf,
  SESSION,
  sentTo,
  soundless,
  TRACKS,
} from '../testing/soundless'
import {holdTimeLimits} from '../testing/timeLimits'
import {WebRTCManager} from './WebRTCManager'

beforeAll(holdTimeLimits)

async function anEngine() {
  const {service} = await signedIn('karim')
  const media = soundless(service)
  const engine = new WebRTCManager()
  const localStream = await callMedia.getUserMedia({audio: true, video: false})
  return {
    ...media,
    service,
    engine,
    // `more` comes last, so a test can replace the stream or add a call id and callbacks.
    send: (more = {}) => engine.send({localStream, uuid: 'u1', ...more}),
    receive: () => engine.receive({tracks: PARTNER_TRACKS}),
  }
}

test('a subscription waits for the published voice and uses its session, and the end closes both directions', async () => {
  const {service, engine, send, receive, microphones, connections} = await anEngine()
  // `send` has to start first: it marks the engine as sending before its first pause, and
  // `receive` waits for that mark to go. Started the other way round, `receive` would find nothing
  // to wait for.
  const [{token}, {mediaStream}] = await Promise.all([send({callId: 8}), receive()])
  expect(token).toEqual([{sessionId: 'own', trackId: 'voice'}])
  expect(mediaStream.getTracks()).toHaveLength(1)
  // One session request is enough for both directions, because `receive` finds the session that
  // `send` has opened.
  expect(sentTo(service, SESSION)).toMatchObject([{kind: 'voice', uuid: 'u1'}])
  expect(sentTo(service, TRACKS)).toMatchObject([
    {callId: 8, tracks: [{location: 'local', mid: '0', trackName: 'microphone'}]},
    {callId: 8, tracks: [{location: 'remote', sessionId: 'theirs', trackName: 'voice'}]},
  ])

  await engine.hangUp('end')
  const ends = sentTo(service, END)
  expect(ends).toMatchObject(Array(2).fill({sessionId: 'own', action: 'end', force: true, uuid: 'u1'}))
  // The microphone has mid 0 and the partner's voice mid 1. The two requests run side by side,
  // hence the sorting.
  expect(ends.map(({tracks}) => tracks[0].mid).sort()).toEqual(['0', '1'])
  expect([microphones[0]?.readyState, connections[0]?.isClosed]).toEqual(['ended', true])
  expect([engine.getSessionId(), engine.getCallId(), engine.getUUID()]).toEqual([null, null, ''])
})

// The last column lists the arguments of each `onBusy` call. The first reply is blocking and busy
// at once: blocking is checked first, so `onBusy` isn't called. The third opens a session but
// brings no call id, and `send` passes none.
test.each([
  [{is_blocking: true, busy: true}, 'User is blocking', []],
  [{busy: true, is_me: true}, 'User is busy', [[true]]],
  [{sessionId: 'own', sessionDescription: ANSWER}, 'Call ID is required', []],
])('the reply %j fails with "%s"', async (reply, complaint, busyCalls) => {
  const {service, send} = await anEngine()
  const onBusy = jest.fn()
  service.failNext(SESSION, replyOf(reply))
  await expect(send({toId: 2001, onBusy})).rejects.toThrow(complaint)
  expect(onBusy.mock.calls).toEqual(busyCalls)
})

test('a connection that is never established leaves no session at the service', async () => {
  const {service, engine, send, network} = await anEngine()
  network.connects = false
  // Both must run together, as `send` rejects only when the time limit runs out.
  await Promise.all([expect(send()).rejects.toThrow('ICE connection timeout'), until(() => runOut(5000))])
  // The session id was stored before the wait for the connection, so the hang-up can still name
  // the session to the service.
  await engine.hangUp('close_track')
  expect(sentTo(service, END)).toMatchObject([{sessionId: 'own', callId: CALL_ID, action: 'close_track'}])
})

test('a subscription fails if the partner’s track never arrives', async () => {
  const {send, receive, network, connections} = await anEngine()
  network.bringsTracks = false
  await send()
  const failed = expect(receive()).rejects.toThrow('only received 0 of 1 tracks')
  // By now the engine has applied three answers: for the session, the published voice and the
  // subscription. What remains is the wait for the track, and the time limit may run out.
  await until(() => connections[0]?.taken === 3)
  runOut(5000)
  await failed
})

test.each([
  ['offer', [{callId: CALL_ID, sessionDescription: {type: 'answer'}}]],
  ['answer', []],
])('an %s that asks for renegotiation is answered with %j', async (type, answers) => {
  const {service, send, receive} = await anEngine()
  await send()
  const sessionDescription = {type, sdp: type}
  // Set after `send`, so that it meets the track request of the subscription. Both rows ask for
  // renegotiation, but an answer is sent only if the description is an offer.
  service.failNext(TRACKS, replyOf({requiresImmediateRenegotiation: true, sessionDescription, tracks: [{mid: '1'}]}))
  await receive()
  expect(sentTo(service, RENEGOTIATE)).toMatchObject(answers)
})

test('a second hang-up doesn’t keep the first from telling the service', async () => {
  const {service, engine, send} = await anEngine()
  await send()
  // Deliberately not awaited. The second hang-up has no action and would clean up at once, closing
  // the connection, if it didn't wait for the closing already under way.
  engine.hangUp('cancel')
  await engine.hangUp()
  expect(sentTo(service, END)).toMatchObject([{action: 'cancel'}])
})

test('an end that the service never confirms still closes the microphone, and doesn’t affect the next call', async () => {
  const {service, engine, send, microphones, connections} = await anEngine()
  await send()
  const held = service.hold(END)
  const ended = engine.hangUp('end')
  await held.arrived
  // Gives the engine a fresh state while the first hang-up still holds the old one. When its time
  // runs out, it releases the microphone of its own state, and skips the final cleaning because
  // the engine's state is no longer the one it started with.
  engine.clean()
  await send({localStream: await callMedia.getUserMedia({audio: true, video: false})})
  runOut(5000)
  await ended
  expect(microphones.map(({readyState}) => readyState)).toEqual(['ended', 'live'])
  expect([engine.getSessionId(), connections[1]?.isClosed]).toEqual(['own', false])
})
