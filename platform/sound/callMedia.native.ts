import * as WebRTC from 'react-native-webrtc'
import type {CallMedia} from './callMedia'
import {soundSession} from './soundSession'

// The package follows the standard, but has types of its own, which lack what phones don't have.
const asStandard = <Standard>(value: unknown) => value as Standard

const released = new WeakSet<MediaStream>()
const endsOfUse = new WeakMap<MediaStream, () => void>()

export const callMedia: CallMedia = {
  enumerateDevices: async () => asStandard(await WebRTC.mediaDevices.enumerateDevices()),
  async getUserMedia(constraints) {
    const stream = asStandard<MediaStream>(await WebRTC.mediaDevices.getUserMedia(constraints))
    endsOfUse.set(stream, soundSession.use({isCall: true}))
    return stream
  },
  createPeerConnection: configuration => asStandard(new WebRTC.RTCPeerConnection(configuration)),
  newStream: tracks => asStandard(new WebRTC.MediaStream(tracks as unknown as WebRTC.MediaStreamTrack[])),
  release(stream) {
    if (released.has(stream)) return
    released.add(stream)
    endsOfUse.get(stream)?.()
    // A stopped track is only silent: the phone keeps the microphone open until it is released.
    for (const track of stream.getTracks()) track.stop()
    ;(stream as unknown as WebRTC.MediaStream).release()
  },
}
