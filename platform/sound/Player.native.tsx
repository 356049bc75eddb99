import {type AudioStatus, setAudioModeAsync, useAudioPlayer} from 'expo-audio'
import {useEffect, useEffectEvent} from 'react'
import type {PlayerProps} from './Player'

const PROGRESS_MS = 250

export function Player({src, paused, seek, onProgress, onEnd, onError}: PlayerProps) {
  const player = useAudioPlayer(src, {updateInterval: PROGRESS_MS})
  const fail = useEffectEvent(() => onError())
  const report = useEffectEvent(({error, didJustFinish, playing, currentTime, duration}: AudioStatus) => {
    if (error) onError()
    else if (didJustFinish) onEnd()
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
    setAudioModeAsync({playsInSilentMode: true, interruptionMode: 'doNotMix'})
      .then(() => isWanted && player.play())
      .catch(fail)
    return () => {
      isWanted = false
    }
  }, [player, paused])

  useEffect(() => {
    if (seek) player.seekTo(seek.seconds).catch(fail)
  }, [player, seek])

  return null
}
