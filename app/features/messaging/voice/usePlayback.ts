import {useEffect, useState} from 'react'
import {useDispatch, useSyncedRef, useUnmountEffect} from '#/app/hooks/appHooks'
import {messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {displayError} from '#/core/store/actions/notices'
import type {PlayerProps, Progress} from '#/platform/sound/Player'
import {useVoiceTurns} from './VoiceTurns'

/**
 * Plays a voice message while it is the selected one. `playVoiceUuid` distinguishes it from a quote of the same
 * message.
 */
export function usePlayback(threadId: number, voiceUuid: string, playVoiceUuid: string) {
  const dispatch = useDispatch()
  const {playingVoiceUuid, setPlayingVoiceUuid} = useVoiceTurns()
  const [src, setSrc] = useState('')
  const [progress, setProgress] = useState<Progress>()
  const [seek, setSeek] = useState<{seconds: number}>()
  const [isReachEnd, setReachEnd] = useState(false)
  const isPlaying = playingVoiceUuid === playVoiceUuid

  function stop() {
    if (isPlaying) setPlayingVoiceUuid('')
    setSrc('')
    setProgress(undefined)
    setSeek(undefined)
  }

  function fail(reason: string) {
    stop()
    dispatch(displayError(reason))
  }

  // A row that was removed from the list must not start playing when it is mounted again.
  useUnmountEffect(stop)

  const failing = useSyncedRef(fail)
  const needsAddress = isPlaying && !src
  useEffect(() => {
    if (!needsAddress) return
    // Ignores an address that arrives after another message was selected.
    let isWanted = true
    setReachEnd(false)
    VelunoraClient.getInstance()
      .getVoiceMessage(String(threadId), voiceUuid)
      .catch(() => undefined)
      .then(address => {
        if (!isWanted) return
        if (typeof address === 'string') setSrc(address)
        else failing.current(messageOf(address))
      })
    return () => {
      isWanted = false
    }
  }, [needsAddress, threadId, voiceUuid, failing])

  const player: PlayerProps = {
    src,
    seek,
    paused: !isPlaying,
    onProgress: now => now.currentTime > 0 && setProgress(now),
    onError: () => fail('error_try_again'),
    onEnd() {
      stop()
      setReachEnd(true)
    },
  }

  const {currentTime = 0, playableDuration = 0} = progress ?? {}
  return {
    player: src ? player : undefined,
    isPlaying,
    isLoading: isPlaying && !progress,
    /** In seconds; undefined before the sound has started and after its end. */
    position: progress?.currentTime,
    /** From 0 to 1. */
    share: isReachEnd ? 1 : playableDuration && Math.min(1, currentTime / playableDuration),
    toggle: () => setPlayingVoiceUuid(isPlaying ? '' : playVoiceUuid),
    seekTo(share: number) {
      setSeek({seconds: share * playableDuration})
      setProgress({currentTime: share * playableDuration, playableDuration})
    },
  }
}
