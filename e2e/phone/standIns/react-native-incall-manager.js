import {DeviceEventEmitter, NativeModules, Platform} from 'react-native'
import {soundSession} from '../soundSession'

const ios = Platform.OS === 'ios'
let isStarted = false
let isRinging = false
let listeners = 0

// The package's own code runs on this native part.
NativeModules.InCallManager = {
  start() {
    isStarted = true
    soundSession.begin()
  },
  stop() {
    if (ios && isStarted) soundSession.end()
    isStarted = false
  },
  startRingtone() {
    isRinging = true
  },
  stopRingtone() {
    if (ios && isRinging) soundSession.end()
    isRinging = false
  },
  getAudioUriJS: async (kind, name) => `file:///Library/Ringtones/${kind}${name}.m4r`,
  stopRingback() {},
  setSpeakerphoneOn() {},
  setForceSpeakerphoneOn() {},
  // An iPhone's module sends events only while a listener is registered. Android's has no such methods.
  ...(ios && {
    addListener: () => ++listeners,
    removeListeners(count) {
      listeners -= count
    },
  }),
  /** The member holds the phone to the ear, or takes it away. */
  senses: isNear => (!ios || listeners) && DeviceEventEmitter.emit('Proximity', {isNear}),
}
module.exports = jest.requireActual('react-native-incall-manager')
