import {type AudioStatus, setAudioModeAsync, useAudioPlayer} from 'expo-audio'
import {useEffect, useEffectEvent} from 'react'
import type {PlayerProps} from './Player'
import {soundSession} from './soundSession'

const PROGRESS_MS = 250

export function Player({src, paused, seek, onProgress, onEnd, onError}: PlayerProps) {
  const player = useAudioPlayer(src, {updateInterval: PROGRESS_MS, keepAudioSessionActive: true})
  const fail = useEffectEvent(() => onError())
  const report = useEffectEvent(({error, didJustFinish, playing, currentTime, duration}: AudioStatus) => {
    if (error) onError()
    else if (didJustFinish) onEnd()
    // After a phone call the package resumes the sound that it interrupted, even if the member has paused it since.
    else if (playing && paused) player.pause()
    else if (playing) onProgress({currentTime, playableDuration: duration})
  })

  useEffect(() => {
    const subscription = player.addListener('playbackStatusUpdate', report)
    return () => subscription.remove()
  }, [player])

  useEffect(() => {
    if (paused) {
      player.pause()
      return
    }
    let isWanted = true
    const endUse = soundSession.use()
    // By default the package pauses when the member leaves the app, and resumes by itself when they return.
    setAudioModeAsync({playsInSilentMode: true, interruptionMode: 'doNotMix', shouldPlayInBackground: true})
      .then(() => isWanted && player.play())
      .catch(fail)
    return () => {
      isWanted = false
      endUse()
    }
  }, [player, paused])

  useEffect(() => {
    if (seek) player.seekTo(seek.seconds).catch(fail)
  }, [player, seek])

  return null
}
