import {jsonBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {bodyAsResult, plainRejection, type Reply} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {resourceOf} from '#/core/config/clientConfiguration'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {CallRequest, ECallEndType, ECallType, EHiddenNotice} from '#/core/model/call'
import type {Id} from '#/core/store/collections'

/** Something about the calls with one member. */
interface CallRecord<Data> {
  toUserId: Id
  data: Data
}

interface CallFeedback {
  feeling: 'happy' | 'average'
  /** What was not good. */
  experience?: string
  call_id: Id
  /** "02:05", "01:02:05" */
  call_time: string
}

/** As the browsers' own media connection writes it. */
interface SessionDescription {
  type: 'offer' | 'answer'
  sdp: string
}

/** The own sound on its way to the service, or the partner's on its way here. */
export type CallTrack =
  {location: 'local'; mid: string; trackName: string} | {location: 'remote'; sessionId: string; trackName: string}

/** A media connection of this device. The service may also say why there is none. */
export interface CallSession {
  sessionId?: string
  callId?: Id
  sessionDescription?: SessionDescription
  /** Somebody is in another call: the partner, or with `is_me` the member. */
  busy?: boolean
  is_me?: boolean
  is_blocking?: boolean
}

interface Negotiation {
  sessionDescription?: SessionDescription
  /** The description is an offer that waits for an answer. */
  requiresImmediateRenegotiation?: boolean
}

interface Connection {
  sessionId: string
  callId: Id
  sessionDescription: SessionDescription
}

interface CallReply<Data> {
  data?: Data
}

interface Done {
  success?: boolean
}

const COMMON = {signed: true, noStore: true, failure: plainRejection} as const

/** The calls between two members: who may call whom, and the talk with the service that carries the sound. */
export class CallFactory extends RequestFactory {
  requestCall({toUserId, data}: CallRecord<CallRequest>) {
    return this.send(ENDPOINTS.CALL.VERIFY_REQUEST, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: bodyAsResult<Done>,
    })
  }

  updateNoticeCall({toUserId, data}: CallRecord<{type: EHiddenNotice}>) {
    return this.send(ENDPOINTS.CALL.HIDDEN_NOTICE, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: bodyAsResult<Done>,
    })
  }

  activateDeactivateAudioCall({toUserId, data}: CallRecord<{block: 0 | 1}>) {
    return this.send(ENDPOINTS.CALL.ACTIVATE_DEACTIVATE_AUDIO_CALL, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: bodyAsResult<Done>,
    })
  }

  /** Opens this device's media connection. `toId` places a call; whoever is called names nobody. */
  newCallSession(record: {toId?: Id; kind: ECallType; uuid?: string; sessionDescription: SessionDescription}) {
    return this.send(ENDPOINTS.CALL.NEW_SESSION, {
      ...COMMON,
      body: jsonBody({...record, resourceId: this.resourceId()}),
      success: bodyAsResult<CallReply<CallSession>>,
    })
  }

  addTrack(record: Connection & {tracks: CallTrack[]}) {
    return this.send(ENDPOINTS.CALL.ADD_TRACK, {
      ...COMMON,
      path: {callId: record.callId},
      body: jsonBody({...record, resourceId: this.resourceId()}),
      success: bodyAsResult<CallReply<Negotiation & {tracks: {mid: string; trackName: string}[]}>>,
    })
  }

  /** `identify` is the id of the device that takes the call. A reply with nothing in it says no. */
  acceptCall({callId, identify}: {callId: Id; identify: string}) {
    return this.send(ENDPOINTS.CALL.ACCEPT_CALL, {
      ...COMMON,
      path: {callId},
      body: jsonBody({identify, resourceId: this.resourceId()}),
      success: ({data}: Reply) => data,
    })
  }

  /** Answers an offer of the service. */
  renegotiate(record: Connection) {
    return this.send(ENDPOINTS.CALL.RENEGOTIATE, {
      ...COMMON,
      path: {callId: record.callId},
      body: jsonBody(record),
      success: bodyAsResult<object>,
    })
  }

  /** Closes the named tracks. `uuid` is the caller's name for the call, empty when it never got one. */
  endCall(record: Connection & {action: ECallEndType; tracks: {mid: string}[]; force: true; uuid: string}) {
    return this.send(ENDPOINTS.CALL.END_CALL, {
      ...COMMON,
      path: {callId: record.callId},
      body: jsonBody(record),
      success: bodyAsResult<CallReply<Negotiation>>,
    })
  }

  feedbackCall({toUserId, data}: CallRecord<CallFeedback>) {
    return this.send(ENDPOINTS.CALL.FEEDBACK, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: bodyAsResult<Done>,
    })
  }

  private resourceId() {
    const configs = this.config.getConfigs()
    if (!configs) throw new Error('A call needs the app to be configured.')
    return resourceOf(configs)
  }
}

export const callsOperations = {
  requestCall: operation(CallFactory, 'requestCall'),
  updateNoticeCall: operation(CallFactory, 'updateNoticeCall'),
  activateDeactiveAudioCall: operation(CallFactory, 'activateDeactivateAudioCall'),
  newCallSession: operation(CallFactory, 'newCallSession'),
  endCall: operation(CallFactory, 'endCall'),
  addTrack: operation(CallFactory, 'addTrack'),
  acceptCall: operation(CallFactory, 'acceptCall'),
  renegotiateCall: operation(CallFactory, 'renegotiate'),
  feedbackCall: operation(CallFactory, 'feedbackCall'),
}
