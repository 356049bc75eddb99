import {randomUUID} from 'node:crypto'
import {lookup} from 'node:dns/promises'
import {setTimeout as pause} from 'node:timers/promises'
import type {MediaStreamTrack, RTCPeerConnection, RTCRtpSender} from 'werift'
import {misuse} from '../http/reply'

/** The number of the last messages of a handshake, and how long each message waits for its answer. */
const LAST_FLIGHT = 6
const FLIGHT_TIME = 600

/** In the form that a browser's `RTCPeerConnection` uses. */
export interface Description {
  type: string
  sdp: string
}

/** The sound that one device sends, passed on to any number of others. */
export class Sound {
  private readonly listeners = new Set<RTCRtpSender>()
  /** Listeners that haven't received a packet of this sound yet. */
  private readonly fresh = new Set<RTCRtpSender>()

  constructor(track: MediaStreamTrack) {
    track.onReceiveRtp.subscribe(packet => {
      for (const listener of this.listeners) {
        // The packet numbers must continue those of the sound that the listener received before.
        if (this.fresh.delete(listener)) listener.replaceRTP(packet.header)
        // Each listener gets a copy, since its connection changes the packet.
        listener.sendRtp(packet.serialize())
      }
    })
  }

  addListener(listener: RTCRtpSender) {
    this.listeners.add(listener)
    this.fresh.add(listener)
  }

  /** From now on this sound is heard wherever the other one was. */
  takeOver(other: Sound) {
    for (const listener of other.listeners) this.addListener(listener)
    other.listeners.clear()
  }
}

/** The media connection of one device: it sends its sounds here and hears those of others. */
export class MediaConnection {
  readonly id = randomUUID()
  /** When the device last showed that it is there, which it does every few seconds. */
  lastSign = Date.now()
  private readonly sounds = new Map<string, Sound>()
  private readonly peer: Promise<RTCPeerConnection>
  private turn: Promise<unknown> = Promise.resolve()
  private closing?: Promise<void>
  private handshakeAt = 0

  /** `host` is the name or address by which devices reach this machine. */
  constructor(host: string) {
    this.peer = this.open(host)
  }

  private async open(host: string) {
    // Loading this takes half a second, so it is loaded for the first call only.
    const [{RTCPeerConnection, useOPUS: opus}, {address}] = await Promise.all([import('werift'), lookup(host, 4)])
    const peer = new RTCPeerConnection({
      codecs: {audio: [opus()]},
      bundlePolicy: 'max-bundle',
      // Devices find the service, not the other way round: it asks no other server and listens on this address alone.
      iceLite: true,
      iceUseIpv4: false,
      iceUseIpv6: false,
      iceAdditionalHostAddresses: [address],
      iceInterfaceAddresses: {udp4: address},
      iceFilterStunResponse: () => {
        this.lastSign = Date.now()
        return true
      },
    })
    peer.connectionStateChange.subscribe(() => {
      this.handshakeAt = Date.now()
    })
    return peer
  }

  /** Runs one negotiation after the other. */
  private inTurn<Result>(step: (peer: RTCPeerConnection) => Promise<Result>) {
    const result = this.turn.then(async () => step(await this.peer))
    this.turn = result.catch(() => {})
    return result
  }

  private async take(peer: RTCPeerConnection, {type, sdp}: Description, expected: 'offer' | 'answer') {
    if (type !== expected || !sdp.includes('m=audio')) {
      throw misuse(`no ${expected} of sound: ${type} ${sdp.slice(0, 80)}`)
    }
    // The service needs none of the device's own addresses, and looking up their names would go out to the network.
    await peer.setRemoteDescription({type: expected, sdp: sdp.replace(/^a=candidate:.*\r?\n/gm, '')})
    // The device begins the handshake: the service would go on trying long after a device is gone.
    for (const transport of peer.dtlsTransports) transport.role = 'server'
  }

  private async reply(peer: RTCPeerConnection, own: 'createOffer' | 'createAnswer'): Promise<Description> {
    await peer.setLocalDescription(await peer[own]())
    const {type, sdp} = peer.localDescription!
    return {type, sdp}
  }

  answer(offer: Description) {
    return this.inTurn(async peer => {
      await this.take(peer, offer, 'offer')
      return this.reply(peer, 'createAnswer')
    })
  }

  /** Receives the device's sounds. `tracks` gives each media id of the offer the name by which others ask for it. */
  publish(offer: Description, tracks: {mid: string; trackName: string}[]) {
    return this.inTurn(async peer => {
      await this.take(peer, offer, 'offer')
      for (const {mid, trackName} of tracks) {
        const place = peer.getTransceivers().find(transceiver => transceiver.mid === mid)
        if (!place) throw misuse(`no media "${mid}" in the offer`)
        if (!this.sounds.has(trackName)) this.sounds.set(trackName, new Sound(place.receiver.track))
      }
      return this.reply(peer, 'createAnswer')
    })
  }

  get published() {
    return [...this.sounds.keys()]
  }

  sound(name: string) {
    return this.sounds.get(name)
  }

  /** All listeners of the other device hear this one instead. */
  speakFor(other: MediaConnection) {
    const [own] = this.sounds.values()
    for (const sound of other.sounds.values()) own?.takeOver(sound)
  }

  /**
   * Sends sounds to the device, in the places that its offer has for them. If these are too few, the service ignores
   * the offer and makes one of its own, which the device answers through `settle`.
   */
  listen(offer: Description, sounds: Sound[]) {
    return this.inTurn(async peer => {
      const taken = peer.getTransceivers().filter(({direction}) => direction === 'sendonly').length
      const hasRoom = (offer.sdp.match(/^a=recvonly/gm) ?? []).length - taken >= sounds.length
      if (hasRoom) await this.take(peer, offer, 'offer')
      const offered = peer
        .getTransceivers()
        .filter(({direction, offerDirection}) => direction === 'recvonly' && offerDirection === 'sendonly')
      const places = sounds.map((sound, index) => {
        const place = (hasRoom && offered[index]) || peer.addTransceiver('audio')
        place.setDirection('sendonly')
        sound.addListener(place.sender)
        return place
      })
      const sessionDescription = await this.reply(peer, hasRoom ? 'createAnswer' : 'createOffer')
      return {sessionDescription, mids: places.map(({mid}) => mid ?? '')}
    })
  }

  /** The device's answer to an offer of the service. */
  settle(answer: Description) {
    return this.inTurn(async peer => {
      if (peer.signalingState !== 'have-local-offer') {
        throw misuse('no offer waits for an answer', 409)
      }
      await this.take(peer, answer, 'answer')
    })
  }

  close() {
    this.closing ??= this.inTurn(async peer => {
      const rest = this.handshakeAt + FLIGHT_TIME - Date.now()
      // Otherwise an interrupted handshake would be repeated for half a minute. The wait that has already begun can't
      // be cancelled, so `close` waits for its end.
      for (const {dtls} of peer.dtlsTransports) if (dtls) dtls.dtls.flight = LAST_FLIGHT
      await peer.close()
      if (rest > 0) await pause(rest)
    })
    return this.closing
  }
}
