// A phone with a microphone whose connection is never established, so a call never gets past its start.
export const mediaDevices = {
  enumerateDevices: async () => [{kind: 'audioinput'}],
  async getUserMedia() {
    const tracks = [{id: 'microphone', enabled: true, stop() {}}]
    return {getTracks: () => tracks, getAudioTracks: () => tracks, release() {}}
  },
}

export class RTCPeerConnection {
  transceivers = []
  addTransceiver = () => this.transceivers[this.transceivers.push({mid: null}) - 1]
  getTransceivers = () => this.transceivers
  createOffer = () => new Promise(() => {})
  addEventListener() {}
  close() {}
}
