import InCallManager from 'react-native-incall-manager'
import type {Tone} from './inCallAudio'

const NO_VIBRATION = 0
const UNTIL_STOPPED = -1

export const ringtone = {
  start: (tone: Tone) => InCallManager.startRingtone(tone, NO_VIBRATION, 'default', UNTIL_STOPPED),
  stop: () => InCallManager.stopRingtone(),
}
