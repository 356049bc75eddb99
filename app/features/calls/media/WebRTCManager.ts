import type {CallTrack} from '#/core/api/operations/calls'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {type ECallEndType, ECallType} from '#/core/model/call'
import type {Id} from '#/core/store/collections'
import {settings} from '#/platform/settings'
import {callMedia} from '#/platform/sound/callMedia'

/** One published track: `trackId` is its name in that session. */
export interface CallTrackRef {
  sessionId: string
  trackId: string
}

interface SessionRequest {
  /** The member to call. Only the caller sets it. */
  toId?: Id
  uuid?: string
  /** `isMe`: the signed-in member is in another call, not the partner. */
  onBusy?: (isMe?: boolean) => void
}

interface SendRequest extends SessionRequest {
  localStream: MediaStream
  callId?: Id
  /** Called when the connection is lost: the partner may have left without an event reaching this device. */
  onLost?: () => void
}

/** In milliseconds. */
const TIME_LIMIT = 5000
const SENDING_POLL = 100
/** After an interruption of this length the connection counts as lost, even if it never reports a failure. */
const RECOVERY_TIME = 12_000

const iceServers = [{urls: `stun:${settings.stunHost}:3478`}]
const client = () => VelunoraClient.getInstance()
const ignore = () => {}

const idle = () => ({
  pc: null as RTCPeerConnection | null,
  sessionId: null as string | null,
  callId: null as Id | null,
  sendOnlyTransceivers: null as RTCRtpTransceiver[] | null,
  transceviers: null as RTCRtpTransceiver[] | null,
  isSending: false,
  localTrack: null as MediaStream | null,
  waitSendingTimeout: undefined as ReturnType<typeof setInterval> | undefined,
  uuid: '',
  /** How this device has ended the call. */
  ending: undefined as ECallEndType | undefined,
  closing: undefined as Promise<void> | undefined,
})
type CallState = ReturnType<typeof idle>

async function inTime<Result>(work: Promise<Result>, complaint: () => string) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error(complaint())), TIME_LIMIT)
  })
  return Promise.race([work, late]).finally(() => clearTimeout(timer))
}

async function describe(pc: RTCPeerConnection, type: 'offer' | 'answer') {
  const description = await (type === 'offer' ? pc.createOffer() : pc.createAnswer())
  await pc.setLocalDescription(description)
  return {type, sdp: description.sdp ?? ''}
}

async function apply(pc: RTCPeerConnection, description?: RTCSessionDescriptionInit) {
  if (!description) throw new Error('The service sent no session description')
  await pc.setRemoteDescription(description)
}

function watchLine(pc: RTCPeerConnection, onLost: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  pc.addEventListener('connectionstatechange', () => {
    clearTimeout(timer)
    if (pc.connectionState === 'failed') onLost()
    if (pc.connectionState === 'disconnected') timer = setTimeout(onLost, RECOVERY_TIME)
  })
}

function connectionOf({sessionId, callId}: CallState) {
  if (!sessionId || !callId) throw new Error('Call ID is required')
  return {sessionId, callId}
}

const endOf = (call: CallState, action: ECallEndType) =>
  ({...connectionOf(call), action, force: true, uuid: call.uuid}) as const

const midsOf = (transceivers: RTCRtpTransceiver[]) => transceivers.map(({mid}) => ({mid: mid ?? ''}))

async function answerOffer(call: CallState, pc: RTCPeerConnection) {
  await client().renegotiateCall({...connectionOf(call), sessionDescription: await describe(pc, 'answer')})
}

/**
 * The sound of the one call that a device can be in. Each side opens a session at the service, publishes its microphone
 * there and subscribes to the partner's. Every operation keeps using the state that it started with, so that a late
 * reply never affects the next call.
 */
export class WebRTCManager {
  private call = idle()

  getSessionId = () => this.call.sessionId
  getIsSending = () => this.call.isSending
  getUUID = () => this.call.uuid
  getCallId = () => this.call.callId

  getRTC() {
    this.call.pc ??= callMedia.createPeerConnection({iceServers, bundlePolicy: 'max-bundle'})
    return this.call.pc
  }

  waitForIceConnection(pc: RTCPeerConnection) {
    const connected = new Promise<void>(resolve => {
      const look = () => ['connected', 'completed'].includes(pc.iceConnectionState) && resolve()
      pc.addEventListener('iceconnectionstatechange', look)
      look()
    })
    return inTime(connected, () => 'ICE connection timeout')
  }

  async createSession({toId, uuid, onBusy}: SessionRequest = {}) {
    const {call} = this
    const {pc} = call
    if (!pc) return ''
    if (!pc.getTransceivers().length) throw new Error('No transceivers added to the pc')
    if (uuid) call.uuid = uuid
    const sessionDescription = await describe(pc, 'offer')
    const tracks = midsOf(pc.getTransceivers())
    const reply = await client().newCallSession({toId, kind: ECallType.Voice, uuid, sessionDescription})
    const session = reply?.data
    if (!session) throw new Error('Fail to create session')
    if (session.is_blocking) throw new Error('User is blocking')
    if (session.busy) {
      onBusy?.(session.is_me)
      throw new Error('User is busy')
    }
    call.sessionId = session.sessionId ?? null
    call.callId = session.callId ?? call.callId
    if (call.ending) {
      await client().endCall({...endOf(call, call.ending), sessionDescription, tracks})
      throw new Error('The call ended before it began')
    }
    await apply(pc, session.sessionDescription)
    await this.waitForIceConnection(pc)
    return call.sessionId ?? ''
  }

