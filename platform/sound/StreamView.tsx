import {useEffect, useRef} from 'react'
import {isOwnVoice} from './callMedia'

/** Lets the member hear a stream of a call, unless it is their own voice. Takes no room. */
export function StreamView({stream}: {stream: MediaStream}) {
  const audio = useRef<HTMLAudioElement>(null)
  useEffect(() => {
    if (audio.current) audio.current.srcObject = stream
  }, [stream])
  return <audio ref={audio} autoPlay muted={isOwnVoice(stream)} />
}
