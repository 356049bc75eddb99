import {useEffect, useEffectEvent, useRef} from 'react'

/** Both in seconds. */
export interface Progress {
  currentTime: number
  playableDuration: number
}

export interface PlayerProps {
  src: string
  paused: boolean
  /** Every new object moves the playback to its position, even if its value is the same as before. */
  seek?: {seconds: number}
  onProgress(progress: Progress): void
  onEnd(): void
  /** The sound can't be fetched or played. */
  onError(): void
}

/** A browser's own recordings may not say how long they are. */
function progressOf({currentTime, duration, buffered}: HTMLAudioElement): Progress {
  const fetched = buffered.length ? buffered.end(buffered.length - 1) : 0
  return {currentTime, playableDuration: Number.isFinite(duration) ? duration : fetched}
}

/** Plays a sound once, also on a phone that is switched to silent. Shows nothing; the sound ends when it is removed. */
export function Player({src, paused, seek, onProgress, onEnd, onError}: PlayerProps) {
  const audio = useRef<HTMLAudioElement>(null)
  const fail = useEffectEvent(onError)

  useEffect(() => {
    const element = audio.current
    if (paused || !src || !element) return
    // A pause that comes before the sound has begun aborts the start, and is no failure.
    element.play()?.catch(error => error.name === 'NotAllowedError' && fail())
    return () => element.pause()
  }, [src, paused])

  useEffect(() => {
    if (seek && audio.current) audio.current.currentTime = seek.seconds
  }, [seek])

  return (
    // biome-ignore lint/a11y/useMediaCaption: nobody has written down what a voice message says
    <audio
      ref={audio}
      src={src}
      onTimeUpdate={event => onProgress(progressOf(event.currentTarget))}
      onEnded={() => onEnd()}
      onError={() => onError()}
    />
  )
}
