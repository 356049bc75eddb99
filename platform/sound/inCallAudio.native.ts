import {DeviceEventEmitter} from 'react-native'
import InCallManager from 'react-native-incall-manager'
import type {InCallAudio} from './inCallAudio'

const NO_VIBRATION = 0
const UNTIL_STOPPED = -1

export const inCallAudio: InCallAudio = {
  start: options => InCallManager.start(options),
  stop: options => InCallManager.stop(options),
  startRingtone: tone => InCallManager.startRingtone(tone, NO_VIBRATION, 'default', UNTIL_STOPPED),
  stopRingtone: () => InCallManager.stopRingtone(),
  stopRingback: () => InCallManager.stopRingback(),
  setSpeakerphoneOn: on => InCallManager.setSpeakerphoneOn(on),
  // To this package "off" means the phone's own earpiece. Anything but a boolean gives earbuds and headsets their turn.
  setForceSpeakerphoneOn: on => InCallManager.setForceSpeakerphoneOn(on || (null as never)),
  onProximity(hear) {
    const subscription = DeviceEventEmitter.addListener('Proximity', hear)
    return () => subscription.remove()
  },
}
