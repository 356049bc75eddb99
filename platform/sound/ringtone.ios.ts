import {type AudioPlayer, createAudioPlayer, setAudioModeAsync} from 'expo-audio'
import InCallManager from 'react-native-incall-manager'
import type {Tone} from './inCallAudio'
import {soundSession} from './soundSession'

interface Ringing {
  player?: AudioPlayer
  endUse(): void
}

let ringing: Ringing | undefined

async function play(current: Ringing, tone: Tone) {
  const uri = await InCallManager.getAudioUri('ringtone', tone)
  if (!uri || current !== ringing) return
  // An iPhone that is switched to silent only vibrates.
  await setAudioModeAsync({playsInSilentMode: false, interruptionMode: 'doNotMix'})
  if (current !== ringing) return
  current.player = createAudioPlayer(uri, {keepAudioSessionActive: true})
  current.player.loop = true
  current.player.play()
}

/** If the package for calls played the ringtone, it would end the sound session that the call already uses. */
export const ringtone = {
  start(tone: Tone) {
    if (ringing) return
    ringing = {endUse: soundSession.use()}
    play(ringing, tone).catch(() => {}) // The phone vibrates all the same.
  },
  stop() {
    ringing?.player?.release()
    ringing?.endUse()
    ringing = undefined
  },
}
