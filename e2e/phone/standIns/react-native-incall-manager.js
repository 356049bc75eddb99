import {DeviceEventEmitter, NativeModules, Platform} from 'react-native'
import {soundSession} from '../soundSession'

const ios = Platform.OS === 'ios'
let isStarted = false
let isRinging = false
let listeners = 0

// The package's own code runs on this native part.
const phone = {
  /** While this is true, the phone doesn't lock itself. */
  keepsScreenOn: false,
  setKeepScreenOn(isKept) {
    phone.keepsScreenOn = isKept
  },
  isInCall: () => isStarted,
  start() {
    isStarted = true
    soundSession.begin()
    phone.setKeepScreenOn(true)
  },
  stop(busytone) {
    // An iPhone stops after the tone. But the end of the call's sound cuts the tone off, and then nothing follows.
    if (!isStarted || (ios && busytone)) return
    if (ios) soundSession.end()
    isStarted = false
    phone.setKeepScreenOn(false)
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
NativeModules.InCallManager = phone
module.exports = jest.requireActual('react-native-incall-manager')
