import {DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform} from 'react-native'
import InCallManager from 'react-native-incall-manager'
import type {InCallAudio} from './inCallAudio'
import {ringtone} from './ringtone'

const ios = Platform.OS === 'ios'

/** An iPhone's module sends events only after a listener has registered with it. Android's has no such registration. */
const emitter = ios ? new NativeEventEmitter(NativeModules.InCallManager) : DeviceEventEmitter

export const inCallAudio: InCallAudio = {
  start: options => InCallManager.start(options),
  stop: options => InCallManager.stop(options),
  startRingtone: ringtone.start,
  stopRingtone: ringtone.stop,
  stopRingback: () => InCallManager.stopRingback(),
  setSpeakerphoneOn(on) {
    // On an iPhone this would give the sound back to the earbuds as soon as the loudspeaker has been forced.
    if (!ios) InCallManager.setSpeakerphoneOn(on)
  },
  // To this package "off" means the phone's own earpiece. Any value but a boolean lets earbuds and headsets go first.
  setForceSpeakerphoneOn: on => InCallManager.setForceSpeakerphoneOn(on || (null as never)),
  onProximity(hear) {
    const subscription = emitter.addListener('Proximity', hear)
    return () => subscription.remove()
  },
}
