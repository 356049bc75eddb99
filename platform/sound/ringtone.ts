/*
 * Rings through the in-call package and holds the shared sound session meanwhile; a repeated start
 * ends the earlier use, so one stop suffices.
 */
import InCallManager from 'react-native-incall-manager'
import type {Tone} from './inCallAudio'
import {soundSession} from './soundSession'

const NO_VIBRATION = 0
const UNTIL_STOPPED = -1

let endUse = () => {}

export const ringtone = {
  start(tone: Tone) {
    endUse()
    endUse = soundSession.use()
    InCallManager.startRingtone(tone, NO_VIBRATION, 'default', UNTIL_STOPPED)
  },
  stop() {
    endUse()
    InCallManager.stopRingtone()
  },
}
