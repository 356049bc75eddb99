/*
 * Replaces WebRTC and the microphone with fakes that carry no sound, and scripts the service's
 * replies, so that the code of a call can run without a browser's media. `soundless` puts the
 * fakes on `globalThis` and `navigator`, and returns the lists to which each new connection and
 * microphone track is added, so a test can inspect or steer them. It must run before the code
 * under test opens a microphone or a connection.
 */
import type {Service} from '#/service'

export const SESSION = 'POST /api/v3/calls'
export const TRACKS = 'POST /api/v3/calls/{{callId}}/tracks'
export const ACCEPT = 'PUT /api/v3/calls/{{callId}}/accept'
export const RENEGOTIATE = 'PUT /api/v3/calls/{{callId}}/renegotiate'
export const END = 'PUT /api/v3/calls/{{callId}}/end'

export const CALL_ID = 7
export const PARTNER_TRACKS = [{sessionId: 'theirs', trackId: 'voice'}]
export const ANSWER = {type: 'answer', sdp: 'answer'}

export const replyOf = (data: object) => ({status: 200, body: {data}})
export const OPENED = replyOf({sessionId: 'own', callId: CALL_ID, sessionDescription: ANSWER})
export const PUBLISHED = replyOf({sessionDescription: ANSWER, tracks: [{mid: '1', trackName: 'voice'}]})
export const sentTo = (service: Service, endpoint: Parameters<Service['requestsTo']>[0]) =>
  service.requestsTo(endpoint).map(({body}) => JSON.parse(body))

class Track {
  id = 'microphone'
  enabled = true
  readyState = 'live'
  /**
   * Only the state changes, so a test can tell from `readyState` whether the microphone was
   * released.
   */
  stop() {
    this.readyState = 'ended'
  }
}

class Stream {
  constructor(private readonly tracks: Track[]) {}
  getTracks = () => this.tracks
  getAudioTracks = () => this.tracks
}

/**
 * Calls without a browser: connections without sound, and a service that accepts all of them. `network` sets what works
 * on a connection.
 */
export function soundless(service: Service) {
  const network = {connects: true, bringsTracks: true}
  const microphones: Track[] = []
  const connections: Connection[] = []

  class Connection extends EventTarget {
    iceConnectionState = 'new'
    connectionState: RTCPeerConnectionState = 'new'
    isClosed = false
    /** How many session descriptions of the service have been applied. */
    taken = 0
    private readonly transceivers: {mid: string; direction: string; stop(): void}[] = []

    constructor() {
      super()
      connections.push(this)
    }

    addTransceiver(_source: unknown, {direction}: {direction: string}) {
      // The `mid` is the position before the push, so the first transceiver gets '0' and the
      // second '1', which is the `mid` that `PUBLISHED` names.
      this.transceivers.push({mid: String(this.transceivers.length), direction, stop() {}})
      return this.transceivers.at(-1)
    }

    getTransceivers = () => this.transceivers
    /** As in a browser, the offer takes a moment, and never arrives once the connection is closed. */
    createOffer = () => new Promise(resolve => setTimeout(() => this.isClosed || resolve({sdp: 'own'})))
    createAnswer = this.createOffer
    async setLocalDescription() {}

    /**
     * A connection doesn't change its `connectionState` by itself. A test calls this to report,
     * for example, that it has failed.
     */
    becomes(state: RTCPeerConnectionState) {
      this.connectionState = state
      this.dispatchEvent(new Event('connectionstatechange'))
    }

    async setRemoteDescription() {
      this.taken += 1
      if (network.connects) this.iceConnectionState = 'connected'
      // The partner's voice comes only through a transceiver added as 'recvonly'. The event
      // carries the same object that `addTransceiver` returned, so the two can be compared by
      // identity.
      const transceiver = this.transceivers.find(({direction}) => direction === 'recvonly')
      if (transceiver && network.bringsTracks) {
        this.dispatchEvent(Object.assign(new Event('track'), {transceiver, track: new Track()}))
      }
    }

    close() {
      this.isClosed = true
    }
  }

  const mediaDevices = {
    enumerateDevices: async () => [{kind: 'audioinput'}],
    async getUserMedia() {
      const track = new Track()
      microphones.push(track)
      return new Stream([track])
    },
  }
  Object.assign(globalThis, {RTCPeerConnection: Connection, MediaStream: Stream})
  globalThis.navigator ??= {} as Navigator
  Object.assign(navigator, {mediaDevices})

  // These replies have status 200: `failAlways` is used here to fix a success as the answer.
  service.failAlways(SESSION, OPENED)
  service.failAlways(TRACKS, PUBLISHED)
  for (const endpoint of [ACCEPT, RENEGOTIATE, END] as const) service.failAlways(endpoint, replyOf({}))
  return {network, microphones, connections}
}
