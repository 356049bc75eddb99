import {client as realTimeClient, xml} from '@xmpp/client'
import {MediaStreamTrack, useOPUS as opus, RTCPeerConnection, RtpHeader, RtpPacket} from 'werift'
import type {CallTrack} from '#/core/api/operations/calls'
import {type ClientConfigs, ClientConfiguration, resourceOf} from '#/core/config/clientConfiguration'
import {type ECallEndType, ECallType} from '#/core/model/call'
import {until} from '#/core/testing/until'
import type {testService} from './testService'

type Given = ReturnType<typeof testService>

/** A sound track, as the service describes it to the partner. */
interface Track {
  sessionId: string
  trackId: string
}

/** A real-time event of a call. */
interface Step {
  action: string
  id: number
  uuid: string
  by: number
  identify?: string
  objects?: Track[]
}

const PACKET_EVERY = 20

/** A media connection that doesn't leave this machine. */
function localPeer() {
  const peer = new RTCPeerConnection({
    codecs: {audio: [opus()]},
    bundlePolicy: 'max-bundle',
    iceUseIpv4: false,
    iceUseIpv6: false,
    iceAdditionalHostAddresses: ['127.0.0.1'],
    iceInterfaceAddresses: {udp4: '127.0.0.1'},
  })
  const microphone = new MediaStreamTrack({kind: 'audio'})
  const sending = peer.addTransceiver(microphone, {direction: 'sendonly'})
  // By default the library asks a public server for the machine's address.
  for (const {connection} of peer.iceTransports) delete connection.stunServer
  return {peer, microphone, sending}
}

/**
 * A member's phone in a call: its real-time connection, its media connection, and the facade's operations in the order
 * in which the app uses them. Only one phone can use the facade at a time.
 */
export async function callingPhone(given: Given, handle: string, uniqueId: string) {
  const configs: ClientConfigs = {...ClientConfiguration.getInstance().getConfigs()!, deviceOS: 'ios', uniqueId}
  const {peer, microphone, sending} = localPeer()
  const session = {sessionId: '', callId: 0}
  const steps: Step[] = []
  const notices: Record<string, unknown>[] = []

  async function facade() {
    await given.signIn(handle)
    ClientConfiguration.getInstance().setConfigs(configs)
    return given.client
  }

  const {id, puk} = await given.signIn(handle)
  const {xmppDomain: domain, xmppPort} = given.service.environment().Configs
  const line = realTimeClient({
    service: `ws://${domain}:${xmppPort}/xmpp-websocket`,
    domain,
    username: String(id),
    password: `${puk},${await given.storage.getItem('token')}`,
    resource: resourceOf(configs),
  })
  line.reconnect.stop()
  line.on('error', () => {})
  line.on('stanza', stanza => {
    const {type, call, options} = JSON.parse(stanza.getChildText('body') ?? '{}')
    if (type === 'call' && call) steps.push(call)
    else if (type === 'call') notices.push(options)
  })
  await line.start()
  await line.send(xml('presence'))

  async function offer() {
    await peer.setLocalDescription(await peer.createOffer())
    const {type, sdp} = peer.localDescription!
    return {type: type as 'offer', sdp}
  }

  return {
    id,
    steps,
    notices,
    session,
    facade,
    step: (action: string) => until(() => steps.find(step => step.action === action)),

    /** Opens the media connection. `toId` starts a call; without it, the phone joins the one that is ringing. */
    async connect(call: {toId?: number; uuid?: string}) {
      const client = await facade()
      const sessionDescription = await offer()
      const {data} = (await client.newCallSession({...call, kind: ECallType.Voice, sessionDescription}))!
      Object.assign(session, {sessionId: data!.sessionId, callId: data!.callId})
      await peer.setRemoteDescription(data!.sessionDescription!)
      await until(() => peer.connectionState === 'connected')
    },

    async publish(trackName: string) {
      const sessionDescription = await offer()
      const tracks: CallTrack[] = [{location: 'local', mid: sending.mid!, trackName}]
      const {data} = (await (await facade()).addTrack({...session, sessionDescription, tracks}))!
      await peer.setRemoteDescription(data!.sessionDescription!)
    },

    /** Returns a list to which every packet that arrives is added. */
    async listenTo(objects: Track[]) {
      const heard: string[] = []
      peer.onTrack.subscribe(track => {
        track.onReceiveRtp.subscribe(({payload}) => heard.push(payload.toString()))
      })
      peer.addTransceiver('audio', {direction: 'recvonly'})
      const tracks = objects.map(
        ({sessionId, trackId}) => ({location: 'remote', sessionId, trackName: trackId}) as const,
      )
      const client = await facade()
      const {data} = (await client.addTrack({...session, sessionDescription: await offer(), tracks}))!
      await peer.setRemoteDescription(data!.sessionDescription!)
      if (data!.requiresImmediateRenegotiation) {
        await peer.setLocalDescription(await peer.createAnswer())
        const {sdp} = peer.localDescription!
        await client.renegotiateCall({...session, sessionDescription: {type: 'answer', sdp}})
      }
      return heard
    },

    /** Sends a sound repeatedly until the phone is put away. */
    say(sound: string) {
      let count = 0
      const timer = setInterval(() => {
        count += 1
        const header = new RtpHeader({payloadType: 96, sequenceNumber: count, timestamp: count * 960})
        microphone.writeRtp(new RtpPacket(header, Buffer.from(sound)))
      }, PACKET_EVERY)
      peer.connectionStateChange.subscribe(state => state === 'closed' && clearInterval(timer))
    },

    async end(action: ECallEndType) {
      const sessionDescription = await offer()
      const tracks = [{mid: sending.mid!}]
      await (await facade()).endCall({...session, sessionDescription, tracks, action, force: true, uuid: ''})
    },

    async putAway() {
      await Promise.all([peer.close(), line.status === 'online' && line.stop()])
    },
  }
}
