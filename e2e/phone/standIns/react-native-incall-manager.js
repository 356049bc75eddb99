export default {
  start() {},
  stop() {},
  startRingtone() {},
  stopRingtone() {},
  stopRingback() {},
  setSpeakerphoneOn() {},
  setForceSpeakerphoneOn() {},
}
