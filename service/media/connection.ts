import {randomUUID} from 'node:crypto'
import {lookup} from 'node:dns/promises'
import {setTimeout as pause} from 'node:timers/promises'
import type {MediaStreamTrack, RTCPeerConnection, RTCRtpSender} from 'werift'
import {misuse} from '../http/reply'

/** The number of the last messages of a handshake, and how long each message waits for its answer. */
const LAST_FLIGHT = 6
const FLIGHT_TIME = 600

/** As the browsers' own media connection writes it. */
export interface Description {
  type: string
  sdp: string
}

/** What one device sends, for as many others as listen. */
export class Sound {
  private readonly listeners = new Set<RTCRtpSender>()
  /** Those that have heard nothing of it yet. */
  private readonly fresh = new Set<RTCRtpSender>()

  constructor(track: MediaStreamTrack) {
    track.onReceiveRtp.subscribe(packet => {
      for (const listener of this.listeners) {
        // The packets' numbers go on from those of the sound that was heard there before.
        if (this.fresh.delete(listener)) listener.replaceRTP(packet.header)
        // Written out, since every listener's connection changes the packet in its own way.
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
    // Half a second's work, which only a call is worth.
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

  /** One negotiation after the other. */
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

  /** Takes in what the device sends: by the media ids of its offer, the names under which others may hear it. */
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

  /** Whoever hears that other device hears this one instead. */
  speakFor(other: MediaConnection) {
    const [own] = this.sounds.values()
    for (const sound of other.sounds.values()) own?.takeOver(sound)
  }

  /**
   * Lets the device hear sounds, in the places that its offer keeps free for them. An offer with too few of those is
   * passed over for one of the service's own, which waits for `settle`.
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
      // A handshake that was cut short would be tried again for half a minute. The wait that has begun nothing can end.
      for (const {dtls} of peer.dtlsTransports) if (dtls) dtls.dtls.flight = LAST_FLIGHT
      await peer.close()
      if (rest > 0) await pause(rest)
    })
    return this.closing
  }
}
