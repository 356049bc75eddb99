import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {ECallEndType, ECallType, EHiddenNotice} from '#/core/model/call'
import type {EndpointName} from '#/service/index'
import {lastRequest, successOf, testOperations} from '../testOperations'
import {testService} from '../testService'

const given = testService()

const config = ClientConfiguration.getInstance()
const usual = config.getConfigs()!
afterEach(() => config.setConfigs(usual))

const [AMINA, KARIM] = [2001, 3001]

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
  const state = async () => (await successOf(client.getCanSendMessage(KARIM))).audio_call?.status
  service.world.conversations.between(AMINA, KARIM)!.calls.status = 'none'

  await given.signIn('amina')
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

const offer = {type: 'offer', sdp: 'v=0'} as const
const connection = {sessionId: 's1', callId: 'c 1', sessionDescription: offer}

test.each<[EndpointName, string, (client: typeof given.client) => Promise<unknown>]>([
  [
    'POST /api/v3/calls',
    'POST /extra/calls?appversion=2.1.0 json no-store ' +
      '{"toId":3001,"kind":"voice","uuid":"u1","sessionDescription":{"type":"offer","sdp":"v=0"},"resourceId":"ios-ABC-v2"}',
    client => client.newCallSession({toId: KARIM, kind: ECallType.Voice, uuid: 'u1', sessionDescription: offer}),
  ],
  [
    'POST /api/v3/calls',
    'POST /extra/calls?appversion=2.1.0 json no-store ' +
      '{"kind":"voice","sessionDescription":{"type":"offer","sdp":"v=0"},"resourceId":"ios-ABC-v2"}',
    client =>
      client.newCallSession({toId: undefined, kind: ECallType.Voice, uuid: undefined, sessionDescription: offer}),
  ],
  [
    'POST /api/v3/calls/{{callId}}/tracks',
    'POST /extra/calls/c%201/tracks?appversion=2.1.0 json no-store ' +
      '{"sessionId":"s1","callId":"c 1","sessionDescription":{"type":"offer","sdp":"v=0"},' +
      '"tracks":[{"location":"local","mid":"0","trackName":"t1"}],"resourceId":"ios-ABC-v2"}',
    client => client.addTrack({...connection, tracks: [{location: 'local', mid: '0', trackName: 't1'}]}),
  ],
  [
    'PUT /api/v3/calls/{{callId}}/accept',
    'PUT /extra/calls/c%201/accept?appversion=2.1.0 json no-store {"identify":"ABC","resourceId":"ios-ABC-v2"}',
    client => client.acceptCall({callId: 'c 1', identify: 'ABC'}),
  ],
  [
    'PUT /api/v3/calls/{{callId}}/renegotiate',
    'PUT /extra/calls/c%201/renegotiate?appversion=2.1.0 json no-store ' +
      '{"sessionId":"s1","callId":"c 1","sessionDescription":{"type":"answer","sdp":"v=0"}}',
    client => client.renegotiateCall({...connection, sessionDescription: {type: 'answer', sdp: 'v=0'}}),
  ],
  [
    'PUT /api/v3/calls/{{callId}}/end',
    'PUT /extra/calls/c%201/end?appversion=2.1.0 json no-store ' +
      '{"sessionId":"s1","callId":"c 1","sessionDescription":{"type":"offer","sdp":"v=0"},' +
      '"action":"deny","tracks":[{"mid":"0"}],"force":true,"uuid":""}',
    client => client.endCall({...connection, action: ECallEndType.Deny, tracks: [{mid: '0'}], force: true, uuid: ''}),
  ],
])('%s carries %s', async (endpoint, request, run) => {
  config.setConfigs({deviceOS: 'ios', uniqueId: 'ABC'})
  await given.signIn('amina')

  given.service.failNext(endpoint, {body: {data: {callId: 7}}})
  expect(await run(given.client)).toEqual({data: {callId: 7}})
  expect(lastRequest(given.service)).toBe(request)
  given.service.failNext(endpoint, {status: 500, error: 'no'})
  await expect(run(given.client)).rejects.toMatchObject({response: {status: 500}})
  given.service.failNext(endpoint, {status: 503})
  expect(await run(given.client)).toBeUndefined()
})
