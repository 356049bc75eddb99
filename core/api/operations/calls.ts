import {jsonBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, bodyAsResult, plainRejection, type Reply} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {resourceOf} from '#/core/config/clientConfiguration'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {CallRequest, ECallEndType, ECallType, EHiddenNotice} from '#/core/model/call'
import {copyFields, section, type WireKeys} from '#/core/model/record'
import type {Id} from '#/core/store/collections'

/** Something about the calls with one member. */
interface CallRecord<Data> {
  toUserId: Id
  data: Data
}

interface CallFeedback {
  feeling: 'happy' | 'average'
  /** What the member was not satisfied with. */
  experience?: string
  call_id: Id
  /** "02:05", "01:02:05" */
  call_time: string
}

/** In the format of the browser's media connection. */
interface SessionDescription {
  type: 'offer' | 'answer'
  sdp: string
}

/** The member's own sound, sent to the service, or the partner's sound, received from it. */
export type CallTrack =
  {location: 'local'; mid: string; trackName: string} | {location: 'remote'; sessionId: string; trackName: string}

/** A media connection of this device. If there is none, the service may give a reason. */
export interface CallSession {
  sessionId?: string
  callId?: Id
  sessionDescription?: SessionDescription
  /** A member is in another call: the partner, or with `is_me` the signed-in one. */
  busy?: boolean
  is_me?: boolean
  is_blocking?: boolean
}

interface Negotiation {
  sessionDescription?: SessionDescription
  /** The description is an offer that must be answered. */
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

const FLAGS: WireKeys<CallSession & Negotiation> = {
  flags: {
    busy: 'busy',
    is_me: 'is_me',
    is_blocking: 'is_blocking',
    requiresImmediateRenegotiation: 'requiresImmediateRenegotiation',
  },
}

function withFlags<Data extends object>(reply: Reply<CallReply<Data>>) {
  const body = bodyAsResult(reply)
  const data = section(body?.data)
  return data ? {...body, data: copyFields({...data}, data, FLAGS) as Data} : body
}

interface Done {
  success?: boolean
}

const COMMON = {signed: true, noStore: true, failure: plainRejection} as const

/**
 * The calls between two members: the permission to call, and the negotiation with the service that transmits the sound.
 */
export class CallFactory extends RequestFactory {
  requestCall({toUserId, data}: CallRecord<CallRequest>) {
    return this.send(ENDPOINTS.CALL.VERIFY_REQUEST, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: acknowledgement<Done>,
    })
  }

  updateNoticeCall({toUserId, data}: CallRecord<{type: EHiddenNotice}>) {
    return this.send(ENDPOINTS.CALL.HIDDEN_NOTICE, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: acknowledgement<Done>,
    })
  }

  activateDeactivateAudioCall({toUserId, data}: CallRecord<{block: 0 | 1}>) {
    return this.send(ENDPOINTS.CALL.ACTIVATE_DEACTIVATE_AUDIO_CALL, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: acknowledgement<Done>,
    })
  }

  /** Opens this device's media connection. `toId` starts a call; a member who is being called leaves it out. */
  newCallSession(record: {toId?: Id; kind: ECallType; uuid?: string; sessionDescription: SessionDescription}) {
    return this.send(ENDPOINTS.CALL.NEW_SESSION, {
      ...COMMON,
      body: jsonBody({...record, resourceId: this.resourceId()}),
      success: withFlags<CallSession>,
    })
  }

  addTrack(record: Connection & {tracks: CallTrack[]}) {
    return this.send(ENDPOINTS.CALL.ADD_TRACK, {
      ...COMMON,
      path: {callId: record.callId},
      body: jsonBody({...record, resourceId: this.resourceId()}),
      success: withFlags<Negotiation & {tracks: {mid: string; trackName: string}[]}>,
    })
  }

  /** `identify` is the id of the device that accepts the call. An empty reply means a refusal. */
  acceptCall({callId, identify}: {callId: Id; identify: string}) {
    return this.send(ENDPOINTS.CALL.ACCEPT_CALL, {
      ...COMMON,
      path: {callId},
      body: jsonBody({identify, resourceId: this.resourceId()}),
      success: ({data}: Reply) => data,
    })
  }

  /** Answers an offer from the service. */
  renegotiate(record: Connection) {
    return this.send(ENDPOINTS.CALL.RENEGOTIATE, {
      ...COMMON,
      path: {callId: record.callId},
      body: jsonBody(record),
      success: bodyAsResult<object>,
    })
  }

  /** Closes the given tracks. `uuid` is the caller's id for the call, or empty if it never got one. */
  endCall(record: Connection & {action: ECallEndType; tracks: {mid: string}[]; force: true; uuid: string}) {
    return this.send(ENDPOINTS.CALL.END_CALL, {
      ...COMMON,
      path: {callId: record.callId},
      body: jsonBody(record),
      success: withFlags<Negotiation>,
    })
  }

  feedbackCall({toUserId, data}: CallRecord<CallFeedback>) {
    return this.send(ENDPOINTS.CALL.FEEDBACK, {
      ...COMMON,
      path: {toUserId},
      body: jsonBody(data),
      success: acknowledgement<Done>,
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
