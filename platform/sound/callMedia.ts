import {deviceState, note, simulate} from '../simulation'

/** WebRTC, in the types of its standard. Phones have what a voice call needs of them, and no more. */
export interface CallMedia {
  enumerateDevices(): Promise<{kind: string}[]>
  /** Opens the microphone. Rejects without permission. */
  getUserMedia(constraints: {audio: true; video: false}): Promise<MediaStream>
  createPeerConnection(configuration: Pick<RTCConfiguration, 'iceServers' | 'bundlePolicy'>): RTCPeerConnection
  /** Makes a stream of the partner's tracks. */
  newStream(tracks: MediaStreamTrack[]): MediaStream
  /** Ends every track permanently, which closes the microphone. Never fails, even when called twice. */
  release(stream: MediaStream): void
}

const failing = deviceState('callMedia.failing', false)
const ownStreams = new WeakSet<MediaStream>()
const microphones: MediaStream[] = []
const received: MediaStream[] = []

export const isOwnVoice = (stream: MediaStream) => ownStreams.has(stream)

export const callMedia: CallMedia = {
  enumerateDevices: () => navigator.mediaDevices.enumerateDevices(),
  async getUserMedia(constraints) {
    if (failing.get()) throw new Error('The microphone cannot be opened')
    const stream = await navigator.mediaDevices.getUserMedia(constraints)
    ownStreams.add(stream)
    note(microphones, stream)
    return stream
  },
  createPeerConnection: configuration => new RTCPeerConnection(configuration),
  newStream(tracks) {
    const stream = new MediaStream(tracks)
    note(received, stream)
    return stream
  },
  release(stream) {
    for (const track of stream.getTracks()) track.stop()
  },
}

export const controls = simulate('callMedia', {
  /** Every stream that the app has opened, and every one that it has made of a partner's tracks. */
  microphones,
  received,
  fails: failing.set,
})
