import type {CSSProperties} from 'react'

export interface BackgroundVideoProps {
  url: string
  /** It is running, and can be seen. */
  onPlay: () => void
  /** It can't be had. */
  onFail: () => void
}

/** A silent video that fills its parent and begins again at its end. */
export const BackgroundVideo = ({url, onPlay, onFail}: BackgroundVideoProps) => (
  <video
    src={url}
    autoPlay
    loop
    muted
    playsInline
    disablePictureInPicture
    disableRemotePlayback
    onPlaying={onPlay}
    onError={onFail}
    style={filling}
  />
)

const filling: CSSProperties = {position: 'absolute', width: '100%', height: '100%', objectFit: 'fill'}