  /** Publishes the stream. The called member passes the `callId` with which the call was announced. */
  async send({localStream, callId, onLost = ignore, ...request}: SendRequest) {
    const {call} = this
    call.isSending = true
    const pc = this.getRTC()
    watchLine(pc, onLost)
    const sent = localStream.getTracks().map(track => ({track, by: pc.addTransceiver(track, {direction: 'sendonly'})}))
    // Set before the requests, so that a hang-up during them reaches the service.
    call.sendOnlyTransceivers = sent.map(({by}) => by)
    call.localTrack = localStream
    if (!call.sessionId) await this.createSession(request)
    if (callId) call.callId = callId
    const connection = connectionOf(call)

    const sessionDescription = await describe(pc, 'offer')
    const tracks = sent.map(({track, by}): CallTrack => ({location: 'local', mid: by.mid ?? '', trackName: track.id}))
    const reply = await client().addTrack({...connection, sessionDescription, tracks})
    await apply(pc, reply?.data?.sessionDescription)

    call.isSending = false
    const {sessionId} = connection
    return {token: reply?.data?.tracks?.map(({trackName}): CallTrackRef => ({sessionId, trackId: trackName}))}
  }

  /** Never resolves if the call is cleaned meanwhile. */
  waitSending() {
    const {call} = this
    return new Promise<void>(resolve => {
      if (!call.isSending) return resolve()
      clearInterval(call.waitSendingTimeout)
      call.waitSendingTimeout = setInterval(() => {
        if (call.isSending) return
        clearInterval(call.waitSendingTimeout)
        resolve()
      }, SENDING_POLL)
    })
  }

  async receive({tracks: wanted}: {tracks: CallTrackRef[]}) {
    const {call} = this
    await this.waitSending()
    const pc = this.getRTC()
    call.transceviers = [pc.addTransceiver('audio', {direction: 'recvonly'})]
    if (!call.sessionId) await this.createSession()
    const sessionDescription = await describe(pc, 'offer')
    const tracks = wanted.map(
      ({sessionId, trackId}): CallTrack => ({location: 'remote', sessionId, trackName: trackId}),
    )

    const arrived = new Map<string | null, MediaStreamTrack>()
    let onArrival = ignore
    pc.addEventListener('track', ({transceiver, track}) => {
      arrived.set(transceiver.mid, track)
      onArrival()
    })

    async function subscribe() {
      const reply = (await client().addTrack({...connectionOf(call), sessionDescription, tracks}))?.data
      await apply(pc, reply?.sessionDescription)
      if (reply?.requiresImmediateRenegotiation && reply.sessionDescription?.type === 'offer') {
        await answerOffer(call, pc)
      }
      const mids = reply?.tracks.map(({mid}) => mid) ?? []
      await new Promise<void>(resolve => {
        onArrival = () => arrived.size > 0 && mids.every(mid => arrived.has(mid)) && resolve()
        onArrival()
      })
      return mids.flatMap(mid => arrived.get(mid) ?? [])
    }

    const received = await inTime(subscribe(), () => `only received ${arrived.size} of ${wanted.length} tracks`)
    return {mediaStream: callMedia.newStream(received)}
  }

  /**
   * Tells the service that this device leaves the call. Never rejects, and waits only a short time without a
   * connection. A session that is still being opened is closed once the service has answered.
   */
  async closeSession(action: ECallEndType) {
    const {call} = this
    const {pc} = call
    call.ending = action
    if (!pc || !call.sessionId) return
    await inTime(this.close(call, pc, action), () => 'The service did not confirm the end').catch(ignore)
    this.closeTrack(call)
    pc.close()
    call.sessionId = null
  }

  private async close(call: CallState, pc: RTCPeerConnection, action: ECallEndType) {
    const sides = [call.sendOnlyTransceivers, call.transceviers].filter(side => side !== null)
    if (!sides.length) return
    call.sendOnlyTransceivers = call.transceviers = null
    // One offer is used for both directions: if two are created at once, the connection may refuse the first.
    const request = {...endOf(call, action), sessionDescription: await describe(pc, 'offer')}

    async function closeSide(side: RTCRtpTransceiver[]) {
      const reply = (await client().endCall({...request, tracks: midsOf(side)}))?.data
      if (reply?.requiresImmediateRenegotiation) {
        await apply(pc, reply.sessionDescription)
        await answerOffer(call, pc)
      }
      for (const transceiver of side) transceiver.stop()
    }
    await Promise.all(sides.map(closeSide))
  }

  closeTrack(call = this.call) {
    if (call.localTrack) callMedia.release(call.localTrack)
    call.localTrack = null
  }

  /** Resets the state for the next call. */
  clean() {
    const {pc, waitSendingTimeout} = this.call
    this.call = idle()
    clearInterval(waitSendingTimeout)
    pc?.close()
  }

  /**
   * With an `action`, closes the session at the service. Then cleans up, unless another call has begun by then. A
   * second hang-up waits for the first, because cleaning up at once would interrupt its request to the service.
   */
  async hangUp(action?: ECallEndType) {
    const {call} = this
    if (action) call.closing ??= this.closeSession(action)
    if (call.closing) await call.closing
    if (call === this.call) this.clean()
  }
}

export const webRTCManager = new WebRTCManager()
