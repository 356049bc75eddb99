/*
 * Tests calls between two members, from the single requests up to sound that travels between
 * simulated phones. First come the request formats and the agreement to call, then whole calls,
 * and last the replies to refusals and maintenance. In the whole calls a phone connects, publishes
 * its sound and waits for named steps from the service, so the order of the awaits follows the
 * order of the signalling. The phones of a test are collected in a shared list and put away after
 * it.
 */
import {callingPhone} from '#/core/api/testing/testCalls'
import {lastRequest, successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {ECallEndType, ECallType, EHiddenNotice} from '#/core/model/call'
import {until} from '#/core/testing/until'
import type {EndpointName} from '#/service'

const given = testService()

const config = ClientConfiguration.getInstance()

/**
 * Saved once and put back after each test, since the configuration is a single shared instance and
 * a change would otherwise reach the next test.
 */
const usual = config.getConfigs()!

afterEach(() => config.setConfigs(usual))

const [AMINA, KARIM] = [2001, 3001]

// Each row holds the request expected on the wire and the call that should cause it: `toUserId`
// ends up in the path, and `data` is the JSON body.
testOperations(given, 'amina', [
  [
    `PUT /core/call/hide-notice/${KARIM}?appversion=2.1.0 json no-store {"type":1}`,
    'rejection',
    client => client.updateNoticeCall({toUserId: KARIM, data: {type: EHiddenNotice.STATUS_ACCEPTED}}),
  ],
  [
    `PUT /core/call/access/${KARIM}?appversion=2.1.0 json no-store {"block":1}`,
    'rejection',
    client => client.activateDeactiveAudioCall({toUserId: KARIM, data: {block: 1}}),
  ],
  [
    `POST /core/call/feedback/${KARIM}?appversion=2.1.0 json no-store {"feeling":"happy","call_id":7,"call_time":"02:05"}`,
    'rejection',
    client => client.feedbackCall({toUserId: KARIM, data: {feeling: 'happy', call_id: 7, call_time: '02:05'}}),
  ],
])

test('two members agree to call each other', async () => {
  const {client, service} = given
  // Asks the service anew each time, as the member who is signed in at that moment, so it shows
  // what the other side's last step has changed.
  const state = async () => (await successOf(client.getCanSendMessage(KARIM))).audio_call?.status
  // Cleared first, so that the 'pending' below can come only from the request made here.
  service.world.conversations.between(AMINA, KARIM)!.calls.status = 'none'

  await given.signIn('amina')
  // The states traced below: 0 asks and gives 'pending', 3 takes it back to 'none', and after a
  // second 0 the other member answers with 1, which gives 'accepted'.
  const ask = {toUserId: KARIM, data: {state: 0}} as const
  expect(await client.requestCall(ask)).toEqual({success: true})
  expect(lastRequest(service)).toBe(`POST /core/call/verify/${KARIM}?appversion=2.1.0 json no-store {"state":0}`)
  expect(await state()).toBe('pending')
  await client.requestCall({toUserId: KARIM, data: {state: 3}})
  expect(await state()).toBe('none')
  await client.requestCall(ask)

  await given.signIn('karim')
  await client.requestCall({toUserId: AMINA, data: {state: 1, times: 1}})
  expect(lastRequest(service)).toMatch(/ {"state":1,"times":1}$/)
  await given.signIn('amina')
  expect(await state()).toBe('accepted')
})

describe('a call', () => {
  const phones: Awaited<ReturnType<typeof callingPhone>>[] = []
  afterEach(async () => {
    jest.restoreAllMocks()
    // `splice(0)` empties the list while handing over its phones, so none is put away twice. The
    // mocks are restored before this, so the phones close under the real clock.
    await Promise.all(phones.splice(0).map(phone => phone.putAway()))
  })

  // Registers the phone for the cleanup above. The device name tells two phones of the same member
  // apart.
  async function phoneOf(handle: string, device: string) {
    const phone = await callingPhone(given, handle, device)
    phones.push(phone)
    return phone
  }
  type Phone = Awaited<ReturnType<typeof phoneOf>>

  const thread = () => given.service.world.conversations.between(AMINA, KARIM)!

  // Starts a call: the connection must exist before sound can be published on it. The uuid 'u1'
  // reaches the other side in its 'new' step.
  async function ring(caller: Phone, toId: number) {
    await caller.connect({toId, uuid: 'u1'})
    await caller.publish(`sound of ${caller.id}`)
  }

  /** Prepares the phone to accept the call. */
  async function pickUp(phone: Phone) {
    // The announcement supplies both the uuid to connect with and the id of the call. The id is
    // stored before publishing, because this phone joins a call that exists already. The array
    // returned keeps growing as sound arrives.
    const {id, uuid} = await phone.step('new')
    await phone.connect({uuid})
    phone.session.callId = id
    await phone.publish(`sound of ${phone.id}`)
    return phone.listenTo((await phone.step('add_track')).objects!)
  }

  test('carries the sound in both directions until one member hangs up', async () => {
    // With no permission stored, the members first have to ask and agree, as in the test above.
    thread().calls.status = 'none'
    const [karim, amina] = [await phoneOf('karim', 'K'), await phoneOf('amina', 'A')]
    await (await karim.facade()).requestCall({toUserId: AMINA, data: {state: 0}})
    await (await amina.facade()).requestCall({toUserId: KARIM, data: {state: 1, times: 1}})

    await ring(karim, AMINA)
    const atAminas = await pickUp(amina)
    const atKarims = await karim.listenTo((await karim.step('add_track')).objects!)
    expect(amina.steps[0]).toEqual({action: 'new', id: karim.session.callId, uuid: 'u1', by: KARIM})

    expect(await (await amina.facade()).acceptCall({callId: amina.session.callId, identify: 'A'})).toBeTruthy()
    await karim.step('accept')
    karim.say('Salam')
    amina.say('Coucou')
    // Waits for several sounds on both sides; the sets then show that each phone heard the other
    // and never itself.
    await until(() => atAminas.length > 3 && atKarims.length > 3)
    expect([new Set(atAminas), new Set(atKarims)]).toEqual([new Set(['Salam']), new Set(['Coucou'])])

    await amina.end(ECallEndType.End)
    await karim.step('end')
    // The side that was hung up on closes its own tracks after it has received 'end'.
    await karim.end(ECallEndType.CloseTrack)
    // The pattern allows 00:00 to 00:09, so the test holds as long as the call lasts less than ten
    // seconds.
    const notice = {call_status: 'ended', call_time: expect.stringMatching(/^00:0\d$/), id_from: KARIM, id_to: AMINA}
    await until(() => karim.notices.length && amina.notices.length)
    expect([karim.notices, amina.notices]).toEqual([
      [expect.objectContaining(notice)],
      [expect.objectContaining(notice)],
    ])
    // A finished call uses up the permission; the missed call below leaves it at 'accepted'.
    expect(thread().calls.status).toBe('none')
  })

  // Calls a member who has two phones. Just the first of them picks up here; a test that needs
  // sound from the tablet has to call `pickUp` for it.
  async function ringOnTwo() {
    const phones = [await phoneOf('karim', 'K'), await phoneOf('amina', 'A'), await phoneOf('amina', 'B')] as const
    await ring(phones[0], AMINA)
    await pickUp(phones[1])
    return phones
  }

  test('goes to the phone that accepts it; the other phones stop sending', async () => {
    const [karim, amina, tablet] = await ringOnTwo()
    await pickUp(tablet)
    const atKarims = await karim.listenTo((await karim.step('add_track')).objects!)
    amina.say('from the phone')
    tablet.say('from the tablet')
    await until(() => atKarims.includes('from the phone'))

    // The first phone to accept gets the call. The other one learns the winner from `identify`,
    // and its own attempt afterwards comes back falsy.
    expect(await (await tablet.facade()).acceptCall({callId: tablet.session.callId, identify: 'B'})).toBeTruthy()
    expect(await amina.step('accept_response')).toMatchObject({identify: 'B'})
    expect(await (await amina.facade()).acceptCall({callId: amina.session.callId, identify: 'A'})).toBeFalsy()
    await amina.end(ECallEndType.CloseTrack)
    // Emptied in place, because the listener goes on adding to this same array. What arrives from
    // here on must come from the tablet alone.
    atKarims.length = 0
    await until(() => atKarims.length > 3)
    expect(new Set(atKarims)).toEqual(new Set(['from the tablet']))
  })

  test('is a missed call if nobody answers', async () => {
    const [karim, amina] = [await phoneOf('karim', 'K'), await phoneOf('amina', 'A')]
    await ring(karim, AMINA)
    await amina.step('new')
    await karim.end(ECallEndType.End)
    await amina.step('end')
    const {options} = thread().messages.at(-1)!
    expect(options).toMatchObject({call_status: 'missed', call_end_at: expect.any(Number)})
    // Nobody accepted, so there is an end time but no duration.
    expect(options).not.toHaveProperty('call_time')
    expect(thread().calls.status).toBe('accepted')
  })

  test('ends for all phones when one declines', async () => {
    const [karim, amina, tablet] = await ringOnTwo()
    // The caller sees 'deny' while the member's other phone gets 'force_end'; accepting on it
    // afterwards fails.
    await amina.end(ECallEndType.Deny)
    await karim.step('deny')
    await tablet.step('force_end')
    expect(await (await tablet.facade()).acceptCall({callId: amina.session.callId, identify: 'B'})).toBeFalsy()
  })

  test('ends when a phone disappears without hanging up', async () => {
    const [karim, amina] = [await phoneOf('karim', 'K'), await phoneOf('amina', 'A')]
    await ring(karim, AMINA)
    await pickUp(amina)
    await karim.putAway()
    // The real function is kept before the mock replaces it; calling `Date.now` inside the mock
    // would call the mock again without end. Moving the clock 20 seconds ahead spares the test the
    // wait.
    const {now} = Date
    jest.spyOn(Date, 'now').mockImplementation(() => now() + 20_000)
    await amina.step('force_end')
  })

  test('is renegotiated when the service sends more tracks than the phone has prepared', async () => {
    const [karim, amina] = [await phoneOf('karim', 'K'), await phoneOf('amina', 'A')]
    await ring(karim, AMINA)
    await pickUp(amina)
    const [sound] = (await karim.step('add_track')).objects!
    // The same track is passed twice to ask for more than the phone has prepared, which must lead
    // to exactly one renegotiation.
    const heard = await karim.listenTo([sound!, sound!])
    expect(given.service.requestsTo('PUT /api/v3/calls/{{callId}}/renegotiate')).toHaveLength(1)
    amina.say('Coucou')
    await until(() => heard.length > 3)
  })

  test('leaves no connection open when the service stops during it', async () => {
    const [karim, amina] = [await phoneOf('karim', 'K'), await phoneOf('amina', 'A')]
    await ring(karim, AMINA)
    await pickUp(amina)
    // The phones go first, so that the two UDP sockets still counted are the service's own;
    // stopping it must bring the count to 0.
    await Promise.all(phones.splice(0).map(phone => phone.putAway()))
    const sockets = () => process.getActiveResourcesInfo().filter(name => name === 'UDPWrap').length
    await until(() => sockets() === 2)
    await given.service.stop()
    await until(() => sockets() === 0)
  })
})

const offer = {type: 'offer', sdp: 'v=0'} as const

/**
 * The space in the call id makes the test cover ids that have to be encoded in a path.
 */
const session = {sessionId: 's1', callId: 'c 1', sessionDescription: offer}

// A 500 must reject with the response attached, whereas a 503 resolves to `undefined`, so callers
// have to handle both outcomes.
test.each<[EndpointName, (client: typeof given.client) => Promise<unknown>]>([
  ['POST /api/v3/calls', client => client.newCallSession({kind: ECallType.Voice, sessionDescription: offer})],
  ['POST /api/v3/calls/{{callId}}/tracks', client => client.addTrack({...session, tracks: []})],
  ['PUT /api/v3/calls/{{callId}}/accept', client => client.acceptCall({callId: 'c 1', identify: 'A'})],
  ['PUT /api/v3/calls/{{callId}}/renegotiate', client => client.renegotiateCall(session)],
  [
    'PUT /api/v3/calls/{{callId}}/end',
    client => client.endCall({...session, action: ECallEndType.Deny, tracks: [], force: true, uuid: ''}),
  ],
])('%s rejects when it is refused, and returns undefined during maintenance', async (endpoint, run) => {
  await given.signIn('amina')
  given.service.failNext(endpoint, {status: 500, error: 'no'})
  await expect(run(given.client)).rejects.toMatchObject({response: {status: 500}})
  // A prepared fault covers one request, so a new one is set before the second run.
  given.service.failNext(endpoint, {status: 503})
  expect(await run(given.client)).toBeUndefined()
})
